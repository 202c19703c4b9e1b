/*
 * Fixes a load to the character's hand, to a place before the body or to a place where it is kept,
 * and frees it again at the drop. grabPhysicalObject records the load, readies weapons, colliders
 * and hands, then picks a parent and gives the load its local pose. While it is carried,
 * updateCarriedObject counts the lift time and moves the followers. dropPhysicalObject undoes the
 * hold and starts finishDrop, which restores collisions and the weapon after a wait. These steps
 * share currentPhysicalObjectGrabbed, carried and currentGrabPhysicalObjectSystem, which must be
 * set before a parent is chosen.
 */
namespace Zelmar;

/// <summary>Carrying a thing in the hands.</summary>
public partial class grabObjects
{
    /// <summary>
    /// Seconds until updateCarriedObject counts the load as grabbed. Until then isStillLifting
    /// makes dropObject refuse, unless dropAtOnce overrides it.
    /// </summary>
    const float liftTime = 0.2f;
    const float clonedColliderDelay = 0.6f;
    /// <summary>For that long a dropped thing passes through its carrier.</summary>
    const float passThroughTime = 0.5f;

    /// <summary>Where the IK pass puts one hand.</summary>
    public class handInfo
    {
        public string Name;
        public IKGoal IKGoal;
        public IKHint IKHint;
        public float currentHandWeight;
        public float weightLerpSpeed;
        public bool useHand;
        public Transform handTransform;
        public Vector3 handPosition;
        public Quaternion handRotation;
        public bool useElbow;
        public Transform elbowTransform;
        public Vector3 elbowPosition;
        public bool useAnimationGrabbingHand;
        public int grabbingHandID;
    }

    public List<handInfo> handInfoList = new();
    public Transform placeToCarryPhysicalObjectsThirdPerson;
    public Transform placeToCarryPhysicalObjectsFirstPerson;
    public Transform positionToKeepObject;
    public float translatePhysicalObjectSpeed = 5;
    /// <summary>A box on the character that bumps into things in place of what it carries.</summary>
    public Transform grabbedObjectClonnedColliderTransform;
    public BoxCollider grabbedObjectClonnedCollider;

    public bool carryingPhysicalObject;
    public SceneObject currentPhysicalObjectGrabbed;
    public bool IKSystemEnabledOnCurrentGrabbedObject;

    /// <summary>
    /// burdenMovement reads this again at the drop to know which effects to take off, so it must
    /// stay unchanged while the load is carried.
    /// </summary>
    grabPhysicalObjectSystem.grabPhysicalObjectInfo carried;
    /// <summary>
    /// The load copies the local position and rotation of this transform under its own parent. Null
    /// stands for the parent's origin without rotation.
    /// </summary>
    Transform currentReferencePosition;
    bool carryObjectOutOfPlayerBody;
    Transform transformParentToCarryObjectOutOfPlayerBody;
    /// <summary>
    /// Filled when a load is taken up and emptied by collideWithDroppedObjects, so it outlives the
    /// drop by the pass-through time.
    /// </summary>
    readonly List<Collider> grabeObjectColliderList = new();
    /// <summary>
    /// Remembers that a weapon was in use before the load was taken, so that finishDrop knows
    /// whether to draw one again.
    /// </summary>
    bool carryingWeaponsPreviously;
    Routine dropCoroutine;
    Routine translateCoroutine;
    Routine clonedColliderCoroutine;

    public bool isCarryingPhysicalObject() => carryingPhysicalObject;
    public bool isCarryingRegularPhysicalObject() => carryingPhysicalObject && !isCarryingMeleeWeapon();
    public SceneObject getCurrentPhysicalObjectGrabbed() => currentPhysicalObjectGrabbed;
    public bool isIKSystemEnabledOnCurrentGrabbedObject() => IKSystemEnabledOnCurrentGrabbedObject;

    public void activateReturnProjectilesOnContact()
    {
        if (mainGrabbedObjectMeleeAttackSystem) mainGrabbedObjectMeleeAttackSystem.activateReturnProjectilesOnContact();
    }

    /// <summary>Only a melee weapon has one.</summary>
    grabbedObjectMeleeAttackSystem wielder => currentGrabPhysicalObjectSystem.useMeleeAttackSystem
        ? mainGrabbedObjectMeleeAttackSystem : null;

    protected override void OnDestroy()
    {
        if (transformParentToCarryObjectOutOfPlayerBody) SceneObject.Destroy(transformParentToCarryObjectOutOfPlayerBody.SceneObject);
    }

