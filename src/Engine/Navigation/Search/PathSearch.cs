namespace Engine.Navigating;

/// <summary>
/// Finds shortest paths by looking: from the start, beams of sight pass from cell to cell, narrowed by each portal. A corner that a
/// beam meets sends a new beam into its own shadow. The beam that promises the shortest way goes on first, until one sees the goal.
/// </summary>
sealed class PathSearch(CellMap map, Network network)
{
    /// <summary>Paths may be this much longer than the shortest, which spares comparing the many that are nearly as good.</summary>
    const float Haste = 1.03f;
    const int AtTurn = -1, AtGoal = -2;

    /// <summary>What is seen from a turn between two directions, about to enter a cell. Zero directions leave all in sight.</summary>
    readonly record struct Beam(int Source, int Cell, Vector2 Right, Vector2 Left, float Walked);

    /// <summary>The best way to a turn so far.</summary>
    record struct Visit(int Search, int From, float Walked, bool Done = false);

    // the start is the turn after the last
    readonly Turn[] turns = [.. network.Turns, default];
    readonly Visit[] visits = new Visit[network.Turns.Length + 1];
    readonly List<Beam> beams = new();
    readonly PriorityQueue<int, float> waiting = new();
    readonly List<int> touched = new();
    int search, goalCell;
    Vector2 goal;

    int Start => turns.Length - 1;

    public void Find(Vector3 from, Vector3 to, NavigationPath path)
    {
        if (map.Nearest(from, NavigationMesh.Reach, network.AreaMask, out from) is not { } first) return;
        if (map.Nearest(to, NavigationMesh.Reach, network.AreaMask, out var end) is not { } last) return;
        network.StartAt(first);
        var complete = network.IsInReach(last);
        if (!complete) last = map.Nearest(to, float.MaxValue, network.AreaMask, out end, inReach: network);

        turns[Start] = new() { Position = from, Cell = first.Index, JumpsTo = -1 };
        (goal, goalCell) = (Flat.Of(end), last.Index);
        if (Search() is not (>= 0 and var lastTurn)) return;
        path.Status = complete ? PathStatus.Complete : PathStatus.Partial;
        Trace(lastTurn, end, path);
    }

    /// <summary>The turn from which the goal is seen.</summary>
    int Search()
    {
        search++;
        beams.Clear();
        waiting.Clear();
        Arrive(Start, -1, 0);
        while (waiting.TryDequeue(out var index, out _))
        {
            var beam = beams[index];
            if (beam.Cell == AtGoal) return beam.Source;
            if (beam.Walked > visits[beam.Source].Walked) continue;
            if (beam.Cell == AtTurn) LookAround(beam.Source);
            else Pass(beam, atSource: false);
        }
        return -1;
    }

    void Trace(int turn, Vector3 end, NavigationPath path)
    {
        path.Corners.Add(end);
        path.Jumps.Add(false);
        for (var after = -1; turn >= 0; (after, turn) = (turn, visits[turn].From))
        {
            path.Corners.Add(turns[turn].Position);
            path.Jumps.Add(after >= 0 && turns[turn].JumpsTo == after);
        }
        path.Corners.Reverse();
        path.Jumps.Reverse();
    }

    void Wait(in Beam beam, float promise)
    {
        waiting.Enqueue(beams.Count, promise);
        beams.Add(beam);
    }

    void Arrive(int turn, int from, float walked)
    {
        ref var visit = ref visits[turn];
        // a turn is looked around a second time only for a real gain
        if (visit.Search == search && walked >= visit.Walked - (visit.Done ? 0.05f : 0)) return;
        visit = new(search, from, walked);
        Wait(new(turn, AtTurn, default, default, walked), walked + Haste * Vector2.Distance(Flat.Of(turns[turn].Position), goal));
    }

    void LookAround(int source)
    {
        ref var turn = ref turns[source];
        ref var visit = ref visits[source];
        visit.Done = true;
        if (turn.JumpsTo >= 0)
        {
            Arrive(turn.JumpsTo, source, visit.Walked + Vector3.Distance(turn.Position, turns[turn.JumpsTo].Position));
            return;
        }

        var (right, left) = turn.IntoWall == Vector2.Zero ? default : Shadow(turn, turns[visit.From].Position);
        touched.Clear();
        touched.Add(turn.Cell);
        for (var i = 0; i < touched.Count; i++) Pass(new(source, touched[i], right, left, visit.Walked), atSource: true);
    }

