namespace Zelmar;

/// <summary>Says what the ground it lies on is made of.</summary>
public class footStepSurfaceSystem : Component
{
    public string surfaceName = "";

    public string getSurfaceName() => surfaceName;
}
