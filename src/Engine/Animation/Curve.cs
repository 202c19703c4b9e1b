namespace Engine;

/// <summary>A value over time through keys, held beyond its ends. Without keys it is 0 everywhere.</summary>
public sealed class Curve
{
    public List<Key> Keys = new();

    public Curve(params Key[] keys) => Keys.AddRange(keys);
    public static Curve Linear(float fromTime, float from, float toTime, float to)
    {
        var slope = Maths.Divide(to - from, toTime - fromTime);
        return new(new(fromTime, from, slope, slope), new(toTime, to, slope, slope));
    }

    public float Evaluate(float time)
    {
        if (Keys.Count == 0) return 0;
        if (time <= Keys[0].Time || float.IsNaN(time)) return Keys[0].Value;
        if (time >= Keys[^1].Time) return Keys[^1].Value;
        var next = 1;
        while (Keys[next].Time < time) next++;
        Key a = Keys[next - 1], b = Keys[next];
        var span = b.Time - a.Time;
        if (span <= 0) return b.Value;
        float t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.Out + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.In;
    }

    /// <summary>A value at a time, with its slopes on both sides.</summary>
    public record struct Key(float Time, float Value, float In = 0, float Out = 0);
}
