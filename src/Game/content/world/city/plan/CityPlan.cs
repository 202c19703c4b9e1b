namespace Game.City;

/// <summary>
/// The city as data: junctions, streets with their lanes, blocks with their pavements, plots, places. What one sees, drives on,
/// walks on and finds on the map is derived from it. X is east, z north; the sea lies to the south.
/// </summary>
public sealed partial class CityPlan
{
    public const int Columns = 7, Rows = 7;
    /// <summary>From one street's middle to the next.</summary>
    public const float Cell = 74;
    public const float Road = 11, Pavement = 4.5f, Kerb = 0.15f;
    /// <summary>A block with its pavements, and the ground inside them.</summary>
    public const float Block = Cell - Road, Inside = Block - 2 * Pavement;
    /// <summary>From the city's middle to the outer kerb of the ring road.</summary>
    public const float Rim = (Columns * Cell + Road) / 2;
    /// <summary>From a street's middle to that of a lane; beyond the lanes cars are parked.</summary>
    public const float LaneOffset = 1.65f;
    /// <summary>
    /// The strip of pavement that is kept clear, and goes on as a crossing: from a block's middle to its own, and its width.
    /// </summary>
    public const float Footway = 28.7f, FootwayWidth = 2;
    public const float QuayWidth = 20, SeaLevel = -1.4f;
    /// <summary>The houses beyond the ring road, which close the city in.</summary>
    public const float OuterDepth = 14;

    /// <summary>On the pavement, with the street ahead.</summary>
    public static readonly Vector3 StartFeet = new(-29, Kerb, -28.5f);

    static readonly string[] northwards =
        ["West Ring", "Kiln Street", "Linden Street", "Fountain Street", "Mason Street", "Exchange Street", "The Avenue", "East Ring"];
    static readonly string[] eastwards =
        ["The Quay", "Rope Walk", "Cooper Lane", "Garden Road", "Bell Road", "Market Road", "Hill Road", "North Ring"];

    public readonly List<Junction> Junctions = [];
    public readonly List<Street> Streets = [];
    public readonly List<CityBlock> Blocks = [];
    public readonly List<Plot> Plots = [];

    /// <summary>Two for each street.</summary>
    public IEnumerable<Lane> Lanes => Streets.SelectMany(street => new Lane[] { new(street.From, street.To), new(street.To, street.From) });

    /// <summary>Where passers-by walk: strips that run through the whole city, over pavements and crossings.</summary>
    public IEnumerable<Bounds> Footways
    {
        get
        {
            const float length = (Columns - 1) * Cell + 2 * Footway + FootwayWidth;
            for (var i = 0; i < Columns * 2; i++)
            {
                var aside = Middle(i / 2, 0).X + (i % 2 == 0 ? -Footway : Footway);
                yield return new(new(aside, 0, 0), new(FootwayWidth, 0.5f, length));
                yield return new(new(0, 0, aside), new(length, 0.5f, FootwayWidth));
            }
        }
    }

    public CityPlan()
    {
        LayStreets();
        for (var row = 0; row < Rows; row++)
            for (var column = 0; column < Columns; column++)
                Blocks.Add(new(column, row, Middle(column, row), Array.Find(Places.All, at => (at.Column, at.Row) == (column, row))));
        foreach (var block in Blocks) Parcel(block);
        ParcelOutskirts();
    }

    /// <summary>The middle of a block, on top of its pavement.</summary>
    public Vector3 Middle(int column, int row) => new((column - (Columns - 1) / 2f) * Cell, Kerb, (row - (Rows - 1) / 2f) * Cell);

    public Vector3 Middle(Place place) => Middle(place.Column, place.Row);

    /// <summary>The one at the south-west corner of that block.</summary>
    public Junction JunctionAt(int column, int row) => Junctions[row * (Columns + 1) + column];

    /// <summary>The street along a side of a block. Sides count clockwise from the north.</summary>
    public static string StreetBeside(CityBlock block, int side) =>
        side % 2 == 0 ? eastwards[block.Row + (side == 0 ? 1 : 0)] : northwards[block.Column + (side == 1 ? 1 : 0)];

    void LayStreets()
    {
        for (var row = 0; row <= Rows; row++)
            for (var column = 0; column <= Columns; column++)
            {
                var junction = new Junction(column, row, Middle(column, row) - new Vector3(Cell / 2, Kerb, Cell / 2));
                Junctions.Add(junction);
                if (column > 0) Streets.Add(new(eastwards[row], JunctionAt(column - 1, row), junction));
                if (row > 0) Streets.Add(new(northwards[column], JunctionAt(column, row - 1), junction));
            }
    }
}

public sealed record Junction(int Column, int Row, Vector3 Middle);

/// <summary>From one junction to the next, northwards or eastwards.</summary>
public sealed record Street(string Name, Junction From, Junction To)
{
    public Vector3 Middle => (From.Middle + To.Middle) / 2;
    public float Yaw => From.Row == To.Row ? 90 : 0;
}

/// <summary>One drives on the right.</summary>
public sealed record Lane(Junction From, Junction To)
{
    public Vector3 Direction => (To.Middle - From.Middle).Normalized;

    /// <summary>The point of the lane that lies so many metres after the middle of its first junction.</summary>
    public Vector3 At(float metres) => From.Middle + Direction * metres + Maths.Yawed(Direction, 90) * CityPlan.LaneOffset;
}

/// <summary>What lies between four streets. Most have no <see cref="Place"/>.</summary>
public sealed record CityBlock(int Column, int Row, Vector3 Middle, Place Place);
