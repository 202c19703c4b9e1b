namespace Game.Content;

/// <summary>How the hero swims: briskly, upright at rest, with a jump out over the pool's edge.</summary>
public static class HeroSwimming
{
    public static swimSystem AddTo(playerComponentsManager hub)
    {
        var hero = hub.mainPlayerController;
        var swim = TravelFeature.Mode<swimSystem>(hub, "Swim");
        hub.swimExternalControllerBehavior = swim;
        swim.mainPlayerController = hero;
        swim.playerTransform = hero.Transform;
        swim.mainRigidbody = hero.mainRigidbody;
        swim.mainPlayerCollider = hero.mainCollider;
        swim.playerInput = hub.mainPlayerInputManager;
        swim.mainCameraTransform = Heading.Of(hero);
        swim.playerCameraTransform = hero.playerCameraTransform;
        swim.mainPlayerCamera = hub.mainPlayerCamera;

        swim.layerForGroundDetection = hero.layer;
        swim.regularID = -1;
        Speeds(swim);
        Surface(swim);
        View(swim);
        WaterEdge.AddTo(swim, hero);
        // the surface takes the worst out of a fall, or every hop would end at the bottom
        swim.eventBeforeActivatingSwimSystem.Bind(hero.mainRigidbody, static body => body.Velocity *= new Vector3(1, 0.6f, 1));
        swim.eventOnStateEnabled.Bind(swim, static swim => swim.CallLater(0.1f, () => ComeUp(swim)));
        TravelFeature.AddDragBetween(hero, swim.eventBeforeActivatingSwimSystem, swim.eventBeforeDeactivatingSwimSystem, 2.5f);
        return swim;
    }

    /// <summary>
    /// Takes a hero up who gets up again on the sea bed after a defeat, and doesn't know which way is up. As soon as he presses a key for
    /// up or down, that counts instead.
    /// </summary>
    static void ComeUp(swimSystem swim)
    {
        var comesTo = swim.mainPlayerController.lastTimeResurrect;
        if (!swim.swimSystemActive || swim.currentlyOnSurface || comesTo <= 0 || Time.Now >= comesTo + 3) return;
        // not below a hull, which would hold him there
        var isCovered = Physics.SphereCast(swim.playerTransform.Position + Vector3.Up, 0.3f, Vector3.Up, out _,
            swim.currentDistanceToSurface, swim.layerForGroundDetection, hitTriggers: false);
        if (!isCovered) swim.enableOrDisableVerticalMovementUp(true);
    }

    /// <summary>3.5 m/s on the stick, 7 with the sprint button: a force of 2.5 for each metre per second.</summary>
    static void Speeds(swimSystem swim)
    {
        swim.swimForce = 9;
        swim.maxSwimVelocity = 18;
        swim.turboEnabled = true;
        swim.swimTurboSpeed = 2;
        swim.swimSpeedOnAimMultiplier = 0.5f;
        swim.waterFriction = 2;
        swim.moveUpAndDownEnabled = true;
        swim.swimMoveUpSpeed = swim.swimMoveDownSpeed = 8;
        swim.swimVerticalSpeedMultiplier = swim.swimHorizontalSpeedMultiplier = 1;
        swim.diveVerticalSpeedMultiplier = swim.diveHorizontalSpeedMultiplier = 1;
    }

    static void Surface(swimSystem swim)
    {
        swim.maxDistanceToWalkOnWater = 1.25f;
        swim.autoAdjustDistanceToSwimSurface = 1.3f;
        swim.autoAdjustDistanceToSwimSurfaceSpeed = 2.5f;
        // deep enough that a fast rise does not end in the air
        swim.minDistanceForSwimSurface = 1.75f;
        swim.delayToResetVelocityWhenReachingSurfaceFromMovingInput = 0.1f;
        swim.useMaxSpeedToMoveToSurfaceOnSwimEnabled = true;
        // a hop stays at the surface, and whoever jumps in comes back up
        swim.minSpeedToSetSwimOnSurfaceState = 6;
        swim.maxSpeedToMoveToSurfaceOnSwimEnabled = 40;
        swim.canJumpWhenSwimmingOnSurface = true;
        swim.jumpForceOnSurface = 11;
        // the arms reach no higher
        swim.onlyClimbOnCloseSurfaces = swim.allowJumpOnSwimIfNoCloseSurfaceToClimbFound = true;
        swim.maxClimbSurfaceHeight = 0.7f;
        swim.maxAngleDifferenceOnSurfaceToClimb = 30;
    }

    /// <summary>Over the swimmer's head, or else the camera would lie in the surface; and dim green light below it.</summary>
    static void View(swimSystem swim)
    {
        var light = swim.SceneObject.AddComponent<UnderwaterLight>();
        swim.useEventOnCameraUnderwaterEffect = true;
        swim.eventOnCameraUnderWaterStart.Bind(light, static light => light.Show(true));
        swim.eventOnCameraUnderWaterEnd.Bind(light, static light => light.Show(false));

        var view = swim.mainPlayerCamera;
        var standing = view ? view.playerCameraStates.Find(state => state.Name == view.defaultThirdPersonStateName) : null;
        if (standing == null) return;
        view.playerCameraStates.Add(new(standing)
        {
            Name = "Swimming",
            pivotPositionOffset = standing.pivotPositionOffset + new Vector3(0, 0.65f, 0)
        });
        swim.newCameraStateOnThirdPerson = "Swimming";
        // not before he is up: from above the water he would be out of sight until then
        swim.setNewCameraStateOnThirdPerson = false;
        swim.useEventsOnDiveStateChange = true;
        swim.eventOnEndDive.Bind(swim, static swim => LookOverHead(swim, swim.swimSystemActive));
        swim.eventOnStartDive.Bind(swim, static swim => LookOverHead(swim, false));
        swim.eventOnStateDisabled.Bind(swim, static swim => LookOverHead(swim, false));
    }

    static void LookOverHead(swimSystem swim, bool state)
    {
        if (!state) swim.mainPlayerCamera.releaseCameraState(swim);
        else if (!swim.mainPlayerCamera.firstPersonActive) swim.mainPlayerCamera.holdCameraState(swim, swim.newCameraStateOnThirdPerson);
    }
}
