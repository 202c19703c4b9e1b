namespace Zelmar;

/// <summary>How the two handles of an anchor hold on to each other while a path is edited.</summary>
public enum BezierControlPointMode { Aligned, Free, Mirrored }

/// <summary>
/// A path of cubic curves in its object's frame. From t = 0 to t = 1 every curve gets an equal share, whatever its length.
/// </summary>
public partial class BezierSpline : Component
{
    /// <summary>Anchor, handle, handle, anchor and so on: three for each curve, and one more.</summary>
    public List<Vector3> points = new();
    /// <summary>One for each anchor.</summary>
    public List<BezierControlPointMode> modes = new();
    /// <summary>The first and the last anchor are edited as one. Travelling does not wrap.</summary>
    public bool loop;
    /// <summary>One for each curve: how a traveller is turned on it.</summary>
    public List<Transform> lookDirectionList = new();

    public int CurveCount => (points.Count - 1) / 3;
    public int ControlPointCount => points.Count;

    public Vector3 GetPoint(float t)
    {
        if (CurveCount < 1) return Transform.Position;
        var (i, u) = locate(t);
        return Transform.TransformPoint(GetPoint(points[i], points[i + 1], points[i + 2], points[i + 3], u));
    }

    public Vector3 GetVelocity(float t)
    {
        if (CurveCount < 1) return Vector3.Zero;
        var (i, u) = locate(t);
        return Transform.TransformVector(GetFirstDerivative(points[i], points[i + 1], points[i + 2], points[i + 3], u));
    }

    public Vector3 GetDirection(float t) => GetVelocity(t).Normalized;

    /// <summary>The curve that t falls in; one past the last at the very end.</summary>
    public int getPointIndex(float t) => (int)(Maths.Clamp01(t) * CurveCount);

    public Transform GetLookTransform(float t) =>
        lookDirectionList.Count == 0 ? null : lookDirectionList[Math.Min(getPointIndex(t), lookDirectionList.Count - 1)];

    /// <summary>Local Euler angles.</summary>
    public Vector3 GetLookDirection(float t)
    {
        var look = GetLookTransform(t);
        return look ? look.LocalEulerAngles : Vector3.Zero;
    }

    public void setInitialSplinePoint(Vector3 position)
    {
        if (points.Count > 0) points[0] = Transform.InverseTransformPoint(position);
    }

    public void setFinalSplinePoint(Vector3 position)
    {
        if (points.Count > 0) points[^1] = Transform.InverseTransformPoint(position);
    }

    public float AccuracyToStepSize(float accuracy) => accuracy <= 0 ? 0.2f : Maths.Clamp(1 / accuracy, 0.001f, 0.2f);

    public Vector3 FindNearestPointTo(Vector3 worldPos, float accuracy = 100, int secondPassIterations = 30,
        float secondPassExtents = 0.025f) => FindNearestPointTo(worldPos, out _, accuracy, secondPassIterations, secondPassExtents);

    /// <summary>Scans the path in steps, then narrows a window round the best step. A path without curves gives a t of -1.</summary>
    public Vector3 FindNearestPointTo(Vector3 worldPos, out float normalizedT, float accuracy = 100, int secondPassIterations = 30,
        float secondPassExtents = 0.025f)
    {
        normalizedT = -1;
        if (CurveCount < 1) return Vector3.Zero;

        var least = float.PositiveInfinity;
        var step = AccuracyToStepSize(accuracy);
        for (var t = 0f; t < 1; t += step)
        {
            var distance = distanceAt(t);
            if (distance < least)
            {
                normalizedT = t;
                least = distance;
            }
        }

        var (low, high) = (normalizedT - secondPassExtents, normalizedT + secondPassExtents);
        for (var pass = 0; pass < secondPassIterations; pass++)
        {
            var (left, right) = ((low + normalizedT) / 2, (high + normalizedT) / 2);
            var (toLeft, toRight) = (distanceAt(left), distanceAt(right));
            if (toLeft < least && toLeft < toRight)
            {
                high = normalizedT;
                normalizedT = left;
                least = toLeft;
            }
            else if (toRight < least && toRight < toLeft)
            {
                low = normalizedT;
                normalizedT = right;
                least = toRight;
            }
            else (low, high) = (left, right);
        }
        return GetPoint(normalizedT);

        float distanceAt(float t) => Vector3.DistanceSquared(worldPos, GetPoint(t));
    }

    public static Vector3 GetPoint(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        var u = Maths.Clamp01(t);
        var v = 1 - u;
        return v * v * v * p0 + 3 * v * v * u * p1 + 3 * v * u * u * p2 + u * u * u * p3;
    }

    public static Vector3 GetFirstDerivative(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        var u = Maths.Clamp01(t);
        var v = 1 - u;
        return 3 * v * v * (p1 - p0) + 6 * v * u * (p2 - p1) + 3 * u * u * (p3 - p2);
    }

    (int firstPoint, float alongCurve) locate(float t)
    {
        var along = Maths.Clamp01(t) * CurveCount;
        var curve = Math.Min((int)along, CurveCount - 1);
        return (3 * curve, along - curve);
    }
}
