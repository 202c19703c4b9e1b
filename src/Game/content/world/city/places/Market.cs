using static Game.City.Grounds;

namespace Game.City;

/// <summary>A square ringed by stalls, with strings of flags across it.</summary>
static class Market
{
    /// <summary>The stalls at which somebody sells. The others are covered.</summary>
    public static readonly Vector3 TailorStall = new(24, 0, 14), TinkererStall = new(24, 0, -9);

    static readonly Color[] bunting = [Color.Hex(0xD9482F), Color.Hex(0xF0B030), Color.Hex(0x79B04A), Color.Hex(0x8A4F9E),
        Color.Hex(0xEE7F2D)];
    static readonly Prop open = MakeStall();
    static readonly Prop[] covered = [.. Paint.Awnings.Select(static cloth => MakeStall(cloth))];
    static readonly Mesh[] roofs = Array.ConvertAll(Paint.Awnings, MakeRoof);
    static readonly Mesh flags = MakeFlags();

    public static Arena Build(Site site)
    {
        Pavements.Lay(site, Color.Hex(0xC7A48A));
        Gate(site, Places.Market, Paint.Awnings[0]);
        var dice = new System.Random(9);
        for (var side = 0; side < 4; side++)
            foreach (var along in new[] { -19, -14, -9, 9, 14, 19 })
            {
                var foot = On(side, along, 24);
                var sells = Vector3.Distance(foot, TailorStall) < 1 || Vector3.Distance(foot, TinkererStall) < 1;
                var cloth = dice.Next(roofs.Length);
                site.Put(sells ? open : covered[cloth], foot, side * 90 + 180);
                site.Decor(roofs[cloth], foot, side * 90 + 180, shader: "Cloth");
                if (dice.Next(2) == 0) site.Put(Props.Crate, On(side, along + 1, 26.2f), dice.Next(30));
            }
        foreach (var z in new[] { -16.5f, -6.5f, 6.5f, 16.5f })
        {
            site.Decor(flags, new(0, 8, z));
            foreach (var x in new[] { -26, 26 }) site.Box("Pole", new(x, 0, z), new(0.2f, 8.2f, 0.2f), Paint.Wood);
        }
        return Arena.Open(site, Places.Market);
    }

    static Prop MakeStall(Color? cover = null)
    {
        var builder = new MeshBuilder().In(Paint.Wood).Block(Vector3.Zero, new(3.6f, 0.9f, 1.4f));
        foreach (var corner in Kit.Corners(1.85f, 0.9f)) builder.Block(corner, new(0.08f, 2.6f, 0.08f));
        if (cover is { } cloth)
            builder.In(cloth).Block(new(0, 0.6f, 0), new(3.75f, 0.32f, 1.55f)).Block(new(0, 0.92f, 0), new(3.75f, 0.3f, 1.55f), 0.8f);
        return new(builder.Build("Stall"), new(3.6f, 1, 1.4f));
    }

    static Mesh MakeRoof(Color cloth)
    {
        var builder = new MeshBuilder();
        for (var i = 0; i < 8; i++)
            builder.In(i % 2 == 0 ? cloth : Paint.Cream).Block(new(i * 0.52f - 1.82f, 2.6f, 0), new(0.52f, 0.7f, 2.8f),
                new Vector2(1, 0.02f));
        return builder.Build("Stall Roof");
    }

    static Mesh MakeFlags()
    {
        static Vector3 At(float x) => new(x, (x * x / (26 * 26) - 1) * 1.8f, 0);
        var builder = new MeshBuilder();
        for (var x = -26; x < 26; x++)
        {
            var tip = At(x + 0.35f) - Vector3.Up * 0.7f;
            builder.In(Paint.Iron).Bar(At(x), At(x + 1), 0.025f);
            builder.In(bunting[(x + 26) % bunting.Length]).Face(At(x), At(x + 0.7f), tip).Face(At(x), tip, At(x + 0.7f));
        }
        return builder.Build("Flags");
    }
}
