namespace Zelmar;

/// <summary>
/// Moves a character's body: walking, running, jumping, falling, crouching, and the movement half of every
/// other state a character can be in. Players and AI characters share it.
/// <para>This file holds the settings. What the others read and switch is in <c>playerController.State.cs</c>;
/// the order in which a step runs is in <c>playerController.Step.cs</c>.</para>
/// Metres, degrees and seconds; "up" is the character's own up, which gravity powers may turn.
/// </summary>
public partial class playerController : Component
{
    // ---- walking, running, sprinting

    /// <summary>0 to 1: half is a walk, 1 a run. What he carries may slow him down: see <see cref="gaitPace"/>.</summary>
    public float walkSpeed = 1;
    public bool increaseWalkSpeedEnabled;
    public float increaseWalkSpeedValue = 1;
    public bool holdButtonToKeepIncreasedWalkSpeed;
    public bool sprintEnabled = true;
    public bool sprintCanBeUsed = true;
    public bool canRunThirdPersonActive = true;
    public bool runOnCrouchEnabled = true;
    /// <summary>Running uses the four sprint values below in place of the regular ones.</summary>
    public bool useSecondarySprintValues = true;
    public float sprintVelocity = 1;
    public float sprintJumpPower = 15;
    public float sprintAirSpeed = 20;
    public float sprintAirControl = 4;
    public bool changeCameraFovOnSprint = true;
    public bool shakeCameraOnSprintThirdPerson = true;
    public string sprintThirdPersonCameraShakeName = "Sprint Shake";
    public bool useEventOnSprint;
    public EventList eventOnStartSprint = new();
    public EventList eventOnStopSprint = new();
    /// <summary>Scales the movement that comes from animation.</summary>
    public float moveSpeedMultiplier = 1;
    /// <summary>Playback speed of the animator while moving on ground.</summary>
    public float animSpeedMultiplier = 1;
    /// <summary>The character keeps its pace in slow motion.</summary>
    public bool regularMovementOnBulletTime;
    /// <summary>"Forward" is how far the stick is pushed, wherever the character faces.</summary>
    public bool useMoveInpuptMagnitedeToForwardAmount;
    public bool useEventsOnWalk;
    public EventList eventOnWalkStart = new();
    public EventList eventOnWalkEnd = new();
    public bool useEventsOnRun;
    public EventList eventOnRunStart = new();
    public EventList eventOnRunEnd = new();

    // ---- turning

    public float stationaryTurnSpeed = 180;
    public float movingTurnSpeed = 200;
    public bool useTurnSpeedOnAim = true;
    /// <summary>Rates at which the character turns to where the camera looks: far off it, and close to it.</summary>
    public float autoTurnSpeed = 2;
    public float aimTurnSpeed = 10;
    public float thresholdAngleDifference = 5;
    public bool ignorePlayerExtraRotationOnAirEnabled;
    public float tankModeRotationSpeed;

    // ---- turning on the heel at a run

    public bool checkQuickMovementTurn180DegreesOnRun;
    public float minDelayToActivateQuickMovementTurn180OnRun = 2;
    /// <summary>Radians by which the stick must be thrown round.</summary>
    public float minAngleToActivateQuickMovementTurn = 0.95f;
    public float quickTurnMovementDurationWalking = 1;
    public float quickTurnMovementDurationRunning = 0.8f;
    public float quickTurnMovementDurationSprinting = 2.1f;
    public float quickTurnMovementRotationSpeed = 2;

    // ---- not walking into obstacles

    public bool useObstacleDetectionToAvoidMovement;
    public float obstacleDetectionToAvoidMovementRaycastDistance = 0.5f;
    public float obstacleDetectionRaycastDistanceRightAndLeft = 0.1f;
    /// <summary>Above half the capsule's height.</summary>
    public float obstacleDetectionRaycastHeightOffset;
    public LayerMask obstacleDetectionToAvoidMovementLayermask;

    // ---- how fast the animator's parameters follow: damping times

    public float animatorForwardInputLerpSpeed = 0.1f;
    public float animatorTurnInputLerpSpeed = 0.1f;
    public float inputHorizontalLerpSpeed = 0.03f;
    public float inputVerticalLerpSpeed = 0.03f;
    public float inputStrafeHorizontalLerpSpeed = 0.3f;
    public float inputStrafeVerticalLerpSpeed = 0.3f;
    public float inputTankControlsHorizontalLerpSpeed = 0.3f;
    public float inputTankControlsVerticalLerpSpeed = 0.3f;
    public float inputTankControlsHorizontalStrafeLerpSpeed = 0.06f;
    public float inputTankControlsVerticalStrafeLerpSpeed = 0.06f;
    public float playerStatusIDLerpSpeed = 0.1f;
    public float strafeLerpSpeed = 0.1f;
    public float minTimeToSetIdleOnStrafe = 0.5f;
    public int baseLayerIndex;
    /// <summary>Shifts which leg counts as the leading one in the run cycle, so that a jump starts off the right foot.</summary>
    public float runCycleLegOffset = 0.2f;
    /// <summary>Off: the body is pushed directly, as in first person.</summary>
    public bool usingAnimator = true;

