/*
 * Keeps the wear of a thing in step between its slot and whoever wields or wears it. handOverWear
 * gives the slot's value to the wearer on equipping, readWear fetches it back before the thing is
 * put away, replaced or dropped, and passWear writes it onto a pickup.
 * addOrRemoveDurabilityAmountToObjectByName changes the value and decides what happens at zero.
 * Repairs go through the wearer for equipped things and straight to the slot for the others. A
 * wearer's value of -1 means that it has none to give, and the slot then keeps its own.
 */
namespace Zelmar;

/// <summary>The wear of things. While a thing is equipped its wearer counts, and the slot hears of it now and then.</summary>
public partial class inventoryManager
{
    /// <summary>
    /// Off, nothing is exchanged with the wearers, reports of wear are ignored and icons are not
    /// updated. A slot already marked broken still counts as broken when it is to be used or
    /// equipped.
    /// </summary>
    public bool checkDurabilityOnObjectEnabled = true;

    // ---- what becomes of a thing that is worn out: the first of these that is on

    public bool destroyObjectsOnEmptyDurability;
    public bool dropObjectsOnEmptyDurability;
    public bool setObjectsAsBrokenOnEmptyDurability;
    /// <summary>Goes together with the one before.</summary>
    public bool unequipObjectOnEmptyDurability;

    public bool brokenObjectsCantBeUsed;
    public bool brokenObjectsCantBeEquipped;

    public bool useEventOnRepairCurrentObject = true;
    public EventList eventOnRepairCurrentObject = new();
    public EventList eventOnUnableToRepairCurrentObject = new();

    inventoryCharacterCustomizationSystem wardrobe => mainInventoryCharacterCustomizationSystem;

    /// <summary>
    /// The pattern fails on null, so callers may pass a slot that was not found.
    /// </summary>
    bool wears(inventoryInfo slot) => checkDurabilityOnObjectEnabled && slot is { useDurability: true };
    bool isTooBrokenToUse(inventoryInfo slot) => slot.objectIsBroken && brokenObjectsCantBeUsed;
    internal bool isTooBrokenToEquip(inventoryInfo slot) => slot.objectIsBroken && brokenObjectsCantBeEquipped;

    public bool isObjectBroken(int objectIndex) => getInventoryInfoByIndex(objectIndex) is { useDurability: true, objectIsBroken: true };

    /// <summary>
    /// Also true for a thing that does not wear and for an index without a slot: there is nothing
    /// to repair in either case.
    /// </summary>
    public bool isObjectDurabilityComplete(int objectIndex) =>
        getInventoryInfoByIndex(objectIndex) is not { useDurability: true } slot || slot.durabilityAmount >= slot.maxDurabilityAmount;

    /// <summary>-1 for what does not wear, or is not there.</summary>
    public float getDurabilityValueOnObjectByName(string objectName) =>
        slotInUse(objectName) is { } slot && wears(slot) ? slot.durabilityAmount : -1;

    /// <summary>
    /// Read from the catalog rather than from a slot, so the thing need not be in the inventory.
    /// </summary>
    public float getMaxDurabilityValueOnObjectByName(string objectName) =>
        checkDurabilityOnObjectEnabled && catalog ? catalog.getMaxDurabilityValueOnObjectByName(objectName) : -1;

    // ---- between the slot and the wearer

    public override void updateDurabilityAmountStateOnAllInventoryObjects()
    {
        if (!checkDurabilityOnObjectEnabled) return;
        if (weaponsManager) weaponsManager.updateDurabilityAmountStateOnAllObjects();
        if (melee) melee.updateDurabilityAmountStateOnAllObjects();
        if (wardrobe) wardrobe.updateDurabilityAmountStateOnAllObjects();
    }

