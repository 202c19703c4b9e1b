/*
 * Offers the calls for putting on, taking off, wearing down and repairing what a character wears,
 * with each method going straight to NotBuilt.Yet. Where a result is returned, the value passed
 * along is false for equipping and unequipping, and -1 for the durability.
 */
namespace Zelmar;

/// <summary>The armour and clothes a character wears.</summary>
public partial class inventoryCharacterCustomizationSystem : Component
{
    public characterCustomizationManager mainCharacterCustomizationManager;

    public void addOrRemoveDurabilityAmountToObjectByCategoryName(string categoryName, float newAmount, bool setAmountAsCurrentValue) =>
        NotBuilt.Yet();

    public bool equipObject(string objectName, string categoryName) => NotBuilt.Yet(false);
    public bool unequipObject(string objectName, string categoryName) => NotBuilt.Yet(false);
    public void updateDurabilityAmountStateOnAllObjects() => NotBuilt.Yet();
    public void initializeDurabilityValue(float newAmount, string objectName) => NotBuilt.Yet();
    public float getDurabilityAmountStateOnObjectByName(string objectName) => NotBuilt.Yet(-1f);
    public void repairObjectFully(string objectName) => NotBuilt.Yet();
}
