/*
 * Takes an attack from request to end. activateGrabbedObjectMeleeAttack checks state and pauses,
 * chooses an attack, pays stamina, arms the damage triggers and starts the playAttack routine.
 * That routine lowers a raised guard, begins the attack, waits out its duration and any damage
 * still in process, and finishes through resumeState. disableCurrentAttackInProcess ends an attack
 * early and reaches resumeState by way of endAttack. These steps share the index, two timestamps
 * and attackInProcess, while blockActivePreviously carries the guard over to its return after the
 * attack.
 */
using attackInfo = Zelmar.grabPhysicalObjectMeleeAttackSystem.attackInfo;

namespace Zelmar;

/// <summary>An attack from the request to its end: whether it may begin, which one it is, and what it is worth.</summary>
public partial class grabbedObjectMeleeAttackSystem
{
    /// <summary>The only attack of its type is not played again that soon after an attack's end.</summary>
    const float repeatPause = 0.4f;

    /// <summary>Attacks are chosen by the name of their type, and not just in their order.</summary>
    public bool useAttackTypes;
    public List<string> meleeAttackTypes = new();
    public float generalAttackDamageMultiplier = 1;
    public bool playerOnGroundToActivateAttack = true;

    public bool useStaminaOnAttackEnabled = true;
    public string attackStaminaStateName = "Melee Attack With Grabbed Object";
    /// <summary>
    /// At 0 attacks cost nothing, and the pause for lack of stamina no longer holds them back.
    /// </summary>
    public float generalStaminaUseMultiplier = 1;

    public bool useMatchTargetSystemOnAttack;
    public bool ignoreAttackSettingToMatchTarget;
    public matchPlayerToTargetSystem mainMatchPlayerToTargetSystem;

    public bool useEventsOnAttack;
    public EventList eventOnAttackStart = new();
    public EventList eventOnAttackEnd = new();
    public bool useEventsOnAttackCantBeBlocked;
    public EventList eventOnAttackCantBeBlocked = new();

    /// <summary>For each of <see cref="meleeAttackTypes"/>, how many attacks the weapon in hand has.</summary>
    public List<int> meleeAttackTypesAmount = new();
    public int attackListCount;
    /// <summary>The next one to be looked at.</summary>
    public int currentAttackIndex;
    public bool attackInProcess;
    public bool attackActivatedOnAir;
    public bool currentAttackCanBeBlocked = true;
    /// <summary>
    /// The first is taken when an attack begins, the second when it ends or is cancelled. Delays
    /// between attacks count from the first, while the combo reset, repeatPause and parryGrace
    /// count from the second.
    /// </summary>
    public float lastTimeAttackActive, lastTimeAttackComplete;
    /// <summary>Seconds after an attack for which brains wait with the next.</summary>
    public float currentWaitTimeToNextAttack;
    public bool attackInputPausedForStamina;
    public bool meleeAttackInputPaused;

    Routine attackCoroutine, attackInputPauseCoroutine;

    /// <summary>The one chosen last.</summary>
    public attackInfo currentAttackInfo { get; private set; }

    bool takesWeaponInput =>
        grabbedObjectMeleeAttackActive && !meleeAttackInputPaused && canUseWeaponsInput() && !objectThrown && !cuttingModeActive;

    /// <summary>
    /// An attack in the air has its own length and speed. A length of 1.2 at a speed of 1.5 lasts
    /// 0.8 seconds.
    /// </summary>
    float durationOf(attackInfo attack) => attackActivatedOnAir
        ? Maths.Divide(attack.attackDurationOnAir, attack.attackAnimationSpeedOnAir)
        : Maths.Divide(attack.attackDuration, attack.attackAnimationSpeed);

    public bool isAttackInProcess() => attackInProcess;
    public List<int> getMeleeAttackTypesAmount() => meleeAttackTypesAmount;
    /// <summary>
    /// A wait of 0 means that nothing holds the next attack back. Otherwise the wait counts from
    /// the beginning of the last attack, not from its end.
    /// </summary>
    public bool canActivateAttack() => currentWaitTimeToNextAttack == 0 || Time.Now > lastTimeAttackActive + currentWaitTimeToNextAttack;

    // ---- the request

