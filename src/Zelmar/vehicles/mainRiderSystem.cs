namespace Zelmar;

/// <summary>Everything that can be ridden or driven has seats.</summary>
public class mainRiderSystem : Component
{
}
