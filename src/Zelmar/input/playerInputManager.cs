namespace Zelmar;

public partial class playerInputManager : Component
{
}
