/*
 * Builds and edits the tree of buildings, floors and map parts, keeping the scene objects and the
 * lists that describe them in step. Adding runs downwards: addNewBuilding calls addNewFloor, which
 * calls addNewMapPart, and enlist finally gives the part its indices, name and place in the lists.
 * Removing destroys the scene object first and then has GetAllFloorParts rebuild the lists from
 * the children that are left. Changes to many parts at once select them with partsOf and go
 * through each.
 */
using static Zelmar.mapParts;

namespace Zelmar;

// For the code that draws a map: buildings, floors and parts. What is removed is renumbered, because all else counts on positions.
public partial class mapCreator
{
    public SceneObject mapPartTextMeshPrefab;
    public bool generate3dMapPartMesh;
    public Vector3 mapPart3dOffset;
    public float mapPart3dHeight = 1;

    /// <summary>
    /// Passes over a null floor and destroyed parts, so callers can hand in the result of getFloor
    /// unchecked.
    /// </summary>
    static IEnumerable<mapTileBuilder> partsOf(IEnumerable<floorInfo> floors) =>
        floors.SelectMany(static floor => floor?.mapTileBuilderList ?? []).Where(static part => part);

    IEnumerable<mapTileBuilder> partsOfDisabledFloors => partsOf(allFloors.Where(static floor => !floor.floorEnabled));

    (int buildingIndex, int floorIndex) findFloor(Transform floorObject)
    {
        // Compares scene objects, not names, and gives -1 for both indices when no listed floor
        // matches.
        for (var building = buildingList.Count - 1; building >= 0; building--)
            if (floorsOf(building).FindLastIndex(floor => floor.floor == floorObject.SceneObject) is >= 0 and var index)
                return (building, index);
        return (-1, -1);
    }

    // ---- adding

    /// <summary>With a first floor.</summary>
    public buildingInfo addNewBuilding()
    {
        var root = new SceneObject("Building-" + threeDigits(buildingList.Count + 1), Transform).Transform;
        var content = new SceneObject("Building Content", root).Transform;
        // Must be listed before addNewFloor, which finds the building by its index.
        buildingList.Add(new() { Name = root.Name, buildingMapParent = root, buildingFloorsParent = content, buildingMapEnabled = true });
        addNewFloor(buildingList.Count - 1);
        return buildingList[^1];
    }

    /// <summary>With a first part.</summary>
    public floorInfo addNewFloor(int buildingIndex)
    {
        var building = buildingList[buildingIndex];
        // Floors count from 0, whereas the numbers in building and part names start at 1.
        var floor = new floorInfo { floorNumber = building.buildingFloorsList.Count, floorEnabled = true };
        floor.Name = "Floor-" + threeDigits(floor.floorNumber);
        floor.floor = new(floor.Name, building.buildingFloorsParent);
        // Must be listed before the first part is made: enlist looks the floor up through
        // findFloor, and would leave the part out of the lists if it were not there.
        building.buildingFloorsList.Add(floor);
        addNewMapPart(floor.floor.Transform);
        return floor;
    }

    /// <summary>It lies flat: the x and y of its outline are east and north.</summary>
    public mapTileBuilder addNewMapPart(Transform mapPartParent)
    {
        var part = new SceneObject("", mapPartParent).AddComponent<mapTileBuilder>();
        part.Transform.LocalRotation = Quaternion.Euler(90, 0, 0);
        return enlist(part, mapPartParent);
    }

    public mapTileBuilder addNewMapPartFromMapCreator(int buildingIndex, int floorIndex) =>
        addNewMapPart(getFloor(buildingIndex, floorIndex).floor.Transform);

    public mapTileBuilder duplicateMapPart(Transform mapPartParent, SceneObject mapPartToDuplicate)
    {
        var copy = SceneObject.Instantiate(mapPartToDuplicate, mapPartParent).GetComponent<mapTileBuilder>();
        // Gives the copy the same pose relative to its new parent as the original has to its own.
        copy.Transform.SetLocalPositionAndRotation(mapPartToDuplicate.Transform.LocalPosition, mapPartToDuplicate.Transform.LocalRotation);
        // the meshes are the original's; the copy makes its own
        copy.removeMapTileRenderer();
        copy.mapPart3dMeshCreated = false;
        copy.mapPart3dGameObject = null;
        copy.mapPart3dMeshRenderer = null;
        return enlist(copy, mapPartParent);
    }

    /// <summary>
    /// Ties a part to its floor. The manager, the parent and the indices are set even when the
    /// floor is not listed, but then the part gets no name and enters no list.
    /// </summary>
    mapTileBuilder enlist(mapTileBuilder part, Transform floorObject)
    {
        part.mapManager = this;
        part.mapPartParent = floorObject;
        (part.mapPartBuildingIndex, part.mapPartFloorIndex) = findFloor(floorObject);
        if (getFloor(part.mapPartBuildingIndex, part.mapPartFloorIndex) is not { } floor) return part;
        // The count before adding is the position the part is about to take: the third part gets
        // index 2 and number 3 in its name. Both lists grow together, so one index serves for
        // both.
        part.mapPartIndex = floor.mapPartsList.Count;
        part.setInternalName(threeDigits(part.mapPartIndex + 1));
        floor.mapPartsList.Add(part.SceneObject);
        floor.mapTileBuilderList.Add(part);
        return part;
    }

