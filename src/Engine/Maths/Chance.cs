namespace Engine;

/// <summary>The game's dice. The same seed throws the same numbers.</summary>
public static class Chance
{
    static System.Random dice = new(0);

    public static void Seed(int seed) => dice = new(seed);

    /// <summary>0 to 1, both included.</summary>
    public static float Value => dice.Next(0, (1 << 24) + 1) / (float)(1 << 24);
    /// <summary>Both ends included.</summary>
    public static float Range(float from, float to) => from + (to - from) * Value;
    /// <summary>The upper end is left out; an empty range gives its lower end.</summary>
    public static int Range(int from, int to) => to > from ? dice.Next(from, to) : to < from ? dice.Next(to + 1, from + 1) : from;

    public static Vector3 OnUnitSphere
    {
        get
        {
            var z = Range(-1f, 1f);
            var angle = Range(0, MathF.Tau);
            var r = MathF.Sqrt(1 - z * z);
            return new(r * MathF.Cos(angle), r * MathF.Sin(angle), z);
        }
    }

    public static Vector3 InsideUnitSphere => OnUnitSphere * MathF.Cbrt(Value);

    public static Vector2 InsideUnitCircle
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
            return new Vector2(cos, sin) * MathF.Sqrt(Value);
        }
    }

    /// <summary>Nothing out of an empty list.</summary>
    public static T Pick<T>(IReadOnlyList<T> from) => from.Count == 0 ? default : from[Range(0, from.Count)];
}
