namespace Zelmar;

/// <summary>Fights with energy powers.</summary>
public class AIPowersSystemBrain : AIRangedBrain
{
    public bool systemEnabled = true;
    public float attackRate = 0.17f;
    public otherPowers mainOtherPowers;

    /// <summary>Asked, never remembered: the aim input toggles, and a hit or a fall ends the aim without a word.</summary>
    public bool aimingPower => mainOtherPowers && mainOtherPowers.isAimingPower();

    protected override bool isAiming => aimingPower;

    bool canFire => aimingPower && senses.checkIfMinimumAngleToAttack() && !mainOtherPowers.isActionActiveInPlayer();

    public override void setSystemActiveState(bool state)
    {
        if (systemEnabled) base.setSystemActiveState(state);
    }

    public override void updateBehavior()
    {
        if (!mainOtherPowers || !finishesFootwork()) return;
        if (watchTarget() is { } aims && aims != aimingPower) setAimState(aims);
        if (senses.attackTargetDirectly && canFire && mainOtherPowers.canMove) shootTarget();

        if (waitToActivateAttackActive) walkWhileWaiting();
        else checkAttackState();
    }

    void checkAttackState()
    {
        if (!preparesAttack() || !hasPassed(attackRate, lastTimeAttackAtDistance) || !mainOtherPowers.canMove) return;
        if (currentPathDistanceToTarget <= senses.minDistanceToShoot && canFire) shootTarget();
        lastTimeAttackAtDistance = Time.Now;
    }

    protected override void setAimState(bool state)
    {
        if (showDebugPrint) debug("setting aim active state " + state);
        if (state == aimingPower) return;
        if (state)
        {
            startAimPower();
            lastTimeAttackAtDistance = Time.Now;
        }
        else
        {
            stopAimPower();
            stopShootPower();
        }
    }

    public override void resetBehaviorStates()
    {
        base.resetBehaviorStates();
        stopAim();
    }

    public override void resetAttackState() => stopAim();

    // ---- the buttons

    public void shootTarget()
    {
        startShootPower();
        holdShootPower();
    }

    public void startShootPower() => mainOtherPowers.inputHoldOrReleaseShootPower(true);
    public void stopShootPower() => mainOtherPowers.inputHoldOrReleaseShootPower(false);
    public void holdShootPower() => mainOtherPowers.inputHoldShootPower();

    public void startAimPower()
    {
        if (!aimingPower) mainOtherPowers.inputSetAimPowerState(true);
    }

    public void stopAimPower()
    {
        if (aimingPower) mainOtherPowers.inputSetAimPowerState(false);
    }
}
