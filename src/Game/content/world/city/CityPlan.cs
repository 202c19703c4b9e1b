/*
 * Lays out a grid of streets and fills the blocks between them. Build puts down the streets and
 * the city's edge first, then goes through the blocks row by row, giving each a Site whose origin
 * is the block's middle on top of its pavement. Each block has its own dice, used by Furniture and
 * then by HouseBlock, unless a special builder takes the block. Blocks that carry a Place are kept
 * in sites, so SiteOf has answers only once Build has run.
 */
namespace Game.City;

/// <summary>
/// A city of square blocks between streets. The same numbers give the same city; what stands on a block follows from a few
/// rules, and single blocks can be given over to something special.
/// </summary>
public sealed class CityPlan
{
    /// <summary>From one street's middle to the next.</summary>
    public const float Cell = 74;
    /// <summary>
    /// With these, Block comes to 74 - 11 = 63 and Inside to 63 - 2 * 4.5 = 54.
    /// </summary>
    public const float Road = 11, Pavement = 4.5f, Kerb = 0.15f;
    /// <summary>A block with its pavements, and the ground inside them.</summary>
    public const float Block = Cell - Road, Inside = Block - 2 * Pavement;

    /// <summary>
    /// Build reads these, so they must be set before it runs. Odd counts put a block's middle at
    /// the origin (column 3 of 7 gives 0); even counts put a street there.
    /// </summary>
    public int Columns = 7, Rows = 7, Seed = 7;

    /// <summary>Blocks that are not houses.</summary>
    static readonly Dictionary<Place, Action<Site>> special = new()
    {
        [Places.Park] = Park.Build, [Places.BuildingSite] = BuildingSite.Build,
        [Places.Plaza] = Ground, [Places.Harbour] = Ground, [Places.Garage] = Ground, [Places.Range] = Ground,
        [Places.Dojo] = Ground, [Places.Lab] = Ground, [Places.Market] = Ground,
    };

    readonly Dictionary<Place, Site> sites = [];

    /// <summary>
    /// Throws for a place that Build has not met, such as one whose column or row lies off the
    /// grid.
    /// </summary>
    public Site SiteOf(Place place) => sites[place];

    /// <summary>The middle of a block, on top of its pavement.</summary>
    public Vector3 Middle(int column, int row) => new((column - (Columns - 1) / 2f) * Cell, Kerb, (row - (Rows - 1) / 2f) * Cell);

    public void Build()
    {
        var city = new SceneObject("City").Transform;
        Streets(city);
        new Site("Spots", Vector3.Zero, city).Spot(Spot.Start, new(-29, Kerb, -28.5f)); // on the pavement, with the street ahead
        for (var row = 0; row < Rows; row++)
            for (var column = 0; column < Columns; column++)
            {
                var site = new Site($"Block {column}-{row}", Middle(column, row), city);
                // A change to what one block draws leaves the other blocks as they were. With seed
                // 7, block 2-2 gets 7 * 7919 = 55433 and block 3-2 gets 131 more. Within a block
                // the sequence is shared: one more draw in Furniture changes its houses too.
                var dice = new System.Random(Seed * 7919 + (column - 2) * 131 + row - 2);
                Furniture(site, dice);
                var place = Array.Find(Places.All, place => (place.Column, place.Row) == (column, row));
                // A place without a special builder still gets houses, and is kept and marked like
                // the others.
                if (place != null && special.TryGetValue(place, out var build)) build(site);
                else HouseBlock(site, dice);
                if (place == null) continue;
                sites[place] = site;
                site.Spot(place.Name, new(0, 0, -Inside / 2 - 1.5f));
            }
    }

    // ---- streets

    void Streets(Transform city)
    {
        var site = new Site("Streets", Vector3.Zero, city);
        float width = Columns * Cell + Road, length = Rows * Cell + Road;
        for (var i = 0; i <= Columns; i++)
        {
            var x = (i - Columns / 2f) * Cell;
            // A box stands on the height it is given, so -1 and a height of 1 put the surface at
            // 0. These roads run the whole length; the cross streets only fill the gaps between
            // them, so no two surfaces coincide at a crossing.
            site.Box("Road", new(x, -1, 0), new(Road, 1, length), Paint.Asphalt);
            for (var row = 0; row < Rows; row++) site.Put(markings, new(x, 0, Middle(0, row).Z));
        }
        for (var i = 0; i <= Rows; i++)
        {
            var z = (i - Rows / 2f) * Cell;
            for (var column = 0; column < Columns; column++)
            {
                site.Box("Road", new(Middle(column, 0).X, -1, z), new(Block, 1, Road), Paint.Asphalt);
                site.Put(markings, new(Middle(column, 0).X, 0, z), 90);
            }
        }
        Edge(site, width, length);
    }

