namespace Zelmar;

public partial class inventoryBankSystem : Component
{
    public List<inventoryInfo> getBankInventoryListFromFullBank() => NotBuilt.Yet<List<inventoryInfo>>();
}
