using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Desktop;

// Tells the game what is printed on the keys. The library knows them by their places, and calls them as on an American keyboard.
public sealed unsafe partial class Window
{
    /// <summary>Row by row, with the number that keyboards give to the first key of each.</summary>
    static readonly (int First, string American)[] rows = [(16, "QWERTYUIOP[]"), (30, "ASDFGHJKL;'`"), (44, "ZXCVBNM,./")];

    /// <summary>The same rows as a Mac numbers them.</summary>
    static readonly int[][] macRows =
    [
        [12, 13, 14, 15, 17, 16, 32, 34, 31, 35, 33, 30], [0, 1, 2, 3, 5, 4, 38, 40, 37, 41, 39, 50], [6, 7, 8, 9, 11, 45, 46, 43, 47, 44],
    ];

    static void ReadKeyPrints()
    {
        Devices.KeyPrints.Clear();
        try
        {
            AskSystem();
        }
        catch (EntryPointNotFoundException)
        {
            // another version of the system: the keys keep their American names
        }
    }

    static void AskSystem()
    {
        var display = OperatingSystem.IsLinux() && NativeLibrary.TryLoad(X11, out _) ? XOpenDisplay(null) : 0;
        var layout = OperatingSystem.IsMacOS() ? MacLayout() : null;
        for (var row = 0; row < rows.Length; row++)
            for (var i = 0; i < rows[row].American.Length; i++)
            {
                var american = rows[row].American;
                var print = char.ToUpperInvariant((char)LetterOn(row, i));
                if (print is <= ' ' or > 'ÿ' || print == american[i]) continue; // not all letters can be shown
                var key = Array.Find(keys, key => key.From == (KeyboardKey)american[i]).To;
                Devices.KeyPrints[key.ToString()] = print.ToString();
            }
        if (display != 0) XCloseDisplay(display);

        int LetterOn(int row, int column)
        {
            const int toKey = 1, toLetter = 2, isNoAccent = 0x7FFF, firstInX = 8;
            if (layout != null) return LetterOnMac(layout, macRows[row][column]);
            var place = rows[row].First + column;
            if (OperatingSystem.IsWindows()) return MapVirtualKeyW(MapVirtualKeyW(place, toKey), toLetter) & isNoAccent;
            return display == 0 ? 0 : (int)XkbKeycodeToKeysym(display, (byte)(place + firstInX), 0, 0);
        }
    }

    static int LetterOnMac(void* layout, int key)
    {
        const int toLetter = 3, withoutAccents = 1, most = 4;
        var letters = stackalloc char[most];
        uint accent = 0;
        nuint count = 0;
        var failed = UCKeyTranslate(layout, (ushort)key, toLetter, 0, LMGetKbdType(), withoutAccents, &accent, most, &count, letters);
        return failed == 0 && count > 0 ? letters[0] : 0;
    }

    /// <summary>The system's table of what the player's keys write; none if it can't be had.</summary>
    static void* MacLayout()
    {
        if (!NativeLibrary.TryLoad(Carbon, out var library) ||
            !NativeLibrary.TryGetExport(library, "kTISPropertyUnicodeKeyLayoutData", out var property)) return null;
        var keyboard = TISCopyCurrentKeyboardLayoutInputSource();
        var data = keyboard == 0 ? 0 : TISGetInputSourceProperty(keyboard, *(nint*)property);
        return data == 0 ? null : CFDataGetBytePtr(data);
    }

    const string X11 = "libX11.so.6";

    [DllImport(X11)] static extern nint XOpenDisplay(byte* name);
    [DllImport(X11)] static extern void XCloseDisplay(nint display);
    [DllImport(X11)] static extern nint XkbKeycodeToKeysym(nint display, byte key, int group, int level);
    [DllImport("user32")] static extern int MapVirtualKeyW(int code, int kind);

    const string Carbon = "/System/Library/Frameworks/Carbon.framework/Carbon";

    [DllImport(Carbon)] static extern nint TISCopyCurrentKeyboardLayoutInputSource();
    [DllImport(Carbon)] static extern nint TISGetInputSourceProperty(nint source, nint property);
    [DllImport(Carbon)] static extern void* CFDataGetBytePtr(nint data);
    [DllImport(Carbon)] static extern byte LMGetKbdType();
    [DllImport(Carbon)]
    static extern int UCKeyTranslate(void* layout, ushort key, ushort action, uint modifiers, uint keyboard, uint options, uint* accent,
        nuint most, nuint* count, char* letters);
}
