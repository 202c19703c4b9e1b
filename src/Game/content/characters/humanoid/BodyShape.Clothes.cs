using static Engine.HumanBone;

namespace Game.Humanoid;

sealed partial class BodyShape
{
    /// <summary>Closed pieces of their own, worn over the body and moved by its bones.</summary>
    void Dress()
    {
        side = 1;
        var worn = build.Clothes;
        var head = build.Place(Head);
        Vector3 OnHead(float x, float y, float z) => head + (new Vector3(x, y, z) - head) * build.Head;

        if (build.Skirt > 0) Skirt();
        if (build.HairLength > 0) Hair();
        if (worn.HasFlag(Clothes.Tail))
        {
            Lump(BodyPart.Hair, OnHead(0, 1.735f, -0.115f), new(0.024f, 0.026f, 0.028f), 0, (Head, 1));
            Lump(BodyPart.Hair, OnHead(0, 1.655f, -0.140f), new(0.026f, 0.085f, 0.024f), 12, (Head, 0.8f), (Neck, 0.2f));
        }
        if (worn.HasFlag(Clothes.Cap))
        {
            Lump(BodyPart.Cap, OnHead(0, 1.763f, -0.006f), new(0.077f, 0.052f, 0.099f), 6, (Head, 1));
            Lump(BodyPart.Cap, OnHead(0, 1.736f, 0.120f), new(0.066f, 0.008f, 0.052f), 10, (Head, 1));
        }
        if (worn.HasFlag(Clothes.Hood))
        {
            Lump(BodyPart.Cap, OnHead(0, 1.702f, -0.052f), new(0.079f, 0.100f, 0.086f), -10, (Head, 1));
            Ring(BodyPart.Cap, new(0, 1.522f, -0.020f), 0.080f, 0.082f, 0.028f, -12, (UpperChest, 0.5f), (Neck, 0.5f));
        }
        if (worn.HasFlag(Clothes.Pack))
            Lump(BodyPart.Pack, new(0, 1.315f, -0.185f), new(0.115f, 0.155f, 0.070f), 0, (UpperChest, 0.7f), (Chest, 0.3f));
        if (worn.HasFlag(Clothes.Belt))
            Ring(BodyPart.Pack, new(0, 1.015f, -0.008f), 0.153f * build.Hips, 0.096f * build.Waist, 0.016f, 0, (Hips, 1));
        if (!worn.HasFlag(Clothes.Pads)) return;
        for (side = 1; side >= -1; side -= 2)
        {
            var shoulder = build.Place(RightUpperArm);
            var size = 0.35f + 0.65f * build.Arms;
            Lump(BodyPart.Armour, shoulder + new Vector3(0.020f, 0.022f, 0) * size, new Vector3(0.080f, 0.050f, 0.084f) * size, 0,
                (Of(Skeleton.RightDeltoid), 0.8f), (Of(RightShoulder), 0.2f));
            Lump(BodyPart.Armour, build.Place(RightLowerLeg) + new Vector3(0, 0.004f, 0.048f * build.Legs), new(0.046f, 0.060f, 0.022f), 0,
                (Of(RightLowerLeg), 0.6f), (Of(RightUpperLeg), 0.4f));
        }
    }

    /// <summary>A rounded block, made for the right side.</summary>
    void Lump(BodyPart part, Vector3 centre, Vector3 halfSize, float pitch, params ReadOnlySpan<(HumanBone, float)> skin)
    {
        var turn = Quaternion.Euler(pitch, 0, 0);
        var corners = new int[8];
        for (var i = 0; i < 8; i++)
        {
            // Rounding takes nearly halfSize of a cube away.
            var place = centre + Vector3.Transform(
                new Vector3((i & 1) * 2 - 1, (i >> 1 & 1) * 2 - 1, (i >> 2 & 1) * 2 - 1) * halfSize * 1.62f,
                turn);
            corners[i] = cage.Add(new(place.X * side, place.Y, place.Z), skin);
        }
        int[][] faces = [[0, 1, 3, 2], [4, 6, 7, 5], [0, 4, 5, 1], [2, 3, 7, 6], [0, 2, 6, 4], [1, 5, 7, 3]];
        for (var i = 0; i < 6; i++)
        {
            Vector2 at = new(i % 3 / 3f, i / 3 / 2f), size = new(1 / 3f, 0.5f);
            Face(part, [at, at + new Vector2(size.X, 0), at + size, at + new Vector2(0, size.Y)],
                faces[i].Select(c => corners[c]).ToArray());
        }
    }

