/*
 * Holds the rules and the motion that the sockets share: whose turn it is, whether a thing lies
 * within the limits of angle and distance, and the glide into the seat. Derived classes decide
 * what fits, set the flags and start glide inside placeObjectCoroutine, which a reset stops.
 */
namespace Zelmar;

/// <summary>What both kinds of socket ask of a thing before they take it, and how it glides into its seat.</summary>
public abstract class objectSocket : Component
{
    const float maxSeatingTime = 3;
    const float seatedDistance = 0.01f, seatedAngle = 0.2f;

    public bool useRotationLimit;
    public float maxUpRotationAngle = 30, maxForwardRotationAngle = 30;
    public bool usePositionLimit;
    public float maxPositionDistance;
    /// <summary>It waits until the scene has counted that many.</summary>
    public bool needsOtherObjectPlacedBefore;
    public int numberOfObjectsToPlaceBefore;
    public float placeObjectPositionSpeed;
    /// <summary>Not used: the turn takes as long as the way.</summary>
    public float placeObjectRotationSpeed;
    public EventList objectPlacedEvent = new();

    public bool objectInsideTrigger;
    public bool objectPlaced;
    public int currentNumberObjectsPlaced;

    protected Routine placeObjectCoroutine;

    /// <summary>
    /// The count must match exactly: with 2 required, the socket waits at 1 and refuses again at 3.
    /// </summary>
    protected bool isItsTurn => !needsOtherObjectPlacedBefore || currentNumberObjectsPlaced == numberOfObjectsToPlaceBefore;

    public void increaseNumberObjectsPlaced() => currentNumberObjectsPlaced++;
    public void stopPlaceObjectCoroutine() => StopRoutine(placeObjectCoroutine);

    public virtual void resetNumberObjectsPlaced()
    {
        stopPlaceObjectCoroutine();
        currentNumberObjectsPlaced = 0;
        objectInsideTrigger = objectPlaced = false;
    }

    protected bool isWithinLimits(Transform thing)
    {
        // A limit that is switched off counts as met. Forward alone would not notice a roll about
        // its own axis, so up is tested too.
        var objectInCorrectRotation = !useRotationLimit || Maths.Angle(Transform.Forward, thing.Forward) <= maxForwardRotationAngle
            && Maths.Angle(Transform.Up, thing.Up) <= maxUpRotationAngle;
        var objectInCorrectPosition = !usePositionLimit || Vector3.Distance(thing.Position, Transform.Position) <= maxPositionDistance;
        return objectInCorrectRotation && objectInCorrectPosition;
    }

    protected static void holdStill(SceneObject thing)
    {
        var body = thing.GetComponent<Body>();
        // Physics would otherwise pull at the thing while glide sets its position.
        if (body) body.IsKinematic = true;
    }

    /// <summary>A step for each frame, until it sits or the time is up.</summary>
    protected IEnumerator glide(Transform thing, Transform seat)
    {
        // 2 m at speed 4 gives 0.5 seconds, so t is 0.2 after 0.1. A speed of zero or less gives t
        // = 1 from the first step.
        var duration = placeObjectPositionSpeed > 0 ? Vector3.Distance(thing.Position, seat.Position) / placeObjectPositionSpeed : 0;
        var seated = false;
        for (var elapsed = Time.Delta; !seated && thing; elapsed += Time.Delta)
        {
            var t = duration > 0 ? elapsed / duration : 1;
            thing.Position = Maths.MoveTowards(thing.Position, seat.Position, t);
            thing.Rotation = Maths.Slerp(thing.Rotation, seat.Rotation, t);
            // The time limit ends the glide by itself, even short of the seat; otherwise distance
            // and angle must both be small.
            seated = elapsed > maxSeatingTime || Vector3.Distance(thing.Position, seat.Position) < seatedDistance
                && Maths.Angle(thing.Rotation, seat.Rotation) < seatedAngle;
            yield return null;
        }
    }
}
