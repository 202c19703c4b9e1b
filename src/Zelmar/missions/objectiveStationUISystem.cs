namespace Zelmar;

public partial class objectiveStationUISystem : Component
{
}
