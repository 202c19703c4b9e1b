namespace Zelmar;

/// <summary>How things come into the slots, and how the slots stay tidy.</summary>
public partial class inventoryManager
{
    public bool infiniteAmountPerSlot;
    /// <summary>For what has no capacity of its own.</summary>
    public int amountPerSlot;

    public bool checkWeightLimitToPickObjects;
    public string weightLimitReachedMessage;
    public string objectTooMuchHeavyToCarryMessage;

    public bool equipWeaponsWhenPicked;
    public bool equipPickedWeaponOnlyItNotPreviousWeaponEquipped;
    public bool equipWeaponsWhenPickedPaused;

    /// <summary>For the next pick-up by name that gives no amount.</summary>
    public int customAmountToUse = 1;
    /// <summary>What the last pick-up had to leave.</summary>
    public int inventoryAmountNotTaken;
    public string lastInventoryObjectPickedName;

    const int mostFurtherPieces = 100;

    /// <summary>Only while a pick-up runs.</summary>
    inventoryInfo currentPickUpObjectInfo;

    public string getLastInventoryObjectPickedName() => lastInventoryObjectPickedName;
    public void setCustomAmountToUse(float customAmount) => customAmountToUse = (int)customAmount;
    public void setEquipWeaponsWhenPickedPausedState(bool state) => equipWeaponsWhenPickedPaused = state;

    // ---- room

    int capacityOf(inventoryInfo record) => record.setMaximumAmountPerSlot ? record.maximumAmountPerSlot : amountPerSlot;

    public bool isInventoryFull() =>
        !infiniteSlots && !infiniteAmountPerSlot && !inventoryList.Exists(slot => slot.amount < capacityOf(slot));

    public int getNumberOfFreeSlots() => infiniteSlots ? 1 : getRealAmountOfFreeSlots();
    public int getRealAmountOfFreeSlots() => inventoryList.Count(static slot => slot.amount == 0);

    /// <summary>In the last slot that holds it; -1 when none does.</summary>
    public int freeSpaceInSlot(SceneObject model) =>
        inventoryList.FindLast(slot => slot.holds(model)) is { } last ? capacityOf(last) - last.amount : -1;

    public int getAmountPerSlotFromInventoryObject(SceneObject model) =>
        inventoryList.Find(slot => slot.holds(model)) is { } first ? capacityOf(first) : amountPerSlot;

    public bool checkIfObjectCanBeStored(SceneObject model, int amount)
    {
        if (infiniteSlots) return true;
        var emptySlots = getNumberOfFreeSlots();
        var freeSpace = Math.Max(0, freeSpaceInSlot(model));
        var capacity = getAmountPerSlotFromInventoryObject(model);

        if (emptySlots == 0 && (freeSpace < 1 || freeSpace < amount || capacity < amount)) return false;
        return infiniteAmountPerSlot || amount <= freeSpace + emptySlots * capacity;
    }

    public void addInventoryExtraSpace(int amount)
    {
        if (infiniteSlots) return;
        inventorySlotAmount += amount;
        checkRemainigEmptyInventorySlots();
        createMissingIcons();
    }

    // ---- picking up

    public void tryToPickUpObjectByName(string objectName)
    {
        if (tryToPickUpObjectByName(objectName, customAmountToUse) >= 0) customAmountToUse = 1;
    }

    /// <returns>The units stored; -1 for a name that the catalog lacks.</returns>
    public int tryToPickUpObjectByName(string objectName, int amount) =>
        getInventoryInfoByName(objectName) is { } record ? tryToPickUpObject(new(record) { amount = amount }) : -1;

    public void addObjectAmountToInventoryByName(string objectName, int amountToMove) => tryToPickUpObjectByName(objectName, amountToMove);

    /// <returns>How many of the offered units it stored.</returns>
    public int tryToPickUpObject(inventoryInfo newInventoryInfo)
    {
        var request = currentPickUpObjectInfo = new(newInventoryInfo);
        var carried = unitsLightEnough(request);
        inventoryAmountNotTaken = request.amount - carried;

        if (carried > 0) store(request, carried);
        checkInventoryAmountPerSpace();
        checkRemainigEmptyInventorySlots();

        var stored = request.amount - inventoryAmountNotTaken;
        lastInventoryObjectPickedName = stored > 0 ? request.Name : "";
        currentPickUpObjectInfo = null;
        report($"stored {stored} of {request.amount} {request.Name}");

        if (infiniteSlots) checkEmptySlots();
        updateAmountsInventoryPanel();
        checkCurrentUseInventoryObject();
        if (stored > 0) equipPicked(request);
        if (examiningObject) examineCurrentObject(false);

        checkEventOnClickInventoryChange();
        checkIfWeaponUseAmmoFromInventory();
        if (isShowWeaponSlotsAlwaysActive()) updateAllQuickAccessSlotsAmount();
        checkEventOnInventoryListChange();
        return stored;
    }

