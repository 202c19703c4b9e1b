namespace Zelmar;

public partial class playerScreenObjectivesSystem
{
    public bool objectAlreadyOnList(SceneObject objectToCheck) => NotBuilt.Yet(false);
}

public partial class inventoryManager
{
    public bool activatingDualWeaponSlot;
    public void useAmmoFromInventory(string ammoName, int amountToUse) => NotBuilt.Yet();
    public bool isShowWeaponSlotsAlwaysActive() => NotBuilt.Yet(false);
    public void updateQuickAccesSlotAmount(int slotIndex) => NotBuilt.Yet();
    public void checkToEnableOrDisableQuickAccessSlotsParentOutOfInventoryFromFireWeaponsMode(bool state) => NotBuilt.Yet();
    public void unEquipObjectByName(string objectToUnequipName) => NotBuilt.Yet();
    public void disableCurrentlySelectedIcon() => NotBuilt.Yet();
    public void equipObjectByNameWithoutCheckIfEquipped(string objectName) => NotBuilt.Yet();
    public void dropEquipByName(string objectName, int amount, bool createPickupObject, bool dropOnlyMesh) => NotBuilt.Yet();
    public void checkObjectDroppedEvent(SceneObject objectDropped) => NotBuilt.Yet();
    public void updateDualWeaponSlotInfo(string rightWeaponName, string leftWeaponName) => NotBuilt.Yet();
    public void updateSingleWeaponSlotInfo(string newRighWeaponName, string newLeftWeaponName) => NotBuilt.Yet();
    public void updateSingleWeaponSlotInfoWithoutAddingAnotherSlot(string newRighWeaponName) => NotBuilt.Yet();
    public void updateWeaponCurrentlySelectedIcon(int weaponSlotIndex, bool activeCurrentWeaponSlot) => NotBuilt.Yet();
    public void showWeaponSlotsParentWhenWeaponSelected(int weaponSlotIndex) => NotBuilt.Yet();
    public string getFirstSingleWeaponSlot(string weaponNameToAvoid) => NotBuilt.Yet<string>("");
    public void tryToPickUpObjectByName(string objectName) => NotBuilt.Yet();
}
