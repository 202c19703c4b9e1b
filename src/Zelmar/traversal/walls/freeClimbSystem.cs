namespace Zelmar;

/// <summary>
/// Clings to any wall and moves over it, round its corners and over its top. The climb check arms the mode; a grab then starts
/// the climb. The wall is followed by rays, or by a probe that rolls over it.
/// </summary>
public partial class freeClimbSystem : armedMode
{
    public bool climbEnabled = true;
    public bool climbCheckCanBeUsed = true;
    public bool disableClimbStateOnDamageReceivedEnabled;
    public bool slideDownEnabled = true;
    public bool showGizmo;

    // ---- how it moves

    /// <summary>Kept between the body's axis and the surface.</summary>
    public float surfaceOffset = 0.05f;
    /// <summary>Rate of the pull onto the surface.</summary>
    public float climbMovementSpeedThirdPerson = 5;
    public float climbMovementSpeedFirstPerson = 5;
    /// <summary>Metres per second over the surface.</summary>
    public float climbVelocityThirdPerson = 5;
    public float climbVelocityFirstPerson = 5;
    public float slideDownSpeedThirdPerson = 10;
    public float SlideDownSpeedFirstPerson = 10;
    public float climbRotationSpeedThirdPerson = 200;
    public float climbRotationSpeedFirstPerson = 100;
    public float climbTurboSpeed = 2;
    public float minDelayToUseMovementInputOnClimbStart = 0.5f;
    /// <summary>The curves turn the rate and the velocity above into those that count.</summary>
    public bool useMovementCurve = true;
    public Curve mainMovementCurve;
    public bool useVelocityCurve = true;
    public Curve mainVelocityCurve;

    // ---- how it looks

    public string freeClimbAnimatorName = "Free Climb";
    public string verticalAnimatorName = "Vertical Action";
    public bool checkIfClimbHangOnAirForAction = true;
    public int freeClimbHangFromAirActionID = 5654232;
    public bool checkIfClimbHangOnGroundForAction = true;
    public int freeClimbHangFromGroundActionID = 5654233;
    /// <summary>The camera leans with the body.</summary>
    public bool rotateCameraToPlayerRotationOnClimbActiveEnabled = true;
    public bool useCameraOffsetOnClimbActiveEnabled;
    public Vector3 cameraOffsetOnClimbActive;
    public float cameraOffsetOnClimbActiveLerpSpeed;

    public EventList eventBeforeCheckingForClimbStateActive = new();
    public EventList eventOnCheckForClimbStateActive = new();
    public EventList eventOnStopCheckForClimbStateActive = new();
    public EventList eventOnClimbStateActive = new();
    public EventList eventOnStopClimbStateActive = new();
    public bool useEventOnTurbo;
    public EventList eventOnStartTurbo = new();
    public EventList eventOnEndTurbo = new();
    public EventList eventOnRegularClimbSpeed = new();

    // ---- state

    /// <summary>Armed.</summary>
    public bool checkIfDetectClimbActive;
    public bool climbActive => behaviorCurrentlyActive;
    public override bool waitsForSurface => checkIfDetectClimbActive;
    public bool climbPaused;
    /// <summary>The button has armed the mode, so the end of the climb disarms it.</summary>
    public bool climbStateActivatedByInput;

    bool originalClimbEnabled, playerParentAssigned;
    int verticalAnimatorID;
    float lastTimeClimbActive;
    Routine resetCameraRotationCoroutine;

    public freeClimbSystem() => actionID = 5654231;

    protected override void OnStart()
    {
        originalClimbEnabled = climbEnabled;
        verticalAnimatorID = Animator.Id(verticalAnimatorName);
    }

    // ---- arming

    public void setCheckIfDetectClimbActiveState(bool state)
    {
        if (state == checkIfDetectClimbActive) return;
        if (state && (!climbCheckCanBeUsed || mainPlayerController.useExternalControllerBehaviorPaused)) return;
        if (state && !takeOver(mainPlayerController)) return;

        if (state) eventBeforeCheckingForClimbStateActive.Invoke();
        checkIfDetectClimbActive = state;
        becomeCurrent(state);
        if (state)
        {
            eventOnCheckForClimbStateActive.Invoke();
            return;
        }
        setClimbActiveState(false);
        eventOnStopCheckForClimbStateActive.Invoke();
        climbStateActivatedByInput = false;
    }

    public override void checkIfResumeExternalControllerState()
    {
        if (!checkIfDetectClimbActive) return;
        Log.WriteIf(showDebugPrint, "resuming free climb state");
        endOtherMode();
        checkIfDetectClimbActive = false;
        setCheckIfDetectClimbActiveState(true);
    }

    public void stopClimbAndDetectState()
    {
        setClimbActiveState(false);
        if (climbStateActivatedByInput) setCheckIfDetectClimbActiveState(false);
    }

    // ---- start and end

