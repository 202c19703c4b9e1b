namespace Zelmar;

/// <summary>A door that is swung by hand.</summary>
public partial class movableDoor : Component
{
    public Vector2 limitXAxis;
    public float rotationSpeed;
}
