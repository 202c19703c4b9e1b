namespace Zelmar;

// For the code that furnishes a level. A new point appears ahead of another; the caller moves it to its place.
public partial class hoverBoardWayPoints
{
    /// <summary>
    /// What a new point is a copy of. Its first child looks along the rail, and holds the capsule and the mesh of one metre of it.
    /// Without a template a point has only its direction.
    /// </summary>
    public SceneObject wayPointElement;

    // ---- for points from a template; metres

    public float triggerRadius = 1;
    /// <summary>Of the mesh, above the direction.</summary>
    public float railsOffset;
    /// <summary>A share of the way to the next point, by which the pieces overlap.</summary>
    public float extraScale;

    public wayPointsInfo addNewWayPoint() => insert(wayPoints.Count);

    /// <summary>The new one follows that one.</summary>
    public wayPointsInfo addNewWayPointAtIndex(int index)
    {
        var point = insert(index + 1);
        renameAllWaypoints();
        return point;
    }

    public void removeWaypoint(int index)
    {
        if (wayPoints[index].wayPoint) SceneObject.DestroyNow(wayPoints[index].wayPoint.SceneObject);
        wayPoints.RemoveAt(index);
    }

    public void renameAllWaypoints()
    {
        foreach (var (place, point) in wayPoints.Index())
        {
            if (!point.wayPoint) continue;
            point.Name = $"{place + 1}";
            point.wayPoint.Name = $"{place + 1:000}";
            point.wayPoint.SetAsLastSibling();
        }
    }

    /// <summary>When all points stand where they belong: each looks at the next, and its rail reaches that far.</summary>
    public void layOut()
    {
        for (var i = 0; i < wayPoints.Count && wayPoints.Count > 1; i++)
        {
            var (point, isLast) = (wayPoints[i], i == wayPoints.Count - 1);
            var (from, to) = isLast ? (i - 1, i) : (i, i + 1);
            var way = wayPoints[to].wayPoint.Position - wayPoints[from].wayPoint.Position;
            point.direction.Rotation = Maths.LookRotation(way, Vector3.Up);
            if (!wayPointElement) continue;
            point.direction.LocalScale = new(1, 1, isLast ? 1 : way.Length() * (1 + extraScale));
            if (point.trigger) point.trigger.Radius = triggerRadius;
            if (point.railMesh) point.railMesh.Transform.LocalPosition = point.railMesh.Transform.LocalPosition with { Y = railsOffset };
        }
    }

    wayPointsInfo insert(int place)
    {
        var point = wayPointElement
            ? SceneObject.Instantiate(wayPointElement, Transform).Transform
            : new SceneObject("", Transform).Transform;
        if (!wayPointElement) _ = new SceneObject("Direction", point);
        var mesh = point.GetComponentInChildren<MeshRenderer>();
        var added = new wayPointsInfo
        {
            Name = $"{place + 1}",
            wayPoint = point,
            direction = point.GetChild(0),
            trigger = point.GetComponentInChildren<CapsuleCollider>(),
            railMesh = mesh ? mesh.SceneObject : null,
        };
        point.Name = $"{place + 1:000}";
        if (place > 0)
        {
            var before = wayPoints[place - 1].direction;
            point.SetPositionAndRotation(before.Position + before.Forward, before.Rotation);
        }
        wayPoints.Insert(place, added);
        return added;
    }
}