    public void setClimbActiveState(bool state)
    {
        if (!climbEnabled || state == climbActive || state && climbPaused) return;
        Log.WriteIf(showDebugPrint, $"Climb active state {state}");

        holdOnSurface(state, chooseStartClip(), standsAfterwards: stopClimbToWalkOnSurfaceActive);
        mainPlayerController.pauseCameraShakeFromGravityActive = state;
        if (!state && !jumpInputUsed && !isUpright) standUpAgain();
        moveCamera(state);
        jumpInputUsed = stopClimbToWalkOnSurfaceActive = climbingOnTopInProcess = false;

        (state ? eventOnClimbStateActive : eventOnStopClimbStateActive).Invoke();
        if (state) eventOnRegularClimbSpeed.Invoke();
        else mainPlayerController.setOriginalAirIDValue();

        lastTimeClimbActive = Time.Now;
        setActivateClimbStateOnNextSurfaceDetectedActiveState(false);
        forgetSurfaces();
        resetMovement(state);
        rideWithSurface(state);

        (firstPersonChecked, thirdPersonChecked) = (state && isFirstPersonActive, state && !isFirstPersonActive);
        mainPlayerController.pausePlayerRotateToCameraDirectionOnFirstPersonActive = firstPersonChecked;
        if (usesProbe) switchProbe(state);
    }

    int chooseStartClip() => mainPlayerController.playerOnGround
        ? checkIfClimbHangOnGroundForAction ? freeClimbHangFromGroundActionID : actionID
        : checkIfClimbHangOnAirForAction ? freeClimbHangFromAirActionID : actionID;

    void standUpAgain()
    {
        // the way over the top turns the body itself
        if (!climbingOnTopInProcess || isFirstPersonActive) resetPlayerRotation();
        if (rotateCameraToPlayerRotationOnClimbActiveEnabled) resetCameraRotation();
    }

    public void resetCameraRotation()
    {
        stopResetCameraRotationCoroutine();
        if (!Maths.Same(playerCameraTransform.Up, getCurrentNormal()))
            resetCameraRotationCoroutine = StartRoutine(standUpright(playerCameraTransform));
    }

    public void stopResetCameraRotationCoroutine() => StopRoutine(resetCameraRotationCoroutine);

    void moveCamera(bool state)
    {
        if (!useCameraOffsetOnClimbActiveEnabled || !mainPlayerCamera) return;
        mainPlayerCamera.setCameraPositionOffsetActiveState(state, cameraOffsetOnClimbActive, cameraOffsetOnClimbActiveLerpSpeed);
        mainPlayerCamera.setUpdatePlayerCameraPositionOnFixedUpdateActiveState(state);
    }

    /// <summary>A surface that moves takes its climber along.</summary>
    void rideWithSurface(bool state)
    {
        var zone = state && cast(chest, playerTransform.Forward, raycastDistance, out var wall) ? zoneOf(wall) : null;
        var parent = zone ? zone.checkPlayerParentState() : null;
        if (!parent && !playerParentAssigned) return;
        playerParentAssigned = parent;
        mainPlayerController.setPlayerAndCameraParent(parent);
        if (usesProbe) mainClimbDetectionCollisionSystem.setNewParent(parent);
    }

    static freeClimbZoneSystem zoneOf(RaycastHit surface) => surface.Collider.GetComponent<freeClimbZoneSystem>();

    // ---- jumping off

    public void setJumpActive(Vector3 newImpulseOnJumpAmount)
    {
        if (!climbActive) return;
        jumpInputUsed = true;
        stopClimbAndDetectState();
        setVelocity(Vector3.Zero);
        launch(along(playerTransform, newImpulseOnJumpAmount));
        rotateCharacterOnJump();
        if (rotateCameraToPlayerRotationOnClimbActiveEnabled) resetCameraRotation();
    }

    public void rotateCharacterOnJump() =>
        turnAfterJump(isUpright ? Maths.LookRotation(-turnedByView.Forward, turnedByView.Up) : uprightAlong(-turnedByView.Right));

    // ---- switched from outside

    public void setClimbEnabledState(bool state)
    {
        if (!state) stopClimbAndDetectState();
        climbEnabled = state;
    }

    public void setClimbEnabledState() => setClimbEnabledState(originalClimbEnabled);

    public void setOriginalClimbEnabledState()
    {
        if (climbActive) setCheckIfDetectClimbActiveState(false);
        setClimbEnabledState();
    }

    public void setClimbPausedState(bool state)
    {
        if (state && climbActive) stopClimbAndDetectState();
        climbPaused = state;
    }

    public void stopClimbFromDamageReceived()
    {
        if (disableClimbStateOnDamageReceivedEnabled && climbActive) stopClimbAndDetectState();
    }

    public void setClimbImpulseForce(Vector3 forceAmount, bool useCameraDirection) => setExtraImpulseForce(forceAmount, useCameraDirection);
    public void setClimbCheckCanBeUsedState(bool state) => climbCheckCanBeUsed = state;
    public void enableCheckIfDetectClimbActiveStateExternally() => setCheckIfDetectClimbActiveState(true);
    public void disableCheckIfDetectClimbActiveStateExternally() => setCheckIfDetectClimbActiveState(false);
    public override void disableExternalControllerState() => setCheckIfDetectClimbActiveState(false);
    public override void setExternalForceActiveState(bool state) => setClimbActiveState(state);
    public override void setExternalForceEnabledState(bool state) => setClimbEnabledState(state);
    public override void setJumpActiveForExternalForce() => setJumpActive(impulseOnJump);
}
