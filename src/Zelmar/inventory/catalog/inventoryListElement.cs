namespace Zelmar;

/// <summary>
/// One row of an inventory as it is set up or saved. <see cref="inventoryListManager.getInventoryInfoOfRow"/> finds its record.
/// </summary>
public class inventoryListElement
{
    public string Name;
    public int amount;
    public bool infiniteAmount;
    public string inventoryCategoryName;
    public string inventoryObjectName;
    /// <summary>With the next one, where the record stood in the catalog.</summary>
    public int categoryIndex;
    public int elementIndex;

    // ---- in the stock of a vendor or a bank

    public float vendorPrice;
    public float sellPrice;
    public bool useMinLevelToBuy;
    public float minLevelToBuy;
    public bool addObjectToList = true;
    public bool spawnObject;
    public bool infiniteVendorAmountAvailable;

    // ---- on a character

    public bool isEquipped;
    public int quickAccessSlotIndex = -1;
    public bool addInventoryObject = true;
    public bool useDurability;
    public float durabilityAmount;
    public float maxDurabilityAmount;
    public bool objectIsBroken;
    public bool isWeapon;
    public bool isMeleeWeapon;
    /// <summary>-1 leaves the weapon what it has.</summary>
    public int projectilesInMagazine = -1;
}
