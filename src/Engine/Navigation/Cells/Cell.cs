namespace Engine.Navigating;

/// <summary>A corner of a cell, and whether the edge that starts there was cut at a walker's distance from something.</summary>
readonly record struct Vertex(Vector2 At, bool KeepsDistance = false);

/// <summary>The stretch of a cell's edge over which one steps into a neighbour. Seen from inside, it runs from right to left.</summary>
readonly record struct Portal(Vector2 Right, Vector2 Left, int Edge, int Neighbour);

/// <summary>A convex piece of flat or sloping ground.</summary>
sealed class Cell
{
    public readonly Vertex[] Outline;
    public readonly Slope Slope;
    public readonly Extent Extent;
    /// <summary>The bit of its area.</summary>
    public int Area;
    public int Index;
    public Portal[] Portals = [];

    public Cell(Vertex[] outline, Slope slope, int area)
    {
        Outline = outline;
        Slope = slope;
        Area = area;
        Span<Vector3> corners = stackalloc Vector3[outline.Length];
        for (var i = 0; i < outline.Length; i++) corners[i] = slope.Lift(outline[i].At);
        Extent = Extent.Around(corners);
    }

    /// <summary>Without its neighbours.</summary>
    public Cell Copy() => new(Outline, Slope, Area);

    /// <summary>Where an edge ends.</summary>
    public Vector2 After(int edge) => Outline[edge + 1 == Outline.Length ? 0 : edge + 1].At;

    /// <summary>Straight above or below the point where it can be, else on the nearest edge.</summary>
    public Vector3 Nearest(Vector3 point)
    {
        var wanted = Flat.Of(point);
        var (best, least) = (wanted, float.MaxValue);
        for (var i = 0; i < Outline.Length; i++)
        {
            var (from, to) = (Outline[i].At, After(i));
            if (Flat.Cross(to - from, wanted - from) >= 0) continue;
            var onEdge = Flat.NearestOnSegment(from, to, wanted);
            var distance = Vector2.DistanceSquared(onEdge, wanted);
            if (distance < least)
            {
                best = onEdge;
                least = distance;
            }
        }
        return Slope.Lift(best);
    }

    /// <summary>What lies on either side of a line; none where that is next to nothing.</summary>
    public (Cell Inner, Cell Outer) Split(Line line, bool keepsDistance)
    {
        const float onLine = Flat.Touch / 4;
        Span<float> beyond = stackalloc float[Outline.Length];
        float least = 0, most = 0;
        for (var i = 0; i < beyond.Length; i++)
        {
            beyond[i] = line.Beyond(Outline[i].At);
            if (MathF.Abs(beyond[i]) < onLine) beyond[i] = 0;
            least = MathF.Min(least, beyond[i]);
            most = MathF.Max(most, beyond[i]);
        }
        if (least == 0) return (null, this);
        if (most == 0) return (this, null);
        return (Side(beyond, -1, keepsDistance), Side(beyond, 1, keepsDistance));
    }

    Cell Side(ReadOnlySpan<float> beyond, float sign, bool keepsDistance)
    {
        Span<Vertex> kept = stackalloc Vertex[Outline.Length + 2];
        var count = 0;
        for (var i = 0; i < Outline.Length; i++)
        {
            float here = beyond[i] * sign, next = beyond[(i + 1) % Outline.Length] * sign;
            var (at, edgeKeepsDistance) = Outline[i];
            if (here >= 0) kept[count++] = new(at, here == 0 && next < 0 ? keepsDistance : edgeKeepsDistance);
            if (here * next < 0)
                kept[count++] = new(at + (After(i) - at) * (here / (here - next)), here > 0 ? keepsDistance : edgeKeepsDistance);
        }
        return new(kept[..count].ToArray(), Slope, Area);
    }

    /// <summary>How long a cut along the line would be.</summary>
    public float Chord(Line line)
    {
        var along = Flat.Left(line.Normal);
        float least = float.MaxValue, most = float.MinValue;
        for (var i = 0; i < Outline.Length; i++)
        {
            float here = line.Beyond(Outline[i].At), next = line.Beyond(After(i));
            if (here > 0 == next > 0) continue;
            var at = Vector2.Dot(Vector2.Lerp(Outline[i].At, After(i), here / (here - next)), along);
            least = MathF.Min(least, at);
            most = MathF.Max(most, at);
        }
        return most > least ? most - least : 0;
    }
}
