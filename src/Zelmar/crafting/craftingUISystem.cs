namespace Zelmar;

public partial class craftingUISystem : ingameMenuPanel
{
}
