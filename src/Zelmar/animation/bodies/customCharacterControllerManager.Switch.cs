/*
 * Carries out the change between the character's own body and an alternate one. setCharacterState
 * works on the shape already held in currentCharacterControllerStateInfo, runs enter or leave, and
 * then the steps that both share. enter saves the animator's controller and avatar, the camera
 * states, the mode and the radius before it overwrites them, and the way back reads those fields.
 * The two therefore have to alternate: a second enter without a leave could save the first body's
 * camera states and radius as the character's own.
 */
namespace Zelmar;

/// <summary>All that changes with the body, each thing with its way back beside it.</summary>
public partial class customCharacterControllerManager
{
    /// <summary>
    /// Filled in enter just before the body's names replace them, and only for a body that changes
    /// the camera.
    /// </summary>
    string originalCameraStateThirdPerson = "";
    string originalCameraStateFirstPerson = "";
    /// <summary>
    /// Empty while no mode is held. enter fills it and returnToMode empties it after use.
    /// </summary>
    string previousCharacterModeName = "";

    /// <summary>
    /// True enters the shape, false leaves it. Without a current shape nothing happens. The shape
    /// must have its customCharacterController, which is used here unchecked;
    /// setCustomCharacterControllerState sees to both.
    /// </summary>
    public void setCharacterState(bool state)
    {
        if (currentCharacterControllerStateInfo is not { } shape) return;
        // Nothing here clears this on leaving, so setCapsuleValuesFromMainCharacter can still
        // write to the last body.
        var body = currentCustomCharacterControllerBase = shape.customCharacterController;

        // the action that plays was made for the other body, and would never end
        mainPlayerController.stopAllActionsOnActionSystem();
        // Comes before enter because customCharacterControllerSystem looks up its animator IDs
        // here and sets currentState to 0, and updateOnGroundValue in enter builds on both.
        body.setCharacterControllerActiveState(state);
        // Written to the body itself, so it stays off afterwards. It must precede enter and leave,
        // which ask setAIValues whether to touch the camera and the AI.
        if (ignoreSetAIValues) body.setAIValues = false;

        if (state) enter(shape, body);
        else leave(shape, body);

        switchOwnBodyParts(!state);
        // Set after enter, so whatever eventOnStateStart calls still reads
        // customCharacterControllerActive as false. The events on the next line find the new
        // value.
        customCharacterControllerActive = mainPlayerController.usingGenericModelActive = state;
        if (useEventsOnStateChange) (state ? eventOnCustomCharacterEnter : eventOnCustomCharacterExit).Invoke();
        // Last, so that the mode is taken up once the own body, its animator and its camera are
        // back.
        if (!state) returnToMode();
    }

    void enter(characterControllerStateInfo shape, customCharacterControllerBase body)
    {
        mainPlayerController.setCustomCharacterControllerActiveState(true, body);
        wear(body);

        if (mainPlayerStatesManager)
        {
            // Has to be read before setPlayerModeByName below replaces the mode. A name already
            // held is kept.
            if (previousCharacterModeName == "") previousCharacterModeName = mainPlayerStatesManager.getCurrentPlayersModeName();
            mainPlayerStatesManager.checkPlayerStates();
        }
        // The model is in place by now, but the animator still has the character's own controller.
        shape.eventOnStateStart.Invoke();
        if (shape.useEventToSendCharacterObjectOnStateChange) shape.eventToSendCharacterObjectOnStart.Invoke(body.model);
        if (mainPlayerStatesManager) mainPlayerStatesManager.setPlayerModeByName(body.playerModeName);

        // Read before animateWith puts the body's controller in. One that was assigned beforehand
        // is kept, and is what leave returns to.
        if (!originalAnimatorController) originalAnimatorController = mainAnimator.Controller;
        if (!originalAvatar) originalAvatar = mainAnimator.Avatar;
        animateWith(body.originalAnimatorController, body.originalAvatar);
        // Must follow animateWith, where the animator starts afresh. With currentState at 0,
        // customCharacterControllerSystem sends 1 for a character on the ground and 3 for one in
        // the air.
        body.updateOnGroundValue(mainPlayerController.playerOnGround);

        takeSizeAndPace(body);
        showMeshesOf(body);
        if (changesCamera(body))
        {
            originalCameraStateThirdPerson = mainPlayerCamera.getDefaultThirdPersonStateName();
            originalCameraStateFirstPerson = mainPlayerCamera.getDefaultFirstPersonStateName();
            setCameraStates(body.newCameraStateThirdPerson, body.newCameraStateFirstPerson);
        }
        fightAs(body);
        if (body.setAIValues) thinkAs(body);

        // The shape's override wins even when its value is false, which turns stealth off for a
        // body that is marked as hidden. Without the override a body can only turn stealth on; one
        // that is not hidden leaves it as it was.
        if (shape.overrideHiddenFromAIAttacksValue) mainPlayerController.stealthModeActive = shape.hiddenFromAIAttacksValue;
        else if (body.hiddenFromAIAttacks) mainPlayerController.stealthModeActive = true;
    }

