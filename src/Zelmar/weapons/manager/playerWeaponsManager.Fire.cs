/*
 * Turns the fire button into trigger pulls for a single weapon or for the two hands of a pair. A
 * press marks its trigger as held and starts a routine that calls hold at physics steps; both
 * press and hold go through raiseWeapon, which may first draw or aim, and reach the weapon through
 * pull. A release does its clean-up even when input is blocked, so that a held flag or free fire
 * doesn't outlive the button. The shooting flags that pull sets are also read by the weapon sway
 * and by melee blows.
 */
namespace Zelmar;

/// <summary>From the fire button to the weapon's trigger, for a single weapon and for each hand of a pair.</summary>
public partial class playerWeaponsManager
{
    /// <summary>
    /// While false, presses and held steps are ignored, but a release still cleans up.
    /// </summary>
    public bool fireWeaponsInputActive = true;
    /// <summary>Off while the weapon points at something that must not be shot.</summary>
    public bool shootWeaponEnabled = true;
    /// <summary>
    /// When off, the fire button cannot fetch a weapon that is put away, because
    /// triggerReachesWeapon then asks for one already carried.
    /// </summary>
    public bool drawWeaponIfFireButtonPressed;

    // read by every shot
    public LayerMask targetToDamageLayer;
    public LayerMask targetForScorchLayer;
    public bool useCustomLayerToCheck;
    public LayerMask customLayerToCheck;
    public bool useCustomIgnoreTags;
    public List<string> customTagsToIgnoreList = new();
    public bool useCameraShakeOnShootEnabled;

    /// <summary>
    /// Set by pull when the trigger goes down with rounds in the clip and no reload running. An
    /// automatic weapon's flag is worked out again at each held step, so it falls once the clip is
    /// empty.
    /// </summary>
    public bool shootingRightWeapon;
    public bool shootingLeftWeapon;
    /// <summary>
    /// The held flags follow the button, not the shots: they can be true while the weapon is still
    /// being drawn or aimed. Change them through setHeld, which keeps flag and routine in step.
    /// </summary>
    public bool holdShootActive;
    public bool holdRightShootActive;
    public bool holdLeftShootActive;

    /// <summary>For that many seconds after a quick draw the trigger does not raise the weapon.</summary>
    const float settleAfterDraw = 0.2f;

    enum trigger { single, right, left }

    /// <summary>
    /// One handle for each trigger, so one hand of a pair can let go while the other keeps firing.
    /// </summary>
    Routine holdShootWeaponCoroutine;
    Routine holdShootRightWeaponCoroutine;
    Routine holdShootLeftWeaponCoroutine;

    IKWeaponSystem weaponOf(trigger which) => which switch
    {
        trigger.right => currentRightIKWeapon,
        trigger.left => currentLeftIkWeapon,
        _ => currentIKWeapon,
    };

    static trigger handOf(bool isRightWeapon) => isRightWeapon ? trigger.right : trigger.left;

    // ---- the button

    /// <summary>The fire button went down (true) or up.</summary>
    public void inputHoldOrReleaseShootWeapon(bool holdingButton) => pressOrRelease(trigger.single, holdingButton);
    public void inputHoldOrReleaseShootRightWeapon(bool holdingButton) => holdOrReleaseShootRightOrLeftDualWeapon(holdingButton, true);
    public void inputHoldOrReleaseShootLeftWeapon(bool holdingButton) => holdOrReleaseShootRightOrLeftDualWeapon(holdingButton, false);

    public void holdOrReleaseShootRightOrLeftDualWeapon(bool holdingButton, bool isRightWeapon) =>
        pressOrRelease(handOf(isRightWeapon), holdingButton);

    /// <summary>One physics step of a held button.</summary>
    public void inputHoldShootWeapon() => hold(trigger.single);
    public void inputHoldShootRightWeapon() => holdShootRightOrLeftDualWeapon(isRightWeapon: true);
    public void inputHoldShootLeftWeapon() => holdShootRightOrLeftDualWeapon(isRightWeapon: false);
    public void holdShootRightOrLeftDualWeapon(bool isRightWeapon) => hold(handOf(isRightWeapon));

