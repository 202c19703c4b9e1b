/*
 * Gives access to the items a player owns, the scene's catalog of items and a character's crafting
 * system. Catalog work goes through findCatalog, which first asks for the manager to be added to
 * the scene, so even a mere question can change the scene. Ammunition is linked to its weapon in
 * both directions, so the weapon's entry has to be in the catalog before createInventoryWeaponAmmo
 * is called. The crafting methods fetch the system on each call; without one, setters do nothing
 * and getters return null or false.
 */
namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>-1 when the player has none.</summary>
    public static int getInventoryObjectAmountByName(string objectNameToShow, SceneObject playerGameobject)
    {
        // The -1 sets a missing inventory apart from a count of 0, so test for it before adding
        // amounts up.
        var inventory = part(playerGameobject, static hub => hub.mainInventoryManager);
        return inventory ? inventory.getInventoryObjectAmountByName(objectNameToShow) : -1;
    }

    public static bool checkIfInventoryObjectNameExits(string objectName)
    {
        var catalog = findCatalog();
        return catalog && catalog.existInventoryInfoFromName(objectName);
    }

    static inventoryListManager findCatalog()
    {
        // Has to come before the search, as it asks the administrator to add the manager. A scene
        // without an administrator may still yield nothing, which is why callers test the result.
        instantiateMainManagerOnSceneWithType("Main Inventory Manager", typeof(inventoryListManager));
        return SceneObject.FindComponent<inventoryListManager>();
    }

    /// <summary>Adds a weapon to the scene's catalog, unless that has it already or lacks the category.</summary>
    public static void createInventoryWeapon(string categoryName, inventoryInfo weapon)
    {
        var catalog = findCatalog();
        if (!catalog || catalog.existInventoryInfoFromName(weapon.Name)) return;
        var category = catalog.getInventoryCategoryIndexByName(categoryName);
        // A negative index means an unknown category. Leaving here also keeps the caller's object
        // unchanged, as its flags are written only below.
        if (category < 0) return;
        weapon.isWeapon = weapon.canBeEquiped = weapon.canBeDropped = true;
        catalog.addNewInventoryObject(category, weapon);
        catalog.updateInventoryList();
    }

    /// <summary>Adds ammunition for a weapon to the scene's catalog.</summary>
    public static void createInventoryWeaponAmmo(string weaponName, string ammoName, SceneObject weaponAmmoMesh,
        Texture weaponAmmoIconTexture,
        string inventoryAmmoCategoryName, int ammoAmountPerPickup, string customAmmoDescription)
    {
        var catalog = findCatalog();
        if (!catalog) return;
        if (catalog.getInventoryPrefabByName(ammoName))
        {
            Log.Write($"Ammo inventory object {ammoName} already exists");
            return;
        }

        // This entry is needed twice: its object goes into the ammunition's entry, and the entry
        // itself is changed at the end.
        var weapon = catalog.getInventoryInfoFromCategoryListByName(weaponName);
        if (weapon == null)
        {
            Log.Warning($"WARNING: Weapon inventory prefab {weaponName} not found, make sure that weapon is configured in the " +
                $"Inventory List Manager");
            return;
        }

        var category = catalog.getInventoryCategoryIndexByName(inventoryAmmoCategoryName);
        Log.Write($"Category {inventoryAmmoCategoryName} {(category < 0 ? "not found" : "found")} in inventory list manager");
        if (category < 0) return;

        // The ammunition's half of the link: objectToCombine is the weapon's object. The pickup
        // size becomes the amount per unit, so 30 per pickup is stored as amountPerUnit 30.
        catalog.addNewInventoryObject(category, new()
        {
            Name = ammoName,
            inventoryGameObject = weaponAmmoMesh,
            objectInfo = customAmmoDescription,
            icon = weaponAmmoIconTexture,
            amountPerUnit = ammoAmountPerPickup,
            storeTotalAmountPerUnit = true,
            canBeDropped = true,
            canBeCombined = true,
            canBeExamined = true,
            canBeDiscarded = true,
            useNewBehaviorOnCombine = true,
            useOneUnitOnNewBehaviourCombine = true,
            newBehaviorOnCombineMessage = "-OBJECT- refilled with -AMOUNT- projectiles",
            objectToCombine = weapon.inventoryGameObject,
            canBeSold = true,
            sellPrice = 1000,
            vendorPrice = 500,
            weight = 5,
        });

        // Success is read back from the catalog by name. Index 0 is a valid place, hence the test
        // for 0 or more.
        var added = catalog.getInventoryInfoIndexByName(ammoName) >= 0;
        Log.Write($"Inventory info for the new ammo created {ammoName} {(added ? "found" : "not found")}");
        if (!added) return;

        // The weapon is linked to the prefab the catalog returns for the name, not to the mesh
        // passed in; without a prefab the weapon's entry stays as it was.
        var ammo = catalog.getInventoryPrefabByName(ammoName);
        if (!ammo)
        {
            Log.Write("New ammo inventory object not found to assign");
            return;
        }
        Log.Write("New ammo inventory object found, assigning to the weapon to combine the ammo" + ammo.Name);
        // The weapon's half of the link. The field holds a single object, so a second kind of
        // ammunition replaces the first. The list is updated last, when both entries are complete.
        weapon.canBeCombined = true;
        weapon.objectToCombine = ammo;
        catalog.updateInventoryList();
    }

    // ---- blueprints and objects being crafted, as the save system asks for them

    static craftingSystem crafting(SceneObject currentPlayer) => part(currentPlayer, static hub => hub.mainCraftingSystem);

    public static void addNewBlueprintsUnlockedElement(SceneObject currentPlayer, string newBlueprintsUnlockedElement) =>
        addNewBlueprintsUnlockedList(currentPlayer, [newBlueprintsUnlockedElement]);

    /// <summary>
    /// Adds the recipes one at a time, in list order, while setBlueprintsUnlockedListValue hands
    /// over a whole list in one call.
    /// </summary>
    public static void addNewBlueprintsUnlockedList(SceneObject currentPlayer, List<string> craftingRecipesList)
    {
        var found = crafting(currentPlayer);
        if (!found) return;
        foreach (var recipe in craftingRecipesList) found.addNewBlueprintsUnlockedElement(recipe);
    }

    public static void setBlueprintsUnlockedListValue(SceneObject currentPlayer, List<string> craftingRecipesList)
    {
        var found = crafting(currentPlayer);
        if (found) found.setBlueprintsUnlockedListValue(craftingRecipesList);
    }

    /// <summary>The character's own list.</summary>
    public static List<string> getBlueprintsUnlockedListValue(SceneObject currentPlayer)
    {
        var found = crafting(currentPlayer);
        return found ? found.blueprintsUnlockedList : null;
    }

    public static bool isUseOnlyBlueprintsUnlockedActive(SceneObject currentPlayer)
    {
        var found = crafting(currentPlayer);
        return found && found.useOnlyBlueprintsUnlocked;
    }

    public static void setUseOnlyBlueprintsUnlockedState(SceneObject currentPlayer, bool state)
    {
        var found = crafting(currentPlayer);
        if (found) found.setUseOnlyBlueprintsUnlockedState(state);
    }

    public static bool anyObjectToCraftInTimeActive(SceneObject currentPlayer)
    {
        var found = crafting(currentPlayer);
        return found && found.anyObjectToCraftInTimeActive();
    }

    /// <summary>
    /// Null means no crafting system, so a caller has to tell that from an empty list.
    /// </summary>
    public static List<craftObjectInTimeSimpleInfo> getCraftObjectInTimeInfoList(SceneObject currentPlayer)
    {
        var found = crafting(currentPlayer);
        return found ? found.getCraftObjectInTimeInfoList() : null;
    }

    public static void setCraftObjectInTimeInfoList(SceneObject currentPlayer,
        List<craftObjectInTimeSimpleInfo> newCraftObjectInTimeSimpleInfoList)
    {
        var found = crafting(currentPlayer);
        if (found) found.setCraftObjectInTimeInfoList(newCraftObjectInTimeSimpleInfoList);
    }

    public static List<string> getObjectCategoriesToCraftAvailableAtAnyMomentValue(SceneObject currentPlayer)
    {
        var found = crafting(currentPlayer);
        return found ? found.objectCategoriesToCraftAvailableAtAnyMoment : null;
    }

    /// <summary>
    /// The list is assigned as it stands, with no copy made here, so later changes by the caller
    /// may show in the crafting system.
    /// </summary>
    public static void setObjectCategoriesToCraftAvailableAtAnyMomentValue(SceneObject currentPlayer, List<string> newList)
    {
        var found = crafting(currentPlayer);
        if (found) found.objectCategoriesToCraftAvailableAtAnyMoment = newList;
    }
}
