namespace Zelmar;

public partial class actionSystem
{
    /// <summary>One step of an action: what plays, for how long, and what of the character stands still meanwhile.</summary>
    public class actionInfo
    {
        // ---- the animation

        public string Name = "";
        /// <summary>Enters the animator state of that name.</summary>
        public bool useActionName;
        public string actionName = "";
        /// <summary>Leaves the choice of the state to the animator, which is told the number.</summary>
        public bool useActionID;
        public int actionID;
        public bool removeActionIDValueImmediately;
        public bool useCrossFadeAnimation = true;
        public bool ignoreAnimationTransitionCheck;
        public bool disableAnyStateConfiguredWithExitTime;

        // ---- input

        public bool pausePlayerActionsInput;
        public bool pausePlayerMovementInput = true;
        public bool resetPlayerMovementInput;
        public bool resetPlayerMovementInputSmoothly;
        public bool removePlayerMovementInputValues;
        public bool enablePlayerCanMoveAfterAction;
        public bool allowDownVelocityDuringAction;
        public bool pauseInteractionButton;
        public bool pauseInputListDuringActionActive;
        public bool ignorePauseInputListDuringAction;
        public bool pauseCustomInputListDuringActionActive;
        public List<playerActionSystem.inputToPauseOnActionIfo> customInputToPauseOnActionInfoList = new();
        public bool pauseActivationOfOtherCustomActions;
        public bool jumpCanResumePlayer;
        /// <summary>The stick goes to the animator while the step plays.</summary>
        public bool useMovementInput;
        public bool ignoreCameraDirectionOnMovement;
        public bool ignoreCameraDirectionOnStrafeMovement;
        public bool pauseStrafeState;

        // ---- camera

        public bool pausePlayerCameraRotationInput;
        public bool pausePlayerCameraActionsInput;
        public bool pausePlayerCameraViewChange = true;
        public bool pausePlayerCameraMouseWheel = true;
        public bool disableHeadBob = true;
        public bool pauseHeadBob = true;
        public bool useNewCameraStateOnActionStart;
        public string newCameraStateNameOnActionStart = "";
        /// <summary>This setting and the next only count when the step begins with a new camera state.</summary>
        public bool setPreviousCameraStateOnActionEnd;
        public bool useNewCameraStateOnActionEnd;
        public string newCameraStateNameOnActionEnd = "";
        public bool ignorePivotCameraCollision;

        // ---- body

        public bool disablePlayerGravity;
        /// <summary>Without gravity, the animator is told that the character is in the air.</summary>
        public bool disablePlayerOnGroundState;
        /// <summary>Turns the collider into a trigger.</summary>
        public bool disablePlayerCollider;
        public bool disablePlayerColliderComponent;
        public bool enablePlayerColliderComponentOnActionEnd;
        public bool ignoreSetLastTimeFallingOnActionEnd;
        public bool reloadMainColliderOnCharacterOnActionEnd;
        /// <summary>Kept with the step, but without effect.</summary>
        public bool changePlayerColliderScale;
        public bool disableIKOnHands = true;
        public bool disableIKOnFeet = true;
        public bool pauseHeadTrack = true;
        public bool setNoFrictionOnCollider = true;
        public bool forceRootMotionDuringAction = true;
        public bool actionCanHappenOnAir;

        // ---- start, length, and what follows

        public bool useInteractionButtonToActivateAnimation = true;
        public bool animationTriggeredByExternalEvent;
        public bool resumePlayerAfterAction;
        public bool increaseActionIndexAfterComplete;
        public bool waitForNextPlayerInteractionButtonPress;
        public bool stayInState;
        public bool resetActionIndexAfterComplete;
        public float animationDuration;
        /// <summary>Divides the length of the step.</summary>
        public float animationSpeed = 1;
        public float actionDurationOnFirstPerson = 1;
        /// <summary>The controller moves the body, as it does in walking; otherwise it is put where the clip has it.</summary>
        public bool actionUsesMovement;
        public bool adjustRotationDuringMovement;
        /// <summary>Waited before the animation, and added to its length too.</summary>
        public float delayToPlayAnimation;

        // ---- getting into place

        public bool usePlayerWalkTarget;
        public bool useWalkAtTheEndOfAction;
        public Transform playerWalkTarget;
        public float maxWalkSpeed = 1;
        public bool activateDynamicObstacleDetection;

        public bool setPlayerFacingDirection;
        public Transform playerFacingDirectionTransform;
        public float maxRotationAmount = 1;
        public float minRotationAmount = 0.3f;
        public float minRotationAngle = 5;
        public bool adjustFacingDirectionBasedOnPlayerPosition;
        public Transform facingDirectionPositionTransform;
        public bool adjustRotationAtOnce;

        public bool usePositionToAdjustPlayer;
        public Transform positionToAdjustPlayer;
        public float adjustPlayerPositionSpeed;

        /// <summary>Slides to <see cref="matchTargetTransform"/>.</summary>
        public bool useMovingPlayerToPositionTarget;
        public float movingPlayerToPositionTargetSpeed = 5;
        public float movingPlayerToPositionTargetDelay;

