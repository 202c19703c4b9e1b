/*
 * Defines build, size and paint for the hero, three enemies and four passers-by. Each look gives
 * Look a function that turns one Spot of the resting body into one colour; Look.Texture hands it
 * to Painter.Paint when the texture is first asked for. A paint function starts a Brush with a
 * base colour, tests which part the spot is on, lays strokes over one another and returns b.Color,
 * so the order of strokes decides what stays visible. Fill takes a measure that is positive inside
 * the shape, Line one that is zero along the stroke. Look.Prepare may paint several looks at once,
 * so these functions keep their working state in locals.
 */
namespace Game.Humanoid;

/// <summary>Everybody's clothes. Each has a colour and an outline of its own, to be known from across a street.</summary>
public static class Looks
{
    static Color Hex(int rgb) => Color.Hex(rgb);

    /// <summary>
    /// Skin tones are shared between looks: a change to fair reaches Brute, Clerk and Lady, and one
    /// to tan reaches Hero and Thug.
    /// </summary>
    static readonly Color fair = Hex(0xe8b693), tan = Hex(0xc98d63), brown = Hex(0x8d5a3b), dark = Hex(0x5f3b28), rosy = Hex(0xb96a5e);

    /// <summary>
    /// The size 1.03 makes him about 1.85 m tall, as 1 stands for 1.8 m.
    /// </summary>
    public static readonly Look Hero = new("Hero", new Build(), 1.03f, spot =>
    {
        Color teal = Hex(0x12808a), night = Hex(0x15233a), amber = Hex(0xffb021);
        // Teal is the ground colour: whatever no later stroke covers keeps it.
        var b = new Brush(spot, teal);
        // Two dark flanks narrow the waist; an arrow over the chest points to the belt.
        if (b.Trunk)
        {
            // The edge lies at 0.098 while b.Y is between 1.12 and 1.24, and moves outwards above
            // and below: 0.188 at 1.34, 0.123 at 1.02.
            b.Fill(night, b.X - (0.098f + 0.9f * MathF.Max(0, b.Y - 1.24f) + 0.25f * MathF.Max(0, 1.12f - b.Y)));
            // Zero along a slope: in front it starts at b.Y 1.285 and reaches about 1.43 at b.X
            // 0.15; elsewhere it starts higher, at 1.33.
            var arrow = b.Y - (b.Front ? 1.285f : 1.33f) - 0.95f * b.X;
            // Outside the limits the distance becomes 1, far more than the width of the stroke, so
            // no line is drawn there.
            b.Line(amber, b.X < 0.15f && b.Y < 1.445f ? arrow : 1, 0.034f);
            b.Line(amber, b.Y - 1.022f, 0.034f);
            // The smaller of two distances is positive only where both are, which makes a
            // rectangle: the buckle, centred on the belt line at 1.022.
            if (b.Front) b.Fill(Hex(0xfff0c8), MathF.Min(0.030f - b.X, 0.021f - MathF.Abs(b.Y - 1.022f)));
        }
        if (b.Arm)
        {
            // A band around 0.13, from 0.118 to 0.142.
            b.Fill(night, 0.012f - MathF.Abs(b.Down - 0.13f));
            b.Fill(night, b.Down - 0.365f);
            // Follows the edge of the fill above and has to come after it, or the glove would
            // cover half the trim.
            b.Line(amber, b.Down - 0.365f, 0.020f);
        }
        if (b.Leg)
        {
            b.Fill(night, b.X - 0.146f + 0.055f * MathF.Max(0, 0.92f - b.Y));
            // The top of the boot rises with b.Z: 0.335 at zero or less, 0.362 at 0.06.
            var boot = 0.335f + 0.45f * MathF.Max(0, b.Z) - b.Y;
            b.Fill(night, boot);
            b.Line(amber, boot, 0.020f);
        }
        if (b.Hand || b.Foot) b.Color = night;
        if (b.Head)
        {
            // The cowl leaves mouth and chin free; the eyes are white lenses.
            var open = MathF.Min(1.648f - 0.35f * b.X - b.Y, MathF.Min(0.058f - b.X, b.Z - 0.010f));
            // The face is worked out only where the opening can show it; spots more than 0.01
            // outside its edge skip that work.
            if (open > -0.01f)
            {
                // The face goes on a second brush so that only its colour inside the opening
                // reaches the cowl. This needs the assignment to copy the brush; otherwise Face
                // would paint over the cowl as well.
                var face = b;
                face.Face(tan, Hex(0x2a1a14), Hex(0x3a6b8c), rosy);
                b.Fill(face.Color, open);
            }
            b.Line(night, open, 0.0055f);
            // The dark oval is the larger and goes first, so a rim of it stays visible around the
            // white lens.
            b.Fill(night, b.Oval(0.036f, 1.683f, 0.0285f, 0.0165f, 16));
            b.Fill(Hex(0xf4fbff), b.Oval(0.0355f, 1.682f, 0.0215f, 0.0098f, 16));
            b.Line(amber, b.Front ? b.Y - 1.722f - 0.9f * b.X : 1, 0.0085f);
            // The opening has no lower limit of its own, so this last fill closes it below 1.56.
            b.Fill(night, 1.56f - b.Y);
        }
        return b.Color;
    });

