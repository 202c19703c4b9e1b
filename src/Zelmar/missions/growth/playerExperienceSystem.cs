namespace Zelmar;

/// <summary>
/// A character's experience, level and skill points. They live here; the stats of the same names follow, and bring them back
/// from a saved game. What the screen shows of them is in <c>playerExperienceSystem.Screen.cs</c>.
/// </summary>
public partial class playerExperienceSystem : Component
{
    public bool experienceSystemEnabled = true;
    /// <summary>The first entry describes level 1.</summary>
    public List<levelInfo> levelInfoList = new();

    /// <summary>Inside the current level.</summary>
    public int currentLevelExperienceAmount;
    public int currentLevelExperienceToNextLevel;
    public int totalExperienceAmount;
    /// <summary>Skill points that are not spent yet.</summary>
    public int totalExperiencePoints;
    public int currentLevel = 1;
    /// <summary>Kept to on the last level of the list.</summary>
    public int totalExperienceAmountLimit = 9999999;

    public bool useMaxLevel;
    public int maxLevel;

    /// <summary>Cut to a whole number: 1.5 gives as much as 1.</summary>
    public float currentExperienceMultiplier = 1;
    public bool experienceMultiplerEnabled;
    public EventList eventOnExperienceMultiplerEnabled = new();
    public EventList eventOnExperienceMultiplerDisabled = new();

    // ---- the stats that show them

    public string totalExperiencePointsName = "Skill Points";
    public string totalExperienceAmountName = "Experience";
    public string currentLevelExperienceAmountName = "Current Level Experience Amount";
    public string currentLevelExperienceToNextLevelName = "Current Level Experience To Next Level Amount";
    public string currentLevelName = "Level";

    /// <summary>In a new game the character begins on <see cref="currentLevel"/>, with all that he would have earned on the way.</summary>
    public bool setLevelManually;
    public bool useEventIfSystemDisabled;
    public EventList eventIfSystemDisabled = new();
    public bool callEventOnLevelReachedOnLoadEnabled = true;

    public playerController playerControllerManager;
    public playerCamera mainPlayerCamera;
    public playerSkillsSystem playerSkillManager;
    public playerStatsSystem playerStatsManager;

    /// <summary>The last one that was reached.</summary>
    public levelInfo currentLevelInfo;
    /// <summary>Off in the first moments, while nothing is shown of what changes.</summary>
    public bool startInitialized;
    public bool isLoadingGame;

    LaterCall multiplierExpiry;
    float multiplierEnd;

    public class levelInfo
    {
        public string Name = "";
        public int levelNumber;
        /// <summary>From the beginning of this level.</summary>
        public int experienceRequiredToNextLevel;
        /// <summary>Skill points for reaching it.</summary>
        public int experiencePointsAmount;
        public bool levelUnlocked;
        /// <summary>What else it brings.</summary>
        public List<statInfo> statInfoList = new();
        public EventList eventsOnLevelReached = new();
        public bool callEventOnLevelReachedOnLoad;
    }

    /// <summary>A change to one of the character's stats, a skill that can be bought from now on, or both.</summary>
    public class statInfo
    {
        public string Name = "";
        public bool statIsAmount = true;
        public float statExtraValue;
        public bool useRandomRange;
        /// <summary>From x to y.</summary>
        public Vector2 randomRange;
        public bool newBoolState;
        public bool unlockSkill;
        public string skillNameToUnlock = "";
    }

    protected override void OnStart()
    {
        levelUpAudioElement.takeOver(levelUpAudioClip, levelUpAudioSource);
        if (!experienceSystemEnabled)
        {
            if (useEventIfSystemDisabled) eventIfSystemDisabled.Invoke();
            hudParts.show(experienceSliderPanel, false);
            return;
        }
        isLoadingGame = playerSkillManager && playerSkillManager.isLoadingGameState();
        if (setLevelManually && !isLoadingGame) beginOnCurrentLevel();
        if (callEventOnLevelReachedOnLoadEnabled && isLoadingGame && currentLevel >= 2) repeatLevelEvents();
        currentLevelExperienceToNextLevel = requiredNow;

        publish(totalExperiencePointsName, totalExperiencePoints);
        publish(currentLevelExperienceToNextLevelName, currentLevelExperienceToNextLevel);
        publish(currentLevelExperienceAmountName, currentLevelExperienceAmount);
        publish(totalExperienceAmountName, totalExperienceAmount);
        startScreen();
        CallLater(0.3f, () => startInitialized = true);
    }

