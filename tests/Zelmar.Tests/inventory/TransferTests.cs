namespace Zelmar.Tests.inventory;

/// <summary>A character with a bag, a purse and both screens, at a vendor's stall, a locker and an open crate.</summary>
public sealed class TransferTests : IDisposable
{
    static readonly string[] names = ["Stone", "Sword", "Rounds"];

    readonly Host host = new();
    readonly inventoryListManager catalog;
    readonly SceneObject hero = new("Hero");
    readonly inventoryManager bag;
    readonly currencySystem purse;
    readonly vendorUISystem shop;
    readonly inventoryBankUISystem locker;
    readonly inventoryBankManager bank;
    readonly inventoryBankSystem stall, crate, lockerDoor;

    public TransferTests()
    {
        var managers = new SceneObject("Managers");
        catalog = managers.AddComponent<inventoryListManager>();
        catalog.addNewCategory();
        foreach (var name in names)
        {
            var pickup = SceneObject.Template(name + " Pickup");
            pickup.AddComponent<inventoryObject>();
            pickup.AddComponent<pickUpObject>().usePickupIconOnScreen = false;
            catalog.addNewInventoryObject(0, new()
            {
                Name = name,
                inventoryGameObject = SceneObject.Template(name),
                inventoryObjectPrefab = pickup,
                vendorPrice = 10,
                sellPrice = 4,
            });
        }
        var sword = catalog.getInventoryInfoFromName("Sword");
        sword.useDurability = sword.setMaximumAmountPerSlot = true;
        sword.maximumAmountPerSlot = 1;
        var rounds = catalog.getInventoryInfoFromName("Rounds");
        rounds.storeTotalAmountPerUnit = true;
        rounds.amountPerUnit = 12;
        bank = managers.AddComponent<inventoryBankManager>();
        bank.inventoryListManagerList = [new() { Name = "Stone", amount = 5 }];

        var hub = hero.AddComponent<playerComponentsManager>();
        bag = hub.mainInventoryManager = hero.AddComponent<inventoryManager>();
        bag.inventoryEnabled = true;
        bag.inventorySlotAmount = 6;
        bag.amountPerSlot = 20;
        bag.inventoryListManagerList = [new() { Name = "Stone", amount = 30 }];
        purse = hub.mainCurrencySystem = hero.AddComponent<currencySystem>();
        shop = hub.mainVendorUISystem = bag.mainVendorUISystem = hero.AddComponent<vendorUISystem>();
        shop.mainCurrencySystem = purse;
        locker = hub.mainInventoryBankUISystem = bag.mainInventoryBankUISystem = hero.AddComponent<inventoryBankUISystem>();
        shop.playerInventoryManager = locker.playerInventoryManager = bag;
        Furnish(shop);
        Furnish(locker);

        stall = Container("Stall");
        stall.useAsVendorSystem = stall.useInventoryFromThisBank = true;
        stall.useGeneralBuyPriceMultiplier = stall.useGeneralSellPriceMultiplier = true;
        stall.generalBuyPriceMultiplayerPercentage = stall.generalSellPriceMultiplayerPercentage = 1;
        stall.inventoryListManagerList = [.. names.Select(static name => new inventoryListElement { Name = name, amount = 4 })];
        crate = Container("Crate");
        crate.useInventoryFromThisBank = true;
        crate.inventoryListManagerList = [.. names.Select(static name => new inventoryListElement { Name = name, amount = 40 })];
        lockerDoor = Container("Locker");
        host.Run(0.1f);
    }

    public void Dispose() => host.Dispose();

    static inventoryBankSystem Container(string name) => new SceneObject(name).AddComponent<inventoryBankSystem>();

    static SceneObject Slot<T>() where T : Component, new()
    {
        var slot = SceneObject.RectangleTemplate("Slot");
        slot.AddComponent<T>();
        return slot;
    }

    static void Furnish(vendorUISystem screen)
    {
        screen.categorySlotsParent = screen.objectSlotsParent = new("Goods");
        screen.categorySlotPrefab = Slot<vendorCategorySlotPanel>();
        var category = screen.categorySlotPrefab.GetComponent<vendorCategorySlotPanel>().mainVendorCategorySlotPanelInfo;
        category.button = screen.categorySlotPrefab.AddComponent<Button>();
        screen.objectSlotPrefab = Slot<vendorObjectSlotPanel>();
        var goods = screen.objectSlotPrefab.GetComponent<vendorObjectSlotPanel>().mainVendorObjectSlotPanelInfo;
        goods.button = screen.objectSlotPrefab.AddComponent<Button>();
    }

