/*
 * Takes weapons away from the character and settles what he holds afterwards. Each way of losing
 * an owned weapon passes through disown, which empties the hands, breaks the pair, disables the
 * weapon and cancels a change towards it; unselect follows. A drop first creates the falling
 * object, because its place is read from the weapon, then gives the weapon up and may choose the
 * next one. Unequipping leaves nothing in the world but informs the inventory, and can send the
 * other half of a pair back through it. Death and theft reuse the drop path with different
 * settings.
 */
namespace Zelmar;

/// <summary>How a weapon stops being owned: unequipped, dropped, stolen, or lost in death.</summary>
public partial class playerWeaponsManager
{
    public bool changeToNextWeaponWhenUnequipped;

    public bool canDropWeapons;
    public bool changeToNextWeaponWhenDrop;
    public float dropWeaponForceThirdPerson;
    public float dropWeaponForceFirstPerson;
    /// <summary>What falls is the catalog's pickup, not the weapon's own.</summary>
    public bool dropWeaponInventoryObjectsPickups;

    public bool holdDropButtonToIncreaseForce;
    public float dropIncreaseForceSpeed;
    public float maxDropForce;
    /// <summary>
    /// While set, currentDropForce replaces the usual force of either view, and the dropped object
    /// receives a launchedObjects component naming the thrower.
    /// </summary>
    public bool holdingDropButtonToIncreaseForce;
    public float currentDropForce;

    public bool dropCurrentWeaponWhenDie;
    public bool dropAllWeaponsWhenDie;
    public bool dropWeaponsOnlyIfUsing;
    /// <summary>Weapons in use at death are drawn again after revival.</summary>
    public bool drawWeaponWhenResurrect;

    public bool weaponsCanBeStolenFromCharacter = true;
    public bool useEventOnWeaponStolen;
    public EventList eventOnWeaponStolen = new();

    /// <summary>Nothing falls: the weapon is just gone.</summary>
    public bool ignoreInstantiateDroppedWeaponActive;
    public SceneObject lastWeaponDroppedObject;

    /// <summary>
    /// A pending request, together with the name below;
    /// checkEquipSingleWeaponAfterRemovingDualWeapon carries it out and clears it.
    /// </summary>
    public bool equipSingleWeaponAfterRemovingDualWeaponActive;
    public string weaponNameToEquipAfterRemovingDualWeapon;

    /// <summary>
    /// Seconds, enforced by dropWeaponCheckingMinDelay and not by dropWeapon itself.
    /// </summary>
    const float timeBetweenDrops = 1;

    float lastTimeHoldDropButton;
    float lastTimeDropWeapon;

    /// <summary>Out of the hands if it is there, out of its pair, out of sight. Another weapon in the hands stays as it is.</summary>
    void disown(IKWeaponSystem weapon)
    {
        // Losing one half of a pair takes both weapons out of the hands.
        if (weaponsInHand.contains(weapon))
        {
            if (usingDualWeapon) disableCurrentDualWeapon();
            else disableCurrentWeapon();
        }
        // Catches a weapon that is still travelling, for example back to the body during a change,
        // when it no longer counts as in hand.
        if (weapon.moving) parkAtOnce(weapon, firstPerson: !isThirdPersonView);

        if (weapon.weaponConfiguredAsDualWeapon)
        {
            // The partner is found through the link stored on this weapon, so it is dealt with
            // before this weapon's own pairing is undone.
            forgetPair(getIKWeaponSystem(weapon.linkedDualWeaponName));
            forgetPair(weapon);
        }

        weapon.setWeaponEnabledState(false);
        weapon.enableOrDisableWeaponMesh(false);
        // his weapons may be hidden just now, and nobody would show this one again
        show(weapon.weaponGameObject, true);
        freeHandsOf(weapon);
        resetCurrentWeaponRotation(weapon);
        // Counted after the weapon was disabled, so it no longer includes it. The methods that
        // choose a successor read this result.
        anyWeaponAvailable = checkIfWeaponsAvailable();
        // Comes last, because it may pick another weapon and must find this one already disabled.
        cancelChangeTo(weapon);
    }

