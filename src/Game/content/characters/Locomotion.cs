using static Engine.PhysicsMaterial;

namespace Game.Content;

/// <summary>How people move: the character controller with the numbers the game is played with.</summary>
public static class Locomotion
{
    static readonly PhysicsMaterial firm = new() { Name = "Firm feet", StaticFriction = 1, DynamicFriction = 1 };
    static readonly PhysicsMaterial smooth =
        new() { Name = "Smooth", StaticFriction = 0, DynamicFriction = 0, FrictionCombine = Combine.Minimum };

    /// <summary>
    /// Adds body, capsule and controller to an object that stands between its own feet and has an animator.
    /// Camera, input and the rest of the character are for the caller to put in.
    /// </summary>
    public static playerController AddTo(SceneObject character)
    {
        character.Layer = GameLayers.Characters;

        var body = character.AddComponent<Body>();
        body.Mass = 1;
        body.UseGravity = false; // the controller has its own
        body.FreezeRotation = true;
        body.CollisionDetection = CollisionDetection.Continuous; // a fast fall must not end inside the floor

        var capsule = character.AddComponent<CapsuleCollider>();
        capsule.Height = 1.8f;
        capsule.Radius = 0.3f;
        capsule.Centre = new(0, 0.9f, 0);

        var hero = character.AddComponent<playerController>();
        hero.playerTransform = character.Transform;
        hero.mainRigidbody = body;
        hero.capsule = capsule;
        hero.mainCollider = capsule;
        hero.animator = character.GetComponent<Animator>();
        hero.characterRadius = capsule.Radius;

        Feet(hero);
        Paces(hero);
        Air(hero);
        Floating(hero);
        return hero;
    }

    static void Feet(playerController hero)
    {
        hero.layer = Masks.Ground;
        hero.zeroFrictionMaterial = smooth;
        hero.highFrictionMaterial = firm;

        hero.rayDistance = 1.15f;
        hero.useSphereRaycastForGroundDetection = true;
        hero.sphereCastRadius = 0.25f;
        hero.sphereCastOffset = -0.4f; // from inside the body: a sphere that starts on the ground does not find it
        hero.maxDistanceSphereCast = 0.3f;
        // The pull to a point ahead makes a runner faster; so the slope is felt for right at the feet.
        hero.maxSlopeRayDistance = 0.01f;
        hero.slopesGroundAdherenceUp = hero.slopesGroundAdherenceDown = 12;
        hero.regularGroundAdherence = 4;
        hero.stairsGroundAdherence = 6; // more would carry a walker up faster than its feet
        hero.useMaxWalkSurfaceAngle = true;
        hero.maxWalkSurfaceAngle = 65;

        hero.stairsMinValue = 0.08f;
        hero.checkForStairAdherenceSystem = true;
    }

    static void Paces(playerController hero)
    {
        hero.applyAnimatorVelocityWithoutMoving = true; // comes to rest with its last step
        hero.useMoveInpuptMagnitedeToForwardAmount = true; // keeps the pace through a turn
        hero.noRootWalkMovementSpeed = 1.6f;
        hero.noRootRunMovementSpeed = 5;
        hero.noRootSprintMovementSpeed = 8.5f;
        hero.noRootCrouchMovementSpeed = 1.8f;
        hero.noRootWalkStrafeMovementSpeed = 3;
        hero.noRootRunStrafeMovementSpeed = 5;
        hero.stationaryTurnSpeed = 360;
        hero.movingTurnSpeed = 400;
        hero.tankModeRotationSpeed = 0.25f;

        // aiming, with the face to where the camera looks
        hero.autoTurnSpeed = 10;
        hero.defaultStrafeWalkSpeed = 2;
        hero.inputStrafeHorizontalLerpSpeed = hero.inputStrafeVerticalLerpSpeed = 0.1f;

        hero.noAnimatorSpeed = 1;
        hero.noAnimatorWalkMovementSpeed = hero.noRootRunMovementSpeed;
        hero.noAnimatorRunMovementSpeed = hero.noRootSprintMovementSpeed;
        hero.noAnimatorCrouchMovementSpeed = 2;
        hero.noAnimatorRunCrouchMovementSpeed = 3.5f;
        hero.noAnimatorStrafeMovementSpeed = hero.noRootRunMovementSpeed;
        hero.noAnimatorWalkBackwardMovementSpeed = 3;
        hero.noAnimatorRunBackwardMovementSpeed = 5;
        hero.noAnimatorCrouchBackwardMovementSpeed = 1.6f;
        hero.noAnimatorRunCrouchBackwardMovementSpeed = 2.5f;
        hero.noAnimatorStrafeBackwardMovementSpeed = 3;
        hero.noAnimatorCanRun = true;
        hero.maxVelocityChange = 1;
    }

    static void Air(playerController hero)
    {
        hero.currentAirID = hero.regularAirID = -1; // 0 is how one swims
        hero.enabledRegularJump = true;
        hero.enabledDoubleJump = true;
        hero.maxNumberJumpsInAir = 1;
        hero.removeVerticalSpeedOnDoubleJump = true;
        hero.jumpPower = 10.5f;
        hero.sprintJumpPower = 12;
        hero.gravityMultiplier = 2.5f;
        hero.slowDownGravityMultiplier = 1;
        hero.useMaxFallSpeed = true;
        hero.maxFallSpeed = 40;
        hero.airSpeed = 5;
        hero.sprintAirSpeed = 8.5f;
        hero.airControl = 4;
        hero.noAnimatorAirSpeed = 5;
        hero.airDashEnabled = true;
        hero.useDashLimit = true;
        hero.dashLimit = 1;

        // two floors are nothing to a hero, three hurt, and only the highest towers are too many: he will miss a swing now and then
        hero.fallDamageEnabled = true;
        hero.minPlayerVelocityToApplyDamageThirdPerson = hero.minPlayerVelocityToApplyDamageFirstPerson = 20;
        hero.maxTimeInAirBeforeGettingDamage = 0.7f;
        hero.fallingDamageMultiplier = 0.6f;
    }

    static void Floating(playerController hero)
    {
        hero.zeroGravityMovementSpeed = 5;
        hero.zeroGravityControlSpeed = 2;
        hero.zeroGravityLookCameraSpeed = 4;
        hero.freeFloatingMovementSpeed = 4;
        hero.freeFloatingControlSpeed = 2;
    }
}
