namespace Zelmar;

public partial class bodyMountPointsSystem : Component
{
}
