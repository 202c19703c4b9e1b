namespace Zelmar;

/// <summary>A gear that is turned by hand.</summary>
public partial class rotatoryGear : Component
{
    public bool rotationEnabled;
}
