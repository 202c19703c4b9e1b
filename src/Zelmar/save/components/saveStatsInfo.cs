/*
 * Carries a player's stats between playerStatsSystem and a save record, matched only by their
 * order. canSave and canLoad find the system and check its switches; a load that is refused
 * because saving is off still starts the system with its own values. In a load that goes on,
 * takeLoaded must fill persistanceInfoList before loadInfoOnMainComponent copies it into the stats
 * and starts the system.
 */
namespace Zelmar;

/// <summary>A player's stats, with his experience and level, by their places in the list.</summary>
public class saveStatsInfo : saveGameInfo<persistancePlayerStatsListBySaveSlotInfo, persistancePlayerStatInfo>
{
    public playerStatsSystem mainPlayerStatsSystem;
    /// <summary>Of the last load.</summary>
    public List<persistanceStatInfo> persistanceInfoList = new();
    /// <summary>A load has brought the stats to their listeners.</summary>
    public bool valuesInitializedOnLoad;

    protected override saveReport report { get; } =
        new("Saving stats", "Loading stats", "Stats Loaded in Save Number ", "Number of stats: ");

    /// <summary>
    /// The record holds no names, so they are asked of the live system by place;
    /// mainPlayerStatsSystem must be set by then.
    /// </summary>
    protected override IEnumerable<string> describe(persistancePlayerStatInfo player) => player.statsList.Select((stat, place) =>
        $"{mainPlayerStatsSystem.getStatName(place)} {stat.currentValue} {stat.currentBoolState}");

    public void getMainManager()
    {
        if (!mainPlayerStatsSystem) mainPlayerStatsSystem = SceneObject.FindComponent<playerStatsSystem>();
    }

    // ---- saving

    protected override bool canSave()
    {
        getMainManager();
        return mainPlayerStatsSystem && mainPlayerStatsSystem.playerStatsActive && mainPlayerStatsSystem.saveCurrentPlayerStatsToSaveFile;
    }

    /// <summary>What only lasts while something is worn is left out: it comes back with that thing.</summary>
    public override persistancePlayerStatInfo getPersistanceList(int playerID, bool showDebugInfo) => new()
    {
        playerID = playerID,
        statsList = mainPlayerStatsSystem.statInfoList.ConvertAll(static stat => new persistanceStatInfo
        {
            currentValue = MathF.Max(MathF.Min(0, stat.currentValue), stat.currentValue - stat.extraCurrentValue),
            extraCurrentValue = stat.extraCurrentValue,
            currentBoolState = stat.ownBoolState ?? stat.currentBoolState,
        }),
    };

    // ---- loading

    protected override bool canLoad()
    {
        getMainManager();
        if (!mainPlayerStatsSystem || !mainPlayerStatsSystem.playerStatsActive) return false;
        if (mainPlayerStatsSystem.saveCurrentPlayerStatsToSaveFile) return true;
        initializeValues();
        return false;
    }

    protected override void takeLoaded(persistancePlayerStatInfo player) =>
        persistanceInfoList = player is null ? new() : player.statsList;

    protected override void loadInfoOnMainComponent()
    {
        // Keeps initializeValues from starting the system before the saved values are in; the
        // start comes on the last line.
        valuesInitializedOnLoad = true;
        initializeValues();
        // Pairs end with the shorter list, so a stat added behind the saved ones keeps the value
        // it has.
        foreach (var (stat, saved) in mainPlayerStatsSystem.statInfoList.Zip(persistanceInfoList))
        {
            // The saved value is without the extra: 120 with an extra of 20 was stored as 100. It
            // isn't pushed below zero by that: 10 with an extra of 20 was stored as 0, and -5
            // stayed -5. The stat's own extraCurrentValue isn't touched here.
            stat.currentValue = saved.currentValue;
            stat.currentBoolState = saved.currentBoolState;
        }
        if (persistanceInfoList.Count > 0) mainPlayerStatsSystem.setIsLoadingGameState(true);
        mainPlayerStatsSystem.initializeStatsValues();
    }

    public void initializeValues()
    {
        mainPlayerStatsSystem.setIsLoadingGameState(false);
        // After a load the listeners have their values already, so a later call only clears the
        // loading state.
        if (!valuesInitializedOnLoad) mainPlayerStatsSystem.initializeStatsValues();
    }

    public override void initializeValuesOnComponent()
    {
        getMainManager();
        if (mainPlayerStatsSystem) initializeValues();
    }
}
