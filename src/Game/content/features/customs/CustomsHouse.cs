using Game.City;

namespace Game.Content;

/// <summary>
/// The customs house on the quay, one walk through all fixed views: lobby, corridor and crate hall below, two lofts that stand open to the
/// south above them, and the roof. Here stand its walls; x is east, z north, metres from the middle of the block.
/// </summary>
static class CustomsHouse
{
    public const float West = -20, East = 20, South = -24, North = 6;
    /// <summary>The wall behind the corridor and the lofts, and the one between lobby and hall.</summary>
    public const float Back = -19, Partition = -6;
    public const float LobbyNorth = -10;
    /// <summary>The floors of the lofts, and the roofs.</summary>
    public const float Loft = 5, UpperLoft = 9, Roof = 13, HallRoof = 10;
    /// <summary>In the lofts one keeps to this line.</summary>
    public const float Line = -21.5f;
    /// <summary>Where a loft ends at a ladder, and how wide the hole above it is.</summary>
    public const float LadderAt = 18, Hatch = 1.8f;

    public static readonly (float From, float To) LoftDoor = (-2.8f, 0);

    const float Thick = 0.3f, Slab = 0.2f, Door = 3;

    static readonly Color outside = Paint.Brick[0], inside = Paint.Plaster[1], floor = Paint.Wood * 0.9f;

    public static void Build(Site site)
    {
        site.Floor(new(0, 0, (South + North) / 2), new(East - West, North - South), Paint.Lino);
        AddOuterWalls(site);
        AddInnerWalls(site);
        AddSlabs(site);
        AddWays(site);
        Furnish(site);
        CustomsTrim.AddTo(site);
    }

    /// <summary>A wall along x or along z, between two corners of the plan.</summary>
    static void Wall(Site site, Vector2 from, Vector2 to, float bottom, float top, Color color)
    {
        var (middle, size) = ((from + to) / 2, Vector2.Abs(to - from) + new Vector2(Thick));
        site.Box("Wall", new(middle.X, bottom, middle.Y), new(size.X, top - bottom, size.Y), color);
    }

    /// <summary>With a doorway in it.</summary>
    static void WallWithDoor(Site site, Vector2 from, Vector2 to, (float From, float To) gap, float bottom, float top, Color color)
    {
        var alongX = from.Y == to.Y;
        Vector2 At(float along) => alongX ? new(along, from.Y) : new(from.X, along);
        var half = new Vector2(alongX ? Thick / 2 : 0, alongX ? 0 : Thick / 2);
        Wall(site, from, At(gap.From) - half, bottom, top, color);
        Wall(site, At(gap.To) + half, to, bottom, top, color);
        if (top - bottom > Door) Wall(site, At(gap.From) + half, At(gap.To) - half, bottom + Door, top, color);
    }

    static void AddOuterWalls(Site site)
    {
        WallWithDoor(site, new(West, South), new(East, South), (-14.6f, -11.4f), 0, Loft, outside);
        Wall(site, new(West, South), new(West, North), 0, Loft, outside);
        Wall(site, new(East, South), new(East, North), 0, HallRoof, outside);
        Wall(site, new(Partition, North), new(East, North), 0, HallRoof, outside);
        foreach (var x in new[] { West, East }) Wall(site, new(x, South), new(x, Back), Loft, Roof, outside);
        site.Sign("CUSTOMS", new(-13, 3.6f, South - 0.3f), new(6, 1.1f), 180, Paint.Awnings[3]);

        // what is under bond stays shut
        site.Box("Bonded Store", new((West + Partition) / 2, 0, (LobbyNorth + North) / 2),
            new(Partition - West - 0.4f, Loft, North - LobbyNorth - 0.4f), outside);
    }

