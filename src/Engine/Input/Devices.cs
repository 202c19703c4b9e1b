namespace Engine;

/// <summary>
/// This frame's keys, mouse, touches and gamepads. A window fills it, and so do tests and scripts: they press and
/// release on <see cref="Next"/>, and the next frame shows it.
/// </summary>
public static partial class Devices
{
    public static bool IsHeld(Key key) => false;
    public static bool WentDown(Key key) => false;
    public static bool WentUp(Key key) => false;
    /// <summary>By name: "space", "1", "joystick 1 button 3". An unknown name is never pressed.</summary>
    public static bool IsHeld(string keyName) => false;
    public static bool WentDown(string keyName) => false;
    public static bool WentUp(string keyName) => false;
    public static bool AnyKeyDown => false;

    /// <summary>Pixels, origin bottom left.</summary>
    public static Vector2 MousePosition { get; internal set; }
    public static Vector2 MouseDelta { get; internal set; }

    /// <summary>Smoothed, -1 to 1. An unknown name is 0.</summary>
    public static float GetAxis(string name) => 0;
    /// <summary>-1, 0 or 1 for keys.</summary>
    public static float GetAxisRaw(string name) => 0;

    public static IReadOnlyList<Touch> Touches { get; internal set; } = [];

    /// <summary>The names of the gamepads by slot; empty for one that was pulled out.</summary>
    public static string[] GamepadNames { get; internal set; } = [];

    public static Vector3 Acceleration { get; internal set; }

    /// <summary>A phone or tablet; can be forced for tests and for touch play in a window.</summary>
    public static bool IsTouchPlatform;

    public static bool CursorVisible = true;
    public static CursorLock CursorLock;

    internal static void BeginFrame() { }
    internal static void Clear() { }
}

public enum CursorLock { Free, Locked, Confined }

public enum TouchPhase { Began, Moved, Stationary, Ended, Canceled }

/// <summary>A finger on the screen; pixels, origin bottom left. An ended one is listed for one more frame.</summary>
public record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Delta = default);
