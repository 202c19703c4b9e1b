namespace Engine;

/// <summary>
/// Smooth movement through a few key values: cubic between the keys, flat at turning points,
/// still between equal keys. So a planted foot stays planted and nothing overshoots its pose.
/// </summary>
public static class Smooth
{
    /// <summary>The value at <paramref name="time"/>; a looping row's last key must equal its first.</summary>
    public static float Through(ReadOnlySpan<float> times, ReadOnlySpan<float> values, float time, bool loops = false)
    {
        var last = times.Length - 1;
        if (last <= 0 || time <= times[0]) return values[0];
        if (time >= times[last]) return values[last];
        var i = 0;
        while (time > times[i + 1]) i++;

        var step = times[i + 1] - times[i];
        var t = (time - times[i]) / step;
        float from = Slope(times, values, i, loops) * step, to = Slope(times, values, i + 1, loops) * step;
        float t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * values[i] + (t3 - 2 * t2 + t) * from
             + (3 * t2 - 2 * t3) * values[i + 1] + (t3 - t2) * to;
    }

    /// <summary>The same for each axis.</summary>
    public static Vector3 Through(ReadOnlySpan<float> times, ReadOnlySpan<Vector3> values, float time, bool loops = false)
    {
        Span<float> axis = stackalloc float[times.Length];
        Vector3 result = default;
        for (var k = 0; k < 3; k++)
        {
            for (var i = 0; i < axis.Length; i++) axis[i] = values[i][k];
            result[k] = Through(times, axis, time, loops);
        }
        return result;
    }

    static float Slope(ReadOnlySpan<float> times, ReadOnlySpan<float> values, int i, bool loops)
    {
        var last = times.Length - 1;
        if (!loops && (i == 0 || i == last)) return 0;
        var before = i == 0 || i == last ? last - 1 : i - 1;
        var stepBefore = times[before + 1] - times[before];
        var after = i == last ? 0 : i;
        var stepAfter = times[after + 1] - times[after];
        var slopeBefore = (values[before + 1] - values[before]) / stepBefore;
        var slopeAfter = (values[after + 1] - values[after]) / stepAfter;
        if (slopeBefore * slopeAfter <= 0) return 0;
        var slope = (slopeBefore * stepAfter + slopeAfter * stepBefore) / (stepBefore + stepAfter);
        var limit = 3 * MathF.Min(MathF.Abs(slopeBefore), MathF.Abs(slopeAfter));
        return Math.Clamp(slope, -limit, limit);
    }
}
