namespace Zelmar;

/// <summary>A room in which gravity is off, or its own.</summary>
public class zeroGravityRoomSystem : Component
{
}
