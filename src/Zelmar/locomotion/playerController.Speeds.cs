/*
 * Turns button presses into a sprint, a walking pace, a facing mode or faster floating. A sprint
 * press goes through checkIfCanRun to activateRun, a release through checkIfStopRun to
 * forceStopRun, and both ways end in setRunnningState, which brings events, movement values and
 * camera into line. Walking pace is the single value walkSpeed, and its changes here go through
 * setWalkSpeedValue. Facing the camera is worked out in followStrafeMode from the set of users who
 * want it. The original values must have been saved before the operations that return to them are
 * called.
 */
namespace Zelmar;

/// <summary>Walking, running, sprinting, and facing the camera while doing so.</summary>
public partial class playerController
{
    /// <summary>The speed-up of zero gravity or free floating is on.</summary>
    public bool movementSpeedIncreased;
    /// <summary>
    /// Adds up over several presses and goes back to zero only in forceStopRun; stopRun leaves it
    /// alone.
    /// </summary>
    public float runButtonPressedTimer;
    public bool deactivateRootMotionOnStrafeActiveOnLockedView;

    /// <summary>
    /// What the button timer showed when the run began, not a time of day or of the game.
    /// </summary>
    float lastTimeRun;
    float previousWalkSpeedValue = 1;
    float previousIncreaseWalkSpeedValue = 1;
    /// <summary>On the scale on which 1 is a run.</summary>
    const float walkingPace = 0.5f;

    bool toggleWalkRunState;
    /// <summary>
    /// Where the increase-speed button stands when one press means on and the next means off; not
    /// used while it works by holding.
    /// </summary>
    bool increaseWalkSpeedActive;
    float currentZeroGravitySpeedMultiplier = 1;
    float currentFreeFloatingSpeedMultiplier = 1;
    bool canMoveVertically;

    // ---- the sprint button

    public void inputStartToRun()
    {
        if (!runInputPaused && !playerIsBusy() && canMove && isSprintEnabled()) checkIfCanRun();
    }

    /// <summary>
    /// Has none of the conditions of the press, so letting go while a menu is open can still end
    /// the run.
    /// </summary>
    public void inputStopToRun() => checkIfStopRun();

    /// <summary>Called while the button is held, so the timer counts how long.</summary>
    public void checkIfCanRun()
    {
        var onFoot = playerOnGround || wallRunningActive || externalControlBehaviorForAirTypeActive;
        // These conditions are for starting only. Once he runs, the timer goes on counting in the
        // air or with the stick at rest.
        if (!running && (currentMoveInput == Vector3.Zero || gravityPowerActive || !onFoot || isSearchingSurface())) return;
        if (!playerCanRunNow() || crouching && !runOnCrouchEnabled) return;

        runButtonPressedTimer += Time.Delta;
        if (running) return;
        activateRun();
        // Stored after the first frame has been added, so the difference in checkIfStopRun is the
        // time held since the run began.
        lastTimeRun = runButtonPressedTimer;
    }

    /// <summary>A tap leaves the sprint on; letting go after a hold ends it.</summary>
    public void checkIfStopRun()
    {
        // At 0.02 seconds a frame, a run starts with both values at 0.02. Letting go at 0.06
        // leaves a difference of 0.04, and he runs on. A second press that brings the timer to
        // 0.16 makes it 0.14, above 0.12, and its release stops him.
        if (running && (runButtonPressedTimer > 0.5f || runButtonPressedTimer - lastTimeRun > 0.12f)) forceStopRun();
    }

    /// <summary>
    /// First person has its own permission and asks for a push forwards, unless running backwards
    /// is allowed; other views ask only canRunThirdPersonActive.
    /// </summary>
    public bool playerCanRunNow() => firstPersonActive
        ? noAnimatorCanRun && (verticalInput > 0 || noAnimatorCanRunBackwards)
        : canRunThirdPersonActive;

    public void activateRun()
    {
        lastTimeMovingOnRun = Time.Now;
        setRunnningState(true);
        if (weaponsManagerLocated) weaponsManager.running = true;
    }

    public void stopRun()
    {
        setRunnningState(false);
        if (weaponsManagerLocated) weaponsManager.running = false;
    }

