namespace Game.Content;

/// <summary>A door that was unlocked is unlocked when the game is taken up again, and a beaten hero gets up in the last room.</summary>
static class MuseumMemory
{
    public static void AddTo(MuseumPlan museum)
    {
        foreach (var doorway in Doorways.All)
            if (museum.DoorOf(doorway) is var door && door) Remember(door, doorway.Name);

        var system = new SceneObject("Checkpoints").AddComponent<checkpointSystem>();
        system.checkpointSceneID = Scenes.Current.BuildIndex;
        system.layerToRespawn = Masks.Ground;
        system.deathLoackCheckpointType = checkpointSystem.deathLoadCheckpoint.respawn;
        foreach (var room in Rooms.All)
        {
            if (room == Rooms.Shaft || room == Rooms.Stairs) continue;
            var spot = Spot.Find(room.Name);
            Checkpoints.Add(system, museum.SiteOf(room).Root, room.Name, spot.Transform.LocalPosition, spot.Yaw, room.Inside with { Y = 4 });
        }
    }

    static void Remember(doorSystem door, string name)
    {
        const string unlocked = "Unlocked";
        var element = door.SceneObject.AddComponent<elementOnScene>();
        element.elementID = SavedNumbers.Of(SavedNumbers.Elements, name);
        element.elementScene = Scenes.Current.BuildIndex;
        element.objectOriginallyOnScene = element.useStats = true;
        var stat = new elementOnScene.statInfo { Name = unlocked, statIsAmount = false };
        stat.eventToGetBoolStat.Bind(element, static element => element.setCurrentBoolValueToSave(!element.GetComponent<doorSystem>().locked));
        stat.eventToInitializeBoolStat.Bind(door, static (door, free) =>
        {
            if (free && door.locked) door.unlockDoor();
        });
        element.statInfoList.Add(stat);
    }
}
