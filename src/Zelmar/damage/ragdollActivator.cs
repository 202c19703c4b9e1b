namespace Zelmar;

public partial class ragdollActivator : Component
{
}
