namespace Engine.Navigating;

/// <summary>
/// Finds the turns that can be walked to in a straight line and that lead on from there: beams pass from cell to cell, narrowed by
/// each portal. One thread at a time may use it.
/// </summary>
sealed class Sight(Network network)
{
    /// <summary>What lies between two directions, about to enter a cell. Zero directions leave all in sight.</summary>
    readonly record struct Beam(int Cell, Vector2 Right, Vector2 Left);

    public readonly List<Leg> Seen = new();

    readonly Stack<Beam> beams = new();
    readonly List<int> cellsAtEye = new();
    /// <summary>The look in which each turn was last seen; for each cell, the last beam to enter it.</summary>
    readonly int[] seenIn = new int[network.Turns.Length];
    readonly (int Look, Vector2 Right, Vector2 Left)[] entries = new (int, Vector2, Vector2)[network.Exits.Length];
    int look, targetCell;
    Vector2 eye, toTarget;
    float limit;

    /// <summary>
    /// From a corner only the ways matter that graze it; from an end of a link, all. Half of them are enough, since the
    /// others are seen from their far ends.
    /// </summary>
    public void LookFrom(in Turn turn)
    {
        // a hair more than that, so that rounding doesn't hide the next corner along the same wall
        const float hair = 0.0005f;
        Begin(turn.Position, default, -1, float.PositiveInfinity);
        if (turn.IntoWall == Vector2.Zero)
        {
            Sweep(new(turn.Cell, default, default));
            return;
        }
        var along = turn.IntoWall * (turn.Blocked + hair);
        var across = Flat.Left(turn.IntoWall) * MathF.Sqrt(MathF.Max(0, 1 - turn.Blocked * turn.Blocked));
        SweepEastOf(turn.Cell, across + along, across - along);
        SweepEastOf(turn.Cell, -across - along, -across + along);
    }

    void SweepEastOf(int cell, Vector2 right, Vector2 left)
    {
        const float overlap = 0.001f;
        if (Narrow(ref right, ref left, right.X + overlap, left.X + overlap)) Sweep(new(cell, right.Normalized, left.Normalized));
    }

    /// <summary>All around, but only where a way to the target can be within the limit. True when the target itself is seen.</summary>
    public bool LookFrom(Vector3 point, int cell, Vector3 target, int targetCell, float limit)
    {
        Begin(point, target, targetCell, limit);
        return Sweep(new(cell, default, default));
    }

    void Begin(Vector3 point, Vector3 target, int targetCell, float limit)
    {
        eye = Flat.Of(point);
        toTarget = Flat.Of(target - point);
        this.targetCell = targetCell;
        this.limit = limit;
        look++;
        Seen.Clear();
    }

    /// <summary>True as soon as the target is seen.</summary>
    bool Sweep(Beam first)
    {
        beams.Clear();
        cellsAtEye.Clear();
        cellsAtEye.Add(first.Cell);
        // an eye on a border stands in the cell behind it as well, and in a corner in several: the list grows on the way
        for (var i = 0; i < cellsAtEye.Count; i++)
        {
            var beam = first with { Cell = cellsAtEye[i] };
            if (ShowsTarget(beam)) return true;
            NoteTurns(beam);
            foreach (ref readonly var exit in network.Exits[beam.Cell].AsSpan())
            {
                if (!Network.Touches(exit, eye)) PassOn(beam, exit);
                else if (!cellsAtEye.Contains(exit.Neighbour)) cellsAtEye.Add(exit.Neighbour);
            }
        }
        while (beams.TryPop(out var beam))
        {
            if (ShowsTarget(beam)) return true;
            NoteTurns(beam);
            foreach (ref readonly var exit in network.Exits[beam.Cell].AsSpan()) PassOn(beam, exit);
        }
        return false;
    }

    bool ShowsTarget(in Beam beam) => beam.Cell == targetCell && Holds(beam, toTarget);

    void NoteTurns(in Beam beam)
    {
        foreach (var index in network.TurnsOf[beam.Cell])
        {
            ref var turn = ref network.Turns[index];
            var way = Flat.Of(turn.Position) - eye;
            if (seenIn[index] == look || !Holds(beam, way)) continue;
            seenIn[index] = look;
            var length = way.Length();
            if (Vector2.Dot(way, turn.IntoWall) <= turn.Blocked * length + Flat.Touch) Seen.Add(new(index, length));
        }
    }

    static bool Holds(in Beam beam, Vector2 way) => Flat.Cross(beam.Right, way) >= -Flat.Touch && Flat.Cross(beam.Left, way) <= Flat.Touch;

    void PassOn(in Beam beam, in Portal exit)
    {
        const float thinnest = 1e-6f;
        Vector2 right = exit.Right - eye, left = exit.Left - eye;
        if (Flat.Cross(right, left) <= 0) return;
        if (!Narrow(ref right, ref left, Flat.Cross(beam.Right, right), Flat.Cross(beam.Right, left))) return;
        if (!Narrow(ref right, ref left, Flat.Cross(right, beam.Left), Flat.Cross(left, beam.Left))) return;
        var (toRight, toLeft) = (right.Length(), left.Length());
        if (Flat.Cross(right, left) <= thinnest * toRight * toLeft) return;
        if (float.IsFinite(limit) && ShortestThrough(right, left, toRight, toLeft) > limit) return;

        // cells thinner than a seam's tolerance are both passed and skipped, which would double a beam or send it in circles
        (right, left) = (right / toRight, left / toLeft);
        ref var last = ref entries[exit.Neighbour];
        if (last.Look == look && Flat.Cross(last.Right, right) >= -thinnest && Flat.Cross(last.Left, left) <= thinnest
            && Vector2.Dot(last.Right + last.Left, right + left) > 0) return;
        last = (look, right, left);
        beams.Push(new(exit.Neighbour, right, left));
    }

    /// <summary>Keeps the part of a stretch on which a measure, given at its two ends, is not negative.</summary>
    static bool Narrow(ref Vector2 right, ref Vector2 left, float atRight, float atLeft)
    {
        if (atRight < 0 && atLeft < 0) return false;
        if (atRight < 0) right += (left - right) * (atRight / (atRight - atLeft));
        else if (atLeft < 0) left += (right - left) * (atLeft / (atLeft - atRight));
        return true;
    }

    /// <summary>The least that a way to the target through an opening can measure. The opening is given from the eye.</summary>
    float ShortestThrough(Vector2 right, Vector2 left, float toRight, float toLeft)
    {
        var (target, across) = (toTarget, left - right);
        var before = Flat.Cross(across, target - right);
        // to a target on this side one would have to come back: as far as to its mirror image
        if (before > 0) target -= Flat.Left(across) * (2 * before / across.LengthSquared());
        if (Flat.Cross(right, target) < 0) return toRight + Vector2.Distance(right, target);
        return Flat.Cross(left, target) > 0 ? toLeft + Vector2.Distance(left, target) : target.Length();
    }
}
