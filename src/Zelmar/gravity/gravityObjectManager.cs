namespace Zelmar;

public partial class gravityObjectManager : Component
{
}
