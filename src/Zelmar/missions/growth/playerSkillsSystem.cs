namespace Zelmar;

/// <summary>
/// A character's skills, in categories. What a skill does is up to the listeners of its events: each hears a first value, also of
/// a skill that is not bought, and every later one.
/// </summary>
public partial class playerSkillsSystem : Component
{
    /// <summary>Off: nothing changes, and the start tells nobody anything.</summary>
    public bool playerSkillsActive = true;
    public bool initializeSkillsValuesAtStartActive = true;
    public bool initializeSkillsOnlyWhenLoadingGame;
    public bool saveCurrentPlayerSkillsToSaveFile;
    /// <summary>The places of categories and skills are those of saved games.</summary>
    public List<skillCategoryInfo> skillCategoryInfoList = new();
    public bool initializeValuesWhenNotLoadingFromTemplate;
    public skillSettingsTemplate mainSkillSettingsTemplate;

    public skillInfo currentSkillInfo;
    public skillLevelInfo currentSkillLevelInfo;
    public bool isLoadingGame;

    public void setPlayerSkillsActiveState(bool state) => playerSkillsActive = state;
    public void setIsLoadingGameState(bool state) => isLoadingGame = state;
    public bool isLoadingGameState() => isLoadingGame;
    public bool isLoadingGameActive() => isLoadingGame;

    // ---- the start

    /// <summary>Whoever loads the game calls it, with or without a save.</summary>
    public void initializeSkillsValues()
    {
        if (!playerSkillsActive || !initializeSkillsValuesAtStartActive) return;
        var fromTemplate = initializeValuesWhenNotLoadingFromTemplate && !isLoadingGame;
        if (fromTemplate) loadSettingsFromTemplate(loadingFromEditor: false);
        if (!fromTemplate && initializeSkillsOnlyWhenLoadingGame && !isLoadingGame) return;
        foreach (var skill in allSkills.Where(static skill => skill.skillEnabled))
        {
            if (fromTemplate && skill.skillCompleteFromTemplate) skill.complete();
            skill.notifyInitialized();
        }
    }

    public void loadSettingsFromTemplate(bool loadingFromEditor)
    {
        if (!mainSkillSettingsTemplate) return;
        foreach (var category in skillCategoryInfoList)
        {
            var stored = mainSkillSettingsTemplate.skillTemplateCategoryInfoList.Find(entry => entry.Name == category.Name);
            foreach (var skill in category.skillInfoList)
            {
                if (stored?.skillTemplateInfoList.Find(entry => entry.Name == skill.Name) is not { } settings) continue;
                skill.skillEnabled = settings.skillEnabled;
                skill.skillComplete = skill.skillCompleteFromTemplate = settings.skillComplete;
            }
        }
        if (loadingFromEditor) Log.Write("Skills values loaded from template");
    }

    // ---- buying

    /// <summary>What is to be paid for it; -1 when the points do not suffice, and then nothing has changed.</summary>
    public int useSkillPoints(int categoryIndex, int skillIndex, int totalSkillPoints, bool ignoreSkillPoints)
    {
        var skill = getSkillInfoByIndex(categoryIndex, skillIndex);
        if (skill == null) return -1;
        if (skill.skillComplete) return 0;
        var cost = skill.cost;
        if (cost > totalSkillPoints && !ignoreSkillPoints) return -1;
        currentSkillInfo = skill;
        currentSkillLevelInfo = skill.buy();
        return cost;
    }

    public void getSkillByName(string skillName)
    {
        for (var i = 0; i < skillCategoryInfoList.Count; i++)
            for (var j = 0; j < skillCategoryInfoList[i].skillInfoList.Count; j++)
                if (skillCategoryInfoList[i].skillInfoList[j].Name == skillName)
                    useSkillPoints(i, j, totalSkillPoints: 0, ignoreSkillPoints: true);
    }

    public void unlockSkillSlotByName(string skillName)
    {
        foreach (var skill in named(skillName)) skill.skillUnlocked = true;
    }

    // ---- changing values

    IEnumerable<skillInfo> allSkills => skillCategoryInfoList.SelectMany(static category => category.skillInfoList);
    IEnumerable<skillInfo> named(string skillName) => allSkills.Where(skill => skill.Name == skillName);
    IEnumerable<skillInfo> toChange(string skillName) => playerSkillsActive ? named(skillName) : [];

    public void increasePlayerSkill(string skillName, float skillExtraValue)
    {
        foreach (var skill in toChange(skillName))
        {
            skill.currentValue += skillExtraValue;
            skill.eventToIncreaseSkill.Invoke(skillExtraValue);
        }
    }

    /// <summary>Nobody is told.</summary>
    public void updateSkillValue(string skillName, float newValue)
    {
        foreach (var skill in toChange(skillName)) skill.currentValue = newValue;
    }

    public void enableOrDisableBoolPlayerSkill(string skillName, bool boolSkillValue)
    {
        foreach (var skill in toChange(skillName))
        {
            skill.currentBoolState = boolSkillValue;
            skill.eventToActivateBoolSkill.Invoke(boolSkillValue);
        }
    }

    /// <summary>Nobody is told.</summary>
    public void updateBoolSkillValue(string skillName, bool boolSkillValue)
    {
        foreach (var skill in toChange(skillName)) skill.currentBoolState = boolSkillValue;
    }

    // ---- questions; the first with a name answers

    /// <summary>None for a name that no skill has.</summary>
    public skillInfo getSkillInfoByName(string skillName) => named(skillName).FirstOrDefault();
    public float getSkillValue(string skillName) => getSkillInfoByName(skillName)?.currentValue ?? -1;
    public bool getBoolSkillValue(string skillName) => getSkillInfoByName(skillName) is { currentBoolState: true };

    /// <summary>None for places that do not exist.</summary>
    public skillInfo getSkillInfoByIndex(int categoryIndex, int skillIndex) =>
        skillCategoryInfoList.ElementAtOrDefault(categoryIndex)?.skillInfoList.ElementAtOrDefault(skillIndex);

    public int getCategoryIndex(string categoryName) => skillCategoryInfoList.FindIndex(category => category.Name == categoryName);

    /// <summary>Its place in its category.</summary>
    public int getSkillIndex(string skillName) => indexIn(skillCategoryInfoList, skillName);
    public int getSkillIndex(string skillCategoryName, string skillName) =>
        indexIn(skillCategoryInfoList.Where(category => category.Name == skillCategoryName), skillName);

    static int indexIn(IEnumerable<skillCategoryInfo> categories, string skillName) => categories
        .Select(category => category.skillInfoList.FindIndex(skill => skill.Name == skillName))
        .FirstOrDefault(static index => index >= 0, -1);
}
