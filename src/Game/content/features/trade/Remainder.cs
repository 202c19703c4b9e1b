namespace Game.Content;

/// <summary>How much of one thing is left in a container of its own, for saved games.</summary>
sealed class Remainder : Component
{
    public inventoryBankSystem Container;
    public elementOnScene Memory;
    public string Thing;

    public static void Of(inventoryBankSystem container, string savedAs)
    {
        var memory = SavedThings.Add(container.SceneObject, savedAs);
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
