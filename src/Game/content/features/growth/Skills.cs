using static Game.Content.Glyphs;

namespace Game.Content;

/// <summary>All that the hero can learn, from top to bottom: each skill opens the next one in its column.</summary>
static class Skills
{
    public const string LongReel = "Long Reel", HeavyHands = "Heavy Hands";

    /// <param name="Sets">Is told when the skill is bought, and at the start whether it is.</param>
    /// <param name="Gives">Is called once, when the skill is bought.</param>
    /// <param name="Steps">More than one: each is bought by itself.</param>
    public sealed record Skill(string Name, string Does, Texture Icon, Action<Strengths, bool> Sets = null, Action<Strengths> Gives = null,
        int Steps = 1);

    /// <summary>Their places stand in saved games: new ones go to the end of a column.</summary>
    public static readonly (string Name, Skill[] Skills)[] Columns =
    [
        ("Web",
        [
            new(LongReel, "You swing and fly faster.", Draw([.. Rays(3, 0.3f, 0.9f), Ring(0, 0, 0.3f), Ring(0, 0, 0.9f)]),
                static (hero, learned) => hero.ReelFaster(learned)),
            new("Wide Net", "A second net catches whoever stands beside your prey.", Net,
                static (hero, learned) => hero.ThrowTwoNets(learned)),
            new("Slingshot", "Letting go of the web throws you on and up.",
                Draw(Line(0, -0.85f, 0, -0.2f, -0.5f, 0.6f), Line(0, -0.2f, 0.5f, 0.6f), Line(-0.5f, 0.6f, 0, 0.2f, 0.5f, 0.6f)),
                static (hero, learned) => hero.Sling(learned)),
        ]),
        ("Fight",
        [
            new(HeavyHands, "Fists and melee weapons hit a quarter harder with each step.",
                Draw(Line(-0.6f, 0.4f, -0.6f, -0.3f, -0.3f, -0.6f, 0.3f, -0.6f, 0.6f, -0.3f, 0.6f, 0.4f, -0.6f, 0.4f),
                    Line(-0.3f, 0.4f, -0.3f, 0), Line(0, 0.4f, 0, 0), Line(0.3f, 0.4f, 0.3f, 0)), Steps: 3),
            new("Thick Skin", "A quarter of all damage bounces off.", Shield, static (hero, learned) => hero.BearMore(learned)),
            new("Quick Healing", "You heal sooner, and twice as fast.",
                Draw(Line(0, -0.7f, -0.75f, 0.1f, -0.75f, 0.45f, -0.45f, 0.7f, 0, 0.4f, 0.45f, 0.7f, 0.75f, 0.45f, 0.75f, 0.1f, 0, -0.7f)),
                static (hero, learned) => hero.HealFaster(learned)),
            new("Cool Head", "A dodge at the last moment slows down time.", Draw(Ring(0, 0, 0.8f), Line(0, 0.5f, 0, 0, 0.35f, -0.2f)),
                static (hero, learned) => hero.KeepCool(learned)),
        ]),
        ("City",
        [
            new("Silver Tongue", "People give way to your words. Some answers need it.",
                Draw(Line(-0.8f, 0.6f, 0.8f, 0.6f, 0.8f, -0.3f, 0, -0.3f, -0.4f, -0.75f, -0.4f, -0.3f, -0.8f, -0.3f, -0.8f, 0.6f)),
                Gives: static hero => hero.TalkBetter()),
            new("Deep Pockets", "Your bag has eight more places.",
                Draw(Line(-0.6f, 0.4f, 0.6f, 0.4f, 0.75f, -0.7f, -0.75f, -0.7f, -0.6f, 0.4f),
                    Line(-0.3f, 0.4f, -0.25f, 0.75f, 0.25f, 0.75f, 0.3f, 0.4f)),
                Gives: static hero => hero.CarryMore()),
            new("Soft Landing", "No fall hurts you any more.", Slam, static (hero, learned) => hero.LandSoftly(learned)),
        ]),
    ];

    public static void Teach(playerSkillsSystem skills, Strengths hero)
    {
        foreach (var (name, column) in Columns)
        {
            var category = new skillCategoryInfo { Name = name };
            foreach (var skill in column) category.skillInfoList.Add(Make(skill, hero));
            category.skillInfoList[0].skillUnlocked = true;
            skills.skillCategoryInfoList.Add(category);
        }
    }

    static skillInfo Make(Skill skill, Strengths hero)
    {
        var info = new skillInfo { Name = skill.Name, skillDescription = skill.Does };
        if (skill.Steps > 1)
        {
            // what is bought are its steps, not the skill itself
            info.useSkillLevel = info.skillActive = info.useFloatValue = true;
            for (var i = 0; i < skill.Steps; i++) info.skillLevelInfoList.Add(new());
            info.eventToInitializeSkill.Bind(hero, static (hero, _) => hero.HitAsHardAsLearned());
            info.eventToIncreaseSkill.Bind(hero, static (hero, _) => hero.HitAsHardAsLearned());
            return info;
        }
        info.useBoolValue = info.boolStateToConfigure = true;
        if (skill.Sets is { } sets)
        {
            info.eventToInitializeBoolSkill.Bind(hero, sets);
            info.eventToActivateBoolSkill.Bind(hero, sets);
        }
        if (skill.Gives is { } gives) info.eventToActivateBoolSkill.Bind(hero, gives, static (hero, gives) => gives(hero));
        return info;
    }

    /// <summary>Skills that were a gift open the next one, too.</summary>
    public static void OpenWays(playerSkillsSystem skills)
    {
        foreach (var column in skills.skillCategoryInfoList)
            for (var i = 1; i < column.skillInfoList.Count; i++)
            {
                var before = column.skillInfoList[i - 1];
                column.skillInfoList[i].skillUnlocked |= before.skillComplete || before.stepsBought > 0;
            }
    }
}
