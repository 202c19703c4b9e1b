namespace Zelmar;

/// <summary>Something too heavy to lift, which a character pushes and pulls over the ground.</summary>
public class dragObjectSystem : Component
{
    /// <summary>Metres along each axis by which the character may move before the object follows.</summary>
    const float slack = 0.1f;
    const float arrivalDistance = 0.01f, placingOvertime = 1;

    public float distanceToPlayer;
    public float dragObjectSpeed = 36;
    public float adjustObjectPositionSpeed = 5;
    /// <summary>How far ahead of the object, the way the character wants to go, the obstacle trigger is held.</summary>
    public float checkObstacleRaycastDistance;
    public float minDistanceToDropObject = 1;
    /// <summary>In every physics step in which the character is that far from where it took hold.</summary>
    public EventList eventOnFarFromObject = new();
    public bool showDebugPrint;

    public Body mainRigidbody;
    public Transform mainTransform;
    /// <summary>Below the object: marks where the character took hold.</summary>
    public Transform playerDragPosition;
    public Transform rightIKHandPosition, leftIKHandPosition;
    public Collider obstacleTrigger;

    public bool objectGrabbed;
    public bool adjustingObjectPosition => placingCoroutine is { IsRunning: true };
    public bool obstacleFound;
    public float playerDistance;
    public Transform currentPlayerTransform;

    playerInputManager playerInput;
    /// <summary>The object's yaw, seen from the character.</summary>
    float extraAngle;
    Routine placingCoroutine, updateCoroutine;

    public void setCurrentPlayer(SceneObject player)
    {
        currentPlayerTransform = player.Transform;
        playerInput = player.GetComponent<playerInputManager>();
    }

    public void grabObject()
    {
        if (!currentPlayerTransform || !mainRigidbody) return;
        if (!mainTransform) mainTransform = Transform;
        dropObject();
        placingCoroutine = StartRoutine(translateObjectToGrabPosition());
        objectGrabbed = true;
        updateCoroutine = StartRoutine(follow());
    }

    public void dropObject()
    {
        objectGrabbed = false;
        stopTranslateObjectToGrabPosition();
        stopUpdateCoroutine();
    }

    public void stopTranslateObjectToGrabPosition() => StopRoutine(placingCoroutine);
    public void stopUpdateCoroutine() => StopRoutine(updateCoroutine);
    public void setObstacleFoundState(bool state) => obstacleFound = mainRigidbody.IsKinematic = state;

    Vector3 holdPoint()
    {
        var ahead = currentPlayerTransform.Position + currentPlayerTransform.Forward * distanceToPlayer;
        var point = ahead + Vector3.Clamp(mainRigidbody.Position - ahead, new(-slack), new(slack));
        return point with { Y = mainTransform.Position.Y };
    }

    /// <summary>To the nearest quarter turn. Exactly between two it stays.</summary>
    static float snapped(float angle) => MathF.CopySign(MathF.Abs(angle) switch
    {
        < 45 => 0,
        > 45 and < 135 => 90,
        > 135 => 180,
        var between => between,
    }, angle);

    IEnumerator translateObjectToGrabPosition()
    {
        var objectDirection = mainTransform.Position - currentPlayerTransform.Position;
        var pace = adjustObjectPositionSpeed > 0 ? objectDirection.Length() / adjustObjectPositionSpeed : 0;
        var objectPosition = holdPoint();

        var angle = Maths.SignedAngle(objectDirection with { Y = 0 }, mainTransform.Forward, Vector3.Up);
        extraAngle = snapped(angle);
        var objectRotation = Quaternion.Euler(currentPlayerTransform.EulerAngles + mainTransform.Up * extraAngle);
        if (showDebugPrint) Log.Write($"{objectDirection} {angle} {extraAngle}");

        var arrived = false;
        for (var timer = Time.Delta; !arrived; timer += Time.Delta)
        {
            mainTransform.SetPositionAndRotation(Maths.Lerp(mainTransform.Position, objectPosition, timer * pace),
                Maths.Slerp(mainTransform.Rotation, objectRotation, timer * pace));
            arrived = Vector3.Distance(mainTransform.Position, objectPosition) < arrivalDistance || timer > pace + placingOvertime;
            yield return null;
        }

        if (playerDragPosition && currentPlayerTransform) playerDragPosition.Position = currentPlayerTransform.Position;
    }

    IEnumerator follow()
    {
        while (objectGrabbed && currentPlayerTransform)
        {
            if (!adjustingObjectPosition) dragAlong();
            yield return Wait.PhysicsStep;
        }
    }

    void dragAlong()
    {
        var axisValues = playerInput ? playerInput.getPlayerMovementAxis() : Vector2.Zero;
        var way = currentPlayerTransform.TransformDirection(new(axisValues.X, 0, axisValues.Y)).Normalized;
        if (obstacleTrigger) obstacleTrigger.Transform.Position = mainTransform.Position + way * checkObstacleRaycastDistance;

        // a kinematic body would be carried right through what is in its way
        if (!obstacleFound)
        {
            mainRigidbody.Position = Maths.Lerp(mainRigidbody.Position, holdPoint(), dragObjectSpeed * Time.Delta);
            mainTransform.EulerAngles = mainTransform.EulerAngles with { Y = currentPlayerTransform.EulerAngles.Y + extraAngle };
        }

        playerDistance = playerDragPosition ? Vector3.Distance(playerDragPosition.Position, currentPlayerTransform.Position) : 0;
        if (playerDistance >= minDistanceToDropObject) eventOnFarFromObject.Invoke();
    }
}