    // ---- finding the ground

    public LayerMask layer;
    /// <summary>Measured from one metre above the feet.</summary>
    public float rayDistance;
    /// <summary>Where the ray under the feet finds nothing, look wider before calling it a fall.</summary>
    public bool useSphereRaycastForGroundDetection;
    public float sphereCastRadius = 0.4f;
    public float maxDistanceSphereCast = 0.5f;
    /// <summary>Below the feet.</summary>
    public float sphereCastOffset;
    public float maxExtraRaycastDistanceToGroundDetection = 0.4f;
    public bool useCaspsuleCastForGroundDetection;
    public bool useMaxWalkSurfaceAngle;
    public float maxWalkSurfaceAngle;
    /// <summary>Steepness only counts from some distance to the ground on.</summary>
    public bool useMaxDistanceToCheckSurfaceAngle;
    public float maxDistanceToCheckSurfaceAngle;
    public PhysicsMaterial zeroFrictionMaterial;
    public PhysicsMaterial highFrictionMaterial;

    // ---- staying on slopes and stairs: adherence is the speed at which the feet are pulled to the ground

    public float regularGroundAdherence = 5;
    public float slopesGroundAdherenceUp = 2;
    public float slopesGroundAdherenceDown = 4;
    public float noAnimatorSlopesGroundAdherenceUp = 1;
    public float noAnimatorSlopesGroundAdherenceDown = 8;
    /// <summary>How far ahead the ground, the slope and the next step are felt for.</summary>
    public float maxRayDistanceRange = 0.5f;
    public float maxSlopeRayDistance = 0.5f;
    public float maxStairsRayDistance = 0.5f;
    public bool useMaxSlopeInclination = true;
    public float maxSlopeInclination = 80;
    public float minSlopeInclination = -80;
    /// <summary>What height counts as a stair step.</summary>
    public float stairsMinValue = 0.2f;
    public float stairsMaxValue = 0.25f;
    public float stairsGroundAdherence = 8;
    public float noAnimatorStairsGroundAdherence = 2;
    public bool checkStairsWithInclination;
    public float minStairInclination = -10;
    public float maxStairInclination = 10;
    /// <summary>Stairs may bring their own three values.</summary>
    public bool checkForStairAdherenceSystem;
    public float currentStairAdherenceSystemMaxValue;
    public float currentStairAdherenceSystemMinValue;
    public float currentStairAdherenceSystemAdherenceValue;

    // ---- jumping

    public float jumpPower = 12;
    /// <summary>Speed and grip of steering in the air.</summary>
    public float airSpeed = 6;
    public float airControl = 2;
    public float noAnimatorAirSpeed = 11;
    public bool enabledRegularJump;
    public bool enabledDoubleJump;
    public int maxNumberJumpsInAir;
    public bool useNewDoubleJumpPower;
    public float doubleJumpPower = 10;
    public bool removeVerticalSpeedOnDoubleJump;
    /// <summary>Time on ground before the next jump; time after a jump before one in the air.</summary>
    public float readyToJumpTime = 0.25f;
    public float readyToDoubleJumpTime = 0.2f;
    public bool holdJumpSlowDownFallEnabled = true;
    public float slowDownGravityMultiplier;
    public bool addJumpForceWhileButtonPressed;
    public float addJumpForceDuration;
    public float jumpForceAmontWhileButtonPressed;
    public float minWaitToAddJumpForceAfterButtonPressed;
    public bool useJumpForceOnAirJumpEnabled;
    public bool useEventOnJump;
    public EventList eventOnJump = new();
    public bool useEventOnLandFromJumpInput;
    public EventList eventOnLandFromJumpInput = new();
    public bool useEventOnLand;
    public EventList eventOnLand = new();
    public bool stopCrouchOnJumpEnabled;
    public bool getUpIfJumpOnCrouchInThirdPerson;
    public bool getUpIfJumpOnCrouchInFirstPerson;

    // ---- falling

    public float gravityMultiplier = 2;
    /// <summary>Along up, so a negative value pulls down.</summary>
    public float gravityForce = -9.8f;
    public bool useMaxFallSpeed;
    public float maxFallSpeed;

    // ---- dashing in the air

