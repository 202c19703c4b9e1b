/*
 * Moves a melee weapon into and out of the character's hand and keeps the state that the fighting
 * code reads meanwhile. A grab runs through takeUp, which copies the weapon's parts, finds its
 * kind, fires the events and then switches on the extras. Letting go undoes this in a fixed order:
 * carryingObject falls first, then fighting and extras stop while the weapon can still be reached,
 * and after that the references are cleared. Events and the carrier can call back into this class
 * in the middle of either path, so the order of the steps matters.
 */
namespace Zelmar;

/// <summary>Taking a weapon into the hand and letting go of it. The grab component calls both, and the carrier hears of both.</summary>
public partial class grabbedObjectMeleeAttackSystem
{
    public List<grabbedWeaponInfo> grabbedWeaponInfoList = new();
    public Transform rightHandMountPoint, leftHandMountPoint;
    public bool disableGrabObjectsInputWhenCarryingMeleeWeapon;

    // ---- what its blades hit
    public bool useCustomLayerToDetectSurfaces;
    public LayerMask customLayerToDetectSurfaces;
    public bool useCustomIgnoreTags;
    public List<string> customTagsToIgnoreList = new();

    public bool useEventsOnGrabDropObject;
    public EventList eventOnGrabObject = new();
    public EventList eventOnDropObject = new();
    public bool hideInventoryQuickAccessSlotsWhenCarryingMeleeWeapon;
    public EventList eventOnHideInventoryQuickAccessSlots = new();
    public EventList eventOnShowInventoryQuickAccessSlots = new();

    /// <summary>The carrier clears it while it draws or holsters: letting go is then no real drop.</summary>
    public bool removeWeaponsFromManager = true;

    /// <summary>
    /// Rises together with grabbedObjectMeleeAttackActive but falls earlier: during removal this is
    /// already false while the other stays true until the weapon reference is cleared.
    /// </summary>
    public bool carryingObject;
    public bool grabbedObjectMeleeAttackActive;
    public grabPhysicalObjectMeleeAttackSystem currentMeleeWeapon;
    public grabPhysicalObjectSystem currentGrabPhysicalObjectSystem;
    public Transform currentGrabbedObjectTransform;
    public hitCombat currentHitCombat;
    public bool isDualWieldWeapon;
    public dualWieldMeleeWeaponObjectSystem mainDualWieldMeleeWeaponObjectSystem;
    public hitCombat dualWieldHitCombat;
    /// <summary>-1 with an empty hand.</summary>
    public float lastTimeDrawMeleeWeapon = -1;

    /// <summary>
    /// Copied from the weapon by rememberParts when it is taken up.
    /// </summary>
    Transform objectRotationPoint, raycastCheckTransfrom;
    /// <summary>
    /// Copies of the weapon's settings, so that removal can still tell what was switched on for it.
    /// </summary>
    bool deflectProjectilesEnabled, deflectProjectilesOnBlockEnabled;
    bool ignoreParryOnPerfectBlock;

    /// <summary>
    /// The kind of the weapon in the hand, matched by its weaponInfoName when it is taken up; null
    /// means that there is none.
    /// </summary>
    public grabbedWeaponInfo currentGrabbedWeaponInfo { get; private set; }

    grabPhysicalObjectMeleeAttackSystem weapon => currentMeleeWeapon;
    grabbedWeaponInfo kind => currentGrabbedWeaponInfo;
    /// <summary>
    /// Null with an empty hand, which callers must test for.
    /// </summary>
    armorSurfaceSystem armor => weapon ? weapon.mainArmoreSurfaceSystem : null;

    // ---- into the hand

    public void setNewGrabPhysicalObjectSystem(grabPhysicalObjectSystem grabbed)
    {
        currentGrabPhysicalObjectSystem = grabbed;
        if (thrower) thrower.setNewGrabPhysicalObjectSystem(grabbed);
    }

