namespace Zelmar;

// Handing the picture from one character to another, to a seat or to a machine, and back.
public partial class playerCamera
{
    public SceneObject previousCharacterControl;
    public Vector3 previousCharacterControlCameraPosition;
    public Quaternion previousCharacterControlCameraRotation = Quaternion.Identity;
    public bool previousCharacterControlInFirstPersonView;

    /// <summary>The one move that a seat makes with this camera.</summary>
    public Routine vehicleCameraMovementCoroutine;
    Routine useSmoothCameraFollowCoroutine;

    public void setPreviousCharacterControl(SceneObject newPpreviousCharacterControl, Vector3 cameraPosition, Quaternion cameraRotation,
        bool previousCharacterControlInFirstPersonViewValue)
    {
        previousCharacterControl = newPpreviousCharacterControl;
        previousCharacterControlCameraPosition = cameraPosition;
        previousCharacterControlCameraRotation = cameraRotation;
        previousCharacterControlInFirstPersonView = previousCharacterControlInFirstPersonViewValue;
    }

    public void enableOrDisableMainCamera(bool state) => mainCamera.Enabled = state;
    public void setVehicleCameraMovementCoroutine(Routine cameraMovement) => vehicleCameraMovementCoroutine = cameraMovement;
    public Routine getVehicleCameraMovementCoroutine() => vehicleCameraMovementCoroutine;
    public bool isCurrentCameraLookInPlayerDirection() => currentState.lookInPlayerDirection;

    // ---- machines that a player takes over

    public void startOverride() => overrideTurretControlState(true);
    public void stopOverride() => overrideTurretControlState(false);

    public void overrideTurretControlState(bool state)
    {
        usedByAI = !state;
        if (!state) setOverrideCameraPosition(true);
    }

    /// <summary>Back to the state it starts with: true as that state says, false where the camera stood in the scene.</summary>
    public void setOverrideCameraPosition(bool state)
    {
        if (playerCameraStates.FindLast(info => info.Name == defaultStateName) is not { } start) return;
        start.camPositionOffset = state ? offsetInitialPosition : cameraInitialPosition;
        setCameraState(defaultStateName);
        resetMainCameraTransformLocalPosition();
    }

    // ---- following softly

    public void setUseSmoothCameraFollowState(bool state) => useSmoothCameraFollow = state;
    public void setOriginalUseSmoothCameraFollowState() => useSmoothCameraFollow = originalUseSmoothCameraFollowValue;

    /// <summary>After a leap through space the camera glides along for a while, then catches up.</summary>
    public void activateUseSmoothCameraFollowStateDuration(float duration)
    {
        StopRoutine(useSmoothCameraFollowCoroutine);
        smoothCameraFollowSpeed = originalSmoothCameraFollowSpeed;
        useSmoothCameraFollowCoroutine = StartRoutine(glide());

        IEnumerator glide()
        {
            useSmoothCameraFollow = true;
            yield return Wait.Seconds(duration);
            while (smoothCameraFollowSpeed > 0)
            {
                smoothCameraFollowSpeed -= getCurrentDeltaTime();
                yield return null;
            }
            smoothCameraFollowSpeed = originalSmoothCameraFollowSpeed;
            setOriginalUseSmoothCameraFollowState();
        }
    }

    public void adjustCameraToPreviousCharacter() => NotBuilt.Yet();
    public void adjustCameraToPreviousCharacterSmoothly() => NotBuilt.Yet();
    public void enableAICamera() => NotBuilt.Yet();
    public void disableAICamera() => NotBuilt.Yet();
    public void setExtraRotationToCamera() => NotBuilt.Yet();
    public void inputSetExtraCameraRotation() => NotBuilt.Yet();
    public void takeCapture() => NotBuilt.Yet();
}
