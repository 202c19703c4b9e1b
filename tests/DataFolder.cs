using System.Runtime.CompilerServices;

/// <summary>Tests keep their hands off the player's own saves and settings.</summary>
static class DataFolder
{
    [ModuleInitializer]
    internal static void MoveAway()
    {
        var folder = Directory.CreateTempSubdirectory("game-tests-").FullName;
        Engine.GameFiles.Folder = folder;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, true);
    }
}
