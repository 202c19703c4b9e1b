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
            Scenes.Load(0);
            window.Run();
            return 0;
        }
        catch (Exception fault)
        {
            var file = Path.Combine(GameFiles.Folder, "crash.txt");
            GameFiles.Write(file, fault.ToString());
            Console.Error.WriteLine($"The game has ended: {fault.Message}\nMore about it is in {file}");
            return 1;
        }
    }
}
