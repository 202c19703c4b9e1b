using System.Text.Json;

namespace Engine;

/// <summary>Numbers and texts by key, kept between runs.</summary>
public static class Settings
{
    const string FileName = "settings.json";
    /// <summary>Bytes. The game stores a few thousand.</summary>
    const int LargestFile = 1 << 24;

    static Dictionary<string, object> values; // double or string
    static bool changed;
    /// <summary>The file is there and could not be read: it may hold all that the player has earned.</summary>
    static bool mustNotWrite;
    /// <summary>
    /// There was no file yet, or another running game had it. If there is one by now, what it holds is worth more than what this game
    /// knows.
    /// </summary>
    static bool isBehind;

    static string FilePath => Path.Combine(GameFiles.Folder, FileName);
    static Dictionary<string, object> Values => values ??= Load();

    /// <summary>The other value when there is no number under that key.</summary>
    public static int GetInt(string key, int otherwise = 0) => Values.GetValueOrDefault(key) is double number ? (int)number : otherwise;
    public static float GetFloat(string key, float otherwise = 0) =>
        Values.GetValueOrDefault(key) is double number ? (float)number : otherwise;
    public static string GetString(string key, string otherwise = "") => Values.GetValueOrDefault(key) as string ?? otherwise;

    public static void SetInt(string key, int value) => Set(key, (double)value);
    public static void SetFloat(string key, float value) => Set(key, float.IsFinite(value) ? (double)value : 0.0);
    public static void SetString(string key, string value) => Set(key, value ?? "");

    public static bool Has(string key) => Values.ContainsKey(key);
    public static void Delete(string key) => changed |= Values.Remove(key);

    public static void DeleteAll()
    {
        changed |= Values.Count > 0;
        Values.Clear();
    }

    static void Set(string key, object value)
    {
        if (Values.TryGetValue(key, out var old) && old.Equals(value)) return;
        Values[key] = value;
        changed = true;
    }

    /// <summary>Written at the end of a frame that changed something anyway; this writes now.</summary>
    public static void Save()
    {
        if (!changed || !GameFiles.IsOurs) return;
        CatchUp();
        if (!mustNotWrite && GameFiles.TryWrite(FilePath, Pack())) changed = isBehind = false;
    }

    /// <summary>As soon as the file is there, or the other game has ended: what is changed afterwards counts.</summary>
    internal static void CatchUp()
    {
        if (!isBehind || !File.Exists(FilePath)) return;
        foreach (var (key, value) in Load()) values[key] = value;
    }

    static byte[] Pack()
    {
        var text = JsonSerializer.SerializeToUtf8Bytes(values, new JsonSerializerOptions { WriteIndented = true });
        var entries = text.AsSpan()[..^1].TrimEnd(" \r\n"u8);
        return GameFiles.Sealed([.. entries, .. values.Count > 0 ? ",\n  "u8 : "\n  "u8], end: "\n}");
    }

    /// <summary>The data folder has moved: the settings are those that lie there.</summary>
    internal static void Forget()
    {
        values = null;
        changed = mustNotWrite = isBehind = false;
    }

    static Dictionary<string, object> Load()
    {
        Dictionary<string, object> loaded = null;
        var state = new FileInfo(FilePath) is { Exists: true, Length: > LargestFile }
            ? FileState.Unreadable
            : GameFiles.ReadOrCopy(FilePath, Parse, out loaded);
        isBehind = state == FileState.Missing || !GameFiles.IsOurs;
        mustNotWrite = state == FileState.Unreadable;
        if (state == FileState.Damaged)
            Notices.Tell("Your settings and coins could not be read, because their file is broken. It was kept; the game starts afresh.");
        if (mustNotWrite)
            Notices.Tell("The file with your settings and coins can't be opened. It is left alone, and nothing new will be saved in it.");
        return loaded ?? new();
    }

    /// <summary>An entry that is neither a number nor a text costs only itself.</summary>
    static Dictionary<string, object> Parse(byte[] content)
    {
        GameFiles.CheckSum(content, content.Length);
        ReadOnlyMemory<byte> text = content;
        if (text.Span.StartsWith("\uFEFF"u8)) text = text[3..]; // some editors put that mark first
        try
        {
            using var document = JsonDocument.Parse(text);
            if (document.RootElement.ValueKind != JsonValueKind.Object) throw new JsonException("it holds no entries");

            var loaded = new Dictionary<string, object>();
            foreach (var entry in document.RootElement.EnumerateObject())
            {
                if (ValueOf(entry.Value) is { } value) loaded[entry.Name] = value;
                else if (entry.Name != GameFiles.SumName)
                    Log.Warning($"The setting \"{entry.Name}\" is neither a number nor a text: it is passed over");
            }
            return loaded;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException) // a key with half a letter
        {
            throw new InvalidDataException(fault.Message, fault);
        }
    }

    static object ValueOf(JsonElement entry)
    {
        try
        {
            return entry.ValueKind switch
            {
                JsonValueKind.Number when entry.TryGetDouble(out var number) && double.IsFinite(number) => number,
                JsonValueKind.String => entry.GetString(),
                _ => null,
            };
        }
        catch (InvalidOperationException)
        {
            return null; // the text ends in the middle of a letter
        }
    }
}
