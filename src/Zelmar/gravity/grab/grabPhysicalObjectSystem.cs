/*
 * Lets a thing be offered, carried and put down, and keeps its own side of that exchange.
 * checkTriggerInfo() offers it to grabObjects components that enter and withdraws it when they
 * leave. grabObject() hands the carrier a grabPhysicalObjectInfo, ends the offers and applies the
 * temporary changes; dropObject() tells the carrier and puts back masses, layers and the trigger.
 * objectGrabed gates it all: while it is set, trigger contacts and further grabs are ignored, and
 * without it a drop does nothing.
 */
namespace Zelmar;

/// <summary>A thing that is carried in the hands. Its trigger offers it to whoever comes near.</summary>
public class grabPhysicalObjectSystem : Component
{
    /// <summary>How it was to be carried at the moment of the grab.</summary>
    public record grabPhysicalObjectInfo(SceneObject objectToGrab, bool IKSystemEnabled, bool changeAnimationSpeed, float animationSpeed,
        bool setNewMovementTreeID, int newMovementTreeID, bool applyAnimatorVelocityWithoutMoving, bool disableJumpOnGrabbedObject,
        bool disableRunOnGrabbedObject, bool disableCrouchOnGrabbedObjet, Transform rightHandPosition, Transform lefHandPosition,
        bool useRightHand, bool useLeftHand, bool useRightElbow, bool useLeftElbow, Transform rightElbowPosition,
        Transform lefElbowPosition, bool useRightHandForObjectParent, bool useAnimationGrabbingHand, int rightGrabbingHandID,
        int leftGrabbingHandID);

    public bool grabObjectPhysically = true;
    public LayerMask layerForUsers;
    public bool checkViewToGrabObject;
    public bool canBeGrabbedOnFirstPerson = true;
    public bool canBeGrabbedOnThirdPerson = true;
    public string tagForObjectWhenActive;
    public string tagForObjectWhenInactive;

    // ---- its body meanwhile
    /// <summary>The box that the carrier gets in its place.</summary>
    public Vector3 colliderScale;
    public Vector3 colliderOffset;
    public bool disableObjectColliderWhileGrabbed;
    public bool setRigidbodyMassValue;
    /// <summary>
    /// Applied to each body below the carried object, not shared among them: three bodies at 1
    /// weigh 3 together. It has no effect unless setRigidbodyMassValue is on.
    /// </summary>
    public float rigidbodyMassValue = 1;
    /// <summary>
    /// Listed bodies turn kinematic on the grab and non-kinematic on the drop, whatever they were
    /// before, so list only bodies that normally move by physics.
    /// </summary>
    public bool setExtraListKinematic;
    public List<Body> extraListKinematic = new();

    // ---- its carrier meanwhile
    public bool changeAnimationSpeed;
    public float animationSpeed = 1;
    public bool setNewMovementTreeID;
    public int newMovementTreeID;
    public bool applyAnimatorVelocityWithoutMoving;
    public bool disableJumpOnGrabbedObject;
    public bool disableRunOnGrabbedObject;
    public bool disableCrouchOnGrabbedObjet;

    // ---- its place: it takes the local pose of a reference
    public bool carryObjectOutOfPlayerBody;
    public Transform referencePosition;
    /// <summary>
    /// Off, referencePosition serves both views; on, referencePositionFor() chooses between the two
    /// below and ignores referencePosition.
    /// </summary>
    public bool useReferencePositionForEveryView;
    public Transform referencePositionThirdPerson;
    public Transform referencePositionFirstPerson;
    public Transform referencePositionToKeepObject;
    public bool useBoneToKeepObject;
    public HumanBone boneToKeepObject = HumanBone.Hips;
    public bool useMountPointToKeepObject;
    public string mountPointTokeepObjectName;

    // ---- the hands on it; without IK it sits in one of them
    public bool IKSystemEnabled = true;
    public bool useRightHand = true;
    public bool useLeftHand = true;
    public Transform rightHandPosition, lefHandPosition;
    public bool useRightElbow, useLeftElbow;
    public Transform rightElbowPosition, lefElbowPosition;
    public bool useAnimationGrabbingHand;
    public int rightGrabbingHandID, leftGrabbingHandID;
    public bool useRightHandForObjectParent = true;

    // ---- what it is
    public bool useMeleeAttackSystem;
    public grabPhysicalObjectMeleeAttackSystem mainGrabPhysicalObjectMeleeAttackSystem;
    public bool objectIsCharacter;
    public SceneObject character;
    public Transform characterBody;

