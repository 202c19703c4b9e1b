/*
 * Sets the order in which a close fighter walks, blocks, rolls and attacks. updateBehavior goes
 * through these in turn and returns as soon as one of them claims the update; what is left goes to
 * takeTurn, and from there to the attack of the derived class. Blocking runs in a circle of
 * planned, raised and lowered, timed by lastTimeBlockActive. Derived classes supply attack and
 * setBlockState, narrow the choice with the may... properties, and must clear
 * waitingForAttackActive after an attack so that a new wait is drawn.
 */
namespace Zelmar;

/// <summary>What fists and melee weapons share: the rhythm of attacks and combos, and blocking between them.</summary>
public abstract class AIHandToHandBrain : AICombatBrain
{
    // ---- which attack: the first of these that is on

    public bool makeFullCombos;
    public bool useRandomAttack;
    public bool useAlwaysSameAttackType;
    public string sameAttackTypeName = "";
    public bool alternateAttackTypes;

    // ---- when

    public float minTimeBetweenAttacks;
    public bool useRandomTimeBetweenAttacks;
    public float minRandomTimeBetweenAttacks;
    public float maxRandomTimeBetweenAttacks;
    public bool useWaitTimeBetweenFullCombos;
    public float minRandomTimeBetweenFullCombos;
    public float maxRandomTimeBetweenFullCombos;
    public bool checkIfAttackInProcessBeforeCallingNextAttack = true;

    public bool blockEnabled;
    public Vector2 randomBlockWaitTime;
    public Vector2 randomBlockDuration;

    public bool blockActive;
    /// <summary>A block is planned, or up.</summary>
    public bool waitingBlockActive;
    public bool waitingForFullComboComplete;
    public string currentComboNameSelected = "";

    /// <summary>Seconds between a block and a roll, either way round.</summary>
    const float changeOver = 0.3f;

    /// <summary>
    /// Negative infinity makes the first attack and the first block count as long overdue, whatever
    /// the clock shows.
    /// </summary>
    protected float lastTimeAttack = float.NegativeInfinity;
    /// <summary>
    /// Holds the moment a block was raised while it is up, and the moment it was lowered
    /// afterwards.
    /// </summary>
    protected float lastTimeBlockActive = float.NegativeInfinity;
    protected int currentAttackTypeToAlternateIndex;
    /// <summary>The wait before the next attack has been drawn.</summary>
    protected bool waitingForAttackActive;
    float currentRandomTimeToAttack;
    float restsUntil;
    float currentBlockWaitTime, currentBlockDuration, lastTimeBlockWaitActive;

    public abstract bool attackInProcess { get; }

    protected abstract void attack();
    protected abstract void setBlockState(bool state);
    protected virtual bool mayRoll => true;
    protected virtual bool mayBlock => true;
    protected virtual bool mayPlanBlock => true;
    /// <summary>A block stays up for so long even when the target has left.</summary>
    protected virtual float shortestBlock => 0;

    public override void updateBehavior()
    {
        if (!isAwake || behaviorStatesPaused) return;
        // No walk begins during a block or an attack, but one that is already active still ends
        // the update below.
        if (!blockActive && !attackInProcess) checkWalkState();
        if (walkActive) return;

        checkBlockState();
        // A raised block ends the update by itself. The 0.3 seconds between block and roll apply
        // only where both are enabled.
        if (blockActive || blockEnabled && rollEnabled && (rolledWithin(changeOver) || !hasPassed(changeOver, lastTimeBlockActive))) return;

        if (mayRoll && !attackInProcess) checkRollState();
        if (rolledWithin(minWaitTimeAfterRollActive) || !insideMinDistanceToAttack || !canUseAttackActive || updateAttackPause()) return;
        takeTurn();
    }

    protected virtual void takeTurn()
    {
        if (waitToActivateAttackActive) walkWhileWaiting();
        else attack();
    }

    // ---- rhythm

    protected bool restsAfterCombo => Time.Now <= restsUntil;

    /// <summary>The time is drawn once for each attack.</summary>
    protected float drawTimeBetweenAttacks()
    {
        if (!useRandomTimeBetweenAttacks) return minTimeBetweenAttacks;
        // With a range of 1 to 3, a draw of 2.2 is returned on every call until
        // waitingForAttackActive is cleared. Drawing on each update would favour short waits.
        if (!waitingForAttackActive) currentRandomTimeToAttack = Chance.Range(minRandomTimeBetweenAttacks, maxRandomTimeBetweenAttacks);
        waitingForAttackActive = true;
        return currentRandomTimeToAttack;
    }

    protected void endFullCombo()
    {
        waitingForFullComboComplete = false;
        // The rest counts from the last attack, not from this call: an attack at 10 seconds and a
        // draw of 2 give a rest until 12, even if the combo is closed at 11.
        if (useWaitTimeBetweenFullCombos)
            restsUntil = lastTimeAttack + Chance.Range(minRandomTimeBetweenFullCombos, maxRandomTimeBetweenFullCombos);
    }

    // ---- blocking

    public void checkBlockState()
    {
        if (blockEnabled) updateBlockState();
    }

    protected void updateBlockState()
    {
        // While one of these holds, the block is frozen: it is neither planned nor raised, and one
        // that is up is not lowered here.
        if (rolledWithin(1) || walkActive || attackInProcess || !mayBlock) return;
        if (!insideMinDistanceToAttack)
        {
            if (!blockActive || Time.Now < lastTimeBlockActive + shortestBlock) return;
            resetBlockState();
            // resetBlockState has just stamped the present time. Overwriting it lets a block be
            // planned at once when the target comes back.
            lastTimeBlockActive = float.NegativeInfinity;
        }
        else if (blockActive)
        {
            if (hasPassed(currentBlockDuration, lastTimeBlockActive)) resetBlockState();
        }
        else if (waitingBlockActive)
        {
            if (hasPassed(currentBlockWaitTime, lastTimeBlockWaitActive)) raiseBlock(randomBlockDuration.draw());
        }
        else if (hasPassed(randomWaitTime, lastTimeBlockActive) && mayPlanBlock)
        {
            // With a wait of 0.5 and a duration of 2, a block planned at 10 seconds goes up at
            // 10.5 and comes down at 12.5. The pause before the next plan, randomWaitTime, counts
            // from 12.5.
            currentBlockWaitTime = randomBlockWaitTime.draw();
            lastTimeBlockWaitActive = Time.Now;
            waitingBlockActive = true;
            drawNextPlan();
        }
    }

    protected void raiseBlock(float duration)
    {
        setBlockState(true);
        // waitingBlockActive stays on while the block is up, so a derived class can test that one
        // flag to keep rolls away.
        blockActive = waitingBlockActive = true;
        currentBlockDuration = duration;
        lastTimeBlockActive = Time.Now;
    }

    public void resetBlockState()
    {
        // The input is sent only for a block that is up; a mere plan is dropped silently. The time
        // is stamped in both cases.
        if (blockActive) setBlockState(false);
        blockActive = waitingBlockActive = false;
        lastTimeBlockActive = Time.Now;
    }

    // ---- starting afresh

    public override void resetStates()
    {
        base.resetStates();
        resetBlockState();
    }

    public override void resetBehaviorStates()
    {
        base.resetBehaviorStates();
        waitingForAttackActive = waitingForFullComboComplete = false;
        restsUntil = 0;
    }

    public void setSameAttackTypeNameValue(string newName) => sameAttackTypeName = newName;
}
