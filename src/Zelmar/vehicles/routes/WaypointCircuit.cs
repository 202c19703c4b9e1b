namespace Zelmar;

/// <summary>A closed route through waypoints. It is measured once: waypoints that move later do not move it.</summary>
public class WaypointCircuit : Component
{
    public List<Transform> waypointList = new();
    /// <summary>A curve through them, in place of straight lines.</summary>
    public bool smoothRoute = true;

    public readonly record struct RoutePoint(Vector3 position, Vector3 direction);

    /// <summary>One more than there are waypoints: the last is the first again, after a whole lap.</summary>
    Vector3[] points = [];
    float[] distances = [];

    public float Length { get; set; }

    protected override void OnCreate() => CachePositionsAndDistances();

    /// <summary>Of the waypoints that there still are.</summary>
    Vector3[] placesNow() => [.. waypointList.Where(static waypoint => waypoint).Select(static waypoint => waypoint.Position)];

    public void CachePositionsAndDistances()
    {
        var places = placesNow();
        points = places.Length == 0 ? [] : [.. places, places[0]];
        distances = new float[points.Length];
        for (var i = 1; i < points.Length; i++) distances[i] = distances[i - 1] + Vector3.Distance(points[i - 1], points[i]);
        Length = distances.LastOrDefault();
    }

    /// <summary>So far along the route, in any lap. Without a length it is its one point, or the place of the circuit.</summary>
    public Vector3 GetRoutePosition(float dist)
    {
        if (points.Length < 3 && points.Length - 1 < waypointList.Count) CachePositionsAndDistances();
        if (Length <= 0 || points.Length < 3) return points.Length > 0 ? points[0] : Transform.Position;

        var numPoints = points.Length - 1;
        dist = Maths.Repeat(dist, Length);
        var next = 1;
        while (next < numPoints && distances[next] < dist) next++;
        var share = Maths.InverseLerp(distances[next - 1], distances[next], dist);
        return smoothRoute
            ? CatmullRom(points[(next - 2 + numPoints) % numPoints], points[next - 1], points[next], points[(next + 1) % numPoints], share)
            : Maths.Lerp(points[next - 1], points[next], share);
    }

    public RoutePoint GetRoutePoint(float dist)
    {
        var position = GetRoutePosition(dist);
        return new(position, (GetRoutePosition(dist + 0.1f) - position).Normalized);
    }

    public static Vector3 CatmullRom(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t) =>
        0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * (t * t) + (-p0 + 3 * p1 - 3 * p2 + p3) * (t * t * t));

    /// <summary>How far along one starts from there: at the waypoint before the nearest. -1 without waypoints.</summary>
    public float getProgressValue(Vector3 position)
    {
        var places = placesNow();
        if (places.Length == 0) return -1;
        var nearest = Array.IndexOf(places, getClosestPosition(position));
        if (nearest == 0) return Vector3.Distance(position, places[0]);
        var progress = 0f;
        for (var i = 1; i < nearest; i++) progress += Vector3.Distance(places[i - 1], places[i]);
        return progress;
    }

    /// <summary>Of a waypoint; without any it is the origin.</summary>
    public Vector3 getClosestPosition(Vector3 position) =>
        placesNow().DefaultIfEmpty().MinBy(place => Vector3.Distance(place, position));

    // ---- laying it out

    /// <summary>A step ahead of the last one.</summary>
    public Transform addNewWayPoint()
    {
        var waypoint = new SceneObject((waypointList.Count + 1).ToString(), Transform).Transform;
        if (waypointList.Count > 0) waypoint.Position = waypointList[^1].Position + waypointList[^1].Forward;
        waypointList.Add(waypoint);
        return waypoint;
    }

    /// <summary>After that one, and to its right.</summary>
    public Transform addNewWayPointAtIndex(int index)
    {
        var waypoint = addNewWayPoint();
        waypoint.Position = waypointList[index].Position + waypointList[index].Right * 3;
        waypointList.RemoveAt(waypointList.Count - 1);
        waypointList.Insert(index + 1, waypoint);
        return waypoint;
    }

    public void renameWaypoints()
    {
        for (var i = 0; i < waypointList.Count; i++)
        {
            waypointList[i].Name = (i + 1).ToString();
            waypointList[i].SetParent(Transform);
            waypointList[i].SetAsLastSibling();
        }
    }
}
