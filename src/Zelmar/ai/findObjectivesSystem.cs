namespace Zelmar;

public partial class findObjectivesSystem : Component
{
}
