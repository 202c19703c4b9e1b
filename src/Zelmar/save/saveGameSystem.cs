namespace Zelmar;

public partial class saveGameSystem : Component
{
}
