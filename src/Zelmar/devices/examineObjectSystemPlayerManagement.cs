namespace Zelmar;

public partial class examineObjectSystemPlayerManagement : Component
{
}
