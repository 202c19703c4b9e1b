namespace Engine.Navigating;

/// <summary>A point at which a shortest path may turn: a corner that juts out, or an end of a link.</summary>
struct Turn
{
    public Vector3 Position;
    public int Cell;
    /// <summary>Into the middle of the wall; zero where there is none.</summary>
    public Vector2 IntoWall;
    /// <summary>A direction that agrees more than this with <see cref="IntoWall"/> runs into the wall.</summary>
    public float Blocked;
    /// <summary>The turn at the other end of its link, or -1.</summary>
    public int OtherEnd;
    public bool StartsJump;
}

/// <summary>What a search needs of a mesh: the ways out of each cell, its turns, and what hangs together.</summary>
sealed class Network
{
    const float LinkReach = 2;

    public readonly Portal[][] Exits;
    public readonly Turn[] Turns;
    /// <summary>For each cell, the turns on or in it.</summary>
    public readonly int[][] TurnsOf;
    public readonly TurnGraph Graph;

    readonly Cell[] cells;
    readonly List<Turn> turns = new();
    readonly List<int>[] turnsOf;
    /// <summary>For each cell, the piece of the mesh within which one gets everywhere without a jump.</summary>
    readonly int[] island;
    readonly List<(int From, int To)> jumps = new();
    readonly int[] reachedFrom;
    int home = -1, reachCount;

    public Network(CellMap map, Jump[] links)
    {
        cells = map.Cells;
        Exits = Array.ConvertAll(cells, cell => cell.Portals);
        island = new int[cells.Length];
        reachedFrom = new int[FindIslands() + 1];
        turnsOf = new List<int>[cells.Length];
        FindCorners();
        foreach (var link in links) AddLink(map, link);
        Turns = turns.ToArray();
        TurnsOf = Array.ConvertAll(turnsOf, list => list?.ToArray() ?? []);
        Graph = new(this);
    }

    public int IslandOf(int cell) => island[cell];

    /// <summary>Works out where one can get from a cell, for <see cref="IsInReach"/>.</summary>
    public void StartAt(Cell cell)
    {
        if (home == island[cell.Index]) return;
        home = island[cell.Index];
        reachedFrom[home] = ++reachCount;
        for (var grown = true; grown;)
        {
            grown = false;
            foreach (var (from, to) in jumps)
            {
                if (reachedFrom[from] != reachCount || reachedFrom[to] == reachCount) continue;
                reachedFrom[to] = reachCount;
                grown = true;
            }
        }
    }

    public bool IsInReach(Cell cell) => reachedFrom[island[cell.Index]] == reachCount;

    int FindIslands()
    {
        var count = 0;
        var open = new Stack<int>();
        for (var first = 0; first < cells.Length; first++)
        {
            if (island[first] != 0) continue;
            island[first] = ++count;
            open.Push(first);
            while (open.TryPop(out var cell))
                foreach (var exit in Exits[cell])
                {
                    if (island[exit.Neighbour] != 0) continue;
                    island[exit.Neighbour] = count;
                    open.Push(exit.Neighbour);
                }
        }
        return count;
    }

    /// <summary>No convex cell can wrap around a corner, so a portal ends at each.</summary>
    void FindCorners()
    {
        var around = new List<int>();
        for (var cell = 0; cell < cells.Length; cell++)
            foreach (var exit in Exits[cell])
            {
                if (exit.Neighbour < cell) continue;
                Examine(exit.Left, cell, around);
                Examine(exit.Right, cell, around);
            }
    }

    /// <summary>It is a corner when the cells around it fill more than half a circle and less than a whole one.</summary>
    void Examine(Vector2 point, int cell, List<int> around)
    {
        const float slack = 0.01f;
        if (turnsOf[cell] is { } known)
            foreach (var turn in known)
                if (Vector2.Distance(Flat.Of(turns[turn].Position), point) < Flat.Touch) return;

        around.Clear();
        around.Add(cell);
        var (angle, outwards) = (0f, Vector2.Zero);
        for (var i = 0; i < around.Count; i++)
        {
            var (first, last) = Wedge(cells[around[i]], point);
            angle += MathF.Atan2(MathF.Abs(Flat.Cross(first, last)), Vector2.Dot(first, last));
            outwards += Flat.Left(first - last);
            foreach (var exit in Exits[around[i]])
                if (Touches(exit, point) && !around.Contains(exit.Neighbour)) around.Add(exit.Neighbour);
        }
        if (angle < MathF.PI + slack || angle > MathF.Tau - slack) return;
        Add(new() { Position = cells[cell].Slope.Lift(point), IntoWall = -outwards.Normalized, Blocked = -MathF.Cos(angle / 2) }, around);
    }

    public static bool Touches(in Portal portal, Vector2 point) =>
        Vector2.DistanceSquared(Flat.NearestOnSegment(portal.Right, portal.Left, point), point) < Flat.Touch * Flat.Touch * 4;

    /// <summary>The directions between which a cell lies, seen from a point on its outline.</summary>
    static (Vector2 First, Vector2 Last) Wedge(Cell cell, Vector2 point)
    {
        Vector2 first = default, last = default;
        for (var i = 0; i < cell.Outline.Length; i++)
        {
            var (from, to) = (cell.Outline[i].At, cell.After(i));
            if (!Touches(new(from, to, i, 0), point)) continue;
            if (Vector2.Distance(to, point) >= Flat.Touch * 2) first = Vector2.Normalize(to - from);
            if (Vector2.Distance(from, point) >= Flat.Touch * 2) last = Vector2.Normalize(from - to);
        }
        return (first, last);
    }

    void AddLink(CellMap map, Jump jump)
    {
        if (map.Nearest(jump.Start, LinkReach, out var start) is not { } from) return;
        if (map.Nearest(jump.End, LinkReach, out var end) is not { } to) return;
        jumps.Add((island[from.Index], island[to.Index]));
        if (jump.BothWays) jumps.Add((island[to.Index], island[from.Index]));
        Add(new() { Position = start, StartsJump = true }, [from.Index], otherEnd: turns.Count + 1);
        Add(new() { Position = end, StartsJump = jump.BothWays }, [to.Index], otherEnd: turns.Count - 1);
    }

    void Add(Turn turn, List<int> onCells, int otherEnd = -1)
    {
        foreach (var cell in onCells) (turnsOf[cell] ??= new()).Add(turns.Count);
        turns.Add(turn with { Cell = onCells[0], OtherEnd = otherEnd });
    }
}
