/*
 * Keeps the list of melee weapons a character has, and decides when one is drawn or holstered as
 * the weapon mode goes on and off. While the mode is on, every frame reads the number keys and
 * then settles the starting shield and weapon, until each is marked as checked. Entries in the
 * list refer by name to a catalog of templates, from which their objects are made. An entry can
 * therefore exist before its object does, and instantiateStoredWeapons has to run before such an
 * entry can be put to use. The count of carried weapons is cached, and must be refreshed after the
 * list changes.
 */
namespace Zelmar;

/// <summary>
/// The melee weapons and shields that a character carries, by name. This file has the lists, the mode, the number keys and what one
/// starts with.
/// </summary>
public partial class meleeWeaponsGrabbedManager : Component
{
    /// <summary>New things wait out of sight until a hand takes them.</summary>
    static readonly Vector3 backstage = Vector3.Up * 1000;

    /// <summary>
    /// One entry of the list. It can stand without an object, as it does between being added by
    /// name and instantiateStoredWeapons, so weaponStored has to be tested before use.
    /// </summary>
    public class meleeWeaponGrabbedInfo
    {
        public string Name = "";
        public bool weaponInstantiated;
        /// <summary>Inactive while it is holstered.</summary>
        public SceneObject weaponStored;
        public bool canBeSpawnedInfiniteTimes;
        /// <summary>In the hand, or being drawn.</summary>
        public bool isCurrentWeapon;
        /// <summary>The character owns it.</summary>
        public bool carryingWeapon;
        public int weaponPrefabIndex;
        public bool hideWeaponMeshWhenNotUsed;
        public bool objectThrown;
        /// <summary>Its copy on the body.</summary>
        public SceneObject weaponMesh;

        /// <summary>
        /// Looked up anew at each read, so it follows weaponStored when that changes, and is null
        /// while there is no object.
        /// </summary>
        internal grabPhysicalObjectMeleeAttackSystem weapon =>
            weaponStored ? weaponStored.GetComponent<grabPhysicalObjectMeleeAttackSystem>() : null;
    }

    public class meleeWeaponPrefabInfo
    {
        public string Name = "";
        public SceneObject weaponPrefab;
        /// <summary>Its place in the catalog, by which saved games know it.</summary>
        public int weaponPrefabIndex;
    }

    public bool meleeWeaponsGrabbedManagerEnabled = true;
    public bool storeEachGrabbedWeapon;
    public bool storeOnlyOneWeapon;
    public bool canSpawnAnyWeaponStoredInfiniteTimes;
    /// <summary>The weapons live in the inventory, and its quick slots take the number keys.</summary>
    public bool storePickedWeaponsOnInventory;
    public bool drawWeaponAtStartIfFoundOnInitializingInventory;
    public bool numberKeysToChangeBetweenMeleeWeaponsEnabled = true;
    public bool dropThrownWeaponIfChangingToAnotherWeaponEnabled;
    public bool overrideOptionToHideWeaponMeshWhenNotUsed, hideWeaponMeshWhenNotUsed;

    // ---- at the start
    public bool startGameWithWeapon;
    public string weaponNameToStartGame = "";
    public bool startGameWithListOfWeapons;
    public List<string> listOfWeaponsToStart = new();
    public bool startWithRandomWeapon, startWithRandomWeaponFromListOfWeaponsToStart;
    public bool startWithWeaponOnlyIfAlreadyAvailable;
    public bool drawWeaponAtStartIfConfiguredExternally;

    public List<meleeWeaponGrabbedInfo> meleeWeaponGrabbedInfoList = new();
    public List<meleeWeaponPrefabInfo> meleeWeaponPrefabInfoList = new();

    public bool useEventsOnStateChange;
    public EventList eventOnStateActive = new();
    public EventList eventOnStateDeactivate = new();
    public bool useEventOnWeaponStolen;
    public EventList eventOnWeaponStolen = new();
    public bool saveCurrentMeleeWeaponListToSaveFile = true;
    public bool showDebugPrint;

    public SceneObject playerGameObject;
    public playerInputManager playerInput;
    public grabObjects mainGrabObjects;
    public grabbedObjectMeleeAttackSystem mainGrabbedObjectMeleeAttackSystem;
    public inventoryManager mainInventoryManager;

