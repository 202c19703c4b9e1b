using static Game.City.CityPlan;

namespace Game.City;

/// <summary>The ground of a block, and what stands along its kerbs.</summary>
static class Pavements
{
    static readonly Mesh slabs = MakeSlabs();
    static readonly Mesh chequer = MakeChequer();
    static readonly Prop post = new(new MeshBuilder().In(Paint.Iron).Pillar(Vector3.Zero, 0.05f, 3.3f, sides: 6).Build("Post"));

    /// <summary>Pavement all around, and plain ground inside it.</summary>
    public static void Lay(Site site)
    {
        site.Decor(slabs, Vector3.Zero);
        site.Bulk("Pavement", Vector3.Down, new(Block, 1, Block));
        site.Box("Ground", Vector3.Down, new(Inside, 1, Inside), Paint.Pavement * 0.94f, solid: false);
    }

    /// <summary>Pavement around a floor of large tiles in that colour.</summary>
    public static void Lay(Site site, Color floor)
    {
        Rim(site);
        site.Decor(chequer, Vector3.Zero, tint: floor);
        Site.MadeOf(floor, site.Bulk("Ground", Vector3.Down, new(Inside, 1, Inside)));
    }

    /// <summary>Only the pavement, for a place that lays the ground inside it.</summary>
    public static void Rim(Site site)
    {
        site.Decor(slabs, Vector3.Zero);
        for (var side = 0; side < 4; side++)
            site.Bulk("Pavement", Maths.Yawed(new(Pavement / 2, -1, (Block - Pavement) / 2), side * 90),
                new(Block - Pavement, 1, Pavement), side * 90);
    }

    static Mesh MakeSlabs()
    {
        const float slab = 1.5f, kerb = 0.25f, outer = Block / 2;
        var dice = new System.Random(2);
        var builder = new MeshBuilder();
        for (var side = 0; side < 4; side++)
        {
            builder.At(Vector3.Zero, side * 90);
            builder.In(Paint.Kerb).Block(new(kerb / 2, -0.3f, outer - kerb / 2), new(Block - kerb, 0.3f, kerb));
            for (var x = -Inside / 2; x < outer - 0.1f; x += slab)
                for (var z = Inside / 2; z < outer - 0.1f; z += slab)
                    Tile(builder.In(Paint.Pavement * (0.96f + dice.NextSingle() * 0.07f)), new(x, z),
                        Vector2.Min(new(x + slab, z + slab), new(outer - kerb)));
        }
        return builder.Build("Pavement");
    }

    static Mesh MakeChequer()
    {
        const int across = 18;
        const float size = Inside / across;
        var dice = new System.Random(4);
        var builder = new MeshBuilder();
        for (var i = 0; i < across; i++)
            for (var j = 0; j < across; j++)
            {
                var from = new Vector2(i, j) * size - new Vector2(Inside / 2);
                Tile(builder.In(Color.White * (((i + j) % 2 == 0 ? 0.98f : 0.94f) + dice.NextSingle() * 0.02f)), from,
                    from + new Vector2(size));
            }
        return builder.Build("Floor");
    }

    static void Tile(MeshBuilder builder, Vector2 from, Vector2 to) =>
        builder.Face(new(from.X, 0, from.Y), new(from.X, 0, to.Y), new(to.X, 0, to.Y), new(to.X, 0, from.Y));

    /// <summary>Lamps, trees, benches and parked cars along the four sides. At a place the middle of each side is kept free.</summary>
    public static void Furnish(Site site, CityBlock block)
    {
        var dice = new System.Random(block.Column * 57 + block.Row * 911);
        for (var side = 0; side < 4; side++)
        {
            var yaw = side * 90;
            Vector3 Along(float way, float fromKerb) => Maths.Yawed(new(way, 0, Block / 2 - fromKerb), yaw);
            var tree = Props.Trees[StreetBeside(block, side).Length % Props.Trees.Length];
            for (var i = -2; i <= 2; i++)
            {
                var way = i * 11.75f;
                if (i == 0 && block.Place != null) continue;
                if (i % 2 == 0) site.Put(Props.Lamp, Along(way, 0.6f), yaw);
                else site.Put(tree, Along(way, 0.9f), dice.Next(360), scale: 0.85f + dice.NextSingle() * 0.35f);

                var beside = way - MathF.CopySign(3, way);
                if (i % 2 != 0 && dice.Next(2) == 0) site.Put(Props.Bench, Along(way + MathF.CopySign(4, way), 0.9f), yaw + 180);
                else if (dice.Next(4) == 0) site.Put(dice.Next(3) == 0 ? Props.Hydrant : Props.Bin, Along(beside, 0.7f));
            }
            for (var way = -19.6f; way < 20; way += 5.6f)
                if (dice.Next(4) == 0 && (block.Place == null || MathF.Abs(way) > 10) && !IsBeforeStart(site, Along(way, 0)))
                    site.Put(Props.Car, Along(way, -1.1f) - new Vector3(0, Kerb, 0), yaw + 90, Paint.Cars[dice.Next(Paint.Cars.Length)]);
        }
        StreetSigns(site, block);
    }

    /// <summary>The first steps of a game should lead into an open street.</summary>
    static bool IsBeforeStart(Site site, Vector3 place) => Vector3.Distance(site.Root.TransformPoint(place), StartFeet) < 20;

    static void StreetSigns(Site site, CityBlock block)
    {
        var foot = new Vector3(-Block / 2 + 0.6f, 0, -Block / 2 + 0.6f);
        if (IsBeforeStart(site, foot)) return; // it would stand before the camera
        site.Put(post, foot);
        site.Sign(StreetBeside(block, 2), foot + new Vector3(0.95f, 2.95f, 0), new(1.8f, 0.3f), 180, Paint.Awnings[1], givesWay: true);
        site.Sign(StreetBeside(block, 3), foot + new Vector3(0, 2.6f, 0.95f), new(1.8f, 0.3f), 270, Paint.Awnings[1], givesWay: true);
    }
}
