/*
 * Keeps the chosen slot of the inventory menu and redraws what depends on it. A pressed button is
 * matched to its slot; a first press sends that slot through setObjectInfo, which makes it current
 * and refreshes marks, texts, action buttons and preview, while a repeated press only ends
 * combining and brings back the options panel. currentInventoryObject is the shared state: the
 * marks and checkInventoryOptionsOnSlot read it, so it has to be set before they run. The fixed
 * buttons show what is possible chiefly by colour, those beside the slot by being shown or hidden.
 */
namespace Zelmar;

/// <summary>The slot that is chosen in the menu: its texts, and the buttons for what can be done with it.</summary>
public partial class inventoryManager
{
    public Text currentObjectName;
    public Text currentObjectInfo;
    /// <summary>Shows what the preview camera sees.</summary>
    public RawImage objectImage;

    public Color buttonUsable;
    public Color buttonNotUsable;
    public SceneObject equipButton, unequipButton;
    public Graphic useButtonImage, equipButtonImage, unequipButtonImage, dropButtonImage, dropAllUnitsObjectButtonImage;
    public Graphic discardButtonImage, combineButtonImage, examineButtonImage;

    public bool useInventoryOptionsOnSlot;
    public RectTransform inventoryOptionsOnSlotPanel;
    public inventorySlotOptionsButtons mainInventorySlotOptionsButtons;
    public bool inventoryOptionsOnSlotPanelActive;

    public EventList eventOnInventorySlotSelected = new();
    public EventList eventOnInventorySlotUnSelected = new();

    /// <summary>On the chosen thing's template.</summary>
    public inventoryObject currentInventoryObjectManager;

    /// <summary>
    /// Set when the panel opens and kept after it closes, so followSlotWithOptions also checks the
    /// active flag before using it.
    /// </summary>
    RectTransform inventoryOptionsOnSlotPanelTargetToFollow;

    public void checkEventOnInventorySlotSelected() => eventOnInventorySlotSelected.Invoke();
    public void checkEventOnInventorySlotUnSelected() => eventOnInventorySlotUnSelected.Invoke();

    public void getPressedButton(Button buttonObj)
    {
        if (buttonObj && inventoryList.Find(each => each.button == buttonObj) is { } slot) press(slot);
    }

    void press(inventoryInfo slot)
    {
        // A slot without a widget or without a pressedIcon has no mark, so every press on it
        // counts as a first one.
        var mark = slot.menuIconElement ? slot.menuIconElement.pressedIcon : null;
        if (slot != currentInventoryObject || !mark || !mark.ActiveSelf)
        {
            setObjectInfo(slot);
            adjustCameraFovToSeeInventoryObject();
            checkInventoryOptionsOnSlot(true);
            checkEventOnInventorySlotSelected();
            return;
        }

        if (combiningObjects)
        {
            Log.WriteIf(showDebugPrint, "stop combine objects");
            setCombiningObjectsState(false);
            forgetPair();
        }
        checkInventoryOptionsOnSlot(true);
    }

    public void setMenuIconElementPressedState(bool state)
    {
        // all widgets are gone through, since the current object also changes without a word to its widget
        foreach (var slot in inventoryList)
            if (slot.menuIconElement) hudParts.show(slot.menuIconElement.pressedIcon, state && slot == currentInventoryObject);
    }

    public void setObjectInfo(inventoryInfo entry)
    {
        resetAndDisableNumberOfObjectsToUseMenu();
        // Has to run before currentInventoryObject is replaced. With A current and B pressed, A
        // becomes the first of the pair and B both current and second; with nothing current, the
        // first one stays as it was.
        if (isCurrentObjectNotNull()) firstObjectToCombine = currentInventoryObject;
        currentInventoryObject = secondObjectToCombine = entry;
        setMenuIconElementPressedState(true);

        currentInventoryObjectManager = behaviourOf(entry);
        if (!hasObject(entry)) disableCurrentObjectInfo();
        else if (getInventoryPrefab(entry.inventoryGameObject)) describe(entry);
        else
        {
            Log.Warning($"WARNING: the inventory object to search {entry.Name} hasn't been found on the inventory list. Please make " +
                "sure that the component Inventory List Manager is properly configured and with the inventory list updated");
            // Leaves before combineCurrentObject, so a slot whose prefab was not found is not
            // combined.
            return;
        }
        if (combiningObjects) combineCurrentObject();
    }

