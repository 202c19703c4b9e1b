/*
 * Checks a recipe against the bag and the player's stats, pays for it, hands over what is made and
 * words the messages about it. The button leads to confirmToCreate, which either starts a timed
 * job or runs createObjects; that goes piece by piece through canObjectBeCreated, take, the stat
 * costs and deliver. Two fields carry the outcome to the messages: canObjectBeCreated notes
 * whether stats were the obstacle, deliver notes where the piece went. Both hold the answer of the
 * latest call, so the announcement has to come before another check or delivery.
 */
namespace Zelmar;

/// <summary>From ingredients to things.</summary>
public partial class craftingUISystem
{
    bool unableToCreateObjectsFromStatsActive, isLastMadeStored;

    int owned(string objectName) => Math.Max(0, mainCraftingSystem.getInventoryObjectAmountByName(objectName));

    /// <summary>
    /// Looks at one ingredient at a time, with the need multiplied: 2 Wood per piece and 3 times
    /// asks for 6. An empty list passes.
    /// </summary>
    bool has(List<craftingIngredientObjectInfo> ingredients, int times) =>
        ingredients.TrueForAll(each => owned(each.Name) >= each.amountRequired * times);

    public bool canObjectBeCreated(string categoryName, string objectName, int amountMultiplier, bool checkForStats)
    {
        // Cleared before the recipe is looked up, so an unknown recipe does not inherit the stats
        // refusal of an earlier call.
        unableToCreateObjectsFromStatsActive = false;
        var blueprint = findBlueprint(categoryName, objectName);
        if (!blueprint) return false;

        // Stats are compared with the need of a single piece, whatever amountMultiplier is; the
        // multiplier goes to the ingredients alone.
        unableToCreateObjectsFromStatsActive = checkForStats && minds(blueprint) &&
            blueprint.craftingStatInfoToCraftList.Exists(stat => !mainCraftingSystem.checkIfStatValueAvailable(stat.statName, stat.needed));
        return !unableToCreateObjectsFromStatsActive && has(blueprint.craftingIngredientObjectInfoList, amountMultiplier);
    }

    bool minds(craftingBlueprintInfoTemplate blueprint) => !ignoreStatsOnCraftObjectsEnabled && blueprint.checkStatsInfoToCraft;

    /// <summary>All of them, or none.</summary>
    bool take(List<craftingIngredientObjectInfo> ingredients)
    {
        for (var i = 0; i < ingredients.Count; i++)
        {
            var (thing, wanted) = (ingredients[i].Name, ingredients[i].amountRequired);
            // A need below 1 counts as met without touching the bag. Otherwise the bag must report
            // exactly the wanted amount as removed.
            if (wanted < 1 || bag.removeObjectAmountFromInventoryByName(thing, wanted) == wanted) continue;
            // Take(i) is what came before the failing entry: with 2 Wood and 1 Scrap, failing at
            // Scrap (i = 1) gives the 2 Wood back.
            foreach (var taken in ingredients.Take(i)) mainCraftingSystem.giveInventoryObjectToCharacter(taken.Name, taken.amountRequired);
            return false;
        }
        return true;
    }

    /// <summary>One after the other, until something is missing. What is made is made.</summary>
    /// <param name="workbenchID">-1 for the bench that is in use.</param>
    /// <returns>Whether all were.</returns>
    public bool createObjects(int amountToCreate, string categoryName, string objectName, bool menuOpenedFromWorkbenchValue,
        int workbenchID)
    {
        // May be null; canObjectBeCreated then ends the first round before it is used. With an
        // amount of 0 or less no round runs and the answer is true.
        var blueprint = findBlueprint(categoryName, objectName);
        for (var i = 0; i < amountToCreate; i++)
        {
            // Asked anew for each piece, because the one before has used up ingredients and
            // perhaps stats.
            if (!canObjectBeCreated(categoryName, objectName, amountMultiplier: 1, checkForStats: true)) return false;
            if (!take(blueprint.craftingIngredientObjectInfoList)) return false;
            // Comes after take, so a piece that fails there costs no stats.
            if (minds(blueprint))
            {
                foreach (var stat in blueprint.craftingStatInfoToCraftList.Where(static stat => stat.useStatValue))
                    mainCraftingSystem.addOrRemovePlayerStatAmount(stat.statName, stat.statValueToUse);
            }
            deliver(objectName, blueprint.amountObtained, menuOpenedFromWorkbenchValue ? findWorkbench(workbenchID) : null);
        }
        return true;
    }

