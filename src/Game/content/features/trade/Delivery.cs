namespace Game.Content;

/// <summary>A vendor's usual goods arrive again after some time in the city, and not with every load.</summary>
sealed class Delivery : Component
{
    const float Every = 600;

    public inventoryBankSystem Shop;

    /// <summary>Until the next one.</summary>
    public float SecondsLeft = Every;

    /// <param name="vendor">Saved games know the goods by that.</param>
    public static void AddTo(inventoryBankSystem shop, string vendor)
    {
        var delivery = shop.SceneObject.AddComponent<Delivery>();
        delivery.Shop = shop;
        Lockers.Remember(shop, vendor + " Goods");
        Memory.Keep(delivery, vendor + " Delivery", static delivery => [delivery.SecondsLeft],
            static (delivery, state) => delivery.SecondsLeft = state[0]);
    }

    protected override void OnFrame()
    {
        SecondsLeft -= Time.Delta;
        // nobody finds the shelves changed under his hands
        if (SecondsLeft > 0 || Shop.usingInventoryBank) return;
        SecondsLeft = Every;
        foreach (var usual in Shop.inventoryListManagerList)
        {
            var missing = usual.amount - Math.Max(0, Shop.getInventoryObjectAmountByName(usual.Name));
            if (missing > 0) Shop.addInventoryObjectByName(usual.Name, missing);
        }
    }
}
