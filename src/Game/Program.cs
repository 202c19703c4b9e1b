using System.Runtime.InteropServices;
using Desktop;

namespace Game;

static class Program
{
    static int Main()
    {
        try
        {
            Log.ShownFrom = LogKind.Warning;
            SceneList.Register();
            using var host = new Host(Environment.TickCount);
            using var window = new Window(host);
            Host.SurvivesFaults = true;
            Preferences.ApplyAtLaunch();
            Lessons.AreGiven = true;
            Scenes.Load(0);
            using var shutDown = PosixSignalRegistration.Create(PosixSignal.SIGTERM, CloseWindow);
            using var loggedOut = PosixSignalRegistration.Create(PosixSignal.SIGHUP, CloseWindow);
            window.Run();
            CustomGameManager.SaveFreeGame();
            return 0;
        }
        catch (Exception fault)
        {
            Report(fault);
            return 1;
        }
    }

    /// <summary>Whoever shuts his computer down has his game saved, too. Asked twice, the game ends at once.</summary>
    static void CloseWindow(PosixSignalContext signal)
    {
        signal.Cancel = !Host.QuitRequested;
        Host.Quit();
    }

    /// <summary>Where no file can be written, the console has to do.</summary>
    static void Report(Exception fault)
    {
        Console.Error.WriteLine($"The game has ended: {fault.Message}");
        var file = Path.Combine(GameFiles.Folder, "crash.txt");
        try
        {
            GameFiles.Write(file, fault.ToString());
            Console.Error.WriteLine($"More about it is in {file}");
        }
        catch (Exception other) when (other is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(fault);
        }
    }
}
