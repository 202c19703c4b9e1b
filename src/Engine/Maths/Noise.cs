namespace Engine;

public static partial class Maths
{
    /// <summary>Smooth hills and valleys over the plane, 0 to 1, the same in every run; exactly 0.5 at whole numbers.</summary>
    public static float Noise(float x, float y)
    {
        if (!float.IsFinite(x) || !float.IsFinite(y)) return 0.5f;
        float floorX = MathF.Floor(x), floorY = MathF.Floor(y);
        float dx = x - floorX, dy = y - floorY;
        int cellX = (int)((long)floorX & 0xFFFF), cellY = (int)((long)floorY & 0xFFFF);
        var low = LerpUnclamped(Slope(cellX, cellY, dx, dy), Slope(cellX + 1, cellY, dx - 1, dy), Ease(dx));
        var high = LerpUnclamped(Slope(cellX, cellY + 1, dx, dy - 1), Slope(cellX + 1, cellY + 1, dx - 1, dy - 1), Ease(dx));
        return Clamp01(0.5f + LerpUnclamped(low, high, Ease(dy)) * 0.7f);

        static float Ease(float t) => t * t * t * (t * (t * 6 - 15) + 10);

        // each corner of a cell leans its own way
        static float Slope(int x, int y, float dx, float dy)
        {
            var hash = (uint)((x & 0xFFFF) * 374761393 + (y & 0xFFFF) * 668265263);
            hash = (hash ^ hash >> 13) * 1274126177;
            var (sin, cos) = MathF.SinCos((hash >> 8) * (MathF.Tau / (1 << 24)));
            return cos * dx + sin * dy;
        }
    }
}
