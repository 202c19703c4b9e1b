namespace Zelmar;

/// <summary>
/// The air a character has where there is none to breathe: under water, in space, in gas. Without any left it is
/// hurt again and again, or dies.
/// </summary>
public partial class oxygenSystem : Component
{
    /// <summary>One kind of place without air.</summary>
    public class oxygenStateInfo
    {
        public string Name = "";
        public bool stateEnabled = true;
        /// <summary>Seconds between two hits.</summary>
        public float damagePlayerOnOxygenEmptyRate;
        public float damagePlayerOnOxygenEmptyAmount;
        public bool killPlayerOnOxygenEmpty;

        public EventList eventOnOxygenActive = new();
        public EventList eventOnOxygenDeactivate = new();
        public EventList eventOnOxygenEmpty = new();
        public EventList eventOnOxygenRefilled = new();

        /// <summary>Breaths are heard, and come faster when the air runs low.</summary>
        public bool useOxygenSound = true;
        public float oxygenSoundRate = 2;
        public float oxygenAmountToIncreaseSoundRate = 15;
        public float oxygenSoundIncreasedRate = 1;
        public AudioSource oxygenSoundSource;
        public AudioClip clipToUseOnOxygenSound;
        public AudioElement oxygenSoundAudioElement = new();
    }

    public bool oxygenSystemEnabled = true;
    /// <summary>Per second.</summary>
    public float oxygenUseRate;
    /// <summary>At the start: the most there is.</summary>
    public float oxygenAmount;
    public float refillOxygenRate = 18;
    public float refillOxygenDelayAfterUse;
    /// <summary>Once run out, it must all come back before it is of use again.</summary>
    public bool waitToOxygenFilledToUseAgain;
    /// <summary>Seconds between two calls of the event for being out of air.</summary>
    public float eventOnOxygenDepletedRate;
    public List<oxygenStateInfo> oxygenStateInfoList = new();
    public string oxygenStateNameByDefault = "Oxygen On Space";

    public EventList eventOnOxygenRefilled = new();
    public EventList eventOnOxygenEmpty = new();
    public EventList eventOnOxygenDepleted = new();
    public EventList eventOnOxygenActive = new();
    public EventList eventOnOxygenDeactivate = new();
    public EventList eventOnOxygenEmptyDeath = new();

    public health mainHealth;

    // ---- run-time state

    public bool oxygenEmpty;
    public bool refillingOxygen => refillRoutine is { IsRunning: true };
    public bool usingOxygen;
    public bool oxygenRefilled = true;
    public oxygenStateInfo currentOxygenStateInfo;
    public float originalOxygenAmount;
    /// <summary>The amount together with what pickups are about to add.</summary>
    public float auxOxygenAmount;

    /// <summary>He is in a place without air and had none left to use. The use begins as soon as some has come back.</summary>
    bool awaitsOxygen;
    Routine refillRoutine;
    float lastTimeOxygenRefilled;
    float lastTimeOxygenDepleted;
    float lastTimeOxygenStateDepleted;
    float lastTimeOxygenSoundPlayed;

    protected override void OnStart()
    {
        foreach (var state in oxygenStateInfoList)
            state.oxygenSoundAudioElement.takeOver(state.clipToUseOnOxygenSound, state.oxygenSoundSource);
        originalOxygenAmount = auxOxygenAmount = oxygenAmount;
        if (oxygenObject) oxygenObject.SetActive(false);
        setOxygenStateByName(oxygenStateNameByDefault);
    }

    /// <summary>Whoever was switched off while the air came back gets the rest of it now.</summary>
    protected override void OnEnable()
    {
        if (!usingOxygen && !oxygenRefilled) refillOxygen(0);
    }

    protected override void OnPhysicsStep()
    {
        if (awaitsOxygen) activeOxygenState();
        if (!oxygenSystemEnabled || refillingOxygen) return;
        updateHiding();
        if (!usingOxygen) return;

        if (mainHealth && mainHealth.isDead()) disableOxygenOnDeath();
        auxOxygenAmount = oxygenAmount = Math.Clamp(oxygenAmount - oxygenUseRate * Time.Delta, 0, originalOxygenAmount);
        showUse();
        if (oxygenAmount == 0) suffocate();
        if (currentOxygenStateInfo is { useOxygenSound: true } state) playBreath(state);
    }

    void suffocate()
    {
        if (!oxygenEmpty)
        {
            oxygenEmpty = true;
            eventOnOxygenEmpty.Invoke();
            currentOxygenStateInfo?.eventOnOxygenEmpty.Invoke();
        }
        if (Time.Now - lastTimeOxygenDepleted > eventOnOxygenDepletedRate)
        {
            lastTimeOxygenDepleted = Time.Now;
            eventOnOxygenDepleted.Invoke();
        }

        if (!mainHealth || currentOxygenStateInfo is not { } state) return;
        if (state.killPlayerOnOxygenEmpty)
        {
            mainHealth.killCharacter();
        }
        else if (Time.Now - lastTimeOxygenStateDepleted > state.damagePlayerOnOxygenEmptyRate)
        {
            lastTimeOxygenStateDepleted = Time.Now;
            mainHealth.takeConstantDamageWithoutShield(state.damagePlayerOnOxygenEmptyAmount);
        }
    }

