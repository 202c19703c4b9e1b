/*
 * Holds the character's weapon stats as plain numbers, and routes ammunition and wear to the
 * weapons in weaponsList, which keep their own rounds and durability. Ammunition handed in goes
 * through giveAmmo, which fills the weapon first and then refreshes its inventory slot. For a
 * weapon fed from the inventory the count flows the other way: the inventory's amount is copied
 * into the weapon. When a weapon runs dry, changeToNextWeaponWithAmmo either drops it or walks the
 * keys with loadedWeaponOnKey to find a loaded one. Calls about wear reach a weapon only while
 * checkDurabilityOnObjectEnabled is set.
 */
namespace Zelmar;

/// <summary>Ammunition and wear of the weapons, and the character's stats that enter every shot.</summary>
public partial class playerWeaponsManager
{
    /// <summary>
    /// Multipliers start at 1, the neutral factor, while extraDamageStat and magazineExtraSizeStat
    /// start at 0, the neutral addend. Despite its name, extraReloadSpeedStat starts at 1 like a
    /// multiplier.
    /// </summary>
    public float damageMultiplierStat = 1;
    public float extraDamageStat;
    public float spreadMultiplierStat = 1;
    /// <summary>Multiplies the time between shots.</summary>
    public float fireRateMultiplierStat = 1;
    public float extraReloadSpeedStat = 1;
    public int magazineExtraSizeStat;

    public bool useAmmoFromInventoryInAllWeapons;
    /// <summary>
    /// changeToNextWeaponWithAmmo does not look at this switch, so whoever calls that method has to
    /// decide whether a change is wanted.
    /// </summary>
    public bool changeToNextWeaponIfAmmoEmpty;
    /// <summary>The empty weapon is thrown away instead.</summary>
    public bool removeCurrentWeaponAsNotUsableIfAmmoEmptyEnabled;

    public bool checkDurabilityOnObjectEnabled;
    public bool useEventOnDurabilityEmptyOnMeleeWeapon;
    public EventList eventOnDurabilityEmptyOnMeleeWeapon = new();

    // ---- stats

    public float getDamageMultiplierStat() => damageMultiplierStat;
    public float getExtraDamageStat() => extraDamageStat;
    public float getSpreadMultiplierStat() => spreadMultiplierStat;
    public float getFireRateMultiplierStat() => fireRateMultiplierStat;
    public float getExtraReloadSpeedStat() => extraReloadSpeedStat;
    public int getMagazineExtraSizeStat() => magazineExtraSizeStat;

    /// <summary>
    /// These methods add to the present value, so several bonuses pile up: 1 raised by 0.2 and
    /// again by 0.3 gives 1.5. Nothing clamps the result.
    /// </summary>
    public void weaponStatIncreaseDamageMultiplierStat(float extraValue) => damageMultiplierStat += extraValue;
    public void weaponStatIncreaseExtraDamageStat(float extraValue) => extraDamageStat += extraValue;
    /// <summary>
    /// Subtracts, unlike its neighbours: a positive argument makes the multiplier smaller, so 1
    /// with 0.25 becomes 0.75.
    /// </summary>
    public void weaponStatDecreaseSpreadMultiplierStat(float extraValue) => spreadMultiplierStat -= extraValue;
    public void weaponStatIncreaseFireRateMultiplierStat(float extraValue) => fireRateMultiplierStat += extraValue;
    public void weaponStatIncreaseExtraReloadSpeedStat(float extraValue) => extraReloadSpeedStat += extraValue;
    /// <summary>
    /// The cast cuts the fraction off each call separately: 2.9 adds 2, and two calls with 0.5 add
    /// nothing.
    /// </summary>
    public void weaponStatIncreaseMagazineExtraSizeStat(float extraValue) => magazineExtraSizeStat += (int)extraValue;

    /// <summary>
    /// The initializers overwrite the value, so they belong before the increases; a bonus added
    /// earlier would be lost.
    /// </summary>
    public void initializeDamageMultiplierStatAmount(float newValue) => damageMultiplierStat = newValue;
    public void initializeExtraDamageStatAmount(float newValue) => extraDamageStat = newValue;
    public void initializeSpreadMultiplierStatAmount(float newValue) => spreadMultiplierStat = newValue;
    public void initializeFireRateMultiplierStatAmount(float newValue) => fireRateMultiplierStat = newValue;
    public void initializeExtraReloadSpeedStatAmount(float newValue) => extraReloadSpeedStat = newValue;
    public void initializeMagazineExtraSizeStatAmount(float newValue) => magazineExtraSizeStat = (int)newValue;

    // ---- ammunition handed in

    public bool hasAmmoLimit(string weaponName) =>
        weaponsList.Exists(weapon => isOwnedWithName(weapon, weaponName) && weapon.weaponSystemManager.hasAmmoLimit());

    /// <summary>
    /// False has two meanings here: the weapon has no maximum, or no weapon of that name is owned.
    /// </summary>
    public bool hasMaximumAmmoAmount(string weaponName) =>
        weaponsList.Exists(weapon => isOwnedWithName(weapon, weaponName) && weapon.weaponSystemManager.hasMaximumAmmoAmount());

