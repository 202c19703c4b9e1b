/*
 * Culls spheres against the six sides of what a world-to-clip matrix maps into view: the
 * constructor derives the planes once, and Sees measures a centre against them.
 */
namespace Desktop.Graphics;

/// <summary>The space that a camera or the sun's map sees, as planes looking inwards.</summary>
readonly struct Frustum
{
    readonly Vector4 left, right, bottom, top, near, far;

    public Frustum(in Matrix4x4 worldToClip)
    {
        // System.Numerics multiplies row vectors, so clip x, y, z and w come from the matrix's
        // columns; transposing lets them be read as rows.
        var m = Matrix4x4.Transpose(worldToClip);
        Vector4 x = new(m.M11, m.M12, m.M13, m.M14), y = new(m.M21, m.M22, m.M23, m.M24), z = new(m.M31, m.M32, m.M33, m.M34),
            w = new(m.M41, m.M42, m.M43, m.M44);
        left = Unit(w + x);
        right = Unit(w - x);
        bottom = Unit(w + y);
        top = Unit(w - y);
        near = Unit(w + z);
        far = Unit(w - z);
    }

    /// <summary>
    /// Scaled to a normal of length one, a plane's dot product is a true distance, comparable with
    /// a radius.
    /// </summary>
    static Vector4 Unit(Vector4 plane) => plane / MathF.Max(1e-6f, new Vector3(plane.X, plane.Y, plane.Z).Length());

    public bool Sees(Vector3 centre, float radius)
    {
        var at = new Vector4(centre, 1);
        return Vector4.Dot(left, at) > -radius && Vector4.Dot(right, at) > -radius && Vector4.Dot(bottom, at) > -radius
            && Vector4.Dot(top, at) > -radius && Vector4.Dot(near, at) > -radius && Vector4.Dot(far, at) > -radius;
    }
}
