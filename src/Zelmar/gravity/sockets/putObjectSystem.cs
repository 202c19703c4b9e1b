/*
 * Takes a thing that fits from whoever holds it, glides it into the seat and lets it be taken out
 * again. A thing that enters the trigger becomes currentObjectPlaced and is judged, at once or
 * frame by frame, until trySeating accepts it and sets objectPlaced. A grab comes back through the
 * piece's setObjectInGrabbedState to removePlacedObject, which removes it directly or leaves
 * watchSeatedObject to decide by distance. loseObject and forgetObject clear the state, and the
 * former also announces the loss.
 */
namespace Zelmar;

/// <summary>A socket that takes a fitting thing out of its holder's hands and seats it. A grab takes it out again.</summary>
public class putObjectSystem : objectSocket
{
    const float ejectImpulse = 10;

    public bool putObjectSystemEnabled = true;

    // ---- what fits
    public bool useCertainObjectToPlace;
    public SceneObject certainObjectToPlace;
    public string objectNameToPlace;
    public bool useObjectNameListToPlace;
    public List<string> objectNameListToPlace = new();
    public float minWaitToPutSameObjectAgain = 0.7f;
    /// <summary>After that wait, what still lies inside enters anew.</summary>
    public bool updateTriggerStateAfterWait;

    // ---- what becomes of it
    public Transform placeToPutObject;
    public bool disableObjectOnceIsPlaced;
    public bool destroyObjectOncePlaced;
    /// <summary>A grabbed thing counts as removed only beyond a distance; let go before that, it slips back.</summary>
    public bool useLimitToCheckIfObjectRemoved;
    public float minDistanceToRemoveObject;
    public bool waitToObjectPlacedToCallEvent;
    public EventList objectRemovedEvent = new();

    public bool useSoundEffectOnObjectPlaced, useSoundEffectOnObjectRemoved;
    public AudioClip soundEffectOnObjectPlaced, soundEffectOnObjectRemoved;
    public AudioElement onObjectPlacedAudioElement = new(), onObjectRemovedAudioElement = new();
    public AudioSource mainAudioSource;
    public Collider mainTrigger;

    /// <summary>What sits in it, or is being judged.</summary>
    public SceneObject currentObjectPlaced;
    public objectToPlaceSystem currentObjectToPlaceSystem;
    public bool checkingIfObjectIsRemoved;
    public bool objectAdjustedToPlacePosition;

    /// <summary>
    /// Outlives forgetObject, so that a thing that comes straight back can be recognised.
    /// </summary>
    SceneObject lastObjectPlaced;
    /// <summary>
    /// Lies before any time, so a first entry never has to wait.
    /// </summary>
    float lastTimeObjectRemoved = float.NegativeInfinity;
    /// <summary>
    /// Noted at seating, because the piece may no longer exist when the loss is announced.
    /// </summary>
    bool allowsRemovedEvent;
    Routine pauseCoroutine;

    Transform seat => placeToPutObject ? placeToPutObject : Transform;

    protected override void OnStart()
    {
        onObjectPlacedAudioElement.takeOver(soundEffectOnObjectPlaced, mainAudioSource);
        onObjectRemovedAudioElement.takeOver(soundEffectOnObjectRemoved, mainAudioSource);
    }

    // ---- coming and going

    bool accepts(Collider other)
    {
        // An occupied socket ignores exits as well as entries, so a seated thing leaves through
        // removal and not through the trigger.
        if (!putObjectSystemEnabled || objectPlaced || other.IsTrigger) return false;
        if (useCertainObjectToPlace) return certainObjectToPlace && other.Transform.IsBelow(certainObjectToPlace.Transform);

        var piece = other.GetComponent<objectToPlaceSystem>();
        if (!piece) return false;
        return useObjectNameListToPlace ? objectNameListToPlace.Contains(piece.objectName) : piece.objectName == objectNameToPlace;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!accepts(other)) return;
        // The wait counts from the last accepted exit: out at 10.0 with a wait of 0.7, an entry at
        // 10.5 is ignored and one at 10.8 counts.
        if (other.SceneObject == lastObjectPlaced && Time.Now < lastTimeObjectRemoved + minWaitToPutSameObjectAgain)
        {
            Log.Write("same object to soon, pausing");
            stopPauseCoroutine();
            if (updateTriggerStateAfterWait) pauseCoroutine = StartRoutine(rearmTrigger());
            return;
        }

