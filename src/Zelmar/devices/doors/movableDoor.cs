namespace Zelmar;

/// <summary>A door that is swung by hand: whoever grabs it asks here how far and how fast.</summary>
public class movableDoor : Component
{
    public float rotationSpeed;
    public Vector3 doorAxis;
    /// <summary>The greatest angle to one side and, from 360 down, to the other.</summary>
    public Vector2 limitXAxis;
    public Vector2 limitYAxis, limitZAxis;
}
