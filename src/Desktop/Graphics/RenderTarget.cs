namespace Desktop.Graphics;

/// <summary>
/// A picture that is drawn into, with depth. With several samples it smooths edges and is read through <see cref="Resolve"/>.
/// </summary>
sealed unsafe class RenderTarget : Resource
{
    int drawn, resolved, colorSamples, depthSamples, texture;
    readonly int samples;

    public int Width { get; }
    public int Height { get; }
    /// <summary>The finished picture, up to date after <see cref="Resolve"/>.</summary>
    public int Texture => texture;

    public RenderTarget(int width, int height, int samples, bool depth = true)
    {
        Width = Math.Max(width, 1);
        Height = Math.Max(height, 1);
        this.samples = samples;
        texture = Gl.Make(Gl.GenTextures);
        Gl.ActiveTexture(Gl.Texture0);
        Gl.BindTexture(Gl.Texture2D, texture);
        Gl.TexImage2D(Gl.Texture2D, 0, Gl.Rgba8, Width, Height, 0, Gl.Rgba, Gl.UnsignedByte, null);
        Gl.ReadSoftly();

        resolved = Gl.Make(Gl.GenFramebuffers);
        Gl.BindFramebuffer(Gl.Framebuffer, resolved);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment0, Gl.Texture2D, texture, 0);
        drawn = resolved;
        if (samples > 1)
        {
            drawn = Gl.Make(Gl.GenFramebuffers);
            Gl.BindFramebuffer(Gl.Framebuffer, drawn);
            colorSamples = Samples(Gl.Rgba8, Gl.ColorAttachment0);
        }
        if (depth) depthSamples = Samples(Gl.DepthComponent24, Gl.DepthAttachment);
        int status = Gl.CheckFramebufferStatus(Gl.Framebuffer);
        if (status != Gl.FramebufferCompleteStatus)
            throw new InvalidOperationException(
                $"The graphics card refuses a {Width}x{Height} target with {samples} samples ({status:X}).");
    }

    int Samples(int format, int attachment)
    {
        int id = Gl.Make(Gl.GenRenderbuffers);
        Gl.BindRenderbuffer(Gl.Renderbuffer, id);
        Gl.RenderbufferStorageMultisample(Gl.Renderbuffer, samples > 1 ? samples : 0, format, Width, Height);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, attachment, Gl.Renderbuffer, id);
        return id;
    }

    public void Bind()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, drawn);
        Gl.Viewport(0, 0, Width, Height);
    }

    /// <summary>The pixels that a camera's part of the picture takes.</summary>
    public (int X, int Y, int Width, int Height) PixelsOf(Engine.Rect part)
    {
        int x = (int)MathF.Round(part.X * Width), y = (int)MathF.Round(part.Y * Height);
        return (x, y, (int)MathF.Round((part.X + part.Width) * Width) - x, (int)MathF.Round((part.Y + part.Height) * Height) - y);
    }

    /// <summary>Brings what was drawn into <see cref="Texture"/>.</summary>
    public void Resolve()
    {
        if (drawn == resolved) return;
        Gl.BindFramebuffer(Gl.ReadFramebuffer, drawn);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, resolved);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, Gl.ColorBufferBit, Gl.Nearest);
    }

    /// <summary>Draws go onto the finished picture itself: no depth, one sample.</summary>
    public void BindFlat()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, resolved);
        Gl.Viewport(0, 0, Width, Height);
    }

    /// <summary>The finished picture, stretched to another target.</summary>
    public void CopyTo(RenderTarget other)
    {
        Gl.BindFramebuffer(Gl.ReadFramebuffer, resolved);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, other.resolved);
        Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, other.Width, other.Height, Gl.ColorBufferBit, Gl.Linear);
    }

    /// <summary>Source of the next blit.</summary>
    public void BindForReading() => Gl.BindFramebuffer(Gl.ReadFramebuffer, resolved);

    /// <summary>The finished picture as four bytes a pixel, lowest row first.</summary>
    public byte[] ReadPixels()
    {
        var pixels = new byte[Width * Height * 4];
        Gl.BindFramebuffer(Gl.Framebuffer, resolved);
        Gl.PixelStorei(Gl.PackAlignment, 1);
        fixed (byte* first = pixels) Gl.ReadPixels(0, 0, Width, Height, Gl.Rgba, Gl.UnsignedByte, first);
        return pixels;
    }

    public override void Delete()
    {
        if (drawn != resolved) Gl.Drop(Gl.DeleteFramebuffers, ref drawn);
        Gl.Drop(Gl.DeleteFramebuffers, ref resolved);
        Gl.Drop(Gl.DeleteRenderbuffers, ref colorSamples);
        Gl.Drop(Gl.DeleteRenderbuffers, ref depthSamples);
        Gl.Drop(Gl.DeleteTextures, ref texture);
    }
}
