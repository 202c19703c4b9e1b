namespace Zelmar;

/// <summary>Fires one firearm and counts its ammo.</summary>
public class playerWeaponSystem : Component
{
    public playerWeaponsManager weaponsManager;
    public Transform mainCameraTransform;

    public bool canIncreaseRemainAmmo() => NotBuilt.Yet<bool>();
    public int ammoAmountToMaximumLimit() => NotBuilt.Yet<int>();
    public void addAuxRemainAmmo(int amount) => NotBuilt.Yet();
}
