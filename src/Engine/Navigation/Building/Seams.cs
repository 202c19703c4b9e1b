namespace Engine.Navigating;

/// <summary>Finds where cells meet, and where they meet nothing.</summary>
static class Seams
{
    /// <summary>In the order of the cell's outline.</summary>
    public static Portal[] Of(Cell cell, Cell[] all, Buckets buckets, float step)
    {
        var portals = new List<Portal>();
        var near = buckets.Meeting(cell.Extent.Grown(Flat.Touch, step + Flat.Touch));
        for (var edge = 0; edge < cell.Outline.Length; edge++)
        {
            var from = cell.Outline[edge].At;
            var first = portals.Count;
            if (Vector2.Distance(from, cell.After(edge)) < Flat.Touch) continue;
            var line = Line.Along(from, cell.After(edge));
            foreach (var other in near)
                if (other != cell.Index && Shared(cell, edge, line, all[other], step, out var portal)) portals.Add(portal);
            if (portals.Count > first + 1) portals.Sort(first, portals.Count - first, ByDistanceFrom(from));
        }
        return portals.ToArray();
    }

    static Comparer<Portal> ByDistanceFrom(Vector2 point) =>
        Comparer<Portal>.Create((a, b) => Vector2.DistanceSquared(a.Right, point).CompareTo(Vector2.DistanceSquared(b.Right, point)));

    static bool Shared(Cell cell, int edge, Line line, Cell other, float step, out Portal portal)
    {
        portal = default;
        var along = Flat.Left(line.Normal);
        for (var i = 0; i < other.Outline.Length; i++)
        {
            Vector2 from = other.After(i), to = other.Outline[i].At;
            var (begins, ends) = (Flat.Cross(line.Normal, from - line.Point), Flat.Cross(line.Normal, to - line.Point));
            if (ends <= 0 || ends <= begins) continue;
            var (low, high) = (MathF.Max(begins, 0), MathF.Min(ends, Vector2.Distance(line.Point, cell.After(edge))));
            if (high - low < Flat.Touch) continue;
            // only the shared stretch is compared: a short edge's direction says little about the far end of a long one
            if (MathF.Abs(line.Beyond(Vector2.Lerp(from, to, (low - begins) / (ends - begins)))) > Flat.Touch) continue;
            if (MathF.Abs(line.Beyond(Vector2.Lerp(from, to, (high - begins) / (ends - begins)))) > Flat.Touch) continue;
            portal = new(line.Point + along * low, line.Point + along * high, edge, other.Index);
            return NarrowToStep(ref portal, cell.Slope, other.Slope, step);
        }
        return false;
    }

    /// <summary>Beside a ramp only the low end can be stepped onto.</summary>
    static bool NarrowToStep(ref Portal portal, Slope here, Slope there, float step)
    {
        var (right, left) = (portal.Right, portal.Left);
        float atRight = there.HeightAt(right) - here.HeightAt(right), atLeft = there.HeightAt(left) - here.HeightAt(left);
        if (MathF.Abs(atLeft - atRight) < Flat.Touch) return MathF.Abs(atLeft + atRight) / 2 <= step + Flat.Touch;
        float down = Maths.InverseLerp(atRight, atLeft, -step), up = Maths.InverseLerp(atRight, atLeft, step);
        portal = portal with
        {
            Right = Vector2.Lerp(right, left, MathF.Min(down, up)),
            Left = Vector2.Lerp(right, left, MathF.Max(down, up))
        };
        return Vector2.Distance(portal.Right, portal.Left) >= Flat.Touch;
    }

    /// <summary>The stretches of a cell's edges that lead nowhere and have no walker's distance kept yet: drops and low walls.</summary>
    public static IEnumerable<(Vector3 From, Vector3 To)> Brinks(Cell cell)
    {
        const float shortest = 0.03f;
        for (var edge = 0; edge < cell.Outline.Length; edge++)
        {
            if (cell.Outline[edge].KeepsDistance) continue;
            var (from, end) = (cell.Outline[edge].At, cell.After(edge));
            var along = (end - from).Normalized;
            foreach (var portal in cell.Portals)
            {
                if (portal.Edge != edge) continue;
                if (Vector2.Dot(portal.Right - from, along) > shortest) yield return (cell.Slope.Lift(from), cell.Slope.Lift(portal.Right));
                if (Vector2.Dot(portal.Left - from, along) > 0) from = portal.Left;
            }
            if (Vector2.Dot(end - from, along) > shortest) yield return (cell.Slope.Lift(from), cell.Slope.Lift(end));
        }
    }
}
