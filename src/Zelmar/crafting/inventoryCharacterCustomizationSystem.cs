namespace Zelmar;

/// <summary>The armour and clothes a character wears.</summary>
public partial class inventoryCharacterCustomizationSystem : Component
{
    public characterCustomizationManager mainCharacterCustomizationManager;

    public void addOrRemoveDurabilityAmountToObjectByCategoryName(string categoryName, float newAmount, bool setAmountAsCurrentValue) =>
        NotBuilt.Yet();
}
