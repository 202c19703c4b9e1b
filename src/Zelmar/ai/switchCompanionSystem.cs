namespace Zelmar;

public partial class switchCompanionSystem : Component
{
}
