using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Files of one folder that change together. First all of them are written under draft names, then a file that lists them
/// appears: from that moment on the new ones count. The game, or the next run of it, then gives them their names.
/// </summary>
public static partial class GameFiles
{
    const string ListName = "unfinished.list";

    /// <summary>What is to be written together, by full path; none when nothing is.</summary>
    static Dictionary<string, Lazy<byte[]>> joint;
    static string jointFolder;

    /// <summary>What another thread is storing, and who hears that it could not. Whoever needs that folder waits for it.</summary>
    static (string Folder, Task Work, Action<Exception> Failed)? storing;

    /// <summary>Folders in which nothing is left half done.</summary>
    static readonly HashSet<string> settled = [];

    /// <summary>
    /// Files whose new content counts already, but which can't get their names yet, since something is in the way. They are read under
    /// their draft names. The list of a folder is among them if it can't be removed: everything can be read then, but nothing new is
    /// written together.
    /// </summary>
    static readonly HashSet<string> unnamed = [];

    /// <summary>For a test that looks at the folder between two steps.</summary>
    internal static Action StepDone = static () => { };

    static bool HasUnnamed(string folder) => unnamed.Any(path => Path.GetDirectoryName(path) == folder);

    static bool Joins(string path) => joint is not null && Path.GetDirectoryName(path) == jointFolder;

    /// <summary>
    /// All files that the call writes into this folder are the old ones or the new ones, even if the machine dies meanwhile.
    /// Within the call they already read as written. It throws when they can't be stored; then all are the old ones.
    /// </summary>
    /// <param name="failed">The game goes on while they are stored, and this is called in a later frame if they can't be.</param>
    public static void WriteTogether(string folder, Action write, Action<Exception> failed = null)
    {
        if (joint is not null) throw new InvalidOperationException("Files are already being written together");
        folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        FinishWriting(folder);
        if (HasUnnamed(folder)) throw new IOException("what was stored last still waits for its names");
        WaitForStored(); // one after the other
        Dictionary<string, Lazy<byte[]>> files;
        joint = new();
        jointFolder = folder;
        try
        {
            write();
            files = joint;
        }
        finally
        {
            joint = null;
        }
        if (files.Count == 0) return;
        if (!IsOurs) throw new IOException("another running game uses this folder");
        settled.Remove(folder);
        if (failed is null) Store(folder, files);
        else storing = (folder, Task.Run(() => Store(folder, files)), failed);
    }

    /// <summary>Work for <see cref="WriteTogether"/> that another thread can do as well, such as packing a picture.</summary>
    public static void Write(string path, Func<byte[]> make)
    {
        path = Path.GetFullPath(path);
        if (Joins(path)) joint[path] = new(make);
        else Write(path, make());
    }

    /// <summary>Each frame.</summary>
    internal static void Advance()
    {
        if (storing is { Work.IsCompleted: true }) WaitForStored();
        ClaimAgain();
        if (MayWrite) TryAgain();
    }

    /// <summary>Afterwards everything lies on the disk, or somebody has heard why not.</summary>
    public static void WaitForStored()
    {
        if (storing is not { } stored) return;
        storing = null;
        try
        {
            stored.Work.GetAwaiter().GetResult();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            stored.Failed(fault);
        }
    }

    static void Store(string folder, Dictionary<string, Lazy<byte[]>> files)
    {
        Directory.CreateDirectory(folder);
        var list = Path.Combine(folder, ListName);
        try
        {
            foreach (var (path, content) in files)
            {
                WriteDraft(path, file => file.Write(content.Value));
                StepDone();
            }
            FlushEntries(folder);
            var names = string.Join('\n', files.Keys.Select(Path.GetFileName));
            WriteDraft(list, file => file.Write(System.Text.Encoding.UTF8.GetBytes(names)));
            StepDone();
            MovePatiently(list + Draft, list);
            StepDone();
        }
        catch
        {
            foreach (var path in files.Keys.Append(list))
                if (File.Exists(path + Draft)) File.Delete(path + Draft);
            throw;
        }
        try
        {
            NameDrafts(folder);
            foreach (var (path, content) in files) KeepCopy(path, content.Value);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // the save counts already, and the files get their names before they are next read
        }
    }

    /// <summary>Completes what was listed, as far as it can be.</summary>
    static void NameDrafts(string folder)
    {
        var list = Path.Combine(folder, ListName);
        unnamed.RemoveWhere(path => Path.GetDirectoryName(path) == folder);
        if (!File.Exists(list)) return;
        FlushEntries(folder);
        foreach (var name in File.ReadAllLines(list))
        {
            var path = Path.Combine(folder, Path.GetFileName(name));
            if (!File.Exists(path + Draft)) continue; // it has its name already
            Replace(path, () => File.Move(path + Draft, path, overwrite: true));
        }
        FlushEntries(folder);
        if (HasUnnamed(folder)) return;
        Replace(list, () => File.Delete(list));
        FlushEntries(folder); // on disk for certain, or the old list would count for the next drafts

        static void Replace(string path, Action act)
        {
            try
            {
                act();
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                Log.Error($"{path} cannot be replaced: {fault.Message}");
                unnamed.Add(path);
            }
            StepDone();
        }
    }

    /// <summary>Before a folder is read or written: completes what was listed.</summary>
    static void FinishWriting(string folder)
    {
        if (storing?.Folder == folder) WaitForStored();
        if (settled.Contains(folder) || !Directory.Exists(folder) || !IsOurs) return;
        NameDrafts(folder);
        if (HasUnnamed(folder)) return;
        ClearAwayDraft(Path.Combine(folder, ListName));
        settled.Add(folder);
    }

    /// <summary>
    /// Deletes a draft that was never listed, and so never counted. Outside the data folder a file with such a name may be the player's
    /// own.
    /// </summary>
    static void ClearAwayDraft(string path)
    {
        if (!File.Exists(path + Draft) || !path.StartsWith(Folder + Path.DirectorySeparatorChar) || !IsOurs) return;
        try
        {
            File.Delete(path + Draft);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // a draft that stays is only in the way
        }
    }

    // ---- a power cut

    /// <summary>
    /// A renamed file can lose its new name in a power cut until the folder itself has reached the disk. Windows sees to that by itself.
    /// </summary>
    static void FlushEntries(string folder)
    {
        if (OperatingSystem.IsWindows()) return;
        const int readOnly = 0;
        var handle = open(folder, readOnly);
        if (handle < 0) return;
        fsync(handle);
        close(handle);
    }

    [DllImport("libc")]
    static extern int open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);

    [DllImport("libc")]
    static extern int fsync(int handle);

    [DllImport("libc")]
    static extern int close(int handle);
}
