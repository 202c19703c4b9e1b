namespace Zelmar;

/// <summary>The camera rig that follows a player's character.</summary>
public partial class playerCamera : cameraControllerManager
{
    public List<Camera> cameraList = new();
    /// <summary>Turns up and down.</summary>
    public Transform pivotCameraTransform;
    /// <summary>Degrees, sideways and up.</summary>
    public Vector2 lookAngle;

    public Camera getMainCamera() => NotBuilt.Yet<Camera>();
    public void enableOrDisableCameraAudioListener(bool state) => NotBuilt.Yet();
    public void setPreviousCharacterControl(SceneObject newPpreviousCharacterControl, Vector3 cameraPosition, Quaternion cameraRotation, bool previousCharacterControlInFirstPersonViewValue) => NotBuilt.Yet();

    public void setFollowingMultipleTargetsState(bool state, bool activatingFunctionFromEditor) => NotBuilt.Yet();
    /// <summary>None, or an empty list, for no targets.</summary>
    public void setMultipleTargetsToFollowList(List<Transform> newMultipleTargetsToFollowList, bool activatingFunctionFromEditor) => NotBuilt.Yet();

    /// <summary>False lets go of the target.</summary>
    public void checkIfPlayerIsLookingAtDeadTarget(bool state) => NotBuilt.Yet();
    public void checkEventOnLockOnEnd() => NotBuilt.Yet();
}
