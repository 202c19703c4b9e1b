/*
 * Stores an axis-aligned box as a centre and half its size; the corners and the full size are
 * computed from these on each read, and growing the box goes through SetMinMax.
 */
namespace Engine;

/// <summary>A box along the world's axes.</summary>
public struct Bounds(Vector3 centre, Vector3 size)
{
    public Vector3 Centre = centre;
    public Vector3 Extents = size / 2;
    public Vector3 Size { readonly get => Extents * 2; set => Extents = value / 2; }
    public readonly Vector3 Min => Centre - Extents;
    public readonly Vector3 Max => Centre + Extents;
    public readonly bool Contains(Vector3 point) =>
        Vector3.Abs(point - Centre) is var d && d.X <= Extents.X && d.Y <= Extents.Y && d.Z <= Extents.Z;
    public readonly Vector3 ClosestPoint(Vector3 point) => Vector3.Clamp(point, Min, Max);
    public readonly bool Intersects(Bounds other) =>
        Vector3.Abs(other.Centre - Centre) is var d && d.X <= Extents.X + other.Extents.X && d.Y <= Extents.Y + other.Extents.Y &&
        d.Z <= Extents.Z + other.Extents.Z;
    /// <summary>
    /// With centre 0 and extent 1 on x, taking in x = 3 gives corners -1 and 3, so centre 1 and
    /// extent 2. A default box already holds the origin, which stays inside as it grows.
    /// </summary>
    public void Encapsulate(Vector3 point) => SetMinMax(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public void Encapsulate(Bounds other)
    {
        Encapsulate(other.Min);
        Encapsulate(other.Max);
    }
    /// <summary>The box around this one after it was carried and turned.</summary>
    public readonly Bounds Moved(in Matrix4x4 by) => new()
    {
        Centre = Vector3.Transform(Centre, by),
        Extents = Vector3.Abs(new Vector3(by.M11, by.M12, by.M13)) * Extents.X +
        Vector3.Abs(new Vector3(by.M21, by.M22, by.M23)) * Extents.Y
            + Vector3.Abs(new Vector3(by.M31, by.M32, by.M33)) * Extents.Z,
    };
    /// <summary>
    /// The corners are not sorted: a min above max on an axis leaves a negative extent there, and
    /// Contains then accepts no point.
    /// </summary>
    public void SetMinMax(Vector3 min, Vector3 max)
    {
        Centre = (min + max) / 2;
        Extents = (max - min) / 2;
    }
}
