namespace Engine;

/// <summary>Numbers and texts by key, kept between runs.</summary>
public static partial class Settings
{
    public static int GetInt(string key, int otherwise = 0) => otherwise;
    public static float GetFloat(string key, float otherwise = 0) => otherwise;
    public static string GetString(string key, string otherwise = "") => otherwise;
    public static void SetInt(string key, int value) { }
    public static void SetFloat(string key, float value) { }
    public static void SetString(string key, string value) { }
    public static bool Has(string key) => false;
    public static void Delete(string key) { }
    public static void DeleteAll() { }
    /// <summary>Written at the end of the frame anyway; this writes now.</summary>
    public static void Save() { }
}

/// <summary>Files below the persistent data folder. A write is whole or not at all.</summary>
public static partial class GameFiles
{
    /// <summary>Where saves and settings live.</summary>
    public static string Folder { get; set; } = "";
}
