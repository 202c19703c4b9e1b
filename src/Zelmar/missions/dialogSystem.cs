namespace Zelmar;

public partial class dialogSystem : Component
{
}
