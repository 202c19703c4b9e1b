/*
 * Keeps track of the chosen line and redraws the panel around it. A press goes through
 * checkButton, which stores the line with its name and category and then calls
 * updateObjectPanelInfo; that fills in the ingredients, texts, picture, action buttons and the
 * model on the bench. Most of it hangs on currentOwnThing, which is read from currentButtonInfo,
 * so the line has to be stored before the redraw. The flags that showActions works out on the way
 * are what the repair and disassemble buttons later rely on.
 */
namespace Zelmar;

/// <summary>The chosen recipe or thing: what it needs, how many are to be made, and what else can be done with it.</summary>
public partial class craftingUISystem
{
    public Text currentObjectNameText;
    public Text currentObjectDescriptionText;
    public Text currentAmountOfObjectsSelectedText;
    public RawImage currentObjectSelectedImage;

    public SceneObject disassembleButton;
    public SceneObject repairButton;
    public SceneObject placeObjectButton;
    public SceneObject upgradeButton;

    /// <summary>Holds the ingredients; gone when there are none.</summary>
    public SceneObject hoverBlueprintPanel;
    public SceneObject hoverBlueprintPanelList;
    public SceneObject hoverBlueprintPanelListElementPrefab;
    public SceneObject repairIngredientsPanel;
    public SceneObject repairPanelList;
    public SceneObject repairPanelListElementPrefab;
    /// <summary>
    /// Lines are kept and reused by position, so the list can be longer than the ingredients shown;
    /// show releases the surplus.
    /// </summary>
    public List<craftingObjectButtonInfo> currentObjectIngredientsInfoList = new();
    public List<craftingObjectButtonInfo> currentRepairIngredientsInfoList = new();

    public SceneObject upgradePanel;
    public SceneObject objectStatsPanelList;
    public SceneObject objectStatPanelListElementPrefab;
    public List<objectStatButtonInfo> objectStatButtonInfoList = new();
    public EventList eventOnOpenUpgradeObjectPanel = new();
    public EventList eventOnCloseUpgradeObjectPanel = new();
    /// <summary>
    /// While this is on, updateObjectPanelInfo also refills the stats of the upgrade panel.
    /// </summary>
    public bool upgradePanelActive;

    // ---- its state

    public int currentAmountToCreate = 1;
    public string currentObjectSelectedName = "";
    public string currentObjectCategorySelectedName = "";
    /// <summary>
    /// Whether a repair is on offer, which is not always the record's own objectIsBroken; see
    /// showActions.
    /// </summary>
    public bool currentObjectIsBroken;
    public bool currentObjectCanbeDisassembled;
    public bool currentObjectCanBePlaced;
    public craftingObjectButtonInfo currentButtonInfo;
    public SceneObject currentObjectMesh;

    /// <summary>What was chosen in the list of one's own things; none for a recipe.</summary>
    inventoryInfo currentOwnThing => currentButtonInfo ? currentButtonInfo.ownThing : null;

    public void checkButtonPressed(SceneObject buttonObj)
    {
        var line = buttonObj ? buttonObj.GetComponent<craftingObjectButtonInfo>() : null;
        if (line) checkButton(line);
    }

    public void checkButtonPressedWithoutCheckIfPreviouslyPressed(SceneObject buttonObj) => checkButtonPressed(buttonObj);

    void checkButton(craftingObjectButtonInfo line)
    {
        // Pressing the same line again keeps the amount already set.
        if (line != currentButtonInfo) resetAmountToCreate();
        currentButtonInfo = line;
        currentObjectSelectedName = line.objectName;
        currentObjectCategorySelectedName = line.objectCategoryName;
        updateObjectPanelInfo();
    }

    // ---- what is seen of it

