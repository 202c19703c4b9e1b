/*
 * Keeps the references for cutting a character: the surface component, the object, an alternate
 * prefab, the infill material and the severable transforms.
 */
namespace Zelmar;

/// <summary>What of a character can be cut.</summary>
public partial class simpleSliceSystem : Component
{
    public surfaceToSlice mainSurfaceToSlice;
    public SceneObject objectToSlice;
    public SceneObject alternatePrefab;
    public Material infillMaterial;
    public List<Transform> severables = new();

    public void searchBodyParts() => NotBuilt.Yet();
    public void setTagOnBodyParts(string newTag) => NotBuilt.Yet();
}
