namespace Zelmar;

/// <summary>Two guns that are wielded together share a slot. The firearm manager says when a pair forms and parts.</summary>
public partial class inventoryQuickAccessSlotsSystem
{
    /// <summary>The next slot is filled with the pair named below.</summary>
    public bool activatingDualWeaponSlot;
    public string currentRighWeaponName = "";
    public string currentLeftWeaponName = "";

    void setPairing(bool state, string right = "", string left = "")
    {
        activatingDualWeaponSlot = state;
        currentRighWeaponName = right;
        currentLeftWeaponName = left;
        inventory.setActivatingDualWeaponSlotState(state);
        inventory.setCurrentRighWeaponNameValue(right);
        inventory.setCurrentLeftWeaponNameValue(left);
    }

    public bool checkIfWeaponSharesPocketInWeaponSlots(string weaponName) =>
        slots.Exists(slot => slot.holdsOneFirearm && guns.checkIfWeaponIsOnSamePocket(weaponName, slot.Name));

    public string getFirstSingleWeaponSlot(string weaponNameToAvoid) =>
        slots.Find(slot => slot.holdsOneFirearm && slot.Name != weaponNameToAvoid)?.Name ?? "";

    /// <summary>The slot of a gun's number key; -1 when there is none, or the inventory has no such gun.</summary>
    int homeOf(string weaponName)
    {
        var gun = guns.getWeaponSystemByName(weaponName);
        var index = gun && inventory.slotInUse(weaponName) != null ? indexOfKey(gun.getWeaponNumberKey()) : -1;
        return index < slots.Count ? index : -1;
    }

    void fillWithGuns(int slotIndex, string right, string left = null) =>
        fill(slotIndex, inventory.slotInUse(right), left == null ? null : guns.getWeaponSystemByName(left));

    public void updateDualWeaponSlotInfo(string rightWeaponName, string leftWeaponName)
    {
        if (homeOf(rightWeaponName) is not (>= 0 and var home)) return;
        string[] before = [slots[home].firstElementName, slots[home].secondElementName];
        var displaced = before.Where(gun => gun != "" && gun != rightWeaponName && gun != leftWeaponName).ToList();

        releaseName(rightWeaponName);
        releaseName(leftWeaponName);
        fillWithGuns(home, rightWeaponName, leftWeaponName);
        Log.WriteIf(showDebugPrint, $"{rightWeaponName} configured as right weapon and {leftWeaponName} configured as left weapon");
        activatingDualWeaponSlot = false;

        if (displaced.Count == 2 && slots.Count(static slot => !slot.slotActive) == 1)
            fillWithGuns(firstFreeSlot(), displaced[0], displaced[1]);
        else displaced.ForEach(gun => placeAlone(gun));
    }

    bool placeAlone(string weaponName)
    {
        if (shows(weaponName)) return true;
        var free = inventory.slotInUse(weaponName) == null ? -1 : firstFreeSlot();
        if (free >= 0) fillWithGuns(free, weaponName);
        return free >= 0;
    }

    /// <summary>The left gun moves to a free slot, or is unequipped where there is none.</summary>
    public void updateSingleWeaponSlotInfo(string rightWeaponName, string leftWeaponName)
    {
        updateSingleWeaponSlotInfoWithoutAddingAnotherSlot(rightWeaponName);
        if (!inventory.checkIfInventoryObjectEquipped(leftWeaponName) || placeAlone(leftWeaponName)) return;
        guns.unequipWeapon(leftWeaponName, unequippingDualWeapon: false, equipSingleWeaponDirectlyIfUsed: true);
    }

    public void updateSingleWeaponSlotInfoWithoutAddingAnotherSlot(string rightWeaponName)
    {
        activatingDualWeaponSlot = false;
        var home = homeOf(rightWeaponName);
        if (home >= 0 && inventory.checkIfInventoryObjectEquipped(rightWeaponName)) fillWithGuns(home, rightWeaponName);
    }
}
