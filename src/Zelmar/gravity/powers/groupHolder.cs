namespace Zelmar;

/// <summary>One of several things that are held at once, and what it was before.</summary>
public class heldBody
{
    public SceneObject objectToMove;
    public string objectTag;
    public int objectLayer;
    public Body mainRigidbody;
    public Collider objectCollider;
}

/// <summary>What the grab power and the attraction have in common: taking many loose things, and letting them all go.</summary>
public abstract class groupHolder<TRecord> : Component where TRecord : heldBody, new()
{
    /// <summary>What the camera's ray finds.</summary>
    public LayerMask layerToDamage;
    public bool useRemoteEventOnObjectsFound;
    public List<string> remoteEventNameListOnGrabObject = new();
    public List<string> remoteEventNameListOnDropObject = new();
    public Transform mainCameraTransform;

    public bool carryingObjects;
    public List<TRecord> grabbedObjectList = new();
    /// <summary>The charge.</summary>
    public float currentForceToLaunchObjects;

    protected abstract SceneObject holder { get; }
    protected abstract Collider holderCollider { get; }
    protected abstract bool isCharged { get; }

    /// <summary>Lets go of all without a throw, whatever the charge: for when the holder is interrupted.</summary>
    public void dropAllObjects()
    {
        currentForceToLaunchObjects = 0;
        if (carryingObjects) letGoOfAll();
    }

    public void checkIfDropObject(SceneObject objectToCheck)
    {
        if (!objectToCheck || grabbedObjectList.Find(held => held.objectToMove == objectToCheck) is not { } record) return;
        release(record, target: null);
        record.objectToMove = null;
    }

    /// <summary>What the camera looks at, past the holder.</summary>
    protected bool aimRay(out RaycastHit hit)
    {
        var forward = mainCameraTransform.Forward;
        if (!Physics.Raycast(mainCameraTransform.Position, forward, out hit, layerMask: layerToDamage, hitTriggers: false)) return false;
        return hit.Collider != holderCollider
            || Physics.Raycast(hit.Point + forward, forward, out hit, layerMask: layerToDamage, hitTriggers: false);
    }

    protected void take(Collider collider, List<string> tags)
    {
        var thing = collider.SceneObject;
        var body = tags.Contains(thing.Tag) ? thing.GetComponent<Body>() : null;
        // what somebody else holds stays his: each holder would put it back in the state that the other had given it
        if (!body || thing.GetComponent<grabbedObjectState>() is var state && state && state.grabbed) return;

        body.IsKinematic = false;
        var record = new TRecord
        {
            objectToMove = thing, objectTag = thing.Tag, objectLayer = thing.Layer, mainRigidbody = body, objectCollider = collider,
        };
        if (useRemoteEventOnObjectsFound) ZLM_Utils.activateRemoteEvents(remoteEventNameListOnGrabObject, thing);
        thing.Tag = "Untagged";
        thing.Layer = Layers.IgnoreRaycast;
        body.UseGravity = false;
        if (holderCollider) Physics.IgnoreCollision(collider, holderCollider);

        tell(thing, held: true);
        attach(record);
        grabbedObjectState.take(thing, holder);
        grabbedObjectList.Add(record);
        carryingObjects = true;
    }

    protected virtual void attach(TRecord record) { }

    static void tell(SceneObject thing, bool held)
    {
        if (thing.GetComponent<artificialObjectGravity>() is var gravity && gravity) gravity.setActiveState(!held);
        if (thing.GetComponent<grabObjectProperties>() is var properties && properties)
        {
            if (held) properties.checkEventsOnGrabObject();
            else properties.checkEventsOnDropObject();
        }
        if (thing.GetComponent<objectToPlaceSystem>() is var placeable && placeable) placeable.setObjectInGrabbedState(held);
        if (held && thing.GetComponent<pickUpObject>() is var pickUp && pickUp) pickUp.activateObjectTrigger();
        if (thing.GetComponentInChildren<deviceStringAction>() is var prompt && prompt) prompt.setIconEnabledState(!held);
    }

    /// <summary>With enough charge they fly to what the camera looks at.</summary>
    protected virtual void letGoOfAll()
    {
        Vector3? target = isCharged && aimRay(out var hit) ? hit.Point : null;
        // those who are told of a drop may ask for one
        var records = grabbedObjectList.ToArray();
        grabbedObjectList.Clear();
        carryingObjects = false;
        foreach (var record in records) release(record, target);
    }

    void release(TRecord record, Vector3? target)
    {
        var (thing, body) = (record.objectToMove, record.mainRigidbody);
        if (!thing || !body) return;
        if (useRemoteEventOnObjectsFound) ZLM_Utils.activateRemoteEvents(remoteEventNameListOnDropObject, thing);
        thing.Transform.SetParent(null);
        thing.Tag = record.objectTag;
        thing.Layer = record.objectLayer;

        if (isCharged)
        {
            thing.GetOrAddComponent<launchedObjects>().setCurrentPlayerAndCollider(holder, holderCollider);
            var direction = target is { } point ? (point - thing.Transform.Position).Normalized : mainCameraTransform.Forward;
            body.AddForce(direction * currentForceToLaunchObjects * body.Mass);
        }
        else if (holderCollider && record.objectCollider)
        {
            Physics.IgnoreCollision(record.objectCollider, holderCollider, ignore: false);
        }

        // a room that it is in has the last word on its gravity
        body.UseGravity = !thing.GetComponent<artificialObjectGravity>();
        tell(thing, held: false);
        if (thing.GetComponent<grabbedObjectState>() is var state && state) state.release();
    }
}
