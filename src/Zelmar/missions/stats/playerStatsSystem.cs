namespace Zelmar;

/// <summary>
/// A character's numbers and flags by name. Its parts publish theirs here, and rewards, items and dialogs read and change them.
/// The first stat with a name answers to it; a name that none has changes nothing.
/// </summary>
public partial class playerStatsSystem : Component
{
    /// <summary>Off: nothing changes, but questions are still answered.</summary>
    public bool playerStatsActive = true;
    public bool initializeStatsValuesAtStartActive = true;
    public bool initializeStatsOnlyWhenLoadingGame;
    public bool saveCurrentPlayerStatsToSaveFile;
    /// <summary>A stat's place is its index, also in a saved game.</summary>
    public List<statInfo> statInfoList = new();
    public bool initializeValuesWhenNotLoadingFromTemplate;
    public statsSettingsTemplate mainStatsSettingsTemplate;

    public float currentMaxAmount;
    public bool isLoadingGame;
    public string temporalStatName;

    public void setPlayerStatsActiveState(bool state) => playerStatsActive = state;
    public void setIsLoadingGameState(bool state) => isLoadingGame = state;
    public bool isLoadingGameState() => isLoadingGame;

    // ---- the start

    /// <summary>Tells every stat's listeners its first value. Whoever loads the game calls it, with or without a save.</summary>
    public void initializeStatsValues()
    {
        if (!playerStatsActive || !initializeStatsValuesAtStartActive) return;
        var fromTemplate = initializeValuesWhenNotLoadingFromTemplate && !isLoadingGame;
        if (fromTemplate) loadSettingsFromTemplate(loadingFromEditor: false);
        if (!fromTemplate && initializeStatsOnlyWhenLoadingGame && !isLoadingGame) return;
        foreach (var stat in statInfoList) stat.notifyInitialized();
    }

    public void loadSettingsFromTemplate(bool loadingFromEditor)
    {
        if (!mainStatsSettingsTemplate) return;
        foreach (var stat in statInfoList)
            if (mainStatsSettingsTemplate.statTemplateInfoList.Find(entry => entry.Name == stat.Name) is { } stored)
            {
                stat.currentValue = stored.currentValue;
                stat.currentBoolState = stored.currentBoolState;
            }
        if (loadingFromEditor) Log.Write("Stats values loaded from template");
    }

    public void saveSettingsToTemplate()
    {
        if (!mainStatsSettingsTemplate) return;
        mainStatsSettingsTemplate.statTemplateInfoList = statInfoList.ConvertAll(static stat =>
            new statTemplateInfo { Name = stat.Name, currentValue = stat.currentValue, currentBoolState = stat.currentBoolState });
        Log.Write("States values saved to template");
    }

    // ---- questions

    public int getStatValueIndex(string statName)
    {
        for (var i = 0; i < statInfoList.Count; i++)
            if (statInfoList[i].Name == statName) return i;
        return -1;
    }

    statInfo at(int statIndex) => (uint)statIndex < (uint)statInfoList.Count ? statInfoList[statIndex] : null;
    statInfo find(string statName) => at(getStatValueIndex(statName));

    public float getStatValue(string statName) => find(statName)?.currentValue ?? -1;
    public float getStatValueByIndex(int statIndex) => at(statIndex)?.currentValue ?? -1;
    public bool getBoolStatValue(string statName) => find(statName) is { currentBoolState: true };
    public string getStatName(int index) => at(index)?.Name ?? "";
    public List<string> getStatsNames() => statInfoList.ConvertAll(static stat => stat.Name);
    public bool checkIfStatValueAvailable(string statName, int statAmount) => find(statName)?.currentValue >= statAmount;

    /// <summary>Whether or not the stat keeps to it.</summary>
    public float getStatMaxAmountByIndex(int statIndex) => at(statIndex) is { } stat ? maximumOf(stat) : -1;
    public float getStatMaxAmountByName(string statName) => find(statName) is { useMaxAmount: true } stat ? maximumOf(stat) : -1;
    public bool isStatOnMaxAmount(string statName) => find(statName) is { useMaxAmount: true } stat && stat.currentValue >= maximumOf(stat);

    /// <summary>A stat whose limiting stat is missing is its own limit.</summary>
    float maximumOf(statInfo stat)
    {
        if (!stat.useOtherStatAsMaxAmount) return currentMaxAmount = stat.maxAmount;
        var other = getStatValue(stat.otherStatAsMaxAmountName);
        return currentMaxAmount = other < 0 ? stat.currentValue : other;
    }

