/*
 * Plays the clip of one attack and runs what goes with it. playAttack starts the clip and sets
 * which controls the character loses; the clip then calls setAttackStartState, which switches on
 * the colliders and sees to events, damage, target matching and stamina. What an attack takes is
 * recorded in one flag for each kind, and disableCombat gives it back through the same setters
 * when the combo ends. Delayed and timed events run as routines beside the clip.
 */
namespace Zelmar;

/// <summary>One attack: its clip, what it takes from the character meanwhile, and its events.</summary>
public partial class closeCombatSystem
{
    const float attackFadeTime = 0.1f;
    /// <summary>Long enough for the animator to notice an attack's number.</summary>
    const float attackIDHoldTime = 0.1f;

    /// <summary>Times the damage of every attack.</summary>
    public float generalAttackDamageMultiplier = 1;

    int attackIDAnimatorID;
    /// <summary>
    /// These flags are true while an attack holds the thing in question, and tell the setters below
    /// whether there is anything to give back. Write them through changes(), or a hold may be taken
    /// twice or never returned.
    /// </summary>
    bool canMoveStatePaused;
    bool rootMotionStateChanged;
    bool headTrackStateChanged;
    bool headTrackLookInOppositeDirectionStateChanged;
    bool gravityChangedActive;
    Routine resetAttackIDCoroutine;
    Routine eventInfoListCoroutine;

    void playAttack(combatAttackInfo attack)
    {
        // Clears what the previous attack left, its pending reset and its number, so that an
        // attack started by CrossFade does not run with an old number still set.
        stopResetAttackIdOnAnimatorCoroutine();
        resetAttackIDAnimatorID();
        if (animator && attack.useAttackID)
        {
            animator.SetInteger(attackIDAnimatorID, attack.attackID);
            resetAttackIdOnAnimator();
        }
        else if (animator)
        {
            animator.CrossFade(attack.Name, attackFadeTime);
        }
        // The minimum times in cutIntoNextAttack and canLeave are counted from this moment.
        lastTimeComboAttack = Time.Now;

        // These four are set for each attack, on or off, so the next attack of a combo gives back
        // what it does not need itself. Gravity is only taken here; disableCombat gives it back.
        setMoveInputPausedState(!attack.canMoveWhileAttackActive);
        setRootMotionState(attack.useRootMotionOnAttack);
        setHeadTrackState(attack.pauseHeadTrackOnAttack);
        setHeadTrackLookInOppositeDirection(attack.pauseHeadTrackLookInOppositeDirection);
        if (attack.disableGravityOnAttacks) disablePlayerGravityDuringAttack(true);
    }

    /// <summary>Called by an attack's clip as it begins.</summary>
    public void setAttackStartState(string attackName)
    {
        // An attack that is not in a combo of the current combat type is ignored, whatever its
        // clip reports.
        if (!findAttack(attackName, out var comboIndex, out var attackIndex)) return;
        var attack = combatTypeInfoList[comboIndex].combatAttackInfoList[attackIndex];

        if (attack.useEventOnAttackStart)
        {
            // Start and end events share attack.delayCoroutine. With a start delay of 1 second and
            // a clip of 0.6 seconds, a delayed end event takes the place of the start event, which
            // then does not fire.
            if (attack.useDelayOnEventOnAttackStart) callEventWithDelay(attack, isStartEvent: true);
            else attack.eventOnAttackStart.Invoke();
        }
        Log.WriteIf(showDebugPrint, $"starting {attackName}");

        changeCollidersState(state: true, attack.limbForAttack, comboIndex, attackIndex);
        checkEventInfoList(attack);
        // A general multiplier of 1.5 and an attack's own 2 give 3; without
        // useExtraDamageMultiplier the result is 1.5.
        setCollidersExtraDamageValue(generalAttackDamageMultiplier * (attack.useExtraDamageMultiplier ? attack.extraDamageMultiplier : 1));
        closeIn(attack);
        spendStamina(attack);
    }

    void closeIn(combatAttackInfo attack)
    {
        if (!useMatchTargetSystemOnAttack || usingAttacksOnAir || !mainMatchPlayerToTargetSystem) return;
        // ignoreAttackSettingToMatchTarget overrules the attack's own choice, but not the checks
        // above it, so an attack in the air is not matched.
        if (!attack.useMatchPositionSystem && !ignoreAttackSettingToMatchTarget) return;
        mainMatchPlayerToTargetSystem.activateMatchPosition(useMainMatchPositionOffset
            ? mainMatchPositionOffset : attack.matchPositionOffset);
    }

    void spendStamina(combatAttackInfo attack)
    {
        if (!useStaminaOnAttackEnabled || !attack.useStaminaOnAttack || !mainStaminaSystem) return;
        var amount = generalStaminaUseMultiplier * attack.staminaUsedOnAttack;
        mainStaminaSystem.activeStaminaStateWithCustomAmount(attackStaminaStateName, amount, attack.customRefillStaminaDelayAfterUse);
    }