    public Transform addCameraPositionOnMapMenu(int buildingIndex)
    {
        var building = buildingList[buildingIndex];
        var point = new SceneObject(building.Name + "-Camera Position On Map Menu", building.buildingMapParent).Transform;
        // The same quarter turn as a map part has, but set in world space, so a turned building
        // does not tilt the point.
        point.Rotation = Quaternion.Euler(90, 0, 0);
        return building.cameraPositionOnMapMenu = point;
    }

    // ---- names and numbers

    public void GetAllFloorParts(int buildingIndex, int floorIndex)
    {
        // Rebuilds both lists from the floor's children, whose order decides the indices; children
        // without a mapTileBuilder are left out. If part 1 of 0 to 3 is gone, the former 2 and 3
        // become 1 and 2 and are renamed to match. The floor must exist.
        var floor = getFloor(buildingIndex, floorIndex);
        floor.mapPartsList.Clear();
        floor.mapTileBuilderList.Clear();
        Log.Write($"Updating info of building {buildingIndex} {buildingList[buildingIndex].Name}");
        foreach (var child in floor.floor.Transform.Children)
        {
            Log.Write($"Updating info of floor {floor.mapPartsList.Count} {floor.Name}");
            if (child.GetComponent<mapTileBuilder>() is { } part) enlist(part, floor.floor.Transform);
        }
    }

    public void getAllBuildings()
    {
        for (var i = 0; i < buildingList.Count; i++) renumberFloors(i);
    }

    void renumberFloors(int buildingIndex)
    {
        for (var i = 0; i < floorsOf(buildingIndex).Count; i++) GetAllFloorParts(buildingIndex, i);
    }

    /// <summary>
    /// A destroyed part yields an empty name instead of being dropped, so positions here match part
    /// indices. An unknown floor yields an empty list.
    /// </summary>
    public List<string> getMapPartNames(int buildingIndex, int floorIndex) =>
        getFloor(buildingIndex, floorIndex)?.mapPartsList.ConvertAll(static part => part ? part.Name : "") ?? [];

    /// <summary>
    /// The name in the list is the one that counts; it is copied to the scene object.
    /// </summary>
    public void renameBuilding(int index) => buildingList[index].buildingMapParent.Name = buildingList[index].Name;

    public void renameFloor(int buildingIndex, int floorIndex)
    {
        var floor = getFloor(buildingIndex, floorIndex);
        floor.floor.Name = floor.Name;
    }

    // ---- removing

    public void removeMapPart(int buildingIndex, int floorIndex, int mapPartIndex)
    {
        var part = getMapPart(buildingIndex, floorIndex, mapPartIndex);
        if (!part) return;
        // The 3D mesh is removed through the part, so this has to come before the part is
        // destroyed. The part in turn has to be gone before the floor's children are read again.
        part.removeMapPart3dMesh();
        destroyNow(part.SceneObject);
        GetAllFloorParts(buildingIndex, floorIndex);
    }

    public void removeMapPart(Transform mapPartParent, SceneObject mapPartToDelete)
    {
        var (buildingIndex, floorIndex) = findFloor(mapPartParent);
        if (floorIndex >= 0)
            removeMapPart(buildingIndex, floorIndex, getFloor(buildingIndex, floorIndex).mapPartsList.IndexOf(mapPartToDelete));
    }

    public void removeAllMapParts(int buildingIndex, int floorIndex)
    {
        var floor = getFloor(buildingIndex, floorIndex);
        destroyAll(floor.mapPartsList, floor.mapPart3dMeshesParent);
        floor.mapTileBuilderList.Clear();
    }

    /// <summary>
    /// Parts and triggers are addressed by index, so they go while the floor is still listed.
    /// Taking the entry out moves later floors down by one: without floor 1, floor 2 becomes 1, and
    /// renumbering writes that into its parts.
    /// </summary>
    public void removeFloor(int buildingIndex, int floorIndex)
    {
        removeAllMapParts(buildingIndex, floorIndex);
        removeTriggerToChangeFloorList(buildingIndex, floorIndex);
        destroyNow(getFloor(buildingIndex, floorIndex).floor);
        floorsOf(buildingIndex).RemoveAt(floorIndex);
        renumberFloors(buildingIndex);
    }

    public void removeAllFloors(int buildingIndex)
    {
        // Runs backwards, so a removal does not shift the floors still to come.
        for (var i = floorsOf(buildingIndex).Count - 1; i >= 0; i--) removeFloor(buildingIndex, i);
    }

