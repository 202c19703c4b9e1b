namespace Zelmar;

public partial class remotePlayerNavmeshOverride : Component
{
}
