namespace Zelmar;

/// <summary>A step from its trigger to the end of its time.</summary>
public partial class playerActionSystem
{
    const float crossFadeTime = 0.1f;
    const float longestTransitionWait = 5;
    /// <summary>Long enough for the animator to see a value that is taken back by itself.</summary>
    const float pulseTime = 0.1f;

    /// <summary>The animation has started, and its end is being timed.</summary>
    public bool startAction;
    public bool currentAnimationChecked;
    public float lastTimeAnimationPlayed;

    bool playerCrouchingPreviously;
    Routine animationCoroutine;
    Routine disableHasExitTimeCoroutine;

    /// <summary>The character is put where the clip has it, so the controller must not move it there as well.</summary>
    public bool placesCharacter =>
        actionActive && playingAnimation && !actionActivatedOnFirstPerson && currentActionInfo is { actionUsesMovement: false };

    // ---- triggers

    public void inputPlayCurrentAnimation()
    {
        var devices = mainUsingDevicesSystem;
        var thing = currentActionSystemGameObject;
        var chosen = thing && devices && devices.existInDeviceList(thing) && devices.isCurrentDeviceToUseFound(thing);
        playOnButton(chosen, "pressing button to play current animation");
    }

    public void inputPlayCurrentAnimationWithoutCheckingIfExistsOnaDeviceList() =>
        playOnButton(currentActionSystemGameObject, "pressing button to play current animation without checking for devices list");

    void playOnButton(bool found, string message)
    {
        Log.WriteIf(showDebugPrint, found ? message : "object not found or is not the current one to use in the using devices system");
        if (found) playCurrentAnimation();
    }

    public void forcePlayCurrentAnimation(int newCurrentActionInfoIndex)
    {
        currentActionInfoIndex = newCurrentActionInfoIndex;
        waitingForNextPlayerInput = true;
        playCurrentAnimation();
    }

    public void playCurrentAnimation()
    {
        if (!actionFound || endingAction) return;
        var canPlay = canPlayAnimation();
        Log.WriteIf(showDebugPrint, $"Result of check if can play animation {canPlay}");
        if (!canPlay || actionActive && !waitingForNextPlayerInput) return;

        var step = currentActionInfo;
        if (!step.useInteractionButtonToActivateAnimation && !step.animationTriggeredByExternalEvent && !usingAINavmesh) return;

        if (waitingForNextPlayerInput)
        {
            if (!goToStep(currentActionInfoIndex))
            {
                endPastLastStep();
                return;
            }
            pausePlayerActivated = false;
        }

        if (currentActionInfo.checkConditionsToStartActionOnUpdate) checkConditionsActive = true;
        else playAnimation();
    }

    // ---- starting a step

    bool changesToThirdPerson(actionSystem action) =>
        action.changeCameraViewToThirdPersonOnAction || changeCameraViewToThirdPersonOnActionOnAnyAction;

    public void playAnimation()
    {
        var action = currentActionSystem;
        if (!action || currentActionInfo is not { } step) return;
        if (mainPlayerController.firstPersonActive && !action.actionsCanBeUsedOnFirstPerson && !changesToThirdPerson(action))
        {
            Log.WriteIf(showDebugPrint, "The action system is only used on third person for now. " +
                "In the next update, the actions will be done in first person as well");
            return;
        }

        if (!actionActive) noteCircumstances();
        if (step.setPreviousCrouchStateOnActionEnd) playerCrouchingPreviously = mainPlayerController.crouching;
        if (step.getUpIfPlayerCrouching) mainPlayerController.setCrouchState(false);
        action.checkSendCurrentPlayerOnEvent(player);

        if (step.usePlayerWalkTarget && !step.useWalkAtTheEndOfAction) setPlayerWalkState(playAnimationAtEnd: false);
        else activateAnimation();

        // an AI that walks to its place first is paused when it has arrived
        if (usingAINavmesh && step.pauseAIOnActionStart && !walkingToDirectionActive) mainAINavmesh.pauseAI(true);
        action.checkEventOnStartAction();
    }

    public void activateAnimation()
    {
        playingAnimation = startAction = currentAnimationChecked = waitingForNextPlayerInput = false;
        stopPlayAnimationCoroutine();

        // before the routine, which needs to know in which view the action runs
        pausePlayer();
        if (!actionActive) return;

        var step = currentActionInfo;
        animationCoroutine = StartRoutine(playAnimationCoroutine());
        if (actionActive && step.useMovingPlayerToPositionTarget) movePlayerToPositionTarget(step.matchTargetTransform);
    }

    public void stopPlayAnimationCoroutine()
    {
        StopRoutine(animationCoroutine);
        if (rotatingTowardFacingDirection) endFacingTurn();
    }

