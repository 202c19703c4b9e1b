/*
 * Looks up prefabs, records and indexes by name, adds records to a category and spawns pickups.
 * Each method is a single call to NotBuilt.Yet.
 */
namespace Zelmar;

/// <summary>The catalogue of everything one can own in this game.</summary>
public partial class inventoryListManager : Component
{
    public SceneObject getInventoryPrefabByName(string objectName) => NotBuilt.Yet<SceneObject>();
    public inventoryInfo getInventoryInfoFromCategoryListByName(string objectName) => NotBuilt.Yet<inventoryInfo>();
    /// <summary>
    /// Hands over -1, which no list position can have, so it can't be mistaken for the first entry
    /// at 0.
    /// </summary>
    public int getInventoryCategoryIndexByName(string categoryName) => NotBuilt.Yet(-1);
    public int getInventoryInfoIndexByName(string objectName) => NotBuilt.Yet(-1);
    public bool existInventoryInfoFromName(string objectName) => NotBuilt.Yet<bool>();
    public void addNewInventoryObject(int categoryIndex, inventoryInfo newInventoryInfo) => NotBuilt.Yet();
    public void updateInventoryList() => NotBuilt.Yet();
    public SceneObject spawnInventoryObject(SceneObject inventoryObjectPrefab, Transform positionToSpawn, int amount,
        inventoryInfo objectInfo) => NotBuilt.Yet<SceneObject>();
}
