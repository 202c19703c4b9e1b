/*
 * Chooses attacks by name and presses them on a closeCombatSystem, one at a time or as a full
 * combo. Each call of attack() first drops a combo left standing too long, then checks the wait,
 * picks a combo if one is due, and presses at most one attack. A combo thus spreads over many
 * calls, and its progress lives in attacksAskedFor, checkComboCompleteState and the inherited
 * waitingForFullComboComplete. forgetCombo() clears these together, and switching the system or
 * resetting the behavior goes through it.
 */
namespace Zelmar;

/// <summary>Fights with fists and feet, pressing each attack of a combo in time to chain it.</summary>
public partial class AICloseCombatSystemBrain : AIHandToHandBrain
{
    /// <summary>After so long without an attack, a combo that was begun is forgotten. 0: never.</summary>
    public float maxTimeToResetAttacksState;
    /// <summary>Attacks are chosen, but not made.</summary>
    public bool debugPauseAttackActivation;

    public bool useEventsOnStateChange;
    public EventList evenOnStateEnabled = new();
    public EventList eventOnStateDisabled = new();

    public closeCombatSystem mainCloseCombatSystem;

    public bool canActivateAttack;
    public bool controlledByAI = true;

    /// <summary>How far into the moment in which a combo can be continued the next attack is pressed.</summary>
    const float comboMargin = 0.08f;

    closeCombatSystem.combatTypeInfo currentComboInProcess;
    bool checkComboCompleteState;
    /// <summary>
    /// Attacks pressed in the running combo, counted here and not by the fighter. Single attacks
    /// leave it at 0.
    /// </summary>
    int attacksAskedFor;
    /// <summary>
    /// Wait set by the last attack of a combo, in seconds. 0 means none is set, and a random
    /// interval is used instead.
    /// </summary>
    float currentMinWaitTimeToNextAttack;
    float originalMinRandomTimeBetweenAttacks, originalMaxRandomTimeBetweenAttacks;

    public AICloseCombatSystemBrain() => minWaitTimeAfterRollActive = 1;

    public bool closeCombatSystemActive => systemActive;
    public override bool attackInProcess => mainCloseCombatSystem && mainCloseCombatSystem.combatPlaying;
    protected override float shortestBlock => 0.5f;
    /// <summary>
    /// AICombatBrain lets randomWaitTime go by after a roll before it plans the next. Here the next
    /// wait may begin at once.
    /// </summary>
    protected override bool mayPlanRoll => true;
    List<closeCombatSystem.combatTypeInfo> combos => mainCloseCombatSystem.combatTypeInfoList;

    /// <summary>
    /// Notes the configured intervals, so that the two setOriginal methods can undo what the
    /// setters change later.
    /// </summary>
    protected override void OnStart()
    {
        base.OnStart();
        (originalMinRandomTimeBetweenAttacks, originalMaxRandomTimeBetweenAttacks) =
            (minRandomTimeBetweenAttacks, maxRandomTimeBetweenAttacks);
    }

    public override void setSystemActiveState(bool state) => setCloseCombatSystemActiveState(state);

    public void setCloseCombatSystemActiveState(bool state)
    {
        // Must come before the base call, which overwrites systemActive. Without it, a repeated
        // call with the same state would break off a running combo and raise the events again.
        if (systemActive == state) return;
        base.setSystemActiveState(state);
        forgetCombo();
        if (useEventsOnStateChange) (state ? evenOnStateEnabled : eventOnStateDisabled).Invoke();
    }

    public void updateMainCloseCombatBehavior() => updateBehavior();
    public void updateMainCloseCombatAttack(bool canUseAttack) => canUseAttackActive = canUseAttack;

    // ---- attacking

    protected override void attack()
    {
        if (mainCloseCombatSystem) AICloseCombatAttack();
    }

    void AICloseCombatAttack()
    {
        checkLongPause();
        if (restsAfterCombo) return;

        // A combo's own wait takes precedence over the random interval. If it is 0.58 and the last
        // attack came at 10, the next is due once the time is past 10.58.
        var wait = currentMinWaitTimeToNextAttack > 0 ? currentMinWaitTimeToNextAttack : drawTimeBetweenAttacks();
        canActivateAttack = hasPassed(wait, lastTimeAttack);
        if (canActivateAttack && showDebugPrint) Log.WriteIf(showDebugPrint,
            "Time since last attack " + wait + " " + (Time.Now - lastTimeAttack - wait));
        // && binds more tightly than ||, so a new combo is picked even while the wait still runs,
        // and is then ready when it ends. With a combo already running, only the wait counts.
        if (makeFullCombos && !waitingForFullComboComplete && !startFullCombo() || !canActivateAttack) return;

        if (checkIfAttackInProcessBeforeCallingNextAttack && !mainCloseCombatSystem.canActivateAttack())
        {
            Log.WriteIf(showDebugPrint, "attack in process, cancelling check of attack");
            return;
        }

        // False means that nothing was pressed, as when a combo has just ended. lastTimeAttack
        // then stays as it was, so the wait does not start over and the next call can go straight
        // on.
        if (!(waitingForFullComboComplete ? continueFullCombo() : makeSingleAttack())) return;
        lastTimeAttack = Time.Now;
        waitingForAttackActive = false;
    }

    void checkLongPause()
    {
        // With a limit of 3 and the last attack of a combo at 10, the combo is dropped on the
        // first call after 13. With no attack asked for there is nothing to forget.
        if (maxTimeToResetAttacksState <= 0 || attacksAskedFor == 0 || !hasPassed(maxTimeToResetAttacksState, lastTimeAttack)) return;
        Log.WriteIf(showDebugPrint, "Reset attacks info after max wait time");
        waitingForAttackActive = false;
        forgetCombo();
    }

