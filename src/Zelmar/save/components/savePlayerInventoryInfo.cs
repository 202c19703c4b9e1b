/*
 * Moves a player's inventory, the size of his bag and his crafting state between the inventory
 * manager and save records. Saving records the filled slots; loading sets size and crafting first,
 * initializes the manager and then hands it the saved rows. A slot marked gameSavedOnHomeMenu is a
 * starting inventory: loading the number in saveNumberToIgnoreSaveLoadInfo prefers it, and onFound
 * then takes it out of the file. The editor's path writes the rows that were set up straight to
 * the file through storeRows.
 */
namespace Zelmar;

/// <summary>What a player carries, and what he is crafting.</summary>
public class savePlayerInventoryInfo : saveGameInfo<persistanceInventoryListBySaveSlotInfo, persistanceInventoryListByPlayerInfo>
{
    public inventoryManagerInfo mainInventoryManager;
    /// <summary>Of the last load.</summary>
    public List<inventoryListElement> persistanceInfoList = new();

    /// <summary>More than any bag has: such a number comes from a damaged file.</summary>
    const int mostSlots = 10_000;

    /// <summary>
    /// The whole record of the last load, or null if there was none. persistanceInfoList is empty
    /// both for a missing record and for one without things, so loadInfoOnMainComponent asks this
    /// field and not the list.
    /// </summary>
    persistanceInventoryListByPlayerInfo loaded;

    SceneObject owner => mainInventoryManager.SceneObject;

    protected override saveReport report { get; } = new("Saving player inventory", "Loading player inventory",
        "Inventory Loaded in Save Number ", "Number of objects: ", title: "PLAYER INVENTORY");

    protected override IEnumerable<string> describe(persistanceInventoryListByPlayerInfo player) => player.inventoryObjectList.Select(
        static thing => $"Object Name: {thing.Name} Amount: {thing.amount} category index {thing.categoryIndex} " +
            $"element index {thing.elementIndex}" +
            (thing.isFirearm ? $"\nObject is weapon with {thing.projectilesInMagazine} projectiles in the magazine" : ""));

    // ---- saving

    protected override bool canSave() => mainInventoryManager && mainInventoryManager.isSaveCurrentPlayerInventoryToSaveFileActive();

    public override persistanceInventoryListByPlayerInfo getPersistanceList(int playerID, bool showDebugInfo)
    {
        var bag = mainInventoryManager;
        // Has to run before the slots are recorded, because recordOf copies their durability as it
        // stands.
        bag.updateDurabilityAmountStateOnAllInventoryObjects();
        // A slot with amount 0 leaves no record: amounts 3, 0 and 1 give two records. The size of
        // the bag is kept apart in inventorySlotAmount, so empty slots are not lost.
        var player = new persistanceInventoryListByPlayerInfo
        {
            playerID = playerID,
            inventorySlotAmount = bag.getInventorySlotAmount(),
            infiniteSlots = bag.isInfiniteSlotsActive(),
            inventoryObjectList = bag.getInventoryList().Where(static slot => slot.amount > 0).Select(recordOf).ToList(),
        };
        takeCrafting(player);
        return player;
    }

    /// <summary>
    /// The counterpart of rowOf. A new field has to be added to both, or it is lost on the way to
    /// the file or back. The slot's Name fills both name fields here, while rowOf reads each from
    /// its own.
    /// </summary>
    internal static persistanceInventoryObjectInfo recordOf(inventoryInfo slot)
    {
        var record = new persistanceInventoryObjectInfo
        {
            Name = slot.Name,
            amount = slot.amount,
            infiniteAmount = slot.infiniteAmount,
            inventoryObjectName = slot.Name,
            categoryIndex = slot.categoryIndex,
            elementIndex = slot.elementIndex,
            isEquipped = slot.isEquipped,
            quickAccessSlotIndex = slot.quickAccessSlotIndex,
            useDurability = slot.useDurability,
            durabilityAmount = slot.durabilityAmount,
            maxDurabilityAmount = slot.maxDurabilityAmount,
            objectIsBroken = slot.objectIsBroken,
            isWeapon = slot.isWeapon,
            isMeleeWeapon = slot.isMeleeWeapon,
        };
        // Asked of the record once its weapon flags are filled in. A firearm without a weapon
        // object keeps the magazine count of a new record.
        if (record.isFirearm && slot.mainWeaponObjectInfo)
            record.projectilesInMagazine = slot.mainWeaponObjectInfo.getProjectilesInWeaponMagazine();
        return record;
    }

