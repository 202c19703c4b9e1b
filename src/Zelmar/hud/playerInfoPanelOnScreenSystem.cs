namespace Zelmar;

public partial class playerInfoPanelOnScreenSystem : Component
{
}
