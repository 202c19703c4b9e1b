/*
 * Creates and edits the child objects of a map part: outline markers, reveal triggers and labels,
 * along with its name and colour. The order of verticesPosition is the outline itself; the
 * markers' names merely number it. setOutline also refreshes center, but single marker edits do
 * not, so updateCenter has to follow them. Nothing here rebuilds a mesh: that takes
 * calculateMapTileMesh or generateMapPart3dMesh, which read the markers.
 */
using static Zelmar.mapParts;

namespace Zelmar;

// For the code that draws a map.
public partial class mapTileBuilder
{
    /// <summary>How much farther than one unit each way a new marker lies from the one before it.</summary>
    public Vector2 newPositionOffset;
    public Transform eventTriggerParent, textMeshParent;

    public void setInternalName(string nameToConfigure)
    {
        internalName = nameToConfigure;
        renameMapPart();
    }

    /// <summary>
    /// "Part 3" with the name "Hall" becomes "Part 3 (Hall)". Setting mapPartName alone does not
    /// rename the object.
    /// </summary>
    public void renameMapPart() => Name = string.IsNullOrEmpty(mapPartName) ? internalName : $"{internalName} ({mapPartName})";

    /// <summary>
    /// Sets the field alone; an existing tile keeps its colour until setWallRendererMaterialColor
    /// is called.
    /// </summary>
    public void setRandomMapPartColor() => mapPartMaterialColor = new(Chance.Range(0f, 1f), Chance.Range(0f, 1f), Chance.Range(0f, 1f));

    // ---- the outline

    /// <summary>In the part's own plane, in place of the one it had.</summary>
    public void setOutline(params ReadOnlySpan<Vector2> points)
    {
        removeAllVertex();
        foreach (var point in points) addNewVertex(-1).LocalPosition = new(point, 0);
        updateCenter();
    }

    public void updateCenter()
    {
        var sum = Vector3.Zero;
        foreach (var marker in verticesPosition)
            if (marker) sum += marker.Position;
        // A plain mean of the corners, so extra markers along one side pull it that way. Without
        // markers the part's own position avoids a division by zero.
        center = verticesPosition.Count > 0 ? sum / verticesPosition.Count : Transform.Position;
    }

    /// <param name="insertAtIndex">It follows that marker; negative: the last one.</param>
    public Transform addNewVertex(int insertAtIndex)
    {
        // With four markers, 1 gives index 2, between the second and third; -1 or 9 gives 4, the
        // end.
        var index = insertAtIndex >= 0 && insertAtIndex < verticesPosition.Count ? insertAtIndex + 1 : verticesPosition.Count;
        var before = verticesPosition.at(index - 1);
        var marker = new SceneObject(threeDigits(index + 1), Transform).Transform;
        // The first marker has none before it and starts from the part's origin: at (1, 1, 0) when
        // the offset is zero.
        marker.LocalPosition = (before ? before.LocalPosition : Vector3.Zero) + new Vector3(newPositionOffset + Vector2.One, 0);
        verticesPosition.Insert(index, marker);
        if (insertAtIndex < 0) return marker;
        // Brings the hierarchy into line with the list; the markers after it have moved up one,
        // hence the renaming.
        marker.SiblingIndex = index;
        renameAllVertex();
        return marker;
    }

    public void renameAllVertex()
    {
        foreach (var (index, marker) in verticesPosition.Index())
            if (marker) marker.Name = threeDigits(index + 1);
    }

    /// <summary>
    /// An index out of range is ignored. The remaining markers keep their names, which then have a
    /// gap until renameAllVertex runs.
    /// </summary>
    public void removeVertex(int vertexIndex)
    {
        if (vertexIndex < 0 || vertexIndex >= verticesPosition.Count) return;
        if (verticesPosition[vertexIndex]) destroyNow(verticesPosition[vertexIndex].SceneObject);
        verticesPosition.RemoveAt(vertexIndex);
    }

    public void removeAllVertex()
    {
        // Backwards, so that a removal does not shift the indices still to come.
        for (var i = verticesPosition.Count - 1; i >= 0; i--) removeVertex(i);
    }

    /// <summary>
    /// Turns a clockwise outline anticlockwise and back; names and hierarchy order stay as they
    /// were.
    /// </summary>
    public void reverVertexOrder() => verticesPosition.Reverse();

    // ---- triggers that reveal it

    /// <summary>From here on the part starts unrevealed.</summary>
    public SceneObject addEventTriggerToActive()
    {
        if (!eventTriggerParent) eventTriggerParent = new SceneObject("Triggers Parent", Transform).Transform;
        // Changes the flag alone: a tile already on view stays until createMapTileElement or
        // disableMapPart hides it.
        mapPartEnabled = false;

        var trigger = new SceneObject($"Map Part Enabled Trigger {eventTriggerList.Count + 1}", eventTriggerParent);
        trigger.Layer = Layers.IgnoreRaycast;
        // Set in the world, so the box is not tilted along with a rotated part.
        trigger.Transform.Rotation = Quaternion.Identity;
        if (mapManager) mapManager.scaleTrigger(trigger);
        trigger.AddComponent<BoxCollider>().IsTrigger = true;
        // The method is called by name, so enableMapPart has to stay callable without arguments.
        trigger.AddComponent<eventTriggerSystem>().setSimpleFunctionByTag(nameof(enableMapPart), SceneObject, "Player");
        eventTriggerList.Add(trigger);
        return trigger;
    }

    public void removeEventTrigger(int eventTriggerIndex) => destroyAt(eventTriggerList, eventTriggerIndex, eventTriggerParent);
    /// <summary>
    /// mapPartEnabled stays as it is, so a part that should now be visible from the start also
    /// needs setMapPartEnabledState(true).
    /// </summary>
    public void removeAllEventTriggers() => destroyAll(eventTriggerList, eventTriggerParent);

    // ---- labels

    public SceneObject addMapPartTextMesh()
    {
        if (!mapManager || !mapManager.mapPartTextMeshPrefab)
        {
            Log.Warning("Prefab not found");
            return null;
        }
        if (!textMeshParent) textMeshParent = new SceneObject("Text Mesh Parent", Transform).Transform;
        // Markers may have been moved since center was last worked out.
        updateCenter();

        var label = hudParts.copyUnder(mapManager.mapPartTextMeshPrefab, textMeshParent);
        // One unit along the label's own forward direction from the middle.
        label.Transform.Position = center + label.Transform.Forward;
        label.Name = "Map Part Text Mesh " + threeDigits(textMeshList.Count + 1);
        textMeshList.Add(label);
        return label;
    }

    public void removeTextMesh(int textMeshIndex) => destroyAt(textMeshList, textMeshIndex, textMeshParent);
    public void removeAllTextMesh() => destroyAll(textMeshList, textMeshParent);
}
