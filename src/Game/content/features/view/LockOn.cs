namespace Game.Content;

/// <summary>Holding the view on one enemy.</summary>
static class LockOn
{
    static readonly Color Colour = Color.Hex(0xFFD45E);

    public static void AddTo(playerCamera view)
    {
        view.lookAtTargetEnabled = view.checkObstaclesToTarget = view.getClosestToCameraCenter = view.lookOnlyIfTargetOnScreen = true;
        view.tagToLookList = [Tags.Enemy];
        view.layerToLook = Masks.Scenery;
        view.maxDistanceToFindTarget = 30;
        (view.searchPointToLookComponents, view.pointToLookComponentsLayer) = (true, 1 << Layers.IgnoreRaycast);
        view.lookAtTargetSpeed = view.lookCloserAtTargetSpeed = 2.5f;
        view.canChangeTargetToLookWithCameraAxis = view.useOnlyHorizontalCameraDragValue = true;
        (view.minimumCameraDragToChangeTargetToLook, view.waitTimeToNextChangeTargetToLook) = (0.8f, 0.25f);
        (view.useObjectToGrabFoundShader, view.objectToGrabFoundShader) = (true, Shader.Find("Outlined"));
        (view.shaderOutlineWidth, view.shaderOutlineColor) = (0.015f, Colour);

        // from a little above, or the hero would stand before his enemy
        foreach (var name in new[] { view.defaultThirdPersonStateName, view.defaultThirdPersonCrouchStateName })
        {
            var state = view.playerCameraStates.Find(state => state.Name == name);
            (state.useYLimitsOnLookAtTargetActive, state.YLimitsOnLookAtTargetActive) = (true, new(14, 50));
        }
    }

    public static void AddOutline(Character enemy) =>
        enemy.Add<outlineObjectSystem>().meshParent = enemy.Controller.characterMeshGameObject;

    /// <summary>A diamond on the target's chest.</summary>
    public static void AddMark(Character player)
    {
        var (view, middle) = (player.View, new Vector2(0.5f));
        var mark = Interface.Rectangle("Lock On Mark", Overhead.Group(player, "Lock On")).Pin(middle, default, new(28));
        var diamond = Interface.Rectangle("Diamond", mark).Stretch();
        diamond.LocalRotation = Quaternion.Euler(0, 0, 45);
        diamond.Plate(Color.Black.WithAlpha(0.45f), 5, border: 6);
        diamond.Plate(Colour, 5, border: 4);
        mark.SceneObject.SetActive(false);
        (view.useLookTargetIcon, view.lookAtTargetIconRectTransform) = (true, mark);
        (view.lookAtTargetIcon, view.lookAtTargetRegularIconGameObject) = (mark.SceneObject, diamond.SceneObject);
    }
}
