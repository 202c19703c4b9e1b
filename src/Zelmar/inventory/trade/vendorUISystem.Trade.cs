/*
 * Sets what the shop offers, how many are chosen and what a deal costs. Either the container's own
 * list or that of the scene's vendor serves as stock, as setCurrentInventoryBankSystem decides, so
 * that call comes before any trade. Amounts and prices here count packs, while thingTransfer moves
 * single units, so each trade multiplies by packSize on the way in and divides on the way out.
 * Money follows only after the move, for the packs that really changed hands. Sold things pass
 * through soldObjectList into the stock.
 */
namespace Zelmar;

/// <summary>What is for sale, how much of it is chosen, and what changes hands for how much.</summary>
public partial class vendorUISystem
{
    /// <summary>On its way from the player's bag to the shelf.</summary>
    public List<inventoryInfo> soldObjectList = new();
    /// <summary>The container sells things of its own, not those of the scene's vendor.</summary>
    public bool useInventoryBankAsVendorSystem;
    /// <summary>The container's, for what the player can't carry.</summary>
    public Transform positionToSpawnObjects;

    const int mostEndless = 99;

    /// <summary>
    /// Without an experience system the level is 0, so an entry that asks for level 1 or more can't
    /// be bought.
    /// </summary>
    float playerLevel => mainPlayerExperienceSystem ? mainPlayerExperienceSystem.currentLevel : 0;

    inventoryStockToTrade vendor => useInventoryBankAsVendorSystem ? currentInventoryBankSystem : mainVendorSystem;

    /// <summary>
    /// Null when the container has no stock of its own and the scene has no vendor; shelving and
    /// joining then do nothing.
    /// </summary>
    List<inventoryInfo> stock => useInventoryBankAsVendorSystem ? currentInventoryBankSystem.bankInventoryList :
        mainVendorSystem ? mainVendorSystem.vendorInventoryList : null;

    public void setCurrentInventoryBankSystem(SceneObject bank)
    {
        currentInventoryBankSystem = bank.GetComponent<inventoryBankSystem>();
        positionToSpawnObjects = currentInventoryBankSystem.getPositionToSpawnObjects();
        useInventoryBankAsVendorSystem = currentInventoryBankSystem.isVendorWithOwnStock;
        if (useInventoryBankAsVendorSystem) return;

        if (!mainVendorSystem) mainVendorSystem = SceneObject.FindComponent<vendorSystem>();
        if (!mainVendorSystem)
            Log.Warning("WARNING: No Vendor System found in the scene, make sure to add the Main Inventory Manager prefab to the scene");
    }

    // ---- what is for sale

    void putSoldObjectsOnSale()
    {
        if (addSoldObjectsToShop && stock is { } goods)
        {
            var shelf = new vendorShelf(goods);
            // The amount is in packs but receive expects units and divides again: 3 boxes of 20 go
            // in as 60 and are shelved as 3.
            foreach (var sold in soldObjectList) shelf.receive(sold, sold.amount * sold.packSize);
            joinSameInventoryObjectsAmount();
        }
        // Emptied even if nothing went on sale, or the next sale would shelve the same things
        // again.
        soldObjectList.Clear();
    }

    /// <summary>Of the same kind and the same wear.</summary>
    public void joinSameInventoryObjectsAmount()
    {
        if (stock is not { } goods) return;
        for (var i = 0; i < goods.Count; i++)
        {
            // Runs backwards so that RemoveAt shifts only entries already compared. The first
            // entry keeps its place and price: amounts of 2, 1 and 3 of one thing end as a single
            // 6.
            for (var j = goods.Count - 1; j > i; j--)
            {
                if (!goods[i].isSameThingAs(goods[j])) continue;
                goods[i].amount += goods[j].amount;
                goods.RemoveAt(j);
            }
        }
    }

    List<inventoryInfo> objectsToSell()
    {
        playerInventoryManager.readAllWear();
        var offered = new List<inventoryInfo>();
        // Slots with the same thing are merged into copies, so the changes to amount and price
        // below leave the bag as it is.
        foreach (var slot in playerInventoryManager.inventoryList)
            if (slot.amount > 0 && slot.canBeSold && !slot.infiniteAmount) new thingList(offered).receive(slot, slot.amount);

        foreach (var entry in offered.Where(static entry => entry.storeTotalAmountPerUnit))
        {
            entry.amountPerUnit = playerInventoryManager.getInventoryObjectAmountPerUnitByName(entry.Name);
            // Whole packs only: 25 rounds at a packSize of 10 are offered as 2, and 7 rounds
            // become 0 and drop out below.
            entry.amount /= entry.packSize;
        }
        offered.RemoveAll(static entry => entry.amount < 1);
        if (vendor) offered.ForEach(vendor.setPrices);
        return offered;
    }

    // ---- how many

    int mostToChoose(inventoryInfo entry) => buyingObjects && entry.infiniteVendorAmountAvailable ? mostEndless : Math.Max(0, entry.amount);

    public override void addObjectToUse() => choose(numberOfObjectsToUse + 1);
    public override void removeObjectToUse() => choose(numberOfObjectsToUse - 1);
    public void resetAndDisableNumberOfObjectsToUseMenu() => resetNumberOfObjectsToUse();

    public override void resetNumberOfObjectsToUse()
    {
        if (currentInventoryObject != null) choose(1);
        else setNumberOfObjectsToUseText(numberOfObjectsToUse = 1);
    }

    void choose(int wanted)
    {
        if (currentInventoryObject is not { } entry) return;
        // The upper limit is applied last, so it wins over the minimum of 1: with 5 in stock, 6
        // becomes 5 and 0 becomes 1, but a sold-out entry gives 0.
        numberOfObjectsToUse = Math.Min(Math.Max(1, wanted), mostToChoose(entry));
        setNumberOfObjectsToUseText(numberOfObjectsToUse);
    }

