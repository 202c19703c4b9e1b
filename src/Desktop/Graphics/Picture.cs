using Engine;
using Raylib_cs;
using Camera = Engine.Camera;

namespace Desktop.Graphics;

/// <summary>All that one sees in a frame: the cameras in their order, then the interface.</summary>
sealed unsafe class Picture
{
    readonly InterfacePainter painter = new();
    readonly WorldPainter world;
    readonly ImageEffects effects = new();

    readonly int mostSamples;
    /// <summary>Without a graphics card there is no time for smooth edges.</summary>
    readonly bool isSlow;
    readonly List<Camera> cameras = new();
    RenderTarget target;
    int targetSamples;

    public Picture()
    {
        world = new WorldPainter(painter);
        int most;
        Gl.GetIntegerv(Gl.MaxSamples, &most);
        mostSamples = most;
        var card = Gl.Text(Gl.RendererName);
        isSlow = card.Contains("llvmpipe") || card.Contains("softpipe") || card.Contains("SWR");
    }

    public void Draw(int width, int height, bool smooth = false)
    {
        Fit(width, height, isSlow && !smooth ? 1 : Samples);
        Rendering.DrawCalls = 0;
        world.IsFine = smooth || !isSlow;

        SceneObject.FindComponents(cameras);
        cameras.RemoveAll(static camera => !camera.Enabled);
        if (IsCovered()) cameras.RemoveAll(static camera => !camera.Target);
        cameras.SortStably(static (one, other) => one.Depth.CompareTo(other.Depth));
        DrawnPoses.Begin();
        if (cameras.Count > 0) world.Update();
        if (cameras.TrueForAll(static camera => camera.Target)) Blank();
        foreach (var camera in cameras)
        {
            if (camera.Target) DrawInto(camera);
            else Draw(camera, target);
        }
        target.Resolve();
        DrawInterface();
    }

    /// <summary>A still picture lies over the whole screen, as while the city is made: the first thing on its canvas.</summary>
    static bool IsCovered()
    {
        foreach (var canvas in UISystem.Canvases)
        {
            if (canvas.Mode != CanvasMode.Overlay || canvas.DrawList.Batches is not [{ Kind: UIBatchKind.Shapes } first, ..]) continue;
            var corners = canvas.DrawList.Vertices;
            var (low, high, edge) = (corners[0], corners[2], canvas.Size / 2 - new Vector2(0.1f));
            if (low.Position.X <= -edge.X && low.Position.Y <= -edge.Y && high.Position.X >= edge.X && high.Position.Y >= edge.Y &&
                low.Color.W >= 1 && low.Radius == 0 && low.Border == 0 && !first.Clip.Active &&
                (first.Texture is null || Textures.IsSolid((Texture)first.Texture))) return true;
        }
        return false;
    }

    void Draw(Camera camera, RenderTarget into)
    {
        world.Draw(camera, into);
        effects.Apply(camera, into);
    }

    /// <summary>Canvases on the screen lie on the finished picture; their own edges are smooth.</summary>
    void DrawInterface()
    {
        target.BindFlat();
        Gl.Disable(Gl.DepthTest);
        var toClip = Matrix4x4.CreateScale(2f / Screen.Width, 2f / Screen.Height, 0) * Matrix4x4.CreateTranslation(-1, -1, 0);
        foreach (var canvas in UISystem.Canvases)
            if (canvas.Mode != CanvasMode.World)
                painter.Add(canvas.DrawList, canvas.Transform.LocalToWorld, canvas.ScaleFactor);
        painter.Draw(toClip, target);
    }

    int Samples => Math.Clamp(Quality.AntiAliasing, 1, mostSamples);

    void Blank()
    {
        target.Bind();
        Gl.DepthMask(1);
        Gl.ClearColor(0, 0, 0, 1);
        Gl.Clear(Gl.ColorBufferBit | Gl.DepthBufferBit);
    }

    void Fit(int width, int height, int wantedSamples)
    {
        if (target is not null && (target.Width, target.Height, targetSamples) == (width, height, wantedSamples)) return;
        target?.Delete();
        target = new RenderTarget(width, height, targetSamples = wantedSamples);
    }

    RenderTarget DrawInto(Camera camera)
    {
        var into = camera.Target.DrawState as RenderTarget;
        if (into is null || (into.Width, into.Height) != (camera.Target.Width, camera.Target.Height))
        {
            into?.Delete();
            camera.Target.DrawState = into =
                Resource.Track(camera.Target, new RenderTarget(camera.Target.Width, camera.Target.Height, Samples));
        }
        Draw(camera, into);
        into.Resolve();
        return into;
    }

    /// <summary>Draws a camera once and brings its pixels back for the game to read.</summary>
    public void DrawToTexture(Camera camera)
    {
        if (!camera.Target) return;
        int calls = Rendering.DrawCalls;
        DrawnPoses.Begin();
        world.Update();
        var pixels = DrawInto(camera).ReadPixels();
        Rendering.DrawCalls = calls; // those of the picture on the screen
        Flip(pixels, camera.Target.Width, camera.Target.Height);
        pixels.CopyTo(camera.Target.Pixels, 0);
        camera.Target.Changed();
    }

    /// <summary>Brings the picture to the window.</summary>
    public void Show(int width, int height)
    {
        target.BindForReading();
        Gl.BindFramebuffer(Gl.DrawFramebuffer, 0);
        Gl.BlitFramebuffer(0, 0, target.Width, target.Height, 0, 0, width, height, Gl.ColorBufferBit,
            width == target.Width ? Gl.Nearest : Gl.Linear);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
    }

    public byte[] ToPng()
    {
        var pixels = target.ReadPixels();
        Flip(pixels, target.Width, target.Height);
        for (int i = 3; i < pixels.Length; i += 4) pixels[i] = 255;
        fixed (byte* first = pixels, kind = ".png\0"u8)
        {
            var image = new Raylib_cs.Image
            {
                Data = first, Width = target.Width, Height = target.Height,
                Format = PixelFormat.UncompressedR8G8B8A8, Mipmaps = 1
            };
            int size;
            var file = Raylib.ExportImageToMemory(image, (sbyte*)kind, &size);
            var copy = new Span<byte>(file, size).ToArray();
            Raylib.MemFree(file);
            return copy;
        }
    }

    static void Flip(byte[] pixels, int width, int height)
    {
        int row = width * 4;
        var spare = new byte[row];
        for (int low = 0, high = height - 1; low < high; low++, high--)
        {
            Span<byte> a = pixels.AsSpan(low * row, row), b = pixels.AsSpan(high * row, row);
            a.CopyTo(spare);
            b.CopyTo(a);
            spare.CopyTo(b);
        }
    }
}