    /// <summary>-1 when no such weapon is owned.</summary>
    public int getAmmoAmountToMaximumLimit(string weaponName)
    {
        // An owned weapon that is already full is answered by the weapon itself, so callers must
        // keep that answer apart from -1.
        var weapon = findOwned(weaponName);
        return weapon ? weapon.weaponSystemManager.ammoAmountToMaximumLimit() : -1;
    }

    /// <summary>The weapon need not be owned.</summary>
    public void AddAmmo(int amount, string weaponName)
    {
        // Looks the name up with getIKWeaponSystem rather than findOwned, which is what lets
        // ammunition reach a weapon before it is owned. An unknown name is ignored.
        var weapon = getIKWeaponSystem(weaponName);
        if (weapon) giveAmmo(weapon, amount);
    }

    /// <summary>
    /// With a pair in hand each weapon receives the full amount, not half of it: 30 gives 30 to the
    /// right and 30 to the left. Fractions are cut off.
    /// </summary>
    public void addAmmoToCurrentWeapon(float amount)
    {
        foreach (var weapon in weaponsInHand) giveAmmo(weapon, (int)amount);
    }

    /// <summary>
    /// Only enabled weapons are filled, each with the full amount.
    /// </summary>
    public void addAmmoForAllWeapons(float amount)
    {
        foreach (var weapon in weaponsList)
            if (weapon.weaponEnabled) giveAmmo(weapon, (int)amount);
    }

    /// <summary>
    /// The weapon has to be filled first, because the slot and updateAmmo are there to show the new
    /// count. Keys count from 1 and slots from 0, so the weapon on key 3 refreshes slot 2.
    /// </summary>
    void giveAmmo(IKWeaponSystem weapon, int amount)
    {
        weapon.weaponSystemManager.getAmmo(amount);
        if (playerInventoryManager) playerInventoryManager.updateQuickAccesSlotAmount(weapon.getWeaponSystemKeyNumber() - 1);
        updateAmmo();
    }

    /// <summary>
    /// Reaches the whole list, enabled or not, so a weapon picked up later already has the setting.
    /// </summary>
    public void enableOrDisableInfiniteAmmoOnAllWeapons(bool value)
    {
        foreach (var weapon in weaponsList) weapon.weaponSystemManager.setInfiniteAmmoValue(value);
        updateAmmo();
    }

    public void setKillInOneShootToAllWeaponsState(bool state)
    {
        foreach (var weapon in weaponsList) weapon.weaponSystemManager.setKillOneShotState(state);
    }

    // ---- ammunition kept in the inventory

    public bool isUseAmmoFromInventoryInAllWeaponsActive() => useAmmoFromInventoryInAllWeapons;

    /// <summary>
    /// Called again whenever the inventory's stock may have changed, it brings the weapons in hand
    /// back in step with it.
    /// </summary>
    public void checkIfWeaponUseAmmoFromInventory()
    {
        if (!isUsingWeapons()) return;
        foreach (var weapon in weaponsInHand) setWeaponRemainAmmoFromInventory(weapon.weaponSystemManager);
    }

    public void setWeaponRemainAmmoFromInventory(playerWeaponSystem weaponSystemToCheck)
    {
        // The weapon's own setting decides here, not useAmmoFromInventoryInAllWeapons; a weapon
        // with its own reserve is left untouched.
        if (!playerInventoryManager || !weaponSystemToCheck.isUseRemainAmmoFromInventoryActive()) return;
        var amount = playerInventoryManager.getInventoryObjectAmountByName(weaponSystemToCheck.getWeaponSystemAmmoName());
        // A negative amount from the inventory must not become a reserve: -1 is stored as 0, and
        // 45 stays 45.
        weaponSystemToCheck.setRemainAmmoAmount(Math.Max(amount, 0));
    }

    public void useAmmoFromInventory(string weaponName, int amountToUse)
    {
        if (playerInventoryManager) playerInventoryManager.useAmmoFromInventory(weaponName, amountToUse);
    }

    public void checkToUpdateInventoryWeaponAmmoText()
    {
        if (currentWeaponSystem) checkToUpdateInventoryWeaponAmmoTextByWeaponNumberKey(currentWeaponSystem.getWeaponNumberKey());
    }

    /// <summary>Keys count from 1, slots from 0.</summary>
    public void checkToUpdateInventoryWeaponAmmoTextByWeaponNumberKey(int currentWeaponNumberKey)
    {
        // The test for ammunition looks at the current weapon, even when the key passed in belongs
        // to another one.
        if (!weaponsLiveInInventory || !currentWeaponSystem || !currentWeaponSystem.weaponSettings.weaponUsesAmmo) return;
        if (playerInventoryManager.isShowWeaponSlotsAlwaysActive())
            playerInventoryManager.updateQuickAccesSlotAmount(currentWeaponNumberKey - 1);
    }

    // ---- running dry

