/*
 * Switches buildings, floors and their blocks on or off and tells the map screens of the player
 * concerned. A trigger's object or a pair of list positions is resolved to a building or floor,
 * shown through hudParts.show, and then, on the trigger path, reported to the screens. That path
 * depends on call order: getPlayerGameObject has to run before changeCurrentBuilding or
 * changeCurrentFloor, or the report goes to the player of an earlier call, or to nobody.
 */
namespace Zelmar;

// Which building and floor are shown. That is kept nowhere but in the objects' being on or off.
public partial class mapCreator
{
    /// <summary>
    /// The second is read by setCurrentMapPartIndex, the first by the trigger methods; both keep
    /// their last value until set again.
    /// </summary>
    SceneObject currentPlayerDetected, currentCharacterToUse;

    /// <summary>
    /// With no such building this is a new empty list, so callers loop without a null check, and
    /// anything added to it would be lost.
    /// </summary>
    List<floorInfo> floorsOf(int buildingIndex) => buildingList.at(buildingIndex)?.buildingFloorsList ?? [];

    /// <summary>
    /// Exact, case-sensitive match; the first of two equal names wins, and -1 means none.
    /// </summary>
    public int getBuldingIndexByName(string buildingName) => buildingList.FindIndex(building => building.Name == buildingName);

    // ---- called by triggers: first with who has entered, then with what he has entered

    public void getPlayerGameObject(SceneObject newPlayerDetected) => currentPlayerDetected = newPlayerDetected;

    public void changeCurrentBuilding(SceneObject currentTriggerBuilding)
    {
        foreach (var (index, building) in buildingList.Index())
            if (building.buildingMapParent && building.buildingMapParent.SceneObject == currentTriggerBuilding)
                changeCurrentBuilding(index, currentPlayerDetected);
    }

    public void changeCurrentBuilding(int newCurrentBuildingIndex, SceneObject newCharacter)
    {
        // Showing acts on the scene as a whole, while the report goes to this character's screens
        // alone.
        setCurrentBuildingByBuildingIndex(newCurrentBuildingIndex);
        foreach (var screen in screensOf(newCharacter)) screen.updateCurrentBuilding(newCurrentBuildingIndex);
    }

    public void changeCurrentFloor(SceneObject currentTriggerFloor)
    {
        var found = -1;
        // Two different numbers are in play: showing goes by floorNumber, but the screens get the
        // position in the list. With floors numbered -1, 0 and 1, entering floor 0 shows number 0
        // and reports position 1.
        for (var buildingIndex = 0; buildingIndex < buildingList.Count; buildingIndex++)
            foreach (var (index, floor) in floorsOf(buildingIndex).Index())
            {
                if (floor.floor != currentTriggerFloor) continue;
                setCurrentFloorByFloorNumber(buildingIndex, floor.floorNumber);
                found = index;
            }
        // An object that is no floor's leaves the screens as they were.
        if (found < 0) return;

        foreach (var screen in screensOf(currentPlayerDetected))
        {
            screen.setCurrentFloorIndex(found);
            screen.updateCurrentFloorNumber();
        }
    }

    public void setCurrentObjectToChangeBuildingInfo(SceneObject newCharacter) => currentCharacterToUse = newCharacter;

    public void setCurrentMapPartIndex(int newValue)
    {
        foreach (var screen in screensOf(currentCharacterToUse)) screen.setCurrentMapPartIndex(newValue);
    }

    /// <summary>An object has been brought to another building or floor: its icon goes with it.</summary>
    public void setBuildingAndFloorInfoToObject(SceneObject objectToCheck, Transform buildingParent, Transform floorParent)
    {
        if (!objectToCheck || objectToCheck.GetComponent<mapObjectInformation>() is not { } marker) return;
        var buildingIndex = buildingList.FindIndex(building => building.buildingMapParent == buildingParent);
        // An unknown building or floor leaves -1 here, and the marker then keeps its old indices.
        var floorIndex = floorsOf(buildingIndex).FindIndex(floor => floor.floor && floor.floor.Transform == floorParent);
        if (floorIndex >= 0) marker.setNewBuildingAndFloorIndex(buildingIndex, floorIndex);
    }

    // ---- showing

    public void setCurrentBuildingByBuildingIndex(int buildingIndex)
    {
        // Every building is visited, so the one shown before goes off without being remembered; an
        // index that matches none turns them all off.
        foreach (var (index, building) in buildingList.Index()) hudParts.show(building.buildingFloorsParent, index == buildingIndex);
    }

    public void setCurrentFloorByFloorNumber(int buildingIndex, int floorNumber)
    {
        // Floors of this building that share the number are shown together.
        foreach (var floor in floorsOf(buildingIndex)) hudParts.show(floor.floor, floor.floorNumber == floorNumber);
    }

    public void setCurrentFloorByFloorIndex(int buildingIndex, int floorIndex)
    {
        // A negative index changes nothing, whereas one past the end hides all floors of the
        // building.
        if (floorIndex < 0) return;
        foreach (var (index, floor) in floorsOf(buildingIndex).Index()) hudParts.show(floor.floor, index == floorIndex);
    }

    public void setFloorActiveState(int buildingIndex, int floorIndex, bool state) =>
        hudParts.show(getFloor(buildingIndex, floorIndex)?.floor, state);

    public void enableOrDisabled2dMap(bool state, int buildingIndex) =>
        hudParts.show(buildingList.at(buildingIndex)?.buildingFloorsParent, state);

    public void enableOrDisabled3dMap(bool state, int buildingIndex)
    {
        foreach (var floor in floorsOf(buildingIndex)) hudParts.show(floor.mapPart3dMeshesParent, state);
    }

    public void set3dMapPartMeshColor(Color newColor, bool setOriginalColor, int currentBuildingIndex, int currentFloorIndex,
        int currentMapPartIndex)
    {
        var part = getMapPart(currentBuildingIndex, currentFloorIndex, currentMapPartIndex);
        if (!part) return;
        if (setOriginalColor) part.setOriginal3dMapPartMaterialColor();
        else part.set3dMapPartMaterialColor(newColor);
    }

    /// <summary>A floor's blocks lie in one group, which stays hidden until a map screen asks for it.</summary>
    public void addMapPart3dMeshToFloorParent(SceneObject mapPart3dMesh, SceneObject mapPartGameObject)
    {
        foreach (var building in buildingList)
        {
            // The floor is found through mapPartsList, not mapTileBuilderList, so a part has to be
            // in the former for its block to be grouped.
            if (building.buildingFloorsList.Find(floor => floor.mapPartsList.Contains(mapPartGameObject)) is not { } floor) continue;
            if (!floor.mapPart3dMeshesParent)
                floor.mapPart3dMeshesParent =
                    new SceneObject("Map Part3d Meshes Parent " + floor.Name, building.buildingMapParent).Transform;
            // Runs for each block added, so a group that was on goes off again.
            hudParts.show(floor.mapPart3dMeshesParent, false);
            mapPart3dMesh.Transform.SetParent(floor.mapPart3dMeshesParent);
            return;
        }
        Log.Warning($"Map floor or map part {mapPartGameObject.Name} not found");
    }
}
