namespace Zelmar;

/// <summary>The melee weapons and shields that a character carries.</summary>
public partial class meleeWeaponsGrabbedManager : Component
{
    public weaponObjectInfo getWeaponGrabbedByName(string weaponName) => NotBuilt.Yet<weaponObjectInfo>();
}
