/*
 * Keeps the weapon list in step with the hand and the inventory. A grabbed weapon enters through
 * checkWeaponToStore and is reported to the inventory if new; a weapon equipped by the inventory
 * enters through equipMeleeWeapon, with equipMeleeWeaponPaused set so that it isn't reported back.
 * Leaving works likewise, through checkToDropWeaponFromList for the hand and unEquipMeleeWeapon
 * for the inventory. An entry can outlive its weapon's stay in the inventory: it then remains with
 * carryingWeapon false, its object hidden or left in the world.
 */
namespace Zelmar;

/// <summary>How weapons come into the list and leave it: by the hand, or by the inventory.</summary>
public partial class meleeWeaponsGrabbedManager
{
    /// <summary>The inventory is equipping the weapon, and needn't be told that it has it.</summary>
    public bool equipMeleeWeaponPaused;

    // ---- by the hand

    public void checkWeaponToStore(string weaponName, SceneObject weapon)
    {
        if (!storeEachGrabbedWeapon) return;
        forgetIfLost(find(weaponName), weapon);
        // Looked up again, because forgetIfLost may just have removed the entry.
        if (find(weaponName) is { } entry)
        {
            // An entry has room for one object. If another of the same name was stored, it is set
            // down in front of the character before its place is taken.
            if (entry.weaponStored != weapon) putDown(entry);
            entry.weaponStored = weapon;
            entry.weaponInstantiated = true;
            select(entry);
        }
        else if (findInCatalogOrWarn(weaponName) is { } known) storeNew(fill(new(), known, weapon));
        equipMeleeWeaponPaused = false;
    }

    /// <summary>
    /// Called when a weapon is found. If the list still has an entry for one of that name that has left the inventory, that entry and its
    /// hidden object go: otherwise the new find would bring back the lost weapon, too.
    /// </summary>
    void forgetIfLost(meleeWeaponGrabbedInfo entry, SceneObject found)
    {
        if (entry is not { carryingWeapon: false } || entry.weaponStored == found || !inventory) return;
        // The inventory still has one of that name, so the entry isn't lost and stays.
        if (inventory.getInventoryObjectAmountByName(entry.Name) > 0) return;
        // Only a hidden object is destroyed. A visible one is lying in the world and can still be
        // picked up.
        if (entry.weaponStored && !entry.weaponStored.ActiveSelf) SceneObject.Destroy(entry.weaponStored);
        forget(entry);
    }

    meleeWeaponGrabbedInfo fill(meleeWeaponGrabbedInfo entry, meleeWeaponPrefabInfo known, SceneObject weapon)
    {
        entry.Name = known.Name;
        entry.weaponPrefabIndex = known.weaponPrefabIndex;
        entry.weaponStored = weapon;
        entry.carryingWeapon = entry.weaponInstantiated = true;
        entry.hideWeaponMeshWhenNotUsed = checkIfHideWeaponMeshWhenNotUsed(entry.weapon && entry.weapon.hideWeaponMeshWhenNotUsed);
        // Serves new entries and listed ones alike, so a listed one must not be added twice.
        if (!stored.Contains(entry)) stored.Add(entry);
        getCurrentNumberOfWeaponsAvailable();
        return entry;
    }

    /// <summary>
    /// Changes marks and index only and moves no object; the weapon must already be in the hand.
    /// </summary>
    void select(meleeWeaponGrabbedInfo entry)
    {
        foreach (var other in stored) other.isCurrentWeapon = other == entry;
        entry.carryingWeapon = currentMeleeWeaponSheathedOrCarried = true;
        currentWeaponIndex = stored.IndexOf(entry);
        getCurrentNumberOfWeaponsAvailable();
    }

