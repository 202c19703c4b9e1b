namespace Zelmar;

public partial class paragliderSystem : externalControllerBehavior
{
}
