namespace Zelmar;

public partial class damageHitReactionSystem : Component
{
}
