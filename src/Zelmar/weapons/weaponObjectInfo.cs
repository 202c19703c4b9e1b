namespace Zelmar;

/// <summary>What the inventory asks of any carried weapon, whether it fires or cuts.</summary>
public class weaponObjectInfo : Component
{
    public virtual string getWeaponName() => "";
    public virtual bool isMeleeWeapon() => false;
    public virtual bool isFireWeapon() => false;
    public virtual string getAmmoText() => "";
    public virtual int getProjectilesInWeaponMagazine() => -1;
    public virtual string getWeaponAmmoName() => "";
    public virtual void setWeaponRemainAmmoAmount(int newRemainAmmoAmount) { }
    public virtual bool isWeaponUseRemainAmmoFromInventoryActive() => false;
}
