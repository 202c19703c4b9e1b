/*
 * Equips and unequips the slots of the inventory, and keeps the wearers, the slot marks and the
 * quick slots in agreement. Equipping by name selects a slot and leads through equipCurrentObject
 * to equip, which hands the thing to its wearer first and changes marks and bar only if that
 * succeeds. unEquip goes the other way: it reads the wear, takes the thing from its wearer, then
 * frees the slot. unEquipObjectByName does just the last part. While initializingInventory is set,
 * saved slot positions are used and several checks behave differently.
 */
namespace Zelmar;

/// <summary>Handing things to those who wield or wear them, and taking them back.</summary>
public partial class inventoryManager
{
    public bool storePickedWeaponsOnInventory;
    public bool useMaxNumberOfWeaponsToEquip;
    public int maxNumberOfWeaponsToEquip;
    public string maxNumberOfWeaponsEquippedMessage = "";
    /// <summary>With the next one: equipping a weapon also chooses its quick slot.</summary>
    public bool changeToMeleeWeaponsModeWhenPickingMeleeWeapon;
    public bool changeToFireWeaponsModeWhenPickingFireWeapon;

    /// <summary>
    /// Passed on by equipObjectByName: on, the search may return a slot that is equipped already;
    /// off, it takes only one that is not.
    /// </summary>
    public bool ignoreIfObjectEquippedActive;
    public int currentNumberOfWeaponsEquipped;

    /// <summary>The next firearm is equipped as half of the pair named below.</summary>
    public bool activatingDualWeaponSlot;
    public string currentRighWeaponName = "";
    public string currentLeftWeaponName = "";

    public void setActivatingDualWeaponSlotState(bool state) => activatingDualWeaponSlot = state;
    public void setCurrentRighWeaponNameValue(string newValue) => currentRighWeaponName = newValue;
    public void setCurrentLeftWeaponNameValue(string newValue) => currentLeftWeaponName = newValue;

    // ---- questions

    public bool checkIfInventoryObjectEquipped(string inventoryObjectName) => equippedSlotNamed(inventoryObjectName) != null;
    public bool isAnyInventoryWeaponEquipped() => inventoryList.Exists(static slot => slot.isEquipped && slot.isWeapon);

    /// <summary>
    /// equip unmarks the old slot when a second one of the same name is taken up, so the first
    /// match is the one in use.
    /// </summary>
    inventoryInfo equippedSlotNamed(string objectName) => inventoryList.Find(slot => slot.isEquipped && slot.Name == objectName);

    public int getNumberOfWeaponsEquipped()
    {
        // While the inventory is being set up, the last stored count is returned instead of a new
        // one.
        if (!initializingInventory) currentNumberOfWeaponsEquipped = inventoryList.Count(static slot => slot.isWeapon && slot.isEquipped);
        return currentNumberOfWeaponsEquipped;
    }

    /// <summary>True, and says so, when no further weapon may be equipped.</summary>
    public bool checkLimitOnEquipWeapon()
    {
        // With a maximum of 2, a weapon may be added while one is equipped, and is refused while
        // two are.
        if (!useMaxNumberOfWeaponsToEquip || getNumberOfWeaponsEquipped() < maxNumberOfWeaponsToEquip) return false;
        say(maxNumberOfWeaponsEquippedMessage);
        return true;
    }

    public string getArmorClothPieceCategoryByName(string pieceName)
    {
        // The category stands on the pickup's template and not in the slot. A name without a
        // template, or a template without the component, gives an empty string, which makeRoomFor
        // takes as no category.
        var template = getInventoryPrefabByName(pieceName);
        var piece = template ? template.GetComponent<armorClothPickup>() : null;
        return piece ? piece.categoryName : "";
    }

    string categoryOf(inventoryInfo record) => record.isArmorClothAccessory ? getArmorClothPieceCategoryByName(record.Name) : "";

    // ---- equipping

    public void equipObjectByName(string objectName) => equipNamed(objectName, ignoreIfObjectEquippedActive);
    public void equipObjectByNameWithoutCheckIfEquipped(string objectName) => equipNamed(objectName, evenIfEquipped: true);

