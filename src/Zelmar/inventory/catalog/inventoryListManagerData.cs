namespace Zelmar;

/// <summary>A catalog's categories, kept outside of any scene.</summary>
public class inventoryListManagerData : DataAsset
{
    public List<inventoryCategoryInfo> inventoryList = new();
}

/// <summary>What a character starts with.</summary>
public class initialinventoryListData : DataAsset
{
    public int ID;
    public List<initialInventoryObjectInfo> initialInventoryObjectInfoList = new();

    public class initialInventoryObjectInfo
    {
        /// <summary>As in the catalog.</summary>
        public string Name;
        public int amount;
        public bool isEquipped;
        public bool addInventoryObject = true;
    }
}