    void playBreath(oxygenStateInfo state)
    {
        var rate = oxygenAmount > state.oxygenAmountToIncreaseSoundRate ? state.oxygenSoundRate : state.oxygenSoundIncreasedRate;
        if (Time.Now - lastTimeOxygenSoundPlayed <= rate) return;
        lastTimeOxygenSoundPlayed = Time.Now;
        AudioPlayer.PlayOneShot(state.oxygenSoundAudioElement, SceneObject, 1);
    }

    // ---- into a place without air, and out of it

    public void activateOxygenState(string oxygenStateName)
    {
        setOxygenStateByName(oxygenStateName);
        activeOxygenState();
    }

    public void activeOxygenState()
    {
        if (!oxygenSystemEnabled || usingOxygen) return;
        awaitsOxygen = oxygenEmpty && (waitToOxygenFilledToUseAgain || oxygenAmount == 0);
        if (awaitsOxygen) return;
        StopRoutine(refillRoutine);
        oxygenRefilled = false;
        usingOxygen = true;
        eventOnOxygenActive.Invoke();
        currentOxygenStateInfo?.eventOnOxygenActive.Invoke();
    }

    public void disableOxygenState(string oxygenStateName)
    {
        setOxygenStateByName(oxygenStateName);
        disableOxygenState();
    }

    public void disableOxygenState()
    {
        awaitsOxygen = false;
        if (!oxygenSystemEnabled || !usingOxygen) return;
        stopUse();
        if (firstPersonOxygenPanel) firstPersonOxygenPanel.SetActive(false);
    }

    /// <summary>The air comes back after a death too: whoever is revived must be able to dive again.</summary>
    public void disableOxygenOnDeath()
    {
        stopUse();
        eventOnOxygenEmptyDeath.Invoke();
    }

    void stopUse()
    {
        lastTimeOxygenDepleted = lastTimeOxygenStateDepleted = 0;
        refillOxygen(refillOxygenDelayAfterUse);
        usingOxygen = false;
        eventOnOxygenDeactivate.Invoke();
        currentOxygenStateInfo?.eventOnOxygenDeactivate.Invoke();
    }

    public void setOxygenStateByName(string oxygenStateName) =>
        currentOxygenStateInfo = oxygenStateInfoList.FindLast(state => state.stateEnabled && state.Name == oxygenStateName) ??
        currentOxygenStateInfo;

    // ---- getting it back

    public void refillOxygen(float refillDelay)
    {
        StopRoutine(refillRoutine);
        if (SceneObject.ActiveInHierarchy) refillRoutine = StartRoutine(refill(refillDelay));
    }

    IEnumerator refill(float delay)
    {
        yield return Wait.Seconds(delay);
        if (!waitToOxygenFilledToUseAgain) callRefilled();

        while (oxygenAmount < originalOxygenAmount)
        {
            oxygenAmount += Time.Delta * refillOxygenRate;
            updateOxygenState();
            yield return null;
        }

        if (waitToOxygenFilledToUseAgain) callRefilled();
        oxygenEmpty = false;
        oxygenRefilled = true;
        lastTimeOxygenRefilled = Time.Now;
    }

    public void getOxygen(float amount)
    {
        if (!waitToOxygenFilledToUseAgain) callRefilled();
        oxygenAmount += amount;
        updateOxygenState();
        if (waitToOxygenFilledToUseAgain) callRefilled();
        oxygenEmpty = false;
    }

    void callRefilled()
    {
        eventOnOxygenRefilled.Invoke();
        currentOxygenStateInfo?.eventOnOxygenRefilled.Invoke();
    }

    // ---- amounts, for pickups and character values

    public float getOxygenAmountToLimit() => originalOxygenAmount - auxOxygenAmount;
    public void addAuxOxygenAmount(float amount) => auxOxygenAmount += amount;

    public void increaseTotalOxygenAmount(float extraValue) =>
        updateOxygenAmountWithoutUpdatingStatManager(-1, originalOxygenAmount + extraValue);
    public void updateOxygenAmountWithoutUpdatingStatManager(int statId, float amount) =>
        oxygenAmount = originalOxygenAmount = auxOxygenAmount = amount;
    public void initializeOxygenAmount(float newValue) => oxygenAmount = newValue;
    public void initializeOxygenUseRate(float newValue) => oxygenUseRate = newValue;
    public void updateOxygenUseRateAmountWithoutUpdatingStatManager(int statId, float amount) => oxygenUseRate = amount;
    public void increaseOxygenUseRate(float newValue) => oxygenUseRate += newValue;

    public void setOxygenSystemEnabledState(bool state) => oxygenSystemEnabled = state;
}