    /// <summary>
    /// Undoes enter. setNewCameraStates, setAIValues, setCapsuleColliderValues and healthBarOffset
    /// decide again here what is put back, so they have to be as they were on entering.
    /// </summary>
    void leave(characterControllerStateInfo shape, customCharacterControllerBase body)
    {
        // Done while the animator still has the body's controller; after animateWith the value
        // would go to the character's own.
        body.updateOnGroundValue(mainPlayerController.playerOnGround);
        animateWith(originalAnimatorController, originalAvatar);
        mainPlayerController.setCustomCharacterControllerActiveState(false, null);

        // beside the character, so that it goes when the character does
        body.model.Transform.SetParent(mainPlayerController.Transform.Parent);

        returnToOwnSizeAndPace(body);
        mainPlayerController.setUsingExternalCharacterMeshListState(false);
        mainPlayerController.setCharacterMeshGameObjectStateOnlyIfThirdPersonActive(true);
        if (changesCamera(body)) setCameraStates(originalCameraStateThirdPerson, originalCameraStateFirstPerson);
        fightAs(null);
        if (body.setAIValues) thinkAsBefore(body);

        if (shape.overrideHiddenFromAIAttacksValue || body.hiddenFromAIAttacks) mainPlayerController.stealthModeActive = false;
    }

    // ---- the model

    void wear(customCharacterControllerBase body)
    {
        var character = mainPlayerController.Transform;
        var model = body.model.Transform;
        model.SetParent(customCharacterControllerParent ? customCharacterControllerParent : character);
        // The offset turns with the character: (0, 0, 1) puts the model one metre in front of it,
        // whichever way it faces.
        model.Position = character.Position + character.TransformDirection(body.charactetPositionOffset);
        // Relative to the parent, so a separate customCharacterControllerParent adds its own
        // rotation.
        model.LocalRotation = Quaternion.Euler(body.characterRotationOffset);

        // mainAnimator plays the body's clips, so the model's own animator is switched off to keep
        // the two from both driving it.
        var own = model.GetComponent<Animator>();
        if (own) own.Enabled = false;
    }

    void animateWith(AnimatorController controller, Avatar avatar)
    {
        // the body that is left behind lies at rest meanwhile
        mainAnimator.Rebind();
        mainAnimator.Controller = controller;
        mainAnimator.Avatar = avatar;
        mainPlayerController.resetAnimator();
    }

    void showMeshesOf(customCharacterControllerBase body)
    {
        mainPlayerController.setCharacterMeshGameObjectState(false);
        mainPlayerController.setUsingExternalCharacterMeshListState(true);
        mainPlayerController.setExternalCharacterMeshList(body.characterMeshesList);
        // setCharacterControllerActiveState has already shown these meshes, so in first person
        // they have to be hidden again.
        if (mainPlayerController.firstPersonActive) body.showMeshes(false);
    }

    /// <summary>Switches the parts for which only a human body has a use.</summary>
    void switchOwnBodyParts(bool state)
    {
        // state is true for the character's own body, so the pause takes the opposite and holds
        // while the other body is worn.
        if (mainRagdollActivator) mainRagdollActivator.setPauseAnimatorStatesToGetUpState(!state);
        if (mainPlayerWeaponManager) mainPlayerWeaponManager.enableOrDisableEnabledWeaponsMesh(state);
        mainPlayerController.setCharacterMeshesListToDisableOnEventState(state);
        if (mainPlayerController.IKSystemManager) mainPlayerController.IKSystemManager.enableOrDisableIKSystemManagerState(state);
        mainPlayerController.setFootStepManagerState(!state);
    }

    // ---- size and pace

    void takeSizeAndPace(customCharacterControllerBase body)
    {
        var character = mainPlayerController;
        if (body.setCapsuleColliderValues)
        {
            character.setPlayerColliderCapsuleScale(body.capsuleColliderHeight);
            character.setPlayerCapsuleColliderDirection(body.capsuleColliderDirection);
            character.setPlayerColliderCapsuleCenter(body.capsuleColliderCenter);
            character.setPlayerCapsuleColliderRadius(body.capsuleColliderRadius);
        }
        character.setPlaceToShootPositionOffset(body.placeToShootOffset);
        character.setUseRootMotionActiveState(body.useRootMotion);
        if (body.useRootMotion) return;
        character.setNoRootMotionValues(body.noRootWalkMovementSpeed, body.noRootRunMovementSpeed, body.noRootSprintMovementSpeed,
            body.noRootCrouchMovementSpeed, body.noRootWalkStrafeMovementSpeed, body.noRootRunStrafeMovementSpeed);
    }

