/*
 * Probes with rays while a walk is active and turns gravity towards what they hit. followWalls
 * looks for a wall in front, then lets followsEdge look for a slope or an edge, and calls turnBack
 * only if there is no ground below either. The rays follow the body's own forward and up, so they
 * work alike on floors, walls and ceilings. Gravity system and controller are given the same
 * normal.
 */
namespace Zelmar;

/// <summary>Finding the next surface to run on.</summary>
public partial class gravityWallRunSystem
{
    const float frontReach = 2, edgeReach = 4, belowEdgeReach = 2, airReach = 5;
    const float turnBackSpeed = 2;
    /// <summary>Seconds after a turn back in which no wall is taken, so that the runner is not caught by the one just left.</summary>
    const float probeRest = 1;

    public LayerMask layer;
    public float wallWalkRotationSpeed = 10;
    /// <summary>Also looks down ahead, for slopes and what lies round an edge.</summary>
    public bool useExtraRaycastDetectionOnWallWalkEnabled = true;
    public bool avoidRigidbodiesOnRaycastEnabled;
    public bool rotateToOriginalNormalOnAirEnabled = true;

    bool resetingSurfaceRotationAfterWallWalkActive;
    float probesRestUntil;

    void followWalls()
    {
        // The rest is counted from the end of the turn, not from its start.
        if (resetingSurfaceRotationAfterWallWalkActive)
        {
            if (mainGravitySystem.rotating) return;
            resetingSurfaceRotationAfterWallWalkActive = false;
            probesRestUntil = Time.Now + probeRest;
        }

        if (otherModeHasTheBody) stopWallWalk();
        // stopWallWalk may just have ended the walk, so the flag is read only now.
        if (!wallWalkActive || Time.Now < probesRestUntil) return;

        var body = playerTransform ? playerTransform : Transform;
        var (forward, up) = (body.Forward, body.Up);
        // Starts one unit above the body's position, so the air ray of 5 finds ground down to 4
        // below that position.
        var origin = body.Position + up;
        if (findsSurface(origin, forward, frontReach, out var normal)) runOn(normal);
        else if (!followsEdge(origin, forward, up) && rotateToOriginalNormalOnAirEnabled
            && !Physics.Raycast(origin, -up, airReach, layer, hitTriggers: false))
            turnBack();
    }

    bool followsEdge(Vector3 origin, Vector3 forward, Vector3 up)
    {
        if (!useExtraRaycastDetectionOnWallWalkEnabled || !mainPlayerController.isPlayerOnGround() || mainGravitySystem.rotating)
            return false;
        // With the body standing on flat ground, this slanting ray meets the floor after about
        // 1.41, one unit ahead. That normal is the current one, so nothing changes.
        if (!findsSurface(origin, (forward - up).Normalized, edgeReach, out var normal) || isFloor(normal)) return false;

        // The ray straight down from one unit ahead decides if it finds something other than the
        // floor. Otherwise the slanting ray's normal is taken.
        runOn(findsSurface(origin + forward, -up, belowEdgeReach, out var below) && !isFloor(below) ? below : normal);
        return true;
    }

    bool isFloor(Vector3 normal) => Maths.Same(normal, mainGravitySystem.currentNormal);

    /// <summary>
    /// The normal counts only if this returns true. The nearest hit decides, so a rejected body
    /// also hides the wall behind it.
    /// </summary>
    bool findsSurface(Vector3 origin, Vector3 direction, float reach, out Vector3 normal)
    {
        var found = Physics.Raycast(origin, direction, out var hit, reach, layer, hitTriggers: false);
        normal = hit.Normal;
        return found && !(avoidRigidbodiesOnRaycastEnabled && hit.Body);
    }

    void runOn(Vector3 normal)
    {
        mainGravitySystem.checkRotateToSurfaceWithoutParent(normal, wallWalkRotationSpeed);
        mainPlayerController.setCurrentNormalCharacter(normal);
    }

    void turnBack()
    {
        mainPlayerController.setCurrentNormalCharacter(originalNormal);
        // Without a turn to wait for, the flag stays unset, and followWalls does not begin another
        // rest.
        if (Maths.Same(mainGravitySystem.currentRotatingNormal, originalNormal)) return;
        mainGravitySystem.checkRotateToSurface(originalNormal, turnBackSpeed);
        resetingSurfaceRotationAfterWallWalkActive = true;
    }
}
