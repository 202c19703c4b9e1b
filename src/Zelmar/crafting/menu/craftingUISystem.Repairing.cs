/*
 * Restores damaged things in the bag and turns things back into pieces. The menu's button and the
 * inventory menu's index both end in repair, which checks the ingredients, has the bag mend the
 * record and then pays through take. Taking apart starts with the bag letting go of one piece, and
 * the parts are handed out after that.
 */
namespace Zelmar;

/// <summary>Mending things, and taking them apart.</summary>
public partial class craftingUISystem
{
    public bool canObjectBeRepaired(string categoryName, string objectName)
    {
        var blueprint = findBlueprint(categoryName, objectName);
        // A recipe with no repair ingredients passes, and the repair is then free.
        return blueprint && has(blueprint.repairIngredientObjectInfoList, times: 1);
    }

    /// <summary>The very thing that is chosen, wherever it has moved in the bag meanwhile.</summary>
    public bool activateRepairObject(string categoryName, string objectName) => repair(currentOwnThing, categoryName, objectName);

    bool repair(inventoryInfo record, string categoryName, string objectName)
    {
        if (!canObjectBeRepaired(categoryName, objectName))
        {
            eventOnObjectRepaired.Invoke(named(messageOnUnableToRepairObject, objectName));
            return false;
        }
        // nothing is spent on what can't be mended
        if (!bag.repairDurabilityObjectByIndex(bag.inventoryList.IndexOf(record))) return false;
        take(findBlueprint(categoryName, objectName).repairIngredientObjectInfoList);
        eventOnObjectRepaired.Invoke(named(messageOnObjectRepaired, objectName));
        // Repairs also come from outside this menu, which may be closed at the time.
        if (menuOpened) refreshLists();
        mainCraftingSystem.checkStateOnCraftObject();
        return true;
    }

    public void repairObject()
    {
        // The flag comes from showActions and can mean merely worn, when
        // repairObjectsOnlyIfFullyBroken is off.
        if (currentObjectIsBroken && currentButtonInfo)
            activateRepairObject(currentButtonInfo.objectCategoryName, currentButtonInfo.objectName);
    }

    public void repairCurrentObjectSelectedOnInventoryMenu() => repairObjectExternallyByIndex(bag.getCurrentInventoryObjectIndex());

    public void repairObjectExternallyByIndex(int inventoryIndex)
    {
        // Turns away null too, and goes by the record's own objectIsBroken, so a thing that is
        // only worn is not mended this way.
        if (bag.getInventoryInfoByIndex(inventoryIndex) is not { objectIsBroken: true } entry) return;
        bag.updateUIAfterRepairingCurrentObjectSelectedOnInventoryMenu(repair(entry, entry.categoryName, entry.Name));
    }

    // ---- taking apart

    public bool canCurrentObjectBeDisassembled()
    {
        var blueprint = findBlueprint(currentObjectCategorySelectedName, currentObjectSelectedName);
        return blueprint && blueprint.disassembleIngredientObjectInfoList.Count > 0;
    }

    public void disassembleObject()
    {
        if (!currentObjectCanbeDisassembled || currentOwnThing is not { amount: > 0 } record) return;
        // Read before the release, so the choice of parts and the message do not depend on what
        // that does to the record.
        var (objectName, broken) = (record.Name, record.objectIsBroken);
        var blueprint = findBlueprint(record.categoryName, objectName);
        if (!blueprint || bag.release(record, 1) == 0) return;

        // A broken thing yields its own list, while the check that allowed this looked at the list
        // for whole ones.
        foreach (var piece in broken ? blueprint.brokenIngredientObjectInfoList : blueprint.disassembleIngredientObjectInfoList)
            mainCraftingSystem.giveInventoryObjectToCharacter(piece.Name, piece.amountRequired);
        eventOnObjectDisassembled.Invoke(named(messageOnObjectDisassembled, objectName));
        refreshLists();
        mainCraftingSystem.checkStateOnCraftObject();
    }
}
