using static Game.City.CityPlan;

namespace Game.City;

/// <summary>The promenade along the south of the city, and the sea. Its site lies on the edge of the water, half way along.</summary>
static class Quay
{
    /// <summary>How far out one can swim.</summary>
    public const float Buoys = 60;
    const float Depth = 7, Length = Outskirts.Reach * 2, Water = SeaLevel - Kerb;
    /// <summary>To either side of the middle the quay belongs to the harbour.</summary>
    const float Wharf = 45;

    static readonly Prop bollard = new(new MeshBuilder().In(Paint.Iron).Pillar(Vector3.Zero, 0.2f, 0.5f, 0.15f, 8)
        .Pillar(new(0, 0.5f, 0), 0.26f, 0.14f, 0.2f, 8).Build("Bollard"));
    static readonly Prop buoy = new(new MeshBuilder().In(Paint.Lacquer).Pillar(new(0, -0.3f, 0), 0.7f, 0.7f, 0.6f, 8)
        .In(Paint.Cream).Pillar(new(0, 0.4f, 0), 0.4f, 0.7f, 0.25f, 8).In(Paint.Lacquer).Pillar(new(0, 1.1f, 0), 0.25f, 0.7f, 0,
            8).Build("Buoy"));

    public static void Build(Site site)
    {
        site.Box("Quay", new(0, -Depth, QuayWidth / 2), new(Length, Depth, QuayWidth), Paint.Stone[1] * 0.95f);
        site.Box("Coping", new(0, -0.4f, 0.4f), new(Length, 0.44f, 1), Paint.Kerb, solid: false);
        site.Box("Sea bed", new(0, -Depth - 1, -Buoys / 2), new(Length, 1, Buoys), Paint.Path);
        Pool.Flood(site, new(0, Water, -Buoys / 2), new(Length, Depth + Water, Buoys));
        Sea.Add(site, Water);
        for (var x = -Length / 2 + 6; x < Length / 2; x += 12) site.Put(buoy, new(x, Water, -Buoys));
        for (var column = -3; column <= 3; column++) Stretch(site, column * Cell);
        foreach (var x in new[] { -22, 22 }) Cranes.Gantry(site, new(x, 0, 8));
        Ships.Freighter(site, new(0, Water, -11));
        Ships.Lighthouse(site, new(-2 * Cell - 20, 0, 0));
        site.Spot("Quay", new(Cell + 20, 0, 5), 180);
    }

    /// <summary>The part before one block, with steps by which a swimmer gets out.</summary>
    static void Stretch(Site site, float middle)
    {
        for (var i = -2; i <= 2; i++) site.Put(bollard, new(middle + i * 14, 0, 0.5f));
        if (MathF.Abs(middle) < Wharf) return;
        site.Box("Landing", new(middle + 2, -Depth, -1.5f), new(4, Depth, 3), Paint.Kerb);
        site.Ramp("Slipway", new(middle - 5, -3.6f, -1.5f), new(3, 3.6f, 10), Paint.Kerb, 90);
        site.Box("Lawn", new(middle, 0, 12), new(56, 0.06f, 5), Paint.Lawn);
        for (var i = -2; i <= 2; i++)
        {
            site.Put(Props.Trees[(i + 2) % Props.Trees.Length], new(middle + i * 12, 0, 12), i * 70, scale: 1.25f);
            if (i % 2 == 0) site.Put(Props.Lamp, new(middle + i * 14, 0, 8.5f), 180);
            else site.Put(Props.Bench, new(middle + i * 14, 0, 8.5f), 180);
        }
        Ships.Boat(site, new(middle + 24, Water, -5), Paint.Awnings[(int)MathF.Abs(middle + 30) % Paint.Awnings.Length]);
    }
}