    // ---- the animator's attack number

    public void resetAttackIDAnimatorID()
    {
        if (animator) animator.SetInteger(attackIDAnimatorID, 0);
    }

    public void resetAttackIdOnAnimator() => restart(ref resetAttackIDCoroutine, resetAttackIDLater());
    public void stopResetAttackIdOnAnimatorCoroutine() => StopRoutine(resetAttackIDCoroutine);

    IEnumerator resetAttackIDLater()
    {
        yield return Wait.Seconds(attackIDHoldTime);
        resetAttackIDAnimatorID();
    }

    // ---- what an attack takes; each gives back only what it took

    public void setMoveInputPausedState(bool state)
    {
        if (!changes(ref canMoveStatePaused, state)) return;
        playerControllerManager.setMoveInputPausedState(state);
        if (state) playerControllerManager.resetPlayerControllerInput();
    }

    public void setRootMotionState(bool state)
    {
        if (!changes(ref rootMotionStateChanged, state)) return;
        playerControllerManager.setApplyRootMotionAlwaysActiveState(state);
        playerControllerManager.setActionActiveWithMovementState(state);
    }

    public void setHeadTrackState(bool paused)
    {
        if (changes(ref headTrackStateChanged, paused)) playerControllerManager.setHeadTrackCanBeUsedState(!paused);
    }

    public void setHeadTrackLookInOppositeDirection(bool paused)
    {
        // The flag changes even when there is no head track, so taking and giving back stay in
        // step.
        if (changes(ref headTrackLookInOppositeDirectionStateChanged, paused) && mainHeadTrack)
            mainHeadTrack.lookInOppositeDirectionOutOfRange = !paused;
    }

    public void disablePlayerGravityDuringAttack(bool state)
    {
        if (!changes(ref gravityChangedActive, state)) return;
        // Both holds are taken and released by this component with the same state, so a release
        // needs the earlier take that changes() has recorded.
        playerControllerManager.weightHold.Hold(this, true, state);
        playerControllerManager.groundHold.Hold(this, true, state);
        if (state) playerControllerManager.setPlayerVelocityToZero();
        else playerControllerManager.setLastTimeFalling();
    }

    /// <summary>
    /// Makes the setters above act only on a real change: asking for the state already held returns
    /// false. Without a controller the flag stays as it was, so nothing is recorded as taken that
    /// could not be.
    /// </summary>
    bool changes(ref bool taken, bool state)
    {
        if (taken == state || !playerControllerManager) return false;
        taken = state;
        return true;
    }

    // ---- events

    /// <summary>An attack has one waiting event at most.</summary>
    public void callEventWithDelay(combatAttackInfo attack, bool isStartEvent) =>
        restart(ref attack.delayCoroutine, isStartEvent
            ? fireAfter(attack.delayOnEventOnAttackStart, attack.eventOnAttackStart)
            : fireAfter(attack.delayOnEventOnAttackEnd, attack.eventOnAttackEnd));

    static IEnumerator fireAfter(float delay, EventList events)
    {
        yield return Wait.Seconds(delay);
        events.Invoke();
    }

    public void checkEventInfoList(combatAttackInfo attack)
    {
        if (attack.useEventInfoList) restart(ref eventInfoListCoroutine, fireTimedEvents(attack));
    }

    public void stopCheckEventInfoList() => StopRoutine(eventInfoListCoroutine);

    IEnumerator fireTimedEvents(combatAttackInfo attack)
    {
        // The flags live in the attack's data and are still set from its last use. Left so, the
        // entries would be skipped, left would not reach zero and the loop would not end.
        foreach (var entry in attack.eventInfoList) entry.eventTriggered = false;

        // left counts the entries still to fire, so an empty list ends at once. Time is added
        // after the yield, which makes elapsed 0 in the first pass and lets entries without delay
        // fire there.
        for (var (elapsed, left) = (0f, attack.eventInfoList.Count); left > 0; elapsed += attackDelta)
        {
            var due = 0f;
            foreach (var entry in attack.eventInfoList)
            {
                // Worked out before the skip, because entries that have fired still count towards
                // later ones. Delays of 0.2 and 0.3 fall due at 0.2 and 0.5 when accumulated,
                // otherwise at 0.2 and 0.3.
                due = (attack.useAccumulativeDelay ? due : 0) + entry.delayToActivate;
                if (entry.eventTriggered || elapsed < due) continue;

                entry.eventTriggered = true;
                left--;
                entry.eventToUse.Invoke();
                if (entry.sendCurrentPlayerOnEvent) entry.eventToSendCurrentPlayer.Invoke(SceneObject);
            }
            yield return null;
        }
    }
}
