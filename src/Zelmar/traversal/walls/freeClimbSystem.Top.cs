namespace Zelmar;

/// <summary>The top of a wall: over its edge by an action, or on foot where it flattens out.</summary>
public partial class freeClimbSystem
{
    const int edgeScanSteps = 60;
    const float edgeScanStep = 0.04f, edgeScanStart = 0.5f, edgeScanBehind = 0.6f;

    /// <summary>The wall ends where a ray at that height, and of that length, meets nothing.</summary>
    public float checkTopSurfaceRaycastOffset = 1.3f;
    public float checkTopSurfaceRaycastDistance = 2;
    /// <summary>How far the top may be from level, and the wall from upright.</summary>
    public float maxAngleDifferenceOnSurfaceToClimb = 20;
    /// <summary>Of the way over the edge in first person.</summary>
    public float climbSurfaceTopSpeed = 2;
    /// <summary>Is put on the edge, facing the wall, before the event fires.</summary>
    public Transform climbSurfaceActionSystemTransform;
    public eventParameters.eventToCallWithGameObject eventToActivateClimbSurfaceActionSystem = new();
    public string stopClimbToWalkOnSurfaceActionName = "Stop Climb To Walk On Surface";

    bool climbingOnTopInProcess, stopClimbToWalkOnSurfaceActive;

    static bool isGentle(float slope) => slope is > 10 and < 20;

    public void checkIfTopSurfaceReached()
    {
        var (normal, forward, up) = (getCurrentNormal(), playerTransform.Forward, playerTransform.Up);
        if (cast(above(checkTopSurfaceRaycastOffset), forward, checkTopSurfaceRaycastDistance) ||
            !cast(playerTransform.Position, forward, checkTopSurfaceRaycastDistance, out var wall))
        {
            if (!usesProbe) return;
            var touched = climbContactCount < 1 ? contactNormal : mainClimbDetectionCollisionSystem.lastClimbNormal;
            if (isGentle(Maths.Angle(normal, touched))) walkOntoSurface();
            return;
        }
        if (!scanForEdge(ref wall)) return;

        var edge = wall.Point + up * edgeScanStep;
        var topAngle = cast(edge + normal * 0.2f, forward - up, 3.3f, out var top) ? Maths.Angle(normal, top.Normal) : -1;
        if (usesProbe && isGentle(topAngle)) walkOntoSurface();
        else if (canClimbOver(topAngle, Maths.Angle(normal, wall.Normal))) climbOver(edge, wall.Normal);
    }

    /// <summary>Feels its way up the wall, and leaves the highest point of it. False when the wall goes on.</summary>
    bool scanForEdge(ref RaycastHit wall)
    {
        for (var i = 0; i < edgeScanSteps; i++)
        {
            var from = above(edgeScanStart + i * edgeScanStep) - playerTransform.Forward * edgeScanBehind;
            if (!cast(from, playerTransform.Forward, checkTopSurfaceRaycastDistance + edgeScanBehind, out var higher)) return i > 0;
            wall = higher;
        }
        return false;
    }

    /// <param name="topAngle">-1 when there is no top.</param>
    bool canClimbOver(float topAngle, float wallAngle) =>
        topAngle <= maxAngleDifferenceOnSurfaceToClimb && MathF.Abs(wallAngle - 90) <= maxAngleDifferenceOnSurfaceToClimb &&
        (!usesProbe || topAngle is >= 0 and <= 30);

    void climbOver(Vector3 edge, Vector3 wallNormal)
    {
        var place = climbSurfaceActionSystemTransform;
        if (!place) return;
        var parent = mainPlayerController.playerSetAsChildOfParent ? mainPlayerController.currentTemporalPlayerParent : null;
        place.SetParent(parent);
        if (place.GetComponent<actionSystem>() is { } action)
        {
            action.setPlayerParentDuringActionActiveValues(parent, parent);
            action.setUseMovingPlayerToPositionTargetValues(mainPlayerController.firstPersonActive, climbSurfaceTopSpeed, newDelay: 0);
        }

        climbingOnTopInProcess = true;
        stopClimbAndDetectState();
        place.SetPositionAndRotation(edge, Maths.LookRotation(Maths.ProjectOnPlane(-wallNormal, getCurrentNormal()), getCurrentNormal()));
        place.SceneObject.SetActive(true);
        eventToActivateClimbSurfaceActionSystem.Invoke(mainPlayerController.SceneObject);
    }

    void walkOntoSurface()
    {
        stopClimbToWalkOnSurfaceActive = true;
        mainAnimator.CrossFade(stopClimbToWalkOnSurfaceActionName, 0.1f);
        stopClimbAndDetectState();
    }
}
