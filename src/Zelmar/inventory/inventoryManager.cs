/*
 * Answers what a character carries and whether more fits, and takes units in. Each method is a
 * single call to NotBuilt.Yet. Callers have to allow for the -1 of a missing thing:
 * getObjectFromInventorySystem raises it to 0 before it adds other amounts.
 */
namespace Zelmar;

/// <summary>What a character carries.</summary>
public partial class inventoryManager : Component
{
    public bool examineObjectBeforeStoreEnabled;

    /// <summary>-1 when it has none.</summary>
    public int getInventoryObjectAmountByName(string inventoryObjectName) => NotBuilt.Yet(-1);
    public bool existInventoryInfoFromName(string objectName) => NotBuilt.Yet<bool>();
    public inventoryInfo getInventoryInfoByName(string objectName) => NotBuilt.Yet<inventoryInfo>();
    public bool isInventoryFull() => NotBuilt.Yet<bool>();
    public bool checkIfObjectCanBeStored(SceneObject inventoryObject, int amount) => NotBuilt.Yet<bool>();
    /// <summary>How many units it took.</summary>
    public int tryToPickUpObject(inventoryInfo newInventoryInfo) => NotBuilt.Yet<int>();
    public SceneObject getInventoryPrefab(SceneObject inventoryObject) => NotBuilt.Yet<SceneObject>();
    public void addInventoryExtraSpace(int amount) => NotBuilt.Yet();
}
