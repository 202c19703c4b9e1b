/*
 * Tests what a player owns: money, the means for a purchase, or things in the inventory. Each
 * condition overrides checkIfConditionComplete, stops without a report when checkIfPlayerAssigned
 * says no, reads the player's managers through hub and hands one result to setConditionResult. A
 * missing hub or manager counts as not met. Only the purchase changes anything.
 */
namespace Zelmar;

/// <summary>Enough money.</summary>
public class ZLMCurrencyConditionSystem : ZLMConditionInfo
{
    public int amountToCheck;

    public override void checkIfConditionComplete()
    {
        if (!checkIfPlayerAssigned()) return;
        var purse = hub ? hub.mainCurrencySystem : null;
        setConditionResult(purse && purse.getCurrentMoneyAmount() >= amountToCheck);
    }
}

/// <summary>A purchase, made at once by whoever can pay.</summary>
public class ZLMVendorConditionSystem : ZLMConditionInfo
{
    public int vendorObjectAmount;
    public bool useInfiniteVendorAmount;
    public float vendorObjectPrice;
    public float customMoneyChangeSpeed = 20;

    public override void checkIfConditionComplete()
    {
        if (!checkIfPlayerAssigned()) return;
        var purse = hub ? hub.mainCurrencySystem : null;
        var sold = purse && purse.getCurrentMoneyAmount() >= vendorObjectPrice && (useInfiniteVendorAmount || vendorObjectAmount > 0);
        // Payment and stock change before the result goes out, so whatever reacts to it finds the
        // sale already booked. Each check that succeeds sells again: with 2 in stock and enough
        // money, the third check fails, unless the stock is infinite.
        if (sold)
        {
            purse.increaseTotalMoneyAmount(-vendorObjectPrice, customMoneyChangeSpeed);
            if (!useInfiniteVendorAmount) vendorObjectAmount--;
        }
        setConditionResult(sold);
    }
}

/// <summary>Certain things in the bag, or none.</summary>
public class ZLMInventoryConditionSystem : ZLMConditionInfo
{
    public List<inventoryConditionInfo> inventoryConditionInfoList = new();
    public bool checkIfInventoryIsEmpty;
    public bool checkIfAnyWeaponIsEquipped;
    /// <summary>Off: none may be.</summary>
    public bool anyWeaponMustBeEquipped;

    public class inventoryConditionInfo
    {
        public string inventoryObjectName = "";
        public int inventoryAmount;
        public bool inventoryIsEquipped;
    }

    public override void checkIfConditionComplete()
    {
        if (checkIfPlayerAssigned()) setConditionResult(hub && hub.mainInventoryManager && isMetBy(hub.mainInventoryManager));
    }

    /// <summary>
    /// An empty list passes, so the two flags can also be used alone.
    /// </summary>
    bool isMetBy(inventoryManager bag) => inventoryConditionInfoList.TrueForAll(asked => has(bag, asked)) &&
        (!checkIfInventoryIsEmpty || bag.isInventoryEmpty()) &&
        (!checkIfAnyWeaponIsEquipped || bag.isAnyInventoryWeaponEquipped() == anyWeaponMustBeEquipped);

    /// <summary>
    /// Asked for 3 with 2 held, it fails. Asked for 0, it passes even on a negative count, and then
    /// without the test for being equipped.
    /// </summary>
    static bool has(inventoryManager bag, inventoryConditionInfo asked) =>
        bag.getInventoryObjectAmountByName(asked.inventoryObjectName) >= asked.inventoryAmount
            ? !asked.inventoryIsEquipped || bag.checkIfInventoryObjectEquipped(asked.inventoryObjectName)
            : asked.inventoryAmount < 1;
}
