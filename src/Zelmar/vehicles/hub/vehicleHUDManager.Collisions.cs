/*
 * Turns a physics contact into the effects of a crash. OnContactEnter drops contacts that do not
 * count, reports the rest to the controller and the gravity manager, and works out one crash
 * speed. That speed is held against a separate threshold for each effect: throwing out those
 * aboard, damaging the vehicle and damaging what it hit. All damage leaves through hurt, which
 * passes it to applyDamage.checkHealth. Passengers who stay seated are handed the force of the
 * crash at the end, whatever the thresholds say.
 */
namespace Zelmar;

/// <summary>What a crash does to those aboard, to the vehicle, and to what it hits. Speeds are in metres a second.</summary>
public partial class vehicleHUDManager
{
    /// <summary>Scraping along a wall or a ramp is no crash: only the speed into it counts.</summary>
    public bool useSpeedAlongContactNormal;

    // ---- thrown out

    public bool launchDriverOnCollision;
    /// <summary>
    /// Has to be exceeded: a crash at exactly this speed leaves everybody seated.
    /// </summary>
    public float minCollisionVelocityToLaunch;
    /// <summary>In the vehicle's axes, added to the point of contact: they fly towards that.</summary>
    public Vector3 launchDirectionOffset;
    /// <summary>
    /// Length of the launch vector. Below 1 it counts as 1, so 0.5 throws as hard as 1, and 1.2 a
    /// fifth harder.
    /// </summary>
    public float extraCollisionForce = 1.2f;
    public bool ignoreRagdollCollider;
    public bool applyDamageToDriver;
    public bool useCollisionVelocityAsDamage;
    /// <summary>
    /// Used only while useCollisionVelocityAsDamage is off; otherwise the crash speed itself is the
    /// damage.
    /// </summary>
    public float collisionDamageAmount;
    public bool ignoreShieldOnLaunch = true;
    public float debugLaunchCharacterSpeed;
    public Vector3 debugLaunchCharacterPosition;

    // ---- its own damage

    public bool receiveDamageFromCollision;
    public float minVelocityToDamageCollision;
    public bool useCurrentVelocityAsDamage;
    public float defaultDamageCollision;
    /// <summary>0 counts as 1.</summary>
    public float collisionDamageMultiplier;

    // ---- damage to others

    public bool damageObjectsOnCollision = true;
    /// <summary>
    /// Works together with minVehicleVelocityToDamage, and both must be exceeded. With 20 and 20, a
    /// vehicle rolling at 5 that is rammed at 40 does no damage to the other.
    /// </summary>
    public float minCollisionVelocityToDamage = 20;
    public float minVehicleVelocityToDamage = 20;
    public float damageMultiplierOnCollision = 1;
    public bool ignoreShieldOnCollision = true;
    public int damageTypeID = -1;
    public bool useRemoteEventOnObjectsFound;
    public List<string> remoteEventNameList = new();

    /// <summary>
    /// Compared with the very object that owns the touched collider, so a child object has to be
    /// listed itself.
    /// </summary>
    public List<SceneObject> objectsToIgnoreCollisions = new();
    /// <summary>What that one carries does not count either.</summary>
    public bool useMainUpdateRigidbodyStateInsideRigidbodySystem;
    public updateRigidbodyStateInsideRigidbodySystem mainUpdateRigidbodyStateInsideRigidbodySystem;
    public bool showDebugLogCollisions;

    protected override void OnContactEnter(Contact contact)
    {
        var other = contact.Collider.SceneObject;
        // The first contact point is read below, so a contact without points has to end here. A
        // wreck takes no further part in crashes.
        if (destroyed || contact.Points.Count == 0 || isContactIgnored(other)) return;
        if (mainVehicleController) mainVehicleController.setCollisionDetected(contact);
        if (vehicleGravitymanager) vehicleGravitymanager.setCollisionDetected(contact);

        var currentContact = contact.Points[0];
        // With the flag on, a relative velocity of (30, 0, 2) against a wall with normal (0, 0, 1)
        // counts as 2; with it off, as about 30.
        var speed = useSpeedAlongContactNormal ? MathF.Abs(Vector3.Dot(contact.RelativeVelocity, currentContact.Normal))
            : contact.RelativeVelocity.Length();
        var direction = (currentContact.Point - Transform.Position).Normalized;
        // Throwing people out goes first, because the damage on the next line can destroy the
        // vehicle within this same call.
        if (passengersOnVehicle && launchDriverOnCollision && speed > minCollisionVelocityToLaunch)
            launchCharacterOnVehicleCollision(launchDirectionTo(currentContact.Point), speed);
        if (receiveDamageFromCollision && speed > minVelocityToDamageCollision) takeCrashDamage(speed, direction, currentContact.Point);
        if (damageObjectsOnCollision && mainRigidbody) damageWhatWasHit(other, speed, currentContact);
        if (passengersOnVehicle) IKDrivingManager.setCollisionForceDirectionToPassengers(direction * speed);
    }

    /// <summary>
    /// The list is asked first. The rigidbody system has a say only when its flag is on and the
    /// reference is alive.
    /// </summary>
    bool isContactIgnored(SceneObject other) => objectsToIgnoreCollisions.Contains(other) ||
        useMainUpdateRigidbodyStateInsideRigidbodySystem && mainUpdateRigidbodyStateInsideRigidbodySystem &&
        mainUpdateRigidbodyStateInsideRigidbodySystem.checkIfObjectOnList(other);