    void forgetPair(IKWeaponSystem weapon)
    {
        // The partner's name may lead to no weapon, in which case there is nothing to undo.
        if (!weapon) return;
        unpair(weapon);
        weapon.disablingDualWeapon = false;
        weapon.disableWeaponConfiguredAsDualWeaponPreviously();
    }

    void cancelChangeTo(IKWeaponSystem lost)
    {
        // A change to some other weapon simply goes on. A change to a pair is cancelled by the
        // loss of either half, a change to a single weapon by the loss of the chosen one.
        if (!changingWeapon || !(changingDualWeapon ? pair.contains(lost) : weaponsList[choosedWeapon] == lost)) return;

        changingWeapon = keepingWeapon = changingDualWeapon = changingSingleWeapon = changeEndsKept = false;
        // The old pair had already been put away for the change, so its dual use has to be ended
        // here.
        if (usingDualWeapon && !isUsingWeapons()) endDualUse();
        // Goes back to the current weapon if it is still owned, otherwise on to the next available
        // one; with none left the selection is not touched.
        if (currentIKWeapon && currentIKWeapon.weaponEnabled) setWeaponByElement(currentIKWeapon);
        else if (setNextWeaponAvailableToIndex(choosedWeapon)) weaponChanged();
    }

    // ---- back into the inventory

    public void unequipWeapon(string weaponName, bool unequippingDualWeapon, bool equipSingleWeaponDirectlyIfUsed)
    {
        var weapon = getIKWeaponSystem(weaponName);
        if (!weapon) return;

        // These answers are collected before disown, which empties the hands and breaks up the
        // pair.
        var wasOwned = weapon.weaponEnabled;
        var wasInUse = weaponsInHand.contains(weapon);
        // The half that stays. With A in the right hand and B in the left, unequipping A keeps B
        // and unequipping B keeps A.
        var keptName = weaponName == currentRighWeaponName ? currentLeftWeaponName : currentRighWeaponName;
        if (wasOwned)
        {
            reportUnequipping(weaponName, unequippingDualWeapon, keptName);
            disown(weapon);
            unselect(weapon);
        }
        // The inventory is told even when the weapon was not enabled here; the steps after this
        // are for a weapon that was owned.
        if (playerInventoryManager) playerInventoryManager.unEquipObjectByName(weaponName);
        if (!wasOwned) return;

        if (!unequippingDualWeapon) moveOnFromUnequipped(weapon, wasInUse);
        else if (!wasInUse || !weaponsModeActive) Log.WriteIf(showDebugLog, $"not carrying current dual weapons to unequip {weaponName}");
        else
        {
            Log.WriteIf(showDebugLog, $"carrying current dual weapons to unequip {weaponName}");
            equipAgainAsSingle(keptName, equipSingleWeaponDirectlyIfUsed);
        }
    }

    void reportUnequipping(string weaponName, bool ofPair, string keptName)
    {
        if (ofPair && weaponName == currentRighWeaponName)
            Log.WriteIf(showDebugLog,
                $"dual right weapon {weaponName} is the same to unequip, setting {keptName} as the one to keep as single");
        Log.WriteIf(showDebugLog,
            ofPair ? $"Unequipping Dual Weapon: {weaponName} to leave equipped {keptName}" : "Unequipping Single Weapon: " + weaponName);
        if (usingDualWeapon && isPlayerUsingWeapon(weaponName)) Log.WriteIf(showDebugLog,
            $"setting {weaponName}  as the current weapon to disable");
    }

    void moveOnFromUnequipped(IKWeaponSystem weapon, bool wasInUse)
    {
        if (!anyWeaponAvailable)
        {
            if (playerInventoryManager) playerInventoryManager.disableCurrentlySelectedIcon();
            return;
        }
        // A weapon that was not in the hands leaves the selection alone. Otherwise the search for
        // a successor starts at the place of the lost one.
        if (!wasInUse || !setNextWeaponAvailableToIndex(weaponsList.IndexOf(weapon))) return;

        weaponChanged();
        chooseDualWeaponIndex = currentIKWeapon.getWeaponSystemKeyNumber();
        if (changeToNextWeaponWhenUnequipped && weaponsModeActive && !isUsingWeapons()) drawOrKeepWeapon(true);
    }

