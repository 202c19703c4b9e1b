namespace Zelmar;

/// <summary>
/// Something that can only be pushed along a rail. At one point it is parked, at another it engages for good, and each time it is
/// taken out of the hands that push it.
/// </summary>
public class railMechanism : Component
{
    const float reached = 0.05f, arrived = 0.01f;

    public bool checkIfFinalPositionReached = true;
    public bool usePositionToMoveOnFinal;
    public bool resetToInitialPositionOndrop;
    /// <summary>Metres per second of the way home.</summary>
    public float resetToInitialPositionSpeed;
    /// <summary>Of whoever pushes it.</summary>
    public float displaceRailSpeed = 1;
    /// <summary>Of the way to where it parks or rests.</summary>
    public float movementSpeed = 2;
    public float multiplierValue = 1;
    /// <summary>Off: at its end it is parked, too.</summary>
    public bool mechanismCanBeEngaged = true;

    public Transform objectOnRail;
    public Transform stopPosition, positionToMoveOnStop;
    public Transform finalPosition, positionToMoveOnFinal;
    public Transform initialPositionTransform;

    /// <summary>They follow the way it has gone.</summary>
    public bool moveObjectsWhileRailIsMoving;
    public List<Transform> objectsToMoveList = new();

    public EventList eventOnMechanismConnected = new(), eventOnMechanismStopped = new();
    public bool useEventOnUsingRail;
    public EventList eventOnUsingRail = new();
    public bool useEventOnDropRail;
    public EventList eventOnDropRail = new();

    // ---- state

    public bool activated, usingRail;
    public Vector3 initPos;
    public float distanceToFinalPosition, distanceToPositionToMoveOnFinal;
    public float currentDistanceToStopPosition, currentDistanceToFinalPosition, currentDistanceToPositionToMoveOnFinal;
    public float currentTimer;
    public float originalMultiplierValue = 1;
    public grabbedObjectState currentGrabbedObject;

    Routine movement;

    protected override void OnStart()
    {
        var start = initialPositionTransform ? initialPositionTransform : objectOnRail;
        if (start) initPos = start.Position;
        if (!finalPosition) return;
        distanceToFinalPosition = Vector3.Distance(initPos, finalPosition.Position);
        if (positionToMoveOnFinal)
            distanceToPositionToMoveOnFinal = Vector3.Distance(positionToMoveOnFinal.Position, finalPosition.Position);
    }

    // ---- whoever pushes it

    public float getDisplaceRailSpeed() => displaceRailSpeed;

    /// <summary>Along its own forward axis. It halts at each of the rail's places, and its last ones are the ends of the rail.</summary>
    /// <param name="seconds">Below zero: backwards.</param>
    internal void push(Transform thing, float seconds)
    {
        var way = thing.Forward * MathF.Sign(seconds);
        var distance = displaceRailSpeed * MathF.Abs(seconds);
        if (finalPosition)
        {
            var places = new[] { initPos, finalPosition.Position, stopPosition ? stopPosition.Position : initPos };
            var ahead = places.Select(place => Vector3.Dot(place - thing.Position, way)).Where(static metres => metres > arrived);
            distance = MathF.Min(distance, ahead.DefaultIfEmpty(0).Min());
        }
        thing.Position += way * distance;
    }

    public void setUsingRailState(bool state)
    {
        usingRail = state;
        // a handle that has engaged stays where it is, also when somebody still had a hand on it
        if (activated) return;
        if (state)
        {
            if (useEventOnUsingRail) eventOnUsingRail.Invoke();
            stopResetPosition();
            return;
        }
        if (resetToInitialPositionOndrop) resetPosition(initialPositionTransform, resetToInitialPositionSpeed, engage: false);
        if (useEventOnDropRail) eventOnDropRail.Invoke();
    }

    public void checkToDropObjectOnRail()
    {
        currentGrabbedObject = objectOnRail.GetComponent<grabbedObjectState>();
        if (currentGrabbedObject) ZLM_Utils.dropObject(currentGrabbedObject.currentHolder, objectOnRail.SceneObject);
    }

    protected override void OnFrame()
    {
        if (!usingRail || activated) return;
        currentDistanceToStopPosition = distanceTo(stopPosition);
        currentDistanceToFinalPosition = distanceTo(finalPosition);
        currentDistanceToPositionToMoveOnFinal = distanceTo(positionToMoveOnFinal);
        if (moveObjectsWhileRailIsMoving) moveLinkedObjects();

        if (currentDistanceToFinalPosition < reached || currentDistanceToPositionToMoveOnFinal < distanceToPositionToMoveOnFinal) end();
        else if (currentDistanceToStopPosition < reached) park();
    }

    float distanceTo(Transform place) => place ? Vector3.Distance(objectOnRail.Position, place.Position) : float.MaxValue;

    void moveLinkedObjects()
    {
        var way = Maths.Clamp(distanceToFinalPosition - currentDistanceToFinalPosition, 0, distanceToFinalPosition);
        foreach (var linked in objectsToMoveList) linked.LocalPosition = linked.LocalPosition with { Z = way };
    }

    void park()
    {
        checkToDropObjectOnRail();
        resetPosition(positionToMoveOnStop, movementSpeed, engage: false);
        eventOnMechanismStopped.Invoke();
    }

    void end()
    {
        if (!mechanismCanBeEngaged)
        {
            park();
            return;
        }
        checkToDropObjectOnRail();
        if (!checkIfFinalPositionReached) return;
        engaged();
        if (usePositionToMoveOnFinal) resetPosition(positionToMoveOnFinal, movementSpeed, engage: false);
    }

    public void engaged()
    {
        if (activated) return;
        activated = true;
        stopResetPosition(); // whoever let go of the handle may have sent it back to its start
        SceneObject.Tag = "Untagged";
        eventOnMechanismConnected.Invoke();
    }

    // ---- by itself

    public void engageRailAutomatically()
    {
        if (activated) return;
        checkToDropObjectOnRail();
        resetPosition(usePositionToMoveOnFinal ? positionToMoveOnFinal : finalPosition, movementSpeed, engage: true);
    }

    public void setReducedVelocity(float newValue)
    {
        multiplierValue = newValue;
        if (!activated) resetPosition(initialPositionTransform, resetToInitialPositionSpeed, engage: false);
    }

    public void setNormalVelocity() => multiplierValue = originalMultiplierValue;
    public void setMechanismCanBeEngagedState(bool state) => mechanismCanBeEngaged = state;
    public void stopResetPosition() => StopRoutine(movement);

    public void resetPosition(Transform target, float speed, bool engage)
    {
        stopResetPosition();
        if (target && speed > 0) movement = StartRoutine(move(target.Position, speed, engage));
    }

    IEnumerator move(Vector3 target, float speed, bool engage)
    {
        var duration = Vector3.Distance(target, objectOnRail.Position) / speed;
        for (currentTimer = 0; Vector3.Distance(objectOnRail.Position, target) >= arrived;)
        {
            currentTimer += Time.Delta / duration * multiplierValue;
            objectOnRail.Position = Maths.Lerp(objectOnRail.Position, target, currentTimer);
            yield return null;
        }
        if (engage) engaged();
    }
}
