/*
 * Checks how playerStatsSystem changes, limits and announces stats. The constructor sets up three:
 * "Most Luck", "Luck" limited by it, and a second "Luck" that lookups by name must not reach. The
 * first Luck's events write into heard, so a test can compare the value left with what listeners
 * were told.
 */
namespace Zelmar.Tests.missions;

public sealed class StatTests : IDisposable
{
    readonly Host host = new();
    readonly playerStatsSystem stats;
    /// <summary>
    /// The limit is the current value of "Most Luck", 8, and not that stat's maxAmount of 3.
    /// </summary>
    readonly playerStatsSystem.statInfo luck = new()
    {
        Name = "Luck", currentValue = 5, useMaxAmount = true, useOtherStatAsMaxAmount = true, otherStatAsMaxAmountName = "Most Luck",
        useEventToSendValueOnUpdateStat = true, useEventToSendValueOnUpdateStatExternally = true,
    };
    readonly List<string> heard = [];

    public StatTests()
    {
        stats = new SceneObject().AddComponent<playerStatsSystem>();
        stats.statInfoList = [new() { Name = "Most Luck", currentValue = 8, maxAmount = 3 }, luck, new() { Name = "Luck" }];
        luck.eventToInitializeStat.Listen(value => heard.Add($"first {value}"));
        luck.eventToIncreaseStat.Listen(value => heard.Add($"increase {value}"));
        luck.eventToUseStat.Listen(value => heard.Add($"use {value}"));
        luck.eventToAddAmount.Listen(value => heard.Add($"add {value}"));
        luck.eventToSendValueOnUpdateStat.Listen((index, value) => heard.Add($"{index} is {value}"));
        luck.eventToSendValueOnUpdateStatExternally.Listen((index, value) => heard.Add($"{index} was set to {value}"));
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Luck starts at 5 and stays within 0 and 8. Increasing or using tells the amount asked for,
    /// so adding 9 says 9 though only 3 fit; updating tells the value reached. A signed amount of
    /// zero or less goes to the use event without its sign.
    /// </summary>
    [Theory]
    [InlineData("increase", 9, 8, "increase 9"), InlineData("extra", 2, 7, "increase 2"), InlineData("use", 9, 0, "use 9")]
    [InlineData("signed", 9, 8, "add 9"), InlineData("signed", -9, 0, "use 9"), InlineData("signed", 0, 5, "use 0")]
    [InlineData("update", 9, 8, "1 is 8"), InlineData("external", -1, 0, "1 was set to 0")]
    public void A_change_keeps_to_the_limits_and_tells_what_was_asked_for(string change, float amount, float left, string told)
    {
        Action<string, float> apply = change switch
        {
            "increase" => stats.increasePlayerStat,
            "extra" => stats.increaseExtraPlayerStat,
            "use" => stats.usePlayerStat,
            "signed" => stats.addOrRemovePlayerStatAmount,
            "update" => stats.updateStatValue,
            _ => stats.updateStatValueExternally,
        };
        // Neither this call nor the next may do anything: names are case-sensitive, and then the
        // system is inactive. Assert.Single would catch a second message.
        apply("luck", amount);
        stats.setPlayerStatsActiveState(false);
        apply("Luck", amount);
        stats.setPlayerStatsActiveState(true);
        apply("Luck", amount);

        Assert.Equal((left, told, left == 8), (stats.getStatValue("Luck"), Assert.Single(heard), stats.isStatOnMaxAmount("Luck")));
        Assert.Equal((change == "extra" ? 2 : 0, 0), (luck.extraCurrentValue, stats.getStatValueByIndex(2)));
    }

    [Fact]
    public void A_stat_without_its_limiting_stat_grows_freely()
    {
        // By name, a stat not told to use a maximum answers -1; by index, the plain maxAmount
        // field comes back.
        Assert.Equal((-1, 3), (stats.getStatMaxAmountByName("Most Luck"), stats.getStatMaxAmountByIndex(0)));
        luck.otherStatAsMaxAmountName = "Nothing";
        stats.setTemporalStatName("Luck");
        stats.increasePlayerStateOfTemporalStat(50);
        // The temporal name serves one call only, so this repeat is ignored: 5 + 50 = 55, with no
        // limit as "Nothing" matches no stat.
        stats.increasePlayerStateOfTemporalStat(50);
        Assert.Equal(55, luck.currentValue);
    }

    [Fact]
    public void A_component_hears_in_place_of_the_events()
    {
        var keeper = stats.SceneObject.AddComponent<generalStatComponent>();
        luck.useCustomStatTypeForEvents = true;
        luck.customStatType = keeper;
        stats.initializeStatsValues();
        // The component receives 5, then 2.9, then loses 4. It ends at 3, so the fraction is
        // dropped, and no event is raised.
        stats.addOrRemovePlayerStatAmount("Luck", 2.9f);
        stats.usePlayerStatByIndex(1, 4);
        Assert.Equal((3, 0), (keeper.currentStatAmount, heard.Count));
    }

    /// <summary>
    /// Outside loading, nothing is initialized unless the template is allowed, which then supplies
    /// 2. While loading, the stat's own 5 wins over the template.
    /// </summary>
    [Theory]
    [InlineData(false, false, ""), InlineData(false, true, "first 2"), InlineData(true, true, "first 5")]
    public void Stats_that_wait_for_a_saved_game_also_start_from_their_template(bool loading, bool template, string told)
    {
        stats.mainStatsSettingsTemplate = new() { statTemplateInfoList = [new() { Name = "Luck", currentValue = 2 }] };
        stats.initializeStatsOnlyWhenLoadingGame = true;
        stats.isLoadingGame = loading;
        stats.initializeValuesWhenNotLoadingFromTemplate = template;
        stats.initializeStatsValues();
        Assert.Equal(told, string.Concat(heard));
    }
}
