/*
 * Reparents each listed transform to parentTransform when setObjectsParent is called, and can then
 * put it exactly on the parent's origin.
 */
namespace Zelmar;

/// <summary>Hangs a list of objects under another.</summary>
public class setObjectParentSystem : Component
{
    public Transform parentTransform;
    public bool resetChildLocalPosition;
    public List<Transform> childList = new();

    public void setObjectsParent()
    {
        foreach (var child in childList)
        {
            child.SetParent(parentTransform);
            if (resetChildLocalPosition) child.LocalPosition = Vector3.Zero;
        }
    }
}
