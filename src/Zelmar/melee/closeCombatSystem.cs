namespace Zelmar;

public partial class closeCombatSystem : Component
{
}