    public void forceStopRun()
    {
        stopRun();
        runButtonPressedTimer = lastTimeRun = 0;
    }

    public void stopSprint() => stopRun();

    /// <summary>
    /// Does not compare with the old state: setting the same state twice invokes the event twice.
    /// </summary>
    public void setRunnningState(bool state)
    {
        // Comes first, because the camera step below reads the new state from this field.
        running = state;
        if (useEventOnSprint) (running ? eventOnStartSprint : eventOnStopSprint).Invoke();

        if (useSecondarySprintValues)
        {
            if (running)
                setPlayerControllerMovementValues(sprintVelocity, sprintVelocity, sprintJumpPower, sprintAirSpeed, sprintAirControl);
            else resetPlayerControllerMovementValues();
        }

        // With sprint disabled the camera is left as it is, so end a run before disabling sprint
        // if the view must return.
        if (isSprintEnabled()) showSprintOnCamera();
        stopCrouchSliding();
        if (updateFootStepStateActive) setCurrentFootStepsState();
    }

    /// <summary>
    /// In third person the camera shake takes the place of the head bob, so the bob is paused
    /// exactly while he runs. A locked camera only lifts that pause. First person starts no shake,
    /// but ends one left over from a change of view during the sprint.
    /// </summary>
    void showSprintOnCamera()
    {
        if (lockedCameraActive) setHeadbodStatesPaused = false;
        else if (!firstPersonActive)
        {
            if (changeCameraFovOnSprint) changeSprintFovThirdPerson(running);
            if (!updateHeadbobState || !shakeCameraOnSprintThirdPerson) return;
            setHeadbodStatesPaused = running;
            if (playerCameraManager) playerCameraManager.setShakeCameraState(running, sprintThirdPersonCameraShakeName);
            resetHeadBodState();
        }
        else if (updateHeadbobState && setHeadbodStatesPaused) stopSprintShake();
    }

    void stopSprintShake()
    {
        setHeadbodStatesPaused = false;
        resetHeadBodState();
        if (playerCameraManager) playerCameraManager.setShakeCameraState(false, "");
    }

    public void changeSprintFovThirdPerson(bool value)
    {
        if (playerCameraManager) playerCameraManager.changeCameraFov(value);
    }

    public void setOriginalSprintEnabledValue()
    {
        // Must come before the flag is cleared: setRunnningState skips the camera once sprint is
        // disabled, and the sprint view would stay.
        if (!originalSprintEnabledValue) stopRun();
        sprintEnabled = originalSprintEnabledValue;
    }

    // ---- walk or run

    /// <summary>In walk mode the increase-speed button runs at full speed.</summary>
    public void inputToggleWalkAndRun()
    {
        if (runInputPaused || playerIsBusy() || !canMove) return;
        toggleWalkRunState = !toggleWalkRunState;
        if (toggleWalkRunState)
        {
            // Suppose the values are 1 and 0.7. Walk mode stores them and puts 0.5 and 1 in their
            // place, so he walks and the button makes him run; the next toggle brings 1 and 0.7
            // back. The original itself is swapped because releasing the button returns to it.
            previousWalkSpeedValue = originalWalkSpeedValue;
            previousIncreaseWalkSpeedValue = increaseWalkSpeedValue;
            originalWalkSpeedValue = walkingPace;
            increaseWalkSpeedValue = 1;
            sprintEnabled = false;
        }
        else
        {
            originalWalkSpeedValue = previousWalkSpeedValue;
            increaseWalkSpeedValue = previousIncreaseWalkSpeedValue;
            sprintEnabled = originalSprintEnabledValue;
        }
        setOriginalWalkSpeed();
    }

    /// <summary>The increase-speed button: held, or pressed once for on and once for off.</summary>
    public void inputSetIncreaseMovementSpeedState(bool state)
    {
        if (!playerActionsInputEnabled || jetPackEquiped || flyModeActive || swimModeActive || !canMove || usedByAI ||
            playerNavMeshEnabled ||
            driving || !Enabled || runInputPaused || !increaseWalkSpeedEnabled) return;

        // When holding, press and release both count. Otherwise only the press flips the state,
        // and the release is ignored.
        if (holdButtonToKeepIncreasedWalkSpeed) setIncreaseMovementSpeedState(state);
        else if (state)
        {
            increaseWalkSpeedActive = !increaseWalkSpeedActive;
            setIncreaseMovementSpeedState(increaseWalkSpeedActive);
        }
    }

