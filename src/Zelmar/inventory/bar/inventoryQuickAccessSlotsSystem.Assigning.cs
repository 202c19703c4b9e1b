/*
 * Carries things onto the quick-access bar, between its slots and off it, and swaps places on the
 * inventory grid. In a drag, grab notes what was picked up, and drop finds the target and goes on
 * to a swap or to checkDroppedSlot. setOnQuickSlotsCurrentObjectDirectly fills the same fields and
 * joins at checkDroppedSlot, so the same rules hold for it. There a thing from the grid must pass
 * accepts before assign, while a slot of the bar is moved or taken off. Both endings call
 * resetDragAndDropSlotState, because a field left over would steer the next drop.
 */
using static Zelmar.inventoryQuickAccessSlotElement;

namespace Zelmar;

/// <summary>Putting things on the slots and taking them off: by dragging, by a button, or by a digit in the open menu.</summary>
public partial class inventoryQuickAccessSlotsSystem : ISlotDragOwner
{
    public bool useDragDropInventorySlots;
    public float timeToDrag = 0.5f;
    /// <summary>
    /// Also lets a thing be dragged that may not go on the bar, since it can still change places on
    /// the grid.
    /// </summary>
    public bool swapInventoryObjectSlotsOnGridEnabled = true;
    public bool assignQuickAccesssSlotsOnNumberKeysOnInventoryOpenedEnabled;
    /// <summary>The picture under the pointer.</summary>
    public SceneObject quickAccessSlotToMove;

    /// <summary>Only things of the categories listed below go on the bar.</summary>
    public bool checkObjectCategoriesToUseActive;
    public List<string> currentCategoryListToUseActive = new();
    /// <summary>Armour goes only on the slot of its kind.</summary>
    public bool checkSlotsCategoryNameToDrop;

    public bool inventoryOpened;

    readonly slotDrag drag = new();

    // what is dragged: a thing from the grid, or a slot of the bar
    inventoryInfo currentSlotToMoveInventoryObject;
    /// <summary>
    /// A grab sets either this or the record above, and checkDroppedSlot looks at the record first.
    /// </summary>
    quickAccessSlotInfo quickSlotFoundOnPress;
    SceneObject slotFoundOnDrop;

    public void setCheckObjectCategoriesToUseActiveState(bool state) => checkObjectCategoriesToUseActive = state;
    public void setCurrentCategoryListToUseActive(List<string> categories) => currentCategoryListToUseActive = categories;
    public void setCheckSlotsCategoryNameToDropActive(bool state) => checkSlotsCategoryNameToDrop = state;

    /// <summary>
    /// A drag does not outlive the menu: opening and closing both cancel it.
    /// </summary>
    public void setOpenOrCloseInventoryMenuState(bool state)
    {
        inventoryOpened = state;
        resetDragAndDropSlotState();
    }

    public void resetDragAndDropSlotState()
    {
        setPairing(false);
        drag.cancel();
        hudParts.show(quickAccessSlotToMove, false);
        currentSlotToMoveInventoryObject = null;
        quickSlotFoundOnPress = null;
        slotFoundOnDrop = null;
    }

    bool mayGoOnBar(inventoryInfo record) => record.canBePlaceOnQuickAccessSlot &&
        (!checkObjectCategoriesToUseActive || currentCategoryListToUseActive.Contains(record.categoryName)) &&
        !(inventory.checkDurabilityOnObjectEnabled && inventory.isTooBrokenToEquip(record));

    /// <param name="slotIndex">-1 for the first free one. A slot that is taken stays as it is.</param>
    public void setOnQuickSlotsCurrentObjectDirectly(inventoryInfo record, int slotIndex)
    {
        resetDragAndDropSlotState();
        // An index outside the bar gives null, which fails the pattern just as a taken slot does.
        if (slots.ElementAtOrDefault(slotIndex == -1 ? firstFreeSlot() : slotIndex) is not { slotActive: false } target) return;
        // The record must be one of the inventory's own slots, because the bar keeps the reference
        // itself.
        if (!inventory.inventoryList.Contains(record) || record.isWeapon && handsAreFull()) return;
        Log.WriteIf(showDebugPrint, $"slot Can Be Selected {mayGoOnBar(record)}");
        // From here it is a drop without a pointer: checkDroppedSlot finds the index back from the
        // scene object and applies the usual refusals.
        currentSlotToMoveInventoryObject = record;
        slotFoundOnDrop = target.slot;
        checkDroppedSlot();
    }

    // ---- the drag

    public void updateInventoryOpenedState()
    {
        if (useDragDropInventorySlots && !inventory.examiningObject)
            drag.follow(this, quickAccessSlotToMove, inventory.getTimeTime(), timeToDrag);
    }