    /// <summary>
    /// One mesh serves all stretches, since its measures come from constants and not from Columns,
    /// Rows or Seed.
    /// </summary>
    static readonly Prop markings = new(MakeMarkings());

    /// <summary>A dashed middle line, and a crossing at each end.</summary>
    static Mesh MakeMarkings()
    {
        var builder = new MeshBuilder().In(Paint.Marking);
        const float crossing = Block / 2 - 3.5f;
        // Crossings lie at 28 either way, so the dashes run from -23 to 21, twelve of them, and
        // stop short of the stripes.
        for (var z = -crossing + 5; z < crossing - 4; z += 4) builder.Block(new(0, 0, z), new(0.16f, 0.012f, 1.8f));
        foreach (var end in new[] { -crossing, crossing })
            for (var x = -Road / 2 + 0.9f; x < Road / 2; x += 1.15f) builder.Block(new(x, 0, end), new(0.55f, 0.012f, 3));
        return builder.Build("Markings");
    }

    /// <summary>The city ends at a wall of hoardings, and beyond it the ground goes on into the haze.</summary>
    static void Edge(Site site, float width, float length)
    {
        // The top lies at -PoolDepth - 1, which leaves room above it for a hole as deep as
        // PoolDepth.
        site.Box("Country", new(0, -Park.PoolDepth - 2, 0), new(2400, 1, 2400), Paint.Concrete * 0.9f);
        Skyline(site, width, length);
        foreach (var side in new[] { -1, 1 })
        {
            // Hoarding and barrier share their inner face at width / 2, since 0.3 and 0.5 are half
            // their thicknesses. For seven columns that is 264.5, the outer edge of the last road.
            site.Box("Hoarding", new(side * (width / 2 + 0.3f), -0.2f, 0), new(0.6f, 3.4f, length + 1.2f), Paint.Plaster[1]);
            site.Box("Hoarding", new(0, -0.2f, side * (length / 2 + 0.3f)), new(width, 3.4f, 0.6f), Paint.Plaster[1]);
            // nobody leaves over the top
            Barrier(site, new(side * (width / 2 + 0.5f), 0, 0), new(1, 400, length + 2));
            Barrier(site, new(0, 0, side * (length / 2 + 0.5f)), new(width + 2, 400, 1));
        }
    }

    /// <summary>Houses in the haze, only to be looked at.</summary>
    static void Skyline(Site site, float width, float length)
    {
        // A fixed seed of its own: the skyline's shapes stay the same whatever Seed is.
        var dice = new System.Random(11);
        for (var ring = 0; ring < 3; ring++)
        {
            var count = 34 + ring * 12;
            for (var i = 0; i < count; i++)
            {
                // Each house strays over at most 0.6 of its step, so neighbours never change
                // places.
                var (sin, cos) = MathF.SinCos((i + dice.NextSingle() * 0.6f) * MathF.Tau / count);
                var reach = 1.5f + ring * 0.55f + dice.NextSingle() * 0.3f;
                var size = new Vector3(18 + dice.Next(16), 14 + dice.Next(10) * (4 + ring * 3), 18 + dice.Next(16));
                var wall = dice.Next(3) == 0 ? Paint.Brick[dice.Next(4)] : Paint.Stone[dice.Next(3)];
                site.Box("Skyline", new(cos * width / 2 * reach, -3, sin * length / 2 * reach), size,
                    Paint.Facade(wall, new(3, 3.4f), new(0.5f, 0.55f)), solid: false);
            }
        }
    }

    static void Barrier(Site site, Vector3 foot, Vector3 size)
    {
        var wall = new SceneObject("Edge of the city", site.Root) { Layer = Layers.IgnoreRaycast };
        wall.Transform.LocalPosition = foot + new Vector3(0, size.Y / 2, 0);
        wall.AddComponent<BoxCollider>().Size = size;
    }

    // ---- blocks

