/*
 * Checks the arithmetic of an inventory on its own: how units fill slots, how weight limits a
 * pickup, how saved rows replace the starting ones, and how money is rounded. The constructor sets
 * up a catalog of two things and a bag that starts with ten stones. Tests change the settings they
 * need and then call host.Run, which lets the bag take up its starting content.
 */
namespace Zelmar.Tests.inventory;

/// <summary>An inventory of three slots of ten, without a character or a menu.</summary>
public sealed class BagTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the host exists before the components below
    /// are added.
    /// </summary>
    readonly Host host = new();
    readonly inventoryListManager catalog = new SceneObject("Catalog").AddComponent<inventoryListManager>();
    readonly inventoryManager bag = new SceneObject("Bag").AddComponent<inventoryManager>();

    public BagTests()
    {
        catalog.addNewCategory();
        foreach (var (name, weight) in new[] { ("Stone", 2f), ("Feather", 0f) })
            catalog.addNewInventoryObject(0, new() { Name = name, weight = weight, inventoryGameObject = SceneObject.Template(name) });
        bag.inventoryEnabled = true;
        bag.inventorySlotAmount = 3;
        bag.amountPerSlot = 10;
        bag.mainInventoryListManager = catalog;
        bag.inventoryListManagerList = [new() { Name = "Stone", amount = 10 }];
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Units_spread_over_the_slots_and_are_taken_from_all_of_them()
    {
        host.Run(0.1f);
        // Ten stones lie in the first slot and 30 fit in all, so 20 of the 25 are taken and 5 are
        // left over. The tuple is evaluated from left to right, so the remainder is read after the
        // pickup.
        Assert.Equal((20, 5), (bag.tryToPickUpObjectByName("Stone", 25), bag.inventoryAmountNotTaken));
        Assert.Equal(0, catalog.getInventoryInfoFromName("Stone").amount);
        // There are only 30, so asking for 31 must remove nothing; then 30 - 24 leaves 6, with the
        // last slots emptied first.
        bag.removeObjectAmountFromInventoryByName("Stone", 31);
        bag.removeObjectAmountFromInventoryByName("Stone", 24);
        Assert.Equal([6, 0, 0], bag.inventoryList.Select(slot => slot.amount));
    }

    [Fact]
    public void Without_a_limit_all_go_into_the_first_slot_that_holds_some()
    {
        bag.infiniteAmountPerSlot = true;
        host.Run(0.1f);
        bag.addAmountToInventorySlot(bag.inventoryList[0], currentSlotAmount: -1, extraAmount: 30);
        Assert.Equal([40, 0, 0], bag.inventoryList.Select(slot => slot.amount));
    }

    [Fact]
    public void What_is_not_worn_can_wear_out_too()
    {
        host.Run(0.1f);
        bag.inventoryList[0].useDurability = true;
        bag.inventoryList[0].durabilityAmount = 50;
        bag.addOrRemoveDurabilityAmountToObjectByName("Stone", -20, setAmountAsCurrentValue: false);
        Assert.Equal(30, bag.inventoryList[0].durabilityAmount);
    }

    /// <summary>
    /// The ten stones already weigh 20. A limit of 27 leaves 7, room for three stones of 2; a limit
    /// of 20 leaves none. Feathers weigh nothing, so all 8 are taken even with the bag over its
    /// limit of 5.
    /// </summary>
    [Theory]
    [InlineData(27, "Stone", 3)]
    [InlineData(20, "Stone", 0)]
    [InlineData(5, "Feather", 8)]
    public void The_weight_limit_decides_how_many_are_taken(float limit, string name, int taken)
    {
        var weight = bag.mainInventoryWeightManager = bag.SceneObject.AddComponent<inventoryWeightManager>();
        weight.mainInventoryManager = bag;
        weight.inventoryWeightLimit = limit;
        bag.checkWeightLimitToPickObjects = true;
        host.Run(0.1f);
        Assert.Equal(taken, bag.tryToPickUpObjectByName(name, 8));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_saved_row_is_found_by_its_name_and_no_rows_load_as_nothing(bool anySaved)
    {
        bag.setIsLoadingGameState(true);
        // Index 0 in the catalog is Stone, so finding the Feather shows that the name wins over
        // the saved index. In both cases the starting stones must be gone, which the amount of -1
        // tells.
        bag.setNewInventoryListManagerList(anySaved ? [new() { Name = "Feather", amount = 2, elementIndex = 0 }] : []);
        host.Run(0.1f);
        Assert.Equal((anySaved, -1), (bag.inventoryContainsObject(catalog.getInventoryMeshByName("Feather")),
            bag.getInventoryObjectAmountByName("Stone")));
    }

    [Fact]
    public void Money_is_whole_and_is_spent_only_when_it_is_there()
    {
        var purse = bag.SceneObject.AddComponent<currencySystem>();
        purse.increaseTotalMoneyAmount(100.7f);
        // 100.7 is kept as 100, so 101 is refused. 100.9 counts as 100 and leaves 0, which is read
        // last.
        Assert.Equal((false, true, 0), (purse.useMoney(101), purse.useMoney(100.9f), purse.currentMoneyAmount));
    }
}
