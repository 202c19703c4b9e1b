namespace Zelmar;

public partial class playerHUDManager : Component
{
}
