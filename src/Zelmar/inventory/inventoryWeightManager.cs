namespace Zelmar;

/// <summary>How much a character can carry.</summary>
public class inventoryWeightManager : Component
{
    public void increaseInventoryBagWeight(float newValue) => NotBuilt.Yet();
}
