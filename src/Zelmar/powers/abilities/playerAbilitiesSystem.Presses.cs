namespace Zelmar;

/// <summary>The way from the ability button to the current ability.</summary>
public partial class playerAbilitiesSystem
{
    public bool inputPaused;
    /// <summary>Using a device does not count as being busy.</summary>
    public bool pauseCheckUsingDeviceOnAbilityInput;
    public bool playerCurrentlyBusy;
    /// <summary>The ability button is held.</summary>
    public bool abilityInputInUse;
    /// <summary>Nothing reaches the ability until the button has come up.</summary>
    public bool cancellingCurrentAbilityPress;
    /// <summary>The ability that was told of the press. It is told of its end, too, whatever comes between.</summary>
    abilityInfo pressedAbility;

    bool takesInput => !inputPaused && canUseInput();

    internal bool isOffInThisView => disableAbilitySystemOnFirstPerson && mainPlayerController.isPlayerOnFirstPerson();
    /// <summary>The current ability may have been taken from the character.</summary>
    public bool hasCurrentAbility => currentAbilityInfo && currentAbilityInfo.abilityEnabled;
    bool takesPresses => abilitiesSystemEnabled && !isOffInThisView && hasCurrentAbility;

    public bool canUseInput() => !mainPlayerController.closeCombatAttackInProcess;
    public bool isActionActive() => mainPlayerController.isActionActive();
    public bool isAbilityInputInUse() => abilityInputInUse;

    public bool playerIsBusy() =>
        mainPlayerController.usingDevice && !pauseCheckUsingDeviceOnAbilityInput || mainPlayerController.usingSubMenu ||
        mainPlayerController.playerMenuActive || isActionActive();

    bool checkBusy() => playerCurrentlyBusy = playerIsBusy();

    public bool checkIfAbilityCanBeActivated() =>
        currentAbilityInfo && (!currentAbilityInfo.canBeUsedOnlyOnGround || mainPlayerController.isPlayerOnGround());

    public void cancelPressAbility() => cancellingCurrentAbilityPress = true;
    public void setInputPausedState(bool state) => inputPaused = state;
    public void setPauseCheckUsingDeviceOnAbilityInputState(bool state) => pauseCheckUsingDeviceOnAbilityInput = state;
    public void togglePauseCheckUsingDeviceOnAbilityInputState() => pauseCheckUsingDeviceOnAbilityInput ^= true;

    // ---- the three phases of a press: whoever is told of its beginning is told of its end

    public void pressDownUseCurrentAbility()
    {
        var ability = currentAbilityInfo;
        if (!takesPresses || cancellingCurrentAbilityPress) return;
        var wasOn = ability.abilityCurrentlyActiveFromPressDown;
        if (checkBusy() && !(ability.canUsePressDownInputIfPlayerBusy && wasOn)) return;
        if (!ability.useInputOnPressDown || !checkIfAbilityCanBeActivated() || !mayToggle(ability, wasOn)) return;

        // a fall or a ride has deactivated the ability, though it is still the chosen one
        if (!ability.isCurrentAbility)
        {
            ability.isCurrentAbility = true;
            ability.activateUpdateAbility();
        }

        if (ability.useEnergyOnPressDown && (!wasOn || !ability.useEnergyOnceOnPressDown)) checkAbilityUseEnergy();
        ability.abilityCurrentlyActiveFromPressDown = !wasOn;
        pressedAbility = ability;
        ability.useAbilityPressDown();
        if (ability.disableAbilityInputInUseStateOnPressDown) abilityInputInUse = false;
        ability.startTimers(ability.abilityCurrentlyActiveFromPressDown, ability.useTimeLimitOnPressDown, ability.useCoolDownOnPressDown);
    }

    public void pressHoldUseCurrentAbility()
    {
        var ability = currentAbilityInfo;
        if (!takesPresses || cancellingCurrentAbilityPress || checkBusy()) return;
        if (!ability.useInputOnPressHold || !checkIfAbilityCanBeActivated() || !checkIfAbilityNeedsEnergy() || selectingAbility) return;

        if (ability.useEnergyOnPressHold) checkAbilityUseEnergy();
        pressedAbility = ability;
        ability.useAbilityPressHold();
    }

