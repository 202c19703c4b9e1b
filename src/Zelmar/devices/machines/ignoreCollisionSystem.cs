/*
 * Makes physics ignore collisions between a given collider and either mainCollider or the
 * colliders of the list; nothing here turns them on again.
 */
namespace Zelmar;

/// <summary>Lets something pass through it.</summary>
public class ignoreCollisionSystem : Component
{
    public bool ignoreCollisionEnabled = true;
    /// <summary>All of the list, instead of the one.</summary>
    public bool useColliderList;
    public List<Collider> colliderList = new();
    public Collider mainCollider;

    public void activateIgnoreCollision(Collider colliderToIgnore)
    {
        if (!ignoreCollisionEnabled || !colliderToIgnore) return;
        if (!useColliderList)
        {
            if (mainCollider) Physics.IgnoreCollision(colliderToIgnore, mainCollider);
            return;
        }
        // Empty or destroyed slots are skipped, so the remaining ones still take effect.
        foreach (var own in colliderList)
            if (own) Physics.IgnoreCollision(colliderToIgnore, own);
    }
}
