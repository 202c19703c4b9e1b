using System.Text.Json;

namespace Engine;

/// <summary>Numbers and texts by key, kept between runs.</summary>
public static class Settings
{
    const string FileName = "settings.json";

    static Dictionary<string, object> values; // double or string
    static bool changed;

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
        changed = false;
    }

    static Dictionary<string, object> Load()
    {
        var path = FilePath;
        var loaded = new Dictionary<string, object>();
        if (!File.Exists(path)) return loaded;
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(path));
            foreach (var entry in document.RootElement.EnumerateObject())
                loaded[entry.Name] = entry.Value.ValueKind == JsonValueKind.Number
                    ? entry.Value.GetDouble() : (object)entry.Value.GetString();
            return loaded;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or FormatException)
        {
            var aside = $"{path}.damaged-{DateTime.Now:yyyyMMdd-HHmmss-fff}";
            File.Move(path, aside, overwrite: true);
            Log.Warning($"The settings file was damaged: it is kept as {aside}, and the game starts with its defaults");
            return new();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings cannot be read: {fault.Message}");
            return loaded;
        }
    }
}
