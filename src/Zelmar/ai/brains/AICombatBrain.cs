namespace Zelmar;

/// <summary>The footwork of the four brains that attack: stepping about between attacks, and rolling aside.</summary>
public abstract partial class AICombatBrain : AIBrain
{
    public bool randomWalkEnabled;
    public Vector2 randomWalkWaitTime;
    public Vector2 randomWalkDuration;
    public Vector2 randomWalkRadius;
    /// <summary>Walks about for as long as it is somebody else's turn.</summary>
    public bool activateRandomWalkIfWaitToActivateAttackActive;

    public bool rollEnabled;
    public Vector2 randomRollWaitTime;
    /// <summary>No attack for so long after a roll.</summary>
    public float minWaitTimeAfterRollActive = 1.3f;
    /// <summary>x to the right, y ahead.</summary>
    public List<Vector2> rollMovementDirectionList = new();

    public dashSystem mainDashSystem;

    public bool behaviorStatesPaused;
    public bool walkActive;
    public bool waitingWalkActive;
    public bool waitingRollActive;

    const float rollCoolDown = 0.7f, rollLength = 2.5f;
    const float endOfWalk = 0.5f;

    /// <summary>A breath between one roll or block and the wait for the next.</summary>
    protected float randomWaitTime;
    protected float lastTimeRollActive = float.NegativeInfinity;
    bool originalRandomWalkEnabled;
    float currentWalkTime, currentWalkDuration, currentWalkRadius;
    float lastTimeWaitWalkActive, lastTimeWalkActive;
    int frameOfWalkStart;
    float currentRollWaitTime, lastTimeWaitRollActive;

    protected override void OnStart() => originalRandomWalkEnabled = randomWalkEnabled;

    public override void updateAI()
    {
        // the movement needs a frame to take the new goal up
        if (!isAwake || !walkActive || Time.FrameCount == frameOfWalkStart) return;
        if (hasPassed(currentWalkDuration, lastTimeWalkActive) || senses.getRemainingDistanceToTarget() < endOfWalk) resetRandomWalkState();
    }

    // ---- walking

    protected void checkWalkState()
    {
        if (!randomWalkEnabled || walkActive || rolledWithin(rollCoolDown)) return;
        if (!waitingWalkActive)
        {
            drawWalk();
            lastTimeWaitWalkActive = Time.Now;
            waitingWalkActive = true;
        }
        else if (hasPassed(currentWalkTime, lastTimeWaitWalkActive)) startWalk();
    }

    void drawWalk()
    {
        currentWalkTime = randomWalkWaitTime.draw();
        currentWalkDuration = randomWalkDuration.draw();
        currentWalkRadius = randomWalkRadius.draw();
    }

    void startWalk()
    {
        senses.setRandomWalkPositionState(currentWalkRadius);
        lastTimeWalkActive = Time.Now;
        frameOfWalkStart = Time.FrameCount;
        walkActive = true;
    }

    /// <summary>Only in a fight: turns are also given to those who have noticed nothing yet and are on their rounds.</summary>
    protected void walkWhileWaiting()
    {
        if (!waitToActivateAttackActive || !activateRandomWalkIfWaitToActivateAttackActive || walkActive || !senses.onSpotted) return;
        drawWalk();
        startWalk();
    }

    public void resetRandomWalkState()
    {
        if (walkActive) senses.setRandomWalkPositionState(0);
        walkActive = waitingWalkActive = false;
        lastTimeWalkActive = Time.Now;
    }

    public override void setWaitToActivateAttackActiveState(bool state)
    {
        if (!changeWaitToActivateAttackEnabled) return;
        base.setWaitToActivateAttackActiveState(state);
        if (state) walkWhileWaiting();
        else if (activateRandomWalkIfWaitToActivateAttackActive && walkActive) resetRandomWalkState();
    }

    public void setOriginalUseRandomWalkEnabledState() => randomWalkEnabled = originalRandomWalkEnabled;

    // ---- rolling

    /// <summary>How many of the directions are drawn from: all but the last, unless it is the only one.</summary>
    protected virtual int rollDirectionsInUse => rollMovementDirectionList.Count - 1;

    /// <summary>Whether the wait for the next roll may begin.</summary>
    protected virtual bool mayPlanRoll => hasPassed(randomWaitTime, lastTimeRollActive);

    /// <summary>The wait for a roll or a block has begun: draws what decides about the next one.</summary>
    protected virtual void drawNextPlan() => randomWaitTime = Chance.Range(0.1f, 0.5f);

    protected bool rolledWithin(float seconds) => rollEnabled && Time.Now < lastTimeRollActive + seconds;

    protected void checkRollState()
    {
        if (!rollEnabled || walkActive) return;
        if (!insideMinDistanceToAttack) forgetRoll();
        else if (waitingRollActive)
        {
            if (hasPassed(currentRollWaitTime, lastTimeWaitRollActive)) roll();
        }
        else if (mayPlanRoll)
        {
            currentRollWaitTime = randomRollWaitTime.draw();
            lastTimeWaitRollActive = Time.Now;
            waitingRollActive = true;
            drawNextPlan();
        }
    }

    /// <summary>Not off a roof: then it stands its ground.</summary>
    void roll()
    {
        if (mainDashSystem && rollMovementDirectionList.Count > 0)
        {
            var way = rollMovementDirectionList[Chance.Range(0, rollDirectionsInUse)];
            var legs = mainAINavmeshManager;
            if (!legs || !legs.leadsAstray(legs.AITransform.TransformDirection(new(way.X, 0, way.Y)), rollLength))
                mainDashSystem.activateDashStateWithCustomDirection(new(way, 0));
        }
        resetRollState();
    }

    protected void forgetRoll()
    {
        waitingRollActive = false;
        lastTimeRollActive = float.NegativeInfinity;
    }
    public void resetRollState()
    {
        waitingRollActive = false;
        lastTimeRollActive = Time.Now;
    }

    // ---- starting afresh

    public virtual void resetStates()
    {
        resetRandomWalkState();
        resetRollState();
    }

    public void checkIfResetStatsOnRandomWalk()
    {
        if (walkActive) resetStates();
    }

    public override void resetBehaviorStates()
    {
        resetStates();
        base.resetBehaviorStates();
    }

    public virtual void setBehaviorStatesPausedState(bool state) => behaviorStatesPaused = state;
}