    public bool airDashEnabled;
    public float airDashForce = 20;
    public float airDashColdDown = 0.5f;
    public bool pauseGravityForce;
    public float gravityForcePausedTime = 1;
    public bool resetGravityForceOnDash;
    public bool useDashLimit;
    public int dashLimit;
    public bool changeCameraFovOnDash;
    public float cameraFovOnDash;
    public float cameraFovOnDashSpeed;
    public bool useEventsOnAirDash;
    public EventList eventOnAirDashThirdPerson = new();
    public EventList eventOnAirDashFirstPerson = new();

    // ---- running on walls

    public bool wallRunnigEnabled;
    public externalControllerBehavior wallRunningExternalControllerBehavior;

    // ---- hard landings

    public bool fallDamageEnabled;
    public float maxTimeInAirBeforeGettingDamage = 4;
    /// <summary>Damage for each metre per second and second of the fall.</summary>
    public float fallingDamageMultiplier = 0.2f;
    public float minPlayerVelocityToApplyDamageThirdPerson = 15;
    public float minPlayerVelocityToApplyDamageFirstPerson = 10;
    public bool ignoreShieldOnFallDamage;
    public int damageTypeIDOnFallDamage = -1;
    public bool applyFallDamageEnabled = true;
    public bool fallDamageCheckOnHealthPaused;
    public bool callEventOnFallDamage;
    public EventList eventOnFallDamage = new();
    public float minTimeOnAirToUseEvent;
    public bool callEventOnlyIfPlayerAlive;
    public bool activateRagdollOnFallState;
    public float minWaitTimeToActivateRagdollOnFall;
    public float minSpeedToActivateRagdollOnFall;
    public float pushRagdollMultiplierOnFall;
    public eventParameters.eventToCallWithVector3 eventToActivateRagdollOnFall = new();

    // ---- the mark on the ground where a fall will end

    public bool useLandMark;
    public float maxLandDistance;
    public float minDistanceShowLandMark;
    public SceneObject landMark;
    public Transform landMark1;
    public Transform landMark2;
    /// <summary>In zero gravity the mark shows where the character looks.</summary>
    public bool useGravityDirectionLandMark;
    public Transform forwardSurfaceRayPosition;
    public float maxDistanceToAdjust;

    // ---- crouching and sliding

    public float capsuleHeightOnCrouch = 1;
    public bool canCrouchWhenUsingWeaponsOnThirdPerson = true;
    public bool useAutoCrouch;
    public LayerMask layerToCrouch;
    public float raycastDistanceToAutoCrouch;
    public Transform autoCrouchRayPosition;
    public Vector3 secondRaycastOffset;
    public bool crouchSlidingEnabled;
    public float noAnimatorCrouchSlidingSpeed;
    public float noAnimatorCrouchSlidingDuration;
    public float noAnimatorCrouchSlidingLerpSpeed;
    public float noAnimatorCrouchSlidingLerpDelay;
    public bool getUpAfterCrouchSlidingEnd;
    public bool keepCrouchSlidingOnInclinatedSurface;
    public float minInclinitaonSurfaceAngleToCrouchcSliding;
    public bool crouchSlidingOnAirEnabled;
    public float noAnimatorCrouchSlidingOnAirSpeed;
    public bool useNoAnimatorCrouchSlidingDurationOnAir;
    public float noAnimatorCrouchSlidingDurationOnAir;
    public EventList eventOnCrouchSlidingStart = new();
    public EventList eventOnCrouchSlidingEnd = new();
    public bool useCrouchSlidingOnThirdPersonEnabled;
    public EventList eventOnCrouchSlidingThirdPersonStart = new();
    public EventList eventOnCrouchSlidingThirdPersonEnd = new();
    /// <summary>What others are told; the capsule has its own.</summary>
    public float characterRadius;

    // ---- speed on ground with the animator: from its clips, or chosen here

    public bool useRootMotionActive = true;
    public float noRootWalkMovementSpeed;
    /// <summary>Also how quickly the speed builds up.</summary>
    public float noRootRunMovementSpeed;
    public float noRootSprintMovementSpeed;
    public float noRootCrouchMovementSpeed;
    public float noRootWalkStrafeMovementSpeed;
    public float noRootRunStrafeMovementSpeed;
    public bool disableRootMotionTemporalyOnLandThirdPerson;
    public float waitToDisableRootMotionTemporalyOnLandThirdPerson;
    public float durationDisableRootMotionTemporalyOnLandThirdPerson;

    // ---- speed on ground without the animator

