/*
 * Passes questions and orders about the weapon's name, ammunition and wear on to
 * weaponSystemManager, without keeping a copy here. The overrides answer the base class, several
 * of them through this class's own public methods, so both routes give the same result. Wear is
 * guarded by the wears flag: for a weapon without durability the amount is a marker value and the
 * orders do nothing.
 */
namespace Zelmar;

// What the manager and the inventory ask of the weapon. The firing component knows the answers.
public partial class IKWeaponSystem
{
    public override bool isFireWeapon() => true;
    public override string getWeaponName() => getWeaponSystemName();
    public override string getAmmoText() => weaponSystemManager.getCurrentAmmoText();
    public override int getProjectilesInWeaponMagazine() => getProjectilesInMagazine();
    public override string getWeaponAmmoName() => getWeaponSystemAmmoName();
    public override void setWeaponRemainAmmoAmount(int newRemainAmmoAmount) => setRemainAmmoAmount(newRemainAmmoAmount);
    /// <summary>
    /// True means that the spare ammunition is counted by the inventory, as the firing component
    /// reports it.
    /// </summary>
    public override bool isWeaponUseRemainAmmoFromInventoryActive() => isUseRemainAmmoFromInventoryActive();

    /// <summary>The name by which everyone finds the weapon; its object's name doesn't count.</summary>
    public string getWeaponSystemName() => weaponSystemManager.getWeaponSystemName();
    public int getWeaponSystemKeyNumber() => weaponSystemManager.getWeaponNumberKey();

    public bool canWeaponMarkTargets() => weaponSystemManager.canMarkTargets;
    public bool canWeaponAutoShootOnTag() => weaponSystemManager.weaponSettings.autoShootOnTag;
    public bool canWeaponAvoidShootAtTag() => weaponSystemManager.weaponSettings.avoidShootAtTag;

    // ---- ammunition

    public string getWeaponSystemAmmoName() => weaponSystemManager.getWeaponSystemAmmoName();
    public int getProjectilesInMagazine() => weaponSystemManager.getProjectilesInMagazine();
    public bool isCurrentMagazineEmpty() => weaponSystemManager.isCurrentMagazineEmpty();
    public bool isRemainAmmoEmpty() => weaponSystemManager.isRemainAmmoEmpty();
    public bool isUseRemainAmmoFromInventoryActive() => weaponSystemManager.isUseRemainAmmoFromInventoryActive();
    public void setRemainAmmoAmount(int amount) => weaponSystemManager.setRemainAmmoAmount(amount);
    public void setInitialProjectilesInMagazine(int amount) => weaponSystemManager.setInitialProjectilesInMagazine(amount);

    // ---- wear

    bool wears => weaponSystemManager.useObjectDurability;

    /// <summary>-1 for a weapon that doesn't wear.</summary>
    public float getDurabilityAmount() => wears ? weaponSystemManager.getDurabilityAmount() : -1;
    /// <summary>
    /// Goes to weaponsManager instead of the firing component, and isn't guarded by wears, so it is
    /// passed on for a weapon without durability too.
    /// </summary>
    public void checkEventOnEmptyDurability() => weaponsManager.checkEventOnEmptyDurability();

    /// <summary>
    /// Without wear this returns silently, so callers needn't ask first whether the weapon has
    /// durability.
    /// </summary>
    public void updateDurabilityAmountState()
    {
        if (wears) weaponSystemManager.updateDurabilityAmountState();
    }

    /// <summary>
    /// The value is dropped when the weapon doesn't wear; getDurabilityAmount then still answers
    /// -1.
    /// </summary>
    public void initializeDurabilityValue(float newAmount)
    {
        if (wears) weaponSystemManager.initializeDurabilityValue(newAmount);
    }

    public void repairObjectFully()
    {
        if (wears) weaponSystemManager.repairObjectFully();
    }

    public void breakFullDurabilityOnCurrentWeapon()
    {
        if (wears) weaponSystemManager.breakFullDurabilityOnCurrentWeapon();
    }
}