    public bool meleeWeaponsGrabbedManagerActive;
    /// <summary>
    /// A cached count that readNumberKeys relies on; getCurrentNumberOfWeaponsAvailable refreshes
    /// it.
    /// </summary>
    public int currentNumberOfWeaponsAvailable;
    /// <summary>The place in the list of the weapon that is drawn when none is asked for.</summary>
    public int currentWeaponIndex;
    public bool currentMeleeWeaponSheathedOrCarried;
    /// <summary>A saved game brings its own list of weapons, in place of those to start with.</summary>
    public bool isLoadingGame;
    /// <summary>
    /// While startGameWithWeapon is set and this is not, switching the mode on draws nothing,
    /// because the starting weapon is still to come from OnFrame.
    /// </summary>
    public bool startWithWeaponChecked;
    /// <summary>The next switching on draws nothing.</summary>
    public bool drawMeleeWeaponsPaused;

    List<meleeWeaponGrabbedInfo> stored => meleeWeaponGrabbedInfoList;
    grabbedObjectMeleeAttackSystem melee => mainGrabbedObjectMeleeAttackSystem;
    /// <summary>
    /// Falls back on the object that holds mainGrabObjects, so one of the two must be set before
    /// this is read.
    /// </summary>
    SceneObject character => playerGameObject ? playerGameObject : mainGrabObjects.SceneObject;
    /// <summary>
    /// Null unless weapons are kept in the inventory, so a test of this covers both the option and
    /// the reference.
    /// </summary>
    inventoryManager inventory => storePickedWeaponsOnInventory ? mainInventoryManager : null;
    bool holdsWeapon => melee && melee.carryingObject;

    /// <summary>
    /// Gives the first entry with that name, or null. If two entries share a name, the later one is
    /// not reached this way.
    /// </summary>
    meleeWeaponGrabbedInfo find(string weaponName) => stored.Find(entry => entry.Name == weaponName);

    protected override void OnStart()
    {
        getCurrentNumberOfWeaponsAvailable();
        if (mainGrabObjects) playerGameObject = character;
    }

    protected override void OnFrame()
    {
        // Nothing below runs while the mode is off, so a starting weapon waits until the mode is
        // first switched on.
        if (!meleeWeaponsGrabbedManagerActive || !melee) return;
        readNumberKeys();
        if (!startWithShieldChecked) checkStartShield();
        if (!startWithWeaponChecked) checkStartWeapon();
    }

    // ---- the mode

    public void enableOrDisableMeleeWeaponsGrabbedManager(bool state)
    {
        // Asking for the state that already holds does nothing, so the events below fire once for
        // each real change.
        if (!meleeWeaponsGrabbedManagerEnabled || meleeWeaponsGrabbedManagerActive == state || !melee) return;
        meleeWeaponsGrabbedManagerActive = state;
        // The hand is emptied before the events and the inventory hear of the change, so they find
        // the weapons already put away.
        if (!state) emptyHand();
        else if (!drawMeleeWeaponsPaused && (!startGameWithWeapon || startWithWeaponChecked) && !holdsWeapon)
        {
            // Reached with an empty hand, no pause and no starting weapon pending. A weapon
            // already held is left as it is.
            checkWeaponByNumber(indexToDraw);
            // The hand is tested again because the attempt to draw may have left it empty, and the
            // index because the name is read from that place in the list.
            if (holdsWeapon && currentWeaponIndex < stored.Count) updateQuickAccesSlotOnInventory(getCurrentWeaponActiveName());
        }

        if (useEventsOnStateChange) (state ? eventOnStateActive : eventOnStateDeactivate).Invoke();
        if (inventory) inventory.checkToEnableOrDisableQuickAccessSlotsParentOutOfInventoryFromMeleeWeaponsMode(state);
        // The pause is cleared by any real change, off as well as on, so it should be set just
        // before the switching on that it is meant for.
        drawMeleeWeaponsPaused = false;
        if (!state) currentMeleeWeaponSheathedOrCarried = false;
    }

    /// <summary>Holsters what is in the hand. A thrown weapon is given up, and stays where it lies.</summary>
    void emptyHand()
    {
        // A draw that is still waiting is stopped first, or it could fill the hand again after it
        // has been emptied.
        StopRoutine(drawAfterKeepCoroutine);
        if (melee.objectThrown) mainGrabObjects.dropObject();
        for (var i = 0; i < stored.Count; i++)
        {
            if (stored[i].isCurrentWeapon) keepWeapon(i);
            // Cleared on all entries, so that a weapon whose drawing had merely begun does not go
            // on counting as current.
            stored[i].isCurrentWeapon = false;
        }
    }

    // ---- number keys

    void readNumberKeys()
    {
        // With the inventory in charge the keys belong to its quick slots, and reading them here
        // too would answer one key twice.
        if (storePickedWeaponsOnInventory || !numberKeysToChangeBetweenMeleeWeaponsEnabled || !playerInput) return;
        // No change of weapon while a thrown one is on its way, while weapon input is refused, or
        // in the middle of an action.
        if (melee.isObjectThrownTravellingToTarget() || !melee.canUseWeaponsInput() || melee.isActionActive()) return;
        inputSetWeaponByIndex(playerInput.checkNumberInput(currentNumberOfWeaponsAvailable + 1));
    }