    void equipNamed(string objectName, bool evenIfEquipped)
    {
        var slot = evenIfEquipped ? slotInUse(objectName) : inventoryList.Find(each => each.Name == objectName && !each.isEquipped);
        if (slot is not { canBeEquiped: true }) return;
        // The found slot becomes the selection and stays so after equipping.
        currentInventoryObject = slot;
        equipCurrentObject();
    }

    public void equipCurrentObject()
    {
        if (isUsingGenericModelActive() || currentInventoryObject is not { } slot) return;
        // A selected record may come from outside the list, such as a pickup being examined, so
        // the inventory's own slot takes its place.
        if (!inventoryList.Contains(slot)) slot = currentInventoryObject = ownSlotFor(slot);
        if (isTooBrokenToEquip(slot)) currentInventoryObject = null;
        else if (slot.canBeEquiped) equip(slot);
    }

    void equip(inventoryInfo slot)
    {
        // a character uses only one thing of each name: when it takes up the second, the first goes back into the bag
        var twin = equippedSlotNamed(slot.Name);
        // Replacing a twin does not raise the number of equipped weapons, so the limit is asked
        // only without one. With 2 of 2 in use, a knife can still be changed for another knife of
        // the same name.
        if (slot.isWeapon && twin == null && checkLimitOnEquipWeapon()) return;
        // Has to come before the handover: wearers are asked by name, and afterwards that name may
        // stand for the new thing.
        if (twin != null) readWear(twin);

        // Worked out before the handover, which may itself change whether the character is
        // carrying a weapon.
        var drawsAtStart = slot.isMeleeWeapon && initializingInventory && melee && melee.drawWeaponAtStartIfFoundOnInitializingInventory &&
            melee.meleeWeaponsGrabbedManagerActive && !melee.characterIsCarryingWeapon();
        // After a refusal neither the slot nor its twin has had its mark changed.
        if (!handToWearer(slot)) return;

        // The two are the same slot when a thing that is already equipped is equipped again; there
        // is nothing to replace then.
        if (twin != null && twin != slot) replaceTwin(twin, slot);
        markEquipped(slot, true);
        if (takesQuickSlot(slot)) putOnBar(slot);

        setEquipButtonState(false);
        checkInventoryOptionsOnSlot(false);
        // Things that are not weapons also read the second flag, but the isWeapon test below keeps
        // them out.
        var changesMode =
            slot.isMeleeWeapon ? changeToMeleeWeaponsModeWhenPickingMeleeWeapon : changeToFireWeaponsModeWhenPickingFireWeapon;
        // During setup only a melee weapon that is to be drawn at the start is selected, since
        // drawsAtStart is false for all else.
        if (slot.isWeapon && changesMode && (drawsAtStart || !initializingInventory)) checkQuickAccessSlotToSelectByName(slot.Name);
        handOverWear(slot);
    }

    inventoryInfo ownSlotFor(inventoryInfo stranger)
    {
        // The equipped slot comes first, then one holding the same thing, then any of that name.
        // If none is found, the record itself is returned and equipping goes on with it.
        var slot = equippedSlotNamed(stranger.Name) ?? inventoryList.Find(stranger.isSameThingAs) ?? slotNamed(stranger.Name);
        if (slot != null) return slot;
        Log.WriteIf(showDebugPrint,
            $"WARNING: inventory object called {stranger.Name} not found, please check the inventory manager settings to assign a " +
            "proper name to this inventory object");
        return stranger;
    }

    bool handToWearer(inventoryInfo slot)
    {
        if (!slot.isWeapon)
        {
            makeRoomFor(slot);
            // For other things the behaviour's answer decides. For weapons the manager has decided
            // already, and the behaviour is only told.
            return tellBehaviour(slot, equipped: true);
        }
        if (!(slot.isMeleeWeapon ? equipMeleeWeapon(slot) : equipFirearm(slot))) return false;
        tellBehaviour(slot, equipped: true);
        return true;
    }

