namespace Zelmar;

/// <summary>Keeping the thing afloat in front of the camera.</summary>
public partial class objectHolder
{
    /// <summary>Seconds from a grab until the thing counts as held.</summary>
    const float reachTime = 0.5f;

    public float holdDistance = 3;
    public float holdSpeed = 10;
    /// <summary>What falls that far behind is dropped.</summary>
    public float maxDistanceHeld = 4;
    /// <summary>The thing stays where it was grabbed, as the camera sees it.</summary>
    public bool grabInFixedPosition;
    public float closestHoldDistanceInFixedPosition;
    public bool rotateToCameraInFixedPosition;
    public bool rotateToCameraInFreePosition;
    public float rotationSpeed;

    /// <summary>The thing has arrived: now it can be thrown.</summary>
    public bool grabbed;

    protected float orignalHoldDistance;
    protected float currentMaxDistanceHeld;
    protected float timer;
    protected Transform fixedGrabedTransform;
    protected Routine resetHoldPointCoroutine;

    bool viewIsFromTheSide => playerCameraManager && playerCameraManager.is2_5ViewActive();

    /// <param name="leash">How far a thing that floats freely may fall behind.</param>
    protected void prepareHoldPoint(float leash)
    {
        currentMaxDistanceHeld = leash;
        if (!grabInFixedPosition || !mainCameraTransform) return;

        if (!fixedGrabedTransform) fixedGrabedTransform = new SceneObject("Fixed Grabbed Transform", mainCameraTransform).Transform;
        stopResetFixedGrabedTransformPosition();
        fixedGrabedTransform.SetPositionAndRotation(objectHeld.Transform.Position, mainCameraTransform.Rotation);
        currentMaxDistanceHeld = Vector3.Distance(objectHeld.Transform.Position, mainCameraTransform.Position) + holdDistance;
        holdDistance = 0;
    }

    /// <summary>Seen from the side or from above, things are held right at the point that is aimed at.</summary>
    protected Transform findHoldPoint()
    {
        if (!viewIsFromTheSide && !(playerCameraManager && playerCameraManager.isTopdownViewEnabled())) return mainCameraTransform;
        holdDistance = 0;
        return playerCameraManager.lookDirectionTransform;
    }

    protected void waitForArrival(bool isThere)
    {
        if (grabbed) return;
        timer += Time.Delta;
        grabbed = timer > reachTime && (isThere || grabInFixedPosition);
    }

    protected void floatToHoldPoint(Transform holdPoint, Vector3 offset, bool turnsToCamera)
    {
        var held = objectHeld.Transform;
        var isFixed = grabInFixedPosition && fixedGrabedTransform;
        var from = isFixed ? fixedGrabedTransform : holdPoint;
        var distance = isFixed || viewIsFromTheSide ? holdDistance : holdDistance + held.LocalScale.X;

        var nextObjectHeldPosition = from.Position + mainCameraTransform.Forward * distance + from.TransformDirection(offset);
        objectHeldRigidbody.Velocity = (nextObjectHeldPosition - held.Position) * holdSpeed;

        if (turnsToCamera && (isFixed ? rotateToCameraInFixedPosition : rotateToCameraInFreePosition))
            held.Rotation = Maths.Slerp(held.Rotation, mainCameraTransform.Rotation, Time.Delta * rotationSpeed);
    }

    public void stopResetFixedGrabedTransformPosition() => StopRoutine(resetHoldPointCoroutine);

    /// <summary>Brings the fixed hold point to the middle of the picture.</summary>
    protected IEnumerator centreHoldPoint(float speed)
    {
        var target = Vector3.Forward * (orignalHoldDistance + currentGrabExtraDistance);
        currentMaxDistanceHeld = MathF.Max(currentMaxDistanceHeld, target.Z + orignalHoldDistance);

        foreach (var t in progress(Vector3.Distance(fixedGrabedTransform.LocalPosition, target), speed))
        {
            fixedGrabedTransform.LocalPosition = Maths.Lerp(fixedGrabedTransform.LocalPosition, target, t);
            yield return null;
        }
    }

    /// <summary>Frame by frame up to 1, for that way at that speed. Without either, 1 at once.</summary>
    protected static IEnumerable<float> progress(float distance, float speed)
    {
        for (var t = 0f; t < 1;)
        {
            t = distance > 0 && speed > 0 ? t + Time.Delta * speed / distance : 1;
            yield return t;
        }
    }
}