    /// <summary>
    /// The comparison pairs trigger and mode: with a pair in use only right and left pass,
    /// otherwise only single. A single press while usingDualWeapon is true gives true == false and
    /// is ignored.
    /// </summary>
    bool listensTo(trigger which) =>
        generalWeaponsInputActive && fireWeaponsInputActive && shootWeaponEnabled &&
        usingDualWeapon == (which != trigger.single) && canUseWeaponsInput();

    /// <summary>
    /// In third person a carried weapon must already be aimed or be allowed to fire without aiming.
    /// drawWeaponIfFireButtonPressed lets the button through in any stance; raiseWeapon then
    /// decides whether the weapon is ready.
    /// </summary>
    bool triggerReachesWeapon =>
        cursorLocked && !weaponsAreMoving() &&
        (drawWeaponIfFireButtonPressed || carryingWeaponInFirstPerson ||
            carryingWeaponInThirdPerson && (aimingInThirdPerson || canFireWeaponsWithoutAiming));

    void pressOrRelease(trigger which, bool pressed)
    {
        // A release isn't filtered by listensTo here; release makes that test itself and cleans up
        // either way.
        if (!pressed) release(which);
        else if (listensTo(which))
        {
            setHeld(which, true);
            // Weapons that fire while held are left to the routine, which pulls at the next
            // physics step. The others get their single pull here, and only if the weapon is ready
            // at the moment of the press.
            if (raiseWeapon(which) && !firesWhileHeld(weaponOf(which))) pull(which, true);
        }
    }

    void hold(trigger which)
    {
        // Blocked input or a reload ends the hold instead of pausing it, so the loop does not
        // resume by itself when the reload is over. The reload matters only for a trigger marked
        // as held, since this method can also be called directly.
        if (!listensTo(which) || isHeld(which) && weaponOf(which).isReloadingWeapon())
        {
            setHeld(which, false);
            return;
        }
        if (!raiseWeapon(which)) return;

        var weapon = weaponOf(which);
        // An automatic weapon is pulled again at each step. A non-automatic one only has its hold
        // ability checked, and an automatic one with bursts gets neither.
        if (firesWhileHeld(weapon)) pull(which, true);
        else if (!weapon.weaponSystemManager.weaponSettings.automatic) weapon.weaponSystemManager.checkWeaponAbilityHoldButton();
    }

    /// <summary>A burst runs by itself from the press.</summary>
    static bool firesWhileHeld(IKWeaponSystem weapon) =>
        weapon.weaponSystemManager.weaponSettings is { automatic: true, useBurst: false };

    /// <summary>Draws or aims, as far as the trigger may.</summary>
    /// <returns>Whether the weapon is ready to fire.</returns>
    bool raiseWeapon(trigger which)
    {
        if (!triggerReachesWeapon) return false;

        // While the nav mesh moves the character, the trigger neither draws nor aims; only the
        // readiness test below applies.
        if (!playerManager.playerNavMeshEnabled)
        {
            if (!isUsingWeapons())
            {
                // The step that draws never fires. The button stays held, so later steps come back
                // here until the weapon is out, and the motion test keeps them from toggling a
                // draw that is under way.
                if (!currentWeaponIsMoving()) drawOrKeepWeaponInput();
                return false;
            }
            if (carryingWeaponInThirdPerson && !aimingInThirdPerson && canFireWeaponsWithoutAiming) beginFreeFire();
        }

        // First person needs no aim. Third person also waits for the hands to be in position,
        // which for a pair is asked of the hand that fires.
        if (carryingWeaponInFirstPerson) return true;
        return aimingInThirdPerson &&
            (which == trigger.single ? currentWeaponWithHandsInPosition() : currentDualWeaponWithHandsInPosition(which == trigger.right));
    }