    /// <summary>1 is the first weapon, and 0 the tenth.</summary>
    public void inputSetWeaponByIndex(int currentNumberInput)
    {
        // A negative number stands for no key. The count is taken afresh here, so a call from
        // elsewhere does not depend on the cached one.
        if (currentNumberInput < 0 || getCurrentNumberOfWeaponsAvailable() == 0 || !isGrabObjectsEnabled()) return;
        // Key 3 gives place 2 in the list, and key 0 gives place 9.
        checkWeaponByNumber(currentNumberInput == 0 ? 9 : currentNumberInput - 1);
    }

    // ---- the start

    void checkStartWeapon()
    {
        // Called every frame until startWithWeaponChecked is set. Returning early leaves it unset,
        // so a starting weapon waits for grabbing to be enabled, and
        // drawWeaponAtStartIfConfiguredExternally may still be turned on later.
        if (startGameWithWeapon)
        {
            if (!isGrabObjectsEnabled()) return;
            // A hand that is already full keeps its weapon, and the start still counts as done.
            if (!holdsWeapon) drawStartWeapon();
        }
        else if (!drawWeaponAtStartIfConfiguredExternally) return;
        else if (isGrabObjectsEnabled() && !holdsWeapon && stored.Count > 0)
        {
            // Set up from outside, the start takes the first entry of the list and gets a single
            // attempt, since the flag below is set whatever comes of it.
            checkMeleeWeaponToUse(stored[0].Name, checkIfWeaponNotFound: false);
            Log.WriteIf(showDebugPrint, "checking to draw weapon when starting game and checking for grabbed object list");
        }
        startWithWeaponChecked = true;
    }

    void drawStartWeapon()
    {
        // This comes before the random choice, which may pick from the very entries added here.
        // When a game is being loaded its own list is used instead.
        if (startGameWithListOfWeapons && !isLoadingGame) setInitialWeaponsList();
        if (startWithRandomWeapon)
        {
            var names = startWithRandomWeaponFromListOfWeaponsToStart
                ? stored.ConvertAll(static entry => entry.Name)
                : meleeWeaponPrefabInfoList.ConvertAll(static entry => entry.Name);
            // The choice overwrites the configured name. With nothing to choose from, the name
            // becomes empty and the test below skips the draw.
            weaponNameToStartGame = names.Count > 0 ? names[drawIndex(names.Count)] : "";
        }
        if (!string.IsNullOrEmpty(weaponNameToStartGame))
            checkMeleeWeaponToUse(weaponNameToStartGame, startWithWeaponOnlyIfAlreadyAvailable);
    }

    /// <summary>The last of several is never drawn.</summary>
    static int drawIndex(int count) => Chance.Range(0, count - 1);

    public void setInitialWeaponsList()
    {
        // Names that the catalog does not know are passed over without a warning. The new entries
        // have no object until the call below.
        foreach (var name in listOfWeaponsToStart)
            if (getWeaponPrefabByName(name) is { } known) stored.Add(new() { Name = name, weaponPrefabIndex = known.weaponPrefabIndex });
        instantiateStoredWeapons();
    }

    /// <summary>Gives every entry its object, holstered. Also for a list that has just been loaded.</summary>
    public void instantiateStoredWeapons()
    {
        // Does nothing while grabbing is disabled, so entries stay without objects until a later
        // call.
        if (!isGrabObjectsEnabled()) return;
        foreach (var entry in stored)
        {
            entry.weaponInstantiated = true;
            // An entry that has its object keeps it, so calling this again makes no second copy.
            // Names missing from the catalog get no object.
            if (entry.weaponStored || getWeaponPrefabByName(entry.Name) is not { } known) continue;
            entry.weaponStored = make(known.weaponPrefab);
            // Taken from the catalog again, so a loaded entry follows the catalog's present
            // numbering.
            entry.weaponPrefabIndex = known.weaponPrefabIndex;
            entry.carryingWeapon = true;
            showCopy(entry, true);
            entry.weaponStored.SetActive(false);
        }
        // The loop may have turned entries into carried ones, and the number keys use the cached
        // count.
        getCurrentNumberOfWeaponsAvailable();
    }

    static SceneObject make(SceneObject template) => SceneObject.Instantiate(template, backstage, Quaternion.Identity);

    // ---- the catalog

