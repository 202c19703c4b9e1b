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

    /// <summary>What the panel tells of and the buttons act on, until they have or something else is selected.</summary>
    mapObjectInfo selected;
    mapObjectInfo underCursor;
    Color originalRemoveMarkColor, originalQuickTravelColor;

    void initializeButtons()
    {
        if (panel.removeMarkButtonImage) originalRemoveMarkColor = panel.removeMarkButtonImage.Color;
        if (panel.quickTravelButtonImage) originalQuickTravelColor = panel.quickTravelButtonImage.Color;
        select(null);
    }

    // ---- selecting

    void selectByCursor()
    {
        var cursor = panel.getMapCursorRectTransformPosition();
        var (nearest, least) = ((mapObjectInfo)null, (float)maxDistanceToMapIcon);
        foreach (var entry in mapObjects)
            if (isShown(entry) && Vector3.Distance(cursor, entry.mapIcon.Position) is var apart && apart < least)
            {
                nearest = entry;
                least = apart;
            }
        if (nearest != underCursor && nearest != null) select(nearest);
        underCursor = nearest;
    }

    static bool isShown(mapObjectInfo entry) => entry.mapIcon && entry.mapIcon.SceneObject.ActiveSelf;

    /// <param name="entry">None: nothing is selected any more.</param>
    void select(mapObjectInfo entry)
    {
        selected = entry;
        if (!panel) return;
        getMapObjectInfo(entry);
        panel.setRemoveMarkButtonImageColor(isMark(entry) ? originalRemoveMarkColor : disabledRemoveMarkColor);
        panel.setQuickTravelButtonImageColor(stationOf(entry) ? originalQuickTravelColor : disabledQuickTravelColor);
        panel.letPressButtons(removeMark: isMark(entry), travel: stationOf(entry));
        if (useCurrentMapIconPressed) panel.checkCurrentIconPressed(mapOpened && entry != null, entry?.mapIcon);
    }

    bool isMark(mapObjectInfo entry) => entry?.typeName == markIconTypeName;

    quickTravelStationSystem stationOf(mapObjectInfo entry) => entry?.typeName == beaconIconTypeName && entry.mapObject
        ? entry.mapObject.GetComponent<quickTravelStationSystem>()
        : null;

    public void getMapObjectInfo(mapObjectInfo entry)
    {
        if (!panel) return;
        var marker = entry != null && entry.mapObject ? markerOf(entry.mapObject, entry.typeName) : null;
        if (marker) panel.setMapObjectInfoText(marker.description, marker.getMapObjectName());
        else panel.removeMapObjectInfo();
    }

    // ---- marks

    /// <summary>In the middle of the view.</summary>
    public void placeMark()
    {
        if (!isRunning || !markPrefab || floors.at(currentFloorIndex) is not { } floor) return;
        markList.RemoveAll(static mark => !mark.mapObject); // those that have been reached
        var middle = (isOnRig ? mapSystemPivotTransform : mapCameraTransform).Position;
        placeMarkAt(middle with { Y = floor.floor.Position.Y });
    }

    public void placeMarkAt(Vector3 place)
    {
        var made = SceneObject.Instantiate(markPrefab, place, Quaternion.Identity);
        made.Name = $"Mark_{markList.Count + 1}";
        markList.Add(new() { name = made.Name, index = markList.Count + 1, mapObject = made });

        var marker = made.GetComponent<mapObjectInformation>();
        if (setMarkOnCurrenBuilding) marker.setNewBuildingIndex(currentBuildingIndex);
        if (setMarkOnCurrentFloor) marker.setNewFloorIndex(currentFloorIndex);
        marker.createMapIconInfo();
        select(mapObjects.Find(entry => entry.mapObject == made));
    }

    public void removeMark()
    {
        if (!isMark(selected)) return;
        var thing = selected.mapObject;
        markList.RemoveAll(mark => mark.mapObject == thing);
        if (screenObjectivesManager) screenObjectivesManager.removeGameObjectFromList(thing);
        removeMapObject(thing, isPathElement: false);
        mapParts.destroy(thing);
    }

    // ---- quick travel

    public void activateQuickTravel()
    {
        var (station, body) = (stationOf(selected), playerControllerManager);
        if (!station || !player) return;
        select(null);
        openOrCloseMapExternally(false); // first, because closing goes back to the building in which the map was opened

        station.travelToThisStation((body && body.driving && goesAlong(body.currentVehicle) ? body.currentVehicle : player).Transform);
        if (playerMapObjectInformation && station.GetComponent<mapObjectInformation>() is { } place)
            playerMapObjectInformation.setNewBuildingAndFloorIndex(place.buildingIndex, place.floorIndex);
    }

    /// <summary>Whether the vehicle travels along. One that can't stand at the goal stays where it is, without its driver.</summary>
    bool goesAlong(SceneObject vehicle)
    {
        if (!vehicle) return false;
        var hub = applyDamage.getVehicleHUDManager(vehicle);
        if (!hub || !hub.mainVehicleController) return true;
        var gravity = hub.vehicleGravitymanager;
        if (hub.mainVehicleController.standsAnywhere && (!gravity || gravity.isUsingRegularGravity())) return true;
        hub.letPassengerOff(player);
        return false;
    }
}
