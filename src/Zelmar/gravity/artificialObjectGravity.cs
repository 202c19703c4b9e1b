namespace Zelmar;

/// <summary>Gives one loose body a gravity of its own.</summary>
public partial class artificialObjectGravity : Component
{
    public void setUseCenterPointActiveState(bool state, Transform newCenterPoint) => NotBuilt.Yet();
    public void setGravityForceValue(bool setOriginal, float newValue) => NotBuilt.Yet();
}
