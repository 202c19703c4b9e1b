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
        if (!changed) return;
        changed = false; // a full disk is reported once, not in every frame
        if (mustNotWrite || !GameFiles.IsOurs) return;
        try
        {
            GameFiles.Write(FilePath, file => JsonSerializer.Serialize(file, values, new JsonSerializerOptions { WriteIndented = true }));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings cannot be stored: {fault.Message}");
        }
    }

    /// <summary>The data folder has moved: the settings are those that lie there.</summary>
    internal static void Forget()
    {
        values = null;
        changed = mustNotWrite = false;
    }

    static Dictionary<string, object> Load()
    {
        var path = FilePath;
        try
        {
            if (new FileInfo(path) is { Exists: true, Length: > LargestFile }) throw new IOException("it is too large");
            return GameFiles.Read(path) is { } content ? Parse(content) : new();
        }
        catch (JsonException fault)
        {
            Log.Warning($"The settings file is damaged: {fault.Message}");
            mustNotWrite = GameFiles.SetAside(path) is null;
            Notices.Tell("Your settings and coins could not be read, because their file is broken. It was kept; the game starts afresh.");
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings cannot be read: {fault.Message}");
            mustNotWrite = true;
            Notices.Tell("The file with your settings and coins can't be opened. It is left alone, and nothing new will be saved in it.");
        }
        return new();
    }

    /// <summary>An entry that is neither a number nor a text costs only itself.</summary>
    static Dictionary<string, object> Parse(byte[] content)
    {
        ReadOnlyMemory<byte> text = content;
        if (text.Span.StartsWith("\uFEFF"u8)) text = text[3..]; // some editors put that mark first
        using var document = JsonDocument.Parse(text);
        if (document.RootElement.ValueKind != JsonValueKind.Object) throw new JsonException("it holds no entries");

        var loaded = new Dictionary<string, object>();
        foreach (var entry in document.RootElement.EnumerateObject())
        {
            if (ValueOf(entry.Value) is { } value) loaded[entry.Name] = value;
            else Log.Warning($"The setting \"{entry.Name}\" is neither a number nor a text: it is passed over");
        }
        return loaded;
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
            return null; // half a letter
        }
    }
}
