/*
 * Turns presses into the steps of a combo and decides when each attack plays. currentAttackIndex
 * counts the attacks asked for and comboCounter points at the one playing, so a lead of more than
 * one means that attacks are queued. useAttack plays a step at once if its time has come;
 * otherwise setAttackEndState, called by the clip, plays the queued one or ends the combo.
 * disableCombat resets counters, names and timer and gives back what the attacks took.
 */
namespace Zelmar;

/// <summary>From presses to a chain of attacks.</summary>
public partial class closeCombatSystem
{
    public bool combatPlaying;
    /// <summary>Seconds left of the attacks asked for. It ends a combo whose clip was cut short and never reported its end.</summary>
    public float timerCombat;
    public float lastTimeComboAttack;
    /// <summary>
    /// Zero means no wait; any other value is counted by canActivateAttack from
    /// lastTimeComboAttack.
    /// </summary>
    public float currentWaitTimeToNextAttack;
    public string currentComboInProcessName = "";
    public string previousComboInProcessName = "";
    public bool usingAttacksOnAir;

    public bool isAttackInProcess() => combatPlaying;
    public bool canActivateAttack() => currentWaitTimeToNextAttack == 0 || Time.Now > lastTimeComboAttack + currentWaitTimeToNextAttack;

    public combatTypeInfo getCombatTypeInfoByName(string comboName) =>
        combatTypeInfoList.Find(combo => combo.combatTypeID == combatTypeID && combo.Name == comboName);

    public void inputAttack(string attackName)
    {
        if (attackInputPaused) return;
        // With a stamina multiplier of 0 attacks cost nothing, so a pause for lack of stamina does
        // not hold them back.
        if (useStaminaOnAttackEnabled && attackInputPausedForStamina && generalStaminaUseMultiplier > 0) Log.WriteIf(showDebugPrint,
            "Not enough stamina");
        else useAttack(attackName);
    }

    /// <summary>Asks for the next attack of the combo of that name.</summary>
    public void useAttack(string attackName)
    {
        if (!canUseCombat()) return;
        var onAir = !playerControllerManager.isPlayerOnGround();
        if (onAir && playerOnGroundToActivateAttack) return;
        usingAttacksOnAir = onAir;
        Log.WriteIf(showDebugPrint, $"\n\n{attackName}");

        // A combo must match the current combat type and be meant for the air or the ground as the
        // character stands now, so both kinds can share a name.
        var index = combatTypeInfoList.FindIndex(combo =>
            combo.combatTypeID == combatTypeID && combo.attacksUsedOnAir == onAir && combo.Name == attackName);
        if (index < 0) return;

        var combo = combatTypeInfoList[index];
        // hasAttacksLeft keeps currentAttackIndex inside the list for the lines below, and refuses
        // a combo without attacks. changeToCombo runs first and has recorded the new name even if
        // hasAttacksLeft then refuses.
        if (!changeToCombo(attackName) || !hasAttacksLeft(combo)) return;
        var performed = combo.attackActive ? cutIntoNextAttack(combo) : startCombo(combo);

        combatPlaying = true;
        playerControllerManager.setCloseCombatAttackInProcessState(true);
        // Must come before the timer is raised: resetting another running combo sets timerCombat
        // to 0 and would wipe the seconds of the new attack.
        resetAttacksIndex(index);

        // A press that came too early is still counted, and so queued, unless the combo counts
        // correct presses only. Two early presses during the first of three attacks give a
        // currentAttackIndex of 3 with comboCounter still 0.
        var counted = performed || !combo.increaseAttackIndexOnlyOnAttackPerformedCorrectly;
        if (counted) timerCombat += combo.combatAttackInfoList[combo.currentAttackIndex++].seconds;
        Log.WriteIf(showDebugPrint, $"{combo.Name} performed correctly {performed} increase index {counted}");
    }

    bool changeToCombo(string comboName)
    {
        currentComboInProcessName = comboName;
        // disableCombat empties the previous name, so after a finished combo any other may start
        // without asking canLeave.
        var changes = comboName != previousComboInProcessName && !string.IsNullOrEmpty(previousComboInProcessName);
        if (changes && !canLeave(getCombatTypeInfoByName(previousComboInProcessName)))
        {
            Log.WriteIf(showDebugPrint, "combo cancelled");
            currentComboInProcessName = previousComboInProcessName;
            return false;
        }

        previousComboInProcessName = comboName;
        return true;
    }

