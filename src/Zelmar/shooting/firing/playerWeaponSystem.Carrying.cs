namespace Zelmar;

/// <summary>Being drawn, aimed and put away, the buttons besides the trigger, wear, and the display on the weapon.</summary>
public partial class playerWeaponSystem
{
    bool carryingWeaponPreviously;

    public bool carryingWeapon() => carryingWeaponInThirdPerson || carryingWeaponInFirstPerson;
    public bool isAimingWeapon() => aimingInThirdPerson || aimingInFirstPerson;

    static void raise(bool used, EventList happening)
    {
        if (used) happening.Invoke();
    }

    public void setWeaponCarryState(bool thirdPersonCarry, bool firstPersonCarry)
    {
        carryingWeaponPreviously = carryingWeapon();
        carryingWeaponInThirdPerson = thirdPersonCarry;
        carryingWeaponInFirstPerson = firstPersonCarry;

        checkParableTrayectory(usingThirdPerson: false, usingFirstPerson: firstPersonCarry);
        checkWeaponAbility(keyDown: false);
        weaponSettings.raiseDrawEvents(inFirstPerson, thirdPersonCarry, firstPersonCarry);
        playDrawOrKeepSound();

        var poses = IKWeaponManager.thirdPersonWeaponInfo;
        if (!poses.useNewIdleID) return;
        if (carryingWeapon()) weaponsManager.setPlayerControllerCurrentIdleIDValue(poses.newIdleID);
        else if (carryingWeaponPreviously) weaponsManager.setPlayerControllerCurrentIdleIDValue(0);
    }

    public void setWeaponCarryStateAtOnce(bool state) => carryingWeaponInThirdPerson = carryingWeaponInFirstPerson = state;

    public void setWeaponAimState(bool thirdPersonAim, bool firstPersonAim)
    {
        aimingInThirdPerson = thirdPersonAim;
        aimingInFirstPerson = firstPersonAim;

        if (isAimingWeapon() && magazineIsSpent && weaponSettings.autoReloadWhenClipEmpty && aimHasSettled) manualReload();

        if (carryingWeaponInFirstPerson) checkParableTrayectory(usingThirdPerson: false, usingFirstPerson: !aimingInFirstPerson);
        if (carryingWeaponInThirdPerson)
        {
            checkParableTrayectory(aimingInThirdPerson, usingFirstPerson: false);
            checkWeaponAbility(keyDown: false);
        }

        if (isAimingWeapon()) lastTimeAimWeapon = Time.Now;
        else if (homing.hasTargets) homing.end(weaponsManager.playerScreenObjectivesManager);

        checkWeaponAimEvents();
        checkSniperSightUsedOnWeapon();
    }

    public void checkWeaponAimEvents() => weaponSettings.raiseAimEvents(inFirstPerson, aimingInThirdPerson, aimingInFirstPerson);

    public void checkSniperSightUsedOnWeapon()
    {
        if (inFirstPerson ? weaponSettings.sniperSightFirstPersonEnabled : weaponSettings.sniperSightThirdPersonEnabled)
            IKWeaponManager.checkSniperSightUsedOnWeapon(inFirstPerson ? aimingInFirstPerson : aimingInThirdPerson);
    }

    public void setCurrentWeaponState(bool state)
    {
        currentWeapon = state;
        if (!state) lastTimeWeaponActive = Time.Now;

        if (!(state ? useAbilitiesListToEnableOnWeapon : useAbilitiesListToDisableOnWeapon)) return;
        var abilities = state ? abilitiesListToEnableOnWeapon : abilitiesListToDisableOnWeapon;
        ZLM_Utils.enableOrDisableAbilityGroupByName(playerControllerGameObject.Transform, state, abilities);
    }

    public void setUsingDualWeaponState(bool state)
    {
        usingDualWeapon = state;
        if (!state) raise(useEventOnSetSingleWeapon, eventOnSetSingleWeapon);
    }

    public void setUsingRightHandDualWeaponState(bool state)
    {
        usingRightHandDualWeapon = state;
        raise(useEventOnSetDualWeapon, state ? eventOnSetRightWeapon : eventOnSetLeftWeapon);
    }

    public void checkEventsOnWeaponActivatedOrDeactivated(bool state)
    {
        if (state) raise(weaponSettings.useEventOnWeaponActivated, weaponSettings.eventOnWeaponActivated);
        else raise(weaponSettings.useEventOnWeaponDeactivated, weaponSettings.eventOnWeaponDeactivated);
    }

    // ---- abilities and further buttons

    public void checkWeaponAbility(bool keyDown) => weaponSettings.raiseAbilityEvent(keyDown);

    public void checkWeaponAbilityHoldButton() =>
        raise(weaponSettings.weaponWithAbility && weaponSettings.useHoldButton, weaponSettings.holdButtonAction);

    public bool canUseSecondaryAction() => !weaponSettings.useSecondaryActionsOnlyAimingThirdPerson || readyToFire;

