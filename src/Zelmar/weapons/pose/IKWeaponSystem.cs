namespace Zelmar;

/// <summary>Holds one firearm in its poses: carried, aimed, lowered, reloading.</summary>
public partial class IKWeaponSystem : weaponObjectInfo
{
    public bool weaponEnabled;
    public playerWeaponSystem weaponSystemManager;

    public string getWeaponSystemName() => NotBuilt.Yet<string>("");
}
