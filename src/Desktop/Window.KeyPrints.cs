using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Desktop;

// Tells the game what is printed on the keys. The library knows them by their places, and calls them as on an American keyboard.
public sealed unsafe partial class Window
{
    /// <summary>Row by row, with the number that keyboards give to the first key of each.</summary>
    static readonly (int First, string American)[] rows = [(16, "QWERTYUIOP[]"), (30, "ASDFGHJKL;'`"), (44, "ZXCVBNM,./")];

    static void ReadKeyPrints()
    {
        Devices.KeyPrints.Clear();
        var display = OperatingSystem.IsLinux() && NativeLibrary.TryLoad(X11, out _) ? XOpenDisplay(null) : 0;
        foreach (var (first, american) in rows)
            for (var i = 0; i < american.Length; i++)
            {
                var print = char.ToUpperInvariant((char)LetterOn(first + i));
                if (print is <= ' ' or > 'ÿ' || print == american[i]) continue; // not all letters can be shown
                var key = Array.Find(keys, key => key.From == (KeyboardKey)american[i]).To;
                Devices.KeyPrints[key.ToString()] = print.ToString();
            }
        if (display != 0) XCloseDisplay(display);

        int LetterOn(int place)
        {
            const int toKey = 1, toLetter = 2, isNoAccent = 0x7FFF, firstInX = 8;
            if (OperatingSystem.IsWindows()) return MapVirtualKeyW(MapVirtualKeyW(place, toKey), toLetter) & isNoAccent;
            return display == 0 ? 0 : (int)XkbKeycodeToKeysym(display, (byte)(place + firstInX), 0, 0);
        }
    }

    const string X11 = "libX11.so.6";

    [DllImport(X11)] static extern nint XOpenDisplay(byte* name);
    [DllImport(X11)] static extern void XCloseDisplay(nint display);
    [DllImport(X11)] static extern nint XkbKeycodeToKeysym(nint display, byte key, int group, int level);
    [DllImport("user32")] static extern int MapVirtualKeyW(int code, int kind);
}
