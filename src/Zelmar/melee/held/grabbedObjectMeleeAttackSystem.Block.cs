/*
 * Raises and lowers the guard and settles what a blocked hit brings. Input goes through
 * setBlockActiveState to raiseBlock or disableBlockState, which change the pose, the health
 * system's block settings, the events and the armor together. blockActive tells whether the guard
 * is up; blockActivePreviously remembers one that an attack or pause keeps down, and
 * raiseRememberedBlock brings it back after a short wait. The methods for healing, durability and
 * parry neither raise nor lower the guard.
 */
namespace Zelmar;

/// <summary>The guard, behind the weapon or behind a shield.</summary>
public partial class grabbedObjectMeleeAttackSystem
{
    const float blockReturnDelay = 0.3f;
    const float blockCancelTime = 0.3f, exitTimePulse = 0.2f;
    /// <summary>An attack that ended no longer ago can still be parried.</summary>
    const float parryGrace = 0.5f;

    public bool blockModeEnabled = true;
    public float generalBlockProtectionMultiplier = 1;
    public string mainMeleeCombatAxesInputName = "Grab Objects";
    public string mainMeleeCombatBlockInputName = "Block Attack";
    public string cancelBlockReactionStateName = "Disable Has Exit Time State";

    public bool checkDurabilityOnBlockEnabled;
    public float generalBlockDurabilityMultiplier = 1;
    public bool useEventOnDurabilityEmptyOnBlock;
    public EventList eventOnDurabilityEmptyOnBlock = new();

    public bool useEventsOnBlockDamage;
    public EventList eventOnBlockActivate = new();
    public EventList eventOnBlockDeactivate = new();
    public bool useEventToActivateParryStateIfAttackInProcess;
    public EventList eventToActivateParryStateIfAttackInProcess = new();

    /// <summary>
    /// Takes the place of the weapon kind's own healing for perfect blocks; the two aren't added.
    /// </summary>
    public bool getHealthFromPerfectBlocksActive;
    public float healthAmountFromPerfectBlocksValue = 1;

    public bool blockActive;
    /// <summary>The guard is wanted, and goes up after the attack or the pause.</summary>
    public bool blockActivePreviously;
    public bool blockInputPaused;
    public bool reducedBlockDamageProtectionActive;
    public bool canCancelBlockToStartAttackActive;

    Routine blockInputPauseCoroutine, hasExitTimeCoroutine;

    bool canBlock => weapon && weapon.canUseBlock;
    bool blocksWithShield => shieldActive && kind is { weaponCanUseShield: true };

    // ---- input

    public void inputActivateBlock()
    {
        if (!blockModeEnabled || blockInputPaused || !canUseWeaponsInput()) return;
        if (!grabbedObjectMeleeAttackActive) blockActivePreviously = false;
        else if (objectThrown || cuttingModeActive || weapon.keepGrabbedObjectState) return;
        else if (attackInProcess) blockActivePreviously = true;
        else if (!blockActive && body.playerOnGround) setBlockActiveState(true);
    }

    public void inputDeactivateBlock()
    {
        if (!grabbedObjectMeleeAttackActive || !canUseWeaponsInput()) return;
        // Forgotten even in the middle of an attack, so a button let go there doesn't bring the
        // guard back afterwards.
        blockActivePreviously = false;
        if (!attackInProcess && !objectThrown && blockActive && !cuttingModeActive) setBlockActiveState(false);
    }

    /// <summary>
    /// Follows the input rules, so it does nothing while weapon input is refused;
    /// disableBlockStateInProcess has no such condition.
    /// </summary>
    public void disableBlockActiveState() => inputDeactivateBlock();

    public void checkIfBlockInputIsCurrentlyInUse()
    {
        // Without a player input the button counts as not held, and a raised guard comes down.
        var held = playerInput && playerInput.isKeyboardButtonPressed(mainMeleeCombatAxesInputName, mainMeleeCombatBlockInputName);
        Log.WriteIf(showDebugPrint, held ? "block is being pressed" : "block is not being pressed, disabling block");
        if (!held) disableBlockStateInProcess();
    }

    // ---- up and down

    public void setBlockActiveState(bool state)
    {
        if (canBlock && state) raiseBlock();
        else if (canBlock) disableBlockState();
        updateShieldStateOnAnimator();
    }

