/*
 * Picks out what can be grabbed, changes it for the time of the hold and puts it back on release.
 * findWhatToHold comes first, as it sets the properties and the ragdoll flag that later steps
 * read; beginHold then sets objectHeld, on which markAsHeld, takeOverBody and tellOfGrab work.
 * Tag, layers and constraints are saved before they are overwritten. On release giveBackObject
 * needs those saved values, so forgetHeldObject may clear them only afterwards.
 */
namespace Zelmar;

/// <summary>
/// What a character's hands and the gravity gun have in common: they hold one thing afloat, and throw it.
/// This file takes the thing over, and leaves it as it was found.
/// </summary>
public abstract partial class objectHolder : Component
{
    public LayerMask layer;
    public float maxDistanceGrab = 10;
    public List<string> ableToGrabTags = new();

    /// <summary>What a thing is tagged and layered as while it is held.</summary>
    public string grabbedObjectTag;
    public string grabbedObjectLayer;
    public bool enableTransparency = true;
    public float alphaTransparency = 0.5f;
    public Shader pickableShader;

    public bool useRemoteEventOnObjectsFound;
    public List<string> remoteEventNameListOnGrabObject = new();
    public List<string> remoteEventNameListOnDropObject = new();

    public playerController playerControllerManager;
    public playerCamera playerCameraManager;
    public Transform mainCameraTransform;

    /// <summary>What the aim ray hits, grabbable or not.</summary>
    public SceneObject currentObjectToGrabFound;
    public bool objectFocus;
    /// <summary>Of a character, its hips.</summary>
    public SceneObject objectHeld;
    public Body objectHeldRigidbody;
    public SceneObject currentCharacterGrabbed;
    public bool objectIsVehicle;
    public bool grabbedObjectIsRagdoll;
    public bool currentObjectWasInsideGravityRoom;

    /// <summary>Stays set when the held thing is destroyed.</summary>
    protected bool holdsSomething;
    protected bool grabbedObjectTagLayerStored;
    protected int originalGrabbedObjectLayer;
    /// <summary>
    /// Null as long as freezeRotation has not run for this hold; giveBackBody then leaves the
    /// constraints alone.
    /// </summary>
    protected Freeze? objectHeldRigidbodyConstraints;
    protected grabObjectProperties heldProperties;

    string originalGrabbedObjectTag;
    int secondaryOriginalGrabbedObjectLayer;
    grabObjectParent grabbedPart;
    List<int> currentObjectGrabbedLayerList;
    artificialObjectGravity currentArtificialObjectGravity;
    /// <summary>
    /// Added to the usual distance for this one thing, and used again when the fixed hold point is
    /// centred.
    /// </summary>
    float currentGrabExtraDistance;

    /// <summary>The character, as the held thing gets to know it.</summary>
    protected virtual SceneObject holder => SceneObject;
    protected virtual bool takesVehicles => true;

    /// <summary>
    /// holdDistance is set to 0 by a fixed grab and by the side and top views, so the configured
    /// value is kept here for the next hold. An override has to call this one.
    /// </summary>
    protected override void OnCreate() => orignalHoldDistance = holdDistance;

    public SceneObject getGrabbedObject() => objectHeld;
    public bool isGrabbedObject() => objectHeld;
    public bool isFirstPersonActive() => playerCameraManager && playerCameraManager.isFirstPersonActive();

    /// <summary>
    /// Gives false and a null part when nothing is held, which lets callers skip their own check of
    /// objectHeld.
    /// </summary>
    protected bool heldHas<T>(out T part) where T : Component => part = objectHeld ? objectHeld.GetComponent<T>() : null;

    // ---- finding

    /// <summary>Seen from behind, the holder stands in the way of his own aim.</summary>
    protected bool aimRay(Transform from, out RaycastHit hit)
    {
        const float stepInside = 0.02f;
        var forward = mainCameraTransform.Forward;
        // Each hit on the holder restarts the ray just behind that hit, with the range shortened
        // to match. With a range of 10 and the holder hit at 1.5, the next ray starts at 1.52 and
        // reaches 8.48 further, so the total never exceeds maxDistanceGrab.
        for (var passed = 0f; Physics.Raycast(from.Position + forward * passed, forward, out hit, maxDistanceGrab - passed, layer);)
        {
            if (!hit.Collider.Transform.IsBelow(holder.Transform)) return true;
            if ((passed += hit.Distance + stepInside) >= maxDistanceGrab) break;
        }
        return false;
    }

    public bool checkTypeObject(SceneObject objectToCheck)
    {
        // The object's own tag is enough; a vehicle needs no tag, but only counts where
        // takesVehicles allows it.
        if (ableToGrabTags.Contains(objectToCheck.Tag) || takesVehicles && applyDamage.isVehicle(objectToCheck)) return true;
        // A limb seldom carries the tag itself, so the tag of the character it belongs to is tried
        // as well. A grabObjectParent makes a part grabbable without any tag.
        var bodyPart = objectToCheck.GetComponent<characterDamageReceiver>();
        return bodyPart && bodyPart.character && ableToGrabTags.Contains(bodyPart.character.Tag)
            || objectToCheck.GetComponent<grabObjectParent>();
    }