    /// <summary>
    /// Needs a call per frame while carrying, because it adds Time.Delta and makes the followers
    /// catch up with their leaders.
    /// </summary>
    void updateCarriedObject()
    {
        // The load can be destroyed while it is in the hands; the drop then clears the state that
        // still speaks of it.
        if (!currentPhysicalObjectGrabbed)
        {
            dropObject();
            return;
        }

        timer += Time.Delta;
        // Stays true once set, so a later change of the timer does not bring the lifting state
        // back. Counted from zero in steps of 0.03 s, the seventh step (0.21 s) passes the 0.2 s
        // limit.
        grabbed |= timer > liftTime;
        if (carryObjectOutOfPlayerBody) moveOnto(transformParentToCarryObjectOutOfPlayerBody, placeToCarryPhysicalObjectsThirdPerson);
        // The box is moved only while it is enabled; enableClonedCollider therefore puts it on the
        // load itself just before switching it on.
        if (grabbedObjectClonnedCollider && grabbedObjectClonnedCollider.Enabled)
            moveOnto(grabbedObjectClonnedColliderTransform, currentPhysicalObjectGrabbed.Transform);
    }

    static void moveOnto(Transform follower, Transform leader)
    {
        if (follower && leader) follower.SetPositionAndRotation(leader.Position, leader.Rotation);
    }

    // ---- taking up

    public void grabPhysicalObject(grabPhysicalObjectSystem.grabPhysicalObjectInfo info)
    {
        // the drop before this must not draw a gun into full hands, nor make the new load solid
        StopRoutine(dropCoroutine);

        carried = info;
        carryingPhysicalObject = true;
        currentPhysicalObjectGrabbed = info.objectToGrab;
        // Usually grabCurrenObject has found it already; the search serves a call that comes
        // without that step, since the lines below need it.
        if (!currentGrabPhysicalObjectSystem)
            currentGrabPhysicalObjectSystem = info.objectToGrab.GetComponentInChildren<grabPhysicalObjectSystem>();
        var thing = currentGrabPhysicalObjectSystem;
        var firstPerson = isFirstPersonActive();

        emptyHands(firstPerson);
        restoreOutline();
        removeCurrentPhysicalObjectToGrabFound(info.objectToGrab);
        standInForColliders(thing);
        placeHands(info);

        var load = info.objectToGrab.Transform;
        // Chosen before the load is moved, because the reference pose is local and has a meaning
        // only under this parent.
        var parent = chooseCarryParent(firstPerson);
        currentReferencePosition = thing.referencePositionFor(firstPerson);
        // The body stops being driven by forces before it is hung on the parent, so that physics
        // does not pull it away from there.
        setLoadKinematic(true);
        load.SetParent(parent);
        // In third person the load snaps into its pose. In first person it keeps its present place
        // here and glides in through translatePhysicalObject below.
        if (!firstPerson) placeLike(load, currentReferencePosition);
        thing.assignObjectParent(parent);
        if (wielder) wielder.checkGrabbedMeleeWeaponLocalPositionRotationValues();

        burdenMovement(true);
        // The parent's position serves to measure the length of the glide; the pose it ends in
        // comes from currentReferencePosition.
        if (firstPerson) translatePhysicalObject(parent.Position);
        if (gravityManager && gravityManager.playerInsideGravityRoom && gravityManager.currentZeroGravityRoom)
            gravityManager.currentZeroGravityRoom.removeObjectFromRoom(info.objectToGrab);
    }

    void emptyHands(bool firstPerson)
    {
        if (weaponsManager)
        {
            // Asked before the weapon is put away. Or-ed with the old value because a new load may
            // be taken during the wait of finishDrop: the weapon is then already away, and plain
            // assignment would forget that it should come back.
            carryingWeaponsPreviously |= weaponsManager.isUsingWeapons();
            weaponsManager.carryingPhysicalObject = true;
            weaponsManager.checkIfDisableCurrentWeapon();
        }
        // In first person the power aim and the cursor for held things are left as they are.
        if (firstPerson) return;

        if (powersManager && powersManager.isAimingPower()) powersManager.useAimMode();
        show(grabbedObjectCursor, false);
    }