    void describe(inventoryInfo entry)
    {
        inventoryTexts.writeName(currentObjectName, entry.Name);
        inventoryTexts.writeName(currentObjectInfo, entry.objectInfo);
        resetScroll(inventoryObjectInforScrollbar);
        showActionsFor(entry);
        hudParts.show(objectImage, true);
        preview.show(entry.inventoryGameObject, currentInventoryObjectManager);
    }

    public void disableCurrentObjectInfo()
    {
        inventoryTexts.write(currentObjectName, "");
        inventoryTexts.write(currentObjectInfo, "");
        // A null slot fails the property patterns in showActionsFor, so its actions get the
        // unusable colour, and equipping rather than unequipping is the button on show.
        showActionsFor(null);
        hudParts.show(objectImage, false);
        checkInventoryOptionsOnSlot(false);
    }

    // ---- the buttons

    bool mayUse(inventoryInfo slot) => slot is { canBeUsed: true } && !isTooBrokenToUse(slot);
    bool mayEquip(inventoryInfo slot) => slot is { canBeEquiped: true, isEquipped: false } && !isTooBrokenToEquip(slot);

    void showActionsFor(inventoryInfo slot)
    {
        tint(useButtonImage, mayUse(slot));
        setEquipButtonState(slot is not { canBeEquiped: true, isEquipped: true });
        // Comes after setEquipButtonState, which has already given the button the usable colour
        // for whatever is not equipped. For a thing too broken to equip, that colour is taken back
        // here.
        tint(equipButtonImage, mayEquip(slot));
        tint(dropButtonImage, slot is { canBeDropped: true });
        tint(discardButtonImage, slot is { canBeDiscarded: true });
        tint(combineButtonImage, slot is { canBeCombined: true });
        tint(dropAllUnitsObjectButtonImage, hasObject(slot));
        tint(examineButtonImage, hasObject(slot));
    }

    /// <summary>True offers equipping, false unequipping.</summary>
    public void setEquipButtonState(bool state)
    {
        hudParts.show(equipButton, state);
        hudParts.show(unequipButton, !state);
        tint(equipButtonImage, state);
        tint(unequipButtonImage, !state);
    }

    void tint(Graphic button, bool usable)
    {
        if (button) button.Color = usable ? buttonUsable : buttonNotUsable;
    }

    // ---- the panel beside the slot

    public void setInventoryOptionsOnSlotPanelActiveState(bool state) => hudParts.show(inventoryOptionsOnSlotPanel, state);

    public void checkInventoryOptionsOnSlot(bool state)
    {
        // With the option off, the panel and its flag are both left alone.
        if (!useInventoryOptionsOnSlot) return;
        var slot = currentInventoryObject;
        // hasObject is asked before menuIconElement is read, since there may be no current slot. A
        // slot without a widget gets no panel, as there would be no place to put it.
        inventoryOptionsOnSlotPanelActive = state && hasObject(slot) && slot.menuIconElement;
        setInventoryOptionsOnSlotPanelActiveState(inventoryOptionsOnSlotPanelActive);
        if (!inventoryOptionsOnSlotPanelActive) return;

        inventoryOptionsOnSlotPanelTargetToFollow = slot.menuIconElement.inventoryOptionsOnSlotPanelPosition;
        followSlotWithOptions();
        // use and equip go through the same tests as the coloured buttons, so breakage counts here
        // too. unEquip looks only at the two flags, so a broken thing can still be taken off.
        mainInventorySlotOptionsButtons.setButtonsState(use: mayUse(slot), equip: mayEquip(slot),
            unEquip: slot.canBeEquiped && slot.isEquipped, drop: slot.canBeDropped, combine: slot.canBeCombined,
            examine: slot.canBeExamined, hold: slot.canBeHeld, discard: slot.canBeDiscarded, setOnQuickSlots: slot.canBeSetOnQuickSlots,
            repair: slot.objectIsBroken);
    }

    void followSlotWithOptions()
    {
        if (inventoryOptionsOnSlotPanelActive && inventoryOptionsOnSlotPanelTargetToFollow)
            inventoryOptionsOnSlotPanel.Position = inventoryOptionsOnSlotPanelTargetToFollow.Position;
    }
}
