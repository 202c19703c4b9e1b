namespace Zelmar;

/// <summary>
/// For those who build the catalog. Each operation leaves the flat list and the records' places in step with the categories.
/// </summary>
public partial class inventoryListManager
{
    public SceneObject emptyInventoryPrefab;
    public inventoryListManagerData mainInventoryListManagerData;
    public bool updateInventoryListScriptableObjectOnCreateEditRemove = true;

    /// <summary>What <see cref="addObjectInfoIntoInventoryList"/> takes in: the list, or the single one.</summary>
    public bool addNewInventoryObjectToAddThroughEditorList;
    public SceneObject newInventoryObjectToAddThroughEditor;
    public List<SceneObject> newInventoryObjectToAddThroughEditorList = new();
    public bool useNewCategoryToAddObject;
    public string newCategoryToAddObject;

    public void updateSingleInventoryList()
    {
        inventoryList.Clear();
        foreach (var category in inventoryCategoryInfoList) inventoryList.AddRange(category.inventoryList);
        updateCategory();
    }

    /// <summary>Tells each record where it stands.</summary>
    public void updateCategory()
    {
        foreach (var (categoryIndex, category) in inventoryCategoryInfoList.Index())
        {
            foreach (var (elementIndex, record) in category.inventoryList.Index())
            {
                record.categoryName = category.Name;
                record.categoryIndex = categoryIndex;
                record.elementIndex = elementIndex;
            }
        }
    }

    // ---- categories

    public void addNewCategory() => inventoryCategoryInfoList.Add(new());

    public void removeCategory(int categoryIndex)
    {
        inventoryCategoryInfoList.RemoveAt(categoryIndex);
        rebuildAndStore();
    }

    public void removeAllCategories()
    {
        inventoryCategoryInfoList.Clear();
        rebuildAndStore();
    }

    void rebuildAndStore()
    {
        updateSingleInventoryList();
        checkIfUpdateInventoryListScriptableObjectOnCreateEditRemove();
    }

    // ---- records

    public void addNewInventoryObject(int categoryIndex) => addNewInventoryObject(categoryIndex, new());

    public void addNewInventoryObject(int categoryIndex, inventoryInfo newInventoryInfo)
    {
        inventoryCategoryInfoList[categoryIndex].inventoryList.Add(newInventoryInfo);
        updateSingleInventoryList();
    }

    public void removeInventoryObject(int categoryIndex, int objectIndex)
    {
        var records = inventoryCategoryInfoList[categoryIndex].inventoryList;
        var removed = records[objectIndex];
        records.RemoveAt(objectIndex);
        Log.Write($"Object {removed.Name} removed from inventory list");
        rebuildAndStore();
    }

    /// <summary>A nameless twin right after it, to make a similar thing from.</summary>
    public void addCopyOfInventoryObject(int categoryIndex, int index)
    {
        var records = inventoryCategoryInfoList[categoryIndex].inventoryList;
        var source = records[index];
        records.Insert(index + 1, new(source)
        {
            Name = "", inventoryGameObject = null,
            emptyInventoryPrefab = source.emptyInventoryPrefab
        });
        updateSingleInventoryList();
    }

    public void setInventoryCaptureIcon(inventoryInfo record, Texture newIcon)
    {
        if (inventoryList.Contains(record)) record.icon = newIcon;
    }

    // ---- from the records to their pickups

    public void updateInventoryList()
    {
        Log.Write("UPDATING INVENTORY LIST");
        updateSingleInventoryList();
        foreach (var record in inventoryList) updatePickup(record);
        Log.Write("Inventory list and prefabs updated");
    }

    public void updateInventoryPrefab(int categoryIndex, int index)
    {
        Log.Write("UPDATING INVENTORY PREFAB");
        updateSingleInventoryList();
        updatePickup(inventoryCategoryInfoList[categoryIndex].inventoryList[index]);
        Log.Write("Inventory prefab updated");
    }

    static void updatePickup(inventoryInfo record)
    {
        var template = record.inventoryObjectPrefab;
        var carrier = carrierIn(template);
        if (!carrier)
        {
            Log.Warning($"WARNING: the inventory object called {record.Name}" + (template
                ? " hasn't an inventory object component attached, make sure it has it assigned"
                : " hasn't an inventory prefab created, make sure it is created"));
            return;
        }

        carrier.inventoryObjectInfo = new(record);
        var pickup = template.GetComponent<pickUpObject>();
        if (pickup) pickup.assignPickupElementsOnEditor();
        namePrompt(template, record.Name);
        Log.Write($"Inventory object {record.Name} updated in the list and its prefab");
    }

    // ---- from pickups to records

    public void addObjectInfoIntoInventoryList()
    {
        if (!addNewInventoryObjectToAddThroughEditorList)
        {
            addObjectInfoIntoInventoryListThroughEditor(newInventoryObjectToAddThroughEditor);
            return;
        }
        foreach (var template in newInventoryObjectToAddThroughEditorList) addObjectInfoIntoInventoryListThroughEditor(template);
        newInventoryObjectToAddThroughEditorList.Clear();
    }

    public void addObjectInfoIntoInventoryListThroughEditor(SceneObject template)
    {
        var carrier = carrierIn(template);
        if (!carrier)
        {
            Log.Warning("WARNING: No Inventory Object Prefab was found, make sure to assign it properly");
            return;
        }

        var record = new inventoryInfo(carrier.inventoryObjectInfo) { inventoryObjectPrefab = template };
        var category = useNewCategoryToAddObject &&
            !string.IsNullOrEmpty(newCategoryToAddObject) ? newCategoryToAddObject : record.categoryName;
        var categoryIndex = getInventoryCategoryIndexByName(category);
        if (categoryIndex < 0)
        {
            Log.Write($"Category {category} wasn't found, make sure to configure a new category with that name " +
                "or use an already existing category for it");
            return;
        }
        if (named(inventoryCategoryInfoList[categoryIndex].inventoryList, record.Name) != null)
        {
            Log.Write($"Object {record.Name} already exists on the main inventory list manager, on the category {category}");
            return;
        }

        addNewInventoryObject(categoryIndex, record);
        updateInventoryList();
        checkIfUpdateInventoryListScriptableObjectOnCreateEditRemove();
        Log.Write($"Adding inventory info {record.Name} from inventory object prefab to the main inventory list manager, " +
            $"on the category {category}");
    }

    // ---- the data asset

    public void checkIfUpdateInventoryListScriptableObjectOnCreateEditRemove()
    {
        if (updateInventoryListScriptableObjectOnCreateEditRemove) saveInventoryListToFile();
    }

    public void saveInventoryListToFile()
    {
        if (!mainInventoryListManagerData) return;
        mainInventoryListManagerData.inventoryList = [.. inventoryCategoryInfoList];
        Log.Write("Inventory list saved to file");
    }

    public void loadInventoryListFromFile()
    {
        if (!mainInventoryListManagerData) return;
        inventoryCategoryInfoList = [.. mainInventoryListManagerData.inventoryList];
        updateSingleInventoryList();
        Log.Write("Inventory list loaded from file");
    }
}