    /// <summary>
    /// Grid widgets are matched by reference with menuIconElement. The result is null for no
    /// element, for one without a widget and for a widget that no slot owns.
    /// </summary>
    inventoryInfo entryOf(SceneObject element) => element && element.GetComponent<inventoryMenuIconElement>() is { } widget
        ? inventory.inventoryList.Find(entry => entry.menuIconElement == widget)
        : null;

    bool ISlotDragOwner.grab(List<SceneObject> elements, out Texture picture)
    {
        picture = null;
        // a button that floats above the grid takes the press for itself
        var element = elements.Find(each => each.GetComponent<Control>() || recordOn(each) != null || entryOf(each) != null);
        if (!element) return false;

        if (entryOf(element) is { amount: > 0 } entry)
        {
            Log.WriteIf(showDebugPrint, $"inventory object pressed {entry.Name} {entry.canBeEquiped} {entry.canBeUsed}");
            if (!mayGoOnBar(entry) && (!swapInventoryObjectSlotsOnGridEnabled || customizingCharacterActive)) return false;
            currentSlotToMoveInventoryObject = entry;
            picture = entry.icon;
            return true;
        }
        if (slots.Find(each => each.slotActive && each.slot == element) is not { } slot) return false;
        // A pair is dragged under the picture of its left gun, the one that checkSlotInfoToRemove
        // takes off by default.
        var image = slot.secondarySlotActive ? slot.leftSecondarySlotIcon : slot.slotIcon;
        quickSlotFoundOnPress = slot;
        picture = image ? image.Texture : null;
        return true;
    }

    void ISlotDragOwner.letGo() => resetDragAndDropSlotState();

    void ISlotDragOwner.drop(List<SceneObject> elements)
    {
        // Null when nothing fitting lies under the pointer; entryOf then gives null too, and
        // checkDroppedSlot treats it as a drop outside. A bar slot let go over the grid also goes
        // there, finds no target on the bar and is taken off.
        slotFoundOnDrop = elements.FindLast(each => recordOn(each) != null || entryOf(each) != null);
        if (swapInventoryObjectSlotsOnGridEnabled && currentSlotToMoveInventoryObject != null && entryOf(slotFoundOnDrop) != null)
            swapInventoryObjectsPositionOnGrid();
        else checkDroppedSlot();
    }

    /// <summary>
    /// Exchanges the records in inventoryList, so places 1 and 4 trade their contents and the new
    /// order is the one shown. The bar needs no change, because its slots refer to records and not
    /// to positions.
    /// </summary>
    public void swapInventoryObjectsPositionOnGrid()
    {
        Log.WriteIf(showDebugPrint, "checking to swap objects slots on the grid");
        var list = inventory.inventoryList;
        var (from, to) = (list.IndexOf(currentSlotToMoveInventoryObject), list.IndexOf(entryOf(slotFoundOnDrop)));
        if (from >= 0 && to >= 0 && from != to)
        {
            Log.WriteIf(showDebugPrint, $"slot dragged from inventory grid dropped into {list[to].Name}");
            (list[from], list[to]) = (list[to], list[from]);
            inventory.updateFullInventorySlots();
            inventory.checkInventoryOptionsOnSlot(false);
        }
        resetDragAndDropSlotState();
    }

    // ---- the drop

    public void checkDroppedSlot()
    {
        var target = slotFoundOnDrop ? slots.FindLastIndex(slot => slot.slot == slotFoundOnDrop) : -1;
        if (target < 0) Log.WriteIf(showDebugPrint, "dropped outside the list");

        if (currentSlotToMoveInventoryObject is { } record)
        {
            if (target >= 0 && accepts(slots[target], record)) assign(target, record);
        }
        else if (quickSlotFoundOnPress is { slotActive: true } source)
        {
            // Dropped on itself, a slot stays. A pair dropped anywhere else, even on another slot,
            // loses one gun instead of moving.
            if (target >= 0 && slots[target] == source) Log.WriteIf(showDebugPrint, "moving object slot to the same place, nothing to do");
            else if (target < 0 || source.secondarySlotActive) checkSlotInfoToRemove();
            else move(source, target);
        }
        resetDragAndDropSlotState();
    }

    bool wouldPair(quickAccessSlotInfo target, inventoryInfo record) =>
        record.isFirearm && target.holdsOneFirearm && target.Name != record.Name && guns.activateDualWeaponsEnabled;

    bool accepts(quickAccessSlotInfo target, inventoryInfo record)
    {
        var refusal = objectionTo(target, record);
        if (refusal != null) Log.WriteIf(showDebugPrint, refusal);
        return refusal == null;
    }

