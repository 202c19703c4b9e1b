namespace Zelmar;

public partial class playerCamera : cameraControllerManager
{
}
