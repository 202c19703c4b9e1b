/*
 * Looks up weapons by name, ammo or key, and keeps the choice of the current weapon consistent.
 * That choice lives in two places: a mark on the weapon itself, and the manager's references and
 * name, which getCurrentWeapon reads back from the marks. Whoever changes a mark alone must
 * therefore see to it that the references follow. With a pair in use the marks are ignored and the
 * two hand names decide. The inventory's slots are told afterwards, from the same names and keys.
 */
namespace Zelmar;

/// <summary>Finds weapons in the list and makes one of them current, without any movement.</summary>
public partial class playerWeaponsManager
{
    public void updateWeaponListCount() => weaponListCount = weaponsList.Count;
    /// <summary>
    /// Has to run after each change of currentIKWeapon, which pointAt takes care of.
    /// </summary>
    public void checkIfCurrentIkWeaponNotNull() => currentIKWeaponLocated = currentIKWeapon;
    /// <summary>
    /// Hands out the list itself, so a caller that adds or removes weapons changes the manager's
    /// own.
    /// </summary>
    public List<IKWeaponSystem> getPlayerWeaponList() => weaponsList;
    public playerWeaponSystem getCurrentWeaponSystem() => currentWeaponSystem;

    /// <summary>
    /// Counts anew on each call and refreshes weaponListCount on the way, so the answer can't be
    /// stale after a weapon was gained or lost.
    /// </summary>
    public int getNumberOfWeaponsAvailable()
    {
        updateWeaponListCount();
        var owned = 0;
        foreach (var weapon in weaponsList)
            if (weapon.weaponEnabled) owned++;
        return owned;
    }

    public bool checkIfWeaponsAvailable() => getNumberOfWeaponsAvailable() > 0;
    public bool moreThanOneWeaponAvailable() => getNumberOfWeaponsAvailable() > 1;
    public bool checkIfUsableWeaponsPrefabListActive() => useUsableWeaponPrefabInfoList && usableWeaponPrefabInfoList.Count > 0;

    // ---- by name: exact, and the first match counts

    public int getWeaponIndexByName(string weaponName)
    {
        // The loop runs on the stored count, which must match the list before it is used as a
        // bound.
        updateWeaponListCount();
        for (var i = 0; i < weaponListCount; i++)
            if (weaponsList[i].getWeaponSystemName() == weaponName) return i;
        return -1;
    }

    public IKWeaponSystem getIKWeaponSystem(string weaponName) =>
        getWeaponIndexByName(weaponName) is >= 0 and var index ? weaponsList[index] : null;

    public playerWeaponSystem getWeaponSystemByName(string weaponName) => firingOf(getIKWeaponSystem(weaponName));
    /// <summary>
    /// True for a weapon that is only listed; the two below also want it to be owned.
    /// </summary>
    public bool checkIfWeaponExists(string weaponName) => getWeaponIndexByName(weaponName) >= 0;
    public bool checkIfWeaponIsAvailable(string weaponName) => findOwned(weaponName);
    public bool checkIfWeaponEnabledByName(string weaponName) => findOwned(weaponName);

    public bool isPlayerUsingWeapon(string weaponNameToCheck) => usingDualWeapon
        ? weaponNameToCheck == currentRighWeaponName || weaponNameToCheck == currentLeftWeaponName
        : weaponNameToCheck == currentWeaponName;

    public string getWeaponNameByAmmoName(string ammoName)
    {
        foreach (var weapon in weaponsList)
        {
            // Null is turned into empty text because Equals is called on it. The comparison
            // ignores case, unlike the one for weapon names, and a weapon that isn't owned can
            // match too.
            var ownAmmo = weapon.getWeaponSystemAmmoName() ?? "";
            if (showDebugLog) Log.Write($"{ownAmmo} {ammoName}".ToLowerInvariant());
            if (ownAmmo.Equals(ammoName, StringComparison.OrdinalIgnoreCase)) return weapon.getWeaponSystemName();
        }
        return "";
    }

