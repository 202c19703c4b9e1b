using Game.City;

namespace Game.Content;

/// <summary>A coin goes in, a can comes out.</summary>
sealed class DrinksMachine : Component
{
    const int Price = 3;

    public getInventoryObjectSystem Chute;

    public static void AddTo(Site park, Vector3 foot)
    {
        var mesh = new MeshBuilder().In(Paint.Awnings[3]).Block(Vector3.Zero, new(1, 1.9f, 0.7f))
            .In(Paint.Iron).Block(new(-0.12f, 0.75f, -0.35f), new(0.62f, 1, 0.03f)).Block(new(0, 0.2f, -0.35f), new(0.7f, 0.24f, 0.03f))
            .In(Theme.Accent).Block(new(0.36f, 1.2f, -0.35f), new(0.12f, 0.16f, 0.03f))
            .Block(new(0, 1.78f, -0.35f), new(0.96f, 0.1f, 0.03f));
        for (var can = 0; can < 9; can++)
            mesh.In(Paint.Awnings[can % 3]).Block(new(can % 3 * 0.19f - 0.31f, 0.82f + can / 3 * 0.3f, -0.37f), new(0.1f, 0.2f, 0.03f));
        var thing = park.Put(new(mesh.Build("Drinks Machine"), new(1, 1.9f, 0.7f)), foot);
        thing.GetComponent<MeshRenderer>().IsStatic = false;

        var machine = thing.AddComponent<DrinksMachine>();
        var chute = machine.Chute = thing.AddComponent<getInventoryObjectSystem>();
        chute.inventoryObjectName = Supplies.Drink;
        chute.objectAmount = 1;
        chute.positionToPlaceInventoryObject = new SceneObject("Chute", thing.Transform)
        {
            Transform = { LocalPosition = new(0, 0.3f, -0.7f) },
        }.Transform;
        Usable.AddTo(thing, $"Buy for {Price} $", "Drinks Machine").Used.Bind(machine, static (machine, player) => machine.Serve(player));
        park.Spot("Before The Drinks Machine", foot - Vector3.UnitZ * 1.1f);
    }

    /// <summary>Nobody pays for what his bag refuses.</summary>
    void Serve(SceneObject player)
    {
        var hub = player.GetComponent<playerComponentsManager>();
        if (!hub.mainCurrencySystem.canSpendMoneyAmount(Price))
        {
            Messages.Show(hub, Messages.TooExpensive);
            return;
        }
        Chute.getCurrentPlayer(player);
        Chute.giveObjectToPlayer();
        if (Chute.objectObtained) hub.mainCurrencySystem.useMoney(Price);
        else hub.mainInventoryManager.showInventoryFullMessage();
    }
}
