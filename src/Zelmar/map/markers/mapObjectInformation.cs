namespace Zelmar;

/// <summary>Shows an object on the map, and on the screen if it is a place to reach.</summary>
public partial class mapObjectInformation : Component
{
    /// <summary>Empty: the object's own.</summary>
    public string mapObjectName = "";
    public string description = "";
    /// <summary>None: its own.</summary>
    public SceneObject mapObject;
    public string typeName = "";
    public bool activateAtStart = true;
    public int ID;

    // ---- where it is

    public int buildingIndex, floorIndex;
    /// <summary>Its icon is hidden until that part is revealed.</summary>
    public bool belongToMapPart;
    public int mapPartIndex;
    public bool visibleInAllBuildings, visibleInAllFloors;
    public bool calculateFloorAtStart;
    public bool canChangeBuildingAndFloor;

    // ---- on the map and the compass

    public Vector3 offset;
    public float extraIconSizeOnMap;
    public bool followCameraRotation, followObjectRotation;
    public bool setCustomCompassSettings, useCompassIcon;
    public SceneObject compassIconPrefab;
    public float verticalOffset;

    // ---- on the screen

    /// <summary>It is a place to reach, with a marker of its own type.</summary>
    public bool disableWhenPlayerHasReached;
    /// <summary>Whether a place to reach is on the map too.</summary>
    public bool showMapWindowIcon = true;
    /// <summary>It is no place to reach, but has a marker of the type <see cref="objectiveIconName"/>.</summary>
    public bool useCustomValues;
    public string objectiveIconName = "";
    public float objectiveOffset;
    public bool showOffScreenIcon = true, showDistance = true, showDistanceOffScreen;
    public bool useCloseDistance = true;
    public float triggerRadius = 5;
    public bool useCustomObjectiveColor;
    public Color objectiveColor;
    /// <summary>The object is not tinted.</summary>
    public bool removeCustomObjectiveColor;
    public bool removeComponentWhenObjectiveReached = true;
    public string mainScreenObjectivesManagerName = mapParts.screenObjectivesManagerName;

    // ---- events

    public bool callEventWhenPointReached;
    public EventList pointReachedEvent = new();
    public bool useEventsOnChangeFloor;
    public bool useEventOnEnabledFloor, useEventOnDisabledFloor;
    public EventList evenOnEnabledFloor = new(), evenOnDisabledFloor = new();

    mapCreator mapCreatorManager;
    screenObjectivesSystem screenObjectivesManager;
    /// <summary>One for each player's screen.</summary>
    readonly List<mapSystem.mapObjectInfo> entries = new();
    bool screenObjectivesManagerChecked;

    public bool isOnMap { get; private set; }

    internal SceneObject marked => mapObject ? mapObject : mapObject = SceneObject;

    bool findMap() => mapCreatorManager || (mapCreatorManager = SceneObject.FindComponent<mapCreator>());

    protected override void OnStart()
    {
        if (activateAtStart) createMapIconInfo();
        if (belongToMapPart) CallLater(0.01f, checkMapPart);
    }

    protected override void OnDestroy()
    {
        if (Host.IsPlaying && Time.Delta > 0 && isOnMap) removeMapObject();
    }

    public void createMapIconInfo()
    {
        if (!belongToMapPart) mapPartIndex = -1;
        if (string.IsNullOrEmpty(typeName))
        {
            warnOfSettings();
            return;
        }

        screenObjectivesManagerChecked = true;
        isOnMap = true;
        if (disableWhenPlayerHasReached)
        {
            if (showMapWindowIcon) addIcon(typeName, calculateFloor: false, iconID: -1, partIndex: -1);
            addScreenMarker(typeName, objectiveOffset);
            return;
        }
        addMapObject(typeName);
        if (useCustomValues) addScreenMarker(objectiveIconName, height: 0);
    }

    /// <summary>In place of the icon that it has.</summary>
    public void addMapObject(string mapIconType) => addIcon(mapIconType, calculateFloorAtStart, ID, belongToMapPart ? mapPartIndex : -1);

