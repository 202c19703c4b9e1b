/*
 * Keeps menuIconElementList in step with inventoryList by index. createInventoryIcons rebuilds all
 * widgets, while updateFullInventorySlots removes surplus ones, adds missing ones and binds each
 * again to the slot at its index. bind links slot and widget, and then showSlot and updateAmount
 * fill in the contents. After slots move or vanish, call updateFullInventorySlots, or widgets go
 * on showing their former slots.
 */
namespace Zelmar;

/// <summary>The grid of widgets: the n-th shows the n-th slot.</summary>
public partial class inventoryManager
{
    /// <summary>The template of a widget.</summary>
    public SceneObject objectIcon;
    public SceneObject inventoryListContent;
    public bool showInventoryObjectsName = true;
    public bool showObjectAmountIfEqualOne = true;

    public List<inventoryMenuIconElement> menuIconElementList = new();

    public void createInventoryIcons()
    {
        foreach (var widget in menuIconElementList) SceneObject.Destroy(widget.SceneObject);
        // Must be empty before createMissingIcons, which starts at the number of widgets in the
        // list.
        menuIconElementList.Clear();
        createMissingIcons();
    }

    void createMissingIcons()
    {
        // With 3 widgets and 5 slots it makes those for index 3 and 4.
        for (var i = menuIconElementList.Count; i < inventoryList.Count; i++) createInventoryIcon(inventoryList[i], i);
    }

    public void createInventoryIcon(inventoryInfo entry, int index)
    {
        // Without a template or a parent nothing is added, so the widget list can be shorter than
        // the slot list.
        if (!objectIcon || !inventoryListContent) return;
        var made = hudParts.copyUnder(objectIcon, inventoryListContent.Transform);
        made.Name = $"Inventory Object-{index + 1}";
        made.SetActive(!entry.hideSlotOnMenu);
        // Always appended, whatever the index says, so slots have to be passed in list order.
        menuIconElementList.Add(made.GetComponent<inventoryMenuIconElement>());
        bind(entry, menuIconElementList[^1]);
    }

    void bind(inventoryInfo slot, inventoryMenuIconElement widget)
    {
        // a widget that a category filter has hidden stays so until another thing moves into it
        if (slot.menuIconElement != widget || slot.hideSlotOnMenu) hudParts.show(widget, !slot.hideSlotOnMenu);
        slot.menuIconElement = widget;
        slot.button = widget.button;
        // The mark follows the chosen slot, not the widget, so it stays right when slots change
        // places.
        hudParts.show(widget.pressedIcon, inventoryOpened && slot == currentInventoryObject);
        showSlot(slot);
    }

    /// <summary>After slots have changed their places.</summary>
    public void updateFullInventorySlots()
    {
        // Only with infinite slots do empty ones disappear; otherwise they keep their place and
        // widget.
        if (infiniteSlots) inventoryList.RemoveAll(static slot => slot.amount == 0);
        // Surplus widgets go from the end: with 6 widgets and 4 slots the last two are destroyed,
        // and the rest are bound again below.
        while (menuIconElementList.Count > inventoryList.Count)
        {
            SceneObject.Destroy(menuIconElementList[^1].SceneObject);
            menuIconElementList.RemoveAt(menuIconElementList.Count - 1);
        }
        createMissingIcons();

        // Counts widgets, not slots, because createMissingIcons may have added none.
        for (var i = 0; i < menuIconElementList.Count; i++) bind(inventoryList[i], menuIconElementList[i]);
        foreach (var slot in inventoryList) linkWeapon(slot);
    }

    void showSlot(inventoryInfo slot)
    {
        if (slot.menuIconElement) slot.menuIconElement.showObject(slot, showInventoryObjectsName);
        updateAmount(slot, slot.amount);
    }

    public void updateAmount(inventoryInfo inventoryInfoToUpdate, int amount)
    {
        var widget = inventoryInfoToUpdate.menuIconElement;
        // A slot without a widget is skipped, so amounts can be updated before the grid exists.
        if (!widget) return;
        widget.showAmount(inventoryInfoToUpdate, amount, showObjectAmountIfEqualOne);
        checkDurabilityStateOnInventoryIcon(inventoryInfoToUpdate, widget);
    }

    public void updateAmountsInventoryPanel()
    {
        foreach (var slot in inventoryList) updateAmount(slot, slot.amount);
    }
}
