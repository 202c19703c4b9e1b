namespace Zelmar;

/// <summary>Which spell comes next, and casting it.</summary>
public partial class magicSpellActionSystem
{
    const float pauseBeforeSameSpell = 0.4f;

    public int currentAttackIndex;
    public bool attackInProcess;

    magicSpellActionInfo currentMagicSpellActionInfo;
    float lastTimeAttackActive, lastTimeAttackComplete;
    Routine castCoroutine, effectCoroutine;

    public void useMagicSpell(string magicTypeName)
    {
        Log.WriteIf(showDebugPrint, "input activated");
        if (!magicSystemActive || !canUseInput() || magicSpellActionInfoList.Count == 0) return;
        var last = currentMagicSpellActionInfo;
        if (currentAttackIndex >= 1 && last != null && Time.Now < lastTimeAttackActive + last.minDelayBeforeNextAttack) return;
        if (resetIndexIfNotAttackAfterDelay && !attackInProcess && Time.Now > lastTimeAttackComplete + delayToResetIndexAfterAttack)
            currentAttackIndex = 0;

        var spell = useAttackTypes ? takeSpellOfType(magicTypeName) : takeSpell();
        if (spell == null) return;
        currentMagicSpellActionInfo = spell;

        var cost = spell.energyAmountUsed * generalEnergyUseMultiplier;
        if (useEnergyOnMagic && cost > 0 && mainOtherPowers) mainOtherPowers.usePowerBar(cost);

        stopActivateMagicSpellAction();
        stopActivateMagicSpellEvent();
        castCoroutine = StartRoutine(cast(spell));
        effectCoroutine = StartRoutine(takeEffect(spell));
    }

    public void resumeState()
    {
        attackInProcess = false;
        if (useEventsOnAttack) eventOnAttackEnd.Invoke();
    }

    public void stopActivateMagicSpellAction() => LetGoOf(castCoroutine);
    public void stopActivateMagicSpellEvent() => StopRoutine(effectCoroutine);

    magicSpellActionInfo takeSpell()
    {
        var count = magicSpellActionInfoList.Count;
        var spell = magicSpellActionInfoList[currentAttackIndex % count];
        currentAttackIndex = useRandomAttackIndex ? Chance.Range(0, count) : (currentAttackIndex + 1) % count;
        return spell;
    }

    magicSpellActionInfo takeSpellOfType(string typeName)
    {
        Log.WriteIf(showDebugPrint, "attack all conditions checked");
        var justCast = attackInProcess || currentMagicSpellActionInfo != null && Time.Now < lastTimeAttackComplete + pauseBeforeSameSpell;
        if (justCast && magicSpellActionInfoList.Count(spell => spell.magicTypeName == typeName) == 1)
        {
            Log.WriteIf(showDebugPrint, "just one attack type available and it is in process, avoiding to play it again");
            return null;
        }

        for (var tries = 0; tries <= magicSpellActionInfoList.Count; tries++)
        {
            var spell = takeSpell();
            if (spell.magicTypeName == typeName) return spell;
        }
        return null;
    }

    IEnumerator cast(magicSpellActionInfo spell)
    {
        if (useEventsOnAttack) eventOnAttackStart.Invoke();
        lastTimeAttackActive = Time.Now;
        attackInProcess = true;
        if (spell.useRemoteEvent && mainRemoteEventSystem)
            foreach (var eventName in spell.remoteEventNameList) mainRemoteEventSystem.callRemoteEvent(eventName);
        if (spell.useCustomAction && mainPlayerController)
        {
            mainPlayerController.activateCustomAction(spell.customActionName);
            Log.WriteIf(showDebugPrint, $"attack activated :{mainPlayerController.getCurrentActionName()}");
        }
        try
        {
            yield return Wait.Seconds(spell.attackDuration);
        }
        finally
        {
            lastTimeAttackComplete = Time.Now;
            resumeState();
        }
        Log.WriteIf(showDebugPrint, "end of attack");
    }

    static IEnumerator takeEffect(magicSpellActionInfo spell)
    {
        yield return Wait.Seconds(spell.delayToActiveEvent);
        spell.eventOnMagicUsed.Invoke();
    }
}
