/*
 * Holds an AI character's movement state and declares the operations that other AI code calls on
 * it, such as AIAroundManager when it releases somebody. The operations here only report their
 * name through NotBuilt.Yet, which logs it once, and leave the fields unchanged.
 */
namespace Zelmar;

/// <summary>Walks an AI character over the navigation mesh.</summary>
public class AINavMesh : Component
{
    public bool partnerLocated;
    public Transform partner;
    public bool followingTarget;
    public Vector3 currentMovementDirection;
    public bool useDynamicObstacleDetection;

    public void pauseAI(bool state) => NotBuilt.Yet();
    public virtual void removeTarget() => NotBuilt.Yet();
    public void setTarget(Transform newTarget) => NotBuilt.Yet();
    public void setTargetType(bool isFriendly, bool isObject) => NotBuilt.Yet();
    public void enableCustomNavMeshSpeed(float newValue) => NotBuilt.Yet();
    public void disableCustomNavMeshSpeed() => NotBuilt.Yet();
    public void enableCustomMinDistance(float newValue) => NotBuilt.Yet();
    public void disableCustomMinDistance() => NotBuilt.Yet();
    public void setOriginalUseDynamicObstacleDetection() => NotBuilt.Yet();
}
