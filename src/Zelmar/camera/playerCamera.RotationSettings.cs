/*
 * Holds the switches through which other code steers the rotation: speeds, input gates, roll keys
 * and the events raised while the view moves. The setters turn nothing themselves; what they store
 * takes effect when the frame and physics steps next read it. Speeds have three layers: the
 * recorded originals, an editable pair for each perspective, and the current pair that
 * checkCurrentRotationSpeed copies from them. recordRotationSpeeds has to run before
 * setOriginalRotationSpeed.
 */
namespace Zelmar;

// How fast the view turns, what switches that, and who is told of it.
public partial class playerCamera
{
    /// <summary>
    /// Until this has run the originals are 0, and restoring them would stop the view from turning.
    /// </summary>
    void recordRotationSpeeds()
    {
        (originalFirstPersonVerticalRotationSpeed, originalFirstPersonHorizontalRotationSpeed) =
            (firstPersonVerticalRotationSpeed, firstPersonHorizontalRotationSpeed);
        (originalThirdPersonVerticalRotationSpeed, originalThirdPersonHorizontalRotationSpeed) =
            (thirdPersonVerticalRotationSpeed, thirdPersonHorizontalRotationSpeed);
    }

    public void setOriginalRotationSpeed()
    {
        (firstPersonVerticalRotationSpeed, firstPersonHorizontalRotationSpeed) =
            (originalFirstPersonVerticalRotationSpeed, originalFirstPersonHorizontalRotationSpeed);
        (thirdPersonVerticalRotationSpeed, thirdPersonHorizontalRotationSpeed) =
            (originalThirdPersonVerticalRotationSpeed, originalThirdPersonHorizontalRotationSpeed);
    }

    /// <summary>
    /// Changes only the perspective in use. The originals stay for setOriginalRotationSpeed, and
    /// the current pair follows at the next checkCurrentRotationSpeed.
    /// </summary>
    public void changeRotationSpeedValue(float newVerticalRotationValue, float newHorizontalRotationValue)
    {
        if (firstPersonActive)
            (firstPersonVerticalRotationSpeed, firstPersonHorizontalRotationSpeed) = (newVerticalRotationValue, newHorizontalRotationValue);
        else (thirdPersonVerticalRotationSpeed, thirdPersonHorizontalRotationSpeed) =
            (newVerticalRotationValue, newHorizontalRotationValue);
    }

    /// <summary>
    /// The sniper state is tested first and beats the perspective, so speeds set with
    /// changeRotationSpeedValue have no effect while it is current.
    /// </summary>
    public void checkCurrentRotationSpeed() =>
        (currentVerticalRotationSpeed, currentHorizontalRotationSpeed) =
            currentState.Name == "Sniper Camera View Third Person" ? (0.1f, 0.1f)
            : firstPersonActive ? (firstPersonVerticalRotationSpeed, firstPersonHorizontalRotationSpeed)
            : (thirdPersonVerticalRotationSpeed, thirdPersonHorizontalRotationSpeed);

    // ---- switches, stamps and inputs

    public void Rotate(Vector3 currentLookPost) => navMeshCurrentLookPos = currentLookPost;
    /// <summary>
    /// X is yaw still to be turned and Y the pitch; the limits apply at the next clampLookAngle.
    /// </summary>
    public void setLookAngleValue(Vector2 newValue) => lookAngle = newValue;
    /// <summary>
    /// Passing 0 cuts off the coasting that smoothing leaves after the input ends.
    /// </summary>
    public void setCurrentCameraUpRotationValue(float newRotation) => currentCameraUpRotation = newRotation;
    public void setLastTimeMoved() => lastTimeMoved = Time.Now;
    public void setLastTimeCameraRotated() => lastTimeCameraRotated = Time.Now;
    public override float getLastTimeMoved() => lastTimeMoved;
    public float getHorizontalInput() => horizontalInput;
    public float getVerticalInput() => verticalInput;
    /// <summary>
    /// Covers hand and automatic turning of the last frame; camera noise does not count, as it
    /// enters after the test.
    /// </summary>
    public bool isCameraRotating() => isMoving;

