namespace Zelmar.Tests;

/// <summary>A house of two floors, 4 m apart, and players whose maps show 100 m on 200 units.</summary>
sealed class MapScene : IDisposable
{
    public readonly Host Host = new(1);
    public readonly List<mapSystem> Screens = [];
    public mapCreator Map;
    public screenObjectivesSystem Registry;

    public mapSystem Screen => Screens[0];

    public MapScene(int players = 1, Action<MapScene> arrange = null)
    {
        Scenes.Populate(() =>
        {
            AddMap();
            for (var i = 0; i < players; i++) AddPlayer();
            arrange?.Invoke(this);
        });
        Host.Run(0.1f);
    }

    public void Dispose() => Host.Dispose();

    void AddMap()
    {
        Map = new SceneObject("Map").AddComponent<mapCreator>();
        Map.addNewBuilding();
        Map.addNewFloor(0).floor.Transform.Position = new(0, 4, 0);
        var icon = SceneObject.RectangleTemplate("Icon");
        Map.mapIconTypes =
            [new() { typeName = "Thing", icon = (RectTransform)icon.Transform, useCompassIcon = true, compassIconPrefab = icon }];

        var parts = SceneObject.RectangleTemplate("Marker").AddComponent<objectiveIconInfo>();
        parts.onScreenIcon = SceneObject.Rectangle("Icon", parts.Transform);
        parts.offScreenIcon = SceneObject.Rectangle("Arrow", parts.Transform);
        parts.iconText = Interface.Text("", parts.Transform, default);
        Registry = new SceneObject("Registry").AddComponent<screenObjectivesSystem>();
        Registry.objectiveIconList.Add(new() { name = "Thing", iconInfoElement = parts });
    }

    void AddPlayer()
    {
        var (player, canvas) = (new SceneObject("Player"), Interface.Canvas("Screen").Transform);
        var map = player.AddComponent<mapSystem>();
        map.player = player;
        map.mapEnabled = true;
        map.mapCameraMovementType = mapSystem.mapCameraMovement.XZ;
        map.mapCamera = new("Map Camera");
        map.mapCamera.Transform.Position = new(0, 100, 0);
        var lens = map.mainMapCamera = new SceneObject("Lens", map.mapCamera.Transform).AddComponent<Camera>();
        lens.Transform.LocalRotation = Quaternion.Euler(90, 0, 0);
        lens.Orthographic = true;
        lens.Target = new(8, 8);
        map.zoomWhenClose = 50;
        map.zoomWhenOpen = 50;
        map.minZoom = 20;
        map.maxZoom = 140;
        map.zoomToActivateIcons = 200;
        map.zoomSpeed = 60;
        map.showOffScreenIcons = map.showIconsByFloor = map.getClosestFloorToPlayerByDistance = map.compassEnabled = true;
        map.borderOffScreen = 10;
        map.circleMapRadius = 50;
        map.maximumLeftDistance = -100;
        map.maximumRightDistance = 100;

        var panel = map.mainMapUISystem = canvas.SceneObject.AddComponent<mapUISystem>();
        panel.mainMapSystem = map;
        panel.mapWindow = Interface.Rectangle("Window", canvas, new(200));
        panel.compassElementsParent = canvas;
        panel.zoomScrollbar = SceneObject.Rectangle("Zoom", canvas).AddComponent<Scrollbar>();
        map.searchBuildingList();
        Screens.Add(map);

        var markers = player.AddComponent<playerScreenObjectivesSystem>();
        markers.player = player.Transform;
        markers.objectiveIconParent = canvas;
        markers.iconOffset = 0.5f;
        markers.mainCamera = player.AddComponent<Camera>();
    }

    public mapObjectInformation Add(Vector3 place, Action<mapObjectInformation> set = null)
    {
        var marker = new SceneObject("Thing").AddComponent<mapObjectInformation>();
        marker.Transform.Position = place;
        marker.typeName = "Thing";
        set?.Invoke(marker);
        Host.Run(0.1f);
        return marker;
    }
}
