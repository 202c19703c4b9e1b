namespace Engine;

/// <summary>The window or screen in pixels.</summary>
public static class Screen
{
    public static int Width { get; internal set; } = 1280;
    public static int Height { get; internal set; } = 720;
    public static bool IsFullScreen { get; internal set; }
    /// <summary>False while the player is in another window.</summary>
    public static bool HasFocus { get; internal set; } = true;
    /// <summary>
    /// The screen stays lit until the game ends: somebody who plays by gamepad, or only watches, moves neither mouse nor keys.
    /// </summary>
    public static bool NeverSleeps;

    /// <summary>A window takes the wish up at its next frame; without one it holds at once.</summary>
    public static void SetSize(int width, int height, bool fullScreen = false)
    {
        if (width <= 0 || height <= 0) return;
        wanted = (width, height, fullScreen);
        if (hasWindow) return;
        Width = width;
        Height = height;
        IsFullScreen = fullScreen;
    }

    static bool hasWindow;
    static (int Width, int Height, bool FullScreen)? wanted;

    /// <summary>For the window: the size asked for since the last call, if any.</summary>
    public static (int Width, int Height, bool FullScreen)? TakeWish()
    {
        var wish = wanted;
        wanted = null;
        return wish;
    }

    /// <summary>For the window: what it is now.</summary>
    public static void Report(int width, int height, bool fullScreen, bool hasFocus)
    {
        hasWindow = true;
        Width = width;
        Height = height;
        IsFullScreen = fullScreen;
        HasFocus = hasFocus;
    }

    /// <summary>For the window: it is gone, and whoever plays on without one has a screen of the usual size.</summary>
    public static void Forget()
    {
        hasWindow = false;
        wanted = null;
        Width = 1280;
        Height = 720;
        IsFullScreen = false;
        HasFocus = true;
    }
}

/// <summary>How much the picture may cost. The window follows at its next picture.</summary>
public static class Quality
{
    /// <summary>0: no shadows; 1: shadows of the sun; 2: all there is.</summary>
    public static int Level = 2;
    /// <summary>Samples per pixel along edges: 0, 2, 4 or 8.</summary>
    public static int AntiAliasing = 4;
}

public sealed partial class Camera : Component
{
    /// <summary>Vertical, degrees.</summary>
    public float FieldOfView = 60;
    public bool Orthographic;
    public float OrthographicSize = 5;
    public float NearPlane = 0.1f, FarPlane = 1000;
    /// <summary>Higher draws later.</summary>
    public float Depth;
    public LayerMask CullingMask = LayerMask.All;
    /// <summary>The part of the screen it fills, 0 to 1 from the bottom left.</summary>
    public Rect Viewport = new(0, 0, 1, 1);
    public RenderTexture Target;
    public CameraClear Clear = CameraClear.Sky;
    public Color Background = Color.Black;
    /// <summary>Off for a picture that needs none: they cost several passes for each camera.</summary>
    public bool Shadows = true;
    /// <summary>Whom the picture is about, if anybody: whatever stands before him turns see-through there.</summary>
    public Transform Subject;
    /// <summary>From his own place to his middle, in his own axes, and half his width; he is twice as high as wide. Metres.</summary>
    public Vector3 SubjectMiddle;
    public float SubjectRadius = 0.6f;
    /// <summary>Metres; people who are closer turn see-through, so that the eye is never inside one.</summary>
    public float RoomBeforeEye;
    /// <summary>The way up from the ground he stands on.</summary>
    public Vector3 SubjectUp = Vector3.UnitY;
    /// <summary>For an eye behind a wall: what lies between it and this plane is not drawn, but people and his ground.</summary>
    public Plane CutAway;
    /// <summary>0: nothing is cut away; 1: all but what moves freely, as a car before a wall does; 2: that, too.</summary>
    public float CutShare;
    /// <summary>Overrides size and field of view when set.</summary>
    public Matrix4x4? Projection;

    static readonly List<Camera> all = new();
    static Camera main;
    static int mainSince;

    /// <summary>The first enabled camera tagged "MainCamera", or the first at all.</summary>
    public static Camera Main
    {
        get
        {
            // asked for by hundreds in a frame
            if (main && mainSince == Time.FrameCount && main.IsActiveAndEnabled && main.SceneObject.Tag == "MainCamera") return main;
            mainSince = Time.FrameCount;
            return main = FindMain();
        }
    }

    static Camera FindMain()
    {
        Camera first = null;
        SceneObject.FindComponents(all);
        foreach (var camera in all)
        {
            if (!camera.Enabled) continue;
            if (camera.SceneObject.Tag == "MainCamera") return camera;
            first ??= camera;
        }
        return first;
    }

    public int PixelWidth => (int)(Viewport.Width * (Target ? Target.Width : Screen.Width));
    public int PixelHeight => (int)(Viewport.Height * (Target ? Target.Height : Screen.Height));
    public float Aspect => PixelHeight > 0 ? PixelWidth / (float)PixelHeight : 1;

    /// <summary>From its own space to the picture, -1 to 1 each way.</summary>
    public Matrix4x4 ViewToClip => Projection ?? (Orthographic
        ? Engine.Projection.Orthographic(-OrthographicSize * Aspect, OrthographicSize * Aspect, -OrthographicSize, OrthographicSize,
        NearPlane, FarPlane)
        : Engine.Projection.Perspective(FieldOfView, Aspect, NearPlane, FarPlane));

