/*
 * Finds what a transform is looking at and fires events on the things found.
 * remoteEventOnCameraCaptureSystem looks when checkCapture is called,
 * eventObjectFoundOnRaycastSystem at each physics step once it watches. Both get their objects
 * from captureView and hand them to tell of eventObjectFoundOnCaptureSystem, whose two events each
 * fire once unless repeats are allowed. The first looks for that component on the character or
 * vehicle a part belongs to, the second on the very object it hit.
 */
namespace Zelmar;

/// <summary>On a thing that notices being photographed, or looked at.</summary>
public class eventObjectFoundOnCaptureSystem : Component
{
    public bool eventEnabled = true;
    public bool callEventMultipleTimes;
    public EventList eventToCallOnCapture = new();
    public bool useEventToSendObject;
    public eventParameters.eventToCallWithGameObject eventToSendObject = new();
    public bool showDebugPrint;

    public bool eventTriggered;
    /// <summary>
    /// Apart from eventTriggered because tell fires both events in turn: with one shared flag, the
    /// first would block the second.
    /// </summary>
    bool objectEventTriggered;

    public void callEventOnCapture()
    {
        if (!eventEnabled || eventTriggered) return;
        // Set before the event fires, so that a listener which leads back here doesn't set it off
        // again. With repeats allowed it stays false.
        eventTriggered = !callEventMultipleTimes;
        eventToCallOnCapture.Invoke();
        if (showDebugPrint) Log.Write("Event Called on Capture");
    }

    public void callEventOnCaptureWithGameObject(SceneObject newObject)
    {
        if (!eventEnabled || !useEventToSendObject || !newObject || objectEventTriggered) return;
        objectEventTriggered = !callEventMultipleTimes;
        if (showDebugPrint) Log.Write("Event Called on Capture With GameObject");
        eventToSendObject.Invoke(newObject);
    }

    /// <summary>Fires both events, for whatever finds the object.</summary>
    internal void tell(SceneObject sent)
    {
        callEventOnCapture();
        // Without an object to send, only the plain event fires.
        if (sent) callEventOnCaptureWithGameObject(sent);
    }
}

/// <summary>What a camera looks at: the thing in the middle, or all that a capsule up to it touches. Each is named once.</summary>
static class captureView
{
    /// <summary>
    /// One buffer for all calls, so its contents hold only until the next capsule check; it has
    /// room for 64 colliders.
    /// </summary>
    static readonly Collider[] touched = new Collider[64];

    public static IEnumerable<SceneObject> thingsBefore(Transform eye, float distance, LayerMask layers, float capsuleRadius = 0)
    {
        // The ray decides first: if it hits nothing within the distance, the result is empty even
        // when a capsule is asked for, because the hit point is where the capsule ends.
        if (!eye || !Physics.Raycast(eye.Position, eye.Forward, out var hit, distance, layers)) return [];
        if (capsuleRadius <= 0) return [hit.Collider.SceneObject];
        // The ends of the capsule are centres of half spheres, so both are drawn in by the radius.
        // With a hit at 10 and a radius of 0.5 they lie at 0.5 and 9.5, and the round caps reach
        // just to the eye and the hit point.
        var inset = eye.Forward * capsuleRadius;
        var count = Physics.OverlapCapsule(eye.Position + inset, hit.Point - inset, capsuleRadius, touched, layers);
        // Only the first count entries belong to this call. ToArray copies the result out at once,
        // as a lazy query would read whatever a later call has put into the buffer. An object with
        // several colliders appears once.
        return touched.Take(count).Select(static collider => collider.SceneObject).Distinct().ToArray();
    }
}

/// <summary>Tells things that they are in a photo, when one is taken through this camera.</summary>
public class remoteEventOnCameraCaptureSystem : Component
{
    public bool checkObjectFoundOnCaptureEnabled = true;
    public LayerMask layermaskToUse;
    public float maxRaycastDistance = 20;
    public bool useCapsuleRaycast;
    public float capsuleCastRadius;
    public bool sendObjectOnSurfaceDetected;
    public SceneObject objectToSendOnSurfaceDetected;
    public Transform cameraTransform;

    /// <summary>
    /// Null is allowed: thingsBefore then finds nothing.
    /// </summary>
    public void setNewCameraTransform(Transform newCamera) => cameraTransform = newCamera;

    public void checkCapture()
    {
        if (!checkObjectFoundOnCaptureEnabled) return;
        // A radius of 0 makes thingsBefore return just the thing in the middle.
        var radius = useCapsuleRaycast ? capsuleCastRadius : 0;
        var found = captureView.thingsBefore(cameraTransform, maxRaycastDistance, layermaskToUse, radius);
        // Made distinct again after the mapping, since two limbs are two things but lead to one
        // character, which is told once per photo.
        foreach (var owner in found.Select(ownerOf).Distinct()) tell(owner);
    }

