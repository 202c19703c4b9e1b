namespace Zelmar;

public partial class oxygenSystem : Component
{
}
