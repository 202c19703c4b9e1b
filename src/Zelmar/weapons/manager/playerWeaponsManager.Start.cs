/*
 * Prepares the weapons before the first frame and settles which one is current.
 * initializePlayerWeaponsValues has to run first: it parks the weapons and, depending on the
 * settings, makes them from templates or leaves ownership to the inventory. OnStart then picks a
 * current weapon, reads the cameras and hands owned weapons to the inventory. checkInitialWeapon
 * is a separate step that selects the weapon or pair to begin with and may draw it. These steps
 * share weaponsList, choosedWeapon and the current-weapon mark on each weapon.
 */
namespace Zelmar;

/// <summary>Parks the weapons on the body and chooses the one that the character begins with.</summary>
public partial class playerWeaponsManager
{
    /// <summary>Begin with the weapon named below; otherwise with the owned one on key 1.</summary>
    public bool startGameWithCurrentWeapon;
    /// <summary>
    /// Drawing also needs weaponsModeActive. If either is off, a single named weapon is still
    /// selected and its slot marked, but a pair is not set up at all.
    /// </summary>
    public bool drawInitialWeaponSelected = true;
    public bool startGameWithDualWeapons;
    /// <summary>
    /// Matters only together with startGameWithCurrentWeapon. checkInitialWeapon then returns
    /// without choosing, and the weapon picked in OnStart stays current.
    /// </summary>
    public bool startWithFirstWeaponAvailable;
    public string weaponToStartName;
    public string rightWeaponToStartName;
    public string leftWeaponToStartName;
    /// <summary>The names among which the first weapon is chosen.</summary>
    public string[] avaliableWeaponList = [];
    public int weaponToStartIndex;
    public int rightWeaponToStartIndex;
    public int leftWeaponToStartIndex;
    /// <summary>
    /// Keeps handOwnedWeaponsToInventory from handing over anything.
    /// </summary>
    public bool notActivateWeaponsAtStart;

    /// <summary>Weapons are made from these templates when they are first needed.</summary>
    public bool useUsableWeaponPrefabInfoList;
    public List<usableWeaponPrefabInfo> usableWeaponPrefabInfoList = new();

    public bool loadCurrentPlayerWeaponsFromSaveFile;
    public bool saveCurrentPlayerWeaponsToSaveFile;
    public bool loadWeaponAttachmentsInfoFromSaveFile;
    public bool saveWeaponAttachmentsInfoToSaveFile;

    public bool startInitialized;
    public bool initialWeaponChecked;

    /// <summary>
    /// The limit for the extra slot added in OnStart: 9 slots become 10, while 10 stay 10.
    /// </summary>
    const int numberKeys = 10;

    protected override void OnCreate() => updateWeaponListCount();

    protected override void OnStart()
    {
        // Must come first, since the lines below look for weapons that may not exist until the
        // templates have been copied.
        if (usedByAI) initializePlayerWeaponsValues();

        // With weapons available, the owned one on the lowest key becomes current. Otherwise
        // checkAndSetWeaponsAvailable makes its own search, which can also go by the mark of a
        // loaded game.
        anyWeaponAvailable = checkIfWeaponsAvailable();
        if (anyWeaponAvailable) setFirstWeaponWithLowerKeyNumber();
        else anyWeaponAvailable = checkAndSetWeaponsAvailable();
        readWeaponAndCameras();

        // the number keys are read from "0" on, so the highest key needs one more
        if (weaponsSlotsAmount < numberKeys) weaponsSlotsAmount++;
        if (storePickedWeaponsOnInventory) handOwnedWeaponsToInventory();
        if (!weaponCursorActive) enableOrDisableGeneralWeaponCursor(false);
    }

    void readWeaponAndCameras()
    {
        checkTypeView();
        if (anyWeaponAvailable)
        {
            // Fetched before the next line, which reads currentIKWeapon.
            getCurrentWeapon();
            getCurrentWeaponRotation(currentIKWeapon);
        }

        if (getMainCamera()) originalFov = mainCamera.FieldOfView;
        touchPlatform = touchJoystick.checkTouchPlatform();
        locateWeaponsCamera();
    }

    /// <summary>For tools that put a character into one of the views before it runs.</summary>
    public void getPlayerWeaponsManagerComponents(bool isFirstPerson)
    {
        getComponents();
        anyWeaponAvailable = checkAndSetWeaponsAvailable();
        readWeaponAndCameras();
    }

    void handOwnedWeaponsToInventory()
    {
        // The inventory manager is created even if nothing is handed over afterwards, because this
        // comes before the early return.
        if (!mainInventoryListManager)
            ZLM_Utils.instantiateMainManagerOnSceneWithType(mainInventoryManagerName, typeof(inventoryListManager));
        if (notActivateWeaponsAtStart || !playerInventoryManager) return;

        // by index, since handing a weapon to the inventory may add weapons to the list
        for (var i = 0; i < weaponsList.Count; i++)
        {
            var currentIKWeaponToCheck = weaponsList[i];
            if (!currentIKWeaponToCheck.weaponEnabled) continue;

            var weaponName = currentIKWeaponToCheck.getWeaponSystemName();
            // The entry is null both when no catalog is in the scene and when the catalog does not
            // know the name. Such a weapon is skipped with a warning and the rest still go
            // through.
            var entry = findCatalog() ? mainInventoryListManager.getInventoryInfoFromName(weaponName) : null;
            if (entry == null)
            {
                Log.Warning($"The weapon {weaponName} of {Name} is not in the inventory catalog");
                continue;
            }
            entry.amount = 1;
            playerInventoryManager.tryToPickUpObject(entry);
        }
    }