    public bool useEventsOnGrabDrop;
    public EventList eventOnGrab = new();
    public EventList eventOnDrop = new();
    public bool useRemoteEventOnObjectsFound;
    public List<string> remoteEventNameListOnStart = new();
    public List<string> remoteEventNameListOnEnd = new();

    /// <summary>What is really carried; this object where none is named.</summary>
    public SceneObject objectToGrabParent;
    public Collider grabObjectTrigger;
    public Collider mainCollider;

    /// <summary>
    /// Changed first in both grabObject() and dropObject(), before the carrier is called, so a call
    /// coming back from the carrier finds the new state and returns early.
    /// </summary>
    public bool objectGrabed;
    public bool keepGrabbedObjectState;
    public grabObjects grabObjectsManager;
    /// <summary>
    /// Set on entering the trigger, even when the offer is then refused, and again on the grab. A
    /// drop does not clear it, because the remote events for the end still need their target.
    /// </summary>
    public SceneObject currentUser;

    /// <summary>
    /// Those who hold an offer, each listed once. withdrawOffer() uses it to reach them when no
    /// trigger exit will do so.
    /// </summary>
    readonly List<grabObjects> grabObjectsList = new();
    /// <summary>
    /// Filled only by lightenBodies() and emptied by restoreBodies(), so a drop without changed
    /// masses has nothing to restore.
    /// </summary>
    readonly List<(Body body, float mass, int layer)> rigidbodyList = new();
    Transform currentObjectParent;
    Transform lastParentAssigned;
    Vector3 lastPositionBeforeGrabbed, lastPositionBeforeDropped;
    Quaternion lastRotationBeforeGrabbed, lastRotationBeforeDropped;

    /// <summary>
    /// Falls back to this object and stores that choice in objectToGrabParent, so offers, pose, tag
    /// and bodies concern the same object even before OnStart() has run.
    /// </summary>
    SceneObject whole => objectToGrabParent ? objectToGrabParent : objectToGrabParent = SceneObject;

    protected override void OnStart() => objectToGrabParent = whole;
    protected override void OnTriggerEnter(Collider other) => checkTriggerInfo(other, isEnter: true);
    protected override void OnTriggerExit(Collider other) => checkTriggerInfo(other, isEnter: false);

    // ---- offering

    public void setCurrentPlayer(SceneObject player) => checkTriggerInfo(player.GetComponent<Collider>(), isEnter: true);

    public void checkTriggerInfo(Collider other, bool isEnter)
    {
        // While the thing is carried, exits are ignored as well; grabObject() has already
        // withdrawn the offers by then.
        if (objectGrabed || !other || !layerForUsers.Has(other.SceneObject.Layer)) return;
        var hands = other.GetComponent<grabObjects>();
        if (!hands) return;

        // Handled before the checks on who may grab, so hands that were offered the thing and
        // switched off since still lose the offer.
        if (!isEnter)
        {
            hands.removeCurrentPhysicalObjectToGrabFound(whole);
            grabObjectsList.Remove(hands);
            return;
        }

        if (!hands.grabObjectsPhysicallyEnabled) return;
        currentUser = other.SceneObject;
        // A character is not offered its own body. The user has been noted by now, but nothing is
        // added to the list.
        if (!grabObjectPhysically || objectIsCharacter && character == currentUser) return;
        if (!grabObjectsList.Contains(hands)) grabObjectsList.Add(hands);
        hands.addCurrentPhysicalObjectToGrabFound(whole);
    }

    void withdrawOffer()
    {
        // Hands destroyed since their offer are skipped, and the list is cleared afterwards so
        // that no one is told twice.
        foreach (var hands in grabObjectsList)
            if (hands) hands.removeCurrentPhysicalObjectToGrabFound(whole);
        grabObjectsList.Clear();
    }

    /// <summary>
    /// Stops new offers and takes back open ones, but does not end a carry in progress.
    /// </summary>
    public void disableGrabPhysicalObject()
    {
        grabObjectPhysically = false;
        withdrawOffer();
    }

    public void disableGrabPhysicalObjectComponent()
    {
        // The drop is asked for first, because dropObject() switches the trigger back on;
        // switching it off earlier would be undone.
        if (grabObjectsManager) grabObjectsManager.checkIfDropObject(whole);
        withdrawOffer();
        setGrabObjectTriggerState(false);
        setActiveOrInactiveObjectState(false);
    }

