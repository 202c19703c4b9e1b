/*
 * Draws icons as textures in code: Line, Ring and Rays turn numbers into strokes, and Draw hands
 * Widgets.Shape a function that shades a point by its distance to the nearest stroke. DistanceTo
 * finds that distance. The icons are static fields, filled once when the type is initialised, and
 * the stroke methods are public so that other code can draw icons in the same hand.
 */
namespace Game.Content;

/// <summary>Icons of a few white strokes. A stroke is a row of points, from -1 to 1 each way with y upwards.</summary>
public static class Glyphs
{
    const int Pixels = 96;
    /// <summary>
    /// Half the width of a stroke, in the units of its points: 0.055 * 96 / 2 is 2.64 pixels to
    /// either side of the line.
    /// </summary>
    const float Thickness = 0.055f;

    public static readonly Texture Web = Draw([.. Rays(8, 0, 0.9f), Ring(0, 0, 0.36f, 8), Ring(0, 0, 0.68f, 8)]);
    public static readonly Texture Net = Draw(Ring(0, 0, 0.85f), Line(-0.75f, -0.35f, 0.35f, 0.75f), Line(-0.35f, -0.75f, 0.75f, 0.35f),
        Line(-0.75f, 0.35f, 0.35f, -0.75f), Line(-0.35f, 0.75f, 0.75f, -0.35f));
    public static readonly Texture Zip = Draw(Line(-0.8f, -0.8f, 0.25f, 0.25f), Line(-0.25f, 0.25f, 0.25f, 0.25f, 0.25f, -0.25f),
        Ring(0.6f, 0.6f, 0.22f));
    /// <summary>
    /// One stroke does for both: the outline comes back to the top at (0, 0.85), then runs straight
    /// down to the tip as the middle rib.
    /// </summary>
    public static readonly Texture Shield = Draw(
        Line(0, 0.85f, 0.7f, 0.6f, 0.65f, -0.1f, 0.4f, -0.55f, 0, -0.88f, -0.4f, -0.55f, -0.65f, -0.1f, -0.7f, 0.6f, 0, 0.85f, 0, -0.88f));
    public static readonly Texture Wings = Draw(Line(-0.9f, 0.6f, 0, 0, 0.9f, 0.6f), Line(-0.7f, 0.1f, 0, -0.35f, 0.7f, 0.1f),
        Line(-0.45f, -0.4f, 0, -0.7f, 0.45f, -0.4f));
    public static readonly Texture Rocket = Draw(Line(0, 0.9f, 0.32f, 0.4f, 0.32f, -0.3f, -0.32f, -0.3f, -0.32f, 0.4f, 0, 0.9f),
        Line(0.32f, 0.1f, 0.65f, -0.45f), Line(-0.32f, 0.1f, -0.65f, -0.45f), Line(-0.16f, -0.52f, 0, -0.9f, 0.16f, -0.52f));
    public static readonly Texture Leap = Draw(Ring(-0.6f, -0.55f, 0.12f), Ring(0.45f, 0.4f, 0.42f), Ring(0.45f, 0.4f, 0.1f),
        Line(-0.3f, -0.28f, -0.1f, -0.1f));
    public static readonly Texture Eye = Draw(Lids, Ring(0, 0, 0.22f));
    public static readonly Texture Unseen = Draw(Lids, Line(-0.65f, -0.7f, 0.65f, 0.7f));
    public static readonly Texture Slam = Draw(Line(0, 0.85f, 0, -0.35f), Line(-0.4f, 0.1f, 0, -0.35f, 0.4f, 0.1f),
        Line(-0.85f, -0.35f, -0.55f, -0.7f, 0.55f, -0.7f, 0.85f, -0.35f));
    public static readonly Texture Flame = Draw(
        Line(0.05f, 0.9f, 0.55f, 0.1f, 0.6f, -0.4f, 0.25f, -0.8f, -0.25f, -0.8f, -0.6f, -0.4f, -0.45f, 0.3f, -0.15f, 0, 0.05f, 0.9f));
    public static readonly Texture Drop = Draw(
        Line(0, 0.9f, 0.5f, 0, 0.55f, -0.4f, 0.3f, -0.75f, 0, -0.85f, -0.3f, -0.75f, -0.55f, -0.4f, -0.5f, 0, 0, 0.9f),
        Line(-0.25f, -0.3f, -0.15f, -0.5f, 0.05f, -0.6f));
    public static readonly Texture Lens = Draw(Ring(-0.2f, 0.2f, 0.58f), Line(0.24f, -0.24f, 0.8f, -0.8f));

    /// <summary>
    /// A property and not a field, because Eye and Unseen stand above it: static fields are filled
    /// from top to bottom, and a field here would still be null for them.
    /// </summary>
    static Vector2[] Lids => Line(-0.9f, 0, -0.45f, 0.4f, 0, 0.5f, 0.45f, 0.4f, 0.9f, 0, 0.45f, -0.4f, 0, -0.5f, -0.45f, -0.4f, -0.9f, 0);

    /// <summary>
    /// The picture is two units wide, so Pixels / 2 turns units into pixels. Adding 0.5 puts half
    /// strength right on the edge: a distance of 0.055 gives 0.5, and half a pixel further out
    /// gives 0.
    /// </summary>
    public static Texture Draw(params Vector2[][] strokes) =>
        Widgets.Shape(Pixels, Pixels, at => (Thickness - DistanceTo(strokes, at)) * Pixels / 2 + 0.5f);

    /// <summary>x and y by turns.</summary>
    public static Vector2[] Line(params float[] numbers) => [.. numbers.Chunk(2).Select(static pair => new Vector2(pair[0], pair[1]))];

    /// <summary>
    /// One point more than there are corners, so that the last falls on the first and closes the
    /// ring.
    /// </summary>
    public static Vector2[] Ring(float x, float y, float radius, int corners = 20) =>
        [.. Enumerable.Range(0, corners + 1).Select(i => new Vector2(x, y) + Wheel.Direction(i, corners) * radius)];

    public static IEnumerable<Vector2[]> Rays(int count, float from, float to) =>
        Enumerable.Range(0, count).Select(i => new[] { Wheel.Direction(i, count) * from, Wheel.Direction(i, count) * to });

    static float DistanceTo(Vector2[][] strokes, Vector2 at)
    {
        var least = float.MaxValue;
        foreach (var stroke in strokes)
            for (var i = 1; i < stroke.Length; i++)
            {
                var (way, offset) = (stroke[i] - stroke[i - 1], at - stroke[i - 1]);
                // The share of the way is clamped so that a stroke ends at its points. From (0, 0)
                // to (1, 0), the point (2, 0) has share 2, clamped to 1, and so distance 1;
                // unclamped it would be 0. Successive points must differ, as their squared
                // distance divides.
                least = MathF.Min(least, (offset - way * Maths.Clamp01(Vector2.Dot(offset, way) / way.LengthSquared())).Length());
            }
        return least;
    }
}
