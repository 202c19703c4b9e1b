namespace Zelmar;

/// <summary>Copies another object's pose in every frame.</summary>
public partial class followObjectPositionUpdateSystem : Component
{
    public Transform objectToFollow;
}
