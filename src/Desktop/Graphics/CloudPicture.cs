using Engine;

namespace Desktop.Graphics;

/// <summary>Soft random spots that repeat without a seam: clouds, and the grain in which things dissolve.</summary>
static class CloudPicture
{
    public static Texture Make()
    {
        const int size = 256;
        var random = new Random(7);
        var sum = new float[size * size];
        float share = 0.5f;
        for (int cells = 4; cells <= 64; cells *= 2, share /= 2)
        {
            var grid = new float[cells * cells];
            for (int i = 0; i < grid.Length; i++) grid[i] = random.NextSingle();
            for (int y = 0; y < size; y++)
                for (int x = 0; x < size; x++) sum[y * size + x] += share * At(grid, cells, (float)x / size * cells, (float)y / size * cells);
        }
        var texture = new Texture(size, size);
        for (int i = 0; i < sum.Length; i++) texture.Pixels.AsSpan(i * 4, 4).Fill((byte)(255 * Math.Clamp(sum[i], 0, 1)));
        return texture;
    }

    static float At(float[] grid, int cells, float x, float y)
    {
        int left = (int)x, low = (int)y, right = (left + 1) % cells, high = (low + 1) % cells;
        (x, y) = (Smooth(x - left), Smooth(y - low));
        return Maths.Lerp(Maths.Lerp(grid[low * cells + left], grid[low * cells + right], x), Maths.Lerp(grid[high * cells + left], grid[high * cells + right], x), y);
    }

    static float Smooth(float t) => t * t * (3 - 2 * t);
}