    public void setIncreaseMovementSpeedState(bool state) => setWalkSpeedValue(state ? increaseWalkSpeedValue : originalWalkSpeedValue);
    /// <summary>
    /// Leaves originalWalkSpeedValue alone, so setOriginalWalkSpeed undoes it.
    /// </summary>
    public void setWalkByDefaultState(bool state) => setWalkSpeedValue(state ? walkingPace : 1);
    /// <summary>
    /// Clamped to 0 to 1, where 0.5 walks and 1 runs; a request for 1.5 gives 1.
    /// </summary>
    public void setWalkSpeedValue(float newValue) => walkSpeed = Maths.Clamp01(newValue);
    public void setAnimatorGeneralMovementSpeed(float newValue, bool setOriginalValue) =>
        setWalkSpeedValue(setOriginalValue ? originalWalkSpeedValue : newValue);
    public void setOriginalWalkSpeed() => setWalkSpeedValue(originalWalkSpeedValue);
    /// <summary>
    /// The original is taken to be allowed, so setOriginalValue gives true whatever newState says.
    /// </summary>
    public void setAnimatorCanRunState(bool newState, bool setOriginalValue) => canRunThirdPersonActive = newState || setOriginalValue;

    public void setIncreaseWalkSpeedValue(float newValue)
    {
        increaseWalkSpeedValue = newValue;
        // Leaves walkSpeed as it is and sets only where the toggle stands. With 0.5 against an
        // original of 1 it counts as on, so the next press turns it off and sets 1.
        increaseWalkSpeedActive = newValue < originalWalkSpeedValue;
    }

    public void setIncreaseWalkSpeedEnabled(bool state)
    {
        increaseWalkSpeedEnabled = state;
        // The toggle starts from off again, so the next press that is accepted counts as on.
        increaseWalkSpeedActive = false;
    }

    public void setOriginalIncreaseWalkSpeedEnabledValue() => setIncreaseWalkSpeedEnabled(originalIncreaseWalkSpeedEnabledValue);

    public void setWalkBydefaultFromEditor()
    {
        setWalkByDefaultState(true);
        sprintEnabled = false;
    }

    public void setRunAndWalkToggleBydefaultFromEditor()
    {
        sprintEnabled = false;
        increaseWalkSpeedValue = walkingPace;
    }

    public void setSprintEnabledState(bool state) => sprintEnabled = state;
    public void setSprintCanBeUsedState(bool state) => sprintCanBeUsed = state;
    public bool isSprintEnabled() => sprintEnabled && sprintCanBeUsed;
    public bool isPlayerRunning() => running;
    public float getRunButtonPressedTimer() => runButtonPressedTimer;
    public void setRunInputPausedState(bool state) => runInputPaused = state;
    public bool isMovementSpeedIncreased() => movementSpeedIncreased;

    // ---- facing the camera

    readonly HashSet<object> strafesFor = new();
    bool strafeModePaused;

    /// <summary>He faces the camera as long as anybody wants it, and nobody remembers whether he did before.</summary>
    public void strafeFor(object user, bool state)
    {
        // Add and Remove return false when nothing changed, so asking twice needs only one
        // release. If two users ask and one lets go, the other still keeps him facing the camera.
        if (state ? strafesFor.Add(user) : strafesFor.Remove(user)) followStrafeMode();
    }

    /// <summary>Whether he faces the camera for anybody else, or always.</summary>
    public bool strafesWithout(object user) => originalLookAlwaysInCameraDirection || strafesFor.Any(other => other != user);

    /// <summary>Off ends it for everybody.</summary>
    public void activateOrDeactivateStrafeMode(bool state)
    {
        // The controller enters itself as one more user, beside those who called strafeFor.
        if (state) strafesFor.Add(this);
        else strafesFor.Clear();
        followStrafeMode();
    }

