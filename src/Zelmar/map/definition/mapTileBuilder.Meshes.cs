/*
 * Turns the outline markers into a flat tile and a solid block. The tile uses the markers' local
 * positions and a mesh that mapCreator shares between equal outlines; the block uses world
 * positions, gets a mesh of its own and is handed to mapCreator to be grouped by floor. Each
 * renderer gets its own copy of the material, so recolouring one part leaves the others alone.
 * Both need mapManager and do nothing without it.
 */
namespace Zelmar;

public partial class mapTileBuilder
{
    /// <summary>
    /// Keeps createMapTileElement from building again; removeMapTileRenderer clears it.
    /// </summary>
    public bool mapTileCreated;
    public SceneObject mapTileRenderer;
    public MeshRenderer mainMeshRenderer;

    public bool mapPart3dMeshCreated;
    public SceneObject mapPart3dGameObject;
    public MeshRenderer mapPart3dMeshRenderer;
    public Color originalMapPart3dMeshRendererColor;

    // ---- flat

    public void calculateMapTileMesh()
    {
        if (!mapManager) return;
        // An existing renderer is kept, so calling this again after an edit replaces the mesh and
        // colour only.
        if (!mapTileRenderer)
        {
            mainMeshRenderer = addRenderer("Map Tile Renderer", Transform, mapManager.floorMaterial);
            mapTileRenderer = mainMeshRenderer.SceneObject;
            mapTileRenderer.Transform.LocalPosition = new(0, 0, -mapPartRendererOffset);
        }
        // Local Z is dropped, so a marker off the part's plane is flattened onto it.
        Vector2[] outline = [.. verticesPosition.Select(static marker => new Vector2(marker.LocalPosition.X, marker.LocalPosition.Y))];
        mainMeshRenderer.Mesh = mapManager.getFlatMesh(outline);
        setWallRendererMaterialColor(mapPartMaterialColor);
        mapTileCreated = true;
    }

    public void setWallRendererMaterialColor(Color newColor)
    {
        if (mainMeshRenderer) mainMeshRenderer.SharedMaterial.Color = newColor;
    }

    public void removeMapTileRenderer()
    {
        mapParts.destroyNow(mapTileRenderer);
        mapTileCreated = false;
    }

    /// <summary>With a copy of the material, so that each part has a colour of its own.</summary>
    MeshRenderer addRenderer(string name, Transform parent, Material material)
    {
        // A layer name that gives a negative number falls back to layer 0.
        var renderer = new SceneObject(name, parent) { Layer = Math.Max(0, Layers.Find(mapManager.mapLayer)) }.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = material ? new Material(material) : new Material();
        renderer.IsStatic = true;
        renderer.CastsShadow = false;
        return renderer;
    }

    internal static Mesh makeMesh(Vector3[] vertices, int[] triangles)
    {
        var mesh = new Mesh { Name = "Map Part", Vertices = vertices, Triangles = triangles };
        mesh.RecalculateNormals();
        mesh.Changed();
        return mesh;
    }

    // ---- as a block

    public void generateMapPart3dMesh(float meshHeight)
    {
        // Needs the map's master switch and one of the two requests: with the switch on, the
        // part's flag off and the full setting on, the block is made.
        if (!mapManager || !mapManager.generate3dMeshesActive || !generate3dMapPartMesh && !mapManager.generateFull3dMapMeshes) return;
        if (verticesPosition.Count < 2) return;
        // Without this, a second call would leave the old block in the scene.
        removeMapPart3dMesh();
        mapPart3dMeshCreated = true;
        // The block's position and the view from above both rely on a fresh center.
        updateCenter();

        mapPart3dMeshRenderer = addRenderer(Name + " - 3d Mesh", null, mapManager.mapPart3dMeshMaterial);
        mapPart3dGameObject = mapPart3dMeshRenderer.SceneObject;
        mapPart3dGameObject.Transform.Position = center + mapPart3dOffset;
        originalMapPart3dMeshRendererColor = mapPart3dMeshRenderer.SharedMaterial.Color;

        // the walls face outwards only around an anticlockwise outline
        if (seenFromAbove().Area() < 0) reverVertexOrder();
        // Has to follow the reversal, since the walls are wound by marker order. The reversed
        // order stays in verticesPosition.
        mapPart3dMeshRenderer.Mesh = extrude(mapPart3dGameObject.Transform.Position, meshHeight);
        mapManager.addMapPart3dMeshToFloorParent(mapPart3dGameObject, SceneObject);
    }

    ZLM_Triangulator_Utils seenFromAbove() =>
        new(verticesPosition.Select(marker => new Vector2(marker.Position.X - center.X, marker.Position.Z - center.Z)));

    Mesh extrude(Vector3 origin, float height)
    {
        var count = verticesPosition.Count;
        // Taken relative to the block's position, so it stands on its markers whatever
        // mapPart3dOffset is.
        Vector3[] bottom = [.. verticesPosition.Select(marker => marker.Position - origin)];
        var cap = seenFromAbove().Triangulate();

        var triangles = new List<int>();
        // The bottom faces down, so its triangles are reversed: (0, 1, 2) becomes (2, 1, 0).
        for (var i = 0; i < cap.Length; i += 3) triangles.AddRange([cap[i + 2], cap[i + 1], cap[i]]);
        for (var corner = 0; corner < count; corner++)
        {
            // The remainder closes the ring. With four corners, side 3 joins corner 0 and gives
            // (0, 3, 7) and (7, 4, 0), as the top corner above i is i + 4.
            var next = (corner + 1) % count;
            triangles.AddRange([next, corner, count + corner, count + corner, count + next, next]);
        }
        // The top reuses the same triangles, moved on to the upper corners: (0, 1, 2) becomes (4,
        // 5, 6) with four corners.
        triangles.AddRange(cap.Select(index => index + count));
        return makeMesh([.. bottom, .. bottom.Select(point => point + Vector3.Up * height)], [.. triangles]);
    }

    public void removeMapPart3dMesh()
    {
        if (!mapPart3dMeshCreated || !mapPart3dGameObject) return;
        SceneObject.DestroyNow(mapPart3dGameObject);
        mapPart3dMeshCreated = false;
    }

    public void enableOrDisableMapPart3dMesh(bool state)
    {
        if (mapPart3dMeshCreated) hudParts.show(mapPart3dGameObject, state);
    }

    public void updateMapPart3dMeshPosition(Vector3 offset)
    {
        // Uses the stored center, so after moving markers updateCenter has to come first.
        if (mapPart3dMeshCreated && mapPart3dGameObject) mapPart3dGameObject.Transform.Position = center + offset;
    }

    public void set3dMapPartMaterialColor(Color newColor)
    {
        if (mapPart3dMeshRenderer) mapPart3dMeshRenderer.SharedMaterial.Color = newColor;
    }

    /// <summary>
    /// Returns to the colour the block's material had when it was generated.
    /// </summary>
    public void setOriginal3dMapPartMaterialColor() => set3dMapPartMaterialColor(originalMapPart3dMeshRendererColor);
}