    /// <summary>
    /// Takes the load's own colliders out of play against the character and the box, then sizes the
    /// box by the load's settings. The colliders are listed so that the drop can make them solid to
    /// the character again.
    /// </summary>
    void standInForColliders(grabPhysicalObjectSystem thing)
    {
        foreach (var collider in currentPhysicalObjectGrabbed.GetComponentsInChildren<Collider>())
        {
            grabeObjectColliderList.Add(collider);
            if (mainCollider) Physics.IgnoreCollision(collider, mainCollider);
            if (grabbedObjectClonnedCollider) Physics.IgnoreCollision(collider, grabbedObjectClonnedCollider);
        }

        if (!grabbedObjectClonnedCollider) return;
        show(grabbedObjectClonnedCollider.SceneObject, true);
        grabbedObjectClonnedCollider.Size = thing.colliderScale;
        grabbedObjectClonnedCollider.Centre = thing.colliderOffset;
        // Comes after the size is set, since the delayed switch-on tests the size.
        setGrabbedObjectClonnedColliderEnabledState(true);
    }

    void placeHands(grabPhysicalObjectSystem.grabPhysicalObjectInfo info)
    {
        IKSystemEnabledOnCurrentGrabbedObject = info.IKSystemEnabled;
        // A hand with the goal RightHand gets the right-hand values; a hand with another goal gets
        // the left-hand ones. The list is then passed on whole to the IK manager.
        foreach (var hand in handInfoList)
        {
            hand.useAnimationGrabbingHand = info.IKSystemEnabled && info.useAnimationGrabbingHand;
            (hand.handTransform, hand.useHand, hand.elbowTransform, hand.useElbow, hand.grabbingHandID) = hand.IKGoal == IKGoal.RightHand
                ? (info.rightHandPosition, info.useRightHand, info.rightElbowPosition, info.useRightElbow, info.rightGrabbingHandID)
                : (info.lefHandPosition, info.useLeftHand, info.lefElbowPosition, info.useLeftElbow, info.leftGrabbingHandID);
        }
        if (IKManager) IKManager.setGrabedObjectState(true, info.IKSystemEnabled, handInfoList);
    }

    /// <summary>
    /// Must run while currentPhysicalObjectGrabbed is still set. A load without a Body directly on
    /// it is left alone.
    /// </summary>
    void setLoadKinematic(bool state)
    {
        var body = currentPhysicalObjectGrabbed.GetComponent<Body>();
        if (body) body.IsKinematic = state;
    }

    /// <summary>Puts on, or takes off, what the load does to walking.</summary>
    void burdenMovement(bool state)
    {
        var controller = playerControllerManager;
        if (!controller) return;

        // The pace is held only if the load asks for it, and with state false the hold is passed
        // as off. The other effects are touched in both directions only if the load sets them, so
        // an unrelated pause is not lifted by the drop.
        controller.gaitPace.Hold(this, carried.animationSpeed, state && carried.changeAnimationSpeed);
        // The drop sets the status to 0, not to the value it had before the load was taken.
        if (carried.setNewMovementTreeID) controller.setPlayerStatusIDValue(state ? carried.newMovementTreeID : 0);
        if (carried.applyAnimatorVelocityWithoutMoving) controller.setApplyAnimatorVelocityWithoutMovingState(state);
        if (carried.disableJumpOnGrabbedObject) controller.setJumpInputPausedState(state);
        if (carried.disableRunOnGrabbedObject) controller.setRunInputPausedState(state);
        if (carried.disableCrouchOnGrabbedObjet) controller.setCrouchInputPausedState(state);
    }

    // ---- where it is carried

    /// <summary>A hand, or else a place before the body; what is carried outside it hangs on a stand-in that follows that place.</summary>
    Transform chooseCarryParent(bool firstPerson)
    {
        carryObjectOutOfPlayerBody = !firstPerson && currentGrabPhysicalObjectSystem.carryObjectOutOfPlayerBody;
        var place = firstPerson ? placeToCarryPhysicalObjectsFirstPerson : placeToCarryPhysicalObjectsThirdPerson;
        if (carryObjectOutOfPlayerBody) place = standInAt(place);

        // In first person, or when IK places the hands, no hand becomes the parent and the load
        // hangs on the place instead.
        var hand = firstPerson || carried.IKSystemEnabled ? null : carryingHand();
        // Falls back from hand to place to the character's own transform, so callers can use the
        // result without a null test.
        return hand ? hand : place ? place : Transform;
    }

    Transform standInAt(Transform place)
    {
        // Created at the first need and used again for later loads.
        if (!transformParentToCarryObjectOutOfPlayerBody)
            transformParentToCarryObjectOutOfPlayerBody = new SceneObject("Carried Object").Transform;
        moveOnto(transformParentToCarryObjectOutOfPlayerBody, place);
        return transformParentToCarryObjectOutOfPlayerBody;
    }

