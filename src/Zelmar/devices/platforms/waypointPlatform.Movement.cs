namespace Zelmar;

// From point to point. Each run leads to the end of the way, or of the way back. Of that way, "currentPlatformIndex" points lie behind it,
// and "currentPath" are those from where the run began.
public partial class waypointPlatform
{
    const float closeEnough = 0.01f;

    /// <summary>A run has begun and not reached its last point, though it may have been stopped.</summary>
    bool underWay;
    /// <summary>It was told to move, and not to stop: it goes on when it was switched off meanwhile.</summary>
    bool isToMove;

    List<Transform> rest(List<Transform> path) => path[Math.Min(currentPlatformIndex, path.Count)..];

    /// <summary>What is left of the way back are the points passed so far.</summary>
    void turnBack()
    {
        if (!useJustToMovePlatform || !underWay) return;
        currentPlatformIndex = wayPoints.Count - currentPlatformIndex;
    }

    public void checkMovementCoroutine(bool play)
    {
        stopPlatformMovement();
        if (!platformActive) return;
        isToMove = play;
        if (mirrorPlatformMovement && platformToMirror)
        {
            platformToMirror.setMirroringPlatformActiveState(play);
            settingPositionOnMirrorPlatflorm = play;
        }
        if (play) movement = StartRoutine(movePlatform());
    }

    /// <summary>By itself it runs to and fro, or in circles. By order it goes on with its run, or begins the path last ordered.</summary>
    List<Transform> pointsAhead()
    {
        if (!useJustToMovePlatform) currentPath = rest(moveInCircles || movingForward ? forwardPath : inversePath);
        else if (!underWay) currentPlatformIndex = wayPoints.Count - currentPath.Count;
        return [.. currentPath.TakeLast(wayPoints.Count - currentPlatformIndex)];
    }

    IEnumerator movePlatform()
    {
        var ahead = pointsAhead();
        if (ahead.Count == 0)
        {
            if (underWay) finishRun(); // turned back before its first point
            checkMovementCoroutine(false);
            yield break;
        }

        underWay = true;
        foreach (var point in ahead)
        {
            yield return Wait.Seconds(waitTimeBetweenPoints);
            var (place, turn) = (point.Position, point.Rotation);
            currentWaypoint = point;
            while (Vector3.Distance(platformTransform.Position, place) > closeEnough)
            {
                var step = movementSpeed * Time.Delta;
                platformTransform.Position = Maths.MoveTowards(platformTransform.Position, place, step);
                platformTransform.Rotation = Maths.Slerp(platformTransform.Rotation, turn, step);
                yield return null;
            }
            reach(++currentPlatformIndex);
        }
        if (repeatWaypoints) checkMovementCoroutine(true);
    }

    void reach(int pointsReached)
    {
        if (currentPlatformIndex >= wayPoints.Count) finishRun();
        if (!useEventOnWaypointReached) return;
        foreach (var entry in eventOnWaypointReachedList)
            if (entry.waypointToReach == pointsReached) entry.eventOnWaypoint.Invoke();
    }

    void finishRun()
    {
        currentPlatformIndex = 0;
        movingForward = !movingForward;
        underWay = isToMove = false;
    }

    protected override void OnEnable()
    {
        if (isToMove) checkMovementCoroutine(true);
    }

    // ---- two that move alike

    public void setMirroringPlatformActiveState(bool state) => mirroringPlatformActive = state && mirrorPlatformMovement;

    protected override void OnFrame()
    {
        if (!mirrorPlatformMovement) return;
        if (settingPositionOnMirrorPlatflorm) distanceToMirror = Vector3.Distance(originalPlatformPosition, platformTransform.Position);
        if (mirroringPlatformActive && platformToMirror)
            platformTransform.Position = originalPlatformPosition + mirrorMovementDirection * platformToMirror.distanceToMirror;
    }
}
