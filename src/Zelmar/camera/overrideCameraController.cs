namespace Zelmar;

/// <summary>The camera that orbits a remotely controlled object.</summary>
public class overrideCameraController : Component
{
}
