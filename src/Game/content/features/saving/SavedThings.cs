namespace Game.Content;

/// <summary>Things of a scene whose state is saved with the game, each by its name in <see cref="SavedNumbers.Elements"/>.</summary>
static class SavedThings
{
    /// <summary>Machines need a moment to wake before they can be put into a state.</summary>
    const float WakingTime = 0.1f;

    public static elementOnScene Add(SceneObject thing, string name)
    {
        var element = thing.AddComponent<elementOnScene>();
        element.elementID = SavedNumbers.Of(SavedNumbers.Elements, name);
        element.elementScene = Scenes.Current.BuildIndex;
        element.objectOriginallyOnScene = true;
        return element;
    }

    /// <summary>For what is either as it was or solved, opened, found.</summary>
    /// <param name="name">In <see cref="SavedNumbers.Elements"/>.</param>
    /// <param name="solve">Brings it into that state without the hero's help.</param>
    public static void Keep<T>(T thing, string name, Func<T, bool> isSolved, Action<T> solve, float after = WakingTime) where T : Component
    {
        var element = Add(new SceneObject(name + " Memory", thing.Transform), name);
        element.useStats = true;
        element.loadStatsDelay = after;
        var memory = element.SceneObject.AddComponent<Memory>();
        memory.IsSolved = () => isSolved(thing);
        memory.Solve = () => solve(thing);
        var stat = new elementOnScene.statInfo { Name = "Solved", statIsAmount = false };
        stat.eventToGetBoolStat.Bind(element, memory, static (element, memory) => element.setCurrentBoolValueToSave(memory.IsSolved()));
        stat.eventToInitializeBoolStat.Bind(memory, static (memory, wasSolved) => memory.Restore(wasSolved));
        element.statInfoList.Add(stat);
    }

    /// <summary>For what is made in play, and can be damaged: it comes back as it was left.</summary>
    public static void KeepHealth(health life)
    {
        var element = life.SceneObject.AddComponent<elementOnScene>();
        element.savePositionValues = element.saveRotationValues = element.useStats = true;
        element.loadStatsDelay = WakingTime;
        var stat = new elementOnScene.statInfo { Name = "Health" };
        stat.eventToGetFloatStat.Bind(element, life, static (element, life) => element.setCurrentFloatValueToSave(life.healthAmount));
        stat.eventToInitializeFloatStat.Bind(life, static (life, amount) =>
        {
            if (amount > 0) life.addHealth(amount - life.healthAmount); // older games know nothing of it
        });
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