    /// <summary>0 to 1 from the bottom left; z is the distance in front, negative behind.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        // as it will be drawn, so that signs stay on what they point at
        var pose = DrawnPoses.Of(Transform);
        Vector3 right = new(pose.M11, pose.M12, pose.M13), up = new(pose.M21, pose.M22, pose.M23),
            forward = new(pose.M31, pose.M32, pose.M33);
        point -= pose.Translation;
        var local = new Vector3(Vector3.Dot(point, right.Normalized), Vector3.Dot(point, up.Normalized),
            Vector3.Dot(point, forward.Normalized));
        Vector2 onScreen;
        if (Projection is { } matrix)
        {
            var clip = Vector4.Transform(new Vector4(local, 1), matrix);
            onScreen = new Vector2(clip.X, clip.Y) / (clip.W == 0 ? 1e-6f : clip.W);
        }
        else
        {
            var half = Orthographic ? OrthographicSize : MathF.Tan(FieldOfView * 0.5f * Maths.Deg2Rad) * (local.Z == 0 ? 1e-6f : local.Z);
            onScreen = new Vector2(local.X / Aspect, local.Y) / half;
        }
        return new(onScreen.X * 0.5f + 0.5f, onScreen.Y * 0.5f + 0.5f, local.Z);
    }

    /// <summary>Pixels from the bottom left.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var viewport = WorldToViewport(point);
        float width = Target ? Target.Width : Screen.Width, height = Target ? Target.Height : Screen.Height;
        return new((Viewport.X + viewport.X * Viewport.Width) * width, (Viewport.Y + viewport.Y * Viewport.Height) * height, viewport.Z);
    }

    /// <summary>False when a box in the world lies wholly outside the picture, nearer or farther than the camera draws.</summary>
    public bool Sees(Bounds box)
    {
        var toClip = Matrix4x4.CreateLookToLeftHanded(Transform.Position, Transform.Forward, Transform.Up) * ViewToClip;
        var outside = 0b111111; // the sides of the view that no corner is inside of
        for (var i = 0; i < 8; i++)
        {
            var side = new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i >> 1 & 2) - 1);
            var corner = Vector4.Transform(new Vector4(box.Centre + box.Extents * side, 1), toClip);
            if (corner.X >= -corner.W) outside &= ~1;
            if (corner.X <= corner.W) outside &= ~2;
            if (corner.Y >= -corner.W) outside &= ~4;
            if (corner.Y <= corner.W) outside &= ~8;
            if (corner.Z >= -corner.W) outside &= ~16;
            if (corner.Z <= corner.W) outside &= ~32;
        }
        return outside == 0;
    }

    /// <summary>Where the view of a point begins: at the eye, or where it comes out of what is cut away.</summary>
    public Vector3 ViewStart(Vector3 point)
    {
        var ray = new Ray(Transform.Position, point - Transform.Position);
        return ray.At(MathF.Min(CutAlong(ray), 1));
    }

    /// <summary>How much of a ray, in its own lengths, lies in what is cut away before the eye.</summary>
    float CutAlong(in Ray ray)
    {
        var (behind, comesOut) = (-Plane.DotCoordinate(CutAway, ray.Origin), Vector3.Dot(CutAway.Normal, ray.Direction));
        return CutShare > 0 && behind > 0 && comesOut > 0 ? behind / comesOut : 0;
    }

    /// <summary>From the near plane into the world, through a pixel counted from the bottom left.</summary>
    public Ray ScreenRay(Vector2 pixel)
    {
        float width = Target ? Target.Width : Screen.Width, height = Target ? Target.Height : Screen.Height;
        return ViewportRay(new((pixel.X / width - Viewport.X) / Viewport.Width, (pixel.Y / height - Viewport.Y) / Viewport.Height));
    }

    /// <summary>The same for a share of the picture, 0 to 1.</summary>
    public Ray ViewportRay(Vector2 point)
    {
        if (!Matrix4x4.Invert(ViewToClip, out var toView)) return new(Transform.Position, Transform.Forward);
        var near = At(-1);
        var ray = new Ray(ToWorld(near), Vector3.Normalize(Transform.TransformDirection(At(1) - near)));
        return ray with { Origin = ray.At(CutAlong(ray)) };

        Vector3 At(float depth)
        {
            var at = Vector4.Transform(new Vector4(point * 2 - Vector2.One, depth, 1), toView);
            return new Vector3(at.X, at.Y, at.Z) / at.W;
        }
    }

    // A camera has no size, whatever hangs above it.
    Vector3 ToWorld(Vector3 local) => Transform.Position + Transform.TransformDirection(local);

    /// <summary>The point at a depth behind a pixel.</summary>
    public Vector3 ScreenToWorld(Vector3 pixelAndDepth)
    {
        var ray = ScreenRay(new(pixelAndDepth.X, pixelAndDepth.Y));
        var started = Vector3.Dot(ray.Origin - Transform.Position, Transform.Forward);
        return ray.At((pixelAndDepth.Z - started) / MathF.Max(1e-6f, Vector3.Dot(ray.Direction, Transform.Forward)));
    }

    /// <summary>Draws once into its target, now. Without a window the picture stays empty.</summary>
    public void Render() => Renderer?.Invoke(this);

    /// <summary>Set by the window.</summary>
    public static Action<Camera> Renderer;
}

public enum CameraClear { Sky, Color, Depth, Nothing }

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;
}

public record struct Rect(float X, float Y, float Width, float Height)
{
    public readonly Vector2 Centre => new(X + Width / 2, Y + Height / 2);
    public readonly bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < X + Width && point.Y < Y + Height;
    public readonly bool Overlaps(Rect other) =>
        X < other.X + other.Width && other.X < X + Width && Y < other.Y + other.Height && other.Y < Y + Height;
}

/// <summary>The picture of a camera on its way to the screen; image effects add passes to it.</summary>
public sealed class ImagePass
{
    public Camera Camera { get; init; }
    public List<Material> Materials = new();
    public void Add(Material material) => Materials.Add(material);
}
