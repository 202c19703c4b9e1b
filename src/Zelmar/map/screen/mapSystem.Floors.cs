namespace Zelmar;

public partial class mapSystem
{
    /// <summary>The screen's own copy of a building of the map.</summary>
    public class buildingInfo
    {
        public string Name;
        public List<floorInfo> floors = new();
        public bool isCurrentMap, isInterior;
        public bool useCameraPositionOnMapMenu;
        public Transform cameraPositionOnMapMenu;
        public Transform buildingFloorsParent;
        public bool useCameraOffset;
    }

    public class floorInfo
    {
        public string Name;
        public int floorNumber;
        /// <summary>Its height says which floor is closest.</summary>
        public Transform floor;
    }

    public List<buildingInfo> buildingList = new();
    /// <summary>Of the building that is shown.</summary>
    public List<floorInfo> floors = new();
    public bool searchBuildingListIfNotAssigned;
    public bool getClosestFloorToPlayerByDistance;
    /// <summary>The first building is the one called <see cref="currentBuildingName"/>.</summary>
    public bool changeFloorWithTriggers = true;
    public mapObjectInformation playerMapObjectInformation;

    public string currentBuildingName = "";
    public int currentBuildingIndex, currentFloorIndex, currentFloorNumber, currentMapPartIndex;

    public SceneObject mapCreatorPrefab;
    public List<string> buildingListString = new(), floorListString = new(), mapPartListString = new();

    /// <summary>A building that is turned, and shows all its floors, needs so much more.</summary>
    const float roomToTurn = 1.8f;

    int previousCurrentFloorIndex = -1, previousBuildingIndex;
    /// <summary>Of the open map's usual views: a small building is seen from so much nearer that it fills the page.</summary>
    float shareOfView = 1;
    float shareOfView3d => MathF.Min(1, shareOfView * roomToTurn);
    bool floorsConfiguredByTriggers;

    public void setCurrentFloorNumber(int number) => currentFloorNumber = number;
    public void setCurrentFloorIndex(int index) => currentFloorIndex = index;
    public void setCurrentBuildingName(string buildingName) => currentBuildingName = buildingName;
    public void setCurrentMapPartIndex(int index) => currentMapPartIndex = index;

    // ---- from the map's definition

    bool findFloors()
    {
        if (floors.Count == 0 && searchBuildingListIfNotAssigned)
        {
            searchBuildingList();
            updateEditorMapInfo();
        }
        return floors.Count > 0 && floors.TrueForAll(static floor => floor.floor);
    }

    public void searchBuildingList()
    {
        if (!findMap())
        {
            Log.Warning("WARNING: no map creator was found in the scene. To use the map, please place a map creator prefab and configure " +
                "buildings and floors on it");
            return;
        }

        buildingList = mapCreatorManager.buildingList.ConvertAll(static building => new buildingInfo
        {
            Name = building.Name, isCurrentMap = building.isCurrentMap, isInterior = building.isInterior,
            buildingFloorsParent = building.buildingFloorsParent, useCameraOffset = building.useCameraOffset,
            useCameraPositionOnMapMenu = building.useCameraPositionOnMapMenu,
            cameraPositionOnMapMenu = building.useCameraPositionOnMapMenu ? building.cameraPositionOnMapMenu : null,
            floors = building.buildingFloorsList.ConvertAll(static floor => new floorInfo
            {
                Name = floor.Name, floorNumber = floor.floorNumber, floor = floor.floor ? floor.floor.Transform : null,
            }),
        });
        if (buildingList.FindLastIndex(static building => building.isCurrentMap) is >= 0 and var first) currentBuildingIndex = first;
        floors = buildingList.at(currentBuildingIndex)?.floors ?? [];
        addPlayerMapSystemToMapCreator();
    }

    public void addPlayerMapSystemToMapCreator()
    {
        if (findMap()) mapCreatorManager.addNewPlayer(this, player, callingFunctionOnEditor: true);
    }

    public void addNewMapCreator()
    {
        if (!mapCreatorPrefab) return;
        mapCreatorManager = SceneObject.Instantiate(mapCreatorPrefab).GetComponent<mapCreator>();
        mapCreatorManager.Name = "Map Creator";
    }

    public void updateEditorMapInfo()
    {
        getEditorBuildingList();
        getEditorFloorList();
        getEditorMapPartList();
    }

    public void getEditorBuildingList()
    {
        buildingListString = buildingList.ConvertAll(static building => building.Name);
        if (buildingList.Count > 0) return;
        Log.Write(mapParts.noBuildingsMessage("Checkthe"));
        currentBuildingIndex = 0;
    }

    public void getEditorFloorList()
    {
        floorListString = floors.ConvertAll(static floor => floor.floor ? floor.floor.Name : "");
        if (currentFloorIndex >= floors.Count) currentFloorIndex = 0;
    }

    public void getEditorMapPartList()
    {
        if (findMap()) mapPartListString = mapCreatorManager.getMapPartNames(currentBuildingIndex, currentFloorIndex);
    }

    // ---- what is shown

    void showFirstBuilding()
    {
        floorsConfiguredByTriggers = true;
        if (!changeFloorWithTriggers) return;
        var index = mapCreatorManager.getBuldingIndexByName(currentBuildingName);
        if (index < 0)
        {
            warn($"Building with name {currentBuildingName} not found, make sure it is correctly configured on map creator");
            return;
        }
        mapCreatorManager.setCurrentFloorByFloorNumber(index, currentFloorNumber);
        showBuilding(index);
    }

