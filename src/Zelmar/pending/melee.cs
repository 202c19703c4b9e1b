namespace Zelmar;

public partial class simpleWeaponSystem : Component
{
    public void setCustomprojectilePosition(List<Transform> customProjectilePosition) => NotBuilt.Yet();
    public void inputShootWeaponOnPressDown() => NotBuilt.Yet();
    public void inputShootWeaponOnPressUp() => NotBuilt.Yet();
    public void inputHoldOrReleaseShootWeapon(bool holdingButton) => NotBuilt.Yet();
}

public partial class objectStatsSystem : Component
{
    public void addObjectStatsToMainManager() => NotBuilt.Yet();
}

public partial class materialsZoneSystem : Component
{
    public bool canBeExtractedByExternalElementsEnabled, materialsZoneEmpty;
    public bool isMaterialsZoneEnabled() => NotBuilt.Yet(false);
    public void checkMaterialZoneToExtractExternally() => NotBuilt.Yet();
    public void setMaterialsZoneFullState(bool state) => NotBuilt.Yet();
}