    int unitsLightEnough(inventoryInfo request)
    {
        if (!checkWeightLimitToPickObjects || !mainInventoryWeightManager) return Math.Max(0, request.amount);

        var units = mainInventoryWeightManager.checkIfCanCarryObjectWeight(request);
        if (units > 0 && mainInventoryWeightManager.checkIfCanCarrySingleObjectWeight(request)) return units;
        say(units > 0 ? objectTooMuchHeavyToCarryMessage : weightLimitReachedMessage);
        return 0;
    }

    /// <summary>May fill a slot beyond its capacity: splitting comes next.</summary>
    void store(inventoryInfo request, int amount)
    {
        var freeSpace = freeSpaceInSlot(request.inventoryGameObject);
        if (infiniteAmountPerSlot) addAmountToInventorySlot(request, currentSlotAmount: -1, amount);
        else if (freeSpace >= 0) addAmountToInventorySlot(request, capacityOf(request) - freeSpace, amount);
        else if (request.setMaximumAmountPerSlot) storeInPieces(request, amount);
        else addObjectToInventory(request, amount, index: -1);
    }

    void storeInPieces(inventoryInfo request, int amount)
    {
        for (var further = 0; further <= mostFurtherPieces && amount > 0 && request.maximumAmountPerSlot > 0; further++)
        {
            var piece = Math.Min(amount, request.maximumAmountPerSlot);
            addObjectToInventory(request, piece, index: -1);
            amount -= piece;
        }
        inventoryAmountNotTaken += amount;
    }

    void equipPicked(inventoryInfo picked)
    {
        if (!equipWeaponsWhenPicked || equipWeaponsWhenPickedPaused || !picked.isWeapon || !picked.canBeEquiped) return;
        if (picked.isMeleeWeapon ? !melee : !weaponsManager || !weaponsManager.drawWeaponWhenPicked) return;

        var handsAreFull = picked.isMeleeWeapon ? melee.characterIsCarryingWeapon() : weaponsManager.isUsingWeapons();
        if (equipPickedWeaponOnlyItNotPreviousWeaponEquipped && handsAreFull) return;

        currentInventoryObject = new(picked);
        if (picked.isFirearm) weaponsManager.equippingPickedWeaponActive = true;
        equipCurrentObject();
        if (picked.isFirearm) weaponsManager.equippingPickedWeaponActive = false;
    }

    // ---- into one slot

    /// <summary>To the first slot of that object with that many units; without one, into a new slot.</summary>
    public void addAmountToInventorySlot(inventoryInfo objectToAdd, int currentSlotAmount, int extraAmount)
    {
        var slot = inventoryList.Find(each =>
            each.holds(objectToAdd.inventoryGameObject) && (infiniteAmountPerSlot || each.amount == currentSlotAmount));
        if (slot == null)
        {
            addObjectToInventory(objectToAdd, extraAmount, index: -1);
            return;
        }
        slot.amount += extraAmount;
        takeAmountPerUnit(slot, objectToAdd);
        updateAmount(slot, slot.amount);
    }

    /// <param name="index">-1 for the first empty slot.</param>
    public void addObjectToInventory(inventoryInfo objectToAdd, int amount, int index)
    {
        if (infiniteSlots)
        {
            addNewInventorySlot();
            createMissingIcons();
        }

        var slot = index >= 0 ? getInventoryInfoByIndex(index) : inventoryList.Find(static each => each.amount == 0);
        var design = catalog ? catalog.getInventoryInfoFromInventoryGameObject(objectToAdd.inventoryGameObject) : null;
        if (slot == null || design == null)
        {
            if (isBeingPickedUp(objectToAdd)) inventoryAmountNotTaken += amount;
            return;
        }

        slot.copyInventoryObject(slot, design);
        slot.amount = amount;
        slot.durabilityAmount = objectToAdd.durabilityAmount;
        takeAmountPerUnit(slot, objectToAdd);
        linkWeapon(slot);
        showSlot(slot);
    }

