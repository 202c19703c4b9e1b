namespace Zelmar;

/// <summary>A room in which gravity is off, or its own.</summary>
public partial class zeroGravityRoomSystem : Component
{
}