    public float noAnimatorSpeed;
    public float noAnimatorWalkMovementSpeed;
    public float noAnimatorRunMovementSpeed;
    public float noAnimatorCrouchMovementSpeed;
    public float noAnimatorRunCrouchMovementSpeed;
    public float noAnimatorStrafeMovementSpeed;
    public float noAnimatorWalkBackwardMovementSpeed;
    public float noAnimatorRunBackwardMovementSpeed;
    public float noAnimatorCrouchBackwardMovementSpeed;
    public float noAnimatorRunCrouchBackwardMovementSpeed;
    public float noAnimatorStrafeBackwardMovementSpeed;
    public bool noAnimatorCanRun;
    public bool noAnimatorCanRunBackwards;
    /// <summary>In one physics step.</summary>
    public float maxVelocityChange;
    public float noAnimatorMovementSpeedMultiplier = 1;

    // ---- facing the camera, strafing, aiming

    public bool lookAlwaysInCameraDirection;
    public bool lookInCameraDirectionIfLookingAtTarget;
    public bool lookOnlyIfMoving;
    public bool lookInCameraDirectionOnCrouchState;
    public bool ignoreStrafeStateOnAirEnabled = true;
    public bool updateUseStrafeLandingEnabled;
    public bool disableLookAlwaysInCameraDirectionIfIncreaseWalkSpeedActive;
    public float defaultStrafeWalkSpeed = 1;
    public float defaultStrafeRunSpeed = 2;
    public bool rotateDirectlyTowardCameraOnStrafe;
    public bool canMoveWhileAimFirstPerson = true;
    public bool canMoveWhileAimThirdPerson = true;
    public bool canMoveWhileFreeFireOnThirdPerson = true;
    public bool lookInCameraDirectionOnFreeFire = true;

    // ---- fixed cameras and movement in a plane

    public lockedPlayerMovementMode lockedPlayerMovement;
    public bool canMoveWhileAimLockedCamera = true;
    public bool crouchVerticalInput2_5dEnabled;

    // ---- floating: ZG is zero gravity, FF free floating

    public float zeroGravityMovementSpeed;
    public float zeroGravityControlSpeed;
    public float zeroGravityLookCameraSpeed;
    public float zeroGravitySpeedMultiplier = 1.4f;
    public float zeroGravityModeVerticalSpeed = 2;
    public bool canMoveVerticallyOnZeroGravity;
    public bool canMoveVerticallyAndHorizontalZG;
    public bool pauseCheckOnGroundStateZG;
    public bool pushPlayerWhenZeroGravityModeIsEnabled;
    public float pushZeroGravityEnabledAmount;
    public float freeFloatingMovementSpeed;
    public float freeFloatingControlSpeed;
    public float freeFloatingSpeedMultiplier = 1.4f;
    public float freeFloatingModeVerticalSpeed = 2;
    public bool canMoveVerticallyOnFreeFloating;
    public bool canMoveVerticallyAndHorizontalFF;
    public bool pauseCheckOnGroundStateFF;
    public float pushFreeFloatingModeEnabledAmount;
    public bool useMaxAngleToCheckOnGroundStateZGFF;
    public float maxAngleToChekOnGroundStateZGFF;

    // ---- who this is, and what it may do

    public int playerID;
    public bool usedByAI;
    public bool canUseSphereMode;
    public bool canGetOnVehicles;
    public bool canDrive;
    public bool updateFootStepStateActive = true;
    public bool updateHeadbobState;

    // ---- the visible body

    public SceneObject characterMeshGameObject;
    public List<SceneObject> extraCharacterMeshGameObject = new();
    public eventParameters.eventToCallWithBool characterMeshesListToDisableOnEvent = new();
    /// <summary>The meshes are made at start: collect them from the children of the object below.</summary>
    public bool checkCharacterMeshIfGeneratedOnStart;
    public SceneObject objectToCheckCharacterIfGeneratedOnStart;
    public bool useEventsOnEnableDisableCharacterMeshes;
    public EventList eventOnEnableCharacterMeshes = new();
    public EventList eventOnDisableCharacterMeshes = new();

    public bool showGizmo;
    public float gizmoRadius;
    public bool showDebugPrint;

    // ---- parts of the character

    public Transform playerTransform;
    public Body mainRigidbody;
    public CapsuleCollider capsule;
    public Collider mainCollider;
    public Animator animator;
    public Transform head;
    public playerInputManager playerInput;
    public SceneObject playerCameraGameObject;
    public Transform playerCameraTransform;
    public Transform mainCameraTransform;
    public cameraControllerManager playerCameraManager;
    public playerWeaponsManager weaponsManager;
    public healthManagement healthManager;
    public gravityObjectManager gravityManager;
    public headBob headBobManager;
    public footStepManager stepManager;
    public IKSystem IKSystemManager;
    public playerActionSystem mainPlayerActionSystem;
    public characterStateIconSystem characterStateIconManager;
    public SceneObject AIElements;
    public externalControllerBehaviorManager mainExternalControllerBehaviorManager;
}
