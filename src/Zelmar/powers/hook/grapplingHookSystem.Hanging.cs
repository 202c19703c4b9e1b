/*
 * Switches the character between his normal state and hanging on the hook.
 * pauseOrResumePlayerState is the centre: with true it pauses or ends the current mode of travel,
 * holds the body and sets camera and animation; with false it undoes this, hands the last velocity
 * on and resumes a listed mode. Holds are taken and released in the name of this component, so the
 * two calls belong together as a pair. The camera may keep its state after the release until
 * giveCameraBackOnLanding, and checkCameraView reports changes between first and third person.
 */
namespace Zelmar;

/// <summary>What changes for body, camera and animation while the character hangs on the hook.</summary>
public partial class grapplingHookSystem
{
    /// <summary>The last velocity is handed on: multiplied by the first, cut to the second, multiplied by the third.</summary>
    public bool applySpeedOnHookStop;
    public float extraForceOnHookStopMultiplier = 4;
    public float maxForceToApplyOnHookStop = 40;
    public float extraSpeedOnHookStopMultiplier = 1;

    /// <summary>The modes of travel in the list only pause while the hook holds; all others end.</summary>
    public bool checkExternalControllerStatesToIgnore;
    public List<otherExternalControllerInfo> otherExternalControllerInfoList = new();

    public bool changeCameraStateOnThirdPerson;
    public string cameraStateNameOnGrapplingHookActivate = "";
    /// <summary>Without one, the state that is right by then.</summary>
    public string cameraStateNameOnGrapplingHookDeactivate = "";
    public bool keepCameraStateActiveWhileOnAir;
    public bool changeFovOnHookActive;
    public float changeFovSpeed;
    public float regulaFov;
    public float increaseSpeedFov;
    public bool useCameraShake;
    public string regularCameraShakeName = "";
    public string increaseCamaraShakeName = "";

    public bool useEventsOnChangeCameraView;
    public EventList eventOnSetFirstPersonView = new();
    public EventList eventOnSetThirdPersonView = new();

    public bool setAnimatorState;
    public string hookStartActionName = "";
    public string hookEndActionName = "";
    public int hookStartActionID;
    public int hookEndActionID;
    public string actionActiveAnimatorName = "Action Active";
    public string actionIDAnimatorName = "Action ID";
    /// <summary>As a share of the distance at the throw.</summary>
    public float minDistancePercentageToUseHookEndAction = 0.1f;

    public class otherExternalControllerInfo
    {
        /// <summary>
        /// Has to equal the behaviorName of the mode of travel exactly, or the mode is ended
        /// instead of paused.
        /// </summary>
        public string Name = "";
        public bool useEventsOnExternalController;
        public EventList eventToPauseExternalController = new();
        public EventList eventToResumeExternalController = new();
    }

    /// <summary>The view of the swing stays until he has landed.</summary>
    bool checkinGrapplingHookCameraStateAfterDeactivate;
    bool ignoreApplySpeedOnHookStopTemporally, previoslyFirstPersonActive;

    public void setIgnoreApplySpeedOnHookStopTemporallyState(bool state)
    {
        // Refused while no hook is active. pauseOrResumePlayerState clears the flag on hooking and
        // on release, so it lasts for one hook at most.
        if (grapplingHookActive) ignoreApplySpeedOnHookStopTemporally = state;
    }