    public meleeWeaponPrefabInfo getWeaponPrefabByName(string weaponName) =>
        meleeWeaponPrefabInfoList.Find(entry => entry.Name == weaponName);
    public bool checkIfCanUseMeleeWeaponPrefabByName(string weaponName) => getWeaponPrefabByName(weaponName) != null;

    /// <summary>
    /// The same search as getWeaponPrefabByName, but a miss is logged. It still returns null then,
    /// which the caller has to handle.
    /// </summary>
    meleeWeaponPrefabInfo findInCatalogOrWarn(string weaponName)
    {
        var known = getWeaponPrefabByName(weaponName);
        if (known == null)
            Log.Warning($"WARNING: melee weapon prefab with the name {weaponName} not found, " +
                "make sure to configure a weapon with that info.");
        return known;
    }

    /// <summary>
    /// A known name keeps the template it has; a new one is taken up only where that is empty. An
    /// unknown name is added at the end: with three entries in the catalog it gets index 3. Numbers
    /// match places only as long as entries are not removed or reordered.
    /// </summary>
    public void addNewMeleeWeaponPrefab(SceneObject newWeaponPrefab, string newWeaponName)
    {
        if (!newWeaponPrefab) return;
        var known = getWeaponPrefabByName(newWeaponName);
        if (known == null)
            meleeWeaponPrefabInfoList.Add(known = new() { Name = newWeaponName, weaponPrefabIndex = meleeWeaponPrefabInfoList.Count });
        if (!known.weaponPrefab) known.weaponPrefab = newWeaponPrefab;
    }

    // ---- plain access

    public int getCurrentNumberOfWeaponsAvailable()
    {
        // Counts what is carried, not the length of the list: three entries, one of them not
        // carried, give 2.
        currentNumberOfWeaponsAvailable = 0;
        foreach (var entry in stored)
            if (entry.carryingWeapon) currentNumberOfWeaponsAvailable++;
        return currentNumberOfWeaponsAvailable;
    }

    public void checkEventOnWeaponStolen()
    {
        if (useEventOnWeaponStolen) eventOnWeaponStolen.Invoke();
    }

    /// <summary>
    /// Entries without an object are skipped, so the result can be null even when
    /// isWeaponInGrabbedInfoList says yes.
    /// </summary>
    public grabPhysicalObjectMeleeAttackSystem getWeaponGrabbedByName(string weaponName) =>
        stored.Find(entry => entry.Name == weaponName && entry.weaponStored)?.weapon;

    /// <summary>
    /// Goes by the isCurrentWeapon flag, so it is empty when no entry is in the hand or being
    /// drawn.
    /// </summary>
    public string getCurrentWeaponName() => stored.Find(static entry => entry.isCurrentWeapon)?.Name ?? "";
    /// <summary>
    /// Goes by currentWeaponIndex instead, so it can name a weapon that is holstered. An index
    /// outside the list gives an empty name.
    /// </summary>
    public string getCurrentWeaponActiveName() => stored.ElementAtOrDefault(currentWeaponIndex)?.Name ?? "";
    public bool isWeaponInGrabbedInfoList(string weaponName) => find(weaponName) != null;
    /// <summary>
    /// A weapon in the hand does not count while the mode is off.
    /// </summary>
    public bool characterIsCarryingWeapon() => meleeWeaponsGrabbedManagerActive && holdsWeapon;
    public Transform getCurrentGrabbedObjectTransform() => characterIsCarryingWeapon() ? melee.currentGrabbedObjectTransform : null;
    /// <summary>
    /// Needs mainGrabbedObjectMeleeAttackSystem to be set, unlike the tests around it that check
    /// first.
    /// </summary>
    public float getLastTimeDrawMeleeWeapon() => melee.lastTimeDrawMeleeWeapon;
    public bool isMeleeWeaponsGrabbedManagerActive() => meleeWeaponsGrabbedManagerActive;
    public bool isCurrentMeleeWeaponSheathedOrCarried() => currentMeleeWeaponSheathedOrCarried;
    public bool isCurrentWeaponThrown() => melee && melee.objectThrown;
    public bool isCarryingRegularPhysicalObject() => mainGrabObjects && mainGrabObjects.isCarryingRegularPhysicalObject();
    public bool isGrabObjectsEnabled() => mainGrabObjects && mainGrabObjects.grabObjectsEnabled;
    public void setDrawMeleeWeaponsPausedState(bool state) => drawMeleeWeaponsPaused = state;
    public void setCheckDrawKeepWeaponAnimationPauseState(bool state) => melee.setCheckDrawKeepWeaponAnimationPauseState(state);
    public void setStartGameWithWeaponState(bool state) => startGameWithWeapon = state;
    public void setWeaponNameToStartGame(string weaponName) => weaponNameToStartGame = weaponName;
}
