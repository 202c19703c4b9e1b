namespace Game.Content;

/// <summary>What was unlocked or solved is so when the game is taken up again, and a beaten hero gets up in the last room.</summary>
static class MuseumMemory
{
    public static void AddTo(MuseumPlan museum)
    {
        foreach (var doorway in Doorways.All)
            if (museum.DoorOf(doorway) is var door && door)
                Memory.Keep(door, doorway.Name, static door => !door.locked, static door => door.unlockDoor(), after: 0);

        var system = new SceneObject("Checkpoints").AddComponent<checkpointSystem>();
        system.checkpointSceneID = Scenes.Current.BuildIndex;
        system.layerToRespawn = Masks.Ground;
        system.deathLoackCheckpointType = checkpointSystem.deathLoadCheckpoint.respawn;
        foreach (var room in Rooms.All)
        {
            // in the vault he would get up among thieves
            if (room == Rooms.Shaft || room == Rooms.Stairs || room == Rooms.Vault) continue;
            var spot = Spot.Find(room.Name);
            Checkpoints.Add(system, museum.SiteOf(room).Root, room.Name, spot.Transform.LocalPosition, spot.Yaw,
                room.Inside with { Y = 4 });
        }
    }
}
