namespace Zelmar;

/// <summary>An action ends or is stopped, and what has waited for that gets its turn.</summary>
public partial class playerActionSystem
{
    /// <summary>Events that fire now may ask for the next action: it waits until this one is cleared away.</summary>
    bool endingAction;
    string customActionAskedForAtEnd;
    bool downAtStart;
    bool swimmingAtStart;
    float lastTimePlayerOnGround;

    bool isDown => mainPlayerController.isDead || mainPlayerController.ragdollCurrentlyActive;

    // ---- stopping

    public void stopAllActions()
    {
        if (endingAction || !actionActive && !walkingToDirectionActive && !rotatingTowardFacingDirection) return;
        clearActionSystemListStoredToPlay();
        endAction(stopped: true);
    }

    public void inputCheckIfResumePlayerOnJump()
    {
        if (!actionFound || !actionActive || currentActionInfo is not { jumpCanResumePlayer: true }) return;
        stopAllActions();
        mainPlayerController.setJumpActive(true);
    }

    void stopIfInTheAir()
    {
        if (mainPlayerController.playerOnGround) lastTimePlayerOnGround = Time.Now;
        else if (Time.Now > lastTimePlayerOnGround + currentActionInfo.delayToStopActionIfPlayerIsOnAir) stopAllActions();
    }

    void noteCircumstances()
    {
        downAtStart = isDown;
        swimmingAtStart = mainPlayerController.swimModeActive;
    }

    /// <summary>Death, a knock-down and deep water take the body over, and an action whose object is gone has no next step.</summary>
    void stopIfOvertaken()
    {
        if (isDown && !downAtStart || mainPlayerController.swimModeActive && !swimmingAtStart || !currentActionSystem) stopAllActions();
    }

    // ---- the end

    void endAction(bool stopped)
    {
        endingAction = true;
        if (stopped)
        {
            stopCheckActionEventInfoList();
            stopPlacing();
        }
        // or the animator would be told for seconds that a character whose action was cut short stands on the ground
        if (takeBack(pausedPart.groundFlag) && stopped) mainPlayerController.disableOverrideOnGroundAnimatorValue();

        restoreCharacter();
        if (stopped) checkIfEventOnStopAction();
        endingAction = false;

        var last = currentActionInfo;
        var action = currentActionSystem;
        checkDestroyAction();
        if (currentActionInfo is { removeActionOnEnd: false }) rewind(action, last, stopped);
        else if (action && last is { resetActionIndexAfterComplete: true }) action.resetCurrentActionInfoIndex();
        checkRemoveAction();
        takeUpWhatWaits();
    }

    /// <summary>An action that the character can start again begins where it should the next time, not where it was left.</summary>
    void rewind(actionSystem action, actionSystem.actionInfo last, bool stopped)
    {
        if (!action) return;
        if (last.resetActionIndexAfterComplete) action.resetCurrentActionInfoIndex();
        if (last.resetActionIndexAfterComplete || stopped || action.stepAt(currentActionInfoIndex) is null)
            goToStep(action.currentActionInfoIndex);
    }

    void takeUpWhatWaits()
    {
        var (waiting, asked) = (actionFoundWaitingResume, customActionAskedForAtEnd);
        removeActionFoundWaitingToPlayerResume();
        customActionAskedForAtEnd = null;
        if (mainPlayerController.isDead) return;

        if (asked != null) activateCustomAction(asked);
        if (!waiting) return;
        Log.WriteIf(showDebugPrint, "action waiting for resume to being activated");
        setPlayerActionActive(waiting);
    }

    public void checkDestroyAction()
    {
        if (currentActionInfo is not { destroyActionOnEnd: true }) return;
        if (currentActionSystem) currentActionSystem.destroyAction();
        forgetCurrentAction();
    }

    public void checkRemoveAction()
    {
        if (currentActionInfo is not { removeActionOnEnd: true } step) return;
        var action = currentActionSystem;
        if (action) action.removePlayerFromList(player);
        if (showDebugPrint) Log.Write($"remove action finished {step.Name} {mainPlayerController.Name}");

        forgetCurrentAction();
        stopPlayAnimationCoroutine();
        if (mainPlayerController.isDead) return;

        if (action && action.activateCustomActionAfterActionComplete)
        {
            activateCustomAction(action.customActionToActiveAfterActionComplete);
            // the weapons were left to the action that follows, and it hasn't begun
            if (!actionActive) resumeWeapons();
        }
        else returnToStoredAction();
    }

    void returnToStoredAction()
    {
        checkEmptyActionSystemListStored();
        if (actionSystemListStoredToPlay is not [{ addActionToListStoredToPlay: true } stored, ..]) return;
        if (stored.playActionAutomaticallyIfStoredAtEnd) activateCustomAction(stored.actionInfoList[0].Name);
        else setPlayerActionActive(stored);
    }

    void forgetCurrentAction()
    {
        if (!actionActive) actionFound = false;
        currentActionSystem = null;
        currentActionInfo = null;
        currentActionSystemGameObject = null;
        currentActionName = "";
    }

    /// <summary>Forgets everything, and gives nothing back.</summary>
    public void resetAllActionStates()
    {
        actionActive = waitingForNextPlayerInput = actionMovementInputActive = playingAnimation = pausePlayerActivated = false;
        currentAnimationChecked = startAction = carryingWeaponsPreviously = usingPowersPreviosly = customActionActive = false;
        dropGrabbedObjectsOnActionActivatedPreviously = false;
        currentActionCategoryActive = "";
        currentActionSystemTransform = null;
        forgetCurrentAction();
        removeActionFoundWaitingToPlayerResume();
    }
}
