/*
 * Holds the tree of buildings, floors and parts, which other code addresses by list position, and
 * sets it up at scene start. OnCreate gathers the screens and marks the parts of disabled floors
 * unrevealed; OnStart then has each part build its meshes according to that mark. Later it acts as
 * a relay: icon calls go to each live screen in mapSystemList, while building and floor changes
 * reach one player's screens through mapSystemInfoList. Flat meshes are kept in a cache shared by
 * the parts.
 */
namespace Zelmar;

/// <summary>
/// The map of the scene: buildings, their floors and the parts of those. It tells every player's map screen of all icons.
/// </summary>
public partial class mapCreator : Component
{
    public class buildingInfo
    {
        public string Name;
        /// <summary>
        /// Also the building's identity: triggers send its object, and an object's new building is
        /// found by comparing with it. Trigger holders and block groups are created under it.
        /// </summary>
        public Transform buildingMapParent;
        /// <summary>Shown only while the building is the current one.</summary>
        public Transform buildingFloorsParent;
        public List<floorInfo> buildingFloorsList = new();
        public List<SceneObject> triggerToChangeBuildingList = new();
        public Transform triggerToChangeBuildingParent;
        public bool useCameraPositionOnMapMenu;
        public Transform cameraPositionOnMapMenu;
        public bool useCameraOffset = true;
        /// <summary>It is shown first.</summary>
        public bool isCurrentMap;
        public bool isInterior;
        public bool buildingMapEnabled;
        public List<SceneObject> triggerForDynamicObjectsList = new();
        public Transform triggerToChangeDynamicObjectsParent;
    }

    public class floorInfo
    {
        public string Name;
        /// <summary>
        /// Free to differ from the position in buildingFloorsList; used for showing a floor by
        /// number and for naming triggers.
        /// </summary>
        public int floorNumber;
        /// <summary>
        /// Switched on and off to show the floor, and compared with what a trigger sends.
        /// </summary>
        public SceneObject floor;
        /// <summary>Off: all its parts start unrevealed.</summary>
        public bool floorEnabled;
        /// <summary>Of its triggers.</summary>
        public Transform currentFloorParent;
        /// <summary>
        /// Empty until the floor's first block is added.
        /// </summary>
        public Transform mapPart3dMeshesParent;
        public List<SceneObject> triggerToChangeFloorList = new();
        /// <summary>
        /// The parts' scene objects, used to find the floor a block belongs to. The list below
        /// holds their components, which are reached by index and built at start, so a part belongs
        /// in both.
        /// </summary>
        public List<SceneObject> mapPartsList = new();
        public List<mapTileBuilder> mapTileBuilderList = new();
    }

    public class mapSystemInfo
    {
        public string Name;
        public SceneObject playerGameObject;
        public mapSystem mainMapSystem;
    }

    /// <summary>
    /// Parts store their building, floor and part positions, so reordering these lists means
    /// setting those indices again.
    /// </summary>
    public List<buildingInfo> buildingList = new();
    public List<mapIconType> mapIconTypes = new();

    public string mapLayer = "";
    public Material floorMaterial;
    /// <summary>
    /// The master switch: while it is off no block is made, whatever the part or the next field
    /// asks for.
    /// </summary>
    public bool generate3dMeshesActive;
    /// <summary>Also for the parts that do not ask for one.</summary>
    public bool generateFull3dMapMeshes;
    public Material mapPart3dMeshMaterial;

    /// <summary>Those that hear of icons: the ones that were registered when the scene woke up.</summary>
    public List<mapSystem> mapSystemList = new();
    public List<mapSystemInfo> mapSystemInfoList = new();
    /// <summary>
    /// The ID last given out, not the next free one.
    /// </summary>
    public int lastMapObjectInformationIDAssigned = 1;

    readonly List<(Vector2[] outline, Mesh mesh)> flatMeshes = new();

    IEnumerable<floorInfo> allFloors => buildingList.SelectMany(static building => building.buildingFloorsList);

    /// <summary>
    /// Null when either position yields nothing, which callers handle with a null check or by
    /// requiring valid indices.
    /// </summary>
    public floorInfo getFloor(int buildingIndex, int floorIndex) => buildingList.at(buildingIndex)?.buildingFloorsList.at(floorIndex);

    public mapTileBuilder getMapPart(int buildingIndex, int floorIndex, int mapPartIndex) =>
        getFloor(buildingIndex, floorIndex)?.mapTileBuilderList.at(mapPartIndex);

    protected override void OnCreate()
    {
        mapSystemList.AddRange(mapSystemInfoList.Select(static entry => entry.mainMapSystem));
        // Removes entries without a living screen and warns once for each: three entries with one
        // missing leave two screens and one warning.
        for (var missing = mapSystemList.RemoveAll(static screen => !screen); missing > 0; missing--)
            Log.Warning("WARNING: the map system list configured in Map Creator inspector contains some missing element related to a " +
                "player map system, make sure it is properly configured");

        if (mapSystemInfoList.Count == 0)
        {
            Log.Write("The Map System and the Map Creator are not configured correctly. If both objects are in the scene, go to Map " +
                "System inspector, Map Floor And Icons, and press Search Floor List, to assign the created map floors to the map system");
            // Leaves before the parts of disabled floors are marked, so these keep the
            // mapPartEnabled they were set up with.
            return;
        }
        // Has to be done before OnStart, where createMapTileElement reads the flag to decide what
        // to hide.
        foreach (var part in partsOfDisabledFloors) part.mapPartEnabled = false;
    }

