namespace Zelmar;

// Handing the picture from one character to another, to a seat or to a machine, and back.
public partial class playerCamera
{
    // ---- when this character takes over from another
    public bool adjustCameraToPreviousCharacterDirectionActive;
    public bool useSmoothCameraTransitionBetweenCharacters;
    /// <summary>Metres per second.</summary>
    public float smoothCameraTransitionBetweenCharactersSpeed;
    public bool setNewCharacterAlwaysInThirdPerson, setNewCharacterAlwaysInFirstPerson, setNewCharacterAlwaysInPreviousCharacterView;

    public SceneObject previousCharacterControl;
    public Vector3 previousCharacterControlCameraPosition;
    public Quaternion previousCharacterControlCameraRotation = Quaternion.Identity;
    public bool previousCharacterControlInFirstPersonView;

    /// <summary>The one move that a seat makes with this camera.</summary>
    public Routine vehicleCameraMovementCoroutine;
    Routine useSmoothCameraFollowCoroutine, adjustCameraCharacterSmoothlyCoroutine, extraRotationCoroutine;

    // ---- the half-turn
    public bool setExtraCameraRotationEnabled = true;
    public float extraCameraRotationAmount = 180;
    public float extraCameraRotationSpeed = 3;
    /// <summary>Off: it counts from where the character faces.</summary>
    public bool useCameraForwardDirection = true;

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
        useSmoothCameraFollowCoroutine = KeepOn(glide(), followSoftly);

        IEnumerator glide()
        {
            yield return Wait.Seconds(duration);
            while (smoothCameraFollowSpeed > 0)
            {
                smoothCameraFollowSpeed -= getCurrentDeltaTime();
                yield return null;
            }
        }

        void followSoftly(bool state)
        {
            useSmoothCameraFollow = state || originalUseSmoothCameraFollowValue;
            smoothCameraFollowSpeed = originalSmoothCameraFollowSpeed;
        }
    }

    // ---- between the player and the AI

    public void enableAICamera() => enableOrDisableAICamera(true);
    public void disableAICamera() => enableOrDisableAICamera(false);

    public void enableOrDisableAICamera(bool state)
    {
        if (state && firstPersonActive) changeCameraView();
        enableOrDisableMainCamera(!state);
        enableOrDisableCameraAudioListener(!state);
        if (state)
        {
            setCameraState(defaultAICameraStateName);
            takeStateAtOnce();
            return;
        }

        chooseViewOfNewCharacter();
        if (!previousCharacterControl || previousCharacterControl == playerControllerGameObject) return;
        if (adjustCameraToPreviousCharacterDirectionActive) adjustCameraToPreviousCharacter();
        if (useSmoothCameraTransitionBetweenCharacters) adjustCameraToPreviousCharacterSmoothly();
    }

    void chooseViewOfNewCharacter()
    {
        var firstPerson = setNewCharacterAlwaysInPreviousCharacterView ? previousCharacterControlInFirstPersonView
            : setNewCharacterAlwaysInFirstPerson || firstPersonActive && !setNewCharacterAlwaysInThirdPerson;
        if (firstPerson != firstPersonActive) changeCameraView();
        else if (!firstPerson) setCameraState(defaultThirdPersonStateName);
    }

    void takeStateAtOnce()
    {
        resetCurrentCameraStateAtOnce();
        configureCameraAndPivotPositionAtOnce();
    }

    /// <summary>While the rig moves by itself the player has no say.</summary>
    void holdForMove(bool state)
    {
        pauseOrPlayCamera(!state);
        changeCameraRotationState(!state);
    }

    public void adjustCameraToPreviousCharacter()
    {
        var hub = previousCharacterControl ? previousCharacterControl.GetComponent<playerComponentsManager>() : null;
        if (!hub || !hub.mainPlayerCamera) return;
        playerCameraTransform.Rotation = hub.mainPlayerCamera.playerCameraTransform.Rotation;
        pivotCameraTransform.LocalRotation = hub.mainPlayerCamera.pivotCameraTransform.LocalRotation;
        lookAngle = new(0, Maths.DeltaAngle(0, pivotCameraTransform.LocalEulerAngles.X));
        if (!useSmoothCameraTransitionBetweenCharacters) takeStateAtOnce();
        holdForMove(false);
    }

    public void adjustCameraToPreviousCharacterSmoothly()
    {
        StopRoutine(adjustCameraCharacterSmoothlyCoroutine);
        adjustCameraCharacterSmoothlyCoroutine = KeepOn(glide(mainCamera.Transform), holdForMove);

        IEnumerator glide(Transform lens)
        {
            takeStateAtOnce();
            // where the camera is the rig's last part itself, the state has just placed it, and there is nothing to glide
            if (lens == mainCameraTransform) yield break;
            lens.SetParent(mainCameraTransform);
            lens.SetPositionAndRotation(previousCharacterControlCameraPosition, previousCharacterControlCameraRotation);
            yield return cameraGlide.home(lens, smoothCameraTransitionBetweenCharactersSpeed, getCurrentDeltaTime, Maths.Slerp);
        }
    }

    // ---- the half-turn

    public void inputSetExtraCameraRotation()
    {
        if (cameraActionsInputEnabled && setExtraCameraRotationEnabled && isCameraTypeFree() && cameraCanBeUsed) setExtraRotationToCamera();
    }

    public void setExtraRotationToCamera()
    {
        StopRoutine(extraRotationCoroutine);
        extraRotationCoroutine = KeepOn(turnRound(), holdForMove);
    }

    IEnumerator turnRound()
    {
        const float patience = 4, closeEnough = 1;
        var (root, pivot) = (playerCameraTransform, pivotCameraTransform);
        var reference = useCameraForwardDirection || !playerControllerGameObject ? root : playerControllerGameObject.Transform;
        var goal = Maths.AngleAxis(extraCameraRotationAmount, root.Up) * reference.Rotation;
        lookAngle.Y = 0;

        for (var elapsed = 0f; elapsed < patience && !hasArrived();)
        {
            elapsed += getCurrentDeltaTime();
            pivot.LocalRotation = Maths.Slerp(pivot.LocalRotation, Quaternion.Identity, elapsed * extraCameraRotationSpeed);
            root.Rotation = Maths.Slerp(root.Rotation, goal, elapsed * extraCameraRotationSpeed);
            setLastTimeCameraRotated();
            yield return null;
        }
        resetingCameraActive = false;

        bool hasArrived() => Maths.Angle(pivot.Forward, root.Forward) < closeEnough && Maths.Angle(root.Rotation, goal) < closeEnough;
    }

    public void takeCapture()
    {
        if (mainCameraCaptureSystem) mainCameraCaptureSystem.takeCapture(mainCamera);
    }
}
