namespace Zelmar.Tests.missions;

public sealed class GrowthTests : IDisposable
{
    readonly Host host = new(1);
    readonly playerExperienceSystem experience;
    readonly playerSkillsSystem skills;
    readonly playerStatsSystem stats;
    readonly List<string> heard = [];

    public GrowthTests()
    {
        var player = new SceneObject("Player");
        stats = player.AddComponent<playerStatsSystem>();
        skills = player.AddComponent<playerSkillsSystem>();
        experience = player.AddComponent<playerExperienceSystem>();
        experience.playerStatsManager = stats;
        experience.playerSkillManager = skills;
        foreach (var name in new[] { "Skill Points", "Experience", "Level", "Max Health" }) stats.statInfoList.Add(new() { Name = name });
        for (var level = 1; level <= 4; level++)
        {
            var entry = new playerExperienceSystem.levelInfo
            {
                levelNumber = level, experienceRequiredToNextLevel = 100, experiencePointsAmount = level,
            };
            entry.statInfoList.Add(new() { Name = "Max Health", statExtraValue = 10 });
            var number = level;
            entry.eventsOnLevelReached.Listen(() => heard.Add("level " + number));
            experience.levelInfoList.Add(entry);
        }
    }

    public void Dispose() => host.Dispose();

    float[] Stats(params string[] names) => [.. names.Select(stats.getStatValue)];

    [Fact]
    public void One_gain_can_raise_several_levels_and_the_last_level_is_never_overfilled()
    {
        host.Run(0.5f);
        experience.getExperienceAmount(250);
        Assert.Equal((3, 50), (experience.currentLevel, experience.currentLevelExperienceAmount));
        Assert.Equal([5, 250, 3, 20], Stats("Skill Points", "Experience", "Level", "Max Health"));
        Assert.Equal(["level 2", "level 3"], heard);

        experience.getExperienceAmount(10000000);
        Assert.Equal((4, 100, 9999999),
            (experience.currentLevel, experience.currentLevelExperienceAmount, experience.totalExperienceAmount));
        experience.useSkillPoints(100);
        Assert.Equal(0, experience.getSkillPointsAmount());
    }