    /// <summary>The other half goes through the inventory again, to get a slot of its own.</summary>
    void equipAgainAsSingle(string keptName, bool atOnce)
    {
        var kept = getIKWeaponSystem(keptName);
        if (!kept || !playerInventoryManager) return;

        // The remaining half is given up completely first, so that equipping it starts from a
        // weapon that is not owned.
        disown(kept);
        unselect(kept);
        playerInventoryManager.activatingDualWeaponSlot = false;
        equipSingleWeaponAfterRemovingDualWeaponActive = true;
        weaponNameToEquipAfterRemovingDualWeapon = keptName;
        // If not wanted at once, the request waits in the two fields until
        // checkEquipSingleWeaponAfterRemovingDualWeapon is called.
        if (atOnce) checkEquipSingleWeaponAfterRemovingDualWeapon();
    }

    public void checkEquipSingleWeaponAfterRemovingDualWeapon()
    {
        // The request is read and cleared before it is acted on, so a call back into this method
        // while equipping finds nothing left to do.
        var weaponName = equipSingleWeaponAfterRemovingDualWeaponActive ? weaponNameToEquipAfterRemovingDualWeapon : "";
        equipSingleWeaponAfterRemovingDualWeaponActive = false;
        weaponNameToEquipAfterRemovingDualWeapon = "";
        if (!string.IsNullOrEmpty(weaponName) && playerInventoryManager)
            playerInventoryManager.equipObjectByNameWithoutCheckIfEquipped(weaponName);
    }

    // ---- into the world

    internal bool canDropCurrentWeapon =>
        currentWeaponSystem && canDropWeapons && currentIKWeapon.weaponEnabled && currentIKWeapon.canBeDropped;

    public void dropWeapon()
    {
        if (!currentWeaponSystem || !canDropWeapons || !currentIKWeapon.weaponEnabled) return;

        var weapon = currentIKWeapon;
        var dropped = usingDualWeapon
            ? dropCurrentDualWeapon(weapon, ignoreRagdollCollision: false, checkChangeToNextWeapon: true)
            : dropCurrentWeapon(weapon, ignoreRagdollCollision: false, checkChangeToNextWeapon: true, dropOnlyWeaponMesh: false,
                justKeepWeaponWithoutChangeToNext: false);
        // A weapon that may not be dropped is the one case that gets here with false; the
        // conditions at the top return without a message.
        if (!dropped) showRefusal(weapon.getWeaponSystemName(), cantDropCurrentWeaponMessage);
    }

    /// <param name="ignoreRagdollCollision">It slips from a falling body instead of being thrown.</param>
    /// <param name="dropOnlyWeaponMesh">What falls cannot be picked up.</param>
    public bool dropCurrentWeapon(IKWeaponSystem weaponToDrop, bool ignoreRagdollCollision, bool checkChangeToNextWeapon,
        bool dropOnlyWeaponMesh, bool justKeepWeaponWithoutChangeToNext)
    {
        if (!weaponToDrop || !weaponToDrop.canBeDropped) return false;

        lockCursorAgain();
        // The object must be made before giveUp, which takes the weapon out of the hand whose
        // position and rotation it copies.
        launchWeaponRigidbodyWhenDropWeapon(weaponToDrop, dropOnlyWeaponMesh, ignoreRagdollCollision);
        giveUp(weaponToDrop, dropOnlyWeaponMesh);
        moveOnFromDropped(choosesNext: checkChangeToNextWeapon && !justKeepWeaponWithoutChangeToNext);
        return true;
    }

    public bool dropCurrentDualWeapon(IKWeaponSystem weaponToDrop, bool ignoreRagdollCollision, bool checkChangeToNextWeapon)
    {
        // One weapon is asked for both: the other half falls with it, whatever its own
        // canBeDropped says.
        if (!weaponToDrop || !weaponToDrop.canBeDropped) return false;

        lockCursorAgain();
        // Taken before anything is given up, because disowning the first half unpairs the second.
        // Both objects are also made before the first loss empties both hands.
        var both = pair;
        foreach (var weapon in both) launchWeaponRigidbodyWhenDropWeapon(weapon, dropOnlyWeaponMesh: false, ignoreRagdollCollision);
        foreach (var weapon in both) giveUp(weapon, dropOnlyWeaponMesh: false);
        moveOnFromDropped(checkChangeToNextWeapon);
        return true;
    }