    public void setNewGrabPhysicalObjectMeleeAttackSystem(grabPhysicalObjectMeleeAttackSystem newWeapon)
    {
        // Without a body, or with the system disabled, nothing happens at all, not even the
        // removal that a null weapon asks for.
        if (!grabbedObjectMeleeAttackEnabled || !body) return;
        if (newWeapon) takeUp(newWeapon);
        else removeGrabPhysicalObjectMeleeAttackSystem();
    }

    void takeUp(grabPhysicalObjectMeleeAttackSystem taken)
    {
        // The weapon and its parts are stored before anything is told of the grab, since the
        // listeners may ask for them.
        currentMeleeWeapon = taken;
        body.setPlayerUsingMeleeWeaponsState(true);
        rememberParts(taken);
        carryingObject = grabbedObjectMeleeAttackActive = true;
        if (thrower) thrower.setNewGrabPhysicalObjectMeleeAttackSystem(taken);
        // The setting on the weapon turns off the cloned collider that the grab component holds
        // for it.
        if (taken.disableMeleeObjectCollider) setGrabbedObjectClonnedColliderEnabledState(false);

        // Must come before the lines below, which read kind without testing it for null.
        checkGrabbedWeaponInfoStateAtStart(taken.weaponInfoName, checkIfWeaponThrown: true);
        hearFrom(currentHitCombat, kind.useEventsOnDamageDetected);
        taken.setUseCustomReferencePositionToKeepObjectMesh(kind.useCustomReferencePositionToKeepObjectMesh,
            kind.customReferencePositionToKeepObjectMesh);
        // Listeners and the carrier run here and may change the hand, so the weapon is compared
        // with taken before the carrier is told and once more after it.
        checkEventOnGrabDropObject(true);
        if (carrier && weapon == taken) carrier.checkWeaponToStore(taken.weaponName, taken.SceneObject);
        // whoever has just heard of the grab may have had the weapon put away again
        if (weapon != taken) return;

        pauseGrabInput(kind.isEmptyWeaponToUseOnlyShield);
        // A weapon that was thrown and lies somewhere is made to fly back to the hand; another is
        // set to its place in the hand at once.
        if (thrower && taken.objectThrown) callBackFromWhereItLay();
        else checkGrabbedMeleeWeaponLocalPositionRotationValues();
        if (currentGrabPhysicalObjectSystem) currentGrabPhysicalObjectSystem.setLastParentAssigned(null);

        // Emptied first, because the list outlives the weapon and the counts of the last one would
        // stay in front of the new ones.
        meleeAttackTypesAmount.Clear();
        meleeAttackTypesAmount.AddRange(meleeAttackTypes.Select(countAttacks));
        setShieldActiveState(carryingShield);
        switchOnExtras(taken);
    }

    void rememberParts(grabPhysicalObjectMeleeAttackSystem taken)
    {
        currentGrabbedObjectTransform = taken.Transform;
        objectRotationPoint = taken.objectRotationPoint;
        raycastCheckTransfrom = taken.raycastCheckTransfrom;
        attackListCount = taken.getAttackListCount();
        capsuleCastRadius = taken.capsuleCastRadius;
        capsuleCastDistance = taken.capsuleCastDistance;

        // Needs both the flag and the second system. A weapon with the flag but no system counts
        // as a single one, so later code can use the system whenever isDualWieldWeapon is set.
        isDualWieldWeapon = taken.isDualWieldWeapon && taken.mainDualWieldMeleeWeaponObjectSystem;
        mainDualWieldMeleeWeaponObjectSystem = isDualWieldWeapon ? taken.mainDualWieldMeleeWeaponObjectSystem : null;
        dualWieldHitCombat = isDualWieldWeapon ? mainDualWieldMeleeWeaponObjectSystem.mainHitCombat : null;

        currentHitCombat = taken.mainHitCombat;
        adoptTrigger(currentHitCombat);
        mainBox.take(currentHitCombat);
    }

