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
        GameFiles.Folder = folder; // lets go of what is in it
        Directory.Delete(folder, true);
        Directory.CreateDirectory(folder);
    }
}