    // ---- changes

    statInfo findToChange(string statName) => playerStatsActive ? find(statName) : null;

    void store(statInfo stat, float value)
    {
        stat.currentValue = value;
        if (stat.useMaxAmount) stat.currentValue = MathF.Max(0, MathF.Min(value, maximumOf(stat)));
    }

    public void increasePlayerStat(string statName, float statExtraValue)
    {
        if (findToChange(statName) is not { } stat) return;
        store(stat, stat.currentValue + statExtraValue);
        stat.notifyIncreased(statExtraValue);
    }

    /// <summary>For what lasts only while something is worn: it is not saved.</summary>
    public void increaseExtraPlayerStat(string statName, float statExtraValue)
    {
        if (findToChange(statName) is not { } stat) return;
        var before = stat.currentValue;
        increasePlayerStat(statName, statExtraValue);
        stat.extraCurrentValue += stat.currentValue - before; // the maximum lets less in
    }

    public void usePlayerStat(string statName, float statValueToUse)
    {
        if (findToChange(statName) is not { } stat) return;
        stat.currentValue = MathF.Max(0, stat.currentValue - statValueToUse);
        stat.notifyUsed(statValueToUse);
    }

    public void usePlayerStatByIndex(int statIndex, float statValueToUse)
    {
        if (at(statIndex) is { } stat) usePlayerStat(stat.Name, statValueToUse);
    }

    public void addOrRemovePlayerStatAmount(string statName, float amountToUse)
    {
        if (findToChange(statName) is not { } stat) return;
        store(stat, MathF.Max(0, stat.currentValue + amountToUse));
        if (amountToUse > 0) stat.notifyAdded(amountToUse);
        else stat.notifyUsed(MathF.Abs(amountToUse));
    }

    /// <summary>For the part in which the value lives.</summary>
    public void updateStatValue(string statName, float newValue)
    {
        if (findToChange(statName) is not { } stat) return;
        store(stat, newValue);
        if (stat.useEventToSendValueOnUpdateStat) stat.eventToSendValueOnUpdateStat.Invoke(getStatValueIndex(statName), stat.currentValue);
    }

    public void updateStatValue(int statIndex, float newValue)
    {
        if (at(statIndex) is { } stat) updateStatValue(stat.Name, newValue);
    }

    /// <summary>For everybody else: the part in which the value lives is told.</summary>
    public void updateStatValueExternally(string statName, float newValue)
    {
        if (findToChange(statName) is not { } stat) return;
        store(stat, newValue);
        if (stat.useEventToSendValueOnUpdateStatExternally)
            stat.eventToSendValueOnUpdateStatExternally.Invoke(getStatValueIndex(statName), stat.currentValue);
    }

    public void updateStatValueExternally(int statIndex, float newValue)
    {
        if (at(statIndex) is { } stat) updateStatValueExternally(stat.Name, newValue);
    }

    public void enableOrDisableBoolPlayerStat(string statName, bool boolStateValue)
    {
        if (findToChange(statName) is not { } stat) return;
        stat.currentBoolState = boolStateValue;
        stat.notifyActivated(boolStateValue);
    }

    /// <summary>For what lasts only while something is worn: it is not saved.</summary>
    public void lendBoolPlayerStat(string statName, bool state)
    {
        if (findToChange(statName) is not { } stat) return;
        stat.ownBoolState ??= stat.currentBoolState;
        enableOrDisableBoolPlayerStat(statName, state);
        if (stat.ownBoolState == state) stat.ownBoolState = null;
    }

    /// <summary>Every stat of that name, and nobody is told.</summary>
    public void updateBoolStatValue(string statName, bool boolStateValue)
    {
        foreach (var stat in statInfoList)
            if (playerStatsActive && stat.Name == statName) stat.currentBoolState = boolStateValue;
    }

    // ---- for events, which pass one value at a time

    public void setTemporalStatName(string statName) => temporalStatName = statName;

    public void increasePlayerStateOfTemporalStat(float statExtraValue)
    {
        if (string.IsNullOrEmpty(temporalStatName)) return;
        increasePlayerStat(temporalStatName, statExtraValue);
        temporalStatName = "";
    }
}
