using static Game.City.CityPlan;

namespace Game.Content;

/// <summary>A rectangle of the map in one colour: flat at the height of its top, and a block in the 3D view.</summary>
sealed record MapPatch(Vector3 Foot, Vector2 Size, float Height, Color Color)
{
    public static readonly Color Beyond = Color.Hex(0x161E2E), Unknown = Color.Hex(0x222B3D), Concrete = Color.Hex(0xB9C2D0);

    static readonly Color street = Color.Hex(0x8794A9), ground = Color.Hex(0x2C384E), water = Color.Hex(0x2A6C9E),
        lawn = Color.Hex(0x3A7556), sand = Color.Hex(0x75684F), open = Color.Hex(0x4A4A63), low = Color.Hex(0x43536F),
        high = Color.Hex(0x6A7FA6);

    /// <summary>The place whose name stands on it.</summary>
    public Place Place { get; init; }
    /// <summary>It is not known until the chart of the harbour has been found.</summary>
    public bool IsUncharted { get; init; }
    public bool IsHouse { get; init; }

    public Vector3 Top => Foot + Vector3.Up * Height;

    /// <summary>The whole city. The ground lies in thin layers below the street's level, each on top of the one before.</summary>
    public static IEnumerable<MapPatch> Of(CityPlan city)
    {
        const float shore = -Rim - QuayWidth, seaDepth = 700, reach = Outskirts.Reach;
        yield return Layer(0, new(0, 0, shore - seaDepth / 2), new(seaDepth * 3, seaDepth), water);
        yield return Layer(0, new(0, 0, (shore + reach) / 2), new(2 * reach, reach - shore), ground);
        yield return Layer(1, Vector3.Zero, new(2 * Rim), street);

        foreach (var block in city.Blocks)
        {
            var color = block.Place == Places.Park ? lawn : block.Place == Places.BuildingSite ? sand : block.Place != null ? open : ground;
            yield return Layer(2, block.Middle, new(Block), color) with { Place = block.Place, IsUncharted = IsByTheHarbour(block) };
        }
        yield return Layer(3, city.Middle(Places.Park), new(Park.PoolWidth, Park.PoolLength), water);
        yield return new(city.Middle(Places.BuildingSite), new(BuildingSite.Width, BuildingSite.Depth),
            BuildingSite.Floors * BuildingSite.Storey, Color.Lerp(sand, Concrete, 0.3f))
        { IsHouse = true };

        foreach (var plot in city.Plots)
            foreach (var tier in plot.Volumes)
            {
                // a little smaller than it is, so that neighbours can be told apart
                var (size, shade) = (new Vector2(tier.Size.X, tier.Size.Z) - new Vector2(1.2f), MathF.Sqrt(tier.Max.Y / 140));
                yield return new(tier.Centre with { Y = tier.Min.Y }, size, tier.Size.Y, Color.Lerp(low, high, shade * 1.4f - 0.4f))
                {
                    IsHouse = true, IsUncharted = plot.Block != null && IsByTheHarbour(plot.Block),
                };
            }
    }

    static MapPatch Layer(int level, Vector3 middle, Vector2 size, Color color) =>
        new(middle with { Y = level * 0.5f - 2 }, size, 0.5f, color);

    static bool IsByTheHarbour(CityBlock block) => block.Row == Places.Harbour.Row && Math.Abs(block.Column - Places.Harbour.Column) <= 1;
}