    /// <summary>From now on it strikes for this character.</summary>
    internal void adoptTrigger(hitCombat trigger)
    {
        if (useCustomLayerToDetectSurfaces) trigger.setCustomLayerMask(customLayerToDetectSurfaces);
        // Null is passed when the custom tags are off, rather than leaving the trigger with what
        // an earlier holder may have set.
        trigger.setCustomTagsToIgnore(useCustomIgnoreTags ? customTagsToIgnoreList : null);
        trigger.setCustomDamageCanBeBlockedState(true);
        trigger.getOwner(character);
        // Switched on here for the time in the hand; stopFighting switches the main blade's
        // collider off again.
        trigger.setMainColliderEnabledState(true);
    }

    internal void hearFrom(hitCombat trigger, bool ofDamage)
    {
        trigger.setSendMessageOnDamageDetectedState(ofDamage);
        // The receiver is set when reports are wanted; otherwise the trigger is just told to send
        // none.
        if (ofDamage) trigger.setCustomObjectToSendMessage(SceneObject);
        Log.WriteIf(showDebugPrint, ofDamage.ToString());
    }

    void callBackFromWhereItLay()
    {
        Log.WriteIf(showDebugPrint, "return weapon thrown");
        // The states of a thrown weapon are set first, so that the last call finds one to bring
        // back rather than one to throw.
        thrower.setObjectThrownState(true);
        body.setPlayerMeleeWeaponThrownState(true);
        thrower.setSurfacecNotFoundState(true);
        // The grab has already moved the weapon, so it is put back to where it lay and the flight
        // starts from there.
        weapon.Transform.SetPositionAndRotation(currentGrabPhysicalObjectSystem.getLastPositionBeforeGrabbed(),
            currentGrabPhysicalObjectSystem.getLastRotationBeforeGrabbed());
        thrower.inputThrowOrReturnObject();
    }

    void switchOnExtras(grabPhysicalObjectMeleeAttackSystem taken)
    {
        if (taken.useAbilitiesListToEnableOnWeapon)
            ZLM_Utils.enableOrDisableAbilityGroupByName(character.Transform, true, taken.abilitiesListToEnableOnWeapon);
        disableGrabInput(true);
        if (isDualWieldWeapon) mainDualWieldMeleeWeaponObjectSystem.enableDualWieldMeleeweapobObject(this, kind.useEventsOnDamageDetected);

        // Both flags must be copied before showArmor, which tests them and would otherwise leave
        // the armor as it is.
        deflectProjectilesEnabled = taken.deflectProjectilesEnabled;
        deflectProjectilesOnBlockEnabled = taken.deflectProjectilesOnBlockEnabled;
        showArmor(true);

        // Replaces the -1 of the empty hand, so a value of zero or more tells that a weapon is
        // out.
        lastTimeDrawMeleeWeapon = Time.Now;
        if (taken.useExtraActions) setCurrentExtraActionTexture(taken.getActionIconTexture());
        applyInitialAttackList();
        taken.setCurrentCharacter(character);
        taken.addObjectStatsToMainManager();

        // Remembered in a field, because removal must undo it on the health component without
        // relying on the kind.
        ignoreParryOnPerfectBlock = kind.ignoreParryOnPerfectBlock;
        if (ignoreParryOnPerfectBlock) mainHealth.setIgnoreParryActiveState(true);
    }

    void showArmor(bool state)
    {
        // Does nothing for a weapon that deflects no shots, whichever state is asked for.
        if (armor && (deflectProjectilesEnabled || deflectProjectilesOnBlockEnabled)) armor.SceneObject.SetActive(state);
    }

    void disableGrabInput(bool state)
    {
        // With the option off the grab input is left alone in both directions, so switch the
        // option while the hand is empty or the input may stay disabled.
        if (disableGrabObjectsInputWhenCarryingMeleeWeapon && mainGrabObjects) mainGrabObjects.setGrabObjectsInputDisabledState(state);
    }

    // ---- out of the hand

