/*
 * Builds the bar's slots from a template and keeps them in step with the inventory. A slot points
 * at the inventory record it holds, and that record carries the index of its slot, so fill,
 * unassign and replaceRecord write both sides. Slots are found through the slots property, which
 * gives one of two lists depending on customizingCharacterActive; an index therefore has a meaning
 * just for the list in use, and listFor can switch that list for the length of a using block.
 * initializeQuickAccessSlots has to run first, since it fills both lists.
 */
using static Zelmar.inventoryQuickAccessSlotElement;

namespace Zelmar;

/// <summary>The row of numbered slots that hold weapons and things to use. Here: making, filling and emptying them.</summary>
public partial class inventoryQuickAccessSlotsSystem : Component
{
    public int numberQuickAccessSlots = 10;
    public bool useInventoryQuickAccessSlots = true;
    public bool showSlotAmountEnabled = true;
    public bool showSlotAmmoAmountEnabled = true;
    public bool showDebugPrint;

    public SceneObject slotPrefab;
    /// <summary>The row itself.</summary>
    public SceneObject inventoryQuickAccessSlots;
    /// <summary>The slots for armour, which take the place of the numbered ones while the character is being dressed.</summary>
    public List<SceneObject> characterCustomizationSlotGameObjectList = new();

    public inventoryManager mainInventoryManager;
    public playerWeaponsManager mainPlayerWeaponsManager;
    public meleeWeaponsGrabbedManager mainMeleeWeaponsGrabbedManager;
    public playerInputManager playerInput;

    public bool customizingCharacterActive;
    public List<quickAccessSlotInfo> quickAccessSlotInfoList = new();
    public List<quickAccessSlotInfo> characterCustomizationSlotList = new();

    const int numberKeys = 10;

    inventoryManager inventory => mainInventoryManager;
    playerWeaponsManager guns => mainPlayerWeaponsManager;
    meleeWeaponsGrabbedManager melee => mainMeleeWeaponsGrabbedManager;
    List<quickAccessSlotInfo> slots => getCurrentQuickAccessList();

    public List<quickAccessSlotInfo> getCurrentQuickAccessList() =>
        customizingCharacterActive ? characterCustomizationSlotList : quickAccessSlotInfoList;

    public void setCustomizingCharacterActiveState(bool state) => customizingCharacterActive = state;
    public bool isCustomizingCharacterActive() => customizingCharacterActive;

    /// <summary>Until it is disposed of, the list in use is the one on which this thing belongs.</summary>
    internal listChoice listFor(inventoryInfo record)
    {
        // The old value is taken before the flag changes, so that Dispose can put it back. The
        // flag is only raised here: for a thing that is not armour, the list in use stays as it
        // was.
        var before = new listChoice(this, customizingCharacterActive);
        customizingCharacterActive |= record.isArmorClothAccessory;
        return before;
    }

    internal readonly struct listChoice(inventoryQuickAccessSlotsSystem bar, bool wasCustomizing) : IDisposable
    {
        public void Dispose() => bar.customizingCharacterActive = wasCustomizing;
    }

    /// <summary>
    /// Slots count from 0 and keys from 1, with key 0 standing last: index 0 has key 1, index 8 has
    /// key 9, index 9 has key 0.
    /// </summary>
    static int keyOf(int slotIndex) => slotIndex + 1 < numberKeys ? slotIndex + 1 : 0;
    static int indexOfKey(int key) => (key == 0 ? numberKeys : key) - 1;

    public void initializeQuickAccessSlots()
    {
        for (var i = 0; i < numberQuickAccessSlots && slotPrefab; i++)
        {
            var made = hudParts.copyUnder(slotPrefab, slotPrefab.Transform.Parent);
            made.Name = $"Quick Access Slot {i + 1}";
            made.SetActive(true);
            var slot = recordOn(made);
            empty(slot);
            inventoryTexts.write(slot.iconNumberKeyText, $"[{(i + 1 == numberKeys ? 0 : i + 1)}]");
            quickAccessSlotInfoList.Add(slot);
        }
        characterCustomizationSlotList.AddRange(characterCustomizationSlotGameObjectList.Select(recordOn));
        hudParts.show(slotPrefab, false);

        if (!useInventoryQuickAccessSlots) setInventoryQuickAccessSlotsActiveState(false);
        else if (guns) guns.changeWeaponsWithNumberKeysActive = guns.changeWeaponsWithKeysActive = false;
        if (showQuickAccessSlotsAlways) moveQuickAccessSlotsOutOfInventory();
    }

