namespace Game.Content;

/// <summary>One side of something that the hero gets over, or onto, by running at it. It looks the way he goes.</summary>
public sealed class Obstacle : OnAnimatorIKComponent
{
    /// <summary>Above the edge: where the clips have the wrist, and where it is when the palm lies flat.</summary>
    const float Wrist = 0.075f, Flat = 0.045f;
    const float ReachSeconds = 0.12f;

    public actionSystem Action;
    /// <summary>Where the left wrist is to be. It slides along the edge to wherever he comes.</summary>
    public Transform Hold;
    /// <summary>How far the hand lies beside his middle, and how far from the edge's middle he may be.</summary>
    public float HandOut, Leeway;
    /// <summary>From when to when in the move the edge is held.</summary>
    public Vector2 Held;
    public bool BothHands;

    playerActionSystem climber;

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
            edge.Held = new(0.22f, 0.46f);
        }
    }

    /// <summary>A crate that is climbed from any side.</summary>
    public static void Crate(Site site, Vector3 foot, float yaw, float width = 1.9f)
    {
        var crate = site.Box("Crate", foot, new(width, ActionMoves.CrateHeight, width), Paint.Wood, yaw).Transform;
        // it stands on a floor of the same wood
        foreach (var height in new[] { 0, ActionMoves.CrateHeight - 0.135f })
            site.Box("Crate Frame", foot + Vector3.UnitY * height, new(width + 0.02f, 0.14f, width + 0.02f), Paint.Cream, yaw,
                solid: false);
        for (var side = 0; side < 360; side += 90)
        {
            var underPalms = foot - Maths.Yawed(new(0, 0, width / 2 - 0.1f), yaw + side);
            var edge = Side(crate.Parent, ActionMoves.ClimbUp, underPalms, yaw + side, width, ActionMoves.ClimbPalm, reach: 0.35f);
            edge.Held = new(0.22f, 0.76f);
            edge.BothHands = true;
        }
    }

    static Obstacle Side(Transform site, string move, Vector3 foot, float yaw, float width, Vector3 palm, float reach)
    {
        // low, so that nobody who stands on top is in it
        var zone = Site.Space(move + " Side", site, new(0, 0.3f, -reach / 2 - 0.1f), new(width - 0.6f, 0.4f, reach - 0.1f));
        zone.Transform.SetLocalPositionAndRotation(foot, Quaternion.Euler(0, yaw, 0));

        var edge = zone.AddComponent<Obstacle>();
        edge.HandOut = palm.X;
        edge.Leeway = width / 2 - 0.45f;
        edge.Hold = new SceneObject("Hold", zone.Transform).Transform;
        edge.Hold.LocalPosition = new(0, palm.Y + Wrist, 0);

        var action = edge.Action = zone.AddComponent<actionSystem>();
        action.useMinAngleToActivateAction = true;
        action.minAngleToActivateAction = 40;
        var step = WorldActions.AddStep(action, move);
        step.useInteractionButtonToActivateAnimation = step.removePlayerMovementInputValues = false;
        step.resumePlayerAfterAction = step.removeActionOnEnd = step.checkPlayerToNotCrouch = true;
        step.disablePlayerGravity = step.disablePlayerCollider = step.ignorePivotCameraCollision = true;

        // half way over the obstacle, a blow must not stop him
        step.disableDamageReactionDuringAction = step.pauseActivationOfOtherCustomActions = step.pauseInteractionButton = true;

        step.adjustPlayerPositionRotationDuring = step.matchPlayerRotation = true;
        step.playerTargetTransform = zone.Transform;
        step.matchPlayerRotationSpeed = 25;
        step.mainAvatarTarget = AvatarTarget.LeftHand;
        step.matchTargetTransform = edge.Hold;
        step.matchTargetPositionWeightMask = new(1, 0, 1);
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
        climber = hero.mainPlayerActionSystem;
        hero.IKSystemManager.setTemporalOnAnimatorIKComponentActive(this);
        Action.activateCustomAction(other.SceneObject);
    }

    /// <summary>The clip brings the hands near. A bigger body, or one that leans back as it brakes, would hold them in the air.</summary>
    public override void updateOnAnimatorIKState()
    {
        if (!climber || !climber.playingAnimation || climber.currentActionSystem != Action) return;
        var time = (Time.Now - climber.lastTimeAnimationPlayed) * climber.mainAnimator.Speed;
        var weight = Maths.Clamp01(1 - MathF.Max(Held.X - time, time - Held.Y) / ReachSeconds);

        var left = Hold.Position - Transform.Up * (Wrist - Flat);
        climber.mainAnimator.SetIK(IKGoal.LeftHand, weight, left, Transform.Rotation);
        if (BothHands) climber.mainAnimator.SetIK(IKGoal.RightHand, weight, left + Transform.Right * (2 * HandOut), Transform.Rotation);
    }
}