    public void updateObjectPanelInfo()
    {
        var blueprint = findBlueprint(currentObjectCategorySelectedName, currentObjectSelectedName);
        currentObjectCanBePlaced = blueprint && blueprint.useObjectToPlace;
        // Without a recipe the list is empty, which hides the panel and releases its lines.
        var ingredients = blueprint ? blueprint.craftingIngredientObjectInfoList : [];
        hudParts.show(hoverBlueprintPanel, ingredients.Count > 0);
        show(ingredients, currentObjectIngredientsInfoList, hoverBlueprintPanelListElementPrefab, hoverBlueprintPanelList);

        // The chosen thing itself comes first; for a recipe, the bag is asked by name. If that
        // gives nothing, the picture is hidden.
        var record = currentOwnThing ?? bag.getInventoryInfoByName(currentObjectSelectedName);
        inventoryTexts.write(currentObjectNameText, inventoryTexts.localized(currentObjectSelectedName));
        inventoryTexts.write(currentObjectDescriptionText, inventoryTexts.localized(record?.objectInfo) + statsRequired(blueprint));
        if (currentObjectSelectedImage)
        {
            currentObjectSelectedImage.Texture = record?.icon;
            hudParts.show(currentObjectSelectedImage, record != null);
        }
        showActions(blueprint);
        checkIfShowCurrentObjectMesh(true);
        if (upgradePanelActive) updateObjectStatsPanelListInfo();
    }

    string statsRequired(craftingBlueprintInfoTemplate blueprint)
    {
        // Besides giving the text, this can raise eventOnShowObjectStats, so with
        // showObjectStatsOnSelectObject on, each redraw of such a recipe sends the message again.
        if (!blueprint || !minds(blueprint)) return "";
        if (showObjectStatsOnSelectObject) showObjectStatsInfo();
        return "\n" + inventoryTexts.localized("Stats Required:") + getCrafStatsString();
    }

    /// <summary>
    /// Shows need before stock, for one piece and not for the amount chosen: 2 needed and 5 owned
    /// reads 2/5.
    /// </summary>
    void show(List<craftingIngredientObjectInfo> ingredients, List<craftingObjectButtonInfo> lines, SceneObject template, SceneObject list)
    {
        for (var i = 0; i < ingredients.Count; i++)
        {
            var (line, needed) = (lineAt(lines, i, template, list), ingredients[i]);
            line.assign("", needed.Name, bag);
            line.showAmount($"{needed.amountRequired}/{owned(needed.Name)}", enough: owned(needed.Name) >= needed.amountRequired);
        }
        // With 5 lines from the last recipe and 3 ingredients now, the last 2 are released.
        foreach (var line in lines.Skip(ingredients.Count)) line.release();
    }

    void removeObjectPanelInfoContent()
    {
        // With no line there is no own thing either, so the redraw hides the action buttons. The
        // category stays as it was.
        currentButtonInfo = null;
        currentObjectSelectedName = "";
        updateObjectPanelInfo();
    }

    /// <summary>
    /// Without the restriction it is allowed anywhere. With it, the menu must have been opened from
    /// a bench, the bench must still exist, and it must allow the action itself.
    /// </summary>
    bool mayHere(bool onlyAtBench, Func<craftingWorkbenchSystem, bool> benchAllows) =>
        !onlyAtBench || menuOpenedFromWorkbench && currentCraftingWorkbenchSystem && benchAllows(currentCraftingWorkbenchSystem);

    void showActions(craftingBlueprintInfoTemplate blueprint)
    {
        var thing = currentOwnThing;
        // Things without durability are never up for repair. At 60 of 100, one counts as broken
        // here if repairObjectsOnlyIfFullyBroken is off; if it is on, the record's own mark
        // decides.
        currentObjectIsBroken = thing is { useDurability: true } &&
            (repairObjectsOnlyIfFullyBroken ? thing.objectIsBroken : thing.durabilityAmount < thing.maxDurabilityAmount);
        // Recipes cannot be taken apart, only things from one's own list; the bench rule below
        // hides the button but leaves this flag alone.
        currentObjectCanbeDisassembled = thing != null && canCurrentObjectBeDisassembled();

        hudParts.show(disassembleButton, currentObjectCanbeDisassembled &&
            mayHere(disassembleObjectsOnlyOnWorkbenchEnabled, static bench => bench.disassembleObjectsOnlyOnWorkbenchEnabled));
        var repairs = currentObjectIsBroken &&
            mayHere(repairObjectsOnlyOnWorkbenchEnabled, static bench => bench.repairObjectsOnlyOnWorkbenchEnabled);
        hudParts.show(repairButton, repairs);
        hudParts.show(repairIngredientsPanel, repairs);
        // Filled just when the panel is visible; the old lines may stay in it while it is hidden.
        if (repairs && blueprint && repairPanelListElementPrefab)
            show(blueprint.repairIngredientObjectInfoList, currentRepairIngredientsInfoList, repairPanelListElementPrefab, repairPanelList);
        // Hidden at a bench, where setPlacementActiveState would do nothing.
        hudParts.show(placeObjectButton, thing != null && currentObjectCanBePlaced && !menuOpenedFromWorkbench);

        var stats = mainCraftingSystem.mainObjectsStatsSystem;
        hudParts.show(upgradeButton, thing != null && useUpgradePanelEnabled &&
            stats && stats.objectCanBeUpgraded(currentObjectSelectedName) &&
            mayHere(upgradeObjectsOnlyOnWorkbencheEnabled, static bench => bench.upgradeObjectsOnlyOnWorkbencheEnabled));
    }

