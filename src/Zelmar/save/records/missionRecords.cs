namespace Zelmar;

public class persistancePlayerMissionsListBySaveSlotInfo : savedSlot<persistancePlayerMissionInfo>
{
    public int saveNumber;
    public List<persistancePlayerMissionInfo> playerMissionsList = new();

    int savedSlot<persistancePlayerMissionInfo>.number { get => saveNumber; set => saveNumber = value; }
    List<persistancePlayerMissionInfo> savedSlot<persistancePlayerMissionInfo>.players => playerMissionsList;
}

public class persistancePlayerMissionInfo : savedPlayer
{
    public int playerID;
    public List<persistanceMissionInfo> missionsList = new();

    int savedPlayer.id { get => playerID; set => playerID = value; }
}

public class persistanceMissionInfo
{
    public int missionScene;
    public int missionID;
    public bool disableObjectivePanelOnMissionComplete;
    public bool addObjectiveToPlayerLogSystem;
    public bool missionComplete;
    public bool missionInProcess;
    public bool rewardObtained;
    public bool missionAccepted;
    public string objectiveName;
    public string objectiveDescription;
    public string objectiveFullDescription;
    public string objectiveLocation;
    public string objectiveRewards;
    public List<bool> subObjectiveCompleteList = new();
}