    void showBuilding(int index)
    {
        updateCurrentBuilding(index);
        mapCreatorManager.setCurrentBuildingByBuildingIndex(currentBuildingIndex);
    }

    public void updateCurrentBuilding(int index)
    {
        if (buildingList.at(index) is not { } building)
        {
            warn("building index doesn't exist in the list, make sure the map system is configured correctly");
            return;
        }
        floors = building.floors;
        currentBuildingIndex = index;
        currentBuildingName = building.Name;
        shareOfView = mapCreatorManager ? MathF.Min(1, viewThatShowsAll(mapCreatorManager.buildingList[index]) / zoomWhenOpen) : 1;
        currentFloorIndex = getClosestFloorToPlayer();
        previousCurrentFloorIndex = -1;
        updateCurrentFloorNumber();
    }

    public void updateCurrentFloorNumber()
    {
        if (mapCreatorManager) mapCreatorManager.setCurrentFloorByFloorIndex(currentBuildingIndex, currentFloorIndex);
        if (floors.at(currentFloorIndex) is { } floor)
        {
            currentFloorNumber = floor.floorNumber;
            writeFloorTexts();
        }
        else warn("The system is trying to access to a floor index too high to the current building, make sure the triggers to change " +
            "floor and building are placed properly.");

        foreach (var entry in mapObjects.FindAll(static entry => entry.useEventsOnChangeFloor)) tellShownFloor(entry);
    }

    /// <summary>The names are translated first: in capitals no table knows them.</summary>
    void writeFloorTexts()
    {
        if (!panel || floors.at(currentFloorIndex) is not { } floor) return;
        panel.setCurrentMapZoneText(Wording.InCapitals($"{Wording.Of(currentBuildingName)} - {Wording.Of(floor.Name)}"));
        panel.setCurrentFloorNumberText(currentFloorNumber.ToString(Texts.Culture));
    }

    void followFloor()
    {
        currentFloorIndex = getClosestFloorToPlayer();
        if (currentFloorIndex == previousCurrentFloorIndex) return;
        previousCurrentFloorIndex = currentFloorIndex;
        updateCurrentFloorNumber();
        if (playerMapObjectInformation) playerMapObjectInformation.setNewBuildingAndFloorIndex(currentBuildingIndex, currentFloorIndex);
    }

    public int getClosestFloorToPlayer()
    {
        var index = player ? closestFloor(floors, player.Transform.Position.Y) : -1;
        if (index >= 0) currentFloorNumber = floors[index].floorNumber;
        return index;
    }

    int closestFloor(List<floorInfo> among, float height)
    {
        var (closest, least) = (-1, float.PositiveInfinity);
        for (var i = 0; i < among.Count; i++)
        {
            if (!among[i].floor)
                warn("Field floor is empty in the map creator, make sure every floor of every building is properly configured");
            else if (MathF.Abs(among[i].floor.Position.Y - height) is var apart && apart < least)
            {
                closest = i;
                least = apart;
            }
        }
        return closest;
    }

    // ---- leafing through the open map

    bool takesInput => isRunning && mapOpened;

    public void inputNextFloor()
    {
        if (takesInput) checkNextFloor();
    }

    public void inputPreviousFloor()
    {
        if (takesInput) checkPrevoiusFloor();
    }

    public void checkNextFloor() => changeFloor(1);
    public void checkPrevoiusFloor() => changeFloor(-1);
    public void checkNextBuilding() => changeBuilding(1);
    public void checkPrevoiusBuilding() => changeBuilding(-1);

    void changeFloor(int step)
    {
        if (!mapViewIn2dActive) return;
        if (floors.at(currentFloorIndex + step) != null) currentFloorIndex += step;
        updateCurrentFloorNumber();
    }

    void changeBuilding(int step)
    {
        if (!isRunning || buildingList.Count == 0) return;
        if (!mapViewIn2dActive) showBlocks(false);
        showBuilding(Math.Clamp(currentBuildingIndex + step, 0, buildingList.Count - 1));
        if (buildingList[currentBuildingIndex] is { useCameraPositionOnMapMenu: true } building && building.cameraPositionOnMapMenu)
        {
            lookAt(building);
            setCameraSize(openView);
        }
        if (!mapViewIn2dActive) showBlocks(true);
    }

    /// <summary>Half its height, with a margin. Without a place to look at the building from, there is none.</summary>
    float viewThatShowsAll(mapCreator.buildingInfo building)
    {
        const float margin = 1.15f;
        var (point, most) = (building.cameraPositionOnMapMenu, 0f);
        if (!building.useCameraPositionOnMapMenu || !point) return float.PositiveInfinity;
        foreach (var floor in building.buildingFloorsList)
            foreach (var part in floor.mapTileBuilderList)
                foreach (var corner in part.verticesPosition)
                {
                    var way = corner.Position - point.Position;
                    most = MathF.Max(most, MathF.Abs(Vector3.Dot(way, point.Up)));
                    most = MathF.Max(most, MathF.Abs(Vector3.Dot(way, point.Right)) / mainMapCamera.Aspect);
                }
        return most > 0 ? most * margin : float.PositiveInfinity;
    }

    void lookAt(buildingInfo building)
    {
        var (point, raised) = (building.cameraPositionOnMapMenu, Vector3.Up * cameraOffset.Y);
        if (isOnRig)
        {
            mapCameraTransform.LocalPosition = raised;
            mapSystemPivotTransform.Position = point.Position;
            return;
        }
        mainMapCamera.Transform.Rotation = point.Rotation;
        mapCameraTransform.Position = point.Position + (building.useCameraOffset ? raised : Vector3.Zero);
    }
}