    /// <summary>For an action that turns him elsewhere.</summary>
    public void pauseStrafeMode(bool state)
    {
        // The users stay in the set, so ending the pause restores whatever they want by then.
        strafeModePaused = state;
        followStrafeMode();
    }

    /// <summary>
    /// Works both flags out afresh, so it overwrites what the direct setters below have written.
    /// During a pause, or with no users, the original settings apply, which may themselves mean
    /// facing the camera. While somebody wants him to strafe, lookOnlyIfMoving is off, so that he
    /// faces it at rest, too.
    /// </summary>
    void followStrafeMode()
    {
        var strafes = strafesFor.Count > 0 && !strafeModePaused;
        lookAlwaysInCameraDirection = strafes || originalLookAlwaysInCameraDirection;
        lookOnlyIfMoving = !strafes && originalLookOnlyIfMoving;
    }

    public void activateStrafeMode() => activateOrDeactivateStrafeMode(true);
    public void deactivateStrafeMode() => activateOrDeactivateStrafeMode(false);

    public void setStrafeModeFromEditor(bool state)
    {
        lookAlwaysInCameraDirection = state;
        lookOnlyIfMoving = false;
    }

    public void updateStrafeModeActiveState() => strafeModeActive =
        (lookInCameraDirectionActive || isPlayerAiming() && lookInCameraDirectionOnFreeFireActive) &&
        (playerOnGround || !ignoreStrafeStateOnAirEnabled);

    public void setDeactivateRootMotionOnStrafeActiveOnLockedViewState(bool state)
    {
        deactivateRootMotionOnStrafeActiveOnLockedView = state;
        previousStrafeModeActive = false;
        // Off brings the original root motion back at once; on drops it now only if he is already
        // strafing.
        if (!state) setOriginalUseRootMotionActiveState();
        else if (strafeModeActive) useRootMotionActive = false;
    }

    public bool isStrafeModeActive() => strafeModeActive;
    public void setLookAlwaysInCameraDirectionState(bool state) => lookAlwaysInCameraDirection = state;
    public bool isLookAlwaysInCameraDirectionActive() => lookAlwaysInCameraDirection;
    public void setOriginalLookAlwaysInCameraDirectionState() => lookAlwaysInCameraDirection = originalLookAlwaysInCameraDirection;
    public void setLookOnlyIfMovingState(bool state) => lookOnlyIfMoving = state;
    public void setOriginalLookOnlyIfMovingState() => lookOnlyIfMoving = originalLookOnlyIfMoving;
    public void setLookInCameraDirectionIfLookingAtTargetState(bool state) => lookInCameraDirectionIfLookingAtTarget = state;
    public void setIgnoreCameraDirectionOnStrafeMovementState(bool state) => ignoreCameraDirectionOnStrafeMovement = state;

    // ---- floating faster

    public void inputSetMoveVerticallyState(bool state)
    {
        if (inputAllowed && isPlayerOnFFOrZeroGravityModeOn() && canMoveVertically && isPlayerMovingOn3dWorld()) movingVertically = state;
    }

    public void inputSetChangeZeroGravityMovementSpeeState(bool state)
    {
        if (inputAllowed && zeroGravityModeOn) changeZeroGravityMovementVelocity(state);
    }

    public void inputSetChangeFreeFloatingMovementSpeeState(bool state)
    {
        if (inputAllowed && freeFloatingModeOn) changeFreeFloatingMovementVelocity(state);
    }

    /// <summary>
    /// A multiplier of 1 means normal speed. The mode is not asked here, unlike in the input
    /// method, so code can end the speed-up after zero gravity has been left.
    /// </summary>
    public void changeZeroGravityMovementVelocity(bool value)
    {
        currentZeroGravitySpeedMultiplier = value ? zeroGravitySpeedMultiplier : 1;
        changeSprintFovThirdPerson(value);
        movementSpeedIncreased = value;
    }

    public void changeFreeFloatingMovementVelocity(bool value)
    {
        currentFreeFloatingSpeedMultiplier = value ? freeFloatingSpeedMultiplier : 1;
        changeSprintFovThirdPerson(value);
        // Shared with zero gravity, as is the camera's field of view: whichever was changed last
        // decides.
        movementSpeedIncreased = value;
    }
}
