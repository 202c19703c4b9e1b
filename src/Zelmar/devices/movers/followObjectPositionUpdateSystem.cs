/*
 * Gives mainTransform the pose of objectToFollow in OnFrame, using
 * followObjectPositionSystem.copyPose for the copy. A missing target only skips the frame and
 * leaves followObjectActive as it is, so following resumes as soon as there is a target again.
 */
namespace Zelmar;

/// <summary>Copies another object's pose in every frame.</summary>
public class followObjectPositionUpdateSystem : Component
{
    public bool followObjectActive = true;
    public bool followPosition = true;
    public bool followRotation = true;
    public Transform objectToFollow;
    /// <summary>What is moved; this object when empty.</summary>
    public Transform mainTransform;

    public bool objectToFollowLocated => objectToFollow;

    protected override void OnEnable() => initializeComponents();

    public void initializeComponents()
    {
        // Fills only an empty field, so switching the component off and on keeps a transform that
        // was chosen before.
        if (!mainTransform) mainTransform = Transform;
    }

    protected override void OnFrame()
    {
        if (followObjectActive && objectToFollowLocated)
            followObjectPositionSystem.copyPose(objectToFollow, mainTransform, followPosition, followRotation);
    }

    public void setFollowObjectActiveState(bool state) => followObjectActive = state;
    public void setEnabledState(bool state) => Enabled = state;
    public void setObjectToFollow(Transform newObject) => objectToFollow = newObject;
    public void setObjectToFollowFromEditor(Transform newObject) => setObjectToFollow(newObject);
}
