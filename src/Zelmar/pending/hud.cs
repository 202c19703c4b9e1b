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

public partial class IKDrivingSystem
{
    public void openOrCloseControlsMenu(bool state) => NotBuilt.Yet();
}

public partial class vehicleHUDManager
{
    public bool destroyed;
    public bool invincible;
    public bool infiniteBoost;
    public bool infiniteFuel;
    public void destroyVehicle() => NotBuilt.Yet();
    public void damageVehicle(float amount) => NotBuilt.Yet();
    public void removeEnergy(float amount) => NotBuilt.Yet();
    public void removeFuel(float amount) => NotBuilt.Yet();
    public void getHealth(float amount) => NotBuilt.Yet();
    public void getEnergy(float amount) => NotBuilt.Yet();
    public void getFuel(float amount) => NotBuilt.Yet();
}
