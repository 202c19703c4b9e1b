namespace Zelmar;

/// <summary>
/// How units leave the bag, whoever takes them. A slot that gives its last one is emptied: its thing leaves the hand and the bar, and
/// the slot goes to the end as the bag is tidied, once for all that were taken.
/// </summary>
public partial class inventoryManager
{
    static bool covers(inventoryInfo slot, int units) => units < 2 || slot.infiniteAmount || slot.amount >= units;

    public void useAmmoFromInventory(string weaponName, int amountToUse) => removeObjectAmountFromInventoryByName(weaponName, amountToUse);

    /// <summary>Slot after slot of that name; nothing at all when they do not hold that many together.</summary>
    /// <returns>How many were taken.</returns>
    public int removeObjectAmountFromInventoryByName(string objectName, int amountToMove)
    {
        if (slotNamed(objectName) is not { } first) return 0;
        if (first.infiniteAmount || getInventoryObjectAmountByName(objectName) < amountToMove)
            return removeObjectAmountFromInventory(inventoryList.IndexOf(first), amountToMove);

        var left = amountToMove;
        while (left > 0)
        {
            var slot = slotNamed(objectName);
            var share = Math.Min(left, slot.amount);
            spend(slot, share);
            left -= share;
        }
        afterSpending();
        currentInventoryObject = null;
        return amountToMove;
    }

    /// <returns>How many were taken: all of them, or none.</returns>
    public int removeObjectAmountFromInventory(int objectToMoveIndex, int amountToMove)
    {
        var slot = inventoryList[objectToMoveIndex];
        var enough = covers(slot, amountToMove);
        if (enough)
        {
            spend(slot, amountToMove);
            afterSpending();
        }
        else say(nonNeededAmountAvaliable);
        currentInventoryObject = null;
        return enough ? amountToMove : 0;
    }

    /// <summary>An infinite object keeps one unit; any other leaves the hands and its slot with its last.</summary>
    void spend(inventoryInfo slot, int units)
    {
        slot.amount = Math.Max(slot.amount - Math.Max(0, units), slot.infiniteAmount ? 1 : 0);
        updateAmount(slot, slot.amount);
        if (slot.amount == 0) clear(slot);
    }

    void clear(inventoryInfo slot, bool partnerAtOnce = false)
    {
        if (slot.isEquipped) unEquip(slot, partnerAtOnce);
        removeButton(slot);
    }

    /// <summary>Empties a slot. It stays in its place until the empty ones are gathered.</summary>
    public void removeButton(inventoryInfo currentObj)
    {
        disableCurrentObjectInfo();
        setMenuIconElementPressedState(false);
        if (bar) bar.releaseRecord(currentObj);
        currentObj.resetInventoryInfo();
        showSlot(currentObj);

        disableObjectRotation();
        destroyObjectInCamera();
        currentInventoryObject = null;
        currentInventoryObjectManager = null;
        checkEventOnInventorySlotUnSelected();
    }

    void afterSpending()
    {
        tidy();
        checkIfWeaponUseAmmoFromInventory();
        updateAllQuickAccessSlotsAmount();
        checkEventOnInventoryListChange();
    }

    /// <summary>Tells the firearms that keep their reserve here how much there is.</summary>
    public void checkIfWeaponUseAmmoFromInventory()
    {
        if (!storePickedWeaponsOnInventory) return;
        foreach (var slot in inventoryList)
        {
            var weapon = slot.mainWeaponObjectInfo;
            if (slot.isFirearm && weapon && weapon.isWeaponUseRemainAmmoFromInventoryActive())
                weapon.setWeaponRemainAmmoAmount(Math.Max(0, getInventoryObjectAmountByName(weapon.getWeaponAmmoName())));
        }
    }
}
