using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using Game.Content;

namespace Zelmar.Tests;

/// <summary>Names, types and order of the records are the format of the players' saves.</summary>
public class FormatTests
{
    static readonly Dictionary<Type, string> plain = new()
    {
        [typeof(int)] = "int", [typeof(float)] = "float", [typeof(bool)] = "bool", [typeof(string)] = "string", [typeof(DateTime)] = "date",
    };

    static string NameOf(Type type) => plain.TryGetValue(type, out var name) ? name
        : type.IsGenericType ? "list of " + NameOf(type.GetGenericArguments()[0]) : type.Name;

    /// <summary>Many hands add to these lists.</summary>
    [Fact]
    public void No_two_things_are_saved_under_one_number()
    {
        Assert.Distinct(SavedNumbers.Elements.Values);
        Assert.True(SavedNumbers.Elements.Values.Max() <= SavedNumbers.LastPlaced);

#if DEBUG // no other build looks for it
        using var game = new SavedGame();
        Memory.KeepTaken(game.Bag, "Candle");
        Assert.Throws<WiringException>(() => Memory.KeepTaken(game.Hero, "Candle"));
#endif
    }

    /// <summary>Saves know them by their places only: whatever is new goes to the end.</summary>
    [Fact]
    public void Stats_skills_errands_and_buildings_keep_their_places()
    {
        string[] stats =
        [
            "Max Health", "Current Health", "Current Shield", "Current Energy", "Money", "Inventory Weight Limit", "Strength",
            "Persuasion", "Experience", "Level", "Current Level Experience Amount", "Current Level Experience To Next Level Amount",
            "Skill Points", "Best Blow",
        ];
        string[][] skills =
        [
            ["Long Reel", "Wide Net", "Slingshot"],
            ["Heavy Hands", "Thick Skin", "Quick Healing", "Cool Head"],
            ["Silver Tongue", "Deep Pockets", "Soft Landing"],
        ];
        string[] errands = ["LostParcels", "RooftopRound", "PowerCut", "StickyFingers", "HotWheels", "OldRadios"];
        string[] buildings = ["Barricade", "Barrel", "Jump Pad", "Sentry", "Locker"];
        Assert.Equal(errands, ErrandsFeature.Makers.Take(errands.Length).Select(static maker => maker.DeclaringType.Name));
        Assert.Equal(buildings, Buildables.All.Take(buildings.Length).Select(static building => building.Name));
        using var game = new SavedGame();
        Assert.Equal(stats, game.Hero.mainPlayerStatsSystem.getStatsNames().Take(stats.Length));
        foreach (var (column, names) in game.Hero.mainPlayerSkillsSystem.skillCategoryInfoList.Zip(skills))
            Assert.Equal(names, column.skillInfoList.Take(names.Length).Select(static skill => skill.Name));
    }

    [Fact]
    public void The_records_are_those_that_players_have_on_their_disks()
    {
        var types = typeof(saveGameSystem).Assembly.GetTypes().ToLookup(static type => type.Name);
        var expected = Regex.Replace(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "save", "format.txt")), @"\n +", " ")
            .Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.NotEmpty(expected);
        foreach (var line in expected)
        {
            var type = Assert.Single(types[line.Split(' ')[0]]);
            var fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public);
            var layout = fields.Select(static field => $"{field.Name} {NameOf(field.FieldType)}");
            Assert.Equal(line, $"{type.Name} {string.Join(", ", layout)}");

            // and they stand in the file in that order
            var file = new MemoryStream();
            Nrbf.Write(file, Activator.CreateInstance(type));
            var text = Encoding.Latin1.GetString(file.ToArray());
            var places = fields.Select(field => text.IndexOf((char)field.Name.Length + field.Name, StringComparison.Ordinal)).ToList();
            Assert.DoesNotContain(-1, places);
            Assert.Equal(places.Order(), places);
        }
    }
}
