/*
 * Fights with energy powers by pressing the inputs of otherPowers. updateBehavior first brings the
 * aim in line with what the target calls for, then either walks while it waits or goes to
 * checkAttackState, which shoots when the interval has passed and canFire agrees. The state of the
 * aim is read from otherPowers each time, and startAimPower and stopAimPower check it before they
 * touch the toggle.
 */
namespace Zelmar;

/// <summary>Fights with energy powers.</summary>
public class AIPowersSystemBrain : AIRangedBrain
{
    /// <summary>
    /// While off, calls to switch the system either way are ignored.
    /// </summary>
    public bool systemEnabled = true;
    public float attackRate = 0.17f;
    public otherPowers mainOtherPowers;

    /// <summary>Asked, never remembered: the aim input toggles, and a hit or a fall ends the aim without a word.</summary>
    public bool aimingPower => mainOtherPowers && mainOtherPowers.isAimingPower();

    protected override float timeBetweenAttacks => attackRate;
    protected override bool isAiming => aimingPower;

    bool canFire => aimingPower && senses.checkIfMinimumAngleToAttack() && !mainOtherPowers.isActionActiveInPlayer();

    public override void setSystemActiveState(bool state)
    {
        if (systemEnabled) base.setSystemActiveState(state);
    }

    public override void updateBehavior()
    {
        if (!mainOtherPowers || !finishesFootwork()) return;
        // A null answer leaves the aim alone.
        if (watchTarget() is { } aims && aims != aimingPower) setAimState(aims);
        // A direct attack does not wait out the pause.
        if (waitToActivateAttackActive && !senses.attackTargetDirectly) walkWhileWaiting();
        else checkAttackState(senses.attackTargetDirectly);
    }

    void checkAttackState(bool fromAnyDistance)
    {
        if (fromAnyDistance) canUseAttackActive = insideMinDistanceToAttack = true;
        // When movement is blocked the clock is left alone, so the attempt follows as soon as the
        // character can move again.
        if (!preparesAttack() || !isTimeToAttack || !mainOtherPowers.canMove) return;
        if ((fromAnyDistance || currentPathDistanceToTarget <= senses.minDistanceToShoot) && canFire) shootTarget();
        // An attempt without a shot also costs a full attackRate, 0.17 seconds by default.
        lastTimeAttackAtDistance = Time.Now;
    }

    protected override void setAimState(bool state)
    {
        if (showDebugPrint) Log.WriteIf(showDebugPrint, $"setting aim active state {state}");
        if (state == aimingPower) return;
        if (state)
        {
            startAimPower();
            // The first shot waits one attackRate after the aim begins.
            lastTimeAttackAtDistance = Time.Now;
        }
        else
        {
            stopAimPower();
            // shootTarget only presses and holds, so the input is let go here, when the aim ends.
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
        // The press comes before the hold, and both are sent again for each shot.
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
