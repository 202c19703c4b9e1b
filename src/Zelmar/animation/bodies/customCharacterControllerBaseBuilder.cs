/*
 * Goes through the categories in list order and hands the settings of each to
 * buildPlayer.applySettings together with Log.Write; adjustSettings does all categories, while
 * adjustSettingsFromList takes a single list from any caller.
 */
namespace Zelmar;

/// <summary>Sets an alternate body up from lists of named settings.</summary>
public class customCharacterControllerBaseBuilder : Component
{
    public List<buildPlayer.settingsInfoCategory> settingsInfoCategoryList = new();
    public customCharacterControllerBase mainCustomCharacterControllerBase;

    public void adjustSettingsFromEditor() => adjustSettings();

    public void adjustSettings()
    {
        foreach (var category in settingsInfoCategoryList) adjustSettingsFromList(category.settingsInfoList);
    }

    public void adjustSettingsFromList(List<buildPlayer.settingsInfo> settingsList) => buildPlayer.applySettings(settingsList, Log.Write);
}
