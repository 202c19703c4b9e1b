/*
 * Carries a player's mission log to and from save records. Saving copies each slot of the log,
 * with the state of its sub-objectives. Loading initializes the log and then takes the records in
 * order: a mission that the objective manager finds is restored on its own object, and any other
 * is kept as a slot of the log with its scene and ID. canSave and canLoad look the log up and test
 * it, so the methods that capture and load can use it directly.
 */
namespace Zelmar;

/// <summary>A player's mission log, with the missions of every scene that he has been to.</summary>
public class saveMissionsInfo : saveGameInfo<persistancePlayerMissionsListBySaveSlotInfo, persistancePlayerMissionInfo>
{
    public objectiveLogSystem mainObjectiveLogSystem;
    /// <summary>Of the last load.</summary>
    public List<persistanceMissionInfo> persistanceInfoList = new();
    public bool showCurrentDebugInfo;

    objectiveLogSystem log => mainObjectiveLogSystem;

    protected override saveReport report { get; } =
        new("Saving missions", "Loading missions", "Missions Loaded in Save Number ", "Number of missions: ");

    protected override IEnumerable<string> describe(persistancePlayerMissionInfo player) => player.missionsList.Select(static mission =>
        $"Mission Scene {mission.missionScene}\nMission ID {mission.missionID}\n" +
        $"Disable Panel On Mission Complete {mission.disableObjectivePanelOnMissionComplete}\n" +
        $"Add Objective To Player Log System {mission.addObjectiveToPlayerLogSystem}\n" +
        $"Mission Complete {mission.missionComplete}\nMission In Process {mission.missionInProcess}\n" +
        $"Mission Reward Obtained {mission.rewardObtained}\nMission Accepted {mission.missionAccepted}\n" +
        $"Objective Name {mission.objectiveName}\nObjective Description {mission.objectiveDescription}\n" +
        $"Full Description {mission.objectiveFullDescription}\nObjective Location {mission.objectiveLocation}\n" +
        $"Objective Rewards {mission.objectiveRewards}\nSub Objectives Complete\n{string.Join('\n', mission.subObjectiveCompleteList)}");

    public void getMainManager()
    {
        // Searches the scene while the field is empty, so a log that is already set is kept. The
        // search may leave it empty, which is why the callers test it afterwards.
        if (!mainObjectiveLogSystem) mainObjectiveLogSystem = SceneObject.FindComponent<objectiveLogSystem>();
    }

    // ---- saving

    protected override bool canSave()
    {
        getMainManager();
        return log && log.objectiveMenuActive && log.saveCurrentPlayerMissionsToSaveFile;
    }

    /// <summary>
    /// The list of sub-objectives is copied into a new one, so that the record does not share it
    /// with a slot that the running game goes on changing.
    /// </summary>
    public override persistancePlayerMissionInfo getPersistanceList(int playerID, bool showDebugInfo) => new()
    {
        playerID = playerID,
        missionsList = log.objectiveSlotInfoList.ConvertAll(static slot => new persistanceMissionInfo
        {
            missionScene = slot.missionScene,
            missionID = slot.missionID,
            disableObjectivePanelOnMissionComplete = slot.disableObjectivePanelOnMissionComplete,
            addObjectiveToPlayerLogSystem = slot.addObjectiveToPlayerLogSystem,
            missionComplete = slot.missionComplete,
            missionInProcess = slot.missionInProcess,
            rewardObtained = slot.rewardObtained,
            missionAccepted = slot.missionAccepted,
            objectiveName = slot.objectiveName,
            objectiveDescription = slot.objectiveDescription,
            objectiveFullDescription = slot.objectiveFullDescription,
            objectiveLocation = slot.objectiveLocation,
            objectiveRewards = slot.objectiveRewards,
            subObjectiveCompleteList = [.. slot.subObjectiveCompleteList],
        }),
    };

    // ---- loading

    protected override bool canLoad()
    {
        getMainManager();
        if (!log || !log.objectiveMenuActive) return false;
        if (log.saveCurrentPlayerMissionsToSaveFile) return true;
        // With the log's save switch off the answer is no, but the log is initialized here all the
        // same, since loadInfoOnMainComponent is what does it otherwise. Asking canLoad therefore
        // changes the log.
        initializeValues();
        return false;
    }

    protected override void takeLoaded(persistancePlayerMissionInfo player) =>
        persistanceInfoList = player is null ? new() : player.missionsList;

    protected override void loadInfoOnMainComponent()
    {
        initializeValues();
        foreach (var record in persistanceInfoList)
        {
            // A mission is identified by ID and scene together. Without an objective manager the
            // result is null, and each record goes to keep.
            var mission =
                log.mainObjectiveManager ? log.mainObjectiveManager.getObjectiveEventSystem(record.missionID, record.missionScene) : null;
            if (mission) restore(mission, record);
            else keep(record);
            log.updateUIElements();
        }
    }

    void restore(objectiveEventSystem mission, persistanceMissionInfo record)
    {
        mission.setCurrentPlayer(log.playerControllerObject);
        // The flag lets a mission that was not in process get its sub-objectives back too. An
        // empty list leaves the mission's own states alone. The states go in before the objectives
        // are counted and before the mission may start.
        if (record.missionInProcess || mission.updateSubobjectivesCompleteOnLoadGame)
        {
            if (record.subObjectiveCompleteList.Count > 0) mission.setSubObjectiveCompleteListState(record.subObjectiveCompleteList);
            mission.initializeNumberOfObjectives();
        }

        // A completed mission is not started, even if its record also says in process. One that is
        // neither complete nor in process starts if it has the resume flag.
        if (!record.missionComplete && (record.missionInProcess || mission.resumeMissionOnLoadGameIfNotComplete)) mission.startObjective();
        mission.addObjectiveToPlayerLogMenu(); // also one that was refused its start
        // Comes last, when the mission has been added to the log. The flag passed on tells whether
        // the reward was already obtained.
        if (record.missionComplete) mission.setObjectiveAsCompleteOnLoad(record.rewardObtained);
    }

    /// <summary>It belongs to another scene, and waits in the log until the player is there again.</summary>
    void keep(persistanceMissionInfo record)
    {
        log.addObjective(record.objectiveName, record.objectiveDescription, record.objectiveFullDescription, record.objectiveLocation,
            record.objectiveRewards, null, record.addObjectiveToPlayerLogSystem);
        // Relies on addObjective having put the new slot at the end of the list. If it were placed
        // elsewhere, the lines below would overwrite the state of another mission.
        var slot = log.objectiveSlotInfoList[^1];
        slot.missionScene = record.missionScene;
        slot.missionID = record.missionID;
        slot.disableObjectivePanelOnMissionComplete = record.disableObjectivePanelOnMissionComplete;
        slot.missionComplete = record.missionComplete;
        slot.missionInProcess = record.missionInProcess;
        slot.rewardObtained = record.rewardObtained;
        slot.missionAccepted = record.missionAccepted;
        // The log's update methods take a position and not a slot. With 4 slots this is 3, the
        // same slot as the one filled above.
        var place = log.objectiveSlotInfoList.Count - 1;
        if (record.subObjectiveCompleteList.Count > 0) log.updateSubObjectiveCompleteListSlotInfo(place, record.subObjectiveCompleteList);
        if (record.missionComplete) log.updateObjectiveCompleteSlotInfo(place);
    }

    public void initializeValues() => log.initializeMissionValues();

    public override void initializeValuesOnComponent()
    {
        // Looks the log up itself, so it does not depend on canSave or canLoad having run. Without
        // a log it does nothing.
        getMainManager();
        if (log) initializeValues();
    }
}
