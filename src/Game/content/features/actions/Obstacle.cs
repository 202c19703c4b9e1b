namespace Game.Content;

/// <summary>One side of something that the hero gets over, or onto, by running at it. It looks the way he goes.</summary>
public sealed class Obstacle : Component
{
    const float Wrist = 0.075f;

    public actionSystem Action;
    /// <summary>Where the left wrist is to be. It slides along the edge to wherever he comes.</summary>
    public Transform Hold;
    /// <summary>How far the hand lies beside his middle, and how far from the edge's middle he may be.</summary>
    public float HandOut, Leeway;

    /// <summary>A barrier that is vaulted from either side.</summary>
    public static void Barrier(Site site, Vector3 foot, float yaw, float width = 3)
    {
        const float height = ActionMoves.BarrierHeight, depth = 0.3f;
        var barrier = site.Box("Barrier", foot, new(width, height, depth), Paint.Concrete, yaw).Transform;
        site.Box("Barrier Stripe", foot + new Vector3(0, height - 0.26f, 0), new(width + 0.02f, 0.16f, depth + 0.02f), Paint.Signal,
            yaw, solid: false);
        foreach (var side in new[] { 0, 180 })
        {
            var edge = Side(barrier.Parent, ActionMoves.Vault, foot, yaw + side, width, ActionMoves.VaultPalm, reach: 1.1f);
            edge.Action.actionInfoList[0].animationDuration -= 0.12f; // a runner goes on at once
        }
    }

    /// <summary>A crate that is climbed from any side.</summary>
    public static void Crate(Site site, Vector3 foot, float yaw, float width = 1.9f)
    {
        var crate = site.Box("Crate", foot, new(width, ActionMoves.CrateHeight, width), Paint.Wood, yaw).Transform;
        for (var side = 0; side < 360; side += 90)
        {
            var underPalms = foot - Maths.Yawed(new(0, 0, width / 2 - 0.1f), yaw + side);
            Side(crate.Parent, ActionMoves.ClimbUp, underPalms, yaw + side, width, ActionMoves.ClimbPalm, reach: 0.35f);
        }
    }

    static Obstacle Side(Transform site, string move, Vector3 foot, float yaw, float width, Vector3 palm, float reach)
    {
        // low, so that nobody who stands on top is in it
        var zone = Site.Space(move + " Side", site, new(0, 0.3f, -reach / 2 - 0.1f), new(width - 0.6f, 0.4f, reach - 0.1f));
        zone.Transform.SetLocalPositionAndRotation(foot, Quaternion.Euler(0, yaw, 0));

        var edge = zone.AddComponent<Obstacle>();
        (edge.HandOut, edge.Leeway) = (palm.X, width / 2 - 0.45f);
        edge.Hold = new SceneObject("Hold", zone.Transform).Transform;
        edge.Hold.LocalPosition = new(0, palm.Y + Wrist, 0);

        var action = edge.Action = zone.AddComponent<actionSystem>();
        (action.useMinAngleToActivateAction, action.minAngleToActivateAction) = (true, 40);
        var step = WorldActions.AddStep(action, move);
        step.useInteractionButtonToActivateAnimation = step.removePlayerMovementInputValues = false;
        step.resumePlayerAfterAction = step.removeActionOnEnd = step.checkPlayerToNotCrouch = true;
        step.disablePlayerGravity = step.disablePlayerCollider = step.ignorePivotCameraCollision = true;

        // half way over is no place to flinch
        step.disableDamageReactionDuringAction = step.pauseActivationOfOtherCustomActions = step.pauseInteractionButton = true;

        step.adjustPlayerPositionRotationDuring = step.matchPlayerRotation = true;
        (step.playerTargetTransform, step.matchPlayerRotationSpeed) = (zone.Transform, 25);
        (step.mainAvatarTarget, step.matchTargetTransform, step.matchTargetPositionWeightMask) =
            (AvatarTarget.LeftHand, edge.Hold, new(1, 0, 1));
        (step.matchStartValue, step.matchEndValue) = (0, 0.26f / step.animationDuration);
        return edge;
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (other.SceneObject.Tag != Tags.Player || other.GetComponent<playerController>() is not { } hero) return;
        if (!hero.playerOnGround || hero.actionActive || !hero.canUseInput() || hero.customCharacterControllerActive) return;
        if (Vector3.Dot(hero.currentMoveInput, Transform.Forward) < 0.4f) return;

        var across = Maths.Clamp(Transform.InverseTransformPoint(hero.Transform.Position).X, -Leeway, Leeway);
        Hold.LocalPosition = Hold.LocalPosition with { X = across - HandOut };
        Action.activateCustomAction(other.SceneObject);
    }
}
