/*
 * Carries a player's learned skills between playerSkillsSystem and a save record. To save, canSave
 * finds the system and checks its switches, and getPersistanceList copies each skill into a new
 * record. To load, takeLoaded puts the record's list into persistanceInfoList, then
 * loadInfoOnMainComponent writes it into the system and starts it. valuesInitializedOnLoad keeps
 * initializeValuesOnComponent from starting the system again after that.
 */
namespace Zelmar;

/// <summary>What a player has learned, by the places of categories and skills in their lists.</summary>
public class saveSkillsInfo : saveGameInfo<persistancePlayerSkillsListBySaveSlotInfo, persistancePlayerCategorySkillInfo>
{
    public playerSkillsSystem mainPlayerSkillsSystem;
    /// <summary>Of the last load.</summary>
    public List<persistanceCategorySkillInfo> persistanceInfoList = new();
    /// <summary>A load has brought the skills to their listeners.</summary>
    public bool valuesInitializedOnLoad;

    protected override saveReport report { get; } =
        new("Saving skills", "Loading skills", "Skills Loaded in Save Number ", "Number of skills: ");

    protected override IEnumerable<string> describe(persistancePlayerCategorySkillInfo player) => player.categorySkillsList.SelectMany(
        static category => category.skillsList.Select(static skill =>
        $"{skill.skillActive} {skill.currentValue} {skill.currentSkillLevel}"));

    public void getMainManager()
    {
        if (!mainPlayerSkillsSystem) mainPlayerSkillsSystem = SceneObject.FindComponent<playerSkillsSystem>();
    }

    // ---- saving

    protected override bool canSave()
    {
        getMainManager();
        return mainPlayerSkillsSystem && mainPlayerSkillsSystem.playerSkillsActive &&
            mainPlayerSkillsSystem.saveCurrentPlayerSkillsToSaveFile;
    }

    /// <summary>
    /// Reads the system without a check, so canSave or getMainManager must have found it first. No
    /// name or number of a skill is kept, only its place: reorder the system's lists and an old
    /// record lands on other skills.
    /// </summary>
    public override persistancePlayerCategorySkillInfo getPersistanceList(int playerID, bool showDebugInfo) => new()
    {
        playerID = playerID,
        categorySkillsList = mainPlayerSkillsSystem.skillCategoryInfoList.ConvertAll(static category => new persistanceCategorySkillInfo
        {
            skillsList = category.skillInfoList.ConvertAll(static skill => new persistanceSkillInfo
            {
                skillUnlocked = skill.skillUnlocked,
                skillActive = skill.skillActive,
                skillComplete = skill.skillComplete,
                currentValue = skill.currentValue,
                currentBoolState = skill.currentBoolState,
                currentSkillLevel = skill.currentSkillLevel,
            }),
        }),
    };

    // ---- loading

    protected override bool canLoad()
    {
        getMainManager();
        if (!mainPlayerSkillsSystem || !mainPlayerSkillsSystem.playerSkillsActive) return false;
        if (mainPlayerSkillsSystem.saveCurrentPlayerSkillsToSaveFile) return true;
        // Nothing will be taken from a record when saving is switched off, but the system still
        // needs its start, so it gets it here.
        initializeValues();
        return false;
    }

    /// <summary>
    /// No record gives an empty list, not null, so that the Zip in loadInfoOnMainComponent copies
    /// nothing and the skills keep their values.
    /// </summary>
    protected override void takeLoaded(persistancePlayerCategorySkillInfo player) =>
        persistanceInfoList = player is null ? new() : player.categorySkillsList;

    protected override void loadInfoOnMainComponent()
    {
        // Must be set before the next call, which then only clears the loading state. Otherwise
        // the system would start with the old values and once more below.
        valuesInitializedOnLoad = true;
        initializeValues();
        // Zip stops at the shorter list: with 4 categories here and 3 in the record, the fourth
        // keeps its own values. The same holds for the skills within a category.
        foreach (var (category, saved) in mainPlayerSkillsSystem.skillCategoryInfoList.Zip(persistanceInfoList))
            foreach (var (skill, state) in category.skillInfoList.Zip(saved.skillsList)) take(skill, state);
        // Raised before the start below, so that initializeSkillsValues runs with it set. Without
        // a record it stays false.
        if (persistanceInfoList.Count > 0) mainPlayerSkillsSystem.setIsLoadingGameState(true);
        mainPlayerSkillsSystem.initializeSkillsValues();
    }

    static void take(skillInfo skill, persistanceSkillInfo state)
    {
        skill.skillUnlocked = state.skillUnlocked;
        skill.skillActive = state.skillActive;
        skill.skillComplete = state.skillComplete;
        skill.currentValue = state.currentValue;
        skill.currentBoolState = state.currentBoolState;
        skill.currentSkillLevel = state.currentSkillLevel;
    }

    public void initializeValues()
    {
        mainPlayerSkillsSystem.setIsLoadingGameState(false);
        if (!valuesInitializedOnLoad) mainPlayerSkillsSystem.initializeSkillsValues();
    }

    public override void initializeValuesOnComponent()
    {
        getMainManager();
        if (mainPlayerSkillsSystem) initializeValues();
    }
}
