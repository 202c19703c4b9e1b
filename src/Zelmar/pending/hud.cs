namespace Zelmar;

public partial class playerScreenObjectivesSystem
{
    public void pauseOrResumeShowObjectives(bool state) => NotBuilt.Yet();
}

public partial class vendorUISystem
{
    public void updateAllInventoryVendorUI() => NotBuilt.Yet();
}

public partial class objectiveLogSystem
{
    public void updateUIElements() => NotBuilt.Yet();
}
