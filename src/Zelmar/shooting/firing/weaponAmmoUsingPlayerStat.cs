namespace Zelmar;

/// <summary>Lets a weapon feed on a stat of its owner: bind <see cref="useWeaponAmmo"/> to its fire event.</summary>
public class weaponAmmoUsingPlayerStat : Component
{
    public playerStatsSystem mainPlayerStatsSystem;
    public string statToUseName;
    public float amountToUsePerShoot;

    public void useWeaponAmmo()
    {
        if (mainPlayerStatsSystem) mainPlayerStatsSystem.usePlayerStat(statToUseName, amountToUsePerShoot);
    }
}
