/*
 * Sends the counting of rounds to one place: to the host while shares holds, otherwise to the base
 * class with this weapon's own settings. Using, checking and getAndUpdateAmmo refresh the panel
 * afterwards, while getAmmo on its own does not.
 */
namespace Zelmar;

/// <summary>Its own magazine and reserve, or its host's: then the host does all the counting.</summary>
public partial class weaponSystem
{
    bool shares => useAmmoFromMainPlayerWeaponSystem && host;

    protected override Zelmar.weaponInfo ammo => shares ? host.weaponSettings : weaponSettings;
    protected override float secondsToReload => weaponSettings.reloadTime;
    protected override bool loadsWhatItGets => base.loadsWhatItGets && readyToFire;

    public int getClipSize() => ammo.clipSize;
    public int getRemainAmmo() => ammo.remainAmmo;
    public bool infiniteAmmoActive() => ammo.infiniteAmmo;

    protected override void takeStartAmmo()
    {
        // Sharing that was asked for without a host is switched off for good here, so a host
        // assigned later doesn't change whose rounds are counted.
        useAmmoFromMainPlayerWeaponSystem = shares;
        base.takeStartAmmo();
    }

    protected override void afterMuzzle() => useAmmo();

    public override void useAmmo(int amount)
    {
        if (shares) host.useAmmo(amount);
        else base.useAmmo(amount);
        showMagazine();
    }

    public override void reloadWeapon(float waitTimeAmount)
    {
        // Otherwise continueBurst would fire the rest of the burst once the reload is over.
        burst.stop();
        base.reloadWeapon(waitTimeAmount);
    }

    public override void checkRemainingAmmo()
    {
        if (shares) host.checkRemainAmmo();
        else base.checkRemainingAmmo();
        showMagazine();
    }

    public override void getAmmo(int amount)
    {
        if (shares) host.getAndUpdateAmmo(amount);
        else base.getAmmo(amount);
    }

    public override void getAndUpdateAmmo(int amount)
    {
        getAmmo(amount);
        showMagazine();
    }
}
