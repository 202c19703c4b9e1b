namespace Zelmar;

/// <summary>A weapon that fires without poses of its own, such as one mounted below a barrel.</summary>
public partial class weaponSystem : Component
{
    public void getWeaponComponents(playerWeaponsManager manager) => NotBuilt.Yet();
}