    // ---- enemies: lean, heavy, armoured

    public static readonly Look Thug = new("Thug", new Build
    {
        Muscle = 0.2f, Chest = 1.03f, Waist = 1.06f, Arms = 0.98f, Trousers = 0.014f, Clothes = Clothes.Hood
    }, 0.99f, spot =>
    {
        Color red = Hex(0xa8232b), jeans = Hex(0x39424f), white = Hex(0xe9e6df);
        var b = new Brush(spot, red);
        if (b.Trunk)
        {
            b.Fill(jeans, 0.985f - b.Y);
            b.Line(red * 0.7f, b.Y - 0.995f, 0.022f);
            // The zip runs only up the front above 1; elsewhere the distance 1 keeps it away.
            b.Line(red * 0.6f, b.Front && b.Y > 1 ? b.X : 1, 0.006f);
        }
        if (b.Arm) b.Fill(red * 0.7f, b.Down - 0.505f);
        if (b.Hand) b.Color = tan;
        if (b.Leg) b.Color = jeans;
        if (b.Foot)
        {
            b.Color = white;
            // Colours the lowest 0.020 of the shoe as a sole. Spots whose normal points clearly
            // upwards get -1 and stay white.
            b.Fill(red, b.Spot.Normal.Y < 0.3f ? 0.020f - b.Y : -1);
        }
        if (b.Spot.Part == BodyPart.Cap) b.Color = red * 0.85f;
        if (b.Head)
        {
            // The face is painted whole first; scarf and hood then cover what they hide.
            b.Face(tan, Hex(0x1b1412), Hex(0x2c1b12), rosy);
            // A scarf over nose and mouth.
            b.Fill(Hex(0x22242c), 1.660f - b.Y);
            b.Line(white, b.Y - 1.650f, 0.004f);
            // From afar the hood is no more than paint.
            b.Fill(red * 0.85f, MathF.Max(b.Y - 1.735f, MathF.Max(b.X - 0.064f, -0.02f - b.Z)));
        }
        return b.Color;
    });

