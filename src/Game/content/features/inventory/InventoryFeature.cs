/*
 * Equips a character with a bag, a weight limit, quick slots and money, and stocks the scene and
 * the city with things. AddParts creates the components and stores the shared ones on the hub;
 * Wire, Bind and AddHud reach them from there or from the player, so they need AddParts to have
 * run. Wire links them to the character's other systems, Bind to the controls and AddHud to the
 * screens. AddManagers hands the scene the shared Catalog, the shops' stocks and the recipes,
 * while Furnish lays out wares and pickups.
 */
using static Zelmar.inputManager.buttonType;

namespace Game.Content;

/// <summary>What a character carries, and what lies about to be picked up.</summary>
public sealed class InventoryFeature : Feature
{
    /// <summary>Something that the player starts with. What can be equipped and has a quick slot starts equipped.</summary>
    public static void Give(Character player, string name, int amount = 1, int quickSlot = -1) =>
        player.Hub.mainInventoryManager.inventoryListManagerList.Add(new()
        {
            Name = name, amount = amount, quickAccessSlotIndex = quickSlot, isEquipped = Catalog.All[name].canBeEquiped && quickSlot >= 0,
        });

    /// <summary>
    /// Runs while Catalog.All is still being made, so entries have to go through the catalog passed
    /// in: asking for Catalog.All here would start making it again, without end.
    /// </summary>
    public override void AddItems(Catalog catalog) => Supplies.Enter(catalog);

    /// <summary>
    /// Links between the inventory's own parts are made here; those to weapons, input, pause and
    /// stats wait for Wire.
    /// </summary>
    public override void AddParts(Character player)
    {
        var hub = player.Hub;
        var bag = hub.mainInventoryManager = player.Add<inventoryManager>();
        bag.inventoryEnabled = true;
        // Four rows of the six columns for which the menu's grid is laid out.
        bag.inventorySlotAmount = 24;
        // Gear from the catalog sets a maximum of its own, one to a slot.
        bag.amountPerSlot = 10;
        bag.useAudioSounds = true;
        bag.storePickedWeaponsOnInventory = bag.equipWeaponsWhenPicked = bag.setTotalAmountWhenDropObject = true;
        bag.changeToFireWeaponsModeWhenPickingFireWeapon = bag.changeToMeleeWeaponsModeWhenPickingMeleeWeapon = true;
        bag.setObjectsAsBrokenOnEmptyDurability = bag.unequipObjectOnEmptyDurability = bag.brokenObjectsCantBeEquipped = true;
        bag.checkWeightLimitToPickObjects = true;
        bag.weightLimitReachedMessage = "Too heavy";
        bag.maxRadiusToInstantiate = 0.3f;
        bag.examineObjectBeforeStoreEnabled = true; // for the pickups that ask for it
        bag.cantUseThisObjectHereMessage = "That is of no use here";
        bag.unableToCombineMessage = "These don't go together";
        bag.notEnoughSpaceToCombineMessage = "No room for that";

        var weight = hub.mainInventoryWeightManager = bag.mainInventoryWeightManager = player.Add<inventoryWeightManager>();
        weight.mainInventoryManager = bag;
        weight.useInventoryWeightLimit = true;
        weight.inventoryWeightLimit = 50;
        // The sum is worked out anew at each change of the list, and once more when the bag is
        // opened.
        foreach (var change in new[] { bag.eventOnInventoryListChange, bag.eventOnInventoryOpened })
            change.Bind(weight, static weight => weight.updateInventoryWeight());
        bag.eventOnInventorySlotSelected.Bind(weight, static weight => weight.updateCurrentInventoryObjectWeight());
        bag.eventOnInventorySlotUnSelected.Bind(weight, static weight => weight.disableCurrentInventoryObjectWeight());

        var bar = bag.mainInventoryQuickAccessSlotsSystem = player.Add<inventoryQuickAccessSlotsSystem>();
        bar.mainInventoryManager = bag;
        bar.timeToDrag = 0.2f;
        bar.minTimeToSelectQuickAccessSlot = 0.15f;
        bar.useDragDropInventorySlots = bar.assignQuickAccesssSlotsOnNumberKeysOnInventoryOpenedEnabled = true;
        bar.changeWeaponsWithKeysActive = bar.quickAccessInputMouseWheelActive = true;
        bar.choicePatience = 2.5f;
        // a hero in the mode for guns would draw the gun again at once
        bar.holsterFireWeaponIfSlotAlreadySelected = false;

        hub.mainCurrencySystem = player.Add<currencySystem>();
        hub.mainPickUpsScreenInfo = player.Add<pickUpsScreenInfo>();
        player.Add<playerPickupIconManager>();
    }