    /// <summary>
    /// Follows the part's link to the object it stands for, and gives back the part itself when
    /// there is no link.
    /// </summary>
    protected static SceneObject wholeOf(SceneObject part)
    {
        var parent = part.GetComponent<grabObjectParent>();
        return parent && parent.objectToGrab ? parent.objectToGrab : part;
    }

    /// <summary>
    /// Returns the object to hold, or null if there is none. It also sets the vehicle and ragdoll
    /// flags, currentCharacterGrabbed and heldProperties, even when it ends in null, so it belongs
    /// before beginHold and not in a mere test.
    /// </summary>
    protected SceneObject findWhatToHold(SceneObject found)
    {
        objectIsVehicle = takesVehicles && applyDamage.isVehicle(found);
        var isCharacter = applyDamage.isCharacter(found);
        grabbedObjectIsRagdoll = false;

        currentCharacterGrabbed = objectIsVehicle || isCharacter ? applyDamage.getCharacterOrVehicle(found) : wholeOf(found);
        if (!currentCharacterGrabbed) return null;
        heldProperties = currentCharacterGrabbed.GetComponent<grabObjectProperties>();

        // A vehicle is held only if applyForce yields something for it; otherwise the grab ends
        // here.
        if (objectIsVehicle) return applyDamage.applyForce(currentCharacterGrabbed) ? currentCharacterGrabbed : null;
        if (!isCharacter) return currentCharacterGrabbed;

        // A character with an animator and hips is held by the hips and counts as a ragdoll.
        // Without hips the piece that was hit is taken, provided it has a body of its own.
        var animator = currentCharacterGrabbed.GetComponentInChildren<Animator>();
        var hips = animator ? animator.GetBone(HumanBone.Hips) : null;
        grabbedObjectIsRagdoll = hips;
        return hips ? hips.SceneObject : found.GetComponent<Body>() ? found : null;
    }

    // ---- taking

    /// <summary>A second thing would overwrite all that the first needs to be put back.</summary>
    protected bool freeHands()
    {
        // What dropObject does is up to the subclass, so the flag is read again after it instead
        // of taking the drop for granted.
        if (holdsSomething) dropObject();
        return !holdsSomething;
    }

    protected void beginHold(SceneObject target)
    {
        objectHeld = target;
        holdsSomething = true;
        timer = 0;
        currentObjectWasInsideGravityRoom = false;
        currentGrabExtraDistance = heldProperties ? heldProperties.getExtraGrabDistance() : 0;
        // Counted from the saved distance, not from the current one, which an earlier hold may
        // have left at 0. A base of 3 with an extra 1 gives 4.
        holdDistance = orignalHoldDistance + currentGrabExtraDistance;
        if (heldProperties) heldProperties.checkEventsOnGrabObject();
    }

    /// <summary>
    /// Needs objectHeld. The old tag and layers are saved before the first change, and the flag
    /// tells restoreTagAndLayers that they are valid. An empty grabbedObjectTag leaves the tag as
    /// it is.
    /// </summary>
    protected void markAsHeld(grabObjectParent part)
    {
        grabbedObjectTagLayerStored = true;
        originalGrabbedObjectTag = objectHeld.Tag;
        originalGrabbedObjectLayer = objectHeld.Layer;
        grabbedPart = part;
        if (grabbedPart) secondaryOriginalGrabbedObjectLayer = grabbedPart.SceneObject.Layer;
        if (!string.IsNullOrEmpty(grabbedObjectTag)) objectHeld.Tag = grabbedObjectTag;

        var heldLayer = Layers.Find(grabbedObjectLayer);
        // A layer name that is not found leaves the layers untouched, while the tag has already
        // been changed and will still be put back.
        if (heldLayer < 0) return;
        if (grabbedObjectIsRagdoll)
        {
            // The list has to be read before the next line moves all those colliders to one layer,
            // or the old layers would be lost.
            currentObjectGrabbedLayerList = applyDamage.getBodyColliderLayerList(currentCharacterGrabbed);
            applyDamage.setBodyColliderLayerList(currentCharacterGrabbed, heldLayer);
        }
        objectHeld.Layer = heldLayer;
        if (grabbedPart) grabbedPart.SceneObject.Layer = heldLayer;
    }

    /// <summary>The layer that a part of the held thing had before it was marked.</summary>
    internal int layerBeforeGrab(SceneObject part) =>
        !grabbedObjectTagLayerStored ? part.Layer :
        part == objectHeld ? originalGrabbedObjectLayer :
        grabbedPart && part == grabbedPart.SceneObject ? secondaryOriginalGrabbedObjectLayer :
        part.Layer;

