namespace Zelmar;

public class persistanceTravelStationListBySaveSlotInfo : savedSlot<persistancePlayerTravelStationInfo>
{
    public int saveNumber;
    public List<persistancePlayerTravelStationInfo> playerTravelStationList = new();

    int savedSlot<persistancePlayerTravelStationInfo>.number { get => saveNumber; set => saveNumber = value; }
    List<persistancePlayerTravelStationInfo> savedSlot<persistancePlayerTravelStationInfo>.players => playerTravelStationList;
}

public class persistancePlayerTravelStationInfo : savedPlayer
{
    public int playerID;
    public List<persistanceTravelStationInfo> travelStationList = new();

    int savedPlayer.id { get => playerID; set => playerID = value; }
}

public class persistanceTravelStationInfo
{
    public int sceneNumberToLoad;
    public int levelManagerIDToLoad;
}
