namespace ZLM.Localization;

/// <summary>Keeps a label in the current language.</summary>
public class languageCheckerUIElement : languageElementChecker
{
    /// <summary>The first text on or below this object when empty.</summary>
    public Text mainText;
    /// <summary>Off: the texts of its own list.</summary>
    public bool useLanguageLocalizationManager = true;
    public string localizationKey;
    /// <summary>Without a key, what the label says at first is its key.</summary>
    public bool checkEmptyKey = true;
    public bool setFullTextWithCapsEnabled;
    public bool showDebugPrint;

    public bool localizationKeyAssigned;

    public override void updateLanguageOnElement(string currentLanguage)
    {
        if (!mainText) mainText = GetComponentInChildren<Text>(includeInactive: true);
        if (!mainText) return;
        if (checkEmptyKey && !localizationKeyAssigned) settleKey();

        var text = useLanguageLocalizationManager ? lookUp() : findTexts(currentLanguage)?.textContent;
        if (text == null) return;
        mainText.Content = text;
        if (showDebugPrint) Log.Write($"{currentLanguage} {text}");
    }

    void settleKey()
    {
        if (string.IsNullOrEmpty(localizationKey)) localizationKey = mainText.Content;
        localizationKeyAssigned = true;
        if (showDebugPrint) Log.Write($"{localizationKeyAssigned} {localizationKey} {mainText.Content}");
    }

    string lookUp()
    {
        var text = UIElementsLocalizationManager.GetLocalizedValue(localizationKey);
        return setFullTextWithCapsEnabled ? Wording.InCapitals(text) : text;
    }
}
