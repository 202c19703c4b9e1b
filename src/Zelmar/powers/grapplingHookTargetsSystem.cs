namespace Zelmar;

public partial class grapplingHookTargetsSystem : Component
{
}
