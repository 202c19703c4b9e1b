namespace Desktop.Graphics;

/// <summary>A picture of distances only.</summary>
sealed unsafe class DepthMap
{
    readonly int width, height, unit, texture = Gl.Make(Gl.GenTextures), framebuffer = Gl.Make(Gl.GenFramebuffers);

    /// <summary>When it compares, shaders ask it whether a distance is nearer; otherwise they read the distance itself.</summary>
    public DepthMap(int width, int height, int unit, bool compares)
    {
        this.width = width;
        this.height = height;
        this.unit = unit;
        BindTexture();
        Gl.TexImage2D(Gl.Texture2D, 0, Gl.DepthComponent24, width, height, 0, Gl.DepthComponent, Gl.UnsignedInt, null);
        Gl.ReadSoftly();
        if (compares)
        {
            Gl.TexParameteri(Gl.Texture2D, Gl.CompareMode, Gl.CompareRefToTexture);
            Gl.TexParameteri(Gl.Texture2D, Gl.CompareFunc, Gl.LessOrEqual);
        }
        Gl.BindFramebuffer(Gl.Framebuffer, framebuffer);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.DepthAttachment, Gl.Texture2D, texture, 0);
        Gl.DrawBuffer(Gl.None); // it has no colours, and many a driver draws nothing where that isn't said
        Gl.ReadBuffer(Gl.None);
    }

    /// <summary>Empty, and ready to be drawn into.</summary>
    public void Begin()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, framebuffer);
        Gl.Viewport(0, 0, width, height);
        Gl.DepthMask(1);
        Gl.Clear(Gl.DepthBufferBit);
        Gl.ActiveTexture(Gl.Texture0 + unit);
        Gl.BindTexture(Gl.Texture2D, 0);
    }

    public void BindTexture()
    {
        Gl.ActiveTexture(Gl.Texture0 + unit);
        Gl.BindTexture(Gl.Texture2D, texture);
    }
}
