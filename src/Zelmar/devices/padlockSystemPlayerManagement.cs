namespace Zelmar;

public partial class padlockSystemPlayerManagement : Component
{
}