    /// <summary>A roll that lies around the body.</summary>
    void Ring(BodyPart part, Vector3 centre, float wide, float deep, float thick, float pitch, params ReadOnlySpan<(HumanBone, float)> skin)
    {
        var turn = Quaternion.Euler(pitch, 0, 0);
        var rings = new int[4][];
        for (var i = 0; i < 4; i++)
        {
            var (up, away) = MathF.SinCos((i + 0.5f) * MathF.PI / 2);
            rings[i] = new int[12];
            for (var k = 0; k < 12; k++)
            {
                var (sin, cos) = MathF.SinCos(k * MathF.PI / 6);
                var flat = new Vector3(sin * (wide + away * thick * 1.5f), up * thick * 1.5f, cos * (deep + away * thick * 1.5f));
                rings[i][k] = cage.Add(centre + Vector3.Transform(flat, turn), skin);
            }
        }
        for (var i = 0; i < 4; i++) Join(part, rings[i], rings[(i + 3) % 4], i / 4f, (i + 1) / 4f);
    }

    /// <summary>
    /// It hangs from the waist and goes with the thighs, the more so the lower. Its hem is drawn in between them, so that nobody looks
    /// into it when its wearer lies.
    /// </summary>
    void Skirt()
    {
        const int steps = 4;
        var rings = new List<int[]>();
        for (var i = 0; i <= steps; i++) rings.Add(Around(i / (float)steps, girth: 1));
        rings.Add(Around(0.9f, girth: 0.1f));
        rings.Add(Around(0, girth: 0.1f));
        for (var i = 0; i < rings.Count; i++)
            Join(BodyPart.Skirt, rings[i], rings[(i + 1) % rings.Count], i / (float)rings.Count, (i + 1f) / rings.Count);

        int[] Around(float down, float girth)
        {
            var fall = down * build.Skirt;
            var hip = MathF.Min(1, fall / 0.14f);
            var wide = (float.Lerp(0.166f * build.Waist, 0.202f * build.Hips, hip) + build.Flare * down) * girth;
            // Flat in front and behind, or it would stand up like a bell when its wearer lies.
            var deep = float.Lerp(0.116f * build.Waist, 0.148f * build.Hips, hip) * girth;
            var ring = new int[12];
            for (var k = 0; k < 12; k++)
            {
                // Closest together before and behind, where one leg parts from the other.
                var angle = (k + 0.5f) * MathF.PI / 6;
                var (sin, cos) = MathF.SinCos(angle - 0.4f * MathF.Sin(2 * angle));
                var legs = MathF.Min(1, fall / (0.2f - 0.08f * cos)); // a thigh is lifted in front, and the seat stays where it is
                ring[k] = cage.Add(new(sin * wide * 1.045f, 1.045f - fall, cos * deep * 1.045f - 0.01f),
                    (Hips, 1 - legs), (sin > 0 ? RightUpperLeg : LeftUpperLeg, legs));
            }
            return ring;
        }
    }

    /// <summary>Long hair: a thick curtain from ear to ear down the back.</summary>
    void Hair()
    {
        var head = build.Place(Head);
        var low = float.Lerp(1.60f, 1.44f, build.HairLength);
        Lump(BodyPart.Hair, head + (new Vector3(0, (1.74f + low) / 2, -0.062f) - head) * build.Head, new(0.092f, (1.77f - low) / 2, 0.062f),
            5, (Head, 0.82f), (Neck, 0.18f));
        for (side = 1; side >= -1; side -= 2)
            Lump(BodyPart.Hair, head + (new Vector3(0.078f, (1.70f + low) / 2 + 0.02f, -0.004f) - head) * build.Head,
                new(0.022f, (1.70f - low) / 2, 0.040f), 0, (Head, 0.85f), (Neck, 0.15f));
        side = 1;
    }
}
