/*
 * Keeps an idle character moving in a cycle of waiting and walking, advanced by updateWanderState.
 * As soon as the nav mesh follows no target, startWaitingToWander draws a delay; when that has run
 * out, tryToWander looks for a reachable point and sends the character there. Arrival is not
 * reported by anyone: it shows in the nav mesh no longer following a target, which starts the next
 * wait and fires the arrival events. A spotted enemy or a found partner resets the cycle through
 * disableWanderValues.
 */
namespace Zelmar;

/// <summary>Strolling from one random point to the next while there is nothing to do.</summary>
public partial class findObjectivesSystem
{
    public bool wanderEnabled;
    public Vector2 delaySecondsToWanderToRandomPositionRange;
    public Vector2 wanderPositionRange;
    public bool useMaxDistanceToWanderFromInitialPosition;
    public float maxDistanceToWanderFromInitialPosition;
    public bool wanderAlwaysFartherFromInitialPosition;
    /// <summary>The ground for wandering, and for stepping about in a fight.</summary>
    public LayerMask layerMaskToRaycastToWander;

    public bool useCustomMovementSpeedOnWonder;
    public float movementSpeedOnWander;
    public bool useRandomMovementSpeedOnWander;
    public Vector2 randomRangeMovementSpeedOnWander;

    public bool useEventOnWanderPositionReached;
    public EventList eventOnWanderPositionReached = new();
    public bool useEventsOnInterruptWanderState;
    public EventList eventsOnInterruptWanderState = new();
    public bool useEventsOnWanderingInfoListOnPositionReached;
    public List<wanderingInfo> wanderingInfoList = new();

    public bool wanderStatePaused;
    public bool wanderStateActive;

    bool originalWanderEnabled;
    bool waitingToCalculateNextWanderPosition;
    float lastTimeWanderPositionCalculated;
    float currentWaitTimeToCalculateNextWanderPosition;
    /// <summary>
    /// Distance from startPosition to the last accepted point. With
    /// wanderAlwaysFartherFromInitialPosition a nearer point is refused, an equally distant one
    /// accepted.
    /// </summary>
    float lastWanderPositionDistance;
    /// <summary>
    /// True from the moment a point is accepted until arrival or interruption, so the arrival
    /// events fire once for a walk and not after a wait whose tries failed.
    /// </summary>
    bool checkingIfWanderPositionReached;
    wanderingInfo currentWanderingInfo;

    public class wanderingInfo
    {
        public string Name = "";
        public bool isCurrentState;
        public EventList eventOnWanderPositionReached = new();
    }

    void updateWanderState()
    {
        if (!wanderEnabled) return;
        if (onSpotted || partnerFound)
        {
            if (wanderStateActive) disableWanderValues();
            // A partner ends wandering until wanderEnabled is set again; a spotted enemy only
            // resets the current cycle.
            if (partnerFound) wanderEnabled = false;
        }
        else if (!waitingToCalculateNextWanderPosition)
        {
            if (!AINavMeshManager.isFollowingTarget()) startWaitingToWander();
        }
        else if (Time.Now > lastTimeWanderPositionCalculated + currentWaitTimeToCalculateNextWanderPosition)
        {
            // Cleared before the tries: if they all fail, the nav mesh still has no target and the
            // next update starts a new wait instead of trying on every frame.
            waitingToCalculateNextWanderPosition = false;
            for (var tries = 0; tries < mostTries; tries++)
                if (tryToWander()) break;
        }
    }

    bool tryToWander()
    {
        var offset = randomOffset(wanderPositionRange.draw());
        // The limit counts from startPosition, not from where the character stands: with a maximum
        // of 5, an offset of length 8 is shortened to 5.
        var point = useMaxDistanceToWanderFromInitialPosition
            ? startPosition + Maths.ClampLength(offset, maxDistanceToWanderFromInitialPosition)
            : AITransform.Position + offset;
        if (!findGround(point, out var ground)) return false;
        // A point on something with a Body could move away, so a second ray from just under that
        // surface looks for what lies below.
        if (ground.Body && !findGroundBelowLooseObject(ref ground)) return false;

        var distance = Vector3.Distance(ground.Point, startPosition);
        if (wanderAlwaysFartherFromInitialPosition && distance < lastWanderPositionDistance) return false;
        // All refusals come before the fields are written, so a failed try leaves the wander state
        // as it was.
        if (!AINavMeshManager.updateCurrentNavMeshPath(ground.Point)) return false;

        lastWanderPositionDistance = distance;
        walkToPlace(markPosition(above(ground)));
        AINavMeshManager.patrolling = false;
        AINavMeshManager.setFollowingTargetState(true);
        if (!useCustomMovementSpeedOnWonder) AINavMeshManager.disableCustomNavMeshSpeed();
        else if (useRandomMovementSpeedOnWander) AINavMeshManager.enableCustomNavMeshSpeed(randomRangeMovementSpeedOnWander.draw());
        else AINavMeshManager.enableCustomNavMeshSpeed(movementSpeedOnWander);
        return checkingIfWanderPositionReached = true;
    }

    bool findGroundBelowLooseObject(ref RaycastHit ground)
    {
        var inside = ground.Point + Vector3.Down * 0.01f;
        return Physics.Raycast(inside, Vector3.Down, out ground, longDistance, layerMaskToRaycastToWander, hitTriggers: false);
    }

    void startWaitingToWander()
    {
        waitingToCalculateNextWanderPosition = wanderStateActive = true;
        lastTimeWanderPositionCalculated = Time.Now;
        // Drawn anew for each wait: a delay of 3 drawn at time 10 lets the next point be chosen
        // once the time is past 13.
        currentWaitTimeToCalculateNextWanderPosition = delaySecondsToWanderToRandomPositionRange.draw();
        if (!checkingIfWanderPositionReached) return;

        checkingIfWanderPositionReached = false;
        if (useEventOnWanderPositionReached) eventOnWanderPositionReached.Invoke();
        if (!useEventsOnWanderingInfoListOnPositionReached) return;
        currentWanderingInfo ??= wanderingInfoList.FindLast(static info => info.isCurrentState);
        currentWanderingInfo?.eventOnWanderPositionReached.Invoke();
    }

    void disableWanderValues()
    {
        waitingToCalculateNextWanderPosition = checkingIfWanderPositionReached = wanderStateActive = false;
        lastTimeWanderPositionCalculated = Time.Now;
        // pauseAction gets here without testing hasParts, hence the check for the nav mesh.
        if (useCustomMovementSpeedOnWonder && AINavMeshManager) AINavMeshManager.disableCustomNavMeshSpeed();
    }

    public void checkIfInterruptWanderState()
    {
        if (!wanderEnabled) return;
        if (wanderStateActive) disableWanderValues();
        if (useEventsOnInterruptWanderState) eventsOnInterruptWanderState.Invoke();
    }

    public void disableWanderState()
    {
        // Must come before wanderEnabled is cleared, since checkIfInterruptWanderState returns at
        // once when it is false and the interrupt events would be lost.
        checkIfInterruptWanderState();
        wanderEnabled = false;
    }

    public void setWanderEnabledState(bool state) => wanderEnabled = state;

    public void setWanderStatePaused(bool state)
    {
        wanderStatePaused = state;
        Log.Write(state);
    }

    public void setWanderingInfoState(string nameToSearch)
    {
        foreach (var info in wanderingInfoList)
        {
            info.isCurrentState = info.Name == nameToSearch;
            if (info.isCurrentState) currentWanderingInfo = info;
        }
    }
}
