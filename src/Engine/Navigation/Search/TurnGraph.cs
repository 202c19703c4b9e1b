using System.Runtime.Intrinsics;

namespace Engine.Navigating;

/// <summary>A straight way to a turn, and its length as seen from above.</summary>
readonly record struct Leg(int Turn, float Length);

/// <summary>
/// The straight ways between turns, and each turn's distance from eight landmarks around the rim. Two turns are at least as far
/// apart as their distances from a landmark differ, which among houses says much more than the straight line does.
/// </summary>
sealed class TurnGraph
{
    /// <summary>The distance of what a landmark cannot reach.</summary>
    public const float Remote = 100000;

    public readonly Leg[][] Legs;
    public readonly Vector256<float>[] FromLandmarks;

    readonly Turn[] turns;

    public TurnGraph(Network network)
    {
        turns = network.Turns;
        Legs = FindLegs(network);
        FromLandmarks = new Vector256<float>[turns.Length];
        if (turns.Length == 0) return;
        var mainland = Enumerable.Range(0, turns.Length).GroupBy(turn => network.IslandOf(turns[turn].Cell))
            .MaxBy(island => island.Count());
        var distances = new float[Vector256<float>.Count][];
        Parallel.For(0, distances.Length, i =>
        {
            var outwards = Maths.Yawed(Vector3.Forward, i * 360f / distances.Length);
            distances[i] = DistancesFrom(mainland.MaxBy(turn => Legs[turn].Length > 2 ? Vector3.Dot(turns[turn].Position,
                outwards) : -Remote));
        });
        for (var turn = 0; turn < turns.Length; turn++)
            for (var i = 0; i < distances.Length; i++) FromLandmarks[turn] = FromLandmarks[turn].WithElement(i, distances[i][turn]);
    }

    Leg[][] FindLegs(Network network)
    {
        var seen = new Leg[turns.Length][];
        Parallel.For(0, turns.Length, () => new Sight(network), (turn, _, sight) =>
        {
            sight.LookFrom(turns[turn]);
            seen[turn] = sight.Seen.ToArray();
            return sight;
        }, _ => { });

        var legs = Array.ConvertAll(seen, own => own.ToList());
        for (var turn = 0; turn < turns.Length; turn++)
            foreach (var leg in seen[turn]) legs[leg.Turn].Add(leg with { Turn = turn });
        return Array.ConvertAll(legs, list => list.ToArray());
    }

    /// <summary>Every link counts both ways here, so that the distances hold in either direction.</summary>
    float[] DistancesFrom(int landmark)
    {
        var distances = new float[turns.Length];
        Array.Fill(distances, Remote);
        var open = new PriorityQueue<int, float>();
        Reach(landmark, 0);
        while (open.TryDequeue(out var turn, out var distance))
        {
            if (distance > distances[turn]) continue;
            foreach (var leg in Legs[turn]) Reach(leg.Turn, distance + leg.Length);
            if (turns[turn].OtherEnd is >= 0 and var end)
                Reach(end, distance + Vector3.Distance(turns[turn].Position, turns[end].Position));
        }
        return distances;

        void Reach(int turn, float distance)
        {
            if (distance < distances[turn]) open.Enqueue(turn, distances[turn] = distance);
        }
    }
}
