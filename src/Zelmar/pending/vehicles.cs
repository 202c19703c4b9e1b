namespace Zelmar;

public partial class mapSystem
{
    public void setMapObjectToFollow(SceneObject newObject) => NotBuilt.Yet();
}

public partial class inventoryManager
{
    public void enableOrDisableWeaponSlotsParentOutOfInventory(bool state) => NotBuilt.Yet();
}

public partial class useInventoryObject
{
    public enum useInventoryObjectType { menu, button, automatic }

    public useInventoryObjectType useInventoryType;
    public int currentAmountUsed;

    public void enableOrDisableTrigger(bool state) => NotBuilt.Yet();
    public void setCharacterDirectly(SceneObject character) => NotBuilt.Yet();
    public void setOriginalUseInventoryType() => NotBuilt.Yet();
}
