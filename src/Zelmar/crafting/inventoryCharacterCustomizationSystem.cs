namespace Zelmar;

/// <summary>The armour and clothes a character wears.</summary>
public partial class inventoryCharacterCustomizationSystem : Component
{
    public void addOrRemoveDurabilityAmountToObjectByCategoryName(string categoryName, float newAmount, bool setAmountAsCurrentValue) =>
        NotBuilt.Yet();
}