    static quickAccessSlotInfo recordOn(SceneObject element) =>
        element.GetComponent<inventoryQuickAccessSlotElement>() is { } slot ? slot.mainQuickAccessSlotInfo : null;

    // ---- what is where

    int indexShowing(string objectName) => slots.FindIndex(slot => slot.shows(objectName));
    internal bool shows(string objectName) => indexShowing(objectName) >= 0;

    /// <param name="wanted">Only this one will do; -1 for any.</param>
    internal int firstFreeSlot(string category = "", int wanted = -1)
    {
        for (var i = 0; i < slots.Count; i++)
            if (!slots[i].slotActive && (wanted == -1 || wanted == i) && slots[i].takes(category)) return i;
        return -1;
    }

    // ---- filling and emptying

    /// <summary>Fills the slot of that index; without one, empties the other, or makes its pair a single gun.</summary>
    public void updateQuickAccessSlotInfo(int slotIndex, inventoryInfo record, quickAccessSlotInfo slotToUnEquip,
        playerWeaponSystem secondaryWeaponToEquip)
    {
        // An index outside the list in use counts as no index, and so does a missing record. The
        // second gun is passed on just while activatingDualWeaponSlot is set. Further down,
        // filling a slot again with its own record and no second gun is what turns a pair into a
        // single one.
        if (slotIndex >= 0 && slotIndex < slots.Count && record != null)
            fill(slotIndex, record, activatingDualWeaponSlot ? secondaryWeaponToEquip : null);
        else if (slotToUnEquip == null) return;
        else if (activatingDualWeaponSlot && slotToUnEquip.slotActive)
            fill(slots.IndexOf(slotToUnEquip), slotToUnEquip.inventoryInfoAssigned);
        else empty(slotToUnEquip);
    }

    void fill(int slotIndex, inventoryInfo record, playerWeaponSystem leftGun = null)
    {
        var slot = slots[slotIndex];
        var gun = record.isFirearm && guns ? guns.getWeaponSystemByName(record.Name) : null;
        // A pair needs both guns: the record's own goes to the right, the other to the left.
        // Otherwise the single picture is used.
        var isPair = gun && leftGun;
        // The record that leaves must give up its index before the slot forgets it. When the same
        // record comes back, as when a pair is split, the link is kept.
        if (slot.inventoryInfoAssigned != record) unassign(slot);
        slot.slotActive = true;
        slot.Name = record.Name;
        slot.inventoryInfoAssigned = record;
        slot.secondarySlotActive = isPair;
        (slot.firstElementName, slot.secondElementName) = isPair ? (gun.getWeaponSystemName(), leftGun.getWeaponSystemName()) : ("", "");
        record.quickAccessSlotIndex = slotIndex;
        if (gun) gun.setNumberKey(keyOf(slotIndex));
        if (isPair) leftGun.setNumberKey(keyOf(slotIndex));

        draw(isPair ? slot.rightSecondarySlotIcon : slot.slotIcon, gun ? gun.getWeaponInventorySlotIcon() : record.icon);
        if (isPair) draw(slot.leftSecondarySlotIcon, leftGun.getWeaponInventorySlotIcon());
        hudParts.show(slot.slotMainSingleContent, !isPair);
        hudParts.show(slot.slotMainDualContent, isPair);

        // A weapon shows a number if it is a gun that uses ammo and the ammo flag is on; armour
        // shows none; other things do. showSlotAmountEnabled stands above this, so ammo needs both
        // flags.
        var counts =
            record.isWeapon ? showSlotAmmoAmountEnabled && gun && gun.weaponSettings.weaponUsesAmmo : !record.isArmorClothAccessory;
        hudParts.show(slot.amountTextContent, showSlotAmountEnabled && counts);
        showAmount(slot);
    }

    static void draw(RawImage image, Texture picture)
    {
        if (image) image.Texture = picture;
    }

    void unassign(quickAccessSlotInfo slot)
    {
        // The index is cleared if it still names this slot. A record moved from slot 2 to slot 5
        // already carries 5 when slot 2 is emptied, and must keep it.
        if (slot.inventoryInfoAssigned is { } record && record.quickAccessSlotIndex == slots.IndexOf(slot))
            record.quickAccessSlotIndex = -1;
        slot.inventoryInfoAssigned = null;
    }