    void storeNew(meleeWeaponGrabbedInfo entry)
    {
        if (storeOnlyOneWeapon)
        {
            // FindAll gives a separate list, so forget can remove entries from stored during the
            // loop. It runs before select because removals shift the index that select looks up.
            foreach (var other in stored.FindAll(other => other != entry))
            {
                putDown(other);
                forget(other);
            }
        }
        select(entry);
        // When the inventory itself started this, adding the weapon again would count it twice.
        if (!inventory || equipMeleeWeaponPaused) return;

        Log.WriteIf(showDebugPrint, $"ADD MELEE WEAPON TO INVENTORY {entry.Name}");
        inventory.addObjectAmountToInventoryByName(entry.Name, 1);
        if (!meleeWeaponsGrabbedManagerActive) inventory.checkQuickAccessSlotToSelectByName(entry.Name);
        if (!melee.ignoreUseDrawKeepWeaponAnimation) activateDrawkeepMeleeWeaponAnimation(entry, useExtraDelay: false);
    }

    void putDown(meleeWeaponGrabbedInfo entry)
    {
        if (!entry.weaponStored) return;
        showCopy(entry, false);
        placeAhead(entry.weaponStored);
        entry.weaponStored.SetActive(true);
    }

    /// <summary>
    /// One unit up and one forward: from (2, 0, 5), with up (0, 1, 0) and forward (0, 0, 1), the
    /// weapon lands at (2, 1, 6).
    /// </summary>
    void placeAhead(SceneObject weapon) =>
        weapon.Transform.Position = mainGrabObjects.Transform.Position + mainGrabObjects.Transform.Up + mainGrabObjects.Transform.Forward;

    void forget(meleeWeaponGrabbedInfo entry)
    {
        // The copy on the body goes with the entry, but the weapon object is left to the caller.
        if (entry.weaponMesh) SceneObject.Destroy(entry.weaponMesh);
        stored.Remove(entry);
        // Keeps the index within the list: with three entries and index 2, removing one leaves
        // two, and the index becomes 0.
        if (currentWeaponIndex >= stored.Count) currentWeaponIndex = 0;
    }

    /// <summary>Called when a weapon has really left the hand, and was not just holstered.</summary>
    public void checkToDropWeaponFromList(string weaponName)
    {
        if (find(weaponName) is not { } entry) return;
        // Fetched now, because the entry may be forgotten below while the inventory step still
        // needs the weapon.
        var weapon = entry.weapon;
        var thrown = weapon && weapon.objectThrown;
        if (entry.isCurrentWeapon) currentMeleeWeaponSheathedOrCarried = false;

        // an inventory puts a pickup on the ground in its place, and the weapon itself is kept out of sight for the next time
        if (inventory && weapon && !thrown)
        {
            entry.weaponStored.SetActive(false);
            // The entry stays in the list, no longer carried. With an inventory, indexToDraw
            // passes over it, and forgetIfLost may clear it away when another of that name is
            // found.
            entry.isCurrentWeapon = entry.carryingWeapon = false;
        }
        else forget(entry);

        if (getCurrentNumberOfWeaponsAvailable() == 0) currentMeleeWeaponSheathedOrCarried = false;
        if (inventory) dropFromInventory(weaponName, weapon, thrown);
    }

    void dropFromInventory(string weaponName, grabPhysicalObjectMeleeAttackSystem weapon, bool thrown)
    {
        // Stored before dropEquipByName, since the inventory asks for this value when it makes the
        // pickup.
        if (durabilityOn && weapon)
        {
            lastDroppedWeaponName = weaponName;
            lastDroppedWeaponDurabilityValue = weapon.getDurabilityAmount();
            lastDroppeWeaponDurabilityStored = true;
        }

        if (thrown)
        {
            Log.WriteIf(showDebugPrint, "object is thrown, remove the weapon from inventory without instantiate a pickup");
            inventory.dropEquipByName(weaponName, 1, false, false);
            return;
        }

        // Counted before the drop. At 0 the inventory has nothing to turn into a pickup, so the
        // weapon itself is shown again; at 3 others remain after the drop, and the name is
        // unequipped.
        var amount = inventory.getInventoryObjectAmountByName(weaponName);
        Log.WriteIf(showDebugPrint, "object is not thrown, remove the weapon from inventory and instantiate a pickup");
        Log.WriteIf(showDebugPrint, $"{amount}");
        inventory.dropEquipByName(weaponName, 1, true, false);
        if (amount < 1 && weapon) weapon.SceneObject.SetActive(true);
        else if (amount > 1) inventory.unEquipObjectByName(weaponName);
    }

