using System.Runtime.CompilerServices;
using Playtest;

namespace Game.Tests;

/// <summary>Plays those of tests/Playtest, without a window.</summary>
static class Script
{
    /// <summary>It takes as long as ten others, so the tests of the missions play it, and the rest goes on beside it.</summary>
    public const string Levels = "levels";

    public static string Folder => Path.Combine(Path.GetDirectoryName(Here()), "../Playtest/scripts");

    public static void Play(string script, params string[] options) =>
        PlayBy(["--script", Path.Combine(Folder, script + ".txt"), .. options]);

    public static void PlayBy(params string[] arguments)
    {
        var said = new StringWriter();
        var code = Session.Start(arguments, said);
        Assert.True(code == 0, said.ToString());
    }

    static string Here([CallerFilePath] string path = "") => path;
}