    void handOverWear(inventoryInfo slot)
    {
        if (!wears(slot)) return;
        // equip calls this after handToWearer has succeeded, which a weapon cannot do without its
        // manager, so neither manager is tested here.
        if (slot.isFirearm) weaponsManager.initializeDurabilityValue(slot.durabilityAmount, slot.Name);
        else if (slot.isWeapon) melee.initializeDurabilityValue(slot.durabilityAmount, slot.Name);
        else
        {
            if (slot.isArmorClothAccessory && wardrobe) wardrobe.initializeDurabilityValue(slot.durabilityAmount, slot.Name);
            // Not an else: a record that is both a worn piece and a shield is handed to both
            // wearers.
            if (slot.isMeleeShield && melee) melee.initializeDurabilityValueOnShield(slot.durabilityAmount, slot.Name);
        }
    }

    /// <summary>
    /// Copies the wear of an equipped thing into its slot. Without this, putting it away and taking it out again would mend it.
    /// </summary>
    void readWear(inventoryInfo slot)
    {
        // A negative answer means that no wearer knows the value. Copying it would make the slot
        // look worn out.
        if (!wears(slot) || !slot.isEquipped || wearerValueOf(slot) is not (>= 0 and var amount)) return;
        slot.durabilityAmount = amount;
        checkDurabilityStateOnInventoryIcon(slot, slot.menuIconElement);
    }

    float wearerValueOf(inventoryInfo slot)
    {
        // asked of the gun itself, which its manager may have given up a moment ago
        if (slot.mainWeaponObjectInfo is IKWeaponSystem gun)
            return gun && weaponsManager.checkDurabilityOnObjectEnabled ? gun.getDurabilityAmount() : -1;
        if (slot.isMeleeWeapon && melee) return melee.getDurabilityAmountStateOnObjectByName(slot.Name);
        if (slot.isMeleeShield && melee) return melee.getDurabilityAmountStateOnObjectShieldByName(slot.Name);
        return slot.isArmorClothAccessory && wardrobe ? wardrobe.getDurabilityAmountStateOnObjectByName(slot.Name) : -1;
    }

    void passWear(inventoryInfo slot, pickUpObject pickup)
    {
        if (!wears(slot) || !pickup) return;
        // The slot's value may be old while the thing is equipped, so it is refreshed before being
        // copied to the pickup.
        readWear(slot);
        pickup.setDurabilityInfo(true, slot.durabilityAmount, slot.maxDurabilityAmount);
        // The pickup component has its value by now; the record inside the pickup needs it too,
        // together with the broken mark.
        if (carrierIn(pickup.SceneObject) is not inventoryObject { inventoryObjectInfo: { } carried }) return;
        (carried.durabilityAmount, carried.objectIsBroken) = (slot.durabilityAmount, slot.objectIsBroken);
    }

    public void addOrRemoveDurabilityAmountToObjectByName(string objectName, float newAmount, bool setAmountAsCurrentValue)
    {
        if (!checkDurabilityOnObjectEnabled) return;
        Log.WriteIf(showDebugPrint,
            $"addOrRemoveDurabilityAmountToObjectByName {objectName} {Texts.Of(newAmount)} {setAmountAsCurrentValue}");
        // a weapon reports its own wear, which must not go to a spare of the same name: the weapon may just have been dropped
        if ((setAmountAsCurrentValue ? equippedSlotNamed(objectName) : slotInUse(objectName)) is not { useDurability: true } slot) return;

        // The result stops at zero but has no upper limit here. From 30, a change of -50 gives 0
        // and counts as worn out; with setAmountAsCurrentValue, 12 simply becomes the new value.
        slot.durabilityAmount = MathF.Max(0, setAmountAsCurrentValue ? newAmount : slot.durabilityAmount + newAmount);
        var wornOut = slot.durabilityAmount == 0;
        if (wornOut && destroyObjectsOnEmptyDurability) removeObjectAmountFromInventory(inventoryList.IndexOf(slot), 1);
        else if (wornOut && dropObjectsOnEmptyDurability) dropEquipByName(objectName, 1, instantiateInventoryObjectPrefab: true, false);
        else
        {
            // This also takes the mark away again when the amount has risen above zero.
            if (setObjectsAsBrokenOnEmptyDurability) slot.objectIsBroken = wornOut;
            if (wornOut && unequipObjectOnEmptyDurability && slot.isEquipped)
            {
                unEquip(slot);
                // unEquip reads the wearer's value into the slot, and the wearer may not have
                // reached zero yet, so the zero is written again.
                slot.durabilityAmount = 0;
            }
            if (slot.menuIconElement) slot.menuIconElement.showDurability(slot);
        }
    }

