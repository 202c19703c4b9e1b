using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Keeps the screen lit. Windows asks the game itself, other systems have a tool for it, which ends with the game. Where that is
/// missing, the screen sleeps as it always does.
/// </summary>
public sealed partial class Window
{
    bool isAwake;

    void StayAwake()
    {
        if (isAwake) return;
        isAwake = true;
        var game = Environment.ProcessId;
        if (OperatingSystem.IsWindows()) SetThreadExecutionState(fromNowOn | displayRequired);
        else if (OperatingSystem.IsMacOS()) Start("caffeinate", "-d", "-w", $"{game}");
        else Start("systemd-inhibit", "--what=idle", "--who=Zelmar", "--why=Play", "tail", "-f", "/dev/null", $"--pid={game}");
    }

    static void Start(string tool, params string[] arguments)
    {
        try
        {
            var quietly = new ProcessStartInfo(tool, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
            using var started = Process.Start(quietly);
        }
        catch (Win32Exception)
        {
            // this machine doesn't have it
        }
    }

    const uint fromNowOn = 0x80000000, displayRequired = 2;

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint flags);
}
