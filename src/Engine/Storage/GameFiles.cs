namespace Engine;

/// <summary>
/// Where the game keeps its files, and how it writes them: whole or not at all. Several that belong together change together:
/// see <see cref="WriteTogether"/>.
/// </summary>
public static partial class GameFiles
{
    /// <summary>Moves the data folder, for a second installation or a test.</summary>
    public const string FolderVariable = "GAME_DATA_FOLDER";

    /// <summary>Ends the name of a file that is still being written.</summary>
    const string Draft = ".new";

    /// <summary>
    /// Each game has a folder of its own among the user's data, of this name. It says so before it reads anything, and never changes it:
    /// its players' files lie there.
    /// </summary>
    public static string GameName = System.Reflection.Assembly.GetEntryAssembly()?.GetName().Name ?? "Game";

    static string folder;

    static GameFiles() => Host.ResetWithWorld(static () =>
    {
        WaitForStored();
        TryAgain();
    });

    /// <summary>The persistent data folder: saves, bindings, settings and pictures live below it.</summary>
    public static string Folder
    {
        get => folder ??= Default();
        set
        {
            WaitForStored();
            folder = Path.GetFullPath(value);
            GiveUpClaim();
            settled.Clear();
            unnamed.Clear();
            waiting.Clear();
            nextAttempt = 0;
            isFailing = false;
            Notices.Forget();
            Settings.Forget();
        }
    }

    static string Default()
    {
        var moved = Environment.GetEnvironmentVariable(FolderVariable);
        if (!string.IsNullOrWhiteSpace(moved)) return Path.GetFullPath(moved);
        var own = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(own.Length > 0 ? own : AppContext.BaseDirectory, GameName);
    }

    // ---- writing

    /// <summary>
    /// Replaces a file by what the call writes, and makes its folder when it is missing. Whatever happens meanwhile,
    /// the file is the old one or the new one.
    /// </summary>
    public static void Write(string path, Action<Stream> write)
    {
        path = Path.GetFullPath(path);
        if (Joins(path))
        {
            var content = new MemoryStream();
            write(content);
            var bytes = content.ToArray();
            joint[path] = new(bytes);
            return;
        }

        if (storing?.Folder == Path.GetDirectoryName(path)) WaitForStored();
        if (unnamed.Contains(path)) throw new IOException($"{path} cannot be replaced");
        Directory.CreateDirectory(Path.GetDirectoryName(path));
        try
        {
            WriteDraft(path, write);
            MovePatiently(path + Draft, path);
        }
        catch
        {
            File.Delete(path + Draft);
            throw;
        }
    }

    static void WriteDraft(string path, Action<Stream> write)
    {
        using var file = new FileStream(path + Draft, FileMode.Create, FileAccess.Write, FileShare.None);
        write(file);
        file.Flush(flushToDisk: true);
    }

    public static void Write(string path, byte[] content)
    {
        Write(path, file => file.Write(content));
        if (!Joins(Path.GetFullPath(path))) KeepCopy(path, content);
    }

    public static void Write(string path, string content) => Write(path, System.Text.Encoding.UTF8.GetBytes(content));

    /// <summary>Writes object graphs, one after the other; see <see cref="Nrbf"/>.</summary>
    public static void WriteGraphs(string path, params object[] graphs) => Write(path, Pack(graphs));

    static byte[] Pack(object[] graphs)
    {
        var content = new MemoryStream();
        foreach (var graph in graphs) Nrbf.Write(content, graph);
        return Sealed(content.GetBuffer().AsSpan(0, (int)content.Length));
    }

    // ---- reading

    /// <summary>Bytes. No file with records of the game comes near it.</summary>
    const int LargestFile = 1 << 26;

    /// <summary>The whole file; none when there is no such file. It throws when the file is there and can't be read.</summary>
    public static byte[] Read(string path)
    {
        path = Path.GetFullPath(path);
        if (joint is not null && joint.TryGetValue(path, out var content)) return content.Value;
        if (waiting.TryGetValue(path, out var later)) return later.Content;
        FinishWriting(Path.GetDirectoryName(path));
        if (unnamed.Contains(path)) path += Draft;
        else ClearAwayDraft(path);
        return File.Exists(path) ? Patiently(() => File.ReadAllBytes(path), static fault => fault is IOException) : null;
    }