        currentObjectPlaced = lastObjectPlaced = other.SceneObject;
        currentObjectToPlaceSystem = other.GetComponent<objectToPlaceSystem>();
        objectInsideTrigger = true;
        if (!useRotationLimit && !usePositionLimit) trySeating(placedBefore: false);
    }

    protected override void OnTriggerExit(Collider other)
    {
        // another one that leaves says nothing about the one that is being judged
        if (!accepts(other) || currentObjectPlaced && other.SceneObject != currentObjectPlaced) return;
        forgetObject();
        lastTimeObjectRemoved = Time.Now;
        Log.Write("updating last time");
    }

    IEnumerator rearmTrigger()
    {
        yield return Wait.Seconds(minWaitToPutSameObjectAgain);
        if (!mainTrigger) mainTrigger = GetComponent<Collider>();
        // Switching the trigger off and on makes a thing that never left count as entering again.
        mainTrigger.Enabled = false;
        mainTrigger.Enabled = true;
    }

    public void stopPauseCoroutine() => StopRoutine(pauseCoroutine);

    protected override void OnFrame()
    {
        if (!objectInsideTrigger) return;
        // Here the thing was destroyed while inside; the loss is announced if it had been seated.
        if (!currentObjectPlaced) loseObject();
        else if (objectPlaced) watchSeatedObject();
        else if (isWithinLimits(currentObjectPlaced.Transform)) trySeating(placedBefore: false);
    }

    void watchSeatedObject()
    {
        if (checkingIfObjectIsRemoved)
        {
            // With a limit of 1, a thing held at 0.6 is still undecided: let go there it is seated
            // again without a second placed event, while beyond 1 it counts as removed.
            if (Vector3.Distance(currentObjectPlaced.Transform.Position, seat.Position) > minDistanceToRemoveObject) removeObject();
            else if (!currentObjectToPlaceSystem.isObjectInGrabbedState()) trySeating(placedBefore: true);
        }
        // Asked in every frame, but without effect until the glide has finished.
        if (destroyObjectOncePlaced) destroyCurrentObjectPlaced();
    }

    // ---- seating

    void trySeating(bool placedBefore)
    {
        if (!isItsTurn) return;
        stopPauseCoroutine();
        stopPlaceObjectCoroutine();

        var held = currentObjectPlaced.GetComponent<grabbedObjectState>();
        var holder = held ? held.getCurrentHolder() : null;
        // The holder may refuse to give it up. The thing is then forgotten without a removed
        // event, and has to enter again to be judged anew.
        if (holder && !ZLM_Utils.checkIfObjectCanBePlaced(holder, currentObjectPlaced))
        {
            forgetObject();
            return;
        }

        // Set before the routine starts, so that trigger messages caused by the holder letting go
        // are refused.
        objectPlaced = true;
        checkingIfObjectIsRemoved = false;
        objectAdjustedToPlacePosition = false;
        placeObjectCoroutine = StartRoutine(seatObject(currentObjectPlaced, holder, placedBefore));
    }

    IEnumerator seatObject(SceneObject thing, SceneObject holder, bool placedBefore)
    {
        // Kept locally, as the field may be emptied by listeners before the routine ends.
        var piece = currentObjectToPlaceSystem;
        var announces = !placedBefore && (!piece || piece.canObjectCanCallPlacedEvent());
        allowsRemovedEvent = !piece || piece.canObjectCanCallRemovedEvent();
        if (announces && useSoundEffectOnObjectPlaced) AudioPlayer.PlayOneShot(onObjectPlacedAudioElement, SceneObject, 1);

        // Letting go comes first, because a holder's release may clear the parent, as
        // groupHolder's does, and would undo the seating below.
        if (holder) ZLM_Utils.dropObject(holder, thing);
        holdStill(thing);
        thing.Transform.SetParent(seat);
        if (piece)
        {
            piece.assignPutObjectSystem(this);
            piece.setObjectPlaceState(true);
        }
        // Comes after the piece has been linked; once disabled it no longer reports grabs, so it
        // stays seated until dropCurrentObjectPlaced reactivates it.
        if (disableObjectOnceIsPlaced) setObjectUsable(false);

        if (announces && !waitToObjectPlacedToCallEvent) objectPlacedEvent.Invoke();
        // those who heard of it may have thrown it out already
        if (!objectPlaced) yield break;
        yield return glide(thing.Transform, seat);
        objectAdjustedToPlacePosition = true;
        // The glide also ends when the thing is destroyed, hence the last test.
        if (announces && waitToObjectPlacedToCallEvent && thing) objectPlacedEvent.Invoke();
    }

    void setObjectUsable(bool state)
    {
        if (currentObjectToPlaceSystem) currentObjectToPlaceSystem.setObjectToPlacedEnabledState(state);
        var handle = currentObjectPlaced.GetComponentInChildren<grabPhysicalObjectSystem>();
        if (handle && state) handle.setGrabObjectPhysicallyEnabledState(true);
        else if (handle) handle.disableGrabPhysicalObject();
    }

    public void disableObjectPlacedFromGrab()
    {
        // Powers that choose by tag, such as those built on groupHolder, then pass over it.
        if (currentObjectPlaced) currentObjectPlaced.Tag = "Untagged";
    }

    // ---- taking out

    public void removePlacedObject()
    {
        // A glide still running would pull the thing back out of the hands that took it. With the
        // limit in use objectPlaced stays true, so nothing else can enter meanwhile.
        stopPlaceObjectCoroutine();
        if (useLimitToCheckIfObjectRemoved) checkingIfObjectIsRemoved = true;
        else removeObject();
    }

    public void removeObject()
    {
        if (!putObjectSystemEnabled || !currentObjectPlaced) return;
        // by now it may be in somebody's hands
        if (currentObjectPlaced.Transform.Parent == seat) currentObjectPlaced.Transform.SetParent(null);
        if (currentObjectToPlaceSystem) currentObjectToPlaceSystem.setObjectPlaceState(false);
        loseObject();
    }

    void loseObject()
    {
        // Worked out before forgetObject clears objectPlaced. The event comes last, so its
        // listeners find the socket already empty.
        var announces = objectPlaced && allowsRemovedEvent;
        forgetObject();
        if (!announces) return;
        if (useSoundEffectOnObjectRemoved) AudioPlayer.PlayOneShot(onObjectRemovedAudioElement, SceneObject, 1);
        objectRemovedEvent.Invoke();
    }

    void forgetObject()
    {
        stopPlaceObjectCoroutine();
        currentObjectPlaced = null;
        currentObjectToPlaceSystem = null;
        objectInsideTrigger = objectPlaced = checkingIfObjectIsRemoved = objectAdjustedToPlacePosition = false;
    }

    /// <summary>Throws it out along the seat's forward.</summary>
    public void dropCurrentObjectPlaced(bool reactivate)
    {
        if (!putObjectSystemEnabled || !currentObjectPlaced) return;
        // Body and handle are fetched now, since removeObject forgets the thing.
        var body = currentObjectPlaced.GetComponent<Body>();
        var handle = currentObjectPlaced.GetComponentInChildren<grabPhysicalObjectSystem>();
        if (reactivate) setObjectUsable(true);
        else if (handle) handle.setGrabObjectPhysicallyEnabledState(true);
        removeObject();

        if (!body) return;
        // A kinematic body would not answer to the impulse. At 10, a body of 2 kg leaves with 5
        // m/s.
        body.IsKinematic = false;
        body.AddForce(seat.Forward * ejectImpulse, ForceMode.Impulse);
    }

    public void destroyCurrentObjectPlaced()
    {
        if (!objectAdjustedToPlacePosition) return;
        // removeObject empties the field, so the reference is kept for the destruction; the
        // removed event is raised while the thing still exists.
        var thing = currentObjectPlaced;
        removeObject();
        SceneObject.Destroy(thing);
    }

    // ---- the count

    public void decreaseNumberObjectsPlaced() => currentNumberObjectsPlaced = Math.Max(currentNumberObjectsPlaced - 1, 0);

    public override void resetNumberObjectsPlaced()
    {
        // Clears the count and the flags but leaves the thing where it is and raises no removed
        // event; OnFrame then rests until something enters.
        base.resetNumberObjectsPlaced();
        objectAdjustedToPlacePosition = false;
    }
}
