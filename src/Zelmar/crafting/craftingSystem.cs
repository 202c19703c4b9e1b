/*
 * Carries a character's learned recipes, the categories open to him, waiting jobs and event lists,
 * and passes calls between the crafting menu and his bag, stats and movements. The menu is found
 * or created by checkMenu, which then hands it the recipes and any jobs that were loaded before.
 * Until that has happened, the setters for recipes and jobs just store their values here. To open
 * at a bench, setOpenFromWorkbenchState has to run before openOrCloseCraftingMenu, because the
 * bench events depend on the flag that it sets.
 */
namespace Zelmar;

/// <summary>
/// What a character can make, as far as it outlives the crafting menu, and the menu's way to his things. Putting them up is in
/// <c>craftingSystem.Placement.cs</c>.
/// </summary>
public partial class craftingSystem : Component
{
    /// <summary>
    /// While this is off, checkMenu doesn't link the menu, and calls that are meant for it end
    /// here.
    /// </summary>
    public bool craftingSystemEnabled;
    public string craftingSystemMenuName = "Crafting System Menu";

    // ---- recipes

    public bool useOnlyBlueprintsUnlocked;
    public List<string> blueprintsUnlockedList = new();
    public bool useEventOnUnlockBlueprint;
    public string extraMessageOnUnlockBlueprint = "";
    public eventParameters.eventToCallWithString eventOnUnlockBlueprint = new();

    /// <summary>Off: away from a bench only the categories below.</summary>
    public bool allowAllObjectCategoriesToCraftAtAnyMomentEnabled = true;
    public List<string> objectCategoriesToCraftAvailableAtAnyMoment = new();

    // ---- movements

    public bool useAnimationOnCraftObjectAnywhere;
    public string animationNameOnCraftAnywhere = "Craft Simple Object";
    public bool useAnimationOnCraftObjectOnWorkbench;
    public string animationNameOnCraftOnWorkbench = "Craft On Workbench";

    public EventList eventOnOpenMenu = new();
    public EventList eventOnCloseMenu = new();
    public EventList eventOnOpenWorkbench = new();
    public EventList eventOnCloseWorkbench = new();
    public EventList eventToStopUsingWorkbenchOnDamageReceived = new();
    public bool showDebugPrint;

    // ---- partners

    public inventoryManager mainInventorymanager;
    public menuPause pauseManager;
    public SceneObject playerGameObject;
    /// <summary>For what doesn't fit into the bag.</summary>
    public Transform positionToSpawnObjectsIfNotSpaceOnInventory;
    public playerController mainPlayerController;
    public craftingPlacementSystem mainCraftingPlacementSystem;
    public objectsStatsSystem mainObjectsStatsSystem;
    public playerStatsSystem mainPlayerStatsSystem;

    // ---- its state

    public craftingUISystem mainCraftingUISystem;
    /// <summary>
    /// Changed in openOrCloseCraftingMenu. A job that ends reads it to decide whether to announce
    /// its result.
    /// </summary>
    public bool menuOpened;
    /// <summary>
    /// Decides which animation is played, whether the bench events go with those of the menu, and
    /// whether a new job belongs to a bench.
    /// </summary>
    public bool menuOpenedFromWorkbench;

    /// <summary>
    /// Jobs loaded before the menu was linked. Null when none are waiting.
    /// </summary>
    List<craftObjectInTimeSimpleInfo> jobsToRestore;

    protected override void OnStart() => checkMenu();

    /// <summary>
    /// Can be called again and again: once the menu is linked it returns at once. It may also end
    /// without a menu, when crafting is off or no panel turns up, so callers still test
    /// mainCraftingUISystem afterwards.
    /// </summary>
    internal void checkMenu()
    {
        if (mainCraftingUISystem || !craftingSystemEnabled || !pauseManager) return;
        var panel = pauseManager.getIngameMenuPanelByName(craftingSystemMenuName);
        if (!panel)
        {
            pauseManager.checkcreateIngameMenuPanel(craftingSystemMenuName);
            // Asked for a second time, because the call that creates the panel isn't used for its
            // result. If there is still none, the link stays empty and the next call tries again.
            panel = pauseManager.getIngameMenuPanelByName(craftingSystemMenuName);
        }
        if (!panel) return;

        mainCraftingUISystem = panel.GetComponent<craftingUISystem>();
        // Comes before the rest, since the menu reaches the bag through this link, for example
        // when a job fills its row. The panel must carry a craftingUISystem.
        mainCraftingUISystem.mainCraftingSystem = this;
        mainCraftingUISystem.setUseOnlyBlueprintsUnlockedState(useOnlyBlueprintsUnlocked);
        mainCraftingUISystem.setBlueprintsUnlockedListValue(blueprintsUnlockedList);
        if (jobsToRestore != null) mainCraftingUISystem.setCraftObjectInTimeInfoList(jobsToRestore);
        // Handed over once. From here on the menu holds the jobs, and getCraftObjectInTimeInfoList
        // asks it instead.
        jobsToRestore = null;
        ZLM_Utils.updateCanvasValuesByPlayer(playerGameObject, null, panel.SceneObject);
    }

