namespace Zelmar;

public partial class ingameMenuPanel : Component
{
}
