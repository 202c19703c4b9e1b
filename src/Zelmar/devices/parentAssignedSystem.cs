namespace Zelmar;

/// <summary>Names the object to which things that are put on this one belong.</summary>
public class parentAssignedSystem : Component
{
    public SceneObject getAssignedParent() => NotBuilt.Yet(SceneObject);
    public Transform getAssignedParentTransform() => NotBuilt.Yet(Transform);
}
