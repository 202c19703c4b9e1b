namespace Zelmar;

/// <summary>Something that is pushed along a rail.</summary>
public partial class railMechanism : Component
{
    public float displaceRailSpeed;

    public void setUsingRailState(bool state) => NotBuilt.Yet();
}
