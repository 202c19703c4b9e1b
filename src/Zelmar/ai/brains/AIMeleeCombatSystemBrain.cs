/*
 * Turns the shared close-combat rhythm into orders for the melee system. updateAI runs the base
 * class first, then the weapon search, then the guard against the target's attacks. When a turn
 * comes, takeTurn sends an unarmed character to look for a weapon and an armed one to attack,
 * which strikes up close through checkAttackState or from afar through attackAtDistance.
 * currentActionPriority settles whether a block or a roll may be planned next, and is drawn again
 * after each plan.
 */
namespace Zelmar;

/// <summary>Fights with a weapon held in the hand.</summary>
public partial class AIMeleeCombatSystemBrain : AIHandToHandBrain
{
    public bool combatSystemEnabled = true;
    /// <summary>
    /// While off, the character still walks, blocks and rolls, but its attacking turns pass without
    /// a blow.
    /// </summary>
    public bool attackEnabled;
    /// <summary>
    /// The names are handed to the melee system as they are, and their positions match those in
    /// meleeAttackTypesAmount.
    /// </summary>
    public List<string> meleeAttackTypes = new();
    /// <summary>How many attacks each type's combo has; taken from the first weapon that is carried.</summary>
    public List<int> meleeAttackTypesAmount = new();

    // ---- a weapon that is used from afar

    public float meleeAttackAtDistanceRate;
    public float minWaitTimeToAimMeleeWeaponAfterDraw = 2;
    public EventList eventToStartAimMeleeWeapon = new();
    public EventList eventToStopAimMeleeWeapon = new();
    public EventList eventToMeleeAttackAtDistance = new();

    public bool showAttackDebugPrint;

    public grabbedObjectMeleeAttackSystem mainGrabbedObjectMeleeAttackSystem;

    public bool weaponEquiped;
    public bool currentMeleeWeaponAtDistance;
    public bool aimingMeleeWeapon;
    public bool rollPaused;
    /// <summary>Whether a block or a roll comes next.</summary>
    public int currentActionPriority = blockFirst;

    /// <summary>
    /// These must stay consecutive: the draw runs from blockFirst up to, but not including,
    /// rollFirst + 1, which gives 1 or 2.
    /// </summary>
    const int blockFirst = 1, rollFirst = 2;

    bool weaponInfoStored;
    int currentAttackTypeIndex;
    /// <summary>
    /// Attacks made so far in the running combo, and at the same time the index of the next.
    /// </summary>
    int currentAttackIndex;
    float lastTimeMeleeAttackAtDistance;

    public bool combatSystemActive => systemActive;
    public bool insideMinDistanceToMelee => insideMinDistanceToAttack;
    public override bool attackInProcess => melee && melee.attackInProcess;
    grabbedObjectMeleeAttackSystem melee => mainGrabbedObjectMeleeAttackSystem;

    public override void setSystemActiveState(bool state) => setCombatSystemActiveState(state);

    public void setCombatSystemActiveState(bool state)
    {
        if (!combatSystemEnabled || !melee) return;
        base.setSystemActiveState(state);
        if (!state) return;
        // A fresh start draws the priority anew and lets the weapon be drawn once more.
        drawActionPriority();
        checkIfDrawMeleeWeaponActive = true;
    }

    public override void updateAI()
    {
        if (!systemActive) return;
        // Happens once. A weapon taken up later does not change the amounts.
        if (!weaponInfoStored && melee.carryingObject)
        {
            weaponInfoStored = weaponEquiped = true;
            meleeAttackTypesAmount = melee.meleeAttackTypesAmount;
        }
        base.updateAI();
        weaponSearch.update(this);
        if (checkCurrentTargetState && watchTarget() && activateBlockIfTargetAttack) checkBlockOnTargetAttack();
        // With planned blocks disabled, updateBehavior skips the block step, so a block raised
        // against an attack would never come down without this call.
        if (!blockEnabled && blockActive) updateBlockState();
    }

    public void updateMainMeleeBehavior() => updateBehavior();
    public void updateMainMeleeAttack(bool canUseAttack) => canUseAttackActive = canUseAttack;

    // ---- block or roll

    void drawActionPriority() => currentActionPriority = Chance.Range(blockFirst, rollFirst + 1);

    /// <summary>
    /// Where only blocks or only rolls are enabled, they needn't wait for the others, which would never give the priority back.
    /// </summary>
    bool hasPriority(int action, bool otherIsEnabled) => currentActionPriority == action || !otherIsEnabled;

    protected override void drawNextPlan()
    {
        base.drawNextPlan();
        // Whatever was just planned, the next may be of either kind.
        drawActionPriority();
    }

    /// <summary>
    /// A waiting roll holds back blocks and a waiting block holds back rolls, so the two are not
    /// carried out together.
    /// </summary>
    protected override bool mayBlock => !waitingRollActive;
    protected override bool mayRoll => !waitingBlockActive && !rollPaused;
    protected override int rollDirectionsInUse => rollMovementDirectionList.Count;
    /// <summary>
    /// The priority is asked only when something is planned; a block already planned goes up even
    /// if the priority has changed since.
    /// </summary>
    protected override bool mayPlanBlock => hasPriority(blockFirst, rollEnabled);
    protected override bool mayPlanRoll => base.mayPlanRoll && hasPriority(rollFirst, blockEnabled);

