namespace Zelmar;

public partial class flySystem : externalControllerBehavior
{
}
