/*
 * Builds the looks of two city people, each from a name, a Build of body proportions, one more
 * number and a painter. The painter is a lambda that takes a spot on the body and returns its
 * colour. It starts a Brush with the jacket colour, then goes through tests by body part, and a
 * colour assigned later replaces an earlier one, so the order of the tests counts. Both looks are
 * static and readonly, made once and shared by their users.
 */
namespace Game.Content;

/// <summary>Those in the city who have a name.</summary>
public static class CityLooks
{
    /// <summary>A red scarf, a grey jacket, and a bag full of letters.</summary>
    public static readonly Look Courier = new("Courier", new Build
    {
        Shoulders = 0.88f, Chest = 0.91f, Waist = 0.92f, Hips = 1.02f, Neck = 0.86f, Arms = 0.84f, Hands = 0.9f, Legs = 0.93f, Feet = 0.94f,
        Muscle = 0.3f, Bust = 0.018f, Hair = 0.012f, Trousers = 0.008f, Clothes = Clothes.Tail | Clothes.Pack | Clothes.Pads,
    }, 0.95f, spot =>
    {
        Color jacket = Color.Hex(0x4A5568), scarf = Color.Hex(0xE0443A), skin = Color.Hex(0xB97F57), hair = Color.Hex(0x23181A);
        var b = new Brush(spot, jacket);
        if (b.Trunk)
        {
            b.Fill(scarf, b.Y - 1.42f);
            b.Line(scarf, b.Y - 1.03f, 0.035f);
        }
        // The amount is above zero only while Down lies between 0.10 and 0.14: 0.12 gives 0.02,
        // but 0.15 gives -0.01. That limits the scarf colour to a narrow band on the arm.
        if (b.Arm) b.Fill(scarf, 0.02f - MathF.Abs(b.Down - 0.12f));
        if (b.Hand) b.Color = skin;
        if (b.Leg) b.Color = Color.Hex(0x2B3140);
        if (b.Foot || b.Spot.Part == BodyPart.Armour) b.Color = scarf;
        if (b.Spot.Part == BodyPart.Pack) b.Color = Color.Hex(0xB58A4A);
        if (b.Spot.Part == BodyPart.Hair) b.Color = hair;
        if (b.Head) b.Face(skin, hair, Color.Hex(0x3E7A55), Color.Hex(0x9C4A48));
        return b.Color;
    });

    /// <summary>A plum jacket over a cream blouse, grey hair, and a golden belt.</summary>
    public static readonly Look Curator = new("Curator", new Build
    {
        Shoulders = 0.88f, Chest = 0.93f, Waist = 0.98f, Hips = 1.06f, Neck = 0.86f, Arms = 0.84f, Hands = 0.88f, Legs = 0.95f, Feet =
            0.92f,
        Muscle = 0.05f, Bust = 0.02f, Hair = 0.018f, Skirt = 0.62f, Flare = 0.05f, Clothes = Clothes.Tail,
    }, 0.94f, spot =>
    {
        Color jacket = Color.Hex(0x6B2F55), blouse = Color.Hex(0xEFE6D2), skin = Color.Hex(0xE0AC8C), hair = Color.Hex(0xC9CBD0);
        var b = new Brush(spot, jacket);
        // The edge of the blouse lies at X = 0.015 up to a height of 1.15 and moves out by 0.3 per
        // unit above it, so at 1.35 it is at 0.075. Max keeps the slope from closing the gap lower
        // down.
        if (b.Trunk && b.Front) b.Fill(blouse, 0.015f + 0.3f * MathF.Max(0, b.Y - 1.15f) - b.X);
        if (b.Trunk) b.Line(Theme.Accent, b.Y - 1.04f, 0.03f);
        if (b.Hand) b.Color = skin;
        if (b.Leg) b.Color = Color.Hex(0x35303F);
        if (b.Foot) b.Color = Color.Hex(0x241C22);
        if (b.Spot.Part == BodyPart.Hair) b.Color = hair;
        if (b.Head) b.Face(skin, hair, Color.Hex(0x40607A), Color.Hex(0xA8434A));
        return b.Color;
    });
}
