using static Game.City.CityPlan;

namespace Game.City;

/// <summary>Where the city ends: a last pavement, a bound behind the last houses, and a town beyond that is only to be looked at.</summary>
static class Outskirts
{
    /// <summary>From the city's middle to its bound in the north, east and west.</summary>
    public const float Reach = Rim + Pavement + OuterDepth;
    public const float Ceiling = 320;
    public const string BoundName = "Edge of the city";
    const float Shore = -Rim - QuayWidth, Far = 1400;

    static readonly Mesh hill = new MeshBuilder().Ball(Vector3.Zero, Vector3.One, 16).Build("Hill");

    public static void Build(Site site)
    {
        const float width = Reach - Rim;
        site.Box("Pavement", new(0, Kerb - 1, Rim + width / 2), new(Reach * 2, 1, width), Paint.Pavement);
        site.Box("Country", new(0, -7, (Reach + Far) / 2), new(Reach * 2, 7, Far - Reach), Paint.Lawn * 0.9f, solid: false);
        foreach (var side in new[] { -1, 1 })
        {
            site.Box("Pavement", new(side * (Rim + width / 2), Kerb - 1, 0), new(width, 1, Rim * 2), Paint.Pavement);
            site.Box("Country", new(side * (Reach + Far) / 2, -7, (Shore + Far) / 2), new(Far - Reach, 7, Far - Shore), Paint.Lawn * 0.9f,
                solid: false);
        }
        Bounds(site);
        Skyline(site);
        Hills(site);
    }

    /// <summary>Thick, so that nothing is fast enough to pass through.</summary>
    static void Bounds(Site site)
    {
        const float thick = 20, span = (Reach + Quay.Buoys + thick) * 2;
        for (var side = 0; side < 4; side++)
        {
            var away = side == 2 ? Quay.Buoys - Shore : Reach;
            Bound(Maths.Yawed(new(0, -thick, away + thick / 2), side * 90), new(span, Ceiling + thick, thick), side * 90);
        }
        Bound(new(0, Ceiling, 0), new(span, thick, span), 0);

        void Bound(Vector3 foot, Vector3 size, float yaw) => site.Bulk(BoundName, foot, size, yaw).Layer = Layers.IgnoreRaycast;
    }

    static void Skyline(Site site)
    {
        const float spacing = 46;
        var dice = new System.Random(11);
        for (var x = -12; x <= 12; x++)
            for (var z = -5; z <= 12; z++)
            {
                var foot = new Vector3(x * spacing + dice.Next(-6, 7), 0, z * spacing + dice.Next(-6, 7));
                var beyond = MathF.Max(MathF.Abs(foot.X), foot.Z) - Reach;
                if (beyond < 24 || dice.Next(400) < beyond - 40) continue;
                var tall = dice.Next(x > 0 ? 4 : 9) == 0;
                var size = new Vector3(dice.Next(20, 34), tall ? dice.Next(55, 125) : dice.Next(14, 40), dice.Next(20, 34));
                var wall = dice.Pick(tall ? Paint.Towers : dice.Next(2) == 0 ? Paint.Brick : Paint.Plaster);
                site.Box("Skyline", foot, size, Paint.Facade(wall, new(3, 3.4f), new(tall ? 0.8f : 0.5f, 0.55f)), solid: false);
                site.Box("Skyline", foot + Vector3.Up * size.Y, new(size.X * 0.6f, tall ? 7 : 2, size.Z * 0.6f), wall * 0.8f, solid: false);
            }
    }

    /// <summary>They ring the land, and rise out of the sea as islands.</summary>
    static void Hills(Site site)
    {
        var dice = new System.Random(6);
        for (var yaw = -110; yaw <= 110; yaw += 14)
            site.Decor(hill, Maths.Yawed(new(0, -20, 760 + dice.Next(60)), yaw), yaw, Paint.Lawn * 0.8f, new(190, dice.Next(70, 130), 130));
        site.Decor(hill, new(-260, -12, -760), 20, Paint.Lawn * 0.8f, new(170, 48, 70));
        site.Decor(hill, new(190, -8, -680), -30, Paint.Lawn * 0.8f, new(80, 26, 45));
    }
}
