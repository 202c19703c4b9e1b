/*
 * Loads the gameplay scene, moves the player to the Drill Ground and times frames there twice:
 * first without the twelve enemies, then with them. The difference, divided by the time at rest,
 * is printed against the limit. Frame must therefore run once before Call puts any enemy into the
 * scene. Game files go to a temporary folder, which is deleted at the end.
 */
using Game.City;
using Game.Content;

namespace Bench;

/// <summary>What a fight with twelve enemies of all kinds adds to a frame on the Plaza, against that frame without them.</summary>
static class EnemyBench
{
    const int Fighters = 12, FramesPerSecond = 60;
    const double Most = 3;

    public static void Run()
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory("bench-").FullName;
        Log.ShownFrom = LogKind.Warning;
        SceneList.Register();
        using var host = new Host(1);
        Scenes.Load("Gameplay");
        var hero = SceneObject.FindWithTag("Player").GetComponent<playerComponentsManager>();
        hero.mainHealth.healthAmount = hero.mainHealth.maxHealthAmount = 100_000;
        Character.Move(hero, Spot.Find("Drill Ground").Transform);
        var atRest = Frame(host);

        // ToList makes the enemies appear now, before the second measurement, and just once: a
        // lazy query would call twelve more when they are counted below.
        var enemies = Enumerable.Range(0, Fighters).Select(i => Call(i, hero.Transform.Position)).ToList();
        var cost = Frame(host) - atRest;
        var what = $"A frame of {enemies.Count(enemy => enemy.onSpotted && !enemy.AIDead)} fighting enemies";
        // With 2 ms at rest and 7 ms in the fight, the enemies cost 5 ms, and the ratio is 2.50,
        // which is within the limit.
        var ratio = cost / atRest;
        Console.WriteLine($"{what,-50} {ratio,5:0.00} of {Most:0.0}   {(ratio <= Most ? "" : "TOO SLOW")} ({cost:0.000} ms against " +
            $"{atRest:0.000} ms)");
        Directory.Delete(GameFiles.Folder, true);
    }

    static findObjectivesSystem Call(int i, Vector3 hero)
    {
        var template = Enemies.All[i % Enemies.All.Length].Hunting;
        // In a row 8 m from the hero along Z and 1 m apart, from -6 to 5 along X.
        var enemy = SceneObject.Instantiate(template, hero + new Vector3(i - Fighters / 2, 0, 8), Quaternion.Identity);
        var life = enemy.GetComponentInChildren<health>();
        life.healthAmount = life.maxHealthAmount = 100_000;
        return enemy.GetComponentInChildren<findObjectivesSystem>();
    }

    /// <summary>Milliseconds, in the middling one of many seconds: the first ones run code that is not compiled well yet.</summary>
    static double Frame(Host host)
    {
        var yardstick = new Yardstick();
        var seconds = Enumerable.Range(0, 80).Select(_ => yardstick.Time(Second)).Order().ToList();
        return yardstick.Convert(seconds[seconds.Count / 2]) / FramesPerSecond;

        void Second()
        {
            for (var i = 0; i < FramesPerSecond; i++) host.Frame(1f / FramesPerSecond);
        }
    }
}
