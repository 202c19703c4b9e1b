namespace Zelmar;

/// <summary>Along a narrow path of waypoints. Forward on the stick is the way the character faced when it stepped on.</summary>
public class walkOnBalanceSystem : steeredLineMode
{
    /// <summary>Metres from a waypoint: the next one is taken; the direction is frozen, so that nobody spins round the point.</summary>
    const float passedDistance = 0.3f, nearDistance = 0.4f;

    public float movementSpeed = 5;
    public float turboSpeed = 4;
    public float delayToResumeMovementOnReverseDirection = 0.7f;

    public bool stopMovementIfLastPointReached = true;
    public bool stopMovementIfFirstPointReached = true;
    public bool jumpOnEndStateEnabled = true;
    public Vector3 endOfSurfaceImpulse;

    public bool fallAfterDelayIfNotMoving;
    public float delayToFallIfNotMoving;
    public bool fallAfterDelayIfMoving;
    public float delayToFallIfMoving;

    // ---- state

    public simpleWaypointSystem currentSimpleWaypointSystem;
    public List<Transform> currentWayPoints = new();
    /// <summary>Towards the end of the list.</summary>
    public bool movingOnForwardDirection;
    public bool movingOnBackwardDirection => !movingOnForwardDirection;
    /// <summary>The nearest one at the start.</summary>
    public int currentWaypointIndex;
    public int nextTargetWaypointIndex;
    /// <summary>The beam's wish for a push at its end.</summary>
    public bool jumpOnEndState;

    Vector3 lookDirection, currentTargetDirection;
    float lastTimeReverseMovementDirectionInput, lastTimeMoving, lastTimeNotMoving;
    bool ignoreJumpActive;

    int lastIndex => currentWayPoints.Count - 1;
    Vector3 target => currentWayPoints[nextTargetWaypointIndex].Position;
    protected override bool hasLine => currentWayPoints.Count >= 2 && currentWayPoints[0];

    protected override void getOnOrOff(bool state)
    {
        base.getOnOrOff(state);
        lastTimeReverseMovementDirectionInput = lastTimeMoving = 0;
        lastTimeNotMoving = Time.Now;
        currentTargetDirection = Vector3.Zero;
        if (state) stepOn();
    }

    void stepOn()
    {
        var nearest = getClosestPosition(playerTransform.Position);
        var index = currentWaypointIndex;
        var (before, after) = (currentWayPoints[Math.Max(index - 1, 0)], currentWayPoints[Math.Min(index + 1, lastIndex)]);

        var angle = Maths.Angle(playerTransform.Forward, before.Position - after.Position);
        movingOnForwardDirection = angle > 90;
        Log.WriteIf(showDebugPrint, angle.ToString());
        if (index == 0 || index == lastIndex)
            Log.WriteIf(showDebugPrint, (index == 0 ? "1 " : "2 ") + movingOnForwardDirection + " " + movingOnBackwardDirection);

        var neighbour = index == 0 || index < lastIndex && movingOnForwardDirection ? after : before;
        adjustPlayerToMovementOnStart(getClosestPointToLine(playerTransform.Position, nearest, neighbour.Position));

        movementDirectionMultiplier = movingOnForwardDirection ? 1 : -1;
        nextTargetWaypointIndex = Math.Clamp(index + movementDirectionMultiplier, 0, lastIndex);
        Log.WriteIf(showDebugPrint, nextTargetWaypointIndex.ToString());
    }

    public void adjustPlayerToMovementOnStart(Vector3 position) => place(position, adjustPlayerToMovementSpeed);

    /// <summary>Of the nearest waypoint, whose number is kept in <see cref="currentWaypointIndex"/>.</summary>
    public Vector3 getClosestPosition(Vector3 position)
    {
        (currentWaypointIndex, var closest, var least) = (-1, Vector3.Zero, float.PositiveInfinity);
        for (var i = 0; i < currentWayPoints.Count; i++)
        {
            var distance = Vector3.Distance(position, currentWayPoints[i].Position);
            if (distance < least)
            {
                currentWaypointIndex = i;
                closest = currentWayPoints[i].Position;
                least = distance;
            }
        }
        return closest;
    }

    // ---- every step