    public IEnumerator playAnimationCoroutine()
    {
        var step = currentActionInfo;
        if (showDebugPrint) Log.Write($"start coroutine {player.Name} {Time.Now}");

        Log.WriteIf(showDebugPrint, $"check to face direction {Time.Now}");
        if (step.setPlayerFacingDirection && step.playerFacingDirectionTransform)
            foreach (var wait in turnToFacingDirection(step)) yield return wait;

        Log.WriteIf(showDebugPrint, $"check to adjust position {Time.Now}");
        if (step.usePositionToAdjustPlayer && step.positionToAdjustPlayer)
            foreach (var wait in moveOntoStartPosition(step)) yield return wait;

        if (step.movePlayerOnDirection)
        {
            stopMovePlayerOnDirectionCorotuine();
            movePlayerCoroutine = StartRoutine(movePlayerOnDirectionCoroutine());
        }

        Log.WriteIf(showDebugPrint, $"continue with coroutine {Time.Now}");
        if (showDebugPrint) Log.Write($"{player.Name} activating delay {step.delayToPlayAnimation}");
        if (step.delayToPlayAnimation > 0) yield return Wait.Seconds(step.delayToPlayAnimation);

        var free = step.ignoreAnimationTransitionCheck;
        for (var waited = 0f; !free;)
        {
            waited += Time.Delta;
            free = !mainAnimator.IsInTransition(actionsLayerIndex) || waited > longestTransitionWait;
            yield return null;
        }

        if (currentActionSystem) startAnimation(currentActionSystem, step);
    }

    void startAnimation(actionSystem action, actionSystem.actionInfo step)
    {
        if (showDebugPrint) Log.Write($"{player.Name} set last time animation played for {step.actionName} {Time.Now}");
        checkSetObjectParent();
        lastTimeAnimationPlayed = Time.Now;
        startAction = true;
        checkSetActionState();

        if (step.useRaycastToAdjustMatchTransform) putOnGround(step.matchTargetTransform, step, height: 0.05f);
        if (step.disableAnyStateConfiguredWithExitTime) checkDisableHasExitTimeAnimator();

        setNewActionIDExternally(step.useActionID ? step.actionID : 0);
        raiseAnimatorFlag(action);
        if (step.useActionName) enterState(action, step);

        playingAnimation = true;
        if (step.useMovementInput) actionMovementInputActive = true;

        // last, for an event that is due at once may end the action
        checkActionEventInfoList();
    }

    void raiseAnimatorFlag(actionSystem action)
    {
        if (!action.animationUsedOnUpperBody)
        {
            // an upper-body action that this one has displaced lets go of the arms
            if (takeBack(pausedPart.upperBodyFlag)) mainAnimator.SetBool(actionActiveUpperBodyAnimatorID, false);
            paused |= pausedPart.actionFlag;
            mainAnimator.SetBool(actionActiveAnimatorID, true);
            return;
        }

        paused |= pausedPart.upperBodyFlag;
        mainAnimator.SetBool(actionActiveUpperBodyAnimatorID, true);
        if (action.disableRegularActionActiveState) mainAnimator.SetBool(actionActiveAnimatorID, false);
    }

    void enterState(actionSystem action, actionSystem.actionInfo step)
    {
        var layer = layerOf(step.actionName, action.animationUsedOnUpperBody);
        if (step.useCrossFadeAnimation) mainAnimator.CrossFade(step.actionName, crossFadeTime, layer);
        else mainAnimator.Play(step.actionName, layer);
        if (showDebugPrintCustomActionActivated) Log.Write(step.actionName);
    }

    /// <summary>One name may be a state of several layers: the upper body's lie above the actions layer.</summary>
    int layerOf(string state, bool upperBody)
    {
        var count = mainAnimator.Controller ? mainAnimator.Controller.Layers.Count : 0;
        for (var layer = upperBody ? actionsLayerIndex + 1 : actionsLayerIndex; layer < count; layer++)
            if (mainAnimator.HasState(state, layer)) return layer;
        return actionsLayerIndex;
    }

    public void checkDisableHasExitTimeAnimator()
    {
        StopRoutine(disableHasExitTimeCoroutine);
        disableHasExitTimeCoroutine = StartRoutine(checkDisablehasExitTimeAnimatorCoroutine());
    }

    public IEnumerator checkDisablehasExitTimeAnimatorCoroutine()
    {
        mainAnimator.SetBool(disableHasExitTimeAnimatorID, true);
        try
        {
            yield return Wait.Seconds(pulseTime);
        }
        finally
        {
            mainAnimator.SetBool(disableHasExitTimeAnimatorID, false);
        }
    }

