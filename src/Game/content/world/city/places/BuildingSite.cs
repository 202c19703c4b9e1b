namespace Game.City;

/// <summary>A frame house going up: stairs, a ramp, a lift, a jump pad and a pipe to crawl through.</summary>
static class BuildingSite
{
    public const float Storey = 4, Floors = 3, Width = 26, Depth = 20;

    /// <summary>Where things stand, seen from the block's middle.</summary>
    static readonly Vector3 stairsFoot = new(-18.5f, 0, 6), rampFoot = new(18, 0, -14), liftFoot = new(16, 0, 6),
        pipeEntry = new(-8, 0, -22), jumpPadFoot = new(-20, 0, -20);

    /// <summary>Where the jump pad leads: a tower of planks and pipes to look around from.</summary>
    static readonly Vector3 scaffoldFoot = new(-23, 0, 12);
    const float ScaffoldHeight = 5;

    public static Arena Build(Site site)
    {
        Pavements.Lay(site);
        site.Box("Sand", new(0, -0.02f, 0), new(CityPlan.Inside, 0.04f, CityPlan.Inside), Paint.Path);
        Frame(site);
        Stairs(site);
        site.Ramp("Ramp", rampFoot + new Vector3(0, 0, 6), new(4, Storey, 12), Paint.Wood, 0);
        site.Box("Ramp landing", rampFoot + new Vector3(-2, Storey - 0.3f, 13.5f), new(8, 0.3f, 3), Paint.Wood);
        Pipe(site);
        Clutter(site);
        Scaffold(site);
        JumpPad.Add(site, jumpPadFoot, scaffoldFoot + new Vector3(0, ScaffoldHeight, 0));
        Lift.Add(site, liftFoot + new Vector3(0, 0.2f, 0), new(5.6f, 4), 0, Storey - 0.2f, Storey * 2 - 0.2f, Storey * Floors - 0.2f);
        Cranes.Tower(site, new(23, 0, 23), yaw: 235);
        return new(site, Places.BuildingSite, new(-14.5f, 0, -CityPlan.Footway), 0,
            new(-4, 0, -4), new(5, 0, 3), new(-6, Storey, -6), new(6, Storey, -6), new(-6, 0, 6), new(0, 0, 14));
    }

    static void Scaffold(Site site)
    {
        const float width = 4.4f;
        for (var level = 1; level <= 2; level++)
            site.Box("Planks", scaffoldFoot + new Vector3(0, ScaffoldHeight / 2 * level - 0.12f, 0), new(width, 0.12f, width), Paint.Wood);
        foreach (var x in new[] { -1, 1 })
            foreach (var z in new[] { -1, 1 })
                site.Box("Pipe", scaffoldFoot + new Vector3(x, 0, z) * (width / 2 - 0.1f), new(0.12f, ScaffoldHeight - 0.12f, 0.12f),
                    Paint.Steel);
        // a rail on the far side, for those who come in fast
        foreach (var height in new[] { 0.5f, 1 })
            site.Box("Rail", scaffoldFoot + new Vector3(0, ScaffoldHeight + height, width / 2 - 0.05f), new(width, 0.07f, 0.07f),
                Paint.Signal);
    }

    static void Frame(Site site)
    {
        for (var floor = 1; floor <= Floors; floor++)
        {
            site.Box("Floor", new(0, floor * Storey - 0.3f, 0), new(Width, 0.3f, Depth), Paint.Concrete);
            for (var x = -1; x <= 1; x++)
                for (var z = -1; z <= 1; z++)
                    site.Box("Column", new(x * (Width / 2 - 0.6f), (floor - 1) * Storey, z * (Depth / 2 - 0.6f)),
                        new(0.6f, Storey - 0.3f, 0.6f), Paint.Concrete * 0.92f);
        }
        for (var x = -1; x <= 1; x++)
            site.Box("Girder", new(x * (Width / 2 - 0.6f), Floors * Storey, 0), new(0.35f, 3.5f, 0.35f), Paint.Steel);
        site.Box("Girder", new(0, Floors * Storey + 3.5f, 0), new(Width, 0.4f, 0.4f), Paint.Signal);
    }

    /// <summary>Steps of 0.2 m up to the first floor.</summary>
    static void Stairs(Site site)
    {
        const int steps = (int)(Storey / 0.2f);
        for (var i = 0; i < steps; i++)
            site.Box("Step", stairsFoot + new Vector3(0, 0, -i * 0.32f), new(2.6f, 0.2f * (i + 1), 0.34f), Paint.Concrete);
        site.Box("Landing", stairsFoot + new Vector3(1.9f, Storey - 0.3f, -steps * 0.32f - 1.3f), new(6.4f, 0.3f, 2.6f), Paint.Concrete);
    }

    /// <summary>Too low to stand in.</summary>
    static void Pipe(Site site)
    {
        const float inside = 1.5f, length = 9;
        foreach (var side in new[] { -1, 1 })
            site.Box("Pipe", pipeEntry + new Vector3(length / 2, 0, side * 1.05f), new(length, inside, 0.3f), Paint.Concrete);
        site.Box("Pipe", pipeEntry + new Vector3(length / 2, inside, 0), new(length, 0.35f, 2.4f), Paint.Concrete);
    }

    static void Clutter(Site site)
    {
        var dice = new System.Random(3);
        for (var i = 0; i < 7; i++)
            site.Box("Crate", new(4 + i % 4 * 1.5f, i / 4 * 1.2f, -16 + i / 4 * 0.3f), new(1.2f, 1.2f, 1.2f),
                Paint.Wood * (0.9f + dice.NextSingle() * 0.2f), dice.Next(-8, 8));
        for (var i = 0; i < 5; i++)
            site.Box("Planks", new(10, i * 0.12f, 20), new(4, 0.1f, 1.4f), Paint.Wood * (0.95f + i % 2 * 0.1f), i * 3);
        for (var i = 0; i < 8; i++) site.Put(Props.Cone, new(-24 + i * 6.5f, 0.02f, 25), dice.Next(90));
    }
}
