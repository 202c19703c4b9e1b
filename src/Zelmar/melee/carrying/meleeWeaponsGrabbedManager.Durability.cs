/*
 * Answers questions about wear and passes on changes to it, finding the weapon or shield by name
 * first. wears and shieldWears do the finding and give null when wear is switched off or the
 * object is missing, so that calls for such names do nothing or return -1. The wear of a dropped
 * weapon is remembered apart from the list, because its entry may be gone by the time it is asked
 * for; dropFromInventory fills those fields.
 */
namespace Zelmar;

/// <summary>The wear of weapons and shields, as the inventory asks for it: by name. -1 is "does not wear".</summary>
public partial class meleeWeaponsGrabbedManager
{
    /// <summary>The wear of the weapon dropped last. The inventory asks for it once, when it makes that weapon's pickup.</summary>
    bool lastDroppeWeaponDurabilityStored;
    float lastDroppedWeaponDurabilityValue;
    string lastDroppedWeaponName;

    /// <summary>
    /// Weapons wear as soon as either check is on, while shields depend on the blocking one alone.
    /// </summary>
    bool durabilityOn => melee && (melee.checkDurabilityOnAttackEnabled || melee.checkDurabilityOnBlockEnabled);
    bool shieldDurabilityOn => melee && melee.checkDurabilityOnBlockEnabled;
    meleeShieldObjectSystem currentShield => currentShieldGrabbedInfo?.mainMeleeShieldObjectSystem;

    /// <summary>
    /// The assigned object itself is the answer, turned into a bool: it is true only if a weapon
    /// was found.
    /// </summary>
    bool wears(string weaponName, out grabPhysicalObjectMeleeAttackSystem weapon) =>
        weapon = durabilityOn ? getWeaponGrabbedByName(weaponName) : null;

    bool shieldWears(string shieldName, out meleeShieldObjectSystem shield) => shield = shieldDurabilityOn
        ? shieldGrabbedInfoList.Find(entry => entry.Name == shieldName && entry.shieldStored)?.mainMeleeShieldObjectSystem
        : null;

    public void updateDurabilityAmountStateOnAllObjects()
    {
        // copies of the lists, since a weapon that turns out to be worn out may be taken from its list
        foreach (var entry in stored.ToArray())
            if (durabilityOn && entry.weapon) entry.weapon.updateDurabilityAmountState();
        // Shields are updated only while carried; the weapons above need no more than an existing
        // object.
        foreach (var entry in shieldGrabbedInfoList.ToArray())
            if (entry.carryingShield && shieldWears(entry.Name, out var shield)) shield.updateDurabilityAmountState();
    }

    // ---- weapons

    public float getDurabilityAmountStateOnObjectByName(string weaponName)
    {
        if (!durabilityOn) return -1;
        var justDropped = lastDroppeWeaponDurabilityStored && weaponName == lastDroppedWeaponName;
        // The first question uses up the memory, whatever name it asks for. After a sword is
        // dropped at 35, asking for the sword gives 35 once; the next question looks in the list.
        lastDroppeWeaponDurabilityStored = false;
        return justDropped ? lastDroppedWeaponDurabilityValue : wears(weaponName, out var weapon) ? weapon.getDurabilityAmount() : -1;
    }

    public void updateDurabilityAmountStateOnObjectByName(string weaponName)
    {
        if (wears(weaponName, out var weapon)) weapon.updateDurabilityAmountState();
    }

    public void initializeDurabilityValue(float newAmount, string weaponName)
    {
        if (wears(weaponName, out var weapon)) weapon.initializeDurabilityValue(newAmount);
    }

    public void repairObjectFully(string weaponName)
    {
        if (wears(weaponName, out var weapon)) weapon.repairObjectFully();
    }

    public void breakFullDurabilityOnCurrentWeapon()
    {
        // The weapon comes from the fighting component, not from the list, so it may be one
        // without an entry.
        if (characterIsCarryingWeapon() && durabilityOn) melee.currentMeleeWeapon.breakFullDurabilityOnCurrentWeapon();
    }

    // ---- shields

    public float getDurabilityAmountStateOnObjectShieldByName(string shieldName) =>
        shieldWears(shieldName, out var shield) ? shield.getDurabilityAmount() : -1;

    public void initializeDurabilityValueOnShield(float newAmount, string shieldName)
    {
        if (shieldWears(shieldName, out var shield)) shield.initializeDurabilityValue(newAmount);
    }

    public void repairObjectShieldFully(string shieldName)
    {
        if (shieldWears(shieldName, out var shield)) shield.repairObjectFully();
    }

    public void breakFullDurabilityOnCurrentShield()
    {
        // A shield breaks only while characterIsCarryingWeapon also holds and the shield has its
        // wear component.
        if (characterIsCarryingWeapon() && shieldDurabilityOn && currentShield) currentShield.breakFullDurabilityOnCurrentWeapon();
    }

    /// <summary>True when the current shield is worn out.</summary>
    public bool checkDurabilityOnBlockWithShield(float extraMultiplier) =>
        currentShield && currentShield.checkDurabilityOnBlockWithShield(extraMultiplier);
}
