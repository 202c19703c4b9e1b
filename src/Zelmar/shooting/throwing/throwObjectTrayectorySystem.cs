/*
 * Takes one object from prefab to flight: it is instantiated under the hand with its body
 * kinematic, then detached and given its whole velocity in one change. Aiming and throwing are
 * linked by currentTargetPosition, which calculateThrowDirection writes and throwObject only
 * reads, so the aim has to be calculated before a throw that uses the target. The input methods
 * check throwObjectEnabled; the public methods they call act without that check.
 */
namespace Zelmar;

/// <summary>Holds a thing in the hand, and throws it so that it comes down where the camera looks.</summary>
public class throwObjectTrayectorySystem : Component
{
    public bool throwObjectEnabled = true;
    public SceneObject objectToThrow;

    // ---- finding the target
    public LayerMask layerToCheckThrowObject;
    public float maxRaycastDistance = 30;
    public bool useInfiniteRaycastDistance;
    public bool useMaxDistanceWhenNoSurfaceFound;
    public float maxDistanceWhenNoSurfaceFound;
    public bool checkIfLockedCameraActive;

    // ---- the throw
    public bool rotateObjectTowardThrowDirection;
    public bool ignoreCollisionsWithPlayerEnabled = true;
    /// <summary>It hurts what it hits.</summary>
    public bool addLaunchObjectComponent;
    /// <summary>It joins the gravity room that the thrower is in.</summary>
    public bool addGrabbedObjectStateComponent;
    /// <summary>Along that transform, at so many metres a second, whatever the target.</summary>
    public bool throwInCustomTransformDirection;
    public Transform customTransformDirection;
    public float customThrowDirectionAmount = 400;

    public playerCamera mainPlayerCamera;
    public SceneObject playerControllerGameObject;
    public Collider playerCollider;
    public Transform playerCameraGameObject, mainCameraTransform;
    /// <summary>Without one, this object.</summary>
    public Transform throwPosition;
    /// <summary>Where the target is looked for when the camera sees none.</summary>
    public Transform targetPositionTransform;

    public SceneObject currentObjectToThrow;
    public Vector3 currentTargetPosition, currentThrowSpeed;

    /// <summary>
    /// The first read without a throwPosition stores this object's own transform in the field.
    /// </summary>
    Transform hand => throwPosition ? throwPosition : throwPosition = Transform;

    public void inputInstantiateObject()
    {
        if (throwObjectEnabled) instantiateObject();
    }

    public void inputCalculateThrowDirection()
    {
        if (throwObjectEnabled) calculateThrowDirection();
    }

    public void inputThrowObject()
    {
        if (throwObjectEnabled) throwObject();
    }

    // ---- holding

    public void instantiateObject()
    {
        // An object already in the hand is kept, so repeated calls don't spawn a second one.
        if (!currentObjectToThrow && objectToThrow)
            setCurrentObjectToThrow(SceneObject.Instantiate(objectToThrow, hand.Position, hand.Rotation));
    }

    public void setCurrentObjectToThrow(SceneObject newObject)
    {
        currentObjectToThrow = newObject;
        // Null just empties the slot: what was held before keeps its parent and its kinematic
        // body.
        if (!newObject) return;
        newObject.Transform.SetParent(hand);
        newObject.Transform.Position = hand.Position;
        newObject.SetActive(true);
        // Kinematic, so that gravity and collisions don't pull it out of the hand. throwObject
        // undoes this.
        if (newObject.GetComponent<Body>() is var body && body) body.IsKinematic = true;

        if (!ignoreCollisionsWithPlayerEnabled || !playerCollider) return;
        // Child colliders count too, since a single one left out could push against the thrower.
        // throwObject doesn't lift this, so it lasts into the flight.
        foreach (var part in newObject.GetComponentsInChildren<Collider>()) Physics.IgnoreCollision(part, playerCollider);
    }

    // ---- aiming