    public override void Wire(Character player)
    {
        var (hub, bag) = (player.Hub, player.Hub.mainInventoryManager);
        var bar = bag.mainInventoryQuickAccessSlotsSystem;
        bag.playerControllerManager = player.Controller;
        bag.pauseManager = hub.mainPauseManager;
        bag.usingDevicesManager = hub.mainUsingDevicesSystem;
        bag.playerInput = bar.playerInput = player.Input;
        bag.weaponsManager = bar.mainPlayerWeaponsManager = hub.mainPlayerWeaponsManager;
        bag.mainMeleeWeaponsGrabbedManager = bar.mainMeleeWeaponsGrabbedManager = hub.mainMeleeWeaponsGrabbedManager;
        hub.mainCurrencySystem.playerStatsManager = hub.mainInventoryWeightManager.playerStatsManager = hub.mainPlayerStatsSystem;

        // What is kept is a number made from the weapon's name, not the name. On loading, the same
        // number is made for the equipped things until one matches.
        Memory.KeepOf(player, bar, "In His Hand", static bar => [SavedNumbers.Of(InHand(bar))], static (bar, state) =>
        {
            // A weapon that is no longer equipped isn't found, and then the hand is left as it is.
            var known = bar.mainInventoryManager.inventoryList.Find(thing => thing.isEquipped && SavedNumbers.Of(thing.Name) == state[0]);
            if (known == null) return;
            // -1 if the quick slots had no room for it
            var slot = bar.quickAccessSlotInfoList.FindIndex(slot => slot.slotActive && slot.Name == known.Name);
            // Guns and blades belong to two different managers, so the kind of the thing decides
            // which mode to change to.
            if (known.isFirearm) bar.changeFromMeleeToFireWeapons(known.Name, slot);
            else bar.changeFromFireToMeleeWeapons(known.Name, slot);
        });

        // One speaker serves both: the bag plays through it, and the states manager knows it by
        // its name.
        var speaker = bag.mainAudioSource = player.AddBelow<AudioSource>("Pickup Object Audio Source");
        hub.mainPlayerStatesManager.audioSourceList.Add(new() { audioSourceName = speaker.Name, audioSource = speaker });
    }

    /// <summary>Or will be, as soon as he has left the wheel, the water or the wall.</summary>
    static string InHand(inventoryQuickAccessSlotsSystem bar)
    {
        var (guns, blades) = (bar.mainPlayerWeaponsManager, bar.mainMeleeWeaponsGrabbedManager);
        // Guns are asked before blades. Of a pair, the name of the right one stands for both; with
        // neither mode active the result is empty.
        if (guns.weaponsModeActive) return guns.usingDualWeapon ? guns.currentRighWeaponName : guns.currentWeaponName;
        return blades.meleeWeaponsGrabbedManagerActive ? blades.getCurrentWeaponActiveName() : "";
    }

    public override void Bind(Character player, Bindings controls)
    {
        controls.Press("Menus/Inventory", player.Hub.mainInventoryManager, static bag => bag.inputOpenOrCloseInventory());
        var bar = player.Get<inventoryQuickAccessSlotsSystem>();
        controls.Press("Quick Slots/Next Slot", bar, static bar => bar.inputSelectNextOrPreviousQuickAccessSlot(true));
        controls.Press("Quick Slots/Previous Slot", bar, static bar => bar.inputSelectNextOrPreviousQuickAccessSlot(false));
        // Both directions of the wheel are entered under "Next Slot", and the flag tells them
        // apart: a negative turn goes to the next slot, a positive one to the previous.
        controls.On("Quick Slots/Next Slot", negMouseWheel, bar, static bar => bar.inputNextOrPreviousQuickAccessSlotByMouseWheel(true));
        controls.On("Quick Slots/Next Slot", posMouseWheel, bar, static bar => bar.inputNextOrPreviousQuickAccessSlotByMouseWheel(false));
    }

    public override void AddHud(Character player, Hud hud)
    {
        InventoryHud.AddTo(player, hud);
        InventoryScreen.AddTo(player, hud);
    }

    public override void AddManagers(SceneManagers managers)
    {
        var catalog = managers.Add<inventoryListManager>("Main Inventory Manager");
        // Hands over the catalog's own list of categories, not a copy, so a change to the list
        // made through this template would show in the catalog too.
        Catalog.All.Fill(catalog);
        Shops.AddStocks(catalog);
        catalog.mainFullCraftingBlueprintInfoTemplateData = Recipes.All;
        managers.Add<pickUpManager>("Pickup Manager").mainPickUpList = [Loot.All];
    }

    public override void Furnish(CityPlan city)
    {
        MarketWares.AddTo(city.SiteOf(Places.Market));
        Leave(Supplies.AirBottle, city.SiteOf(Places.Park), new(12.6f, 0.2f, -5));
        Leave(Supplies.JetpackFuel, city.SiteOf(Places.Avenue), Avenue.Helipad + new Vector3(-8, 0.16f, -7));
        // at the kerb, for cars
        Leave(Materials.Fuel, city.SiteOf(Places.Harbour), new(14, 0.2f, -31));

        // where one would miss it
        static void Leave(string name, Site site, Vector3 place)
        {
            // The place is relative to the root of the site, and the name must be one the catalog
            // knows.
            Pickups.Stock(Marks.Put(name, site.Root, place).SceneObject, name);
            // The spot lies one unit nearer along Z at the same X and Y: the air bottle at Z -5
            // gets its spot at Z -6.
            site.Spot("Before The " + name, place with { Z = place.Z - 1 });
        }
    }
}
