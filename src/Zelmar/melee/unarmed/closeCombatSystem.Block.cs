/*
 * Keeps the guard in two flags: blockActive says it is up, blockActivePreviously that it is wanted
 * but must wait. Input reaches setBlockStateWithoutInputCheck, which remembers the wish or acts on
 * it; setBlockActiveState and disableBlockState then pass the change to the character controller
 * and mainHealth. A timed pause lowers the guard, refuses presses and afterwards raises it again
 * if it is still wanted. disableCombat drops the wish when a combo ends.
 */
namespace Zelmar;

/// <summary>The guard: raising it, dropping it for an attack, and taking it up again.</summary>
public partial class closeCombatSystem
{
    const float blockReturnDelay = 0.3f;
    const float blockCancelTime = 0.3f;

    public bool blockEnabled;
    public string blockActionName = "Block Close Combat";
    /// <summary>Tells the hit reactions which block this is.</summary>
    public int blockID;
    /// <summary>The share of a hit that is kept off.</summary>
    public float blockDamageProtectionAmount;
    public float reducedBlockDamageProtectionAmount;
    public float generalBlockProtectionMultiplier = 1;
    public bool useMaxBlockRangeAngle;
    public float maxBlockRangeAngle;

    public bool getHealthFromBlocks;
    public float healthAmountFromBlocks = 1;
    public bool getHealthFromPerfectBlocks;
    public float healthAmountFromPerfectBlocks = 1;

    public string mainMeleeCombatAxesInputName = "Close Combat";
    public string mainMeleeCombatBlockInputName = "Block Attack";
    public string cancelBlockReactionStateName = "Disable Has Exit Time State";

    public bool useEventsOnBlockDamage;
    public EventList eventOnBlockActivate = new();
    public EventList eventOnBlockDeactivate = new();

    public bool blockActive;
    /// <summary>The guard is wanted, and goes up as soon as it can.</summary>
    public bool blockActivePreviously;
    public bool blockInputPaused;
    public bool reducedBlockDamageProtectionActive;
    public bool canCancelBlockToStartAttackActive;

    Routine pauseBlockInputCoroutine;

    /// <summary>Letting go always counts, or a guard raised before a menu opened would stay up.</summary>
    public void inputSetBlockState(bool state)
    {
        if (!state && blockActive || canUseCombat()) setBlockStateWithoutInputCheck(state);
    }

    public void setBlockStateWithoutInputCheck(bool state)
    {
        if (!blockEnabled) return;
        // Stands before the pause check, so that letting go during a pause keeps the guard from
        // coming back. A press during a pause is dropped and not remembered.
        if (!state) blockActivePreviously = false;
        if (blockInputPaused) return;

        // During an attack a press is only remembered, while letting go still lowers a guard that
        // is up. With no attack playing, both act at once. Without currentPlayerMode nothing
        // changes but the wish, which is dropped.
        if (!currentPlayerMode) blockActivePreviously = false;
        else if (combatPlaying && state) blockActivePreviously = true;
        else if (!combatPlaying || blockActive) setBlockActiveState(state);
    }

    public void setBlockActiveState(bool state)
    {
        // With blockEnabled off even a lowering stops here. Lower the guard before clearing that
        // flag, or call disableBlockState, which does not look at it.
        if (!blockEnabled || !playerControllerManager || !mainHealth) return;
        if (!state)
        {
            disableBlockState();
            return;
        }

        playerControllerManager.activateCustomAction(blockActionName);
        mainHealth.setBlockDamageActiveState(true);
        applyBlockProtection();
        mainHealth.setBlockDamageRangleAngleState(useMaxBlockRangeAngle, maxBlockRangeAngle);
        mainHealth.setHitReactionBlockIDValue(blockID);
        // Set before the event, so that a listener that reads blockActive sees the new state;
        // disableBlockState keeps the same order.
        blockActive = true;
        checkEventsOnBlockDamage(true);
    }

    public void disableBlockState()
    {
        if (!playerControllerManager || !mainHealth) return;
        playerControllerManager.stopCustomAction(blockActionName);
        mainHealth.setBlockDamageActiveState(false);
        blockActive = false;
        checkEventsOnBlockDamage(false);
        mainHealth.setHitReactionBlockIDValue(-1);
    }

    public void checkEventsOnBlockDamage(bool state)
    {
        if (useEventsOnBlockDamage) (state ? eventOnBlockActivate : eventOnBlockDeactivate).Invoke();
    }

    /// <summary>Applies a held block's settings again.</summary>
    public void checkIfBlockActive()
    {
        // Raising does not ask whether the guard is already up, so eventOnBlockActivate is invoked
        // again too if useEventsOnBlockDamage is on.
        if (blockActive) setBlockActiveState(true);
    }

