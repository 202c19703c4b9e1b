/*
 * Copies setting values between a character and a template, matching categories first and then the
 * settings within them by name. Loading changes the stored values but calls no event, so they take
 * effect only once the settings are applied, as adjustSettings does right after it has picked a
 * template by name. Choosing an entry from the list makes its template the current one and loads
 * it at once.
 */
namespace Zelmar;

/// <summary>Keeping the values of the settings in a template, and taking them from one.</summary>
public partial class buildPlayer
{
    public class characterSettingsTemplateInfo
    {
        public string Name = "";
        public characterSettingsTemplate template;
    }

    public characterSettingsTemplate newCharacterSettingsTemplate;
    public List<characterSettingsTemplateInfo> characterSettingsTemplateInfoList = new();
    public string characterTemplateName = "New Template";
    public int characterTemplateID;

    public characterSettingsTemplate createSettingsListTemplate() => saveInto(new() { Name = characterTemplateName });

    public void saveSettingsListToFile()
    {
        if (!hasTemplate()) return;
        saveInto(newCharacterSettingsTemplate);
        say("Settings list saved to file");
    }

    characterSettingsTemplate saveInto(characterSettingsTemplate template)
    {
        template.characterTemplateID = characterTemplateID;
        // Builds fresh settings with nothing but name and values, so the template holds no
        // reference to the character's events. The categories it held before are replaced as a
        // whole.
        template.settingsInfoCategoryList = settingsInfoCategoryList.ConvertAll(category => new settingsInfoCategory
        {
            Name = category.Name,
            settingsInfoList = category.settingsInfoList.ConvertAll(
            setting => new settingsInfo { Name = setting.Name }.takeValuesOf(setting))
        });
        return template;
    }

    public void loadSettingsListFromFile()
    {
        if (!hasTemplate()) return;
        var template = newCharacterSettingsTemplate;
        // A different id only brings a warning; loading goes on and takes whatever names agree.
        if (template.characterTemplateID != characterTemplateID)
            warn("The character template id don't match, make sure to use a compatible template with this character ID, which is " +
                characterTemplateID);

        foreach (var category in settingsInfoCategoryList)
            if (template.settingsInfoCategoryList.Find(kept => sameName(kept.Name, category.Name)) is { } found)
                takeValues(category.settingsInfoList, found.settingsInfoList);
        // Without this the flat copy would keep the old values and write them back at the next
        // adjustSettingsFromEditor. Edits still waiting in it are lost.
        setTemporalSettingsInfoList();
        say("Settings list loaded from file");
    }

    bool hasTemplate()
    {
        if (!newCharacterSettingsTemplate) warn("no character template has been assigned in the character settings template field");
        return newCharacterSettingsTemplate;
    }

    public void setTemplateFromListAsCurrentToApply(int index)
    {
        var entry = characterSettingsTemplateInfoList[index];
        newCharacterSettingsTemplate = entry.template;
        say("Adjusting template on character as " + entry.Name);
        loadSettingsListFromFile();
    }

    public void setTemplateFromListAsCurrentToApplyOnCharacterCreatorEditor(int index) => setTemplateFromListAsCurrentToApply(index);

    public void setTemplateFromListAsCurrentToApplyByName(string templateName)
    {
        // When no entry fits, the settings and the current template stay as they were, and nothing
        // is reported.
        var index = characterSettingsTemplateInfoList.FindIndex(entry => sameName(entry.Name, templateName));
        if (index >= 0) setTemplateFromListAsCurrentToApply(index);
    }
}
