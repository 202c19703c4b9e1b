namespace Game.Content;

/// <summary>How much of one thing is left in a container of its own, for saved games.</summary>
sealed class Remainder : Component
{
    public inventoryBankSystem Container;
    public elementOnScene Memory;
    public string Thing;

    /// <summary>Makes a thing of the city one whose state is saved, by its name in <see cref="SavedNumbers.Elements"/>.</summary>
    public static elementOnScene Element(SceneObject thing, string savedAs)
    {
        var element = thing.AddComponent<elementOnScene>();
        element.elementID = SavedNumbers.Of(SavedNumbers.Elements, savedAs);
        element.elementScene = Scenes.Current.BuildIndex;
        element.objectOriginallyOnScene = true;
        return element;
    }

    public static void Of(inventoryBankSystem container, string savedAs)
    {
        var memory = Element(container.SceneObject, savedAs);
        memory.useStats = true;
        foreach (var row in container.inventoryListManagerList)
        {
            var rest = container.SceneObject.AddComponent<Remainder>();
            rest.Container = container;
            rest.Memory = memory;
            rest.Thing = row.Name;
            var stat = new elementOnScene.statInfo { Name = row.Name };
            stat.eventToGetFloatStat.Bind(rest, static rest => rest.Tell());
            stat.eventToInitializeFloatStat.Bind(rest, static (rest, amount) => rest.Restore(amount));
            memory.statInfoList.Add(stat);
        }
    }

    void Tell() => Memory.setCurrentFloatValueToSave(Math.Max(0, Container.getInventoryObjectAmountByName(Thing)));

    void Restore(float amount)
    {
        var row = Container.inventoryListManagerList.Find(row => row.Name == Thing);
        row.amount = (int)amount;
        row.addObjectToList = row.amount > 0;
        Container.setInventoryFromInventoryListManager();
    }
}
