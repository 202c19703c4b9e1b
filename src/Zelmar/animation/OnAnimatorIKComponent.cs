namespace Zelmar;

public partial class OnAnimatorIKComponent : Component
{
}