    void addIcon(string type, bool calculateFloor, int iconID, int partIndex)
    {
        if (!findMap()) return;
        mapCreatorManager.addMapObject(visibleInAllBuildings, visibleInAllFloors, calculateFloor, marked, type, offset, iconID, partIndex,
            buildingIndex, extraIconSizeOnMap, followCameraRotation, followObjectRotation, setCustomCompassSettings, useCompassIcon,
            compassIconPrefab, verticalOffset);
        isOnMap = true;
    }

    void addScreenMarker(string type, float height)
    {
        screenObjectivesManager = hudParts.findManager<screenObjectivesSystem>(mainScreenObjectivesManagerName);
        if (!screenObjectivesManager) return;
        screenObjectivesManager.addElementToScreenObjectiveList(marked, useCloseDistance, showOffScreenIcon, showDistance,
            showDistanceOffScreen, type, useCustomObjectiveColor, triggerRadius, objectiveColor, height, removeCustomObjectiveColor);
    }

    /// <summary>Also ends the markers that others have put on the object, such as a weapon's on its target.</summary>
    public void removeMapObject()
    {
        isOnMap = false;
        if (screenObjectivesManagerChecked)
        {
            if (!screenObjectivesManager) screenObjectivesManager = SceneObject.FindComponent<screenObjectivesSystem>();
            if (screenObjectivesManager) screenObjectivesManager.removeGameObjectFromList(marked);
        }
        if (mapCreatorManager) mapCreatorManager.removeMapObject(marked, isPathElement: false);
        entries.Clear();
    }

    mapTileBuilder ownPart => belongToMapPart && findMap() ? mapCreatorManager.getMapPart(buildingIndex, floorIndex, mapPartIndex) : null;

    public bool isPartRevealed => !ownPart || ownPart.mapPartEnabled;

    void checkMapPart()
    {
        if (!findMap()) return;
        if (!ownPart) warnOfSettings();
        else if (!isPartRevealed) mapCreatorManager.enableOrDisableSingleMapIconByID(ID, false);
    }

    void warnOfSettings() => Log.Warning("WARNING: map object information not properly configured in object " + marked.Name);

    public void enableSingleMapIconByID()
    {
        if (findMap()) mapCreatorManager.enableOrDisableSingleMapIconByID(ID, true);
    }

    public void checkPointReachedEvent()
    {
        if (callEventWhenPointReached && pointReachedEvent.BoundCount > 0) pointReachedEvent.Invoke();
    }

    // ---- buildings and floors

    public void setCurrentMapObjectInfo(mapSystem.mapObjectInfo entry)
    {
        if (canChangeBuildingAndFloor) entries.Add(entry);
    }

    public void setNewBuildingAndFloorIndex(int newBuildingIndex, int newFloorIndex)
    {
        if (!canChangeBuildingAndFloor) return;
        buildingIndex = newBuildingIndex;
        floorIndex = newFloorIndex;
        if (!findMap()) return;
        foreach (var entry in entries.ToArray()) mapCreatorManager.setnewBuilingAndFloorIndexToMapObject(entry, buildingIndex, floorIndex);
    }

    public void setNewBuildingAndFloorIndexByInspector() => setNewBuildingAndFloorIndex(buildingIndex, floorIndex);

    public void changeMapObjectIconFloor(int newFloorIndex)
    {
        if (findMap()) mapCreatorManager.changeMapObjectIconFloor(marked, newFloorIndex);
    }

    public void changeMapObjectIconFloorByPosition()
    {
        if (findMap()) mapCreatorManager.changeMapObjectIconFloorByPosition(marked);
    }

    /// <summary>A map screen shows that building and floor now.</summary>
    public void checkEventOnChangeFloor(int shownBuildingIndex, int shownFloorIndex)
    {
        if (!useEventsOnChangeFloor) return;
        var isShown = shownBuildingIndex == buildingIndex && shownFloorIndex == floorIndex;
        if (isShown && useEventOnEnabledFloor) evenOnEnabledFloor.Invoke();
        if (!isShown && useEventOnDisabledFloor) evenOnDisabledFloor.Invoke();
    }
}
