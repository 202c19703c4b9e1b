/*
 * Decides what consumables do to the character and how many units a use costs. The refill classes
 * share one path in refillOnInventory: book asks how much fits, give adds it and finish reports
 * the units to the inventory, while each subclass supplies the calls for its own reserve.
 * generalItemOnInventory and meleeWeaponConsumableOnInventory go their own way, but likewise
 * report 0 units when the use is refused, so that the inventory knows nothing was consumed.
 */
namespace Zelmar;

/// <summary>Each unit holds so much for one of the character's reserves.</summary>
public abstract class refillOnInventory : objectOnInventory
{
    /// <summary>How much of the offer fits. It counts as promised from now on.</summary>
    protected abstract float book(SceneObject character, float offered);
    protected abstract void give(SceneObject character, float amount);
    protected virtual void finish(SceneObject character, int units) => reportUse(character, units, mayClose: false);

    public override void activateUseObjectActionOnInventory(SceneObject character, int amountToUse)
    {
        var perUnit = mainInventoryObject.inventoryObjectInfo.amountPerUnit;
        // book reserves what it answers, so it is called once for each use, and its result is the
        // amount that give must hand over.
        var given = book(character, amountToUse * perUnit);
        // a scratch of less than one point is not worth a whole unit
        var units = useOnlyAmountNeeded ? (int)MathF.Ceiling(MathF.Floor(given) / Math.Max(1, perUnit)) : amountToUse;
        // With useOnlyAmountNeeded, 3 units of 25 offer 75; if 30.4 fits, 30 / 25 is rounded up to
        // 2 units. If 0.6 fits, the character still gets it, but no unit is charged and no further
        // effects follow. Without the flag the full amountToUse is spent, even if nothing fits.
        if (given > 0) give(character, given);
        if (units > 0) checkExternalElementsOnUseInventoryObject(character);
        finish(character, units);
    }
}

public class healthOnInventory : refillOnInventory
{
    public bool showDebugPrint;

    protected override float book(SceneObject character, float offered) => applyDamage.getHealthAmountToPick(character, offered);

    protected override void give(SceneObject character, float amount)
    {
        if (showDebugPrint) Log.Write("health refilled " + Texts.Of(amount));
        applyDamage.setHeal(amount, character);
    }

    /// <summary>
    /// Unlike the other refills, this one may close the inventory after a use.
    /// </summary>
    protected override void finish(SceneObject character, int units)
    {
        if (showDebugPrint) Log.Write("health units used " + units);
        reportUse(character, units, closeInventoryOnObjectUsed);
    }
}

public class oxygenOnInventory : refillOnInventory
{
    protected override float book(SceneObject character, float offered) => applyDamage.getOxygenAmountToPick(character, offered);
    protected override void give(SceneObject character, float amount) => applyDamage.setOxygen(amount, character);
}

public class shieldOnInventory : refillOnInventory
{
    protected override float book(SceneObject character, float offered) => applyDamage.getShieldAmountToPick(character, offered);
    protected override void give(SceneObject character, float amount) => applyDamage.setShield(amount, character);
}

public class staminaOnInventory : refillOnInventory
{
    protected override float book(SceneObject character, float offered) => applyDamage.getStaminaAmountToPick(character, offered);
    protected override void give(SceneObject character, float amount) =>
        applyDamage.setStamina(amount, character, refillFullStamina: false);
}

public class energyOnInventory : refillOnInventory
{
    protected override float book(SceneObject character, float offered) => applyDamage.getEnergyAmountToPick(character, offered);
    protected override void give(SceneObject character, float amount) => applyDamage.setEnergy(amount, character);
}

public class jetpackFuelOnInventory : refillOnInventory
{
    static jetpackSystem jetpackOf(SceneObject character) => hubOf(character) is playerComponentsManager hub ? hub.mainJetpackSystem : null;

    /// <summary>
    /// Without a jetpack nothing fits and the answer is 0. That also keeps give from being called,
    /// which relies on there being a jetpack.
    /// </summary>
    protected override float book(SceneObject character, float offered) =>
        jetpackOf(character) ? MathF.Min(offered, jetpackOf(character).getJetpackFuelAmountToPick()) : 0;

