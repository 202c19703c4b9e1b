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
        view.searchPointToLookComponents = true;
        view.pointToLookComponentsLayer = 1 << Layers.IgnoreRaycast;
        view.lookAtTargetSpeed = view.lookCloserAtTargetSpeed = 2.5f;
        view.canChangeTargetToLookWithCameraAxis = view.useOnlyHorizontalCameraDragValue = true;
        view.minimumCameraDragToChangeTargetToLook = 0.8f;
        view.waitTimeToNextChangeTargetToLook = 0.25f;
        view.useObjectToGrabFoundShader = true;
        view.objectToGrabFoundShader = Shader.Find("Outlined");
        view.shaderOutlineWidth = 0.015f;
        view.shaderOutlineColor = Colour;

        // from a little above, or the hero would stand before his enemy
        foreach (var name in new[] { view.defaultThirdPersonStateName, view.defaultThirdPersonCrouchStateName })
        {
            var state = view.playerCameraStates.Find(state => state.Name == name);
            state.useYLimitsOnLookAtTargetActive = true;
            state.YLimitsOnLookAtTargetActive = new(14, 50);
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
        view.useLookTargetIcon = true;
        view.lookAtTargetIconRectTransform = mark;
        view.lookAtTargetIcon = mark.SceneObject;
        view.lookAtTargetRegularIconGameObject = diamond.SceneObject;
    }
}