    Transform carryingHand()
    {
        // A melee weapon skips the named mount point and goes to one of its attack system's two
        // hand mounts.
        var mount = wielder ? null : mountPoint();
        if (mount) return mount;

        var right = carried.useRightHandForObjectParent;
        // Null here makes chooseCarryParent fall back to the place before the body.
        if (right && !carried.rightHandPosition) return null;
        if (wielder) return right ? wielder.rightHandMountPoint : wielder.leftHandMountPoint;
        return boneOf(right ? HumanBone.RightHand : HumanBone.LeftHand);
    }

    Transform mountPoint()
    {
        var thing = currentGrabPhysicalObjectSystem;
        return thing.useMountPointToKeepObject ? ZLM_Utils.getMountPointTransformByName(thing.mountPointTokeepObjectName, Transform) : null;
    }

    Transform boneOf(HumanBone bone) => playerControllerManager ? playerControllerManager.getCharacterHumanBone(bone) : null;

    /// <summary>
    /// Tries the named mount point, then the bone, then positionToKeepObject. Its caller has tested
    /// the last one, so the result there is not null.
    /// </summary>
    Transform keepParent()
    {
        if (!currentGrabPhysicalObjectSystem.useBoneToKeepObject) return positionToKeepObject;
        var place = mountPoint();
        if (!place) place = boneOf(currentGrabPhysicalObjectSystem.boneToKeepObject);
        return place ? place : positionToKeepObject;
    }

    static (Vector3 position, Quaternion rotation) poseOf(Transform reference) =>
        reference ? (reference.LocalPosition, reference.LocalRotation) : (Vector3.Zero, Quaternion.Identity);

    static void placeLike(Transform load, Transform reference) => (load.LocalPosition, load.LocalRotation) = poseOf(reference);

    /// <summary>Onto the body, or back into the hands.</summary>
    public void keepOrCarryGrabbebObject(bool keepGrabbedObject)
    {
        if (!currentPhysicalObjectGrabbed) return;
        // The state is stored first, because checkPhysicalObjectGrabbedPosition reads it back to
        // decide between body and hands.
        currentGrabPhysicalObjectSystem.setKeepOrCarryGrabbebObjectState(keepGrabbedObject);
        checkPhysicalObjectGrabbedPosition(isFirstPersonActive());
    }

    /// <summary>
    /// Works out parent and pose afresh from the view given and the kept state. Call it after
    /// either of them has changed.
    /// </summary>
    public void checkPhysicalObjectGrabbedPosition(bool firstPersonActive)
    {
        if (!currentPhysicalObjectGrabbed) return;
        // A glide still running would go on pulling the load towards the pose it read at its
        // start.
        stopTranslatePhysicalObject();
        var thing = currentGrabPhysicalObjectSystem;
        var kept = thing.keepGrabbedObjectState;
        var parent = chooseCarryParent(firstPersonActive);

        // Kept on the body only if there is a place for it; otherwise the load stays with the
        // carrying parent even in the kept state.
        currentPhysicalObjectGrabbed.Transform.SetParent(kept && positionToKeepObject ? keepParent() : parent);
        thing.assignObjectParent(parent);

        currentReferencePosition = kept && thing.referencePositionToKeepObject
            ? thing.referencePositionToKeepObject : thing.referencePositionFor(firstPersonActive);
        // A melee weapon may replace the reference found above with its own, one for the kept
        // state and one for the drawn state; without such a one the reference stands.
        if (currentReferencePosition && wielder)
        {
            var custom = kept ? wielder.getCustomReferencePositionToKeepObject() : wielder.getCustomGrabbedWeaponReferencePosition();
            if (custom) currentReferencePosition = custom;
            wielder.checkEventWhenKeepingOrDrawingMeleeWeapon(kept);
        }
        placeLike(currentPhysicalObjectGrabbed.Transform, currentReferencePosition);
    }

    /// <summary>Glides into its place, in the time that the way to that point takes.</summary>
    public void translatePhysicalObject(Vector3 worldPosition)
    {
        // Two glides at once would both write the load's pose.
        stopTranslatePhysicalObject();
        if (currentPhysicalObjectGrabbed)
            translateCoroutine = StartRoutine(glideIntoPlace(currentPhysicalObjectGrabbed.Transform, worldPosition));
    }

    public void stopTranslatePhysicalObject() => StopRoutine(translateCoroutine);

