namespace Game.Content;

/// <summary>What is made of what, by the categories of the catalog.</summary>
static class Recipes
{
    public const string EnergyCell = "Energy Cell", ShieldCell = "Shield Cell";

    const string Smelting = "Smelting";

    static fullCraftingBlueprintInfoTemplateData all;

    /// <summary>These can be made wherever one stands, all others at a bench.</summary>
    public static readonly string[] Anywhere = [Catalog.Supplies];

    /// <summary>What is carried. What is put up stands in <see cref="Buildables.All"/> with its recipe.</summary>
    static readonly Dictionary<string, (string Thing, int Amount)[]> needs = new()
    {
        [Supplies.Bandage] = [(Materials.Cloth, 1)],
        [EnergyCell] = [(Materials.Crystal, 1)],
        [ShieldCell] = [(Materials.Plate, 1), (Materials.Crystal, 1)],
        ["Helmet"] = [(Materials.Plate, 1), (Materials.Cloth, 1)],
        ["Vest"] = [(Materials.Plate, 2), (Materials.Cloth, 2)],
    };

    /// <summary>Nobody gets more for a thing than what it is made of costs him. What lies about for free costs nothing.</summary>
    public static void LimitPrices(Catalog catalog)
    {
        foreach (var (name, parts) in needs.Where(each => catalog[each.Key].canBeSold))
            catalog[name].sellPrice = MathF.Min(catalog[name].sellPrice, parts.Sum(part =>
                catalog[part.Thing].canBeSold ? catalog[part.Thing].vendorPrice * part.Amount : 0));
    }

    public static fullCraftingBlueprintInfoTemplateData All => all ? all : all = Make();

    public static void Enter(Catalog catalog)
    {
        Cell<energyOnInventory>(catalog, Catalog.Supplies, EnergyCell, "Refills the energy of your powers.", Gauge.Kind.Energy);
        foreach (var secret in Secrets) AddPlans(catalog, secret);
        Cell<shieldOnInventory>(catalog, Catalog.Devices, ShieldCell, "Refills your shield.", Gauge.Kind.Shield);
    }

    /// <summary>Nobody knows how to make these until he has bought and read the plans.</summary>
    static IEnumerable<Buildable> Secrets => Buildables.All.Where(static each => each.PriceOfPlans > 0);

    public static IEnumerable<string> Plans => Secrets.Select(static secret => PlansOf(secret.Name));
    public static string PlansOf(string name) => name + " Plans";

    /// <summary>What one can make from the start.</summary>
    public static IEnumerable<string> Known => All.craftingBlueprintInfoTemplateDataList
        .SelectMany(static category => category.craftingBlueprintInfoTemplateList)
        .Select(static recipe => recipe.Name).Except(Secrets.Select(static secret => secret.Name));

    static void AddPlans(Catalog catalog, Buildable secret)
    {
        var name = PlansOf(secret.Name);
        var plans = catalog.Add(Catalog.Devices, name, "Use them to learn how it is made.", ThingModels.Of(name, PlansShape()));
        Catalog.Needed(Catalog.Price(plans, secret.PriceOfPlans));
        plans.canBeUsed = plans.useNewBehaviorOnUse = true;
        plans.newBehaviorOnUnableToUseMessage = "You know that already";
        plans.weight = 0.1f;
        var reading = Pickups.Make<inventoryPickup>(plans).SceneObject.AddComponent<generalItemOnInventory>();
        reading.getCraftingRecipes = true;
        reading.craftingRecipesList = [secret.Name];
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
        var carried = needs.ToDictionary(static each => each.Key, each => Add(each.Key, each.Value));
        foreach (var buildable in Buildables.All) AddBuilding(buildable);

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
            var recipe = carried.TryGetValue(record.Name, out var known) ? known : Found(record.Name);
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

        void AddBuilding(Buildable buildable)
        {
            var recipe = Add(buildable.Name, buildable.Needs);
            recipe.useObjectToPlace = true;
            (recipe.objectToPlace, recipe.objectToPlacePreview) = Buildables.Of(buildable.Name);
            recipe.craftObjectInTime = buildable.Seconds > 0;
            recipe.timeToCraftObject = buildable.Seconds;
            recipe.disassembleIngredientObjectInfoList.Add(Some(buildable.Needs[0].Thing, buildable.Needs[0].Amount));
        }
    }

    /// <summary>What wears out is mended with scrap. What is left of it depends on what it was made of.</summary>
    static void AddCare(craftingBlueprintInfoTemplate recipe, craftingIngredientObjectInfo rest)
    {
        recipe.repairIngredientObjectInfoList.Add(Some(Materials.Scrap, 1));
        recipe.disassembleIngredientObjectInfoList.Add(rest);
        recipe.brokenIngredientObjectInfoList.Add(Some(rest.Name, 1));
    }

    static craftingIngredientObjectInfo Some(string thing, int amount) => new() { Name = Catalog.All[thing].Name, amountRequired = amount };
}
