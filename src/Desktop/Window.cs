using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Desktop.Graphics;
using Engine;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// The game's window. It reads the devices, steps the host and shows the picture; the game itself does not know whether it has one.
/// </summary>
public sealed partial class Window : IDisposable
{
    readonly Host host;
    readonly Picture picture;
    readonly SoundOutput sound;
    readonly ClickCounter clicks;
    readonly Stopwatch clock = Stopwatch.StartNew();
    TimeSpan lastDrawing;

    /// <summary>Without a size it takes one that suits the screen.</summary>
    public Window(Host host, string title = "Zelmar", int width = 0, int height = 0)
    {
        this.host = host;
        Open(title, width, height);
        HearOfSessionEnd();
        clicks = new ClickCounter();
        ReadKeyPrints();
        Raylib.SetExitKey(KeyboardKey.Null);
        Gl.Load();
        picture = new Picture();
        sound = new SoundOutput();
        Report();
        Camera.Renderer = camera => picture.DrawToTexture(camera);
    }

    static unsafe void Open(string title, int width, int height)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&EndWithoutScreen);
        // minimised, the library would wait for the player, and hear neither the system nor whoever closes it from outside
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow);
        var (usual, isChosen) = (new Vector2(1280, 720), width > 0);
        Raylib.InitWindow(isChosen ? width : (int)usual.X, isChosen ? height : (int)usual.Y, title);
        Raylib.SetTraceLogCallback(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        if (!isChosen) Place(Vector2.Max(usual, RoomOf(Raylib.GetCurrentMonitor()) * 2 / 3));
    }

    /// <summary>The library only warns when it gets no window, goes on, and takes the process down with it.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void EndWithoutScreen(int level, sbyte* warning, sbyte* details)
    {
        const string noOpenGl = "65542", oldOpenGl = "65543"; // its error numbers
        var text = Logging.GetLogMessage((nint)warning, (nint)details);
        var lacksDriver = text.Contains(noOpenGl) || text.Contains(oldOpenGl) || text.Contains("Failed to initialize Window");
        if (!lacksDriver && !text.Contains("Failed to initialize")) return;
        Console.Error.WriteLine(lacksDriver
            ? "The game cannot open its window: the graphics driver lacks OpenGL 3.3."
            : "The game cannot open its window: there is no screen. On Linux, DISPLAY must name an X server.");
        Environment.Exit(1);
    }

    /// <summary>Runs the game in real time until the player or the game ends it.</summary>
    /// <param name="mayClose">Asked when the player closes the window. If not, the game goes on.</param>
    public void Run(Func<bool> mayClose)
    {
        clock.Restart();
        while (!Host.QuitRequested && !(Raylib.WindowShouldClose() && mayClose()))
        {
            if (IsLeftAlone)
            {
                Rest();
                continue;
            }
            float passed = (float)clock.Elapsed.TotalSeconds;
            clock.Restart();
            Step(passed, Draw);
            if (Screen.NeverSleeps) StayAwake();
            if (Raylib.IsWindowMinimized()) Thread.Sleep(10); // nothing waits for the screen then
        }
    }

    /// <summary>Another window has the focus, and the last frame has seen that.</summary>
    bool IsLeftAlone => hasBeenUsed && !hadFocus && !Raylib.IsWindowFocused();

    /// <summary>Time stands still; only the picture stays fresh, in case something uncovers it.</summary>
    void Rest()
    {
        Thread.Sleep(50);
        var size = (Screen.Width, Screen.Height);
        Report();
        if (size != (Screen.Width, Screen.Height)) host.Frame(0); // the interface has to be laid out anew
        if (!Raylib.IsWindowMinimized()) Draw();
        Raylib.PollInputEvents();
        clock.Restart();
    }

    /// <summary>
    /// One frame of that many seconds, for scripts. They run as fast as they can, so the window shows only some of the pictures,
    /// and those that must be seen.
    /// </summary>
    public void Frame(float seconds, bool mustBeSeen = false)
    {
        bool isTime = mustBeSeen || clock.Elapsed > 4 * lastDrawing;
        Step(seconds, isTime ? Draw : null);
        if (isTime) clock.Restart();
    }

    void Step(float seconds, Action draw)
    {
        FollowWishes();
        Report();
        ReadDevices();
        host.Draw = draw;
        host.Picture(seconds);
        sound.Feed();
        Raylib.PollInputEvents();
    }

    /// <summary>Writes the picture as it is now into a PNG file, with smooth edges on any machine.</summary>
    public void SaveShot(string path)
    {
        picture.Draw(Screen.Width, Screen.Height, smooth: true);
        GameFiles.Write(path, picture.ToPng());
    }

    void Draw()
    {
        long started = Stopwatch.GetTimestamp();
        picture.Draw(Screen.Width, Screen.Height);
        picture.Show(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        lastDrawing = Stopwatch.GetElapsedTime(started);
        Raylib.SwapScreenBuffer();
    }

    void FollowWishes()
    {
        if (Screen.TakeWish() is not { } wish) return;
        if (wish.FullScreen != Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode))
        {
            Raylib.ToggleBorderlessWindowed();
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow); // or it covers whatever the player goes to
        }
        if (!wish.FullScreen) Place(new Vector2(wish.Width, wish.Height) / PixelsPerPoint);
    }

    /// <summary>
    /// Windows and pointers are measured in points. On a fine screen of a Mac each has several pixels; elsewhere they are the same.
    /// </summary>
    static Vector2 PixelsPerPoint => Raylib.GetScreenWidth() > 0 && Raylib.GetScreenHeight() > 0
        ? new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight()) / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight())
        : Vector2.One;

    static Vector2 RoomOf(int monitor) => new(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));

    /// <summary>
    /// In the middle of its screen and no larger: nobody reaches what lies beyond the edge. Where that leaves no room for its title and
    /// the system's bars, it takes what there is between them.
    /// </summary>
    static void Place(Vector2 points)
    {
        const float roomBetweenBars = 0.9f;
        if (Raylib.IsWindowMaximized()) Raylib.RestoreWindow();
        var monitor = Raylib.GetCurrentMonitor();
        var room = RoomOf(monitor);
        var size = Vector2.Min(points, room);
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        var corner = Raylib.GetMonitorPosition(monitor) + (room - size) / 2;
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
        if (points.X > room.X || points.Y > room.Y * roomBetweenBars) Raylib.MaximizeWindow();
    }

    void Report()
    {
        // A minimised window has no size; the game keeps its last one.
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        if (width <= 0 || height <= 0) (width, height) = (Screen.Width, Screen.Height);
        Screen.Report(width, height, Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode), Raylib.IsWindowFocused());
    }

    public void Dispose()
    {
        host.Draw = null;
        Camera.Renderer = null;
        Screen.Forget();
        sound.Dispose();
        clicks.Dispose();
        Resource.ForgetAll();
        Raylib.CloseWindow();
    }
}