    public static readonly Look Brute = new("Brute", new Build
    {
        Shoulders = 1.28f, Chest = 1.26f, Waist = 1.30f, Hips = 1.12f, Neck = 1.32f, Arms = 1.34f, Hands = 1.25f,
        Legs = 1.16f, Feet = 1.12f,
        Muscle = 1.6f, Belly = 0.02f, Head = 0.98f, Clothes = Clothes.Pads | Clothes.Belt
    }, 1.14f, spot =>
    {
        Color olive = Hex(0x4f5b2e), steel = Hex(0x8f979c), hazard = Hex(0xf08a1c);
        var b = new Brush(spot, fair * 0.95f);
        if (b.Trunk)
        {
            // The bare skin is the ground colour, and the shirt covers it up to 1.46, a little
            // lower as b.X grows.
            b.Fill(olive, 1.46f - b.Y - 0.1f * b.X);
            b.Fill(Hex(0x2b2c2a), 1.0f - b.Y);
            b.Line(hazard, b.Y - 1.23f, 0.05f);
        }
        if (b.Arm) b.Fill(Hex(0x2b2c2a), b.Down - 0.40f);
        if (b.Arm) b.Line(hazard, b.Down - 0.40f, 0.02f);
        if (b.Hand) b.Color = Hex(0x2b2c2a);
        // Boots and trousers share one test: a foot, or a leg below 0.30, gets the darker colour.
        if (b.Leg || b.Foot) b.Color = b.Foot || b.Y < 0.30f ? Hex(0x1f1c1a) : Hex(0x2b2c2a);
        if (b.Spot.Part == BodyPart.Armour) b.Color = steel;
        if (b.Spot.Part == BodyPart.Pack) b.Color = hazard;
        if (b.Head)
        {
            b.Face(fair * 0.95f, Hex(0x3a2a20), Hex(0x4a5a4a), rosy * 0.9f, 0.3f);
            // Shaved, but for a strip that begins in a point.
            var strip = b.Front ? Math.Clamp(0.5f * (b.Y - 1.742f), 0, 0.022f) : 0.022f;
            // Paints skin over the hair beside the strip, but only above a hairline that drops
            // from 1.712 to 1.655 and 1.60 as b.Z falls. In front the strip grows from nothing at
            // 1.742 to its full 0.022 at 1.786.
            b.Fill(fair * 0.95f, MathF.Min(b.X - strip, b.Y - (b.Z > 0.03f ? 1.712f : b.Z > -0.008f ? 1.655f : 1.60f)));
        }
        return b.Color;
    });

    public static readonly Look Trooper = new("Trooper", new Build
    {
        Muscle = 0.4f, Chest = 1.04f, Neck = 1.05f, Clothes = Clothes.Helmet | Clothes.Vest | Clothes.Pads | Clothes.Pack
    }, 1.02f, spot =>
    {
        Color black = Hex(0x23252d), grey = Hex(0xc3c8d2), glow = Hex(0xb45cff);
        var b = new Brush(spot, black);
        if (b.Trunk)
        {
            // The breastplate is bounded by three edges at once: a lower one rising from 1.20, an
            // upper one at 1.452 and a side at 0.150.
            b.Fill(grey, MathF.Min(MathF.Min(b.Y - 1.20f - 0.25f * b.X, 1.452f - b.Y), 0.150f - b.X));
            b.Line(glow, b.Front && b.Y is > 1.28f and < 1.40f ? b.X - 0.045f : 1, 0.010f);
            b.Line(grey * 0.7f, b.Y - 1.02f, 0.03f);
        }
        if (b.Arm)
        {
            b.Line(glow, b.Down - 0.21f, 0.012f);
            b.Fill(grey, 0.055f - MathF.Abs(b.Down - 0.40f));
        }
        if (b.Leg)
        {
            b.Line(glow, b.Y - 0.62f, 0.012f);
            // The shin plate reaches from 0.19 to 0.39.
            b.Fill(grey, 0.10f - MathF.Abs(b.Y - 0.29f));
        }
        if (b.Foot) b.Color = Hex(0x15161b);
        if (b.Spot.Part == BodyPart.Armour) b.Color = grey;
        if (b.Spot.Part == BodyPart.Pack) b.Color = Hex(0x3a3d49);
        if (b.Head)
        {
            // The helmet hides the face, so Face is not called. The black visor comes before the
            // glow, which is narrower in height and stops earlier in b.Z, leaving a dark frame.
            b.Fill(grey, b.Y - 1.590f);
            b.Fill(black, MathF.Min(0.024f - MathF.Abs(b.Y - 1.685f), b.Z + 0.012f));
            b.Fill(glow, MathF.Min(0.009f - MathF.Abs(b.Y - 1.685f), b.Z - 0.004f));
            b.Line(black, b.Z < 0.03f || b.Y > 1.64f ? 1 : b.X - 0.022f, 0.004f);
        }
        return b.Color;
    });