    bool equipMeleeWeapon(inventoryInfo slot)
    {
        if (!melee || !melee.equipMeleeWeapon(slot.Name, checkIfWeaponNotFound: false)) return false;
        if (initializingInventory) melee.enableOrDisableMeleeWeaponMeshOnCharacterBodyByNameAndInstantiateMesh(true, slot.Name);
        linkWeapon(slot);
        return true;
    }

    bool equipFirearm(inventoryInfo slot)
    {
        var currentIKWeaponSystem = weaponsManager
            ? weaponsManager.equipWeapon(slot.Name, initializingInventory, activatingDualWeaponSlot, currentRighWeaponName,
                currentLeftWeaponName)
            : null;
        if (!currentIKWeaponSystem)
        {
            Log.WriteIf(showDebugPrint,
                $"WARNING: weapon {slot.Name} not found in the player weapons manager when player has tried to equip it from the " +
                "inventory, make sure the name of the weapon is the same on inventory as well");
        }
        else if (currentIKWeaponSystem.weaponGameObject) slot.mainWeaponObjectInfo = currentIKWeaponSystem;
        return currentIKWeaponSystem;
    }

    /// <summary>
    /// False also when there is no behaviour, so a thing that is not a weapon can neither be
    /// equipped nor unequipped without one.
    /// </summary>
    bool tellBehaviour(inventoryInfo slot, bool equipped) =>
        behaviourOf(slot) is inventoryObject behaviour && behaviour.setObjectEquippedStateOnInventoryOnNewBehavior(character, equipped);

    static void markEquipped(inventoryInfo slot, bool state)
    {
        slot.isEquipped = state;
        if (slot.menuIconElement) hudParts.show(slot.menuIconElement.equipedIcon, state);
    }

    void replaceTwin(inventoryInfo twin, inventoryInfo slot)
    {
        markEquipped(twin, false);
        if (!bar) return;
        using var list = bar.listFor(slot);
        // The new slot takes over the twin's place on the bar, so putOnBar need not look for a
        // free one if the name is already shown.
        bar.replaceRecord(twin, slot);
    }

    /// <summary>
    /// Read by kind: a melee weapon goes on the bar, a firearm only if picked weapons are stored
    /// and it has its weapon link, and anything else if its record allows it.
    /// </summary>
    bool takesQuickSlot(inventoryInfo slot) => bar &&
        (slot.isWeapon ? slot.isMeleeWeapon || storePickedWeaponsOnInventory &&
            slot.mainWeaponObjectInfo : slot.canBePlaceOnQuickAccessSlot);

    void putOnBar(inventoryInfo slot)
    {
        using var list = bar.listFor(slot);
        // Taken before the field is reset below. With a saved index of 4 during setup,
        // firstFreeSlot is asked for 4 although the field is -1 by then.
        var wanted = initializingInventory ? slot.quickAccessSlotIndex : -1;
        if (!bar.shows(slot.Name))
        {
            slot.quickAccessSlotIndex = -1;
            var index = bar.firstFreeSlot(categoryOf(slot), wanted);
            updateQuickAccessSlotInfo(index, slot, null, null);
            // A negative index means that no slot was found, so there is no ammunition text to
            // update.
            if (index >= 0 && slot.isFirearm) weaponsManager.checkToUpdateInventoryWeaponAmmoText();
        }
        if (slot.isWeapon) showWeaponSlotsParentWhenWeaponSelectedByName(slot.Name);
    }

    public void checkIfEquippingArmorClothObjectOnSlotAlreadyOccupied()
    {
        if (currentInventoryObject is { } piece) makeRoomFor(piece);
    }

    /// <summary>One piece to a category: the one that is worn there comes off.</summary>
    void makeRoomFor(inventoryInfo piece)
    {
        if (!piece.isArmorClothAccessory || !piece.canBePlaceOnQuickAccessSlot) return;
        var currentObjectCategoryName = categoryOf(piece);
        // During setup nothing is taken off, and an empty category must not match, or unrelated
        // pieces could displace each other.
        if (initializingInventory || !bar || string.IsNullOrEmpty(currentObjectCategoryName)) return;

        using var list = bar.listFor(piece);
        // The worn piece is looked for on the bar, so one without a quick slot is not found.
        var taken = bar.getCurrentQuickAccessList().Find(slot => slot.slotActive && slot.slotCategoryName == currentObjectCategoryName);
        if (taken == null) return;
        Log.Write($"slot of same category already ocuppied {currentObjectCategoryName} {taken.Name}");
        unEquip(taken.inventoryInfoAssigned);
    }

