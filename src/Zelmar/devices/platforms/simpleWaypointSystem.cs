namespace Zelmar;

/// <summary>A path: its points, in order.</summary>
public class simpleWaypointSystem : Component
{
    public List<Transform> wayPoints = new();

    public List<Transform> getWayPoints() => wayPoints;
}
