namespace Zelmar;

public partial class objectsStatsSystem : Component
{
}
