/*
 * Rewards the taker with stats, abilities, money, experience, carrying capacity, skill points or
 * map zones. giftPickup sets the usual flow: the check notes amountTaken and accepts only a
 * player, then confirmTakePickup calls give, announces the line it returns and makes the pickup
 * vanish. Gifts that replace the check do not set amountTaken, and their give does not read it.
 * generalPickup has its own flow, because it may be stored instead of taking effect at once.
 */
namespace Zelmar;

/// <summary>A change to a stat by name, with events on the character that go with it.</summary>
public class statInfo
{
    public string Name = "";
    public float amountToAdd;
    public bool useRemoteEvent;
    public List<string> remoteEventList = new();

    /// <summary>
    /// hub must not be null. The stat changes before the events go out, and the events are sent
    /// even if the character has no stats system.
    /// </summary>
    public void applyTo(playerComponentsManager hub)
    {
        if (hub.mainPlayerStatsSystem) hub.mainPlayerStatsSystem.addOrRemovePlayerStatAmount(Name, amountToAdd);
        if (useRemoteEvent) ZLM_Utils.activateRemoteEvents(remoteEventList, hub.SceneObject);
    }
}

/// <summary>Changes stats, gives abilities and blueprints: once for each take, whatever its amount.</summary>
public class generalPickup : pickupType
{
    public List<statInfo> statInfoList = new();
    public string pickupName = "";

    public void setConsumableName(string newName) => pickupName = newName;

    /// <summary>
    /// Without storage no room is asked for; takeAll() answers for the whole amount.
    /// </summary>
    public override bool checkIfCanBePicked() => storePickupOnInventory ? store() : takeAll();

    public override void confirmTakePickup()
    {
        // A stored pickup must not change stats or give abilities yet. A taker without a hub gets
        // none of these either, though the message and the steps after it still run.
        if (!storePickupOnInventory && hub)
        {
            foreach (var stat in statInfoList) stat.applyTo(hub);
            // Enabling comes before activating, so an ability that this pickup grants is enabled
            // by the time its activation is requested.
            checkIfEnableAbilitiesOnTakePickup(taker);
            checkIfActivateAbilitiesOnTakePickup(taker);
            checkIfaddNewBlueprintsUnlockedList(taker);
        }
        announce(counted(pickupName));
        checkIfUseInventoryObjectWhenPicked();
        vanish();
    }
}

/// <summary>Something of which a player can never have too much.</summary>
public abstract class giftPickup : pickupType
{
    /// <returns>The line that says what came.</returns>
    protected abstract string give();

    public override bool checkIfCanBePicked()
    {
        // The whole amount is noted, with no question of room: a pickup of 50 gives 50.
        amountTaken = pickup.amount;
        return finderIsPlayer;
    }

    public override void confirmTakePickup()
    {
        // give() runs first because its result is the text; what it changes is in place before the
        // announcement.
        announce(give());
        vanish();
    }
}

public class moneyPickup : giftPickup
{
    /// <summary>
    /// Flag and range are passed on along with amountTaken; the choice between them is not made
    /// here.
    /// </summary>
    public bool useMoneyRandomRange;
    public Vector2 moneyRandomRange;

    /// <summary>The purse tells of it by itself.</summary>
    public override void showPickupTakenMessage(int amountToShow) { }

    protected override string give()
    {
        applyDamage.setMoney(amountTaken, player, useMoneyRandomRange, moneyRandomRange);
        return "";
    }
}

public class abilityPickup : giftPickup
{
    public string abilityName = "";

    /// <summary>
    /// Tests hub and the abilities system so that give can use both without asking again. Being a
    /// player is not demanded, only not being a vehicle.
    /// </summary>
    public override bool checkIfCanBePicked() => !finderIsVehicle && hub && hub.mainPlayerAbilitiesSystem;

    protected override string give()
    {
        hub.mainPlayerAbilitiesSystem.enableAbilityByName(abilityName);
        return abilityName + " Unlocked";
    }
}

public class powerPickup : giftPickup
{
    public string powerName = "";

    /// <summary>
    /// Searched for at each read and not kept, so it follows the current taker; without a taker it
    /// is null.
    /// </summary>
    powersAndAbilitiesSystem powersAndAbilitiesManager => taker ? taker.GetComponentInChildren<powersAndAbilitiesSystem>() : null;

    public override bool checkIfCanBePicked() => !finderIsVehicle && powersAndAbilitiesManager;

    protected override string give()
    {
        powersAndAbilitiesManager.enableGeneralPower(powerName);
        return powerName + " Activated";
    }
}

public class experienceMultiplierPickup : giftPickup
{
    public float experienceMultiplierAmount;
    public float experienceMultiplierDuration;

    /// <summary>
    /// The same condition as in the base, without noting an amount: this gift runs on its own
    /// multiplier and duration.
    /// </summary>
    public override bool checkIfCanBePicked() => finderIsPlayer;

    protected override string give()
    {
        applyDamage.setExperienceMultiplier(experienceMultiplierAmount, player, experienceMultiplierDuration);
        return $"Exp Multiplier x {Texts.Of(experienceMultiplierAmount)} during {Texts.Of(experienceMultiplierDuration)} seconds";
    }
}

public class experiencePickup : giftPickup
{
    public bool useExperienceRandomRange;
    public Vector2 experienceRandomRange;

    protected override string give()
    {
        applyDamage.setExperience(amountTaken, player, Transform, useExperienceRandomRange, experienceRandomRange);
        return "Experience increased in " + amountTaken;
    }
}

public class rewardPickup : giftPickup
{
    public objectExperienceSystem mainObjectExperienceSystem;

    protected override string give()
    {
        // The experience comes from this system if one is set; amountTaken serves only for the
        // text.
        if (mainObjectExperienceSystem) mainObjectExperienceSystem.sendExperienceToPlayer(player);
        return "Rewards Obtained x " + amountTaken;
    }
}

public class inventoryExtraSpacePickup : giftPickup
{
    protected override string give()
    {
        // The record's amount takes precedence over the pickup's. With 5 in the record and 1 on
        // the pickup, 5 slots are added and the text says +5; without a record it stays at 1.
        amountTaken = record?.amount ?? amountTaken;
        if (hub && hub.mainInventoryManager) hub.mainInventoryManager.addInventoryExtraSpace(amountTaken);
        return $"+{amountTaken} slots added to inventory";
    }
}

public class grabObjectsStrengthPickup : giftPickup
{
    protected override string give()
    {
        // The raised strength and the announced figure are both amountTaken, as noted by the base
        // check.
        applyDamage.increaseStrengthAmountAndUpdateStat(amountTaken, player);
        return "Grab Objects Strength + " + amountTaken;
    }
}

public class inventoryWeightBagPickup : giftPickup
{
    protected override string give()
    {
        applyDamage.increaseInventoryBagWeight(amountTaken, player);
        return "Inventory Weight Bag + " + amountTaken;
    }
}

public class skillPointPickup : giftPickup
{
    protected override string give()
    {
        // amountTaken goes over whole, so a pickup with an amount of 3 gives three points.
        applyDamage.setSkillPoints(amountTaken, player);
        return "Skill point x " + amountTaken;
    }
}

public class mapPickup : giftPickup
{
    public override bool checkIfCanBePicked() => finderIsPlayer;

    protected override string give()
    {
        // The unlocker is sought on this same object and is optional: without one the pickup is
        // still announced and vanishes.
        if (GetComponent<mapZoneUnlocker>() is { } zone) zone.unlockMapZone();
        return "Map Zone Picked";
    }
}