    public override void updateControllerBehavior()
    {
        if (!readInput()) return;
        var walks = verticalInput != 0;
        if (walks && verticalInput > 0 != movingOnForwardDirection) turnRound();
        if (losesBalance(walks))
        {
            ignoreJumpActive = true;
            stopMovement();
            return;
        }

        var distance = passWaypoint();
        var turning = isTurningRound();
        if (walks && !turning) moveTowards(target, turboActive ? turboSpeed : movementSpeed);

        var atEnd = chooseLookDirection(distance);
        var angle = Maths.SignedAngle(playerTransform.Forward, Maths.ProjectOnPlane(lookDirection, getCurrentNormal()), getCurrentNormal());
        targetRotation = Maths.Lerp(targetRotation, angle, lookDirectionSpeed * Time.Delta);
        if (MathF.Abs(targetRotation) > 0.1f) playerTransform.Rotate(Vector3.Up, targetRotation * Time.Delta);

        animate(horizontalAnimatorID, turning ? 1 : turboActive ? 2 : walks ? 1 : 0);
        if (atEnd) stopMovement();
    }

    void turnRound()
    {
        movingOnForwardDirection = !movingOnForwardDirection;
        lastTimeReverseMovementDirectionInput = Time.Now;
        takeNextWaypoint();
        Log.WriteIf(showDebugPrint, movingOnForwardDirection ? "moving forward" : "moving backward");
    }

    bool isTurningRound()
    {
        if (Time.Now >= lastTimeReverseMovementDirectionInput + delayToResumeMovementOnReverseDirection)
            lastTimeReverseMovementDirectionInput = 0;
        return lastTimeReverseMovementDirectionInput > 0;
    }

    bool losesBalance(bool walks)
    {
        if (walks) lastTimeMoving = Time.Now;
        else lastTimeNotMoving = Time.Now;
        return walks
            ? fallAfterDelayIfMoving && lastTimeNotMoving > 0 && Time.Now > lastTimeNotMoving + delayToFallIfMoving
            : fallAfterDelayIfNotMoving && lastTimeMoving > 0 && Time.Now > lastTimeMoving + delayToFallIfNotMoving;
    }

    bool headsForEnd => nextTargetWaypointIndex == (movingOnForwardDirection ? lastIndex : 0);

    /// <summary>Tells how far it is to the waypoint that is the target afterwards.</summary>
    float passWaypoint()
    {
        if (Vector3.Distance(playerTransform.Position, target) < passedDistance && !headsForEnd)
        {
            takeNextWaypoint();
            Log.WriteIf(showDebugPrint, nextTargetWaypointIndex.ToString());
            Log.WriteIf(showDebugPrint, movingOnForwardDirection ? "changing to next waypoint" : "changing to previous waypoint");
        }
        return Vector3.Distance(playerTransform.Position, target);
    }

    void takeNextWaypoint()
    {
        nextTargetWaypointIndex = Math.Clamp(nextTargetWaypointIndex + (movingOnForwardDirection ? 1 : -1), 0, lastIndex);
        currentTargetDirection = Vector3.Zero;
    }

    /// <summary>True when the character has just come to an end at which it gets off.</summary>
    bool chooseLookDirection(float distance)
    {
        lookDirection = (target - playerTransform.Position).Normalized;
        if (distance >= nearDistance) return false;
        if (currentTargetDirection != Vector3.Zero)
        {
            lookDirection = currentTargetDirection;
            return false;
        }
        currentTargetDirection = lookDirection;
        return headsForEnd && (movingOnForwardDirection ? stopMovementIfLastPointReached : stopMovementIfFirstPointReached);
    }

    public void stopMovement()
    {
        if (!ignoreJumpActive && jumpOnEndState && jumpOnEndStateEnabled) leaveWith(endOfSurfaceImpulse);
        else setMovementSystemActivestate(false);
        ignoreJumpActive = false;
    }

    // ---- told by the zones

    /// <summary>None leaves the list of points as it is.</summary>
    public void setCurrentWaypoint(simpleWaypointSystem newWaypoint)
    {
        currentSimpleWaypointSystem = newWaypoint;
        if (newWaypoint) currentWayPoints = newWaypoint.wayPoints;
    }

    public void setJumpOnEndState(bool state) => jumpOnEndState = state;
}
