using static Game.City.CityPlan;

namespace Game.City;

/// <summary>The asphalt and what is painted on it.</summary>
static class Roads
{
    static readonly Mesh markings = MakeMarkings();

    public static void Build(Site site, CityPlan plan)
    {
        // from kerb to kerb and never under a block: the park's pool goes deeper than the road
        for (var column = 0; column <= Columns; column++)
            site.Box("Road", new(plan.JunctionAt(column, 0).Middle.X, -1, 0), new(Road, 1, Rim * 2), Paint.Asphalt);
        foreach (var street in plan.Streets)
        {
            if (street.Yaw != 0) site.Box("Road", street.Middle + Vector3.Down, new(Block, 1, Road), Paint.Asphalt);
            site.Decor(markings, street.Middle, street.Yaw).GetComponent<MeshRenderer>().CastsShadow = false;
        }
    }

    /// <summary>A dashed middle line, parking bays, a manhole, and at each end a stop line and a crossing.</summary>
    static Mesh MakeMarkings()
    {
        const float thick = 0.012f, stop = Footway - 2.6f;
        var builder = new MeshBuilder();
        foreach (var yaw in new[] { 0, 180 })
        {
            builder.At(Vector3.Zero, yaw).In(Paint.Marking);
            for (var z = 2f; z < stop - 1; z += 4) builder.Block(new(0, 0, z), new(0.16f, thick, 1.8f));
            for (var x = -4.6f; x < 5; x += 1.15f) builder.Block(new(x, 0, Footway), new(0.55f, thick, 3));
            builder.Block(new(LaneOffset, 0, stop), new(LaneOffset * 2, thick, 0.35f));
            builder.In(Color.Lerp(Paint.Asphalt, Paint.Marking, 0.4f)).Block(new(Road / 2 - 2.25f, 0, 0), new(0.1f, thick, 45));
            builder.In(Paint.Asphalt * 0.75f).Pillar(new(-1.4f, 0, 13), 0.42f, thick, sides: 12);
        }
        return builder.Build("Markings");
    }
}
