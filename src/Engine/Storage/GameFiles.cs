namespace Engine;

/// <summary>Where the game keeps its files, and how it writes them: whole or not at all.</summary>
public static class GameFiles
{
    /// <summary>Moves the data folder, for a second installation or a test.</summary>
    public const string FolderVariable = "GAME_DATA_FOLDER";

    static string folder;

    /// <summary>The persistent data folder: saves, bindings, settings and pictures live below it.</summary>
    public static string Folder
    {
        get => folder ??= Default();
        set
        {
            folder = Path.GetFullPath(value);
            Settings.Forget();
        }
    }

    static string Default()
    {
        var moved = Environment.GetEnvironmentVariable(FolderVariable);
        if (!string.IsNullOrWhiteSpace(moved)) return Path.GetFullPath(moved);
        var own = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(own.Length > 0 ? own : AppContext.BaseDirectory, "Zelmar");
    }

    /// <summary>
    /// Replaces a file by what the call writes, and makes its folder when it is missing. Whatever happens meanwhile,
    /// the file is the old one or the new one.
    /// </summary>
    public static void Write(string path, Action<Stream> write)
    {
        path = Path.GetFullPath(path);
        Directory.CreateDirectory(Path.GetDirectoryName(path));
        var draft = path + ".new";
        try
        {
            using (var file = new FileStream(draft, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                write(file);
                file.Flush(flushToDisk: true);
            }
            File.Move(draft, path, overwrite: true);
        }
        catch
        {
            File.Delete(draft);
            throw;
        }
    }

    public static void Write(string path, byte[] content) => Write(path, file => file.Write(content));
    public static void Write(string path, string content) => Write(path, System.Text.Encoding.UTF8.GetBytes(content));

    /// <summary>Writes object graphs, one after the other; see <see cref="Nrbf"/>.</summary>
    public static void WriteGraphs(string path, params object[] graphs) => Write(path, file =>
    {
        foreach (var graph in graphs) Nrbf.Write(file, graph);
    });

    /// <summary>Reads the first graph of a file. False, with the reason in the log, when the file is missing or damaged.</summary>
    public static bool TryReadGraph<T>(string path, out T graph) where T : class
    {
        graph = null;
        if (!File.Exists(path)) return false;
        try
        {
            using var file = File.OpenRead(path);
            graph = Nrbf.Read<T>(file);
            return true;
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be read: {fault.Message}");
            return false;
        }
    }
}
