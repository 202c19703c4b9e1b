/*
 * Holds the data of a seat and has no methods: a seat record gathers the targets for limbs and
 * knees, the head look, and the settings and running values of the body shake. Each list entry
 * pairs one IK goal or hint with the Transform it belongs to.
 */
namespace Zelmar;

public partial class IKDrivingSystem
{
    /// <summary>One seat: where hands and feet go, where the head looks, and how the body is shaken.</summary>
    public partial class IKDrivingInformation
    {
        public string Name = "";
        public seatInfo vehicleSeatInfo = new();

        public bool useIKOnVehicle = true;
        /// <summary>
        /// Starts as an empty list, so a seat without limb targets can be looped over without a
        /// null check.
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
        public float currentDriveIkWeightValue = 1;

        public bool shakePlayerBodyOnCollision;
        public Transform playerBodyParent;
        public float stabilitySpeed;
        public float shakeSpeed;
        public float shakeFadeSpeed;
        /// <summary>
        /// One number fills all three axes, so with the maximum below the range starts as -6 to 6
        /// on each axis.
        /// </summary>
        public Vector3 shakeForceDirectionMinClamp = new(-6);
        public Vector3 shakeForceDirectionMaxClamp = new(6);
        public Vector3 forceDirection = Vector3.One;
        public Vector3 currentSeatUpRotation;
        public Vector3 currentSeatShake;
        public Vector3 currentAngularDirection;
    }

    public class IKDrivingPositions
    {
        public string Name = "";
        public IKGoal limb;
        public Transform position;
    }

    public class IKDrivingKneePositions
    {
        public string Name = "";
        public IKHint knee;
        public Transform position;
    }

    public partial class seatInfo
    {
        public Transform seatTransform;
        /// <summary>
        /// Starts false while both ids start at 0, so an id of 0 alone does not show whether it was
        /// set.
        /// </summary>
        public bool useGrabbingHandID;
        public int rightGrabbingHandID;
        public int leftGrabbingHandID;
    }
}
