namespace Zelmar;

/// <summary>Between the menu, the bag and the mode in which things are put up in the world.</summary>
public partial class craftingSystem
{
    /// <summary>The mode may also be switched on outside of the menu. It then takes the next thing from the bag by itself.</summary>
    public bool setPlacementActiveStateExternallyEnabled = true;
    public EventList eventOnSetPlacementActiveStateExternallyNotEnabled = new();
    public EventList eventOnNoObjectFoundToUsePlacementExternally = new();

    /// <summary>The slot that was put up from last; -1 for none yet.</summary>
    public int currentInventoryObjectSelectedIndex = -1;
    public bool placementActiveStatExternallyActive;

    craftingPlacementSystem placement => mainCraftingPlacementSystem;

    public void setCurrentInventoryObjectSelectedIndex(int newValue) => currentInventoryObjectSelectedIndex = newValue;
    public void setPlacementActivePausedState(bool state) => placement.setPlacementActivePausedState(state);
    public void setOriginalPlacementActivePausedState() => placement.setOriginalPlacementActivePausedState();
    public string getCurrentObjectSelectedName() => mainCraftingUISystem.currentObjectSelectedName;

    /// <summary>From the menu, for the thing that is chosen there. With none to put up, he may still take things back.</summary>
    public void setPlacementActiveState(bool state)
    {
        checkMenu();
        if (!placement || !mainCraftingUISystem || state && placement.isPlacementActivePaused()) return;
        var hasThing = state && mainCraftingUISystem.currentObjectCanBePlaced;
        var model = hasThing ? mainCraftingUISystem.getPreviewByName(getCurrentObjectSelectedName()) : null;
        if (hasThing && !model) return;

        if (state && menuOpened) mainCraftingUISystem.openOrCloseMenuFromTouch();
        placement.setPlacementActiveState(state);
        if (model) placement.setCurrentObjectToPlaceMesh(model);
        if (!state) placementActiveStatExternallyActive = false;
    }

    public void setPlacementActiveStateExternally(bool state)
    {
        checkMenu();
        if (!placement || !mainCraftingUISystem || state && placement.isPlacementActivePaused()) return;
        if (!setPlacementActiveStateExternallyEnabled)
        {
            eventOnSetPlacementActiveStateExternallyNotEnabled.Invoke();
            return;
        }

        placementActiveStatExternallyActive = state;
        currentInventoryObjectSelectedIndex = state ? -1 : currentInventoryObjectSelectedIndex;
        if (!state) placement.setPlacementActiveState(false);
        else if (selectNextOrPreviousObjectForPlacement(next: true))
        {
            placement.setPlacementActiveState(true);
            placement.previewSelectedObject();
        }
        else
        {
            placementActiveStatExternallyActive = false;
            eventOnNoObjectFoundToUsePlacementExternally.Invoke();
            placement.setPlacementActiveState(false);
        }
    }

    /// <summary>Round and round through the bag.</summary>
    /// <returns>Whether there is anything to put up.</returns>
    public bool selectNextOrPreviousObjectForPlacement(bool next)
    {
        var slots = mainInventorymanager.inventoryList;
        var step = next ? 1 : -1;
        var start = currentInventoryObjectSelectedIndex < 0 && !next ? 0 : currentInventoryObjectSelectedIndex;
        for (var i = 1; i <= slots.Count; i++)
        {
            var index = ((start + i * step) % slots.Count + slots.Count) % slots.Count;
            var slot = slots[index];
            if (slot.amount < 1 || !mainCraftingUISystem.canObjectBePlaced(slot.categoryName, slot.Name)) continue;
            currentInventoryObjectSelectedIndex = index;
            mainCraftingUISystem.chooseForPlacement(slot);
            return true;
        }
        currentInventoryObjectSelectedIndex = 0;
        return false;
    }
}
