namespace Zelmar;

/// <summary>The power that flies a character to the surface of its choice.</summary>
public partial class gravitySystem
{
    public bool gravityPowerEnabled;
    public SceneObject arrow;

    /// <summary>From the power's start until the landing.</summary>
    public bool powerActivated;
    public bool searchingSurface, searchingNewSurfaceBelow, searchAround;
    public bool choosingDirection, lifting, hovering, turning, accelerating;

    public void setGravityArrow(SceneObject newArrow) => arrow = newArrow;
    public void setHoverState(bool state) => hovering = state;

    public void deactivateGravityPower() => NotBuilt.Yet();
    public void stopGravityPower() => NotBuilt.Yet();
    public void changeCameraView(bool state) => NotBuilt.Yet();
}
