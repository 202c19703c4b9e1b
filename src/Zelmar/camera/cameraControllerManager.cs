namespace Zelmar;

public partial class cameraControllerManager : Component
{
}
