/*
 * Keeps a part's data and decides how much of it is seen. At start mapCreator calls
 * createMapTileElement, which builds the meshes and then hides or recolours an unrevealed part.
 * Later a trigger or another part calls enableMapPart, which reveals tile, labels, icon, block and
 * linked parts, and reports this part as the current one. mapPartEnabled ties the two together: it
 * sets the starting look and stops a second reveal.
 */
namespace Zelmar;

/// <summary>
/// One piece of a floor's map: an outline of markers that becomes a flat mesh and a block, and that may have to be found.
/// </summary>
public partial class mapTileBuilder : Component
{
    public mapCreator mapManager;
    /// <summary>The floor.</summary>
    public Transform mapPartParent;
    /// <summary>
    /// Positions in the lists of mapCreator; icon and current-part calls send them, so they must
    /// match those lists.
    /// </summary>
    public int mapPartBuildingIndex, mapPartFloorIndex, mapPartIndex;
    public string mapPartName = "";
    public string internalName = "";

    // ---- shape

    public List<Transform> verticesPosition = new();
    /// <summary>The mean of the markers, in the world.</summary>
    public Vector3 center;
    public float mapPartRendererOffset;
    public Color mapPartMaterialColor = Color.White;
    public List<SceneObject> textMeshList = new();

    public bool generate3dMapPartMesh;
    public bool onlyUse3dMapPartMesh;
    public Vector3 mapPart3dOffset;
    public float mapPart3dHeight = 1;

    // ---- revealing

    /// <summary>It is revealed.</summary>
    public bool mapPartEnabled = true;
    /// <summary>
    /// The unrevealed part then stays in view in the colour below instead of being hidden.
    /// </summary>
    public bool useOtherColorIfMapPartDisabled;
    public Color colorIfMapPartDisabled;
    public List<SceneObject> eventTriggerList = new();
    /// <summary>
    /// Entries without a mapTileBuilder are passed over.
    /// </summary>
    public List<SceneObject> extraMapPartsToActive = new();

    public void createMapTileElement()
    {
        if (!mapTileCreated)
        {
            calculateMapTileMesh();
            generateMapPart3dMesh(mapPart3dHeight);
        }

        if (mapPartEnabled)
        {
            if (onlyUse3dMapPartMesh) hudParts.show(mapTileRenderer, false);
            return;
        }
        // In the first case the tile stays visible and enableOrDisableTextMesh recolours it while
        // hiding the labels.
        if (useOtherColorIfMapPartDisabled) enableOrDisableTextMesh(false);
        else disableMapPart();
        enableOrDisableMapPart3dMesh(false);
    }

    public void enableMapPart()
    {
        if (!mapPartEnabled) reveal();
        // Also runs for a part already revealed. Linked parts report during reveal, so this one
        // reports last and ends as the current one, even if A and B list each other.
        if (mapManager) mapManager.setCurrentMapPartIndex(mapPartIndex);
    }

    void reveal()
    {
        if (!onlyUse3dMapPartMesh) hudParts.show(mapTileRenderer, true);
        enableOrDisableTextMesh(true);
        mapPartEnabled = true; // before the others, which may list this one in turn
        if (mapManager) mapManager.enableOrDisableSingleMapIconByMapPartIndex(mapPartBuildingIndex, mapPartIndex, mapPartFloorIndex, true);
        foreach (var trigger in eventTriggerList) hudParts.show(trigger, false);
        foreach (var other in extraMapPartsToActive)
            if (other && other.GetComponent<mapTileBuilder>() is { } part) part.enableMapPart();
        // Seen only while the floor's group of blocks is on as well.
        enableOrDisableMapPart3dMesh(true);
    }

    public void disableMapPart()
    {
        hudParts.show(mapTileRenderer, false);
        enableOrDisableTextMesh(false);
        mapPartEnabled = false;
    }

    public void enableOrDisableTextMesh(bool state)
    {
        foreach (var label in textMeshList) hudParts.show(label, state);
        // Changes the tile as well as the labels, so hiding labels alone recolours a part that has
        // this option.
        if (useOtherColorIfMapPartDisabled) setWallRendererMaterialColor(state ? mapPartMaterialColor : colorIfMapPartDisabled);
    }

    /// <summary>
    /// Sets the flag without showing or hiding anything; createMapTileElement applies it.
    /// </summary>
    public void setMapPartEnabledState(bool state) => mapPartEnabled = state;
    public void setGenerate3dMapPartMeshState(bool state) => generate3dMapPartMesh = state;
    public void setMapManager(mapCreator newMapManager) => mapManager = newMapManager;
    public void setMapPartParent(Transform floor) => mapPartParent = floor;
    public void setMapPartBuildingIndex(int index) => mapPartBuildingIndex = index;
    public void setMapPartFlooorIndex(int index) => mapPartFloorIndex = index;
    public void setMapPartIndex(int index) => mapPartIndex = index;
}
