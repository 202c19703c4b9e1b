/*
 * Keeps one amount of stamina that named states draw down and a routine fills up again. The amount
 * set before OnStart becomes the maximum. activeStaminaState marks a state as in use, and
 * OnPhysicsStep then spends the summed rates until disableStaminaState is called; single costs go
 * straight to useStaminaAmount, where all spending meets. Once nothing is in use and the wait
 * since the last use is over, OnPhysicsStep starts the refill. Listeners on the states' events
 * learn when stamina runs out or is back.
 */
namespace Zelmar;

/// <summary>
/// A character's breath: spent by what it does, back after a rest. Actions draw on it through named states, either
/// at a rate while they last or once.
/// </summary>
public partial class staminaSystem : Component
{
    public class staminaStateInfo
    {
        public string Name = "";
        public bool stateEnabled = true;
        /// <summary>Per second, while the state is in use.</summary>
        public float staminaUseRate;
        public float staminaAmountToUseOnce;
        public bool useCustomRefillStaminaDelayAfterUse;
        public float customRefillStaminaDelayAfterUse;
        public bool stopStaminaStateIfPaused;

        public bool staminaStateInUse;
        /// <summary>Cannot be started for now.</summary>
        public bool stateInPause;

        /// <summary>Also when the state is asked for and there is no breath for it.</summary>
        public EventList eventOnStaminaEmpty = new();
        public EventList eventOnStaminaRefilled = new();
    }

    public bool useStaminaEnabled = true;
    /// <summary>At the start: the most there is.</summary>
    public float staminaAmount;
    public List<staminaStateInfo> staminaStateInfoList = new();

    // ---- getting it back

    public bool autoRefillStaminaEnabled = true;
    /// <summary>Per second.</summary>
    public float refillStaminaRate = 18;
    public float refillStaminaDelayAfterUse;
    public float refillStaminaDelayAfterEmpty;
    /// <summary>Once out of breath, nothing draws on it until it is all back.</summary>
    public bool waitToStaminaFilledToUseAgain;

    // ---- run-time state

    public bool staminaEmpty;
    public bool refillingStamina => refillRoutine is { IsRunning: true };
    public bool usingStamina;
    public bool staminaRefilled = true;
    /// <summary>States in use cost nothing for now.</summary>
    public bool staminaUsePaused;
    /// <summary>The use rates of all states in use.</summary>
    public float totalStaminaRateAmount;
    /// <summary>A wait beyond the usual one, from the last use.</summary>
    public float customRefillStaminaDelayAfterUse;
    public float originalStaminaAmount;
    /// <summary>The amount together with what pickups are about to add.</summary>
    public float auxStaminaAmount;

    Routine refillRoutine;
    float lastTimeStaminaUsed;
    float lastTimeStaminaRefilled;
    /// <summary>
    /// Tells activeStaminaState to charge the single amount instead of starting a lasting use; it
    /// is set only for the length of the call in useStaminaStateByName.
    /// </summary>
    bool useStaminaStateOnce;

    protected override void OnStart()
    {
        // The maximum has to be taken before prepareDisplay, which reads it for the bar.
        originalStaminaAmount = auxStaminaAmount = staminaAmount;
        prepareDisplay();
    }

    protected override void OnPhysicsStep()
    {
        if (!useStaminaEnabled) return;
        updateHiding();

        // The longer of the two waits counts: with 2 for the usual one and 5 for the custom one,
        // the refill begins more than 5 seconds after the last use. States in use hold it back
        // even while staminaUsePaused makes them free.
        if (autoRefillStaminaEnabled && !refillingStamina && !staminaRefilled && !usingStamina && !anyStaminaStateInUse() &&
            Time.Now - lastTimeStaminaUsed > MathF.Max(refillStaminaDelayAfterUse, customRefillStaminaDelayAfterUse))
            refillStamina(0);

        // A total rate of 30 with steps of 0.02 seconds takes 0.6 per step.
        if (!refillingStamina && usingStamina && !staminaUsePaused) useStaminaAmount(totalStaminaRateAmount * Time.Delta);
    }

    // ---- using it

    public void activeStaminaState(string staminaName)
    {
        if (!useStaminaEnabled) return;
        // Without breath the state is not started; its empty event runs instead, so that the
        // action which asked can react.
        if (outOfBreath())
        {
            staminaStateInfoList.Find(state =>
                state.Name == staminaName && state.stateEnabled && !state.stateInPause)?.eventOnStaminaEmpty.Invoke();
            return;
        }

        var state = find(staminaName);
        if (state is not { stateEnabled: true, stateInPause: false }) return;

        if (useStaminaStateOnce)
        {
            useStaminaAmount(state.staminaAmountToUseOnce);
        }
        else
        {
            state.staminaStateInUse = usingStamina = true;
            addUpRates();
        }
        stopRefill();
        waitAfterUse(state, 0);
    }

