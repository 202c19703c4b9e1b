/*
 * Triangulate walks round the indices still left, lets Snip test three neighbours for an ear, and
 * cuts off the middle one until two remain.
 */
namespace Zelmar;

/// <summary>Cuts an outline into triangles, one ear after the other.</summary>
public class ZLM_Triangulator_Utils(IEnumerable<Vector2> points)
{
    readonly List<Vector2> m_points = [.. points];

    /// <summary>Three indices for each triangle, clockwise. An outline that crosses itself stays partly open.</summary>
    public int[] Triangulate()
    {
        var left = Enumerable.Range(0, m_points.Count).ToList();
        // Snip takes anticlockwise corners as ears, so an outline that runs the other way is
        // walked backwards.
        if (Area() <= 0) left.Reverse();

        var indices = new List<int>();
        // Two rounds without an ear end the search. For an anticlockwise square v starts at 3, so
        // the first corner tried is 3, 0, 1.
        var (tries, v) = (2 * left.Count, left.Count - 1);
        while (left.Count > 2)
        {
            if (tries-- <= 0) return [.. indices];
            var u = v < left.Count ? v : 0;
            v = (u + 1) % left.Count;
            var w = (v + 1) % left.Count;
            if (!Snip(u, v, w, left)) continue;

            indices.AddRange([left[u], left[v], left[w]]);
            left.RemoveAt(v);
            tries = 2 * left.Count;
        }
        // Turns the anticlockwise triangles clockwise: 3, 0, 1 becomes 1, 0, 3.
        indices.Reverse();
        return [.. indices];
    }

    /// <summary>Positive when the outline runs anticlockwise.</summary>
    public float Area() => m_points.Select((point, i) => cross(m_points[(i + m_points.Count - 1) % m_points.Count], point)).Sum() / 2;

    bool Snip(int u, int v, int w, List<int> left)
    {
        var (a, b, c) = (m_points[left[u]], m_points[left[v]], m_points[left[w]]);
        // Hollow and straight corners are no ears.
        if (cross(b - a, c - a) < float.Epsilon) return false;
        for (var p = 0; p < left.Count; p++)
            if (p != u && p != v && p != w && InsideTriangle(a, b, c, m_points[left[p]])) return false;
        return true;
    }

    /// <summary>
    /// A point on an edge counts as inside.
    /// </summary>
    static bool InsideTriangle(Vector2 a, Vector2 b, Vector2 c, Vector2 point) =>
        cross(c - b, point - b) >= 0 && cross(a - c, point - c) >= 0 && cross(b - a, point - a) >= 0;

    static float cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
