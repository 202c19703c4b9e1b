namespace Game.Content;

/// <summary>The underground: one can travel to every station that one has been to.</summary>
static class Metro
{
    static readonly Color blue = Color.Hex(0x1F5FBF);

    static readonly (string Name, string Entrance, string Scene)[] stations =
    [
        ("Corner", "Metro at the Corner", SceneList.Gameplay),
        ("Harbour", "Metro at the Harbour", SceneList.Gameplay),
        ("Museum", "Metro at the Museum", SceneList.Museum),
    ];

    // ---- stations

    /// <param name="yaw">The way in which one looks who comes up the stairs.</param>
    public static void AddStation(Site site, string name, Vector3 foot, float yaw)
    {
        var (_, entrance, _) = Array.Find(stations, station => station.Name == name);
        var stairs = site.Decor(shelter, foot, yaw);
        stairs.Name = "Metro";
        foreach (var (x, width) in new[] { (-0.95f, 0.12f), (0.95f, 0.12f) })
        {
            var wall = stairs.AddComponent<BoxCollider>();
            (wall.Centre, wall.Size) = (new(x, 0.55f, -0.2f), new(width, 1.1f, 2.6f));
        }
        var gate = stairs.AddComponent<BoxCollider>();
        (gate.Centre, gate.Size) = (new(0, 1.1f, -0.6f), new(1.8f, 2.2f, 1.8f));
        foreach (var side in new[] { 0, 180 })
            site.Letters("METRO", foot + Maths.Yawed(new(0, 2.72f, side == 0 ? 0.34f : -1.56f), yaw), yaw + side, 0.34f, Color.White);

        var way = Ways.Add(site, entrance, foot + Maths.Yawed(new(0, 0, 1.6f), yaw), yaw);
        var station = way.SceneObject.AddComponent<travelStationSystem>();
        station.sceneNumberToLoad = Scenes.Current.BuildIndex;
        station.levelManagerIDToLoad = way.levelManagerID;
        station.travelStationInfoList = [.. stations.Select(static station => new travelStationSystem.travelStationInfo
        {
            Name = station.Name,
            sceneNumberToLoad = Scenes.IndexOf(station.Scene),
            levelManagerIDToLoad = SavedNumbers.Of(SavedNumbers.Entrances, station.Entrance),
        })];
        Usable.AddTo(stairs, "Take the metro", "Metro", reach: 1.9f).Used.Bind(station, static (station, user) =>
        {
            station.setCurrentPlayer(user);
            station.activateTravelStation();
        });
        site.Spot("Metro at the " + name, foot + Maths.Yawed(new(0, 0, 1.6f), yaw), yaw + 180);
    }

    static readonly Mesh shelter = MakeShelter();

    /// <summary>A roofed flight of stairs that leads down into the dark.</summary>
    static Mesh MakeShelter()
    {
        var mesh = new MeshBuilder().In(Color.Hex(0x15181F)).Block(new(0, 0, -0.6f), new(1.8f, 2.3f, 1.8f));
        for (var step = 0; step < 3; step++) mesh.In(Color.Hex(0x8D9096))
            .Block(new(0, 0, 0.36f + step * 0.24f), new(1.8f, 0.14f - step * 0.04f, 0.24f));
        foreach (var x in new[] { -0.95f, 0.95f })
            mesh.In(Color.Hex(0xC9CCD2)).Block(new(x, 0, -0.2f), new(0.12f, 1.1f, 2.6f)).In(blue)
            .Block(new(x, 1.1f, -0.6f), new(0.12f, 1.4f, 1.9f));
        return mesh.In(blue).Block(new(0, 2.45f, -0.6f), new(2.1f, 0.55f, 1.84f)).Build("Metro Stairs");
    }

    // ---- the player's side

    public static void AddMenu(Character player, Hud hud)
    {
        var hub = player.Hub;
        var travel = hub.mainTravelStationUISystem = hub.mainPauseManager.SceneObject.AddComponent<travelStationUISystem>();
        travel.pauseManager = hub.mainPauseManager;
        travel.playerControllerManager = player.Controller;
        travel.mainSaveGameSystem = hub.mainSaveGameSystem;
        travel.usingDevicesManager = hub.mainUsingDevicesSystem;
        travel.useBlurUIPanel = true;
        GameMenu.Register(player, travelStationUISystem.menuName, travel, Close, timeScale: 0);
        SavingFeature.Add<saveTravelStationInfo>(player, "Travel Stations").mainTravelStationUISystem = travel;

        var screen = GameMenu.Screen(hud, "Metro");
        travel.travelStationMenu = screen.SceneObject;
        var room = GameMenu.Window(screen, "Metro", new(700, 620));
        AddDestinations(travel, room);
        Interface.Text("Every station that you have been to is on this list.", room, default, Theme.Small, TextAnchor.MiddleLeft)
            .RectTransform.Pin(new(0, 0), new(0, 84), new(620, 60));
        var row = Interface.Rectangle("Buttons", room).Pin(new(0, 0), Vector2.Zero, new(620, 72));
        var way = room.SceneObject.AddComponent<WayThere>();
        way.Travel = travel;
        way.Go = SaveMenu.Button(row, "Travel", travel, static travel => travel.confirmTravelToStationSelected(), primary: true);
        SaveMenu.Button(row, "Stay", travel, Close);

        (travel.travelStationFoundPanel, travel.travelStationFoundPanelText) = Messages.Line(hud, "Travel Station Found");
        travel.showTravelStationFoundPanel = true;
        travel.showTraveStationPanelDuration = 3;
    }

    static void AddDestinations(travelStationUISystem travel, RectTransform room)
    {
        const float width = 620;
        var list = Interface.Rectangle("Destinations", room).Pin(new(0, 1), Vector2.Zero, new(width, 330));
        list.Stack(Theme.Gap);
        travel.travelStationPanelParent = list;

        var button = Interface.Button("", list, new(width, 76));
        button.SceneObject.Name = "Destination";
        button.OnClick.Bind(travel, button, static (travel, button) =>
        {
            travel.checkPressedButton(button.SceneObject);
            if (travel.canTravel) HoldsFocus.LeadOn(button.GetComponentInParent<WayThere>().Go.SceneObject);
        });
        var panel = button.SceneObject.AddComponent<travelStationPanel>().mainTravelStationPanelInfo;
        panel.panelGameObject = button.SceneObject;
        panel.panelText = button.GetComponentInChildren<Text>(includeInactive: true);
        panel.pressedPanelIcon = Cards.Plate("Chosen", button.Transform, new(0, 0.5f), new(10, 0), new(8, 52), Theme.Accent, 4).SceneObject;
        panel.pressedPanelIcon.SetActive(false);
        travel.travelStationPanelPrefab = button.SceneObject;
        button.SceneObject.SetActive(false);
    }

    /// <summary>Nobody travels to where he is.</summary>
    sealed class WayThere : Component
    {
        public travelStationUISystem Travel;
        public Button Go;

        protected override void OnLateFrame() => Go.Interactable = Travel.canTravel;
    }

    static void Close(travelStationUISystem travel)
    {
        if (!travel.menuOpened) return;
        travel.openOrCloseTravelStationMenu(false);
        if (travel.currentTravelStationSystem) travel.currentTravelStationSystem.setUsingTravelStationSystemState(false);
    }
}
