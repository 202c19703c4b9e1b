namespace Zelmar;

public partial class inventoryManager : inventoryManagerInfo
{
}