    /// <summary>What a corner hides from where one came, and a hair more, so that rounding leaves no crack between two beams.</summary>
    static (Vector2 Right, Vector2 Left) Shadow(in Turn corner, Vector3 from)
    {
        var onwards = Vector2.Normalize(Flat.Of(corner.Position - from));
        var hair = Flat.Left(onwards) * 0.0005f;
        return Flat.Cross(onwards, corner.IntoWall) > 0 ? (onwards - hair, corner.IntoWall) : (corner.IntoWall, onwards + hair);
    }

    void Pass(in Beam beam, bool atSource)
    {
        var eye = Flat.Of(turns[beam.Source].Position);
        if (beam.Cell == goalCell && Sees(beam, goal - eye))
            Wait(beam with { Cell = AtGoal }, beam.Walked + Vector2.Distance(eye, goal));

        foreach (var index in network.TurnsOf[beam.Cell])
        {
            ref var turn = ref turns[index];
            var way = Flat.Of(turn.Position) - eye;
            if (!Sees(beam, way)) continue;
            var length = way.Length();
            var leadsOn = turn.JumpsTo >= 0 || length > Flat.Touch && Vector2.Dot(way, turn.IntoWall) <= turn.Blocked * length + Flat.Touch;
            if (leadsOn) Arrive(index, beam.Source, beam.Walked + length);
        }

        foreach (ref readonly var exit in network.Exits[beam.Cell].AsSpan())
        {
            if (!atSource || !Network.Touches(exit, eye)) PassOn(beam, exit, eye);
            else if (!touched.Contains(exit.Neighbour)) touched.Add(exit.Neighbour);
        }
    }

    static bool Sees(in Beam beam, Vector2 way) => Flat.Cross(beam.Right, way) >= -Flat.Touch && Flat.Cross(beam.Left, way) <= Flat.Touch;

    void PassOn(in Beam beam, in Portal exit, Vector2 eye)
    {
        const float thinnest = 1e-6f;
        Vector2 right = exit.Right - eye, left = exit.Left - eye;
        if (Flat.Cross(right, left) <= 0) return;
        if (!Narrow(ref right, ref left, Flat.Cross(beam.Right, right), Flat.Cross(beam.Right, left))) return;
        if (!Narrow(ref right, ref left, Flat.Cross(right, beam.Left), Flat.Cross(left, beam.Left))) return;
        var (toRight, toLeft) = (right.Length(), left.Length());
        if (Flat.Cross(right, left) <= thinnest * toRight * toLeft) return;
        var promise = beam.Walked + Promise(right, left, toRight, toLeft, goal - eye);
        Wait(beam with { Cell = exit.Neighbour, Right = right / toRight, Left = left / toLeft }, promise);
    }

    /// <summary>Keeps the part of a stretch on which a measure, given at its two ends, is not negative.</summary>
    static bool Narrow(ref Vector2 right, ref Vector2 left, float atRight, float atLeft)
    {
        if (atRight < 0 && atLeft < 0) return false;
        if (atRight < 0) right += (left - right) * (atRight / (atRight - atLeft));
        else if (atLeft < 0) left += (right - left) * (atLeft / (atLeft - atRight));
        return true;
    }

    /// <summary>The shortest that a way through an opening to the target can be. All is measured from the eye.</summary>
    static float Promise(Vector2 right, Vector2 left, float toRight, float toLeft, Vector2 target)
    {
        var across = left - right;
        var before = Flat.Cross(across, target - right);
        // to a target on this side one would have to come back: as far as to its mirror image
        if (before > 0) target -= Flat.Left(across) * (2 * before / across.LengthSquared());
        if (Flat.Cross(right, target) < 0) return toRight + Haste * Vector2.Distance(right, target);
        if (Flat.Cross(left, target) > 0) return toLeft + Haste * Vector2.Distance(left, target);
        var share = Maths.Clamp01(Maths.Divide(Flat.Cross(right, across), Flat.Cross(target, across)));
        return target.Length() * (share + Haste * (1 - share));
    }
}
