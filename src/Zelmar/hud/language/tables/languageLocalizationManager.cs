namespace ZLM.Localization;

/// <summary>Says where the texts of one domain lie, and reads them anew when the language changes.</summary>
public abstract class languageLocalizationManager : Component
{
    /// <summary>Without folder and extension.</summary>
    public string fileName;
    public string filePathBuild = "./Localization/";
    public string fileFormat = ".csv";
    /// <summary>The table is a built-in text of that name, as it always is on a phone.</summary>
    public bool useResourcesPath;
    public bool localizationEnabled = true;
    public bool showDebugPrint;
    public bool useEventsOnLanguageChange;
    public EventList eventOnLanguageChange = new();

    /// <summary>Shared by all managers of the domain.</summary>
    protected abstract localizationTable domain { get; }

    protected override void OnCreate()
    {
        domain.forget();
        checkFilePathValues();
    }

    public void checkFilePathValues() => domain.configure(this);
    public string getCurrentFilePath() => filePathBuild;
    public bool isUseResourcesPathActive() => useResourcesPath || touchJoystick.checkTouchPlatform();

    public static bool languageFileExists(string newFilePath, bool useResourcesPathValue, string fileNameValue) =>
        useResourcesPathValue && Resources.Find<string>(fileNameValue) != null || File.Exists(newFilePath);

    /// <summary>The language has changed.</summary>
    public virtual void updateLocalizationFileExternally()
    {
        if (!localizationEnabled) return;
        if (!domain.updateLocalizationFile())
        {
            if (showDebugPrint) Log.Write("localization file not found, cancelling action");
            return;
        }
        updateSystemElements();
        checkEventsOnLanguageChange();
    }

    /// <summary>Has the screens that show the domain's texts write them again.</summary>
    public virtual void updateSystemElements() { }

    public virtual void checkEventsOnLanguageChange()
    {
        if (useEventsOnLanguageChange) eventOnLanguageChange.Invoke();
    }
}