    public void checkDurabilityStateOnInventoryIcon(inventoryInfo currentInventoryInfo, inventoryMenuIconElement currentIconElement)
    {
        if (!checkDurabilityOnObjectEnabled || !currentIconElement) return;
        // More than drawing: the broken mark is worked out anew from the amount, so 0 is broken
        // and 0.5 is not. Without an icon this line is not reached and the mark stays as it was.
        if (currentInventoryInfo.useDurability) currentInventoryInfo.objectIsBroken = currentInventoryInfo.durabilityAmount <= 0;
        currentIconElement.showDurability(currentInventoryInfo);
    }

    // ---- repairs

    /// <returns>Whether the thing is whole now.</returns>
    public bool repairDurabilityObjectByIndex(int objectIndex)
    {
        if (getInventoryInfoByIndex(objectIndex) is not { } slot) return false;
        Log.WriteIf(showDebugPrint, $"check object to repair fully by index {slot.Name}");
        if (!slot.useDurability) return false;

        // An equipped thing has to be mended on its wearer, or the next readWear would bring the
        // old wear back into the slot.
        if (slot.isEquipped) repairOnWearer(slot);
        else if (slot.isWeapon || slot.isMeleeShield || slot.isArmorClothAccessory)
        {
            // no wearer knows of it while it lies in the bag, which is where broken things end up
            slot.durabilityAmount = slot.maxDurabilityAmount;
        }
        else return false;

        // Fetches what the wearer made of the repair. For a thing in the bag it does nothing,
        // since readWear passes over what is not equipped.
        readWear(slot);
        // A wearer may be missing or may not mend everything: a slot left at 60 of 100 answers
        // false here.
        if (slot.durabilityAmount < slot.maxDurabilityAmount) return false;
        // Cleared directly, because checkDurabilityStateOnInventoryIcon does nothing for a slot
        // without an icon or with the checks switched off.
        slot.objectIsBroken = false;
        checkDurabilityStateOnInventoryIcon(slot, slot.menuIconElement);
        return true;
    }

    /// <summary>
    /// Returns no result. A missing wearer is passed over, and the caller judges the outcome by the
    /// value that it reads back.
    /// </summary>
    void repairOnWearer(inventoryInfo slot)
    {
        if (slot.isFirearm && weaponsManager) weaponsManager.repairObjectFully(slot.Name);
        if (slot.isMeleeWeapon && melee) melee.repairObjectFully(slot.Name);
        if (slot.isMeleeShield && melee) melee.repairObjectShieldFully(slot.Name);
        if (!slot.isArmorClothAccessory || !wardrobe) return;
        Log.WriteIf(showDebugPrint, $"repairing regular object {slot.Name}");
        wardrobe.repairObjectFully(slot.Name);
    }

    public void updateUIAfterRepairingCurrentObjectSelectedOnInventoryMenu(bool repaired)
    {
        if (!checkDurabilityOnObjectEnabled) return;
        if (repaired && currentInventoryObject is { } slot)
        {
            checkDurabilityStateOnInventoryIcon(slot, slot.menuIconElement);
            showActionsFor(slot);
            Log.Write("update UI after repairing object " + slot.Name);
        }
        // Outside the branch above, so one of the two events is raised even when nothing is
        // selected.
        if (useEventOnRepairCurrentObject) (repaired ? eventOnRepairCurrentObject : eventOnUnableToRepairCurrentObject).Invoke();
    }
}