    // ---- while it plays

    /// <summary>After each animation update while an action plays, called by the controller.</summary>
    public void OnAnimatorMoveFromController()
    {
        if (!actionActivatedOnFirstPerson) updateOnAnimatorMove();
    }

    public void updateOnAnimatorMove()
    {
        if (!actionActive || currentActionInfo is not { } step) return;
        if (step.useActionID && playingAnimation && animatorHasSeenActionID(step)) setNewActionIDExternally(0);

        if (!step.actionUsesMovement) followClip(step);
        else if (step.adjustRotationDuringMovement) turnToPlayerTarget(step);
        endStepIfOver();
    }

    bool animatorHasSeenActionID(actionSystem.actionInfo step) =>
        step.removeActionIDValueImmediately && Time.Now > lastTimeAnimationPlayed + pulseTime ||
        mainAnimator.GetCurrentState(actionsLayerIndex).IsName(step.actionName);

    void followClip(actionSystem.actionInfo step)
    {
        if (movingPlayerToPositionTargetActive || !playingAnimation) return;

        if (step.adjustPlayerPositionRotationDuring)
        {
            var mark = step.matchTargetTransform;
            if (mark)
                matchTarget(mark.Position, mark.Rotation, step.mainAvatarTarget,
                    (step.matchTargetPositionWeightMask, step.matchTargetRotationWeightMask), step.matchStartValue, step.matchEndValue);

            if (step.matchTargetRotationWeightMask == 0 && step.matchPlayerRotation) turnToPlayerTarget(step);
            else if (step.matchTargetRotationWeightMask == 0) playerTransform.Rotation = mainAnimator.RootRotation;
        }

        if (!actionActivatedOnFirstPerson) playerTransform.Position = mainAnimator.RootPosition;
    }

    void turnToPlayerTarget(actionSystem.actionInfo step)
    {
        if (!step.playerTargetTransform) return;
        var share = step.matchPlayerRotationSpeed * Time.Delta;
        playerTransform.Rotation = Maths.Lerp(playerTransform.Rotation, step.playerTargetTransform.Rotation, share);
    }

    public void matchTarget(Vector3 matchPosition, Quaternion matchRotation, AvatarTarget target,
        (Vector3 position, float rotation) weightMask, float normalisedStartTime, float normalisedEndTime)
    {
        if (mainAnimator.IsMatchingTarget || mainAnimator.IsInTransition(actionsLayerIndex)) return;
        if (Maths.Repeat(mainAnimator.GetCurrentState(actionsLayerIndex).NormalizedTime, 1) > normalisedEndTime) return;
        mainAnimator.MatchTarget(matchPosition, matchRotation, target, weightMask.position, weightMask.rotation,
            normalisedStartTime, normalisedEndTime);
    }

    // ---- its time is over

    float lengthOf(actionSystem.actionInfo step) =>
        Maths.Divide(actionActivatedOnFirstPerson ? step.actionDurationOnFirstPerson : step.animationDuration, step.animationSpeed);

    void endStepIfOver()
    {
        if (startAction && !currentAnimationChecked && currentActionInfo is { } step && timeIsOver(step)) endStep(step);
    }

    bool timeIsOver(actionSystem.actionInfo step)
    {
        var length = lengthOf(step);
        if (mainAnimator.Speed <= 0) lastTimeAnimationPlayed += Time.Delta;
        else if (mainAnimator.Speed < 1) length /= mainAnimator.Speed;

        var overshoot = Time.Now - (lastTimeAnimationPlayed + length + step.delayToPlayAnimation);
        if (overshoot <= 0) return false;
        Log.WriteIf(showDebugPrint, $"Animation duration {overshoot}");
        return true;
    }

    void endStep(actionSystem.actionInfo step)
    {
        currentAnimationChecked = true;
        startAction = false;

        if (step.resumePlayerAfterAction)
        {
            Log.WriteIf(showDebugPrint, "resume player action action state reached, checking next state");
            if (step.usePlayerWalkTarget && step.useWalkAtTheEndOfAction) setPlayerWalkState(playAnimationAtEnd: true);
            else endAction(stopped: false);
            return;
        }

        if (step.increaseActionIndexAfterComplete) currentActionInfoIndex++;
        if (step.waitForNextPlayerInteractionButtonPress) waitingForNextPlayerInput = true;
        else if (step.stayInState) return;
        else if (goToStep(currentActionInfoIndex)) playAnimation();
        else endPastLastStep();
    }

    void endPastLastStep()
    {
        if (actionActive) endAction(stopped: false);
        else waitingForNextPlayerInput = false;
    }
}
