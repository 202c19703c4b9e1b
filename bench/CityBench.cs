using System.Diagnostics;
using Game.Content;
using Game.Humanoid;

namespace Bench;

/// <summary>What a second of the game costs, with a crowd that runs about in the streets around the hero.</summary>
static class CityBench
{
    const int Others = 20;

    /// <summary>Runs in circles of its own, as fast as the hero.</summary>
    sealed class Runner : Component
    {
        public playerInputManager Input;
        public float Phase;

        protected override void OnFrame()
        {
            var (sin, cos) = MathF.SinCos(Time.Now * 0.7f + Phase);
            Input.overrideInputValues(new(sin, cos), true);
        }
    }

    public static void Run()
    {
        GameFiles.Folder = Directory.CreateTempSubdirectory("bench-").FullName;
        SceneList.Register();
        using var host = new Host(1);
        var start = Stopwatch.GetTimestamp();
        Scenes.Load("Gameplay");
        host.Run(1);
        Console.WriteLine($"{"The city appears after",-50} {Stopwatch.GetElapsedTime(start).TotalSeconds:0.0} s");

        Print("A second of the city at rest", 5, host);
        var compass = new SceneObject("Compass").Transform;
        for (var i = 0; i < Others; i++) AddRunner(i, compass);
        Devices.Next.Press(Key.W);
        host.Run(1);
        Print($"A second with {Others} others running about", 5, host);
        Directory.Delete(GameFiles.Folder, true);
    }

    static void AddRunner(int i, Transform compass)
    {
        var runner = new SceneObject("Runner");
        runner.SetActive(false);
        runner.Transform.Position = new(-37 + i % 2 * 4 - 2, 0.1f, -30 + i * 4);
        Vitals.AddTo(runner, Looks.All[i % Looks.All.Length]);
        var input = runner.AddComponent<playerInputManager>();
        var body = Locomotion.AddTo(runner);
        (body.playerInput, input.playerControllerManager) = (input, body);
        (body.playerCameraTransform, body.mainCameraTransform) = (compass, compass);
        var way = runner.AddComponent<Runner>();
        (way.Input, way.Phase) = (input, i);
        runner.SetActive(true);
    }

    /// <summary>The best of many seconds, as a part of real time: the first ones run code that is not compiled well yet.</summary>
    static void Print(string what, double mostPercent, Host host)
    {
        var best = double.MaxValue;
        for (var i = 0; i < 120; i++) best = Math.Min(best, Ratio.Time(() => host.Run(1)) / 10);
        Console.WriteLine($"{what,-50} {best,5:0.00} of {mostPercent:0.0} % {(best <= mostPercent ? "" : "TOO SLOW")}");
    }
}
