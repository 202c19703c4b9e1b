namespace Game.City;

/// <summary>Steel stairs on the outside of houses. Feet and wheels meet a smooth slope through the middle of the steps.</summary>
static class Stairs
{
    const float Rise = 0.19f, RailHeight = 1.05f;

    static readonly Dictionary<Vector3, Mesh> flights = [];
    static readonly Mesh railing = MakeRailing();

    /// <summary>From the middle of its lowest edge up along the yaw. The size is width, rise and run.</summary>
    public static void Flight(Site site, Vector3 foot, Vector3 size, float yaw)
    {
        if (!flights.TryGetValue(size, out var mesh) || !mesh) flights[size] = mesh = MakeFlight(size);
        var way = size with { X = 0 };
        var slope = new SceneObject("Slope", site.Decor(mesh, foot, yaw).Transform);
        slope.Transform.SetLocalPositionAndRotation(way / 2, Maths.LookRotation(way));
        Site.MadeOf(Paint.Steel, slope);
        Add(new(0, -0.05f, 0), new(size.X, 0.1f, way.Length()));
        foreach (var side in new[] { -1, 1 }) Add(new(side * size.X / 2, 0.45f, 0.25f), new(0.06f, 0.9f, way.Length() - 0.5f));

        void Add(Vector3 centre, Vector3 extent)
        {
            var box = slope.AddComponent<BoxCollider>();
            (box.Centre, box.Size) = (centre, extent);
        }
    }

    /// <summary>A floor whose upper side lies at the point.</summary>
    public static void Landing(Site site, Vector3 top, Vector2 size) =>
        site.Box("Landing", top - Vector3.Up * 0.15f, new(size.X, 0.15f, size.Y), Paint.Steel);

    /// <summary>Between two points of the same height.</summary>
    public static void Rail(Site site, Vector3 from, Vector3 to)
    {
        var (middle, length) = ((from + to) / 2, Vector3.Distance(from, to));
        var yaw = MathF.Atan2(to.X - from.X, to.Z - from.Z) * Maths.Rad2Deg;
        var rail = site.Decor(railing, middle, yaw, scale: new(1, 1, length));
        rail.AddComponent<BoxCollider>();
    }

    /// <summary>One metre long, to be stretched.</summary>
    static Mesh MakeRailing()
    {
        var builder = new MeshBuilder().In(Paint.Signal).Block(new(0, RailHeight - 0.06f, 0), new(0.06f, 0.06f, 1));
        builder.In(Paint.Steel).Block(new(0, RailHeight / 2, 0), new(0.04f, 0.04f, 1));
        foreach (var z in new[] { -0.495f, 0, 0.495f }) builder.Block(new(0, 0, z), new(0.05f, RailHeight - 0.06f, 0.01f));
        return builder.Build("Railing");
    }

    static Mesh MakeFlight(Vector3 size)
    {
        var steps = (int)MathF.Round(size.Y / Rise);
        var way = size with { X = 0 };
        var builder = new MeshBuilder().In(Paint.Steel * 1.25f);
        for (var i = 0; i < steps; i++) builder.Block(way * ((i + 0.5f) / steps) - Vector3.Up * 0.06f, new(size.X, 0.06f, size.Z / steps));
        foreach (var side in new[] { -1, 1 })
        {
            var (foot, hand) = (new Vector3(side * size.X / 2, 0, 0), Vector3.Up * RailHeight);
            builder.In(Paint.Signal).Bar(foot + hand, foot + hand + way, 0.06f);
            builder.In(Paint.Steel).Bar(foot - Vector3.Up * 0.08f, foot + way - Vector3.Up * 0.08f, 0.16f);
            for (var i = 0; i <= 4; i++) builder.Block(foot + way * (i / 4f), new(0.05f, RailHeight, 0.05f));
        }
        return builder.Build("Stairs");
    }
}
