/*
 * Applies the stance of the held weapon's kind to the body and takes it off again.
 * checkGrabbedWeaponInfoStateAtStart looks the kind up by name and sets strafing, IDs, sprint and
 * events; checkGrabbedWeaponInfoStateAtEnd undoes them and must run while the kind is still set.
 * In between, locking on to a target can switch strafing, and a change of attack list can replace
 * the movement values. Strafing is asked for in this component's name, apart from what the body
 * wants for itself.
 */
namespace Zelmar;

/// <summary>How the character stands and walks with the kind of weapon that it holds, and with the attack list in use.</summary>
public partial class grabbedObjectMeleeAttackSystem
{
    public int currentAttackInfoTemplateIndex;

    /// <summary>Of several entries with that name each is applied, and the last one stays. Without one, nothing is special.</summary>
    public void checkGrabbedWeaponInfoStateAtStart(string weaponInfoName, bool checkIfWeaponThrown)
    {
        if (!weapon) return;
        var named = grabbedWeaponInfoList.FindAll(info => info.Name == weaponInfoName);
        // An unknown name gets a fresh entry with its flags off, so that later code still finds a
        // kind that is not null.
        foreach (var info in named.DefaultIfEmpty(new() { Name = weaponInfoName }))
        {
            currentGrabbedWeaponInfo = info;
            if (thrower) thrower.setCurrentGrabbedWeaponInfo(info);
            // For a thrown weapon the kind is recorded, but the body keeps its stance, since the
            // hand is empty.
            if (!checkIfWeaponThrown || !weapon.objectThrown) takeStance(info);
        }
    }

    void takeStance(grabbedWeaponInfo info)
    {
        setStrafe(info.useStrafeMode);
        if (info.toggleStrafeModeIfRunningActive) body.setDisableStrafeModeExternallyIfIncreaseWalkSpeedActiveState(true);
        applyMovement(info);
        if (info.useEventsOnGrabDropObject) info.eventOnGrabObject.Invoke();
        if (info.useRemoteEventsOnGrabObject) setRemoteEventsOnCurrentMeleeWeapon(info.remoteEventOnGrabObject, weapon.SceneObject);
    }

    void applyMovement(meleeMovementInfo movement)
    {
        body.strafeHold.Hold(this, movement.strafeIDUsed);
        if (movement.setNewIdleID) body.setCurrentIdleIDValue(movement.idleIDUsed);
        if (movement.setNewCrouchID) body.setCurrentCrouchIDValue(movement.crouchIDUsed);
        if (movement.setNewMovementID) body.setPlayerStatusIDValue(movement.movementIDUsed);

        if (!movement.setSprintEnabledStateWithWeapon) return;
        // A run already under way is ended before sprinting is forbidden.
        if (!movement.sprintEnabledStateWithWeapon && body.isPlayerRunning()) body.stopSprint();
        body.setSprintEnabledState(movement.sprintEnabledStateWithWeapon);
    }

    public void checkGrabbedWeaponInfoStateAtEnd()
    {
        if (kind is not { } info) return;
        // Strafing is dropped only on request, but the hold on the strafe ID is let go in either
        // case.
        if (info.setPreviousStrafeModeOnDropObject) setStrafe(false);
        body.strafeHold.LetGo(this);
        if (info.setNewIdleID) body.setCurrentIdleIDValue(0);
        if (info.setNewCrouchID) body.setCurrentCrouchIDValue(0);
        if (info.setNewMovementID) body.resetPlayerStatusID();
        if (info.setSprintEnabledStateWithWeapon) body.setOriginalSprintEnabledValue();
        if (info.useEventsOnGrabDropObject) info.eventOnDropObject.Invoke();
        if (info.toggleStrafeModeIfRunningActive) body.setDisableStrafeModeExternallyIfIncreaseWalkSpeedActiveState(false);
        if (info.useRemoteEventsOnDropObject && currentGrabbedObjectTransform)
            setRemoteEventsOnCurrentMeleeWeapon(info.remoteEventOnDropObject, currentGrabbedObjectTransform.SceneObject);

        // Cleared last, so that the drop events above still run with the kind in place.
        currentGrabbedWeaponInfo = null;
    }

    // ---- strafing

    public void setStrafeModeState(bool state, int strafeID)
    {
        // Two separate settings: whether he strafes, and which strafe movement is used. The AI is
        // not told here, unlike in setStrafe.
        body.strafeFor(this, state);
        body.strafeHold.Hold(this, strafeID);
    }