    IKWeaponSystem findOwned(string weaponName)
    {
        foreach (var weapon in weaponsList)
            if (isOwnedWithName(weapon, weaponName)) return weapon;
        return null;
    }

    static playerWeaponSystem firingOf(IKWeaponSystem weapon) => weapon ? weapon.weaponSystemManager : null;
    static bool isOwnedWithName(IKWeaponSystem weapon, string name) => weapon.weaponEnabled && weapon.getWeaponSystemName() == name;
    static bool isOwnedWithKey(IKWeaponSystem weapon, int key) => weapon.weaponEnabled && weapon.getWeaponSystemKeyNumber() == key;

    /// <summary>Goes once round the keys, beginning beside <paramref name="key"/>, until one of them has a weapon.</summary>
    /// <param name="indexOnKey">The place in the list of the weapon to take on a key, or -1.</param>
    int searchKeys(int key, bool upwards, Func<int, int> indexOnKey)
    {
        // The step comes before the test, so the starting key is tried last. With 10 slots, going
        // up from 9 tries 10, 1, 2 and so on to 9; a lone weapon thus finds itself. Math.Max
        // grants one try even with no slots.
        for (var tried = 0; tried < Math.Max(weaponsSlotsAmount, 1); tried++)
        {
            if (upwards) key = key < weaponsSlotsAmount ? key + 1 : 1;
            else key = key > 1 ? Math.Min(key - 1, weaponsSlotsAmount) : weaponsSlotsAmount;

            if (indexOnKey(key) is >= 0 and var index) return index;
        }
        return -1;
    }

    /// <summary>
    /// Several weapons may share a key; these two pick the first or the last by place in the list.
    /// Both return -1 for none, which searchKeys takes as a key to pass over.
    /// </summary>
    int firstOwnedOnKey(int key) => weaponsList.FindIndex(weapon => isOwnedWithKey(weapon, key));
    int lastOwnedOnKey(int key) => weaponsList.FindLastIndex(weapon => isOwnedWithKey(weapon, key));

    // ---- the current weapon

    /// <summary>Takes its references from the marks on the weapons, or from the names of a pair.</summary>
    public void getCurrentWeapon()
    {
        updateWeaponListCount();
        foreach (var weapon in weaponsList)
        {
            // A pair is recognised by name, whatever is marked. For a single weapon the loop
            // doesn't stop at the first mark, so with two marked weapons the later one would win;
            // selectOnly prevents that by clearing the others.
            if (usingDualWeapon || changingDualWeapon) readIfOfPair(weapon);
            else if (weapon.currentWeapon)
            {
                pointAt(weapon);
                currentWeaponName = weapon.getWeaponSystemName();
                if (!weapon.checkAttachmentsHUD()) setAttachmentPanelState(false);
            }
        }
    }

    void readIfOfPair(IKWeaponSystem weapon)
    {
        if (weapon.getWeaponSystemName() == currentRighWeaponName)
        {
            setRightWeapon(weapon);
            if (!weapon.checkAttachmentsHUD()) setRightWeaponAttachmentPanelState(false);
        }
        if (weapon.getWeaponSystemName() == currentLeftWeaponName)
        {
            setLeftWeapon(weapon);
            if (!weapon.checkAttachmentsHUD()) setLeftWeaponAttachmentPanelState(false);
        }
    }

    /// <summary>
    /// Moves the weapon, its firing part and the located flag together. currentWeaponName is left
    /// to the caller.
    /// </summary>
    void pointAt(IKWeaponSystem weapon)
    {
        currentIKWeapon = weapon;
        currentWeaponSystem = firingOf(weapon);
        checkIfCurrentIkWeaponNotNull();
    }

    static void unselect(IKWeaponSystem weapon)
    {
        if (weapon) weapon.setCurrentWeaponState(false);
    }