    // ---- recipes that were learned

    public List<string> getBlueprintsUnlockedListValue() => blueprintsUnlockedList;
    public bool isUseOnlyBlueprintsUnlockedActive() => useOnlyBlueprintsUnlocked;

    public void setBlueprintsUnlockedListValue(List<string> newBlueprintsUnlockedList)
    {
        // A copy, so that recipes learned later aren't added to the caller's list.
        blueprintsUnlockedList = [.. newBlueprintsUnlockedList];
        if (mainCraftingUISystem) mainCraftingUISystem.setBlueprintsUnlockedListValue(newBlueprintsUnlockedList);
    }

    public void setUseOnlyBlueprintsUnlockedState(bool state)
    {
        useOnlyBlueprintsUnlocked = state;
        if (mainCraftingUISystem) mainCraftingUISystem.setUseOnlyBlueprintsUnlockedState(state);
    }

    public void addNewBlueprintsUnlockedElement(string newBlueprintsUnlockedElement)
    {
        // A recipe that is known already is neither listed twice nor announced again, but the menu
        // below is told of it in both cases.
        if (!blueprintsUnlockedList.Contains(newBlueprintsUnlockedElement))
        {
            blueprintsUnlockedList.Add(newBlueprintsUnlockedElement);
            Log.WriteIf(showDebugPrint, $"new recipe: {newBlueprintsUnlockedElement}");
            if (useEventOnUnlockBlueprint)
            {
                // The translated name, a space and the translated extra message make up one line
                // of text.
                eventOnUnlockBlueprint.Invoke($"{inventoryTexts.localized(newBlueprintsUnlockedElement)} " +
                    inventoryTexts.localized(extraMessageOnUnlockBlueprint));
            }
        }
        if (mainCraftingUISystem) mainCraftingUISystem.addNewBlueprintsUnlockedElement(newBlueprintsUnlockedElement);
    }

    public List<string> getObjectCategoriesToCraftAvailableAtAnyMomentValue() => objectCategoriesToCraftAvailableAtAnyMoment;

    /// <summary>
    /// Takes over the list itself, not a copy: categories added later also appear in the list that
    /// the caller holds.
    /// </summary>
    public void setObjectCategoriesToCraftAvailableAtAnyMomentValue(List<string> newList) =>
        objectCategoriesToCraftAvailableAtAnyMoment = newList;

    public void addObjectCategoriesToCraftAvailableAtAnyMomentElement(string categoryName)
    {
        if (!objectCategoriesToCraftAvailableAtAnyMoment.Contains(categoryName))
            objectCategoriesToCraftAvailableAtAnyMoment.Add(categoryName);
    }

    // ---- jobs that take their time

    public bool anyObjectToCraftInTimeActive() => mainCraftingUISystem && mainCraftingUISystem.anyObjectToCraftInTimeActive();

    /// <summary>
    /// Saving before the menu is linked returns the jobs that still wait, so they aren't lost. With
    /// none waiting the list is empty, not null.
    /// </summary>
    public List<craftObjectInTimeSimpleInfo> getCraftObjectInTimeInfoList() =>
        mainCraftingUISystem ? mainCraftingUISystem.getCraftObjectInTimeInfoList() : jobsToRestore ?? new();

    /// <summary>A saved game may be loaded before the menu is there: then the jobs wait for it.</summary>
    public void setCraftObjectInTimeInfoList(List<craftObjectInTimeSimpleInfo> newCraftObjectInTimeSimpleInfoList)
    {
        // The menu adds these jobs to those it already has, whereas without a menu they replace
        // the ones that were waiting.
        if (mainCraftingUISystem) mainCraftingUISystem.setCraftObjectInTimeInfoList(newCraftObjectInTimeSimpleInfoList);
        else jobsToRestore = newCraftObjectInTimeSimpleInfoList;
    }

