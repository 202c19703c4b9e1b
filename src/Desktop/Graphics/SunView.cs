using Engine;

namespace Desktop.Graphics;

/// <summary>
/// How the scene is seen from the sun, and from straight above. Both move in whole texels, so edges lie still while the camera moves.
/// </summary>
static class SunView
{
    public const int MapSize = 2048, OverheadSize = 256;
    /// <summary>Metres up and down from the camera that the view from above covers.</summary>
    public const float OverheadReach = 40;

    /// <summary>The sun's view of a ball.</summary>
    public static Matrix4x4 Of(Vector3 towardsSun, Vector3 centre, float radius)
    {
        const float above = 300; // casters this high between sun and ball still count
        var up = MathF.Abs(towardsSun.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY;
        var turn = Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, -towardsSun, up);
        var at = Vector3.Transform(centre, turn);
        (at.X, at.Y) = (Snap(at.X, radius, MapSize), Snap(at.Y, radius, MapSize));
        return turn * Projection.Orthographic(at.X - radius, at.X + radius, at.Y - radius, at.Y + radius,
            at.Z - radius - above, at.Z + radius);
    }

    /// <summary>From the sun's clip space to the place in the map, which holds two parts side by side.</summary>
    public static Matrix4x4 ToMap(int part) =>
        Matrix4x4.CreateScale(0.25f, 0.5f, 0.5f) * Matrix4x4.CreateTranslation(0.25f + 0.5f * part, 0.5f, 0.5f);

    public static Vector3 SnapOverhead(Vector3 centre, float radius) =>
        new(Snap(centre.X, radius, OverheadSize), centre.Y, Snap(centre.Z, radius, OverheadSize));

    public static Matrix4x4 Overhead(Vector3 centre, float radius) =>
        Matrix4x4.CreateLookToLeftHanded(centre, -Vector3.UnitY, Vector3.UnitZ) * Projection.Orthographic(-radius, radius, -radius, radius,
        -OverheadReach, OverheadReach);

    static float Snap(float value, float radius, int texels) => MathF.Round(value / (2 * radius / texels)) * (2 * radius / texels);
}
