/*
 * Moves a held thing from frame to frame. updateHeldObject applies the player's turning, measures
 * the way to the hold point, drops a floating thing that is too far off, and then drives it
 * according to the kind chosen at the grab. The zoom methods change holdDistance, either as a
 * distance between two limits or, in fixed position, as an offset around zero. The reset routine
 * writes the same value, so a zoom stops it first.
 */
namespace Zelmar;

/// <summary>Keeping a thing afloat in front of the camera; driving rails, gears and doors.</summary>
public partial class grabObjects
{
    /// <summary>
    /// Degrees the aim may stray from the rail's last aimed angle before the rail starts to move.
    /// </summary>
    const float railDeadAngle = 10;
    const float gearDegreesPerSecond = 150;

    public bool useGrabbedObjectOffsetThirdPerson;
    public Vector3 grabbedObjectOffsetThirdPerson;

    /// <summary>By the player's hand.</summary>
    public bool objectCanBeRotated;
    public float rotateSpeed;

    public bool canUseZoomWhileGrabbed;
    public float zoomSpeed;
    public float maxZoomDistance;
    public float minZoomDistance;

    public bool rotatingObject;

    railMechanism currentRailMechanism;
    float railAngle;
    movableDoor currentMovableDoor;
    ConfigurableJoint currentConfigurableJoint;

    Vector2 lookAxis => playerInput ? playerInput.getPlayerMouseAxis() : Vector2.Zero;

    /// <summary>
    /// Needs a held object, since its transform is read without a test.
    /// </summary>
    void updateHeldObject()
    {
        var held = objectHeld.Transform;
        if (rotatingObject)
        {
            var turn = lookAxis * rotateSpeed * Maths.Deg2Rad;
            held.Rotate(mainCameraTransform.Up, -turn.X, aboutWorldAxis: true);
            held.Rotate(mainCameraTransform.Right, turn.Y, aboutWorldAxis: true);
        }

        var currentHoldTransform = findHoldPoint();
        var distance = Vector3.Distance(held.Position, currentHoldTransform.Position);
        var near = distance <= currentMaxDistanceHeld;
        // Rails, gears and doors stay where they are built, so they count as arrived whatever the
        // distance.
        waitForArrival(near || rail || gear || usingDoor);

        // a character that is carried off before the thing has reached him lets go of it, or it would follow him through everything
        var leftBehind = distance > currentMaxDistanceHeld + maxDistanceGrab;
        // With a held limit of 4 and a grab range of 10, a thing that has arrived is lost beyond
        // 4, and one still on its way beyond 14.
        if (regularObject && (grabbed && !near || leftBehind))
        {
            dropObject();
            return;
        }

        var offset = useGrabbedObjectOffsetThirdPerson && !isFirstPersonActive() ? grabbedObjectOffsetThirdPerson : Vector3.Zero;
        if (regularObject) floatToHoldPoint(currentHoldTransform, offset, turnsToCamera: !rotatingObject);
        if (rail) driveRail(held, currentHoldTransform);
        if (gear) held.Rotate(Vector3.Forward, gearDegreesPerSecond * Time.Delta);
        if (usingDoor && currentMovableDoor && currentConfigurableJoint) swingDoor(held);
        if (smoke && grabZoneTransform) aimTrail();
    }

    /// <summary>It slides after the aim, until the aim is on it again.</summary>
    void driveRail(Transform held, Transform holdPoint)
    {
        var angle = Maths.Angle(held.Forward, mainCameraTransform.Forward);
        // While the ray hits the rail, its angle becomes the new reference. Off the rail, the
        // difference decides: with a reference of 30 and an angle of 42 it is 12, enough for a
        // push in the negative direction; at 36 it is 6 and nothing moves.
        if (aimRay(holdPoint, out var hit) && hit.Collider.SceneObject == objectHeld) railAngle = angle;
        else if (MathF.Abs(angle - railAngle) >= railDeadAngle)
            currentRailMechanism.push(held, MathF.Sign(railAngle - angle) * Time.Delta);
    }

    void swingDoor(Transform held)
    {
        // The mouse's vertical movement turns the door, with its sense given by the joint's axis.
        var angles = held.LocalEulerAngles + held.Up * currentConfigurableJoint.Axis.Y * lookAxis.Y;
        var limits = currentMovableDoor.limitXAxis;
        // Angles above 180 are the swing to the other side. With limits X 90 and Y 270, an angle
        // of 100 becomes 90 and one of 260 becomes 270.
        if (angles.Y > 180) angles.Y = Maths.Clamp(angles.Y, limits.Y, 360);
        else if (angles.Y > 0) angles.Y = Maths.Clamp(angles.Y, 0, limits.X);
        held.LocalRotation = Maths.Slerp(held.LocalRotation, Quaternion.Euler(angles), Time.Delta * currentMovableDoor.rotationSpeed);
    }

    void aimTrail()
    {
        smoke.Transform.LookAt(grabZoneTransform.Position);
        var stream = smoke.GetComponent<ParticleSystem>();
        // The speed grows with the way to go: a distance of 6 gives 3, so at that speed the way
        // takes two seconds.
        if (stream) stream.StartSpeed = Vector3.Distance(smoke.Transform.Position, grabZoneTransform.Position) / 2;
    }

    // ---- nearer and farther

    public void changeGrabbedZoom(int direction)
    {
        // Otherwise a running reset would pull the distance back to zero against the player.
        stopResetFixedGrabedTransformPosition();
        // Zero counts as nearer, like a negative direction. A zoomSpeed of 5 over 0.02 s changes
        // the distance by 0.1.
        holdDistance += (direction > 0 ? 1 : -1) * zoomSpeed * Time.Delta;

        if (!grabInFixedPosition)
        {
            holdDistance = MathF.Max(MathF.Min(holdDistance, maxZoomDistance), minZoomDistance);
            return;
        }

        holdDistance = MathF.Min(holdDistance, currentMaxDistanceHeld);
        // The offset's lower bound. With an original distance of 3, a held limit of 5 and a
        // closest distance of 0.5 it is -1.5, so an offset of -2 is raised to -1.5.
        var closest = orignalHoldDistance - currentMaxDistanceHeld + closestHoldDistanceInFixedPosition;
        if (holdDistance < 0) holdDistance = MathF.Max(holdDistance, closest);
    }

    public void resetFixedGrabedTransformPosition()
    {
        stopResetFixedGrabedTransformPosition();
        if (grabInFixedPosition && fixedGrabedTransform) resetHoldPointCoroutine = StartRoutine(resetHoldPoint());
    }

    /// <summary>First to the middle of the picture, then out of its zoom.</summary>
    IEnumerator resetHoldPoint()
    {
        // Waits for the centring to finish before the distance starts to change.
        yield return centreHoldPoint(zoomSpeed);
        // The length is taken once, before the first step, while holdDistance shrinks inside the
        // loop.
        foreach (var t in progress(MathF.Abs(holdDistance), zoomSpeed))
        {
            holdDistance = Maths.Lerp(holdDistance, 0, t);
            yield return null;
        }
    }
}
