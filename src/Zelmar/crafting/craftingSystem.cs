namespace Zelmar;

public partial class craftingSystem : Component
{
}