    /// <summary>
    /// Null means no objection. The first test that fails gives the reason for the log; those on
    /// the bar, the body and existing pairs come before the weapon limit, pockets and armour.
    /// </summary>
    string objectionTo(quickAccessSlotInfo target, inventoryInfo record)
    {
        if (!mayGoOnBar(record))
        {
            return "current object selected can't be equipped or used, so only swap position with another slots in the inventory " +
                "grid is allowed";
        }

        if (record is { canBeEquiped: true, isEquipped: false } && inventory.isUsingGenericModelActive())
            return "this body can't equip anything";

        var alreadyDual = $"The weapon slot where you are trying to combine the weapon {record.Name} is already active as dual weapon slot";
        if (target.secondarySlotActive) return alreadyDual;
        if (slots.Exists(slot => slot.secondarySlotActive && slot.shows(record.Name))) return alreadyDual + " in another slot";

        // A firearm that takes another weapon's place does not ask for the limit, because assign
        // vacates the slot and unequips the old one. Where the two would pair, both stay, so the
        // limit is asked.
        var onlyReplaces = record.isFirearm && target.inventoryInfoAssigned is { isWeapon: true } && !wouldPair(target, record);
        if (record.isWeapon && !record.isEquipped && !onlyReplaces && inventory.checkLimitOnEquipWeapon())
            return "maximum number of weapons equipped, reseting slots state";
        if (wouldPair(target, record) && guns.checkIfWeaponIsOnSamePocket(record.Name, target.Name))
            return "trying to equip dual weapons from the same weapon pocket, combine weapons cancelled";

        // Things other than armour are through at this point. Armour is judged by the slot's kind
        // when that check is on, and otherwise allowed only while the character is being
        // customized.
        if (!record.isArmorClothAccessory) return null;
        if (checkSlotsCategoryNameToDrop)
        {
            return target.takes(inventory.getArmorClothPieceCategoryByName(record.Name))
                ? null
                : $"slot dropped is not the same category as the slot found for {target.slotCategoryName} cancelling drop object into slot";
        }
        return customizingCharacterActive ? null : "trying to drop an armor cloth piece into the regular quick access slots, canceling";
    }

    void assign(int slotIndex, inventoryInfo record)
    {
        var target = slots[slotIndex];
        // Looked up while the target still has its old name. Dropping gun B on a slot with gun A
        // makes A the left and B the right of a pair; without a weapon system for A, the drop is a
        // plain replacement.
        var leftGun = wouldPair(target, record) ? guns.getWeaponSystemByName(target.Name) : null;
        releaseName(record.Name);
        if (leftGun)
        {
            Log.WriteIf(showDebugPrint, "equipping dual weapon");
            setPairing(true, record.Name, target.Name);
        }
        else vacate(target);

        // equipping the thing may use this very slot, so it is filled before and checked after
        fill(slotIndex, record, leftGun);
        if (record.canBeEquiped)
        {
            inventory.setCurrentInventoryObject(record);
            inventory.equipCurrentObject();
            if (!record.isEquipped) releaseName(record.Name);
        }
        Log.WriteIf(showDebugPrint, "dropped correctly");
    }

    void move(quickAccessSlotInfo source, int slotIndex)
    {
        // Read before the source is emptied. The source is only emptied, not vacated, since its
        // thing stays in use; what lay on the target is vacated and so unequipped.
        var record = source.inventoryInfoAssigned;
        Log.WriteIf(showDebugPrint, $"Object slot {record.Name} changed to replace {slots[slotIndex].Name}");
        vacate(slots[slotIndex]);
        empty(source);
        fill(slotIndex, record);
        if (record.isFirearm) guns.selectWeaponByName(record.Name, drawSelectedWeapon: true);
        if (record.isMeleeWeapon && melee) melee.equipMeleeWeapon(record.Name, checkIfWeaponNotFound: false);
    }

    /// <summary>What loses its slot is unequipped, both guns of a pair too.</summary>
    void vacate(quickAccessSlotInfo slot)
    {
        // The left gun goes by name, because inventoryInfoAssigned is a single record. The slot is
        // emptied last, as both steps read from it.
        if (slot.secondarySlotActive) unEquip(slot.secondElementName);
        if (slot.inventoryInfoAssigned is { isEquipped: true } record) inventory.unEquip(record, partnerAtOnce: true);
        empty(slot);
    }

    void unEquip(string weaponName)
    {
        if (inventory.slotInUse(weaponName) is { } record) inventory.unEquip(record, partnerAtOnce: true);
    }

    /// <summary>The dragged slot leaves the bar. Of a pair only one gun goes.</summary>
    public void checkSlotInfoToRemove()
    {
        if (quickSlotFoundOnPress is not { slotActive: true } slot) return;
        if (!slot.secondarySlotActive)
        {
            Log.WriteIf(showDebugPrint, $"dragged object to unequip {slot.Name}");
            vacate(slot);
            return;
        }
        var (right, left) = (slot.firstElementName, slot.secondElementName);
        Log.WriteIf(showDebugPrint, $"Dual weapon {right} removed");
        // The left gun goes unless only the right one shares a pocket; when both or neither do, it
        // is the left again.
        unEquip(!checkIfWeaponSharesPocketInWeaponSlots(left) && checkIfWeaponSharesPocketInWeaponSlots(right) ? right : left);
    }
}
