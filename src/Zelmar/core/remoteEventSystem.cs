namespace Zelmar;

public partial class remoteEventSystem : Component
{
}
