using System.Collections;

namespace Zelmar;

/// <summary>Walks an AI character along routes of waypoints while it has nothing else to do.</summary>
public class AIPatrolSystem : Component
{
    public bool paused;
    public float minDistanceToNextPoint = 0.6f;
    public float patrolSpeed = 0.2f;
    public float returnToPatrolSpeed = 1;
    /// <summary>Off: the routes say how long to wait at a waypoint.</summary>
    public bool useGeneralWaitTime = true;
    public float generalWaitTimeBetweenPoints;

    public bool moveBetweenPatrolsInOrder = true;
    public bool changeBetweenPointRandomly = true;
    /// <summary>One waypoint in so many plus one leads to a random one.</summary>
    public int changeRandomlyProbability = 1;
    public bool useTimeToChangeBetweenPointRandomly;
    public float fixedTimeToChangeBetweenPatrols;
    public bool useRandomTimeToChangePatrol;
    public Vector2 randomTimeLimits;

    public AIWayPointPatrol patrolPath;
    public Transform AICharacter;
    public AINavMesh mainAINavmesh;

    public Transform currentWayPoint;
    public int currentPatrolIndex;
    public int currentWaypointIndex;
    public bool returningToPatrol;

    bool patrolAssigned;
    bool settingNextPoint;
    float lastTimeChanged;
    Routine stepRoutine;

    List<AIWayPointPatrol.patrolElementInfo> routes => patrolPath.patrolList;

    protected override void OnStart()
    {
        if (!AICharacter) AICharacter = Transform;
        if (!mainAINavmesh) mainAINavmesh = AICharacter.GetComponent<AINavMesh>();
        if (mainAINavmesh && !mainAINavmesh.anyTargetToReach()) setClosestWayPoint();
    }

    protected override void OnFrame()
    {
        if (paused || !patrolAssigned || settingNextPoint) return;
        if (!AICharacter)
        {
            Enabled = false;
            return;
        }
        // a waypoint that a chase leads over doesn't count as reached
        if (mainAINavmesh.patrollingPaused || !mainAINavmesh.patrolling) return;

        if (Vector3.Distance(AICharacter.Position, currentWayPoint.Position) < minDistanceToNextPoint) reachWaypoint();
        else if (mainAINavmesh.currentTarget != currentWayPoint) setCurrentPatrolTarget(currentWayPoint);

        if (!changeBetweenPointRandomly || !useTimeToChangeBetweenPointRandomly || useRandomTimeToChangePatrol) return;
        if (Time.Now <= lastTimeChanged + fixedTimeToChangeBetweenPatrols) return;
        lastTimeChanged = Time.Now;
        setNextRandomWaypoint();
    }

    void reachWaypoint()
    {
        if (returningToPatrol) mainAINavmesh.setPatrolSpeed(patrolSpeed);
        returningToPatrol = false;
        startStep(randomly: changeBetweenPointRandomly && Chance.Range(0, changeRandomlyProbability + 1) == 0);
    }

    // ---- from one waypoint to the next

    public void setNextWaypoint() => startStep(randomly: false);
    public void setNextRandomWaypoint() => startStep(randomly: true);

    void startStep(bool randomly)
    {
        stopStep();
        if (!mainAINavmesh.patrollingPaused) stepRoutine = StartRoutine(step(randomly));
    }

    void stopStep() => StopRoutine(stepRoutine);

    IEnumerator step(bool randomly)
    {
        mainAINavmesh.removeTarget();
        settingNextPoint = true;
        try
        {
            yield return Wait.Seconds(useGeneralWaitTime ? generalWaitTimeBetweenPoints : patrolPath.waitTimeBetweenPoints);
        }
        finally
        {
            settingNextPoint = false;
        }
        // the character may have found something better to do while it waited
        if (paused || mainAINavmesh.patrollingPaused || !mainAINavmesh.patrolling) yield break;

        if (randomly) chooseRandomWaypoint();
        else chooseNextWaypoint();
        var points = routes[currentPatrolIndex].wayPoints;
        if (currentWaypointIndex < points.Count) setCurrentPatrolTarget(points[currentWaypointIndex]);
    }

    void chooseNextWaypoint()
    {
        if (++currentWaypointIndex < routes[currentPatrolIndex].wayPoints.Count) return;
        currentWaypointIndex = 0;
        if (moveBetweenPatrolsInOrder) currentPatrolIndex = (currentPatrolIndex + 1) % routes.Count;
    }

    void chooseRandomWaypoint()
    {
        currentPatrolIndex = AIChance.indexOtherThan(currentPatrolIndex, routes.Count);
        currentWaypointIndex = AIChance.indexOtherThan(currentWaypointIndex, routes[currentPatrolIndex].wayPoints.Count);
    }

    public void setCurrentPatrolTarget(Transform newTarget)
    {
        currentWayPoint = newTarget;
        mainAINavmesh.setPatrolTarget(newTarget);
        mainAINavmesh.setPatrolState(true);
    }

    // ---- taking it up, and leaving it

    public void setClosestWayPoint()
    {
        if (paused || !patrolPath || !AICharacter) return;
        var closestWaypointTransform = closestWaypoint(AICharacter.Position);
        if (!closestWaypointTransform) return;

        stopStep();
        patrolAssigned = true;
        setCurrentPatrolTarget(closestWaypointTransform);
        mainAINavmesh.setPatrolSpeed(patrolSpeed);
    }

    /// <summary>Of all routes; it becomes the current one.</summary>
    public Transform closestWaypoint(Vector3 currentPosition)
    {
        Transform closest = null;
        for (var route = 0; route < routes.Count; route++)
        {
            var index = AISight.indexOfNearest(routes[route].wayPoints, currentPosition);
            if (index < 0) continue;
            var point = routes[route].wayPoints[index];
            if (closest && Vector3.Distance(point.Position, currentPosition) >= Vector3.Distance(closest.Position, currentPosition))
                continue;
            closest = point;
            currentPatrolIndex = route;
            currentWaypointIndex = index;
        }
        return closest;
    }

    public void setReturningToPatrolState(bool state)
    {
        returningToPatrol = true;
        mainAINavmesh.setPatrolSpeed(returnToPatrolSpeed);
    }

    public void pauseOrPlayPatrol(bool state) => paused = state;
    public bool isPatrolPaused() => paused;

    public void pausePatrolStateOnAI()
    {
        paused = true;
        mainAINavmesh.setPatrolState(false);
    }

    public void resumePatrolStateOnAI()
    {
        paused = false;
        setClosestWayPoint();
    }
}