    // ---- the menu, and the bench that it was opened at

    public void openOrCloseCraftingMenu(bool state)
    {
        // A repeated call with the same state does nothing, so the events fire once for each
        // change.
        if (state == menuOpened) return;
        menuOpened = state;
        (state ? eventOnOpenMenu : eventOnCloseMenu).Invoke();
        // The bench events come on top of those of the menu and after them. For the closing one to
        // fire, the bench flag must still be set at this point and be cleared afterwards.
        if (menuOpenedFromWorkbench) (state ? eventOnOpenWorkbench : eventOnCloseWorkbench).Invoke();
    }

    public void setOpenFromWorkbenchState(bool state, List<string> newObjectCategoriesToCraftAvailableOnCurrentBench)
    {
        checkMenu();
        if (mainCraftingUISystem) mainCraftingUISystem.setOpenFromWorkbenchState(state, newObjectCategoriesToCraftAvailableOnCurrentBench);
        menuOpenedFromWorkbench = state;
    }

    public void setCurrentcurrentCraftingWorkbenchSystem(craftingWorkbenchSystem workbench)
    {
        checkMenu();
        if (mainCraftingUISystem) mainCraftingUISystem.setCurrentcurrentCraftingWorkbenchSystem(workbench);
    }

    public void stopUsingWorkbenchOnDamageReceived()
    {
        // Damage matters here just while the menu is open at a bench; otherwise neither the event
        // nor the menu is called.
        if (!menuOpened || !menuOpenedFromWorkbench) return;
        eventToStopUsingWorkbenchOnDamageReceived.Invoke();
        if (mainCraftingUISystem) mainCraftingUISystem.checkEventToStopUsingWorkbenchOnDamageReceived();
    }

    public void checkStateOnCraftObject()
    {
        // on a wall, in the water or in the air his hands are full
        if (!mainPlayerController || !mainPlayerController.isPlayerOnGround()) return;
        // The two cases don't stand in for each other: at a bench whose animation is switched off,
        // the one for anywhere isn't played either.
        if (menuOpenedFromWorkbench && useAnimationOnCraftObjectOnWorkbench)
            mainPlayerController.playerCrossFadeInFixedTime(animationNameOnCraftOnWorkbench);
        else if (!menuOpenedFromWorkbench && useAnimationOnCraftObjectAnywhere)
            mainPlayerController.playerCrossFadeInFixedTime(animationNameOnCraftAnywhere);
    }

    /// <summary>Asked for in the inventory menu.</summary>
    public void repairCurrentObjectSelectedOnInventoryMenu()
    {
        checkMenu();
        // Repair makes sense just where the bag keeps track of durability, so without that setting
        // the request is dropped.
        if (mainInventorymanager.checkDurabilityOnObjectEnabled && mainCraftingUISystem)
            mainCraftingUISystem.repairCurrentObjectSelectedOnInventoryMenu();
    }

    // ---- his things and stats

    /// <summary>All of it arrives: what the bag has no room for lies on the ground.</summary>
    public void giveInventoryObjectToCharacter(string objectName, int amount)
    {
        var place = positionToSpawnObjectsIfNotSpaceOnInventory;
        // A place on the ground is passed along when a spawn position is set, otherwise null.
        thingTransfer.give(playerGameObject, objectName, amount, place ? new thingsOnGround(place) { spread = 0.3f } : null);
    }

    public int getInventoryObjectAmountByName(string objectName) => mainInventorymanager.getInventoryObjectAmountByName(objectName);

    /// <summary>
    /// Without a stats system the answer is false, so a stat that is asked for counts as not
    /// available.
    /// </summary>
    public bool checkIfStatValueAvailable(string statName, int statAmount) =>
        mainPlayerStatsSystem && mainPlayerStatsSystem.checkIfStatValueAvailable(statName, statAmount);

    public void addOrRemovePlayerStatAmount(string statName, int amount)
    {
        // Without a stats system the change is dropped silently.
        if (mainPlayerStatsSystem) mainPlayerStatsSystem.addOrRemovePlayerStatAmount(statName, amount);
    }
}
