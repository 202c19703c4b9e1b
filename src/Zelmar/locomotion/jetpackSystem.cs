namespace Zelmar;

public partial class jetpackSystem : externalControllerBehavior
{
}
