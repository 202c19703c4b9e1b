using System.Diagnostics;
using Desktop;
using Game.City;
using Game.Content;
using Game.Museum;
using Game.Shell;
using Playtest;

namespace Bench;

/// <summary>
/// What the game costs at its fullest, which is the last level with its twelve enemies, traffic and passers-by; what the museum may cost,
/// which is half of that; and saving.
/// </summary>
static class CityBench
{
    const int Seconds = 40, FramesPerSecond = 60;

    public static void Run()
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory("bench-").FullName;
        Log.ShownFrom = LogKind.Warning;
        SceneList.Register();
        Simulate();
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null) Console.WriteLine("No screen to draw on");
        else Draw();
        Directory.Delete(GameFiles.Folder, true);
    }

    static void Simulate()
    {
        using var host = new Host(1);
        // as a player comes to it: the first screens have been up until everything was compiled
        Scenes.Load(SceneList.Consent);
        Scenes.Load(SceneList.Splash);
        Warmup.Start().Wait();
        Scenes.Load(SceneList.Menu);
        host.Run(1);
        PrintWork("The city appears after", () => Begin(host));
        host.Run(1);

        Measure(host, "Level 10", of: 1);
        var yardstick = new Yardstick();
        Print("Saving, its slowest frame", yardstick.Convert(Math.Max(Save(host, yardstick), Arrive(host))), 33, "ms");
        Measure(host, "The museum", of: 0.5);
    }

    /// <param name="of">How much of the limits it may take.</param>
    static void Measure(Host host, string where, double of)
    {
        var yardstick = new Yardstick();
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        var frames = Enumerable.Range(0, Seconds * FramesPerSecond).Select(i =>
        {
            if (i % FramesPerSecond == 0) yardstick.Lay();
            Play(i);
            return Frame(host);
        }).ToArray();
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;

        Print($"{where}, a second of real time", yardstick.Convert(frames.Sum()) / Seconds / 10, 12 * of, "%");
        // one or two of so many are held up by what has nothing to do with the game
        Print($"{where}, its third slowest frame", yardstick.Convert(frames.Order().ElementAt(frames.Length - 3)), 15 * of, "ms");
        Print($"{where}, garbage of a frame", garbage / 1024.0 / frames.Length, 2 * of, "KB");
    }

    static double Frame(Host host) => Ratio.Time(() => host.Frame(1f / FramesPerSecond));

    /// <summary>In free mode, as a checkpoint does it; and then home and on.</summary>
    /// <returns>The slowest frame.</returns>
    static double Save(Host host, Yardstick yardstick)
    {
        Shortcut.IntoGame(ModeSelection.FreeMode, level: 1, seconds => host.Run(seconds));
        host.Run(5);
        var saves = CustomGameManager.instance.player.GetComponent<playerComponentsManager>().mainSaveGameSystem;
        var longest = 0.0;
        for (var i = 0; i < 5; i++)
        {
            longest = Math.Max(longest, yardstick.Time(saves.saveGameWhenReturningHomeMenu));
            for (var frame = 0; frame < 2 * FramesPerSecond; frame++) longest = Math.Max(longest, Frame(host));
        }
        Scenes.Load(SceneList.Menu);
        host.Run(1);
        PrintWork("A saved game appears after", () =>
        {
            SceneObject.FindComponent<FreeGames>(includeInactive: true).OnContinue();
            while (Scenes.Current.Name != SceneList.Gameplay) host.Frame(1f / FramesPerSecond);
            host.Frame(1f / FramesPerSecond);
        });
        return longest;
    }

    /// <summary>In the museum, where the game saves itself at once.</summary>
    static double Arrive(Host host)
    {
        EnterMuseum(host);
        return Enumerable.Range(0, FramesPerSecond).Max(_ => Frame(host));
    }

    /// <summary>Without the card that a game which begins there shows first.</summary>
    static void EnterMuseum(Host host)
    {
        Scenes.Load(SceneList.Museum);
        host.Run(1);
        var game = CustomGameManager.instance;
        if (game.objectivePanel.ActiveInHierarchy) game.OnObjectiveOK();
    }

    static void Draw()
    {
        using var host = new Host(1);
        using var window = new Window(host);
        Begin(host);
        PrintDrawCalls("Level 10", 400, DrawCalls(window, 15));

        Shortcut.IntoGame(ModeSelection.FreeMode, level: 1, seconds => host.Run(seconds));
        PrintDrawCalls("Free mode", 400, Places.All.Max(place => LookAround(place.Name)));
        EnterMuseum(host);
        PrintDrawCalls("The museum", 200, Rooms.All.Max(room => LookAround(room.Name)));

        int LookAround(string spot)
        {
            var hero = CustomGameManager.instance.player.GetComponent<playerComponentsManager>();
            Character.Move(hero, Spot.Find(spot).Transform);
            return DrawCalls(window, 4, walks: false);
        }
    }

    static void PrintDrawCalls(string where, int most, int calls) => Print($"{where}, most draw calls", calls, most, "");

    /// <summary>The most in one picture while he turns round and round.</summary>
    static int DrawCalls(Window window, int seconds, bool walks = true)
    {
        var most = Rendering.DrawCalls = 0; // the last picture showed another place
        for (var i = 0; i < seconds * FramesPerSecond; i++)
        {
            if (walks) Play(i);
            else Devices.Next.MoveMouse(new(12, 0));
            window.Frame(1f / FramesPerSecond, mustBeSeen: i % 30 == 0);
            most = Math.Max(most, Rendering.DrawCalls);
        }
        return most;
    }

    static void Begin(Host host)
    {
        Shortcut.IntoGame(ModeSelection.MissionMode, level: 10, seconds => host.Run(seconds));
        var hero = CustomGameManager.instance.player.GetComponent<health>();
        hero.healthAmount = hero.maxHealthAmount = 100_000;
    }

    /// <summary>Onto the Plaza, and then round and round among the enemies, who all stay alive.</summary>
    static void Play(int frame)
    {
        Devices.Next.Press(Key.W);
        if (frame > 5 * FramesPerSecond) Devices.Next.MoveMouse(new(8, 0));
    }

    /// <summary>Several threads share the work, so a player waits for less than that.</summary>
    static void PrintWork(string what, Action work)
    {
        var yardstick = new Yardstick();
        yardstick.Lay();
        var before = Environment.CpuUsage.TotalTime;
        work();
        Print(what, yardstick.Convert((Environment.CpuUsage.TotalTime - before).TotalSeconds), 8, "s of work");
    }

    static void Print(string what, double value, double most, string unit) =>
        Console.WriteLine($"{what,-50} {value,5:0.0} of {most} {unit} {(value <= most ? "" : "TOO MUCH")}");
}
