namespace Zelmar;

/// <summary>A smooth path through control points.</summary>
public class BezierSpline : Component
{
    public Vector3 GetPoint(float t) => NotBuilt.Yet<Vector3>();
    public int getPointIndex(float t) => NotBuilt.Yet<int>();
    public Vector3 FindNearestPointTo(Vector3 worldPos, float accuracy, int secondPassIterations, float secondPassExtents) => NotBuilt.Yet<Vector3>();
    public void setInitialSplinePoint(Vector3 newPosition) => NotBuilt.Yet();
}
