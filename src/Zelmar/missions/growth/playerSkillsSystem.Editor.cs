/*
 * Prepares a character's skills by writing straight to their fields or to the template that
 * loadSettingsFromTemplate reads. Skills are switched on or off, or given the values that they
 * have when bought or not bought. None of this raises a skill's events, so listeners hear nothing
 * of it here.
 */
namespace Zelmar;

/// <summary>For whoever sets a character up.</summary>
public partial class playerSkillsSystem
{
    public void saveSettingsToTemplate()
    {
        if (!mainSkillSettingsTemplate) return;
        // The whole list is replaced, so template entries for skills that this character lacks are
        // gone afterwards. Names go along because loading finds its entries by them.
        mainSkillSettingsTemplate.skillTemplateCategoryInfoList = skillCategoryInfoList.ConvertAll(static category =>
            new skillTemplateCategoryInfo
            {
                Name = category.Name,
                skillTemplateInfoList = category.skillInfoList.ConvertAll(static skill =>
                    new skillTemplateInfo { Name = skill.Name, skillEnabled = skill.skillEnabled, skillComplete = skill.skillComplete }),
            });
        Log.Write("Skills values saved to template");
    }

    public void setAllSkillsCompleteStateOnTemplate(bool state)
    {
        if (!mainSkillSettingsTemplate) return;
        foreach (var category in mainSkillSettingsTemplate.skillTemplateCategoryInfoList)
            foreach (var skill in category.skillTemplateInfoList) skill.skillComplete = state;
        Log.Write("All skills complete state configured as " + state);
    }

    public void enableAllSkillsOnEditor() => setEnabled(allSkills, true);
    public void disableAllSkillsOnEditor() => setEnabled(allSkills, false);
    public void enableSkillsOnEditor(int categoryIndex) => setEnabled(skillsOf(categoryIndex), true);
    public void disableSkillsOnEditor(int categoryIndex) => setEnabled(skillsOf(categoryIndex), false);
    public void activateSkillsOnEditor(int categoryIndex) => setValues(categoryIndex, bought: true);
    public void deactivateSkillsOnEditor(int categoryIndex) => setValues(categoryIndex, bought: false);

    /// <summary>
    /// An index outside the list gives no skills, and the callers then change nothing.
    /// </summary>
    IEnumerable<skillInfo> skillsOf(int categoryIndex) => skillCategoryInfoList.ElementAtOrDefault(categoryIndex)?.skillInfoList ?? [];

    static void setEnabled(IEnumerable<skillInfo> skills, bool state)
    {
        foreach (var skill in skills) skill.skillEnabled = state;
    }

    void setValues(int categoryIndex, bool bought)
    {
        // The comparison gives the configured state to a bought skill and its opposite to one that
        // is not: where false is configured, bought yields false and not bought yields true.
        foreach (var skill in skillsOf(categoryIndex).Where(static skill => skill.skillEnabled))
            if (skill.useBoolValue) skill.currentBoolState = skill.boolStateToConfigure == bought;
            else skill.currentValue = bought ? skill.valueToConfigure : 0;
    }
}
