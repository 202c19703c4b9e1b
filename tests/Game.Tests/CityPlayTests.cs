using System.Runtime.CompilerServices;
using Playtest;

namespace Game.Tests;

/// <summary>The whole game, played through without a window.</summary>
public class CityPlayTests
{
    static string Here([CallerFilePath] string path = "") => path;

    static void Play(params string[] arguments)
    {
        var said = new StringWriter();
        var code = Session.Start(arguments, said);
        Assert.True(code == 0, said.ToString());
    }

    static string Folder => Path.Combine(Path.GetDirectoryName(Here()), "../Playtest/scripts");

    public static TheoryData<string> Scripts => [.. Directory.GetFiles(Folder, "*.txt").Select(Path.GetFileNameWithoutExtension).Order()];

    [Theory, MemberData(nameof(Scripts))]
    public void The_hero_gets_through(string script) => Play("--script", Path.Combine(Folder, script + ".txt"));

    /// <summary>At 40 m/s a step is 0.8 m long: wherever it begins, it ends on the street and not in it.</summary>
    [Fact]
    public void Long_falls_end_on_the_ground()
    {
        using var host = new Host(1);
        Content.SceneList.Register();
        Scenes.Load("Gameplay");
        host.Run(0.5f);
        var hero = SceneObject.FindComponent<playerController>();
        hero.GetComponent<health>().invincible = true;
        for (var height = 33f; height < 39; height += 0.37f)
        {
            hero.Transform.Position = new(-37, height, -30);
            hero.mainRigidbody.Velocity = new(1, 0, 1);
            for (var i = 0; i < 150; i++)
            {
                host.Frame(1 / 60f);
                Assert.True(hero.Transform.Position.Y > -0.05f, $"{hero.Transform.Position.Y} after a fall from {height}");
            }
        }
    }

    /// <summary>Ten minutes of it, with any seed: see the help of Playtest.</summary>
    [Theory]
    [InlineData(1, "Consent"), InlineData(2, "Gameplay")]
    public void No_input_breaks_the_world(int seed, string scene) => Play("--scene", scene, "--random", "60", "--seed", seed.ToString());
}
