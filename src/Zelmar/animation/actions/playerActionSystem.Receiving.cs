/*
 * Takes in an action and settles whether it starts now, displaces the running one, or waits.
 * setPlayerActionActive is the way in: it makes the action current and then runs the start checks
 * on the current fields, so that order matters. While another action runs, displacesRunningAction
 * first decides whether the newcomer may take over. The setPlayerActionDeactivate overloads
 * withdraw an action again. OnPhysicsStep reads the flags actionFound and checkConditionsActive,
 * set here, to start a step later.
 */
namespace Zelmar;

/// <summary>An action is handed over: it takes its turn, interrupts, or waits; and whether it may start.</summary>
public partial class playerActionSystem
{
    /// <summary>An action came while another ran, and gets its turn after it.</summary>
    public bool actionFoundWaitingToPlayerResume;
    public actionSystem actionFoundWaitingResume;
    public List<actionSystem> actionSystemListStoredToPlay = new();

    /// <summary>As the last start check, or the walk, measured them.</summary>
    public float currentAngleWithTarget;
    public float currentDistanceToTarget;

    /// <summary>
    /// An action without a current step is ignored. One that fails the start checks still becomes
    /// current, with actionFound set.
    /// </summary>
    public void setPlayerActionActive(actionSystem newActionSystem)
    {
        if (!newActionSystem || newActionSystem.getCurrentactionInfo() is null) return;
        if (!newActionSystem.actionTransform) newActionSystem.actionTransform = newActionSystem.Transform;

        // The end of an action fires events, and a listener may hand over the next action from
        // there. It is parked, because the character is only half restored at that point.
        if (endingAction)
        {
            waitForResume(newActionSystem);
            return;
        }
        if (actionActive && !displacesRunningAction(newActionSystem)) return;

        clearMovementInput();
        makeCurrent(newActionSystem);

        var step = currentActionInfo;
        var canPlay = canPlayAnimation();
        Log.WriteIf(showDebugPrint, $"Result of check if can play animation {canPlay}");

        var startsAtOnce = canPlay && !step.animationTriggeredByExternalEvent && !step.useInteractionButtonToActivateAnimation;
        // The start is left to OnPhysicsStep, which plays the step once
        // checkConditionsToPlayAnimation agrees. The detection event below is skipped on this
        // path.
        if (startsAtOnce && step.checkConditionsToStartActionOnUpdate)
        {
            checkConditionsActive = true;
            return;
        }
        if (startsAtOnce) playAnimation();

        if (useEventOnActionDetected) eventOnActionDetected.Invoke();
        Log.WriteIf(showDebugPrint, $"{(startsAtOnce ? "Animation can be played " : "Animation can't be played ")}{step.Name}");
    }

    void makeCurrent(actionSystem action)
    {
        currentActionSystem = action;
        // Clearing comes before adding, so an action with both flags set ends up alone in the
        // list.
        if (action.clearAddActionToListStoredToPlay) clearActionSystemListStoredToPlay();
        if (action.addActionToListStoredToPlay && !actionSystemListStoredToPlay.Contains(action)) actionSystemListStoredToPlay.Add(action);

        currentActionSystemGameObject = action.SceneObject;
        currentActionSystemTransform = action.actionTransform;
        goToStep(action.currentActionInfoIndex);
        Log.WriteIf(showDebugPrint, $"Assigning new current action info {currentActionName}");

        actionFound = true;
        // A start that the previous action was still waiting for must not fire for this one.
        checkConditionsActive = false;
    }

    /// <summary>False, and no change, where the action has no such step.</summary>
    bool goToStep(int index)
    {
        if (!currentActionSystem || currentActionSystem.stepAt(index) is not { } step) return false;
        currentActionInfoIndex = index;
        currentActionInfo = step;
        currentActionName = step.Name;
        return true;
    }

    // ---- one action meets another

    bool displacesRunningAction(actionSystem newcomer)
    {
        Log.WriteIf(showDebugPrint, $"action active, checking state for new action {newcomer.Name}");
        // The running action, handed over again, is dropped and not parked, so it doesn't repeat
        // after its end.
        if (newcomer == currentActionSystem)
        {
            Log.WriteIf(showDebugPrint, $"{newcomer.Name} is already the current action system, avoiding to activate it again");
            return false;
        }

        // an action that can't start must not take over: the character would be paused with nothing to play
        if (!(newcomer.canStopPreviousAction || mayInterrupt(newcomer)) || !canPlay(newcomer, newcomer.getCurrentactionInfo()))
        {
            waitForResume(newcomer);
            Log.WriteIf(showDebugPrint, $"current Action Can't be Stopped {currentActionName}");
            return false;
        }

        // Events and stops come while currentActionSystem still names the old action; makeCurrent
        // replaces it after this method returns true. With canStopPreviousAction the interruption
        // events are left out.
        if (!newcomer.canStopPreviousAction) announceInterruption(newcomer);
        stopCheckActionEventInfoList();
        stopPlacing();
        checkIfEventOnStopAction();
        return true;
    }

    /// <summary>
    /// Matches the running action by its category or by its current step's name, as
    /// useCategoryToCheckInterrupt says.
    /// </summary>
    bool mayInterrupt(actionSystem newcomer) =>
        newcomer.canInterruptOtherActionActive && currentActionSystem && (newcomer.useCategoryToCheckInterrupt
            ? newcomer.actionCategoryListToInterrupt.Contains(currentActionSystem.categoryName)
            : newcomer.actionListToInterrupt.Contains(currentActionName));

    /// <summary>
    /// The newcomer's event fires in both modes, the running action's only in category mode.
    /// </summary>
    void announceInterruption(actionSystem newcomer)
    {
        var running = currentActionSystem;
        newcomer.eventOnInterrupOtherActionActive.Invoke();
        if (!newcomer.useCategoryToCheckInterrupt) return;

        if (running.useEventOnInterruptedAction) running.eventOnInterruptedAction.Invoke();
        if (showDebugPrint) Log.Write($"action {newcomer.Name} can force stop {currentActionName} by category {running.categoryName}");
    }

    /// <summary>
    /// There is one waiting place: a later action replaces the one that waited before.
    /// </summary>
    void waitForResume(actionSystem action)
    {
        actionFoundWaitingToPlayerResume = true;
        actionFoundWaitingResume = action;
    }

    public void removeActionFoundWaitingToPlayerResume()
    {
        actionFoundWaitingToPlayerResume = false;
        actionFoundWaitingResume = null;
    }

    // ---- taking an action away

    public void setPlayerActionDeactivate(actionSystem newActionSystem)
    {
        // also in the middle of another action: one that the character was only carried past must not start after it
        if (actionFoundWaitingResume == newActionSystem) removeActionFoundWaitingToPlayerResume();
        // While an action runs, the stored list and actionFound stay as they are, since
        // OnPhysicsStep needs actionFound to keep serving the running step.
        if (actionActive) return;

        checkEmptyActionSystemListStored();
        actionSystemListStoredToPlay.Remove(newActionSystem);
        actionFound = false;
    }

    public void setPlayerActionDeactivate()
    {
        if (!actionActive) actionFound = false;
    }

    public void setActionFoundState(bool state) => actionFound = state;
    public void clearActionSystemListStoredToPlay() => actionSystemListStoredToPlay.Clear();
    public void checkEmptyActionSystemListStored() => actionSystemListStoredToPlay.RemoveAll(static action => !action);

    // ---- may it start?

    public bool canPlayAnimation() => currentActionSystem && currentActionInfo != null && canPlay(currentActionSystem, currentActionInfo);

    bool canPlay(actionSystem action, actionSystem.actionInfo step)
    {
        if (reasonNotToPlay(action, step) is { } reason)
        {
            Log.WriteIf(showDebugPrint, $"can't play animation for {reason}");
            return false;
        }
        if (showDebugPrint) Log.Write($"{player.Name} can play animation {step.Name}");
        return true;
    }

    /// <summary>
    /// Returns the first check that fails, or null when the step may start. A failed distance check
    /// leaves currentAngleWithTarget as an earlier call measured it.
    /// </summary>
    string reasonNotToPlay(actionSystem action, actionSystem.actionInfo step)
    {
        var body = mainPlayerController;
        if (!body.canRagdollMove) return "ragdoll";
        if (step.checkIfPlayerOnGround && !body.playerOnGround) return "ground";
        if (step.checkPlayerToNotCrouch && body.crouching) return "crouch";
        if (step.checkIfPlayerCanGetUpFromCrouch && !body.playerCanGetUpFromCrouch()) return "not getting up";

        var place = action.actionTransform ? action.actionTransform : action.Transform;
        // An AI skips the distance check. For a player the limit itself still passes: with 2
        // allowed, 2.0 goes on and 2.1 gives "distance".
        if (action.useMinDistanceToActivateAction && !usingAINavmesh)
        {
            currentDistanceToTarget = Vector3.Distance(place.Position, playerTransform.Position);
            if (currentDistanceToTarget > action.minDistanceToActivateAction) return "distance";
        }

        // The step switches the angle check on for an AI, the action does so for a player, yet the
        // limit comes from the action in both cases.
        var angleCounts = usingAINavmesh ? step.checkUseMinAngleToActivateAction : action.useMinAngleToActivateAction;
        if (!angleCounts) return null;
        var limit = action.minAngleToActivateAction;
        return actionSystem.faces(playerTransform, place, limit, action.checkOppositeAngle, out currentAngleWithTarget) ? null : "angle";
    }

    /// <summary>
    /// Doesn't repeat the checks of canPlay. With both step flags set it holds the step back until
    /// isPlayerMoving(0.4f) is true; otherwise a found action with a step is enough.
    /// </summary>
    public bool checkConditionsToPlayAnimation() =>
        actionFound && currentActionInfo is { } step &&
        (!step.checkConditionsToStartActionOnUpdate || !step.playerMovingToStartAction || mainPlayerController.isPlayerMoving(0.4f));
}
