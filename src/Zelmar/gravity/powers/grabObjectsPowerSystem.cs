/*
 * Picks up loose tagged things around the character, or the one the camera looks at, keeps them
 * floating at carry points, and throws or drops the lot. inputGrabObjects passes colliders to the
 * base class's take, which strips a thing of its tag, layer and gravity, calls attach here to
 * choose its carry points, and lists the record. From then on OnPhysicsStep steers the listed
 * bodies by setting their velocity. inputHoldToLaunchObjects builds up currentForceToLaunchObjects
 * and inputReleaseToLaunchObjects lets go; whether that charge has passed the minimum decides
 * between a throw and a drop.
 */
namespace Zelmar;

/// <summary>A power that gathers the loose things nearby around the character, and throws them all at once.</summary>
public class grabObjectsPowerSystem : groupHolder<grabObjectsPowerSystem.grabbedObject>
{
    /// <summary>Nearer to its carry point than this, a thing rests.</summary>
    const float restDistance = 0.8f;

    public class grabbedObject : heldBody
    {
        public Transform objectToFollowFirstPerson, objectToFollowThirdPerson;
    }

    public bool grabObjectsEnabled;
    public float grabRadius = 10;
    public List<string> ableToGrabTags = new();
    public LayerMask layerToDetectObjects;
    public bool grabSingleObjectOnCameraView;

    public float carryObjectsSpeed = 5;
    public bool useCarryObjectsPositionOffset;
    public Vector3 carryObjectsPositionOffset;
    /// <summary>Things are looked for around a point one metre above it.</summary>
    public Transform carryObjectsTransform;
    public List<Transform> carryObjectsTransformFirstPersonList = new();
    public List<Transform> carryObjectsTransformThirdPersonList = new();
    public bool useCarryObjectsAnimation = true;
    public ClipPlayer carryObjectsTransformAnimation;
    public string carryObjectsAnimationName = "grabObjects";

    public float minForceToLaunchObjects = 300;
    public float maxForceToLaunchObjects = 3500;
    public float addForceToLaunchObjectsSpeed = 1200;
    /// <summary>Seconds after a grab in which nothing is charged or let go.</summary>
    public float waitTimeToDropObjects = 1;
    public Slider slider;
    public bool useEventsOnThrowObjects;
    public EventList eventOnThrowObjects = new(), eventOnDropObjects = new();

    public grabObjects grabObjectsManager;
    public otherPowers mainOtherPowers;
    public Collider mainPlayerCollider;

    bool firstPersonPreviouslyActive;
    float lastTimeObjectsGrabbed;

    protected override SceneObject holder => SceneObject;
    protected override Collider holderCollider => mainPlayerCollider;
    /// <summary>
    /// Strictly above the minimum: with the defaults a charge of 300 still drops, and holding for
    /// just over 300 / 1200 = 0.25 seconds throws.
    /// </summary>
    protected override bool isCharged => currentForceToLaunchObjects > minForceToLaunchObjects;

    // a character without energy powers is asked through its hands
    playerController controller => grabObjectsManager ? grabObjectsManager.playerControllerManager : null;
    /// <summary>
    /// The powers component answers first, then the controller; with neither, the character counts
    /// as free to act.
    /// </summary>
    bool playerCurrentlyBusy => mainOtherPowers ? mainOtherPowers.playerIsBusy() : controller && controller.playerIsBusy();
    bool canMove => mainOtherPowers ? mainOtherPowers.canMove : !controller || controller.canMove;
    bool firstPersonActive => grabObjectsManager && grabObjectsManager.isFirstPersonActive();
    bool takesThrowInput => carryingObjects && !playerCurrentlyBusy && canMove && Time.Now > lastTimeObjectsGrabbed + waitTimeToDropObjects;

    public void setGrabObjectsEnabledState(bool state) => grabObjectsEnabled = state;

    public void inputGrabObjects()
    {
        if (!grabObjectsEnabled || carryingObjects || playerCurrentlyBusy || !canMove) return;
        if (grabObjectsManager && grabObjectsManager.carryingPhysicalObject) return;
        if (useCarryObjectsAnimation && carryObjectsTransformAnimation) carryObjectsTransformAnimation.Play(carryObjectsAnimationName);

        // Stored at the grab, since attach parents by the current view; a stale value would make
        // the next physics step see a change of view and parent everything again.
        firstPersonPreviouslyActive = firstPersonActive;
        if (!grabSingleObjectOnCameraView) takeAllAround();
        else if (aimRay(out var hit)) take(hit.Collider, ableToGrabTags);
        lastTimeObjectsGrabbed = Time.Now;
        currentForceToLaunchObjects = 0;
    }

