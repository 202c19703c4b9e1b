namespace Zelmar;

/// <summary>Lets the player see through what stands between the camera and the character.</summary>
public class setTransparentSurfaces : Component
{
    public void setCheckSurfaceActiveState(bool state) => NotBuilt.Yet();
}
