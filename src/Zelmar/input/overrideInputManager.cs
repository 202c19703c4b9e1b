namespace Zelmar;

public partial class overrideInputManager : Component
{
}
