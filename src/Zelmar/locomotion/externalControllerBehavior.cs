namespace Zelmar;

public partial class externalControllerBehavior : Component
{
}
