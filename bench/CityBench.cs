using System.Diagnostics;
using Desktop;
using Game.Content;
using Game.Shell;
using Playtest;

namespace Bench;

/// <summary>What the game costs at its fullest: the last level, with its twelve enemies, traffic and passers-by.</summary>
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
        // as a player comes to it: the first screens have been up for some seconds
        Scenes.Load(SceneList.Consent);
        Scenes.Load(SceneList.Splash);
        Thread.Sleep(3000);
        Scenes.Load(SceneList.Menu);
        host.Run(1);
        Print("The city appears after", Ratio.Time(() => Begin(host)) / 1000, 3, "s");
        host.Run(1);

        var frames = new double[Seconds * FramesPerSecond];
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frames.Length; i++)
        {
            Play(i);
            var start = Stopwatch.GetTimestamp();
            host.Frame(1f / FramesPerSecond);
            frames[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;

        Print("Level 10, a second of real time", frames.Sum() / Seconds / 10, 15, "%");
        Print("Level 10, its slowest frame", frames.Max(), 33, "ms");
        Print("Level 10, garbage of a frame", garbage / 1024.0 / frames.Length, 2, "KB");
    }

    static void Draw()
    {
        using var host = new Host(1);
        using var window = new Window(host);
        Begin(host);
        var most = 0;
        for (var i = 0; i < 15 * FramesPerSecond; i++)
        {
            Play(i);
            window.Frame(1f / FramesPerSecond);
            most = Math.Max(most, Rendering.DrawCalls);
        }
        Print("Level 10, most draw calls", most, 400, "");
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

    static void Print(string what, double value, double most, string unit) =>
        Console.WriteLine($"{what,-50} {value,5:0.0} of {most} {unit} {(value <= most ? "" : "TOO MUCH")}");
}