    // ---- passers-by

    public static readonly Look Jogger = new("Jogger", new Build
    {
        Shoulders = 0.88f, Chest = 0.90f, Waist = 0.92f, Hips = 1.03f, Neck = 0.84f, Arms = 0.80f, Hands = 0.90f,
        Legs = 0.94f, Feet = 0.92f,
        Muscle = 0.25f, Bust = 0.022f, Hair = 0.010f, Clothes = Clothes.Tail
    }, 0.94f, spot =>
    {
        Color pink = Hex(0xff4f8b), black = Hex(0x24262e);
        var b = new Brush(spot, brown);
        if (b.Trunk)
        {
            // The top ends at 1.12 and the leggings begin at 1.07, so a strip of skin stays bare
            // between them.
            b.Fill(pink, MathF.Min(1.47f - b.Y, b.Y - 1.12f));
            b.Fill(black, 1.07f - b.Y);
            b.Line(pink, b.Y - 1.06f, 0.02f);
        }
        if (b.Leg)
        {
            b.Color = black;
            // Normal and place have the same sign in X on the outer side of either leg: 0.9 with
            // 0.1, or -0.9 with -0.1. The inner sides give a negative product and get no stripe.
            b.Line(pink, b.Spot.Normal.X * b.Spot.Place.X > 0 ? b.Z : 1, 0.014f);
            b.Fill(brown, 0.20f - b.Y);
        }
        if (b.Foot)
        {
            b.Color = Hex(0xf5f5f5);
            b.Fill(pink, b.Spot.Normal.Y < 0.3f ? 0.020f - b.Y : -1);
        }
        if (b.Spot.Part == BodyPart.Hair) b.Color = Hex(0x1d1411);
        if (b.Head) b.Face(brown, Hex(0x1d1411), Hex(0x2c1a10), Hex(0x9c4a48));
        return b.Color;
    });

    public static readonly Look Clerk = new("Clerk", new Build
    {
        Shoulders = 0.96f, Chest = 0.97f, Waist = 1.10f, Arms = 0.88f, Neck = 0.92f, Muscle = 0.1f, Hair = 0.012f, Trousers = 0.013f
    }, 1.0f, spot =>
    {
        Color shirt = Hex(0xf3f4f6), trousers = Hex(0x2f5d9e), tie = Hex(0xd1362f);
        var b = new Brush(spot, shirt);
        if (b.Trunk)
        {
            b.Fill(trousers, 1.02f - b.Y);
            b.Line(Hex(0x4a2d1c), b.Y - 1.025f, 0.03f);
            // The collar is open in front, where skin starts at 1.500 and rises with b.X;
            // elsewhere it starts at 1.530.
            b.Fill(fair, b.Y - (b.Front ? 1.500f + 0.5f * b.X : 1.530f));
            // The tie widens downwards: its half width is 0.013 at 1.46 and about 0.032 at its
            // lower end, 1.09. The top passes the collar's edge by 0.002, so no skin shows between
            // them.
            if (b.Front) b.Fill(tie, MathF.Min(MathF.Min(0.013f + 0.05f * (1.46f - b.Y) - b.X, b.Y - 1.09f), 1.502f - b.Y));
        }
        if (b.Hand) b.Color = fair;
        if (b.Leg) b.Color = trousers;
        if (b.Foot) b.Color = Hex(0x4a2d1c);
        if (b.Head) b.Face(fair, Hex(0x6b4024), Hex(0x4a6f8a), rosy);
        return b.Color;
    });

