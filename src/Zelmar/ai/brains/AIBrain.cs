namespace Zelmar;

/// <summary>
/// Decides how an AI character fights. A brain never touches the world: it presses what a player would press. This is what
/// all brains share: being switched on, waiting for their turn, and holding back for a while.
/// </summary>
public abstract class AIBrain : Component
{
    /// <summary>Off: attacks whoever's turn it is.</summary>
    public bool changeWaitToActivateAttackEnabled = true;
    public bool useEventsOnCombatActive;
    public EventList eventOnCombatActive = new();
    public EventList eventOnCombatDeactivate = new();
    public bool showDebugPrint;

    public findObjectivesSystem mainFindObjectivesSystem;
    public AINavMesh mainAINavmeshManager;

    public bool systemActive;
    public bool canUseAttackActive;
    public bool insideMinDistanceToAttack;
    public bool waitToActivateAttackActive;
    public bool attackStatePaused;

    float currentPauseAttackStateDuration;
    float lastTimeAttackPauseWithDuration;

    protected findObjectivesSystem senses => mainFindObjectivesSystem;
    protected bool isAwake => systemActive && !senses.AIPaused && !isFrozen;

    bool isFrozen => senses.playerControllerManager && !senses.playerControllerManager.canMoveAI;

    /// <summary>Upkeep, in every frame.</summary>
    public virtual void updateAI() { }

    /// <summary>The decision step.</summary>
    public abstract void updateBehavior();

    public virtual void resetBehaviorStates() => insideMinDistanceToAttack = false;

    public virtual void setSystemActiveState(bool state)
    {
        systemActive = state;
        if (useEventsOnCombatActive) (state ? eventOnCombatActive : eventOnCombatDeactivate).Invoke();
    }

    public void updateAIAttackState(bool canUseAttack) => canUseAttackActive = canUseAttack;
    public virtual void updateInsideMinDistance(bool state) => insideMinDistanceToAttack = state;

    public virtual void setWaitToActivateAttackActiveState(bool state)
    {
        if (changeWaitToActivateAttackEnabled) waitToActivateAttackActive = state;
    }

    public virtual void pauseAttackDuringXTime(float newDuration)
    {
        currentPauseAttackStateDuration = newDuration;
        lastTimeAttackPauseWithDuration = Time.Now;
        attackStatePaused = true;
    }

    /// <summary>True for as long as the pause goes on.</summary>
    protected bool updateAttackPause() =>
        attackStatePaused &= !hasPassed(currentPauseAttackStateDuration, lastTimeAttackPauseWithDuration);

    protected static bool hasPassed(float seconds, float since) => Time.Now > since + seconds;
}