    bool isBeingPickedUp(inventoryInfo record) =>
        currentPickUpObjectInfo != null && currentPickUpObjectInfo.inventoryGameObject == record.inventoryGameObject;

    static void takeAmountPerUnit(inventoryInfo slot, inventoryInfo source) =>
        slot.amountPerUnit = slot.storeTotalAmountPerUnit && source.amountPerUnit > 0 ? 0 : source.amountPerUnit;

    void linkWeapon(inventoryInfo slot)
    {
        if (!slot.isWeapon) slot.mainWeaponObjectInfo = null;
        else if (slot.isMeleeWeapon) slot.mainWeaponObjectInfo = melee ? melee.getWeaponGrabbedByName(slot.Name) : null;
        else slot.mainWeaponObjectInfo = weaponsManager ? weaponsManager.getIKWeaponSystem(slot.Name) : null;
    }

    // ---- tidying

    void tidy()
    {
        checkInventoryAmountPerSpace();
        checkRemainigEmptyInventorySlots();
        checkEmptySlots();
    }

    /// <summary>Splits the slots that hold more than they can.</summary>
    public void checkInventoryAmountPerSpace()
    {
        if (infiniteAmountPerSlot) return;
        var loop = 0;
        for (var i = 0; i < inventoryList.Count; i++)
        {
            var slot = inventoryList[i];
            var excess = slot.amount - capacityOf(slot);
            if (excess <= 0) continue;
            if (++loop > inventorySlotAmount) return;

            slot.amount -= excess;
            var next = reOrderInventoryList(slot, excess, i);
            if (slot.amount == 0) slot.resetInventoryInfo();
            // the rest may be too much for one slot again
            if (next != i) i = next - 1;
        }
    }

    /// <summary>Moves the excess of a slot into another. What finds none stays, unless it is just being picked up.</summary>
    /// <returns>Where the excess went; its old index when nowhere.</returns>
    public int reOrderInventoryList(inventoryInfo entry, int amount, int index)
    {
        // what has just come keeps its own wear
        var source = isBeingPickedUp(entry) ? currentPickUpObjectInfo : entry;

        if (inventoryList.Count < (infiniteSlots ? inventorySlotAmount * inventoryList.Count : inventorySlotAmount))
        {
            var duplicateObject = new inventoryInfo(entry)
            {
                amount = amount,
                durabilityAmount = source.durabilityAmount,
                isEquipped = false,
                quickAccessSlotIndex = -1,
                button = null,
            };
            inventoryList.Insert(index + 1, duplicateObject);
            return index + 1;
        }

        var free = inventoryList.FindIndex(slot => slot.amount == 0 && slot != entry && !slot.holds(entry.inventoryGameObject));
        if (free >= 0)
        {
            addObjectToInventory(source, amount, free);
            return free;
        }

        var refused = source == entry ? 0 : Math.Min(amount, source.amount - inventoryAmountNotTaken);
        inventoryAmountNotTaken += refused;
        entry.amount += amount - refused;
        return index;
    }

    public void checkRemainigEmptyInventorySlots()
    {
        var missing = infiniteSlots ? 0 : inventorySlotAmount - inventoryList.Count;
        if (missing > 0) report($"adding {missing} empty inventory objects");
        for (var i = 0; i < missing; i++) addNewInventorySlot();
    }

    public void addNewInventorySlot()
    {
        var slot = new inventoryInfo();
        slot.resetInventoryInfo();
        inventoryList.Add(slot);
    }

    /// <summary>Gathers the empty slots at the end.</summary>
    public void checkEmptySlots()
    {
        var filled = 0;
        for (var i = 0; i < inventoryList.Count; i++)
        {
            var slot = inventoryList[i];
            if (slot.amount == 0) continue;
            inventoryList.RemoveAt(i);
            inventoryList.Insert(filled++, slot);
        }
        updateFullInventorySlots();
    }

    /// <summary>The given list is at least as long as the own.</summary>
    public void setNewInventoryList(List<inventoryInfo> newInventoryList)
    {
        for (var i = 0; i < inventoryList.Count; i++) inventoryList[i] = new(newInventoryList[i]);
        if (bar) bar.followReplacedRecords();
        checkEmptySlots();
    }
}