    public void calculateThrowDirection()
    {
        // With a null rig the ray is the camera's own line of sight, even while a locked camera is
        // active.
        var ray = throwAids.aimingRay(mainCameraTransform, checkIfLockedCameraActive ? mainPlayerCamera : null);
        var fallback = (targetPositionTransform ? targetPositionTransform : hand).Position;
        var reach = useInfiniteRaycastDistance ? float.PositiveInfinity : maxRaycastDistance;

        // Three tries in order. With a reach of 30 and the only surface 45 away, the first cast
        // finds nothing. The target is then the point at maxDistanceWhenNoSurfaceFound along the
        // ray or, with that option off, whatever an unlimited cast from the fallback point finds
        // in the same direction, or else the fallback point itself.
        if (sees(ray, reach, out var hit)) currentTargetPosition = hit.Point;
        else if (useMaxDistanceWhenNoSurfaceFound) currentTargetPosition = ray.At(maxDistanceWhenNoSurfaceFound);
        else currentTargetPosition = sees(new(fallback, ray.Direction), float.PositiveInfinity, out hit) ? hit.Point : fallback;
    }

    /// <summary>
    /// The thrower's collider goes along so that a first hit on it is stepped over and the cast
    /// continues beyond.
    /// </summary>
    bool sees(Ray ray, float reach, out RaycastHit hit) => throwAids.castPast(playerCollider, ray, reach, layerToCheckThrowObject, out hit);

    /// <summary>
    /// The target is settled before this is called, so it is passed as found and the options for a
    /// missing surface are switched off.
    /// </summary>
    public Vector3 getParableSpeed(Vector3 origin, Vector3 target) => ZLM_Utils.getParableSpeed(origin, target, Vector3.Zero,
        playerCameraGameObject, objectiveFoundOnRaycast: true, useMaxDistanceWhenNoSurfaceFound: false, 0);

    // ---- throwing

    public void throwObject()
    {
        // Fills an empty hand first, so a throw also works without a separate call to instantiate.
        instantiateObject();
        var thing = currentObjectToThrow;
        if (!thing) return;
        // Emptied at once, so that the next instantiateObject can fill the hand again.
        currentObjectToThrow = null;

        currentThrowSpeed = throwInCustomTransformDirection
            ? customTransformDirection.Forward * customThrowDirectionAmount
            : getParableSpeed(thing.Transform.Position, currentTargetPosition);
        if (rotateObjectTowardThrowDirection) thing.Transform.LookAt(currentTargetPosition);
        // Detached before the body is released, or the hand's movement would go on dragging the
        // object along.
        thing.Transform.SetParent(null);
        if (thing.GetComponent<Body>() is var newObjectToThrowRigidbody && newObjectToThrowRigidbody)
        {
            // This has to precede the push, because a kinematic body ignores forces.
            // VelocityChange leaves mass out, so light and heavy objects start at the same speed.
            newObjectToThrowRigidbody.IsKinematic = false;
            newObjectToThrowRigidbody.AddForce(currentThrowSpeed, ForceMode.VelocityChange);
            if (!throwInCustomTransformDirection) fallAlongArc(thing);
        }

        if (addLaunchObjectComponent) thing.GetOrAddComponent<launchedObjects>().setCurrentPlayer(playerControllerGameObject);
        if (addGrabbedObjectStateComponent) applyDamage.checkGravityRoomForGrabbedObject(thing, playerControllerGameObject);
    }

    /// <summary>The arc rises along the rig's up, so under the world's gravity a throw from a wall would go wide.</summary>
    void fallAlongArc(SceneObject thing)
    {
        var up = playerCameraGameObject.Up;
        // A rig whose up is (1, 0, 0) gives the object a gravity along (-1, 0, 0). When the rig's
        // up matches the world's, no component is added.
        if (!Maths.Same(up, Vector3.Up)) thing.GetOrAddComponent<artificialObjectGravity>().setCurrentGravity(-up);
    }
}