    bool canLeave(combatTypeInfo previous)
    {
        Log.WriteIf(showDebugPrint, $"changing from {previousComboInProcessName} to {currentComboInProcessName}");
        // No combo of that name belongs to the current combat type, so there is nothing to hold
        // the change back.
        if (previous == null) return true;

        var attacks = previous.combatAttackInfoList;
        var refused = !previous.canChangeOfComboWhenPreviousNotComplete && (previous.comboCounter < attacks.Count || previous.attackActive);
        if (refused) Log.WriteIf(showDebugPrint, "trying to change of combo when current is not complete");
        // Once comboCounter is past the last attack there is no minimum time to read, and the
        // index below would be out of range.
        if (!previous.useMinTimeToChangeCombo || previous.comboCounter >= attacks.Count) return !refused;

        Log.WriteIf(showDebugPrint, "checking if combo change is possible");
        var minTime = attacks[previous.comboCounter].minTimeToPlayNextAttack;
        // An attack begun at 10.0 with a minimum time of 0.4 refuses the change at 10.3 and allows
        // it from 10.4.
        var tooEarly = Time.Now < lastTimeComboAttack + minTime;
        if (tooEarly) Log.WriteIf(showDebugPrint, "change of combo is not possible yet for time");
        currentWaitTimeToNextAttack = tooEarly ? 0 : minTime;
        return !refused && !tooEarly;
    }

    /// <summary>
    /// Also runs the delay after a full combo. The press that finds no attack left starts it, not
    /// the last attack: pressed at 10 with a delay of 2, the combo is refused until 12. It can
    /// start again once resetAttacksIndex has put currentAttackIndex back to 0.
    /// </summary>
    static bool hasAttacksLeft(combatTypeInfo combo)
    {
        if (combo.waitingToStartAttackActive && Time.Now < combo.lastTimeFullCombo + combo.delayToStartAttackAfterFullCombo) return false;
        combo.waitingToStartAttackActive = false;
        if (combo.currentAttackIndex < combo.combatAttackInfoList.Count) return true;

        if (combo.useDelayToStartAttackAfterFullCombo)
        {
            combo.waitingToStartAttackActive = true;
            combo.lastTimeFullCombo = Time.Now;
        }
        return false;
    }

    /// <summary>
    /// Relies on hasAttacksLeft having found at least one attack, and on comboCounter being 0, as
    /// resetAttacksIndex leaves it.
    /// </summary>
    bool startCombo(combatTypeInfo combo)
    {
        combo.attackActive = true;
        Log.WriteIf(showDebugPrint, $" attack {combo.combatAttackInfoList[0].Name}");
        playAttack(combo.combatAttackInfoList[0]);
        return true;
    }

    bool cutIntoNextAttack(combatTypeInfo combo)
    {
        if (combo.comboCounter >= combo.combatAttackInfoList.Count) return false;
        var attack = combo.combatAttackInfoList[combo.comboCounter];
        Log.WriteIf(showDebugPrint, $"Checking info of the combo counter of {attack.Name}");

        // The attack is the one now playing, and its own minimum time must have passed. A press
        // too early may only mark the combo for reset: the clip plays on and setAttackEndState
        // ends the combo.
        if (Time.Now <= lastTimeComboAttack + attack.minTimeToPlayNextAttack)
        {
            if (!attack.resetComboIfIncorrectMinTime) return false;
            Log.WriteIf(showDebugPrint, "incorrect timing, resetting combo when animation ends");
            combo.resetingCombo = true;
            currentWaitTimeToNextAttack = 0;
            return false;
        }
        if (attack.playingNextAttack) return false;

        Log.WriteIf(showDebugPrint, "can play next attack");
        // Tells setAttackEndState that this clip was cut. If the clip still reports its end, the
        // flag and the higher comboCounter make it leave the new attack alone; without the flag
        // that report would end the combo.
        attack.playingNextAttack = true;
        if (!playNextAttack(combo)) return false;
        currentWaitTimeToNextAttack = attack.minTimeToPlayNextAttack;
        return true;
    }

    bool playNextAttack(combatTypeInfo combo)
    {
        // The counter moves even when there is no next attack, so it can equal the list's count.
        // cutIntoNextAttack and canLeave check for that before they index.
        if (++combo.comboCounter >= combo.combatAttackInfoList.Count) return false;
        var next = combo.combatAttackInfoList[combo.comboCounter];
        Log.WriteIf(showDebugPrint, $"next attack {next.Name}");
        playAttack(next);
        return true;
    }