    void beginOnCurrentLevel()
    {
        for (var passed = 0; passed < currentLevel - 1 && passed < levelInfoList.Count; passed++)
        {
            totalExperienceAmount += levelInfoList[passed].experienceRequiredToNextLevel;
            if (passed + 1 < levelInfoList.Count) enter(levelInfoList[passed + 1]);
        }
    }

    void enter(levelInfo level)
    {
        level.eventsOnLevelReached.Invoke();
        level.levelUnlocked = true;
        totalExperiencePoints += level.experiencePointsAmount;
        currentLevelExperienceToNextLevel = level.experienceRequiredToNextLevel;
    }

    void repeatLevelEvents()
    {
        foreach (var level in levelInfoList.Take(currentLevel))
            if (level.levelNumber <= currentLevel && level.callEventOnLevelReachedOnLoad) level.eventsOnLevelReached.Invoke();
    }

    /// <summary>Without an entry for the level, as it was.</summary>
    int requiredNow => currentLevel >= 1 && currentLevel <= levelInfoList.Count
        ? levelInfoList[currentLevel - 1].experienceRequiredToNextLevel
        : currentLevelExperienceToNextLevel;

    void publish(string statName, int amount)
    {
        if (playerStatsManager) playerStatsManager.updateStatValue(statName, amount);
    }

    public void setExperienceSystemEnabledState(bool state) => experienceSystemEnabled = state;

    // ---- gaining experience

    public void getExperienceAmount(int newExperienceAmount) =>
        getExperienceAmount(newExperienceAmount, null, useTransformAsExpTextPosition: false, extraExperienceText: "");

    /// <param name="objectTransform">From here a number floats to the bar, when the flag says so.</param>
    /// <param name="extraExperienceText">Before the number, where none floats.</param>
    public void getExperienceAmount(int newExperienceAmount, Transform objectTransform, bool useTransformAsExpTextPosition,
        string extraExperienceText)
    {
        if (!experienceSystemEnabled) return;
        var amount = newExperienceAmount * (int)currentExperienceMultiplier;
        totalExperienceAmount += amount;
        currentLevelExperienceAmount += amount;
        showCurrentLevel();
        publish(totalExperienceAmountName, totalExperienceAmount);
        publish(currentLevelExperienceAmountName, currentLevelExperienceAmount);
        while (checkIncreasePlayerLevel()) { }

        if (!startInitialized) return;
        if (hideExperienceSliderAfterTime) showExperienceSlider();
        if (useTransformAsExpTextPosition && objectTransform) floatToBar(amount, objectTransform);
        else eventOnExperienceWithoutTextPosition.Invoke(extraExperienceText + amount + XPExtraString);
    }

    /// <summary>One level at most; what is left over counts for the next.</summary>
    public bool checkIncreasePlayerLevel()
    {
        if (useMaxLevel && currentLevel >= maxLevel || currentLevel < 1 || levelInfoList.Count < currentLevel) return false;
        var required = levelInfoList[currentLevel - 1].experienceRequiredToNextLevel;
        if (currentLevelExperienceAmount < required) return false;
        if (levelInfoList.Count == currentLevel)
        {
            currentLevelExperienceAmount = required;
            totalExperienceAmount = Math.Min(totalExperienceAmount, totalExperienceAmountLimit);
            showCurrentLevel();
            publish(totalExperienceAmountName, totalExperienceAmount);
            publish(currentLevelExperienceAmountName, currentLevelExperienceAmount);
            return false;
        }

        currentLevelInfo = levelInfoList[currentLevel++];
        currentLevelExperienceAmount -= required;
        enter(currentLevelInfo);
        showCurrentLevel();
        if (startInitialized) showLevelUpPanel();
        foreach (var reward in currentLevelInfo.statInfoList) give(reward);
        publish(totalExperiencePointsName, totalExperiencePoints);
        publish(currentLevelExperienceToNextLevelName, currentLevelExperienceToNextLevel);
        publish(currentLevelExperienceAmountName, currentLevelExperienceAmount);
        publish(currentLevelName, currentLevel);
        return true;
    }

