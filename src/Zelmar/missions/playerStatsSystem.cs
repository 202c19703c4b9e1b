namespace Zelmar;

public partial class playerStatsSystem : Component
{
}
