namespace Engine;

/// <summary>
/// This frame's keys, mouse, touches and gamepads. A window fills it, and so do tests and scripts: they press and
/// release on <see cref="Next"/>, and the next frame shows it.
/// </summary>
public static class Devices
{
    static readonly List<Touch> touches = new();
    static Axes axes = new();

    /// <summary>Write here what happens on the devices.</summary>
    public static DeviceFeed Next { get; } = new();

    /// <summary>Codes may come from files: one that no key has is never pressed.</summary>
    public static bool IsHeld(Key key) => (uint)key < DeviceFeed.KeyCodes && Next.Keys[(int)key].Held;
    public static bool WentDown(Key key) => (uint)key < DeviceFeed.KeyCodes && Next.Keys[(int)key].WentDown;
    public static bool WentUp(Key key) => (uint)key < DeviceFeed.KeyCodes && Next.Keys[(int)key].WentUp;
    /// <summary>By name: "space", "1", "joystick 1 button 3". An unknown name is never pressed.</summary>
    public static bool IsHeld(string keyName) => IsHeld(KeyNames.Find(keyName));
    public static bool WentDown(string keyName) => WentDown(KeyNames.Find(keyName));
    public static bool WentUp(string keyName) => WentUp(KeyNames.Find(keyName));
    /// <summary>Some key, mouse button or gamepad button went down this frame.</summary>
    public static bool AnyKeyDown { get; private set; }

    /// <summary>Pixels, origin bottom left.</summary>
    public static Vector2 MousePosition { get; private set; }
    /// <summary>In a physics step: the movement since the step before. See <see cref="Movement"/>.</summary>
    public static Vector2 MouseDelta => axes.MousePixels;

    /// <summary>
    /// Whole notches of the wheel, for what goes on by steps. A touchpad turns it by tenths: the axis "Mouse ScrollWheel" has them at
    /// once, and here they add up.
    /// </summary>
    public static int WheelNotches => axes.Notches;

    /// <summary>The letters written since the last frame, as the keyboard's layout gives them.</summary>
    public static string TypedText { get; private set; } = "";

    /// <summary>Smoothed, -1 to 1; mouse movement and wheel are without bounds. An unknown name is 0.</summary>
    public static float GetAxis(string name) => axes.Get(Next, name, false);
    /// <summary>-1, 0 or 1 for keys and sticks.</summary>
    public static float GetAxisRaw(string name) => axes.Get(Next, name, true);

    public static IReadOnlyList<Touch> Touches => touches;
    /// <summary>Safe for any index: <see cref="Touch.None"/> where no finger is.</summary>
    public static Touch TouchAt(int index) => (uint)index < (uint)touches.Count ? touches[index] : Touch.None;

    /// <summary>By a key's name, where another letter is printed on it: on a German keyboard, Z on the key Y.</summary>
    public static readonly Dictionary<string, string> KeyPrints = new();

    /// <summary>The names of the gamepads that are there. The first is the first player's.</summary>
    public static string[] GamepadNames { get; internal set; } = [];

    public static Vector3 Acceleration { get; internal set; }

    /// <summary>A phone or tablet; can be forced for tests and for touch play in a window.</summary>
    public static bool IsTouchPlatform = OperatingSystem.IsAndroid() || OperatingSystem.IsIOS();

    public static bool CursorVisible = true;
    /// <summary>
    /// Locking the cursor forgets the mouse's movement so far: it was meant for the free pointer, and must not turn the view.
    /// </summary>
    public static CursorLock CursorLock
    {
        get;
        set
        {
            if (value == CursorLock.Locked && field != value) axes.ForgetMouse();
            field = value;
        }
    }

    /// <summary>Moves the pointer inside the window, for a gamepad that plays the mouse. It does not count as movement.</summary>
    public static void MovePointer(Vector2 position)
    {
        position = Vector2.Clamp(position, Vector2.Zero, new(Screen.Width - 1, Screen.Height - 1));
        Next.PlaceMouse(position);
        WantedPointer = MousePosition = position; // at once, so that a wheel that opens now finds the pointer at its hub
    }

    /// <summary>For the window: where to put its own pointer. It takes the wish and leaves none.</summary>
    public static Vector2? WantedPointer;

    internal static void BeginFrame()
    {
        AnyKeyDown = Next.AdvanceKeys();
        Next.AdvanceFingers(touches);
        axes.Advance(Next, Time.UnscaledDelta);
        MousePosition = Next.MousePosition;
        Next.MouseMovement = Vector2.Zero;
        Next.Wheel = 0;
        TypedText = Next.Letters.Length > 0 ? Next.Letters.ToString() : "";
        Next.Letters.Clear();
    }

    static Devices() => Host.ResetWithWorld(Clear);

    internal static void Clear()
    {
        Next.Clear();
        touches.Clear();
        axes = new();
        AnyKeyDown = false;
        MousePosition = Vector2.Zero;
        Acceleration = Vector3.Zero;
        GamepadNames = [];
        IsTouchPlatform = OperatingSystem.IsAndroid() || OperatingSystem.IsIOS();
        CursorVisible = true;
        CursorLock = CursorLock.Free;
        WantedPointer = null;
    }
}

public enum CursorLock { Free, Locked, Confined }