    /// <summary>
    /// The capsule's direction and radius go back only if the body changed them; height, aiming
    /// offset and pace are reset for every body.
    /// </summary>
    void returnToOwnSizeAndPace(customCharacterControllerBase body)
    {
        var character = mainPlayerController;
        // Takes the posture of this moment, not the one in which the body was entered.
        character.scaleCapsule(character.crouching);
        if (body.setCapsuleColliderValues)
        {
            // 1 is the y axis: the capsule stands upright again.
            character.setPlayerCapsuleColliderDirection(1);
            character.setOriginalPlayerCapsuleColliderRadius();
        }
        // Follows height, direction and radius, so that it works with the character's own capsule.
        character.fitIntoPlace();
        character.setPlaceToShootPositionOffset(0);
        character.setOriginalUseRootMotionActiveState();
        character.setOriginalNoRootMotionValues();
    }

    // ---- camera

    bool changesCamera(customCharacterControllerBase body) => body.setNewCameraStates && !body.setAIValues && mainPlayerCamera;

    void setCameraStates(string thirdPerson, string firstPerson)
    {
        // Only the state for the present view applies at once. The other is stored as a default
        // for the view that is not in use.
        mainPlayerCamera.setCameraState(mainPlayerCamera.isFirstPersonActive() ? firstPerson : thirdPerson);
        mainPlayerCamera.setDefaultThirdPersonStateName(thirdPerson);
        mainPlayerCamera.setDefaultFirstPersonStateName(firstPerson);
    }

    // ---- fighting and thinking

    float ownCharacterRadius;

    /// <summary>Fights as that body does; without one, as the character itself.</summary>
    void fightAs(customCharacterControllerBase body)
    {
        // Saved on entering only. With an own radius of 0.4 and a body's of 1.1, entering keeps
        // 0.4 and sets 1.1, and leaving sets 0.4 again.
        if (body) ownCharacterRadius = mainPlayerController.characterRadius;
        mainPlayerController.characterRadius = body ? body.characterRadius : ownCharacterRadius;
        mainPlayerController.setCurrentCustomActionCategoryID(body ? body.customActionCategoryID : 0);
        if (mainRagdollActivator) mainRagdollActivator.setCurrentRagdollInfo(body ? body.customRagdollInfoName : "");
        if (!mainCloseCombatSystem) return;

        // The character's own combat type is 0, as is its action category above. A body without
        // parentForCombatDamageTriggers leaves the triggers where they are.
        mainCloseCombatSystem.combatTypeID = body ? body.combatTypeID : 0;
        if (!body) mainCloseCombatSystem.setOriginalParentForDamageTriggers();
        else if (body.parentForCombatDamageTriggers)
            mainCloseCombatSystem.setNewParentForDamageTriggers(body.parentForCombatDamageTriggers);
    }

    void thinkAs(customCharacterControllerBase body)
    {
        var brain = mainAICloseCombatSystemBrain;
        if (brain)
        {
            brain.maxRandomTimeBetweenAttacks = body.maxRandomTimeBetweenAttacks;
            brain.minRandomTimeBetweenAttacks = body.minRandomTimeBetweenAttacks;
            brain.setBlockEnabledState(false);
        }

        var senses = mainFindObjectivesSystem;
        if (senses)
        {
            senses.minDistanceToEnemyUsingCloseCombat = body.newMinDistanceToEnemyUsingCloseCombat;
            senses.setNewMinDistanceToCloseCombat(body.newMinDistanceToCloseCombat);
            senses.setCloseCombatAttackMode();
            senses.setRayCastPositionOffsetValue(body.raycastPositionOffset);
        }
        // thinkAsBefore makes the same test, so the bar is put back only where it was moved.
        if (mainHealth && body.healthBarOffset != 0) mainHealth.updateSliderOffset(body.healthBarOffset);
    }

    void thinkAsBefore(customCharacterControllerBase body)
    {
        var brain = mainAICloseCombatSystemBrain;
        if (brain)
        {
            brain.setOriginalMaxRandomTimeBetweenAttacks();
            brain.setOriginalMinRandomTimeBetweenAttacks();
            brain.setBlockEnabledState(true);
        }
        if (mainFindObjectivesSystem) mainFindObjectivesSystem.setOriginalRayCastPositionOffsetValue();
        if (mainHealth && body.healthBarOffset != 0) mainHealth.updateOriginalSliderOffset();
    }

    void returnToMode()
    {
        if (!setCharacterModeOnRegularState || previousCharacterModeName == "" || !mainPlayerStatesManager) return;
        // With "Combat" held and "Stealth" as the new name, the switch decides: on gives
        // "Stealth", off gives "Combat".
        var mode = setNewCharacterModeOnRegularState ? newCharacterModeOnRegularState : previousCharacterModeName;
        if (mode != mainPlayerStatesManager.getCurrentPlayersModeName()) mainPlayerStatesManager.setPlayerModeByName(mode);
        // Emptied so that the next enter reads the mode afresh.
        previousCharacterModeName = "";
    }
}