    public void setActiveOrInactiveObjectState(bool state)
    {
        // Empty tags are filled in here and stay filled, so the first call settles them for later
        // ones.
        if (string.IsNullOrEmpty(tagForObjectWhenActive)) tagForObjectWhenActive = "box";
        if (string.IsNullOrEmpty(tagForObjectWhenInactive)) tagForObjectWhenInactive = "Untagged";
        whole.Tag = state ? tagForObjectWhenActive : tagForObjectWhenInactive;
    }

    // ---- carried and dropped, by the carrier's grab component

    public void grabObject(SceneObject player)
    {
        var hands = player.GetComponent<grabObjects>();
        // A second grab, or a player without a grabObjects component, leaves everything as it was.
        if (objectGrabed || !hands) return;
        objectGrabed = true;
        grabObjectsManager = hands;
        currentUser = player;

        // The trigger goes off and the pose is stored before the carrier takes over, so the pose
        // is the one from before the carrier can move the thing.
        setGrabObjectTriggerState(false);
        (lastPositionBeforeGrabbed, lastRotationBeforeGrabbed) = (whole.Transform.Position, whole.Transform.Rotation);
        // The values are fixed in the record at this moment; changing the flags or numbers here
        // later does not alter the record the carrier was given.
        hands.grabPhysicalObject(new(whole, IKSystemEnabled, changeAnimationSpeed, animationSpeed, setNewMovementTreeID, newMovementTreeID,
            applyAnimatorVelocityWithoutMoving, disableJumpOnGrabbedObject, disableRunOnGrabbedObject, disableCrouchOnGrabbedObjet,
            rightHandPosition, lefHandPosition, useRightHand, useLeftHand, useRightElbow, useLeftElbow, rightElbowPosition,
            lefElbowPosition, useRightHandForObjectParent, useAnimationGrabbingHand, rightGrabbingHandID, leftGrabbingHandID));
        withdrawOffer();

        // Needs grabObjectsManager, which lightenBodies() asks for the layer of each body, so it
        // cannot run before the manager is set.
        if (setRigidbodyMassValue) lightenBodies();
        setCarriedState(true);
    }

    public void dropObject()
    {
        if (!objectGrabed) return;
        objectGrabed = false;
        (lastPositionBeforeDropped, lastRotationBeforeDropped) = (whole.Transform.Position, whole.Transform.Rotation);

        // The pose has been stored by now, and the manager is cleared only after this call, since
        // it is the way to reach the carrier.
        if (grabObjectsManager) grabObjectsManager.dropPhysicalObject();
        grabObjectsManager = null;
        setGrabObjectTriggerState(true);

        restoreBodies();
        // Runs before setCarriedState(false), so the character's body is back at the thing when
        // the ragdoll check resumes and the drop events fire.
        if (objectIsCharacter) rejoinCharacter();
        setCarriedState(false);
        keepGrabbedObjectState = false;
        currentObjectParent = null;
    }

    /// <summary>
    /// Serves both directions, true on the grab and false on the drop. The events fire before the
    /// main collider is switched, so listeners still find it as it was.
    /// </summary>
    void setCarriedState(bool state)
    {
        if (setExtraListKinematic)
        {
            foreach (var body in extraListKinematic)
                if (body) body.IsKinematic = state;
        }
        if (ragdoll) ragdoll.setCheckGetUpPausedState(state);

        checkEventsOnGrabDrop(state);
        checkRemoteEvents(state);
        if (disableObjectColliderWhileGrabbed) setMainColliderEnabledState(!state);
    }

    void lightenBodies()
    {
        foreach (var body in whole.GetComponentsInChildren<Body>())
        {
            // The layer comes from the carrier, not from the body, because the carrier has already
            // taken the thing at this point. With the default value, a body of mass 20 is stored
            // as 20, weighs 1 while carried and gets 20 back on the drop.
            rigidbodyList.Add((body, body.Mass, grabObjectsManager.layerBeforeGrab(body.SceneObject)));
            body.Mass = rigidbodyMassValue;
            body.SceneObject.Layer = Layers.IgnoreRaycast;
        }
    }

    void restoreBodies()
    {
        foreach (var (body, mass, layer) in rigidbodyList)
            if (body)
            {
                body.Mass = mass;
                body.SceneObject.Layer = layer;
            }
        // Without this, the next drop would also write back masses and layers from this carry.
        rigidbodyList.Clear();
    }

