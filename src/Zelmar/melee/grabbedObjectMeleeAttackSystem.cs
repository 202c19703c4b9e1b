namespace Zelmar;

public partial class grabbedObjectMeleeAttackSystem : Component
{
}
