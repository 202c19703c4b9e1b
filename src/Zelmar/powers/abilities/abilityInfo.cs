namespace Zelmar;

/// <summary>Something a character can do with the ability button, once it is the current one: press, hold, let go.</summary>
public partial class abilityInfo : Component
{
    /// <summary>What it is asked for by; its object may be called anything.</summary>
    public new string Name = "";
    public Texture abilityTexture;
    public Texture abilitySprite;
    public bool abilityEnabled;
    public bool addAbilityToUIWheelActive = true;
    /// <summary>While it is current, <see cref="updateAbilityState"/> runs in every physics step.</summary>
    public bool updateAbilityActive;
    public bool deactivateAbilityWhenChangeToAnother;
    public bool disableAbilityInputInUseStateOnPressDown;
    public bool canBeUsedOnlyOnGround;
    public string abilityDescription = "";
    public bool abilityVisibleOnWheelSelection = true;
    /// <summary>The player's own choice, made in the wheel's editor.</summary>
    public bool abilityCanBeShownOnWheelSelection = true;

    // ---- which presses reach it
    public bool useInputOnPressDown;
    public bool useInputOnPressHold;
    public bool useInputOnPressUp;
    public bool checkIfInputPressDownBeforeActivateUp;
    /// <summary>Only to switch it off.</summary>
    public bool canUsePressDownInputIfPlayerBusy;

    // ---- what it costs
    public bool useEnergyOnAbility;
    /// <summary>The ability asks for the amount itself, again and again, instead of paying for presses.</summary>
    public bool useEnergyWithRate;
    public float energyAmountUsed;
    public bool useEnergyOnPressDown;
    public bool useEnergyOnPressHold;
    public bool useEnergyOnPressUp;
    /// <summary>Only the press that switches it on is paid for.</summary>
    public bool useEnergyOnceOnPressDown;
    /// <summary>Only the release that switches it off is paid for.</summary>
    public bool useEnergyOnceOnPressUp;

    public playerAbilitiesSystem mainPlayerAbilitiesSystem;

    public bool useEventsOnSetCurrentAbility;
    public EventList eventOnSetCurrentAbility = new();
    public bool useEventOnUseAbility;
    public EventList eventOnUseAbility = new();
    public EventList eventToDeactivateAbility = new();

    /// <summary>Turned over by each press that is accepted.</summary>
    public bool abilityCurrentlyActiveFromPressDown;
    public bool abilityCurrentlyActiveFromPressUp;
    public bool isCurrentAbility;

    Routine updateCoroutine;

    public bool isShownOnWheel => abilityEnabled && abilityVisibleOnWheelSelection && abilityCanBeShownOnWheelSelection;

    /// <summary>As the last press found it.</summary>
    protected bool playerCurrentlyBusy => mainPlayerAbilitiesSystem && mainPlayerAbilitiesSystem.playerCurrentlyBusy;

    // ---- what each ability makes its own

    public virtual void updateAbilityState() { }
    /// <summary>It became current, or available.</summary>
    public virtual void enableAbility() { }
    public virtual void disableAbility() { }
    /// <summary>It must stop whatever it is doing.</summary>
    public virtual void deactivateAbility() { }
    public virtual void activateSecondaryActionOnAbility() { }
    public virtual void useAbilityPressDown() { }
    public virtual void useAbilityPressHold() { }
    public virtual void useAbilityPressUp() { }

    // ---- being current, and being available

    public void activateUpdateAbility()
    {
        stopActivateUpdateAbility();
        if (updateAbilityActive) updateCoroutine = StartRoutine(updateEachStep());
    }

    public void stopActivateUpdateAbility() => StopRoutine(updateCoroutine);

    IEnumerator updateEachStep()
    {
        while (true)
        {
            yield return Wait.PhysicsStep;
            updateAbilityState();
        }
    }

    public void disableAbilityCurrentActiveFromPressState() =>
        abilityCurrentlyActiveFromPressDown = abilityCurrentlyActiveFromPressUp = false;

    internal void putAside()
    {
        isCurrentAbility = false;
        stopActivateUpdateAbility();
        disableAbilityCurrentActiveFromPressState();
    }

    public void enableAbilityExternally()
    {
        abilityEnabled = true;
        enableAbility();
    }

    public void disableAbilityExternally()
    {
        abilityEnabled = false;
        disableAbility();
        putAside();
    }

    public void enableOrDisableAbilityExternally(bool state)
    {
        if (state) enableAbilityExternally();
        else disableAbilityExternally();
    }

    public void checkEventOnSetCurrentAbility() => raise(useEventsOnSetCurrentAbility, eventOnSetCurrentAbility);
    public void checkUseEventOnUseAbility() => raise(useEventOnUseAbility, eventOnUseAbility);
    public void checkEventToDeactivateAbility() => eventToDeactivateAbility.Invoke();

    protected static void raise(bool used, EventList calls)
    {
        if (used) calls.Invoke();
    }

    // ---- for skills and upgrades

    public void setUseEnergyOnAbilityValue(bool state) => useEnergyOnAbility = state;
    public void setEnergyAmountUsedValue(float newValue) => energyAmountUsed = newValue;
    public void setUseInputOnPressDownState(bool state) => useInputOnPressDown = state;
    public void setUseInputOnPressHoldState(bool state) => useInputOnPressHold = state;
    public void setUseInputOnPressUpState(bool state) => useInputOnPressUp = state;
    public void setAbilityVisibleOnWheelSelectionState(bool state) => abilityVisibleOnWheelSelection = state;
    public void setAbilityCanBeShownOnWheelSelectionState(bool state) => abilityCanBeShownOnWheelSelection = state;
    public void enableOrDisableAbilityFromEditor(bool state) => abilityEnabled = state;
    public void enableOrDisableAllAbilitiesCanBeShownOnWheelFromEditor(bool state) => abilityCanBeShownOnWheelSelection = state;
}
