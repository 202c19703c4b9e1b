using ZLM.Localization;

namespace Game.Content;

/// <summary>
/// Puts every text of a scene into the player's language. Content is written in English; each subject keeps a
/// <c>German.csv</c> in its own folder, with rows of <c>"English wording","Deutscher Wortlaut"</c>. Where the wording in the code has
/// to stay as it is but reads badly, an <c>English.csv</c> beside it has <c>"wording in the code","what English players read"</c>.
/// </summary>
public sealed class Languages : languageElementChecker
{
    internal const string TableName = "Texts";
    /// <summary>Counters and timers write ever new texts.</summary>
    const int MostRemembered = 4000;

    public static readonly string[] Names = ["English", "German"];

    readonly Dictionary<string, string> remembered = [];
    Phrasebook book;
    inputManager controls;
    (KeyLabels.Device, bool ChangingKeys) seen;

    static Languages() => Resources.Add(TableName, Table);

    public static string OfThisMachine => Names.Contains(SystemLanguage.Name) ? SystemLanguage.Name : Names[0];

    /// <summary>Once in each scene that shows texts.</summary>
    public static void AddToScene() => Scenes.Populate(static () =>
    {
        var root = new SceneObject("Languages");
        var selector = root.AddComponent<gameLanguageSelector>();
        selector.setNewLanguageList([.. Names]);
        var stored = Settings.GetString(Preferences.KeyOf(Preferences.Language));
        selector.currentLanguage = Names.Contains(stored) ? stored : OfThisMachine;

        Domain<UIElementsLocalizationManager>();
        Domain<interactionObjectsLocalizationManager>();
        Domain<inventoryLocalizationManager>();
        Domain<missionLocalizationManager>();
        Domain<skillsLocalizationManager>();
        Domain<pointAndClickLocalizationManager>();
        root.AddComponent<Languages>();

        void Domain<T>() where T : languageLocalizationManager, new()
        {
            var manager = root.AddComponent<T>();
            manager.fileName = TableName;
            manager.useResourcesPath = true;
        }
    });

    public static void Choose(string language)
    {
        var selector = SceneObject.FindComponent<gameLanguageSelector>();
        if (selector) selector.setGameLanguage(language);
    }

    /// <summary>The rows of all subjects as one table, whose key column is the wording in the code.</summary>
    public static string Table() =>
        string.Join('\n', RowsOf("German").Concat(RowsOf("English").Select(SkipGerman)).Prepend("\"Text\",\"German\",\"English\""));

    static IEnumerable<string> RowsOf(string language)
    {
        var game = typeof(Languages).Assembly;
        return game.GetManifestResourceNames().Where(name => name.EndsWith($"{language}.csv")).Order().SelectMany(name =>
        {
            using var reader = new StreamReader(game.GetManifestResourceStream(name));
            return reader.ReadToEnd().Split('\n');
        });
    }

    /// <summary>The upper of two rows with the same text counts, so German keeps its own.</summary>
    static string SkipGerman(string row) => row.Replace("\",\"", "\",\"\",\"");

    protected override void OnCreate() => Wording.Translator = Translate;
    protected override void OnStart() => controls = SceneObject.FindComponent<inputManager>();

    protected override void OnDestroy()
    {
        if (Wording.Translator?.Target == (object)this) Wording.Translator = null;
    }

    public override void updateLanguageOnElement(string currentLanguage)
    {
        book = null;
        Forget();
    }

    /// <summary>Texts that name a key follow the device in the player's hands, and their own keys.</summary>
    protected override void OnFrame()
    {
        var now = (KeyLabels.DeviceOf(controls), controls && controls.editInputMenuOpened);
        if (now == seen) return;
        seen = now;
        Forget();
    }

    void Forget()
    {
        remembered.Clear();
        Wording.Changed();
    }

    string Translate(string text)
    {
        if (remembered.TryGetValue(text, out var known)) return known;
        if (remembered.Count >= MostRemembered) remembered.Clear();
        book ??= new(UIElementsLocalizationManager.table.getRows());
        return remembered[text] = KeyLabels.PutInto(book.Translate(KeyLabels.Plain(text)), controls, book);
    }
}
