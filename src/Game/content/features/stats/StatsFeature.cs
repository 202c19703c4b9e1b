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
        if (hub.mainOtherPowers) AddEnergy(hub.mainPlayerStatsSystem, hub.mainOtherPowers);
        AddBelongings(hub.mainPlayerStatsSystem, hub);
    }

    static void AddHealth(playerStatsSystem stats, health life)
    {
        life.playerStatsManager = stats;
        Add(stats, life.maxHealthStatName, life.maxHealthAmount, life,
            static (life, more) => life.increaseMaxHealthAmount(more), static (life, less) => life.increaseMaxHealthAmount(-less));
        var current = Add(stats, life.healthStatName, life.healthAmount, life,
            static (life, more) => life.addHealth(more), static (life, less) => life.addHealthWithoutUpdatingStatManager(0, -less));
        current.useMaxAmount = true;
        current.useOtherStatAsMaxAmount = true;
        current.otherStatAsMaxAmountName = life.maxHealthStatName;

        var shield = life.mainShieldSystem;
        shield.playerStatsManager = stats;
        Add(stats, shield.shieldStatName, shield.shieldAmount, shield, static (shield, more) => shield.getShield(more),
            static (shield, less) => shield.updateShieldAmountWithoutUpdatingStatManager(0, MathF.Max(0, shield.shieldAmount - less)));
    }

    /// <summary>Abilities pay with this stat, and so from the pool of the powers.</summary>
    static void AddEnergy(playerStatsSystem stats, otherPowers pool)
    {
        pool.playerStatsManager = stats;
        Add(stats, pool.energyStatName, pool.getCurrentEnergyAmount(), pool,
            static (pool, more) => pool.getEnergy(more), static (pool, less) => pool.usePowerBar(less));
    }

    static void AddBelongings(playerStatsSystem stats, playerComponentsManager hub)
    {
        var (purse, bag, hands) = (hub.mainCurrencySystem, hub.mainInventoryWeightManager, hub.mainGrabObjects);
        Add(stats, purse.statName, purse.currentMoneyAmount, purse,
            static (purse, more) => purse.increaseTotalMoneyAmount(more), static (purse, less) => purse.useMoney(less));
        Add(stats, bag.inventoryWeightLimitStatName, bag.inventoryWeightLimit, bag,
            static (bag, more) => bag.increaseInventoryBagWeight(more), static (bag, less) => bag.increaseInventoryBagWeight(-less));
        Add(stats, hands.strengthAmountStatName, hands.strengthAmount, hands,
            static (hands, more) => hands.increaseStrengthAmount(more), static (hands, less) => hands.increaseStrengthAmount(-less));
    }

    static playerStatsSystem.statInfo Add<T>(playerStatsSystem stats, string name, float first, T part, Action<T, float> gain,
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