    /// <summary>The thing itself, on the bench.</summary>
    void checkIfShowCurrentObjectMesh(bool state)
    {
        // The old model goes first in every case, so there is at most one, and calling with false
        // is enough to clear the bench.
        if (currentObjectMesh) SceneObject.Destroy(currentObjectMesh);
        currentObjectMesh = null;
        var bench = menuOpenedFromWorkbench ? currentCraftingWorkbenchSystem : null;
        if (!state || !bench || !bench.showCurrentObjectMesh) return;
        var model = bag.getInventoryMeshByName(currentObjectSelectedName);
        if (model) currentObjectMesh = SceneObject.Instantiate(model, bench.currentObjectMeshPlaceTransform);
        // Placed in the parent's own space, so the model takes the position and rotation of the
        // bench's mount.
        if (currentObjectMesh) currentObjectMesh.Transform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
    }

    // ---- how many

    public void increaseOrDecreaseAmountToCreate(bool state)
    {
        // Going down stops at 1 and needs no check. Going up needs ingredients for the whole new
        // amount: at 2 Wood each and 5 owned, 2 is accepted and 3, which needs 6, is refused.
        var wanted = Math.Max(1, currentAmountToCreate + (state ? 1 : -1));
        if (!state || canObjectBeCreated(currentObjectCategorySelectedName, currentObjectSelectedName, wanted, checkForStats: true))
            setAmount(wanted);
    }

    public void resetAmountToCreate() => setAmount(1);

    void setAmount(int amount)
    {
        currentAmountToCreate = amount;
        inventoryTexts.write(currentAmountOfObjectsSelectedText, $"{amount}");
    }

    // ---- its stats

    public void showUpgradePanel() => setUpgradePanel(true);
    public void closeUpgradePanel() => setUpgradePanel(false);

    void setUpgradePanel(bool state)
    {
        // With the panel disabled, closing is ignored as well as opening, and no event is raised.
        if (!useUpgradePanelEnabled) return;
        upgradePanelActive = state;
        (state ? eventOnOpenUpgradeObjectPanel : eventOnCloseUpgradeObjectPanel).Invoke();
        hudParts.show(upgradePanel, state);
        if (state) updateObjectStatsPanelListInfo();
    }

    void updateObjectStatsPanelListInfo()
    {
        var known = mainCraftingSystem.mainObjectsStatsSystem;
        // No stats system, or no stats for this name, gives an empty list, and the loop below then
        // switches off the lines left from before.
        var stats = (known ? known.getStatsFromObjectByName(currentObjectSelectedName) : null) ?? new();
        for (var i = 0; i < stats.Count; i++)
            lineAt(objectStatButtonInfoList, i, objectStatPanelListElementPrefab, objectStatsPanelList).show(stats[i]);
        foreach (var line in objectStatButtonInfoList.Skip(stats.Count)) line.SceneObject.SetActive(false);
    }

    // ---- into the world

    public void setPlacementActiveState(bool state)
    {
        // At a bench both switching on and switching off are ignored.
        if (menuOpenedFromWorkbench) return;
        // The index is looked up at this moment, since things can move in the bag, and is handed
        // over before placement starts.
        if (state && currentOwnThing != null)
            mainCraftingSystem.setCurrentInventoryObjectSelectedIndex(bag.inventoryList.IndexOf(currentOwnThing));
        mainCraftingSystem.setPlacementActiveState(state);
    }
}