    void empty(quickAccessSlotInfo slot)
    {
        unassign(slot);
        slot.slotActive = slot.secondarySlotActive = false;
        slot.Name = slot.firstElementName = slot.secondElementName = "";
        inventoryTexts.write(slot.amountText, "");
        draw(slot.slotIcon, null);
        hudParts.show(slot.currentlySelectedIcon, false);
        hudParts.show(slot.slotMainSingleContent, false);
        hudParts.show(slot.slotMainDualContent, false);
    }

    /// <summary>Takes a thing off the bar. The other gun of its pair keeps the slot.</summary>
    internal void releaseName(string objectName, string category = "")
    {
        var index = slots.FindIndex(each => each.shows(objectName) && each.takes(category));
        if (index < 0) return;
        var slot = slots[index];
        // Of a pair, the name that is not released is looked up in the inventory. With a pistol on
        // the right and a revolver on the left, releasing the pistol refills the slot with the
        // revolver alone, and the other way round. If the inventory has no record for it, the slot
        // is emptied.
        var partner = slot.secondarySlotActive ? inventory.slotInUse(slot.Name == objectName ? slot.secondElementName : slot.Name) : null;
        if (partner != null) fill(index, partner);
        else empty(slot);
    }

    /// <summary>A slot of the inventory is about to be emptied. Another stack of the same supply moves up.</summary>
    internal void releaseRecord(inventoryInfo record)
    {
        // Armour sits on the other list, so that one is chosen before the search and the choice
        // undone on return.
        using var list = listFor(record);
        var index = slots.FindIndex(slot => slot.inventoryInfoAssigned == record);
        if (index < 0) return;
        // Things that can be equipped get no successor, even if another of the same name exists.
        // Their slot is released by name, which lets the other gun of a pair stay.
        var next = record.canBeEquiped ? null : inventory.inventoryList.Find(each => each != record && each.Name == record.Name);
        if (next != null) fill(index, next);
        else releaseName(record.Name);
    }

    internal void replaceRecord(inventoryInfo old, inventoryInfo record)
    {
        if (slots.Find(each => each.inventoryInfoAssigned == old) is not { } slot) return;
        slot.inventoryInfoAssigned = record;
        record.quickAccessSlotIndex = slots.IndexOf(slot);
        old.quickAccessSlotIndex = -1;
    }

    /// <summary>After the inventory has swapped all its records for copies.</summary>
    internal void followReplacedRecords()
    {
        // Both lists are walked, whichever is in use. The slot's name leads to the new record, as
        // the old reference is out of date; a name the inventory no longer knows empties the slot.
        foreach (var slot in quickAccessSlotInfoList.Concat(characterCustomizationSlotList).Where(static slot => slot.slotActive))
        {
            slot.inventoryInfoAssigned = inventory.slotInUse(slot.Name);
            if (slot.inventoryInfoAssigned == null) empty(slot);
        }
    }

    // ---- amounts

    /// <param name="slotIndex">-1 for the last.</param>
    public void updateQuickAccesSlotAmount(int slotIndex)
    {
        if (slots.ElementAtOrDefault(slotIndex == -1 ? slots.Count - 1 : slotIndex) is { } slot) showAmount(slot);
    }

    public void updateAllQuickAccessSlotsAmount() => slots.ForEach(showAmount);

    public void updateQuickAccessSlotAmountByName(string objectName)
    {
        // Compares the slot's main name, so the second gun of a pair is not found. A stack that
        // has run down to 0 gives up its slot here.
        if (slots.Find(each => each.Name == objectName) is not { inventoryInfoAssigned: { } record } slot) return;
        if (record.amount < 1) empty(slot);
        else showAmount(slot);
    }

    static void showAmount(quickAccessSlotInfo slot)
    {
        if (slot.inventoryInfoAssigned is not { } record) return;
        // A pair has no single count, so its gun is left out. A gun shows its ammo text, another
        // weapon an empty one, and a stack of 3 shows 3.
        var gun = record.isFirearm && !slot.secondarySlotActive ? record.mainWeaponObjectInfo : null;
        inventoryTexts.write(slot.amountText, gun ? gun.getAmmoText() : record.isWeapon ? "" : record.infiniteAmount ?
            "Inf" : $"{record.amount}");
    }
}
