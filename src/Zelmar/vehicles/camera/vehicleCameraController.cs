namespace Zelmar;

/// <summary>The camera of one vehicle.</summary>
public class vehicleCameraController : cameraControllerManager
{
    public bool cameraPaused;
}
