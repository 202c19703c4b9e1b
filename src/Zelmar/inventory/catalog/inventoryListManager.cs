namespace Zelmar;

/// <summary>The catalog of everything one can own in this game. The records it hands out are its own: copy before changing one.</summary>
public partial class inventoryListManager : Component
{
    /// <summary>The records of all categories, in their order.</summary>
    public List<inventoryInfo> inventoryList = new();
    public List<inventoryCategoryInfo> inventoryCategoryInfoList = new();

    public inventoryBankManager mainInventoryBankManager;
    public fullCraftingBlueprintInfoTemplateData mainFullCraftingBlueprintInfoTemplateData;

    // a copy of a template has records of its own in each list, and the two must share them
    protected override void OnCreate()
    {
        if (inventoryCategoryInfoList.Count > 0) updateSingleInventoryList();
    }

    protected override void OnStart()
    {
        foreach (var record in inventoryList) record.InitializeAudioElements();
    }

    public inventoryBankManager getMainInventoryBankManager() => mainInventoryBankManager;

    // ---- by name

    public inventoryInfo getInventoryInfoFromName(string objectName) => named(inventoryList, objectName);

    static inventoryInfo named(List<inventoryInfo> records, string objectName)
    {
        foreach (var record in records)
            if (record.Name == objectName) return record;
        return null;
    }

    /// <summary>The one question that letter case does not matter to.</summary>
    public bool existInventoryInfoFromName(string objectName) =>
        inventoryList.Exists(record => string.Equals(record.Name, objectName, StringComparison.InvariantCultureIgnoreCase));

    public SceneObject getInventoryPrefabByName(string objectName) => getInventoryInfoFromName(objectName)?.inventoryObjectPrefab;
    public SceneObject getInventoryMeshByName(string objectName) => getInventoryInfoFromName(objectName)?.inventoryGameObject;
    public Texture getInventoryObjectIconByName(string objectName) => getInventoryInfoFromName(objectName)?.icon;
    public int getInventoryObjectAmountPerUnitByName(string objectName) => getInventoryInfoFromName(objectName)?.amountPerUnit ?? 0;

    /// <summary>-1 for what does not wear.</summary>
    public float getMaxDurabilityValueOnObjectByName(string objectName) =>
        inventoryList.Find(record => record.useDurability && record.Name == objectName)?.maxDurabilityAmount ?? -1;

    // ---- by model

    public inventoryInfo getInventoryInfoFromInventoryGameObject(SceneObject model) =>
        model ? inventoryList.Find(record => record.inventoryGameObject == model) : null;

    public SceneObject getInventoryPrefab(SceneObject model) => getInventoryInfoFromInventoryGameObject(model)?.inventoryObjectPrefab;

    public int getInventoryAmountPerUnitFromInventoryGameObject(SceneObject model) =>
        getInventoryInfoFromInventoryGameObject(model)?.amountPerUnit ?? -1;

    public inventoryObject getInventoryObjectComponentByInventoryGameObject(SceneObject model) => carrierIn(getInventoryPrefab(model));

    static inventoryObject carrierIn(SceneObject pickup) => pickup ? pickup.GetComponentInChildren<inventoryObject>() : null;

    // ---- by category

    public int getInventoryCategoryIndexByName(string categoryName) =>
        inventoryCategoryInfoList.FindIndex(category => category.Name == categoryName);

    public inventoryInfo getInventoryInfoFromCategoryListByName(string objectName)
    {
        foreach (var category in inventoryCategoryInfoList)
            if (named(category.inventoryList, objectName) is { } record) return record;
        return null;
    }

    /// <summary>Its place inside its category.</summary>
    public int getInventoryInfoIndexByName(string objectName)
    {
        foreach (var category in inventoryCategoryInfoList)
            if (named(category.inventoryList, objectName) is { } record) return category.inventoryList.IndexOf(record);
        return -1;
    }

    /// <summary>By name, since the catalog may have grown after the row was saved; by its old place only where the name is gone.</summary>
    public inventoryInfo getInventoryInfoOfRow(inventoryListElement row) =>
        getInventoryInfoFromName(row.Name) ??
        inventoryCategoryInfoList.ElementAtOrDefault(row.categoryIndex)?.inventoryList.ElementAtOrDefault(row.elementIndex);

    /// <summary>The pickups that an object falls apart into, with their amounts added to the list; none without a blueprint.</summary>
    public List<SceneObject> getDisassemblePiecesOfCraftingObjectByName(string objectName, List<int> amounts)
    {
        if (!mainFullCraftingBlueprintInfoTemplateData) return null;
        var blueprint = mainFullCraftingBlueprintInfoTemplateData.craftingBlueprintInfoTemplateDataList
            .SelectMany(static data => data.craftingBlueprintInfoTemplateList)
            .FirstOrDefault(blueprint => blueprint.Name == objectName);
        if (blueprint == null) return null;

        var pieces = new List<SceneObject>();
        foreach (var ingredient in blueprint.disassembleIngredientObjectInfoList)
        {
            var pickup = getInventoryPrefabByName(ingredient.Name);
            if (!pickup) continue;
            pieces.Add(pickup);
            amounts.Add(ingredient.amountRequired);
        }
        return pieces;
    }

    // ---- into the world

    /// <summary>A pickup that carries a copy of this very record.</summary>
    public static SceneObject spawnInventoryObject(SceneObject inventoryObjectPrefab, Transform positionToSpawn, int amount,
        inventoryInfo objectInfo)
    {
        if (!carrierIn(inventoryObjectPrefab)) return null;
        return loadPickup(SceneObject.Instantiate(inventoryObjectPrefab, positionToSpawn.Position, positionToSpawn.Rotation), objectInfo,
            amount);
    }

    /// <summary>Makes it the pickup of that very thing, which somebody has had.</summary>
    public static SceneObject loadPickup(SceneObject made, inventoryInfo objectInfo, int amount)
    {
        var carrier = carrierIn(made);
        carrier.wasOwned = true;
        var carried = carrier.inventoryObjectInfo = new(objectInfo) { isEquipped = false, quickAccessSlotIndex = -1 };
        if (carried.storeTotalAmountPerUnit) carried.amountPerUnit = 1;

        var pickup = made.GetComponent<pickUpObject>();
        if (pickup)
        {
            pickup.amountPerUnit = objectInfo.amountPerUnit;
            if (objectInfo.amountPerUnit > 0 && !objectInfo.storeTotalAmountPerUnit) pickup.useAmountPerUnit = true;
        }
        return label(made, objectInfo.Name, amount);
    }

    /// <summary>A pickup as its template has it.</summary>
    public SceneObject spawnInventoryObjectByName(string objectName, int amount, Vector3 position, Quaternion rotation)
    {
        var template = getInventoryPrefabByName(objectName);
        return carrierIn(template) ? label(SceneObject.Instantiate(template, position, rotation), objectName, amount) : null;
    }

    static SceneObject label(SceneObject made, string objectName, int amount)
    {
        var pickup = made.GetComponent<pickUpObject>();
        if (pickup) pickup.setPickUpAmount(amount);
        made.Name = objectName + " (inventory)";
        namePrompt(made, objectName);
        return made;
    }

    static void namePrompt(SceneObject pickup, string objectName)
    {
        var texts = pickup.GetComponentInChildren<deviceStringAction>();
        if (texts) texts.setNewDeviceName(objectName);
    }
}
