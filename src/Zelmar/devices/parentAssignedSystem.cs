namespace Zelmar;

/// <summary>Names the object to which things that are put on this one belong.</summary>
public class parentAssignedSystem : Component
{
    public SceneObject parentGameObject;
    public bool parentAssigned;

    public void assignParent(SceneObject newParent)
    {
        parentGameObject = newParent;
        parentAssigned = newParent;
    }

    /// <summary>Its own object, until it is told of another.</summary>
    public SceneObject getAssignedParent()
    {
        if (!parentGameObject) assignParent(SceneObject);
        return parentGameObject;
    }

    public Transform getAssignedParentTransform() => getAssignedParent().Transform;
}