    void takeAllAround()
    {
        var centre = (carryObjectsTransform ? carryObjectsTransform : Transform).Position + Transform.Up;
        // A thing with several colliders turns up several times, but its first take marks it as
        // grabbed, so the later ones are refused.
        foreach (var collider in Physics.OverlapSphere(centre, grabRadius, layerToDetectObjects).ToArray()) take(collider, ableToGrabTags);
    }

    protected override void attach(grabbedObject record)
    {
        // Both points are chosen from where the thing lies at the grab, so a later change of view
        // has its partner ready and needs no new search.
        var position = record.objectToMove.Transform.Position;
        record.objectToFollowFirstPerson = artificialObjectGravity.nearestOf(carryObjectsTransformFirstPersonList, position);
        record.objectToFollowThirdPerson = artificialObjectGravity.nearestOf(carryObjectsTransformThirdPersonList, position);
        record.objectToMove.Transform.SetParent(carryPointOf(record));
    }

    Transform carryPointOf(grabbedObject record)
    {
        var point = firstPersonActive ? record.objectToFollowFirstPerson : record.objectToFollowThirdPerson;
        return point ? point : Transform;
    }

    protected override void OnPhysicsStep()
    {
        if (!carryingObjects) return;
        // checkIfDropObject only empties objectToMove and leaves the record in the list; it is
        // swept out here, together with things destroyed while carried.
        grabbedObjectList.RemoveAll(static record => !record.objectToMove || !record.mainRigidbody);
        if (grabbedObjectList.Count == 0)
        {
            carryingObjects = false;
            showCharge(false);
        }

        var viewChanged = firstPersonActive != firstPersonPreviouslyActive;
        firstPersonPreviouslyActive = firstPersonActive;
        foreach (var record in grabbedObjectList)
        {
            var (thing, point) = (record.objectToMove.Transform, carryPointOf(record));
            if (viewChanged) thing.SetParent(point);
            // Velocity is overwritten at every step, so other pushes do not last. A thing 2 m from
            // its goal moves at 2 * 5 = 10 m/s and slows as it nears. Rest is judged by the local
            // position, that is, from the carry point and not from the offset goal.
            record.mainRigidbody.Velocity =
                thing.LocalPosition.Length() > restDistance ? (goalAt(point) - thing.Position) * carryObjectsSpeed : Vector3.Zero;
        }
    }

    Vector3 goalAt(Transform point) =>
        !useCarryObjectsPositionOffset ? point.Position :
        firstPersonActive ? point.Position + point.TransformDirection(carryObjectsPositionOffset) :
        point.TransformPoint(carryObjectsPositionOffset);

    // ---- throwing

    public void inputHoldToLaunchObjects()
    {
        // The cap is tested before adding, so the last step may overshoot a little: 3490 plus 1200
        // * 0.02 ends at 3514.
        if (!takesThrowInput || currentForceToLaunchObjects >= maxForceToLaunchObjects) return;
        currentForceToLaunchObjects += addForceToLaunchObjectsSpeed * Time.Delta;
        // Cursor and slider stay hidden until a throw is certain, so a short tap shows neither.
        if (isCharged) showCharge(true);
    }

    public void inputReleaseToLaunchObjects()
    {
        if (takesThrowInput) letGoOfAll();
    }

    protected override void letGoOfAll()
    {
        // The base reads the charge to push the things, and the event below reads it again, so it
        // must not be cleared in between. The next grab sets it to zero; dropAllObjects clears it
        // beforehand and so ends in the drop event.
        base.letGoOfAll();
        showCharge(false);
        if (useEventsOnThrowObjects) (isCharged ? eventOnThrowObjects : eventOnDropObjects).Invoke();
    }

    void showCharge(bool state)
    {
        if (mainOtherPowers) mainOtherPowers.enableOrDisablePowerCursor(state);
        if (!slider) return;
        slider.MaxValue = maxForceToLaunchObjects;
        slider.Value = state ? currentForceToLaunchObjects : 0;
        slider.SceneObject.SetActive(state);
    }
}
