namespace Game.Content;

/// <summary>What was unlocked or solved is so when the game is taken up again, and a beaten hero gets up in the last room.</summary>
static class MuseumMemory
{
    /// <summary>Machines need a moment to wake before they can be put into a state.</summary>
    const float WakingTime = 0.1f;

    public static void AddTo(MuseumPlan museum)
    {
        foreach (var doorway in Doorways.All)
            if (museum.DoorOf(doorway) is var door && door)
                Keep(door, doorway.Name, static door => !door.locked, static door => door.unlockDoor(), after: 0);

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

    /// <param name="name">In <see cref="SavedNumbers"/>.</param>
    /// <param name="solve">Brings it into that state without the hero's help.</param>
    public static void Keep<T>(T thing, string name, Func<T, bool> isSolved, Action<T> solve, float after = WakingTime) where T : Component
    {
        var element = new SceneObject(name + " Memory", thing.Transform).AddComponent<elementOnScene>();
        element.elementID = SavedNumbers.Of(SavedNumbers.Elements, name);
        element.elementScene = Scenes.Current.BuildIndex;
        element.objectOriginallyOnScene = element.useStats = true;
        element.loadStatsDelay = after;
        var memory = element.SceneObject.AddComponent<Memory>();
        memory.IsSolved = () => isSolved(thing);
        memory.Solve = () => solve(thing);
        var stat = new elementOnScene.statInfo { Name = "Solved", statIsAmount = false };
        stat.eventToGetBoolStat.Bind(element, memory, static (element, memory) => element.setCurrentBoolValueToSave(memory.IsSolved()));
        stat.eventToInitializeBoolStat.Bind(memory, static (memory, wasSolved) => memory.Restore(wasSolved));
        element.statInfoList.Add(stat);
    }

    sealed class Memory : Component
    {
        public Func<bool> IsSolved;
        public Action Solve;

        public void Restore(bool wasSolved)
        {
            if (wasSolved && !IsSolved()) Solve();
        }
    }
}
