namespace Zelmar;

public partial class inventoryManagerInfo : Component
{
}
