namespace Game.Content;

/// <summary>A wooden board with notes, where errands are accepted and rewards are claimed. It tells from afar when it has any.</summary>
static class NoticeBoard
{
    static readonly Mesh board = MakeBoard();

    public static void AddTo(CityPlan city, Place place, Vector3 foot, float yaw, params Errand[] errands)
    {
        var name = place.Name + " Board";
        var site = new Site(name, foot, city.SiteOf(place).Root);
        site.Root.LocalEulerAngles = new(0, yaw, 0);
        site.Decor(board, Vector3.Zero);
        site.Bulk("Board Bulk", Vector3.Zero, new(2.2f, 2.3f, 0.2f));
        site.Spot("Before The " + name, new(0, 0, 1.2f), yaw: 180);
        var icon = MapMarkers.Add(site.Root.SceneObject, MapIcons.Errands, "Notice board", "Errands for whoever has the time.");

        var device = Usable.Around(site.Root.SceneObject, "Read", "Notice board", reach: 1.8f).SceneObject.AddComponent<electronicDevice>();
        var station = Errand.Keep(device.SceneObject, errands);
        device.useOnlyForTrigger = device.sendCurrentPlayerOnEvent = true;
        device.setCurrentPlayerEvent.Bind(station, static (station, player) => station.setCurrentPlayer(player));
        device.functionToUseDevice.Bind(station, static station => station.activateObjectiveStation());

        foreach (var errand in errands) ErrandGiver.Add(errand, site.Root.SceneObject);
        var sign = TurningSign.Put(site.Root, 2.9f);
        station.eventOnMissionAvailables.Bind(sign, static sign => sign.SetActive(true));
        station.eventOnAllMissionsComplete.Bind(sign, static sign => sign.SetActive(false))
            .Bind(icon, static icon => icon.CallLater(0, icon.removeMapObject)); // after a load it has yet to be made
    }

    static Mesh MakeBoard()
    {
        var mesh = new MeshBuilder().In(Paint.Wood * 0.8f);
        foreach (var side in new[] { -1, 1 }) mesh.Block(new(side * 1.05f, 0, 0), new(0.12f, 2.3f, 0.12f));
        mesh.In(Paint.Wood).Block(new(0, 0.9f, 0), new(2, 1.25f, 0.07f)).Block(new(0, 2.25f, 0), new(2.5f, 0.1f, 0.4f));
        var dice = new Random(4);
        for (var i = 0; i < 9; i++)
        {
            var place = new Vector3(i % 5 * 0.38f - 0.76f, 1 + i / 5 * 0.56f + dice.NextSingle() * 0.08f, 0.04f);
            mesh.At(place, Quaternion.Euler(0, 0, dice.Next(-7, 8))).In(i % 4 == 1 ? Theme.Accent : Paint.Cream)
                .Block(Vector3.Zero, new(0.3f, 0.4f, 0.01f)).In(Paint.Signal).Ball(new(0, 0.35f, 0.01f), new(0.02f), 6);
        }
        return mesh.Build("Notice Board");
    }
}
