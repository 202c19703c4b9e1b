/*
 * Offers the switches and calls with which other code steers a player over the nav mesh: a point
 * to walk to, and a speed and a minimum distance that can be set and taken back. Each method only
 * calls NotBuilt.Yet(), so the fields change solely from outside.
 */
namespace Zelmar;

/// <summary>Lets a player walk by pointing at the ground.</summary>
public class playerNavMeshSystem : Component
{
    public bool playerNavMeshEnabled;
    public bool usingPlayerNavmeshExternally;
    public bool showCursorPaused;
    public bool followingTarget;
    public Vector3 currentMovementDirection;
    public bool useDynamicObstacleDetection;

    public void setPlayerNavMeshEnabledState(bool state) => NotBuilt.Yet();
    public void checkRaycastPositionWithVector3(Vector3 raycastPosition) => NotBuilt.Yet();
    public void enableCustomNavMeshSpeed(float newValue) => NotBuilt.Yet();
    public void disableCustomNavMeshSpeed() => NotBuilt.Yet();
    public void enableCustomMinDistance(float newValue) => NotBuilt.Yet();
    public void disableCustomMinDistance() => NotBuilt.Yet();
    public void setOriginalUseDynamicObstacleDetection() => NotBuilt.Yet();
}