    // ---- unequipping

    public void unEquipCurrentObject()
    {
        if (currentInventoryObject is { } slot) unEquip(slot);
    }

    /// <param name="partnerAtOnce">The other half of a pair is equipped again within the firearm manager's call.</param>
    internal void unEquip(inventoryInfo slot, bool partnerAtOnce = false)
    {
        // A weapon must be marked as equipped. Another thing may pass unmarked, but only if no
        // other slot of its name is equipped, since its behaviour would then be told about the
        // wrong one.
        if (!slot.canBeEquiped || !slot.isEquipped && (slot.isWeapon || equippedSlotNamed(slot.Name) != null)) return;
        // the parts of the character that it is taken from call back by name, which changes the selection
        var selection = currentInventoryObject;
        readWear(slot);

        if (slot.isWeapon)
        {
            if (slot.isMeleeWeapon && melee) melee.unEquipMeleeWeapon(slot.Name, dropWeaponObject: false);
            if (slot.isFirearm && weaponsManager) unequipFirearm(slot.Name, partnerAtOnce);
            tellBehaviour(slot, equipped: false);
            Log.WriteIf(showDebugPrint, "unequipped correctly");
        }
        else
        {
            Log.WriteIf(showDebugPrint, "unequipping an object of the future armor/cloth system");
            // A refusal leaves the slot marked as equipped and on the bar.
            if (!tellBehaviour(slot, equipped: false)) return;
        }

        forgetEquipped(slot);
        checkInventoryOptionsOnSlot(false);
        // Comes after the slot is freed, so that the manager looks for a remaining single weapon
        // when this one no longer counts as equipped.
        if (slot.isWeapon && weaponsManager) weaponsManager.checkEquipSingleWeaponAfterRemovingDualWeapon();
        currentInventoryObject = selection;
        showActionsFor(selection);
    }

    /// <summary>
    /// It counts as half of a pair only if a pair is in use and this weapon is one that the player
    /// is using.
    /// </summary>
    void unequipFirearm(string weaponName, bool partnerAtOnce) => weaponsManager.unequipWeapon(weaponName,
        unequippingDualWeapon: weaponsManager.usingDualWeapon && weaponsManager.isPlayerUsingWeapon(weaponName), partnerAtOnce);

    /// <summary>For a wearer that has let go of it already: only the slot and the bar follow.</summary>
    public void unEquipObjectByName(string objectToUnequipName)
    {
        if (equippedSlotNamed(objectToUnequipName) is not { canBeEquiped: true } slot) return;
        // The slot keeps a link to the gun itself, so its wear can still be read after the manager
        // has let go. Other wearers are asked by name and may no longer know the thing.
        if (slot.isFirearm) readWear(slot);
        forgetEquipped(slot);
    }

    void forgetEquipped(inventoryInfo slot)
    {
        markEquipped(slot, false);
        slot.quickAccessSlotIndex = -1;
        setEquipButtonState(true);
        // Matches takesQuickSlot: firearms are not put on the bar while storing is off, so there
        // is no place to release.
        if (!bar || slot.isFirearm && !storePickedWeaponsOnInventory) return;

        using var list = bar.listFor(slot);
        bar.releaseName(slot.Name, categoryOf(slot));
    }
}

/// <summary>A base for things in the scene that can be equipped.</summary>
public class inventoryObjectToEquipInfo : Component
{
    /// <summary>
    /// The defaults refuse the change and report nothing as equipped; a derived component overrides
    /// what it supports.
    /// </summary>
    public virtual bool setObjectEquippedState(bool state) => false;
    public virtual bool isObjectEquipped() => false;
    public virtual void updateObjectState() { }
}
