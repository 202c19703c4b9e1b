/*
 * takeCapture only calls NotBuilt.Yet and leaves its camera argument unused.
 */
namespace Zelmar;

public partial class cameraCaptureSystem : Component
{
    public void takeCapture(Camera currentCamera) => NotBuilt.Yet();
}
