namespace Zelmar;

/// <summary>Keeping a thing afloat in front of the camera; driving rails, gears and doors.</summary>
public partial class grabObjects
{
    /// <summary>Seconds from a grab until the thing counts as held.</summary>
    const float reachTime = 0.5f;
    const float railDeadAngle = 10;
    const float gearDegreesPerSecond = 150;

    public float holdDistance = 3;
    public float holdSpeed = 10;
    /// <summary>What falls that far behind is dropped.</summary>
    public float maxDistanceHeld = 4;
    public bool useGrabbedObjectOffsetThirdPerson;
    public Vector3 grabbedObjectOffsetThirdPerson;
    /// <summary>The thing stays where it was grabbed, as the camera sees it.</summary>
    public bool grabInFixedPosition;
    public float closestHoldDistanceInFixedPosition;

    public bool rotateToCameraInFixedPosition;
    public bool rotateToCameraInFreePosition;
    public float rotationSpeed;
    /// <summary>By the player's hand.</summary>
    public bool objectCanBeRotated;
    public float rotateSpeed;

    public bool canUseZoomWhileGrabbed;
    public float zoomSpeed;
    public float maxZoomDistance;
    public float minZoomDistance;

    /// <summary>The thing has arrived: now it can be thrown.</summary>
    public bool grabbed;
    public bool rotatingObject;

    float orignalHoldDistance;
    float currentMaxDistanceHeld;
    float timer;
    Transform fixedGrabedTransform;
    Routine resetHoldPointCoroutine;
    railMechanism currentRailMechanism;
    float railAngle;
    movableDoor currentMovableDoor;
    ConfigurableJoint currentConfigurableJoint;

    Vector2 lookAxis => playerInput ? playerInput.getPlayerMouseAxis() : Vector2.Zero;
    bool viewIsFromTheSide => playerCameraManager && playerCameraManager.is2_5ViewActive();

    void prepareHoldPoint()
    {
        currentMaxDistanceHeld = maxDistanceHeld;
        if (!grabInFixedPosition || !mainCameraTransform) return;

        if (!fixedGrabedTransform) fixedGrabedTransform = new SceneObject("Fixed Grabbed Transform", mainCameraTransform).Transform;
        stopResetFixedGrabedTransformPosition();
        fixedGrabedTransform.SetPositionAndRotation(objectHeld.Transform.Position, mainCameraTransform.Rotation);
        currentMaxDistanceHeld = Vector3.Distance(objectHeld.Transform.Position, mainCameraTransform.Position) + holdDistance;
        holdDistance = 0;
    }

    void updateHeldObject()
    {
        var held = objectHeld.Transform;
        if (rotatingObject)
        {
            var turn = lookAxis * rotateSpeed * Maths.Deg2Rad;
            held.Rotate(mainCameraTransform.Up, -turn.X, aboutWorldAxis: true);
            held.Rotate(mainCameraTransform.Right, turn.Y, aboutWorldAxis: true);
        }

        var currentHoldTransform = mainCameraTransform;
        if (viewIsFromTheSide || playerCameraManager && playerCameraManager.isTopdownViewEnabled())
        {
            currentHoldTransform = playerCameraManager.lookDirectionTransform;
            holdDistance = 0;
        }

        var near = Vector3.Distance(held.Position, currentHoldTransform.Position) <= currentMaxDistanceHeld;
        if (!grabbed)
        {
            timer += Time.Delta;
            grabbed = timer > reachTime && (near || rail || gear || usingDoor || grabInFixedPosition);
        }

        if (regularObject && grabbed && !near)
        {
            dropObject();
            return;
        }

        if (regularObject) floatToHoldPoint(held, currentHoldTransform);
        if (rail) driveRail(held, currentHoldTransform);
        if (gear) held.Rotate(Vector3.Forward, gearDegreesPerSecond * Time.Delta);
        if (usingDoor && currentMovableDoor && currentConfigurableJoint) swingDoor(held);
        if (smoke && grabZoneTransform) aimTrail();
    }

