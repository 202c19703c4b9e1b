/*
 * Holds a character's settings by category and sends their values to events, whose listeners do
 * the actual work. adjustSettings is the main way in: it first brings the enemy and neutral flags
 * and the settings into agreement, loading a template where one applies, and then goes through the
 * categories. The flags have to be set beforehand, because they choose whether values flow into
 * the settings or out of them. An editor can work on temporalSettingsInfoList instead, a flat copy
 * that is matched to the categories by name.
 */
namespace Zelmar;

/// <summary>Named settings, each of which passes its value on to the parts that it concerns.</summary>
public partial class buildPlayer
{
    /// <summary>
    /// One setting can carry several kinds of value at once. Each use flag decides whether its
    /// value is sent, and settingEnabled silences the whole setting. The name is what ties a
    /// setting to its copy and to a template, so a renamed setting no longer finds either.
    /// </summary>
    public class settingsInfo
    {
        public string Name = "";
        public bool settingEnabled = true;

        public bool useBoolState;
        public bool boolState;
        public eventParameters.eventToCallWithBool eventToSetBoolState = new();
        public bool useFloatValue;
        public float floatValue;
        public eventParameters.eventToCallWithAmount eventToSetFloatValue = new();
        public bool useStringValue;
        public string stringValue = "";
        public eventParameters.eventToCallWithString eventToSetStringValue = new();
        public bool useVector3Value;
        public Vector3 vector3Value;
        public eventParameters.eventToCallWithVector3 eventToSetVector3Value = new();
        /// <summary>On or off, each with an event of its own.</summary>
        public bool useRegularValue;
        public bool regularValue;
        public EventList eventToEnableActiveValue = new();
        public EventList eventToDisableActiveValue = new();

        public bool useFieldExplanation;
        public string fieldExplanation = "";

        /// <summary>With the same events.</summary>
        public settingsInfo copy() => (settingsInfo)MemberwiseClone();

        /// <summary>What a template holds of a setting: the vector is not part of it.</summary>
        public settingsInfo takeValuesOf(settingsInfo other)
        {
            // The name, the use flags and the events stay as they are here, so a template can hold
            // bare values without wiping what the character has hooked up.
            settingEnabled = other.settingEnabled;
            boolState = other.boolState;
            floatValue = other.floatValue;
            stringValue = other.stringValue;
            regularValue = other.regularValue;
            return this;
        }
    }

    public class settingsInfoCategory
    {
        public string Name = "";
        public List<settingsInfo> settingsInfoList = new();
    }

    public List<settingsInfoCategory> settingsInfoCategoryList = new();
    /// <summary>A flat copy, to be changed and then taken over.</summary>
    public List<settingsInfo> temporalSettingsInfoList = new();

    /// <summary>The settings that the builder fills in itself.</summary>
    public string characterSettingToConfigureIfAIIsEnemy = "AI Is Enemy";
    public string characterSettingToConfigureIfAIIsNeutral = "AI Is Neutral";
    public string characterSettingToConfigureFollowFactionPartnerOnTrigger = "Follow Faction Partner On Trigger";
    public string characterSettingToConfigureAIType = "AI Type";

    public bool newCharacterIsAI;
    public bool newCharacterIsEnemy;
    public bool newCharacterIsNeutral;
    public bool useTemplateList;
    public string templateNameToApply = "";
    /// <summary>Its settings say already what it is.</summary>
    public bool characterHasBeenPreInstantiatedOnEditor;

    IEnumerable<settingsInfo> allSettings => settingsInfoCategoryList.SelectMany(category => category.settingsInfoList);
    /// <summary>
    /// Compares the exact name, case included, unlike sameName. Loops over it do nothing when no
    /// setting fits, and handle each one when several do.
    /// </summary>
    IEnumerable<settingsInfo> settingsNamed(string name) => allSettings.Where(setting => setting.Name == name);
    /// <summary>
    /// Enemy wins when both flags are set; with neither, the character counts as a friend.
    /// </summary>
    string kindOfAI => newCharacterIsEnemy ? "Enemy" : newCharacterIsNeutral ? "Neutral" : "Friend";

    static bool sameName(string a, string b) => string.Equals(a, b, StringComparison.OrdinalIgnoreCase);

    public void setCharacterSettingsStatus(bool characterHasBeenPreInstantiatedOnEditorValue, bool characterIsAI, bool configuredAsEnemy,
        bool configuredAsNeutral, string newTemplateNameToApply, bool useTemplateListValue)
    {
        characterHasBeenPreInstantiatedOnEditor = characterHasBeenPreInstantiatedOnEditorValue;
        newCharacterIsAI = characterIsAI;
        newCharacterIsEnemy = configuredAsEnemy;
        newCharacterIsNeutral = configuredAsNeutral;
        templateNameToApply = newTemplateNameToApply;
        useTemplateList = useTemplateListValue;
    }

    public void setCharacterValuesAndAdjustSettingsExternally(bool characterHasBeenPreInstantiatedOnEditorValue, bool characterIsAI,
        bool configuredAsEnemy, bool configuredAsNeutral, string newTemplateNameToApply, bool useTemplateListValue,
        bool characterIsPlayerType, bool hasWeapons, bool characterIsInstantiated)
    {
        setCharacterSettingsStatus(characterHasBeenPreInstantiatedOnEditorValue, characterIsAI, configuredAsEnemy, configuredAsNeutral,
            newTemplateNameToApply, useTemplateListValue);
        // The null clears newCharacterModel: this route only sends settings to a character and
        // builds nothing.
        setCharacterVariables(characterIsPlayerType, hasWeapons, characterIsInstantiated, newModel: null);
        adjustSettings();
    }

