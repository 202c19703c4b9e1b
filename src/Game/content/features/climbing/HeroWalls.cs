/*
 * Equips a character for walls: free climbing, running along them, sliding and jumping between
 * them, and ladders. AddClimb comes first, since the probe, the limbs and the roof's edge are all
 * tied to the mode it returns; the other three do not use it. The modes are also stored in the
 * hub, and wall running in the controller too. Surfaces are sought in the scenery's mask
 * throughout, so a wall on another layer is not found.
 */
using static Game.Content.ClimbingFeature;

namespace Game.Content;

/// <summary>The hero on walls: he climbs any, and runs along or jumps between those that are made for it.</summary>
static class HeroWalls
{
    public static void AddTo(Character hero)
    {
        var climb = AddClimb(hero);
        AddProbe(hero, climb);
        AddLimbs(hero, climb);
        RoofEdge.AddTo(hero, climb);
        AddRun(hero);
        AddSlide(hero);
        AddLadders(hero);
    }

    static freeClimbSystem AddClimb(Character hero)
    {
        var climb = Mode<freeClimbSystem>(hero, "Free Climb");
        hero.Hub.freeClimbSystemBehavior = climb;
        climb.activateClimbStateDirectlyOnPressInput = climb.ignoreRigidbodies = true;
        climb.minDelayToUseMovementInputOnClimbStart = 0.1f;
        // Throws him up and away from the wall, as z points into it.
        climb.impulseOnJump = new(0, 9, -13);
        climb.jumpRotationSpeedThirdPerson = 1.5f;

        // The distance he keeps from the wall. The probe's ball has this as its radius, and
        // HeroLedges hangs him just as far off, so passing from one to the other does not shift
        // him.
        climb.surfaceOffset = ClimbMoves.WallAhead;
        climb.climbVelocityThirdPerson = climb.climbVelocityFirstPerson = ClimbMoves.Pace;
        climb.climbTurboSpeed = 2.4f;
        climb.climbMovementSpeedThirdPerson = climb.climbMovementSpeedFirstPerson = 9;
        climb.climbRotationSpeedThirdPerson = climb.climbRotationSpeedFirstPerson = 12;
        climb.rotateCameraToPlayerRotationOnClimbActiveEnabled = false;

        climb.raycastDistance = 0.9f;
        climb.raycastDistanceToCheckCloseSides = 0.5f;
        climb.useClimbZoneDetectionRaycast = true;
        climb.useHangStateOnNoSurfaceOnLowerBody = false; // that "Air ID" is the swimmer's
        climb.abovePlayerRaycastOffset = 1.1f;
        climb.belowPlayerRaycastOffset = 0.65f;
        climb.checkTopSurfaceRaycastDistance = 1.2f; // or the shaft of a tower would hide the terrace before it

        hero.AnimatorState(climb.freeClimbAnimatorName);
        hero.AnimatorState(climb.stopClimbToWalkOnSurfaceActionName);
        return climb;
    }

    /// <summary>Houses are boxes, which rays follow best; the probe waits for whoever switches them off.</summary>
    static void AddProbe(Character hero, freeClimbSystem climb)
    {
        var probe = climb.mainClimbDetectionCollisionSystem = hero.AddBeside<climbDetectionCollisionSystem>("Climb Probe");
        // Keeps the probe out of rays that are cast with the engine's default mask.
        probe.SceneObject.Layer = Layers.IgnoreRaycast;
        var (body, ball) = (probe.SceneObject.AddComponent<Body>(), probe.SceneObject.AddComponent<SphereCollider>());
        // Kinematic, weightless and with its ball switched off, the probe neither falls nor pushes
        // at anything in the state it is given here.
        body.IsKinematic = true;
        body.UseGravity = false;
        body.FreezeRotation = true;
        ball.Enabled = false;
        ball.Radius = ClimbMoves.WallAhead;
        ball.Material = hero.Controller.zeroFrictionMaterial;

        probe.mainFreeClimbSystem = climb;
        probe.mainRigidbody = body;
        probe.mainCollider = ball;
        probe.mainPlayerCollider = hero.Controller.mainCollider;
        // Copied once from the climb mode, so a camera given to that mode later has to be given to
        // the probe too.
        probe.mainCameraTransform = climb.playerCameraTransform;
        probe.probeMask = probe.stairsMask = probe.climbMask = Masks.Scenery;
        probe.maxClimbSpeed = ClimbMoves.Pace;
        probe.maxBoostClimbSpeed = ClimbMoves.Pace * 2;
        climb.climbDetectionCollisionPositionOffset = Vector3.Down;
        climb.minDelayToAdjustDetectionCollision = 0.3f;
    }

