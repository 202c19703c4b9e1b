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
