/*
 * Reads and changes the languages of the scene's gameLanguageSelector. The methods search for it
 * through languageSelector; without one, changes are dropped and questions get a fallback:
 * "English", false or null.
 */
namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>
    /// Every read is a new search of the scene, so the methods keep the result in a local and test
    /// that same object before using it.
    /// </summary>
    static gameLanguageSelector languageSelector => SceneObject.FindComponent<gameLanguageSelector>();

    /// <summary>"English" where there is nothing to choose.</summary>
    public static string getCurrentLanguage()
    {
        var selector = languageSelector;
        return selector ? selector.currentLanguage : "English";
    }

    /// <summary>For the texts that are shown from now on; those on the screen stay.</summary>
    public static void setCurrentLanguage(string newLanguage)
    {
        var selector = languageSelector;
        if (selector) selector.currentLanguage = newLanguage;
    }

    public static bool isUpdateElementsOnLanguageChangeActive()
    {
        var selector = languageSelector;
        return selector && selector.updateElementsOnLanguageChange;
    }

    /// <summary>The selector's own list.</summary>
    public static List<string> getCurrentLanguageList()
    {
        var selector = languageSelector;
        return selector ? selector.languageNameList : null;
    }

    public static void addLanguage(string newName)
    {
        var selector = languageSelector;
        if (selector) selector.addLanguage(newName);
    }

    public static void removeLanguage(string newName)
    {
        var selector = languageSelector;
        if (selector) selector.removeLanguage(newName);
    }
}
