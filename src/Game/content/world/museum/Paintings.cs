namespace Game.Museum;

public enum Motif { Sea, Mountains, Gentleman, Lady, Fruit, City, Forest, Squares }

/// <summary>Old masters from flat shapes, in gilded frames. They hang on the plane z = 0 and look towards -z.</summary>
static class Paintings
{
    static readonly Color gilt = Color.Hex(0xC9A04E);

    /// <param name="size">Of the canvas; the frame comes on top.</param>
    public static void Hang(MeshBuilder look, Motif motif, Vector2 middle, Vector2 size)
    {
        const float wide = 0.11f, deep = 0.08f;
        foreach (var side in new[] { -1, 1 })
            look.In(gilt).Block(new(middle.X + side * (size.X + wide) / 2, middle.Y - size.Y / 2, -deep / 2), new(wide, size.Y, deep))
                .Block(new(middle.X, middle.Y + side * (size.Y + wide) / 2 - wide / 2, -deep / 2), new(size.X + 2 * wide, wide, deep));
        var canvas = new Canvas(look, middle, size);
        switch (motif)
        {
            case Motif.Sea: PaintSea(canvas); break;
            case Motif.Mountains: PaintMountains(canvas); break;
            case Motif.Gentleman: PaintGentleman(canvas); break;
            case Motif.Lady: PaintLady(canvas); break;
            case Motif.Fruit: PaintFruit(canvas); break;
            case Motif.City: PaintCity(canvas); break;
            case Motif.Forest: PaintForest(canvas); break;
            default: PaintSquares(canvas); break;
        }
    }

    /// <summary>Its lower left corner is 0, 0 and its upper right one 1, 1. What is painted later covers what was there.</summary>
    sealed class Canvas(MeshBuilder look, Vector2 middle, Vector2 size)
    {
        float depth = -0.01f;

        /// <summary>Corners clockwise; what lies beyond the frame is cut off.</summary>
        public Canvas Area(int color, params ReadOnlySpan<Vector2> corners)
        {
            depth -= 0.002f;
            Span<Vector3> points = stackalloc Vector3[corners.Length];
            for (var i = 0; i < corners.Length; i++)
                points[i] = new(middle + (Vector2.Clamp(corners[i], Vector2.Zero, Vector2.One) - new Vector2(0.5f)) * size, depth);
            look.In(Color.Hex(color) * 1.25f).Face(points);
            return this;
        }

        public Canvas Bar(int color, float left, float bottom, float right, float top) =>
            Area(color, new(left, bottom), new(left, top), new(right, top), new(right, bottom));

        /// <summary>Radii in heights of the picture.</summary>
        public Canvas Round(int color, float x, float y, float wide, float high = 0)
        {
            Span<Vector2> rim = stackalloc Vector2[18];
            for (var i = 0; i < rim.Length; i++)
            {
                var (sine, cosine) = MathF.SinCos(MathF.PI / 2 - i * MathF.Tau / rim.Length);
                rim[i] = new(x + cosine * wide * size.Y / size.X, y + sine * (high > 0 ? high : wide));
            }
            return Area(color, rim);
        }
    }

    static void PaintSea(Canvas canvas)
    {
        canvas.Bar(0x27406B, 0, 0.4f, 1, 1).Bar(0x4E6E96, 0, 0.4f, 1, 0.62f).Round(0xF6E7B4, 0.68f, 0.76f, 0.11f)
            .Bar(0x1D5166, 0, 0, 1, 0.4f);
        for (var i = 0; i < 5; i++) canvas.Bar(0xD9CE9C, 0.62f - i * 0.012f, 0.34f - i * 0.07f, 0.74f + i * 0.012f, 0.355f - i * 0.07f);
        canvas.Area(0x3B2A20, new(0.16f, 0.34f), new(0.42f, 0.34f), new(0.37f, 0.25f), new(0.21f, 0.25f))
            .Area(0xE8DCC3, new(0.28f, 0.37f), new(0.28f, 0.76f), new(0.43f, 0.37f))
            .Area(0xCDBFA2, new(0.17f, 0.37f), new(0.265f, 0.68f), new(0.265f, 0.37f));
    }

