namespace Zelmar;

public partial class inventoryQuickAccessSlotsSystem : Component
{
    public List<inventoryQuickAccessSlotElement.quickAccessSlotInfo> quickAccessSlotInfoList = new();
    public int currentSlotIndex;
    public void changeFromMeleeToFireWeapons(string weaponName, int slotIndex) => NotBuilt.Yet();
    public void changeFromFireToMeleeWeapons(string weaponName, int slotIndex) => NotBuilt.Yet();
}

public partial class inventoryQuickAccessSlotElement : Component
{
    public class quickAccessSlotInfo { public string Name; }
}
