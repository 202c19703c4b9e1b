namespace Zelmar;

/// <summary>Closed routes of waypoints in a level, and the tools to lay them out.</summary>
public class AIWayPointPatrol : Component
{
    public List<patrolElementInfo> patrolList = new();
    /// <summary>For patrols without a wait of their own.</summary>
    public float waitTimeBetweenPoints;
    public bool movingForward = true;

    /// <summary>From the last waypoint or route to a new one, in the last one's own axes.</summary>
    public Vector3 newWaypointOffset;
    public LayerMask layerMask;
    public float surfaceAdjusmentOffset = 0.1f;

    public class patrolElementInfo
    {
        public string name = "";
        public Transform patrolTransform;
        public List<Transform> wayPoints = new();
    }

    public patrolElementInfo addNewPatrol()
    {
        var number = patrolList.Count + 1;
        var route = new SceneObject("Patrol_" + number, Transform).Transform;
        route.Position = number == 1 ? Transform.Position : placeAfter(patrolList[^1].patrolTransform);
        patrolList.Add(new() { name = "Patrol " + number, patrolTransform = route });
        return patrolList[^1];
    }

    public Transform addNewWayPoint(int index)
    {
        var route = patrolList[index];
        var point = new SceneObject((route.wayPoints.Count + 1).ToString(), route.patrolTransform).Transform;
        point.Position = route.wayPoints.Count == 0 ? route.patrolTransform.Position : placeAfter(route.wayPoints[^1]);
        route.wayPoints.Add(point);
        return point;
    }

    Vector3 placeAfter(Transform last) => last.Position + last.TransformDirection(newWaypointOffset);

    public void removeWaypoint(int patrolIndex, int waypointIndex)
    {
        var points = patrolList[patrolIndex].wayPoints;
        if (points[waypointIndex]) SceneObject.DestroyNow(points[waypointIndex].SceneObject);
        points.RemoveAt(waypointIndex);
    }

    /// <summary>Removes a whole route.</summary>
    public void clearWayPoint(int index)
    {
        if (patrolList[index].patrolTransform) SceneObject.DestroyNow(patrolList[index].patrolTransform.SceneObject);
        patrolList.RemoveAt(index);
    }

    public void clearPatrolList()
    {
        while (patrolList.Count > 0) clearWayPoint(patrolList.Count - 1);
    }

    /// <summary>Drops every waypoint onto the ground below it.</summary>
    public void adjustWayPoints()
    {
        foreach (var point in patrolList.SelectMany(static route => route.wayPoints))
            if (Physics.Raycast(point.Position, -point.Up, out var ground, layerMask: layerMask, hitTriggers: false))
                point.Position = ground.Point + point.Up * surfaceAdjusmentOffset;
    }
}
