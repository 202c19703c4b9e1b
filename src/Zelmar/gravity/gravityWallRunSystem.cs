namespace Zelmar;

public partial class gravityWallRunSystem : Component
{
}