    static void Furnish(inventoryBankUISystem screen)
    {
        screen.playerInventorySlotsContent = new("Own");
        screen.bankInventorySlotsContent = new("Stored");
        screen.playerInventorySlot = screen.bankInventorySlot = Slot<inventoryMenuIconElement>();
        screen.playerInventorySlot.GetComponent<inventoryMenuIconElement>().button = screen.playerInventorySlot.AddComponent<Button>();
    }

    static pickUpObject[] Lying => [.. SceneObject.FindComponents<pickUpObject>().Where(static pickup => pickup.amount > 0)];

    int InBag(string name) => Math.Max(0, bag.getInventoryObjectAmountByName(name));

    IEnumerable<(inventoryInfo Thing, int Units)> Everything =>
    [
        .. bag.inventoryList.Concat(bank.bankInventoryList).Concat(crate.bankInventoryList).Select(static each => (each, each.amount)),
        .. stall.bankInventoryList.Concat(shop.soldObjectList).Select(static each => (each, each.amount * each.packSize)),
        .. Lying.Select(static pickup => (pickup.inventoryObjectManager.inventoryObjectInfo, pickup.amount)),
    ];

    int Total(string name) => Everything.Where(each => each.Thing.Name == name).Sum(static each => each.Units);
    float Wear => Everything.Where(static each => each.Thing.Name == "Sword").Sum(static each => each.Units * each.Thing.durabilityAmount);

    void Use(inventoryBankSystem container)
    {
        container.setCurrentPlayer(hero);
        container.activateInventoryBank();
        host.Run(0.05f);
    }

