namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>-1 when the player has none.</summary>
    public static int getInventoryObjectAmountByName(string objectNameToShow, SceneObject playerGameobject) => NotBuilt.Yet(-1);
    public static bool checkIfInventoryObjectNameExits(string objectName) => NotBuilt.Yet<bool>();

    /// <summary>Adds ammunition for a weapon to the scene's catalog.</summary>
    public static void createInventoryWeaponAmmo(string weaponName, string ammoName, SceneObject weaponAmmoMesh, Texture weaponAmmoIconTexture,
        string inventoryAmmoCategoryName, int ammoAmountPerPickup, string customAmmoDescription) => NotBuilt.Yet();

    // ---- blueprints and objects being crafted, as the save system asks for them

    public static void addNewBlueprintsUnlockedElement(SceneObject currentPlayer, string newBlueprintsUnlockedElement) => NotBuilt.Yet();
    public static void addNewBlueprintsUnlockedList(SceneObject currentPlayer, List<string> craftingRecipesList) => NotBuilt.Yet();
    public static void setBlueprintsUnlockedListValue(SceneObject currentPlayer, List<string> craftingRecipesList) => NotBuilt.Yet();
    public static List<string> getBlueprintsUnlockedListValue(SceneObject currentPlayer) => NotBuilt.Yet<List<string>>();
    public static bool isUseOnlyBlueprintsUnlockedActive(SceneObject currentPlayer) => NotBuilt.Yet<bool>();
    public static void setUseOnlyBlueprintsUnlockedState(SceneObject currentPlayer, bool state) => NotBuilt.Yet();
    public static bool anyObjectToCraftInTimeActive(SceneObject currentPlayer) => NotBuilt.Yet<bool>();
    public static List<craftObjectInTimeSimpleInfo> getCraftObjectInTimeInfoList(SceneObject currentPlayer) => NotBuilt.Yet<List<craftObjectInTimeSimpleInfo>>();
    public static void setCraftObjectInTimeInfoList(SceneObject currentPlayer, List<craftObjectInTimeSimpleInfo> newCraftObjectInTimeSimpleInfoList) => NotBuilt.Yet();
    public static List<string> getObjectCategoriesToCraftAvailableAtAnyMomentValue(SceneObject currentPlayer) => NotBuilt.Yet<List<string>>();
    public static void setObjectCategoriesToCraftAvailableAtAnyMomentValue(SceneObject currentPlayer, List<string> newList) => NotBuilt.Yet();
}
