namespace Zelmar;

/// <summary>Starting and stopping actions by name.</summary>
public partial class playerActionSystem
{
    public bool customActionStatesEnabled = true;
    /// <summary>Set by a mode or a body that has its own versions of the actions; 0 is plain walking.</summary>
    public int currentCustomActionCategoryID;
    public bool activateCustomActionsPaused;

    public bool customActionActive;
    public string currentCustomActionName = "";
    public string currentActionCategoryActive = "";

    public void setActivateCustomActionsPausedState(bool state) => activateCustomActionsPaused = state;
    public void setCurrentCustomActionCategoryID(int newValue) => currentCustomActionCategoryID = newValue;

    // ---- starting

    public void activateCustomAction(string actionName)
    {
        if (endingAction)
        {
            customActionAskedForAtEnd = actionName;
            return;
        }
        if (!customActionStatesEnabled || activateCustomActionsPaused) return;

        Log.WriteIf(showDebugPrint, $"check action to play {actionName}");
        var custom = findCustomAction(actionName);
        if (custom is not { stateEnabled: true })
        {
            Log.WriteIf(showDebugPrint, $"{(custom is null ? "action not found for " : "action not enabled for ")}{actionName}");
            return;
        }
        if (!fitsCategoryID(custom) || !conditionsHold(custom))
        {
            Log.WriteIf(showDebugPrint, $"action can not be activated {actionName}");
            return;
        }
        if (custom.useProbabilityToActivateAction && !comesUp(custom.probablityToActivateAction)) return;

        var chosen = chooseDefinition(custom);
        if (!chosen) return;
        writeSettings(custom, chosen);
        if (showDebugPrint) Log.Write($"action can be played {custom.Name} {mainPlayerController.Name}");

        var interrupts = custom.canInterruptOtherActionActive && actionActive && mayInterrupt(chosen);
        if (interrupts) announceBeforehand(custom, chosen);

        // the new action begins as if nothing had run; but when it has to wait its turn, the one that runs goes on as it was
        var before = (pausePlayerActivated, waitingForNextPlayerInput);
        if (interrupts || chosen.canForceToPlayCustomAction) (pausePlayerActivated, waitingForNextPlayerInput) = (false, true);
        if (handOver(custom, chosen)) playCurrentAnimation();
        else if (actionActive) (pausePlayerActivated, waitingForNextPlayerInput) = before;
    }

    public void forceActivateCustomAction(string actionName)
    {
        waitingForNextPlayerInput = true;
        activateCustomAction(actionName);
    }

    /// <summary>Each action of the category has about an even chance against the one chosen so far.</summary>
    public void activateCustomActionByCategoryName(string categoryName)
    {
        customActionStateInfo chosen = null;
        foreach (var custom in allCustomActions)
            if (custom.categoryName == categoryName && (Chance.Range(0, 100) >= 51 || chosen is null)) chosen = custom;
        if (chosen != null) activateCustomAction(chosen.Name);
    }

    public void checkCustomActionToActivate(int currentCategoryIndex, int currentActionIndex)
    {
        var custom = customActionStateCategoryInfoList[currentCategoryIndex].actionStateInfoList[currentActionIndex];
        var chosen = chooseDefinition(custom);
        if (chosen) handOver(custom, chosen);
    }

    static bool comesUp(float probability) => probability > 0 && probability * 100 >= Chance.Range(0, 100);

    bool conditionsHold(customActionStateInfo custom) =>
        (!custom.checkLockedCameraState || mainPlayerController.lockedCameraActive == custom.lockedCameraState) &&
        (!custom.checkAimingState || mainPlayerController.isPlayerAiming() == custom.aimingState);

    /// <summary>
    /// Whether it makes sense to ask for the action: a body with its own versions of the actions may have none of this one.
    /// </summary>
    public bool suitsCurrentBody(string actionName) =>
        currentCustomActionCategoryID < 1 || findCustomAction(actionName) is { useCustomActionCategoryIDInfoList: true };

    bool fitsCategoryID(customActionStateInfo custom)
    {
        if (currentCustomActionCategoryID < 1) return true;
        if (!custom.useCustomActionCategoryIDInfoList)
        {
            Log.Write("no custom action category id configured for " + custom.Name);
            return false;
        }
        if (custom.canBeUsedOnAnyCustomActionCategoryID || variantOf(custom) != null) return true;
        Log.Write($"custom action category is {currentCustomActionCategoryID} action not found for {custom.Name}");
        return false;
    }

    customActionCategoryIDInfo variantOf(customActionStateInfo custom)
    {
        if (currentCustomActionCategoryID < 1 || !custom.useCustomActionCategoryIDInfoList || custom.canBeUsedOnAnyCustomActionCategoryID)
            return null;
        return custom.customActionCategoryIDInfoList.Find(variant => variant.categoryID == currentCustomActionCategoryID);
    }

