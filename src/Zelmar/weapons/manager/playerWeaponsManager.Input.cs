/*
 * Turns button events into orders for the weapons: a handler checks its gate, returns without
 * effect if that is shut, and otherwise passes the order to the weapons in hand or to the drawing,
 * changing and dropping methods. The gates build on each other, from the general switch, through a
 * state in which weapons can be used, to a weapon that is actually out. Dropping keeps its time
 * and force between press, hold and release, so those calls must come in that order. Freeing the
 * pointer takes parts of the screen through characterHold, and locking it gives them back.
 */
using part = Zelmar.characterHold.hold;

namespace Zelmar;

/// <summary>Every button but the one that fires.</summary>
public partial class playerWeaponsManager
{
    /// <summary>
    /// Shuts the button handlers only. Methods such as setAimWeaponState, setNextOrPreviousWeapon
    /// and lockOrUnlockCursor don't read it, so code that calls them directly still gets through.
    /// </summary>
    public bool generalWeaponsInputActive = true;
    /// <summary>Some weapons free the pointer, to press what they show.</summary>
    public bool cursorLocked = true;

    /// <summary>A drop button held for less than that throws without the charge.</summary>
    const float dropTapTime = 0.2f;

    /// <summary>
    /// Doesn't ask for a weapon to be out, only for one to be selected or a pair to be in use; that
    /// is what lets the aim button draw a weapon that is still put away.
    /// </summary>
    public bool canUseWeaponsInput() =>
        canMove && weaponsModeActive && !playerCurrentlyBusy && anyWeaponAvailable && (currentWeaponIsSelected || usingDualWeapon) &&
        !playerManager.usingGenericModelActive && canUseInput();

    public bool canUseCarriedWeaponsInput() => canUseWeaponsInput() && isUsingWeapons();

    bool hearsCarriedInput => generalWeaponsInputActive && canUseCarriedWeaponsInput();

    public void inputReloadWeapon()
    {
        if (!hearsCarriedInput) return;
        foreach (var weapon in weaponsInHand) weapon.weaponSystemManager.manualReload();
    }

    public void inputWeaponMeleeAttack()
    {
        if (hearsCarriedInput && shootWeaponEnabled) useMeleeAttack();
    }

    public void inputSetCurrentWeaponAsOneOrTwoHandsWield()
    {
        // The gate accepts either a selected weapon or a pair. With the pair ruled out here,
        // currentWeaponIsSelected must hold before the next line reads currentIKWeapon.
        if (!hearsCarriedInput || usingDualWeapon || !isThirdPersonView || isAimingWeapons()) return;
        if (currentIKWeapon.isReloadingWeapon() || currentIKWeapon.moving) return;

        Log.WriteIf(showDebugLog, "change hand");
        if (currentIKWeapon.usingWeaponAsOneHandWield) setCurrentWeaponAsTwoHandsWield();
        else setCurrentWeaponAsOneHandWield();
    }

    public void inputEditWeaponAttachments()
    {
        if (generalWeaponsInputActive && openWeaponAttachmentsMenuEnabled && !openWeaponAttachmentsMenuPaused)
            editWeaponAttachmentsByCheckingBusyState();
    }

    // ---- aiming

    bool hearsAimInput => generalWeaponsInputActive && playerCanAIm() && canUseWeaponsInput();

    /// <summary>For a button that aims while it is held.</summary>
    public void inputStartOrStopAimWeapon(bool aimingWeapon)
    {
        // A held button doesn't aim a pair, while the toggle in inputAimWeapon has no such
        // exception.
        if (hearsAimInput && !usingDualWeapon) setAimWeaponState(aimingWeapon);
    }

    public void setAimWeaponState(bool aimingWeapon)
    {
        // Remembered before anything else, so the wish to aim is kept even if no weapon is out and
        // drawToAim refuses.
        aimModeInputPressed = aimingWeapon;
        // In free fire mode a release (aimingWeapon false) still passes true, so the weapon stays
        // aimed.
        if (isUsingWeapons()) aimCurrentWeapon(usingFreeFireMode || aimingWeapon);
        else if (aimingWeapon) drawToAim();
    }

    /// <summary>For a button that toggles.</summary>
    public void inputAimWeapon()
    {
        if (!hearsAimInput) return;

        // Flips with each press that is heard, also when free fire mode below asks for aiming
        // whatever the new value is.
        aimModeInputPressed = !aimModeInputPressed;
        if (!isUsingWeapons()) drawToAim();
        else if (isThirdPersonView && isUsingFreeFireMode()) aimCurrentWeapon(true);
        else aimCurrentWeaponInput();
    }

