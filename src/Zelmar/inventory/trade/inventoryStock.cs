namespace Zelmar;

/// <summary>Things in a list, made from rows: a vendor's, a container's, or the bank that all lockers share.</summary>
public abstract class inventoryStock : Component
{
    /// <summary>What it starts with, or what was saved.</summary>
    public List<inventoryListElement> inventoryListManagerList = new();

    /// <summary>With the next, for pickers: the categories of the catalog, and the names in each.</summary>
    public string[] inventoryManagerListString = [];
    public List<inventoryManagerStringInfo> inventoryManagerStringInfoList = new();

    public string mainInventoryManagerName = "Main Inventory Manager";
    public inventoryListManager mainInventoryManager;

    public class inventoryManagerStringInfo
    {
        public string Name;
        public string[] inventoryManagerListString = [];
    }

    protected inventoryListManager catalog => mainInventoryManager
        ? mainInventoryManager
        : mainInventoryManager = hudParts.findManager<inventoryListManager>(mainInventoryManagerName);

    public void setNewInventoryListManagerList(List<inventoryListElement> rows) => inventoryListManagerList = rows;

    protected override void OnStart() => setInventoryFromInventoryListManager();

    public abstract void setInventoryFromInventoryListManager();

    /// <summary>None for a row that the catalog knows nothing of.</summary>
    protected virtual inventoryInfo entryFrom(inventoryListElement row)
    {
        if (!catalog || catalog.getInventoryInfoOfRow(row) is not { } record) return null;
        var entry = new inventoryInfo(record) { amount = row.amount };
        if (row.useDurability) // saved, with its wear
        {
            entry.durabilityAmount = row.durabilityAmount;
            entry.maxDurabilityAmount = row.maxDurabilityAmount;
            entry.objectIsBroken = row.objectIsBroken;
        }
        return entry;
    }

    // ---- for those who set up the rows

    public void addNewInventoryObjectToInventoryListManagerList() => inventoryListManagerList.Add(new() { Name = "New Object" });
    public void setInventoryObjectListNames() => inventoryListManagerList.ForEach(static row => row.Name = row.inventoryObjectName);

    public void getInventoryListManagerList()
    {
        if (!catalog) return;
        inventoryManagerStringInfoList = catalog.inventoryCategoryInfoList.ConvertAll(static category => new inventoryManagerStringInfo
        {
            Name = category.Name,
            inventoryManagerListString = [.. category.inventoryList.Select(static record => record.Name)],
        });
        inventoryManagerListString = [.. inventoryManagerStringInfoList.Select(static category => category.Name)];
    }
}

/// <summary>A stock with prices.</summary>
public abstract class inventoryStockToTrade : inventoryStock
{
    /// <summary>Prices are the catalog's times the factor, instead of the rows' own.</summary>
    public bool useGeneralBuyPriceMultiplier;
    public float generalBuyPriceMultiplayerPercentage;
    public bool useGeneralSellPriceMultiplier;
    public float generalSellPriceMultiplayerPercentage;
    public bool infiniteVendorAmountAvailable;

    /// <summary>Also of what a player brings. Without a factor a thing keeps the price that it has.</summary>
    public void setPrices(inventoryInfo entry)
    {
        if (!catalog || catalog.getInventoryInfoFromName(entry.Name) is not { } record) return;
        if (useGeneralBuyPriceMultiplier) entry.vendorPrice = record.vendorPrice * generalBuyPriceMultiplayerPercentage;
        if (useGeneralSellPriceMultiplier) entry.sellPrice = record.sellPrice * generalSellPriceMultiplayerPercentage;
    }

    protected inventoryInfo pricedEntryFrom(inventoryListElement row)
    {
        if (base.entryFrom(row) is not { } entry) return null;
        entry.vendorPrice = row.vendorPrice;
        entry.sellPrice = row.sellPrice;
        setPrices(entry);
        entry.infiniteVendorAmountAvailable = infiniteVendorAmountAvailable || row.infiniteAmount;
        if (row.useMinLevelToBuy)
        {
            entry.useMinLevelToBuy = true;
            entry.minLevelToBuy = row.minLevelToBuy;
        }
        entry.spawnObject = row.spawnObject;
        return entry;
    }
}

/// <summary>What the scene's vendor has. Every vendor's stall that keeps no list of its own sells from it.</summary>
public class vendorSystem : inventoryStockToTrade
{
    public bool saveCurrentVendorInventoryToSaveFile;
    public gameManager gameSystemManager;

    public List<inventoryInfo> vendorInventoryList = new();

    public List<inventoryInfo> getVendorInventoryList() => vendorInventoryList;
    public void setVendorInventoryList(List<inventoryInfo> newList) => vendorInventoryList = [.. newList];

    public override void setInventoryFromInventoryListManager()
    {
        vendorInventoryList.Clear();
        foreach (var row in inventoryListManagerList)
            if (row.addObjectToList && pricedEntryFrom(row) is { } entry) vendorInventoryList.Add(entry);
    }

    public void saveCurrentVendorListToFile()
    {
        if (!gameSystemManager) gameSystemManager = SceneObject.FindComponent<gameManager>();
        if (gameSystemManager) gameSystemManager.saveGameInfoFromEditor("Vendor");
        Log.Write("Inventory Vendor List Saved");
    }
}

/// <summary>The bank that is the same at every locker.</summary>
public class inventoryBankManager : inventoryStock
{
    public bool saveCurrentBankInventoryToSaveFile;
    public gameManager gameSystemManager;

    public List<inventoryInfo> bankInventoryList = new();

    public List<inventoryInfo> getBankInventoryList() => bankInventoryList;

    public override void setInventoryFromInventoryListManager()
    {
        bankInventoryList.Clear();
        foreach (var row in inventoryListManagerList)
            if (entryFrom(row) is { } entry) bankInventoryList.Add(entry);
    }

    public void addInventoryObjectByName(string objectName, int amount)
    {
        if (catalog && catalog.getInventoryInfoFromName(objectName) is { } record) new thingList(bankInventoryList).receive(record, amount);
    }

    /// <summary>-1 when there is none.</summary>
    public int getInventoryObjectAmountByName(string objectName) => new thingList(bankInventoryList).amountByName(objectName);
    /// <returns>How many there were to take.</returns>
    public int removeObjectAmountFromInventory(string objectName, int amount) =>
        new thingList(bankInventoryList).releaseByName(objectName, amount);

    public void saveCurrentInventoryListToFile()
    {
        if (!gameSystemManager) gameSystemManager = SceneObject.FindComponent<gameManager>();
        if (gameSystemManager) gameSystemManager.saveGameInfoFromEditor("Inventory Bank");
        Log.Write("Inventory Bank List saved");
    }
}
