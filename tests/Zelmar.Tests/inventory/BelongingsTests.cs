/*
 * Plays the hero at random for 300 steps and checks after each one that nothing he owns has
 * appeared, vanished or got into a contradictory state. Act picks an action and returns its
 * description with the exchange it may cause; the game runs on for a moment; Settle compares a
 * fresh Count with the expected amounts in owned; and Check tests the rules between bag, quick
 * bar, weapons, clothes and health. The seed fixes the choices, so a failure can be repeated, and
 * Fail prints the latest diary entries with the contents of the bag.
 */
using Game.City;
using Game.Content;
using Game.Shell;

namespace Zelmar.Tests.inventory;

/// <summary>The hero does what he likes with all that he has, at a locker, a shop and a bench.</summary>
public sealed class BelongingsTests : IDisposable
{
    /// <summary>
    /// Money is counted under this name beside the things of the catalog, so that Settle can treat
    /// it like any other.
    /// </summary>
    const string Dollars = "Dollars";
    /// <summary>
    /// The save number that Reload sets before it starts the game again; the constructor starts
    /// with -1.
    /// </summary>
    const int Checkpoint = 4;

    static readonly string[] weapons = ["Pistol", "Second Pistol", "Rifle", "Shotgun", "Bat", "Sword", "Shield"];
    static readonly string[] clothes = [.. Garments.All.Select(static garment => garment.Name)];
    static readonly string[] supplies = [Supplies.Bandage, Supplies.Herb, Supplies.Medkit, Supplies.Drink, Recipes.EnergyCell];
    static readonly string[] materials = [Materials.Cloth, Materials.Scrap, Materials.Crystal, Materials.Plate, Materials.Gear];
    static readonly string[] names = [.. weapons, .. clothes, .. supplies, .. materials, Recipes.ShieldCell, Guns.Rifle.Ammo.Name];

    readonly SavedGame game = new();
    /// <summary>
    /// Log messages of any kind but Info, gathered by Note. A single one makes the next Check fail.
    /// </summary>
    readonly List<string> complaints = [];
    readonly List<string> diary = [];
    /// <summary>
    /// The expected units of each name, wherever they are. After the start only Settle and Reload
    /// change it, and only for an exchange that took place or for things that a reload leaves
    /// behind.
    /// </summary>
    Dictionary<string, int> owned = [];
    /// <summary>
    /// Made from the seed of the test. Each extra or removed throw shifts all the later ones, and
    /// so changes what a seed plays.
    /// </summary>
    Random dice;
    /// <summary>
    /// Assigned by the Furnish callback, so they belong to the yard that was furnished last.
    /// </summary>
    inventoryBankSystem locker, stall;

    /// <summary>
    /// Read through the game at each use, as Reload starts it again and a kept reference would
    /// still point to the former hero.
    /// </summary>
    playerComponentsManager Hero => game.Hero;
    inventoryManager Bag => game.Bag;
    inventoryQuickAccessSlotsSystem Bar => Bag.mainInventoryQuickAccessSlotsSystem;
    vendorUISystem Shop => Hero.mainVendorUISystem;
    inventoryBankUISystem Store => Hero.mainInventoryBankUISystem;
    craftingUISystem Workshop => Hero.mainCraftingSystem.mainCraftingUISystem;
    static pickUpObject[] Lying => [.. SceneObject.FindComponents<pickUpObject>().Where(static pickup => pickup.amount > 0)];

    public BelongingsTests()
    {
        // Subscribed before the game starts, so that complaints during the start count too. The
        // event is static and has to be given up in Dispose, or it would keep calling this
        // instance.
        Log.Written += Note;
        game.Furnish = _ =>
        {
            var site = new Site("Yard", new(5, 0, -9), null);
            stall = Lockers.Container(new("Stall", site.Root), "Trade", "Stall");
            // The stall is the same kind of container as the locker, and this flag makes it open
            // the shop instead.
            stall.useAsVendorSystem = true;
            locker = Lockers.Container(new("Locker", site.Root), "Open", "Locker");
            Bench.AddTo(site, "Bench", new(4, 0, 0), yaw: 0, number: 1, keeps: false);
        };
        Settings.SetInt("saveNumber", -1);
        game.Start(SavedGame.Yard);
    }

    public void Dispose()
    {
        Log.Written -= Note;
        game.Dispose();
    }

    void Note(string text, LogKind kind)
    {
        if (kind != LogKind.Info) complaints.Add(text);
    }

