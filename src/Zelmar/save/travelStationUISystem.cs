namespace Zelmar;

public partial class travelStationUISystem : Component
{
}
