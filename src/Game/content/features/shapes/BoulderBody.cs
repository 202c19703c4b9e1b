using static Engine.HumanBone;

namespace Game.Content;

/// <summary>A giant of cracked stone with light in its seams, and crags for shoulders, fists and feet.</summary>
static class BoulderBody
{
    static readonly Color stone = Color.Hex(0x8C8577), shade = Color.Hex(0x57524C), moss = Color.Hex(0x6F8F45), seam = Color.Hex(0x5CF2E0);

    public static readonly Look Look = new("Boulder", new Build
    {
        Shoulders = 1.5f, Chest = 1.5f, Waist = 1.38f, Hips = 1.2f, Neck = 1.6f, Arms = 1.65f, Hands = 1.4f, Legs = 1.3f, Feet = 1.25f,
        Muscle = 2.2f, Head = 0.95f, Clothes = Clothes.Helmet,
    }, 1.24f, static spot =>
    {
        var (slab, toCrack) = Cracks.At(spot.Place, slabSize: 0.15f);
        var b = new Brush(spot, Color.Lerp(shade, stone, 0.25f + 0.6f * slab));
        if (!b.Head) b.Line(shade * 0.5f, toCrack, 0.016f);
        if (b.Trunk && b.Y > 1.08f) b.Line(seam, toCrack, 0.007f);
        if (!b.Head) return b.Color;

        b.Fill(shade * 0.4f, b.Oval(0.034f, 1.672f, 0.034f, 0.019f, 12));
        b.Fill(seam, b.Oval(0.034f, 1.672f, 0.02f, 0.009f, 12));
        b.Fill(shade * 0.4f, b.Oval(0, 1.618f, 0.036f, 0.005f));
        return b.Color;
    });

    public static void Trim(Costume costume)
    {
        var (paint, dice) = (Paint.Material(Color.White), new Random(7));
        Fix(Head, 1, (new(0, 0.135f, 0.045f), new(0.095f, 0.032f, 0.075f)), (new(0, 0.165f, -0.02f), new(0.08f, 0.06f, 0.09f)));
        Fix(UpperChest, 1, (new(0, 0.13f, -0.16f), new(0.2f, 0.19f, 0.14f)), (new(0.15f, 0, -0.19f), new(0.13f, 0.15f, 0.1f)),
            (new(-0.14f, -0.03f, -0.19f), new(0.14f, 0.14f, 0.11f)));
        foreach (var side in new[] { 1, -1 })
        {
            Fix(Skeleton.RightDeltoid, side, (new(0.04f, 0.05f, 0), new(0.17f, 0.14f, 0.16f)),
                (new(0.05f, 0.17f, -0.02f), new(0.07f, 0.11f, 0.08f)));
            Fix(RightLowerArm, side, (new(0.12f, -0.11f, 0), new(0.14f, 0.14f, 0.115f)), (new(0.03f, 0, -0.05f), new(0.08f)));
            Fix(RightHand, side, (new(0.06f, -0.07f, 0.01f), new(0.135f)));
            Fix(RightLowerLeg, side, (new(0.01f, 0, 0.06f), new(0.09f, 0.1f, 0.08f)),
                (new(0.01f, -0.24f, -0.02f), new(0.115f, 0.18f, 0.13f)));
            Fix(RightFoot, side, (new(0.01f, -0.02f, 0.07f), new(0.105f, 0.07f, 0.18f)));
        }

        void Fix(HumanBone right, int side, params (Vector3 Centre, Vector3 Radii)[] crags)
        {
            var mesh = new MeshBuilder();
            foreach (var (centre, radii) in crags) AddCrag(mesh, centre with { X = centre.X * side }, radii, dice);
            costume.Fix(Transformations.Boulder, side > 0 ? right : Skeleton.Mirror(right), mesh.Build("Crags"), paint);
        }
    }

    /// <summary>A ball of few flat faces, knocked out of true. Moss grows on those that look up.</summary>
    static void AddCrag(MeshBuilder mesh, Vector3 centre, Vector3 radii, Random dice)
    {
        const int sides = 6, rings = 4;
        var corners = new Vector3[rings + 1, sides];
        for (var ring = 0; ring <= rings; ring++)
            for (var i = 0; i < sides; i++)
            {
                var (wide, low) = MathF.SinCos(ring * MathF.PI / rings);
                var (sin, cos) = MathF.SinCos((i + ring * 0.5f) * MathF.Tau / sides);
                var reach = ring is 0 or rings ? 0.9f : 0.88f + 0.3f * dice.NextSingle();
                corners[ring, i] = centre + new Vector3(cos * wide, -low, sin * wide) * radii * reach;
            }

        for (var ring = 0; ring < rings; ring++)
            for (var i = 0; i < sides; i++)
            {
                var next = (i + 1) % sides;
                var isMossy = ring == rings - 1 && centre.Y > 0 && dice.Next(3) > 0;
                mesh.In(isMossy ? moss : Color.Lerp(shade, stone, 0.6f + 0.4f * dice.NextSingle()));
                if (ring > 0) mesh.Face(corners[ring, i], corners[ring + 1, i], corners[ring, next]);
                if (ring < rings - 1) mesh.Face(corners[ring, next], corners[ring + 1, i], corners[ring + 1, next]);
            }
    }
}
