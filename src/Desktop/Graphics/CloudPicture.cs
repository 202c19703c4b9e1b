using Engine;

namespace Desktop.Graphics;

/// <summary>
/// Fair-weather clouds all around the horizon: heaps of puffs with a flat foot. Left to right is a full turn, bottom to top
/// the lower half of the sky. Red: how much cloud; green: how light it is; blue: how cloudy the day must be to show it.
/// </summary>
static class CloudPicture
{
    const int Width = 4096, Height = 512, Clouds = 44;

    public static Texture Make()
    {
        var texture = new Texture(Width, Height);
        for (int i = 2; i < texture.Pixels.Length; i += 4) texture.Pixels[i] = 255;
        var dice = new Random(11);
        for (int i = 0; i < Clouds; i++)
        {
            // Far ones low, small and many; each has its piece of sky to itself.
            float near = i / (Clouds - 1f), size = Maths.Lerp(22, 62, near * near);
            for (int tries = 0; tries < 40; tries++)
            {
                var foot = new Vector2(dice.Next(Width), Maths.Lerp(25, 240, near) + dice.Next(-20, 20));
                if (!IsFree(texture.Pixels, foot, size)) continue;
                Heap(texture.Pixels, dice, foot, size, (byte)(255 * ((i * 7 % Clouds + 0.5f) / Clouds)));
                break;
            }
        }
        return texture;
    }

    static bool IsFree(byte[] pixels, Vector2 foot, float size)
    {
        for (float x = -2.8f; x <= 2.8f; x += 0.35f)
            for (float y = -0.2f; y <= 1.6f; y += 0.3f)
                if (pixels[At((int)(foot.X + x * size), (int)(foot.Y + y * size))] > 0) return false;
        return true;
    }

    static int At(int x, int y) => ((Height - 1 - Math.Clamp(y, 0, Height - 1)) * Width + (x + Width) % Width) * 4;

    static void Heap(byte[] pixels, Random dice, Vector2 foot, float size, byte rank)
    {
        const int puffs = 19;
        float peak = dice.NextSingle() - 0.5f;
        for (int i = 0; i < puffs; i++)
        {
            // The back row is high around the peak, the front row lies along the foot.
            float along = (i * 7 % puffs + 0.5f) / puffs * 2 - 1, middle = 1 - MathF.Abs(along - peak * 0.6f) * 0.8f;
            float front = i / (float)puffs;
            float radius = size * (0.26f + 0.3f * MathF.Max(0, middle)) * (0.8f + 0.4f * dice.NextSingle());
            Puff(pixels, foot, foot + new Vector2(along * size * 2f, size * MathF.Max(0, middle) * 0.75f * (1 - front) + radius * 0.3f),
                radius, size, rank);
        }
    }

    static void Puff(byte[] pixels, Vector2 foot, Vector2 centre, float radius, float size, byte rank)
    {
        int low = Math.Max(0, (int)(foot.Y - size * 0.08f)), high = Math.Min(Height - 1, (int)(centre.Y + radius));
        for (int y = low; y <= high; y++)
            for (int x = (int)(centre.X - radius); x <= centre.X + radius; x++)
            {
                var way = new Vector2(x - centre.X, y - centre.Y) / radius;
                float inside = 1 - way.Length();
                if (inside <= 0) continue;
                float cover = Maths.Ease(inside / 0.14f) * Maths.Ease((y - foot.Y + size * 0.08f) / (size * 0.2f));
                float light = Maths.Clamp01(0.62f + 0.3f * way.Y - 0.1f * way.X + 0.18f * (y - foot.Y) / size);
                int at = At(x, y);
                pixels[at + 1] = (byte)Maths.Lerp(pixels[at] == 0 ? light * 255 : pixels[at + 1], light * 255, cover);
                pixels[at] = Math.Max(pixels[at], (byte)(cover * 255));
                pixels[at + 2] = rank;
                pixels[at + 3] = 255;
            }
    }
}
