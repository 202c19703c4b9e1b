namespace Zelmar;

public partial class playerStatesManager : Component
{
}
