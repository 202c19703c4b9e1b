namespace Zelmar;

/// <summary>One shot on its way, until it hits or is spent.</summary>
public class projectileSystem : Component
{
}
