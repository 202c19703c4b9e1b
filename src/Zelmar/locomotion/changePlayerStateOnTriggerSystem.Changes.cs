namespace Zelmar;

/// <summary>The changes, group by group.</summary>
public partial class changePlayerStateOnTriggerSystem
{
    void changeAbilitiesOnFoot(playerComponentsManager hub)
    {
        if (changePlayerMode && hub.mainPlayerStatesManager) hub.mainPlayerStatesManager.setPlayerModeByName(playerModeName);
        if (setJumpEnabledState) hub.mainPlayerController.enabledRegularJump = jumpEnabledState;
        if (setDoubleJumpState) hub.mainPlayerController.enabledDoubleJump = doubleJumpState;
    }

    void changeView(playerCamera view)
    {
        if (setCameraViewState) view.changeCameraToThirdOrFirstView(setCameraToFirstPerson);
        if (setActionToChangeBetweenViewsState) view.changeCameraViewEnabled = actionToChangeBetweenViewsState;
        if (setCameraStateName && !view.firstPersonActive) view.giveCameraState(cameraStateName);
        if (setNewDefaultThirdPersonCameraState) view.defaultThirdPersonStateName = newDefaultThirdPersonCameraStateName;
        if (resetCameraRotationState) view.resetCameraRotation();
    }

    void changeWeapons(playerComponentsManager hub)
    {
        var weapons = hub.mainPlayerWeaponsManager;
        if (drawWeapon && drawCurrentWeapon) weapons.checkIfDrawSingleOrDualWeapon();
        if (drawWeapon && drawCertainWeapon) weapons.selectWeaponByName(weaponNameToDraw, true);
        if (keepWeapon) weapons.checkIfKeepSingleOrDualWeapon();
        if (setCarryWeaponOnLowerPositionState)
        {
            weapons.carryWeaponInLowerPositionActive = carryWeaponOnLowerPositionState;
            if (hub.mainGrabObjects)
                hub.mainGrabObjects.enableOrDisableGeneralCursorFromExternalComponent(!carryWeaponOnLowerPositionState);
        }
        if (setCanFireWeaponsState) weapons.fireWeaponsInputActive = canFireWeaponsState;
    }

    void changeGravity(playerComponentsManager hub)
    {
        if (hub.mainGravitySystem is var gravity && gravity)
        {
            if (setGravityPowerState) gravity.gravityPowerEnabled = gravityPowerState;
            if (setZeroGravityModeState) gravity.setZeroGravityModeOnState(zeroGravityModeState);
            if (setFreeFloatingModeState) gravity.setfreeFloatingModeOnState(freeFloatingModeState);
        }
        if (setGravityDirection && setGravityManager) setGravityManager.checkTriggerType(hub.mainPlayerController.mainCollider, true);
    }

    void changeLook(playerCamera view)
    {
        if (setUseLookTargetIconState) view.useLookTargetIcon = useLookTargetIconState;
        if (setLookAtPointState) lookAtPoint(view);
        if (setOriginalUseLookTargetIconState) view.setOriginalUseLookTargetIconValue();

        if (!setCameraZoomState) return;
        view.setZoom(cameraZoomState);
        if (useCameraZoomDuration) view.setZoomStateDuration(false, cameraZoomDuration, enableCameraZoonInputAfterDuration);
    }

    void lookAtPoint(playerCamera view)
    {
        if (lookAtPointState) view.lookAtTargetEnabled = true;
        if (setMaxDistanceToFindTarget) view.maxDistanceToFindTarget = maxDistanceToFindTarget;
        view.setLookAtTargetStateManual(lookAtPointState, pointToLook);
        // the player is not to pick other targets
        if (lookAtPointState) view.lookAtTargetEnabled = false;

        if (setLookAtPointSpeed) view.lookAtTargetSpeed = lookAtPointSpeed;
        if (useDurationToLookAtPoint)
            view.setLookAtTargetEnabledStateDuration(false, durationToLookAtPoint, enableLookAtPointStateAfterDuration);
        if (setMaxDistanceToFindTarget) view.setOriginalmaxDistanceToFindTargetValue();
    }

    void changeMovement(playerController character)
    {
        if (setSprintEnabledState && setOriginalSprintEnabledState)
        {
            character.setOriginalSprintEnabledValue();
        }
        else if (setSprintEnabledState)
        {
            if (!sprintEnabledState) character.stopSprint();
            character.sprintEnabled = sprintEnabledState;
        }

        if (setWalkSpeedValue && setOriginalWalkSpeedValue) character.setOriginalWalkSpeed();
        else if (setWalkSpeedValue) character.setWalkSpeedValue(walkSpeedValue);

        if (setIncreaseWalkSpeedEnabled && setOriginalIncreaseWalkSpeedEnabledValue) character.setOriginalIncreaseWalkSpeedEnabledValue();
        else if (setIncreaseWalkSpeedEnabled) character.setIncreaseWalkSpeedEnabled(increaseWalkSpeedEnabled);
        if (setIncreaseWalkSpeedValue) character.setIncreaseWalkSpeedValue(increaseWalkSpeedValue);

        if (setPlayerStatusID && setOriginalPlayerStatusID) character.resetPlayerStatusID();
        else if (setPlayerStatusID) character.playerStatusID = playerStatusID;

        if (setStairsAdherenceValue) character.setStairsValues(stairsMinValue, stairsMaxValue, stairsGroundAdherence);
        if (changeRootMotionActive) character.useRootMotionActive = useRootMotionActive;
    }

    void changePowers(playerComponentsManager hub)
    {
        if (hub.mainPlayerAbilitiesSystem is var abilities && abilities)
        {
            if (setAbility) abilities.setCurrentAbilityByName(abilityNameToSet);
            if (useAbilitiesListToEnable) abilities.enableOrDisableAbilityGroupByName(abilitiesListToEnable, true);
            if (useAbilitiesListToDisable) abilities.enableOrDisableAbilityGroupByName(abilitiesListToDisable, false);
        }
        if (setCurrentPower && hub.mainOtherPowers) hub.mainOtherPowers.setCurrentPowerByName(currentPowerName);
        if (setCompassEnableValue && hub.mainMapSystem) hub.mainMapSystem.setCompassEnabledStateAndUpdateState(compassEnabledValue);
    }

    void callEvents(playerComponentsManager hub)
    {
        if (useRemoteEventOnObjectsFound && hub.mainRemoteEventSystem)
            foreach (var name in removeEventNameList) hub.mainRemoteEventSystem.callRemoteEvent(name);
        if (sendPlayerOnEvent) playerSendEvent.Invoke(currentPlayer);
        if (useEventOnTrigger) eventOnTrigger.Invoke();
    }
}