    /// <summary>
    /// Also runs on a guard that is already up, when checkIfBlockActive applies it again, so its
    /// steps must bear repeating.
    /// </summary>
    void raiseBlock()
    {
        if (!blocksWithShield)
        {
            body.activateCustomAction(weapon.blockActionName);
            body.strafeHold.Hold(this, kind.strafeIDUsed);
        }
        else if (body.strafeModeActive) setShieldStrafe(raised: true);
        else setShieldAction(raised: true);

        mainHealth.setBlockDamageActiveState(true);
        // Called directly, because setBlockDamageProtectionValue applies nothing until blockActive
        // is set below.
        applyBlockProtection();
        mainHealth.setBlockDamageRangleAngleState(weapon.useMaxBlockRangeAngle, weapon.maxBlockRangeAngle);
        mainHealth.setHitReactionBlockIDValue(shieldActive ? shieldBlockID(body.strafeModeActive) : weapon.blockID);
        blockActive = true;
        checkEventsOnBlockDamage(true);
        checkSetArmorActiveOnBlockState(true);
    }

    public void disableBlockState()
    {
        if (!body || !mainHealth) return;
        // first, because whoever hears that the block's action has ended may call this again
        blockActive = false;
        if (blocksWithShield && body.strafeModeActive) setShieldStrafe(raised: false);
        if (blocksWithShield) setShieldAction(raised: false);
        else if (weapon) body.stopCustomAction(weapon.blockActionName);

        mainHealth.setBlockDamageActiveState(false);
        checkEventsOnBlockDamage(false);
        mainHealth.setHitReactionBlockIDValue(-1);
        checkSetArmorActiveOnBlockState(false);
    }

    public void disableBlockStateInProcess()
    {
        if (!blockActive) return;
        blockActivePreviously = false;
        setBlockActiveState(false);
    }

    /// <summary>Applies a held block's pose and settings again.</summary>
    public void checkIfBlockActive()
    {
        if (blockActive) setBlockActiveState(true);
    }

    public void checkEventsOnBlockDamage(bool state)
    {
        if (useEventsOnBlockDamage) (state ? eventOnBlockActivate : eventOnBlockDeactivate).Invoke();
    }

    /// <summary>
    /// With a duration, the armor turns off by itself when the time is up, so the guard can be up
    /// without deflecting any longer. The weapon's trigger is scaled only when the guard goes up.
    /// </summary>
    public void checkSetArmorActiveOnBlockState(bool state)
    {
        if (!deflectProjectilesOnBlockEnabled || !armor) return;
        if (weapon.useDurationToDeflectProjectilesOnBlock)
            armor.setEnableArmorSurfaceStateWithDuration(weapon.durationToDeflecltProjectilesOnBlock, state, stateAfterDelay: false);
        else armor.setArmorActiveState(state);
        if (state) weapon.setBlockDeflectProjectilesTriggerScaleValues();
    }

    // ---- protection

    public void updateRegularBlockDamageProtectionValue() => setBlockDamageProtectionValue(reduced: false);
    public void updateReducedBlockDamageProtectionValue() => setBlockDamageProtectionValue(reduced: true);

    /// <summary>
    /// Takes effect at once on a raised guard; otherwise the choice is kept for raiseBlock.
    /// </summary>
    public void setBlockDamageProtectionValue(bool reduced)
    {
        reducedBlockDamageProtectionActive = reduced;
        if (blockActive && canBlock) applyBlockProtection();
    }

    /// <summary>
    /// A multiplier of 1.5 and a weapon protection of 0.4 give 0.6.
    /// </summary>
    void applyBlockProtection() => mainHealth.setBlockDamageProtectionAmount(generalBlockProtectionMultiplier *
        (reducedBlockDamageProtectionActive ? weapon.reducedBlockDamageProtectionAmount : weapon.blockDamageProtectionAmount));

    // ---- what a blocked hit brings

    public void checkOnAttackBlocked()
    {
        if (carryingObject && kind.getHealthFromBlocks) heal(kind.healthAmountFromBlocks);
    }

    public void checkOnAttackBlockedPerfectly()
    {
        if (!carryingObject) return;
        if (getHealthFromPerfectBlocksActive) heal(healthAmountFromPerfectBlocksValue);
        else if (kind.getHealthFromPerfectBlocks) heal(kind.healthAmountFromPerfectBlocks);
    }

    /// <summary>
    /// Zero and negative amounts are ignored, so this can't cost health, and a character at full
    /// health gets nothing.
    /// </summary>
    void heal(float amount)
    {
        if (amount > 0 && mainHealth && !mainHealth.checkIfMaxHealth()) mainHealth.getHealth(amount);
    }

