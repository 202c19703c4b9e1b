namespace Engine.Tests;

/// <summary>Level ground full of boxes, and the plainest way to find a path on it: a search over a fine grid.</summary>
sealed class Yard
{
    public const float Half = 20;
    const float Spacing = 0.1f;
    const int Across = (int)(Half * 2 / Spacing);

    public readonly List<(Vector3 Centre, Vector3 Size, Quaternion Turn)> Boxes = new();
    readonly bool[] free = new bool[Across * Across];

    /// <summary>Square ones stand on whole metres, so that many edges line up; the others anyhow.</summary>
    public Yard(int seed, bool square, float radius)
    {
        var dice = new System.Random(seed);
        float Between(float least, float most) => least + dice.NextSingle() * (most - least) is var x && square ? MathF.Round(x) : x;
        for (var i = 0; i < 45; i++)
        {
            var size = new Vector3(Between(0.6f, 7), i % 4 == 0 ? 0.6f : 3, Between(0.6f, 3));
            var turn = Quaternion.Euler(0, square ? i % 2 * 90 : Between(0, 180), 0);
            Boxes.Add((new(Between(-16, 16), size.Y / 2, Between(-16, 16)), size, turn));
        }
        for (var i = 0; i < free.Length; i++) free[i] = Clearance(At(i)) >= radius;
    }

    static Vector3 At(int node) => new(node % Across * Spacing - Half, 0, node / Across * Spacing - Half);
    static int NodeAt(Vector3 point) =>
        (int)MathF.Round((point.Z + Half) / Spacing) * Across + (int)MathF.Round((point.X + Half) / Spacing);

    /// <summary>How far it is to the nearest box or to the edge of the ground.</summary>
    public float Clearance(Vector3 point)
    {
        var least = Half - MathF.Max(MathF.Abs(point.X), MathF.Abs(point.Z));
        foreach (var (centre, size, turn) in Boxes)
        {
            var outside = Vector3.Abs(Vector3.Transform(point - centre, Quaternion.Conjugate(turn))) - size / 2;
            least = MathF.Min(least, Vector3.Max(outside with { Y = 0 }, Vector3.Zero).Length());
        }
        return least;
    }

    public Vector3 OpenSpot(System.Random dice)
    {
        while (true)
            if (At(dice.Next(free.Length)) is var spot && Clearance(spot) > 0.8f) return spot;
    }

    /// <summary>How far it is from a point to any other; infinite where there is no way. Steps go in 16 directions.</summary>
    public Func<Vector3, float> DistancesFrom(Vector3 start)
    {
        var steps = (from x in Enumerable.Range(-2, 5)
                     from z in Enumerable.Range(-2, 5)
                     where x % 2 != 0 || z % 2 != 0
                     select (Offset: z * Across + x, Length: new Vector2(x, z).Length() * Spacing)).ToArray();
        var distances = Enumerable.Repeat(float.PositiveInfinity, free.Length).ToArray();
        var open = new PriorityQueue<int, float>([(NodeAt(start), 0)]);
        distances[NodeAt(start)] = 0;
        while (open.TryDequeue(out var node, out var distance))
        {
            if (distance > distances[node]) continue;
            foreach (var (offset, length) in steps)
                if (free[node + offset] && distance + length < distances[node + offset])
                    open.Enqueue(node + offset, distances[node + offset] = distance + length);
        }
        return point => distances[NodeAt(point)];
    }
}
