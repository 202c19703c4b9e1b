/*
 * Fills the menu's lines from the bag or from the recipes and decides which of them are seen.
 * Lines are pooled: updateCategoryObjectPanelInfo assigns them in order, releases the rest and
 * then applies the open tab or the search. Opening a tab ends a search, and while a search is on
 * it looks through all categories. After something was made, refreshLists writes the lines anew
 * and tries to keep the same choice.
 */
namespace Zelmar;

/// <summary>The list of recipes or of things, its tabs and its search.</summary>
public partial class craftingUISystem
{
    public List<panelCategoryInfo> panelCategoryInfoList = new();
    public InputField searcherInputField;
    public Text currentObjectCategoryNameText;

    // ---- where lines go, and what they are made from

    public SceneObject craftingButtonInfoPanelList;
    public SceneObject craftingButtonInfoPrefab;
    public SceneObject inventoryPanelList;
    public SceneObject inventoryPanelListElementPrefab;
    public SceneObject craftObjectsInTimePanelList;
    public SceneObject craftObjectsInTimePanelListElementPrefab;

    public EventList eventOnShowInventoryList = new();
    public EventList eventOnShowBlueprintList = new();

    // ---- the lines: as many as given when the menu first opens, and more when they are needed

    public bool spawnObjectButtonsEnabled = true;
    /// <summary>
    /// A starting stock and no limit: lineAt adds lines beyond it.
    /// </summary>
    public int amountOfObjectButtonsToSpawn = 50;
    public int amountOfIngredientsButtonsToSpawn = 50;
    public int amountOfInventoryButtonsToSpawn = 100;
    public int amountOnRepareIngredientsButtonsToSpawn = 30;
    public int amountOfObjectStatsButtonToSpawn;
    public int amountOfObjectToCraftInTimeButtonToSpawn = 20;
    public bool UIElementSpawned;

    public List<craftingObjectButtonInfo> craftingObjectButtonInfoList = new();
    public List<craftingObjectButtonInfo> currentInventoryInfoList = new();
    public List<craftingObjectButtonInfo> currentCraftObjectInTimeInfoList = new();

    public bool showingInventoryList;
    public bool showAllCategoriesActive = true;
    public bool objectFilterActive;

    /// <summary>
    /// Trimmed text of the search, used while objectFilterActive is set.
    /// </summary>
    string filter = "";
    string tabName = "";

    public class panelCategoryInfo
    {
        public string Name;
        public List<panelInfo> panelInfoList = new();
    }

    public class panelInfo
    {
        /// <summary>The category that it shows.</summary>
        public string Name;
        /// <summary>
        /// When off, the button is hidden and the tab is passed over in the search for the first
        /// one to open.
        /// </summary>
        public bool panelButtonEnabled = true;
        public bool showAllCategories;
        public SceneObject panelButton;
        public bool useEventsOnSelectPanel;
        public EventList eventOnSelectPanel = new();
    }

    IEnumerable<panelInfo> tabs => panelCategoryInfoList.SelectMany(static group => group.panelInfoList);
    List<craftingObjectButtonInfo> shownList => showingInventoryList ? currentInventoryInfoList : craftingObjectButtonInfoList;

    /// <summary>
    /// The index may be at most one past the end, where a new line is copied from the template.
    /// Callers therefore have to count up without gaps.
    /// </summary>
    static T lineAt<T>(List<T> lines, int index, SceneObject template, SceneObject container) where T : Component
    {
        if (index == lines.Count) lines.Add(hudParts.copyUnder(template, container.Transform).GetComponent<T>());
        return lines[index];
    }

    void checkSpawnUIElements()
    {
        // Happens once; later shortages are met by lineAt, line by line.
        if (UIElementSpawned || !spawnObjectButtonsEnabled) return;
        UIElementSpawned = true;
        spawn(craftingObjectButtonInfoList, amountOfObjectButtonsToSpawn, craftingButtonInfoPrefab, craftingButtonInfoPanelList);
        spawn(currentObjectIngredientsInfoList, amountOfIngredientsButtonsToSpawn, hoverBlueprintPanelListElementPrefab,
            hoverBlueprintPanelList);
        spawn(currentInventoryInfoList, amountOfInventoryButtonsToSpawn, inventoryPanelListElementPrefab, inventoryPanelList);
        spawn(currentRepairIngredientsInfoList, amountOnRepareIngredientsButtonsToSpawn, repairPanelListElementPrefab, repairPanelList);
        spawn(objectStatButtonInfoList, amountOfObjectStatsButtonToSpawn, objectStatPanelListElementPrefab, objectStatsPanelList);
        spawn(currentCraftObjectInTimeInfoList, amountOfObjectToCraftInTimeButtonToSpawn, craftObjectsInTimePanelListElementPrefab,
            craftObjectsInTimePanelList);

        static void spawn<T>(List<T> lines, int amount, SceneObject template, SceneObject container) where T : Component
        {
            while (template && lines.Count < amount) lineAt(lines, lines.Count, template, container).SceneObject.SetActive(false);
        }
    }

