/*
 * Holds plain settings: the current language, empty until set, a list of language names, and an
 * update switch that starts on.
 */
namespace Zelmar;

/// <summary>The language of the game's texts.</summary>
public class gameLanguageSelector : Component
{
    public string currentLanguage = "";
    public List<string> languageNameList = new();
    public bool updateElementsOnLanguageChange = true;

    public void addLanguage(string newName) => NotBuilt.Yet();
    public void removeLanguage(string newName) => NotBuilt.Yet();
}
