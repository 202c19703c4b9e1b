using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The language that the player's computer speaks. The game itself writes numbers alike in all of them.</summary>
public static class SystemLanguage
{
    static readonly Dictionary<string, string> names = new()
    {
        ["af"] = "Afrikaans", ["ar"] = "Arabic", ["eu"] = "Basque", ["be"] = "Belarusian", ["bg"] = "Bulgarian", ["ca"] = "Catalan",
        ["cs"] = "Czech", ["da"] = "Danish", ["nl"] = "Dutch", ["en"] = "English", ["et"] = "Estonian", ["fo"] = "Faroese",
        ["fi"] = "Finnish", ["fr"] = "French", ["de"] = "German", ["el"] = "Greek", ["he"] = "Hebrew", ["hu"] = "Hungarian",
        ["is"] = "Icelandic", ["id"] = "Indonesian", ["it"] = "Italian", ["ja"] = "Japanese", ["ko"] = "Korean", ["lv"] = "Latvian",
        ["lt"] = "Lithuanian", ["no"] = "Norwegian", ["nb"] = "Norwegian", ["nn"] = "Norwegian", ["pl"] = "Polish", ["pt"] = "Portuguese",
        ["ro"] = "Romanian", ["ru"] = "Russian", ["sr"] = "SerboCroatian", ["hr"] = "SerboCroatian", ["bs"] = "SerboCroatian",
        ["sk"] = "Slovak", ["sl"] = "Slovenian", ["es"] = "Spanish", ["sv"] = "Swedish", ["th"] = "Thai", ["tr"] = "Turkish",
        ["uk"] = "Ukrainian", ["vi"] = "Vietnamese",
    };

    static string name;

    /// <summary>In English, "Unknown" for one that is not in the list. Tests may set it.</summary>
    public static string Name
    {
        get => name ??= NameOf(Locale());
        set => name = value;
    }

    /// <summary>From a locale such as "de_DE.UTF-8" or "zh-Hant-TW".</summary>
    internal static string NameOf(string locale)
    {
        var parts = locale.Split('_', '-', '.', '@');
        if (parts[0] == "zh")
            return parts.Any(static part => part is "Hant" or "TW" or "HK" or "MO") ? "ChineseTraditional" : "ChineseSimplified";
        return names.GetValueOrDefault(parts[0].ToLowerInvariant(), "Unknown");
    }

    static string Locale()
    {
        if (OperatingSystem.IsWindows())
        {
            var buffer = new char[85];
            return new string(buffer, 0, Math.Max(0, GetUserDefaultLocaleName(buffer, buffer.Length) - 1));
        }
        foreach (var variable in (string[])["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } locale) return locale;
        return "";
    }

    [DllImport("kernel32", CharSet = CharSet.Unicode)]
    static extern int GetUserDefaultLocaleName([Out] char[] name, int length);
}
