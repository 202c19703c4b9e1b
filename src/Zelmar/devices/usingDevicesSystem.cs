namespace Zelmar;

public partial class usingDevicesSystem : Component
{
}
