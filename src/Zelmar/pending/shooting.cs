namespace Zelmar;

public partial class ignoreCollisionSystem : Component
{
    public void activateIgnoreCollision(Collider colliderToIgnore) => NotBuilt.Yet();
}

public partial class playerStatsSystem
{
    public void usePlayerStat(string statName, float amount) => NotBuilt.Yet();
}

public partial class vendorObjectSlotPanelInfo : Component
{
}

public partial class inventoryBankManager : Component
{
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
