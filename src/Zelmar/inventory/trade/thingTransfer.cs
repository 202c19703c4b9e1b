namespace Zelmar;

/// <summary>Whoever can have things: a character's bag, a bank, a vendor's stock, a bench, the ground.</summary>
public interface IThingHolder
{
    /// <summary>How many units of this very thing it could part with: of the same kind, and as worn.</summary>
    int countOf(inventoryInfo thing);
    /// <returns>How many of them it had room for.</returns>
    int receive(inventoryInfo thing, int units);
    /// <returns>How many it gave away.</returns>
    int release(inventoryInfo thing, int units);
}

/// <summary>
/// The one way in which things change hands, so that none is made and none is lost. Each operation says how many units it moved, and
/// that is the number to charge, to pay or to count.
/// </summary>
public static class thingTransfer
{
    /// <param name="rest">Takes what the receiver has no room for. Without one, that stays with its owner.</param>
    /// <param name="packSize">Only full packs of so many units change hands.</param>
    public static int move(inventoryInfo thing, int units, IThingHolder from, IThingHolder to, IThingHolder rest = null, int packSize = 1)
    {
        units = Math.Min(units, from.countOf(thing));
        units -= units % packSize;
        if (units < 1) return 0;

        // the record may be that of the slot which is emptied here
        var moving = new inventoryInfo(thing) { isEquipped = false, quickAccessSlotIndex = -1 };
        var moved = to.receive(moving, units);
        if (moved % packSize > 0) moved -= to.release(moving, moved % packSize);
        if (rest != null && moved < units) moved += rest.receive(moving, units - moved);
        return moved > 0 ? from.release(thing, moved) : 0;
    }

    /// <summary>
    /// New things for a character, by their name in the catalog: into his bag as far as they fit, and the rest on the ground.
    /// </summary>
    /// <param name="rest">Without one, what doesn't fit lies before him.</param>
    /// <returns>Both are 0 for a name that the catalog lacks, or a character without a bag.</returns>
    public static (int stored, int dropped) give(SceneObject character, string objectName, int units, IThingHolder rest = null)
    {
        var hub = character ? character.GetComponent<playerComponentsManager>() : null;
        var bag = hub ? hub.mainInventoryManager : null;
        var listed = bag ? bag.getInventoryInfoByName(objectName) : null;
        if (listed == null || !listed.inventoryGameObject)
        {
            Log.Write($"WARNING: Inventory object called {objectName} not found or is not configured properly in the inventory list " +
                "manager");
            return (0, 0);
        }
        return give(hub, listed, units, rest);
    }

    /// <summary>That very thing, as worn as it is.</summary>
    public static (int stored, int dropped) give(playerComponentsManager hub, inventoryInfo thing, int units, IThingHolder rest = null)
    {
        var stored = units > 0 ? hub.mainInventoryManager.receive(thing, units) : 0;
        if (stored > 0 && hub.mainPickUpsScreenInfo)
            hub.mainPickUpsScreenInfo.recieveInfo(stored > 1 ? $"{thing.Name} x {stored}" : $"{thing.Name} Stored");
        if (stored >= units) return (stored, 0);
        return (stored, (rest ?? new thingsOnGround(hub.Transform, Vector3.Forward + Vector3.Up)).receive(thing, units - stored));
    }
}

/// <summary>A bank, a vendor or a bench: whatever keeps its things in a list, and has room for all.</summary>
public sealed class thingList(List<inventoryInfo> things) : IThingHolder
{
    public int countOf(inventoryInfo thing) => things.Where(entry => entry.isSameThingAs(thing)).Sum(static entry => entry.amount);

    public int receive(inventoryInfo thing, int units)
    {
        if (things.Find(entry => entry.isSameThingAs(thing)) is { } known) known.amount += units;
        else things.Add(new(thing) { amount = units, isEquipped = false, quickAccessSlotIndex = -1, button = null });
        return units;
    }

    public int release(inventoryInfo thing, int units) => release(entry => entry.isSameThingAs(thing), units);

    // ---- whatever their wear

    /// <summary>-1 when there is none.</summary>
    public int amountByName(string objectName)
    {
        var total = things.Where(entry => entry.Name == objectName).Sum(static entry => entry.amount);
        return total > 0 ? total : -1;
    }

    /// <returns>How many there were to take.</returns>
    public int releaseByName(string objectName, int units) => release(entry => entry.Name == objectName, units);

    /// <summary>Entry after entry. What is used up leaves the list.</summary>
    int release(Predicate<inventoryInfo> isMeant, int units)
    {
        var left = units;
        foreach (var entry in things.FindAll(isMeant))
        {
            var share = Math.Min(left, entry.amount);
            left -= share;
            entry.amount -= share;
            if (entry.amount < 1) things.Remove(entry);
        }
        return units - left;
    }
}

/// <summary>Things fall here as pickups, and there is always room.</summary>
public sealed class thingsOnGround(Transform place, Vector3 offset = default) : IThingHolder
{
    /// <summary>In metres, how far from the place they may land.</summary>
    public float spread;
    public float forceAmount;
    public float forceRadius;
    public ForceMode forceMode;

    public int countOf(inventoryInfo thing) => 0;
    public int release(inventoryInfo thing, int units) => 0;

    /// <summary>One pickup with all the units.</summary>
    public int receive(inventoryInfo thing, int units)
    {
        var catalog = SceneObject.FindComponent<inventoryListManager>();
        var template = thing.useCustomObjectToDrop ? thing.customObjectToDrop :
            catalog ? catalog.getInventoryPrefab(thing.inventoryGameObject) : null;
        var pickup = inventoryListManager.spawnInventoryObject(template, place, units, thing);
        if (!pickup) return 0;

        pickup.Transform.Position += place.TransformDirection(offset) + Chance.InsideUnitSphere * spread;
        applyDamage.keepInReach(place, pickup);
        if (forceAmount != 0 && pickup.GetComponent<Body>() is { } body)
            body.AddExplosionForce(forceAmount, place.Position, forceRadius, upwards: 1, forceMode);
        return units;
    }
}
