/*
 * Registers the player's stats and ties each to the component that keeps the real value. AddParts
 * creates the stats system and stores it in the hub; Wire must come later, as it fetches the
 * system from there and reads the components' present values. For each stat, Add binds gain and
 * loss, Begin binds the taking over of a first value, and Follow binds changes made to the stat
 * from outside. Follow is given the variants that do not update the stats system, since the change
 * has just come from there.
 */
namespace Game.Content;

/// <summary>The hero's numbers by name. Each lives in the part that uses it; what changes the stat is passed on to that part.</summary>
public sealed class StatsFeature : Feature
{
    public override void AddParts(Character player) => player.Hub.mainPlayerStatsSystem = player.Add<playerStatsSystem>();

    /// <summary>After the features whose first values it takes.</summary>
    public override void Wire(Character player)
    {
        var hub = player.Hub;
        AddHealth(hub.mainPlayerStatsSystem, player.Health);
        // A player without other powers simply gets no energy stat.
        if (hub.mainOtherPowers) AddEnergy(hub.mainPlayerStatsSystem, hub.mainOtherPowers);
        AddBelongings(hub.mainPlayerStatsSystem, hub);
    }

    static void AddHealth(playerStatsSystem stats, health life)
    {
        life.playerStatsManager = stats;
        // A first value of 0 or less counts as none, and the component then keeps its own maximum.
        // The loss is a gain with the sign turned round.
        Add(stats, life.maxHealthStatName, life.maxHealthAmount, life,
            static (life, more) => ChangeRoom(life, more), static (life, less) => life.increaseMaxHealthAmount(-less))
            .Begin(life, static (life, value) => life.initializeMaxHealthAmount(value > 0 ? value : life.maxHealthAmount))
            .Follow(life, static (life, stat, value) => life.updateMaxHealthAmountWithoutUpdatingStatManager(stat, value));
        var current = Add(stats, life.healthStatName, life.healthAmount, life,
            static (life, more) => life.addHealth(more), static (life, less) => life.addHealthWithoutUpdatingStatManager(0, -less))
            // nobody comes back dead
            .Begin(life, static (life, value) => life.initializeHealthAmount(value > 0 ? value : life.maxHealthAmount))
            .Follow(life, static (life, stat, value) => life.updateHealthAmountWithoutUpdatingStatManager(stat, value));
        // The ceiling is looked up by stat name, so current health is held to the maximum health
        // stat added above and follows it when it changes.
        current.useMaxAmount = true;
        current.useOtherStatAsMaxAmount = true;
        current.otherStatAsMaxAmountName = life.maxHealthStatName;

        var shield = life.mainShieldSystem;
        shield.playerStatsManager = stats;
        // Getting takes a difference, but the update used for a loss takes the new total, so the
        // subtraction is done here and stopped at 0: a shield of 30 that loses 50 ends at 0.
        // Unlike health, a first value of 0 is taken as it is.
        Add(stats, shield.shieldStatName, shield.shieldAmount, shield, static (shield, more) => shield.getShield(more),
            static (shield, less) => shield.updateShieldAmountWithoutUpdatingStatManager(0, MathF.Max(0, shield.shieldAmount - less)))
            .Begin(shield, static (shield, value) => shield.initializeShieldAmount(value))
            .Follow(shield, static (shield, stat, value) => shield.updateShieldAmountWithoutUpdatingStatManager(stat, value));
    }

    /// <summary>
    /// Changes the maximum and then brings current health into line. With a maximum of 100 and a
    /// health of 90, a change of -30 leaves a maximum of 70 and cuts health to 70.
    /// </summary>
    static void ChangeRoom(health life, float more)
    {
        life.increaseMaxHealthAmount(more);
        if (more < 0) life.clampHealthAmountToMaxHealth();
        else life.updatePlayerStatsManagerValue(); // the stat held no more than there was room for
    }

