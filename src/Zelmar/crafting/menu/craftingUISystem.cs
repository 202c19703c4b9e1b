/*
 * Holds the recipes, settings and state that the rest of the class reads, and opens and closes the
 * menu. Recipes are found by category and name or by name alone, and the getters for placement
 * build on that, with a neutral answer when there is no recipe. A bench should be announced
 * through setOpenFromWorkbenchState and its companion before openOrCloseMenuPanel(true), because
 * opening decides and draws by that state. The bag is reached through mainCraftingSystem, so
 * checks, lists and closing all need that to be set.
 */
namespace Zelmar;

/// <summary>
/// The crafting menu, which also knows the recipes and carries them out. Making is in <c>craftingUISystem.Making.cs</c>, jobs that take
/// their time in <c>.Jobs.cs</c>, repairs and taking apart in <c>.Repairing.cs</c>, the lists in <c>.Lists.cs</c>, and what is seen of
/// the chosen thing in <c>.Selection.cs</c>.
/// </summary>
public partial class craftingUISystem : ingameMenuPanel
{
    /// <summary>All recipes, in the order of the menu.</summary>
    public List<craftingBlueprintInfoTemplateData> craftingBlueprintInfoTemplateDataList = new();

    /// <summary>Away from a bench it closes again at once.</summary>
    public bool craftingMenuOnlyUsableOnWorkbenchesEnabled;
    /// <summary>
    /// These three restrict where the buttons are shown. When one is on, the bench needs its own
    /// flag of the same name too; see mayHere.
    /// </summary>
    public bool repairObjectsOnlyOnWorkbenchEnabled;
    public bool disassembleObjectsOnlyOnWorkbenchEnabled;
    public bool upgradeObjectsOnlyOnWorkbencheEnabled;
    /// <summary>Off: also what has only lost some of its strength.</summary>
    public bool repairObjectsOnlyIfFullyBroken = true;
    /// <summary>
    /// Overrides the recipe's own checkStatsInfoToCraft: stats are then neither checked nor used
    /// up.
    /// </summary>
    public bool ignoreStatsOnCraftObjectsEnabled;
    public bool useUpgradePanelEnabled = true;
    public bool showObjectStatsOnSelectObject;
    public bool showDebugPrint;

    // ---- messages, with fields for name, amount and stats

    public string messageOnObjectCreated = "";
    /// <summary>Instead, for what a bench has put into its store; when empty, the one above.</summary>
    public string messageOnObjectStored = "";
    public string messageOnUnableToCreateObject = "";
    public string messageOnUnableToCreateObjectFromStats = "";
    public string messageOnObjectRepaired = "";
    public string messageOnUnableToRepairObject = "";
    public string messageOnObjectDisassembled = "";
    public string messageToShowObjectStats = "";
    /// <summary>
    /// The fields must not be empty, because string.Replace throws on an empty search text.
    /// </summary>
    public string objectNameField = "-OBJECT-";
    /// <summary>
    /// Goes directly after the name, as the inserted text brings its own space: "-OBJECT--AMOUNT-"
    /// becomes "Wood x 3", or just "Wood" for one.
    /// </summary>
    public string objectAmountField = "-AMOUNT-";
    public string objectStatsField = "-STATS-";
    /// <summary>Of the ingredients, in the message that something can't be made.</summary>
    public string missingField = "-MISSING-";

    public eventParameters.eventToCallWithString eventOnObjectCreated = new();
    public eventParameters.eventToCallWithString eventOnObjectNotCreated = new();
    public eventParameters.eventToCallWithString eventOnObjectRepaired = new();
    public eventParameters.eventToCallWithString eventOnObjectDisassembled = new();
    public eventParameters.eventToCallWithString eventOnShowObjectStats = new();

    // ---- its state

    public craftingSystem mainCraftingSystem;
    public bool menuOpened;
    public bool useOnlyBlueprintsUnlocked;
    /// <summary>
    /// Looked at only while useOnlyBlueprintsUnlocked is on; otherwise all names count as unlocked.
    /// </summary>
    public List<string> blueprintsUnlockedList = new();
    public bool menuOpenedFromWorkbench;
    public List<string> objectCategoriesToCraftAvailableOnCurrentBench = new();
    /// <summary>
    /// Set apart from menuOpenedFromWorkbench, so code that needs the bench checks both.
    /// </summary>
    public craftingWorkbenchSystem currentCraftingWorkbenchSystem;

