using Game.City;

namespace Game.Content;

/// <summary>
/// The hero grows in free mode: enemies and errands give experience, levels give health and skill points, and those buy skills.
/// </summary>
public sealed class GrowthFeature : Feature
{
    public const string Control = "Menus/Skills";
    const int Levels = 10, HealthByLevel = 10;

    public override void AddControls(ControlTable table) => table.Add(Control, Key.F4);

    /// <summary>What beating this enemy is worth, also when a companion did it.</summary>
    public static void Reward(Character enemy)
    {
        var worth = enemy.Add<objectExperienceSystem>();
        worth.experienceAmount = enemy.Name switch
        {
            "Thug" => 10,
            "Bruiser" or "Trooper" => 20,
            "Conjurer" => 25,
            "Adept" => 30,
            _ => 15,
        };
        worth.sendAlwaysToMainPlayer = true;
        worth.objectTransform = enemy.Bone(HumanBone.Chest);
        enemy.Health.deadFuncionCall.Bind(worth, static worth => worth.sendExperienceToAttacker(null));
    }

    public override void AddParts(Character player)
    {
        var (hub, growth) = (player.Hub, player.AddBeside<playerExperienceSystem>("Growth"));
        hub.mainPlayerExperienceSystem = growth;
        hub.mainPlayerSkillsSystem = growth.SceneObject.AddComponent<playerSkillsSystem>();
        growth.SceneObject.AddComponent<playerSkillsUISystem>();
        growth.SceneObject.AddComponent<OnlyInFreeMode>();
        hub.mainPlayerTutorialSystem = growth.SceneObject.AddComponent<playerTutorialSystem>();
        hub.mainZLMConditionSystem = player.Add<ZLMConditionSystem>();
        hub.mainObjectsStatsSystem = player.Add<objectsStatsSystem>();

        var needed = 100;
        for (var level = 1; level <= Levels; level++, needed += 50)
            growth.levelInfoList.Add(new()
            {
                levelNumber = level, experienceRequiredToNextLevel = needed, experiencePointsAmount = 1,
                statInfoList =
                [
                    new() { Name = player.Health.maxHealthStatName, statExtraValue = HealthByLevel },
                    new() { Name = player.Health.healthStatName, statExtraValue = HealthByLevel },
                ],
            });
    }

    public override void Wire(Character player)
    {
        var (hub, growth, skills) = (player.Hub, player.Hub.mainPlayerExperienceSystem, player.Hub.mainPlayerSkillsSystem);
        growth.playerControllerManager = player.Controller;
        growth.mainPlayerCamera = player.View;
        growth.pauseManager = hub.mainPauseManager;
        growth.playerSkillManager = skills;
        growth.playerStatsManager = hub.mainPlayerStatsSystem;
        AddStats(hub.mainPlayerStatsSystem, growth);
        hub.mainCraftingSystem.mainObjectsStatsSystem = hub.mainObjectsStatsSystem;

        var hero = player.Add<Strengths>();
        hero.Hub = hub;
        hero.Swinger = player.Get<Swinger>();
        hero.Nets = player.Get<NetThrower>();
        hero.Clock = player.Get<timeBullet>();
        player.Get<perfectDodgeSystem>().eventOnPerfectDodgeEnabled.Bind(hero, static hero => hero.Dodged());
        Skills.Teach(skills, hero);
        skills.saveCurrentPlayerSkillsToSaveFile = true;
        SavingFeature.Add<saveSkillsInfo>(player, "Skills").mainPlayerSkillsSystem = skills;
        Memory.KeepOf(player, growth, "Double Experience",
            static growth => [growth.currentExperienceMultiplier, growth.getExperienceMultiplierTimeLeft()], static (growth, state) =>
            {
                if (state[1] <= 0) return;
                growth.setExperienceMultiplier(state[0], state[1]);
                ExperienceHud.ShowDoubleExperience(growth.playerControllerManager.SceneObject, state[1]);
            });
    }

    static void AddStats(playerStatsSystem stats, playerExperienceSystem growth)
    {
        Add(growth.totalExperienceAmountName, 0, static (growth, value) => growth.initializeTotalExperienceAmount(value),
            static (growth, stat, value) => growth.updateTotalExperienceAmountWithoutUpdatingStatManager(stat, value),
            static (growth, more) => growth.increaseTotalExperienceAmount(more));
        Add(growth.currentLevelName, 1, static (growth, value) => growth.initializeCurrentLevelAmount(value),
            static (growth, stat, value) => growth.updateCurrentLevelAmountWithoutUpdatingStatManager(stat, value));
        Add(growth.currentLevelExperienceAmountName, 0, static (growth, value) => growth.initializeCurrentLevelExperienceAmount(value),
            static (growth, stat, value) => growth.updateCurrentLevelExperienceAmountWithoutUpdatingStatManager(stat, value));
        Add(growth.currentLevelExperienceToNextLevelName, 0,
            static (growth, value) => growth.initializeCurrentLevelExperienceToNextLevelAmount(value),
            static (growth, stat, value) => growth.updateCurrentLevelExperienceToNextLevelAmountWithoutUpdatingStatManager(stat, value));
        Add(growth.totalExperiencePointsName, 0, static (growth, value) => growth.initializeTotalExperiencePointsAmount(value),
            static (growth, stat, value) => growth.updateTotalExperiencePointsAmountWithoutUpdatingStatManager(stat, value),
            static (growth, more) => growth.increaseTotalExperiencePointsAmount(more),
            static (growth, less) => growth.useSkillPoints((int)less));

        void Add(string name, float first, Action<playerExperienceSystem, float> begin, Action<playerExperienceSystem, int, float> follow,
            Action<playerExperienceSystem, float> gain = null, Action<playerExperienceSystem, float> loss = null) => StatsFeature
                .Add(stats, name, first, growth, gain ?? (static (_, _) => { }), loss ?? (static (_, _) => { }))
                .Begin(growth, begin).Follow(growth, follow);
    }

    public override void Bind(Character player, Bindings controls) =>
        controls.Press(Control, player.Hub.mainPlayerExperienceSystem, static growth => growth.inputOpenOrCloseObjectiveMenu());

    public override void AddHud(Character player, Hud hud)
    {
        ExperienceHud.AddTo(player, hud);
        SkillScreen.AddTo(player, hud);
        Lessons.AddTo(player, hud);

        var gain = ConsoleWindow.AddCommand(player, "experience", "Needs an amount: experience 100");
        gain.eventSendValues = gain.containsAmount = true;
        gain.eventToCallAmount.Bind(player.Hub.mainPlayerExperienceSystem, static (growth, amount) => growth.getExperienceAmount(
            (int)amount, growth.playerControllerManager.Transform, useTransformAsExpTextPosition: true, extraExperienceText: ""));
    }

    public override void Furnish(CityPlan city) => Shrine.AddTo(city.SiteOf(Places.Dojo));
    public override void FurnishForFreePlay(CityPlan city) => HiddenFinds.AddTo(city);

    /// <summary>Missions save nothing, so whatever one earned there would be gone.</summary>
    internal sealed class OnlyInFreeMode : Component
    {
        public Button Button;

        protected override void OnCreate()
        {
            var growth = GetComponent<playerExperienceSystem>();
            growth.experienceSystemEnabled = growth.experienceMenuActive = ModeSelection.modeNumber != ModeSelection.MissionMode;
            PauseScreen.Show(Button, growth.experienceMenuActive);
        }
    }
}
