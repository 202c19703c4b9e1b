/*
 * Paints and dresses a burning body for the hero. Look holds its proportions and a painter that
 * turns the place of each spot into a heat from 0 to 1, and that heat into a colour. Trim adds
 * what paint cannot: AddTongue builds the flames of crest and wings into meshes, and Burn sets
 * sparks on head, hands and feet.
 */
using static Engine.HumanBone;

namespace Game.Content;

/// <summary>A slender body of glowing coal that is white hot at heart, hands and feet, with a crest and wings of flame.</summary>
static class EmberBody
{
    public static readonly Color Red = Color.Hex(0xD9341A), Orange = Color.Hex(0xFF7A1F), Yellow = Color.Hex(0xFFD84D);

    static readonly Color coal = Color.Hex(0x2B1A1C), white = Color.Hex(0xFFF6D6);

    public static readonly Look Look = new("Ember", new Build
    {
        Chest = 0.95f, Waist = 0.86f, Hips = 0.94f, Neck = 0.9f, Arms = 0.88f, Legs = 0.92f, Feet = 0.9f, Clothes = Clothes.Helmet,
    }, 1.03f, static spot =>
    {
        var (slab, toCrack) = Cracks.At(spot.Place, slabSize: 0.08f);
        var b = new Brush(spot, coal);
        // Each part has its own ramp from 0 to 1: arms from Down 0.22 to 0.58, legs from height
        // 0.6 down to 0.05, the head from 1.69 up to 1.79. The trunk is hottest at height 1.34 and
        // cold 0.15 away in front, 0.1 elsewhere.
        var heat = Maths.Clamp01(
            b.Arm || b.Hand ? (b.Down - 0.22f) / 0.36f :
            b.Leg || b.Foot ? (0.6f - b.Y) / 0.55f :
            b.Head ? (b.Y - 1.69f) / 0.1f : 1 - new Vector2(b.X, b.Y - 1.34f).Length() / (b.Front ? 0.15f : 0.1f));
        b.Color = Color.Lerp(coal, Red, heat * 1.6f + slab * 0.15f);
        if (!b.Head) b.Line(Color.Lerp(Orange, Yellow, heat * 2), toCrack, 0.005f + 0.02f * heat);
        // Comes after the cracks, so that great heat swallows them. The blend starts at heat 0.4
        // and is full at about 0.73, while its own colour turns from orange at 0.6 to yellow at
        // about 0.93.
        b.Color = Color.Lerp(b.Color, Color.Lerp(Orange, Yellow, heat * 3 - 1.8f), heat * 3 - 1.2f);
        if (b.Head) b.Fill(white, b.Oval(0.035f, 1.678f, 0.024f, 0.009f, 22));
        return b.Color;
    });

    public static void Trim(Costume costume)
    {
        var light = new Material(Color.White, "Unlit");
        var crest = new MeshBuilder();
        for (var i = 0; i < 5; i++)
        {
            AddTongue(crest, new(0, 0.18f - 0.005f * i * i, 0.05f - 0.035f * i), new(-15 - 16 * i, 0, 0), 0.2f + 0.03f * (i % 3), 0.04f);
            // The first and last rows have no side tongues, which makes five in the middle and six
            // beside them.
            if (i is 0 or 4) continue;
            foreach (var side in new[] { 1, -1 })
                AddTongue(crest, new(0.045f * side, 0.16f - 0.01f * i, 0.05f - 0.035f * i), new(-25 - 14 * i, 0, -22 * side), 0.16f, 0.03f);
        }
        Burn(costume.Fix(Transformations.Ember, Head, crest.Build("Crest"), light), new(0, 0.22f, -0.03f));

        var wings = new MeshBuilder();
        foreach (var side in new[] { 1, -1 })
            for (var i = 0; i < 5; i++)
                AddTongue(wings, new(0.07f * side, 0.07f - 0.025f * i, -0.11f), Feather(side, i), 0.95f - 0.12f * i, 0.06f, flat: 0.3f);
        costume.Fix(Transformations.Ember, UpperChest, wings.Build("Wings"), light);

        foreach (var limb in new[] { LeftHand, RightHand, LeftFoot, RightFoot }) Burn(costume.Fix(Transformations.Ember, limb), default);

        // The roll goes from 42 degrees off upright for the top feather to 118 for the lowest,
        // which so points below the horizontal; side mirrors it.
        static Vector3 Feather(int side, int i) => new(0, 28 * side, -side * (42 + 19 * i));
    }

    /// <summary>Pointed at both ends, yellow at the root and red at the tip.</summary>
    static void AddTongue(MeshBuilder mesh, Vector3 root, Vector3 angles, float length, float radius, float flat = 1)
    {
        mesh.Place = Matrix4x4.CreateScale(1, 1, flat) * mesh.At(root, Quaternion.Euler(angles)).Place;
        // Shares of the radius at six heights, which bound five pillars: a length of 0.2 gives
        // steps of 0.04. Each pillar ends as wide as the next begins, so the outline has no
        // ledges.
        ReadOnlySpan<float> widths = [0.3f, 0.8f, 1, 0.85f, 0.5f, 0];
        var step = length / (widths.Length - 1);
        for (var i = 0; i < widths.Length - 1; i++)
            mesh.In(i < 2 ? Color.Lerp(Yellow, Orange, i / 2f) : Color.Lerp(Orange, Red, (i - 2) / 2f))
                .Pillar(new(0, i * step, 0), widths[i] * radius, step, widths[i + 1] * radius, sides: 6);
    }

    static void Burn(SceneObject part, Vector3 at)
    {
        var flames = Sparks.Add(part.Transform, Orange, rate: 45, speed: 0.35f, size: 0.2f);
        flames.Transform.LocalPosition = at;
        // Negative, so that the sparks rise.
        flames.Gravity = -0.4f;
        flames.EndColor = Red.WithAlpha(0);
    }
}
