namespace Game.Content;

/// <summary>
/// Those who are neither red, olive nor grey: yellow and thin, white with a cap, violet in a robe, striped with a pack,
/// orange with a white beard; and the hero's friends.
/// </summary>
public static class EnemyLooks
{
    static readonly Color skin = Color.Hex(0xD9A277), lips = Color.Hex(0xB96A5E), black = Color.Hex(0x1C1D24);

    /// <summary>What an adept throws.</summary>
    public static readonly Color Bolt = Color.Hex(0xFF3D7F);

    public static readonly Look Blade = new("Blade", new Build
    {
        Shoulders = 0.92f, Chest = 0.9f, Waist = 0.88f, Neck = 0.86f, Arms = 0.84f, Legs = 0.92f, Muscle = 0.7f, Hair = 0.01f,
        Clothes = Clothes.Tail
    }, 0.96f, spot =>
    {
        var yellow = Color.Hex(0xE8E020);
        var b = new Brush(spot, yellow);
        if (b.Trunk) b.Line(black, b.Y - 1.24f - 1.1f * b.Spot.Place.X, 0.07f);
        if (b.Trunk) b.Line(black, b.Y - 1.02f, 0.06f);
        if (b.Arm) b.Fill(black, b.Down - 0.3f);
        if (b.Leg) b.Fill(black, 0.5f - b.Y);
        if (b.Hand || b.Foot || b.Spot.Part == BodyPart.Hair) b.Color = black;
        if (!b.Head) return b.Color;
        b.Face(skin, black, black, lips);
        b.Fill(black, 1.66f - b.Y);
        b.Line(yellow, b.Y - 1.722f, 0.02f);
        return b.Color;
    });

    public static readonly Look Gunman = new("Gunman", new Build
    {
        Muscle = 0.1f, Chest = 1.06f, Waist = 1.1f, Trousers = 0.016f, Clothes = Clothes.Cap | Clothes.Belt
    }, 1, spot =>
    {
        Color suit = Color.Hex(0xF1EDE2), leather = Color.Hex(0x6B2A1E);
        var b = new Brush(spot, suit);
        if (b.Trunk) b.Line(leather, b.X - 0.11f, b.Y > 1.04f ? 0.035f : 0);
        if (b.Trunk && b.Front) b.Fill(black, MathF.Min(0.3f * (b.Y - 1.18f) - b.X, b.Y - 1.18f));
        if (b.Hand || b.Spot.Part == BodyPart.Cap) b.Color = black;
        if (b.Foot || b.Spot.Part is BodyPart.Pack or BodyPart.Armour) b.Color = leather;
        if (!b.Head) return b.Color;
        b.Face(skin, black, black, lips, beard: 0.6f);
        b.Fill(black, b.Oval(0.033f, 1.681f, 0.031f, 0.017f));
        return b.Color;
    });

    public static readonly Look Adept = new("Adept", new Build
    {
        Muscle = 0, Waist = 0.96f, Arms = 1.05f, Skirt = 0.62f, Flare = 0.12f, Clothes = Clothes.Hood
    }, 1.06f, spot =>
    {
        Color violet = Color.Hex(0x6226B8), glow = Color.Hex(0x6CFFE0);
        var b = new Brush(spot, violet);
        if (b.Trunk) b.Line(glow, new Vector2(b.X, b.Y - 1.32f).Length() - 0.07f, 0.016f);
        if (b.Trunk) b.Line(glow, b.Y - 1.04f, 0.03f);
        if (b.Arm) b.Line(glow, b.Down - 0.48f, 0.025f);
        if (b.Hand) b.Color = glow;
        if (b.Foot || IsBelowRobe(b)) b.Color = violet * 0.5f;
        if (!b.Head) return b.Color;
        b.Color = black;
        b.Fill(glow, b.Oval(0.033f, 1.681f, 0.017f, 0.007f, 14));
        b.Fill(violet, MathF.Max(b.Y - 1.735f, MathF.Max(b.X - 0.064f, -0.02f - b.Z)));
        return b.Color;
    });

    public static readonly Look Thief = new("Thief", new Build
    {
        Shoulders = 0.94f, Arms = 0.9f, Muscle = 0.3f, Trousers = 0.01f, Clothes = Clothes.Cap | Clothes.Pack
    }, 0.93f, spot =>
    {
        var b = new Brush(spot, black);
        if (b.Trunk && b.Y > 1.02f) b.Line(Color.White, b.Y % 0.12f - 0.06f, 0.055f);
        if (b.Arm) b.Line(Color.White, b.Down % 0.12f - 0.06f, 0.055f);
        if (b.Spot.Part == BodyPart.Pack) b.Color = Color.Hex(0xB58A4A);
        if (!b.Head) return b.Color;
        b.Face(skin, black, black, lips);
        b.Line(black, b.Y - 1.683f, 0.04f);
        b.Fill(Color.White, b.Oval(0.033f, 1.681f, 0.013f, 0.007f));
        return b.Color;
    });

    public static readonly Look Conjurer = new("Conjurer", new Build
    {
        Muscle = 0, Belly = 0.03f, Hair = 0.015f, HairLength = 1, Skirt = 0.55f, Flare = 0.12f
    }, 1.02f, spot =>
    {
        Color orange = Color.Hex(0xF07818), white = Color.Hex(0xF1EDE2);
        var b = new Brush(spot, orange);
        if (b.Trunk) b.Line(black, b.Y - 1.04f, 0.06f);
        if (b.Trunk && b.Front) b.Fill(white, MathF.Min(0.3f * (b.Y - 1.25f) - b.X, b.Y - 1.25f));
        if (b.Hand) b.Color = skin;
        if (b.Foot || IsBelowRobe(b)) b.Color = black;
        if (b.Spot.Part == BodyPart.Hair) b.Color = white;
        if (b.Head) b.Face(skin, white, black, lips, beard: 1);
        return b.Color;
    });

    /// <summary>A thigh has the robe's colour: it may come through when its wearer sprints.</summary>
    static bool IsBelowRobe(Brush b) => b.Leg && b.Y < 0.58f;

    public static readonly Look Companion = new("Companion", new Build { Muscle = 0.6f, Trousers = 0.02f, Hair = 0.01f }, 0.99f, spot =>
    {
        Color blue = Color.Hex(0x2F7DE1), amber = Color.Hex(0xFFB021);
        var b = new Brush(spot, blue);
        if (b.Trunk && b.Front) b.Fill(skin, MathF.Min(0.35f * (b.Y - 1.3f) - b.X, b.Y - 1.3f));
        if (b.Trunk) b.Line(amber, b.Y - 1.02f, 0.05f);
        if (b.Arm) b.Fill(skin, b.Down - 0.3f);
        if (b.Hand || b.Foot) b.Color = skin;
        if (!b.Head) return b.Color;
        b.Face(skin, black, black, lips);
        b.Line(amber, b.Y - 1.725f, 0.02f);
        return b.Color;
    });
}
