/*
 * Ends an action by undoing what its steps paused, then lets a waiting action in. resumePlayer
 * raises endingAction round restoreCharacter, so that an action handed over by an event in between
 * is parked and taken up afterwards. Many parts come back only where takeBack reports them paused;
 * others are reset outright or forced by flags of the step. A dead character doesn't get back its
 * movement or what resumeHabits restores. The order inside restoreCharacter matters, because some
 * helpers read flags that later lines clear.
 */
namespace Zelmar;

/// <summary>Giving the character back all that the steps have taken.</summary>
public partial class playerActionSystem
{
    const float afterResumeDelay = 0.1f;

    public void resumePlayer()
    {
        endingAction = true;
        restoreCharacter();
        endingAction = false;
        // Has to follow the lowering of endingAction, or setPlayerActionActive would park what is
        // handed over to it.
        takeUpWhatWaits();
    }

    void restoreCharacter()
    {
        Log.WriteIf(showDebugPrint, "RESUMING");
        Log.WriteIf(showDebugPrint, $"resume player {mainPlayerController.Name}");
        // Action and step are kept in locals, since the events fired below can change the fields.
        // A blank step stands in when there is none, so its flags can be read without null checks.
        var action = currentActionSystem;
        var step = currentActionInfo ?? new();
        actionActive = false;
        currentActionCategoryActive = "";

        releaseGrabbedObject(step);
        eventOnEndAction.Invoke();

        // Read after eventOnEndAction, so a death caused by a listener counts.
        var dead = mainPlayerController.isDead;
        resumeControls(step, dead);
        if (mainPlayerCamera) resumeCameraInput();
        resumeBody(step);
        lowerAnimatorFlags(action, step, dead);
        resumeIK();
        if (takeBack(pausedPart.headBob) && mainHeadbob)
        {
            mainHeadbob.pauseHeadBodWithDelay(0.5f);
            mainHeadbob.headBobCanBeUsed = true;
        }

        currentAnimationChecked = waitingForNextPlayerInput = actionMovementInputActive = playingAnimation = startAction = false;
        // The action's own end event comes when actionActive and playingAnimation are already
        // down, so listeners find the action over.
        if (action) action.checkEventOnEndAction();
        checkSetActionState();
        if (hudDisabledDuringAction) showHUD(true);

        // With a custom action to follow, the weapons stay as they are, and
        // carryingWeaponsPreviously and the weapon marks last until a later resume deals with
        // them.
        if (dead) forgetWeapons();
        else if (!action || !action.activateCustomActionAfterActionComplete) resumeWeapons();
        returnToStrafeMode();

        pausePlayerActivated = false;
        checkIfPauseInputListDuringActionActive(state: false);
        updateCurrentInputList();
        // Must precede the next line, which clears the firstPersonViewPreviouslyActive that
        // resumeCameraState reads.
        if (mainPlayerCamera) resumeCameraState();
        customActionActive = firstPersonViewPreviouslyActive = actionActivatedOnFirstPerson = isFirstPersonActive = false;

        mainPlayerController.setOverrideTurnAmount(0, false);
        if (!dead) resumeHabits(step);
        // Comes last because resumeHabits still needs navmeshUsedOnAction and
        // navmeshPreviouslyActive, which cleanUp clears.
        cleanUp(action);
    }

    /// <summary>
    /// Where this step drops nothing but dropGrabbedObjectsOnActionActivatedPreviously is still
    /// set, the kept-object state is undone here; cleanUp lowers that flag later.
    /// </summary>
    void releaseGrabbedObject(actionSystem.actionInfo step)
    {
        if (step.dropGrabbedObjectsOnAction)
            ZLM_Utils.checkIfKeepGrabbedObjectDuringAction(player, step.keepGrabbedObjectOnActionIfNotDropped, keepGrabbedObject: false);
        else if (dropGrabbedObjectsOnActionActivatedPreviously)
        {
            ZLM_Utils.disableKeepGrabbedObjectStateAfterAction(player);
            Log.WriteIf(showDebugPrint, "carrying weapon previously and it was set as kept, setting the state back to regular value");
        }
    }

    void resumeControls(actionSystem.actionInfo step, bool dead)
    {
        var body = mainPlayerController;
        if (takeBack(pausedPart.actionsInput)) body.playerActionsInputEnabled = true;

        // a dead character can move again only when it gets up
        if (takeBack(pausedPart.scriptState) && !dead) body.changeScriptState(true);
        // takeBack stands first, so the mark is asked for even when death keeps the character
        // still. enablePlayerCanMoveAfterAction gives movement back even if it was not marked as
        // paused.
        if ((takeBack(pausedPart.movement) || step.enablePlayerCanMoveAfterAction) && !dead) body.setCanMoveState(true);

        if (takeBack(pausedPart.interactionButton) && mainUsingDevicesSystem) mainUsingDevicesSystem.setUseDeviceButtonEnabledState(true);
    }