    // ---- by the inventory

    public bool equipMeleeWeapon(string weaponNameToSearch, bool checkIfWeaponNotFound)
    {
        if (!melee || !melee.grabbedObjectMeleeAttackEnabled || !melee.canGrabMeleeObjectsEnabled) return false;
        var entry = find(weaponNameToSearch);
        if (entry is { isCurrentWeapon: true }) return true;

        equipMeleeWeaponPaused = true;
        var equipped = true;
        // A listed weapon goes straight into an empty hand. If the hand is full or the weapon
        // isn't listed, it is only made ready to be drawn later.
        if (entry != null && !holdsWeapon) checkWeaponByNumber(stored.IndexOf(entry));
        else equipped = equipHolstered(weaponNameToSearch, entry, checkIfWeaponNotFound);
        equipMeleeWeaponPaused = false;

        if (equipped) updateQuickAccesSlotOnInventory(weaponNameToSearch);
        return equipped;
    }

    bool equipHolstered(string weaponName, meleeWeaponGrabbedInfo entry, bool checkIfWeaponNotFound)
    {
        Log.WriteIf(showDebugPrint, weaponName);
        if (entry == null && checkIfWeaponNotFound) return false;
        if (entry is { weaponInstantiated: true })
        {
            Log.WriteIf(showDebugPrint, "check weapon by number");
            // An assignment, not a comparison: the entry is marked as carried and the result is
            // true.
            return entry.carryingWeapon = true;
        }

        Log.WriteIf(showDebugPrint, "instantiate new weapon");
        if (getWeaponPrefabByName(weaponName) is not { } known) return false;
        // An entry that is listed but was never made is filled in place, otherwise a new one is
        // added. The object is switched off because nobody holds it yet.
        fill(entry ?? new(), known, make(known.weaponPrefab)).weaponStored.SetActive(false);
        return true;
    }

    public bool unEquipMeleeWeapon(string weaponNameToSearch, bool dropWeaponObject)
    {
        if (find(weaponNameToSearch) is not { } entry) return false;
        if (entry.weaponStored)
        {
            // Only the current weapon has to be freed from the hand; a holstered one is just moved
            // in front of the character. dropWeaponObject then decides whether it can be seen
            // there.
            if (entry.isCurrentWeapon) takeFromHand(entry.weaponStored);
            else placeAhead(entry.weaponStored);
            showCopy(entry, false);
            mainGrabObjects.removeCurrentPhysicalObjectToGrabFound(entry.weaponStored);
            entry.weaponStored.SetActive(dropWeaponObject);
        }

        entry.isCurrentWeapon = entry.carryingWeapon = false;
        getCurrentNumberOfWeaponsAvailable();
        // if another weapon is still in the hand, that one stays chosen
        var next = stored.FindIndex(static other => other.isCurrentWeapon);
        // Set before the fallback below, so it is true only if another weapon is really current.
        currentMeleeWeaponSheathedOrCarried = next >= 0;
        if (next < 0) next = stored.FindLastIndex(static other => other.carryingWeapon);
        // With no weapon current and entries 0 and 2 carried, 2 is chosen. If none is carried the
        // last entry is taken, and an empty list gives -1, which the lookups by index accept.
        currentWeaponIndex = next >= 0 ? next : stored.Count - 1;
        return true;
    }

    public void updateQuickAccesSlotOnInventory(string weaponNameToSearch)
    {
        if (inventory) inventory.showWeaponSlotsParentWhenWeaponSelectedByName(weaponNameToSearch);
    }
}
