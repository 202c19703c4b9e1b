namespace Zelmar;

/// <summary>Of a character, a vendor or a bank, each in a file of its own.</summary>
public class persistanceInventoryListBySaveSlotInfo : savedSlot<persistanceInventoryListByPlayerInfo>
{
    public int saveNumber;
    /// <summary>Chosen in the home menu, for the first load of a new game.</summary>
    public bool gameSavedOnHomeMenu;
    public List<persistanceInventoryListByPlayerInfo> playerInventoryList = new();

    int savedSlot<persistanceInventoryListByPlayerInfo>.number { get => saveNumber; set => saveNumber = value; }
    List<persistanceInventoryListByPlayerInfo> savedSlot<persistanceInventoryListByPlayerInfo>.players => playerInventoryList;
}

public class persistanceInventoryListByPlayerInfo : savedPlayer
{
    public int playerID;
    public int inventorySlotAmount;
    public bool infiniteSlots;
    public List<persistanceInventoryObjectInfo> inventoryObjectList = new();
    public bool useOnlyBlueprintsUnlocked;
    public List<string> blueprintsUnlockedList = new();
    public bool anyObjectToCraftInTimeActive;
    public List<craftObjectInTimeSimpleInfo> craftObjectInTimeSimpleInfoList = new();
    public List<string> objectCategoriesToCraftAvailableAtAnyMoment = new();

    int savedPlayer.id { get => playerID; set => playerID = value; }
}

public class persistanceInventoryObjectInfo
{
    public string Name = "New Object";
    public int amount;
    public bool infiniteAmount;
    public string inventoryObjectName;
    public int categoryIndex;
    public int elementIndex;
    public bool isEquipped;
    public int quickAccessSlotIndex = -1;
    public float vendorPrice;
    public float sellPrice;
    public bool useMinLevelToBuy;
    public float minLevelToBuy;
    public bool spawnObject;
    public bool useDurability;
    public float durabilityAmount;
    public float maxDurabilityAmount;
    public bool objectIsBroken;
    public bool isWeapon;
    public bool isMeleeWeapon;
    public int projectilesInMagazine = -1;

    internal bool isFirearm => isWeapon && !isMeleeWeapon;

    public persistanceInventoryObjectInfo() { }

    public persistanceInventoryObjectInfo(persistanceInventoryObjectInfo other)
    {
        Name = other.Name;
        amount = other.amount;
        infiniteAmount = other.infiniteAmount;
        inventoryObjectName = other.inventoryObjectName;
        categoryIndex = other.categoryIndex;
        elementIndex = other.elementIndex;
        isEquipped = other.isEquipped;
        quickAccessSlotIndex = other.quickAccessSlotIndex;
        vendorPrice = other.vendorPrice;
        sellPrice = other.sellPrice;
        useMinLevelToBuy = other.useMinLevelToBuy;
        minLevelToBuy = other.minLevelToBuy;
        spawnObject = other.spawnObject;
        useDurability = other.useDurability;
        durabilityAmount = other.durabilityAmount;
        maxDurabilityAmount = other.maxDurabilityAmount;
        objectIsBroken = other.objectIsBroken;
        isWeapon = other.isWeapon;
        isMeleeWeapon = other.isMeleeWeapon;
        projectilesInMagazine = other.projectilesInMagazine;
    }
}
