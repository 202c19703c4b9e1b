namespace Zelmar;

public partial class inventoryCharacterCustomizationSystem
{
    public bool equipObject(string objectName, string categoryName) => NotBuilt.Yet(false);
    public bool unequipObject(string objectName, string categoryName) => NotBuilt.Yet(false);
    public void updateDurabilityAmountStateOnAllObjects() => NotBuilt.Yet();
    public void initializeDurabilityValue(float newAmount, string objectName) => NotBuilt.Yet();
    public float getDurabilityAmountStateOnObjectByName(string objectName) => NotBuilt.Yet(-1f);
    public void repairObjectFully(string objectName) => NotBuilt.Yet();
}

public partial class vehicleWeaponSystem
{
    public bool checkIfWeaponIsAvailable(string weaponName) => NotBuilt.Yet(false);
    public bool hasAmmoLimit(string weaponName) => NotBuilt.Yet(false);
    public bool hasMaximumAmmoAmount(string weaponName) => NotBuilt.Yet(false);
}

public partial class playerStatsSystem
{
    public bool isStatOnMaxAmount(string statName) => NotBuilt.Yet(false);
}

public partial class objectExperienceSystem
{
    public void sendExperienceToPlayer(SceneObject player) => NotBuilt.Yet();
}
