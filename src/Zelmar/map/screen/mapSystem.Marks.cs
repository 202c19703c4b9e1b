namespace Zelmar;

// Selecting an icon, and what can be done with it: the player's own marks, and quick travel.
public partial class mapSystem
{
    public class markInfo
    {
        public string name;
        public int index;
        public SceneObject mapObject;
    }

    public string markIconTypeName = "Mark", beaconIconTypeName = "Beacon";
    public bool useMapCursor;
    /// <summary>The cursor selects the nearest icon within so many pixels.</summary>
    public bool showInfoIconInsideCursor;
    public int maxDistanceToMapIcon;
    public bool useCurrentMapIconPressed;

    /// <summary>It carries a <see cref="mapObjectInformation"/>.</summary>
    public SceneObject markPrefab;
    public bool setMarkOnCurrenBuilding, setMarkOnCurrentFloor;
    public Color disabledRemoveMarkColor, disabledQuickTravelColor;

    public List<markInfo> markList = new();

    mapObjectInfo currentMark;
    /// <summary>What the panel tells of. None when the cursor has left it.</summary>
    SceneObject selectedObject;
    SceneObject currentQuickTravelStation;
    RectTransform previousIconOnMapCursor;
    Color originalRemoveMarkColor, originalQuickTravelColor;

    void initializeButtons()
    {
        if (panel.removeMarkButtonImage) originalRemoveMarkColor = panel.removeMarkButtonImage.Color;
        if (panel.quickTravelButtonImage) originalQuickTravelColor = panel.quickTravelButtonImage.Color;
        panel.setRemoveMarkButtonImageColor(disabledRemoveMarkColor);
        panel.setQuickTravelButtonImageColor(disabledQuickTravelColor);
    }

    // ---- selecting

    void selectByCursor()
    {
        var cursor = panel.getMapCursorRectTransformPosition();
        var (nearest, least) = ((mapObjectInfo)null, (float)maxDistanceToMapIcon);
        foreach (var entry in mapObjects)
            if (entry.mapIcon && entry.mapIcon.SceneObject.ActiveSelf &&
                Vector3.Distance(cursor, entry.mapIcon.Position) is var apart && apart < least)
            {
                nearest = entry;
                least = apart;
            }

        if (ReferenceEquals(nearest?.mapIcon, previousIconOnMapCursor)) return;
        previousIconOnMapCursor = nearest?.mapIcon;
        if (nearest != null)
        {
            select(nearest);
            return;
        }
        selectedObject = null;
        panel.removeMapObjectInfo();
        panel.currenMapIconPressedActiveState(false);
    }

    void select(mapObjectInfo entry)
    {
        selectedObject = entry.mapObject;
        getMapObjectInfo(entry);
        if (useCurrentMapIconPressed) panel.checkCurrentIconPressed(true, entry.mapIcon);
    }

    public void getMapObjectInfo(mapObjectInfo entry)
    {
        if (!panel) return;
        var marker = entry.mapObject ? entry.mapObject.GetComponent<mapObjectInformation>() : null;
        if (!marker)
        {
            panel.removeMapObjectInfo();
            return;
        }
        panel.setMapObjectInfoText(marker.description, marker.getMapObjectName());

        var isStation = marker.typeName == beaconIconTypeName;
        if (isStation) currentQuickTravelStation = entry.mapObject;
        panel.setQuickTravelButtonImageColor(isStation ? originalQuickTravelColor : disabledQuickTravelColor);
        if (entry.typeName == markIconTypeName) selectMark(entry);
    }

    void selectMark(mapObjectInfo entry)
    {
        currentMark = entry;
        if (panel) panel.setRemoveMarkButtonImageColor(entry != null ? originalRemoveMarkColor : disabledRemoveMarkColor);
    }

    // ---- marks

    /// <summary>On what is selected, or in the middle of the view.</summary>
    public void placeMark()
    {
        if (!isRunning || !markPrefab || floors.at(currentFloorIndex) is not { } floor) return;
        markList.RemoveAll(static mark => !mark.mapObject); // those that have been reached
        var isFree = selectedObject && !markList.Exists(mark => mark.mapObject == selectedObject);
        var middle = (isFree ? selectedObject.Transform : isOnRig ? mapSystemPivotTransform : mapCameraTransform).Position;
        var made = SceneObject.Instantiate(markPrefab, middle with { Y = floor.floor.Position.Y }, Quaternion.Identity);
        made.Name = $"Mark_{markList.Count + 1}";
        markList.Add(new() { name = made.Name, index = markList.Count + 1, mapObject = made });

        var marker = made.GetComponent<mapObjectInformation>();
        if (setMarkOnCurrenBuilding) marker.setNewBuildingIndex(currentBuildingIndex);
        if (setMarkOnCurrentFloor) marker.setNewFloorIndex(currentFloorIndex);
        marker.createMapIconInfo();
    }

    public void removeMark()
    {
        if (currentMark == null) return;
        var thing = currentMark.mapObject;
        markList.RemoveAll(mark => mark.mapObject == thing);
        if (screenObjectivesManager) screenObjectivesManager.removeGameObjectFromList(thing);
        removeMapObject(thing, isPathElement: false);
        mapParts.destroy(thing);
        selectMark(null);
    }

    // ---- quick travel

    public void activateQuickTravel()
    {
        var (station, body) = (currentQuickTravelStation, playerControllerManager);
        if (!station || !player || station.GetComponent<quickTravelStationSystem>() is not { } pad) return;
        currentQuickTravelStation = null;
        panel.setQuickTravelButtonImageColor(disabledQuickTravelColor);
        openOrCloseMapExternally(false); // first, because closing goes back to the building in which the map was opened

        pad.travelToThisStation((body && body.driving && body.currentVehicle ? body.currentVehicle : player).Transform);
        if (playerMapObjectInformation && station.GetComponent<mapObjectInformation>() is { } place)
            playerMapObjectInformation.setNewBuildingAndFloorIndex(place.buildingIndex, place.floorIndex);
    }
}
