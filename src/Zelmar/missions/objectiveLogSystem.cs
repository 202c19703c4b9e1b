namespace Zelmar;

public partial class objectiveLogSystem : Component
{
}
