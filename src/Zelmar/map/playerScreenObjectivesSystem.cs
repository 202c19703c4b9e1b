namespace Zelmar;

public partial class playerScreenObjectivesSystem : Component
{
}
