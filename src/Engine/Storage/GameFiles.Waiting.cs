namespace Engine;

/// <summary>What could not be written yet, and will be as soon as the disk takes it again.</summary>
public static partial class GameFiles
{
    /// <summary>Milliseconds between two attempts.</summary>
    const int Patience = 10_000;

    /// <summary>
    /// What still has to be written, by full path. It may replace a file that was there already. A file that appears meanwhile is an older
    /// one that has come back, or another running game's, and is worth more.
    /// </summary>
    static readonly Dictionary<string, (byte[] Content, bool Replaces)> waiting = new();
    static long nextAttempt;
    static bool isFailing;

    /// <summary>
    /// Writes a file now or later. Until then it reads as written, and the player knows. For what stands by itself; a saved game
    /// is written by <see cref="WriteTogether"/> or not at all.
    /// </summary>
    public static void Keep(string path, byte[] content)
    {
        path = Path.GetFullPath(path);
        if (IsOurs && TryWrite(path, content)) waiting.Remove(path);
        else waiting[path] = (content, waiting.TryGetValue(path, out var older) ? older.Replaces : IsOurs && File.Exists(path));
    }

    /// <summary>Writes the file now, or else tells the player that the disk doesn't take it, and returns false.</summary>
    internal static bool TryWrite(string path, byte[] content)
    {
        try
        {
            Write(path, content);
            isFailing = false;
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            if (!isFailing)
            {
                Log.Error($"{path} cannot be written: {fault.Message}");
                TellNothingIsKept();
            }
            isFailing = true;
            nextAttempt = Environment.TickCount64 + Patience;
            return false;
        }
    }

    /// <summary>After a failure the disk is left alone for a while.</summary>
    internal static bool MayWrite => Environment.TickCount64 >= nextAttempt;

    public static void KeepGraphs(string path, params object[] graphs) => Keep(path, Pack(graphs));

    static void TellNothingIsKept() => Notices.Tell("Nothing can be saved now: the disk is full, or its files are blocked.");

    /// <summary>Also one that still waits to be written.</summary>
    public static bool Exists(string path) => waiting.ContainsKey(Path.GetFullPath(path)) || File.Exists(path);

    /// <summary>The folder exists afterwards, unless the disk does not allow it: then the player is told.</summary>
    public static void MakeFolder(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{folder} cannot be made: {fault.Message}");
            TellNothingIsKept();
        }
    }

    static void TryAgain()
    {
        if (waiting.Count == 0 || !IsOurs) return;
        foreach (var (path, file) in waiting.ToArray())
        {
            if (file.Replaces || !File.Exists(path)) Keep(path, file.Content);
            else waiting.Remove(path);
            if (waiting.ContainsKey(path)) return; // the disk doesn't take it yet, nor would it take the others
        }
    }
}
