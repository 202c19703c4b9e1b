namespace Game.Content;

/// <summary>Ways from one scene into another. Each is an exit and the entrance from the other side.</summary>
static class Ways
{
    const string OnTheAvenue = "Museum Door on the Avenue", InTheFoyer = "Museum Foyer";

    /// <summary>Whoever comes in by it stands there.</summary>
    /// <param name="name">In <see cref="SavedNumbers.Entrances"/>.</param>
    public static levelManagerIngame Add(Site site, string name, Vector3 feet, float yaw)
    {
        var way = new SceneObject(name, site.Root).AddComponent<levelManagerIngame>();
        way.Transform.SetLocalPositionAndRotation(feet, Quaternion.Euler(0, yaw, 0));
        way.levelManagerID = SavedNumbers.Of(SavedNumbers.Entrances, name);
        way.spawPlayerPositionTransform = way.Transform;
        return way;
    }

    static void Lead(levelManagerIngame way, SceneObject door, string action, string to, string scene, string entrance)
    {
        way.sceneNumberToLoad = Scenes.IndexOf(scene);
        way.levelManagerIDToLoad = SavedNumbers.Of(SavedNumbers.Entrances, entrance);
        Usable.AddTo(door, action, to, reach: 2).Used.Bind(way, static (way, user) => way.setCurrentPlayerAndActivateChangeOfLevel(user));
    }

    /// <summary>A small temple beside the towers: the museum itself lies below it.</summary>
    public static void AddMuseumDoor(CityPlan city)
    {
        var site = new Site("Museum Porch", new(-14, 0, -9.5f), city.SiteOf(Places.Avenue).Root);
        var (stone, dark) = (Color.Hex(0xD9D2C0), Color.Hex(0x5A3B28));
        site.Box("Base", Vector3.Zero, new(9, 0.3f, 7.4f), stone);
        site.Box("Step", new(0, 0, -3.95f), new(5, 0.15f, 0.5f), stone);
        site.Box("House", new(0, 0.3f, 0.9f), new(7.6f, 4.2f, 5), stone * 0.94f);
        site.Box("Roof", new(0, 4.5f, 0), new(9, 0.6f, 7.4f), stone);
        foreach (var half in new[] { -1, 1 })
            site.Ramp("Gable", new(half * 2.25f, 5.1f, 0), new(7.4f, 1.3f, 4.5f), stone, half * -90);
        foreach (var x in new[] { -3.9f, -1.8f, 1.8f, 3.9f })
        {
            site.Decor(column, new(x, 0.3f, -3.1f), tint: stone);
            site.Bulk("Column", new(x, 0.3f, -3.1f), new(0.5f, 4.2f, 0.5f));
        }
        site.Letters("MUSEUM", new(0, 4.8f, -3.74f), 180, 0.5f, dark);

        var door = site.Box("Museum Door", new(0, 0.3f, -1.62f), new(2.4f, 3.2f, 0.1f), dark);
        site.Box("Gap", new(0, 0.3f, -1.68f), new(0.04f, 3.2f, 0.02f), Paint.Iron, solid: false);
        foreach (var x in new[] { -0.25f, 0.25f }) site.Box("Handle", new(x, 1.3f, -1.72f), new(0.06f, 0.5f, 0.06f), Theme.Accent,
            solid: false);

        var way = Add(site, OnTheAvenue, new(0, 0.1f, -5.2f), yaw: 180);
        Lead(way, door, "Go in", "Museum", SceneList.Museum, InTheFoyer);
        site.Spot("Before The Museum", new(0, 0.3f, -2.6f), 0);
        MapMarkers.Add(door, MapIcons.Place, "Museum", "Thieves have been seen there at night.");
        CityMap.NameHouse(door.Transform, "Museum");
    }

    static readonly Mesh column = new MeshBuilder().Pillar(Vector3.Zero, 0.22f, 4.2f, sides: 16).Build("Column");

    public static void AddStreetDoor(MuseumPlan museum)
    {
        var site = museum.SiteOf(Rooms.Foyer);
        var way = Add(site, InTheFoyer, Rooms.Foyer.At(2, away: 2), yaw: 0);
        var door = new SceneObject("Street Door Handle", site.Root);
        door.Transform.LocalPosition = Rooms.Foyer.At(2, away: 0.3f, up: 1);
        Lead(way, door, "Leave", "Museum", SceneList.Gameplay, OnTheAvenue);
    }
}
