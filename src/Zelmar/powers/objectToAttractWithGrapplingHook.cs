namespace Zelmar;

public partial class objectToAttractWithGrapplingHook : Component
{
}