    public void setZeroGravityModeOnState(bool state) => zeroGravityModeOn = state;
    public void setfreeFloatingModeOnState(bool state) => freeFloatingModeOn = state;
    public void setForwardRotationValue(float value) => targetForwardRotationAngle = value;
    public void setPlayerNavMeshEnabledState(bool state) => playerNavMeshEnabled = state;
    public void setResetCameraRotationAfterTimeState(bool state) => resetCameraRotationAfterTime = state;
    public void setResetVerticalCameraRotationActiveState(bool state) => resetVerticalCameraRotationActive = state;

    /// <summary>
    /// Only raises the flag: applyRotation turns the view back over several steps, and
    /// lookInPlayerDirection or new view input clears it.
    /// </summary>
    public void resetCameraRotation()
    {
        if (isCameraTypeFree() && !firstPersonActive && cameraCanBeUsed) resetingCameraActive = true;
    }

    /// <summary>
    /// Turning it off silences automatic turning as well, but shots and camera noise still move the
    /// view.
    /// </summary>
    public void setCameraRotationInputEnabled(bool state) => cameraRotationInputEnabled = state;
    public void enableCameraRotationInput() => setCameraRotationInputEnabled(true);
    public void disableCameraRotationInput() => setCameraRotationInputEnabled(false);
    /// <summary>
    /// Guards the input methods below, while a direct call to resetCameraRotation ignores it.
    /// </summary>
    public void setCameraActionsInputEnabledState(bool state) => cameraActionsInputEnabled = state;
    public void enableCameraActionsInput() => setCameraActionsInputEnabledState(true);
    public void disableCameraActionsInput() => setCameraActionsInputEnabledState(false);

    public void inputResetCameraRotation()
    {
        if (cameraActionsInputEnabled) resetCameraRotation();
    }

    public void inputToogleCameraRotationInputState()
    {
        if (cameraActionsInputEnabled) cameraRotationInputEnabled = !cameraRotationInputEnabled;
    }

    public void inputMoveSetRotateToLeftState(bool keyDown) => roll(keyDown ? 1 : 0);
    public void inputMoveSetRotateToRightState(bool keyDown) => roll(keyDown ? -1 : 0);

    /// <summary>
    /// Sets a target of 1, -1 or 0 that forwardRotationAngle moves towards in clampLookAngle, so
    /// letting go of the key lets the roll run out.
    /// </summary>
    void roll(float direction)
    {
        if (isCameraTypeFree() && cameraCanBeUsed && zeroGravityModeOn && canRotateForwardOnZeroGravityModeOn && cameraActionsInputEnabled)
            targetForwardRotationAngle = direction;
    }

    // ---- told to others while the camera is turned

    public bool useEventOnMovingLockedCamera;
    public bool useEventOnFreeCamereToo;
    public EventList eventOnStartMovingLockedCamera = new();
    public EventList eventOnKeepMovingLockedCamera = new();
    public EventList eventOnStopMovingLockedCamera = new();
    public bool movingCameraState, movingCameraPrevioslyState;

    /// <summary>
    /// Moving input raises the keep event at each call, the first included, and the start event
    /// after it on the change. Input of 0, 1, 1, 0 gives nothing, then keep and start, then keep,
    /// then stop.
    /// </summary>
    public void checkEventOnMoveCamera(Vector2 currentAxisValues)
    {
        movingCameraState = currentAxisValues != Vector2.Zero;
        if (movingCameraState) eventOnKeepMovingLockedCamera.Invoke();
        if (movingCameraState == movingCameraPrevioslyState) return;
        movingCameraPrevioslyState = movingCameraState;
        if (movingCameraState) eventOnStartMovingLockedCamera.Invoke();
        else eventOnStopMovingLockedCamera.Invoke();
    }
}