    void drawToAim()
    {
        if (!drawAndAimWeaponIfFireButtonPressed || !isThirdPersonView || !currentWeaponIsSelected || weaponsAreMoving()) return;
        quickDrawWeaponThirdPersonAction();
        aimCurrentWeaponInput();
    }

    // ---- drawing and changing

    public void inputDrawWeapon()
    {
        if (!generalWeaponsInputActive || !freeToUseWeapons || !currentWeaponIsSelected) return;
        if (usingDualWeapon || currentIKWeapon.moving || changingWeapon) return;

        drawSelectedWeapon();
        // Comes after the draw, so that anything pending in the two flags at that point is dropped
        // as well and no second draw or put-away follows by itself.
        disableFreeFireModeState();
        drawWhenItIsReady = keepWhenItIsReady = false;
    }

    /// <summary>Half a pair brings the other half; any other weapon is drawn, or put away if it is out.</summary>
    void drawSelectedWeapon()
    {
        var weapon = currentIKWeapon;
        if (!weapon.weaponConfiguredAsDualWeapon)
        {
            drawOrKeepWeaponInput();
            return;
        }

        Log.WriteIf(showDebugLog,
            $"weapon to draw {weapon.getWeaponSystemName()}configured as dual weapon with {weapon.linkedDualWeaponName}");
        // The slot follows the half that is selected, not its partner, which may lie on another
        // key.
        chooseDualWeaponIndex = weapon.getWeaponSystemKeyNumber();
        changeToPairOf(weapon);
    }

    /// <summary>
    /// Only for a pair that is at rest: a press during a movement or during another change of pair
    /// is dropped, not queued.
    /// </summary>
    bool hearsPairInput =>
        generalWeaponsInputActive && usingDualWeapon && freeToUseWeapons && !currentWeaponIsMoving() && !changingDualWeapon;

    public void inputDrawRightWeapon()
    {
        if (hearsPairInput) keepDualWeaponAndDrawSingle(drawRightWeaponActive: true);
    }

    public void inputDrawLeftWeapon()
    {
        if (hearsPairInput) keepDualWeaponAndDrawSingle(drawRightWeaponActive: false);
    }

    /// <summary>
    /// Shares the path of the right-hand button: the pair is put away, its link is cut and the
    /// right weapon is the one wished for next.
    /// </summary>
    public void inputKeepDualWeapons() => inputDrawRightWeapon();

    public void inputNextOrPreviousWeaponByButton(bool setNextWeapon)
    {
        if (changeWeaponsWithKeysActive) inputStepToWeapon(setNextWeapon);
    }

    public void inputNextOrPreviousWeapnByMouse(bool setNextWeapon)
    {
        if (changeWeaponsWithMouseWheelActive) inputStepToWeapon(setNextWeapon);
    }

    void inputStepToWeapon(bool setNextWeapon)
    {
        // The check for a running action belongs to the buttons alone; setNextOrPreviousWeapon
        // makes its own checks of the weapon state.
        if (generalWeaponsInputActive && !isActionActiveInPlayer()) setNextOrPreviousWeapon(setNextWeapon);
    }

    public void setNextOrPreviousWeapon(bool setNextWeapon)
    {
        if (freeToUseWeapons && currentWeaponIsSelected && readyToChangeWeapon)
            stepToWeapon(upwards: setNextWeapon, isDroppingWeapon: false, onlyWithSeveral: true);
    }

    // ---- dropping

    public void inputPressDownOrReleaseDropWeapon(bool holdingButton)
    {
        // Stands before the gate on purpose: if the weapon can no longer be used when the button
        // comes up, the charge must not stay switched on.
        holdingDropButtonToIncreaseForce &= hearsCarriedInput;
        if (!hearsCarriedInput) return;

        if (holdingButton)
        {
            // A press starts the clock and an empty charge. With charging switched off the weapon
            // is dropped right here, and the release has nothing left to drop.
            lastTimeHoldDropButton = Time.Now;
            holdingDropButtonToIncreaseForce = holdDropButtonToIncreaseForce;
            currentDropForce = 0;
            if (!holdDropButtonToIncreaseForce) dropWeapon();
            return;
        }

        // Pressed at 10.0 and released at 10.1, the release comes before 10.2 and counts as a tap;
        // at 0.2 seconds or more it is a hold. Only the flag is cleared, currentDropForce keeps
        // what it gathered, so this must happen before dropWeapon is called.
        if (Time.Now < lastTimeHoldDropButton + dropTapTime) holdingDropButtonToIncreaseForce = false;
        if (holdDropButtonToIncreaseForce) dropWeapon();
        holdingDropButtonToIncreaseForce = false;
    }

