/*
 * Keeps the weapons mounted on a vehicle in one list, and offers the calls that switch them,
 * supply them and tell about the current one. Some questions take an entry of the list and others
 * a weapon's name, so names should be unique within a vehicle.
 */
namespace Zelmar;

/// <summary>The weapons mounted on a vehicle.</summary>
public partial class vehicleWeaponSystem : Component
{
    public List<vehicleWeapons> weapons = new();
    public bool weaponsEnabled;
    /// <summary>
    /// Separate from weaponsEnabled; setting one of the two fields does not change the other.
    /// </summary>
    public bool weaponsPaused;

    public void changeWeaponState(bool state) => NotBuilt.Yet();
    public void getCameraInfo(Transform cameraTransform, bool useRotationInput) => NotBuilt.Yet();
    public void getAmmo(string ammoName, int amount) => NotBuilt.Yet();
    public void setVehicleWeaponsComponents() => NotBuilt.Yet();
    public bool canIncreaseRemainAmmo(vehicleWeapons weaponToCheck) => NotBuilt.Yet<bool>();
    public int ammoAmountToMaximumLimit(vehicleWeapons weaponToCheck) => NotBuilt.Yet<int>();
    public void addAuxRemainAmmo(vehicleWeapons weaponToCheck, int amount) => NotBuilt.Yet();

    public string getCurrentWeaponName() => NotBuilt.Yet<string>();
    public int getCurrentWeaponClipSize() => NotBuilt.Yet<int>();
    public int getCurrentWeaponRemainAmmo() => NotBuilt.Yet<int>();

    /// <summary>One mounted weapon.</summary>
    public class vehicleWeapons
    {
        public string Name = "";
        /// <summary>
        /// Belongs to this weapon alone, where weaponsEnabled belongs to the whole system.
        /// </summary>
        public bool enabled;
    }

    public bool checkIfWeaponIsAvailable(string weaponName) => NotBuilt.Yet(false);
    public bool hasAmmoLimit(string weaponName) => NotBuilt.Yet(false);
    public bool hasMaximumAmmoAmount(string weaponName) => NotBuilt.Yet(false);
}