    public void removeGrabPhysicalObjectMeleeAttackSystem()
    {
        // Makes a second call harmless, including one that comes back from the carrier or a
        // listener while the removal is still running.
        if (!carryingObject) return;
        // first, because the inventory answers a drop with an unequip, which must find the hand empty
        carryingObject = false;
        body.setPlayerUsingMeleeWeaponsState(false);

        // While the carrier draws or holsters, the weapon stays on its list, and a thrown one
        // keeps its thrown state as well.
        if (weapon && removeWeaponsFromManager && carrier) carrier.checkToDropWeaponFromList(weapon.weaponName);
        if (weapon && objectThrown)
        {
            weapon.checkDisableTrail();
            if (removeWeaponsFromManager) weapon.setObjectThrownState(false);
        }
        // Both steps read the weapon, its trigger or the flags copied from it, so they must run
        // before the references are cleared below.
        stopFighting();
        switchOffExtras();

        currentGrabPhysicalObjectSystem = null;
        currentHitCombat = null;
        objectRotationPoint = null;
        currentMeleeWeapon = null;
        grabbedObjectMeleeAttackActive = blockActive = cuttingModeActive = false;
        if (thrower) thrower.stopThrowStateOnRemoveMeleeWeapon();

        // Runs after the weapon is cleared, so whoever hears of the drop through these calls sees
        // an empty hand.
        checkGrabbedWeaponInfoStateAtEnd();
        checkEventOnGrabDropObject(false);
        updateShieldStateOnAnimator();
        disableGrabInput(false);

        // The second blade is released late, and its own reference is what makes this possible
        // once the weapon reference is gone.
        if (mainDualWieldMeleeWeaponObjectSystem) mainDualWieldMeleeWeaponObjectSystem.disableDualWieldMeleeweapobObject();
        mainDualWieldMeleeWeaponObjectSystem = null;
        dualWieldHitCombat = null;
        isDualWieldWeapon = false;
        currentAttackInfoTemplateIndex = 0;
        // Back to the value that stands for an empty hand.
        lastTimeDrawMeleeWeapon = -1;
        setThrowWeaponActionPausedState(false);
        if (thrower) thrower.removeGrabPhysicalObjectMeleeAttackSystem();
    }

    void stopFighting()
    {
        // Ends the swing before its collider is switched off and the shield is put away.
        endAttack();
        if (currentHitCombat) currentHitCombat.setMainColliderEnabledState(false);

        drawOrSheatheShield(false);
        if (blockActive) disableBlockState();
        // With shieldActive already false, ending the cutting mode on the next line does not put
        // the shield back into the hand.
        shieldActive = blockActivePreviously = false;
        if (cuttingModeActive) enableOrDisableCuttingMode(false);

        // A running pause would end through its coroutine. That is stopped, and the pause is
        // lifted by hand, together with the hold on the grab input; the assignment passes false on
        // to the call.
        if (!meleeAttackInputPaused) return;
        stopDisableMeleeAttackInputPausedStateWithDurationCoroutine();
        pauseGrabInput(meleeAttackInputPaused = false);
    }

    void switchOffExtras()
    {
        // Has to come before the deflect flags are cleared, because showArmor does nothing once
        // both are false.
        showArmor(false);
        checkSetArmorActiveState(false);
        if (ignoreParryOnPerfectBlock) mainHealth.setIgnoreParryActiveState(false);
        deflectProjectilesEnabled = deflectProjectilesOnBlockEnabled = ignoreParryOnPerfectBlock = false;
        // What is above concerns the character; the rest needs the weapon, which may be gone
        // already.
        if (!weapon) return;

        if (weapon.useAbilitiesListToDisableOnWeapon)
            ZLM_Utils.enableOrDisableAbilityGroupByName(character.Transform, false, weapon.abilitiesListToDisableOnWeapon);
        if (weapon.useExtraActions)
        {
            // Goes back to the first action, so the weapon does not keep the last choice when it
            // is taken up again.
            weapon.setNewExtraActionByIndex(0, mainRemoteEventSystem);
            disableExtraActionIconGameObject();
        }
        weapon.setCurrentCharacter(null);
        weapon.setLastTimeWeaponDropped();
    }