    void takeCrafting(persistanceInventoryListByPlayerInfo player)
    {
        // The unlocked blueprints are recorded only while the restriction is on and there is a
        // list. They are copied, so that later unlocks do not change the record.
        player.useOnlyBlueprintsUnlocked = ZLM_Utils.isUseOnlyBlueprintsUnlockedActive(owner);
        if (player.useOnlyBlueprintsUnlocked && ZLM_Utils.getBlueprintsUnlockedListValue(owner) is { } known)
            player.blueprintsUnlockedList = [.. known];
        player.anyObjectToCraftInTimeActive = ZLM_Utils.anyObjectToCraftInTimeActive(owner);
        if (player.anyObjectToCraftInTimeActive) player.craftObjectInTimeSimpleInfoList = ZLM_Utils.getCraftObjectInTimeInfoList(owner);
        player.objectCategoriesToCraftAvailableAtAnyMoment = ZLM_Utils.getObjectCategoriesToCraftAvailableAtAnyMomentValue(owner);
    }

    // ---- loading

    protected override bool canLoad()
    {
        if (!mainInventoryManager) return false;
        if (mainInventoryManager.isLoadCurrentPlayerInventoryFromSaveFileActive()) return true;
        // Where loading is switched off, the bag still has to be initialized, and
        // loadInfoOnMainComponent is not there to do it when the answer is no.
        initializeValues();
        return false;
    }

    protected override void takeLoaded(persistanceInventoryListByPlayerInfo player)
    {
        loaded = player;
        // The amounts are tested here too, because rows stored by the editor's path are not
        // filtered and may hold 0. A missing record or list gives no rows.
        persistanceInfoList = [.. (player?.inventoryObjectList ?? []).Where(static thing => thing.amount > 0).Select(rowOf)];
    }

    internal static inventoryListElement rowOf(persistanceInventoryObjectInfo thing) => new()
    {
        Name = thing.Name,
        amount = thing.amount,
        infiniteAmount = thing.infiniteAmount,
        inventoryObjectName = thing.inventoryObjectName,
        categoryIndex = thing.categoryIndex,
        elementIndex = thing.elementIndex,
        isEquipped = thing.isEquipped,
        quickAccessSlotIndex = thing.quickAccessSlotIndex,
        useDurability = thing.useDurability,
        durabilityAmount = thing.durabilityAmount,
        maxDurabilityAmount = thing.maxDurabilityAmount,
        objectIsBroken = thing.objectIsBroken,
        isWeapon = thing.isWeapon,
        isMeleeWeapon = thing.isMeleeWeapon,
        projectilesInMagazine = thing.projectilesInMagazine,
    };

    /// <summary>Who was saved with empty pockets has empty pockets. Only who was never saved gets the things of a new game.</summary>
    protected override void loadInfoOnMainComponent()
    {
        var bag = mainInventoryManager;
        if (loaded is not null)
        {
            // A size outside the range is ignored, and the bag keeps its own: 0 and 10,000 are
            // accepted, -1 and 10,001 are not. The rest of the record is still loaded.
            if (loaded.inventorySlotAmount is >= 0 and <= mostSlots) bag.setInventorySlotAmountValue(loaded.inventorySlotAmount);
            // The record always holds this state, but it is applied only if the bag asks for it.
            if (bag.isSetInfiniteSlotValuesOnSaveLoadActive()) bag.setInfiniteSlotsState(loaded.infiniteSlots);
            giveCrafting(loaded);
        }
        // The flag is set before the bag is initialized, so that the bag already knows whether a
        // record was found. The saved rows follow, since initializing runs for a new game as well.
        bag.setIsLoadingGameState(loaded is not null);
        bag.initializeInventoryValues();
        if (loaded is not null) bag.setNewInventoryListManagerList(persistanceInfoList);
    }

    void giveCrafting(persistanceInventoryListByPlayerInfo player)
    {
        // What the record does not have is left as it is on the owner: a record without the
        // restriction does not switch it off, and an empty list of categories does not clear the
        // owner's.
        if (player.useOnlyBlueprintsUnlocked)
        {
            ZLM_Utils.setUseOnlyBlueprintsUnlockedState(owner, true);
            ZLM_Utils.setBlueprintsUnlockedListValue(owner, player.blueprintsUnlockedList);
        }
        if (player.anyObjectToCraftInTimeActive) ZLM_Utils.setCraftObjectInTimeInfoList(owner, player.craftObjectInTimeSimpleInfoList);
        if (player.objectCategoriesToCraftAvailableAtAnyMoment.Count > 0)
            ZLM_Utils.setObjectCategoriesToCraftAvailableAtAnyMomentValue(owner, player.objectCategoriesToCraftAvailableAtAnyMoment);
    }

    public void initializeValues() => mainInventoryManager.initializeInventoryValues();

    public override void initializeValuesOnComponent()
    {
        if (mainInventoryManager) initializeValues();
    }

    // ---- chosen in the home menu, for the first load of a new game

    protected override persistanceInventoryListBySaveSlotInfo newSlot(int saveNumber) =>
        new() { saveNumber = saveNumber, gameSavedOnHomeMenu = gameSavedOnHomeMenu };