    /// <summary>
    /// Read anew at each use, so it follows a mainCraftingSystem that is assigned late; before that
    /// it throws.
    /// </summary>
    inventoryManager bag => mainCraftingSystem.mainInventorymanager;

    // ---- recipes

    public List<craftingBlueprintInfoTemplateData> getCraftingBlueprintInfoTemplateDataList() => craftingBlueprintInfoTemplateDataList;

    IEnumerable<craftingBlueprintInfoTemplate> allBlueprints =>
        craftingBlueprintInfoTemplateDataList.SelectMany(static category => category.craftingBlueprintInfoTemplateList);

    /// <summary>
    /// Null when either the category or the name is unknown, so callers test the result. Names must
    /// match exactly, and the first match counts.
    /// </summary>
    craftingBlueprintInfoTemplate findBlueprint(string categoryName, string objectName)
    {
        var category = craftingBlueprintInfoTemplateDataList.Find(each => each.Name == categoryName);
        return category ? category.craftingBlueprintInfoTemplateList.Find(each => each.Name == objectName) : null;
    }

    /// <summary>
    /// If two categories hold the same name, the one earlier in the menu wins.
    /// </summary>
    craftingBlueprintInfoTemplate findBlueprint(string objectName) => allBlueprints.FirstOrDefault(each => each.Name == objectName);

    /// <summary>With a list of its own, a bench adds to what can be made anywhere.</summary>
    public bool isCurrentObjectCategoryAvailable(string categoryName) =>
        mainCraftingSystem.allowAllObjectCategoriesToCraftAtAnyMomentEnabled ||
        mainCraftingSystem.objectCategoriesToCraftAvailableAtAnyMoment.Contains(categoryName) ||
        menuOpenedFromWorkbench && objectCategoriesToCraftAvailableOnCurrentBench.Contains(categoryName);

    bool isUnlocked(string objectName) => !useOnlyBlueprintsUnlocked || blueprintsUnlockedList.Contains(objectName);

    /// <summary>Whether it can be chosen here at all, with or without the ingredients.</summary>
    bool isOffered(string categoryName, craftingBlueprintInfoTemplate blueprint) =>
        blueprint && !blueprint.isRawMaterial && isUnlocked(blueprint.Name) && isCurrentObjectCategoryAvailable(categoryName);

    // ---- for putting things up

    public bool canObjectBePlaced(string categoryName, string objectName)
    {
        var blueprint = findBlueprint(categoryName, objectName);
        return blueprint && blueprint.useObjectToPlace;
    }

    public SceneObject getCurrentObjectToPlace()
    {
        // Goes by the stored names and not by the chosen line, so it also answers after
        // chooseForPlacement or once the menu is closed.
        var blueprint = findBlueprint(currentObjectCategorySelectedName, currentObjectSelectedName);
        return blueprint ? blueprint.objectToPlace : null;
    }

    public SceneObject getCurrentObjectToPlaceByName(string objectName)
    {
        var blueprint = findBlueprint(objectName);
        return blueprint ? blueprint.objectToPlace : null;
    }

    internal SceneObject getPreviewByName(string objectName)
    {
        var blueprint = findBlueprint(objectName);
        // Without a preview of its own, or without a recipe, the thing's model from the bag is
        // used.
        return blueprint && blueprint.objectToPlacePreview ? blueprint.objectToPlacePreview : bag.getInventoryMeshByName(objectName);
    }

    public Vector3 getCurrentObjectToPlacePositionOffsetByName(string objectName)
    {
        var blueprint = findBlueprint(objectName);
        return blueprint ? blueprint.objectToPlacePositionOffset : Vector3.Zero;
    }

    public bool checkIfCurrentObjectToPlaceUseCustomLayerMaskByName(string objectName)
    {
        var blueprint = findBlueprint(objectName);
        return blueprint && blueprint.useCustomLayerMaskToPlaceObject;
    }

    public LayerMask getCurrentObjectCustomLayerMaskToPlaceObjectByName(string objectName)
    {
        var blueprint = findBlueprint(objectName);
        // The default is an empty mask; checkIfCurrentObjectToPlaceUseCustomLayerMaskByName tells
        // whether a custom one applies at all.
        return blueprint ? blueprint.customLayerMaskToPlaceObject : default;
    }

    public LayerMask getCurrentObjectLayerMaskToAttachObjectByName(string objectName)
    {
        var blueprint = findBlueprint(objectName);
        return blueprint ? blueprint.layerMaskToAttachObject : default;
    }