    void resumeCameraInput()
    {
        var view = mainPlayerCamera;
        if (takeBack(pausedPart.cameraActions)) view.cameraActionsInputEnabled = true;
        if (takeBack(pausedPart.viewChange)) view.pausePlayerCameraViewChange = false;
        if (takeBack(pausedPart.mouseWheel)) view.setOriginalMoveCameraPositionWithMouseWheelActiveState();
        if (takeBack(pausedPart.cameraRotation)) view.cameraCanRotate = true;
        if (takeBack(pausedPart.pivotCollision)) view.ignorePivotCameraCollisionActive = false;
    }

    void resumeBody(actionSystem.actionInfo step)
    {
        var body = mainPlayerController;
        body.actionActiveWithMovement = body.physicMaterialAssigmentPaused = body.applyRootMotionAlwaysActive = false;
        if (!step.ignoreSetLastTimeFallingOnActionEnd) body.setLastTimeFalling();
        body.setActionActiveState(false);
        body.actionCanHappenOnAir = false;

        holdInPlace(false);
        body.setIgnoreCameraDirectionOnMovementState(false);
        body.ignoreCameraDirectionOnStrafeMovement = false;

        if (!mainCollider) return;
        mainCollider.IsTrigger = false;
        if (takeBack(pausedPart.colliderComponent)) body.setMainColliderState(true);
        if (step.reloadMainColliderOnCharacterOnActionEnd) body.reactivateColliderIfPossible();
    }

    void lowerAnimatorFlags(actionSystem action, actionSystem.actionInfo step, bool dead)
    {
        // the number may be that of the death's animation by now
        if (!dead || mainAnimator.GetInteger(actionIDAnimatorID) == step.actionID) setNewActionIDExternally(0);

        var upperBody = action && action.animationUsedOnUpperBody;
        if (takeBack(pausedPart.upperBodyFlag) || upperBody) mainAnimator.SetBool(actionActiveUpperBodyAnimatorID, false);
        // An upper-body action leaves the regular flag alone unless its mark is set or
        // disableRegularActionActiveStateOnEnd asks for it. The last operand reads action without
        // a null check because it is reached only when upperBody is true, which implies an action.
        if (takeBack(pausedPart.actionFlag) || !upperBody || action.disableRegularActionActiveStateOnEnd)
            mainAnimator.SetBool(actionActiveAnimatorID, false);
    }

    void resumeIK()
    {
        if (mainHeadTrack) mainHeadTrack.useSmoothHeadTrackDisable = false;
        mainPlayerController.headTrackCanBeUsed = true;
        if (takeBack(pausedPart.footIK) && mainIKFootSystem) mainIKFootSystem.IKFootPaused = false;
        if (takeBack(pausedPart.handIK) && mainHandsOnSurfaceIKSystem)
            mainHandsOnSurfaceIKSystem.smoothBusyDisableActive = mainHandsOnSurfaceIKSystem.adjustHandsPaused = false;
    }

    void resumeWeapons()
    {
        // Both marks are taken before the branches, so neither is left over when a ragdoll or
        // missing weapons lead elsewhere. Drawing wins over restoring the IK when both were set.
        var draw = takeBack(pausedPart.keptWeapon);
        var hold = takeBack(pausedPart.weaponIK);
        var weapons = mainPlayerWeaponsManager;
        if (carryingWeaponsPreviously && weapons)
        {
            if (mainPlayerController.ragdollCurrentlyActive) weapons.setActionActiveState(false);
            else if (draw)
            {
                weapons.checkIfDrawWeaponWithAnimationAfterAction();
                weapons.checkIfDrawSingleOrDualWeapon();
            }
            else if (hold) weapons.enableOrDisableIKOnWeaponsDuringAction(true);
        }

        if (usingPowersPreviosly && mainOtherPowers) mainOtherPowers.enableOrDisableIKOnPowersDuringAction(true);
        carryingWeaponsPreviously = usingPowersPreviosly = false;
        showMeleeWeapon();
    }

    void forgetWeapons()
    {
        if (mainPlayerWeaponsManager) mainPlayerWeaponsManager.setActionActiveState(false);
        if (mainOtherPowers) mainOtherPowers.actionActive = false;
        carryingWeaponsPreviously = usingPowersPreviosly = false;
        // Called just to use up the marks, so that a later resume doesn't act on pauses from
        // before the death. The mind is among them because resumeHabits is skipped for the dead.
        takeBack(pausedPart.keptWeapon | pausedPart.weaponIK | pausedPart.keptMeleeWeapon | pausedPart.mind);
        showMeleeWeapon();
    }

