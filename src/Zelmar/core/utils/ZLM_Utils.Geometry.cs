namespace Zelmar;

public static partial class ZLM_Utils
{
    /// <summary>Metres per second at which a thrown object covers the straight line to its target.</summary>
    const float throwSpeed = 20;

    public static class swipeDirections
    {
        public static readonly Vector2 up = new(0, 1);
        public static readonly Vector2 down = new(0, -1);
        public static readonly Vector2 right = new(1, 0);
        public static readonly Vector2 left = new(-1, 0);
    }

    /// <summary>One of the four directions; none for a short or a slanting way. Pixels.</summary>
    public static Vector2 getSwipeDirection(Vector2 from, Vector2 to, float minDistance)
    {
        const float straight = 0.906f;
        if (Vector2.Distance(from, to) <= minDistance) return Vector2.Zero;
        var way = (to - from).Normalized;
        foreach (var direction in (ReadOnlySpan<Vector2>)[swipeDirections.up, swipeDirections.down, swipeDirections.left,
            swipeDirections.right])
            if (Vector2.Dot(way, direction) > straight) return direction;
        return Vector2.Zero;
    }

    public static float distance(Vector3 positionA, Vector3 positionB) => Vector3.Distance(positionA, positionB);

    public static float Abs(float f) => MathF.Abs(f);

    /// <summary>Keeps the length between the two; a zero vector stays zero.</summary>
    public static Vector3 ClampMagnitude(Vector3 v, float max, float min)
    {
        var squared = v.LengthSquared();
        if (squared > max * max) return v.Normalized * max;
        return squared < min * min ? v.Normalized * min : v;
    }

    /// <summary>The angle between the two lines, 0 to 90 degrees: opposite directions count as the same.</summary>
    public static float getAngle(Vector3 v1, Vector3 v2) =>
        MathF.Asin(MathF.Min(1, Vector3.Cross(v1.Normalized, v2.Normalized).Length())) * Maths.Rad2Deg;

    /// <summary>
    /// The velocity that throws an object from its origin onto a target. (-1, -1, -1) when there is no target and it
    /// is not to be thrown forward instead.
    /// </summary>
    public static Vector3 getParableSpeed(Vector3 origin, Vector3 target, Vector3 cameraDirection, Transform cameraDirectoinTransform,
        bool objectiveFoundOnRaycast, bool useMaxDistanceWhenNoSurfaceFound, float maxDistanceWhenNoSurfaceFound)
    {
        if (!objectiveFoundOnRaycast)
        {
            if (!useMaxDistanceWhenNoSurfaceFound) return -Vector3.One;
            target = origin + cameraDirection * maxDistanceWhenNoSurfaceFound;
        }

        var way = target - origin;
        var time = way.Length() / throwSpeed;
        if (time == 0) return Vector3.Zero;

        var up = cameraDirectoinTransform.Up;
        var height = Vector3.Dot(way, up);
        var rise = height / time + time * Physics.Gravity.Length() * 0.5f;
        return (way - up * height) / time + up * rise;
    }

    /// <summary>Takes out what has been destroyed; the others keep their order.</summary>
    public static void removeNullGameObjectsFromList(List<SceneObject> listToCheck) => listToCheck.RemoveAll(static entry => !entry);
}