    ragdollActivator ragdoll => objectIsCharacter && character ? character.GetComponent<ragdollActivator>() : null;

    void rejoinCharacter()
    {
        // The body found through the ragdoll is kept in characterBody, so later drops use it
        // directly.
        if (!characterBody && ragdoll && ragdoll.characterBody) characterBody = ragdoll.characterBody.Transform;
        if (!characterBody) return;
        // The body is moved to the thing before the thing becomes its child, so the two start from
        // the same position.
        characterBody.Position = whole.Transform.Position;
        whole.Transform.SetParent(characterBody);
    }

    public void setKeepOrCarryGrabbebObjectState(bool keep)
    {
        // Has no effect unless carried; dropObject() resets the flag here, so a new carry starts
        // without it.
        if (!objectGrabed) return;
        keepGrabbedObjectState = keep;
        if (useMeleeAttackSystem && mainGrabPhysicalObjectMeleeAttackSystem)
            mainGrabPhysicalObjectMeleeAttackSystem.keepGrabbedObjectState = keep;
    }

    public void checkEventsOnGrabDrop(bool state)
    {
        if (useEventsOnGrabDrop) (state ? eventOnGrab : eventOnDrop).Invoke();
    }

    public void checkRemoteEvents(bool state)
    {
        if (useRemoteEventOnObjectsFound)
            ZLM_Utils.activateRemoteEvents(state ? remoteEventNameListOnStart : remoteEventNameListOnEnd, currentUser);
    }

    public void activateReturnProjectilesOnContact()
    {
        if (grabObjectsManager) grabObjectsManager.activateReturnProjectilesOnContact();
    }

    public void setGrabObjectTriggerState(bool state)
    {
        if (grabObjectTrigger) grabObjectTrigger.Enabled = state;
    }

    public void setMainColliderEnabledState(bool state)
    {
        if (mainCollider) mainCollider.Enabled = state;
    }

    // ---- plain access

    public Transform referencePositionFor(bool firstPerson) =>
        !useReferencePositionForEveryView ? referencePosition : firstPerson ? referencePositionFirstPerson : referencePositionThirdPerson;

    public bool isGrabObjectPhysicallyEnabled() => grabObjectPhysically;
    public void setGrabObjectPhysicallyEnabledState(bool state) => grabObjectPhysically = state;
    public bool isCanBeGrabbedOnFirstPersonEnabled() => canBeGrabbedOnFirstPerson;
    public bool isCanBeGrabbedOnThirdPersonEnabled() => canBeGrabbedOnThirdPerson;
    public bool isUseReferencePositionForEveryViewActive() => useReferencePositionForEveryView;
    public Transform getReferencePosition() => referencePosition;
    public Transform getReferencePositionThirdPerson() => referencePositionThirdPerson;
    public Transform getReferencePositionFirstPerson() => referencePositionFirstPerson;
    public bool hasObjectMeleeAttackSystem() => useMeleeAttackSystem;
    public grabPhysicalObjectMeleeAttackSystem getMainGrabPhysicalObjectMeleeAttackSystem() => mainGrabPhysicalObjectMeleeAttackSystem;
    /// <summary>
    /// Valid for one carry, since dropObject() clears it; lastParentAssigned is left alone by the
    /// drop.
    /// </summary>
    public void assignObjectParent(Transform parent) => currentObjectParent = parent;
    public Transform getCurrentObjectParent() => currentObjectParent;
    public void setLastParentAssigned(Transform parent) => lastParentAssigned = parent;
    public Transform getLastParentAssigned() => lastParentAssigned;
    /// <summary>
    /// Stays readable after the drop, until the next grab overwrites it.
    /// </summary>
    public Vector3 getLastPositionBeforeGrabbed() => lastPositionBeforeGrabbed;
    public Quaternion getLastRotationBeforeGrabbed() => lastRotationBeforeGrabbed;
    public Vector3 getLastPositionBeforeDropped() => lastPositionBeforeDropped;
    public Quaternion getLastRotationBeforeDropped() => lastRotationBeforeDropped;
    public void setCharacter(SceneObject newCharacter) => character = newCharacter;
    public void setCharacterBody(Transform newBody) => characterBody = newBody;
    /// <summary>
    /// Set this while the thing is neither offered nor carried: offers are withdrawn by this
    /// object, so those made for the old one would not be matched. Null makes the next use fall
    /// back to this component's own object.
    /// </summary>
    public void setObjectToGrabParent(SceneObject newParent) => objectToGrabParent = newParent;
}
