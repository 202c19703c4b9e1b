using System.Runtime.Intrinsics;

namespace Engine.Navigating;

/// <summary>
/// A shortest path is straight but for the corners it goes round. So this looks around from both ends, and searches the graph of
/// turns for the best way from one that the start sees to one that the goal sees.
/// </summary>
sealed class PathSearch(CellMap map, Network network)
{
    /// <summary>Paths may be this much longer than the shortest, which spares comparing the many that are nearly as good.</summary>
    const float Haste = 1.025f;
    /// <summary>Between ends farther apart than this, looking only towards each other saves nothing.</summary>
    const float Far = 150;
    const int None = -1;

    /// <summary>The best way to a turn so far.</summary>
    record struct Visit(int Search, int From, float Walked, bool Done = false);

    readonly Turn[] turns = network.Turns;
    readonly TurnGraph graph = network.Graph;
    readonly Sight fromStart = new(network), fromGoal = new(network);
    readonly Visit[] visits = new Visit[network.Turns.Length];
    /// <summary>For each turn, the last search in which it saw the goal.</summary>
    readonly int[] sawGoal = new int[network.Turns.Length];
    readonly PriorityQueue<int, float> waiting = new();
    int search, lastTurn;
    Vector2 goal;
    /// <summary>The goal's distances from the landmarks lie between these.</summary>
    Vector256<float> goalAtLeast, goalAtMost;

    public CellMap Map => map;

    public void Find(Vector3 from, Vector3 to, NavigationPath path)
    {
        if (map.Nearest(from, NavigationMesh.Reach, out from) is not { } first) return;
        if (map.Nearest(to, NavigationMesh.Reach, out var end) is not { } last) return;
        network.StartAt(first);
        var complete = network.IsInReach(last);
        if (!complete) last = map.Nearest(to, float.MaxValue, out end, inReach: network);
        if (!Connect(from, first.Index, end, last.Index)) return;
        path.Status = complete ? PathStatus.Complete : PathStatus.Partial;
        Trace(from, end, path);
    }

    /// <summary>Most ways are nearly straight, so it first looks only where such a one could go, and then farther.</summary>
    bool Connect(Vector3 from, int fromCell, Vector3 to, int toCell)
    {
        goal = Flat.Of(to);
        lastTurn = None;
        for (var limit = Vector2.Distance(Flat.Of(from), goal) * 1.08f + 0.5f; ;)
        {
            if (limit > Far) limit = float.PositiveInfinity;
            if (fromStart.LookFrom(from, fromCell, to, toCell, limit)) return Straight();
            if (fromGoal.LookFrom(to, toCell, from, fromCell, limit)) return Straight();
            var length = Search(giveUpAt: limit * 1.5f + 10);
            if (float.IsInfinity(limit) || length <= limit * Haste) return float.IsFinite(length);
            limit = float.IsFinite(length) ? length / Haste + 0.01f : limit * 1.5f + 10;
        }

        bool Straight()
        {
            lastTurn = None;
            return true;
        }
    }

    /// <summary>The length of the way found, infinite for none.</summary>
    float Search(float giveUpAt)
    {
        var best = float.PositiveInfinity;
        if (fromGoal.Seen.Count == 0) return best;
        search++;
        waiting.Clear();
        MarkGoal();
        foreach (var leg in fromStart.Seen) Arrive(leg.Turn, None, leg.Length, giveUpAt);
        while (waiting.TryDequeue(out var turn, out var promise) && promise < best)
        {
            ref var visit = ref visits[turn];
            if (visit.Done) continue;
            visit.Done = true;
            var (position, walked) = (turns[turn].Position, visit.Walked);
            if (sawGoal[turn] == search && walked + Vector2.Distance(Flat.Of(position), goal) is var length && length < best)
            {
                best = length;
                lastTurn = turn;
            }
            foreach (var leg in graph.Legs[turn]) Arrive(leg.Turn, turn, walked + leg.Length, giveUpAt);
            if (turns[turn] is { StartsJump: true, OtherEnd: var end })
                Arrive(end, turn, walked + Vector3.Distance(position, turns[end].Position), giveUpAt);
        }
        return best;
    }

    void MarkGoal()
    {
        goalAtLeast = Vector256.Create(TurnGraph.Remote);
        goalAtMost = Vector256.Create(-TurnGraph.Remote);
        var remote = Vector256.Create(TurnGraph.Remote);
        foreach (var (turn, length) in fromGoal.Seen)
        {
            sawGoal[turn] = search;
            var distances = graph.FromLandmarks[turn];
            goalAtLeast = Vector256.MinNative(goalAtLeast, distances + Vector256.Create(length));
            var known = Vector256.ConditionalSelect(Vector256.LessThan(distances, remote), distances - Vector256.Create(length), -remote);
            goalAtMost = Vector256.MaxNative(goalAtMost, known);
        }
    }

    void Arrive(int turn, int from, float walked, float giveUpAt)
    {
        ref var visit = ref visits[turn];
        if (visit.Search == search && (visit.Done || walked >= visit.Walked)) return;
        var promise = walked + Haste * Ahead(turn);
        if (promise > giveUpAt) return;
        visit = new(search, from, walked);
        waiting.Enqueue(turn, promise);
    }

    /// <summary>The least that the way from a turn to the goal can measure.</summary>
    float Ahead(int turn)
    {
        var distances = graph.FromLandmarks[turn];
        var known = Vector256.LessThan(distances, Vector256.Create(TurnGraph.Remote));
        var bounds = Vector256.MaxNative(goalAtLeast - distances, distances - goalAtMost) & known;
        var most = Vector4.MaxNative(bounds.GetLower().AsVector4(), bounds.GetUpper().AsVector4());
        var byLandmarks = float.MaxNative(float.MaxNative(most.X, most.Y), float.MaxNative(most.Z, most.W));
        return float.MaxNative(byLandmarks, Vector2.Distance(Flat.Of(turns[turn].Position), goal));
    }

    void Trace(Vector3 start, Vector3 end, NavigationPath path)
    {
        Add(end, jumps: false);
        for (int after = None, turn = lastTurn; turn != None; (after, turn) = (turn, visits[turn].From))
            Add(turns[turn].Position, turns[turn].StartsJump && turns[turn].OtherEnd == after);
        Add(start, jumps: false);
        path.Corners.Reverse();
        path.Jumps.Reverse();

        void Add(Vector3 corner, bool jumps)
        {
            path.Corners.Add(corner);
            path.Jumps.Add(jumps);
        }
    }
}