    public void activateGrabbedObjectMeleeAttack(string attackType)
    {
        // The order matters: passesPauses reads currentAttackInfo as the previous attack, and
        // chooseAttack then overwrites it.
        if (!mayAttack() || !passesPauses() || !chooseAttack(attackType)) return;
        var attack = currentAttackInfo;
        if (attackActivatedOnAir && attack.playerOnGroundToActivateAttack)
        {
            currentAttackIndex = Math.Max(currentAttackIndex - 1, 0);
            Log.WriteIf(showDebugPrint, "cancel attack on air");
            return;
        }

        if (useStaminaOnAttackEnabled && weapon.objectUsesStaminaOnAttacks)
            spendStamina(attackStaminaStateName, attack.staminaUsedOnAttack, attack.customRefillStaminaDelayAfterUse);
        armTriggers(attack);

        // A running attack is let go without its ending, so attackInProcess and the paused grab
        // input pass on to the new one.
        stopActivateGrabbedObjectMeleeAttackCoroutine();
        attackCoroutine = StartRoutine(playAttack(attack));
        // the attack's action may have taken the weapon out of the hand
        if (!carryingObject) return;
        startDamageTriggers();
        // With attack types, chooseAttack has already moved the index on.
        if (!useAttackTypes) setNextAttackIndex();
    }

    bool mayAttack()
    {
        Log.WriteIf(showDebugPrint, "input activated");
        if (!grabbedObjectMeleeAttackActive || !weapon || meleeAttackInputPaused || !canUseWeaponsInput()) return false;
        Log.WriteIf(showDebugPrint, "1");
        if (objectThrown || cuttingModeActive) return false;

        // Set before the refusals below, since durationOf and closeIn read it later. It is true
        // only if the player is off the ground and the general setting allows that.
        attackActivatedOnAir = !body.playerOnGround && !playerOnGroundToActivateAttack;
        if (!body.playerOnGround && playerOnGroundToActivateAttack) return false;
        Log.WriteIf(showDebugPrint, "2");

        if (attackInputPausedForStamina && generalStaminaUseMultiplier > 0) return refuse("Not enough stamina, cancelling attack");
        if (!weapon.attacksEnabled) return refuse("Attacks not enabled, cancelling attack");
        if (weapon.keepGrabbedObjectState) return refuse("Melee weapon is in keep state, cancelling attack");
        return true;
    }

    bool passesPauses()
    {
        // Either the weapon refuses while an attack runs, or it lets a new attack cut in once the
        // previous one's own delay is over.
        if (weapon.onlyAttackIfNoPreviousAttackInProcess && attackInProcess) return refuse("attack already in process, cancelling attack");
        if (Time.Now < lastTimeAttackActive + weapon.minDelayBetweenAttacks)
            return refuse("Min delay between attacks in process, cancelling attack");

        if (!weapon.onlyAttackIfNoPreviousAttackInProcess && currentAttackInfo is { minDelayBeforeNextAttack: var delay })
        {
            var early = Time.Now < lastTimeAttackActive + delay;
            // Take a delay of 0.8 and an attack begun at 10.0. A request at 10.5 is refused and
            // leaves the wait at 0; one at 11.0 passes and sets it to 0.8.
            currentWaitTimeToNextAttack = early ? 0 : delay;
            if (early) return refuse("Min wait before next attack in process, cancelling attack");
        }

        // A combo that rests too long starts over. With a delay of 1 and an attack completed at
        // 5.0, a request at 6.5 begins at index 0, but one at 5.8 goes on with the combo.
        if (weapon.resetIndexIfNotAttackAfterDelay && !attackInProcess &&
            Time.Now > lastTimeAttackComplete + weapon.delayToResetIndexAfterAttack)
        {
            currentAttackIndex = 0;
            currentWaitTimeToNextAttack = 0;
            Log.WriteIf(showDebugPrint, "Reseting attack index as min time to reset has been reached");
        }
        Log.WriteIf(showDebugPrint, "3");
        return true;
    }

    bool chooseAttack(string attackType)
    {
        var attacks = weapon.attackInfoList;
        attackListCount = attacks.Count;
        if (attacks.Count == 0) return false;
        // the place in the combo is kept when the weapon changes, and may lie beyond the new weapon's list
        if (currentAttackIndex >= attacks.Count) currentAttackIndex = 0;
        if (!useAttackTypes)
        {
            currentAttackInfo = attacks[currentAttackIndex];
            return true;
        }

        Log.WriteIf(showDebugPrint, "attack all conditions checked");
        // Without this, a type with a single attack could restart that attack over itself. It must
        // have ended at least 0.4 seconds ago; types with more attacks skip the check.
        if (countAttacks(attackType) == 1 && (attackInProcess || Time.Now < lastTimeAttackComplete + repeatPause))
            return refuse("just one attack type available and it is in process, avoiding to play it again");

        // Unless the index is random, repeated requests for one type step through its attacks.
        // With three attacks, index 2 and the type found only at 1, the search looks at 2, 0 and
        // 1, and leaves the index at 2.
        for (var looked = 0; looked <= attacks.Count; looked++)
        {
            currentAttackInfo = attacks[currentAttackIndex];
            setNextAttackIndex();
            if (currentAttackInfo.attackType == attackType) return true;
        }
        return false;
    }