    // ---- who has what

    IEnumerable<(string Name, int Units)> Everything =>
    [
        .. Bag.inventoryList.Select(static slot => (slot.Name, slot.amount)),
        .. SceneObject.FindComponent<inventoryBankManager>().bankInventoryList.Select(static entry => (entry.Name, entry.amount)),
        .. SceneObject.FindComponent<vendorSystem>().vendorInventoryList.Concat(Shop.soldObjectList)
            .Select(static entry => (entry.Name, entry.amount * entry.packSize)),
        .. Lying.Select(static pickup => (pickup.inventoryObjectManager.inventoryObjectInfo.Name, pickup.amount)),
        (Dollars, (int)Hero.mainCurrencySystem.currentMoneyAmount),
    ];

    /// <summary>
    /// Adds up bag, locker, shop, the ground and the purse, so moving a thing between them changes
    /// nothing. Shop entries count in packs: 3 packs of 10 are 30 units. A lookup gives an empty
    /// sequence for an unknown name, so each catalog name gets a number, 0 if there is none.
    /// </summary>
    Dictionary<string, int> Count()
    {
        var all = Everything.ToLookup(static each => each.Name, static each => each.Units);
        return Catalog.All.Records.Select(static record => record.Name).Append(Dollars)
            .ToDictionary(static name => name, name => all[name].Sum());
    }

    [Theory]
    [InlineData(1), InlineData(2)]
    public void Nothing_is_lost_doubled_or_worn_by_two_hands_whatever_he_does(int seed)
    {
        dice = new(seed);
        Hero.mainHealth.regenerateHealth = false;
        Hero.mainCurrencySystem.increaseTotalMoneyAmount(400);
        // The weight limit is off while the bag is filled, so that it cannot refuse part of the
        // outfit. The expected amounts are counted only afterwards, from what really got in.
        Bag.checkWeightLimitToPickObjects = false;
        foreach (var name in names) Bag.tryToPickUpObjectByName(name, supplies.Contains(name) || materials.Contains(name) ? 4 : 1);
        Bag.checkWeightLimitToPickObjects = true;
        game.Host.Run(0.2f);
        owned = Count();
        Check("the start");

        for (var step = 0; step < 300; step++)
        {
            var (what, trades) = Act();
            diary.Add(what);
            // Runs for 0.04 to 0.2 seconds, so an action can begin while the one before is still
            // being played out.
            game.Host.Run(dice.Next(1, 6) * 0.04f);
            Settle(trades);
            Check($"step {step}");
        }
    }

    /// <summary>An exchange happens whole or not at all.</summary>
    void Settle((string Name, int Units)[] exchange)
    {
        var now = Count();
        // The first name decides whether the exchange took place; then all of it is expected. If
        // medkits go from 4 to 5, bandages and herbs must each go from 4 to 3; if they stay at 4,
        // so must the others. What is made therefore has to come first in the list.
        if (exchange.Length > 0 && now[exchange[0].Name] != owned[exchange[0].Name])
            foreach (var (name, units) in exchange) owned[name] += units;
        foreach (var name in now.Keys)
            if (now[name] != owned[name]) Fail($"there were {owned[name]} of {name}, and now there are {now[name]}");
    }

    /// <summary>
    /// An entry gets into the diary only after Act returns, so a failure within an action shows the
    /// ones before it.
    /// </summary>
    void Fail(string what) =>
        Assert.Fail($"{what}\nafter {string.Join("\n      ", diary.TakeLast(14))}\n{string.Join("\n", Describe())}");

    /// <summary>
    /// One line for each filled slot. For equipped things named in anywhere the place on the bar is
    /// left out, so that two descriptions can match although it differs.
    /// </summary>
    IEnumerable<string> Describe(List<string> anywhere = null) => Bag.inventoryList.Where(static slot => slot.amount > 0).Select(slot =>
        $"{slot.amount} {slot.Name}{(slot.isEquipped ? " equipped" : "")} " +
        $"{(slot.isEquipped && anywhere?.Contains(slot.Name) == true ? "" : slot.quickAccessSlotIndex)} {slot.durabilityAmount}");

    // ---- what he does

