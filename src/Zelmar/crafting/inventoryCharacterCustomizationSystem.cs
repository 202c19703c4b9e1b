namespace Zelmar;

public partial class inventoryCharacterCustomizationSystem : Component
{
}
