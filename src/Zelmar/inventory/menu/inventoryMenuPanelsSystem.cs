/*
 * Applies one of several stored layouts to the panels of the inventory menu. Choosing a name first
 * switches off the layouts with other names, then runs the chosen layout's event, places its
 * panels and shows its extra elements. currentState remembers the last name that was found, and
 * asking for it again does nothing.
 */
namespace Zelmar;

/// <summary>Switches the inventory menu between named layouts.</summary>
public class inventoryMenuPanelsSystem : Component
{
    public List<inventoryPanelsInfo> inventoryPanelsInfoList = new();
    public bool setStateOnStart;
    public string stateOnStart;
    public string currentState = "";

    public class inventoryPanelsInfo
    {
        public string Name;
        public bool isCurrentState;
        public List<inventoryPanelInfo> inventoryPanelInfoList = new();
        /// <summary>Seen in this layout only.</summary>
        public List<SceneObject> extraElementList = new();
        public bool useEventOnPanel;
        public EventList eventOnPanel = new();
    }

    public class inventoryPanelInfo
    {
        public string Name;
        public RectTransform inventoryPanel;
        public bool isActive;
        public bool adjustPanelToRectTransform;
        public RectTransform rectTransformToAdjust;
        public bool setPanelParent;
        public RectTransform panelParent;
        public bool setParentOnOtherPanelBeforeAdjust;
        public RectTransform otherPanelBeforeAdjust;
        public bool setNewScale;
        public Vector2 newScale;
    }

    protected override void OnStart()
    {
        if (setStateOnStart) setInventoryPanelByName(stateOnStart);
    }

    public void setInventoryPanelByName(string panelName)
    {
        if (panelName == currentState) return;
        // The others go first because layouts can share panels and extra elements. Done
        // afterwards, this would hide a shared element again and reset the scale that place has
        // just set.
        foreach (var layout in inventoryPanelsInfoList.Where(each => each.Name != panelName))
        {
            setCurrent(layout, false);
            foreach (var entry in layout.inventoryPanelInfoList) entry.inventoryPanel.LocalScale = Vector3.One;
        }
        foreach (var layout in inventoryPanelsInfoList.Where(each => each.Name == panelName))
        {
            // Set only when a layout matches; an unknown name still switches off the others but
            // leaves currentState as it was.
            currentState = panelName;
            if (layout.useEventOnPanel) layout.eventOnPanel.Invoke();
            layout.inventoryPanelInfoList.ForEach(place);
            setCurrent(layout, true);
        }
    }

    static void setCurrent(inventoryPanelsInfo layout, bool state)
    {
        layout.isCurrentState = state;
        foreach (var extra in layout.extraElementList) hudParts.show(extra, state);
    }

    static void place(inventoryPanelInfo entry)
    {
        var panel = entry.inventoryPanel;
        hudParts.show(panel, entry.isActive);
        // An anchored position is relative to the parent, so this parent has to be in place before
        // the values are copied from the model; the final parent comes only after that.
        if (entry.setParentOnOtherPanelBeforeAdjust) panel.SetParent(entry.otherPanelBeforeAdjust);
        if (entry.adjustPanelToRectTransform)
        {
            var model = entry.rectTransformToAdjust;
            (panel.AnchorMin, panel.AnchorMax) = (model.AnchorMin, model.AnchorMax);
            panel.AnchoredPosition = model.AnchoredPosition;
            panel.SizeDelta = model.SizeDelta;
        }
        if (entry.setPanelParent) panel.SetParent(entry.panelParent);
        if (entry.setNewScale) panel.LocalScale = new(entry.newScale, 1);
    }
}