    void showMeleeWeapon()
    {
        if (takeBack(pausedPart.meleeMesh)) ZLM_Utils.enableOrDisableMeleeWeaponMeshActiveState(player, true);
    }

    void resumeCameraState()
    {
        var view = mainPlayerCamera;
        view.releaseCameraState(this);
        // Used once: the name is emptied below so that the next action doesn't end in this state.
        if (!string.IsNullOrEmpty(cameraStateNameAtEnd)) view.giveCameraState(cameraStateNameAtEnd);
        cameraStateNameAtEnd = "";

        if (firstPersonViewPreviouslyActive && !isDown && !view.isFirstPersonActive()) view.changeCameraToThirdOrFirstView();
    }

    /// <summary>Gives back what the character was doing before: crouching, thinking as an AI, walking by pointing.</summary>
    void resumeHabits(actionSystem.actionInfo step)
    {
        // crouchOnActionEnd wins over restoring: a character that stood before ends up crouching
        // when both flags are set.
        if (step.crouchOnActionEnd) mainPlayerController.setCrouchState(true);
        else if (step.setPreviousCrouchStateOnActionEnd) mainPlayerController.setCrouchState(playerCrouchingPreviously);

        var thinksAgain = takeBack(pausedPart.mind) || step.resumeAIOnActionEnd;
        if (usingAINavmesh && thinksAgain && !mainPlayerController.ragdollCurrentlyActive) resumeAI(step);
        if (!usingAINavmesh && mainPlayerNavMeshSystem) resumePlayerNavigation();

        if (takeBack(pausedPart.obstacleDetection) || step.activateDynamicObstacleDetection)
        {
            if (usingAINavmesh) mainAINavmesh.setOriginalUseDynamicObstacleDetection();
            else if (mainPlayerNavMeshSystem) mainPlayerNavMeshSystem.setOriginalUseDynamicObstacleDetection();
        }
        if (takeBack(pausedPart.keptMeleeWeapon)) ZLM_Utils.drawMeleeWeaponGrabbedCheckingAnimationDelay(player);
    }

    void resumeAI(actionSystem.actionInfo step)
    {
        mainAINavmesh.pauseAI(false);
        // The AI is unpaused without a new target unless the step asks for the partner and one has
        // been located.
        if (!step.assignPartnerOnActionEnd || !mainAINavmesh.partnerLocated) return;
        mainAINavmesh.setTarget(mainAINavmesh.partner);
        mainAINavmesh.setTargetType(true, false);
    }

    /// <summary>
    /// Example: navigation was on before the action. The walk notes that and switches navigation
    /// off at its end; here it is released if still in use, then switched on again. The release has
    /// to come first, because it disables navigation itself.
    /// </summary>
    void resumePlayerNavigation()
    {
        var navigation = mainPlayerNavMeshSystem;
        if (navmeshUsedOnAction)
        {
            Log.Write("navmesh used on action");
            if (navigation.usingPlayerNavmeshExternally || navigation.playerNavMeshEnabled) releasePlayerNavigation();
        }
        if (!navmeshPreviouslyActive) return;
        Log.Write("navmesh previously active");
        navigation.setPlayerNavMeshEnabledState(true);
    }

    void cleanUp(actionSystem action)
    {
        var body = mainPlayerController;
        body.setExtraCharacterVelocity(Vector3.Zero);
        activateCustomActionsPaused = navmeshUsedOnAction = navmeshPreviouslyActive = false;
        // The action is passed along because currentActionSystem may name another one by the time
        // the delay is over.
        if (action && action.useEventAfterResumePlayer) StartRoutine(checkEventAfterResumePlayerCoroutine(action));

        body.allowDownVelocityDuringAction = dropGrabbedObjectsOnActionActivatedPreviously = false;
        stopMovePlayerOnDirectionCorotuine();
        if (mainHealth) mainHealth.setDamageReactionPausedState(false);
        if (takeBack(pausedPart.parent)) body.setPlayerAndCameraParent(null);
    }

    public IEnumerator checkEventAfterResumePlayerCoroutine(actionSystem temporalCurrentActionSystem)
    {
        yield return Wait.Seconds(afterResumeDelay);
        // The action may have gone during the delay.
        if (temporalCurrentActionSystem) temporalCurrentActionSystem.checkEventAfterResumePlayer();
    }
}
