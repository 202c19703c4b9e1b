namespace Zelmar;

public partial class mapSystem : Component
{
}