    public void changeToNextWeaponWithAmmo()
    {
        // A pair is not replaced from here, and a change that is already running is not disturbed.
        if (usingDualWeapon || !currentIKWeapon || changingWeapon) return;

        // Dropping takes the place of the search. The arguments keep the drop from choosing a
        // successor of its own.
        if (removeCurrentWeaponAsNotUsableIfAmmoEmptyEnabled)
        {
            dropCurrentWeapon(currentIKWeapon, ignoreRagdollCollision: true, checkChangeToNextWeapon: true, dropOnlyWeaponMesh: true,
                justKeepWeaponWithoutChangeToNext: true);
            return;
        }

        // The search starts from the current key and goes upwards, and loadedWeaponOnKey judges
        // each key it visits. A negative index means nothing loaded was found; finding the current
        // weapon again means there is nothing to change to.
        var index = searchKeys(currentIKWeapon.getWeaponSystemKeyNumber(), upwards: true, loadedWeaponOnKey);
        if (index < 0 || weaponsList[index] == currentIKWeapon) return;

        var next = weaponsList[index];
        // Built before choose runs, so that the message names the weapon being left and not the
        // one coming in.
        var change = $"Ammo of the weapon {currentWeaponName} is over. Changing to";
        choose(index);
        if (next.weaponConfiguredAsDualWeapon)
        {
            Log.WriteIf(showDebugLog, $"{change} dual weapon {next.getWeaponSystemName()} and {next.linkedDualWeaponName}");
            checkIfChangeWeapon(isDroppingWeapon: false);
        }
        else
        {
            Log.WriteIf(showDebugLog, $"{change} weapon {next.getWeaponSystemName()}");
            beginChange();
        }
    }

    /// <summary>An empty half of a pair stands for its partner.</summary>
    int loadedWeaponOnKey(int key)
    {
        // Yields an index into weaponsList, or -1 if the key offers nothing loaded. The index may
        // belong to a weapon on another key: if the weapon at index 2 is empty and its linked
        // partner at index 5 has ammunition, the answer is 5. If both are empty, the loop goes on
        // to further weapons on the same key.
        for (var i = 0; i < weaponsList.Count; i++)
        {
            var weapon = weaponsList[i];
            if (!isOwnedWithKey(weapon, key)) continue;
            if (weapon.weaponSystemManager.hasAnyAmmo()) return i;

            var partner = weapon.weaponConfiguredAsDualWeapon ? getWeaponIndexByName(weapon.linkedDualWeaponName) : -1;
            if (partner >= 0 && weaponsList[partner].weaponSystemManager.hasAnyAmmo()) return partner;
        }
        return -1;
    }

    // ---- wear

    public bool isCheckDurabilityOnObjectEnabled() => checkDurabilityOnObjectEnabled;
    public void setCheckDurabilityOnObjectEnabledValueFromEditor(bool state) => checkDurabilityOnObjectEnabled = state;

    /// <summary>
    /// Null covers both cases, wear switched off and weapon not owned, so callers need just one
    /// test.
    /// </summary>
    IKWeaponSystem wearingWeapon(string weaponName) => checkDurabilityOnObjectEnabled ? findOwned(weaponName) : null;

    public void updateDurabilityAmountStateOnAllObjects()
    {
        if (!checkDurabilityOnObjectEnabled) return;
        foreach (var weapon in weaponsList)
            if (weapon.weaponEnabled) weapon.updateDurabilityAmountState();
    }

    public void updateDurabilityAmountStateOnObjectByName(string weaponName)
    {
        var weapon = wearingWeapon(weaponName);
        if (weapon) weapon.updateDurabilityAmountState();
    }

    /// <summary>-1 for a weapon that is not owned or does not wear.</summary>
    public float getDurabilityAmountStateOnObjectByName(string weaponName)
    {
        var weapon = wearingWeapon(weaponName);
        return weapon ? weapon.getDurabilityAmount() : -1;
    }

    public void initializeDurabilityValue(float newAmount, string weaponName)
    {
        var weapon = wearingWeapon(weaponName);
        if (weapon) weapon.initializeDurabilityValue(newAmount);
    }

    /// <summary>
    /// Uses getIKWeaponSystem instead of wearingWeapon, so a listed weapon can be repaired without
    /// being owned. Wear must still be switched on.
    /// </summary>
    public void repairObjectFully(string weaponName)
    {
        var weapon = getIKWeaponSystem(weaponName);
        if (checkDurabilityOnObjectEnabled && weapon) weapon.repairObjectFully();
    }

    /// <summary>
    /// Needs weapons mode, a weapon in use and a current weapon; otherwise the call does nothing.
    /// </summary>
    public void breakFullDurabilityOnCurrentWeapon()
    {
        if (checkDurabilityOnObjectEnabled && weaponsModeActive && isUsingWeapons() && currentIKWeapon)
            currentIKWeapon.breakFullDurabilityOnCurrentWeapon();
    }

    /// <summary>
    /// Checks the two switches but not the durability itself, so call it only once a melee weapon
    /// has worn out.
    /// </summary>
    public void checkEventOnEmptyDurability()
    {
        if (checkDurabilityOnObjectEnabled && useEventOnDurabilityEmptyOnMeleeWeapon) eventOnDurabilityEmptyOnMeleeWeapon.Invoke();
    }
}
