namespace Game.City;

public enum HouseKind { TownHouse, Office, Tower, Warehouse }

/// <summary>A part of a house with a roof of its own: how wide it is to the east and north, and how high its roof lies.</summary>
public readonly record struct Tier(Vector2 Size, float Top);

/// <summary>A house as the plan knows it. Its tiers stand on each other around its foot, the widest first.</summary>
public sealed record Plot(HouseKind Kind, Vector3 Foot, params Tier[] Tiers)
{
    public const float GroundFloor = 4.2f, Storey = 3.3f;

    /// <summary>None beyond the ring road.</summary>
    public CityBlock Block { get; init; }
    /// <summary>The sides with doors and shops, counted clockwise from the north.</summary>
    public int[] Fronts { get; init; } = [];
    /// <summary>Points on the edge of its top roof, from its middle, where the parapet is open.</summary>
    public Vector2[] Gaps { get; init; } = [];
    /// <summary>Nothing stands on its top roof but what its place puts there.</summary>
    public bool BareRoof { get; init; }

    public Vector2 Size => Tiers[0].Size;
    public float Height => Tiers[^1].Top;

    /// <summary>The box of each tier, in the world.</summary>
    public IEnumerable<Bounds> Volumes => Tiers.Select((tier, i) =>
    {
        var bottom = i == 0 ? 0 : Tiers[i - 1].Top;
        return new Bounds(Foot + Vector3.Up * (bottom + tier.Top) / 2, new(tier.Size.X, tier.Top - bottom, tier.Size.Y));
    });

    /// <summary>The height of a roof above that many storeys, the ground floor among them.</summary>
    public static float HeightOf(int storeys) => GroundFloor + (storeys - 1) * Storey;
}