    /// <summary>
    /// Keeps a starting inventory apart from the slots of games. storeRows asks this too, so the
    /// editor's path does not write into one.
    /// </summary>
    protected override bool belongsToGame(persistanceInventoryListBySaveSlotInfo slot) => !slot.gameSavedOnHomeMenu;

    /// <summary>
    /// A negative number does not match, whatever the field holds. storeRows relies on this when it
    /// passes -1.
    /// </summary>
    bool takesHomeMenu(int numberToLoad) => numberToLoad >= 0 && saveNumberToIgnoreSaveLoadInfo == numberToLoad;

    /// <summary>
    /// Loading the special number first takes a home menu slot, whatever its save number: with the
    /// field at 2, loading 2 finds one stored under 7. If there is none, or in any other case, both
    /// the number and this component's own home menu flag must match.
    /// </summary>
    protected override persistanceInventoryListBySaveSlotInfo findSlot(List<persistanceInventoryListBySaveSlotInfo> slots, int saveNumber,
        bool loading) =>
        (loading && takesHomeMenu(saveNumber) ? slots.Find(static slot => slot.gameSavedOnHomeMenu) : null) ??
        slots.Find(slot => slot.saveNumber == saveNumber && slot.gameSavedOnHomeMenu == gameSavedOnHomeMenu);

    /// <summary>
    /// For the special number each player matches, so the first in the slot is taken. Otherwise the
    /// ID decides.
    /// </summary>
    protected override persistanceInventoryListByPlayerInfo findPlayer(persistanceInventoryListBySaveSlotInfo slot, int playerID,
        int numberToLoad) => slot.playerInventoryList.Find(player => player.playerID == playerID || takesHomeMenu(numberToLoad));

    protected override void onFound(int saveNumberToLoad, List<persistanceInventoryListBySaveSlotInfo> slots,
        persistanceInventoryListBySaveSlotInfo slot, string path)
    {
        if (!takesHomeMenu(saveNumberToLoad) || !slot.gameSavedOnHomeMenu) return;
        // Uses the starting inventory up: the next load of this number no longer finds it. It
        // leaves the list and the file, but the slot object stays whole for the load under way.
        slots.Remove(slot);
        saveFiles.write(path, slots);
        Log.Write("REMOVE SLOT FROM INITIAL INVENTORY ON NEW GAME");
    }

    // ---- what was set up, for the next game

    public override void saveGameFromEditor(int saveNumber, int playerID, string currentSaveDataPath, bool showDebugInfo) =>
        saveGameContentFromEditor(saveNumber, playerID, currentSaveDataPath, showDebugInfo);

    public void saveGameContentFromEditor(int saveNumber, int playerID, string currentSaveDataPath, bool showDebugInfo)
    {
        // If no list can be had from the file, nothing is written, so the file is not replaced by
        // one that holds just these rows.
        if (mainInventoryManager && saveFiles.read<persistanceInventoryListBySaveSlotInfo>(currentSaveDataPath) is { } slots)
            storeRows(slots, saveNumber, getPersistanceInventoryListElement(playerID, showDebugInfo), currentSaveDataPath);
    }

    void storeRows(List<persistanceInventoryListBySaveSlotInfo> slots, int saveNumber, persistanceInventoryListByPlayerInfo rows,
        string path)
    {
        var slot = slots.Find(slot => slot.saveNumber == saveNumber && belongsToGame(slot));
        if (slot is null) slots.Add(slot = new() { saveNumber = saveNumber });
        // The -1 switches the home menu rule off, so that the ID alone decides. For a player
        // already stored only the things are replaced, and his bag size and crafting state stay.
        if (findPlayer(slot, rows.playerID, numberToLoad: -1) is { } stored) stored.inventoryObjectList = rows.inventoryObjectList;
        else slot.playerInventoryList.Add(rows);
        saveFiles.write(path, slots);
    }

    /// <summary>
    /// Takes the list that the manager is set up with, not the slots of the running game.
    /// Equipment, durability and weapon fields are not filled and keep the values of a new record.
    /// No list counts as an empty one.
    /// </summary>
    public persistanceInventoryListByPlayerInfo getPersistanceInventoryListElement(int playerID, bool showDebugInfo)
    {
        var rows = mainInventoryManager.getCurrentInventoryListManagerList() ?? [];
        if (showDebugInfo) rows.ForEach(static row => Log.Write($"{row.Name} {row.amount}"));
        return new()
        {
            playerID = playerID,
            inventoryObjectList = rows.ConvertAll(static row => new persistanceInventoryObjectInfo
            {
                Name = row.Name,
                amount = row.amount,
                infiniteAmount = row.infiniteAmount,
                inventoryObjectName = row.inventoryObjectName,
                categoryIndex = row.categoryIndex,
                elementIndex = row.elementIndex,
            }),
        };
    }
}