    /// <summary>Abilities pay with this stat, and so from the pool of the powers.</summary>
    static void AddEnergy(playerStatsSystem stats, otherPowers pool)
    {
        pool.playerStatsManager = stats;
        // The powers pool keeps the energy, so gains and payments both go to it and the stat only
        // starts from its present amount.
        Add(stats, pool.energyStatName, pool.getCurrentEnergyAmount(), pool,
            static (pool, more) => pool.getEnergy(more), static (pool, less) => pool.usePowerBar(less))
            .Begin(pool, static (pool, value) => pool.initializePowerAmount(value))
            .Follow(pool, static (pool, stat, value) => pool.updateEnergyAmountWithoutUpdatingStatManager(stat, value));
    }

    static void AddBelongings(playerStatsSystem stats, playerComponentsManager hub)
    {
        // Each part is handed to its bindings as an argument. The static lambdas cannot capture
        // these locals, so they must work on the parameter.
        var (purse, bag, hands) = (hub.mainCurrencySystem, hub.mainInventoryWeightManager, hub.mainGrabObjects);
        Add(stats, purse.statName, purse.currentMoneyAmount, purse,
            static (purse, more) => purse.increaseTotalMoneyAmount(more), static (purse, less) => purse.useMoney(less))
            .Begin(purse, static (purse, value) => purse.initializeMoneyAmount(value))
            .Follow(purse, static (purse, stat, value) => purse.updateMoneyAmountWithoutUpdatingStatManager(stat, value));
        // The weight limit and the strength below have no separate call for a loss, so the
        // increase is given a negative amount.
        Add(stats, bag.inventoryWeightLimitStatName, bag.inventoryWeightLimit, bag,
            static (bag, more) => bag.increaseInventoryBagWeight(more), static (bag, less) => bag.increaseInventoryBagWeight(-less))
            .Begin(bag, static (bag, value) => bag.initializeInventoryWeightLimitAmount(value))
            .Follow(bag, static (bag, stat, value) => bag.updateInventoryWeightLimitAmountWithoutUpdatingStatManager(stat, value));
        Add(stats, hands.strengthAmountStatName, hands.strengthAmount, hands,
            static (hands, more) => hands.increaseStrengthAmount(more), static (hands, less) => hands.increaseStrengthAmount(-less))
            .Begin(hands, static (hands, value) => hands.initializeStrengthAmount(value))
            .Follow(hands, static (hands, stat, value) => hands.updateStrengthAmountWithoutUpdatingStatManager(stat, value));
    }

    /// <summary>
    /// Makes a stat, binds it to its part and lists it. The same gain answers both the increase and
    /// the add event, so a part cannot tell the two apart. The stat is returned so that Begin,
    /// Follow and further settings can be chained onto the listed one.
    /// </summary>
    internal static playerStatsSystem.statInfo Add<T>(playerStatsSystem stats, string name, float first, T part, Action<T, float> gain,
        Action<T, float> loss) where T : Component
    {
        var stat = new playerStatsSystem.statInfo { Name = name, currentValue = first };
        stat.eventToIncreaseStat.Bind(part, gain);
        stat.eventToAddAmount.Bind(part, gain);
        stat.eventToUseStat.Bind(part, loss);
        stats.statInfoList.Add(stat);
        return stat;
    }
}

static class StatBindings
{
    /// <summary>The part takes the stat's first value over: that of a new game, or a saved one.</summary>
    public static playerStatsSystem.statInfo Begin<T>(this playerStatsSystem.statInfo stat, T part, Action<T, float> take)
        where T : Component
    {
        stat.eventToInitializeStat.Bind(part, take);
        return stat;
    }

    /// <summary>It also hears when somebody sets the stat itself.</summary>
    public static playerStatsSystem.statInfo Follow<T>(this playerStatsSystem.statInfo stat, T part, Action<T, int, float> take)
        where T : Component
    {
        // The flag goes with the binding: it marks the stat as one that sends its value on when it
        // is set from outside.
        stat.useEventToSendValueOnUpdateStatExternally = true;
        stat.eventToSendValueOnUpdateStatExternally.Bind(part, take);
        return stat;
    }
}