    void floatToHoldPoint(Transform held, Transform holdPoint)
    {
        var isFixed = grabInFixedPosition && fixedGrabedTransform;
        var from = isFixed ? fixedGrabedTransform : holdPoint;
        var distance = isFixed || viewIsFromTheSide ? holdDistance : holdDistance + held.LocalScale.X;

        var nextObjectHeldPosition = from.Position + mainCameraTransform.Forward * distance;
        if (useGrabbedObjectOffsetThirdPerson && !isFirstPersonActive())
            nextObjectHeldPosition += from.TransformDirection(grabbedObjectOffsetThirdPerson);
        objectHeldRigidbody.Velocity = (nextObjectHeldPosition - held.Position) * holdSpeed;

        if (!rotatingObject && (isFixed ? rotateToCameraInFixedPosition : rotateToCameraInFreePosition))
            held.Rotation = Maths.Slerp(held.Rotation, mainCameraTransform.Rotation, Time.Delta * rotationSpeed);
    }

    /// <summary>It slides after the aim, until the aim is on it again.</summary>
    void driveRail(Transform held, Transform holdPoint)
    {
        var angle = Maths.Angle(held.Forward, mainCameraTransform.Forward);
        if (aimRay(holdPoint, out var hit) && hit.Collider.SceneObject == objectHeld) railAngle = angle;
        else if (MathF.Abs(angle - railAngle) >= railDeadAngle)
            held.Position += held.Forward * MathF.Sign(railAngle - angle) * currentRailMechanism.displaceRailSpeed * Time.Delta;
    }

    void swingDoor(Transform held)
    {
        var angles = held.LocalEulerAngles + held.Up * currentConfigurableJoint.Axis.Y * lookAxis.Y;
        var limits = currentMovableDoor.limitXAxis;
        if (angles.Y > 180) angles.Y = Maths.Clamp(angles.Y, limits.Y, 360);
        else if (angles.Y > 0) angles.Y = Maths.Clamp(angles.Y, 0, limits.X);
        held.LocalRotation = Maths.Slerp(held.LocalRotation, Quaternion.Euler(angles), Time.Delta * currentMovableDoor.rotationSpeed);
    }

    void aimTrail()
    {
        smoke.Transform.LookAt(grabZoneTransform.Position);
        var stream = smoke.GetComponent<ParticleSystem>();
        if (stream) stream.StartSpeed = Vector3.Distance(smoke.Transform.Position, grabZoneTransform.Position) / 2;
    }

    // ---- nearer and farther

    public void changeGrabbedZoom(int direction)
    {
        stopResetFixedGrabedTransformPosition();
        holdDistance += (direction > 0 ? 1 : -1) * zoomSpeed * Time.Delta;

        if (!grabInFixedPosition)
        {
            holdDistance = MathF.Max(MathF.Min(holdDistance, maxZoomDistance), minZoomDistance);
            return;
        }

        holdDistance = MathF.Min(holdDistance, currentMaxDistanceHeld);
        var closest = orignalHoldDistance - currentMaxDistanceHeld + closestHoldDistanceInFixedPosition;
        if (holdDistance < 0) holdDistance = MathF.Max(holdDistance, closest);
    }

    public void resetFixedGrabedTransformPosition()
    {
        stopResetFixedGrabedTransformPosition();
        if (grabInFixedPosition && fixedGrabedTransform) resetHoldPointCoroutine = StartRoutine(resetHoldPoint());
    }

    public void stopResetFixedGrabedTransformPosition() => StopRoutine(resetHoldPointCoroutine);

    /// <summary>First to the middle of the picture, then out of its zoom.</summary>
    IEnumerator resetHoldPoint()
    {
        var target = Vector3.Forward * (orignalHoldDistance + currentGrabExtraDistance);
        currentMaxDistanceHeld = MathF.Max(currentMaxDistanceHeld, target.Z + orignalHoldDistance);

        foreach (var t in progress(Vector3.Distance(fixedGrabedTransform.LocalPosition, target), zoomSpeed))
        {
            fixedGrabedTransform.LocalPosition = Maths.Lerp(fixedGrabedTransform.LocalPosition, target, t);
            yield return null;
        }

        foreach (var t in progress(MathF.Abs(holdDistance), zoomSpeed))
        {
            holdDistance = Maths.Lerp(holdDistance, 0, t);
            yield return null;
        }
    }

    /// <summary>Frame by frame up to 1, for that way at that speed. Without either, 1 at once.</summary>
    static IEnumerable<float> progress(float distance, float speed)
    {
        for (var t = 0f; t < 1;)
        {
            t = distance > 0 && speed > 0 ? t + Time.Delta * speed / distance : 1;
            yield return t;
        }
    }
}
