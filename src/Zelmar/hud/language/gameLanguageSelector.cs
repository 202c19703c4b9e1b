namespace Zelmar;

/// <summary>The language of the game's texts, and those to choose from.</summary>
public class gameLanguageSelector : Component
{
    /// <summary>Texts are looked up only while this is on. The selector that was created last decides.</summary>
    public static bool checkLanguageActiveValue;

    public bool languageSelectionEnabled = true;
    public List<string> languageNameList = new();
    /// <summary>As the tables name their columns.</summary>
    public string currentLanguage = "English";
    public bool updateElementsOnLanguageChange = true;
    public bool checkLanguageActive = true;
    public bool showDebugPrint;

    // ---- the language of the player's computer

    public bool checkSystemLanguageOnStart;
    public eventParameters.eventToCallWithString eventOnLanguageCheckAtStart = new();
    public bool updateUIDropDownOnLanguageOnStart;
    public Dropdown languageDropDown;

    /// <summary>The player has chosen one; the computer is not asked any more.</summary>
    public bool languageUpdatedBySettings;

    public static bool isCheckLanguageActive() => checkLanguageActiveValue;

    protected override void OnCreate() => checkLanguageActiveValue = checkLanguageActive;

    protected override void OnStart()
    {
        if (checkSystemLanguageOnStart) CallLater(0.4f, offerSystemLanguage);
    }

    void offerSystemLanguage()
    {
        var name = SystemLanguage.Name;
        if (languageUpdatedBySettings || name == currentLanguage) return;
        if (updateUIDropDownOnLanguageOnStart) selectInDropDown(name);
        eventOnLanguageCheckAtStart.Invoke(name);
    }

    void selectInDropDown(string name)
    {
        if (showDebugPrint) Log.Write("setting default language " + name);
        var index = languageNameList.IndexOf(name);
        if (index < 0) return;
        if (showDebugPrint) Log.Write("language found on list, setting " + name);
        if (languageDropDown) languageDropDown.Value = index;
    }

    // ---- changing it

    public void setGameLanguage(string languageSelected)
    {
        if (!languageSelectionEnabled || string.IsNullOrEmpty(languageSelected)) return;
        ZLM_Utils.setCurrentLanguage(languageSelected);
        languageUpdatedBySettings = true;
        updateLocalizationFile();
    }

    /// <summary>Every table is read anew, then every label, also a hidden one, is written again.</summary>
    public void updateLocalizationFile()
    {
        if (showDebugPrint) Log.Write("UPDATE LOCALIZATION " + currentLanguage);
        foreach (var manager in SceneObject.FindComponents<languageLocalizationManager>()) manager.updateLocalizationFileExternally();
        if (!ZLM_Utils.isUpdateElementsOnLanguageChangeActive()) return;
        var language = ZLM_Utils.getCurrentLanguage();
        foreach (var element in ZLM_Utils.FindObjectsOfTypeAll<languageElementChecker>()) element.updateLanguageOnElement(language);
    }

    public string getCurrentLanguage() => currentLanguage;
    /// <summary>Only the name: no table is read.</summary>
    public void setCurrentLanguage(string newLanguage) => currentLanguage = newLanguage;
    public void setCurrentLanguageFromEditor(string newLanguage) => currentLanguage = newLanguage;

    // ---- the list

    public List<string> getCurrentLanguageList() => languageNameList;
    public void removeLanguage(string newName) => languageNameList.Remove(newName);

    public void addLanguage(string newName)
    {
        if (!languageNameList.Contains(newName)) languageNameList.Add(newName);
    }

    public void setNewLanguageList(List<string> newNameList) => languageNameList = [.. newNameList];

    public void updateLanguageDropDown()
    {
        if (languageDropDown) languageDropDown.Options = [.. languageNameList];
    }
}
