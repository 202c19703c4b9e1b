/*
 * Gives the surveyor its raw shapes: Floors turns the level faces into cells, and Footprint
 * outlines whatever part of the solid lies in a band of heights over such a floor. Both only
 * gather points and leave the outline to Flat.Hull, which holds because the solid is convex.
 */
namespace Engine.Navigating;

/// <summary>A convex piece of scenery in world space: its corners, and the triangles of the faces that one might stand on.</summary>
sealed class Solid(Vector3[] corners, int[] triangles)
{
    /// <summary>
    /// One triangle a face is enough, since Floors finds the face's other corners by its plane.
    /// Bits 0, 1 and 2 of a corner's number pick the high side in x, y and z, so 2, 6, 7 is the
    /// top, wound to make its normal point up.
    /// </summary>
    static readonly int[] boxFaces = [0, 4, 6, 1, 3, 7, 0, 1, 5, 2, 6, 7, 0, 2, 3, 4, 5, 7];

    public readonly Vector3[] Corners = corners;
    public readonly Extent Extent = Extent.Around(corners);

    /// <summary>A round box gives no footing.</summary>
    public static Solid Box(Vector3 centre, Vector3 size, Matrix4x4 place, bool round = false)
    {
        var corners = new Vector3[8];
        for (var i = 0; i < 8; i++)
            corners[i] = Vector3.Transform(centre + size * (new Vector3(i & 1, i >> 1 & 1, i >> 2) - new Vector3(0.5f)), place);
        return new(corners, round ? [] : boxFaces);
    }

    public bool IsSameAs(Solid other) => Corners.AsSpan().SequenceEqual(other.Corners) && Triangles.AsSpan().SequenceEqual(other.Triangles);

    /// <summary>
    /// Lets IsSameAs read the other solid's triangles, as a constructor parameter can't be reached
    /// through another instance.
    /// </summary>
    int[] Triangles => triangles;

    /// <summary>Its faces that are level enough to stand on.</summary>
    public IEnumerable<Cell> Floors(float maxSlope, int area)
    {
        var found = new List<Vector3>();
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var on = Corners[triangles[i]];
            var normal = Vector3.Cross(Corners[triangles[i + 1]] - on, Corners[triangles[i + 2]] - on).Normalized;
            // A convex solid has one face per direction, so a known normal means another triangle
            // of a face already given. At 45 degrees, normal.Y must reach 0.707.
            if (normal.Y < MathF.Cos(maxSlope * Maths.Deg2Rad) || found.Exists(known => Vector3.Dot(known, normal) > 0.9999f)) continue;
            found.Add(normal);
            var slope = new Slope(on, -Flat.Of(normal) / normal.Y);
            var face = Corners.Where(corner => MathF.Abs(Vector3.Dot(corner - on, normal)) < Flat.Touch).Select(Flat.Of).ToList();
            if (Flat.Hull(face) is { Length: > 2 } outline) yield return new(Array.ConvertAll(outline, at => new Vertex(at)), slope, area);
        }
    }

    /// <summary>The outline, seen from above, of what it has between two heights over a floor. Empty when it has nothing there.</summary>
    public Vector2[] Footprint(Slope floor, float low, float high)
    {
        var heights = Corners.Length <= 64 ? stackalloc float[Corners.Length] : new float[Corners.Length];
        float least = float.MaxValue, most = float.MinValue;
        for (var i = 0; i < heights.Length; i++)
        {
            heights[i] = Corners[i].Y - floor.HeightAt(Flat.Of(Corners[i]));
            least = MathF.Min(least, heights[i]);
            most = MathF.Max(most, heights[i]);
        }
        if (most <= low || least >= high) return [];

        var points = new List<Vector2>();
        for (var i = 0; i < heights.Length; i++)
        {
            if (heights[i] >= low && heights[i] <= high) points.Add(Flat.Of(Corners[i]));
            // Pairs that are no edge of the solid only add points inside the outline, which the
            // hull drops, so no list of edges is needed. Heights of -1 and 3 cross level 0 a
            // quarter of the way along.
            for (var j = 0; j < heights.Length; j++)
                foreach (var level in (ReadOnlySpan<float>)[low, high])
                    if (heights[i] < level && heights[j] > level)
                        points.Add(Flat.Of(Corners[i] + (Corners[j] - Corners[i]) * ((level - heights[i]) / (heights[j] - heights[i]))));
        }
        return Flat.Hull(points);
    }
}