    protected void takeOverBody()
    {
        objectHeldRigidbody = objectHeld.GetComponent<Body>();
        if (objectHeldRigidbody)
        {
            // The body must stop being kinematic to follow the velocity that floatToHoldPoint
            // sets. Gravity goes off so that it does not sag, and the old velocity is cleared so
            // that it does not drift off.
            objectHeldRigidbody.IsKinematic = false;
            objectHeldRigidbody.UseGravity = false;
            objectHeldRigidbody.Velocity = Vector3.Zero;
        }

        // A gravity of its own would pull against the hold, so it is suspended here and switched
        // on again by giveBackBody.
        currentArtificialObjectGravity = objectHeld.GetComponent<artificialObjectGravity>();
        if (currentArtificialObjectGravity) currentArtificialObjectGravity.setActiveState(false);
    }

    /// <summary>
    /// Run it after takeOverBody and only when that found a body. The constraints are copied first,
    /// because FreezeRotation changes them.
    /// </summary>
    protected void freezeRotation()
    {
        objectHeldRigidbodyConstraints = objectHeldRigidbody.Constraints;
        objectHeldRigidbody.FreezeRotation = true;
    }

    protected void tellOfGrab()
    {
        if (heldProperties) heldProperties.checkEventToSetPlayer(holder);
        if (heldHas<pickUpObject>(out var pickUp))
        {
            pickUp.activateObjectTrigger();
            // Detached from its parent, so that the parent's movement no longer carries it along.
            objectHeld.Transform.SetParent(null);
        }
        if (heldHas<grabObjectEventSystem>(out var events)) events.callEventOnGrab();
        if (heldHas<objectToPlaceSystem>(out var placeable)) placeable.setObjectInGrabbedState(true);
    }

    /// <summary>
    /// Both the grab and the release use this; without an outlineObjectSystem in the children
    /// nothing happens.
    /// </summary>
    protected void setHeldTransparent(bool state)
    {
        var looks = enableTransparency ? objectHeld.GetComponentInChildren<outlineObjectSystem>() : null;
        if (looks) looks.setTransparencyState(state, pickableShader, alphaTransparency);
    }

    // ---- letting go

    public abstract void dropObject();

    /// <summary>
    /// Works on objectHeld throughout, so it has to finish before forgetHeldObject.
    /// </summary>
    protected void giveBackObject()
    {
        restoreTagAndLayers();
        giveBackBody();
        if (heldProperties) heldProperties.checkEventsOnDropObject();
        setHeldTransparent(false);
        if (useRemoteEventOnObjectsFound) ZLM_Utils.activateRemoteEvents(remoteEventNameListOnDropObject, currentCharacterGrabbed);

        if (heldHas<grabbedObjectState>(out var state))
        {
            // The room is asked for before release is called on the same state, and the answer
            // outlives the hold until beginHold resets it.
            currentObjectWasInsideGravityRoom = state.isInsideZeroGravityRoom();
            state.release();
        }
        if (heldHas<objectToPlaceSystem>(out var placeable)) placeable.setObjectInGrabbedState(false);
        if (heldHas<grabObjectEventSystem>(out var events)) events.callEventOnDrop();
    }

    void restoreTagAndLayers()
    {
        if (!grabbedObjectTagLayerStored) return;
        objectHeld.Tag = originalGrabbedObjectTag;
        // The list exists only for a ragdoll that was moved to the held layer. The held object's
        // own layer comes after it, so its separately saved value has the last word.
        if (currentObjectGrabbedLayerList is { Count: > 0 })
            applyDamage.setBodyColliderLayerList(currentCharacterGrabbed, currentObjectGrabbedLayerList);
        objectHeld.Layer = originalGrabbedObjectLayer;
        if (grabbedPart) grabbedPart.SceneObject.Layer = secondaryOriginalGrabbedObjectLayer;
    }

    void giveBackBody()
    {
        // Looked up afresh, so a gravity that was added during the hold is found too.
        var hasOwnGravity = heldHas(out currentArtificialObjectGravity);
        if (hasOwnGravity) currentArtificialObjectGravity.setActiveState(true);
        if (!objectHeldRigidbody) return;

        // Normal gravity returns only to things that are neither vehicles nor pulled by their own
        // gravity; with both, a thing would be drawn two ways.
        if (!objectIsVehicle && !hasOwnGravity) objectHeldRigidbody.UseGravity = true;
        if (objectHeldRigidbodyConstraints is { } constraints) objectHeldRigidbody.Constraints = constraints;
    }

    /// <summary>
    /// Clears the saved constraints and layer list along with the references, so that the next
    /// thing does not inherit them. An override should call the base, or holdsSomething stays set.
    /// </summary>
    protected virtual void forgetHeldObject()
    {
        objectHeld = null;
        objectHeldRigidbody = null;
        objectHeldRigidbodyConstraints = null;
        currentObjectGrabbedLayerList = null;
        holdsSomething = grabbed = grabbedObjectTagLayerStored = grabbedObjectIsRagdoll = false;
    }
}
