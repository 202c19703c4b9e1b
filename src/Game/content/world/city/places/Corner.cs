using static Game.City.CityPlan;

namespace Game.City;

/// <summary>A forecourt between small shops, with a back alley that leads through the block.</summary>
static class Corner
{
    static readonly Prop skip = new(new MeshBuilder().Block(new(0, 0.15f, 0), new(1.9f, 1.05f, 1), 1.08f).In(Paint.Iron)
        .Block(new(0, 1.2f, 0), new(2.1f, 0.12f, 1.12f), 0.9f).Block(Vector3.Zero, new(1.6f, 0.15f, 0.7f)).Build("Skip"),
            new(2, 1.3f, 1.1f));
    static readonly Prop table = new(new MeshBuilder().In(Paint.Iron).Pillar(Vector3.Zero, 0.04f, 2.3f, sides: 6)
        .In(Color.White).Pillar(new(0, 0.72f, 0), 0.55f, 0.04f).Pillar(new(0, 2.15f, 0), 1.5f, 0.5f, 0, 8).Build("Table"),
            new(0.8f, 0.76f, 0.8f));

    /// <summary>In the alley and along the shop fronts, out of the way of the fight.</summary>
    public static readonly Vector3[] CratePlaces =
        [new(-9.7f, 0, 6), new(-9.7f, 0, 7.2f), new(-9.7f, 1, 6.6f), new(-4, 0, -6.6f), new(-5.3f, 0, -6), new(-4, 0, -12),
            new(-12.3f, 0, 21)];

    public static Plot[] Plots(CityBlock block) =>
    [
        PlotIn(block, HouseKind.TownHouse, new(-27, -5), new(-13, 11), 3) with { Fronts = [2, 3] },
        PlotIn(block, HouseKind.TownHouse, new(-27, 11), new(-13, 27), 5),
        PlotIn(block, HouseKind.TownHouse, new(-9, -5), new(10, 27), 4) with { Fronts = [0, 2] },
        PlotIn(block, HouseKind.TownHouse, new(-3, -27), new(10, -5), 2) with { Fronts = [2, 3] },
        PlotIn(block, HouseKind.TownHouse, new(10, -27), new(27, 0), 5),
        PlotIn(block, HouseKind.Office, new(10, 0), new(27, 27), 8),
    ];

    public static Arena Build(Site site)
    {
        Pavements.Lay(site, Paint.Stone[3]);
        foreach (var z in new[] { -22, -17.5f }) site.Put(table, new(-5.6f, 0, z), tint: Paint.Awnings[0]);
        site.Put(Props.Trees[1], new(-24.5f, 0, -9.5f), scale: 1.2f);
        site.Put(Props.Bench, new(-21, 0, -9.5f), 180);
        site.Put(Props.Bin, new(-13.6f, 0, -5.6f));
        site.Put(Props.Bin, new(-12.5f, 0, 2));
        site.Put(skip, new(-12.3f, 0, -1), 90, Paint.Awnings[1]);
        site.Put(skip, new(-9.7f, 0, 14), 90, Paint.Awnings[3]);
        site.Sign("THE CORNER", new(-11, 4.4f, -5), new(4, 0.8f), 180, Paint.Awnings[0]);
        return new(site, Places.Corner, new(-Footway, 0, -Cell + 8), 0,
            new(-14, 0, -13), new(-11, 0, -15), new(-11.5f, 0, -11), new(-17, 0, -10), new(-9, 0, -19), new(-11, 0, -3));
    }
}
