/*
 * Passes calls about the quick slots on to the bar, so that callers need not know whether the
 * character has one. A method here tests the bar and then hands its arguments over unchanged;
 * without a bar it does nothing, and the questions answer false or an empty string. Only
 * setOnQuickSlotsCurrentObjectDirectly goes beyond forwarding: it takes the selected object and
 * refreshes the slot options afterwards. Equipping comes through here as well: putOnBar fills a
 * slot and shows the weapon, and equip may then select it.
 */
using static Zelmar.inventoryQuickAccessSlotElement;

namespace Zelmar;

/// <summary>The weapon managers and vehicles reach the quick slots through the inventory. A character may have none.</summary>
public partial class inventoryManager
{
    /// <summary>
    /// Without a bar the test stops at the first operand, so the flag is not read and the answer is
    /// false.
    /// </summary>
    public bool isShowWeaponSlotsAlwaysActive() => bar && bar.showQuickAccessSlotsAlways;
    /// <summary>
    /// Without a bar the caller gets an empty string rather than null.
    /// </summary>
    public string getFirstSingleWeaponSlot(string weaponNameToAvoid) => bar ? bar.getFirstSingleWeaponSlot(weaponNameToAvoid) : "";

    public void setOnQuickSlotsCurrentObjectDirectly()
    {
        // Both are needed. When either is missing, the slot options are left as they were too.
        if (!bar || currentInventoryObject == null) return;
        // putOnBar counts an index of 0 or more as a found slot, so -1 names no particular one.
        bar.setOnQuickSlotsCurrentObjectDirectly(currentInventoryObject, slotIndex: -1);
        checkInventoryOptionsOnSlot(false);
    }

    public void updateQuickAccesSlotAmount(int slotIndex)
    {
        if (bar) bar.updateQuickAccesSlotAmount(slotIndex);
    }

    public void updateAllQuickAccessSlotsAmount()
    {
        if (bar) bar.updateAllQuickAccessSlotsAmount();
    }

    public void updateAllWeaponSlotAmmo()
    {
        // There is no separate pass for ammunition: this makes the same call as
        // updateAllQuickAccessSlotsAmount, so using both in a row repeats the work.
        if (bar) bar.updateAllQuickAccessSlotsAmount();
    }

    /// <summary>
    /// putOnBar passes on the index from firstFreeSlot before it tests whether that is negative,
    /// and null for the last two arguments, so the bar meets such values in ordinary equipping.
    /// </summary>
    public void updateQuickAccessSlotInfo(int slotIndex, inventoryInfo record, quickAccessSlotInfo slotToUnEquip,
        playerWeaponSystem secondaryWeaponToEquip)
    {
        if (bar) bar.updateQuickAccessSlotInfo(slotIndex, record, slotToUnEquip, secondaryWeaponToEquip);
    }

    /// <summary>
    /// equip calls this after putOnBar, because the bar looks for the name and the weapon has to be
    /// given its slot first.
    /// </summary>
    public void checkQuickAccessSlotToSelectByName(string objectName)
    {
        if (bar) bar.checkQuickAccessSlotToSelectByName(objectName);
    }

    public void selectWeaponByPressingSlotWeapon(SceneObject buttonToCheck)
    {
        if (bar) bar.selectQuickAccessSlotByPressingSlot(buttonToCheck);
    }

    public void changeToMeleeWeapons(string meleeWeaponName)
    {
        if (bar) bar.changeToMeleeWeapons(meleeWeaponName);
    }

    public void resetDragAndDropWeaponSlotState()
    {
        if (bar) bar.resetDragAndDropSlotState();
    }

    // ---- pairs

    public void updateSingleWeaponSlotInfo(string newRighWeaponName, string newLeftWeaponName)
    {
        if (bar) bar.updateSingleWeaponSlotInfo(newRighWeaponName, newLeftWeaponName);
    }

    public void updateSingleWeaponSlotInfoWithoutAddingAnotherSlot(string newRighWeaponName)
    {
        if (bar) bar.updateSingleWeaponSlotInfoWithoutAddingAnotherSlot(newRighWeaponName);
    }

    public void updateDualWeaponSlotInfo(string newRighWeaponName, string newLeftWeaponName)
    {
        if (bar) bar.updateDualWeaponSlotInfo(newRighWeaponName, newLeftWeaponName);
    }

    // ---- showing the bar

    public void enableOrDisableHUD(bool state)
    {
        if (bar) bar.enableOrDisableHUD(state);
    }

    public void enableOrDisableWeaponSlotsParentOutOfInventory(bool state)
    {
        if (bar) bar.enableOrDisableQuickAccessSlotsParentOutOfInventory(state);
    }

    public void checkToEnableOrDisableWeaponSlotsParentOutOfInventory(bool state)
    {
        if (bar) bar.checkToEnableOrDisableQuickAccessSlotsParentOutOfInventory(state);
    }

    public void checkToEnableOrDisableQuickAccessSlotsParentOutOfInventoryFromFireWeaponsMode(bool state)
    {
        if (bar) bar.checkToEnableOrDisableQuickAccessSlotsParentOutOfInventoryFromFireWeaponsMode(state);
    }

    public void checkToEnableOrDisableQuickAccessSlotsParentOutOfInventoryFromMeleeWeaponsMode(bool state)
    {
        if (bar) bar.checkToEnableOrDisableQuickAccessSlotsParentOutOfInventoryFromMeleeWeaponsMode(state);
    }

    public void setShowWeaponSlotsPausedState(bool state)
    {
        if (bar) bar.setShowQuickAccessSlotsPausedState(state);
    }

    /// <summary>
    /// Goes by name, for callers such as putOnBar that have a record but may not know its slot
    /// index; the method below takes the index itself.
    /// </summary>
    public void showWeaponSlotsParentWhenWeaponSelectedByName(string objectName)
    {
        if (bar) bar.showQuickAccessSlotsParentWhenSlotSelectedByName(objectName);
    }

    public void showWeaponSlotsParentWhenWeaponSelected(int weaponSlotIndex)
    {
        if (bar) bar.showQuickAccessSlotsParentWhenSlotSelected(weaponSlotIndex);
    }

    public void stopShowWeaponSlotsParentWhenWeaponSelectedCoroutuine()
    {
        if (bar) bar.stopShowQuickAccessSlotsParentWhenSlotSelectedCoroutuine();
    }

    public void moveWeaponSlotsToInventory()
    {
        if (bar) bar.moveQuickAccessSlotsToInventory();
    }

    public void moveWeaponSlotsOutOfInventory()
    {
        if (bar) bar.moveQuickAccessSlotsOutOfInventory();
    }

    public void setWeaponSlotsBackgroundColorAlphaValue(float newAlphaValue)
    {
        if (bar) bar.setQuickAccessSlotsBackgroundColorAlphaValue(newAlphaValue);
    }

    public void updateWeaponCurrentlySelectedIcon(int weaponSlotIndex, bool activeCurrentWeaponSlot)
    {
        if (bar) bar.updateCurrentlySelectedSlotIcon(weaponSlotIndex, activeCurrentWeaponSlot);
    }

    public void disableCurrentlySelectedIcon()
    {
        if (bar) bar.disableCurrentlySelectedIcon();
    }
}