    void beginFreeFire()
    {
        // On the move, the aim is marked as begun by the trigger, so that endFreeFire can undo it.
        // Standing still sets only the 2.5D flag and aims.
        if (playerManager.isPlayerMovingOn3dWorld())
        {
            enableFreeFireModeState();
            aimingWeaponFromShooting = true;
            aimModeInputPressed = false;
            // With quick draw, a weapon drawn at 10.0 s is not aimed at 10.1 s but can be at 10.3
            // s, when a held step gets here again. The free fire state is already set by then.
            if (useQuickDrawWeapon && Time.Now <= lastTimeDrawWeapon + settleAfterDraw) return;
        }
        else checkToKeepWeaponAfterAimingWeaponFromShooting2_5d = true;

        aimCurrentWeaponInput();
    }

    /// <summary>
    /// The fire button comes up. Even if the weapon may not hear of it now, whatever the press began ends here, since there is no second
    /// release.
    /// </summary>
    void release(trigger which)
    {
        // If the weapon may not hear of the release, its shooting flag is still cleared, or the
        // weapon would count as firing from then on.
        if (listensTo(which) && triggerReachesWeapon) pull(which, false);
        else shootingFlag(which) = false;

        setHeld(which, false);
        // Read after setHeld has cleared this trigger. If the right hand lets go while the left is
        // held, free fire goes on until the left is released too.
        var otherHandFires = holdRightShootActive || holdLeftShootActive;
        if (!holdShootActive && !otherHandFires) endFreeFire();
    }

    /// <summary>An aim that the trigger has begun lingers, so that the weapon isn't lowered between two shots.</summary>
    void endFreeFire()
    {
        // The second case is a release before the aim came about, for instance within the settling
        // time after a quick draw: there is nothing to linger, so free fire is switched off at
        // once.
        if (aimingWeaponFromShooting && aimingInThirdPerson) setFreeFireLingers(true);
        else if (aimingWeaponFromShooting) disableFreeFireModeState();
        aimingWeaponFromShooting = false;
        if (usingFreeFireMode) setUsingFreeFireMode(false);
    }

    // ---- held fire

    public void setHoldShootWeaponState(bool state) => setHeld(trigger.single, state);
    public void setHoldRightShootWeaponState(bool state) => setHeld(trigger.right, state);
    public void setHoldLeftShootWeaponState(bool state) => setHeld(trigger.left, state);
    /// <summary>
    /// These end the held loop and its flag only; letting the trigger go and ending free fire
    /// belong to release.
    /// </summary>
    public void stopUpdateHoldShootWeaponCoroutine() => setHeld(trigger.single, false);
    public void stopUpdateHoldRightShootWeaponCoroutine() => setHeld(trigger.right, false);
    public void stopUpdateHoldLeftShootWeaponCoroutine() => setHeld(trigger.left, false);

    /// <summary>
    /// Returns the field itself, not a copy, so that setHeld can assign through the call.
    /// holdRoutine and shootingFlag work the same way.
    /// </summary>
    ref bool isHeld(trigger which) =>
        ref which == trigger.single ? ref holdShootActive : ref which == trigger.right ? ref holdRightShootActive : ref holdLeftShootActive;

    ref Routine holdRoutine(trigger which) => ref which == trigger.single
        ? ref holdShootWeaponCoroutine
        : ref which == trigger.right ? ref holdShootRightWeaponCoroutine : ref holdShootLeftWeaponCoroutine;

    ref bool shootingFlag(trigger which) => ref which == trigger.single
        ? ref shootingSingleWeapon
        : ref which == trigger.right ? ref shootingRightWeapon : ref shootingLeftWeapon;

    void setHeld(trigger which, bool state)
    {
        // Stops the old routine before a new one starts; otherwise a second press without a
        // release would leave two loops pulling the same trigger.
        StopRoutine(holdRoutine(which));
        isHeld(which) = state;
        if (state) holdRoutine(which) = StartRoutine(keepHolding(which));
    }

