namespace Zelmar;

/// <summary>Reveals a zone of the map at once. Its checklist mirrors the map's buildings, floors and parts, position by position.</summary>
public class mapZoneUnlocker : Component
{
    public class buildingInfo
    {
        public string Name;
        public List<floorInfo> buildingFloorsList = new();
    }

    public class floorInfo
    {
        public string Name;
        /// <summary>Off: its ticks do not count.</summary>
        public bool floorEnabled;
        public List<mapPartInfo> mapPartsList = new();
    }

    public class mapPartInfo
    {
        public string mapPartName;
        public bool mapPartEnabled;
        public mapTileBuilder mapTileBuilderManager;
    }

    public List<buildingInfo> buildingList = new();
    /// <summary>For <see cref="enableOrDisableMapPartsRange"/>: the first part, and the one after the last.</summary>
    public float initialIndex, finalIndex;

    public void unlockMapZone()
    {
        var map = SceneObject.FindComponent<mapCreator>();
        if (!map) return;
        foreach (var (buildingIndex, building) in buildingList.Index())
            foreach (var (floorIndex, floor) in building.buildingFloorsList.Index())
                foreach (var (partIndex, entry) in floor.mapPartsList.Index())
                {
                    var part = map.getMapPart(buildingIndex, floorIndex, partIndex);
                    if (floor.floorEnabled && entry.mapPartEnabled && part) part.enableMapPart();
                }
    }

    // ---- making the checklist

    public void searchBuildingList()
    {
        var map = SceneObject.FindComponent<mapCreator>();
        if (!map) return;
        buildingList = map.buildingList.ConvertAll(static building => new buildingInfo
        {
            Name = building.Name,
            buildingFloorsList = building.buildingFloorsList.ConvertAll(static floor => new floorInfo
            {
                Name = floor.Name, floorEnabled = floor.floorEnabled, mapPartsList = floor.mapTileBuilderList.ConvertAll(entryFor),
            }),
        });
    }

    static mapPartInfo entryFor(mapTileBuilder part)
    {
        if (part) return new() { mapTileBuilderManager = part, mapPartName = part.mapPartName };
        Log.Warning("Warning, map tile builder component not found, make sure to use the button Set All Buildings Info or Get All Floor " +
            "parts in every building in the Map Creator inspector, too assign the elements needed to the map system");
        return new();
    }

    public void clearAllBuildingList() => buildingList.Clear();

    public void enableOrDisableAllFloorParts(bool state, int buildingIndex, int floorIndex)
    {
        foreach (var entry in entriesOf(buildingIndex, floorIndex)) entry.mapPartEnabled = state;
    }

    public void enableOrDisableMapPartsRange(bool state, int buildingIndex, int floorIndex)
    {
        foreach (var (index, entry) in entriesOf(buildingIndex, floorIndex).Index())
            entry.mapPartEnabled = state && index >= MathF.Round(initialIndex) && index < MathF.Round(finalIndex);
    }

    List<mapPartInfo> entriesOf(int buildingIndex, int floorIndex) =>
        buildingList.at(buildingIndex)?.buildingFloorsList.at(floorIndex)?.mapPartsList ?? [];
}
