/*
 * Casts a ray along raycastDirection at each activePlacement call and moves mainTransform to what
 * it hits; on a miss the object stays put.
 */
namespace Zelmar;

/// <summary>Puts an object on the surface ahead, looking out of it.</summary>
public class simpleRaycastPlacementDetector : Component
{
    const float offSurface = 0.1f;

    public LayerMask raycastLayermask;
    public bool placementEnabled = true;
    public float raycastDistance = 2;
    public Transform raycastDirection;
    public Transform mainTransform;
    public RaycastHit hit;

    public void activePlacement()
    {
        if (!placementEnabled || !Physics.Raycast(raycastDirection.Position, raycastDirection.Forward, out hit, raycastDistance,
            raycastLayermask)) return;
        // A floor hit at height 0 puts the object at 0.1.
        mainTransform.SetPositionAndRotation(hit.Point + hit.Normal * offSurface, Maths.LookRotation(hit.Normal));
    }
}