    public bool dropMeleeWeaponsExternally()
    {
        if (!carryingObject || !grabbedObjectMeleeAttackActive || !mainGrabObjects) return false;
        // The drop is asked of the grab component, which in turn calls the removal here. True
        // means that the request was passed on.
        mainGrabObjects.dropAtOnce();
        return true;
    }

    public void dropMeleeWeaponsExternallyWithoutResult() => dropMeleeWeaponsExternally();

    public void dropMeleeWeaponsExternallyWithoutResultAndDestroyIt()
    {
        if (!carryingObject) return;
        // The swing and the running actions are stopped before the drop, while the weapon is still
        // there for them.
        if (attackInProcess)
        {
            disableCurrentAttackInProcess();
            body.stopAllActionsOnActionSystem();
        }
        // Kept in a local, because the removal clears the weapon reference. If the drop is
        // refused, nothing is destroyed.
        var dropped = weapon;
        if (dropMeleeWeaponsExternally() && dropped) SceneObject.Destroy(dropped.SceneObject);
    }

    // ---- events

    public void checkEventOnGrabDropObject(bool state)
    {
        // The inventory slots have their own option and are told even when
        // useEventsOnGrabDropObject is off.
        checKEventsHideShowInventoryQuickAccessSlots(state);
        if (useEventsOnGrabDropObject) (state ? eventOnGrabObject : eventOnDropObject).Invoke();
    }

    public void checKEventsHideShowInventoryQuickAccessSlots(bool state)
    {
        if (hideInventoryQuickAccessSlotsWhenCarryingMeleeWeapon)
            (state ? eventOnHideInventoryQuickAccessSlots : eventOnShowInventoryQuickAccessSlots).Invoke();
    }

    public void checkEventsIfObjectGrabbed()
    {
        // Fires the grab events again for a weapon already in the hand; an empty hand fires
        // nothing.
        if (carryingObject) checkEventOnGrabDropObject(true);
    }

    public void setRemoteEventOnCurrentMeleeWeapon(string eventName)
    {
        if (carryingObject && weapon) setRemoteEventsOnCurrentMeleeWeapon([eventName], weapon.SceneObject);
    }

    public void setRemoteEventsOnCurrentMeleeWeapon(List<string> eventNames, SceneObject weaponObject)
    {
        // An object without a remoteEventSystem cannot receive the events, so the call ends
        // quietly.
        if (!weaponObject || !weaponObject.GetComponent<remoteEventSystem>()) return;
        ZLM_Utils.activateRemoteEvents(eventNames, weaponObject);
        Log.WriteIf(showDebugPrint, "remote event on weapon activated");
    }

    // ---- plain access

    public void setGrabbedObjectClonnedColliderEnabledState(bool state)
    {
        if (mainGrabObjects) mainGrabObjects.setGrabbedObjectClonnedColliderEnabledState(state);
    }

    public void setCustomIgnoreTagsForCharacterFromEditor()
    {
        // Replaces the whole list with the character's own tag. The list reaches a trigger through
        // adoptTrigger, so it is used from the next weapon taken up.
        useCustomIgnoreTags = true;
        customTagsToIgnoreList = [character.Tag];
    }
    public void setRemoveWeaponsFromManagerState(bool state) => removeWeaponsFromManager = state;
    public Transform getRightHandMountPoint() => rightHandMountPoint;
    public Transform getLeftHandMountPoint() => leftHandMountPoint;
    public Transform getCurrentGrabbedObjectTransform() => currentGrabbedObjectTransform;
    public bool isCarryingObject() => carryingObject;
    public grabPhysicalObjectMeleeAttackSystem getCurrentGrabPhysicalObjectMeleeAttackSystem() => weapon;
    public float getLastTimeDrawMeleeWeapon() => lastTimeDrawMeleeWeapon;
    /// <summary>
    /// Gives an empty string rather than null when no kind is set, as the next method does for the
    /// weapon's name.
    /// </summary>
    public string getCurrentMeleeWeaponTypeName() => kind?.Name ?? "";
    public string getCurrentMeleeWeaponName() => weapon ? weapon.getWeaponName() : "";
}
