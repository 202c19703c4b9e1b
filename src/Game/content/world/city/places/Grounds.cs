namespace Game.City;

/// <summary>What the places with open ground have in common: a border around it, with a gate in the middle of each side.</summary>
static class Grounds
{
    /// <summary>From the middle to the middle of the border, and to its outer edge.</summary>
    public const float Border = (Places.OpenGround + Edge) / 2, Edge = CityPlan.Inside / 2;
    public const float GateWidth = 12;

    /// <summary>A point of the border: sides count clockwise from the north, and so does the way along them.</summary>
    public static Vector3 On(int side, float along, float away = Border, float up = 0) => Maths.Yawed(new(along, up, away), side * 90);

    /// <summary>A wall along the pavement to either side of the gate, under a coping.</summary>
    public static void Wall(Site site, int side, float height, Color wall, Color coping)
    {
        const float thick = 0.5f, length = Edge - GateWidth / 2;
        foreach (var half in new[] { -1, 1 })
        {
            // one end stops short, where the next side's wall comes in
            var (along, shortened) = (half * (Edge - length / 2), half > 0 ? thick : 0);
            site.Box("Wall", On(side, along - shortened / 2, Edge - thick / 2), new(length - shortened, height, thick), wall, side * 90);
            site.Box("Coping", On(side, along, Edge - thick / 2, height), new(length + 0.2f, 0.15f + side % 2 * 0.01f, thick + 0.3f),
                coping,
                side * 90, solid: false);
        }
    }

    /// <summary>Two posts and the place's name above the southern gate.</summary>
    public static void Gate(Site site, Place place, Color color)
    {
        foreach (var half in new[] { -1, 1 })
            site.Box("Gatepost", On(2, half * GateWidth / 2, Edge - 0.3f), new(0.7f, 6.6f, 0.7f), color * 0.8f);
        site.Sign(place.Name.ToUpperInvariant(), On(2, 0, Edge - 0.3f, 5), new(GateWidth, 1.5f), 180, color);
    }

    /// <summary>A building that fills the depth of the border, under a flat roof.</summary>
    public static void Wing(Site site, int side, float along, Vector2 size, Material walls, Color roof)
    {
        const float depth = Edge - Places.OpenGround - 0.4f;
        site.Box("House", On(side, along), new(size.X, size.Y, depth), walls, side * 90);
        site.Box("Roof", On(side, along, up: size.Y), new(size.X + 0.4f, 0.35f, depth + 0.4f), roof, side * 90);
    }
}