    [Theory]
    [InlineData(0.5f, 0), InlineData(1.5f, 10), InlineData(2.5f, 20)]
    public void Multipliers_are_cut_to_whole_numbers_and_end(float multiplier, int gained)
    {
        host.Run(0.5f);
        experience.setExperienceMultiplier(multiplier, 1);
        experience.getExperienceAmount(10);
        Assert.Equal(gained, experience.totalExperienceAmount);
        host.Run(1.1f);
        experience.getExperienceAmount(10);
        Assert.Equal(gained + 10, experience.totalExperienceAmount);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_level_set_by_hand_brings_all_that_was_earned_on_the_way_but_not_over_a_save(bool loading)
    {
        experience.setLevelManually = true;
        experience.currentLevel = 3;
        skills.isLoadingGame = loading;
        host.Run(0.5f);
        Assert.Equal(loading ? (0, 0) : (200, 5), (experience.totalExperienceAmount, experience.totalExperiencePoints));
        Assert.Equal(100, experience.currentLevelExperienceToNextLevel);
    }

    [Fact]
    public void What_a_worn_thing_adds_beyond_the_maximum_is_not_taken_away_with_it()
    {
        stats.statInfoList.Add(new() { Name = "Strength", currentValue = 90, useMaxAmount = true, maxAmount = 100 });
        stats.increaseExtraPlayerStat("Strength", 30);
        Assert.Equal((100, 10), (stats.getStatValue("Strength"), stats.statInfoList[^1].extraCurrentValue));
        stats.increaseExtraPlayerStat("Strength", -10);
        Assert.Equal((90, 0), (stats.getStatValue("Strength"), stats.statInfoList[^1].extraCurrentValue));
    }

    [Theory, InlineData(30), InlineData(-30)]
    public void A_save_holds_his_own_part_of_what_a_worn_thing_changes(float lent)
    {
        stats.statInfoList.Add(new() { Name = "Strength", currentValue = 50 });
        stats.statInfoList.Add(new() { Name = "Sees In The Dark", statIsAmount = false });
        stats.increaseExtraPlayerStat("Strength", lent);
        stats.lendBoolPlayerStat("Sees In The Dark", true);
        var save = new SceneObject("Save").AddComponent<saveStatsInfo>();
        save.mainPlayerStatsSystem = stats;
        var saved = save.getPersistanceList(playerID: 0, showDebugInfo: false).statsList;
        Assert.Equal((50, false), (saved[^2].currentValue, saved[^1].currentBoolState));
    }

    // ---- skills

    skillInfo Skill(string name, int price, params int[] steps)
    {
        var skill = new skillInfo
        {
            Name = name, neededSkillPoints = price, skillUnlocked = true, useFloatValue = true, currentValue = 1, valueToConfigure = 2,
            useSkillLevel = steps.Length > 0,
        };
        skill.eventToInitializeSkill.Listen(value => heard.Add($"{name} begins with {value}"));
        skill.eventToIncreaseSkill.Listen(value => heard.Add($"{name} {value}"));
        foreach (var cost in steps)
        {
            var step = new skillLevelInfo { neededSkillPoints = cost, useFloatValue = true, currentValue = cost * 10 };
            step.eventToInitializeSkill.Listen(value => heard.Add($"{name} step begins with {value}"));
            step.eventToIncreaseSkill.Listen(value => heard.Add($"{name} step {value}"));
            skill.skillLevelInfoList.Add(step);
        }
        if (skills.skillCategoryInfoList.Count == 0) skills.skillCategoryInfoList.Add(new() { Name = "All" });
        skills.skillCategoryInfoList[0].skillInfoList.Add(skill);
        return skill;
    }

    [Fact]
    public void Steps_cost_what_each_of_them_says_and_a_complete_skill_is_bought_no_more()
    {
        var skill = Skill("Fists", 1, 2, 3);
        Assert.Equal(-1, skills.useSkillPoints(0, 0, 0, ignoreSkillPoints: false));
        Assert.False(skill.skillActive);
        int[] paid = [.. Enumerable.Range(0, 4).Select(_ => skills.useSkillPoints(0, 0, 3, ignoreSkillPoints: false))];
        Assert.Equal([1, 2, 3, 0], paid);
        Assert.True(skill.skillComplete);
        Assert.Equal(["Fists 2", "Fists 2", "Fists step 20", "Fists 2", "Fists step 30"], heard);
    }

    [Fact]
    public void The_start_tells_first_values_also_of_what_is_not_bought()
    {
        Skill("Web", 1);
        Skill("Fists", 1, 2, 3);
        skills.getSkillByName("Fists");
        heard.Clear();
        skills.initializeSkillsValues();
        Assert.Equal(["Web begins with 1", "Fists begins with 2", "Fists step begins with 20"], heard);
    }

    // ---- the screen

    playerSkillsUISystem Screen()
    {
        var screen = new SceneObject("Screen").AddComponent<playerSkillsUISystem>();
        screen.playerSkillsManager = skills;
        screen.playerExperienceManager = experience;
        screen.confirmUseSkillPointsPanel = new("Confirm");
        screen.requiredSkillPointsText = new SceneObject("Price").AddComponent<Text>();
        var category = new playerSkillsUISystem.skillUICategoryInfo { Name = "All", categorySlot = new("All") };
        foreach (var skill in skills.skillCategoryInfoList[0].skillInfoList)
        {
            var slot = new SceneObject(skill.Name).AddComponent<skillSlotPanel>();
            slot.mainSkillSlotPanelInfo.skillSlot = slot.SceneObject;
            slot.mainSkillSlotPanelInfo.slotSkillAmountText = slot.SceneObject.AddComponent<Text>();
            slot.mainSkillSlotPanelInfo.slotUnlocked = new("Open");
            category.skillUIInfoList.Add(new() { Name = skill.Name, mainSkillSlotPanel = slot });
        }
        screen.skillUICategoryInfoList.Add(category);
        screen.assignSkillsToSlots();
        return screen;
    }

    [Fact]
    public void The_screen_says_the_price_that_is_charged_and_what_a_purchase_opens()
    {
        Skill("Free", 0);
        Skill("Fists", 1, 2, 3);
        Skill("Boots", 1).skillUnlocked = false;
        var screen = Screen();
        var slots = screen.skillUICategoryInfoList[0].skillUIInfoList;
        slots[1].unlockOtherSkillSlots = true;
        slots[1].skillNameListToUnlock = ["Boots"];
        experience.getSkillPoints(3);
        screen.openOrCloseSkillsMenu(true);
        Assert.False(screen.confirmUseSkillPointsPanel.ActiveSelf);

        screen.checkSkillPressed(slots[0].mainSkillSlotPanel.SceneObject);
        Assert.True(screen.confirmUseSkillPointsPanel.ActiveSelf);
        screen.confirmUseSkillPointsOnCurrentSkillSlot();
        Assert.Equal((true, 3), (skills.getSkillInfoByIndex(0, 0).skillActive, experience.getSkillPointsAmount()));

        screen.checkSkillPressed(slots[1].mainSkillSlotPanel.SceneObject);
        Assert.False(screen.confirmUseSkillPointsPanel.ActiveSelf);
        foreach (var (price, amount, left) in new[] { ("1", "0/2", 2), ("2", "1/2", 0), ("3", "1/2", 0) })
        {
            Assert.Equal(price, screen.requiredSkillPointsText.Content);
            screen.confirmUseSkillPointsOnCurrentSkillSlot();
            Assert.Equal((amount, left),
                (slots[1].mainSkillSlotPanel.GetComponent<Text>().Content, experience.getSkillPointsAmount()));
        }
        Assert.True(skills.getSkillInfoByIndex(0, 2).skillUnlocked);
    }
}
