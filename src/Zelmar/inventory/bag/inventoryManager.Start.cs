namespace Zelmar;

/// <summary>From the rows of a new or a saved game to filled slots, with the weapons equipped.</summary>
public partial class inventoryManager
{
    public string mainInventoryManagerName = "Main Inventory Manager";
    /// <summary>Holds the catalog, for a scene that has none.</summary>
    public SceneObject mainInventoryManagerPrefab;

    /// <summary>What it starts with, or what was saved.</summary>
    public List<inventoryListElement> inventoryListManagerList = new();
    public bool useScriptableObjectForInitialInventoryList;
    public initialinventoryListData mainInitialInventoryListData;
    public bool useMultipleScriptableObjectForInitialInventoryList;
    public List<initialinventoryListData> mainMultipleInitialInventoryListData = new();

    public EventList eventOnInventoryInitialized = new();
    public bool useEventIfSystemDisabled;
    public EventList eventIfSystemDisabled = new();

    public bool initializingInventory;

    bool mainInventoryManagerFound;

    // ---- for the save system

    public override void InitializeAudioElements()
    {
        base.InitializeAudioElements();
        foreach (var slot in inventoryList) slot.onUseObjectAudioElement?.takeOver(null, mainAudioSource);
    }

    public override void initializeInventoryValues()
    {
        checkMainInventoryManager();
        if (inventoryEnabled) initializingInventory = true;
        else if (useEventIfSystemDisabled) eventIfSystemDisabled.Invoke();
    }

    public override List<inventoryListElement> getCurrentInventoryListManagerList() => inventoryListManagerList;

    /// <summary>A character that was saved with an empty bag gets no rows, and so has nothing.</summary>
    public override void setNewInventoryListManagerList(List<inventoryListElement> newList)
    {
        rowsOfNewGame ??= inventoryListManagerList;
        inventoryListManagerList = newList;
    }

    List<inventoryListElement> rowsOfNewGame;

    /// <summary>Whether every new character has such a thing in the bag. If it isn't there any more, he has given it away.</summary>
    public bool isInNewBag(string name) => useScriptableObjectForInitialInventoryList
        ? entriesOfAssets.Any(entry => entry.Name == name)
        : (rowsOfNewGame ?? inventoryListManagerList).Exists(row => row.Name == name);

    // ---- the catalog

    public void checkMainInventoryManager()
    {
        if (mainInventoryManagerFound && mainInventoryListManager) return;
        instantiateMainInventoryManagerPrefab();
        getMainInventoryManager();
        if (!mainInventoryListManager) Log.Warning("WARNING: No Main Inventory Manager Prefab found, make sure to drop it on the scene");
    }

    public void instantiateMainInventoryManagerPrefab()
    {
        if (mainInventoryListManager)
        {
            Log.Write("Main Inventory Manager is already on the scene");
            return;
        }
        mainInventoryListManager = hudParts.findManager<inventoryListManager>(mainInventoryManagerName);
        if (mainInventoryListManager || !mainInventoryManagerPrefab) return;
        mainInventoryListManager = SceneObject.Instantiate(mainInventoryManagerPrefab, Vector3.Zero, Quaternion.Identity)
            .GetComponentInChildren<inventoryListManager>();
    }

    public void getMainInventoryManager()
    {
        if (!mainInventoryListManager) mainInventoryListManager = SceneObject.FindComponent<inventoryListManager>();
        mainInventoryManagerFound = mainInventoryListManager;
    }

    // ---- start-up

    protected override void OnStart()
    {
        InitializeAudioElements();
        if (!inventoryEnabled || usedByAI) return;

        initializingInventory = true;
        hudParts.show(objectIcon, false);
        setInventoryFromInventoryListManager();
        setInventory(creatingInventoryIcons: true);
        prepareMenu();
        if (bar) bar.initializeQuickAccessSlots();

        if (storePickedWeaponsOnInventory)
        {
            // things without a slot of their own, such as the left gun of a pair, come last and take one that is free
            foreach (var slot in inventoryList.OrderBy(static slot => slot.quickAccessSlotIndex < 0).ToList()) restoreEquipment(slot);
        }
        linkStartingWeapons();
        checkIfWeaponUseAmmoFromInventory();

        initializingInventory = false;
        checkInventoryOptionsOnSlot(false);
        checkEventOnInventoryInitialized();
        updateAllQuickAccessSlotsAmount();
    }

    public void checkEventOnInventoryInitialized() => eventOnInventoryInitialized.Invoke();

    public void setInventory(bool creatingInventoryIcons)
    {
        checkInventoryAmountPerSpace();
        checkRemainigEmptyInventorySlots();
        if (creatingInventoryIcons) createInventoryIcons();
    }

