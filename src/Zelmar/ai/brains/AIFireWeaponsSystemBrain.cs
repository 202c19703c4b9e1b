/*
 * Drives a character that fights with firearms. updateMainFireWeaponsBehavior is the decision
 * step: without a gun it hands over to checkNoFireWeaponsAvailableState, otherwise it follows the
 * target, draws, aims and goes on to checkAttackState, which pulls the trigger. Orders reach the
 * weapons manager through the setters for draw, aim and shoot, which also keep weaponEquiped,
 * aimingWeapon and shootingWeapon. Those flags can run ahead of the character's hands, so
 * isWeaponSteady and canFire ask the manager itself. The aim must be ended through
 * setAimWeaponState before its flag is cleared, because that is where the trigger is let go.
 */
namespace Zelmar;

/// <summary>Fights with firearms: draws, aims, fires, and now and then takes another.</summary>
public partial class AIFireWeaponsSystemBrain : AIRangedBrain
{
    /// <summary>
    /// While off, setWeaponsSystemActiveState returns before the base class hears of the switch, so
    /// systemActive keeps the value it had.
    /// </summary>
    public bool weaponsSystemEnabled = true;
    /// <summary>Seconds between two pulls of the trigger, and from taking aim to the first.</summary>
    public float fireWeaponAttackRate = 0.17f;

    public bool drawWeaponsWhenResumingAI;
    public bool drawWeaponWhenAttackModeSelected;
    /// <summary>Holsters after a fight; off, it only lowers the weapon.</summary>
    public bool keepWeaponsIfNotTargetsToAttack;
    public bool canDropWeaponExternallyEnabled = true;

    public playerWeaponsManager mainPlayerWeaponsManager;

    // ---- what it has asked for

    public bool weaponEquiped;
    public bool aimingWeapon;
    public bool shootingWeapon;

    /// <summary>
    /// Armed by resetBehaviorStates and used up by the next arrival inside the minimum distance, so
    /// one reset leads to at most one draw from there.
    /// </summary>
    bool checkIfDrawWeaponActive;
    bool checkIfAICarryingWeapon;
    float lastTimeWeaponEquippedChecked;

    public bool weaponsSystemActive => systemActive;
    protected override float timeBetweenAttacks => fireWeaponAttackRate;
    protected override bool isAiming => aimingWeapon;
    playerWeaponsManager weapons => mainPlayerWeaponsManager;

    /// <summary>
    /// A weapon in hand that is still moving does not count, which holds back both the aim and the
    /// shot.
    /// </summary>
    bool isWeaponSteady => weapons.isPlayerCarringWeapon() && !weapons.currentWeaponIsMoving();

    bool canFire => isWeaponSteady && weapons.reloadingActionNotActive() && senses.checkIfMinimumAngleToAttack() &&
        !weapons.isActionActiveInPlayer() && weapons.canMove;

    protected override void OnStart()
    {
        base.OnStart();
        lastTimeWeaponEquippedChecked = Time.Now;
    }

    public override void setSystemActiveState(bool state) => setWeaponsSystemActiveState(state);

    public void setWeaponsSystemActiveState(bool state)
    {
        // Without a manager the system is not switched on, and the code behind systemActive can
        // then use the manager without a null check.
        if (!weaponsSystemEnabled || !weapons) return;
        base.setSystemActiveState(state);
        if (state && drawWeaponWhenAttackModeSelected && !weapons.isPlayerCarringWeapon()) setDrawOrHolsterWeaponState(true);
        onSpotted = changeWeaponCheckActive = false;
    }

    public override void updateAI()
    {
        if (!isAwake) return;
        if (!checkIfAICarryingWeapon && hasPassed(0.4f, lastTimeWeaponEquippedChecked))
        {
            // This look is taken once, 0.4 seconds after OnStart. The |= keeps a draw that was
            // already asked for, even if the manager does not report a weapon in hand yet.
            checkIfAICarryingWeapon = true;
            weaponEquiped |= weapons.isPlayerCarringWeapon();
        }
        base.updateAI();
        weaponSearch.update(this);
    }

    // ---- deciding

    public override void updateBehavior() => updateMainFireWeaponsBehavior();

    public void updateMainFireWeaponsBehavior()
    {
        if (!finishesFootwork()) return;
        // The stored characterHasWeapons can be out of date when a gun was taken away. Clearing it
        // here lets the next check act on the loss in the same update.
        if (weaponSearch.characterHasWeapons && !hasWeapons()) forgetWeapon();
        if (!weaponSearch.characterHasWeapons)
        {
            checkNoFireWeaponsAvailableState();
            return;
        }

        var wantsAim = watchTarget();
        if (updateWeaponChange()) return;
        // The answer has three values: false lowers the aim, true raises it once the weapon is
        // steady and the hands are in position, and null leaves it as it is.
        if (wantsAim == false) stopAim();
        else if (wantsAim == true && !aimingWeapon && isWeaponSteady && weapons.currentWeaponWithHandsInPosition()) setAimWeaponState(true);

        var direct = senses.attackTargetDirectly;
        if (!weaponEquiped && (direct || currentPathDistanceToTarget <= senses.minDistanceToDraw)) setDrawOrHolsterWeaponState(true);

        checkAttackState(direct);
        walkWhileWaiting();
    }

