namespace Zelmar;

public partial class overrideElementControlSystem : Component
{
}
