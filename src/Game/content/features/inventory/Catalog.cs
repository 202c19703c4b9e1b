namespace Game.Content;

/// <summary>Everything one can own, as the features enter it in <see cref="Feature.AddItems"/>.</summary>
public sealed class Catalog
{
    public const string Firearms = "Weapons", MeleeWeapons = "Melee Weapons", Ammunition = "Ammo", Supplies = "Supplies",
        Materials = "Materials", Devices = "Devices", Clothes = "Clothes";

    /// <summary>What a vendor pays, of what he asks.</summary>
    const float Resale = 0.4f;

    static Catalog all;

    readonly inventoryListManager list = SceneObject.Template("Catalog").AddComponent<inventoryListManager>();

    /// <summary>Made once for the whole game, so that every scene and every template knows a thing by the same model.</summary>
    public static Catalog All
    {
        get
        {
            if (all != null) return all;
            var made = new Catalog();
            foreach (var feature in Features.All) feature.AddItems(made);
            Recipes.LimitPrices(made);
            foreach (var record in made.Records) Pickups.Complete(record);
            return all = made;
        }
    }

    public IReadOnlyList<inventoryInfo> Records => list.inventoryList;

    public inventoryInfo this[string name] => list.getInventoryInfoFromName(name) ?? throw WiringException.Unknown("catalog entry", name);

    /// <summary>
    /// A thing that can be dropped and discarded. Set on the record what else it can do. Its icon and its pickup are made for it.
    /// </summary>
    /// <param name="model">A template that only shows the thing, and belongs to no other entry.</param>
    public inventoryInfo Add(string category, string name, string description, SceneObject model)
    {
        if (list.existInventoryInfoFromName(name)) throw new WiringException($"The catalog has \"{name}\" already");
        if (list.getInventoryCategoryIndexByName(category) < 0) list.inventoryCategoryInfoList.Add(new() { Name = category });

        var record = new inventoryInfo { Name = name, objectInfo = description, inventoryGameObject = model };
        record.canBeDropped = record.canBeDiscarded = true;
        record.canBeSold = false;
        list.addNewInventoryObject(list.getInventoryCategoryIndexByName(category), record);
        return record;
    }

    /// <summary>Only what has a price can be sold. What lies somewhere for free, again and again, gets none.</summary>
    public static inventoryInfo Price(inventoryInfo record, int dollars)
    {
        record.canBeSold = true;
        record.vendorPrice = dollars;
        record.sellPrice = MathF.Floor(dollars * Resale);
        return record;
    }

    /// <summary>Something waits for it, and there is no other: it can be put down, but not thrown away.</summary>
    public static inventoryInfo Needed(inventoryInfo record)
    {
        record.canBeDiscarded = false;
        return record;
    }

    public inventoryInfo AddFirearm(string name, string description, SceneObject model, float weight) =>
        AddGear(Firearms, name, description, model, weight, static record => record.isWeapon = record.canBeCombined = true);

    public inventoryInfo AddMeleeWeapon(string name, string description, SceneObject model, float weight) =>
        AddGear(MeleeWeapons, name, description, model, weight, static record => record.isWeapon = record.isMeleeWeapon = true);

    public inventoryInfo AddShield(string name, string description, SceneObject model, float weight) =>
        AddGear(MeleeWeapons, name, description, model, weight, static record => record.isMeleeShield = true);

    inventoryInfo AddGear(string category, string name, string description, SceneObject model, float weight, Action<inventoryInfo> kind)
    {
        var record = Add(category, name, description, model);
        record.canBeEquiped = record.canBePlaceOnQuickAccessSlot = record.setMaximumAmountPerSlot = true;
        record.maximumAmountPerSlot = 1;
        record.weight = weight;
        kind(record);
        return record;
    }

    /// <summary>Fills the template of a scene's manager; the manager itself gets copies of the records.</summary>
    public void Fill(inventoryListManager manager) => manager.inventoryCategoryInfoList = list.inventoryCategoryInfoList;
}
