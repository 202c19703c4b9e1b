/*
 * Carries the list of found travel stations between travelStationUISystem and a save record.
 * Saving copies the system's list into new entries. Loading keeps the record's list in
 * persistanceInfoList through takeLoaded, then loadInfoOnMainComponent initializes the system and
 * adds the stations to it. The system is never searched for here, so mainTravelStationUISystem
 * must be assigned from outside; without it nothing is saved, loaded or initialized.
 */
namespace Zelmar;

/// <summary>The travel stations that a player has found.</summary>
public class saveTravelStationInfo : saveGameInfo<persistanceTravelStationListBySaveSlotInfo, persistancePlayerTravelStationInfo>
{
    public travelStationUISystem mainTravelStationUISystem;
    /// <summary>Of the last load.</summary>
    public List<persistanceTravelStationInfo> persistanceInfoList = new();

    protected override saveReport report { get; } = new("Saving travel stations", "Loading travel stations",
        "Travel Stations Loaded in Save Number ", "Number of travel station: ");

    protected override IEnumerable<string> describe(persistancePlayerTravelStationInfo player) =>
        player.travelStationList.Select(static station => $"{station.sceneNumberToLoad} {station.levelManagerIDToLoad}");

    // ---- saving

    protected override bool canSave() => mainTravelStationUISystem && mainTravelStationUISystem.travelStationUIActive &&
        mainTravelStationUISystem.saveCurrentTravelStationToSaveFile;

    /// <summary>
    /// Two numbers are all that is kept of a station: its scene and the level manager ID. Anything
    /// else a station comes to need must be added here and in loadInfoOnMainComponent.
    /// </summary>
    public override persistancePlayerTravelStationInfo getPersistanceList(int playerID, bool showDebugInfo) => new()
    {
        playerID = playerID,
        travelStationList = mainTravelStationUISystem.foundTravelStationInfoList.ConvertAll(static station =>
            new persistanceTravelStationInfo
            {
                sceneNumberToLoad = station.sceneNumberToLoad,
                levelManagerIDToLoad = station.levelManagerIDToLoad,
            }),
    };

    // ---- loading

    protected override bool canLoad()
    {
        if (!mainTravelStationUISystem || !mainTravelStationUISystem.travelStationUIActive) return false;
        if (mainTravelStationUISystem.saveCurrentTravelStationToSaveFile) return true;
        // The system is in use but not saved: it is initialized without a record, and the load
        // ends here.
        initializeValues();
        return false;
    }

    /// <summary>
    /// The empty list for a missing record lets the loop below run without a check; the system is
    /// then only initialized.
    /// </summary>
    protected override void takeLoaded(persistancePlayerTravelStationInfo player) =>
        persistanceInfoList = player is null ? new() : player.travelStationList;

    protected override void loadInfoOnMainComponent()
    {
        // Comes before the loop, so that the loaded stations are added to an initialized system.
        // They are appended to what its list holds by then.
        initializeValues();
        foreach (var station in persistanceInfoList)
        {
            mainTravelStationUISystem.foundTravelStationInfoList.Add(new()
            {
                sceneNumberToLoad = station.sceneNumberToLoad,
                levelManagerIDToLoad = station.levelManagerIDToLoad,
            });
        }
    }

    public void initializeValues() => mainTravelStationUISystem.initializeTravelStationValues();

    public override void initializeValuesOnComponent()
    {
        if (mainTravelStationUISystem) initializeValues();
    }
}
