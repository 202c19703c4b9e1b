namespace Zelmar;

/// <summary>Glides down a slope or along the ground, in a zone or at the player's wish, and may stick to it through a loop.</summary>
public partial class slideSystem : slidingMode
{
    // ---- speeds; the stick adds to them

    public float slideSpeed;
    public float slideSprintSpeed;
    public float slideHorizontalSpeed;
    public float slideVerticalSpeed;
    public float slideSlowDownSped;
    public float slideRotationSpeed;
    /// <summary>How far to the side, with the stick, and how far ahead the ground is looked for: that is where the slide goes.</summary>
    public float horizontalInputAmount = 1;
    public float regularSlideMovementAmount = 0.4f;
    public Vector3 endOfSurfaceImpulse;

    // ---- slopes

    public bool changeSpeedBasedOnSurfaceAngle;
    public float minAngleToIncreaseSpeed;
    public float speedOnSurfaceAngleMultiplier;
    public bool stopSlideIfSurfaceAngleTooLow;
    public float minAngleToStopSlide;
    /// <summary>The slope becomes the character's "down".</summary>
    public bool adhereToSurfacesEnabled;
    public float adhereToSurfacesRotationSpeed;
    public bool disableSlideWhenDisablingAdhereState = true;
    public bool resetGravityDirectionOnSlideExitEnabled = true;
    public gravitySystem mainGravitySystem;

    // ---- without a zone

    public bool manualSlideCanBeEnabled = true;
    public bool stopManualSlideAfterTimeDelay;
    public float timeDelayToStopManualSlide;

    // ---- how it looks

    public int slideStandingActionID = 8632945;
    public bool useSlideStandingActionIDOnManualSlide;
    public bool useSlideStandingActionIDOnTriggerSlide;
    /// <summary>Camera states to aim with while sliding, and to come back to after aiming.</summary>
    public bool setNewAimWeaponCameraState;
    public string customDefaultThirdPersonAimRightStateName = "Aim Right On Slide";
    public string customDefaultThirdPersonAimLeftStateName = "Aim Left On Slide";
    public string newCameraState = "Slide View";

    public bool useEventtsOnRunSlideStateChange;
    public EventList eventOnStartRunOnSlide = new();
    public EventList eventOnStopRunOnSlide = new();

    // ---- state

    public int currentSlideZonesAmountDetected;
    public bool slideActivatedBySlideZone;
    /// <summary>Armed by the player himself.</summary>
    public bool manualSlideActive => checkIfDetectSlideActive && !slideActivatedBySlideZone;
    /// <summary>The zone's: its forward is downhill.</summary>
    public Transform currentSlideTransform;
    public float slideSpeedMultiplier = 1;
    public bool adhereToSurfacesActive;
    public bool canUseRunPaused;

    bool originalResetGravityDirectionOnSlideExitEnabled;
    string defaultThirdPersonStateName = "";

    protected override void OnStart()
    {
        base.OnStart();
        originalResetGravityDirectionOnSlideExitEnabled = resetGravityDirectionOnSlideExitEnabled;
    }

    // ---- arming

    /// <summary>Counted: with zones that overlap, the slide stays armed until the last is left.</summary>
    public void setCheckIfDetectSlideActiveState(bool state, bool activatedBySlideZone)
    {
        if (state && mainPlayerController.useExternalControllerBehaviorPaused) return;
        currentSlideZonesAmountDetected = Math.Max(0, currentSlideZonesAmountDetected + (state ? 1 : -1));
        if (!state && currentSlideZonesAmountDetected > 0)
        {
            Log.WriteIf(showDebugPrint, "more slide zones detected, cancelling the change to regular state");
            return;
        }

        if (arm(state)) slideActivatedBySlideZone = activatedBySlideZone;
        if (!checkIfDetectSlideActive) currentSlideZonesAmountDetected = 0;
    }

