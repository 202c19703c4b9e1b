namespace Zelmar;

/// <summary>A station from which one travels to others, in this scene or another. Whoever uses it has found it.</summary>
public class travelStationSystem : Component
{
    // ---- where it stands
    public int sceneNumberToLoad;
    /// <summary>The entrance at which travellers arrive.</summary>
    public int levelManagerIDToLoad;

    public bool allStationsUnlocked;
    public bool usingTravelStation;
    /// <summary>In the order of the menu.</summary>
    public List<travelStationInfo> travelStationInfoList = new();

    public SceneObject currentPlayer;
    public playerComponentsManager mainPlayerComponentsManager;
    public travelStationUISystem currentTravelStationUISystem;

    public List<travelStationInfo> getTravelStationInfoList() => travelStationInfoList;
    public void setUsingTravelStationSystemState(bool state) => usingTravelStation = state;

    public void setCurrentPlayer(SceneObject player)
    {
        currentPlayer = player;
        mainPlayerComponentsManager = player ? player.GetComponent<playerComponentsManager>() : null;
        if (!mainPlayerComponentsManager) return;
        currentTravelStationUISystem = mainPlayerComponentsManager.mainTravelStationUISystem;
        if (currentTravelStationUISystem) currentTravelStationUISystem.setCurrentTravelStationSystem(this, settingPhysicalStation: true);
    }

    public void activateTravelStation()
    {
        usingTravelStation = !usingTravelStation;
        if (currentTravelStationUISystem) currentTravelStationUISystem.openOrCloseTravelStationMenu(usingTravelStation);
    }

    internal bool isAt(int scene, int levelManagerID) => sceneNumberToLoad == scene && levelManagerIDToLoad == levelManagerID;

    /// <summary>A destination.</summary>
    public class travelStationInfo
    {
        public string Name;
        public int sceneNumberToLoad;
        public int levelManagerIDToLoad;
        public bool zoneFound;
    }
}
