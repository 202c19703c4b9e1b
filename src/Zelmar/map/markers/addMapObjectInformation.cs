namespace Zelmar;

/// <summary>Puts its object on the map during play, or gives it only a marker on the screen.</summary>
public class addMapObjectInformation : Component
{
    public bool activateAtStart, activateOnEnable;
    public bool callCreateMapIconInfoIfComponentExists;
    public string mainManagerName = mapParts.screenObjectivesManagerName;

    // ---- on the map

    public bool addMapIcon;
    public string mapObjectName = "", mapObjectTypeName = "", description = "";
    public bool visibleInAllBuildings, visibleInAllFloors, calculateFloorAtStart;
    public bool setFloorNumber;
    public int buildingIndex;
    /// <summary>The floor's position in its building.</summary>
    public int floorNumber;

    // ---- on the screen

    public bool addIconOnScreen;
    public string objectiveIconName = "";
    public float objectiveOffset;
    public bool useCloseDistance;
    public float triggerRadius;
    public bool showOffScreenIcon, showMapWindowIcon, showDistance, showDistanceOffScreen;
    public bool useCustomObjectiveColor, removeCustomObjectiveColor;
    public Color objectiveColor;

    public mapObjectInformation mapObjectInformationManager;

    screenObjectivesSystem mainscreenObjectivesSystem => hudParts.findManager<screenObjectivesSystem>(mainManagerName);

    protected override void OnStart()
    {
        if (activateAtStart) activateMapObject();
    }

    protected override void OnEnable()
    {
        if (activateOnEnable) activateMapObject();
    }

    public void activateMapObject()
    {
        if (addMapIcon) configureMarker();
        else if (addIconOnScreen && mainscreenObjectivesSystem)
            mainscreenObjectivesSystem.addElementToScreenObjectiveList(SceneObject, useCloseDistance, showOffScreenIcon, showDistance,
                showDistanceOffScreen, objectiveIconName, useCustomObjectiveColor, triggerRadius, objectiveColor, objectiveOffset,
                removeCustomObjectiveColor);
    }

    void configureMarker()
    {
        var map = SceneObject.FindComponent<mapCreator>();
        if (!map)
        {
            Log.Warning($"Warning: there is no map system configured, so the object {Name} won't use a new map object icon");
            return;
        }

        // a new one registers itself when it starts
        bool componentAlreadyExists = mapObjectInformationManager;
        if (!componentAlreadyExists) mapObjectInformationManager = SceneObject.AddComponent<mapObjectInformation>();
        var marker = mapObjectInformationManager;
        marker.assignID(map.getAndIncreaselastMapObjectInformationIDAssigned());
        marker.mapObjectName = mapObjectName;
        marker.description = description;
        if (addIconOnScreen)
            marker.setCustomValues(visibleInAllBuildings, visibleInAllFloors, calculateFloorAtStart, useCloseDistance, showOffScreenIcon,
                showMapWindowIcon, showDistance, triggerRadius, objectiveColor, showDistanceOffScreen, objectiveIconName,
                useCustomObjectiveColor, removeCustomObjectiveColor);
        if (setFloorNumber)
        {
            marker.buildingIndex = buildingIndex;
            marker.floorIndex = floorNumber;
        }
        marker.getMapObjectInformation();
        marker.getIconTypeIndexByName(mapObjectTypeName);
        if (componentAlreadyExists && callCreateMapIconInfoIfComponentExists) marker.createMapIconInfo();
    }

    public void removeMapObject()
    {
        if (mainscreenObjectivesSystem) mainscreenObjectivesSystem.removeGameObjectFromList(SceneObject);
    }
}