    public void inputHoldDropWeapon()
    {
        // Meant to be called every frame while the button is down. Scaling by Time.Delta makes the
        // growth independent of the frame rate: a speed of 10 gives 5 after half a second, and it
        // stops at maxDropForce.
        if (hearsCarriedInput && holdDropButtonToIncreaseForce)
            currentDropForce = Maths.Clamp(currentDropForce + dropIncreaseForceSpeed * Time.Delta, 0, maxDropForce);
    }

    // ---- what a weapon can do besides

    public void inputActivateSecondaryAction()
    {
        if (hearsCarriedInput) activateSecondaryAction();
    }

    public void inputActivateSecondaryActionOnPressDown()
    {
        if (hearsCarriedInput) activateSecondaryActionOnDownPress();
    }

    public void inputActivateSecondaryActionOnPressUp()
    {
        if (hearsCarriedInput) activateSecondaryActionOnUpPress();
    }

    public void inputActivateSecondaryActionOnPressHold()
    {
        if (hearsCarriedInput) activateSecondaryActionOnUpHold();
    }

    /// <summary>
    /// These six have no gate of their own; the buttons check first, and other callers must decide
    /// for themselves. The lambdas are static and capture nothing, so a call made every frame
    /// allocates no closure.
    /// </summary>
    public void activateSecondaryAction() => tellWeaponsInHand(static firing => firing.activateSecondaryAction());
    public void activateSecondaryActionOnDownPress() => tellWeaponsInHand(static firing => firing.activateSecondaryActionOnDownPress());
    public void activateSecondaryActionOnUpPress() => tellWeaponsInHand(static firing => firing.activateSecondaryActionOnUpPress());
    public void activateSecondaryActionOnUpHold() => tellWeaponsInHand(static firing => firing.activateSecondaryActionOnUpHold());
    public void activateForwardAcion() => tellWeaponsInHand(static firing => firing.activateForwardAcion());
    public void activateBackwardAcion() => tellWeaponsInHand(static firing => firing.activateBackwardAcion());

    void tellWeaponsInHand(Action<playerWeaponSystem> order)
    {
        foreach (var weapon in weaponsInHand) order(weapon.weaponSystemManager);
    }

    // ---- the pointer

    public void inputLockOrUnLockCursor()
    {
        // Narrower than canUseWeaponsInput: it doesn't ask about playerCurrentlyBusy or
        // canUseInput, so the pointer can be toggled while other buttons are refused.
        if (!generalWeaponsInputActive || !canMove || !weaponsModeActive || !anyWeaponAvailable) return;

        // One weapon of a pair that allows it is enough, and each view has its own permission.
        var weaponAllows = carryingWeaponInFirstPerson && weaponsInHand.any(static weapon => weapon.canUnlockCursor) ||
            carryingWeaponInThirdPerson && weaponsInHand.any(static weapon => weapon.canUnlockCursorOnThirdPerson);
        if (!weaponAllows || !usingDualWeapon && !currentWeaponIsSelected) return;

        if (!playerManager.usingDevice && !playerManager.usingSubMenu && !editingWeaponAttachments) lockOrUnlockCursor(!cursorLocked);
    }

    public bool isCursorLocked() => cursorLocked;

    public void lockCursorAgain()
    {
        if (!cursorLocked) lockOrUnlockCursor(true);
    }

    public void lockOrUnlockCursor(bool state)
    {
        // True means locked. The pause manager's device state and the pointer below take the
        // opposite value, so take care with the negations when changing this.
        cursorLocked = state;
        changeCameraStateInPauseManager(state);
        if (pauseManager) pauseManager.usingDeviceState(!state);
        restartIdleTime();
        givePointerToPlayer(!state, hidesHUD: weaponsInHand.any(static weapon => weapon.disableHUDWhenCursorUnlocked));
    }

    /// <summary>The screen as a menu wants it: a pointer in place of the reticles, and nothing that moves by itself.</summary>
    void givePointerToPlayer(bool state, bool hidesHUD)
    {
        enableOrDisableGeneralWeaponCursor(!state);
        if (grabObjectsManager) grabObjectsManager.enableOrDisableGeneralCursorFromExternalComponent(!state);
        // The whole HUD is taken only if a weapon in hand asks for it, but it is always named when
        // giving back: hidesHUD is worked out anew on each call, and the weapons in hand may have
        // changed since the pointer was freed.
        const part screen = part.cursor | part.headBob | part.menu | part.marks | part.touchZones | part.touchControls;
        if (state) characterHold.of(SceneObject).take(this, hidesHUD ? screen | part.wholeHUD : screen);
        else characterHold.of(SceneObject).giveBack(this, screen | part.wholeHUD);
    }
}
