namespace Zelmar;

/// <summary>What state the character is in. Most of the game reads these; the operations of the other files write them.</summary>
public partial class playerController
{
    /// <summary>Free movement, or along the plane of a side-on camera.</summary>
    public enum lockedPlayerMovementMode { world3d, world2_5d }

    public enum footStepState { None, Air_Landing, Running, Run_Crouching, Crouching, Walking, Jumping }

    public enum headbobState { None, Jump_Start, Jump_End, Air, Run_Crouching, Running, Crouching, Walking, Dynamic_Idle, Static_Idle }

    // ---- movement

    public bool playerOnGround;
    public bool isMoving;
    public bool running;
    public bool crouching;
    /// <summary>A jump off the ground is under way.</summary>
    public bool jump;
    public bool isDead;
    public float lastTimeResurrect;
    public bool canMove = true;
    public bool canRagdollMove = true;
    public bool ragdollCurrentlyActive;

    /// <summary>The stick, smoothed and raw.</summary>
    public Vector2 axisValues;
    public Vector2 rawAxisValues;
    public float horizontalInput;
    public float verticalInput;
    /// <summary>A raw axis is pushed, as of this frame.</summary>
    public bool playerUsingInput;
    public Vector3 moveInput;
    public Vector3 currentMoveInput;
    public float turnAmount;
    public float forwardAmount;
    public Vector3 currentVelocity;
    public Vector3 velocityChange;
    public Vector3 currentNormal = Vector3.UnitY;
    public Transform currentSurfaceBelowPlayer;
    public Vector3 playerTransformUp;
    public Vector3 playerTransformForward;
    public Vector3 playerTransformRight;
    public bool obstacleToAvoidMovementFound;

    // ---- view and aim

    public bool aimingInFirstPerson;
    public bool aimingInThirdPerson;
    /// <summary>Either of the two, as of this frame.</summary>
    public bool playerIsAiming;
    public bool usingFreeFireMode;
    /// <summary>A shot without aiming keeps the weapon up for a moment.</summary>
    public bool checkToKeepWeaponAfterAimingWeaponFromShooting;
    public bool strafeModeActive;
    public bool firstPersonActive;
    public bool lockedCameraActive;
    public bool useRelativeMovementToLockedCamera;
    public bool useTankControls;
    public bool playerCanMoveOnAimInTankMode;
    public bool headBobPaused;
    public bool headTrackCanBeUsed = true;
    public bool headScaleChanged;
    public bool usingGenericModelActive;

    // ---- busy with something

    public bool usingDevice;
    public bool usingSubMenu;
    public bool playerMenuActive;
    public bool gamePaused;
    public int pauseCharacterPriority;
    public bool overridingElement;
    public bool actionActive;
    public bool actionActiveWithMovement;
    public bool actionCanHappenOnAir;
    public bool allowDownVelocityDuringAction;
    public bool ignoreExternalActionsActiveState;
    public bool actionToGetOnVehicleActive;
    public bool actionToGetOffFromVehicleActive;

    // ---- vehicles and platforms

    public bool driving;
    public bool drivingRemotely;
    public SceneObject currentVehicle;
    public string currentVehicleName = "";
    public Transform currentVehicleCameraControllerTransform;
    public SceneObject currentTemporaVehicle;
    public bool movingInsideVehicle;
    public Vector3 externalForceInsideVehicle;
    internal updateRigidbodyStateInsideRigidbodySystem carrier;
    public bool movingOnPlatformActive;
    public bool playerSetAsChildOfParent;
    public Transform currentTemporalPlayerParent;
    public SceneObject playerManagersParentGameObject;

    // ---- gravity and modes of travel

    public bool gravityPowerActive;
    public bool choosingGravityDirection;
    public bool characterRotatingToSurface;
    public bool zeroGravityModeOn;
    public bool freeFloatingModeOn;
    public bool jetPackEquiped;
    public bool usingJetpack;
    public bool flyModeActive;
    public bool swimModeActive;
    public bool sphereModeActive;
    public bool wallRunningActive;
    public bool ladderFound;
    /// <summary>Steering in the air goes on while swimming, or flying.</summary>
    public bool enableExternalForceOnSwimMode;
    public bool enableExternalForceOnFlyMode;
    public externalControllerBehavior currentExternalControllerBehavior;
    public bool externalControllBehaviorActive;
    public string currentExternalControllerBehaviorName = "";
    /// <summary>The current mode carries the character through the air: no ground, no gravity of our own.</summary>
    public bool externalControlBehaviorForAirTypeActive;
    public bool useExternalControllerBehaviorPaused;
    public bool customCharacterControllerActive;
    public customCharacterControllerBase currentCustomCharacterControllerBase;

    // ---- fighting

    public bool playerUsingMeleeWeapons;
    public bool playerMeleeWeaponThrown;
    public bool usingCloseCombatActive;
    public bool closeCombatAttackInProcess;
    public bool aimingPowers;
    public bool usingPowers;
    public bool usingAbilityActive;
    public float lastTimeFiring;
    public bool visibleToAI = true;
    public bool stealthModeActive;

    // ---- driven by code

    public bool characterControlOverrideActive;
    public bool playerNavMeshEnabled;
    bool mayMoveAI = true;
    /// <summary>Path finding may move him, and no power has frozen him.</summary>
    public bool canMoveAI => mayMoveAI && !(overrideAnimationSpeedActive && getAnimSpeedMultiplier() < slowObjectsColor.frozenBelow);
    public bool AIStrafeModeActive;
    public bool AIEnableInputMovementOnStrafe;
    public Vector3 navMeshMoveInput;
    public bool lookInCameraDirection;

    // ---- switched off for now

    public bool moveIputPaused;
    public bool playerActionsInputEnabled = true;
    public bool runInputPaused;
    public bool crouchInputPaused;
    public bool jumpInputPaused;
    public bool canJumpActive = true;
    public bool checkOnGroundStatePaused;
    public bool checkFallStatePaused;
    public bool physicMaterialAssigmentPaused;
    public bool pauseAllPlayerDownForces;
    public bool turnAndForwardAnimatorValuesPaused;
    public bool pauseCameraShakeFromGravityActive;

    // ---- times, seconds of game time

    /// <summary>When the character last left the ground.</summary>
    public float lastTimeFalling;
    public float lastTimeMoved;
    public float lastTimeActionActive;

    // ---- what was found when the component was made

    public bool playerActionSystemLocated;
    public bool weaponsManagerLocated;
    bool headBobManagerLocated;

    /// <summary>Any of the three: the character's owner has other things to do.</summary>
    public bool playerIsBusy() => usingDevice || usingSubMenu || playerMenuActive;

    public bool canUseInput() =>
        !(jetPackEquiped || flyModeActive || !canMove || usedByAI || playerNavMeshEnabled || driving || swimModeActive ||
        closeCombatAttackInProcess);

    public bool isPlayerAiming() => aimingInFirstPerson || aimingInThirdPerson;
    public bool isPlayerUsingInput() => rawAxisValues != Vector2.Zero;
    public bool isPlayerMoving(float movingTolerance) =>
        MathF.Abs(horizontalInput) > movingTolerance || MathF.Abs(verticalInput) > movingTolerance;
    public bool isCharacterVisibleToAI() => visibleToAI && !stealthModeActive;
}