    protected override void OnStart()
    {
        foreach (var floor in allFloors)
            foreach (var (index, part) in floor.mapTileBuilderList.Index())
            {
                // The index in the warning counts within one floor, not over the whole map.
                if (part) part.createMapTileElement();
                else Log.Warning("Warning: there is a map tile builder element in the list which is not assigned correctly with " +
                    $"index {index}, use the button to get all floor parts");
            }
    }

    /// <summary>Parts of the same outline share one mesh, and so are drawn in one call whatever their size and colour.</summary>
    internal Mesh getFlatMesh(Vector2[] outline)
    {
        // Points are compared in order, in the part's own space. The same triangle begun at
        // another corner, such as (1,0), (1,1), (0,0) instead of (0,0), (1,0), (1,1), therefore
        // gets a mesh of its own.
        foreach (var known in flatMeshes)
            if (known.outline.SequenceEqual(outline)) return known.mesh;
        var triangles = new ZLM_Triangulator_Utils(outline).Triangulate();
        // The array itself becomes the key, so a caller must not alter it afterwards; the mesh
        // must not be altered for one part either, as others may use it.
        flatMeshes.Add((outline, mapTileBuilder.makeMesh([.. outline.Select(static point => new Vector3(point, 0))], triangles)));
        return flatMeshes[^1].mesh;
    }

    // ---- players

    public void addNewPlayer(mapSystem newMapSystem, SceneObject newPlayer, bool callingFunctionOnEditor)
    {
        if (!newPlayer) return;
        mapSystemInfoList.RemoveAll(static entry => !entry.playerGameObject);
        // A player who is already known keeps his entry and gets the new screen, so adding him
        // again makes no second one.
        var entry = mapSystemInfoList.FindLast(entry => entry.playerGameObject == newPlayer);
        // Counted after the dead entries are gone: with two left, the new one is "Player 3".
        if (entry == null) mapSystemInfoList.Add(entry = new() { Name = $"Player {mapSystemInfoList.Count + 1}" });
        entry.playerGameObject = newPlayer;
        entry.mainMapSystem = newMapSystem;
        Log.Write(newPlayer.Name + " added to the Map Creator");
    }

    /// <summary>
    /// A null player yields nothing. It is evaluated while the caller loops, so mapSystemInfoList
    /// must not change during that loop.
    /// </summary>
    IEnumerable<mapSystem> screensOf(SceneObject player) => mapSystemInfoList
        .Where(entry => player && entry.playerGameObject == player && entry.mainMapSystem).Select(static entry => entry.mainMapSystem);

    // ---- icons, on every screen

    IEnumerable<mapSystem> screens => mapSystemList.Where(static screen => screen);

    public List<mapIconType> getMapIconTypes() => mapIconTypes;
    /// <summary>
    /// Raised before it is returned: from the starting value 1 the first ID given is 2.
    /// </summary>
    public int getAndIncreaselastMapObjectInformationIDAssigned() => ++lastMapObjectInformationIDAssigned;
    public void setlastMapObjectInformationIDAssignedValue(int newValue) => lastMapObjectInformationIDAssigned = newValue;

    public void addMapObject(bool visibleInAllBuildings, bool visibleInAllFloors, bool calculateFloorAtStart, SceneObject obj, string type,
        Vector3 offset = default, int ID = -1, int mapPartIndex = -1, int buildingIndex = 0, float extraIconSizeOnMap = 0,
        bool followCameraRotation = false, bool followObjectRotation = false, bool setCustomCompassSettings = false,
        bool useCompassIcon = false, SceneObject compassIconPrefab = null, float verticalOffset = 0)
    {
        // The arguments are passed in a different order than they arrive: ID and part index go
        // before the offset, and verticalOffset before the building.
        foreach (var screen in screens)
            screen.addMapObject(visibleInAllBuildings, visibleInAllFloors, calculateFloorAtStart, obj, type, ID, mapPartIndex, offset,
                extraIconSizeOnMap, verticalOffset, buildingIndex, followCameraRotation, followObjectRotation, setCustomCompassSettings,
                useCompassIcon, compassIconPrefab);
    }

    public void removeMapObject(SceneObject obj, bool isPathElement)
    {
        foreach (var screen in screens) screen.removeMapObject(obj, isPathElement);
    }

    public void enableOrDisableSingleMapIconByID(int ID, bool value)
    {
        foreach (var screen in screens) screen.enableOrDisableSingleMapIconByID(ID, value);
    }

    /// <summary>
    /// The order is building, part, floor. All three are integers, so a swap would compile
    /// unnoticed.
    /// </summary>
    public void enableOrDisableSingleMapIconByMapPartIndex(int mapPartBuildingIndex, int mapPartIndex, int mapPartFloorIndex, bool value)
    {
        foreach (var screen in screens)
            screen.enableOrDisableSingleMapIconByMapPartIndex(mapPartBuildingIndex, mapPartIndex, mapPartFloorIndex, value);
    }

    public void changeMapObjectIconFloor(SceneObject objectToSearch, int newFloorIndex)
    {
        foreach (var screen in screens) screen.changeMapObjectIconFloor(objectToSearch, newFloorIndex);
    }

    /// <summary>
    /// No floor is passed here, unlike the method above; each screen works it out from the object.
    /// </summary>
    public void changeMapObjectIconFloorByPosition(SceneObject objectToSearch)
    {
        foreach (var screen in screens) screen.changeMapObjectIconFloorByPosition(objectToSearch);
    }

    public void setnewBuilingAndFloorIndexToMapObject(mapSystem.mapObjectInfo mapObjectInfoToModify, int newBuildingIndex,
        int newFloorIndex)
    {
        foreach (var screen in screens)
            screen.setnewBuilingAndFloorIndexToMapObject(mapObjectInfoToModify, newBuildingIndex, newFloorIndex);
    }
}
