namespace Zelmar;

/// <summary>Something whose text is written again when the language changes.</summary>
public class languageElementChecker : Component
{
    public class UIElementLanguageInfo
    {
        public string language;
        public string textContent;
        public string extraTextContent;
    }

    /// <summary>Its own texts, for an element that is in no table.</summary>
    public List<UIElementLanguageInfo> UIElementLanguageInfoList = new();

    public virtual void updateLanguageOnElement() => updateLanguageOnElement(ZLM_Utils.getCurrentLanguage());
    public virtual void updateLanguageOnElement(string currentLanguage) { }

    protected UIElementLanguageInfo findTexts(string language) => UIElementLanguageInfoList.Find(texts => texts.language == language);
}

/// <summary>Gives a device its name, and as the extra text what using it does.</summary>
public class languageElementDeviceChecker : languageElementChecker
{
    public deviceStringAction mainDeviceStringAction;

    public override void updateLanguageOnElement(string currentLanguage)
    {
        if (!mainDeviceStringAction || findTexts(currentLanguage) is not { } texts) return;
        mainDeviceStringAction.deviceName = texts.textContent;
        mainDeviceStringAction.setDeviceAction(texts.extraTextContent);
    }
}
