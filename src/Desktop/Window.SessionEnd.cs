using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop;

// Other systems close the window, or send a signal. Windows only tells a window that its player logs off or shuts down, and the game is
// gone as soon as that has been heard.
public sealed unsafe partial class Window
{
    /// <summary>There is no time for another frame.</summary>
    public static event Action SessionEnds;

    static nint usualAnswer;

    static void HearOfSessionEnd()
    {
        const int whoAnswers = -4;
        if (!OperatingSystem.IsWindows() || !Environment.Is64BitProcess) return;
        delegate* unmanaged<nint, int, nint, nint, nint> answer = &Answer;
        usualAnswer = SetWindowLongPtrW((nint)Raylib.GetWindowHandle(), whoAnswers, (nint)answer);
    }

    [UnmanagedCallersOnly]
    static nint Answer(nint window, int message, nint isTrue, nint why)
    {
        const int sessionEnds = 0x16;
        if (message == sessionEnds && isTrue != 0) SessionEnds?.Invoke();
        return CallWindowProcW(usualAnswer, window, message, isTrue, why);
    }

    [DllImport("user32")] static extern nint SetWindowLongPtrW(nint window, int what, nint value);
    [DllImport("user32")] static extern nint CallWindowProcW(nint answer, nint window, int message, nint first, nint second);
}
