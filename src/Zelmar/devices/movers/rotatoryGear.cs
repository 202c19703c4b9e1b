namespace Zelmar;

/// <summary>Marks a gear. Sockets and machines know it by this, and a held one can be turned while it is on.</summary>
public class rotatoryGear : Component
{
    public bool rotationEnabled;

    public void setRotationEnabledState(bool state) => rotationEnabled = state;
}