    static void AddInnerWalls(Site site)
    {
        Wall(site, new(West, LobbyNorth), new(Partition, LobbyNorth), 0, Loft - Slab, inside);
        WallWithDoor(site, new(Partition, South), new(Partition, Back), (-23, -20.2f), 0, Loft - Slab, inside);
        Wall(site, new(Partition, Back), new(Partition, North), 0, HallRoof, inside);
        WallWithDoor(site, new(Partition, Back), new(East, Back), (15.8f, 18.6f), 0, Loft, inside);
        WallWithDoor(site, new(West, Back), new(East, Back), LoftDoor, Loft, Roof, inside);
        // each loft ends at a wall with a ladder, and goes on above it
        foreach (var (side, bottom, top) in new[] { (-1, Loft, UpperLoft), (1, UpperLoft, Roof) })
            site.Box("Ledge", new(side * (East + LadderAt) / 2, bottom, (South + Back) / 2),
                new(East - LadderAt, top - bottom, Back - South), inside);
    }

    static void AddSlabs(Site site)
    {
        Floor(West, East, South, Back, Loft);
        Floor(West, Partition, Back, LobbyNorth, Loft);
        Floor(Hatch - LadderAt, East, South, Back, UpperLoft);
        Floor(West, LadderAt - Hatch, South, Back, Roof);
        Floor(Partition, East, Back, North, HallRoof + Slab);

        void Floor(float west, float east, float south, float north, float top) =>
            site.Box("Floor", new((west + east) / 2, top - Slab, (south + north) / 2), new(east - west, Slab, north - south), floor);
    }

    static void AddWays(Site site)
    {
        Stairs.Flight(site, new(13.5f, 0, -17.7f), new(2, Loft, 9.5f), yaw: 270);
        Stairs.Landing(site, new(0.2f, Loft, -17.7f), new(7.6f, 2.3f));
        Stairs.Rail(site, new(-3.6f, Loft, -16.6f), new(4, Loft, -16.6f));
        Stairs.Rail(site, new(-3.6f, Loft, -18.7f), new(-3.6f, Loft, -16.6f));
        ClimbingGear.Ladder(site, new(-LadderAt, Loft, Line), yaw: 270, UpperLoft - Loft);
        ClimbingGear.Ladder(site, new(LadderAt, UpperLoft, Line), yaw: 90, Roof - UpperLoft);
    }

    static void Furnish(Site site)
    {
        foreach (var (x, z, count) in new[] { (-2, -12, 2), (-1, -11, 1), (3, -5, 3), (4, -5, 1), (4, -4, 2), (11, -9, 2), (12, -9, 1),
            (10, 1, 2), (10, 2, 1), (16, -3, 3), (17, -3, 1), (-3, 2, 3), (-3, 3, 2) })
            for (var i = 0; i < count; i++) site.Put(Props.Crate, new(x, i, z), yaw: i * 7);
        // on the line, to be jumped
        foreach (var (x, y) in new[] { (9, Loft), (-7, Loft), (-12, Loft), (-13, Loft), (-6, UpperLoft), (4, UpperLoft), (5, UpperLoft) })
            site.Put(Props.Crate, new(x, y, Line));
        site.Box("Counter", new(-17, 0, -14), new(1, 1.1f, 5), Paint.Wood);
        site.Put(Props.Bench, new(-13, 0, LobbyNorth - 0.8f), yaw: 180);
        foreach (var (x, y, z) in new[] { (-13, Loft, -17), (7, Loft, Line), (7, HallRoof, -6), (-8, UpperLoft, Line), (9, UpperLoft, Line),
            (0, Roof, Line) }) AddLamp(site, new(x, y - 0.8f, z));
        Harbour.Stack(site, new(-12, 0, 18), 90, 2, new(4));
        Harbour.Stack(site, new(2, 0, 19), 90, 3, new(5));
        Harbour.Stack(site, new(15, 0, 17), 0, 2, new(6));
    }

    static void AddLamp(Site site, Vector3 place)
    {
        var lamp = site.Box("Ceiling Lamp", place, new(1.4f, 0.08f, 0.3f), Paint.Material(Paint.Cream, "Unlit"), solid: false);
        var light = new SceneObject("Light", lamp.Transform.Parent).AddComponent<Light>();
        light.Transform.LocalPosition = place - Vector3.Up * 0.4f;
        light.Range = 15;
        light.Intensity = 0.8f;
        light.Color = Color.Hex(0xFFE9C4);
    }
}