    /// <summary>Whether he would face the camera without this weapon, too.</summary>
    internal bool strafesWithoutWeapon
    {
        get => body.strafesWithout(this);
        // Recorded with the body itself as the one who asks, so it stays apart from the weapon's
        // own request.
        set => body.strafeFor(body, value);
    }

    void setStrafe(bool state)
    {
        body.strafeFor(this, state);
        setStrafeModeOnAISystemState(state);
    }

    public void setStrafeModeOnAISystemState(bool state)
    {
        if (mainFindObjectivesSystem) mainFindObjectivesSystem.setStrafeModeActive(state);
    }

    public void checkLookAtTargetActiveState()
    {
        if (!weapon || kind == null) return;
        if (kind.activateStrafeModeOnLockOnTargetActive)
        {
            var looking = body.isPlayerLookingAtTarget();
            // With a free camera, or with a target to look at located, strafing follows looking.
            // With a locked camera and no such target, looking switches strafing off, and not
            // looking leaves it as it is.
            if (!body.lockedCameraActive || body.istargetToLookLocated()) setStrafe(looking);
            else if (looking) setStrafe(false);
        }
        // Strafing may just have changed, and a raised shield takes its form from it.
        updateBlockShieldState();
    }

    public void checkLookAtTargetDeactivateState()
    {
        if (!weapon || kind == null) return;
        if (kind.activateStrafeModeOnLockOnTargetActive) setStrafe(false);
        updateBlockShieldState();
    }

    // ---- attack lists

    bool canChangeAttackList => carryingObject && kind.useMeleeWeaponAttackInfoList && !attackInProcess;

    void applyInitialAttackList()
    {
        currentAttackInfoTemplateIndex = 0;
        if (objectThrown || !kind.useMeleeWeaponAttackInfoList || !kind.setInitialWeaponAttackInfoList) return;
        var index = kind.initialWeaponAttackInfoListIndex;
        // An index past the end falls back to the first list: with 3 lists, 5 becomes 0.
        setAttackInfoTemplateByIndex(index < kind.meleeWeaponAttackInfoList.Count ? index : 0);
    }

    public void setNewMeleeWeaponAttackInfoTemplate(string templateName)
    {
        // An unknown name gives -1, which setAttackInfoTemplateByIndex turns down, so the current
        // list stays.
        if (canChangeAttackList) setAttackInfoTemplateByIndex(kind.meleeWeaponAttackInfoList.FindIndex(list => list.Name == templateName));
    }

    public void inputSetNextMeleeWeaponAttackInfoTemplate() => setNextMeleeWeaponAttackInfoTemplate();

    public void setNextMeleeWeaponAttackInfoTemplate()
    {
        var next = currentAttackInfoTemplateIndex + 1;
        // Wraps round: with 3 lists, 2 is followed by 0.
        if (canChangeAttackList) setAttackInfoTemplateByIndex(next < kind.meleeWeaponAttackInfoList.Count ? next : 0);
    }

    public void setAttackInfoTemplateByIndex(int newIndex)
    {
        // ElementAtOrDefault gives null for an index below zero or past the end, and then nothing
        // changes.
        var template = weapon ? kind.meleeWeaponAttackInfoList.ElementAtOrDefault(newIndex) : null;
        if (!template) return;
        // The old position belonged to the old list, which may have been longer.
        currentAttackIndex = 0;
        currentAttackInfoTemplateIndex = newIndex;
        weapon.setNewMeleeWeaponAttackInfoTemplate(template);
        weapon.copyTemplateToWeaponAttackInfo();
        // Counted after the copy, so that the number belongs to the new list.
        attackListCount = weapon.getAttackListCount();
        if (template.mainMeleeWeaponInfo.setNewMovementValues) replaceMovement(template.mainMeleeWeaponInfo);
    }

    /// <summary>What an attack list does not set goes back to normal.</summary>
    void replaceMovement(meleeWeaponInfo movement)
    {
        // applyMovement writes only the values whose flags are set, so the rest must be reset
        // before it runs.
        body.setCurrentIdleIDValue(0);
        body.setCurrentCrouchIDValue(0);
        body.resetPlayerStatusID();
        if (!movement.setSprintEnabledStateWithWeapon) body.setOriginalSprintEnabledValue();
        applyMovement(movement);

        setStrafe(movement.useStrafeMode);
        // Written into the kind's own entry, because the lock-on checks read it from there.
        kind.activateStrafeModeOnLockOnTargetActive = movement.activateStrafeModeOnLockOnTargetActive;
        body.setDisableStrafeModeExternallyIfIncreaseWalkSpeedActiveState(movement.toggleStrafeModeIfRunningActive);
    }
}
