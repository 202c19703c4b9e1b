namespace Zelmar;

public partial class mapObjectInformation
{
    // ---- what there is to choose from

    public mapSystem mapManager;
    public int typeIndex;
    public List<string> typeNameList = new(), buildingList = new(), floorList = new(), mapPartList = new();

    public string getMapObjectName() => string.IsNullOrEmpty(mapObjectName) ? Name : mapObjectName;
    public void setMapObjectName(string newName) => mapObjectName = newName;
    public void assignID(int newID) => ID = newID;
    public bool removeComponentWhenObjectiveReachedEnabled() => removeComponentWhenObjectiveReached;
    public int getBuildingIndex() => buildingIndex;
    public int getFloorIndex() => floorIndex;
    public void setNewBuildingIndex(int index) => buildingIndex = index;
    public void setNewFloorIndex(int index) => floorIndex = index;

    public void setPathElementInfo(bool showOffScreen, bool showOnMap, bool showDistanceInfo)
    {
        typeName = mapParts.pathElementType;
        showOffScreenIcon = showOffScreen;
        showMapWindowIcon = showOnMap;
        showDistance = showDistanceInfo;
    }

    public void setCustomValues(bool visibleInAllBuildings, bool visibleInAllFloors, bool calculateFloorAtStart, bool useCloseDistance,
        bool showOffScreenIcon, bool showMapWindowIcon, bool showDistance, float triggerRadius, Color objectiveColor,
        bool showDistanceOffScreen, string objectiveIconName, bool useCustomObjectiveColor, bool removeCustomObjectiveColor)
    {
        useCustomValues = true;
        this.visibleInAllBuildings = visibleInAllBuildings;
        this.visibleInAllFloors = visibleInAllFloors;
        this.calculateFloorAtStart = calculateFloorAtStart;
        this.showMapWindowIcon = showMapWindowIcon;
        this.useCloseDistance = useCloseDistance;
        this.triggerRadius = triggerRadius;
        this.objectiveIconName = objectiveIconName;
        this.showOffScreenIcon = showOffScreenIcon;
        this.showDistance = showDistance;
        this.showDistanceOffScreen = showDistanceOffScreen;
        this.objectiveColor = objectiveColor;
        this.useCustomObjectiveColor = useCustomObjectiveColor;
        this.removeCustomObjectiveColor = removeCustomObjectiveColor;
    }

    /// <summary>Takes that type, if the map has it.</summary>
    public void getIconTypeIndexByName(string iconTypeName)
    {
        var index = checkIfMapObjectInformationFound() ? mapManager.getIconTypeIndexByName(iconTypeName) : -1;
        if (index >= 0)
        {
            typeIndex = index;
            typeName = iconTypeName;
        }
    }

    public void getCurrentMapManager() => mapManager = SceneObject.FindComponent<mapSystem>();

    public bool checkIfMapObjectInformationFound()
    {
        if (!mapManager) getCurrentMapManager();
        return mapManager && findMap();
    }

    /// <summary>Fills the lists, and mends positions that the map does not have.</summary>
    public void getMapObjectInformation()
    {
        if (!checkIfMapObjectInformationFound()) return;
        getMapIconTypeList();
        getBuildingList();
        getFloorList();
        getMapPartList();
    }

    public void getMapIconTypeList()
    {
        if (checkIfMapObjectInformationFound()) typeNameList = mapManager.mapIconTypes.ConvertAll(static type => type.typeName);
    }

    public void getBuildingList()
    {
        if (!findMap()) return;
        buildingList = mapCreatorManager.buildingList.ConvertAll(static building => building.Name);
        if (buildingList.Count == 0) Log.Write(mapParts.noBuildingsMessage("Check the"));
        if (buildingList.at(buildingIndex) == null) buildingIndex = 0;
    }

    public void getFloorList()
    {
        if (!findMap()) return;
        var building = mapCreatorManager.buildingList.at(buildingIndex);
        floorList = building?.buildingFloorsList.ConvertAll(static floor => floor.floor ? floor.floor.Name : "") ?? [];
        if (floorList.Count == 0) Log.Write(mapParts.noFloorsMessage);
        if (floorList.at(floorIndex) == null) floorIndex = building == null ? -1 : 0;
    }

    public void getMapPartList()
    {
        if (!findMap()) return;
        mapPartList = mapCreatorManager.getMapPartNames(buildingIndex, floorIndex);
        if (mapPartList.at(mapPartIndex) == null) mapPartIndex = 0;
    }
}
