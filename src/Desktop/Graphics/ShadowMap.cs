using Engine;

namespace Desktop.Graphics;

/// <summary>Depth as seen from the sun: a sharp part around the player and a coarse one for the streets beyond, side by side.</summary>
sealed unsafe class ShadowMap
{
    public const int Size = 2048;

    readonly int texture = Gl.Make(Gl.GenTextures), framebuffer = Gl.Make(Gl.GenFramebuffers);

    public ShadowMap()
    {
        Gl.ActiveTexture(Gl.Texture0 + 2);
        Gl.BindTexture(Gl.Texture2D, texture);
        Gl.TexImage2D(Gl.Texture2D, 0, Gl.DepthComponent24, Size * 2, Size, 0, Gl.DepthComponent, Gl.UnsignedInt, null);
        Gl.TexParameter(Gl.Texture2D, Gl.MinFilter, Gl.Linear);
        Gl.TexParameter(Gl.Texture2D, Gl.MagFilter, Gl.Linear);
        Gl.TexParameter(Gl.Texture2D, Gl.WrapS, Gl.ClampToEdge);
        Gl.TexParameter(Gl.Texture2D, Gl.WrapT, Gl.ClampToEdge);
        Gl.TexParameter(Gl.Texture2D, Gl.CompareMode, Gl.CompareRefToTexture);
        Gl.TexParameter(Gl.Texture2D, Gl.CompareFunc, Gl.LessOrEqual);
        Gl.BindFramebuffer(Gl.Framebuffer, framebuffer);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.DepthAttachment, Gl.Texture2D, texture, 0);
    }

    public void Bind()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, framebuffer);
        Gl.Viewport(0, 0, Size * 2, Size);
        Gl.DepthMask(1);
        Gl.Clear(Gl.DepthBufferBit);
        Gl.ActiveTexture(Gl.Texture0 + 2);
        Gl.BindTexture(Gl.Texture2D, 0);
    }

    public static void Part(int part) => Gl.Viewport(part * Size, 0, Size, Size);

    public void BindTexture()
    {
        Gl.ActiveTexture(Gl.Texture0 + 2);
        Gl.BindTexture(Gl.Texture2D, texture);
    }

    /// <summary>
    /// The sun's view of a ball around a point. It moves in whole texels, so edges of shadows lie still while the camera moves.
    /// </summary>
    public static Matrix4x4 View(Vector3 towardsSun, Vector3 centre, float radius)
    {
        const float above = 300; // casters this high between sun and ball still count
        var up = MathF.Abs(towardsSun.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY;
        var turn = Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, -towardsSun, up);
        var at = Vector3.Transform(centre, turn);
        float texel = 2 * radius / Size;
        at.X = MathF.Round(at.X / texel) * texel;
        at.Y = MathF.Round(at.Y / texel) * texel;
        return turn * Projection.Orthographic(at.X - radius, at.X + radius, at.Y - radius, at.Y + radius, at.Z - radius - above, at.Z + radius);
    }

    /// <summary>From the sun's clip space to the place in the map.</summary>
    public static Matrix4x4 ToMap(int part) => Matrix4x4.CreateScale(0.25f, 0.5f, 0.5f) * Matrix4x4.CreateTranslation(0.25f + 0.5f * part, 0.5f, 0.5f);
}