    // ---- applying them

    public void adjustSettings()
    {
        announce("APPLYING SETTINGS LIST TO NEW CHARACTER");
        if (useTemplateList) say($"Creating New {(newCharacterIsAI ? "AI" : "Player")} Using Template {templateNameToApply}");

        // The && binds first, so useTemplateList alone is enough, even for a player. An AI marked
        // as pre-instantiated, without a template, tells its kind through its settings instead. A
        // player without a template takes neither branch.
        if (useTemplateList || newCharacterIsAI && !characterHasBeenPreInstantiatedOnEditor) writeKindIntoSettings();
        else if (newCharacterIsAI) readKindFromSettings();

        if (newCharacterIsAI)
        {
            // Comes after the step above, which may change both the kind and the template name. An
            // enemy with the template name Guard is called "AI Enemy Guard".
            Name = $"AI {kindOfAI} {templateNameToApply}";
            say($"Created new AI {kindOfAI} of type {templateNameToApply}");
        }
        foreach (var category in settingsInfoCategoryList) adjustSettingsFromList(category.settingsInfoList);
    }

    void writeKindIntoSettings()
    {
        if (newCharacterIsAI) say("New character is AI, adjusting its value as " + kindOfAI);
        // The template has to go first: it overwrites regularValue and boolState, and would undo
        // the kind written below.
        setTemplateFromListAsCurrentToApplyByName(templateNameToApply);

        foreach (var setting in settingsNamed(characterSettingToConfigureIfAIIsEnemy)) setting.regularValue = newCharacterIsEnemy;
        foreach (var setting in settingsNamed(characterSettingToConfigureIfAIIsNeutral)) setting.regularValue = newCharacterIsNeutral;
        if (newCharacterIsNeutral)
            foreach (var setting in settingsNamed(characterSettingToConfigureFollowFactionPartnerOnTrigger)) setting.boolState = false;
        characterHasBeenPreInstantiatedOnEditor = false;
    }

    void readKindFromSettings()
    {
        // A missing setting leaves its field as it was, and among several of one name the last
        // decides. No template is loaded on this route; the type read here only serves the
        // character's name and the log.
        foreach (var setting in settingsNamed(characterSettingToConfigureIfAIIsEnemy)) newCharacterIsEnemy = setting.regularValue;
        foreach (var setting in settingsNamed(characterSettingToConfigureAIType)) templateNameToApply = setting.stringValue;
        foreach (var setting in settingsNamed(characterSettingToConfigureIfAIIsNeutral)) newCharacterIsNeutral = setting.regularValue;
    }

    public void adjustSettingsFromList(List<settingsInfo> settingsList) => applySettings(settingsList, say);

    public static void applySettings(List<settingsInfo> settings, Action<object> report)
    {
        report("\n\n");
        report("Setting list applied to character: \n\n");
        foreach (var setting in settings)
        {
            if (!setting.settingEnabled) continue;
            // These tests are separate, not alternatives: with useBoolState and useFloatValue both
            // on, both events are called, the bool first.
            if (setting.useBoolState) pass(setting.eventToSetBoolState, setting.boolState);
            if (setting.useFloatValue) pass(setting.eventToSetFloatValue, setting.floatValue);
            if (setting.useStringValue) pass(setting.eventToSetStringValue, setting.stringValue);
            if (setting.useVector3Value) pass(setting.eventToSetVector3Value, setting.vector3Value);
            // Has to stay the last kind, because it ends the round: a kind tested below it would
            // be skipped for settings without a regular value.
            if (!setting.useRegularValue) continue;

            (setting.regularValue ? setting.eventToEnableActiveValue : setting.eventToDisableActiveValue).Invoke();
            tell(setting.regularValue);

            void pass<T>(EventList<T> calls, T value)
            {
                calls.Invoke(value);
                tell(value);
            }

            void tell(object value) => report($"Setting {setting.Name} set as {value}");
        }
        report("Character Settings Applied\n\n\n");
    }

    // ---- the copy to change

    public void setTemporalSettingsInfoList() => temporalSettingsInfoList = [.. allSettings.Select(setting => setting.copy())];
    public void clearTemporalSettingsInfoList() => temporalSettingsInfoList.Clear();

    public void adjustSettingsFromEditor()
    {
        // What takeValuesOf covers is stored in the categories first, so a later adjustSettings
        // starts from the edited values. The copies share their event lists with the originals, so
        // applying the copies reaches the same listeners.
        takeValues(allSettings, temporalSettingsInfoList);
        adjustSettingsFromList(temporalSettingsInfoList);
        say("Settings applied correctly");
    }

    /// <summary>
    /// The index counts through the flat copy, category after category: with two settings in the
    /// first category, index 2 is the first setting of the second. It must lie within the list. The
    /// value goes out from the copy, and the categories keep theirs.
    /// </summary>
    public void adjustSingleSettingsromEditor(int index)
    {
        adjustSettingsFromList([temporalSettingsInfoList[index]]);
        say("Single Setting applied correctly");
    }

    static void takeValues(IEnumerable<settingsInfo> settings, List<settingsInfo> from)
    {
        // The first entry of the same name, ignoring case, gives the values. A setting without one
        // keeps its own, and entries that fit no setting are ignored.
        foreach (var setting in settings)
            if (from.Find(other => sameName(other.Name, setting.Name)) is { } found) setting.takeValuesOf(found);
    }
}
