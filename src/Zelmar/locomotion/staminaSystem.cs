namespace Zelmar;

public partial class staminaSystem : Component
{
}