    bool isOfCurrentStyle(closeCombatSystem.combatTypeInfo combo) => combo.combatTypeID == mainCloseCombatSystem.combatTypeID;

    /// <summary>
    /// No entry is ruled out beforehand, since -1 is no index in the list. A negative result means
    /// that no combo fits the current style, and becomes null.
    /// </summary>
    closeCombatSystem.combatTypeInfo randomCombo() =>
        AIChance.anyOther(combos, -1, isOfCurrentStyle) is >= 0 and var index ? combos[index] : null;

    bool startFullCombo()
    {
        var combo = useAlwaysSameAttackType ? mainCloseCombatSystem.getCombatTypeInfoByName(sameAttackTypeName) : randomCombo();
        // A combo fixed by name must fit the current style too. Otherwise none is started, and
        // AICloseCombatAttack() gives up for this call.
        if (combo == null || !isOfCurrentStyle(combo)) return false;

        currentComboInProcess = combo;
        currentComboNameSelected = combo.Name;
        Log.WriteIf(showDebugPrint, $"Combo selected {combo.Name}");
        return waitingForFullComboComplete = true;
    }

    bool continueFullCombo()
    {
        var attacks = currentComboInProcess.combatAttackInfoList;
        // Second half of the ending: the call before found the combo complete and set this flag.
        // Now the state is cleared, so that the next attack picks a new combo.
        if (checkComboCompleteState)
        {
            Log.WriteIf(showDebugPrint, $"CURRENT COMBO {currentComboNameSelected} COMPLETED\n\n");
            forgetCombo();
            endFullCombo();
            return false;
        }

        // the fighter's own count starts anew whenever a blow interrupts it, and the combo would never end
        var index = currentComboInProcess.currentAttackIndex;
        // With three attacks, the calls that find attacksAskedFor at 0, 1 and 2 press one each,
        // and the fourth ends the combo even if the fighter's index has gone back to 0. Asking for
        // more than 0 keeps an index left over from before from ending a combo that has not begun.
        if (attacksAskedFor > 0 && Math.Max(index, attacksAskedFor) >= attacks.Count)
        {
            checkComboCompleteState = true;
            Log.WriteIf(showDebugPrint, "Combo complete");
            return false;
        }

        Log.WriteIf(showDebugPrint, $"Current Attack index: {index}");
        // Read before the press, while index still refers to this attack. An attack with a minimum
        // of 0.5 gives a wait of 0.58. An index beyond the list leaves the wait unchanged.
        if (index < attacks.Count) currentMinWaitTimeToNextAttack = attacks[index].minTimeToPlayNextAttack + comboMargin;
        activateAttack(currentComboNameSelected);
        attacksAskedFor++;
        Log.WriteIf(showDebugPrint, $"Next attack will wait {currentMinWaitTimeToNextAttack} seconds");
        return true;
    }

    bool makeSingleAttack()
    {
        if (useRandomAttack)
        {
            if (randomCombo() is not { } combo) return false;
            activateAttack(combo.Name);
        }
        else if (useAlwaysSameAttackType) activateAttack(sameAttackTypeName);
        else if (alternateAttackTypes)
        {
            // The field holds the index after the last one used, hence the step back: after using
            // entry 2 it is 3, and 2 is passed on as the place to continue from.
            var index = AIChance.nextInOrder(combos, currentAttackTypeToAlternateIndex - 1, isOfCurrentStyle);
            if (index < 0) return false;
            activateAttack(combos[index].Name);
            currentAttackTypeToAlternateIndex = index + 1;
        }
        return true;
    }

    public void activateAttack(string attackName)
    {
        Log.WriteIf(showDebugPrint, $"Attack to use from BRAIN{attackName}\n");
        // Only the press itself is left out. Counters and waits run on as if the attack had been
        // made.
        if (!debugPauseAttackActivation) mainCloseCombatSystem.useAttack(attackName);
    }

    /// <summary>
    /// currentComboInProcess may stay, because startFullCombo() replaces it before
    /// continueFullCombo() reads it again.
    /// </summary>
    void forgetCombo()
    {
        waitingForFullComboComplete = checkComboCompleteState = false;
        currentMinWaitTimeToNextAttack = attacksAskedFor = 0;
    }

    public override void resetBehaviorStates()
    {
        base.resetBehaviorStates();
        forgetCombo();
    }

    protected override void setBlockState(bool state)
    {
        Log.WriteIf(showDebugPrint, state ? "Start Block" : "Stop Block");
        if (mainCloseCombatSystem) mainCloseCombatSystem.setBlockStateWithoutInputCheck(state);
    }

    // ---- changed from outside, as by another body

    public void setBlockEnabledState(bool state)
    {
        blockEnabled = state;
        if (!state) resetBlockState();
    }

    /// <summary>
    /// checkRollState() returns early while rolling is disabled, so a roll already waited for has
    /// to be cleared here or it would still be pending when rolling is enabled again.
    /// </summary>
    public void setRollEnabledState(bool state)
    {
        rollEnabled = state;
        if (!state) resetRollState();
    }

    public void setMinRandomTimeBetweenAttacks(float newValue) => minRandomTimeBetweenAttacks = newValue;
    public void setMaxRandomTimeBetweenAttacks(float newValue) => maxRandomTimeBetweenAttacks = newValue;
    public void setOriginalMinRandomTimeBetweenAttacks() => minRandomTimeBetweenAttacks = originalMinRandomTimeBetweenAttacks;
    public void setOriginalMaxRandomTimeBetweenAttacks() => maxRandomTimeBetweenAttacks = originalMaxRandomTimeBetweenAttacks;

    public void overrideTurretControlState(bool state) => controlledByAI = !state;
    public void startOverride() => controlledByAI = false;
    public void stopOverride() => controlledByAI = true;
}
