using ZLM.Localization;

namespace Zelmar;

/// <summary>Missions keep the keys of their texts. They are looked up when they are written, and so follow the language.</summary>
static class missionTexts
{
    public static string localized(string key) => string.IsNullOrEmpty(key) ? "" :
        gameLanguageSelector.checkLanguageActiveValue ? missionLocalizationManager.GetLocalizedValue(key) : key;

    public static void write(Text label, string key) => writeAsIs(label, localized(key));

    public static void writeAsIs(Text label, string text)
    {
        if (label) label.Content = text;
    }
}
