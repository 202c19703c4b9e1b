namespace Engine;

/// <summary>Projections for +z forward; depth runs from -1 at the near plane to 1 at the far one.</summary>
public static class Projection
{
    /// <summary>The vertical field of view in degrees.</summary>
    public static Matrix4x4 Perspective(float degrees, float aspect, float near, float far)
    {
        var y = 1 / MathF.Tan(Math.Clamp(degrees, 0.01f, 179) * Maths.Deg2Rad / 2);
        return new(y / MathF.Max(aspect, 1e-3f), 0, 0, 0, 0, y, 0, 0, 0, 0, (far + near) / (far - near), 1, 0, 0,
            -2 * far * near / (far - near), 0);
    }

    public static Matrix4x4 Orthographic(float left, float right, float bottom, float top, float near, float far) => new(
        2 / (right - left), 0, 0, 0,
        0, 2 / (top - bottom), 0, 0,
        0, 0, 2 / (far - near), 0,
        (left + right) / (left - right), (bottom + top) / (bottom - top), (near + far) / (near - far), 1);
}