        public bool useRaycastToAdjustMatchTransform;
        public bool useRaycastToAdjustTargetTransform;
        public bool useRaycastToAdjustPositionToAdjustPlayer;
        public LayerMask layerForRaycast;

        // ---- a push in one direction

        public bool movePlayerOnDirection;
        public float movePlayerOnDirectionRaycastDistance;
        public float movePlayerOnDirectionSpeed;
        /// <summary>As the character sees it.</summary>
        public Vector3 movePlayerDirection;
        public LayerMask movePlayerOnDirectionLayermask;
        public bool usePhysicsForceOnMovePlayer;
        /// <summary>Metres per second.</summary>
        public float physicsForceOnMovePlayer;
        /// <summary>As a share of the time that the whole way would take.</summary>
        public float physicsForceOnMovePlayerDuration;
        public bool checkIfPositionReachedOnPhysicsForceOnMovePlayer;

        // ---- bending the clip so that a hand or a foot meets its mark

        public bool adjustPlayerPositionRotationDuring;
        public AvatarTarget mainAvatarTarget;
        public Transform matchTargetTransform;
        public Vector3 matchTargetPositionWeightMask;
        /// <summary>0 leaves the turning to the clip, or to the two settings below.</summary>
        public float matchTargetRotationWeightMask;
        public bool matchPlayerRotation;
        public float matchPlayerRotationSpeed;
        public Transform playerTargetTransform;
        public float matchStartValue;
        public float matchEndValue;

        // ---- the end

        public bool destroyActionOnEnd;
        public bool removeActionOnEnd;
        public bool setActionState;
        public string actionStateName = "";
        public bool actionStateToConfigure;
        public bool useEventIfActionStopped;
        public EventList eventIfActionStopped = new();

        // ---- something taken into the hand

        public bool setObjectParent;
        public HumanBone boneParent;
        public Transform objectToSetParent;
        public Transform bonePositionReference;
        public float waitTimeToParentObject;
        public float setObjectParentSpeed;
        public bool useMountPoint;
        public string mountPointName = "";

        // ---- timed events

        public bool useEventInfoList;
        /// <summary>Each delay counts from the event before.</summary>
        public bool useAccumulativeDelay;
        public List<eventInfo> eventInfoList = new();
        public List<eventInfo> firstPersonEventInfoList = new();

        // ---- screen, firearms, health

        public bool disableHUDOnAction;
        public bool keepWeaponsDuringAction;
        public bool drawWeaponsAfterAction;
        public bool disableIKWeaponsDuringAction;
        public bool stopAimOnFireWeapons;
        public bool stopShootOnFireWeapons;
        public bool hideMeleWeaponMeshOnAction;
        public bool setInvincibilityStateActive;
        public float invincibilityStateDuration;
        public bool checkEventsOnTemporalInvincibilityActive;
        public bool disableDamageReactionDuringAction;

        // ---- conditions, and crouching

        public bool checkIfPlayerOnGround = true;
        public bool checkConditionsToStartActionOnUpdate;
        public bool playerMovingToStartAction;
        public bool checkPlayerToNotCrouch;
        public bool stopActionIfPlayerIsOnAir;
        public float delayToStopActionIfPlayerIsOnAir;
        public bool getUpIfPlayerCrouching = true;
        public bool crouchOnActionEnd;
        public bool setPreviousCrouchStateOnActionEnd;
        public bool checkIfPlayerCanGetUpFromCrouch;

        // ---- what the hands hold

        public bool dropGrabbedObjectsOnAction = true;
        public bool dropOnlyIfNotGrabbedPhysically = true;
        public bool dropIfGrabbedPhysicallyWithIK = true;
        public bool keepGrabbedObjectOnActionIfNotDropped;
        public bool keepMeleeWeaponGrabbed;
        public bool drawMeleeWeaponGrabbedOnActionEnd;

        // ---- AI characters

        public bool pauseAIOnActionStart;
        public bool resumeAIOnActionEnd;
        public bool assignPartnerOnActionEnd;
        public bool checkUseMinAngleToActivateAction;
    }

    /// <summary>Something that happens a set time into a step.</summary>
    public class eventInfo
    {
        public float delayToActivate;
        public EventList eventToUse = new();
        public bool useRemoteEvent;
        public string remoteEventName = "";
        public bool eventTriggered;
        public bool sendCurrentPlayerOnEvent;
        public eventParameters.eventToCallWithGameObject eventToSendCurrentPlayer = new();
        /// <summary>Also when it has happened already.</summary>
        public bool callThisEventIfActionStopped;

        public eventInfo() { }

        public eventInfo(eventInfo other)
        {
            delayToActivate = other.delayToActivate;
            eventToUse = other.eventToUse;
            useRemoteEvent = other.useRemoteEvent;
            remoteEventName = other.remoteEventName;
            eventTriggered = other.eventTriggered;
            sendCurrentPlayerOnEvent = other.sendCurrentPlayerOnEvent;
            eventToSendCurrentPlayer = other.eventToSendCurrentPlayer;
            callThisEventIfActionStopped = other.callThisEventIfActionStopped;
        }
    }
}