    /// <summary>Windows says that the rights are missing when somebody else has the file that is to be replaced.</summary>
    static void MovePatiently(string from, string to) => Patiently(() =>
    {
        File.Move(from, to, overwrite: true);
        return true;
    }, static fault => fault is IOException or UnauthorizedAccessException);

    /// <summary>Tries again for a moment, because a backup or a virus scanner may have the file just now.</summary>
    static T Patiently<T>(Func<T> act, Func<Exception, bool> mayPass)
    {
        const int milliseconds = 30;
        for (var attempts = 10; ; attempts--)
        {
            try
            {
                return act();
            }
            catch (Exception fault) when (attempts > 1 && mayPass(fault))
            {
                Thread.Sleep(milliseconds);
            }
        }
    }

    /// <summary>
    /// Reads the first graph of a file. Whoever wants to be rid of one deletes its copy, too: where that lies alone, the file was lost.
    /// </summary>
    public static FileState ReadGraph<T>(string path, out T graph) where T : class
    {
        return ReadOrCopy(path, Parse, out graph);

        static T Parse(byte[] file)
        {
            var content = new MemoryStream(file);
            var graph = Nrbf.Read<T>(content);
            CheckSum(file, content.Position);
            return graph;
        }
    }

    /// <summary>Reads them all, from a file that holds several of one kind.</summary>
    public static FileState ReadGraphs<T>(string path, out List<T> graphs) where T : class
    {
        return ReadOrCopy(path, Parse, out graphs);

        static List<T> Parse(byte[] file)
        {
            CheckSum(file, file.Length);
            var content = new MemoryStream(file, 0, LengthOfContent(file));
            var graphs = new List<T>();
            while (content.Position < content.Length) graphs.Add(Nrbf.Read<T>(content));
            return graphs;
        }
    }

    internal static FileState ReadOrCopy<T>(string path, Func<byte[], T> parse, out T result) where T : class
    {
        var state = Read(path, parse, out result);
        return state == FileState.Missing && TakeCopy(path, parse, out result) ? FileState.Read : state;
    }

    /// <summary>
    /// A damaged file is kept under another name, so that its copy or a new one can take its place.
    /// </summary>
    /// <param name="parse">Damage is an <see cref="InvalidDataException"/>; see <see cref="CheckSum"/>.</param>
    static FileState Read<T>(string path, Func<byte[], T> parse, out T result) where T : class
    {
        result = null;
        try
        {
            if (new FileInfo(path) is { Exists: true, Length: > LargestFile }) throw new InvalidDataException("it is too large");
            if (Read(path) is not { } content) return FileState.Missing;
            result = parse(content);
            return FileState.Read;
        }
        catch (InvalidDataException fault)
        {
            Log.Error($"{path} is damaged: {fault.Message}");
            var isAside = SetAside(path) is not null;
            return TakeCopy(path, parse, out result) ? FileState.Read : isAside ? FileState.Damaged : FileState.Unreadable;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be read: {fault.Message}");
            return FileState.Unreadable;
        }
    }

    /// <summary>Renames a file that is of no use any more. None when that fails: then it must stay as it is.</summary>
    public static string SetAside(string path)
    {
        if (!IsOurs) return null;
        var aside = $"{path}.damaged-{DateTime.Now:yyyyMMdd-HHmmss-fff}";
        try
        {
            File.Move(path, aside, overwrite: true);
            return aside;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be set aside: {fault.Message}");
            return null;
        }
    }

    /// <summary>For whoever does as well without that file.</summary>
    public static bool TryReadGraph<T>(string path, out T graph) where T : class => ReadGraph(path, out graph) == FileState.Read;
}

public enum FileState
{
    Read,
    Missing,
    /// <summary>The file has been set aside, so writing a new one loses nothing.</summary>
    Damaged,
    /// <summary>The file may be sound, and must not be written over.</summary>
    Unreadable,
}
