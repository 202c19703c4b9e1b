/*
 * Adds its point to a visitor's grapplingHookTargetsSystem when the visitor enters the trigger,
 * and takes it out again when the visitor leaves. Both ways go through targetsOf, which filters
 * the visitor and finds that system.
 */
namespace Zelmar;

/// <summary>A point that a hook can lock on to, for whoever is inside its trigger.</summary>
public class grapplingHookTarget : Component
{
    public bool grapplingHookTargetEnabled = true;
    public List<string> tagsToCheck = new();
    public LayerMask layermaskToCheck;
    public bool useCustomTransformTarget;
    public Transform customTransformTarget;
    public SphereCollider mainSphereCollider;

    /// <summary>
    /// Falls back to its own transform when the custom one is wanted but missing.
    /// </summary>
    public Transform targetTransform => useCustomTransformTarget && customTransformTarget ? customTransformTarget : Transform;

    protected override void OnTriggerEnter(Collider other)
    {
        if (targetsOf(other) is var targets && targets) targets.addNewGrapplingHookTarget(targetTransform);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (targetsOf(other) is var targets && targets) targets.removeNewGrapplingHookTarget(targetTransform);
    }

    /// <summary>
    /// Layer and tag must both match, so an empty tag list admits nobody. A visitor without a
    /// playerComponentsManager gives null, which the callers skip.
    /// </summary>
    grapplingHookTargetsSystem targetsOf(Collider visitor)
    {
        var thing = visitor.SceneObject;
        if (!grapplingHookTargetEnabled || !layermaskToCheck.Has(thing.Layer) || !tagsToCheck.Contains(thing.Tag)) return null;
        return thing.GetComponent<playerComponentsManager>() is var hub && hub ? hub.getGrapplingHookTargetsSystem() : null;
    }
}