    protected override void setBlockState(bool state)
    {
        if (state) melee.inputActivateBlock();
        else melee.inputDeactivateBlock();
    }

    public void setPauseRollState(bool state)
    {
        rollPaused = state;
        // Pausing also drops a roll that is already planned; resuming does not bring it back.
        if (state) forgetRoll();
    }

    // ---- attacking

    protected override void takeTurn()
    {
        if (weaponSearch.characterHasWeapons) base.takeTurn();
        else checkNoMeleeWeaponsAvailableState();
    }

    protected override void attack()
    {
        if (!attackEnabled) return;
        if (currentMeleeWeaponAtDistance) attackAtDistance();
        else checkAttackState();
    }

    void checkAttackState()
    {
        if (restsAfterCombo) return;
        // Drawn before the time check, because the check needs it. An early return below leaves
        // the drawn wait in force for the next update.
        var wait = drawTimeBetweenAttacks();
        if (makeFullCombos && !waitingForFullComboComplete && meleeAttackTypes.Count > 0) startFullCombo();
        if (!hasPassed(wait, lastTimeAttack)) return;
        if (checkIfAttackInProcessBeforeCallingNextAttack && !melee.canActivateAttack())
        {
            Log.WriteIf(showAttackDebugPrint, "attack in process, cancelling check of attack");
            return;
        }

        // A combo of 3 strikes at indexes 0, 1 and 2; the turn that finds 3 makes no attack, but
        // closes the combo and starts the rest.
        if (waitingForFullComboComplete && currentAttackIndex >= attacksInCombo) endFullCombo();
        else if (!attackInProcess)
        {
            if (nextAttackType() is { } type) useAttack(type);
            currentAttackIndex++;
            // The time counts even if no attack type was found, so the next try waits its full
            // interval.
            lastTimeAttack = Time.Now;
        }
        // Reached only when the turn was used, so that the next attack draws a new wait.
        waitingForAttackActive = false;
    }

    /// <summary>
    /// A type with no amount listed counts as a combo of one attack.
    /// </summary>
    int attacksInCombo => currentAttackTypeIndex < meleeAttackTypesAmount.Count ? meleeAttackTypesAmount[currentAttackTypeIndex] : 1;

    void startFullCombo()
    {
        currentAttackTypeIndex = Chance.Range(0, meleeAttackTypes.Count);
        currentComboNameSelected = meleeAttackTypes[currentAttackTypeIndex];
        currentAttackIndex = 0;
        waitingForFullComboComplete = true;
    }

    string nextAttackType()
    {
        // A running combo comes before the other settings, so its type cannot change halfway.
        if (waitingForFullComboComplete) return currentComboNameSelected;
        if (useRandomAttack) return Chance.Pick(meleeAttackTypes);
        if (useAlwaysSameAttackType) return sameAttackTypeName;
        if (!alternateAttackTypes || meleeAttackTypes.Count == 0) return null;
        // The counter keeps growing and the remainder picks the type: with three types the order
        // is 0, 1, 2, 0.
        return meleeAttackTypes[currentAttackTypeToAlternateIndex++ % meleeAttackTypes.Count];
    }

    public void useAttack(string attackType)
    {
        Log.WriteIf(showAttackDebugPrint, $"use attack{attackType}");
        melee.activateGrabbedObjectMeleeAttack(attackType);
    }

    public override void pauseAttackDuringXTime(float newDuration)
    {
        base.pauseAttackDuringXTime(newDuration);
        Log.WriteIf(showAttackDebugPrint, "Pause attack");
    }

    // ---- from afar

    void attackAtDistance()
    {
        var drawnAt = melee.lastTimeDrawMeleeWeapon;
        // A draw time of -1 or less never leads to an aim. Otherwise the aim starts
        // minWaitTimeToAimMeleeWeaponAfterDraw after the draw, 2 seconds by default.
        if (!aimingMeleeWeapon && drawnAt > -1 && hasPassed(minWaitTimeToAimMeleeWeaponAfterDraw, drawnAt))
        {
            Log.WriteIf(showDebugPrint, "AIM AFTER DRAW");
            setAimMeleeWeaponState(true);
        }
        if (!hasPassed(meleeAttackAtDistanceRate, lastTimeMeleeAttackAtDistance)) return;
        lastTimeMeleeAttackAtDistance = Time.Now;
        eventToMeleeAttackAtDistance.Invoke();
    }

    public void setAimMeleeWeaponState(bool state)
    {
        // The events are invoked only on a real change, so this can be called freely with the same
        // value.
        if (aimingMeleeWeapon == state) return;
        aimingMeleeWeapon = state;
        // Restarts the clock, so with a rate of 1.5 the first attack comes 1.5 seconds after the
        // aim begins.
        if (state) lastTimeMeleeAttackAtDistance = Time.Now;
        (state ? eventToStartAimMeleeWeapon : eventToStopAimMeleeWeapon).Invoke();
    }

    public void setCurrentMeleeWeaponAtDistanceState(bool state)
    {
        currentMeleeWeaponAtDistance = state;
        if (!state) setAimMeleeWeaponState(false);
    }

    // ---- starting afresh

    public override void resetStates()
    {
        base.resetStates();
        drawActionPriority();
    }

    public override void resetBehaviorStates()
    {
        base.resetBehaviorStates();
        // Lets the weapon be drawn again on the next approach.
        checkIfDrawMeleeWeaponActive = true;
        setAimMeleeWeaponState(false);
    }
}
