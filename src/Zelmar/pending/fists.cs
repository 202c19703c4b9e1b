namespace Zelmar;

public partial class railMechanism : Component
{
    public float displaceRailSpeed;
    public void setUsingRailState(bool state) => NotBuilt.Yet();
}

public partial class rotatoryGear : Component
{
    public bool rotationEnabled;
}

public partial class movableDoor : Component
{
    public Vector2 limitXAxis;
    public float rotationSpeed;
}

public partial class otherPowers
{
    public void useAimMode() => NotBuilt.Yet();
}
