namespace Zelmar;

/// <summary>
/// A trigger that asks something of the player who enters: of what he owns or carries. One event answers for a player who has it,
/// another for one who has not.
/// </summary>
public abstract class ZLMConditionInfo : Component
{
    public bool conditionCheckEnabled;
    public bool searchPlayerOnSceneIfNotAssigned;
    public LayerMask layermaskToCheck;

    // ---- when

    public bool checkConditionCompleteOnTriggerEnterEnabled = true;
    /// <summary>In every physics step while the player stays, in place of once.</summary>
    public bool checkConditionOnCoroutine;
    public bool stopCoroutineOnConditionComplete;
    public bool stopCoroutineOnConditionNotComplete;

    public EventList eventOnConditionComplete = new();
    public EventList eventOnConditionNotComplete = new();
    public bool useEventOnTriggerEnter;
    public EventList eventOnTriggerEnter = new();
    public bool useEventOnTriggerExit;
    public EventList eventOnTriggerExit = new();
    public bool showDebugPrint;

    /// <summary>Nobody is seen entering or leaving.</summary>
    public bool checkConditionPaused;
    public SceneObject currentPlayer;
    public bool coroutineUpdateInProcess;
    public bool playerAssignedProperly;

    Routine checking;
    /// <summary>The player has come in. That he gets up, or lets go of a device, is no second visit.</summary>
    bool isInside;

    // ---- what a condition has of its own

    public virtual void setCurrentPlayer(SceneObject newPlayer)
    {
        currentPlayer = newPlayer;
        playerAssignedProperly = newPlayer;
    }

    /// <summary>Tests it and reports by <see cref="setConditionResult"/>.</summary>
    public virtual void checkIfConditionComplete()
    {
    }

    public virtual void checkFunctionOnTriggerExit()
    {
        if (checkConditionOnCoroutine) stopUpdateCoroutine();
    }

    /// <summary>One of the tests while the player stays.</summary>
    public virtual void checkConditionOnUpdateState()
    {
    }

    // ---- the player

    protected playerComponentsManager hub => currentPlayer ? currentPlayer.GetComponent<playerComponentsManager>() : null;

    public void findPlayerOnScene()
    {
        if (searchPlayerOnSceneIfNotAssigned) setCurrentPlayer(ZLM_Utils.findMainPlayerOnScene());
    }

    public bool checkIfPlayerAssigned()
    {
        if (playerAssignedProperly && currentPlayer) return true;
        if (!currentPlayer) findPlayerOnScene();
        if (currentPlayer) return true;
        Log.Write("WARNING: no player controller has been assigned to the mission. Make sure to use a trigger to activate the mission " +
            "or assign the player manually");
        return false;
    }

    // ---- entering and leaving

    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, isEnter: true);
    protected override void OnTriggerExit(Collider other) => checkTriggerInfo(other, isEnter: false);

    public void checkTriggerInfo(Collider col, bool isEnter)
    {
        if (col.SceneObject == currentPlayer)
        {
            if (isEnter && isInside) return;
            isInside = false;
        }
        if (!conditionCheckEnabled || checkConditionPaused || !layermaskToCheck.Has(col.SceneObject.Layer)) return;
        if (isEnter) enter(col.SceneObject);
        else if (col.SceneObject == currentPlayer) leave();
    }

    void enter(SceneObject visitor)
    {
        var visitorHub = visitor.GetComponent<playerComponentsManager>();
        var conditions = visitorHub ? visitorHub.mainZLMConditionSystem : null;
        if (!conditions) return; // a crate, or an animal: the player who stands here stays the one
        setCurrentPlayer(visitor);
        isInside = true;
        conditions.setCurrentZLMConditionInfo(this);
        if (checkConditionCompleteOnTriggerEnterEnabled && checkConditionOnCoroutine)
        {
            stopUpdateCoroutine();
            checking = StartRoutine(checkWhileInside());
        }
        else if (checkConditionCompleteOnTriggerEnterEnabled) conditions.checkIfConditionComplete();
        if (useEventOnTriggerEnter) eventOnTriggerEnter.Invoke();
    }

    void leave()
    {
        setCurrentPlayer(null);
        checkFunctionOnTriggerExit();
        if (useEventOnTriggerExit) eventOnTriggerExit.Invoke();
    }

    public void setCheckConditionPausedState(bool state) => checkConditionPaused = state;

    // ---- testing

    IEnumerator checkWhileInside()
    {
        coroutineUpdateInProcess = true;
        while (coroutineUpdateInProcess)
        {
            checkConditionOnUpdateState();
            yield return Wait.PhysicsStep;
        }
    }

    public void stopUpdateCoroutine()
    {
        StopRoutine(checking);
        coroutineUpdateInProcess = false;
    }

    public void setConditionResult(bool state)
    {
        if (showDebugPrint) Log.Write("Condition result: " + state);
        (state ? eventOnConditionComplete : eventOnConditionNotComplete).Invoke();
        if (checkConditionOnCoroutine && (state ? stopCoroutineOnConditionComplete : stopCoroutineOnConditionNotComplete))
            stopUpdateCoroutine();
    }
}
