/*
 * Times how long the navigation mesh of a freshly built city takes to be ready, then measures path
 * finding over 100 short ways and two long ones. Print reports the garbage and the time of each
 * set, the time as a ratio to the fixed 1,000 rays of PhysicsBench: a limit of 3 lets a set take
 * three times as long as those rays.
 */
using System.Diagnostics;
using Game.City;

namespace Bench;

/// <summary>What it costs to find the way through the city.</summary>
static class NavigationBench
{
    public static void Run()
    {
        using var host = new Host(1);
        var city = new CityPlan();
        Scenes.Populate(city.Build);
        var start = Stopwatch.GetTimestamp();
        var mesh = $"A mesh of {NavigationMesh.CellCount} cells is ready after";
        Console.WriteLine($"{mesh,-50} {Stopwatch.GetElapsedTime(start).TotalSeconds:0.00} s");

        var near = new List<(Vector3, Vector3)>();
        while (near.Count < 100)
        {
            var from = Chance.Pick(city.Blocks).Middle + Maths.Yawed(new(Chance.Range(-30f, 30), 0, 30), Chance.Range(0, 4) * 90);
            var aside = Chance.InsideUnitCircle * 60;
            // A goal with no mesh near it is thrown away and another pair drawn, so the loop ends
            // only with 100 usable pairs.
            if (NavigationMesh.SamplePosition(from + new Vector3(aside.X, 0, aside.Y), out var to, 1)) near.Add((from, to));
        }
        Print("100 paths within 60 m", 3, [.. near]);
        Print("A path across the city, along the streets", 1, (city.JunctionAt(0, 3).Middle, city.JunctionAt(7, 4).Middle));
        Print("A path across the city, from corner to corner", 1.2, (city.JunctionAt(0, 0).Middle, city.JunctionAt(7, 7).Middle));
    }

    /// <summary>Paths are measured against these: a slow machine is slow with both.</summary>
    static readonly Action rays = PhysicsBench.FixedWork();

    static void Print(string what, double most, params (Vector3 From, Vector3 To)[] ways)
    {
        // One path object serves all calls, so a new one for each does not count as garbage.
        var path = new NavigationPath();
        Ratio.PrintGarbage(what + ", garbage", FindAll);
        Ratio.Print(what, most, FindAll, rays, 200);

        void FindAll()
        {
            foreach (var (from, to) in ways) NavigationMesh.CalculatePath(from, to, path);
        }
    }
}
