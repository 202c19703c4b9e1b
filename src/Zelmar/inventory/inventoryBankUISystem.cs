namespace Zelmar;

public partial class inventoryBankUISystem : Component
{
}
