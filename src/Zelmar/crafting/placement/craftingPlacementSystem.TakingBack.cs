/*
 * Takes a placed thing back: finds it by the aim, empties the banks within it, gives it to the
 * character and destroys its object. Banks and station are dealt with before the destruction,
 * because both are found through that object. The name is kept, so that the next confirm can bring
 * up a copy of it, until something else is previewed or the mode is switched.
 */
namespace Zelmar;

public partial class craftingPlacementSystem
{
    /// <summary>The next confirm takes up again what was just taken back.</summary>
    public bool objectTakenBack;
    public string lastObjectTakenBackName = "";

    void forgetTakenBack()
    {
        objectTakenBack = false;
        lastObjectTakenBackName = "";
    }

    /// <summary>
    /// The helper is sought from the collider upwards, and failing that on the character or vehicle
    /// which applyDamage names for it. Null means that nothing was hit or that it carries no
    /// helper.
    /// </summary>
    craftedObjectPlacedHelper findPlacedObject(LayerMask mask)
    {
        if (!aim(mask, out var hit)) return null;
        var placed = hit.Collider.GetComponentInParent<craftedObjectPlacedHelper>();
        if (placed) return placed;
        var owner = applyDamage.getCharacterOrVehicle(hit.Collider.SceneObject);
        return owner ? owner.GetComponent<craftedObjectPlacedHelper>() : null;
    }

    public void inputConfirmToTakeObjectBackToInventory()
    {
        if (!isUsable) return;
        var placed = findPlacedObject(layerToTakeObjectsBack);
        if (!placed || !placed.isObjectCanBeTakenBackToInventoryEnabled() || !placed.isObjectPlaced()) return;

        placed.setObjectPlacedState(false); // it is given once
        foreach (var bank in placed.getObject().GetComponentsInChildren<inventoryBankSystem>()) empty(bank);
        mainCraftingSystem.giveInventoryObjectToCharacter(placed.getObjectName(), 1);
        placed.checkEventsOnStateChange(false);
        placed.checkEventsOnStateChangeWithPlayer(false, playerControllerGameObject);
        placed.checkStateOnTakeObjectBack();
        checkToRemoveStation(placed.SceneObject);
        SceneObject.Destroy(placed.getObject());

        removePreview();
        lastObjectTakenBackName = placed.getObjectName();
        // Set last, and by what the bag really holds, so that a confirm isn't offered a thing that
        // never got there.
        objectTakenBack = bag.getInventoryObjectAmountByName(lastObjectTakenBackName) > 0; // or else it lies before him
    }

    /// <summary>What lies in a box doesn't vanish with it. The shelf that all lockers share stays as it is.</summary>
    void empty(inventoryBankSystem bank)
    {
        bank.setUsingInventoryBankState(false);
        if (!bank.useInventoryFromThisBank) return;
        var ground = new thingsOnGround(playerControllerGameObject.Transform, Vector3.Forward + Vector3.Up);
        // Runs over a copy of the list, since moving things changes the list itself. Each goes
        // with its whole amount, and the ground takes the rest.
        foreach (var thing in bank.bankInventoryList.ToArray())
            thingTransfer.move(thing, thing.amount, new thingList(bank.bankInventoryList), bag, rest: ground);
    }
}
