/*
 * Tests how labels are translated from a CSV table and how the language is chosen. The constructor
 * builds a selector and a localization manager that read Labels.csv from a temporary folder, but
 * runs no frame, so a test can still write the table and set start options first. Write puts a
 * table in place, and setGameLanguage makes the manager read it again. Log lines are collected in
 * warnings, and Dispose removes the folder and the static system language.
 */
using ZLM.Localization;

namespace Zelmar.Tests;

public sealed class LanguageTableTests : IDisposable
{
    const string Table = "\"Key\",\"English\",\"German\"\n\"Door\",\"Door\",\"Tür\"";

    readonly Host host = new();
    /// <summary>
    /// The closing slash is needed, because file names are simply appended to this path.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("languages-").FullName + "/";
    readonly List<string> warnings = [];
    readonly gameLanguageSelector selector;

    public LanguageTableTests()
    {
        Log.Written += Note;
        Scenes.Populate(() =>
        {
            var root = new SceneObject("Languages");
            root.AddComponent<gameLanguageSelector>().languageNameList = ["English", "German"];
            var manager = root.AddComponent<UIElementsLocalizationManager>();
            manager.filePathBuild = folder;
            manager.fileName = "Labels";
        });
        selector = SceneObject.FindComponent<gameLanguageSelector>();
    }

    void Note(string line, LogKind kind) => warnings.Add(line);
    void Write(string table) => File.WriteAllText(folder + "Labels.csv", table);

    public void Dispose()
    {
        Log.Written -= Note;
        SystemLanguage.Name = null;
        host.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// An exact language name beats "German (CH)", which serves only when there is no exact one.
    /// The first of two equal keys wins, and a comma inside quotes belongs to the cell. An empty
    /// cell gives empty text, while a missing cell or a key in other case gives the key, not the
    /// English word.
    /// </summary>
    [Theory]
    [InlineData("'Key','German (CH)','German'\n'Door','Türli','Tür'", "Tür")]
    [InlineData("'Key','German (CH)'\r\n'Door','Türli'\r\n", "Türli")]
    [InlineData("'Key','German'\n\n'Door', 'Tür, breit'\n'Door','Tor'", "Tür, breit")]
    [InlineData("'Key','German'\nDoor,", "")]
    [InlineData("'Key','English','German'\n'Door','Gate'", "Door")]
    [InlineData("'Key','German'\n'door','Tür'", "Door")]
    public void A_key_gets_the_cell_of_its_language(string table, string text)
    {
        Write(table.Replace('\'', '"'));
        selector.currentLanguage = "German";
        Assert.Equal(text, UIElementsLocalizationManager.GetLocalizedValue("Door"));
    }

    [Theory]
    [InlineData(null), InlineData("\0\0garbage\",\"\n,,\"")]
    public void A_missing_or_damaged_table_gives_the_keys_says_so_once_and_can_be_mended(string table)
    {
        if (table != null) Write(table);
        selector.currentLanguage = "German";
        Assert.Equal("Door", UIElementsLocalizationManager.GetLocalizedValue("Door"));
        selector.setGameLanguage("German");
        Assert.Equal("Door", UIElementsLocalizationManager.GetLocalizedValue("Door"));
        // The table was asked for twice, before and after a change of language, yet one warning in
        // all is allowed.
        Assert.Contains("Labels.csv", Assert.Single(warnings));

        Write(Table);
        selector.setGameLanguage("German");
        Assert.Equal("Tür", UIElementsLocalizationManager.GetLocalizedValue("Door"));
    }

    [Fact]
    public void A_hidden_label_follows_the_language_and_keeps_its_key()
    {
        Write(Table);
        var label = Interface.Text("Door", null, default);
        label.SceneObject.AddComponent<languageCheckerUIElement>().setFullTextWithCapsEnabled = true;
        label.SceneObject.SetActive(false);
        selector.setGameLanguage("German");
        Assert.Equal("TÜR", label.Content);
        selector.setGameLanguage("English");
        // "DOOR" can only come back if the label looks up its key "Door" again, and not the "TÜR"
        // it was showing. Capitals are applied to the result, not to the key.
        Assert.Equal("DOOR", label.Content);
    }

    /// <summary>
    /// "Thai" is not in the list, so it is still announced but the entry stays at 0. "English" is
    /// already in use, so nothing is offered.
    /// </summary>
    [Theory]
    [InlineData("German", false, "German", 1), InlineData("Thai", false, "Thai", 0), InlineData("English", false, null, 0)]
    [InlineData("German", true, null, 0)]
    public void The_computers_language_is_offered_unless_the_player_has_chosen(string computer, bool chosen, string offered, int entry)
    {
        SystemLanguage.Name = computer;
        string heard = null;
        selector.checkSystemLanguageOnStart = selector.updateUIDropDownOnLanguageOnStart = true;
        selector.languageDropDown = Interface.Dropdown("Languages", null, default);
        selector.updateLanguageDropDown();
        selector.eventOnLanguageCheckAtStart.Listen(name => heard = name);
        host.Run(0.2f);
        // The check at start falls between 0.2 and 0.6 s, so a choice made here comes before it
        // and must silence the offer.
        if (chosen) selector.setGameLanguage("English");
        host.Run(0.4f);
        Assert.Equal((offered, entry), (heard, selector.languageDropDown.Value));
    }
}
