namespace Zelmar;

public partial class playerAbilitiesSystem
{
    public List<abilityInfo> abilityInfoList = new();
    public int currentAbilityIndex;
    public bool inputPaused;
}

public partial class abilityInfo : Component
{
}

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
