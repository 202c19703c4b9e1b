/*
 * Takes a collider to ignore and passes straight to NotBuilt.Yet.
 */
namespace Zelmar;

public class ignoreCollisionSystem : Component
{
    public void activateIgnoreCollision(Collider colliderToIgnore) => NotBuilt.Yet();
}