    [Theory]
    [InlineData(32, 2, 6, false), InlineData(100, 8, 0, true), InlineData(30, 0, 8, false)]
    public void A_gift_is_stored_as_far_as_it_can_be_carried_and_the_rest_falls(int limit, int stored, int dropped, bool allStored)
    {
        var weight = bag.mainInventoryWeightManager = hero.AddComponent<inventoryWeightManager>();
        weight.mainInventoryManager = bag;
        weight.inventoryWeightLimit = limit;
        bag.checkWeightLimitToPickObjects = true;
        foreach (var each in bag.inventoryList.Append(catalog.getInventoryInfoFromName("Stone"))) each.weight = 1;
        Assert.Equal(allStored, applyDamage.giveInventoryObjectToCharacter(hero, "Stone", 8, null, 0, 0, default, 0, false));
        Assert.Equal((30 + stored, dropped), (InBag("Stone"), Lying.Sum(static pickup => pickup.amount)));
    }

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3)]
    public void In_any_order_of_trades_every_total_is_what_the_trades_say(int seed)
    {
        var dice = new Random(seed);
        var expected = names.ToDictionary(static name => name, Total);
        purse.increaseTotalMoneyAmount(500);
        var (bought, sold) = (0, 0);
        shop.eventOnPurchase.Listen(() => bought++);
        shop.eventOnSale.Listen(() => sold++);
        for (var step = 0; step < 250; step++)
        {
            var (act, name, wear) = (dice.Next(10), names[dice.Next(names.Length)], Wear);
            var (money, held) = (purse.currentMoneyAmount, InBag(name));
            if (act < 2)
            {
                Use(stall);
                if (act == 1) shop.setSellMode();
                shop.getObjectPressedButton(shop.vendorInventoryList.Find(each => each.Name == name)?.button);
                for (var i = dice.Next(6); i > 0; i--) shop.addObjectToUse();
                if (act == 0) shop.confirmBuyObject();
                else shop.confirmSellObject();
                var packs = (InBag(name) - held) / (name == "Rounds" ? 12 : 1);
                Assert.Equal(money - packs * (act == 0 ? 10 : 4), purse.currentMoneyAmount);
                Use(stall);
            }
            else if (act < 5)
            {
                Use(act == 2 ? crate : lockerDoor);
                var side = act == 3 ? locker.playerInventoryList : locker.currentBankInventoryList;
                locker.getPressedButton(side.Find(each => each.Name == name)?.button);
                locker.enableNumberOfObjectsToUseMenu();
                for (var i = dice.Next(12); i > 0; i--) locker.addObjectToUse();
                if (dice.Next(4) == 0) locker.confirmMoveAllObjects();
                else locker.confirmMoveObjects();
                locker.openOrCloseInventoryBankMenuByButton();
            }
            else if (act == 5)
            {
                var (stored, dropped) = thingTransfer.give(hero, name, 7);
                Assert.Equal(7, stored + dropped);
                expected[name] += 7;
                if (name == "Sword") wear += 700;
            }
            else if (act == 6)
            {
                // the worn ones are taken like the others
                if (name == "Sword") continue;
                expected[name] -= bag.removeObjectAmountFromInventoryByName(name, dice.Next(1, 30));
            }
            else if (act == 7 && bag.inventoryList.Find(each => each.Name == name) is { } slot)
            {
                bag.currentInventoryObject = slot;
                bag.numberOfObjectsToUse = dice.Next(1, 4);
                bag.dropCurrentObject(instantiateInventoryObjectPrefab: true);
            }
            else if (act == 8 && Lying is [var pickup, ..])
            {
                pickup.player = hero;
                pickup.tryToPickUpObject();
                if (pickup.amount == 0) pickup.removePickupFromLevel();
            }
            else if (act == 9 && bag.inventoryList.Find(static each => each.Name == "Sword") is { } sword)
            {
                wear -= sword.durabilityAmount;
                sword.durabilityAmount = dice.Next(0, 3) * 25;
                sword.objectIsBroken = sword.durabilityAmount == 0;
                wear += sword.durabilityAmount;
            }
            Assert.Equal(($"{act} {step}", expected[name], wear), ($"{act} {step}", Total(name), Wear));
            Assert.All(bag.inventoryList, each => Assert.InRange(each.amount, 0, each.setMaximumAmountPerSlot ? 1 : 20));
        }
        Assert.True(bought > 9 && sold > 9);
    }

    [Fact]
    public void A_vendors_factors_hold_for_what_is_brought_to_him()
    {
        stall.bankInventoryList.Clear();
        stall.generalBuyPriceMultiplayerPercentage = 3;
        stall.generalSellPriceMultiplayerPercentage = 0.5f;
        purse.increaseTotalMoneyAmount(100 - purse.currentMoneyAmount);
        Use(stall);
        shop.setSellMode();
        shop.confirmSellObject(); // a stone
        Assert.Equal(102, purse.currentMoneyAmount);
        Assert.Single(stall.bankInventoryList); // also for whoever closes the game now
        shop.setBuyMode();
        shop.confirmBuyObject();
        Assert.Equal((72, 30), (purse.currentMoneyAmount, InBag("Stone")));
    }

    [Fact]
    public void After_the_last_of_a_thing_the_next_is_chosen_and_with_nothing_left_he_buys()
    {
        Use(stall);
        shop.setSellMode();
        while (InBag("Stone") > 0) shop.confirmSellObject();
        Assert.True(shop.buyingObjects);
        bag.tryToPickUpObjectByName("Stone", 1);
        bag.tryToPickUpObjectByName("Sword", 1);
        shop.setSellMode();
        var first = shop.currentInventoryObject.Name;
        shop.confirmSellObject();
        Assert.Equal((true, first == "Stone" ? "Sword" : "Stone"), (shop.sellingObjects, shop.currentInventoryObject.Name));
        shop.confirmSellObject();
        Assert.Equal((0, 0, true), (InBag("Stone"), InBag("Sword"), shop.buyingObjects));
    }

    [Fact]
    public void A_device_that_was_solved_meanwhile_takes_nothing_and_lets_him_go()
    {
        var lift = new SceneObject("Lift").AddComponent<useInventoryObject>();
        lift.inventoryObjectNeededList.Add(new() { useObjectNeededName = true, objectNeededName = "Stone", amountNeeded = 3 });
        var touch = hero.AddComponent<SphereCollider>();
        hero.Tag = lift.playerTag;
        host.Run(0.1f);
        lift.setCharacterDirectly(hero);
        Assert.Same(lift, bag.currentUseInventoryObject);
        lift.solveThisInventoryObject();
        var stones = bag.currentInventoryObject = bag.inventoryList.Find(static slot => slot.Name == "Stone");
        stones.canBeUsed = true;
        bag.useCurrentObject();
        Assert.Equal(30, InBag("Stone"));
        lift.checkTriggerInfo(touch, entering: false);
        Assert.Null(bag.currentUseInventoryObject);
    }
}