    void giveUp(IKWeaponSystem weapon, bool dropOnlyWeaponMesh)
    {
        disown(weapon);
        unselect(weapon);
        if (weaponsLiveInInventory) playerInventoryManager.dropEquipByName(weapon.getWeaponSystemName(), 1, false, dropOnlyWeaponMesh);
    }

    void moveOnFromDropped(bool choosesNext)
    {
        // If cancelling a change has already selected another owned weapon, the current one is
        // enabled again and no further choice is made.
        var lostCurrentWeapon = currentIKWeapon && !currentIKWeapon.weaponEnabled;
        if (lostCurrentWeapon && choosesNext && anyWeaponAvailable && !changingWeapon)
            chooseNextWeapon(isDroppingWeapon: true, checkIfMoreThanOneWeaponAvailable: false);
    }

    /// <summary>Makes the thing that falls, where the weapon is.</summary>
    public void launchWeaponRigidbodyWhenDropWeapon(IKWeaponSystem weaponToDrop, bool dropOnlyWeaponMesh, bool ignoreRagdollCollision)
    {
        // The callers go on to give the weapon up, so it disappears from the character without an
        // object in the world.
        if (ignoreInstantiateDroppedWeaponActive) return;

        var template = templateToDrop(weaponToDrop, dropOnlyWeaponMesh);
        if (!template)
        {
            Log.Warning($"WARNING: the character called {Name} is trying to drop the weapon {weaponToDrop.getWeaponSystemName()} " +
                "but the prefab wasn't found");
            return;
        }

        var gun = weaponToDrop.weaponGameObject.Transform;
        var dropped = SceneObject.Instantiate(template, gun.Position, gun.Rotation);
        applyDamage.keepInReach(playerManager.Transform, dropped, room: 0.5f);
        // The object appears within reach of its owner's body, and without this the two colliders
        // could push each other apart.
        ignoreOwner(dropped.GetComponent<Collider>(), withRagdoll: ignoreRagdollCollision);

        var body = dropped.GetComponent<Body>();
        // A template without a body, such as a bare mesh, gets one here, along with the layer for
        // objects outside the first-person view.
        if (!body)
        {
            body = dropped.AddComponent<Body>();
            setWeaponPartLayerFromCameraView(dropped, firstPersonActive: false);
        }
        // Must precede the push, since a kinematic body does not respond to forces.
        body.IsKinematic = false;
        body.AddForce(dropPush(gun.Position, slips: ignoreRagdollCollision));

        if (holdingDropButtonToIncreaseForce) dropped.AddComponent<launchedObjects>().currentPlayer = getPlayerGameObject();
        if (weaponsLiveInInventory) playerInventoryManager.checkObjectDroppedEvent(dropped);
        lastWeaponDroppedObject = dropped;
    }

    /// <summary>
    /// Prefers the weapon's own template. The catalog is asked when there is none, when pickups are
    /// to come from it, or when only the mesh should fall; without a catalog the result is null.
    /// </summary>
    SceneObject templateToDrop(IKWeaponSystem weapon, bool onlyMesh)
    {
        var template = storePickedWeaponsOnInventory ? weapon.inventoryWeaponPrefabObject : weapon.weaponPrefabModel;
        if (template && !dropWeaponInventoryObjectsPickups && !onlyMesh) return template;
        if (!findCatalog()) return null;

        var weaponName = weapon.getWeaponSystemName();
        return onlyMesh
            ? mainInventoryListManager.getInventoryMeshByName(weaponName)
            : mainInventoryListManager.getInventoryPrefabByName(weaponName);
    }

    void ignoreOwner(Collider shape, bool withRagdoll)
    {
        if (!shape) return;
        if (mainCollider) Physics.IgnoreCollision(shape, mainCollider);
        // The limbs matter when the weapon slips from a falling body, as it then starts among
        // them.
        if (!withRagdoll || !ragdollManager) return;
        foreach (var limb in ragdollManager.getBodyColliderList()) Physics.IgnoreCollision(shape, limb);
    }

