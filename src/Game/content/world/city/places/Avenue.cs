using static Game.City.CityPlan;

namespace Game.City;

/// <summary>The street of towers. One of them can be walked up: stairs and a lift stand against its west wall.</summary>
static class Avenue
{
    const int Flights = 18;
    /// <summary>Where the tower's west wall is, and where stairs and lift meet its roof.</summary>
    const float Wall = 2, StairsAt = -21, LiftAt = -8;
    static readonly float height = Plot.HeightOf(Flights);
    static readonly Vector3 roof = new(14.5f, height, -14.5f);

    static readonly Mesh helipad = new MeshBuilder().In(Paint.Cream).Pillar(Vector3.Zero, 7, 0.05f, sides: 32)
        .In(Paint.Awnings[1]).Pillar(Vector3.Zero, 6.5f, 0.06f, sides: 32).In(Paint.Cream).Block(Vector3.Zero, new(3, 0.07f, 0.7f))
        .Block(new(-1.85f, 0, 0), new(0.7f, 0.07f, 5)).Block(new(1.85f, 0, 0), new(0.7f, 0.07f, 5)).Build("Helipad");

    /// <summary>The middle of the helipad on the tower, from the middle of the place.</summary>
    public static Vector3 Helipad => roof;

    public static Plot Tower(Plot plot) => plot with
    {
        Kind = HouseKind.Tower,
        Tiers = [new(plot.Size, height)],
        BareRoof = true,
        Gaps = [new(Wall - roof.X, StairsAt - roof.Z), new(Wall - roof.X, LiftAt - roof.Z)],
    };

    public static Arena Build(Site site)
    {
        Pavements.Lay(site, Paint.Stone[0]);
        StairTower(site);
        Hoist(site);
        site.Decor(helipad, roof);
        foreach (var corner in Kit.Corners(9, 9)) site.Put(Props.AirUnit, roof + corner + Vector3.Right);
        foreach (var z in new[] { -22, -14, -6 }) site.Put(Props.Trees[0], new(-23, 0, z), z * 20, scale: 1.2f);
        site.Spot("Avenue Lift", new(-5, 0, LiftAt), 90);
        site.Spot("Avenue Roof", roof with { X = Wall + 3 }, 90);
        return new(site, Places.Avenue, new(-14, 0, -Footway), 30,
            [.. Enumerable.Range(0, 8).Select(i => roof + Maths.Yawed(new(0, 0, 4 + i % 2 * 3), i * 135))]);
    }

    /// <summary>Flights go west and east by turns; the last arrives at the wall.</summary>
    static void StairTower(Site site)
    {
        const float width = 2.2f, run = 6, near = Wall - width, far = near - run;
        var rise = height / Flights;
        for (var i = 0; i < Flights; i++)
        {
            var west = i % 2 == 0;
            Stairs.Flight(site, new(west ? near : far, i * rise, StairsAt + (west ? -width : width) / 2), new(width, rise, run),
                west ? 270 : 90);
            var middle = new Vector3(west ? far - width / 2 : near + width / 2, (i + 1) * rise, StairsAt);
            Stairs.Landing(site, middle, new(width, width * 2));
            var corners = Kit.Corners(width / 2, width);
            foreach (var edge in west ? new[] { 0, 2, 3 } : [0, 2])
                Stairs.Rail(site, middle + corners[edge], middle + corners[(edge + 1) % 4]);
        }
        foreach (var side in new[] { -1, 1 })
            site.Box("Post", new(far - width, 0, StairsAt + side * width), new(0.3f, height, 0.3f), Paint.Steel);
    }

    static void Hoist(Site site)
    {
        const float size = 4;
        var foot = new Vector3(Wall - size / 2 - 0.05f, 0.2f, LiftAt);
        var lift = Lift.Add(site, foot, new(size), 0, height - 0.2f);
        lift.Name = "Tower Lift";
        lift.Speed = 10;
        foreach (var corner in Kit.Corners(size / 2 - 0.2f, size / 2 + 0.2f))
            site.Box("Post", foot with { Y = 0 } + corner, new(0.25f, height + 3.5f, 0.25f), Paint.Signal);
        site.Box("Winch", foot with { Y = height + 3.5f }, new(size, 0.6f, size + 0.7f), Paint.Steel);
        site.Sign("LIFT TO THE ROOF", foot + new Vector3(-size / 2 - 0.3f, 3, 0), new(4.6f, 0.6f), 270, Paint.Iron);
    }

    /// <summary>Glass bridges between the towers, high above the street: something to swing under and to land on.</summary>
    public static void Span(Site streets, CityPlan plan)
    {
        foreach (var (row, level) in new[] { (1, 38f), (4, 48f), (6, 34f) })
        {
            var middle = plan.Middle(Places.Avenue.Column, row) + new Vector3(Cell / 2, level, 14.5f);
            streets.Box("Sky bridge", middle, new(32, 4, 5), Paint.Facade(Paint.Cream, new(2, 4), new(0.88f, 0.6f)));
        }
    }
}
