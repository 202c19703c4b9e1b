namespace Game.Content;

/// <summary>
/// Draws the map's definition from the city's plan: the city as one building, and the frame house with its floors as another.
/// </summary>
static class CityMap
{
    public const string Name = "City";
    public const int City = 0, FrameHouse = 1;
    const float aboveAllRoofs = 160;

    /// <summary>Every part is this square, stretched: so all of them are drawn in one call.</summary>
    static readonly Vector2[] square = [new(-0.5f, -0.5f), new(0.5f, -0.5f), new(0.5f, 0.5f), new(-0.5f, 0.5f)];
    static readonly Mesh house = new MeshBuilder().Block(default, Vector3.One).Build("Map House");

    public static mapCreator Draw(CityPlan city)
    {
        var map = new SceneObject("Map Creator").AddComponent<mapCreator>();
        map.mapLayer = Layers.NameOf(GameLayers.Map);
        map.mapIconTypes = MapIcons.Types;
        map.generate3dMeshesActive = true;
        map.floorMaterial = new(Color.White, "Unlit");
        map.mapPart3dMeshMaterial = new(Color.White);
        map.mapPartTextMeshPrefab = MakeLabel();

        MapPatch[] patches = [.. MapPatch.Of(city)];
        DrawCity(map, patches);
        MapTriggers.AddToUncharted(map, city);
        MapTriggers.KeepMarks(city);
        DrawFrameHouse(map, city.Middle(Places.BuildingSite), patches);
        return map;
    }

    static mapCreator.buildingInfo AddBuilding(mapCreator map, string name, Vector3 middle)
    {
        var (index, building) = (map.buildingList.Count, map.addNewBuilding());
        building.Name = name;
        building.buildingMapParent.Position = middle;
        building.useCameraPositionOnMapMenu = true;
        map.renameBuilding(index);
        map.addCameraPositionOnMapMenu(index);
        return building;
    }

    static void DrawCity(mapCreator map, MapPatch[] patches)
    {
        var building = AddBuilding(map, Name, Vector3.Zero);
        building.isCurrentMap = true;
        building.buildingFloorsList[0].Name = "Streets";
        foreach (var (index, patch) in patches.Index())
        {
            var part = index == 0 ? map.getMapPart(City, 0, 0) : map.addNewMapPartFromMapCreator(City, 0);
            Shape(part, patch);
            part.mapPartEnabled = !patch.IsUncharted;
            part.useOtherColorIfMapPartDisabled = !patch.IsHouse;
            part.colorIfMapPartDisabled = MapPatch.Unknown;
            if (patch.Place != null) NamePlace(part, patch);
        }
    }

    static void DrawFrameHouse(mapCreator map, Vector3 middle, MapPatch[] city)
    {
        var building = AddBuilding(map, Places.BuildingSite.Name, middle);
        building.isInterior = true;
        var size = new Vector2(BuildingSite.Width, BuildingSite.Depth);
        for (var number = 0; number <= BuildingSite.Floors; number++)
        {
            var floor = number == 0 ? building.buildingFloorsList[0] : map.addNewFloor(FrameHouse);
            floor.Name = number == 0 ? "Ground Floor" : $"Floor {number}";
            var foot = floor.floor.Transform.Position = middle + Vector3.Up * number * BuildingSite.Storey;
            var slab = floor.mapTileBuilderList[0];
            Shape(slab, new(foot, size, 0.4f, MapPatch.Concrete));
            Label(slab, number.ToString(), 9, Color.Lerp(MapPatch.Concrete, Theme.AccentInk, 0.5f));
        }
        AddSurroundings(building.buildingFloorsParent, city);
        MapTriggers.AddToFrameHouse(map, middle);
    }