    Vector3 dropPush(Vector3 weaponPosition, bool slips)
    {
        var charged = holdingDropButtonToIncreaseForce;
        // In first person the camera's direction decides, and slips has no influence.
        if (!isThirdPersonView) return getMainCameraTransform().Forward * (charged ? currentDropForce : dropWeaponForceFirstPerson);

        var character = playerManager.Transform;
        // A push of length 1 from the character's position towards the weapon: an offset of (0, 1,
        // 0.5) becomes about (0, 0.89, 0.45).
        if (slips) return (weaponPosition - character.Position).Normalized;
        return character.Forward * (charged ? currentDropForce : dropWeaponForceThirdPerson);
    }

    public SceneObject getLastWeaponDroppedObject() => lastWeaponDroppedObject;

    /// <returns>Whether it was a good moment.</returns>
    public bool dropWeaponCheckingMinDelay()
    {
        // After a drop at 10.0 seconds the next is refused until 11.0. Zero means nothing has been
        // dropped yet, so the first attempt is not held up.
        if (lastTimeDropWeapon > 0 && Time.Now < lastTimeDropWeapon + timeBetweenDrops) return false;
        if (!freeToUseWeapons || !currentWeaponIsSelected || !isUsingWeapons() || !readyToChangeWeapon) return false;

        dropWeapon();
        // The delay starts, and true is returned, even if dropWeapon turned the weapon down: the
        // result speaks of the moment and not of the outcome.
        lastTimeDropWeapon = Time.Now;
        return true;
    }

    public void dropWeaponByBebugButton() => dropWeaponCheckingMinDelay();

    public void dropCurrentWeaponExternally()
    {
        if (weaponsModeActive) dropWeapon();
    }

    public void dropAllWeaponsExternally()
    {
        if (!weaponsModeActive) return;
        // Borrows the path used at death by switching on its two settings, which stay on;
        // dropWeaponsOnlyIfUsing still applies.
        dropCurrentWeaponWhenDie = dropAllWeaponsWhenDie = true;
        dropWeaponWhenPlayerDies();
    }

    // ---- stolen

    public void dropCurrentWeaponExternallyWithoutResultAndDestroyIt()
    {
        // Runs the ordinary drop with the creation of the object suppressed, and lifts the
        // suppression right after, so that later drops fall normally.
        ignoreInstantiateDroppedWeaponActive = true;
        dropCurrentWeaponExternally();
        ignoreInstantiateDroppedWeaponActive = false;
    }

    public bool canWeaponsBeStolenFromCharacter() => weaponsCanBeStolenFromCharacter;
    public void setCanWeaponsBeStolenFromCharacter(bool state) => weaponsCanBeStolenFromCharacter = state;

    public void checkEventOnWeaponStolen()
    {
        if (useEventOnWeaponStolen) eventOnWeaponStolen.Invoke();
    }

    // ---- death

    public void setDeadState(bool state)
    {
        // Set before anything is dropped: a drop can start a change to the next weapon, and
        // advanceChange does not draw for a dead character.
        playerIsDead = state;
        updateCanMoveValue();
        if (state)
        {
            lockCursorAgain();
            dropWeaponWhenPlayerDies();
        }
        else if (checkIfWeaponsAvailable())
        {
            getCurrentWeaponRotation(currentIKWeapon);
            extraRotation = 0;
            turnWeaponObject(0);
        }
    }

    public bool isDrawWeaponWhenResurrectActive() => drawWeaponWhenResurrect;

    public void dropWeaponWhenPlayerDies()
    {
        if (!dropCurrentWeaponWhenDie && !dropAllWeaponsWhenDie || !weaponsModeActive || dropWeaponsOnlyIfUsing && !isUsingWeapons())
            return;

        // Remembered before the loop, since dropping the current weapon can make another one
        // current. With A and B owned, A current and only the current to be dropped, B would
        // otherwise be dropped in its turn.
        var current = currentIKWeapon;
        foreach (var weapon in weaponsList)
        {
            if (!weapon.weaponEnabled || !dropAllWeaponsWhenDie && weapon != current) continue;
            dropCurrentWeapon(weapon, ignoreRagdollCollision: true, checkChangeToNextWeapon: true, dropOnlyWeaponMesh: false,
                justKeepWeaponWithoutChangeToNext: false);
        }
    }
}
