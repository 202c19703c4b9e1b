namespace Game.Content;

/// <summary>What things are made of.</summary>
public static class Materials
{
    public const string Scrap = "Scrap", Wood = "Wood", Crystal = "Crystal", Cloth = "Cloth", Plate = "Plate", Gear = "Gear",
        Fuel = "Fuel Can";

    public static void Enter(Catalog catalog)
    {
        // the first five lie about for whoever works for them, and so nobody pays for them
        Add(catalog, Scrap, "Bent metal from the Harbour. A smelter turns it into plates.", ScrapShape(), 5, weight: 1, isFound: true);
        Add(catalog, Wood, "A sound board from the Building Site.", WoodShape(), 5, weight: 0.8f, isFound: true);
        Add(catalog, Crystal, "It hums a little. They grow at the Lab.", CrystalShape(), 25, weight: 0.3f, isFound: true);
        Add(catalog, Plate, "A smooth plate of metal, out of the smelter on the Building Site.", PlateShape(), 15, weight: 1.2f,
            isFound: true);
        var fuel = Add(catalog, Fuel, "From the Building Site, whose generator runs on it. It also burns.", FuelShape(), 10, weight: 1.5f,
            isFound: true);
        // whoever drives past one fills his tank
        var can = Pickups.Make<vehicleFuelPickup>(fuel).mainPickupObject;
        can.usableByVehicles = true;
        can.useAmountPerUnit = true;
        can.amountPerUnit = 40;
        Add(catalog, Cloth, "Strong cloth, folded. The tailor at the Market has it.", ClothShape(), 10, weight: 0.2f);
        var gear = Add(catalog, Gear, "A heavy gear. Some machine must be missing it.", GearShape(), 20, weight: 1.5f);
        Catalog.Needed(gear).canBeUsed = true;
    }

    static inventoryInfo Add(Catalog catalog, string name, string description, MeshBuilder shape, int price, float weight,
        bool isFound = false)
    {
        var record = Catalog.Price(catalog.Add(Catalog.Materials, name, description, ThingModels.Of(name, shape)), price);
        record.weight = weight;
        if (isFound)
        {
            record.canBeSold = false;
            record.sellPrice = 0;
        }
        return record;
    }

    static MeshBuilder ScrapShape()
    {
        var mesh = new MeshBuilder().In(Paint.Steel).At(Vector3.Zero, Quaternion.Euler(0, 20, 8))
            .Block(Vector3.Zero, new(0.3f, 0.04f, 0.18f));
        mesh.In(Paint.Signal * 0.8f).At(new(0.03f, 0.05f, 0), Quaternion.Euler(12, -35, 0)).Block(Vector3.Zero, new(0.24f, 0.03f, 0.12f));
        return mesh.In(Paint.Iron).At(new(-0.08f, 0.06f, 0.02f), Quaternion.Euler(0, 50, 74)).Pillar(Vector3.Zero, 0.025f, 0.26f, sides: 8);
    }

    static MeshBuilder WoodShape()
    {
        var mesh = new MeshBuilder();
        for (var board = 0; board < 3; board++)
            mesh.In(Paint.Wood * (1 + board * 0.12f)).At(new(0, board * 0.045f, 0), Quaternion.Euler(0, board * 9 - 8, 0))
                .Block(Vector3.Zero, new(0.12f, 0.04f, 0.5f));
        return mesh;
    }

    static MeshBuilder CrystalShape()
    {
        var mesh = new MeshBuilder().In(Color.Hex(0x8C6BE0));
        foreach (var (lean, height) in new[] { (0, 0.3f), (28, 0.2f), (-32, 0.17f) })
            mesh.At(Vector3.Zero, Quaternion.Euler(lean * 0.5f, 0, lean)).Pillar(Vector3.Zero, 0.05f, height * 0.7f, 0.06f, 6)
                .Pillar(new(0, height * 0.7f, 0), 0.06f, height * 0.3f, 0, 6);
        return mesh;
    }

    static MeshBuilder ClothShape()
    {
        var mesh = new MeshBuilder();
        foreach (var (fold, paint) in new[] { Paint.Awnings[1], Paint.Cream, Paint.Awnings[0] }.Index())
            mesh.In(paint).Block(new(fold * 0.008f, fold * 0.05f, 0), new(0.3f - fold * 0.02f, 0.048f, 0.22f));
        return mesh;
    }

    static MeshBuilder PlateShape()
    {
        var mesh = new MeshBuilder().In(Paint.Steel * 1.3f).Block(Vector3.Zero, new(0.32f, 0.03f, 0.24f)).In(Paint.Iron);
        foreach (var rivet in Kit.Corners(0.13f, 0.09f)) mesh.Block(rivet + Vector3.Up * 0.03f, new(0.03f, 0.01f, 0.03f));
        return mesh;
    }

    static MeshBuilder FuelShape() => new MeshBuilder().In(Paint.Lacquer).Block(Vector3.Zero, new(0.26f, 0.32f, 0.14f))
        .Block(new(0, 0.32f, 0), new(0.24f, 0.03f, 0.12f), 0.8f).In(Paint.Iron).Block(new(-0.03f, 0.38f, 0), new(0.14f, 0.025f, 0.03f))
        .Block(new(-0.08f, 0.34f, 0), new(0.025f, 0.05f, 0.03f)).Pillar(new(0.09f, 0.33f, 0), 0.025f, 0.06f, sides: 8)
        .In(Paint.Signal).Block(new(0, 0.1f, 0), new(0.2f, 0.1f, 0.145f));

    /// <summary>Also on the crane that it belongs to.</summary>
    public static MeshBuilder GearShape()
    {
        var mesh = new MeshBuilder().In(Paint.Signal).Pillar(Vector3.Zero, 0.14f, 0.06f, sides: 18);
        for (var tooth = 0; tooth < 9; tooth++)
            mesh.At(Vector3.Zero, Quaternion.Euler(0, tooth * 40, 0)).Block(new(0, 0, 0.155f), new(0.05f, 0.06f, 0.06f));
        return mesh.At(Vector3.Zero).In(Paint.Iron).Pillar(new(0, 0.001f, 0), 0.05f, 0.062f, sides: 10);
    }
}
