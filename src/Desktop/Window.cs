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

    public Window(Host host, string title = "Zelmar", int width = 1280, int height = 720)
    {
        this.host = host;
        Open(title, width, height);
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
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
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
        if (size != (Screen.Width, Screen.Height)) host.Frame(0); // the interface finds its places anew
        Draw();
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
        if (wish.FullScreen != Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode)) Raylib.ToggleBorderlessWindowed();
        if (!wish.FullScreen) Place(new(wish.Width, wish.Height));
    }

    /// <summary>In the middle of its screen and no larger: nobody reaches what lies beyond the edge.</summary>
    static void Place(Vector2 size)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var room = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        size = Vector2.Min(size, room);
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        var corner = Raylib.GetMonitorPosition(monitor) + (room - size) / 2;
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
    }

    void Report()
    {
        // A minimised window has no size; the game keeps its last one.
        int width = Raylib.GetScreenWidth(), height = Raylib.GetScreenHeight();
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