    public void activateSecondaryAction() => raiseSecondary(weaponSettings.useSecondaryAction, weaponSettings.secondaryAction);

    public void activateSecondaryActionOnDownPress() =>
        raiseSecondary(weaponSettings.useSecondaryActionOnDownPress, weaponSettings.secondaryActionOnDownPress);

    public void activateSecondaryActionOnUpPress() =>
        raiseSecondary(weaponSettings.useSecondaryActionOnUpPress, weaponSettings.secondaryActionOnUpPress);

    public void activateSecondaryActionOnUpHold() =>
        raiseSecondary(weaponSettings.useSecondaryActionOnHoldPress, weaponSettings.secondaryActionOnHoldPress);

    void raiseSecondary(bool used, EventList happening) => raise(used && canUseSecondaryAction(), happening);

    public void activateForwardAcion() => raiseAsMove(weaponSettings.useForwardActionEvent, weaponSettings.forwardActionEvent);
    public void activateBackwardAcion() => raiseAsMove(weaponSettings.useBackwardActionEvent, weaponSettings.backwardActionEvent);

    void raiseAsMove(bool used, EventList happening)
    {
        if (!used) return;
        happening.Invoke();
        IKWeaponManager.setLastTimeMoved();
    }

    // ---- wear

    bool wears => useObjectDurability && mainDurabilityInfo;

    public void checkDurabilityOnAttack()
    {
        if (!wears || !weaponsManager.checkDurabilityOnObjectEnabled) return;
        mainDurabilityInfo.addOrRemoveDurabilityAmountToObjectByName(-durabilityUsedOnAttack, setAmountAsCurrentValue: false);
        if (mainDurabilityInfo.isDurabilityEmpty()) weaponsManager.checkEventOnEmptyDurability();
    }

    public void breakFullDurabilityOnCurrentWeapon()
    {
        if (!wears || !weaponsManager.checkDurabilityOnObjectEnabled) return;
        mainDurabilityInfo.breakFullDurability();
        weaponsManager.checkEventOnEmptyDurability();
    }

    /// <summary>-1 for a weapon that does not wear.</summary>
    public float getDurabilityAmount() => wears ? mainDurabilityInfo.getDurabilityAmount() : -1;

    public void setDurabilityUsedOnAttackValue(float newValue) => durabilityUsedOnAttack = newValue;

    public void updateDurabilityAmountState()
    {
        if (wears) mainDurabilityInfo.updateDurabilityAmountState();
    }

    public void initializeDurabilityValue(float newAmount)
    {
        if (wears) mainDurabilityInfo.initializeDurabilityValue(newAmount);
    }

    public void repairObjectFully()
    {
        if (wears) mainDurabilityInfo.repairObjectFully();
    }

    public void setObjectNameFromEditor(string newName)
    {
        if (wears) mainDurabilityInfo.setObjectNameFromEditor(newName);
    }

    public void setDurabilityAmountFromEditor(float newAmount)
    {
        if (wears) mainDurabilityInfo.setDurabilityAmountFromEditor(newAmount);
    }

    public void setMaxDurabilityAmountFromEditor(float newAmount)
    {
        if (wears) mainDurabilityInfo.setMaxDurabilityAmountFromEditor(newAmount);
    }

    // ---- the display on the weapon itself

    public SceneObject getWeaponHUDGameObject() => weaponSettings.HUD;

    public void enableHUD(bool state)
    {
        var settings = weaponSettings;
        if (!settings.HUD) return;
        if (!settings.useHUD)
        {
            settings.HUD.SetActive(false);
            return;
        }

        var shownInPair = carryingWeaponInThirdPerson && settings.useHUDDualWeaponThirdPerson ||
            carryingWeaponInFirstPerson && settings.useHUDDualWeaponFirstPerson;
        if (!usingDualWeapon || shownInPair) settings.HUD.SetActive(state);
        updateAmmoInfo();
    }

    public void enableHUDTemporarily(bool state)
    {
        if (weaponSettings.HUD && weaponSettings.useHUD) weaponSettings.HUD.SetActive(state);
    }

    public void changeHUDPosition(bool thirdPerson)
    {
        var settings = weaponSettings;
        if (!settings.HUD || !settings.useHUD || !(usingDualWeapon ? settings.changeHUDPositionDualWeapon : settings.changeHUDPosition))
            return;

        var anchor = (usingDualWeapon, usingRightHandDualWeapon) switch
        {
            (false, _) => thirdPerson ? settings.HUDTransformInThirdPerson : settings.HUDTransformInFirstPerson,
            (true, true) => thirdPerson ? settings.HUDRightHandTransformThirdPerson : settings.HUDRightHandTransformFirstPerson,
            (true, false) => thirdPerson ? settings.HUDLeftHandTransformThirdPerson : settings.HUDLeftHandTransformFirstPerson,
        };
        if (anchor && settings.ammoInfoHUD) settings.ammoInfoHUD.Transform.Position = anchor.Position;
    }
}
