/*
 * Describes the seats of anything ridden, and gathers what is needed from whoever sits down. One
 * IKDrivingInformation stands for a seat and owns its seatInfo, which says who sits there and
 * where to get off; the position entries tie hands, feet and knees to transforms. A
 * passengerComponents is built from a character's object: it reads the controller first and the
 * hub after that, and stops early where a part is missing. Apart from that constructor these types
 * are plain data without checks, so the code that seats or removes somebody has to keep the fields
 * in step.
 */
namespace Zelmar;

public abstract partial class mainRiderSystem
{
    /// <summary>One seat: where hands and feet go, where the head looks, and how the body is shaken.</summary>
    public class IKDrivingInformation
    {
        public string Name = "";
        /// <summary>
        /// Created together with the seat, so it can be read at once without a null check.
        /// </summary>
        public seatInfo vehicleSeatInfo = new();

        public bool setNewScaleOnPassenger;
        public Vector3 newScaleOnPassenger;
        public bool useAnimationActionIDOnDriveIdle;
        public int animationActionID = 666778;

        public bool useIKOnVehicle = true;
        /// <summary>
        /// Starts empty, as the knee list does: a seat without entries has no marks for the limbs.
        /// </summary>
        public List<IKDrivingPositions> IKDrivingPos = new();
        public List<IKDrivingKneePositions> IKDrivingKneePos = new();
        public bool useSteerDirection;
        public Transform steerDirecion;
        public bool useHeadLookDirection;
        public Transform headLookDirection;
        public bool useHeadLookPosition;
        public Transform headLookPosition;

        /// <summary>The IK pass keeps the body on the seat.</summary>
        public bool adjustPassengerPositionActive = true;
        public bool disableIKOnPassengerSmoothly;
        /// <summary>
        /// Starts at 1, which is full weight on the usual IK scale from 0 to 1.
        /// </summary>
        public float currentDriveIkWeightValue = 1;

        public bool shakePlayerBodyOnCollision;
        public Transform playerBodyParent;
        public float stabilitySpeed;
        public float shakeSpeed;
        public float shakeFadeSpeed;
        /// <summary>
        /// Paired with the maximum below. Each component has to stay at or under its partner there,
        /// or a clamp between the two has no valid range.
        /// </summary>
        public Vector3 shakeForceDirectionMinClamp = new(-6);
        public Vector3 shakeForceDirectionMaxClamp = new(6);
        public Vector3 forceDirection = Vector3.One;
        public Vector3 currentSeatUpRotation;
        public Vector3 currentSeatShake;
        public Vector3 currentAngularDirection;
    }

    /// <summary>
    /// Pairs one hand or foot with the mark it goes to. The mark is a transform and not a fixed
    /// point, so it moves along when it hangs below a moving part.
    /// </summary>
    public class IKDrivingPositions
    {
        public string Name = "";
        public IKGoal limb;
        public Transform position;
    }

    /// <summary>
    /// A hint only pulls the joint towards its mark, where a goal places the end of the limb. That
    /// is why knees have a type and a list of their own.
    /// </summary>
    public class IKDrivingKneePositions
    {
        public string Name = "";
        public IKHint knee;
        public Transform position;
    }

    /// <summary>
    /// The first value is the default: a seat whose getOffPlace was never set has left.
    /// </summary>
    public enum getOffSide { left, right }

    /// <summary>Who sits there, and the ways in and out.</summary>
    public class seatInfo
    {
        public Transform seatTransform;
        public bool isDriverSeat;
        public Transform rightGetOffPosition, leftGetOffPosition;
        public getOffSide getOffPlace;
        /// <summary>How far below a get-off point the ground is looked for.</summary>
        public float getOffDistance;

        public bool useGrabbingHandID;
        public int rightGrabbingHandID = 1;
        public int leftGrabbingHandID = 1;

        public bool useActionSystemToEnterExitSeat;
        public actionSystem actionSystemToEnterVehicle, actionSystemToExitVehicle, actionSystemToJumpOffFromVehicle;
        /// <summary>Before somebody gets in or out: the moment to decide whether, and with which action, that is animated.</summary>
        public EventList eventBeforeEnterOrExit = new();
        public EventList eventOnActionToEnter = new();
        public EventList eventOnActionToExit = new();
        public EventList eventToCancelActionEnterAndExit = new();
        public string remoteEventToCancelActionEnterExitInsideVehicle = "Cancel Action Enter Exit Inside Vehicle";
        public string remoteEventToCancelActionEnterExitOutsideVehicle = "Cancel Action Enter Exit Outside Vehicle";
        public bool cancelActionEnterExitVehicleIfSpeedTooHigh = true;
        public float minSpeedToCancelActionEnterExitVehicle = 40;
        public float minSpeedToJumpOffFromVehicle = 30;
        /// <summary>So long a driver who jumps off keeps the vehicle's velocity.</summary>
        public float delayToStartJumpOff = 0.5f;

        public SceneObject currentPassenger;
        /// <summary>
        /// Starts true to match the empty currentPassenger. Nothing here links the two fields, so
        /// whoever changes one has to change the other.
        /// </summary>
        public bool seatIsFree = true;
        public bool currentlyOnFirstPerson;
        public bool enterExitActionInProcess;

