namespace Game.City;

/// <summary>
/// A thing made once and put in many places. Its bulk is a box around the part one can bump into; without it one walks through.
/// </summary>
public sealed record Prop(Mesh Mesh, Vector3 Bulk = default, string Shader = "Lit");

/// <summary>Street furniture. Metres; everything stands on its origin and looks along +z.</summary>
public static class Props
{
    public static readonly Prop[] Trees = [Tree(1, 0.9f, 0x6F9E4E), Tree(2, 1.15f, 0x86AD55), Tree(3, 1, 0x5C8C4C)];
    public static readonly Prop CherryTree = Tree(4, 1, 0xEBB0C0);
    public static readonly Prop Crate = new(MakeCrate(), Vector3.One);
    public static readonly Prop Lamp = new(MakeLamp(), new(0.26f, 5, 0.26f));
    public static readonly Prop Car = new(MakeCar(), new(1.85f, 1.42f, 4.3f));
    public static readonly Prop Bench = new(MakeBench(), new(1.8f, 0.5f, 0.5f));
    public static readonly Prop Hydrant = new(MakeHydrant(), new(0.35f, 0.7f, 0.35f));
    public static readonly Prop Bin = new(MakeBin(), new(0.5f, 0.85f, 0.5f));
    public static readonly Prop WaterTank = new(MakeWaterTank(), new(2.4f, 4.2f, 2.4f));
    public static readonly Prop AirUnit = new(MakeAirUnit(), new(1.8f, 1.1f, 1.3f));
    public static readonly Prop Cone = new(MakeCone());

    static Prop Tree(int seed, float size, int green)
    {
        var dice = new System.Random(seed);
        var leaves = Color.Hex(green);
        var builder = new MeshBuilder().In(Color.Hex(0x7B5B43)).Pillar(Vector3.Zero, 0.2f * size, 2.6f * size, 0.11f * size, 7);
        for (var i = 0; i < 5; i++)
        {
            var turn = i * MathF.Tau / 5 + dice.NextSingle();
            var out_ = i == 0 ? 0 : 0.95f;
            var centre = new Vector3(MathF.Cos(turn) * out_, 3.3f + (i == 0 ? 1 : dice.NextSingle() * 0.5f), MathF.Sin(turn) * out_) * size;
            var radius = (i == 0 ? 1.35f : 0.95f + dice.NextSingle() * 0.3f) * size;
            builder.In(leaves * (0.92f + 0.16f * dice.NextSingle())).Ball(centre, new(radius, radius * 0.85f, radius), 10);
        }
        return new(builder.Build("Tree"), new(0.4f, 3, 0.4f), "Leaves"); // the trunk
    }

    static Mesh MakeCrate()
    {
        var builder = new MeshBuilder().In(Paint.Wood * 1.15f).Block(Vector3.Zero, new(0.94f, 0.98f, 0.94f)).In(Paint.Wood * 0.9f);
        foreach (var corner in Kit.Corners(0.44f, 0.44f)) builder.Block(corner, new(0.12f, 1, 0.12f));
        return builder.Block(Vector3.Zero, new(0.98f, 0.12f, 0.98f)).Block(new(0, 0.84f, 0), new(0.98f, 0.12f, 0.98f)).Build("Crate");
    }

    static Mesh MakeLamp() => new MeshBuilder().In(Color.Hex(0x3D4A55))
        .Pillar(Vector3.Zero, 0.14f, 0.4f, 0.09f, 8).Pillar(new(0, 0.4f, 0), 0.07f, 4.8f, 0.05f, 8)
        .Block(new(0, 5.15f, 0.7f), new(0.08f, 0.08f, 1.5f))
        .Block(new(0, 5.02f, 1.35f), new(0.28f, 0.14f, 0.6f))
        .In(Color.Hex(0xFFF2CC)).Block(new(0, 4.98f, 1.35f), new(0.2f, 0.04f, 0.5f)).Build("Lamp");