    void checkAttackState(bool fromAnyDistance)
    {
        // A direct attack skips the distance rules, so both flags that would hold it back are
        // forced on before preparesAttack is asked.
        if (fromAnyDistance) canUseAttackActive = insideMinDistanceToAttack = true;
        // the aim is the target's warning, and counts only from when it can be seen
        if (weapons.aimWhenItIsReady) lastTimeAttackAtDistance = Time.Now;
        if (!preparesAttack()) return;
        checkWeaponChange();
        if (updateWeaponChange() || !isTimeToAttack) return;

        // With minDistanceToShoot at 20, a target 25 away along the path is not shot at, unless
        // the attack is direct.
        var inRange = fromAnyDistance || currentPathDistanceToTarget <= senses.minDistanceToShoot;
        if (weaponEquiped && aimingWeapon && inRange && !cancelCheckAttackState && canFire) shootTarget();
        // The clock restarts even when no shot was fired. An attempt refused by canFire therefore
        // waits a full fireWeaponAttackRate, 0.17 seconds by default, before the next.
        lastTimeAttackAtDistance = Time.Now;
    }

    public override void updateInsideMinDistance(bool state)
    {
        // The base call comes first because the test below reads insideMinDistanceToAttack, not
        // the argument.
        base.updateInsideMinDistance(state);
        if (!insideMinDistanceToAttack || !checkIfDrawWeaponActive) return;
        checkIfDrawWeaponActive = false;
        if (!weapons.isPlayerCarringWeapon()) setDrawOrHolsterWeaponState(true);
    }

    public void updateMainFireWeaponsAttack(bool canUseAttack) => canUseAttackActive = canUseAttack;

    // ---- the buttons

    public void setDrawOrHolsterWeaponState(bool state)
    {
        Log.WriteIf(showDebugPrint, $"setting draw weapon state {state}");
        weapons.drawCurrentWeaponWhenItIsReady(state);
        // Set on the request, not when the weapon is in hand, so updateMainFireWeaponsBehavior
        // does not ask again on each update.
        weaponEquiped = state;
        if (state) return;
        aimingWeapon = false;
        if (weapons.isUsingWeapons()) weapons.drawOrKeepWeapon(false);
    }

    protected override void setAimState(bool state) => setAimWeaponState(state);

    public void setAimWeaponState(bool state)
    {
        Log.WriteIf(showDebugPrint, $"setting aim active state {state}");
        if (state && !aimingWeapon)
        {
            weapons.aimCurrentWeaponWhenItIsReady(true);
            lastTimeAttackAtDistance = Time.Now;
        }
        else if (!state && aimingWeapon)
        {
            // Let go before the aim is lowered, or the manager would still have the trigger held
            // while the weapon comes down.
            releaseTrigger();
            weapons.stopAimCurrentWeaponWhenItIsReady(true);
        }
        aimingWeapon = state;
    }

    public void setShootWeaponState(bool state)
    {
        weapons.shootWeapon(state);
        shootingWeapon = state;
    }

    public void shootTarget() => setShootWeaponState(true);

    /// <summary>For a gun that was taken out of the character's hands.</summary>
    void forgetWeapon() => weaponSearch.characterHasWeapons = weaponEquiped = aimingWeapon = shootingWeapon = false;

    void releaseTrigger()
    {
        if (shootingWeapon) setShootWeaponState(false);
    }

    /// <summary>A blow with the gun.</summary>
    public void inputWeaponMeleeAttack()
    {
        if (!systemActive) return;
        setShootWeaponState(false);
        weapons.inputWeaponMeleeAttack();
    }

    public void dropWeapon()
    {
        if (!isAwake || behaviorStatesPaused || !canDropWeaponExternallyEnabled) return;
        // The trigger is let go even if the manager then refuses the drop; the weapon and aim
        // flags change only after a drop that succeeded.
        releaseTrigger();
        if (!weapons.dropWeaponCheckingMinDelay()) return;

        weaponEquiped = aimingWeapon = false;
        updateWeaponsAvailableState();
        if (weaponSearch.characterHasWeapons) setDrawOrHolsterWeaponState(true);
    }

    // ---- starting afresh

    public override void resetBehaviorStates()
    {
        base.resetBehaviorStates();
        if (!systemActive) return;
        checkIfDrawWeaponActive = true;
        // This has to come before holstering, which clears aimingWeapon. With that flag off,
        // setAimWeaponState(false) does nothing and the trigger would stay held.
        stopAim();
        if (keepWeaponsIfNotTargetsToAttack) setDrawOrHolsterWeaponState(false);
    }

    /// <summary>The aim is ended, not just forgotten: nothing would lower the weapon afterwards.</summary>
    public override void resetAttackState()
    {
        stopAim();
        // With the flag off, the next decision step can ask for a draw again.
        weaponEquiped = false;
    }

    public void checkIfDrawWeaponsWhenResumingAI()
    {
        if (drawWeaponsWhenResumingAI && !weaponEquiped) setDrawOrHolsterWeaponState(true);
    }

    /// <summary>
    /// Replaces the requested state with what the manager reports at this moment.
    /// </summary>
    public void updateIfCarryingWeapon() => weaponEquiped = weapons.isPlayerCarringWeapon();
    public bool isWeaponEquiped() => weaponEquiped;
}