    /// <summary>
    /// Has no exit of its own: setHeld stops it from outside, even when called from within hold.
    /// The wait comes first, so the press and the first held step don't coincide.
    /// </summary>
    IEnumerator keepHolding(trigger which)
    {
        while (true)
        {
            yield return Wait.PhysicsStep;
            hold(which);
        }
    }

    // ---- the trigger

    /// <summary>Presses or releases the trigger; whether a shot leaves is the weapon's affair.</summary>
    public void shootWeapon(bool state) => pull(trigger.single, state);

    public void shootDualWeapon(bool state, bool rightWeapon, bool shootBothWeapons)
    {
        // Without shootBothWeapons exactly one hand is pulled: right if rightWeapon is true, left
        // if not. With it, both are pulled, right first, and rightWeapon has no effect.
        if (rightWeapon || shootBothWeapons) pull(trigger.right, state);
        if (!rightWeapon || shootBothWeapons) pull(trigger.left, state);
    }

    void pullEveryTrigger(bool state)
    {
        if (usingDualWeapon) shootDualWeapon(state, rightWeapon: false, shootBothWeapons: true);
        else shootWeapon(state);
    }

    void pull(trigger which, bool state)
    {
        // Comes before the guard, so a release clears the flag even if the character is busy or
        // the hand is empty.
        if (!state) shootingFlag(which) = false;
        var weapon = weaponOf(which);
        if (playerCurrentlyBusy || !weapon) return;

        var firing = weapon.weaponSystemManager;
        if (!state)
        {
            firing.shootWeapon(isThirdPersonView, false);
            return;
        }
        // A running burst ignores further presses; a release has already been passed on above.
        if (firing.isShootingBurst()) return;

        if (weapon.cursorHidden)
        {
            enableOrDisableGeneralWeaponCursor(true);
            weapon.cursorHidden = false;
        }
        disablePlayerRunningState();
        // Taken before the shot, so a clip of 1 counts as shooting whatever the shot does to it.
        // With an empty clip the flag stays false, but the weapon still gets the press.
        shootingFlag(which) = !firing.reloading && firing.getWeaponClipSize() > 0;
        firing.shootWeapon(isThirdPersonView, true);

        setLastTimeFired();
        setLastTimeUsed();
        firing.checkWeaponAbilityHoldButton();
    }

    // ---- a blow with the weapon

    public void useMeleeAttack()
    {
        foreach (var weapon in weaponsInHand)
            if (canStrikeWith(weapon)) weapon.walkOrMeleeAttackWeaponPosition();
    }

    /// <summary>The moment of contact of an animated blow.</summary>
    public void checkMeleeAttackExternally()
    {
        foreach (var weapon in weaponsInHand)
            if (canStrikeWith(weapon)) weapon.checkMeleeAttackExternally();
    }

    /// <summary>
    /// A weapon that is firing cannot strike. Only a single weapon in third person must also have
    /// the hands in position to aim.
    /// </summary>
    bool canStrikeWith(IKWeaponSystem weapon) =>
        !isShooting(weapon) && (usingDualWeapon || carryingWeaponInFirstPerson || weapon.isWeaponHandsOnPositionToAim());

    public void stopAllCoroutinesOnDeath()
    {
        StopRoutine(weaponMessageCoroutine);
        // Hidden here directly, so the window does not depend on the stopped routine to close it.
        show(weaponsMessageWindow, false);
        stopChangeWeaponsCameraFovCoroutine();
        stopDisableWeaponsHUDAfterDelay();
        stopSetExtraRotationCoroutine();
        stopUpdateHoldShootWeaponCoroutine();
        stopUpdateHoldRightShootWeaponCoroutine();
        stopUpdateHoldLeftShootWeaponCoroutine();
    }
}
