namespace Zelmar;

/// <summary>What firearms and powers share: aiming when the target is near enough and in sight, and firing at intervals.</summary>
public abstract class AIRangedBrain : AICombatBrain
{
    public bool attackEnabled;

    /// <summary>The target is too far away, or out of sight.</summary>
    public bool cancelCheckAttackState;

    /// <summary>The aim is kept while the target is no farther beyond the aiming distance than this.</summary>
    const float marginToDropAim = 1.5f;

    protected float lastTimeAttackAtDistance;

    /// <summary>It walks or rolls, and its eyes are not on the target.</summary>
    public bool busyWithFootwork => walkActive || rolledWithin(minWaitTimeAfterRollActive);

    /// <summary>Below 0 when something holds the attack up.</summary>
    public float secondsToNextAttack => lastTimeAttackAtDistance + timeBetweenAttacks - Time.Now;

    protected abstract float timeBetweenAttacks { get; }

    /// <summary>From where it stands it attacks as fast as its weapon can, from anywhere else in its own time.</summary>
    protected bool isTimeToAttack => senses.attackTargetDirectly || secondsToNextAttack < 0;

    protected float currentPathDistanceToTarget => senses.currentPathDistanceToTarget;
    protected abstract bool isAiming { get; }
    protected abstract void setAimState(bool state);

    /// <summary>Walks and rolls; true when that leaves the character free to attack.</summary>
    protected bool finishesFootwork()
    {
        if (!isAwake) return false;
        if (behaviorStatesPaused)
        {
            updateLookAtTargetIfBehaviorPaused();
            return false;
        }

        checkWalkState();
        if (walkActive) return false;
        checkRollState();
        return !busyWithFootwork;
    }

    void updateLookAtTargetIfBehaviorPaused() => watchTarget();

    /// <summary>
    /// Keeps the eyes on a target that can be shot at. True when it is time to aim, false to stop, none to stay as it is.
    /// </summary>
    protected bool? watchTarget()
    {
        var wantsAim =
            senses.attackTargetDirectly ? true :
            mainAINavmeshManager.useHalfMinDistance ? false :
            currentPathDistanceToTarget <= senses.minDistanceToAim ? true :
            currentPathDistanceToTarget >= senses.minDistanceToAim + marginToDropAim ? false : (bool?)null;

        cancelCheckAttackState = wantsAim == false;
        senses.lookingAtTargetPosition = wantsAim ?? senses.lookingAtTargetPosition;
        if (senses.lookingAtTargetPosition) senses.lookAtCurrentPlaceToShoot();
        return wantsAim;
    }

    /// <summary>Takes aim if it may attack, and says whether it may.</summary>
    protected bool preparesAttack()
    {
        if (!attackEnabled || !insideMinDistanceToAttack || updateAttackPause() || !canUseAttackActive) return false;
        if (!isAiming && !cancelCheckAttackState) setAimState(true);
        return true;
    }

    public override void updateInsideMinDistance(bool state)
    {
        insideMinDistanceToAttack = state || senses.attackAlwaysOnPlace || senses.attackTargetDirectly;
        if (!insideMinDistanceToAttack) stopAim();
    }

    public void stopAim()
    {
        if (isAiming) setAimState(false);
    }

    public abstract void resetAttackState();

    public override void setBehaviorStatesPausedState(bool state)
    {
        base.setBehaviorStatesPausedState(state);
        if (state) resetAttackState();
    }
}
