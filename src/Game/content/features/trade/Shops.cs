using Game.City;
using Game.Humanoid;

namespace Game.Content;

/// <summary>The two who trade at the Market. What things cost stands in the catalog.</summary>
static class Shops
{
    public const string Tailor = "Tailor", Tinkerer = "Tinkerer";

    /// <summary>What is saved stands beside the catalog: the tinkerer's goods, since he also buys, and the shelf of all lockers.</summary>
    public static void AddStocks(inventoryListManager catalog)
    {
        var vendor = catalog.SceneObject.AddComponent<vendorSystem>();
        vendor.saveCurrentVendorInventoryToSaveFile = true;
        vendor.useGeneralBuyPriceMultiplier = vendor.useGeneralSellPriceMultiplier = true;
        vendor.generalBuyPriceMultiplayerPercentage = vendor.generalSellPriceMultiplayerPercentage = 1;
        vendor.inventoryListManagerList =
        [
            Goods(Materials.Gear, 3), Goods(Materials.Plate, 6), Goods(Materials.Scrap, 10), Goods(Materials.Crystal, 4),
            .. Recipes.Plans.Select(static plans => Goods(plans, 1)),
        ];
        catalog.mainInventoryBankManager = catalog.SceneObject.AddComponent<inventoryBankManager>();
        catalog.mainInventoryBankManager.saveCurrentBankInventoryToSaveFile = true;
    }

    static inventoryListElement Goods(string name, int amount) => new() { Name = name, amount = amount };

    /// <summary>She sells cloth, and whatever one can wear.</summary>
    public static void AddTailor(Site market, Vector3 stall)
    {
        var shop = Keeper(market, stall, Tailor, Looks.Lady);
        shop.useInventoryFromThisBank = true;
        shop.useGeneralBuyPriceMultiplier = shop.useGeneralSellPriceMultiplier = true;
        shop.generalBuyPriceMultiplayerPercentage = shop.generalSellPriceMultiplayerPercentage = 1;
        shop.inventoryListManagerList.Add(Goods(Materials.Cloth, 12));
        foreach (var record in Catalog.All.Records)
            if (record.isArmorClothAccessory && record.canBeSold) shop.inventoryListManagerList.Add(Goods(record.Name, 1));
        Delivery.AddTo(shop, Tailor);
        Show(market, stall, Garments.Cap, Materials.Cloth, Garments.Helmet);
        Remark<ZLMCurrencyConditionSystem>(market, stall, "That purse looks heavy. Wouldn't a vest suit you?").amountToCheck = 60;
    }

    public static void AddTinkerer(Site market, Vector3 stall)
    {
        Keeper(market, stall, Tinkerer, Looks.Grandpa);
        Show(market, stall, Materials.Gear, Materials.Plate, Materials.Scrap, Materials.Crystal);
        Remark<ZLMInventoryConditionSystem>(market, stall, "Three gears? The small crane at the Harbour could use them.")
            .inventoryConditionInfoList.Add(new() { inventoryObjectName = Materials.Gear, inventoryAmount = 3 });
    }

    /// <summary>Somebody behind a stall at the eastern edge, and his name above it, to be read from the street too.</summary>
    static inventoryBankSystem Keeper(Site market, Vector3 stall, string name, Look look)
    {
        var person = new SceneObject(name, market.Root) { Layer = GameLayers.Characters };
        person.Transform.SetLocalPositionAndRotation(stall + new Vector3(1.15f, 0, 0), Quaternion.Euler(0, -90, 0));
        Person.AddTo(person, look);

        market.Sign(name, stall + new Vector3(0, 3.35f, 0), new(3, 0.7f), -90, Theme.Surface, givesWay: true);
        market.Spot("Before The " + name, stall - Vector3.UnitX * 1.5f, 90);

        var counter = new SceneObject(name + " Counter", market.Root) { Transform = { LocalPosition = stall - Vector3.UnitX * 0.7f } };
        var shop = Lockers.Container(counter, "Trade", name, reach: 1.7f);
        shop.useAsVendorSystem = true;
        return shop;
    }

    /// <summary>What is said to somebody who comes near, once, if it fits him.</summary>
    static T Remark<T>(Site market, Vector3 stall, string words) where T : ZLMConditionInfo, new()
    {
        var near = Site.Space("Before The Counter", market.Root, Vector3.Up, new(2.6f, 2, 3.4f));
        near.Transform.LocalPosition = stall - Vector3.UnitX * 1.8f;
        var remark = near.AddComponent<T>();
        remark.conditionCheckEnabled = true;
        remark.layermaskToCheck = Masks.Characters;
        remark.eventOnConditionComplete.Bind(remark, words, static (remark, words) =>
        {
            Messages.Show(remark.currentPlayer.GetComponent<playerComponentsManager>(), words);
            remark.conditionCheckEnabled = false;
        });
        return remark;
    }

    /// <summary>In a row on the counter.</summary>
    static void Show(Site market, Vector3 stall, params ReadOnlySpan<string> goods)
    {
        for (var i = 0; i < goods.Length; i++)
        {
            var model = Catalog.All[goods[i]].inventoryGameObject;
            SceneObject.Instantiate(model, market.Root).Transform.LocalPosition =
                stall + new Vector3(-0.3f, 0.9f - ModelIcon.BoundsOf(model).Min.Y, ((i + 0.5f) / goods.Length - 0.5f) * 3.2f);
        }
    }
}
