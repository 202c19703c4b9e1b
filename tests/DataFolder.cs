using System.Reflection;
using System.Runtime.CompilerServices;
using Xunit.Sdk;

[assembly: DataFolder]

/// <summary>Tests keep their hands off the player's own saves and settings, and none finds the files of the one before.</summary>
sealed class DataFolderAttribute : BeforeAfterTestAttribute
{
    static readonly string folder = Directory.CreateTempSubdirectory("game-tests-").FullName;

    [ModuleInitializer]
    internal static void MoveAway()
    {
        GameFiles.Folder = folder;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, true);
    }

    public override void After(MethodInfo test)
    {
        Directory.Delete(folder, true);
        GameFiles.Folder = Directory.CreateDirectory(folder).FullName;
    }
}
