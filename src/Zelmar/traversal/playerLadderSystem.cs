namespace Zelmar;

public partial class playerLadderSystem : Component
{
}
