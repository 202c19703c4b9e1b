namespace Zelmar;

public partial class damageScreenSystem : Component
{
}
