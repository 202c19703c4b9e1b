namespace Zelmar;

/// <summary>How long an ability lasts, and how long it rests. Seconds of game time.</summary>
public partial class abilityInfo
{
    public bool useTimeLimit;
    public float timeLimit;
    /// <summary>The limit starts with the press that switches the ability on; otherwise with the one that switches it off.</summary>
    public bool useLimitWhenAbilityCurrentActiveFromPress;
    public bool callInputToDeactivateAbilityOnTimeLimit;
    public EventList eventOnTimeLimitBefore = new();
    public EventList eventOnTimeLimitAfter = new();
    public bool useTimeLimitOnPressDown;
    public bool useTimeLimitOnPressUp;
    public bool avoidAbilityInputWhileLimitActive;
    public bool resetAbilityCurrentlyActiveFromPressStateOnTimeLimit;
    public bool avoidToUseOtherAbilitiesWhileLimitActive;

    public bool useCoolDown;
    public float coolDownDuration;
    public bool useCoolDownWhenAbilityCurrentlyActiveFromPress;
    public EventList eventOnCoolDownActivate = new();
    public bool useCoolDownOnPressDown;
    public bool useCoolDownOnPressUp;
    public bool activateCoolDownAfterTimeLimit;

    public bool coolDownInProcess;
    public bool timeLimitInProcess;

    /// <summary>Both also run out while the character is hidden.</summary>
    LaterCall limitEnd, coolDownEnd;
    float lastTimeLimitStarted, lastTimeCoolDownStarted;

    public bool isCoolingDown => useCoolDown && coolDownInProcess;
    public bool isOnTimeLimit => useTimeLimit && timeLimitInProcess;
    internal bool refusesInput => isOnTimeLimit && avoidAbilityInputWhileLimitActive;
    public float timeLimitLeft => timeLimitInProcess ? MathF.Max(0, lastTimeLimitStarted + timeLimit - Time.Now) : 0;
    /// <summary>0 when a cooldown has just begun, 1 without one.</summary>
    public float readiness => coolDownInProcess ? Maths.InverseLerp(0, coolDownDuration, Time.Now - lastTimeCoolDownStarted) : 1;

    /// <summary>After a press that has left the ability switched on or off.</summary>
    internal void startTimers(bool switchedOn, bool mayStartLimit, bool mayStartCoolDown)
    {
        if (mayStartLimit && switchedOn == useLimitWhenAbilityCurrentActiveFromPress) activateTimeLimit();
        if (mayStartCoolDown && switchedOn == useCoolDownWhenAbilityCurrentlyActiveFromPress) activateCoolDown();
    }

    public void activateTimeLimit()
    {
        if (!useTimeLimit) return;
        stopActivateTimeLimit();
        eventOnTimeLimitBefore.Invoke();
        timeLimitInProcess = true;
        lastTimeLimitStarted = Time.Now;
        limitEnd = CallLater(timeLimit, endTimeLimit);
    }

    public void stopActivateTimeLimit()
    {
        limitEnd?.Cancel();
        timeLimitInProcess = false;
    }

    void endTimeLimit()
    {
        timeLimitInProcess = false;
        eventOnTimeLimitAfter.Invoke();

        if (callInputToDeactivateAbilityOnTimeLimit) pressAgain();
        if (resetAbilityCurrentlyActiveFromPressStateOnTimeLimit) disableAbilityCurrentActiveFromPressState();
        if (activateCoolDownAfterTimeLimit) activateCoolDown();
    }

    void pressAgain()
    {
        if (abilityCurrentlyActiveFromPressDown)
        {
            abilityCurrentlyActiveFromPressDown = false;
            useAbilityPressDown();
        }
        if (abilityCurrentlyActiveFromPressUp)
        {
            abilityCurrentlyActiveFromPressUp = false;
            useAbilityPressUp();
        }
    }

    public void activateCoolDown()
    {
        if (!useCoolDown) return;
        stopActivateCoolDown();
        stopActivateTimeLimit();
        eventOnCoolDownActivate.Invoke();
        coolDownInProcess = true;
        lastTimeCoolDownStarted = Time.Now;
        coolDownEnd = CallLater(coolDownDuration, () => coolDownInProcess = false);
    }

    public void stopActivateCoolDown()
    {
        coolDownEnd?.Cancel();
        coolDownInProcess = false;
    }

    protected override void OnDisable()
    {
        if (!SceneObject.ActiveInHierarchy) isCurrentAbility = false;
    }

    public void setCoolDownDurationValue(float newValue) => coolDownDuration = newValue;
    public void setTimeLimitValue(float newValue) => timeLimit = newValue;
    public void setUseCoolDownValue(bool state) => useCoolDown = state;
    public void setUseTimeLimitValue(bool state) => useTimeLimit = state;
}
