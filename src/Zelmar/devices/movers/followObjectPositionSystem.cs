/*
 * Gives mainTransform the pose of objectToFollow in each physics step while followObjectActive is
 * set. OnPhysicsStep makes the checks and updatePositionOnce does a single copy, which may also be
 * called by itself and then ignores followObjectActive. The copying is shared with
 * followObjectPositionUpdateSystem through copyPose.
 */
namespace Zelmar;

/// <summary>Copies another object's pose in every physics step.</summary>
public class followObjectPositionSystem : Component
{
    public bool followObjectActive = true;
    public Transform objectToFollow;
    public bool followPosition = true;
    public bool followRotation = true;
    /// <summary>What is moved; this object when empty.</summary>
    public Transform mainTransform;
    /// <summary>It stops for good when that has been destroyed.</summary>
    public bool checkIfObjectToFollowNull;
    public bool showDebugPrint;

    public bool objectToFollowLocated => objectToFollow;

    protected override void OnEnable() => initializeComponents();

    public void initializeComponents()
    {
        if (!mainTransform) mainTransform = Transform;
    }

    protected override void OnPhysicsStep()
    {
        if (!followObjectActive) return;
        // With the flag cleared, a target that is set later isn't followed until the flag is set
        // again.
        if (checkIfObjectToFollowNull && !objectToFollow) followObjectActive = false;
        if (!objectToFollow) return;
        updatePositionOnce();
        if (showDebugPrint) Log.Write("Following target active");
    }

    public void updatePositionOnce()
    {
        // The call may come before OnEnable has filled mainTransform.
        initializeComponents();
        if (objectToFollow) copyPose(objectToFollow, mainTransform, followPosition, followRotation);
    }

    /// <summary>
    /// A part that isn't wanted is read from the moved object itself and written back: with
    /// position false it keeps its place and only turns.
    /// </summary>
    internal static void copyPose(Transform from, Transform to, bool position, bool rotation) =>
        to.SetPositionAndRotation((position ? from : to).Position, (rotation ? from : to).Rotation);

    public void setFollowObjectActiveState(bool state) => followObjectActive = state;
    public void setEnabledState(bool state) => Enabled = state;
    public void setObjectToFollow(Transform newObject) => objectToFollow = newObject;
    public void setObjectToFollowFromEditor(Transform newObject) => setObjectToFollow(newObject);
}