    (string What, (string, int)[] Exchange) Act()
    {
        var filled = Bag.inventoryList.FindAll(static slot => slot.amount > 0);
        if (filled.Count == 0) return AtLocker();
        var slot = filled[dice.Next(filled.Count)];
        // Put into words before the action, which may empty the slot or change whether it is
        // equipped.
        var thing = $"{slot.Name}{(slot.isEquipped ? " (equipped)" : "")}";
        Bag.currentInventoryObject = slot;
        Bag.resetNumberOfObjectsToUse();
        switch (dice.Next(26))
        {
            case 3 or 4:
                Bag.unEquipCurrentObject();
                return ($"unequips {thing}", []);
            case 5:
                Bag.dropCurrentObject(instantiateInventoryObjectPrefab: true);
                return ($"drops one {thing}", []);
            case 6:
                Bag.dropAllUnitsObjectAtOnce();
                return ($"drops all {thing}", []);
            case 7 or 8 or 9:
                // Lying searches the scene each time it is read, so the pattern both tests that
                // something is there and keeps that one array for the throw.
                if (Lying is not [_, ..] lying) return ("finds nothing", []);
                var pickup = lying[dice.Next(lying.Length)];
                pickup.setCurrentUser(Hero.SceneObject);
                pickup.pickObjectByButton();
                return ($"takes {pickup.inventoryObjectManager.inventoryObjectInfo.Name}", []);
            case 10:
                var place = dice.Next(10);
                Bar.setOnQuickSlotsCurrentObjectDirectly(slot, place);
                return ($"puts {thing} on place {place + 1}", []);
            case 11 or 12:
                var digit = dice.Next(10);
                // Digit 1 stands for the first place and 0 for the tenth. The name is read before
                // the key is pressed, since using up the last unit may clear the place.
                var used = Bar.quickAccessSlotInfoList[digit == 0 ? 9 : digit - 1].Name;
                Devices.Next.Press(Key.Alpha0 + digit);
                game.Host.Run(0.04f);
                Devices.Next.Release(Key.Alpha0 + digit);
                // Waits up to 200 frames, about 3.3 seconds, for the bar to settle its choice, so
                // that a use falls into this step and its exchange. A weapon on the place leaves
                // the count as it is, and Settle then ignores the -1.
                for (var frame = 0; frame < 200 && Bar.isChoiceWaiting(); frame++) game.Host.Frame(1 / 60f);
                return ($"presses {digit} for {used}", used == "" ? [] : [(used, -1)]);
            case 13:
                // Well below the maximum, which is at least 100, so a healing thing has something
                // to do.
                Hero.mainHealth.healthAmount = Hero.mainHealth.auxHealthAmount = 40;
                var name = slot.Name;
                Bag.useCurrentObject();
                return ($"uses {thing}", [(name, -1)]);
            case 14:
                return Combine();
            case 15:
                Wear(slot, dice.Next(150));
                return ($"wears out {thing}", []);
            case 16:
                Bag.repairDurabilityObjectByIndex(Bag.inventoryList.IndexOf(slot));
                return ($"repairs {thing}", []);
            case 17:
                return Trade();
            case 18 or 19:
                return AtLocker();
            case 20:
                return Craft();
            case 21:
                var shape = dice.Next(4);
                Hero.GetComponent<Shapeshifter>().Become(shape);
                return ($"becomes {Transformations.All[shape].Name}", []);
            case 22 when dice.Next(3) == 0:
                return Reload();
            case 23 when dice.Next(4) == 0:
                return Fall();
            case 24 or 25:
                return Drag(slot);
            // Throws of 0, 1 and 2 have no case of their own, and 22 and 23 come here too when
            // their second throw is not 0. Equipping is thus the most frequent action, at about
            // 4.4 in 26.
            default:
                Bag.equipCurrentObject();
                return ($"equips {thing}", []);
        }
    }

    /// <summary>From the grid or the bar, to another place there: things change places, and guns become a pair.</summary>
    (string, (string, int)[]) Drag(inventoryInfo slot)
    {
        Bag.openOrCloseInventory(true);
        if (!Bag.inventoryOpened) return ("can't open his bag", []);
        game.Host.Run(0.1f);
        // Both numbers go up to 9, so the bag and the bar need at least ten places each.
        var (from, to) = (dice.Next(10), dice.Next(10));
        var onBar = dice.Next(3) == 0;
        var what = onBar ? $"place {from + 1} ({Bar.quickAccessSlotInfoList[from].Name})" : slot.Name;
        Point(onBar ? Bar.quickAccessSlotInfoList[from].slot.Transform : slot.menuIconElement.Transform);
        Devices.Next.Press(Key.Mouse0);
        // The button stays down for 0.3 seconds before the pointer moves on, and is released only
        // once the pointer has arrived.
        game.Host.Run(0.3f);
        var ontoBar = dice.Next(4) > 0;
        Point(ontoBar ? Bar.quickAccessSlotInfoList[to].slot.Transform : Bag.inventoryList[to].menuIconElement.Transform);
        Devices.Next.Release(Key.Mouse0);
        game.Host.Run(0.1f);
        Bag.openOrCloseInventory(false);
        return ($"drags {what} onto {(ontoBar ? "place" : "slot")} {to + 1}", []);

        void Point(Transform element)
        {
            Devices.Next.PlaceMouse(new(element.Position.X, element.Position.Y));
            game.Host.Run(0.05f);
        }
    }

