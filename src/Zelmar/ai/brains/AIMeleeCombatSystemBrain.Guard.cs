/*
 * Watches the target's melee attacks and answers some of them with a block, apart from the planned
 * blocks of the base class. updateAI calls watchTarget, then checkBlockOnTargetAttack, which goes
 * through three stages kept in fields: a pause after the last such block, a chance to notice the
 * attack, and a reaction time. Only then does reasonNotToBlock decide, and blockTargetAttack
 * clears whatever was going on before it raises the weapon.
 */
namespace Zelmar;

/// <summary>Raising the weapon when the target swings its own.</summary>
public partial class AIMeleeCombatSystemBrain
{
    public bool checkCurrentTargetState;
    public bool activateBlockIfTargetAttack;
    /// <summary>In percent.</summary>
    public float probabilityToActiveBlockIfTargetAttack = 100;
    public float reactionTimeToActiveBlockIfTargetAttack;
    public Vector2 randomBlockDurationIfTargetAttack;
    public Vector2 randomWaitTimeToActivateBlockIfTargetAttack;
    /// <summary>
    /// When on, an attack of its own no longer forbids the block; the event below is invoked to
    /// call that attack off.
    /// </summary>
    public bool useEventToCancelAttackToActivateAutoBlock;
    public EventList eventToCancelAttackToActivateBlock = new();

    public bool targetCurrentlyAttacking;
    public bool waitingToActivateBlockFromAttack;

    const float farthestThreat = 4;

    SceneObject currentTarget;
    grabbedObjectMeleeAttackSystem targetGrabbedObjectMeleeAttackSystem;
    float lastTimeWaitingToActivateBlockFromAttack;
    float lastTimeBlockActiveFromAttack;
    /// <summary>Seconds from one block against an attack to the next; 0 when they have passed.</summary>
    float currentWaitTimeToActivateBlockIfTargetAttack;

    /// <summary>False without a target.</summary>
    bool watchTarget()
    {
        if (currentTarget != senses.targetToAttack)
        {
            // The components are looked up only when the target changes. A target without them
            // leaves null here and counts as not attacking.
            currentTarget = senses.targetToAttack;
            var hub = currentTarget ? currentTarget.GetComponent<playerComponentsManager>() : null;
            targetGrabbedObjectMeleeAttackSystem = hub ? hub.mainGrabbedObjectMeleeAttackSystem : null;
        }
        targetCurrentlyAttacking = targetGrabbedObjectMeleeAttackSystem && targetGrabbedObjectMeleeAttackSystem.attackInProcess;
        return currentTarget;
    }

    void checkBlockOnTargetAttack()
    {
        if (currentWaitTimeToActivateBlockIfTargetAttack > 0)
        {
            if (!hasPassed(currentWaitTimeToActivateBlockIfTargetAttack, lastTimeBlockActiveFromAttack)) return;
            currentWaitTimeToActivateBlockIfTargetAttack = 0;
            Log.WriteIf(showDebugPrint, "can block again");
        }

        // The chance is drawn on each update that finds the target attacking, not once for each
        // swing, so 30 means 30 percent per update. Once noticed, there are no more draws until
        // the reaction time is over.
        if (targetCurrentlyAttacking && !waitingToActivateBlockFromAttack && probabilityToActiveBlockIfTargetAttack >= Chance.Range(0, 100))
        {
            waitingToActivateBlockFromAttack = true;
            lastTimeWaitingToActivateBlockFromAttack = Time.Now;
            Log.WriteIf(showDebugPrint, "target attacking");
        }
        if (!waitingToActivateBlockFromAttack ||
            !hasPassed(reactionTimeToActiveBlockIfTargetAttack, lastTimeWaitingToActivateBlockFromAttack)) return;

        // Cleared before the decision, so a refused block is not tried again until another draw
        // succeeds.
        waitingToActivateBlockFromAttack = false;
        Log.WriteIf(showDebugPrint, "check to activate block");
        if (reasonNotToBlock() is { } reason)
        {
            Log.WriteIf(showDebugPrint, reason);
            Log.WriteIf(showDebugPrint, "block can't be activated");
        }
        else blockTargetAttack();
    }

    /// <summary>
    /// The numbers only go to the debug log, and the first match wins. "3" means that the target's
    /// attack ended during the reaction time; "4" that the target is out of melee range and more
    /// than 4 units away.
    /// </summary>
    string reasonNotToBlock() =>
        rolledWithin(1) ? "1" :
        Time.Now < lastTimeAttack + 0.2f && !useEventToCancelAttackToActivateAutoBlock ? "2" :
        !targetCurrentlyAttacking ? "3" :
        !insideMinDistanceToMelee && senses.getDistanceToTarget() > farthestThreat ? "4" : null;

    void blockTargetAttack()
    {
        Log.WriteIf(showDebugPrint, "block can be activated");
        if (useEventToCancelAttackToActivateAutoBlock && (attackInProcess || Time.Now < lastTimeAttack + 0.2f))
        {
            Log.WriteIf(showDebugPrint, "cancel attack to activate auto block");
            eventToCancelAttackToActivateBlock.Invoke();
        }

        // This must come before raiseBlock, since it lowers a block that is up and clears the
        // block flags.
        resetStates();
        // or the roll that was just called off would keep this block up for a second
        forgetRoll();
        var duration = randomBlockDurationIfTargetAttack.draw();
        raiseBlock(duration);
        // The pause is never shorter than the block itself: a duration of 2 with a drawn wait of 1
        // gives 2, counted from the moment the block goes up.
        currentWaitTimeToActivateBlockIfTargetAttack = MathF.Max(duration, randomWaitTimeToActivateBlockIfTargetAttack.draw());
        lastTimeBlockActiveFromAttack = Time.Now;
    }
}