    craftingObjectButtonInfo freeJobRow()
    {
        if (!craftObjectsInTimePanelListElementPrefab) return null;
        // The first row that a finished job released is used again. If 3 rows are all taken, the
        // index becomes 3 and lineAt adds a fourth.
        var free = currentCraftObjectInTimeInfoList.FindIndex(static row => !row.objectAssigned);
        return lineAt(currentCraftObjectInTimeInfoList, free < 0 ? currentCraftObjectInTimeInfoList.Count : free,
            craftObjectsInTimePanelListElementPrefab, craftObjectsInTimePanelList);
    }

    // ---- which list

    /// <summary>All are always shown, and what can't be made is marked.</summary>
    public void setShowAllObjectsOrOnlyAvailableToCreate(bool state) { }

    public void showInventoryList()
    {
        // Set before the update, because shownList and the choice of what to list depend on it.
        // Opening the first tab comes last, as it picks from the lines just written.
        showingInventoryList = true;
        eventOnShowInventoryList.Invoke();
        updateCategoryObjectPanelInfo();
        selectFirstCategoryPanel();
    }

    public void showBlueprintList()
    {
        showingInventoryList = false;
        eventOnShowBlueprintList.Invoke();
        updateCategoryObjectPanelInfo();
        selectFirstCategoryPanel();
    }

    /// <summary>Writes every line anew.</summary>
    public void updateCategoryObjectPanelInfo()
    {
        var used = 0;
        if (showingInventoryList) listThings(ref used);
        else listRecipes(ref used);
        foreach (var line in shownList.Skip(used)) line.release();
        // Has to come last: assigning a line switches it on, whatever the tab or the search says.
        setListElementsActiveState();
    }

    void listThings(ref int used)
    {
        bag.readAllWear();
        foreach (var slot in bag.inventoryList.Where(static slot => slot.amount > 0))
        {
            var line = lineAt(currentInventoryInfoList, used++, inventoryPanelListElementPrefab, inventoryPanelList);
            line.assign(slot.categoryName, slot.Name, bag);
            // Set after assign, which clears it. Through the slot itself, refreshLists can tell
            // two things of the same name apart.
            line.ownThing = slot;
            // A broken thing gets the mark for what isn't available, though its amount is still
            // shown.
            line.showAmount($"{slot.amount}", enough: !slot.objectIsBroken);
        }
    }

    void listRecipes(ref int used)
    {
        foreach (var category in craftingBlueprintInfoTemplateDataList)
        {
            foreach (var blueprint in category.craftingBlueprintInfoTemplateList.Where(each => isOffered(category.Name, each)))
            {
                var line = lineAt(craftingObjectButtonInfoList, used++, craftingButtonInfoPrefab, craftingButtonInfoPanelList);
                line.assign(category.Name, blueprint.Name, bag);
                // At 0 the number is left empty and the line is marked.
                var times = timesPossible(blueprint);
                line.showAmount(times > 0 ? $"{times}" : "", enough: times > 0);
            }
        }
    }

    /// <summary>How often one could make it with what is in the bag.</summary>
    int timesPossible(craftingBlueprintInfoTemplate blueprint)
    {
        // Ingredients with a required amount of 0 or less are left out, which also keeps the
        // division below from dividing by zero.
        var needed = blueprint.craftingIngredientObjectInfoList.Where(static each => each.amountRequired > 0).ToList();
        // The scarcest ingredient decides, in whole crafts: 7 owned at 3 each allow 2, 10 at 2
        // each allow 5, so the result is 2. A recipe that needs nothing counts as possible once.
        return needed.Count == 0 ? 1 : needed.Min(each => owned(each.Name) / each.amountRequired);
    }

