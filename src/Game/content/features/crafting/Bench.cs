using Game.City;

namespace Game.Content;

/// <summary>A table at which everything can be made.</summary>
static class Bench
{
    const float Height = 0.92f;

    static readonly Prop table = new(Shape().Build("Workbench"), new(2, Height, 0.85f));

    /// <param name="yaw">To where its user stands.</param>
    /// <param name="number">Saved jobs know it by that.</param>
    /// <param name="keeps">What is made there waits in the lockers, one of which stands beside it.</param>
    public static void AddTo(Site site, string name, Vector3 foot, float yaw, int number, bool keeps)
    {
        var thing = site.Put(table, foot, yaw + 180);
        thing.GetComponent<MeshRenderer>().IsStatic = false; // it gets an outline
        var bench = thing.AddComponent<craftingWorkbenchSystem>();
        bench.workbenchID = number;
        bench.setObjectCategoriesToCraftAvailableOnCurrentBench = true;
        bench.objectCategoriesToCraftAvailableOnCurrentBench =
            [.. Recipes.All.craftingBlueprintInfoTemplateDataList.Select(static each => each.Name)];
        bench.showCurrentObjectMesh = true;
        bench.currentObjectMeshPlaceTransform = Marks.Put("Chosen", thing.Transform, new(0.25f, Height + 0.2f, 0));

        bench.storeCraftedObjectsOnInventoryBank = keeps;
        if (keeps)
        {
            bench.mainInventoryBankSystem = new SceneObject("Store", thing.Transform).AddComponent<inventoryBankSystem>();
            Lockers.AddTo(site, foot + Maths.Yawed(new(2.2f, 0, 0), yaw), yaw, name + " Locker");
        }

        Usable.AddTo(thing, "Make things", "Crafting Bench", reach: 1.7f).Used.Bind(bench, static (bench, player) =>
        {
            bench.activateWorkbench(player);
            CraftingScreen.Open(player.GetComponent<playerComponentsManager>());
        });
        site.Spot("Before The " + name, foot + Maths.Yawed(new(0, 0, 1.1f), yaw), yaw + 180);
    }

    static MeshBuilder Shape()
    {
        var mesh = new MeshBuilder().In(Paint.Wood).Block(new(0, Height - 0.08f, 0), new(2, 0.08f, 0.85f))
            .In(Paint.Steel).Block(new(0, 0.2f, 0), new(1.8f, 0.05f, 0.7f));
        foreach (var corner in Kit.Corners(0.9f, 0.36f)) mesh.In(Paint.Iron).Block(corner, new(0.09f, Height - 0.08f, 0.09f));
        // a vice, a tool box, and a board with tools behind
        return mesh.In(Theme.Accent).Block(new(-0.78f, Height, -0.2f), new(0.2f, 0.14f, 0.24f)).In(Paint.Iron)
            .Block(new(-0.78f, Height + 0.14f, -0.2f), new(0.24f, 0.05f, 0.1f)).In(Paint.Lacquer)
            .Block(new(-0.5f, 0.25f, 0), new(0.5f, 0.24f, 0.26f)).In(Theme.Surface)
            .Block(new(0, Height, 0.4f), new(2, 0.7f, 0.04f)).In(Paint.Signal)
            .Block(new(-0.5f, Height + 0.25f, 0.37f), new(0.05f, 0.35f, 0.03f))
            .Block(new(-0.2f, Height + 0.3f, 0.37f), new(0.3f, 0.05f, 0.03f))
            .Block(new(0.5f, Height + 0.2f, 0.37f), new(0.06f, 0.4f, 0.03f));
    }
}
