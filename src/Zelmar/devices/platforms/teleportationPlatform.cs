/*
 * Moves a body that enters the pad's trigger to a partner pad. Entry stores the whole character,
 * vehicle or object in objectInside and sends it at once, or leaves it waiting for activateDevice
 * when a button is needed. activateTeleport finds the partner and calls its sendObject, which sets
 * the thing down on the partner's floor and may turn it and change its gravity. objectInside is
 * the lock on both pads: while it is set nothing else is taken in, and it is cleared by the
 * sending or when its owner leaves the trigger.
 */
namespace Zelmar;

/// <summary>A pad that sends whoever or whatever comes on to it to another pad.</summary>
public class teleportationPlatform : Component
{
    /// <summary>Where the search for the floor begins, and where one arrives without a floor.</summary>
    const float overPad = 2, arrivalHeight = 0.3f;

    public bool teleportEnabled = true;
    public Transform platformToMove;
    /// <summary>
    /// Looked up from platformToMove at the first sending, then kept for as long as it exists.
    /// </summary>
    public teleportationPlatform platformToMoveManager;
    /// <summary>The floor of this pad.</summary>
    public LayerMask layermask;

    /// <summary>It sends when it is used, and not at once.</summary>
    public bool useButtonToActivate;
    public bool checkObjectLayerToTeleport;
    public LayerMask objectLayerToTeleport;
    public bool ignoreVehiclesToTeleport;
    /// <summary>How high above the floor a vehicle arrives, in its own radius.</summary>
    public float vehicleRadiusMultiplier = 0.5f;

    // ---- for those who arrive here
    public bool setObjectRotation, setFullObjectRotation;
    public Transform objectRotationTransform;
    public bool adjustPlayerCameraRotationIfPlayerTeleported;
    public bool setGravityDirection;
    public setGravity setGravityManager;

    public bool callEventOnTeleport, callEventOnEveryTeleport;
    public EventList eventOnTeleport = new();

    public SceneObject objectInside;
    public grabbedObjectState currentGrabbedObject;
    public bool platformToMoveManagerLocated, eventCalled;
    public RaycastHit hit;

    public void setTeleportEnabledState(bool state) => teleportEnabled = state;
    public void removeObjectInside() => objectInside = null;

    public void activateDevice()
    {
        if (teleportEnabled && useButtonToActivate && objectInside) activateTeleport();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!teleportEnabled || other.IsTrigger || objectInside) return;
        if (checkObjectLayerToTeleport && !objectLayerToTeleport.Has(other.SceneObject.Layer)) return;
        if (ignoreVehiclesToTeleport && applyDamage.isVehicle(other.SceneObject)) return;
        var thing = ownerOf(other);
        if (!thing.GetComponent<Body>()) return;

        objectInside = thing;
        currentGrabbedObject = thing.GetComponent<grabbedObjectState>();
        if (currentGrabbedObject && currentGrabbedObject.carryingObjectPhysically)
        {
            // Still carried physically, so the pad is freed again and the thing is neither dropped
            // nor sent.
            objectInside = null;
            return;
        }
        if (currentGrabbedObject) ZLM_Utils.dropObject(currentGrabbedObject.currentHolder, thing);
        if (!useButtonToActivate) activateTeleport();
    }

    /// <summary>
    /// Entry and exit both go through here, so that a collider of a character or vehicle stands for
    /// the same owner each time; a loose object is its own owner.
    /// </summary>
    static SceneObject ownerOf(Collider part) =>
        applyDamage.getCharacterOrVehicle(part.SceneObject) is var owner && owner ? owner : part.SceneObject;

    protected override void OnTriggerExit(Collider other)
    {
        if (ownerOf(other) == objectInside)
        {
            objectInside = null;
            currentGrabbedObject = null;
        }
    }

    public void activateTeleport()
    {
        if (!platformToMoveManagerLocated && platformToMove && platformToMove.GetComponent<teleportationPlatform>() is var found && found)
            platformToMoveManager = found;
        platformToMoveManagerLocated = platformToMoveManager;
        if (!platformToMoveManagerLocated || !objectInside) return;

        platformToMoveManager.sendObject(objectInside);
        objectInside = null;
        // The && binds first: with callEventOnEveryTeleport off, the events fire for the first
        // sending and eventCalled holds back the later ones.
        if (!callEventOnTeleport || eventCalled && !callEventOnEveryTeleport) return;
        eventCalled = true;
        eventOnTeleport.Invoke();
    }

    /// <summary>It arrives here, and counts as inside, so that it isn't sent back.</summary>
    public void sendObject(SceneObject objectToMove)
    {
        var (thing, up) = (objectToMove.Transform, Transform.Up);
        // Has to come before the move: OnTriggerEnter returns early once this is set.
        objectInside = objectToMove;
        // The ray starts 2 above the pad and runs against the pad's own up, so it follows a tilted
        // pad; without a hit the thing arrives 0.3 above the pad.
        var place = Physics.Raycast(Transform.Position + up * overPad, -up, out hit, layerMask: layermask, hitTriggers: false)
            ? hit.Point : Transform.Position + up * arrivalHeight;
        // A radius of -1 counts as none. A radius of 1.2 with the multiplier 0.5 lifts the vehicle
        // by 0.6 along its own up.
        if (applyDamage.isVehicle(objectToMove) && applyDamage.getVehicleRadius(objectToMove) is var radius && radius != -1)
            place += thing.Up * (radius * vehicleRadiusMultiplier);
        thing.Position = place;

        if (setObjectRotation && objectRotationTransform) turn(thing);
        if (setGravityDirection && setGravityManager)
            setGravityManager.checkTriggerType(objectToMove.GetComponent<Collider>(), isEnter: true);
    }

    void turn(Transform thing)
    {
        // Either the whole rotation is copied, or the thing is only turned by the signed angle
        // between the two forward directions, measured round its own up.
        if (setFullObjectRotation) thing.Rotation = objectRotationTransform.Rotation;
        else thing.Rotate(Vector3.Up, Maths.SignedAngle(thing.Forward, objectRotationTransform.Forward, thing.Up));

        if (!adjustPlayerCameraRotationIfPlayerTeleported || !applyDamage.isCharacter(thing.SceneObject)) return;
        var character = thing.GetComponent<playerController>();
        if (character && character.getPlayerCameraGameObject() is var rig && rig) rig.Transform.Rotation = thing.Rotation;
    }
}
