namespace Zelmar;

public partial class inventoryWeightManager : Component
{
}