    public void removeBuilding(int buildingIndex)
    {
        // Floors and parts made by addNewBuilding hang below this object and go with it. Later
        // buildings move down by one, hence the renumbering of what remains.
        destroyNow(buildingList[buildingIndex].buildingMapParent.SceneObject);
        buildingList.RemoveAt(buildingIndex);
        getAllBuildings();
    }

    public void removeAllBuildings()
    {
        foreach (var building in buildingList) destroyNow(building.buildingMapParent.SceneObject);
        buildingList.Clear();
    }

    // ---- what starts revealed

    public void enableOrDisableAllBuildings(bool state) => setRevealed(partsOf(allFloors), state);
    public void enableOrDisableBuilding(bool state, int buildingIndex) => setRevealed(partsOf(floorsOf(buildingIndex)), state);

    public void enableOrDisableAllFloorParts(bool state, int buildingIndex, int floorIndex) =>
        setRevealed(partsOf([getFloor(buildingIndex, floorIndex)]), state);

    /// <summary>
    /// The part is used unchecked, so the three indices must point at an existing one.
    /// </summary>
    public void enableOrDisableFloorPart(bool state, int buildingIndex, int floorIndex, int mapPartIndex) =>
        getMapPart(buildingIndex, floorIndex, mapPartIndex).setMapPartEnabledState(state);

    static void setRevealed(IEnumerable<mapTileBuilder> parts, bool state) => each(parts, part => part.setMapPartEnabledState(state));

    /// <summary>
    /// Parts are fetched while the loop runs, so change must not add or remove parts or floors.
    /// </summary>
    static void each(IEnumerable<mapTileBuilder> parts, Action<mapTileBuilder> change)
    {
        foreach (var part in parts) change(part);
    }

    // ---- meshes

    public void calculateAllMapTileMesh() => each(partsOf(allFloors), static part => part.calculateMapTileMesh());
    public void removeAllMapTileMesh() => each(partsOf(allFloors), static part => part.removeMapTileRenderer());

    /// <summary>
    /// This and the next three calls reach parts of floors whose floorEnabled is false; a floor
    /// fresh from addNewFloor has it true and is passed over.
    /// </summary>
    public void generateMapPart3dMesh() => each(partsOfDisabledFloors, part => part.generateMapPart3dMesh(mapPart3dHeight));
    public void removeMapPart3dMesh() => each(partsOfDisabledFloors, static part => part.removeMapPart3dMesh());
    public void enableOrDisableMapPart3dMesh(bool state) => each(partsOfDisabledFloors, part => part.enableOrDisableMapPart3dMesh(state));
    public void updateMapPart3dMeshPosition() => each(partsOfDisabledFloors, part => part.updateMapPart3dMeshPosition(mapPart3dOffset));

    /// <summary>
    /// Flips the shared flag and gives every part the new value, which also overrides what
    /// setGenerate3dMapPartMeshStateToFloor has set for a single floor.
    /// </summary>
    public void setGenerate3dMapPartMeshState()
    {
        generate3dMapPartMesh = !generate3dMapPartMesh;
        each(partsOf(allFloors), part => part.setGenerate3dMapPartMeshState(generate3dMapPartMesh));
    }

    /// <summary>
    /// Leaves generate3dMapPartMesh as it is, so the floor may differ from it until the next flip.
    /// </summary>
    public void setGenerate3dMapPartMeshStateToFloor(bool value, int buildingIndex, int floorIndex) =>
        each(partsOf([getFloor(buildingIndex, floorIndex)]), part => part.setGenerate3dMapPartMeshState(value));

    // ---- markers and icon types

    public void setMapObjectInformationID()
    {
        // Numbering starts afresh on each call, so markers may change their IDs. The field ends
        // one above the last ID given: three markers get 1, 2 and 3, and it holds 4.
        lastMapObjectInformationIDAssigned = 1;
        foreach (var marker in SceneObject.FindComponents<mapObjectInformation>())
        {
            Log.Write($"{marker.Name} with ID: {lastMapObjectInformationIDAssigned}");
            marker.assignID(lastMapObjectInformationIDAssigned++);
        }
        Log.Write("\n Object ID assigned to every map object information component in the level");
    }

    public void updateMapObjectInformationMapSystem()
    {
        foreach (var marker in SceneObject.FindComponents<mapObjectInformation>()) marker.getCurrentMapManager();
        Log.Write("\n Map Object Information components in the level updated");
    }

    /// <summary>
    /// Takes the types over from one map system into a new list, so adding or removing entries here
    /// leaves that system's list alone. updateMapIconTypesOnMapSystem goes the other way and hands
    /// them to the map systems. The chosen entry must have a mainMapSystem.
    /// </summary>
    public void setMapIconTypes(int mapSystemIndex) => mapIconTypes = [.. mapSystemInfoList[mapSystemIndex].mainMapSystem.mapIconTypes];

    public void updateMapIconTypesOnMapSystem()
    {
        foreach (var entry in mapSystemInfoList)
            if (entry.mainMapSystem) entry.mainMapSystem.updateMapIconTypes(mapIconTypes);
    }
}
