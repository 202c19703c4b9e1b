using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// The window library knows only whether a mouse button is down now, so a tap on a touchpad, which is over within a frame,
/// passes it by. This asks the system how often the left and the right button went down.
/// </summary>
sealed unsafe class ClickCounter : IDisposable
{
    public const int Buttons = 2;

    readonly int[] presses = new int[Buttons];
    readonly uint[] totals = new uint[Buttons];
    readonly nint display;

    public ClickCounter()
    {
        if (OperatingSystem.IsLinux()) display = ListenToX();
        Read();
    }

    /// <summary>For each button, since the last call.</summary>
    public ReadOnlySpan<int> Read()
    {
        Array.Clear(presses);
        if (display != 0) ReadX();
        for (var button = 0; button < Buttons; button++)
        {
            // the lowest bit: pressed since it was last asked for
            if (OperatingSystem.IsWindows()) presses[button] = GetAsyncKeyState(1 + (button ^ GetSystemMetrics(ButtonsSwapped))) & 1;
            if (!OperatingSystem.IsMacOS()) continue;
            var total = CGEventSourceCounterForEventType(0, 1 + 2 * button);
            presses[button] = (int)(total - totals[button]);
            totals[button] = total;
        }
        return presses;
    }

    public void Dispose()
    {
        if (display != 0) XCloseDisplay(display);
    }

    /// <summary>On a connection of its own, where it takes no event from the window.</summary>
    static nint ListenToX()
    {
        if (!NativeLibrary.TryLoad(Xi, out _) || XOpenDisplay(null) is not (not 0 and var display)) return 0;
        int major = 2, minor = 2, kinds = 1 << RawButtonPress;
        var mask = new EventMask(AllMasterDevices, sizeof(int), (nint)(&kinds));
        if (XIQueryVersion(display, &major, &minor) == 0) XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        return display;
    }

    void ReadX()
    {
        var happening = stackalloc long[24];
        var meanings = stackalloc byte[3];
        while (XPending(display) > 0)
        {
            XNextEvent(display, happening);
            if (!XGetEventData(display, happening)) continue;
            var physical = ((int*)happening[CookieData])[RawEventDetail];
            XFreeEventData(display, happening);
            XGetPointerMapping(display, meanings, 3);
            if (physical is >= 1 and <= 3 && meanings[physical - 1] is (1 or 3) and var meant) presses[meant / 2]++;
        }
    }

    const string X11 = "libX11.so.6", Xi = "libXi.so.6";
    const int RawButtonPress = 15, AllMasterDevices = 1, ButtonsSwapped = 23;
    /// <summary>Places in the system's records, in steps of 8 and of 4 bytes.</summary>
    const int CookieData = 6, RawEventDetail = 14;

    readonly record struct EventMask(int Device, int Length, nint Bits);

    [DllImport(X11)] static extern nint XOpenDisplay(byte* name);
    [DllImport(X11)] static extern void XCloseDisplay(nint display);
    [DllImport(X11)] static extern nint XDefaultRootWindow(nint display);
    [DllImport(X11)] static extern int XPending(nint display);
    [DllImport(X11)] static extern void XNextEvent(nint display, long* happening);
    [DllImport(X11)] static extern bool XGetEventData(nint display, long* happening);
    [DllImport(X11)] static extern void XFreeEventData(nint display, long* happening);
    [DllImport(X11)] static extern void XGetPointerMapping(nint display, byte* meanings, int count);
    [DllImport(Xi)] static extern int XIQueryVersion(nint display, int* major, int* minor);
    [DllImport(Xi)] static extern void XISelectEvents(nint display, nint window, EventMask* masks, int count);
    [DllImport("user32")] static extern short GetAsyncKeyState(int key);
    [DllImport("user32")] static extern int GetSystemMetrics(int what);
    [DllImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    static extern uint CGEventSourceCounterForEventType(int state, int kind);
}
