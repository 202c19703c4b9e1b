namespace Zelmar;

/// <summary>Out of the slots: into the world as pickups, or into nothing.</summary>
public partial class inventoryManager
{
    /// <summary>Off: an infinite object stays however often it is dropped.</summary>
    public bool dropSingleObjectOnInfiniteAmount = true;
    /// <summary>For what has no pickup in the catalog.</summary>
    public SceneObject emptyInventoryPrefab;
    /// <summary>A slot that was dropped from is filled up from another of its kind.</summary>
    public bool combineElementsAtDrop;
    public float maxRadiusToInstantiate = 1;
    /// <summary>Several units fall as one pickup.</summary>
    public bool setTotalAmountWhenDropObject;

    public SceneObject lastObjectDropped;

    public SceneObject getLastObjectDropped() => lastObjectDropped;

    public void dropCurrentObject(bool instantiateInventoryObjectPrefab) =>
        drop(currentInventoryObject, numberOfObjectsToUse, instantiateInventoryObjectPrefab);

    public void dropAllUnitsObjectAtOnce() => dropAllOf(currentInventoryObject, withPickups: true);
    public void discardCurrentObject() => dropAllOf(currentInventoryObject, withPickups: false);
    public void dropAllInventory() => dropEverything(withPickups: true);
    public void removeAllInventoryWithoutDrops() => dropEverything(withPickups: false);

    void dropAllOf(inventoryInfo slot, bool withPickups)
    {
        currentInventoryObject = slot;
        if (slot != null) drop(slot, slot.amount, withPickups);
    }

    void dropEverything(bool withPickups)
    {
        // each drop moves the slots about, so they are listed first
        foreach (var slot in Enumerable.Reverse(inventoryList).Where(static slot => slot.amount > 0).ToList()) dropAllOf(slot, withPickups);
    }

    /// <summary>For a wearer that loses what it has equipped.</summary>
    public void dropEquipByName(string equipName, int amount, bool instantiateInventoryObjectPrefab, bool dropOnlyObjectMesh)
    {
        if (inventoryList.FindLast(each => each.canBeEquiped && each.isEquipped && each.Name == equipName) is not { } slot) return;
        currentInventoryObject = slot;
        drop(slot, amount, instantiateInventoryObjectPrefab, dropOnlyObjectMesh);

        // when part of a stack was equipped, what is left of it lies in the bag
        if (!slot.isWeapon && slot.isEquipped) unEquip(slot);
        else if (slot.isFirearm && weaponsManager && !weaponsManager.checkIfWeaponIsAvailable(equipName)) unEquipObjectByName(equipName);
    }

    public void carryPhysicalObjectFromInventory()
    {
        if (currentInventoryObject is not { amount: > 0 }) return;
        dropAllUnitsObjectAtOnce();
        openOrCloseInventory(false);
        if (carrierIn(lastObjectDropped) is inventoryObject dropped) dropped.carryPhysicalObjectFromInventory(character);
    }

    /// <summary>For what a weapon manager threw away by itself.</summary>
    public void checkObjectDroppedEvent(SceneObject currentObjectDropped)
    {
        if (carrierIn(currentObjectDropped) is not inventoryObject dropped) return;
        dropped.wasOwned = true;
        if (equippedSlotNamed(dropped.inventoryObjectInfo.Name) is { } slot)
            passWear(slot, currentObjectDropped.GetComponent<pickUpObject>());
        dropped.eventOnDropObjectNewBehaviour(character);
    }

    static inventoryObject carrierIn(SceneObject pickup) => pickup ? pickup.GetComponentInChildren<inventoryObject>() : null;

    void drop(inventoryInfo slot, int wanted, bool withPickups, bool onlyMesh = false)
    {
        // a pickup that is only being examined is not in this inventory
        if (slot is not { amount: > 0 } || !inventoryList.Contains(slot)) return;

        var units = Math.Max(0, unitsOf(slot, wanted));
        slot.amount = Math.Max(slot.amount - units, slot.infiniteAmount && !dropSingleObjectOnInfiniteAmount ? 1 : 0);
        if (withPickups) scatter(slot, units, onlyMesh);

        if (slot.amount == 0) clear(slot, partnerAtOnce: true);
        else
        {
            updateAmount(slot, slot.amount);
            if (combineElementsAtDrop && !infiniteAmountPerSlot) refill(slot);
        }

        tidy();
        resetAndDisableNumberOfObjectsToUseMenu();
        checkCurrentUseInventoryObject();
        checkEventOnClickInventoryChange();
        checkIfWeaponUseAmmoFromInventory();
        updateAllQuickAccessSlotsAmount();
        checkEventOnInventoryListChange();
    }

    void scatter(inventoryInfo slot, int units, bool onlyMesh)
    {
        var template = onlyMesh ? slot.inventoryGameObject :
            slot.useCustomObjectToDrop ? slot.customObjectToDrop : getInventoryPrefab(slot.inventoryGameObject);
        if (!template) template = emptyInventoryPrefab;
        if (!template || units == 0) return;

        var body = character.Transform;
        var offset = units > 1 || slot.dropObjectOffset == Vector3.Zero ? Vector3.Forward + Vector3.Up : slot.dropObjectOffset;
        var place = body.Position + body.TransformDirection(offset);
        for (var i = setTotalAmountWhenDropObject ? 1 : units; i > 0; i--)
        {
            var spread = units > 1 ? Chance.InsideUnitSphere * maxRadiusToInstantiate : Vector3.Zero;
            dropObject(slot, template, place + spread, setTotalAmountWhenDropObject ? units : 1);
            if (onlyMesh && weaponsManager) weaponsManager.setWeaponPartLayerFromCameraView(lastObjectDropped, firstPersonActive: false);
        }
    }

    void dropObject(inventoryInfo slot, SceneObject template, Vector3 place, int amount)
    {
        var made = lastObjectDropped = SceneObject.Instantiate(template, place, Quaternion.Identity);
        applyDamage.keepInReach(character.Transform, made);
        if (carrierIn(made) is not inventoryObject carrier)
        {
            if (!made.GetComponentInChildren<Body>()) made.AddComponent<Body>();
            return;
        }

        inventoryListManager.loadPickup(made, slot, amount);
        passWear(slot, made.GetComponent<pickUpObject>());
        // dropping a spare takes nothing from the one that he uses
        if (slot.isEquipped || equippedSlotNamed(slot.Name) == null) carrier.eventOnDropObjectNewBehaviour(character);
    }

    /// <summary>From the next slot of its kind that has been started on, or else from the last full one.</summary>
    void refill(inventoryInfo slot)
    {
        var later = inventoryList.Skip(inventoryList.IndexOf(slot) + 1).Where(each => each.Name == slot.Name).ToList();
        var donor = later.Find(each => each.amount < capacityOf(each)) ?? later.FindLast(each => each.amount == capacityOf(each));
        if (donor != null)
        {
            var moved = Math.Clamp(capacityOf(slot) - slot.amount, 0, donor.amount);
            slot.amount += moved;
            spend(donor, moved);
        }
        updateAmountsInventoryPanel();
    }
}