    public void getCurrentObjectCanBeRotatedValuesByName(string objectName, out bool onYAxis, out bool onXAxis)
    {
        var blueprint = findBlueprint(objectName);
        // Both are assigned even without a recipe, and are then false.
        onYAxis = blueprint && blueprint.objectCanBeRotatedOnYAxis;
        onXAxis = blueprint && blueprint.objectCanBeRotatedOnXAxis;
    }

    internal void chooseForPlacement(inventoryInfo slot)
    {
        // Sets the selection without a line from the menu, so currentOwnThing does not follow it.
        // That the thing can be placed is taken from the caller and not looked up.
        currentObjectSelectedName = slot.Name;
        currentObjectCategorySelectedName = slot.categoryName;
        currentObjectCanBePlaced = true;
    }

    // ---- told by the player's side

    public bool isUseOnlyBlueprintsUnlockedActive() => useOnlyBlueprintsUnlocked;
    public void setUseOnlyBlueprintsUnlockedState(bool state) => useOnlyBlueprintsUnlocked = state;
    /// <summary>
    /// Hands out the list itself, so changes made by the caller take effect here.
    /// </summary>
    public List<string> getBlueprintsUnlockedListValue() => blueprintsUnlockedList;
    /// <summary>
    /// Copied, so later changes to the caller's list do not reach this one. Null is not accepted:
    /// spreading it throws.
    /// </summary>
    public void setBlueprintsUnlockedListValue(List<string> newList) => blueprintsUnlockedList = [.. newList];

    public void addNewBlueprintsUnlockedElement(string newElement)
    {
        // Keeps names from being entered twice. An open menu is redrawn so that the new recipe
        // shows up at once.
        if (!blueprintsUnlockedList.Contains(newElement)) blueprintsUnlockedList.Add(newElement);
        if (menuOpened) showBlueprintList();
    }

    public void setOpenFromWorkbenchState(bool state, List<string> newObjectCategoriesToCraftAvailableOnCurrentBench)
    {
        menuOpenedFromWorkbench = state;
        // The bench's own list is kept, not a copy. Null becomes an empty list, and leaving the
        // bench drops its categories, so Contains can be called without a check.
        objectCategoriesToCraftAvailableOnCurrentBench = state ? newObjectCategoriesToCraftAvailableOnCurrentBench ?? new() : new();
    }

    public void setCurrentcurrentCraftingWorkbenchSystem(craftingWorkbenchSystem workbench) => currentCraftingWorkbenchSystem = workbench;

    public void checkEventToStopUsingWorkbenchOnDamageReceived()
    {
        if (currentCraftingWorkbenchSystem) currentCraftingWorkbenchSystem.checkEventToStopUsingWorkbenchOnDamageReceived();
    }

    // ---- opening and closing

    /// <summary>For a menu that was not given its player.</summary>
    void checkMenuComponents()
    {
        // A crafting system that is already set is left alone. Otherwise it is looked for through
        // the player, and stays unset if any step on the way finds nothing.
        if (mainCraftingSystem || !pauseManager) return;
        var player = pauseManager.getPlayerControllerGameObject();
        var hub = player ? player.GetComponent<playerComponentsManager>() : null;
        if (hub) mainCraftingSystem = hub.mainCraftingSystem;
    }

    public override void initializeMenuPanel() => checkMenuComponents();

    public override void openOrCloseMenuPanel(bool state)
    {
        // A repeated call with the same state does nothing, so events and lists are not run twice.
        if (menuPanelOpened == state) return;
        checkMenuComponents();
        // Turned away before the base class is called, so menuOpened stays off and the crafting
        // system is not told.
        if (state && craftingMenuOnlyUsableOnWorkbenchesEnabled && !menuOpenedFromWorkbench) return;
        base.openOrCloseMenuPanel(state);
        menuOpened = state;
        // The filter and the choice of list are reset both ways, before anything is drawn, so the
        // menu starts with the unfiltered recipes.
        clearFilter();
        showingInventoryList = false;

        if (state)
        {
            // The elements have to exist before the list is written into them.
            checkSpawnUIElements();
            showBlueprintList();
        }
        else
        {
            // Removes the model from the bench and lets go of the line. Name and category are
            // kept, which placement can still use afterwards.
            checkIfShowCurrentObjectMesh(false);
            currentButtonInfo = null;
        }
        // Told last, when the menu's own state is already up to date.
        mainCraftingSystem.openOrCloseCraftingMenu(state);
    }
}