    static void AddLimbs(Character hero, freeClimbSystem climb)
    {
        var limbs = hero.Add<freeClimbSystemIK>();
        limbs.mainFreeClimbSystem = climb;
        limbs.mainAnimator = hero.Animator;
        limbs.playerTransform = hero.Body.Transform;
        limbs.layerMask = Masks.Scenery;
        limbs.IKWeightDisabledSpeed = 30;
        // The last number holds the bone off the surface. A foot needs more than a hand, as its
        // bone is the ankle and the sole and toes lie between that and the wall.
        Add(IKGoal.LeftHand, HumanBone.LeftHand, 0.035f);
        Add(IKGoal.RightHand, HumanBone.RightHand, 0.035f);
        Add(IKGoal.LeftFoot, HumanBone.LeftFoot, 0.17f);
        Add(IKGoal.RightFoot, HumanBone.RightFoot, 0.17f);

        // Limbs are bound as the argument, so the static lambdas capture nothing. The IKSystem is
        // looked up only when climbing starts, and has to be on the same object as the limbs by
        // then.
        climb.eventOnClimbStateActive.Bind(limbs,
            static limbs => limbs.GetComponent<IKSystem>().setTemporalOnAnimatorIKComponentActive(limbs));
        climb.eventOnStopClimbStateActive.Bind(limbs, static limbs => limbs.setActiveState(false));

        void Add(IKGoal goal, HumanBone bone, float gap) =>
            limbs.bodyPartIKInfoList.Add(new() { Name = goal.ToString(), IKGoal = goal, mainBone = bone, bodyPartOffset = gap });
    }

    static void AddRun(Character hero)
    {
        var run = Mode<wallRunningSystem>(hero, "Wall Running");
        hero.Hub.wallRunningExternalControllerBehavior = hero.Controller.wallRunningExternalControllerBehavior = run;
        // There are two switches: this one lets the controller use wall running at all and stays
        // on, while the one below belongs to the mode and is what zones change.
        hero.Controller.wallRunnigEnabled = true;
        run.wallRunningEnabled = false; // a jump beside a house stays a jump: zones switch it on

        run.raycastLayermask = Masks.Scenery;
        run.raycastDistance = 0.95f;
        run.wallRunningSpeed = BalanceMoves.WallRun;
        run.wallSprintSpeed = BalanceMoves.WallRun * 1.25f;
        run.useUpAndDownMovementOnWallRunning = true;
        run.upAndDownMovementOnWallRunningAmount = 0.04f;
        run.downMovementOnWallRunningAmount = 0.03f;
        // Sinking is set to begin after 1 second and the run to stop after 3, which leaves about 2
        // seconds of sinking.
        run.delayDownMovementOnWallRunning = 1;
        run.stopWallRunningDelay = 3;
        run.wallRunningImpulseOnJump = new(7, 9, 8);
        run.wallRunningStopMovemmentImpulse = new(1.5f, 0, 4);
        run.wallRunningEndOfSurfaceImpulse = new(0, 5, 8);
        run.playerRotationToSurfaceSpeedThirdPerson = run.playerRotationToSurfaceSpeedFirstPerson = 50;

        run.COM = hero.Hub.mainRagdollActivator.playerCOM;
        run.rotationOffsetOnCharacterCOM = -24;
        run.positionOffsetOnCharacterCOM = 0.14f;
        run.offsetAdjustmentSpeed = 12;
        hero.AnimatorState(run.wallRunningRightActionName);
        hero.AnimatorState(run.wallRunnigLeftActionName);
    }

    static void AddSlide(Character hero)
    {
        var slide = Mode<wallSlideJumpSystem>(hero, "Wall Slide");
        hero.Hub.wallSlideJumpExteralControllerBehavior = slide;
        slide.actionID = ClimbStates.WallSlide;
        slide.minAngleToAdhereToWall = 55;
        slide.downRaycastDistanceToCheckToAdhereToWall = 1.6f;
        slide.minWaitTimeToAdhereAgain = 0.15f;
        slide.slideDownOnWall = true;
        slide.slideDownOnWallSpeed = 2.2f;
        // He sticks for 0.45 seconds and then sinks at 2.2: who waits a full second before jumping
        // has lost 0.55 * 2.2, about 1.2 of height.
        slide.waitTimeToStartToSlideDown = 0.45f;
        slide.slideActiveRaycastDistance = 1;
        // Strong backwards, to carry him across to the opposite wall, where he can hold on again
        // after the 0.15 seconds above.
        slide.impulseOnJump = new(0, 9, -16);
        slide.jumpRotationSpeedThirdPerson = 2.5f;
        // SlideView steers the camera, which only the player has to himself. Settings meant for
        // every hero belong above this line.
        if (!hero.IsPlayer) return;
        var view = hero.Add<SlideView>();
        // The view reads all three fields in each frame without a check, so they are filled in as
        // soon as it is added.
        view.Slide = slide;
        view.Body = hero.Controller;
        view.View = hero.View;
    }

    static void AddLadders(Character hero)
    {
        var rungs = hero.Hub.mainPlayerLadderSystem = hero.Add<playerLadderSystem>();
        rungs.playerControllerManager = hero.Controller;
        rungs.mainRigidbody = hero.Controller.mainRigidbody;
        rungs.playerCameraManager = hero.View;
        // Reads through the hero's view, so a view must exist before AddTo is called.
        rungs.playerCameraTransform = hero.View.playerCameraTransform;
        rungs.layerToCheckLadderEnd = Masks.Scenery;
        rungs.ladderMoovementSpeed = 4;
    }
}