    /// <summary>After something was made, mended or taken apart.</summary>
    void refreshLists()
    {
        // Noted before the lines are rewritten, since a line may stand for something else
        // afterwards.
        var (category, chosen, thing) = (currentObjectCategorySelectedName, currentObjectSelectedName, currentOwnThing);
        updateCategoryObjectPanelInfo();
        if (showingInventoryList && thing != null) keepThing(thing, chosen);
        else keepRecipe(category, chosen);
    }

    /// <summary>When it is gone nothing is chosen, or a second press would meet the next one.</summary>
    void keepThing(inventoryInfo thing, string name)
    {
        // something else may lie in its slot by now
        var line = thing.Name == name ? currentInventoryInfoList.Find(each => each.objectAssigned && each.ownThing == thing) : null;
        // Hidden lines count too, so a thing stays chosen even if the tab or the search doesn't
        // show it.
        if (line) checkButton(line);
        else removeObjectPanelInfoContent();
    }

    void keepRecipe(string category, string name)
    {
        // Unlike a thing, a recipe must be on a visible line to stay chosen; otherwise the first
        // visible one is taken.
        var line = shownList.Find(each => each.objectAssigned && each.objectName == name && each.SceneObject.ActiveSelf);
        if (!line)
        {
            selectFirstObjectAvailableButton();
            return;
        }
        checkButton(line);
        // The line was found by its name alone, so the category from before is put back at the
        // end.
        currentObjectCategorySelectedName = category;
    }

    // ---- tabs

    public void selectFirstCategoryPanel()
    {
        foreach (var tab in tabs) hudParts.show(tab.panelButton, tab.panelButtonEnabled);
        // Goes by the order of the groups and their tabs. If none is enabled, a line is chosen
        // from what is visible already.
        if (tabs.FirstOrDefault(static tab => tab.panelButtonEnabled) is { } first) openPanelInfo(first.panelButton);
        else selectFirstObjectAvailableButton();
    }

    public void openPanelInfo(SceneObject buttonToCheck)
    {
        // A button that belongs to no tab is ignored; if several tabs share one, the last counts.
        if (tabs.LastOrDefault(tab => tab.panelButton == buttonToCheck) is not { } opened) return;
        // Must come before the lines are shown, because an active search would take precedence
        // over the tab.
        clearFilter();
        tabName = opened.Name;
        showAllCategoriesActive = opened.showAllCategories;
        inventoryTexts.write(currentObjectCategoryNameText, inventoryTexts.localized(opened.Name));
        setListElementsActiveState();
        resetAmountToCreate();
        selectFirstObjectAvailableButton();
        // Called last, when the tab is open and the choice has been made.
        if (opened.useEventsOnSelectPanel) opened.eventOnSelectPanel.Invoke();
    }

    void setListElementsActiveState()
    {
        // A search ignores the tab and compares translated names regardless of case: "AX" finds
        // "Pickaxe" in any category. Released lines stay hidden either way.
        foreach (var line in shownList) line.SceneObject.SetActive(line.objectAssigned && (objectFilterActive
            ? inventoryTexts.localized(line.objectName).Contains(filter, StringComparison.OrdinalIgnoreCase)
            : showAllCategoriesActive || line.objectCategoryName == tabName));
    }

    void selectFirstObjectAvailableButton()
    {
        var first = shownList.Find(static line => line.objectAssigned && line.SceneObject.ActiveSelf);
        // With no visible line the details are emptied, so that no hidden choice remains.
        if (first) checkButton(first);
        else removeObjectPanelInfoContent();
    }

    // ---- the search

    public void checkShowAllObjectsByFilter()
    {
        // Spaces around the text don't count, so a field with nothing but spaces ends the search.
        filter = searcherInputField ? searcherInputField.Text.Trim() : "";
        if (filter == "")
        {
            removeObjectsFilter();
            return;
        }
        objectFilterActive = true;
        setListElementsActiveState();
    }

    public void removeObjectsFilter()
    {
        // Without a search there is nothing to undo, and the open tab keeps its lines.
        if (!objectFilterActive) return;
        clearFilter();
        // Leaving a search shows all categories, not the tab that was open before it.
        showAllCategoriesActive = true;
        setListElementsActiveState();
    }

    void clearFilter()
    {
        filter = "";
        objectFilterActive = false;
        // Emptied after the flag is cleared. Should the field report this change to
        // checkShowAllObjectsByFilter, removeObjectsFilter then finds no search and returns,
        // leaving the tab alone.
        if (searcherInputField) searcherInputField.Text = "";
    }
}
