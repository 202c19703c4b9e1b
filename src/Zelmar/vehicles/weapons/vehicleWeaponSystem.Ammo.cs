/*
 * Counts the rounds in each weapon's magazine and reserve, moves them from one to the other after
 * the reload time, and takes in ammunition that is picked up. Each change to the weapon in hand is
 * sent on to the HUD through updateAmmo. setVehicleWeaponsComponents takes a magazine's capacity
 * from its first content, so it has to run before rounds are spent.
 */
using System.Collections;

namespace Zelmar;

/// <summary>Magazines and reserves. A reload fills the weapon that it was started for, whatever is in hand by then.</summary>
public partial class vehicleWeaponSystem
{
    public bool reloading => currentWeapon is { isReloading: true };

    public void useAmmo()
    {
        // Called once a muzzle, so one round left in a weapon with two muzzles ends at -1;
        // emptiness is therefore tested as zero or less.
        currentWeapon.clipSize--;
        updateAmmo();
    }

    public void updateAmmo()
    {
        // -1 tells the HUD that the reserve has no end.
        if (hudManager) hudManager.useAmmo(currentWeapon.clipSize, currentWeapon.infiniteAmmo ? -1 : currentWeapon.remainAmmo);
    }

    // ---- reloading

    public void autoReload() => reload(currentWeapon);

    void reload(vehicleWeapons weapon)
    {
        if (weapon == currentWeapon) changeWeaponLaserState(false);
        // A second request while the first still waits is dropped, or the magazine would be filled
        // twice.
        if (weapon.isReloading) return;
        if (weapon.remainAmmo > 0 || weapon.infiniteAmmo) StartRoutine(waitAndFill(weapon));
        else if (weapon == currentWeapon) playWeaponSoundEffect(hasAmmo: false);
    }

    IEnumerator waitAndFill(vehicleWeapons weapon)
    {
        weapon.isReloading = true;
        playOnce(weapon.reloadAudioElement);
        // The flag is cleared even if filling throws; left set, it would make reload refuse this
        // weapon from then on.
        try
        {
            yield return Wait.Seconds(weapon.reloadTime);
            checkRemainAmmo(weapon);
        }
        finally
        {
            weapon.isReloading = false;
        }
        if (weapon == currentWeapon) updateAmmo();
    }

    static void checkRemainAmmo(vehicleWeapons weapon)
    {
        if (weapon.infiniteAmmo) weapon.clipSize = weapon.ammoPerClip;
        else
        {
            if (weapon.removePreviousAmmoOnClip) weapon.clipSize = 0;
            // With room for 30, 12 loaded and 10 in reserve, 10 move over: 22 loaded, none left.
            // Had the old rounds been thrown away first, it would be 10 loaded.
            var taken = Math.Min(weapon.remainAmmo, weapon.ammoPerClip - weapon.clipSize);
            weapon.remainAmmo -= taken;
            weapon.clipSize += taken;
        }
        weapon.auxRemainAmmo = weapon.remainAmmo;
    }

    public void setVehicleWeaponsComponents()
    {
        foreach (var weapon in weapons)
        {
            // Capacity is read before startWithEmptyClip empties the magazine; the other way round
            // it would be 0.
            weapon.ammoPerClip = weapon.clipSize;
            if (weapon.weapon) weapon.weaponAnimation = weapon.weapon.GetComponent<ClipPlayer>();
            if (weapon.startWithEmptyClip) weapon.clipSize = 0;
            weapon.auxRemainAmmo = weapon.remainAmmo;
        }
    }

    // ---- ammunition that is picked up

    public void getAmmo(string ammoName, int amount)
    {
        if (weapons.Find(mounted => mounted.Name == ammoName) is not { } weapon) return;
        // Has to be read before the amount is added. Only a weapon with nothing at all reloads by
        // itself here; one with some reserve just gains rounds.
        var drained = weapon.remainAmmo == 0 && weapon.clipSize <= 0;
        weapon.remainAmmo += amount;
        weapon.auxRemainAmmo = weapon.remainAmmo;
        if (weapon == currentWeapon) updateAmmo();
        if (drained && weapon.autoReloadWhenClipEmpty) reload(weapon);
    }

    public bool checkIfWeaponIsAvailable(string weaponName) => weapons.Exists(weapon => takes(weapon, weaponName));
    public bool hasAmmoLimit(string weaponName) => weapons.Exists(weapon => takes(weapon, weaponName) && weapon.useAmmoLimit);
    public bool hasMaximumAmmoAmount(string weaponName) =>
        weapons.Exists(weapon => takes(weapon, weaponName) && hasMaximumAmmoAmount(weapon));

    public bool hasMaximumAmmoAmount(vehicleWeapons weaponToCheck)
    {
        if (!weaponToCheck.useAmmoLimit) return false;
        Log.Write(weaponToCheck.Name + " " + weaponToCheck.remainAmmo + " " + weaponToCheck.ammoLimit);
        return weaponToCheck.remainAmmo >= weaponToCheck.ammoLimit;
    }

    static bool takes(vehicleWeapons weapon, string ammoName) => weapon.enabled && weapon.Name == ammoName;

    /// <summary>
    /// These work on a second count of the reserve, which addAuxRemainAmmo raises without touching
    /// the real one. A finished reload or getAmmo sets it back to the real reserve.
    /// </summary>
    public bool canIncreaseRemainAmmo(vehicleWeapons weaponToCheck) => weaponToCheck.auxRemainAmmo < weaponToCheck.ammoLimit;
    public int ammoAmountToMaximumLimit(vehicleWeapons weaponToCheck) => weaponToCheck.ammoLimit - weaponToCheck.auxRemainAmmo;
    public void addAuxRemainAmmo(vehicleWeapons weaponToCheck, int amount) => weaponToCheck.auxRemainAmmo += amount;
}
