namespace Zelmar;

/// <summary>
/// Where a firearm sits and how it gets there, for one way of holding it. A pose is a marker beside the weapon:
/// taking it gives the weapon the marker's local position and rotation.
/// </summary>
public abstract class weaponPoses
{
    /// <summary>Holstered.</summary>
    public Transform keepPosition;
    /// <summary>Drawn and not aimed.</summary>
    public Transform walkPosition;
    public Transform walkRecoilPosition;
    public Transform aimPosition;
    public Transform aimRecoilPosition;
    public Transform crouchPosition;
    public Transform crouchRecoilPosition;
    public Transform runPosition;
    public Transform jumpStartPosition;
    public Transform jumpEndPosition;

    // ---- something in front of the muzzle

    public float collisionRayDistance = 0.54f;
    public Transform surfaceCollisionPosition;
    /// <summary>The ray runs along this marker's forward axis.</summary>
    public Transform surfaceCollisionRayPosition;
    /// <summary>First person: replaces the surface pose while the manager carries weapons low.</summary>
    public Transform lowerWeaponPosition;

    // ---- a blow with the weapon

    public Transform meleeAttackPosition;
    /// <summary>Third person: where the search for something to hit begins.</summary>
    public Transform meleeAttackRaycastPosition;

    // ---- editing attachments

    public Transform editAttachmentPosition;
    public Transform attachmentCameraPosition;

    // ---- reloading in first person

    public bool useReloadMovement;
    public BezierSpline reloadSpline;
    public float reloadDuration = 1;
    public float reloadLookDirectionSpeed = 11;

    // ---- drawing and holstering in third person

    /// <summary>The weapon goes straight into the draw hand instead of following a path.</summary>
    public bool useQuickDrawKeepWeapon;
    /// <summary>From the holster to the hands.</summary>
    public List<Transform> keepPath = new();
    /// <summary>Follow <see cref="spline"/> instead of the waypoints: 0 at the holster, 1 at the hands.</summary>
    public bool useBezierCurve;
    public BezierSpline spline;
    public float bezierDuration = 0.5f;
    public float lookDirectionSpeed = 11;

    // ---- the hands

    /// <summary>One grip for each hand that holds the weapon: two for a single weapon, one for half of a pair.</summary>
    public List<IKWeaponsPosition> handsInfo = new();
    /// <summary>The IK pass sets it when all hands have reached their grips.</summary>
    public bool handsInPosition;

    /// <summary>While not aiming the weapon lies in the draw hand, and the animation moves the arm.</summary>
    public bool deactivateIKIfNotAiming;
    public bool placeWeaponOnWalkPositionBeforeDeactivateIK = true;
    public List<Transform> deactivateIKDrawPath = new();
    public Transform weaponPositionInHandForDeactivateIK;

    /// <summary>The upper body turns this with the camera.</summary>
    public Transform weaponRotationPoint;
    /// <summary>Below the rotation point: the weapon's parent while it is aimed.</summary>
    public Transform weaponRotationPointHolder;
}

/// <summary>The poses of a weapon that is carried in one hand of a pair.</summary>
public class dualWeaponInfo : weaponPoses
{
    public SceneObject firstPersonHandMesh;
    /// <summary>This hand has a rotation point of its own.</summary>
    public bool useDualRotationPoint;
    /// <summary>The weapon changes over to this hand's holster before it is drawn.</summary>
    public bool placeWeaponOnKeepPositionSideBeforeDraw;
}
