using static Game.City.CityPlan;

namespace Game.City;

/// <summary>Five low houses with alleys between them. Stairs lead up, and bridges from roof to roof.</summary>
static class Rooftops
{
    /// <summary>Of the three lowest roofs.</summary>
    public static readonly float Height = Plot.HeightOf(2);

    public static Plot[] Plots(CityBlock block) =>
    [
        House(block, new(-27, -27), new(1, -3), 2, new(1, -10), new(-3, -3)),
        House(block, new(8, -27), new(27, -3), 2, new Vector2(8, -10)),
        House(block, new(-27, 1), new(-9, 27), 3),
        House(block, new(-6, 1), new(8, 27), 2, new Vector2(-3, 1)),
        House(block, new(11, 1), new(27, 27), 4),
    ];

    static Plot House(CityBlock block, Vector2 from, Vector2 to, int storeys, params Vector2[] gaps) =>
        PlotIn(block, HouseKind.TownHouse, from, to, storeys) with
        {
            BareRoof = true,
            Gaps = Array.ConvertAll(gaps, gap => gap - (from + to) / 2)
        };

    public static Arena Build(Site site)
    {
        Pavements.Lay(site);
        Stairs.Flight(site, new(4.5f, 0, -25), new(3, Height, 13.5f), 0);
        Stairs.Landing(site, new(4.5f, Height, -10), new(7, 3));
        Stairs.Rail(site, new(1, Height, -8.5f), new(8, Height, -8.5f));
        foreach (var x in new[] { 1, 6 }) Stairs.Rail(site, new(x, Height, -11.5f), new(x + 2, Height, -11.5f));
        site.Sign("ROOFTOPS", new(4.5f, 4.4f, -26.8f), new(7, 0.9f), 180, Paint.Awnings[3]);
        site.Box("Planks", new(-3, Height - 0.12f, -1), new(2.2f, 0.12f, 4), Paint.Wood);
        site.Link(new(-20, Height, -25.5f), new(-20, 0, -29), bothWays: false);
        site.Link(new(-0.2f, Height, -4.2f), new(-0.2f, Height, 2.2f));

        site.Put(Props.WaterTank, new(-23.5f, Height, -6.5f));
        site.Put(Props.WaterTank, new(23, Height, -23));
        site.Put(Props.WaterTank, new(-22, Plot.HeightOf(3), 22));
        site.Put(Props.WaterTank, new(23, Plot.HeightOf(4), 22));
        foreach (var foot in new Vector3[] { new(-8, Height, -23), new(-10, Height, -23), new(-15, Height, -6), new(3, Height, 22) })
            site.Put(Props.AirUnit, foot);
        return new(site, Places.Rooftops, new(4.5f, 0, -Cell + Footway), 0, new(-11, Height, -13), new(-16, Height, -17),
            new(-17, Height, -11), new(-10, Height, -18), new(-21, Height, -20), new(17, Height, -13));
    }
}