    static void PaintMountains(Canvas canvas) => canvas
        .Bar(0xE8A35C, 0, 0, 1, 1).Bar(0xF0C58A, 0, 0.35f, 1, 0.66f).Round(0xFFF0C9, 0.3f, 0.62f, 0.1f)
        .Area(0x8C6A86, new(0, 0.3f), new(0.22f, 0.66f), new(0.52f, 0.3f))
        .Area(0x74597A, new(0.3f, 0.3f), new(0.66f, 0.84f), new(1, 0.3f))
        .Area(0xF2E4DA, new(0.573f, 0.71f), new(0.66f, 0.84f), new(0.744f, 0.71f), new(0.68f, 0.74f), new(0.63f, 0.69f))
        .Area(0x4C5B45, new(0, 0), new(0, 0.36f), new(0.45f, 0.22f), new(1, 0.34f), new(1, 0))
        .Area(0x9FC0C4, new(0.3f, 0.06f), new(0.42f, 0.15f), new(0.7f, 0.15f), new(0.82f, 0.06f));

    static void PaintGentleman(Canvas canvas)
    {
        canvas.Bar(0x3A3226, 0, 0, 1, 1).Round(0x54482F, 0.5f, 0.62f, 0.42f).Round(0x22262E, 0.5f, 0.02f, 0.36f, 0.38f)
            .Area(0xE9E2D2, new(0.42f, 0.38f), new(0.5f, 0.42f), new(0.58f, 0.38f), new(0.5f, 0.16f))
            .Bar(0xC99B78, 0.45f, 0.36f, 0.55f, 0.5f);
        Face(canvas, skin: 0xD9AC88, hair: 0x5B4630);
        canvas.Area(0x5B4630, new(0.42f, 0.53f), new(0.5f, 0.56f), new(0.58f, 0.53f), new(0.5f, 0.52f))
            .Bar(0x1B1D22, 0.3f, 0.77f, 0.7f, 0.8f).Bar(0x1B1D22, 0.37f, 0.8f, 0.63f, 0.96f);
    }

    static void PaintLady(Canvas canvas)
    {
        canvas.Bar(0x2D3F44, 0, 0, 1, 1).Round(0x40575A, 0.5f, 0.62f, 0.42f).Round(0x6B3A26, 0.5f, 0.6f, 0.23f, 0.28f)
            .Round(0x8E2F3C, 0.5f, 0, 0.34f, 0.36f).Round(0xE2B795, 0.5f, 0.34f, 0.17f, 0.09f).Bar(0xD9AC88, 0.46f, 0.36f, 0.54f, 0.5f);
        Face(canvas, skin: 0xE8C0A0, hair: 0x6B3A26);
        for (var i = -2; i <= 2; i++) canvas.Round(0xF2EAD8, 0.5f + i * 0.045f, 0.385f + i * i * 0.008f, 0.014f);
    }

    static void Face(Canvas canvas, int skin, int hair)
    {
        canvas.Round(hair, 0.5f, 0.68f, 0.155f, 0.17f).Round(skin, 0.5f, 0.62f, 0.125f, 0.16f);
        foreach (var side in new[] { -1, 1 })
            canvas.Round(0xF4EFE6, 0.5f + side * 0.055f, 0.65f, 0.026f, 0.014f).Round(0x2A2320, 0.5f + side * 0.055f, 0.65f, 0.012f)
                .Bar(hair, 0.5f + side * 0.055f - 0.035f, 0.685f, 0.5f + side * 0.055f + 0.035f, 0.697f);
        canvas.Area(0xB98263, new(0.482f, 0.585f), new(0.5f, 0.65f), new(0.518f, 0.585f)).Round(0xA5534A, 0.5f, 0.535f, 0.036f, 0.011f);
    }

