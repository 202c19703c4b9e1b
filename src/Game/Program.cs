using System.Runtime.InteropServices;
using Desktop;

namespace Game;

static class Program
{
    static readonly List<string> faults = [];
    static readonly ManualResetEventSlim isSaved = new();

    static int Main()
    {
        try
        {
            Log.ShownFrom = LogKind.Warning;
            GameFiles.GameName = "Zelmar";
            SceneList.Register();
            using var host = new Host(Environment.TickCount);
            using var window = new Window(host);
            Host.SurvivesFaults = true;
            Preferences.ApplyAtLaunch();
            Lessons.AreGiven = true;
            Scenes.Load(0);
            using var shutDown = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndGame);
            using var loggedOut = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndGame);
            using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndGame);
            Window.SessionEnds += SaveInTime;
            return Play(window);
        }
        catch (Exception fault)
        {
            return Report(fault);
        }
    }

    /// <summary>However it ends, what he has done is saved.</summary>
    static int Play(Window window)
    {
        var result = 0;
        try
        {
            window.Run(CustomGameManager.CanClose);
        }
        catch (Exception fault)
        {
            result = Report(fault);
            Camera.Renderer = null; // the fault may be in drawing, and the slot can do without a new picture
        }
        Save();
        isSaved.Set();
        return result;
    }

    static void Save()
    {
        CustomGameManager.SaveFreeGame();
        KeysMenu.KeepChanges();
        GameFiles.WaitForStored();
    }

    static void SaveInTime()
    {
        try
        {
            Save();
        }
        catch (Exception fault)
        {
            Report(fault);
        }
    }

    /// <summary>
    /// Whoever shuts his computer down has his game saved, too. Asked twice, the game ends at once. On Windows it also ends as soon as this
    /// returns.
    /// </summary>
    static void EndGame(PosixSignalContext signal)
    {
        signal.Cancel = !Host.QuitRequested;
        Host.Quit();
        if (signal.Cancel) isSaved.Wait();
    }

    /// <summary>Where no file can be written, the console has to do. What has failed first stands first: the rest may come of it.</summary>
    static int Report(Exception fault)
    {
        Console.Error.WriteLine($"The game has ended: {fault.Message}");
        var file = Path.Combine(GameFiles.Folder, "crash.txt");
        faults.Add($"{fault}\n");
        try
        {
            GameFiles.Write(file, string.Join('\n', faults));
            Console.Error.WriteLine($"More about it is in {file}");
        }
        catch (Exception other) when (other is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(fault);
        }
        return 1;
    }
}
