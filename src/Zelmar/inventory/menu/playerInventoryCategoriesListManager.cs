/*
 * Filters the inventory menu by category and opens or closes the panel with the category buttons.
 * Selecting marks the buttons, collects the marked names in categoriesStringList and then shows or
 * hides the button of each slot in the manager's list. Opening or closing the panel sets
 * categoryListPanelActive first and lets updateInventoryListPanelPosition carry it out; closing
 * also drops the filter, the marks and the multiple mode.
 */
namespace Zelmar;

/// <summary>Buttons that leave only the slots of one category, or of several, in the inventory menu.</summary>
public class playerInventoryCategoriesListManager : Component
{
    public Color categorySelectedIconColor;
    public Color categorUnSelectedIconColor;
    public List<categoryInfo> categoryInfoList = new();

    public bool categoryListPanelActive;
    public bool selectingMultipleCategories;
    public List<string> categoriesStringList = new();

    public EventList eventOnCategoriesPanelOpened = new();
    public EventList eventOnCategoriesPanelClosed = new();

    public SceneObject categoryListPanel;
    public RectTransform inventoryListPanel;
    /// <summary>With the next: the room of the slots beside the open panel, and without it.</summary>
    public RectTransform inventoryListPanelScaleOnCategoryOpened;
    public RectTransform inventoryListPanelScaleOnCategoryClosed;
    public inventoryManager mainInventoryManager;
    public Scrollbar inventorySlotsScrollbar;
    public Image combineCategoriesIcon;

    public class categoryInfo
    {
        public string Name;
        public Image categoryButtonIcon;
        public SceneObject categoryLowerIcon;
        public bool categorySelected;
    }

    protected override void OnStart() => hudParts.show(categoryListPanel, false);

    public void selectInventoryCategory(string categoryName)
    {
        foreach (var category in categoryInfoList)
        {
            var pressed = category.Name == categoryName;
            // In multiple mode the comparison flips only the pressed category. With A marked,
            // pressing B gives true for both; pressing A then gives true != true, so only B stays.
            // In single mode the pressed one alone is marked.
            mark(category, selectingMultipleCategories ? category.categorySelected != pressed : pressed);
        }
        // The filter below reads categoriesStringList, so the list has to be rebuilt from the new
        // marks first.
        listSelected();
        // Slots without an object are hidden whatever the category. In multiple mode with nothing
        // marked the list is empty, so no slot is shown.
        showSlots(slot => slot.inventoryGameObject &&
            (selectingMultipleCategories ? categoriesStringList.Contains(slot.categoryName) : slot.categoryName == categoryName));
        resetScroll();
    }

    public void enableAllCategories() => showSlots(static _ => true);
    public void disableAllCategoriesIcons() => categoryInfoList.ForEach(category => mark(category, false));

    public void enableOrDisableSelectingMultipleCategories()
    {
        selectingMultipleCategories = !selectingMultipleCategories;
        tint(combineCategoriesIcon, selectingMultipleCategories);
        // With the panel open the marks stay when the mode ends, and the next selection replaces
        // them.
        if (!selectingMultipleCategories && !categoryListPanelActive) disableAllCategoriesIcons();
        listSelected();
        closeOptions();
    }

    void listSelected()
    {
        // Stays empty outside multiple mode, where the single name goes straight into the filter.
        categoriesStringList.Clear();
        if (!selectingMultipleCategories) return;
        categoriesStringList.AddRange(categoryInfoList.Where(static each => each.categorySelected).Select(static each => each.Name));
    }

    void showSlots(Predicate<inventoryInfo> shown)
    {
        // hideSlotOnMenu wins over the filter, so even enableAllCategories keeps such a slot
        // hidden.
        foreach (var slot in mainInventoryManager.inventoryList) hudParts.show(slot.button, !slot.hideSlotOnMenu && shown(slot));
        closeOptions();
    }

    void closeOptions() => mainInventoryManager.setInventoryOptionsOnSlotPanelActiveState(false);

    void mark(categoryInfo category, bool selected)
    {
        category.categorySelected = selected;
        hudParts.show(category.categoryLowerIcon, selected);
        tint(category.categoryButtonIcon, selected);
    }

    void tint(Image icon, bool selected)
    {
        if (icon) icon.Color = selected ? categorySelectedIconColor : categorUnSelectedIconColor;
    }

    // ---- the panel

    public void enableOrDisableCategoryListPanel() => setPanel(!categoryListPanelActive);
    public void enableCategoryListPanel() => setPanel(true);
    public void disableCategoryListPanel() => setPanel(false);

    void setPanel(bool open)
    {
        categoryListPanelActive = open;
        updateInventoryListPanelPosition();
    }

    public void updateInventoryListPanelPosition()
    {
        (categoryListPanelActive ? eventOnCategoriesPanelOpened : eventOnCategoriesPanelClosed).Invoke();
        hudParts.show(categoryListPanel, categoryListPanelActive);
        var room = categoryListPanelActive ? inventoryListPanelScaleOnCategoryOpened : inventoryListPanelScaleOnCategoryClosed;
        if (room)
        {
            inventoryListPanel.AnchoredPosition = room.AnchoredPosition;
            inventoryListPanel.SizeDelta = room.SizeDelta;
        }

        if (!categoryListPanelActive)
        {
            enableAllCategories();
            // The panel already counts as closed, so the toggle clears the marks as well; both
            // branches end with none marked.
            if (selectingMultipleCategories) enableOrDisableSelectingMultipleCategories();
            else disableAllCategoriesIcons();
            categoriesStringList.Clear();
        }
        resetScroll();
        closeOptions();
    }

    public void resetScroll()
    {
        if (inventorySlotsScrollbar) StartRoutine(scrollToTop());
    }

    IEnumerator scrollToTop()
    {
        // Going to 0 and a frame later to 1 gives the scrollbar a real change even if it already
        // stood at 1.
        inventorySlotsScrollbar.Value = 0;
        yield return null;
        inventorySlotsScrollbar.Value = 1;
    }
}