        /// <summary>
        /// Any side other than right gives the left point. The result is null where no transform
        /// was assigned for that side, so a caller has to allow for a seat with one exit.
        /// </summary>
        public Transform getOffPoint(getOffSide side) => side == getOffSide.right ? rightGetOffPosition : leftGetOffPosition;
    }

    /// <summary>The parts of a character with a seat, and what it gets back on leaving. All but the controller may be missing.</summary>
    public class passengerComponents
    {
        public SceneObject currentPassenger;
        public playerComponentsManager mainPlayerComponentsManager;
        public playerController playerControllerManager;
        public Body mainRigidbody;
        public usingDevicesSystem usingDevicesManager;
        public gravitySystem playerGravityManager;
        public playerCamera playerCameraManager;
        public SceneObject playerCameraGameObject;
        public Camera mainCamera;
        public Transform mainCameraTransform;
        public playerWeaponsManager playerWeaponManager;
        public meleeWeaponsGrabbedManager mainMeleeWeaponsGrabbedManager;
        public IKSystem IKManager;
        public footStepManager mainFootStepManager;
        public health healthManager;
        public playerStatesManager statesManager;
        public menuPause pauseManager;
        public playerHUDManager mainPlayerHUDManager;
        public mapSystem mapManager;
        public ragdollActivator mainRagdollActivator;
        public inventoryManager mainInventoryManager;
        public remoteEventSystem mainRemoteEventSystem;
        public playerActionSystem mainPlayerActionSystem;

        /// <summary>Off for one who drives from afar.</summary>
        public bool passengerPhysicallyOnVehicle;
        /// <summary>
        /// The constructor does not touch this flag or those around it. They describe the ride and
        /// not the character, and stay false until set from outside.
        /// </summary>
        public bool passengerOnDriverSeat;
        public bool carryingFireWeaponsPrevioulsy, carryingMeleeWeaponsPreviously;
        public Transform originalParentTransform;
        public Routine actionSystemCoroutine;

        /// <summary>
        /// Asked of the controller at each read, so a change of usedByAI counts at once. It needs
        /// playerControllerManager to be set.
        /// </summary>
        public bool isPlayer => !playerControllerManager.usedByAI;
        /// <summary>
        /// False for a character without a camera, so callers need no check of their own.
        /// </summary>
        public bool hasFreeCamera => playerCameraManager && playerCameraManager.isCameraTypeFree();

        /// <summary>
        /// Leaves the references null. A controller has to be assigned before isPlayer is read.
        /// </summary>
        public passengerComponents() { }

        /// <summary>
        /// Copies the references once. A part that the hub exchanges later is not noticed, so a set
        /// kept from an earlier ride can be out of date.
        /// </summary>
        public passengerComponents(SceneObject passenger)
        {
            currentPassenger = passenger;
            var body = playerControllerManager = passenger.GetComponent<playerController>();
            // Without a controller the body and the parent stay null, but the hub below is still
            // read.
            if (body)
            {
                mainRigidbody = body.mainRigidbody;
                // not what carries or turns him at the moment: that may be elsewhere when he gets off
                var gravity = passenger.GetComponent<gravitySystem>();
                // Three cases, in this order: a character set as child of a parent gets null, one
                // with a gravitySystem gets its homeParent, and any other gets the parent it has
                // now. So it has to be read before boarding changes the parent.
                originalParentTransform = body.playerSetAsChildOfParent ? null : gravity ? gravity.homeParent : passenger.Transform.Parent;
            }

            var hub = mainPlayerComponentsManager = passenger.GetComponent<playerComponentsManager>();
            // What the controller gave is kept; what comes from the hub stays null.
            if (!hub) return;
            usingDevicesManager = hub.mainUsingDevicesSystem;
            playerGravityManager = hub.mainGravitySystem;
            playerWeaponManager = hub.mainPlayerWeaponsManager;
            mainMeleeWeaponsGrabbedManager = hub.mainMeleeWeaponsGrabbedManager;
            IKManager = hub.mainIKSystem;
            mainFootStepManager = hub.mainFootStepManager;
            healthManager = hub.mainHealth;
            statesManager = hub.mainPlayerStatesManager;
            pauseManager = hub.mainPauseManager;
            mainPlayerHUDManager = hub.mainPlayerHUDManager;
            mapManager = hub.mainMapSystem;
            mainRagdollActivator = hub.mainRagdollActivator;
            mainInventoryManager = hub.mainInventoryManager;
            mainRemoteEventSystem = hub.mainRemoteEventSystem;
            mainPlayerActionSystem = hub.mainPlayerActionSystem;

            playerCameraManager = hub.mainPlayerCamera;
            // The camera comes last because of this return: a part read after it would stay null
            // for whoever has no camera.
            if (!playerCameraManager) return;
            playerCameraGameObject = playerCameraManager.SceneObject;
            mainCamera = playerCameraManager.getMainCamera();
            if (mainCamera) mainCameraTransform = mainCamera.Transform;
        }
    }
}