    /// <summary>
    /// For a caller that already knows the object: no ray is cast, and
    /// checkObjectFoundOnCaptureEnabled isn't asked.
    /// </summary>
    public void checkObjectDetected(SceneObject objectToCheck) => tell(ownerOf(objectToCheck));

    /// <summary>A limb stands for its character.</summary>
    static SceneObject ownerOf(SceneObject thing) => applyDamage.getCharacterOrVehicle(thing) is var owner && owner ? owner : thing;

    void tell(SceneObject thing)
    {
        var found = thing ? thing.GetComponent<eventObjectFoundOnCaptureSystem>() : null;
        if (found) found.tell(sendObjectOnSurfaceDetected ? objectToSendOnSurfaceDetected : null);
    }
}

/// <summary>Keeps looking along a direction, and tells each new thing that it sees.</summary>
public class eventObjectFoundOnRaycastSystem : Component
{
    public bool checkObjectsEnabled = true;
    /// <summary>From the start.</summary>
    public bool checkObjectsOnUpdate;
    public Transform raycastTransform;
    public float rayDistanceToCheckObjectFound;
    public LayerMask layerToCheckObjectFound;

    public bool checkEventsOnFoundCaptureSystem = true;
    public bool sendObjectOnSurfaceDetected;
    public SceneObject objectToSendOnSurfaceDetected;
    public bool checkEventsOnRemoteEventSystem;
    public string remoteEventToCall = "";
    public bool useRemoteEventList;
    public List<string> removeEventNameList = new();
    public bool useEventToCallObjecObjectDetected;
    public EventList eventToCallOnObjectDetected = new();
    public bool showDebugPrint;

    /// <summary>
    /// The thing seen at the last check, or null when there was none; a new sighting is judged
    /// against it.
    /// </summary>
    public SceneObject currentObjectDetected;
    bool watches;

    public void setRaycastTransform(Transform newObject) => raycastTransform = newObject;
    public void setCheckObjectsEnabledState(bool state) => checkObjectsEnabled = state;

    protected override void OnStart()
    {
        if (checkObjectsOnUpdate) activateRaycastDetectionOnUpdate();
    }

    /// <summary>It goes on watching when its owner has put it away and takes it out again.</summary>
    public void activateRaycastDetectionOnUpdate() => watches = true;

    protected override void OnPhysicsStep()
    {
        if (watches) checkObjectWithRaycast();
    }

    public void checkObjectWithRaycast()
    {
        // While checks are off, the last thing seen is remembered, so it isn't told again if it is
        // still in view when they come back on.
        if (!checkObjectsEnabled) return;
        Log.WriteIf(showDebugPrint, "checkObjectWithRaycast called");
        var seen = captureView.thingsBefore(raycastTransform, rayDistanceToCheckObjectFound, layerToCheckObjectFound).FirstOrDefault();
        // A thing that stays in view is told once, not at every physics step.
        if (seen == currentObjectDetected) return;
        currentObjectDetected = seen;
        // Losing sight has been stored but tells nobody. It makes the same thing count as new when
        // it comes back into view.
        if (!seen) return;
        Log.WriteIf(showDebugPrint, $"Object Detected On Raycast {seen.Name}");
        tell(seen);
    }

    /// <summary>
    /// The three ways of telling are independent, and one sighting can use them all: the events on
    /// the thing itself, named remote events on it, and this component's own event.
    /// </summary>
    void tell(SceneObject seen)
    {
        if (checkEventsOnFoundCaptureSystem)
        {
            Log.WriteIf(showDebugPrint, "Checking if event found on capture system");
            var found = seen.GetComponent<eventObjectFoundOnCaptureSystem>();
            if (found)
            {
                Log.WriteIf(showDebugPrint, "currentEventObjectFoundOnCaptureSystem detected");
                found.tell(sendObjectOnSurfaceDetected ? objectToSendOnSurfaceDetected : null);
            }
        }
        // The thing needs a remoteEventSystem of its own. It gets either each name in the list or
        // the single one, not both.
        var remote = checkEventsOnRemoteEventSystem ? seen.GetComponent<remoteEventSystem>() : null;
        if (remote)
            foreach (var name in useRemoteEventList ? removeEventNameList : [remoteEventToCall]) remote.callRemoteEvent(name);
        if (useEventToCallObjecObjectDetected) eventToCallOnObjectDetected.Invoke();
    }
}