    public static readonly Look Lady = new("Lady", new Build
    {
        Shoulders = 0.87f, Chest = 0.91f, Waist = 0.90f, Hips = 1.04f, Neck = 0.84f, Arms = 0.82f, Hands = 0.90f,
        Legs = 0.92f, Feet = 0.92f,
        Muscle = 0.1f, Bust = 0.022f, Hair = 0.012f, HairLength = 0.8f, Skirt = 0.50f, Flare = 0.09f
    }, 0.95f, spot =>
    {
        Color yellow = Hex(0xffd23c), boots = Hex(0x7a3b1e);
        var b = new Brush(spot, yellow);
        if (b.Trunk)
        {
            b.Line(boots, b.Y - 1.06f, 0.03f);
            // The neckline comes after the yellow ground: skin above 1.47, a little higher as b.X
            // grows.
            b.Fill(fair, b.Y - 1.47f - 0.2f * b.X);
        }
        if (b.Hand) b.Color = fair;
        if (b.Leg)
        {
            b.Color = Hex(0x3b2a3c);
            b.Fill(boots, 0.36f - b.Y);
        }
        if (b.Foot) b.Color = boots;
        if (b.Spot.Part == BodyPart.Hair) b.Color = Hex(0xa8441c);
        if (b.Head) b.Face(fair, Hex(0xa8441c), Hex(0x3e7a55), Hex(0xc74a4f));
        return b.Color;
    });

    public static readonly Look Grandpa = new("Grandpa", new Build
    {
        Shoulders = 0.93f, Chest = 1.06f, Waist = 1.28f, Hips = 1.10f, Arms = 0.90f, Neck = 0.98f, Muscle = 0, Belly = 0.06f, Hair = 0.005f,
        Trousers = 0.016f,
        Clothes = Clothes.Cap
    }, 0.96f, spot =>
    {
        Color coat = Hex(0x2f8a4c), cap = Hex(0xb58a55);
        var b = new Brush(spot, coat);
        if (b.Trunk && b.Front)
        {
            // The coat opens in a V above 1.22: half width 0.02 up to 1.28, then wider, 0.062 at
            // 1.40. Below 1.28 the next line draws the closed seam.
            b.Fill(Hex(0xe8dfcc), MathF.Min(0.02f + 0.35f * MathF.Max(0, b.Y - 1.28f) - b.X, b.Y - 1.22f));
            b.Line(coat * 0.6f, b.Y < 1.28f ? b.X : 1, 0.006f);
        }
        if (b.Hand) b.Color = dark;
        // Follows the front details, so trousers win over the coat's seam below 0.955.
        if (b.Trunk) b.Fill(Hex(0x8c7a63), 0.955f - b.Y);
        if (b.Trunk) b.Line(coat * 0.6f, b.Y - 0.960f, 0.014f);
        if (b.Leg) b.Color = Hex(0x8c7a63);
        if (b.Foot) b.Color = Hex(0x3b2a1f);
        if (b.Spot.Part == BodyPart.Cap) b.Color = cap;
        if (b.Head)
        {
            b.Face(dark, Hex(0xc6c4be), Hex(0x2a1a10), Hex(0x7d4640), 0.95f);
        }
        return b.Color;
    });

    /// <summary>
    /// Static fields are set in the order they are written, so these arrays must stay below the
    /// looks they hold, and All below the other two; further up they would collect nulls.
    /// </summary>
    public static readonly Look[] Enemies = [Thug, Brute, Trooper];
    public static readonly Look[] PassersBy = [Jogger, Clerk, Lady, Grandpa];
    public static readonly Look[] All = [Hero, .. Enemies, .. PassersBy];
}