    /// <summary>
    /// Wear goes to the part of the game that keeps it: clothes by their category, guns by their
    /// weapon system. A melee weapon wears only while it is the current one; for others, and for
    /// things not equipped, nothing happens.
    /// </summary>
    void Wear(inventoryInfo slot, int amount)
    {
        if (!slot.isEquipped) return;
        if (slot.isArmorClothAccessory)
            Hero.mainInventoryCharacterCustomizationSystem.addOrRemoveDurabilityAmountToObjectByCategoryName(
                Bag.getArmorClothPieceCategoryByName(slot.Name), -amount, setAmountAsCurrentValue: false);
        else if (slot.isFirearm || slot.isWeapon && Hero.mainMeleeWeaponsGrabbedManager.getCurrentWeaponName() == slot.Name)
        {
            var wear = slot.isFirearm ? Hero.mainPlayerWeaponsManager.getWeaponSystemByName(slot.Name).mainDurabilityInfo :
                Hero.mainMeleeWeaponsGrabbedManager.getWeaponGrabbedByName(slot.Name).mainDurabilityInfo;
            wear.addOrRemoveDurabilityAmountToObjectByName(-amount, setAmountAsCurrentValue: false);
        }
    }

    (string, (string, int)[]) Combine()
    {
        Bag.openOrCloseInventory(true);
        if (!Bag.inventoryOpened) return ("can't open his bag", []);
        var (first, second) = (Slot(Supplies.Bandage), Slot(Supplies.Herb));
        if (first != null && second != null)
        {
            // The first press selects the bandage, and the combining state turns the second press
            // into the partner. If either is lacking nothing is pressed, no medkit appears, and
            // Settle leaves the exchange out.
            Bag.getPressedButton(first.button);
            Bag.setCombiningObjectsState(true);
            Bag.getPressedButton(second.button);
        }
        game.Host.Run(0.1f);
        Bag.openOrCloseInventory(false);
        return ("combines", [(Supplies.Medkit, 1), (Supplies.Bandage, -1), (Supplies.Herb, -1)]);

        inventoryInfo Slot(string name) => Bag.inventoryList.Find(slot => slot.Name == name);
    }

    (string, (string, int)[]) Trade()
    {
        Enter(stall);
        if (!Shop.menuOpened) return ("the shop stays shut", []);
        var selling = dice.Next(2) == 0;
        if (selling) Shop.setSellMode();
        // Read after the mode is set, because the list shows the hero's goods when selling and the
        // shop's when buying.
        var goods = Shop.vendorInventoryList;
        var (what, price) = ("nothing", 0);
        if (goods.Count > 0 && Shop.sellingObjects == selling)
        {
            var entry = goods[dice.Next(goods.Count)];
            Shop.getObjectPressedButton(entry.button);
            if (dice.Next(2) == 0) Shop.addObjectToUse();
            what = $"{Shop.numberOfObjectsToUse} {entry.Name}";
            var before = owned[Dollars];
            if (selling) Shop.confirmSellObject();
            else Shop.confirmBuyObject();
            // Positive when money came in: from 400 to 385 the price is -15. Zero is a deal that
            // was refused. The goods are not in the exchange, as Count covers both the bag and the
            // shop.
            price = (int)Hero.mainCurrencySystem.currentMoneyAmount - before;
            if (selling ? price < 0 : price > 0) Fail($"{what} for {price}");
        }
        Shop.openOrCloseVendorMenuByButton();
        return ($"{(selling ? "sells" : "buys")} {what} for {price}", [(Dollars, price)]);
    }