    /// <summary>
    /// Call it with false while hooked is still set: handSpeedOn reads the thing's settings, and
    /// they count as off after letGoOfObject.
    /// </summary>
    public void pauseOrResumePlayerState(bool state)
    {
        // Comes before holdBody, so that the old mode of travel has given up control when the
        // holds are taken.
        if (state) pauseOrEndTraversalMode();
        holdBody(state);
        changeCamera(state);
        Log.WriteIf(showDebugPrint, $"set pause or resume climb state {state}");
        // Comes after holdBody has released the body, and before the flag that it reads is
        // cleared.
        if (!state) handSpeedOn();
        ignoreApplySpeedOnHookStopTemporally = false;

        // The start action plays on hooking only, while the animator's flag below follows the
        // state both ways.
        if (setAnimatorState && state) playAction(hookStartActionID, hookStartActionName);
        if (setAnimatorState) mainAnimator.SetBool(actionActiveAnimatorName, state);

        // the opposite of the present view, so that the first step takes it for a change
        if (state) previoslyFirstPersonActive = !mainPlayerCamera.isFirstPersonActive();
        else grapplingHookUpdateActive = checkinGrapplingHookCameraStateAfterDeactivate;
        resetPulls();
        // Waits until the holds on the body are gone, so that the mode does not go on with a held
        // body.
        if (!state) resumeTraversalMode();
        checkEventsOnGrapplingHook(state);
    }

    void holdBody(bool state)
    {
        var player = mainPlayerController;
        player.weightHold.Hold(this, true, state);
        player.groundHold.Hold(this, true, state);
        player.setIgnoreExternalActionsActiveState(state);
        player.setIKBodyPausedState(state);
        player.setJumpLegExternallyActiveState(state);
        // On release the state is false, so this hold goes even if useSwingForcesActive has been
        // switched off meanwhile. The same holds for the turning below.
        player.flightHold.Hold(this, true, state && useSwingForcesActive);
        player.turningHold.Hold(this, true, state && rotatePlayerTowardTargetDirection);
        if (mainGravitySystem) mainGravitySystem.setCameraShakeCanBeUsedState(!state);

        if (!state)
        {
            player.setLastTimeFalling();
            return;
        }
        // Set by hand, because someone who hooks while standing would still count as on the
        // ground.
        player.setPlayerOnGroundState(false);
        player.stopShakeCamera();
    }

    void handSpeedOn()
    {
        // Switched off, this also skips the reset to zero at the end of the method.
        if (!applySpeedOnHookStop) return;
        if (!ignoreApplySpeedOnHookStopOnPlayer && !ignoreApplySpeedOnHookStopTemporally)
        {
            // a swinging body has that velocity already, and must not get it twice
            if (useSwingForcesActive) mainRigidbody.Velocity = Vector3.Zero;
            // With the default values 6 metres per second become 24, while 12 become 48 and are
            // cut to 40. The last multiplier is applied after the cut, so above 1 it can exceed
            // the maximum.
            lastVelocityAdded = Maths.ClampLength(lastVelocityAdded * extraForceOnHookStopMultiplier, maxForceToApplyOnHookStop);
            mainPlayerController.addExternalForce(lastVelocityAdded * extraSpeedOnHookStopMultiplier);
            Log.WriteIf(showDebugPrint, "addExternalForce");
        }
        // Independent of the check above: a thing that asks for the reset gets it even when no
        // speed was handed on.
        if (resetPlayerSpeedOnHookStop) mainPlayerController.setPlayerVelocityToZero();
    }

    void playAction(int id, string stateName)
    {
        // The ID goes first, so that the animator has it when the blend begins.
        mainAnimator.SetInteger(actionIDAnimatorName, id);
        mainAnimator.CrossFade(stateName, 0.1f);
    }

    // ---- the camera

    void changeCamera(bool state)
    {
        // While this is true the hook's updates go on after the release, because
        // pauseOrResumePlayerState copies it into grapplingHookUpdateActive.
        checkinGrapplingHookCameraStateAfterDeactivate = !state && keepCameraStateActiveWhileOnAir;
        if (state)
        {
            // In first person no camera state is taken; the later release is made all the same.
            if (changeCameraStateOnThirdPerson && !mainPlayerCamera.isFirstPersonActive())
                mainPlayerCamera.holdCameraState(this, cameraStateNameOnGrapplingHookActivate);
            showSpeed();
            return;
        }
        // When the state is kept, giveCameraBackOnLanding releases it instead.
        if (!keepCameraStateActiveWhileOnAir) mainPlayerCamera.releaseCameraState(this, cameraStateNameOnGrapplingHookDeactivate);
        // Field of view and shaking end at once, even when the camera state is kept until the
        // landing.
        if (changeFovOnHookActive) mainPlayerCamera.setOriginalCameraFov();
        if (!useCameraShake) return;
        mainPlayerCamera.setShakeCameraState(false, "");
        mainPlayerCamera.stopShakeCamera();
    }

