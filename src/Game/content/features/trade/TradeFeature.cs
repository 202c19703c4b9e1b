namespace Game.Content;

/// <summary>Money finds its use, and things a place of their own: vendors, lockers, containers, and devices that want things.</summary>
public sealed class TradeFeature : Feature
{
    public override void AddItems(Catalog catalog) => Materials.Enter(catalog);

    public override void AddParts(Character player)
    {
        var bag = player.Hub.mainInventoryManager;
        bag.mainVendorUISystem = player.Hub.mainVendorUISystem = player.Add<vendorUISystem>();
        bag.mainInventoryBankUISystem = player.Hub.mainInventoryBankUISystem = player.Add<inventoryBankUISystem>();
        Pickpocket.AddTo(player);
    }

    public override void Wire(Character player)
    {
        var hub = player.Hub;
        foreach (var screen in new inventoryContainerScreen[] { hub.mainVendorUISystem, hub.mainInventoryBankUISystem })
        {
            screen.playerInventoryManager = hub.mainInventoryManager;
            screen.usingDevicesManager = hub.mainUsingDevicesSystem;
            screen.playerInput = player.Input;
            screen.pauseManager = hub.mainPauseManager;
        }
        hub.mainVendorUISystem.mainCurrencySystem = hub.mainCurrencySystem;
        hub.mainVendorUISystem.mainPlayerExperienceSystem = hub.mainPlayerExperienceSystem;
        Pickpocket.Wire(player);
        SavingFeature.Add<saveVendorInfo>(player, "Vendor");
        SavingFeature.Add<saveInventoryBankInfo>(player, "Inventory Bank");
    }

    public override void AddHud(Character player, Hud hud)
    {
        ShopScreen.AddTo(player, hud);
        LockerScreen.AddTo(player, hud);
    }

    public override void FurnishForFreePlay(CityPlan city)
    {
        var market = city.SiteOf(Places.Market);
        Shops.AddTailor(market, Market.TailorStall);
        Shops.AddTinkerer(market, Market.TinkererStall);
        Lockers.AddTo(market, new(3.5f, 0, -19.6f), yaw: 180, "Market Locker");
        Lockers.AddTo(city.SiteOf(Places.Lab), new(-20.6f, 0, -9), yaw: 90, "Lab Locker");

        var harbour = city.SiteOf(Places.Harbour);
        Lockers.AddOpenContainer(harbour, new(-20.5f, 0, 9));
        HarbourCrane.AddTo(harbour, new(19, 0, 0));
        DrinksMachine.AddTo(city.SiteOf(Places.Park), new(5, 0, -12.5f));
    }
}