    public void setInventoryFromInventoryListManager()
    {
        if (!catalog) return;
        if (!isLoadingGame && useScriptableObjectForInitialInventoryList) takeRowsFromAssets();

        inventoryListManagerList.RemoveAll(static row => !row.addInventoryObject);
        foreach (var row in inventoryListManagerList)
        {
            if (catalog.getInventoryInfoOfRow(row) is { } record) inventoryList.Add(slotFrom(row, record));
            else
            {
                Log.Warning("WARNING: The inventory system is trying to load an inventory object with an index higher than the count " +
                    $"of the inventory list for the object called {row.Name}. Make sure to configure the initial inventory properly");
            }
        }
    }

    IEnumerable<initialinventoryListData.initialInventoryObjectInfo> entriesOfAssets =>
        (useMultipleScriptableObjectForInitialInventoryList ? mainMultipleInitialInventoryListData : [mainInitialInventoryListData])
            .Where(static asset => asset).SelectMany(static asset => asset.initialInventoryObjectInfoList);

    void takeRowsFromAssets()
    {
        if (!useMultipleScriptableObjectForInitialInventoryList && !mainInitialInventoryListData) return;
        inventoryListManagerList.Clear();
        foreach (var entry in entriesOfAssets)
        {
            if (getInventoryInfoByName(entry.Name) is not { } record) continue;
            inventoryListManagerList.Add(new()
            {
                Name = record.Name,
                amount = entry.amount,
                isEquipped = entry.isEquipped,
                addInventoryObject = entry.addInventoryObject,
                categoryIndex = record.categoryIndex,
                elementIndex = record.elementIndex,
            });
        }
    }

    inventoryInfo slotFrom(inventoryListElement row, inventoryInfo record)
    {
        var slot = new inventoryInfo(record)
        {
            Name = row.Name,
            amount = row.amount,
            isEquipped = row.isEquipped,
            quickAccessSlotIndex = row.quickAccessSlotIndex,
            projectilesInMagazine = row.projectilesInMagazine,
        };
        takeAmountPerUnit(slot, record);
        if (!isLoadingGame) return slot;

        slot.useDurability = row.useDurability;
        slot.objectIsBroken = row.objectIsBroken;
        slot.durabilityAmount = row.durabilityAmount;
        slot.maxDurabilityAmount = row.maxDurabilityAmount;
        return slot;
    }

    void restoreEquipment(inventoryInfo slot)
    {
        if (slot.isEquipped)
        {
            // the mark comes back only if the equipping works
            markEquipped(slot, false);
            currentInventoryObject = slot;
            equipCurrentObject();
            if (slot.isEquipped && slot.isWeapon) currentNumberOfWeaponsEquipped++;
            if (slot.isEquipped) return;
            if (slot.isWeapon) slot.quickAccessSlotIndex = -1;
        }
        if (!slot.canBePlaceOnQuickAccessSlot || slot.quickAccessSlotIndex == -1) return;
        updateQuickAccessSlotInfo(slot.quickAccessSlotIndex, slot, null, null);
        updateQuickAccesSlotAmount(slot.quickAccessSlotIndex);
    }

    void linkStartingWeapons()
    {
        var anyEmptied = false;
        foreach (var slot in inventoryList)
        {
            if (slot.isFirearm && weaponsManager) weaponsManager.instantiateWeaponInRunTime(slot.Name);
            linkWeapon(slot);
            if (!slot.isFirearm) continue;

            if (slot.mainWeaponObjectInfo is not IKWeaponSystem firearm)
            {
                slot.resetInventoryInfo();
                anyEmptied = true;
            }
            else if (slot.projectilesInMagazine >= 0) firearm.setInitialProjectilesInMagazine(slot.projectilesInMagazine);
        }
        if (anyEmptied) checkEmptySlots();
    }

    // ---- for those who set up the rows

    public void addNewInventoryListManagerElement() => inventoryListManagerList.Add(new() { Name = "New Object", amount = 1 });
    public void clearInventoryListManagerList() => inventoryListManagerList.Clear();
    public void setInventoryObjectListNames() => inventoryListManagerList.ForEach(static row => row.Name = row.inventoryObjectName);
    public void setAllAddInventoryObjectState(bool state) => inventoryListManagerList.ForEach(row => row.addInventoryObject = state);
    public void setAllIsEquippedState(bool state) => inventoryListManagerList.ForEach(row => row.isEquipped = state);
    public void removeAllWeaponRows() =>
        inventoryListManagerList.RemoveAll(row => catalog.getInventoryInfoOfRow(row) is { isWeapon: true });
}
