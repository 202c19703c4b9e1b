namespace Zelmar;

/// <summary>Steering round what the navigation mesh doesn't know: other characters, vehicles, loose things.</summary>
public abstract partial class navMeshMover
{
    public bool useDynamicObstacleDetection;
    public LayerMask dynamicObstacleLayer;
    /// <summary>How quickly the way to go follows the way round, per second.</summary>
    public float dynamicAvoidSpeed = 4;

    /// <summary>Of the feelers over its feet. What is lower is not felt.</summary>
    public float dynamicRaycastHeight = 1;
    /// <summary>How much farther up they reach: a wing or a boom is in the way of a head.</summary>
    public float dynamicRaycastReachUp = 0.7f;

    // ---- the feelers' lengths: the first three find an obstacle, the first and the last follow it

    public float dynamicRaycastDistanceForward = 3;
    public float dynamicRaycastDistanceDiagonal = 0.5f;
    public float dynamicRaycastDistanceSides = 1;
    public float dynamicRaycastDistanceAround = 4;

    // ---- degrees to turn aside for an obstacle nearer than 3, 2 and 1 m

    public float minObstacleRotation = 45;
    public float mediumObstacleRotation = 65;
    public float maximumObstacleRotation = 85;

    public bool showDynamicObstacleDebugPrint;

    public bool originalUseDynamicObstacleDetection;
    public bool obstacleDetected;
    public bool moveToRight = true;

    const float farObstacleRotation = 30, feelerRadius = 0.05f, heaviestCharacter = 200;

    /// <summary>Felt last.</summary>
    Body obstacle;
    /// <summary>The move at the moment in which the obstacle was found.</summary>
    Vector3 avoidDirection;
    protected Vector3 newMoveDirection;
    Vector3 currentMoveDirection;
    float obstacleDistance;
    int numberOfObstacleDirectionDetected;

    /// <summary>What stands where the character is going is no obstacle.</summary>
    protected abstract Transform goalObject { get; }

    protected Vector3 avoidObstacles(Vector3 move, bool atFullSpeed, float deltaTime)
    {
        if (move != Vector3.Zero && !obstacleDetected && findsObstacle())
        {
            obstacleDetected = true;
            avoidDirection = move;
        }

        if (move != Vector3.Zero && obstacleDetected) steerRoundObstacle(move);
        else
        {
            newMoveDirection = move;
            if (showDynamicObstacleDebugPrint) Log.Write("no obstacle detected");
        }

        if (atFullSpeed) newMoveDirection = Maths.ClampLength(newMoveDirection, 1);
        return currentMoveDirection = Maths.Lerp(currentMoveDirection, newMoveDirection, deltaTime * dynamicAvoidSpeed);
    }

    /// <summary>After a halt neither the last obstacle nor the last direction counts any more.</summary>
    protected void forgetObstacle()
    {
        obstacleDetected = false;
        currentMoveDirection = Vector3.Zero;
    }

    bool findsObstacle()
    {
        var forward = walker.Forward;
        if (feels(forward, 0, dynamicRaycastDistanceForward, out _))
        {
            if (feels(forward, 60, dynamicRaycastDistanceForward, out _)) moveToRight = false;
            return true;
        }
        return feelsAside(60, dynamicRaycastDistanceDiagonal) || feelsAside(90, dynamicRaycastDistanceSides);

        bool feelsAside(float angle, float length)
        {
            if (!feels(forward, angle, length, out _)) return feels(forward, -angle, length, out _);
            moveToRight = false;
            return true;
        }
    }

    void steerRoundObstacle(Vector3 move)
    {
        numberOfObstacleDirectionDetected = 0;
        obstacleDistance = 3;
        obstacle = null;
        var forward = pathCorners.Count > 0 ? (pathCorners[^1] - walker.Position).Normalized : move;

        var obstacleOnForward = measures(forward, 0, dynamicRaycastDistanceForward);
        measures(forward, 45, dynamicRaycastDistanceAround);
        var obstacleOnLeftForward = measures(forward, -45, dynamicRaycastDistanceAround);
        measures(forward, 90, dynamicRaycastDistanceAround);
        var obstacleOnLeft = measures(forward, -90, dynamicRaycastDistanceAround);
        moveToRight = obstacle && obstacle.Mass > heaviestCharacter ? isLeftOf(forward, obstacle.WorldCentreOfMass)
            : obstacleOnLeft || obstacleOnLeftForward || obstacleOnForward;
        obstacleDetected = numberOfObstacleDirectionDetected > 0;
        if (!obstacleDetected)
        {
            // what the character faces is not in its way; the last direction may be none at all, and it would never turn away from that
            newMoveDirection = move;
            return;
        }

        var angle = obstacleDistance switch
        {
            < 1 => maximumObstacleRotation,
            < 2 => mediumObstacleRotation,
            < 3 => minObstacleRotation,
            _ => farObstacleRotation,
        };
        if (!moveToRight) angle = -angle;
        newMoveDirection = Vector3.Transform(avoidDirection, Maths.AngleAxis(angle, walker.Up));

        if (!showDynamicObstacleDebugPrint) return;
        Log.Write("obstacle detected, moving to the right is " + moveToRight);
        Log.Write("avoid angle is " + angle);
    }

    /// <summary>
    /// A vehicle is passed on that side of its middle on which the character is: so it gets out of the corner of a wing, too.
    /// </summary>
    bool isLeftOf(Vector3 way, Vector3 point) => Vector3.Dot(Vector3.Cross(walker.Up, way), point - walker.Position) < 0;

    bool measures(Vector3 forward, float angle, float length)
    {
        if (!feels(forward, angle, length, out var distance)) return false;
        obstacleDistance = MathF.Min(obstacleDistance, distance);
        numberOfObstacleDirectionDetected++;
        return true;
    }

    bool feels(Vector3 forward, float angle, float length, out float distance)
    {
        var direction = Vector3.Transform(forward, Maths.AngleAxis(angle, walker.Up));
        var from = walker.Position + walker.Up * dynamicRaycastHeight;
        var found = Physics.CapsuleCast(from, from + walker.Up * dynamicRaycastReachUp, feelerRadius, direction, out var hit, length,
            dynamicObstacleLayer, hitTriggers: false);
        distance = hit.Distance;
        if (!found || hit.Collider.Transform.IsBelow(walker) || hit.Collider.Transform.IsBelow(goalObject)) return false;
        obstacle = hit.Body;
        return true;
    }

    public void setUseDynamicObstacleDetectionState(bool state) => useDynamicObstacleDetection = state;
    public void setOriginalUseDynamicObstacleDetection() => useDynamicObstacleDetection = originalUseDynamicObstacleDetection;
    public void setMinObstacleRotation(float newValue) => minObstacleRotation = newValue;
    public void setMediumObstacleRotation(float newValue) => mediumObstacleRotation = newValue;
    public void setMaximumObstacleRotation(float newValue) => maximumObstacleRotation = newValue;
}