    /// <summary>
    /// The bench in use is returned whether or not it stores, which deliver then checks. One found
    /// by its ID must store; if there is none, null sends the piece to the character.
    /// </summary>
    craftingWorkbenchSystem findWorkbench(int workbenchID) => workbenchID == -1
        ? currentCraftingWorkbenchSystem
        : SceneObject.FindComponents<craftingWorkbenchSystem>().FirstOrDefault(bench =>
            bench.workbenchID == workbenchID && bench.storeCraftedObjectsOnInventoryBank);

    void deliver(string objectName, int amount, craftingWorkbenchSystem workbench)
    {
        isLastMadeStored = workbench && workbench.storeCraftedObjectsOnInventoryBank;
        if (isLastMadeStored) workbench.addInventoryObjectByName(objectName, amount);
        else mainCraftingSystem.giveInventoryObjectToCharacter(objectName, amount);
    }

    // ---- the button

    public void confirmToCreate()
    {
        if (!menuOpened || !isOffered(currentObjectCategorySelectedName, findBlueprint(currentObjectCategorySelectedName,
                currentObjectSelectedName))) return;
        if (isObjectCreatedInTime(currentObjectCategorySelectedName, currentObjectSelectedName, out var time))
        {
            craftObjectInTime(time); // what it takes is asked for at its end
            return;
        }

        var (objectName, amount) = (currentObjectSelectedName, currentAmountToCreate);
        // Can fail halfway: of 3 asked for with ingredients for 2, two are handed over before the
        // failure is announced. That is why the lists are refreshed on this path as well.
        if (!createObjects(amount, currentObjectCategorySelectedName, objectName, menuOpenedFromWorkbench, workbenchID: -1))
        {
            announceFailure(objectName);
            refreshLists();
            return;
        }
        announceSuccess(objectName, amount);
        refreshLists();
        mainCraftingSystem.checkStateOnCraftObject();
    }

    /// <summary>
    /// A single piece is named without a number: 3 gives " x 3", 1 gives nothing.
    /// </summary>
    void announceSuccess(string objectName, int amount) => eventOnObjectCreated.Invoke(
        named(isLastMadeStored && messageOnObjectStored != "" ? messageOnObjectStored : messageOnObjectCreated, objectName)
            .Replace(objectAmountField, amount > 1 ? $" x {amount}" : ""));

    void announceFailure(string objectName)
    {
        if (unableToCreateObjectsFromStatsActive) showObjectStatsInfo();
        eventOnObjectNotCreated.Invoke(named(unableToCreateObjectsFromStatsActive
            ? messageOnUnableToCreateObjectFromStats
            : messageOnUnableToCreateObject, objectName).Replace(missingField, missingFor(objectName)));
    }

    /// <summary>For one piece, as in "2 Wood, 1 Scrap"; empty when all is there.</summary>
    string missingFor(string objectName)
    {
        // Counts what the bag holds now, after any pieces already made: 3 needed and 1 left gives
        // 2.
        var blueprint = findBlueprint(objectName);
        return !blueprint ? "" : string.Join(", ",
            from each in blueprint.craftingIngredientObjectInfoList
            let missing = each.amountRequired - owned(each.Name)
            where missing > 0
            select $"{missing} {inventoryTexts.localized(each.Name)}");
    }

    /// <summary>
    /// Translated first and filled in afterwards, so the text is looked up with its fields still in
    /// it.
    /// </summary>
    string named(string message, string objectName) =>
        inventoryTexts.localized(message).Replace(objectNameField, inventoryTexts.localized(objectName));

    // ---- stats

    public string getCrafStatsString()
    {
        var blueprint = findBlueprint(currentObjectCategorySelectedName, currentObjectSelectedName);
        // A recipe without stats still gives the line break, so an empty result means that there
        // is no recipe.
        return blueprint
            ? "\n" + string.Concat(blueprint.craftingStatInfoToCraftList.Select(static stat =>
                $" -{inventoryTexts.localized(stat.statName)}: {stat.needed}\n"))
            : "";
    }

    public void showObjectStatsInfo()
    {
        var stats = getCrafStatsString();
        var message = inventoryTexts.localized(messageToShowObjectStats);
        if (stats != "") message = message.Replace(objectStatsField, stats);
        if (message != "") eventOnShowObjectStats.Invoke(message);
    }
}
