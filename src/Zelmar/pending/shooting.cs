namespace Zelmar;

public partial class durabilityInfo : Component
{
    public virtual void addOrRemoveDurabilityAmountToObjectByName(float amount, bool setAmountAsCurrentValue) => NotBuilt.Yet();
    public virtual bool isDurabilityEmpty() => NotBuilt.Yet(false);
    public virtual void initializeDurabilityValue(float newAmount) => NotBuilt.Yet();
    public virtual float getDurabilityAmount() => NotBuilt.Yet(-1f);
    public virtual void repairObjectFully() => NotBuilt.Yet();
    public virtual void breakFullDurability() => NotBuilt.Yet();
    public virtual void updateDurabilityAmountState() => NotBuilt.Yet();
    public void setObjectNameFromEditor(string newName) => NotBuilt.Yet();
    public void setDurabilityAmountFromEditor(float newAmount) => NotBuilt.Yet();
    public void setMaxDurabilityAmountFromEditor(float newAmount) => NotBuilt.Yet();
}

public partial class ignoreCollisionSystem : Component
{
    public void activateIgnoreCollision(Collider colliderToIgnore) => NotBuilt.Yet();
}

public partial class mapObjectInformation
{
    public void createMapIconInfo() => NotBuilt.Yet();
}

public partial class playerStatsSystem
{
    public void usePlayerStat(string statName, float amount) => NotBuilt.Yet();
}

public partial class inventoryMenuIconElement : Component
{
    public Text iconName;
    public Text amount;
    public RawImage icon;
}

public partial class vendorObjectSlotPanelInfo : Component
{
}

public partial class inventoryBankManager : Component
{
}

public partial class useInventoryObject : Component
{
}

public partial class inventoryObject : Component
{
    public inventoryInfo inventoryObjectInfo = new();
}

public partial class pickUpObject
{
    public int amount;
    public bool useAmountPerUnit;
    public int amountPerUnit;
    public bool ignoreExamineObjectBeforeStoreEnabled;
    public void setPickUpAmount(int newAmount) => NotBuilt.Yet();
    public void setCurrentUser(SceneObject newUser) => NotBuilt.Yet();
    public void assignPickupElementsOnEditor() => NotBuilt.Yet();
}

public partial class fullCraftingBlueprintInfoTemplateData : DataAsset
{
    public List<craftingBlueprintInfoTemplateData> craftingBlueprintInfoTemplateDataList = new();
}

public partial class craftingBlueprintInfoTemplateData : DataAsset
{
    public List<craftingBlueprintInfoTemplate> craftingBlueprintInfoTemplateList = new();
}

public partial class craftingBlueprintInfoTemplate
{
    public string Name;
    public List<craftingIngredientObjectInfo> disassembleIngredientObjectInfoList = new();
}

public partial class craftingIngredientObjectInfo
{
    public string Name;
    public int amountRequired;
}

public partial class moveCameraToDevice : Component
{
    public void setCurrentPlayer(SceneObject player) => NotBuilt.Yet();
    public void moveCamera(bool state) => NotBuilt.Yet();
}

public partial class moveDeviceToCamera : Component
{
    public void setCurrentPlayer(SceneObject player) => NotBuilt.Yet();
    public void moveCamera(bool state) => NotBuilt.Yet();
}
