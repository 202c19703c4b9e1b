using Playtest;

namespace Game.Tests;

/// <summary>The whole game, played through without a window.</summary>
public class CityPlayTests
{
    public static TheoryData<string> Scripts =>
        [.. Directory.GetFiles(Script.Folder, "*.txt").Select(Path.GetFileNameWithoutExtension).Except([Script.Levels]).Order()];

    [Theory, MemberData(nameof(Scripts))]
    public void The_hero_gets_through(string script) => Script.Play(script);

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

    [Fact]
    public void An_enemy_in_the_pool_drowns_and_one_beside_it_does_not()
    {
        using var host = new Host(1);
        Content.SceneList.Register();
        Scenes.Load("Gameplay");
        var pool = SceneObject.FindComponents<City.RippledWater>().MinBy(water => water.Size.X);
        var enemies = new[] { Vector3.Zero, new(pool.Size.X / 2 + 1.5f, 0.5f, 0) }
            .Select(offset => Content.Enemies.Thug.Spawn(pool.Transform.Position + offset)).ToList();
        host.Run(5);
        Assert.Equal([true, false], enemies.Select(enemy => applyDamage.checkIfDead(enemy)));
    }

    [Fact]
    public void Twenty_restarts_leave_memory_where_it_was_after_the_second()
    {
        using var host = new Host(1);
        Content.SceneList.Register();
        Shortcut.IntoGame(Shell.ModeSelection.MissionMode, level: 4, seconds => host.Run(seconds));
        var sizes = new List<long>();
        while (sizes.Count < 20)
        {
            var before = Scenes.LoadCount;
            Shell.CustomGameManager.instance.Restart();
            for (var waited = 0; waited < 100 && Scenes.LoadCount == before; waited++) host.Run(0.1f);
            Assert.NotEqual(before, Scenes.LoadCount);
            host.Run(0.2f);
            Shell.CustomGameManager.instance.OnObjectiveOK();
            host.Run(0.5f);
            sizes.Add(GC.GetTotalMemory(forceFullCollection: true));
        }
        Assert.True(sizes[^1] - sizes[1] < 3_000_000, "megabytes: " + string.Join(" ", sizes.Select(bytes => bytes / 1_000_000)));
    }
}