    static Mesh MakeCar()
    {
        var dark = Color.Hex(0x20262E);
        var builder = new MeshBuilder()
            .In(Color.White).Block(new(0, 0.32f, 0), new(1.8f, 0.5f, 4.3f), new Vector2(0.97f, 0.99f))
            .Block(new(0, 0.8f, 0), new(1.74f, 0.12f, 4.2f), new Vector2(0.95f, 0.96f))
            .In(dark).Block(new(0, 0.9f, -0.25f), new(1.6f, 0.5f, 2.5f), new Vector2(0.82f, 0.66f))
            .In(Color.White).Block(new(0, 1.39f, -0.25f), new(1.34f, 0.06f, 1.7f), new Vector2(0.95f, 0.95f))
            .In(Color.Hex(0xFFF6DD)).Block(new(-0.62f, 0.58f, 2.13f), new(0.34f, 0.14f, 0.06f))
            .Block(new(0.62f, 0.58f, 2.13f), new(0.34f, 0.14f, 0.06f))
            .In(Color.Hex(0xB02020)).Block(new(-0.62f, 0.6f, -2.13f), new(0.34f, 0.12f, 0.06f))
            .Block(new(0.62f, 0.6f, -2.13f), new(0.34f, 0.12f, 0.06f))
            .In(dark).Block(new(0, 0.3f, 2.12f), new(1.7f, 0.16f, 0.1f)).Block(new(0, 0.3f, -2.12f), new(1.7f, 0.16f, 0.1f));
        foreach (var x in new[] { -0.82f, 0.82f })
            foreach (var z in new[] { -1.35f, 1.35f })
            {
                builder.At(new(x - 0.11f, 0.34f, z), Quaternion.Euler(0, 0, -90));
                builder.In(dark).Pillar(Vector3.Zero, 0.34f, 0.22f, sides: 14);
                builder.In(Color.Hex(0xC9CED2)).Pillar(new(0, x < 0 ? -0.01f : 0.02f, 0), 0.18f, 0.21f, sides: 10);
            }
        return builder.Build("Car");
    }

    static Mesh MakeBench()
    {
        var builder = new MeshBuilder().In(Paint.Wood);
        for (var i = 0; i < 3; i++) builder.Block(new(0, 0.43f, -0.17f + i * 0.17f), new(1.8f, 0.05f, 0.14f));
        for (var i = 0; i < 2; i++) builder.Block(new(0, 0.6f + i * 0.18f, -0.28f - i * 0.03f), new(1.8f, 0.13f, 0.04f));
        builder.In(Paint.Steel);
        foreach (var x in new[] { -0.75f, 0.75f })
            builder.Block(new(x, 0, 0), new(0.07f, 0.43f, 0.45f)).Block(new(x, 0.43f, -0.26f), new(0.06f, 0.48f, 0.05f));
        return builder.Build("Bench");
    }

    static Mesh MakeHydrant() => new MeshBuilder().In(Color.Hex(0xC8402F)).Pillar(Vector3.Zero, 0.17f, 0.08f, sides: 10)
        .Pillar(new(0, 0.08f, 0), 0.11f, 0.5f, sides: 10).Ball(new(0, 0.6f, 0), new(0.13f, 0.12f, 0.13f), 10)
        .Block(new(0, 0.36f, 0), new(0.4f, 0.12f, 0.12f)).Build("Hydrant");

    static Mesh MakeBin() => new MeshBuilder().In(Color.Hex(0x46586A)).Pillar(Vector3.Zero, 0.24f, 0.8f, 0.28f, 12)
        .In(Color.Hex(0x2C3742)).Pillar(new(0, 0.8f, 0), 0.3f, 0.07f, 0.26f, 12).Build("Bin");

    static Mesh MakeWaterTank()
    {
        var builder = new MeshBuilder().In(Paint.Steel);
        foreach (var x in new[] { -0.9f, 0.9f })
            foreach (var z in new[] { -0.9f, 0.9f }) builder.Block(new(x, 0, z), new(0.14f, 1.6f, 0.14f));
        return builder.Block(new(0, 1.5f, 0), new(2.4f, 0.12f, 2.4f)).In(Paint.Wood).Pillar(new(0, 1.6f, 0), 1.3f, 2.2f, sides: 16)
            .In(Paint.Roof).Pillar(new(0, 3.8f, 0), 1.42f, 0.8f, 0, 16).Build("Water tank");
    }

    static Mesh MakeAirUnit() => new MeshBuilder().In(Color.Hex(0xC4C9CB)).Block(Vector3.Zero, new(1.8f, 1.1f, 1.3f))
        .In(Color.Hex(0x59636B)).Pillar(new(-0.4f, 1.1f, 0), 0.36f, 0.07f, sides: 14).Pillar(new(0.45f, 1.1f, 0), 0.36f, 0.07f, sides: 14)
        .Build("Air unit");

    static Mesh MakeCone() =>
        new MeshBuilder().In(Paint.Signal).Block(Vector3.Zero, new(0.42f, 0.04f, 0.42f)).Pillar(new(0, 0.04f, 0), 0.15f, 0.3f, 0.09f, 10)
        .In(Paint.Marking).Pillar(new(0, 0.34f, 0), 0.09f, 0.12f, 0.065f, 10).In(Paint.Signal)
        .Pillar(new(0, 0.46f, 0), 0.065f, 0.16f, 0.03f, 10).Build("Cone");
}