    protected override void give(SceneObject character, float amount)
    {
        if (amount > 0) jetpackOf(character).getJetpackFuel(amount);
    }
}

/// <summary>Marks a can of fuel. The vehicle's tank takes it as a device that needs it.</summary>
public class vehicleFuelOnInventory : Component;

/// <summary>Changes stats: once for each use, however many units it takes.</summary>
public class generalItemOnInventory : objectOnInventory
{
    public List<statInfo> statInfoList = new();
    public bool showDebugPrint;

    /// <summary>
    /// True for an item whose one effect on use is its recipes; it then has nothing to offer a
    /// character who knows them all.
    /// </summary>
    bool onlyTeaches => getCraftingRecipes && statInfoList.Count == 0 && !(increaseStatsValues || activateAbilityOnUseInventoryObject ||
        useAbilitiesListToEnableOnUseInventoryObject || useRemoteEvent || useRemoteEventOnUseObject);

    public override bool setObjectEquippedStateOnInventory(SceneObject character, bool state) => tellOfEquipping(character, state);

    public override void activateUseObjectActionOnInventory(SceneObject character, int amountToUse)
    {
        if (hubOf(character) is not playerComponentsManager hub) return;
        var allowed = checkConditions(character);
        if (showDebugPrint) Log.Write($"{allowed}");
        if (!allowed && useCustomMessageOnConditionFailed && hub.mainInventoryManager)
            hub.mainInventoryManager.setCustomMessageOnConditionFailedOnUseObjectWithNewBehavior(customMessageOnConditionFailed, true);

        // 0 units stands for a refused use, be it by the conditions or by isOfUseTo. It is
        // reported all the same, so the inventory gets an answer either way.
        var units = allowed && isOfUseTo(hub) ? amountToUse : 0;
        if (units > 0) statInfoList.ForEach(stat => stat.applyTo(hub));
        reportUse(character, units, closeInventoryOnObjectUsed);
        if (units <= 0) return;

        checkExternalElementsOnUseInventoryObject(character);
        if (showDebugPrint) Log.Write("Using Inventory Object " + mainInventoryObject.inventoryObjectInfo.Name);
    }

    bool isOfUseTo(playerComponentsManager hub)
    {
        var stats = hub.mainPlayerStatsSystem;
        // One full stat is enough to refuse the item, even if others in the list have room.
        if (useOnlyAmountNeeded && stats && statInfoList.Exists(stat => stats.isStatOnMaxAmount(stat.Name))) return false;
        var craft = hub.mainCraftingSystem;
        // An empty recipe list counts as known, as TrueForAll is true for it.
        if (onlyTeaches && craft && craftingRecipesList.TrueForAll(craft.blueprintsUnlockedList.Contains)) return false;
        // An ability that is running or cooling down refuses the use, if the item asks for that
        // check.
        return !checkIfAbilityIsNotActiveOrOnCoolDown || !checkIfAbilitiesOnUseOrCooldown(hub.SceneObject);
    }
}

/// <summary>Gives the weapon in the hand another kind of damage.</summary>
public class meleeWeaponConsumableOnInventory : objectOnInventory
{
    public bool showDebugPrint;
    public meleeWeaponConsumablePickup mainMeleeWeaponConsumablePickup;

    public override void activateUseObjectActionOnInventory(SceneObject character, int amountToUse)
    {
        if (hubOf(character) is playerComponentsManager hub && hub.mainGrabbedObjectMeleeAttackSystem)
        {
            var applied =
                hub.mainGrabbedObjectMeleeAttackSystem.setDamageTypeAndReactionInfo(mainMeleeWeaponConsumablePickup.weaponConsumableName);
            if (showDebugPrint) Log.Write($"{mainMeleeWeaponConsumablePickup.weaponConsumableName} applied {applied}");
            // A refused damage type turns the amount into 0, so that no unit is reported as used
            // and the inventory stays open.
            if (applied) checkExternalElementsOnUseInventoryObject(character);
            else amountToUse = 0;
        }
        reportUse(character, amountToUse, closeInventoryOnObjectUsed);
    }
}
