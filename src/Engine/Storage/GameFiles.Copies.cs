using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>
/// What a player has earned outlives a damaged file. Behind its content stands a checksum, where readers of the format don't look,
/// and beside the file lies a copy that takes its place.
/// </summary>
public static partial class GameFiles
{
    const string Copy = ".copy";
    /// <summary>In an entry of a settings file, too.</summary>
    internal const string SumName = "checksum";
    static readonly byte[] sumStart = Encoding.ASCII.GetBytes($"\"{SumName}\": [\"");

    /// <summary>The content with its checksum behind it.</summary>
    /// <param name="end">Closes what the content has left open.</param>
    internal static byte[] Sealed(ReadOnlySpan<byte> content, string end = "") =>
        [.. content, .. sumStart, .. SumOf(content), .. "\"]"u8, .. Encoding.ASCII.GetBytes(end)];

    static byte[] SumOf(ReadOnlySpan<byte> content) => Encoding.ASCII.GetBytes(Convert.ToHexString(SHA256.HashData(content))[..16]);

    static bool IsSealed(ReadOnlySpan<byte> file, out bool isSound)
    {
        var at = file.LastIndexOf(sumStart);
        isSound = at < 0 || file[(at + sumStart.Length)..].StartsWith(SumOf(file[..at]));
        return at >= 0;
    }

    static int LengthOfContent(ReadOnlySpan<byte> file) => file.LastIndexOf(sumStart) is >= 0 and var end ? end : file.Length;

    /// <summary>
    /// Older files have no checksum. One that lies farther back than the content ends is left from what stood there before another
    /// program wrote over it.
    /// </summary>
    internal static void CheckSum(ReadOnlySpan<byte> file, long endOfContent)
    {
        if (IsSealed(file, out var isSound) && !isSound && LengthOfContent(file) <= endOfContent)
            throw new InvalidDataException("its checksum is another one");
    }

    /// <summary>The copy may be lost in a power cut: the file itself is safe by then, and half a copy is known by its checksum.</summary>
    static void KeepCopy(string path, byte[] file)
    {
        if (!IsSealed(file, out _)) return;
        try
        {
            File.WriteAllBytes(path + Copy, file);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // no harm done: the file itself has been written
        }
    }

    /// <summary>
    /// For a file that can't be read, such as one that another program has just now. False unless its copy was written after it and is as
    /// long: then both say the same.
    /// </summary>
    public static bool TryReadCopy<T>(string path, out T graph) where T : class
    {
        var (file, copy) = (new FileInfo(path), new FileInfo(path + Copy));
        graph = null;
        return file.Exists && copy.Exists && copy.Length == file.Length && copy.LastWriteTimeUtc >= file.LastWriteTimeUtc &&
            TryReadGraph(copy.FullName, out graph);
    }

    /// <summary>The damaged file has been set aside. False when there is no sound copy.</summary>
    static bool TakeCopy<T>(string path, Func<byte[], T> parse, out T result) where T : class
    {
        result = null;
        try
        {
            if (!File.Exists(path + Copy)) return false;
            var copy = File.ReadAllBytes(path + Copy);
            if (!IsSealed(copy, out _)) return false;
            result = parse(copy);
            if (!File.Exists(path)) File.Copy(path + Copy, path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The copy of {path} does not help: {fault.Message}");
        }
        return result is not null;
    }
}