    /// <summary>In however many zones.</summary>
    public override void disableExternalControllerState()
    {
        currentSlideZonesAmountDetected = 0;
        setCheckIfDetectSlideActiveState(false, activatedBySlideZone: false);
    }

    public void enableCheckIfDetectSlideActiveStateExternally()
    {
        if (manualSlideCanBeEnabled && !checkIfDetectSlideActive) setCheckIfDetectSlideActiveState(true, activatedBySlideZone: false);
    }

    public void disableCheckIfDetectSlideActiveStateExternally()
    {
        if (manualSlideActive) endManualSlide();
    }

    /// <summary>Ends a slide that the player has begun himself. If he has slid into a zone, it goes on as the zone's.</summary>
    void endManualSlide()
    {
        setCheckIfDetectSlideActiveState(false, activatedBySlideZone: false);
        slideActivatedBySlideZone = checkIfDetectSlideActive;
    }

    // ---- start and end: here what only a slide needs; slidingMode, armedMode and carryingMode do their part of it

    public override void setSlideActiveState(bool state)
    {
        if (!slideEnabled || state == slideActive) return;
        var standing = slideActivatedBySlideZone ? useSlideStandingActionIDOnTriggerSlide : useSlideStandingActionIDOnManualSlide;
        switchSlide(state, standing ? slideStandingActionID : actionID);
        switchAimStates(state);

        if (state)
        {
            originalNormal = getCurrentNormal();
            currentSlideSpeed = slideSpeed;
        }
        else checkResetGravityState();

        if (!state && manualSlideActive && jumpInputUsed && runningActive) mainPlayerController.forceStopRun();
        setRunning(false);
        canUseRunPaused = false;
    }

    void switchAimStates(bool state)
    {
        var view = mainPlayerCamera;
        if (!setNewAimWeaponCameraState || !view || state && isFirstPersonActive) return;
        if (state && defaultThirdPersonStateName == "")
            (defaultThirdPersonStateName, view.defaultThirdPersonStateName) = (view.defaultThirdPersonStateName, newCameraState);
        else if (!state && defaultThirdPersonStateName != "")
            (view.defaultThirdPersonStateName, defaultThirdPersonStateName) = (defaultThirdPersonStateName, "");

        view.useCustomThirdPersonAimActivePaused = state;
        view.setUseCustomThirdPersonAimActiveState(state, state ? customDefaultThirdPersonAimRightStateName : "",
            state ? customDefaultThirdPersonAimLeftStateName : "");
    }

    /// <summary>In a zone the slide stays armed, and goes on after the landing.</summary>
    public override void setJumpActive(Vector3 newImpulseOnJumpAmount)
    {
        if (!slideActive) return;
        jumpOff(newImpulseOnJumpAmount);
        if (manualSlideActive) endManualSlide();
    }

    /// <summary>The ground has ended.</summary>
    public void stopSlide()
    {
        var force = along(mainSlideTransform, endOfSurfaceImpulse);
        setSlideActiveState(false);
        setSlideImpulseForce(force, useCameraDirection: false);
        currentSurfaceNormal = Vector3.Zero;
    }

    // ---- switched from outside

    /// <summary>None is not taken while the character is still in a zone.</summary>
    public void setCurrentSlideTransform(Transform newTransform)
    {
        if (newTransform || currentSlideZonesAmountDetected == 0) currentSlideTransform = newTransform;
    }

    public void setSlideSpeedMultiplier(float newValue) => slideSpeedMultiplier = newValue;
    public void setManualSlideCanBeEnabledState(bool state) => manualSlideCanBeEnabled = state;
    public void setCanUseRunPausedState(bool state) => canUseRunPaused = state;
    public void setResetGravityDirectionOnSlideExitEnabledState(bool state) => resetGravityDirectionOnSlideExitEnabled = state;
    public void setOriginalResetGravityDirectionOnSlideExitEnabled() =>
        resetGravityDirectionOnSlideExitEnabled = originalResetGravityDirectionOnSlideExitEnabled;
}
