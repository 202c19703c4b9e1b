namespace Zelmar;

public partial class showGameInfoHud : Component
{
}
