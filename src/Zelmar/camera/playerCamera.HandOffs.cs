namespace Zelmar;

// Handing the picture from one character to another.
public partial class playerCamera
{
    public SceneObject previousCharacterControl;
    public Vector3 previousCharacterControlCameraPosition;
    public Quaternion previousCharacterControlCameraRotation = Quaternion.Identity;
    public bool previousCharacterControlInFirstPersonView;

    public void setPreviousCharacterControl(SceneObject newPpreviousCharacterControl, Vector3 cameraPosition, Quaternion cameraRotation, bool previousCharacterControlInFirstPersonViewValue)
    {
        previousCharacterControl = newPpreviousCharacterControl;
        previousCharacterControlCameraPosition = cameraPosition;
        previousCharacterControlCameraRotation = cameraRotation;
        previousCharacterControlInFirstPersonView = previousCharacterControlInFirstPersonViewValue;
    }

    public void enableOrDisableMainCamera(bool state) => mainCamera.Enabled = state;
    public void adjustCameraToPreviousCharacter() => NotBuilt.Yet();
    public void adjustCameraToPreviousCharacterSmoothly() => NotBuilt.Yet();
    public void enableAICamera() => NotBuilt.Yet();
    public void disableAICamera() => NotBuilt.Yet();
    public void startOverride() => NotBuilt.Yet();
    public void stopOverride() => NotBuilt.Yet();
    public void takeCapture() => NotBuilt.Yet();
}