    static void PaintFruit(Canvas canvas)
    {
        canvas.Bar(0x4A3A2C, 0, 0, 1, 1).Bar(0x7A5433, 0, 0, 1, 0.32f).Bar(0x8E6640, 0, 0.29f, 1, 0.32f)
            .Round(0xC8503E, 0.38f, 0.47f, 0.12f).Round(0xE2B24A, 0.55f, 0.5f, 0.12f).Round(0x7E9B45, 0.47f, 0.6f, 0.11f)
            .Area(0xB9C7CF, new(0.2f, 0.44f), new(0.74f, 0.44f), new(0.6f, 0.22f), new(0.34f, 0.22f));
        for (var grape = 0; grape < 6; grape++)
        {
            var (x, y) = (0.78f + grape % 3 * 0.045f, 0.24f + grape / 3 * 0.07f);
            canvas.Round(0x5C3B6E, x, y, 0.042f).Round(0x8A66A0, x - 0.005f, y + 0.015f, 0.012f);
        }
    }

    static void PaintCity(Canvas canvas)
    {
        canvas.Bar(0x2B2F56, 0, 0, 1, 1).Bar(0x5A4A78, 0, 0, 1, 0.6f).Bar(0xC9787A, 0, 0, 1, 0.38f);
        var dice = new System.Random(5);
        for (var house = 0; house < 9; house++)
        {
            var (left, top) = (house / 9f, 0.34f + dice.NextSingle() * 0.42f);
            canvas.Bar(house % 2 == 0 ? 0x1C2036 : 0x262B47, left, 0, left + 0.125f, top);
            for (var light = 0; light < 5; light++)
            {
                var (x, y) = (left + 0.02f + dice.Next(3) * 0.032f, 0.08f + dice.NextSingle() * (top - 0.14f));
                canvas.Bar(0xF6D27A, x, y, x + 0.018f, y + 0.03f);
            }
        }
    }

    static void PaintForest(Canvas canvas)
    {
        canvas.Bar(0xC9D4B0, 0, 0, 1, 1).Bar(0x9DB48A, 0, 0, 1, 0.45f)
            .Area(0xDCCB9A, new(0.4f, 0), new(0.49f, 0.45f), new(0.53f, 0.45f), new(0.7f, 0));
        foreach (var (x, size, color) in new[]
            { (0.3f, 0.5f, 0x6F9068), (0.72f, 0.55f, 0x6F9068), (0.12f, 0.8f, 0x3F6147), (0.9f, 0.85f, 0x34543E) })
        {
            canvas.Bar(0x4A3828, x - 0.015f, 0.06f, x + 0.015f, 0.3f);
            for (var tier = 0; tier < 3; tier++)
            {
                var (half, foot) = (size * (0.17f - tier * 0.04f), 0.2f + tier * size * 0.2f);
                canvas.Area(color, new(x - half, foot), new(x, foot + size * 0.42f), new(x + half, foot));
            }
        }
    }

    static void PaintSquares(Canvas canvas) => canvas
        .Bar(0xECE4D2, 0, 0, 1, 1).Bar(0xC8402F, 0, 0.45f, 0.34f, 1).Bar(0x2C5B93, 0.66f, 0, 1, 0.3f).Bar(0xE5B93C, 0.38f, 0, 0.62f, 0.18f)
        .Bar(0x1E1E22, 0.34f, 0, 0.37f, 1).Bar(0x1E1E22, 0.63f, 0, 0.66f, 1).Bar(0x1E1E22, 0, 0.41f, 0.63f, 0.45f)
        .Bar(0x1E1E22, 0.63f, 0.3f, 1, 0.34f)
        .Round(0x1E1E22, 0.82f, 0.68f, 0.1f);
}