    void takeCrashDamage(float speed, Vector3 direction, Vector3 point)
    {
        // At speed 12 with a multiplier of 0.5 this ends at 6; a multiplier of 0 or less leaves
        // the 12 as it is.
        var amount = useCurrentVelocityAsDamage ? speed : defaultDamageCollision;
        if (collisionDamageMultiplier > 0) amount *= collisionDamageMultiplier;
        if (showDebugLogCollisions) Log.Write(Texts.Of(amount));
        hurt(SceneObject, amount, direction, point, ignoreShield: false, damageType: -1);
    }

    void damageWhatWasHit(SceneObject other, float speed, ContactPoint contact)
    {
        var ownSpeed = mainRigidbody.Velocity.Length();
        if (showDebugLogCollisions)
        {
            Log.Write("Collision Relative Velocity: " + Texts.Of(speed));
            Log.Write("Vehicle Velocity: " + Texts.Of(ownSpeed));
        }
        // One speed at or under its limit is enough to spare the other object, and its remote
        // events are then not called either.
        if (speed <= minCollisionVelocityToDamage || ownSpeed <= minVehicleVelocityToDamage) return;

        var amount = speed * damageMultiplierOnCollision;
        if (showDebugLogCollisions) Log.Write("Collision Damage To Apply: " + Texts.Of(amount));
        hurt(other, amount, contact.Normal, contact.Point, ignoreShieldOnCollision, damageTypeID);
        // The contact may belong to no scene object, so both it and the component are checked
        // before any event is called by name.
        var events = useRemoteEventOnObjectsFound && other ? other.GetComponent<remoteEventSystem>() : null;
        if (events) remoteEventNameList.ForEach(events.callRemoteEvent);
    }

    void hurt(SceneObject target, float amount, Vector3 direction, Vector3 point, bool ignoreShield, int damageType) =>
        applyDamage.checkHealth(SceneObject, target, amount, direction, point, SceneObject, damageConstant: false,
            searchClosestWeakSpot: true, ignoreShield, ignoreDamageInScreen: false, canActivateReactionSystemTemporally: false,
            damageReactionID: -1, damageType);

    // ---- over the handlebars

    Vector3 launchDirectionTo(Vector3 point) =>
        (point + Transform.TransformDirection(launchDirectionOffset) - Transform.Position).Normalized * MathF.Max(1, extraCollisionForce);

    /// <summary>
    /// Tries a launch out without a crash, with the debug position as point of contact. The speed
    /// threshold is not asked, but launchDriverOnCollision still has to be on.
    /// </summary>
    public void debugLaunchCharacterOnVehicleCollision()
    {
        if (passengersOnVehicle && launchDriverOnCollision)
            launchCharacterOnVehicleCollision(launchDirectionTo(debugLaunchCharacterPosition), debugLaunchCharacterSpeed);
    }

    public void launchCharacterOnVehicleCollision(Vector3 direction, float speed)
    {
        // Has to come before the walk over the seats, since launch uses currentPassenger without
        // checking it.
        IKDrivingManager.forgetVanishedPassengers();
        // Someone steering from afar is not aboard and must not be thrown. Without such a driver
        // this is null, and the comparison below passes over seats with no passenger.
        var remoteDriver = IKDrivingManager.canBeDrivenRemotely ? getCurrentDriver() : null;
        // Walks a copy, so the seat list may change while passengers are being taken off.
        foreach (var parts in IKDrivingManager.passengerComponentsList.ToArray())
            if (parts.currentPassenger != remoteDriver) launch(parts, direction, speed);
    }

    void launch(IKDrivingSystem.passengerComponents parts, Vector3 direction, float speed)
    {
        // Held in locals, so the later steps still reach the same passenger and finder if leaving
        // the seat changes parts.
        var (passenger, finder) = (parts.currentPassenger, parts.usingDevicesManager);
        manualStartOrStopVehicle(false, passenger);

        if (finder)
        {
            // The passenger is about to be far away, so this vehicle must not stay on offer as a
            // device within reach.
            finder.removeDeviceFromListExternalCall(SceneObject);
            finder.removeCurrentVehicle(SceneObject);
            finder.disableIcon();
        }
        // Sent before the push, so the passenger knows the vehicle's colliders before starting to
        // move through them.
        if (ignoreRagdollCollider) passenger.SendMessage("ignoreCollisionWithBodyColliderList", colliderParts);
        passenger.SendMessage("pushFullCharacter", direction);
        // the collider becomes solid again only when the character gets up; in first person nobody falls, and it has to stay solid
        if (parts.mainRagdollActivator && parts.mainRagdollActivator.isRagdollActive())
            parts.playerControllerManager.setMainColliderTriggerState(true);
        if (applyDamageToDriver)
            hurt(passenger, useCollisionVelocityAsDamage ? speed : collisionDamageAmount, direction, passenger.Transform.Position,
                ignoreShieldOnLaunch, damageType: -1);
    }

    // ---- what is no crash

    public void addObjectToIgnoreCollision(SceneObject thing)
    {
        // A thing already listed ends the call here, so the clearing of vanished entries runs only
        // after a real addition.
        if (objectsToIgnoreCollisions.Contains(thing)) return;
        objectsToIgnoreCollisions.Add(thing);
        objectsToIgnoreCollisions.RemoveAll(static listed => !listed);
    }

    public void removeObjectToIgnoreCollision(SceneObject thing)
    {
        if (objectsToIgnoreCollisions.Remove(thing)) objectsToIgnoreCollisions.RemoveAll(static listed => !listed);
    }
}
