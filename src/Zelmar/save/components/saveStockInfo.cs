/*
 * Saves and loads the contents of a shared stock, with one subclass for the vendor and one for the
 * locker bank. The base class turns live things into records and records into rows, while the
 * subclasses say which stock it is, whether it is to be saved and where its live list lies. A load
 * goes through loadedRows: takeLoaded fills it and loadInfoOnMainComponent hands it to the stock.
 * saveGameFromEditor takes another way and stores the stock's set-up rows instead of its live
 * things.
 */
namespace Zelmar;

/// <summary>The things of one of the scene's stocks. All players share it, so whose record it is doesn't matter.</summary>
public abstract class saveStockInfo : saveGameInfo<persistanceInventoryListBySaveSlotInfo, persistanceInventoryListByPlayerInfo>
{
    /// <summary>
    /// Null means that no record was found, an empty list that the stock was saved empty. The two
    /// must stay apart, since only the second one clears the stock.
    /// </summary>
    List<inventoryListElement> loadedRows;

    protected abstract inventoryStock stock { get; }
    /// <summary>
    /// Like things, it reads the subclass's field directly, so stock has to be asked first: that is
    /// what fills the field.
    /// </summary>
    protected abstract bool isWanted { get; }
    protected abstract List<inventoryInfo> things { get; }

    /// <summary>
    /// The order matters: stock looks the component up, and isWanted is only reached when one was
    /// found.
    /// </summary>
    protected override bool canSave() => stock && isWanted;
    /// <summary>
    /// isWanted isn't asked here, so an existing record is loaded even when saving this stock is
    /// switched off.
    /// </summary>
    protected override bool canLoad() => stock;

    /// <summary>
    /// Takes the first record of the slot whatever the playerID, and gives null when the slot has
    /// none.
    /// </summary>
    protected override persistanceInventoryListByPlayerInfo findPlayer(persistanceInventoryListBySaveSlotInfo slot, int playerID,
        int numberToLoad) => slot.playerInventoryList.FirstOrDefault();

    protected override IEnumerable<string> describe(persistanceInventoryListByPlayerInfo player) =>
        player.inventoryObjectList.Select(static thing => $"Object Name: {thing.Name} Amount: {thing.amount}");

    public override persistanceInventoryListByPlayerInfo getPersistanceList(int playerID, bool showDebugInfo) => new()
    {
        playerID = playerID,
        inventoryObjectList = things.ConvertAll(static entry =>
        {
            // recordOf is shared with the player's inventory; the prices, the level limit and the
            // spawn object are added here for a stock.
            var record = savePlayerInventoryInfo.recordOf(entry);
            // Either flag makes the record infinite. The two become one, so a load can't tell
            // which of them was set.
            record.infiniteAmount = entry.infiniteAmount || entry.infiniteVendorAmountAvailable;
            record.vendorPrice = entry.vendorPrice;
            record.sellPrice = entry.sellPrice;
            record.useMinLevelToBuy = entry.useMinLevelToBuy;
            record.minLevelToBuy = entry.minLevelToBuy;
            record.spawnObject = entry.spawnObject;
            return record;
        }),
    };

    protected override void takeLoaded(persistanceInventoryListByPlayerInfo player) => loadedRows = player?.inventoryObjectList.ConvertAll(
        static thing =>
        {
            // Counterpart of the record made in getPersistanceList: what is added to a record
            // there has to be put back into the row here, or it is lost on load.
            var row = savePlayerInventoryInfo.rowOf(thing);
            row.vendorPrice = thing.vendorPrice;
            row.sellPrice = thing.sellPrice;
            row.useMinLevelToBuy = thing.useMinLevelToBuy;
            row.minLevelToBuy = thing.minLevelToBuy;
            row.spawnObject = thing.spawnObject;
            return row;
        });

    /// <summary>What was emptied is empty. Only a game without a record begins with the usual things.</summary>
    protected override void loadInfoOnMainComponent()
    {
        if (loadedRows is null) return;
        // The rows go in first, because the next call builds the inventory from them.
        stock.setNewInventoryListManagerList(loadedRows);
        stock.setInventoryFromInventoryListManager();
    }

    // ---- what was set up, for the next game

    public override void saveGameFromEditor(int saveNumber, int playerID, string currentSaveDataPath, bool showDebugInfo)
    {
        if (!stock) return;
        var rows = new persistanceInventoryListByPlayerInfo { playerID = playerID };
        // These are the rows from which the inventory is built, not the live list, so each field
        // is copied here without recordOf.
        foreach (var row in stock.inventoryListManagerList)
        {
            rows.inventoryObjectList.Add(new()
            {
                Name = row.Name,
                amount = row.amount,
                infiniteAmount = row.infiniteAmount,
                inventoryObjectName = row.inventoryObjectName,
                categoryIndex = row.categoryIndex,
                elementIndex = row.elementIndex,
                vendorPrice = row.vendorPrice,
                sellPrice = row.sellPrice,
                useMinLevelToBuy = row.useMinLevelToBuy,
                minLevelToBuy = row.minLevelToBuy,
                spawnObject = row.spawnObject,
            });
        }
        store(rows, saveNumber, currentSaveDataPath, showDebugInfo);
    }
}

/// <summary>What the scene's vendor has left, and what was sold to him.</summary>
public class saveVendorInfo : saveStockInfo
{
    public vendorSystem mainVendorSystem;

    /// <summary>
    /// Searches only while the field is empty and keeps what it finds, so a vendor assigned
    /// beforehand is used as it is.
    /// </summary>
    protected override inventoryStock stock =>
        mainVendorSystem ? mainVendorSystem : mainVendorSystem = SceneObject.FindComponent<vendorSystem>();
    protected override bool isWanted => mainVendorSystem.saveCurrentVendorInventoryToSaveFile;
    protected override List<inventoryInfo> things => mainVendorSystem.vendorInventoryList;

    protected override saveReport report { get; } =
        new("Saving vendor", "Loading vendor", "Vendor Loaded in Save Number ", "Number of objects: ", title: "VENDOR SYSTEM");
}

/// <summary>What lies on the shelf that all lockers share.</summary>
public class saveInventoryBankInfo : saveStockInfo
{
    public string mainInventoryManagerName = "Main Inventory Manager";
    public inventoryBankManager mainInventoryBankManager;

    /// <summary>
    /// Found once under mainInventoryManagerName and then kept; changing the name afterwards has no
    /// effect while the manager exists.
    /// </summary>
    protected override inventoryStock stock => mainInventoryBankManager
        ? mainInventoryBankManager
        : mainInventoryBankManager = hudParts.findManager<inventoryBankManager>(mainInventoryManagerName);
    protected override bool isWanted => mainInventoryBankManager.saveCurrentBankInventoryToSaveFile;
    protected override List<inventoryInfo> things => mainInventoryBankManager.bankInventoryList;

    protected override saveReport report { get; } = new("Saving inventory bank", "Loading inventory bank",
        "Inventory Bank Loaded in Save Number ", "Number of objects: ", title: "INVENTORY BANK");
}