    /// <summary>Called by an attack's clip as it ends.</summary>
    public void setAttackEndState(string attackName)
    {
        if (!findAttack(attackName, out var comboIndex, out var attackIndex)) return;
        var combo = combatTypeInfoList[comboIndex];
        var attack = combo.combatAttackInfoList[attackIndex];

        Log.WriteIf(showDebugPrint, $"end {attackName}");
        if (attack.useEventOnAttackEnd)
        {
            if (attack.useDelayOnEventOnAttackEnd) callEventWithDelay(attack, isStartEvent: false);
            else attack.eventOnAttackEnd.Invoke();
        }

        // Read after the end event, so changes made by its listeners count. With three attacks
        // asked for during the first, 3 - 1 = 2 is above 0 and then above 1, so two more play; at
        // comboCounter 2 nothing is queued and the combo ends.
        var queued = combo.currentAttackIndex - 1 > combo.comboCounter || attack.playingNextAttack;
        if (combo.resetingCombo)
        {
            Log.WriteIf(showDebugPrint, "reset combo");
            disableCombat();
        }
        else if (queued && combo.comboCounter > attackIndex)
        {
            Log.WriteIf(showDebugPrint, $"combo counter higher than attack index {combo.comboCounter}");
        }
        else if (queued)
        {
            attack.playingNextAttack = false;
            playNextAttack(combo);
        }
        else if (combo.attackActive)
        {
            // Needs a combo that still runs, so a late report from one already reset does not stop
            // the combo that replaced it.
            Log.WriteIf(showDebugPrint, "combo is over");
            disableCombat();
        }
    }

    /// <summary>
    /// The first match wins, so attack names should be unique among the combos of one combat type.
    /// On failure attackIndex is -1 and comboIndex is the list's count.
    /// </summary>
    bool findAttack(string attackName, out int comboIndex, out int attackIndex)
    {
        attackIndex = -1;
        for (comboIndex = 0; comboIndex < combatTypeInfoList.Count; comboIndex++)
        {
            var combo = combatTypeInfoList[comboIndex];
            if (combo.combatTypeID != combatTypeID) continue;
            attackIndex = combo.combatAttackInfoList.FindIndex(attack => attack.Name == attackName);
            if (attackIndex >= 0) return true;
        }
        return false;
    }

    // ---- ending

    /// <summary>Every running combo but that one starts from its first attack again; -1 spares none.</summary>
    public void resetAttacksIndex(int combatTypeIndexToIgnore)
    {
        for (var i = 0; i < combatTypeInfoList.Count; i++)
        {
            var combo = combatTypeInfoList[i];
            if (i == combatTypeIndexToIgnore || !combo.attackActive) continue;

            // The delay after a full combo is not touched, so it goes on through a reset.
            combo.attackActive = combo.resetingCombo = false;
            combo.currentAttackIndex = combo.comboCounter = 0;
            foreach (var attack in combo.combatAttackInfoList) attack.playingNextAttack = false;
            timerCombat = 0;
        }
    }

    public void stopAllAttacks()
    {
        if (timerCombat > 0) disableCombat();
    }

    public void disableCurrentAttackInProcess() => stopAllAttacks();

    /// <summary>Ends the combo, and gives back all that its attacks took.</summary>
    public void disableCombat()
    {
        resetAttacksIndex(-1);
        // Needed besides the call above, which clears the timer only if it finds a running combo.
        timerCombat = 0;
        changeCollidersState(state: false, colliderPlace.both, combatTypeIndex: -1, attackIndex: -1);

        combatPlaying = false;
        currentComboInProcessName = previousComboInProcessName = "";
        resetAttackIDAnimatorID();
        stopResetAttackIdOnAnimatorCoroutine();

        // Each setter does nothing if its thing was not taken, so these calls need no check of
        // what the last attack used.
        setMoveInputPausedState(false);
        setRootMotionState(false);
        setHeadTrackState(paused: false);
        setHeadTrackLookInOppositeDirection(paused: false);
        if (!currentPlayerMode) enableOrDisableCloseCombatTriggers(false);
        disablePlayerGravityDuringAttack(false);

        // A guard asked for during the attack is forgotten here, and a waiting
        // raiseRememberedBlock will not raise it.
        blockActivePreviously = false;
        currentWaitTimeToNextAttack = 0;
        disableCombatModeActivatedTemporallyValues();
        if (playerControllerManager) playerControllerManager.setCloseCombatAttackInProcessState(false);
    }
}