    int countAttacks(string attackType) => weapon.attackInfoList.Count(attack => attack.attackType == attackType);

    /// <summary>By chance, the last attack of the list is never drawn.</summary>
    public void setNextAttackIndex() => currentAttackIndex =
        weapon && weapon.useRandomAttackIndex ? Chance.Range(0, Math.Max(attackListCount - 1, 0)) :
        currentAttackIndex + 1 < attackListCount ? currentAttackIndex + 1 : 0;

    /// <summary>
    /// The amount is scaled by the general multiplier: 10 at 0.5 asks for 5. A character without a
    /// stamina system attacks for free.
    /// </summary>
    internal void spendStamina(string stateName, float amount, float refillDelay)
    {
        if (mainStaminaSystem)
            mainStaminaSystem.activeStaminaStateWithCustomAmount(stateName, generalStaminaUseMultiplier * amount, refillDelay);
    }

    /// <summary>An attack's number is its place in the list. The index has moved on already, so the number is one less.</summary>
    void armTriggers(attackInfo attack)
    {
        var attackID = (currentAttackIndex > 0 ? currentAttackIndex : attackListCount) - 1;
        // An attack can be blocked unless the weapon's kind both has the setting on and lists this
        // number.
        currentAttackCanBeBlocked = !kind.attacksCantBeBlocked || !kind.attackIDCantBeBlockedList.Contains(attackID);

        foreach (var trigger in (ReadOnlySpan<hitCombat>)[currentHitCombat, dualWieldHitCombat])
        {
            if (!trigger) continue;
            trigger.setNewHitDamage(attack.attackDamage * generalAttackDamageMultiplier);
            trigger.setTriggerId(attackID);
            trigger.setCustomDamageCanBeBlockedState(currentAttackCanBeBlocked);
        }
        if (!currentAttackCanBeBlocked && useEventsOnAttackCantBeBlocked) eventOnAttackCantBeBlocked.Invoke();
    }

    // ---- its course

    IEnumerator playAttack(attackInfo attack)
    {
        // The guard would stay up through the attack. It is lowered here but remembered, so that
        // it can return at the end.
        if (blockActive)
        {
            blockActivePreviously = true;
            disableBlockState();
        }
        try
        {
            // The parameter is pulsed and the attack held back for 0.3 seconds before it begins.
            // The flag is cleared afterwards, so it serves one attack.
            if (canCancelBlockToStartAttackActive)
            {
                Log.WriteIf(showDebugPrint, "cancel block");
                pulseCancelParameter(blockCancelTime);
                yield return Wait.Seconds(blockCancelTime);
                canCancelBlockToStartAttackActive = false;
            }

            beginAttack(attack);
            // timeLost is added after each frame, which moves the end back and makes the attack
            // last that much longer.
            for (var end = Time.Now + durationOf(attack); Time.Now < end; end += timeLost) yield return null;
            // The attack isn't over while damage is in process, even if its duration is.
            // resumeState clears that flag, so it must come after this wait.
            if (damageTriggerInProcess) Log.WriteIf(showDebugPrint, "damage in process, waiting to finish");
            while (damageTriggerInProcess) yield return null;
        }
        finally
        {
            // reached when the attack's time is over or the character was switched off; endAttack ends it early, and a next attack just
            // replaces it
            lastTimeAttackComplete = Time.Now;
            resumeState();
        }
        // A guard kept down by a pause is left alone here, since pauseBlockInput sees to it when
        // its pause ends.
        if (blockActivePreviously && !blockInputPaused) yield return raiseRememberedBlock();
        Log.WriteIf(showDebugPrint, "end of attack");
    }

    void beginAttack(attackInfo attack)
    {
        closeIn(attack);
        lastTimeSurfaceAudioPlayed = 0;
        lastSurfaceDetecetedIndex = -1;
        checkEventsOnAttack(true);
        lastTimeAttackActive = Time.Now;
        attackInProcess = true;
        pauseGrabInput(true);

        if (attack.useRemoteEvent && mainRemoteEventSystem) attack.remoteEventNameList.ForEach(mainRemoteEventSystem.callRemoteEvent);
        if (!attack.useCustomAction) return;
        body.activateCustomAction(attack.customActionName);
        Log.WriteIf(showDebugPrint, $"attack activated :{body.getCurrentActionName()}");
    }

