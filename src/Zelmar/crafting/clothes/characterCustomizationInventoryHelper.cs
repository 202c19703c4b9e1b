/*
 * Rebuilds the inherited inventoryList from the pieces that a character wears, each with the same
 * amount and equipped state; accessories are left out.
 */
namespace Zelmar;

/// <summary>Lists what a character wears as things of an inventory, to be saved or given away.</summary>
public class characterCustomizationInventoryHelper : inventoryManagerInfo
{
    public bool setCharacterElementsEquipped = true;
    public int amountOnElements = 1;
    public characterCustomizationManager mainCharacterCustomizationManager;
    public inventoryListManager mainInventoryListManager;

    public void storeCustomizationElementsAsInventory()
    {
        // Cleared before the check, so a missing manager leaves an empty list and not an outdated
        // one.
        inventoryList.Clear();
        if (!mainCharacterCustomizationManager || !mainInventoryListManager) return;
        foreach (var piece in mainCharacterCustomizationManager.currentPiecesList)
            if (mainInventoryListManager.getInventoryInfoFromName(piece) is { } record)
                inventoryList.Add(new(record) { amount = amountOnElements, isEquipped = setCharacterElementsEquipped });
    }
}
