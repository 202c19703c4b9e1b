namespace Zelmar;

public partial class playerPickupIconManager : Component
{
    public void pauseOrResumeShowIcons(bool state) => NotBuilt.Yet();
}

public partial class playerScreenObjectivesSystem
{
    public void pauseOrResumeShowObjectives(bool state) => NotBuilt.Yet();
}

public partial class inventoryManager
{
    public void updateFullInventorySlots() => NotBuilt.Yet();
}

public partial class vendorUISystem
{
    public void updateAllInventoryVendorUI() => NotBuilt.Yet();
}

public partial class objectiveLogSystem
{
    public void updateUIElements() => NotBuilt.Yet();
}