    public void disableBlockStateInProcess()
    {
        if (!blockActive) return;
        // Drops the wish as well, unlike lowerBlockForNow, so no waiting routine raises the guard
        // again.
        blockActivePreviously = false;
        setBlockActiveState(false);
    }

    public void checkIfBlockInputIsCurrentlyInUse()
    {
        // Without a playerInput the button counts as not held, and the guard is lowered.
        var held = playerInput && playerInput.isKeyboardButtonPressed(mainMeleeCombatAxesInputName, mainMeleeCombatBlockInputName);
        Log.WriteIf(showDebugPrint, held ? "block is being pressed" : "block is not being pressed, disabling block.");
        if (!held) disableBlockStateInProcess();
    }

    // ---- protection

    public void updateRegularBlockDamageProtectionValue() => setBlockDamageProtectionValue(reduced: false);
    public void updateReducedBlockDamageProtectionValue() => setBlockDamageProtectionValue(reduced: true);

    public void setBlockDamageProtectionValue(bool reduced)
    {
        // The choice is kept even while the guard is down, and the next raise applies it. Only a
        // guard that is up gets the new value at once.
        reducedBlockDamageProtectionActive = reduced;
        if (blockActive && currentPlayerMode && blockEnabled) applyBlockProtection();
    }

    void applyBlockProtection()
    {
        // A protection of 0.8 with a general multiplier of 0.5 gives 0.4. The product is handed on
        // without a clamp.
        var amount = reducedBlockDamageProtectionActive ? reducedBlockDamageProtectionAmount : blockDamageProtectionAmount;
        mainHealth.setBlockDamageProtectionAmount(generalBlockProtectionMultiplier * amount);
    }

    public void checkOnAttackBlocked()
    {
        if (blockActive && getHealthFromBlocks) heal(healthAmountFromBlocks);
    }

    public void checkOnAttackBlockedPerfectly()
    {
        // Does not ask for blockActive, as checkOnAttackBlocked does. In both cases heal() ignores
        // amounts of zero or less.
        if (getHealthFromPerfectBlocks) heal(healthAmountFromPerfectBlocks);
    }

    // ---- down for a while

    public void disableBlockInputPausedStateWithDuration(float duration) =>
        restart(ref pauseBlockInputCoroutine, pauseBlockInput(duration));
    public void stopDisableBlockInputPausedStateWithDurationCoroutine() => LetGoOf(pauseBlockInputCoroutine);
    public void setCanCancelBlockToStartAttackActiveState(bool state) => canCancelBlockToStartAttackActive = state;

    /// <summary>
    /// The guard comes back blockReturnDelay after the pause: a duration of 1 second raises it
    /// after about 1.3. Input is accepted again as soon as the duration is over.
    /// </summary>
    IEnumerator pauseBlockInput(float duration)
    {
        blockInputPaused = true;
        lowerBlockForNow();
        // The finally block also runs if the iterator is disposed during the wait. Without it, a
        // pause stopped early would leave block input refused.
        try
        {
            yield return Wait.Seconds(duration);
        }
        finally
        {
            blockInputPaused = false;
        }
        yield return raiseRememberedBlock();
    }

    /// <summary>
    /// A guard that is already down leaves the wish as it is, so a second pause that begins during
    /// the first does not forget it.
    /// </summary>
    void lowerBlockForNow()
    {
        if (!blockActive) return;
        setBlockActiveState(false);
        blockActivePreviously = true;
    }

    /// <summary>It stays remembered while it waits, so that letting go meanwhile keeps it down.</summary>
    IEnumerator raiseRememberedBlock()
    {
        if (!blockActivePreviously) yield break;
        yield return Wait.Seconds(blockReturnDelay);
        // Asked a second time because the wish may have been cleared during the wait, by letting
        // go or by disableCombat.
        if (!blockActivePreviously) yield break;
        blockActivePreviously = false;
        setBlockActiveState(true);
    }

    IEnumerator cancelBlockAnimation()
    {
        Log.WriteIf(showDebugPrint, "cancel block");
        // The permission is good for one cancel; setCanCancelBlockToStartAttackActiveState has to
        // grant it again.
        canCancelBlockToStartAttackActive = false;
        // a routine of its own, so that the parameter is cleared even if the attack is cut short
        if (animator) KeepOn(Wait.Seconds(blockCancelTime), on => animator.SetBool(cancelBlockReactionStateName, on));
        // As long as the parameter is held above, and waited even without an animator, so what
        // follows this routine starts after the same delay either way.
        yield return Wait.Seconds(blockCancelTime);
    }
}