    /// <summary>
    /// The attack's own offset comes first; the weapon's is used if the weapon wants it for all
    /// attacks or ignoreAttackSettingToMatchTarget is on. No attack in the air moves the player to
    /// the target.
    /// </summary>
    void closeIn(attackInfo attack)
    {
        if (!useMatchTargetSystemOnAttack || attackActivatedOnAir || !mainMatchPlayerToTargetSystem) return;
        if (attack.useMatchPositionSystem) mainMatchPlayerToTargetSystem.activateMatchPosition(attack.matchPositionOffset);
        else if (weapon.useMatchPositionSystemOnAllAttacks || ignoreAttackSettingToMatchTarget)
            mainMatchPlayerToTargetSystem.activateMatchPosition(weapon.matchPositionOffsetOnAllAttacks);
    }

    public void checkEventsOnAttack(bool state)
    {
        if (useEventsOnAttack) (state ? eventOnAttackStart : eventOnAttackEnd).Invoke();
    }

    /// <summary>Nothing is undone: that is up to <see cref="endAttack"/>, or to the attack that follows.</summary>
    public void stopActivateGrabbedObjectMeleeAttackCoroutine() => LetGoOf(attackCoroutine);

    /// <summary>Also takes back a throw that has not left the hand yet.</summary>
    public void disableCurrentAttackInProcess()
    {
        // An end by force: the routine is stopped, so the end time is set here, and the remembered
        // guard is dropped instead of raised again.
        if (attackInProcess)
        {
            endAttack();
            if (currentAttackInfo.useEventOnCancelAttack) currentAttackInfo.eventOnCancelAtatck.Invoke();
            lastTimeAttackComplete = Time.Now;
            blockActivePreviously = false;
        }
        if (thrower && objectThrown && !thrower.continueObjecThrowActivated && !thrower.objectThrownTravellingToTarget)
            thrower.cancelThrowObject();
    }

    void endAttack()
    {
        stopDamageTriggers();
        stopActivateGrabbedObjectMeleeAttackCoroutine();
        resumeState();
    }

    public void resumeState()
    {
        // Cleared before the end events, so that their listeners find no attack in process.
        attackInProcess = damageTriggerInProcess = false;
        restTriggers();
        checkEventsOnAttack(false);
        pauseGrabInput(false);
        currentWaitTimeToNextAttack = 0;
    }

    // ---- a button that is held

    public void inputSetPressDownState()
    {
        if (takesWeaponInput) setPressDownState();
    }

    public void inputSetPressUpState()
    {
        if (takesWeaponInput) setPressUpState();
    }

    public void setPressDownState()
    {
        if (weapon && kind is { useEventsOnPressDownState: true }) kind.eventOnPressDownState.Invoke();
    }

    public void setPressUpState()
    {
        if (weapon && kind is { useEventsOnPressUpState: true }) kind.eventOnPressUpState.Invoke();
    }

    // ---- pauses and settings

    public void disableMeleeAttackInputPausedStateWithDuration(float pauseDuration)
    {
        // The older pause goes first, as its end would cut the new one short. Two seconds asked
        // for at 0 and again at 1 last until 3, not 2.
        stopDisableMeleeAttackInputPausedStateWithDurationCoroutine();
        attackInputPauseCoroutine = KeepOn(Wait.Seconds(pauseDuration), on => pauseGrabInput(meleeAttackInputPaused = on));
    }

    public void stopDisableMeleeAttackInputPausedStateWithDurationCoroutine() => LetGoOf(attackInputPauseCoroutine);

    public void setAttackInputPausedForStaminaState(bool state) => attackInputPausedForStamina = state;
    /// <summary>
    /// Unlike the timed pause, this leaves the grab input alone.
    /// </summary>
    public void setMeleeAttackInputPausedState(bool state) => meleeAttackInputPaused = state;
    public void setUseStaminaOnAttackEnabledState(bool state) => useStaminaOnAttackEnabled = state;
    public void setGeneralStaminaUseMultiplierValue(float newValue) => generalStaminaUseMultiplier = newValue;
    public float getGeneralStaminaUseMultiplier() => generalStaminaUseMultiplier;
    public void setGeneralAttackDamageMultiplierValue(float newValue) => generalAttackDamageMultiplier = newValue;
    public void setUseMatchTargetSystemOnAttackStateFromEditor(bool state) => useMatchTargetSystemOnAttack = state;
}
