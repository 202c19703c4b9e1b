using System.Runtime.CompilerServices;
using Playtest;

namespace Game.Tests;

/// <summary>The whole game, played through without a window.</summary>
public class CityPlayTests
{
    static string Here([CallerFilePath] string path = "") => path;

    static void Play(params string[] arguments)
    {
        var data = GameFiles.Folder;
        var said = new StringWriter();
        var code = Session.Start(arguments, said);
        GameFiles.Folder = data;
        Assert.True(code == 0, said.ToString());
    }

    [Theory]
    [InlineData("start"), InlineData("travel"), InlineData("course")]
    public void The_hero_gets_through(string script) =>
        Play("--script", Path.Combine(Path.GetDirectoryName(Here()), "../Playtest", script + ".txt"));

    /// <summary>Ten minutes of it, with any seed: see the help of Playtest.</summary>
    [Theory]
    [InlineData(1), InlineData(2)]
    public void No_input_breaks_the_world(int seed) => Play("--random", "30", "--seed", seed.ToString());
}