    actionSystem chooseDefinition(customActionStateInfo custom)
    {
        Log.WriteIf(showDebugPrint, $"current custom action to check {custom.Name}");
        var variant = variantOf(custom);
        if (!custom.useRandomActionSystemList)
        {
            Log.WriteIf(showDebugPrint, $"Trigger Activate Custom Action function on action system {custom.Name}");
            if (custom.useActionOnAir && !mainPlayerController.playerOnGround) return custom.mainActionSystemOnAir;
            return variant is null ? custom.mainActionSystem : variant.mainActionSystem;
        }

        var choices = variant is null ? custom.randomActionSystemList : variant.randomActionSystemList;
        var ownList = !custom.useCustomActionCategoryIDInfoList ||
            custom.canBeUsedOnAnyCustomActionCategoryID && currentCustomActionCategoryID >= 1;
        if (!custom.followActionsOrder || !ownList || choices.Count == 0) return Chance.Pick(choices);

        var turn = custom.currentActionIndex % choices.Count;
        custom.currentActionIndex = (turn + 1) % choices.Count;
        return choices[turn];
    }

    static void writeSettings(customActionStateInfo custom, actionSystem chosen)
    {
        chosen.categoryName = custom.categoryName;
        if (custom.useProbabilityToActivateAction)
        {
            chosen.useProbabilityToActivateAction = true;
            chosen.probablityToActivateAction = custom.probablityToActivateAction;
        }
        if (custom.useEventOnInterruptedAction)
        {
            chosen.useEventOnInterruptedAction = true;
            chosen.eventOnInterruptedAction = custom.eventOnInterruptedAction;
        }
        if (!custom.canInterruptOtherActionActive) return;

        chosen.canInterruptOtherActionActive = true;
        chosen.useCategoryToCheckInterrupt = custom.useCategoryToCheckInterrupt;
        if (custom.useCategoryToCheckInterrupt) chosen.actionCategoryListToInterrupt = custom.actionCategoryListToInterrupt;
        else chosen.actionListToInterrupt = custom.actionListToInterrupt;
        chosen.eventOnInterrupOtherActionActive = custom.eventOnInterrupOtherActionActive;
    }

    /// <summary>
    /// Announces the interruption by an action that repeats itself or may displace any other. That by all others is announced when they
    /// take over.
    /// </summary>
    void announceBeforehand(customActionStateInfo custom, actionSystem chosen)
    {
        var isSilent = chosen.canForceToPlayCustomAction && !custom.canForceInterruptOtherActionActive;
        if (!isSilent && (chosen == currentActionSystem || chosen.canStopPreviousAction)) announceInterruption(chosen);
    }

    /// <summary>False when another action goes on running.</summary>
    bool handOver(customActionStateInfo custom, actionSystem chosen)
    {
        var running = actionActive ? currentActionSystem : null;
        chosen.activateCustomAction(player);
        if (currentActionSystem != chosen) return false;

        // an action that may displace others begins while the one before it is still active
        if (running && running != chosen && chosen.canStopPreviousAction && currentActionInfo.animationTriggeredByExternalEvent)
            waitingForNextPlayerInput = true;

        customActionActive = true;
        currentCustomActionName = custom.Name;
        currentActionCategoryActive = custom.categoryName;
        return true;
    }

    // ---- stopping

    /// <summary>Stops the action that runs, whichever it is, if the named one is known and its conditions hold.</summary>
    public void stopCustomAction(string actionName)
    {
        if (!customActionStatesEnabled || endingAction) return;
        if (findCustomAction(actionName) is not { stateEnabled: true } custom || !conditionsHold(custom)) return;

        checkEmptyActionSystemListStored();
        var stored = actionSystemListStoredToPlay.Contains(custom.mainActionSystem);
        if (!actionActive && !stored) return;

        // one that only waits in the queue is made current, so that its own stop events fire
        if (!actionActive) makeCurrent(custom.mainActionSystem);
        actionSystemListStoredToPlay.Remove(custom.mainActionSystem);
        if (actionFoundWaitingResume == custom.mainActionSystem) removeActionFoundWaitingToPlayerResume();
        endAction(stopped: true);
    }

    // ---- one action for many places

    public void setCustomActionTransform(string actionName, Transform newTransform)
    {
        if (findCustomAction(actionName) is not { stateEnabled: true } custom) return;
        var variant = variantOf(custom);
        var definitions = custom.useRandomActionSystemList
            ? variant?.randomActionSystemList ?? custom.randomActionSystemList
            : [variant is null ? custom.mainActionSystem : variant.mainActionSystem];

        foreach (var definition in definitions)
            if (definition) definition.setCustomActionTransform(newTransform);
    }
}