    void give(statInfo reward)
    {
        if (playerStatsManager && reward.statIsAmount)
            playerStatsManager.increasePlayerStat(reward.Name, reward.useRandomRange
                ? MathF.Round(Chance.Range(reward.randomRange.X, reward.randomRange.Y))
                : reward.statExtraValue);
        else if (playerStatsManager) playerStatsManager.enableOrDisableBoolPlayerStat(reward.Name, reward.newBoolState);
        if (reward.unlockSkill && playerSkillManager) playerSkillManager.unlockSkillSlotByName(reward.skillNameToUnlock);
    }

    // ---- a multiplier for some time

    public void setExperienceMultiplier(float experienceMultiplierAmount, float experienceMultiplierDuration)
    {
        stopSetExperienceMultiplier();
        multiply(experienceMultiplierAmount, true);
        multiplierEnd = Time.Now + experienceMultiplierDuration;
        // the time also runs out while the character is switched off, as in a cut-scene
        multiplierExpiry = CallLater(experienceMultiplierDuration, () => multiply(1, false));
    }

    /// <summary>Seconds; 0 without one.</summary>
    public float getExperienceMultiplierTimeLeft() => experienceMultiplerEnabled ? MathF.Max(0, multiplierEnd - Time.Now) : 0;

    /// <summary>It keeps the value that it has.</summary>
    public void stopSetExperienceMultiplier() => multiplierExpiry?.Cancel();

    void multiply(float amount, bool state)
    {
        currentExperienceMultiplier = amount;
        experienceMultiplerEnabled = state;
        (state ? eventOnExperienceMultiplerEnabled : eventOnExperienceMultiplerDisabled).Invoke();
        hudParts.show(experienceMultiplierTextPanel, state);
        if (state && experienceMultiplerText) experienceMultiplerText.Content = Texts.Of(amount);
    }

    // ---- skill points

    public int getCurrentLevel() => currentLevel;
    public int getSkillPointsAmount() => totalExperiencePoints;

    public void useSkillPoints(int amountToUse)
    {
        totalExperiencePoints = Math.Max(totalExperiencePoints - amountToUse, 0);
        publish(totalExperiencePointsName, totalExperiencePoints);
        updateStatsInfo();
    }

    public void getSkillPoints(int amountToUse)
    {
        totalExperiencePoints += amountToUse;
        publish(totalExperiencePointsName, totalExperiencePoints);
    }

    // ---- for the stats: their first values, and changes that somebody else made to them

    public void initializeCurrentLevelExperienceAmount(float newValue) => currentLevelExperienceAmount = (int)newValue;
    public void initializeTotalExperienceAmount(float newValue) => totalExperienceAmount = (int)newValue;
    public void initializeTotalExperiencePointsAmount(float newValue) => totalExperiencePoints = (int)newValue;
    public void initializeCurrentLevelAmount(float newValue) => currentLevel = (int)newValue;
    public void initializeCurrentLevelExperienceToNextLevelAmount(float newValue) => currentLevelExperienceToNextLevel = (int)newValue;

    public void increaseTotalExperiencePointsAmount(float extraValue) => totalExperiencePoints += (int)extraValue;
    public void increaseTotalExperienceAmount(float extraValue) =>
        totalExperienceAmount += (int)extraValue * (int)currentExperienceMultiplier;

    public void updateCurrentLevelAmountWithoutUpdatingStatManager(int statId, float amount) => currentLevel = (int)amount;
    public void updateTotalExperiencePointsAmountWithoutUpdatingStatManager(int statId, float amount) =>
        totalExperiencePoints = (int)amount;
    public void updateTotalExperienceAmountWithoutUpdatingStatManager(int statId, float amount) => totalExperienceAmount = (int)amount;
    public void updateCurrentLevelExperienceToNextLevelAmountWithoutUpdatingStatManager(int statId, float amount) =>
        currentLevelExperienceToNextLevel = (int)amount;
    public void updateCurrentLevelExperienceAmountWithoutUpdatingStatManager(int statId, float amount) =>
        currentLevelExperienceAmount = (int)amount;
}