    /// <summary>Lamps, trees, benches and parked cars along the four sides.</summary>
    static void Furniture(Site site, System.Random dice)
    {
        for (var side = 0; side < 4; side++)
        {
            // Side 0 faces positive z, and the others are the same side turned. A negative
            // fromKerb reaches out over the road.
            var turn = Quaternion.Euler(0, side * 90, 0);
            Vector3 Along(float way, float fromKerb) => Vector3.Transform(new(way, 0, Block / 2 - fromKerb), turn);
            for (var i = 0; i < 5; i++)
            {
                // Gives -23.5, -11.75, 0, 11.75 and 23.5: lamps at the ends and the middle, trees
                // between them.
                var way = -Block / 2 + 8 + i * (Block - 16) / 4;
                if (i % 2 == 0) site.Put(Props.Lamp, Along(way, 0.6f), side * 90);
                else site.Put(Props.Trees[dice.Next(3)], Along(way, 1), dice.Next(360), scale: 0.85f + dice.NextSingle() * 0.35f);
                // Each test draws anew, so past the first post a bench has 45%, a bin 0.55 * 0.3 =
                // 16.5% and a hydrant about 8%.
                if (i > 0 && dice.NextSingle() < 0.45f) site.Put(Props.Bench, Along(way - 5.5f, 1.1f), side * 90 + 180);
                else if (dice.NextSingle() < 0.3f) site.Put(Props.Bin, Along(way + 2.6f, 0.7f));
                else if (dice.NextSingle() < 0.2f) site.Put(Props.Hydrant, Along(way + 2.2f, 0.6f));
            }
            // Eight parking places a side, from -19.5 to 19.7. The cars are lowered by Kerb
            // because the site's zero is the pavement, not the road.
            for (var way = -Block / 2 + 12; way < Block / 2 - 10; way += 5.6f)
                if (dice.NextSingle() < 0.34f)
                    site.Put(Props.Car, Along(way, -1.25f) - new Vector3(0, Kerb, 0), side * 90 + 90,
                        Paint.Cars[dice.Next(Paint.Cars.Length)]);
        }
    }

    /// <summary>Houses around a yard, three by three plots that are never quite alike.</summary>
    static void HouseBlock(Site site, System.Random dice)
    {
        Ground(site);
        // The outer cuts stay at -27 and 27 while the inner ones move up to 3 from -9 and 9, so
        // outer plots are 15 to 21 wide and middle ones 12 to 24.
        float[] Cuts() => [-Inside / 2, -Inside / 6 + dice.Next(-3, 4), Inside / 6 + dice.Next(-3, 4), Inside / 2];
        var (x, z) = (Cuts(), Cuts());
        for (var i = 0; i < 3; i++)
            for (var j = 0; j < 3; j++)
            {
                var middle = new Vector3((x[i] + x[i + 1]) / 2, 0, (z[j] + z[j + 1]) / 2);
                if (i == 1 && j == 1)
                {
                    site.Box("Yard", middle - new Vector3(0, 0.05f, 0), new(x[2] - x[1], 0.08f, z[2] - z[1]), Paint.Lawn);
                    site.Put(Props.Trees[dice.Next(3)], middle, scale: 1.3f);
                    continue;
                }
                // The rows decide first, so corner houses face the streets along x; only the two
                // middle plots at the sides turn to 270 or 90.
                var street = j == 0 ? 180 : j == 2 ? 0 : i == 0 ? 270 : 90;
                var gap = dice.Next(4) == 0 ? 3 : 0; // now and then an alley
                Houses.Build(site, middle, new(x[i + 1] - x[i] - gap, z[j + 1] - z[j]), street, dice);
            }
    }

    public static void Ground(Site site)
    {
        // Leaves 0.2 free on each side, which the kerbs fill.
        site.Box("Pavement", new(0, -1, 0), new(Block - 0.4f, 1, Block - 0.4f), Paint.Pavement);
        Kerbs(site);
    }

    public static void Kerbs(Site site)
    {
        foreach (var side in new[] { -1, 1 })
        {
            site.Box("Kerb", new(side * (Block / 2 - 0.1f), -1, 0), new(0.2f, 1, Block), Paint.Kerb);
            site.Box("Kerb", new(0, -1, side * (Block / 2 - 0.1f)), new(Block - 0.4f, 1, 0.2f), Paint.Kerb);
        }
    }
}