    /// <summary>The city, dimmed and lying low, so that one keeps one's bearings indoors.</summary>
    static void AddSurroundings(Transform building, MapPatch[] city)
    {
        var mesh = new MeshBuilder();
        foreach (var patch in city.Where(static patch => !patch.IsUncharted || !patch.IsHouse))
        {
            var top = patch.Top with { Y = (patch.IsHouse ? 1 + patch.Top.Y / 100 : patch.Top.Y) - 5 };
            mesh.In(Color.Lerp(patch.Color, MapPatch.Beyond, 0.5f)).Block(top, new(patch.Size.X, 0.1f, patch.Size.Y));
        }
        var shown = new SceneObject("Surroundings", building) { Layer = GameLayers.Map }.AddComponent<MeshRenderer>();
        shown.Transform.Position = Vector3.Zero;
        shown.Mesh = mesh.Build("Surroundings");
        shown.SharedMaterial = new(Color.White, "Unlit");
        shown.CastsShadow = false;
    }

    static void Shape(mapTileBuilder part, MapPatch patch)
    {
        (part.Transform.Position, part.Transform.LocalScale) = (patch.Foot, new(patch.Size, 1));
        part.mapPartMaterialColor = patch.Color;
        part.mapPartRendererOffset = patch.Height;
        part.generate3dMapPartMesh = true;
        part.setOutline(square);
        part.calculateMapTileMesh();
        part.generateMapPart3dMesh(patch.Height);

        // walls catch the light; the ground is as it is on the flat map
        part.originalMapPart3dMeshRendererColor = patch.IsHouse ? Color.Lerp(patch.Color, Color.White, 0.25f) : patch.Color;
        part.setOriginal3dMapPartMaterialColor();
        var block = part.mapPart3dMeshRenderer;
        if (!patch.IsHouse) block.SharedMaterial.Shader = Shader.Find("Unlit");
        // a part's own block shares its corners between the faces, and a house would look melted
        else
        {
            block.Mesh = house;
            block.Transform.LocalScale = new(patch.Size.X, patch.Height, patch.Size.Y);
        }
    }

    static void NamePlace(mapTileBuilder part, MapPatch patch)
    {
        part.mapPartName = patch.Place.Name;
        part.renameMapPart();
        Label(part, patch.Place.Name, ReadableNames.LetterSize, Theme.Ink).Position += Vector3.Back * ReadableNames.Below;

        var marker = MapMarkers.Add(new("Sign of " + patch.Place.Name, part.mapManager.Transform), MapIcons.Place, patch.Place.Name);
        marker.Transform.Position = patch.Top;
        marker.belongToMapPart = true;
        marker.mapPartIndex = part.mapPartIndex;
        marker.visibleInAllBuildings = false;
        marker.assignID(part.mapManager.getAndIncreaselastMapObjectInformationIDAssigned());
    }

    /// <summary>Smaller than a place's and below it. The map has been drawn by now.</summary>
    public static void NameHouse(Transform ring, string name)
    {
        var streets = SceneObject.FindComponent<mapCreator>().getFloor(City, 0).floor.Transform;
        var place = ring.Position with { Y = aboveAllRoofs } + Vector3.Back * (ReadableNames.Below + 5);
        var label = SceneObject.Instantiate(MakeLabel(), place, Quaternion.Euler(90, 0, 0), streets).GetComponent<WorldText>();
        label.Text = name;
        label.Size = ReadableNames.LetterSize * 0.8f;
        label.Color = Theme.Ink;
    }

    static Transform Label(mapTileBuilder part, string words, float size, Color color)
    {
        var (text, stretch) = (part.addMapPartTextMesh().GetComponent<WorldText>(), part.Transform.LocalScale);
        text.Text = words;
        text.Size = size;
        text.Color = color;
        part.textMeshParent.LocalScale = Vector3.One / stretch;
        text.Transform.Position = part.center with { Y = aboveAllRoofs };
        return text.Transform;
    }

    static SceneObject MakeLabel()
    {
        var label = SceneObject.Template("Map Label");
        label.Layer = GameLayers.Map;
        label.AddComponent<WorldText>().Bold = true;
        return label;
    }
}
