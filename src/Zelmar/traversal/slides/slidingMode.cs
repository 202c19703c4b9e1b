namespace Zelmar;

/// <summary>What sliding down a wall and sliding down a slope share: their switches, and the frame of their start and end.</summary>
public abstract class slidingMode : armedMode
{
    public bool slideEnabled = true;
    public bool sliderCanBeUsed = true;
    /// <summary>Of the rays during a slide.</summary>
    public float slideActiveRaycastDistance = 3;

    // ---- state

    /// <summary>Armed.</summary>
    public bool checkIfDetectSlideActive;
    public bool slideActive => behaviorCurrentlyActive;
    public float targetRotation;

    /// <summary>Of the last start or end.</summary>
    protected float lastTimeSlideActive;
    /// <summary>What pushes have given the body during this slide. What it gets from leaning on the surface doesn't count.</summary>
    protected Vector3 pushVelocity;
    bool originalSlideEnabled;

    protected bool mayStart => checkIfDetectSlideActive && slideEnabled && sliderCanBeUsed && !isCharacterOccupied;

    protected override void OnStart() => originalSlideEnabled = slideEnabled;

    public abstract void setSlideActiveState(bool state);
    public abstract void setJumpActive(Vector3 newImpulseOnJumpAmount);

    /// <summary>False when it is refused, or nothing changes.</summary>
    protected bool arm(bool state)
    {
        if (state == checkIfDetectSlideActive) return false;
        if (state && (mainPlayerController.useExternalControllerBehaviorPaused || !takeOver(mainPlayerController))) return false;
        checkIfDetectSlideActive = state;
        becomeCurrent(state);
        if (!state) setSlideActiveState(false);
        return true;
    }

    protected void switchSlide(bool state, int startClip)
    {
        Log.WriteIf(showDebugPrint, $"Slide active state {state}");
        holdOnSurface(state, startClip);
        forbidViewChange(state);
        pauseViewChange(state);
        lastTimeSlideActive = Time.Now;
        targetRotation = 0;
        pushVelocity = Vector3.Zero;
    }

    protected bool hasSlidFor(float seconds) => Time.Now > lastTimeSlideActive + seconds;

    protected void jumpOff(Vector3 impulse)
    {
        jumpInputUsed = true;
        setSlideActiveState(false);
        jumpInputUsed = false;
        launch(along(playerTransform, impulse));
    }

    public void setSlideImpulseForce(Vector3 forceAmount, bool useCameraDirection) => setExtraImpulseForce(forceAmount, useCameraDirection);

    public override void setExtraImpulseForce(Vector3 forceAmount, bool useCameraDirection)
    {
        base.setExtraImpulseForce(forceAmount, useCameraDirection);
        if (slideActive) pushVelocity += velocityChange;
    }

    public override void setJumpActiveForExternalForce() => setJumpActive(impulseOnJump);
    public override void setExternalForceActiveState(bool state) => setSlideActiveState(state);
    public override void setExternalForceEnabledState(bool state) => setSlideEnabledState(state);

    public void setSlideEnabledState(bool state)
    {
        if (!state) setSlideActiveState(false);
        slideEnabled = state;
    }

    public void setSliderEnabledState() => setSlideEnabledState(originalSlideEnabled);

    public void setOriginalSliderEnabledState()
    {
        if (slideActive) disableExternalControllerState();
        setSliderEnabledState();
    }

    public void setSlideCanBeUsedState(bool state) => sliderCanBeUsed = state;
}
