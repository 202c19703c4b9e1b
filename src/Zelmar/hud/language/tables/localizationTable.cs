namespace ZLM.Localization;

/// <summary>
/// The texts of one domain in the current language. It outlives scenes, is set up by the domain's manager that was created
/// last, and reads its file when it is first asked. Whatever is missing, the key stands in.
/// </summary>
public class localizationTable
{
    Dictionary<string, string> currentLocalization;
    bool localizationEnabledValue, useResourcesPathValue;
    string fileNameValue = "", fileFormatValue, currentFilePathValue;
    bool localizationInitialized, languageFileNotFound;
    /// <summary>Six domains may share a file, and a language is chosen again and again; a fault is told once.</summary>
    static readonly HashSet<string> reported = new();

    /// <summary>The table has a column for the current language.</summary>
    public bool languageLocated => currentLocalization != null;

    string path => useResourcesPathValue ? fileNameValue : currentFilePathValue + fileNameValue + fileFormatValue;

    public void configure(languageLocalizationManager manager)
    {
        fileNameValue = manager.fileName ?? "";
        fileFormatValue = manager.fileFormat;
        currentFilePathValue = manager.getCurrentFilePath();
        localizationEnabledValue = manager.localizationEnabled;
        useResourcesPathValue = manager.isUseResourcesPathActive();
    }

    /// <summary>The next look-up reads the file again.</summary>
    public void forget() => localizationInitialized = languageFileNotFound = false;

    public string GetLocalizedValue(string key) =>
        key != null && isReady() && currentLocalization.TryGetValue(key, out var text) ? text : key;

    /// <summary>Every row; none while there is no table for the language.</summary>
    public IReadOnlyDictionary<string, string> getRows() => isReady() ? currentLocalization : null;

    bool isReady()
    {
        if (!localizationEnabledValue || languageFileNotFound) return false;
        if (!localizationInitialized) updateLocalizationFile();
        return languageLocated;
    }

    /// <summary>False when there is no file.</summary>
    public bool updateLocalizationFile()
    {
        languageFileNotFound = !languageLocalizationManager.languageFileExists(path, useResourcesPathValue, fileNameValue);
        currentLocalization = null;
        localizationInitialized = true;
        if (languageFileNotFound)
        {
            report($"WARNING: the language table {path} was not found, the default texts are shown");
            return false;
        }
        var language = ZLM_Utils.getCurrentLanguage();
        var loader = new localizationFileLoader();
        loader.loadFile(path, useResourcesPathValue);
        currentLocalization = loader.GetDictionaryValues(language);
        if (!languageLocated) report($"WARNING: the language table {path} has no texts in {language}, the default texts are shown");
        return true;
    }

    static void report(string fault)
    {
        if (reported.Add(fault)) Log.Warning(fault);
    }
}
