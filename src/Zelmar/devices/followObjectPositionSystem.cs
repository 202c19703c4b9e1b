namespace Zelmar;

/// <summary>Stays where another object is.</summary>
public class followObjectPositionSystem : Component
{
    public Transform objectToFollow;
}