    public void useStaminaStateByName(string staminaName)
    {
        useStaminaStateOnce = true;
        activeStaminaState(staminaName);
        useStaminaStateOnce = false;
    }

    public void activeStaminaStateWithCustomAmount(string staminaName, float customAmountToUse, float newDelayAfterUse)
    {
        if (!useStaminaEnabled || customAmountToUse <= 0 || outOfBreath()) return;
        // The given amount replaces the state's own costs, and stateInPause is not consulted.
        // Names need to be unique here, as each enabled entry with this name spends the amount
        // again.
        foreach (var state in staminaStateInfoList)
        {
            if (state.Name != staminaName) continue;
            if (!state.stateEnabled) return;
            // The running refill is stopped before the amount is spent, because spending the last
            // of it can start a new refill that has to survive.
            stopRefill();
            waitAfterUse(state, newDelayAfterUse);
            useStaminaAmount(customAmountToUse);
        }
    }

    public void disableStaminaState(string staminaName)
    {
        if (!useStaminaEnabled) return;
        foreach (var state in staminaStateInfoList)
        {
            if (state.Name != staminaName || !state.stateEnabled) continue;
            state.staminaStateInUse = false;
            waitAfterUse(state, 0);
        }
        // The rates are added up afresh, so other states go on: with 10 and 15 in use, ending the
        // second leaves 10.
        addUpRates();
        usingStamina = anyStaminaStateInUse();
    }

    public void disableCurrentStaminaState()
    {
        // Ends the first state in use in list order; further ones keep drawing.
        if (useStaminaEnabled && staminaStateInfoList.Find(static state => state.staminaStateInUse) is { } state)
            disableStaminaState(state.Name);
    }

    public void setStaminaPausedState(bool state, string staminaName)
    {
        if (find(staminaName) is not { } paused) return;
        paused.stateInPause = state;
        // Pausing bars a new start. A state already in use goes on drawing unless
        // stopStaminaStateIfPaused is set.
        if (state && paused.staminaStateInUse && paused.stopStaminaStateIfPaused) disableStaminaState(staminaName);
    }

    public void setStaminaStateAsPaused(string staminaName) => setStaminaPausedState(true, staminaName);
    public void setStaminaStateAsNotPaused(string staminaName) => setStaminaPausedState(false, staminaName);

    public void useStaminaAmountExternally(float amount)
    {
        if (amount <= 0) return;
        stopRefill();
        // Replaces an earlier custom wait, even a longer one, with one second;
        // refillStaminaDelayAfterUse still counts if it is longer.
        customRefillStaminaDelayAfterUse = 1;
        useStaminaAmount(amount);
    }

    public void useAllRemainStamina() => useStaminaAmountExternally(staminaAmount);

    public bool anyStaminaStateInUse() => staminaStateInfoList.Exists(static state => state.staminaStateInUse);

    staminaStateInfo find(string staminaName) => staminaStateInfoList.Find(state => state.Name == staminaName);

    /// <summary>
    /// staminaEmpty stays set while a refill runs. With 5 of 100 back, use is refused if the full
    /// amount must be awaited and allowed if not. The test for exactly zero works because
    /// useStaminaAmount cuts the amount off at 0.
    /// </summary>
    bool outOfBreath() => staminaEmpty && (waitToStaminaFilledToUseAgain || staminaAmount == 0);

    void addUpRates() =>
        totalStaminaRateAmount = staminaStateInfoList.Sum(static state => state.staminaStateInUse ? state.staminaUseRate : 0);

    /// <summary>The longest wait asked for counts, until a state without one is used.</summary>
    void waitAfterUse(staminaStateInfo state, float delay)
    {
        // A delay above zero goes before the state's own. After a state with 3, a call with 5
        // raises the wait to 5, a state with 2 leaves it at 5, and a state without a custom wait
        // sets it back to 0.
        if (delay <= 0 && !state.useCustomRefillStaminaDelayAfterUse) customRefillStaminaDelayAfterUse = 0;
        else customRefillStaminaDelayAfterUse =
            MathF.Max(customRefillStaminaDelayAfterUse, delay > 0 ? delay : state.customRefillStaminaDelayAfterUse);
    }