    public void setNumberOfObjectsToUseText(int amount)
    {
        inventoryTexts.write(numberOfObjectsToUseText, $"{amount}");
        if (currentInventoryObject is not { } entry)
        {
            inventoryTexts.write(currentObjectSelectedPriceText, "0");
            inventoryTexts.write(totalPriceText, "0");
            return;
        }
        var sign = buyingObjects && showBuyObjectAmountSign ? "-" : sellingObjects && showSellObjectAmountSign ? "+" : "";
        inventoryTexts.write(currentObjectSelectedPriceText, priceText(unitPriceOf(entry)));
        inventoryTexts.write(totalPriceText, sign + priceText(unitPriceOf(entry) * amount));
    }

    float unitPriceOf(inventoryInfo entry)
    {
        var price = buyingObjects ? entry.vendorPrice : entry.sellPrice;
        // Holds for buying as well as selling. At a price of 100 and a multiplier of 0.3 a broken
        // thing costs 30; a multiplier of 0 leaves the full price.
        return entry.objectIsBroken && entry.sellMultiplierIfObjectIsBroken > 0 ? price * entry.sellMultiplierIfObjectIsBroken : price;
    }

    // ---- the trade

    public void confirmBuyObject()
    {
        if (currentInventoryObject is not { } entry || !buyingObjects) return;
        var wanted = numberOfObjectsToUse;
        // The first check that fails raises its event and ends the purchase. An endless entry
        // passes even with an amount of 0.
        if (entry.amount < 1 && !entry.infiniteVendorAmountAvailable) eventOnObjectOutOfStock.Invoke();
        else if (entry.useMinLevelToBuy && entry.minLevelToBuy > playerLevel) eventOnNotEnoughLevel.Invoke();
        else if (!mainCurrencySystem.canSpendMoneyAmount(unitPriceOf(entry) * wanted)) eventOnNotEnoughMoney.Invoke();
        else
        {
            // The bag may take less than was wanted. With 3 boxes of 20 and room for 45 rounds,
            // the 5 loose ones go back, 40 leave the shelf, and 2 boxes are paid for.
            var arrived = thingTransfer.move(entry, wanted * entry.packSize, new vendorShelf(stock), receiverOf(entry),
                packSize: entry.packSize) / entry.packSize;
            if (arrived == 0) playerInventoryManager.showInventoryFullMessage();
            else pay(unitPriceOf(entry) * arrived);
        }
    }

    IThingHolder receiverOf(inventoryInfo entry) => entry.spawnObject || entry.cantBeStoredOnInventory
        ? new thingsOnGround(positionToSpawnObjects ? positionToSpawnObjects : currentInventoryBankSystem.Transform)
        : playerInventoryManager;

    void pay(float price)
    {
        mainCurrencySystem.useMoney(price);
        updateCurrentInventoryObjectSlot();
        eventOnPurchase.Invoke();
        writeMoney();
        // Comes after the move has lowered the stock, so the choice is limited by what is left.
        resetNumberOfObjectsToUse();
    }

    public void confirmSellObject()
    {
        if (currentInventoryObject is not { } entry || !sellingObjects) return;
        var sold = thingTransfer.move(entry, numberOfObjectsToUse * entry.packSize, playerInventoryManager, new vendorShelf(soldObjectList),
            packSize: entry.packSize) / entry.packSize;
        if (sold == 0)
        {
            Log.WriteIf(showDebugPrint,
                $"WARNING: Not inventory object found on player's inventory with name {entry.Name}, make sure that object exist and " +
                "is configured properly");
            return;
        }
        putSoldObjectsOnSale(); // in the stock at once: if the game is saved while he is in the shop, it would be lost otherwise

        var price = unitPriceOf(entry) * sold;
        // An entry from objectsToSell is a copy, which the move out of the bag doesn't touch, so
        // its amount is lowered here. When buying, the shelf lowers the entry itself.
        entry.amount -= sold;
        mainCurrencySystem.increaseTotalMoneyAmount(price);
        if (entry.amount < 1) removeButton(entry);
        else updateCurrentInventoryObjectSlot();
        eventOnSale.Invoke();
        writeMoney();
        resetNumberOfObjectsToUse();
    }

    /// <summary>Counts in units for sale, such as boxes, where a bag counts the rounds. What has run out stays on show.</summary>
    sealed class vendorShelf(List<inventoryInfo> goods) : IThingHolder
    {
        /// <summary>
        /// An entry of this very list is preferred to an equal one further up, so the amount
        /// changes on the entry that was chosen.
        /// </summary>
        inventoryInfo find(inventoryInfo thing) => goods.Contains(thing) ? thing : goods.Find(entry => entry.isSameThingAs(thing));

        /// <summary>
        /// Endless goods report the largest int, so that only the wanted number limits the move.
        /// </summary>
        public int countOf(inventoryInfo thing) => find(thing) is not { } entry ? 0 :
            entry.infiniteVendorAmountAvailable ? int.MaxValue : entry.amount * entry.packSize;

        public int receive(inventoryInfo thing, int units)
        {
            if (find(thing) is not { } entry) goods.Add(entry = new(thing) { amount = 0, button = null });
            entry.amount += units / thing.packSize;
            return units;
        }

        public int release(inventoryInfo thing, int units)
        {
            // Endless entries are never lowered, and others stay in the list at 0. The units are
            // returned unchecked, which relies on move having limited them to countOf.
            if (find(thing) is { infiniteVendorAmountAvailable: false } entry) entry.amount -= units / entry.packSize;
            return units;
        }
    }
}
