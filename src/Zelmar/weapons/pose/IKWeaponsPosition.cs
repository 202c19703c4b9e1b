namespace Zelmar;

/// <summary>One hand's grip on a weapon. The weapon writes the targets, the IK pass moves the weights and the hand.</summary>
public class IKWeaponsPosition
{
    public string Name;
    public IKGoal limb;
    /// <summary>The character's hand bone.</summary>
    public Transform handTransform;
    /// <summary>Where the hand is while it holds the weapon.</summary>
    public Transform position;
    public bool handUsedInWeapon = true;
    /// <summary>This hand takes the weapon from the holster, and keeps it while hand IK is off.</summary>
    public bool usedToDrawWeapon;
    public IKWeaponsPositionElbow elbowInfo = new();
    /// <summary>A pose of the fingers for the animator.</summary>
    public bool useGrabbingHandID;
    public int grabbingHandID = 1;

    /// <summary>From the hand's rest to the grip.</summary>
    public List<Transform> wayPoints = new();
    /// <summary>Metres per second.</summary>
    public float handMovementSpeed = 2;
    /// <summary>Leads the hand on its way, and holds its goal still while the weapon lies in the hand.</summary>
    public Transform waypointFollower;

    /// <summary>The grip or the follower.</summary>
    public Transform transformFollowByHand;
    public float HandIKWeight;
    public float targetValue;
    /// <summary>The weight may only fall.</summary>
    public bool ignoreIKWeight;
    public bool handInPositionToAim;
    public Routine handMovementCoroutine { get; set; }

    /// <summary>Whatever is not the right hand counts as the left.</summary>
    public bool isRightHand => limb == IKGoal.RightHand;
}

/// <summary>Where the elbow of a gripping arm points.</summary>
public class IKWeaponsPositionElbow
{
    public string Name;
    public IKHint elbow;
    public Transform position;
    /// <summary>The parent that the hint comes back to.</summary>
    public Transform elbowOriginalPosition;
    public float elbowIKWeight;
    public float targetValue;
}