    IEnumerator glideIntoPlace(Transform load, Vector3 worldPosition)
    {
        // Read once at the start, so a later change of currentReferencePosition does not bend a
        // glide under way.
        var (position, rotation) = poseOf(currentReferencePosition);
        foreach (var t in progress(Vector3.Distance(load.Position, worldPosition), translatePhysicalObjectSpeed))
        {
            // The load may be destroyed between two frames.
            if (!load) yield break;
            // Blends from the present pose, not from the first one, so the steps add up: with t at
            // 0.25 and then 0.5, the way left is 0.75 and then 0.375 of the whole.
            load.SetLocalPositionAndRotation(Maths.Lerp(load.LocalPosition, position, t), Maths.Slerp(load.LocalRotation, rotation, t));
            yield return null;
        }
    }

    // ---- putting down

    public void dropPhysicalObject()
    {
        // Lets dropObject and others call this without harm when the load has already been put
        // down.
        if (!carryingPhysicalObject) return;
        // Done first, while carried still describes this load.
        burdenMovement(false);
        stopTranslatePhysicalObject();
        if (currentPhysicalObjectGrabbed)
        {
            currentPhysicalObjectGrabbed.Transform.SetParent(null);
            // Physics takes over again after the load has left its parent and before the reference
            // to it is cleared.
            setLoadKinematic(false);
        }

        carryingPhysicalObject = IKSystemEnabledOnCurrentGrabbedObject = carryObjectOutOfPlayerBody = false;
        currentPhysicalObjectGrabbed = null;
        currentReferencePosition = null;
        if (weaponsManager) weaponsManager.carryingPhysicalObject = false;
        if (IKManager) IKManager.setGrabedObjectState(false, false, handInfoList);
        setGrabbedObjectClonnedColliderEnabledState(false);
        if (grabbedObjectClonnedCollider) show(grabbedObjectClonnedCollider.SceneObject, false);

        // The rest waits, so that the thing can fall clear of the character before it turns solid
        // to him.
        dropCoroutine = StartRoutine(finishDrop());
    }

    IEnumerator finishDrop()
    {
        try
        {
            yield return Wait.Seconds(passThroughTime);
        }
        finally
        {
            // In a finally block, so that collisions are restored even when the enumerator is
            // disposed during the wait. The weapon is drawn only after a full wait.
            collideWithDroppedObjects();
        }
        if (carryingWeaponsPreviously && weaponsManager) weaponsManager.checkIfDrawSingleOrDualWeapon();
        carryingWeaponsPreviously = false;
    }

    void collideWithDroppedObjects()
    {
        // Colliders destroyed during the wait are passed over, then the list is emptied for the
        // next load.
        foreach (var collider in grabeObjectColliderList)
            if (collider && mainCollider) Physics.IgnoreCollision(collider, mainCollider, ignore: false);
        grabeObjectColliderList.Clear();
    }

    // ---- the box that stands in

    void prepareClonedCollider()
    {
        if (!grabbedObjectClonnedCollider) return;
        if (mainCollider) Physics.IgnoreCollision(grabbedObjectClonnedCollider, mainCollider);
        // With a load in hand the box is already sized for it and must not be reset.
        if (carryingPhysicalObject) return;
        grabbedObjectClonnedCollider.Enabled = false;
        grabbedObjectClonnedCollider.Size = Vector3.Zero;
    }

    /// <summary>On only after a moment, so that lifting a thing next to a wall pushes nobody away.</summary>
    public void setGrabbedObjectClonnedColliderEnabledState(bool state)
    {
        // Ends a pending switch-on first. With a load taken at 0 s and dropped at 0.3 s, the box
        // would otherwise appear at 0.6 s with nothing in the hands.
        stopSetGrabbedObjectClonnedColliderEnabledState();
        if (!grabbedObjectClonnedCollider) return;
        if (state) clonedColliderCoroutine = StartRoutine(enableClonedCollider());
        else grabbedObjectClonnedCollider.Enabled = false;
    }

    public void stopSetGrabbedObjectClonnedColliderEnabledState() => StopRoutine(clonedColliderCoroutine);

    IEnumerator enableClonedCollider()
    {
        yield return Wait.Seconds(clonedColliderDelay);
        if (currentPhysicalObjectGrabbed) moveOnto(grabbedObjectClonnedColliderTransform, currentPhysicalObjectGrabbed.Transform);
        // Size zero means that the load has no box of its own, and the collider then stays off.
        grabbedObjectClonnedCollider.Enabled = grabbedObjectClonnedCollider.Size != Vector3.Zero;
    }
}
