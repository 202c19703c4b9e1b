namespace Zelmar;

/// <summary>Points from a part of a mount to the mount itself.</summary>
public class ZLMRiderSocketSystem : Component
{
    public mainRiderSystem riderSystem;

    public mainRiderSystem getMainRiderSystem() => riderSystem;
}
