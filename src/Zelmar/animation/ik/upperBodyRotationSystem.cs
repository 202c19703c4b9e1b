namespace Zelmar;

/// <summary>Bends spine and chest towards what the character aims at.</summary>
public class upperBodyRotationSystem : Component
{
}