    /// <summary>
    /// Puts the hero beside the container and names him as its user before it is opened. Callers
    /// must still ask whether the menu opened, since it may refuse.
    /// </summary>
    void Enter(inventoryBankSystem container)
    {
        Character.Move(Hero, container.Transform);
        game.Host.Run(0.1f);
        container.setCurrentPlayer(Hero.SceneObject);
        container.activateInventoryBank();
        game.Host.Run(0.1f);
    }

    (string, (string, int)[]) AtLocker()
    {
        Enter(locker);
        if (!Store.menuOpened) return ("the locker stays shut", []);
        // Of eight throws, 0 stores everything, 1 and 2 take everything out, and 3 to 7 move a
        // single entry from either side.
        var all = dice.Next(8);
        var what = "";
        if (all == 0) Store.confirmMoveFullPlayerInventoryToBankInventory();
        else if (all < 3) Store.confirmMoveFullInventoryBankToPlayerInventory();
        else
        {
            var both = Store.playerInventoryList.Concat(Store.currentBankInventoryList).Where(static each => each.amount > 0).ToList();
            var entry = both[dice.Next(both.Count)];
            Store.getPressedButton(entry.button);
            Store.enableNumberOfObjectsToUseMenu();
            if (dice.Next(2) == 0) Store.confirmMoveAllObjects();
            else Store.confirmMoveObjects();
            what = entry.Name;
        }
        Store.openOrCloseInventoryBankMenuByButton();
        return ($"moves {(all == 0 ? "all" : all < 3 ? "all out" : what)} at the locker", []);
    }

    (string, (string, int)[]) Craft()
    {
        SceneObject.FindComponent<craftingWorkbenchSystem>().activateWorkbench(Hero.SceneObject);
        CraftingScreen.Open(Hero);
        game.Host.Run(0.05f);
        if (!Workshop.menuOpened) return ("the workshop stays shut", []);
        // Repeats the costs of four recipes, with the units used up as negative numbers, so a
        // changed recipe has to be changed here too.
        var (made, needed) = dice.Next(4) switch
        {
            0 => (Supplies.Bandage, new[] { (Materials.Cloth, -1) }),
            1 => (Recipes.EnergyCell, [(Materials.Crystal, -1)]),
            2 => ("Helmet", [(Materials.Plate, -1), (Materials.Cloth, -1)]),
            _ => (Recipes.ShieldCell, [(Materials.Plate, -1), (Materials.Crystal, -1)]),
        };
        // A recipe without a line on the screen is skipped. The exchange is returned all the same,
        // and counts only if the made thing has increased.
        if (Workshop.craftingObjectButtonInfoList.Find(line => line.objectAssigned && line.objectName == made) is { } button)
        {
            Workshop.checkButtonPressed(button.SceneObject);
            Workshop.confirmToCreate();
        }
        Workshop.closeMenuPanelIfOpened();
        return ($"makes {made}", [(made, 1), .. needed]);
    }

    (string, (string, int)[]) Reload()
    {
        // what lies about is gone
        foreach (var pickup in Lying) owned[pickup.inventoryObjectManager.inventoryObjectInfo.Name] -= pickup.amount;
        // Saved in his own shape, after 1.5 seconds for the change to finish.
        Hero.GetComponent<Shapeshifter>().Become(Transformations.Hero);
        game.Host.Run(1.5f);
        // Brings the wear kept by weapons and clothes into the records of the bag, which Describe
        // reads.
        Bag.updateDurabilityAmountStateOnAllInventoryObjects();
        // of a pair each gun gets a place of its own
        var halves = Bag.inventoryList.FindAll(static slot => slot is { isEquipped: true, isWeapon: true, quickAccessSlotIndex: -1 })
            .ConvertAll(static slot => slot.Name);
        // ToList is needed because Describe is lazy: without it the old slots would be read only
        // at the comparison, after the game has started anew.
        var before = Describe(halves).ToList();
        game.Saves.saveGameWhenReturningHomeMenu();
        Settings.SetInt("saveNumber", Checkpoint);
        game.Start(SavedGame.Yard);
        Hero.mainHealth.regenerateHealth = false;
        if (!before.SequenceEqual(Describe(halves))) Fail($"the bag was\n{string.Join("\n", before)}\nand is");
        return ("goes home and comes back", []);
    }

    (string, (string, int)[]) Fall()
    {
        Hero.mainHealth.killByButton();
        game.Host.Run(2);
        Hero.mainPauseManager.getUp();
        game.Host.Run(3);
        return ("falls and gets up", []);
    }