    public void pressUpUseCurrentAbility()
    {
        var wasTold = (bool)pressedAbility;
        var ability = wasTold ? pressedAbility : currentAbilityInfo;
        pressedAbility = null;
        if (cancellingCurrentAbilityPress)
        {
            cancellingCurrentAbilityPress = false;
            return;
        }

        if (!ability || !ability.useInputOnPressUp || !wasTold && (!takesPresses || checkBusy())) return;
        if (ability.checkIfInputPressDownBeforeActivateUp && !ability.abilityCurrentlyActiveFromPressDown) return;
        var wasOn = ability.abilityCurrentlyActiveFromPressUp;
        // a held ability ends in any case; a release that is paid for, or refused while the time limit runs, is a use of its own
        var onlyEnds = wasTold && !ability.useEnergyOnPressUp && (ability.useInputOnPressHold || !ability.refusesInput);
        if (!onlyEnds && !mayToggle(ability, wasOn)) return;

        if (ability.useEnergyOnPressUp && (wasOn || !ability.useEnergyOnceOnPressUp)) checkAbilityUseEnergy();
        ability.abilityCurrentlyActiveFromPressUp = !wasOn;
        ability.useAbilityPressUp();
        ability.startTimers(ability.abilityCurrentlyActiveFromPressUp, ability.useTimeLimitOnPressUp, ability.useCoolDownOnPressUp);
    }

    /// <summary>Switching off needs no energy.</summary>
    bool mayToggle(abilityInfo ability, bool isOn) =>
        !ability.isCoolingDown && !ability.refusesInput && (isOn || checkIfAbilityNeedsEnergy()) && !selectingAbility;

    // ---- for buttons and brains

    public void inputPressDownUseCurrentAbility()
    {
        if (!takesInput) return;
        abilityInputInUse = true;
        pressDownUseCurrentAbility();
    }

    public void inputPressHoldUseCurrentAbility()
    {
        if (takesInput) pressHoldUseCurrentAbility();
    }

    public void inputPressUpUseCurrentAbility()
    {
        abilityInputInUse = false;
        if (takesInput || pressedAbility) pressUpUseCurrentAbility();
    }

    public void inputSetNextAbility()
    {
        if (takesInput) setNextAbility();
    }

    public void inputSetPreviousAbility()
    {
        if (takesInput) setPreviousAbility();
    }

    public void inputSelectAndPressDownNewAbility(string abilityName)
    {
        if (!takesInput) return;
        setCurrentAbilityByName(abilityName);
        if (currentAbilityName == abilityName) inputPressDownUseCurrentAbility();
    }

    /// <summary>In passing: when the button comes up, the ability before it is current again.</summary>
    public void inputSelectAndPressDownNewSeparatedAbility(string abilityName)
    {
        if (!takesInput || !getAbilityByName(abilityName)) return;
        if (currentAbilityInfo && abilityName != previousAbilityActiveName) previousAbilityActiveName = currentAbilityInfo.Name;
        inputSelectAndPressDownNewAbility(abilityName);
    }

    public void inputSelectAndPressHoldNewSeparatedAbility() => inputPressHoldUseCurrentAbility();

    public void inputSelectAndPressUpNewSeparatedAbility()
    {
        inputPressUpUseCurrentAbility();
        checkPreviousAbilityActive();
    }

    public void inputSelectAndPressDownNewAbilityTemporally(string abilityName, bool abilityIsTemporallyActivated)
    {
        if (!abilityIsTemporallyActivated)
        {
            inputSelectAndPressDownNewAbility(abilityName);
            return;
        }
        inputSelectAndPressDownNewSeparatedAbility(abilityName);
        checkPreviousAbilityActive();
    }

    public void checkPreviousAbilityActive()
    {
        if (!takesInput || string.IsNullOrEmpty(previousAbilityActiveName)) return;
        setCurrentAbilityByNameWithoutChecks(previousAbilityActiveName);
        previousAbilityActiveName = "";
    }
}
