/*
 * On contact with a collider on layerToIgnore, makes physics ignore further collisions between it
 * and mainCollider. If mainCollider is unset, it is looked up on the object itself at the first
 * such contact.
 */
namespace Zelmar;

/// <summary>After its first touch, something of these layers passes through it.</summary>
public class ignoreCollisionHelper : Component
{
    public bool collisionCheckEnabled = true;
    public LayerMask layerToIgnore;
    public Collider mainCollider;
    public bool mainColliderLocated;

    protected override void OnContactEnter(Contact contact)
    {
        if (!collisionCheckEnabled || !contact.Collider || !layerToIgnore.Has(contact.Collider.SceneObject.Layer)) return;
        if (!mainCollider) mainCollider = GetComponent<Collider>();
        mainColliderLocated = mainCollider;
        if (mainColliderLocated) Physics.IgnoreCollision(mainCollider, contact.Collider);
    }
}