    // ---- is everything in order?

    void Check(string when)
    {
        void Must(bool fine, string what)
        {
            if (!fine) Fail($"{when}: {what}");
        }

        if (complaints.Count > 0) Fail($"{when}: {complaints[0]}");
        foreach (var slot in Bag.inventoryList)
        {
            // A slot at 0 must be wholly reset: not equipped, on no place and without an object. A
            // negative amount fails as well.
            Must(slot.amount > 0 || slot is { amount: 0, isEquipped: false, quickAccessSlotIndex: -1, inventoryGameObject: null },
                $"{slot.amount} {slot.Name} is not an empty slot");
            Must(slot.amount <= (slot.setMaximumAmountPerSlot ? slot.maximumAmountPerSlot : Bag.amountPerSlot),
                $"{slot.amount} {slot.Name} in one slot");
        }

        var equipped = Bag.inventoryList.Where(static slot => slot.isEquipped).ToList();
        Must(equipped.Select(static slot => slot.Name).Distinct().Count() == equipped.Count, "two of a name are equipped");
        foreach (var gun in Hero.mainPlayerWeaponsManager.weaponsList)
        {
            var name = gun.getWeaponSystemName();
            // Holds in both directions: an enabled gun needs an equipped slot of its name, and an
            // equipped gun must be enabled.
            Must(gun.weaponEnabled == equipped.Exists(slot => slot.Name == name), $"{name}, enabled {gun.weaponEnabled}");
        }
        var worn = equipped.Where(static slot => slot.isArmorClothAccessory).Select(static slot => slot.Name).Order();
        var wardrobe = Hero.mainInventoryCharacterCustomizationSystem.currentPiecesList;
        // Both sides are sorted, so the order of dressing does not matter, but a piece that is
        // extra, absent or doubled on either side does.
        Must(worn.SequenceEqual(wardrobe.Order()), $"wears {string.Join(", ", wardrobe)}");
        var melee = Hero.mainMeleeWeaponsGrabbedManager;
        foreach (var blade in melee.meleeWeaponGrabbedInfoList.Where(static blade => blade.carryingWeapon))
            Must(equipped.Exists(slot => slot.Name == blade.Name), $"carries {blade.Name}");

        foreach (var (index, place) in Bar.quickAccessSlotInfoList.Index().Where(static each => each.Item.slotActive))
        {
            var record = place.inventoryInfoAssigned;
            Must(Bag.inventoryList.Contains(record) && record.amount > 0 && record.Name == place.Name,
                $"place {index + 1} shows {place.Name}");
            // The link must agree from both ends: the place points to a record in the bag, and
            // that record names this place.
            Must(record.quickAccessSlotIndex == index, $"{place.Name} is on place {index + 1}, not {record.quickAccessSlotIndex + 1}");
        }
        // Asks shows rather than the index of the record, since one gun of a pair is equipped with
        // an index of -1 and must still appear exactly once.
        foreach (var weapon in equipped.Where(static slot => slot.isWeapon))
            Must(Bar.quickAccessSlotInfoList.Count(place => place.shows(weapon.Name)) == 1, $"{weapon.Name} is not once on the bar");

        var life = Hero.mainHealth;
        bool Wears(string piece) => wardrobe.Contains(piece);
        // Helmet and vest give 15 + 30, so the most health is 145. All three pieces give 60 and a
        // further 20 for the full set, so 180.
        var more = (Wears("Helmet") ? 15 : 0) + (Wears("Vest") ? 30 : 0) + (Wears("Pads") ? 15 : 0);
        Must(life.maxHealthAmount == 100 + more + (more == 60 ? 20 : 0), $"most health {life.maxHealthAmount}");
        Must(life.healthAmount <= life.maxHealthAmount, $"health {life.healthAmount} of {life.maxHealthAmount}");
        // The hood is tied to stealth only in the hero's own shape, so the ability is not checked
        // in the others.
        if (Hero.GetComponent<Shapeshifter>().Current == Transformations.Hero)
        {
            Must(Hero.mainPlayerAbilitiesSystem.getAbilityByName("Stealth").abilityEnabled == Wears("Hood"),
                "stealth without a hood, or none with it");
        }
        Must(Hero.mainInventoryWeightManager.inventoryWeightLimit == (Wears("Pack") ? 75 : 50),
            $"can carry {Hero.mainInventoryWeightManager.inventoryWeightLimit}");
    }
}
