namespace Zelmar;

public partial class gravitySystem : gravityObjectManager
{
}