    void useStaminaAmount(float amount)
    {
        lastTimeStaminaUsed = Time.Now;
        auxStaminaAmount = staminaAmount = MathF.Max(0, staminaAmount - amount);
        showUse();
        if (staminaAmount > 0) return;

        // The empty events run before the check for states in use below, so a listener that ends
        // its state here lets the refill start at once with the after-empty delay. If a state is
        // still in use, the refill is left to OnPhysicsStep.
        setStaminaRefilledOrEmptyOnStateList(false);
        staminaEmpty = true;
        // With no refill coming, this moment starts the delay after which the gauge may be hidden.
        if (!autoRefillStaminaEnabled) lastTimeStaminaRefilled = Time.Now;
        else if (!anyStaminaStateInUse()) refillStamina(refillStaminaDelayAfterEmpty);
    }

    // ---- getting it back

    public void refillStamina(float refillDelay)
    {
        // Stopping the old routine first keeps two refills from adding to the amount together.
        StopRoutine(refillRoutine);
        refillRoutine = StartRoutine(refill(refillDelay));
    }

    void stopRefill()
    {
        StopRoutine(refillRoutine);
        // Marks the amount as not full, without which OnPhysicsStep would not start the next
        // refill.
        staminaRefilled = false;
    }

    IEnumerator refill(float delay)
    {
        yield return Wait.Seconds(delay);
        // The refilled events run as soon as the states may draw again: at the start of the refill
        // if part of the breath is enough, or after the loop if it must be full.
        if (!waitToStaminaFilledToUseAgain) setStaminaRefilledOrEmptyOnStateList(true);

        while (staminaAmount < originalStaminaAmount)
        {
            staminaAmount += Time.Delta * refillStaminaRate;
            updateStaminaState();
            yield return null;
        }

        if (waitToStaminaFilledToUseAgain) setStaminaRefilledOrEmptyOnStateList(true);
        staminaEmpty = false;
        staminaRefilled = true;
        lastTimeStaminaRefilled = Time.Now;
    }

    public void getStamina(float amount)
    {
        if (!useStaminaEnabled) return;
        // The events run before or after the amount is added by the same rule as in refill. An
        // amount of any size ends the empty state, and a refill that is running goes on.
        if (!waitToStaminaFilledToUseAgain) setStaminaRefilledOrEmptyOnStateList(true);
        staminaAmount += amount;
        updateStaminaState();
        if (waitToStaminaFilledToUseAgain) setStaminaRefilledOrEmptyOnStateList(true);
        staminaEmpty = false;
    }

    /// <summary>
    /// Adds the whole maximum and relies on the cap in updateStaminaState: 40 plus 100 ends at 100.
    /// </summary>
    public void refillFullStamina() => getStamina(originalStaminaAmount);

    public void setStaminaRefilledOrEmptyOnStateList(bool state)
    {
        foreach (var entry in staminaStateInfoList)
            if (entry.stateEnabled) (state ? entry.eventOnStaminaRefilled : entry.eventOnStaminaEmpty).Invoke();
    }

    // ---- amounts, for pickups and character values

    public float getStaminaAmountToLimit() => originalStaminaAmount - auxStaminaAmount;
    /// <summary>
    /// Sets room aside without changing the real amount: at 60 of 100, a pickup that announces 30
    /// leaves 10 for the next one to ask for. The next use or update overwrites it.
    /// </summary>
    public void addAuxStaminaAmount(float amount) => auxStaminaAmount += amount;
    public float getCurrentStaminaAmount() => staminaAmount;
    public float getOriginalStaminaAmount() => originalStaminaAmount;

    public void increaseTotalStaminaAmount(float extraValue)
    {
        originalStaminaAmount += extraValue;
        // The amount is filled up to the new maximum as well: 80 of 100 with 20 extra becomes 120
        // of 120.
        auxStaminaAmount = staminaAmount = originalStaminaAmount;
        showMaximum();
    }

    /// <summary>
    /// Sets the amount alone; it becomes the maximum only if this runs before OnStart.
    /// </summary>
    public void initializeStaminaAmount(float newValue) => staminaAmount = newValue;
    public void updateStaminaAmountWithoutUpdatingStatManager(int statId, float amount) => staminaAmount = amount;
    public void initializeRefillStaminaRate(float newValue) => refillStaminaRate = newValue;
    public void updateRefillStaminaRateAmountWithoutUpdatingStatManager(int statId, float amount) => refillStaminaRate = amount;
    public void increaseTotalRefillStaminaRate(float extraValue) => refillStaminaRate += extraValue;

    /// <summary>
    /// Holds until the next use or end of a state works out the wait again.
    /// </summary>
    public void setCustomRefillStaminaDelayAfterUseValue(float newValue) => customRefillStaminaDelayAfterUse = newValue;
    public void setStaminaUsePausedState(bool state) => staminaUsePaused = state;
    public void setUseStaminaEnabledState(bool state) => useStaminaEnabled = state;
}
