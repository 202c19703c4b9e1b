namespace Game.Content;

/// <summary>What is made of what, by the categories of the catalog.</summary>
static class Recipes
{
    public const string EnergyCell = "Energy Cell", ShieldCell = "Shield Cell";

    const string Smelting = "Smelting";

    static fullCraftingBlueprintInfoTemplateData all;

    /// <summary>These can be made wherever one stands, all others at a bench.</summary>
    public static readonly string[] Anywhere = [Catalog.Supplies];

    /// <summary>Nobody knows how to make these until he has bought and read the plans, for so many dollars.</summary>
    static readonly Dictionary<string, int> secret = new() { [Buildables.JumpPad] = 40, [Buildables.Sentry] = 80 };

    /// <summary>Of what one can wear, this need not be bought.</summary>
    static readonly Dictionary<string, (string Thing, int Amount)[]> armour = new()
    {
        ["Helmet"] = [(Materials.Plate, 1), (Materials.Cloth, 1)],
        ["Vest"] = [(Materials.Plate, 2), (Materials.Cloth, 2)],
    };

    public static fullCraftingBlueprintInfoTemplateData All => all ? all : all = Make();

    public static void Enter(Catalog catalog)
    {
        Cell<energyOnInventory>(catalog, Catalog.Supplies, EnergyCell, "Refills the energy of your powers.", Gauge.Kind.Energy);
        foreach (var (name, dollars) in secret) AddPlans(catalog, name, dollars);
        Cell<shieldOnInventory>(catalog, Catalog.Devices, ShieldCell, "Refills your shield.", Gauge.Kind.Shield);
    }

    public static IEnumerable<string> Plans => secret.Keys.Select(PlansOf);
    public static string PlansOf(string name) => name + " Plans";

    /// <summary>What one can make from the start.</summary>
    public static IEnumerable<string> Known => All.craftingBlueprintInfoTemplateDataList
        .SelectMany(static category => category.craftingBlueprintInfoTemplateList)
        .Select(static recipe => recipe.Name).Where(static name => !secret.ContainsKey(name));

    static void AddPlans(Catalog catalog, string name, int dollars)
    {
        var plans = Catalog.Price(catalog.Add(Catalog.Devices, PlansOf(name), "Use them to learn how it is made.",
            ThingModels.Of(PlansOf(name), PlansShape())), dollars);
        plans.canBeUsed = plans.useNewBehaviorOnUse = true;
        plans.weight = 0.1f;
        var reading = Pickups.Make<inventoryPickup>(plans).SceneObject.AddComponent<generalItemOnInventory>();
        reading.getCraftingRecipes = true;
        reading.craftingRecipesList = [name];
    }

    static MeshBuilder PlansShape() => new MeshBuilder().In(Paint.Awnings[3]).Block(Vector3.Zero, new(0.36f, 0.01f, 0.26f))
        .In(Color.White).Block(new(0, 0.01f, 0.04f), new(0.2f, 0.004f, 0.012f)).Block(new(0, 0.01f, -0.04f), new(0.2f, 0.004f, 0.012f))
        .Block(new(0.1f, 0.01f, 0), new(0.012f, 0.004f, 0.09f)).Block(new(-0.1f, 0.01f, 0), new(0.012f, 0.004f, 0.09f));

    static void Cell<T>(Catalog catalog, string category, string name, string description, Gauge.Kind kind)
        where T : refillOnInventory, new() =>
        Supplies.Refill<T>(catalog, category, name, description, ThingModels.Can(name, Gauge.ColorOf(kind)), perUnit: 50, weight: 0.3f);

    static fullCraftingBlueprintInfoTemplateData Make()
    {
        var made = new fullCraftingBlueprintInfoTemplateData { Name = "Recipes" };
        Add(Supplies.Bandage, (Materials.Cloth, 1));
        Add(EnergyCell, (Materials.Crystal, 1));
        Add(ShieldCell, (Materials.Plate, 1), (Materials.Crystal, 1));
        AddBuilding(Buildables.Barricade, 0, (Materials.Wood, 3));
        AddBuilding(Buildables.Barrel, 0, (Materials.Scrap, 1), (Materials.Fuel, 1));
        AddBuilding(Buildables.JumpPad, 6, (Materials.Plate, 2), (Materials.Crystal, 1));
        AddBuilding(Buildables.Sentry, 10, (Materials.Plate, 3), (Materials.Crystal, 2));
        AddBuilding(Buildables.Locker, 0, (Materials.Wood, 2), (Materials.Scrap, 1));

        var scrap = Found(Materials.Scrap);
        scrap.processMaterialInfoList.Add(new()
        {
            processName = Smelting,
            materialProcessedName = Materials.Plate,
            materialAmountNeeded = 3,
            materialAmountToObtain = 1,
        });
        foreach (var record in Catalog.All.Records)
        {
            if (!record.isArmorClothAccessory && !record.useDurability) continue;
            var recipe = armour.TryGetValue(record.Name, out var needed) ? Add(record.Name, needed) : Found(record.Name);
            AddCare(recipe, record.isArmorClothAccessory ? Some(Materials.Cloth, 1) : Some(Materials.Scrap, 2));
        }
        return made;

        craftingBlueprintInfoTemplate Add(string name, params (string Thing, int Amount)[] needed)
        {
            var recipe = new craftingBlueprintInfoTemplate { Name = name };
            recipe.craftingIngredientObjectInfoList.AddRange(needed.Select(static each => Some(each.Thing, each.Amount)));
            var category = Catalog.All[name].categoryName;
            var list = made.craftingBlueprintInfoTemplateDataList;
            var group = list.Find(known => known.Name == category);
            if (!group) list.Add(group = new() { Name = category, ID = list.Count });
            recipe.ID = group.craftingBlueprintInfoTemplateList.Count;
            group.craftingBlueprintInfoTemplateList.Add(recipe);
            return recipe;
        }

        craftingBlueprintInfoTemplate Found(string name)
        {
            var recipe = Add(name);
            recipe.isRawMaterial = true;
            return recipe;
        }

        void AddBuilding(string name, float seconds, params (string Thing, int Amount)[] needed)
        {
            var recipe = Add(name, needed);
            recipe.useObjectToPlace = true;
            (recipe.objectToPlace, recipe.objectToPlacePreview) = Buildables.Of(name);
            recipe.craftObjectInTime = seconds > 0;
            recipe.timeToCraftObject = seconds;
            recipe.disassembleIngredientObjectInfoList.Add(Some(needed[0].Thing, needed[0].Amount));
        }
    }

    /// <summary>What wears out is mended with scrap. What is left of it depends on what it was made of.</summary>
    static void AddCare(craftingBlueprintInfoTemplate recipe, craftingIngredientObjectInfo rest)
    {
        recipe.repairIngredientObjectInfoList.Add(Some(Materials.Scrap, 1));
        recipe.disassembleIngredientObjectInfoList.Add(rest);
        recipe.brokenIngredientObjectInfoList.Add(Some(rest.Name, 1));
    }

    static craftingIngredientObjectInfo Some(string thing, int amount) => new() { Name = thing, amountRequired = amount };
}