    /// <summary>
    /// Called on hooking and again by inputIncreaseOrDecreaseMovementSpeed, so that view and
    /// shaking follow increaseSpeedActive.
    /// </summary>
    void showSpeed()
    {
        if (changeFovOnHookActive) mainPlayerCamera.setMainCameraFov(increaseSpeedActive ? increaseSpeedFov : regulaFov, changeFovSpeed);
        if (useCameraShake)
            mainPlayerCamera.setShakeCameraState(true, increaseSpeedActive ? increaseCamaraShakeName : regularCameraShakeName);
    }

    void giveCameraBackOnLanding()
    {
        mainPlayerCamera.releaseCameraState(this, cameraStateNameOnGrapplingHookDeactivate);
        // Both flags go together: once the camera is given back, there is nothing left to wait
        // for.
        checkinGrapplingHookCameraStateAfterDeactivate = grapplingHookUpdateActive = false;
    }

    void checkCameraView()
    {
        var firstPersonActive = mainPlayerCamera.isFirstPersonActive();
        // Fires once per change of view. Hooking stores the opposite of the present view, so
        // someone who hooks in first person gets eventOnSetFirstPersonView on the first check.
        if (!useEventsOnChangeCameraView || firstPersonActive == previoslyFirstPersonActive) return;
        previoslyFirstPersonActive = firstPersonActive;
        (firstPersonActive ? eventOnSetFirstPersonView : eventOnSetThirdPersonView).Invoke();
    }

    // ---- other modes of travel

    externalControllerBehavior traversalMode => mainPlayerController.currentExternalControllerBehavior;

    /// <summary>
    /// Null when the check is off, when there is no mode of travel or when its name is not in the
    /// list. It asks for the current mode each time, so the answer can change while the hook holds.
    /// </summary>
    otherExternalControllerInfo listedMode() => checkExternalControllerStatesToIgnore && traversalMode
        ? otherExternalControllerInfoList.Find(entry => entry.Name == traversalMode.behaviorName) : null;

    void pauseOrEndTraversalMode()
    {
        mainPlayerController.letGoOfHoldAndHover();
        // A listed mode can go on after the hook; another one is ended here, and
        // resumeTraversalMode does not bring it back.
        if (listedMode() is { } entry) pause(entry);
        else if (traversalMode) traversalMode.disableExternalControllerState();
    }

    /// <summary>For a mode that starts while the hook holds.</summary>
    public void checkExternalControllerBehaviorToPause(string behaviorName)
    {
        // The new mode must already be the current one, since listedMode looks there; with a name
        // other than that one's nothing happens.
        if (grapplingHookActive && listedMode() is { } entry && entry.Name == behaviorName) pause(entry);
    }

    /// <summary>
    /// Takes an entry found by listedMode, which has made sure that traversalMode exists.
    /// </summary>
    void pause(otherExternalControllerInfo entry)
    {
        traversalMode.checkPauseStateDuringExternalForceOrBehavior();
        if (entry.useEventsOnExternalController) entry.eventToPauseExternalController.Invoke();
    }

    void resumeTraversalMode()
    {
        // The mode is looked up again, not remembered: if another listed mode has become current
        // by now, that one is resumed.
        if (listedMode() is not { } entry) return;
        traversalMode.checkResumeStateAfterExternalForceOrBehavior();
        if (entry.useEventsOnExternalController) entry.eventToResumeExternalController.Invoke();
    }
}