    /// <summary>
    /// Makes the weapon current. The one before is told first, because both may switch the same ability; all others hear nothing.
    /// </summary>
    void selectOnly(IKWeaponSystem chosen)
    {
        foreach (var weapon in weaponsList)
            if (weapon != chosen && weapon.currentWeapon) unselect(weapon);

        // The others have already lost their marks by now. A null or unlisted weapon therefore
        // leaves none marked, while choosedWeapon keeps its old index.
        var index = weaponsList.IndexOf(chosen);
        if (index < 0) return;
        choosedWeapon = index;
        chosen.setCurrentWeaponState(true);
    }

    /// <summary>Owned or not. An unknown name changes nothing.</summary>
    public void setWeaponByName(string weaponName)
    {
        // Takes the last match, where getWeaponIndexByName takes the first; this matters only if
        // two weapons share a name.
        var weapon = weaponsList.FindLast(each => each.getWeaponSystemName() == weaponName);
        if (!weapon) return;

        selectOnly(weapon);
        anyWeaponAvailable = true;
        pointAt(weapon);
        currentWeaponName = weaponName;
        Log.WriteIf(showDebugLog, $"current IK Weapon {weaponName}");
    }

    public void setWeaponByElement(IKWeaponSystem weaponToConfigure)
    {
        selectOnly(weaponToConfigure);
        // Reads the new mark back into the references. While a pair is in use it refreshes the two
        // hands instead, and currentIKWeapon stays as it was.
        getCurrentWeapon();
    }

    /// <summary>
    /// With nothing owned, Find gives null and selectOnly only clears marks. The references don't
    /// move here.
    /// </summary>
    public void setFirstWeaponAvailable() => selectOnly(weaponsList.Find(static weapon => weapon.weaponEnabled));

    /// <summary>Marks the owned weapon on the next key as current; the mark of the present one is the caller's affair.</summary>
    public bool setNextWeaponAvailableToIndex(int currentIndex)
    {
        updateWeaponListCount();
        if (currentIndex < 0 || currentIndex >= weaponListCount) return false;

        // The search ends on the key it began from, so an only weapon is found again and the
        // result is still true.
        var index = searchKeys(weaponsList[currentIndex].getWeaponSystemKeyNumber(), upwards: true, firstOwnedOnKey);
        if (index < 0) return false;

        // Sets mark and index but not currentIKWeapon; getCurrentWeapon has to follow before the
        // references are used.
        choosedWeapon = index;
        weaponsList[index].setCurrentWeaponState(true);
        Log.WriteIf(showDebugLog, $"The next weapon available is {weaponsList[index].getWeaponSystemName()}");
        return true;
    }

    // ---- the inventory's slots follow

    public void updateWeaponSlotInfo()
    {
        if (!weaponsLiveInInventory) return;
        playerInventoryManager.updateDualWeaponSlotInfo(currentRighWeaponName, currentLeftWeaponName);
        markChosenSlot();
    }

    public void updateSingleWeaponSlotInfo()
    {
        if (!weaponsLiveInInventory) return;
        playerInventoryManager.updateSingleWeaponSlotInfo(currentRighWeaponName, currentLeftWeaponName);
        markChosenSlot();
    }

    void markChosenSlot()
    {
        // First the key, then the icon, or the icon would show the slot of the weapon before.
        updateCurrentChoosedDualWeaponIndex();
        if (playerInventoryManager) playerInventoryManager.updateWeaponCurrentlySelectedIcon(chooseDualWeaponIndex, true);
    }

    public void updateCurrentChoosedDualWeaponIndex()
    {
        // With no weapon out the last chosen key stays, so the slot remains selected.
        if (isUsingWeapons() && leadingWeapon) chooseDualWeaponIndex = leadingWeapon.getWeaponSystemKeyNumber();
    }

    public void checkShowWeaponSlotsParentWhenWeaponSelected(int weaponSlotIndex)
    {
        if (weaponsLiveInInventory) playerInventoryManager.showWeaponSlotsParentWhenWeaponSelected(weaponSlotIndex);
    }

    void showSlotOf(IKWeaponSystem weapon) => checkShowWeaponSlotsParentWhenWeaponSelected(weapon.getWeaponSystemKeyNumber());
}
