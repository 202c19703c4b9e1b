using System.Runtime.CompilerServices;

namespace Engine.Navigating;

/// <summary>The world as seen from above: x and z. Outlines are convex and run with their inside on the left.</summary>
static class Flat
{
    /// <summary>Points nearer than this are the same point.</summary>
    public const float Touch = 0.004f;

    public static Vector2 Of(Vector3 point) => new(point.X, point.Z);

    /// <summary>Positive when the second lies to the left of the first.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    public static Vector2 Left(Vector2 way) => new(-way.Y, way.X);

    public static Vector2 NearestOnSegment(Vector2 from, Vector2 to, Vector2 point)
    {
        var way = to - from;
        return from + way * Maths.Clamp01(Maths.Divide(Vector2.Dot(point - from, way), way.LengthSquared()));
    }

    /// <summary>The outline around some points, which are sorted on the way. Of points on one line only the two ends remain.</summary>
    public static Vector2[] Hull(List<Vector2> points)
    {
        if (points.Count < 2) return [];
        points.Sort(static (a, b) => a.X != b.X ? a.X.CompareTo(b.X) : a.Y.CompareTo(b.Y));
        var hull = new List<Vector2>();
        for (var half = 0; half < 2; half++)
        {
            var first = hull.Count;
            foreach (var point in points)
            {
                while (hull.Count >= first + 2 && Cross(hull[^1] - hull[^2], point - hull[^2]) <= 0) hull.RemoveAt(hull.Count - 1);
                hull.Add(point);
            }
            hull.RemoveAt(hull.Count - 1);
            points.Reverse();
        }
        // rounding leaves twins and kinks in straight edges, whose directions would mean nothing
        for (var i = hull.Count - 1; i >= 0 && hull.Count > 2; i--)
        {
            var between = NearestOnSegment(hull[(i + hull.Count - 1) % hull.Count], hull[(i + 1) % hull.Count], hull[i]);
            if (Vector2.Distance(between, hull[i]) < Touch / 4) hull.RemoveAt(i);
        }
        return hull.Count == 2 && Vector2.Distance(hull[0], hull[1]) < Touch ? [] : hull.ToArray();
    }
}

/// <summary>A straight line with an outer side, to which its normal points.</summary>
readonly record struct Line(Vector2 Point, Vector2 Normal)
{
    /// <summary>Along an edge of an outline, moved outwards by a margin.</summary>
    public static Line Along(Vector2 from, Vector2 to, float margin = 0)
    {
        var normal = -Flat.Left(Vector2.Normalize(to - from));
        return new(from + normal * margin, normal);
    }

    public float Beyond(Vector2 point) => (point.X - Point.X) * Normal.X + (point.Y - Point.Y) * Normal.Y;
}

/// <summary>A plane that is not upright: a height for each point.</summary>
readonly record struct Slope(Vector3 Point, Vector2 Rise)
{
    public float HeightAt(Vector2 at) => Point.Y + (at.X - Point.X) * Rise.X + (at.Y - Point.Z) * Rise.Y;
    public Vector3 Lift(Vector2 at) => new(at.X, HeightAt(at), at.Y);
}

/// <summary>A box along the world's axes, by its two outermost corners.</summary>
readonly record struct Extent(Vector3 Min, Vector3 Max)
{
    public static Extent Around(params ReadOnlySpan<Vector3> points)
    {
        Vector3 min = points[0], max = min;
        foreach (var point in points) (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        return new(min, max);
    }

    public Extent Grown(float aside, float upAndDown) =>
        new(Min - new Vector3(aside, upAndDown, aside), Max + new Vector3(aside, upAndDown, aside));

    public bool Meets(in Extent other) => Min.X <= other.Max.X && Max.X >= other.Min.X && Min.Z <= other.Max.Z && Max.Z >= other.Min.Z
        && Min.Y <= other.Max.Y && Max.Y >= other.Min.Y;
}