    /// <summary>
    /// Searches the scene while the reference is empty and keeps what it finds. Returns false if
    /// there is no catalog.
    /// </summary>
    bool findCatalog()
    {
        if (!mainInventoryListManager) mainInventoryListManager = SceneObject.FindComponent<inventoryListManager>();
        return mainInventoryListManager;
    }

    /// <summary>Before the first frame: an AI does it by itself, for a player whoever loads the character does.</summary>
    public void initializePlayerWeaponsValues()
    {
        // Reads the resting poses of the weapons root, which placeWeaponsRoot applies two lines
        // on.
        getComponents();
        var firstPerson = isFirstPersonActive();
        placeWeaponsRoot(firstPerson);

        // Destroyed weapons go first, since the loops below use every entry without a check.
        weaponsList.RemoveAll(static weapon => !weapon);
        updateWeaponListCount();
        foreach (var weapon in weaponsList) park(weapon, firstPerson);
        updateCanMoveValue();

        if (storePickedWeaponsOnInventory)
        {
            // none is owned yet: the inventory gives him those that it equips
            foreach (var weapon in weaponsList) weapon.setWeaponEnabledState(false);
        }
        else if (useUsableWeaponPrefabInfoList)
        {
            // Templates whose weapon exists already are passed over. The new ones arrive as not
            // owned, so the next line enables the whole list, and then the keys are numbered.
            foreach (var info in usableWeaponPrefabInfoList) instantiateWeaponInRunTime(info.Name);
            foreach (var weapon in weaponsList) weapon.setWeaponEnabledState(true);
            numberWeaponsInListOrder();
        }
    }

    /// <summary>
    /// Keys count from 1: the weapon at index 0 gets key 1, which is the key
    /// startWithWeaponOnFirstKey looks for.
    /// </summary>
    void numberWeaponsInListOrder()
    {
        for (var i = 0; i < weaponsList.Count; i++) weaponsList[i].weaponSystemManager.setNumberKey(i + 1);
    }

    /// <summary>
    /// The first pass finds the lowest key among enabled weapons, the second marks its holder and
    /// clears the mark on the others. With keys 3 and 2 enabled and key 1 not, the lowest is 2. If
    /// two weapons match it, choosedWeapon ends on the later one.
    /// </summary>
    public void setFirstWeaponWithLowerKeyNumber()
    {
        var lowestKey = int.MaxValue;
        foreach (var weapon in weaponsList)
            if (weapon.weaponEnabled) lowestKey = Math.Min(lowestKey, weapon.getWeaponSystemKeyNumber());

        for (var i = 0; i < weaponsList.Count; i++)
        {
            var hasLowestKey = isOwnedWithKey(weaponsList[i], lowestKey);
            weaponsList[i].setCurrentWeaponState(hasLowestKey);
            if (hasLowestKey) choosedWeapon = i;
        }
    }

    /// <summary>
    /// Takes the weapon marked as current when a saved game is loaded, otherwise the first enabled
    /// one. If none fits it returns false and changes nothing.
    /// </summary>
    public bool checkAndSetWeaponsAvailable()
    {
        var index = weaponsList.FindIndex(weapon => loadCurrentPlayerWeaponsFromSaveFile ? weapon.currentWeapon : weapon.weaponEnabled);
        if (index < 0) return false;

        weaponsList[index].setCurrentWeaponState(true);
        choosedWeapon = index;
        return true;
    }

    /// <summary>
    /// The cases are tried in this order, so startWithFirstWeaponAvailable wins over a pair, and a
    /// pair over a single name.
    /// </summary>
    public void checkInitialWeapon()
    {
        updateWeaponListCount();
        if (!startGameWithCurrentWeapon) startWithWeaponOnFirstKey();
        else if (startWithFirstWeaponAvailable) return;
        else if (startGameWithDualWeapons) startWithPair();
        else startWithNamedWeapon();
    }

    /// <summary>
    /// Selects the weapon and marks its slot, but does not draw it. Nothing is done once
    /// initialWeaponChecked is set.
    /// </summary>
    void startWithWeaponOnFirstKey()
    {
        if (initialWeaponChecked) return;
        foreach (var weapon in weaponsList)
        {
            if (!isOwnedWithKey(weapon, 1)) continue;
            setWeaponToStartGame(weapon.getWeaponSystemName());
            getCurrentWeaponRotation(currentIKWeapon);
            markChosenSlot();
        }
    }

    void startWithNamedWeapon()
    {
        if (avaliableWeaponList.Length == 0) return;
        // With an inventory, the named weapon may not have been given to the character, and then
        // it must not be selected.
        if (storePickedWeaponsOnInventory && !checkIfWeaponEnabledByName(weaponToStartName)) return;

        setWeaponToStartGame(weaponToStartName);
        getCurrentWeaponRotation(currentIKWeapon);
        if (drawInitialWeaponSelected && weaponsModeActive) drawOrKeepWeapon(true);
        else markChosenSlot();
    }

    void startWithPair()
    {
        // A pair needs two available names, so a list of one ends here.
        if (avaliableWeaponList.Length <= 1 || !drawInitialWeaponSelected || !weaponsModeActive) return;

        changeDualWeapons(rightWeaponToStartName, leftWeaponToStartName);
        getCurrentWeaponRotation(currentRightIKWeapon);
        updateWeaponSlotInfo();
    }

    public void setWeaponToStartGame(string weaponName) => setWeaponByName(weaponName);
}

/// <summary>The template of a whole weapon, under the name by which it is asked for.</summary>
public class usableWeaponPrefabInfo
{
    public string Name;
    /// <summary>
    /// It must carry the parts that missingPartOf asks for, or its copy is refused with a warning.
    /// It is copied and not used itself.
    /// </summary>
    public SceneObject usableWeaponPrefab;
}
