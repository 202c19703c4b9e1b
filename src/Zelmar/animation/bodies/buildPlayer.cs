namespace Zelmar;

public partial class buildPlayer : Component
{
}
