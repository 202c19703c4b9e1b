namespace Zelmar;

/// <summary>The camera that orbits a remotely controlled object.</summary>
public class overrideCameraController : Component
{
    public bool cameraControllerEnabled = true;
    public Transform targetToFollow;
    public Transform cameraTransform;
    public float controllerRadius = 2;
    /// <summary>The player comes back there, not where the object is.</summary>
    public bool reapearInCertainPosition;
    public Transform positionToReapear;

    public Transform getCameraTransform() => cameraTransform;
    public bool isCameraControllerEnabled() => cameraControllerEnabled;
    public float getControllerRadius() => controllerRadius;
    public bool reapearInCertainPositionActive() => reapearInCertainPosition;
    public Vector3 getPositionToReapear() => positionToReapear ? positionToReapear.Position : Vector3.Zero;
    public void resetLocalRotationPosition() => Transform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
    public void resetRotation(Quaternion newRotation) => Transform.EulerAngles = new(0, newRotation.ToEuler().Y, 0);

    public void setParentState(bool state)
    {
        if (!targetToFollow) return;
        Transform.SetParent(state ? null : targetToFollow);
        if (state) Transform.Position = targetToFollow.Position;
    }

    public void setCameraActiveState(bool state) => NotBuilt.Yet();
}
