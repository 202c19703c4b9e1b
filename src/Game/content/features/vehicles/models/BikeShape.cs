using static Game.Content.Coachwork;

namespace Game.Content;

/// <summary>The motorbike's measures and meshes. It stands on its origin and looks along z.</summary>
static class BikeShape
{
    public const float WheelRadius = 0.33f, Axle = 0.74f;
    /// <summary>Where the handlebar turns; its right grip from there; the right footrest.</summary>
    public static readonly Vector3 Head = new(0, 1, 0.42f), Grip = new(0.3f, 0.07f, -0.1f), Peg = new(0.24f, 0.3f, -0.2f);

    public static readonly Mesh Wheel = Coachwork.Wheel(WheelRadius, width: 0.16f);

    public static readonly Mesh Panels = new MeshBuilder()
        .Loft(new(-0.1f, 0.11f, 0.66f, 0.84f), new(0.12f, 0.19f, 0.62f, 0.98f), new(0.42f, 0.14f, 0.66f, 0.96f))
        .Loft(new(-1.02f, 0.06f, 0.86f, 0.93f), new(-0.6f, 0.15f, 0.72f, 0.88f), new(-0.1f, 0.14f, 0.62f, 0.74f))
        .Loft(new(0, 0.17f, 0.22f, 0.34f), new(0.36f, 0.2f, 0.26f, 0.68f)).Build("Bike Panels");

    /// <summary>Two legs from their hinge to the ground.</summary>
    public static readonly Vector3 StandHinge = new(0, 0.28f, -0.22f);
    public static readonly Mesh Stand = new MeshBuilder().In(Chrome)
        .Bar(new(-0.1f, 0, 0), new(-0.22f, -StandHinge.Y, 0.06f), 0.018f)
        .Bar(new(0.1f, 0, 0), new(0.22f, -StandHinge.Y, 0.06f), 0.018f).Build("Bike Stand");

    public static readonly Mesh Trim = MakeTrim();
    public static readonly Mesh Fork = MakeFork();

    static Mesh MakeTrim()
    {
        var mesh = new MeshBuilder().In(Rubber)
            .Loft(new(-0.66f, 0.12f, 0.8f, 0.9f), new(-0.4f, 0.16f, 0.72f, 0.83f), new(-0.06f, 0.11f, 0.7f, 0.82f))
            .In(Paint.Steel).Block(new(0, 0.28f, -0.06f), new(0.3f, 0.36f, 0.5f))
            .In(TailLamp).Block(new(0, 0.85f, -1.03f), new(0.13f, 0.06f, 0.04f))
            .In(Chrome).Bar(new(0.19f, 0.3f, -0.25f), new(0.2f, 0.52f, -0.95f), 0.05f)
                .Bar(Peg with { X = -Peg.X - 0.05f }, Peg + Vector3.Right * 0.05f, 0.018f);
        foreach (var side in Sides) mesh.In(Rubber).Bar(new(side * 0.11f, 0.4f, -0.25f), new(side * 0.11f, WheelRadius, -Axle), 0.035f);
        return mesh.Build("Bike Trim");
    }

    static Mesh MakeFork()
    {
        var mesh = new MeshBuilder().In(Rubber).Ball(new(0, -0.06f, 0.13f), new(0.13f, 0.12f, 0.12f))
            .In(Headlamp).Ball(new(0, -0.06f, 0.2f), new(0.1f, 0.09f, 0.07f));
        foreach (var side in Sides)
            mesh.In(Chrome).Bar(new(side * 0.11f, 0.04f, 0), new Vector3(side * 0.11f, WheelRadius, Axle) - Head, 0.025f)
                .In(Rubber).Bar(new(0, 0.04f, 0), Grip with { X = side * (Grip.X + 0.07f) }, 0.02f);
        return mesh.Build("Bike Fork");
    }
}