    public void checkDurabilityOnBlock()
    {
        if (!carryingObject || !checkDurabilityOnBlockEnabled) return;
        // With a shield active, the shield is checked and the weapon is not. If there is then no
        // carrier, nothing counts as worn out and the event stays silent.
        var wornOut = shieldActive
            ? carrier && carrier.checkDurabilityOnBlockWithShield(generalBlockDurabilityMultiplier)
            : weapon.checkDurabilityOnBlock(generalBlockDurabilityMultiplier);
        if (wornOut && useEventOnDurabilityEmptyOnBlock) eventOnDurabilityEmptyOnBlock.Invoke();
    }

    public void checkIfActivateParryStateIfAttackInProcess()
    {
        if (!useEventToActivateParryStateIfAttackInProcess || !carryingObject) return;
        // With an attack ended at 10.0 the event is still invoked at 10.4, but no longer at 10.5.
        if (attackInProcess || Time.Now < lastTimeAttackComplete + parryGrace) eventToActivateParryStateIfAttackInProcess.Invoke();
    }

    // ---- down for a while

    public void disableBlockInputPausedStateWithDuration(float pauseDuration)
    {
        // The older pause is let go first, so that its end doesn't lift the new one.
        stopDisableBlockInputPausedStateWithDurationCoroutine();
        blockInputPauseCoroutine = StartRoutine(pauseBlockInput(pauseDuration));
    }

    public void stopDisableBlockInputPausedStateWithDurationCoroutine() => LetGoOf(blockInputPauseCoroutine);

    IEnumerator pauseBlockInput(float seconds)
    {
        pauseGrabInput(blockInputPaused = true);
        try
        {
            yield return Wait.Seconds(seconds);
        }
        finally
        {
            // Done in the finally block, so that the pause is lifted even if the character is
            // switched off in the middle of it.
            pauseGrabInput(blockInputPaused = false);
        }
        // An attack that ended during the pause left its guard to this line.
        if (blockActivePreviously) yield return raiseRememberedBlock();
    }

    /// <summary>
    /// The guard stays remembered while it waits to go up again. If the player lets the button go meanwhile, it stays down.
    /// </summary>
    IEnumerator raiseRememberedBlock()
    {
        yield return Wait.Seconds(blockReturnDelay);
        // Asked again after the wait, since in those 0.3 seconds the button may be let go, the
        // guard raised or the weapon thrown.
        var stillWanted = blockActivePreviously && !blockActive && !objectThrown;
        // Cleared in either case, so that a wish turned down now doesn't raise the guard after
        // some later attack.
        blockActivePreviously = false;
        if (stillWanted) setBlockActiveState(true);
    }

    public void checkDisableHasExitTimeAnimator() => pulseCancelParameter(exitTimePulse);

    /// <summary>
    /// Sets the parameter for a moment. The routine is its own, so that the parameter is cleared even if the attack is cut short.
    /// </summary>
    void pulseCancelParameter(float seconds)
    {
        // An older pulse is stopped first, or its end would clear the parameter in the middle of
        // the new one.
        StopRoutine(hasExitTimeCoroutine);
        if (mainAnimator)
            hasExitTimeCoroutine = KeepOn(Wait.Seconds(seconds), on => mainAnimator.SetBool(cancelBlockReactionStateName, on));
    }

    public bool isBlockActive() => blockActive;
    public void setBlockModeEnabledState(bool state) => blockModeEnabled = state;
    /// <summary>
    /// Unlike the timed pause, this neither touches the grab input nor raises a remembered guard.
    /// </summary>
    public void setBlockInputPausedState(bool state) => blockInputPaused = state;
    /// <summary>
    /// Read only when protection is applied, so a raised guard keeps its old value until then.
    /// </summary>
    public void setGeneralBlockProtectionMultiplierValue(float newValue) => generalBlockProtectionMultiplier = newValue;
    public void setCanCancelBlockToStartAttackActiveState(bool state) => canCancelBlockToStartAttackActive = state;
    public void setGetHealthFromPerfectBlocksActiveState(bool state) => getHealthFromPerfectBlocksActive = state;
    public void setHealthAmountFromPerfectBlocksValue(float newValue) => healthAmountFromPerfectBlocksValue = newValue;
    public void setCheckDurabilityOnBlockEnabledState(bool state) => checkDurabilityOnBlockEnabled = state;
    public void setGeneralBlockDurabilityMultiplier(float newValue) => generalBlockDurabilityMultiplier = newValue;
}
