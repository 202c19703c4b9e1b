/*
 * Sets up the system that lets a character catch an edge in the air, hang from it, pull himself up
 * or jump off, and lower himself from an edge he stands at. AddTo creates the component, stores it
 * in the hub, and has Connect, PullUp and WalkOff fill in the rest. AddIcon takes the system from
 * the hub again, so AddTo must have run for that character before.
 */
using static Game.Content.ClimbingFeature;

namespace Game.Content;

/// <summary>The hero's hands find the edges that a jump has fallen short of.</summary>
static class HeroLedges
{
    public const float Reach = 0.75f, ReachDown = 0.9f;

    public static void AddTo(Character hero)
    {
        var ledge = hero.Hub.mainClimbLedgeSystem = hero.Add<climbLedgeSystem>();
        Connect(ledge, hero);
        ledge.climbLedgeActive = ledge.canGrabAnySurfaceOnAir = true;
        ledge.layerMaskToCheck = Masks.Scenery;

        ledge.climbLedgeRayPosition = Marker("Ledge Ray", hero.Body.Transform, new(0, 1.7f, 0));
        // Starts 2.2 above the body's origin and reaches down 0.9, so it meets edges between 1.3
        // and 2.2 high. It stands 0.55 ahead, within the 0.75 of the forward ray.
        ledge.climbLedgeRayDownPosition = Marker("Ledge Top Ray", hero.Body.Transform, new(0, 2.2f, 0.55f));
        ledge.climbLedgeRayForwardDistance = Reach;
        ledge.climbLedgeRayDownDistance = ReachDown;

        // the point that is found lies a little above the edge
        ledge.holdOnLedgeOffset = new(0, -ClimbMoves.LedgeHeight - 0.05f, -ClimbMoves.WallAhead);
        ledge.adjustToHoldOnLedgePositionSpeed = 2;
        ledge.minWaitToClimbAfterHoldOnLedge = 0.25f;
        ledge.canJumpWhenHoldLedge = true;
        ledge.jumpForceWhenHoldLedge = 11;
        // A change of velocity ignores mass, so the 11 above is a speed and holds for a hero of
        // any weight.
        ledge.jumpForceMode = ForceMode.VelocityChange;
        hero.AnimatorState(ledge.holdOnLedgeActionName);

        PullUp(ledge);
        WalkOff(ledge, hero.Body.Transform);
    }

    static void Connect(climbLedgeSystem ledge, Character hero)
    {
        var (hub, body) = (hero.Hub, hero.Controller);
        ledge.playerControllerManager = body;
        ledge.mainRigidbody = body.mainRigidbody;
        ledge.MainCollider = body.mainCollider;
        ledge.animator = hero.Animator;
        ledge.playerInput = hero.Input;
        ledge.mainPlayerCamera = hero.View;
        ledge.headBobManager = hub.mainHeadBob;
        ledge.gravityManager = hero.Get<gravitySystem>();
        ledge.weaponsManager = hub.mainPlayerWeaponsManager;
        ledge.powersManager = hub.mainOtherPowers;
        ledge.usingDevicesManager = hub.mainUsingDevicesSystem;
        ledge.holdLedgeZone = Marker("Ledge Hold", hero.Root.Transform, Vector3.Zero);
        ledge.climbLedgZone = Marker("Ledge Top", hero.Root.Transform, Vector3.Zero);
    }

    static void PullUp(climbLedgeSystem ledge)
    {
        ledge.climbLedgeActionID = ClimbStates.PullUp;
        // Slightly longer than the clip, so that the climb does not end before the movement does.
        ledge.timeToClimbLedgeThirdPerson = ClimbMoves.PullUpSeconds + 0.03f;
        // the target is the right wrist's; in first person it is that of the feet
        ledge.climbLedgeTargetPositionOffsetThirdPerson = new(ClimbMoves.LedgePalm.X, 0.075f, 0);
        ledge.handOffset = 0.02f;
        // The wrist is drawn to its target between 5 and 45 per cent of the clip, on all three
        // axes; after that the clip moves him freely.
        ledge.matchStartValue = 0.05f;
        ledge.matchEndValue = 0.45f;
        ledge.matchMaskValue = Vector3.One;
        ledge.climdLedgeTargetPositionOffsetFirstPerson = new(0, 0.03f, 0.18f);
        ledge.timeToClimbLedgeFirstPerson = 0.6f;
        ledge.climbLedgeSpeedFirstPerson = 1;
    }

    static void WalkOff(climbLedgeSystem ledge, Transform body)
    {
        ledge.checkForHangFromLedgeOnGround = ledge.onlyHangFromLedgeIfPlayerIsNotMoving = ledge.canCancelHangFromLedge = true;
        // Pitched by 90 degrees to look straight down from 0.4 above the body's origin. With a
        // length of 2, ground less than 1.6 below him is still found and is no drop.
        ledge.hangFromLedgeOnGroundRaycastPosition = Marker("Drop Ray", body, new(0, 0.4f, 1.2f), new(90, 0, 0));
        ledge.checkForHangFromLedgeOnGroundRaycastDistance = 2;
        ledge.timeToCancelHangFromLedgeIfNotFound = 2;
        ledge.hasToLookAtLedgePositionOnFirstPerson = true;
    }

    public static void AddIcon(Character player)
    {
        var ledge = player.Hub.mainClimbLedgeSystem;
        var ring = Widgets.Disc("Hang Here", Overhead.Group(player, "Ledges"), 26, Color.White.WithAlpha(0.7f), border: 3);
        ring.SceneObject.SetActive(false);
        ledge.useHangFromLedgeIcon = true;
        ledge.hangFromLedgeIcon = ring.SceneObject;
        // The cast holds only for a widget with a RectTransform, and throws for a plain one.
        ledge.hangFromLedgeIconRectTransform = (RectTransform)ring.Transform;
    }
}
