namespace Zelmar;

/// <summary>Taking hold of a thing. All that is done to it here is undone in the drop.</summary>
public partial class grabObjects
{
    /// <summary>The places in <see cref="particles"/>.</summary>
    const int grabEffect = 0, chargeEffect = 1, launchEffect = 2, trailEffect = 3;

    /// <summary>What a thing is tagged and layered as while it is held.</summary>
    public string grabbedObjectTag;
    public string grabbedObjectLayer;
    public bool enableTransparency = true;
    public float alphaTransparency = 0.5f;
    public Shader pickableShader;
    public string defaultShaderName = "Transparent";

    public bool useGrabbedParticles;
    public bool useLoadThrowParticles;
    /// <summary>Shown while holding; shown while charging; copied at a throw; copied onto the held thing.</summary>
    public List<SceneObject> particles = new();
    public Transform grabZoneTransform;

    public bool useRemoteEventOnObjectsFound;
    public List<string> remoteEventNameListOnGrabObject = new();
    public List<string> remoteEventNameListOnDropObject = new();

    /// <summary>Of a character, its hips.</summary>
    public SceneObject objectHeld;
    public Body objectHeldRigidbody;
    public SceneObject currentCharacterGrabbed;
    public grabPhysicalObjectSystem currentGrabPhysicalObjectSystem;
    public bool regularObject, rail, gear, usingDoor;
    public bool objectIsVehicle;
    public bool grabbedObjectIsRagdoll;

    /// <summary>Stays set when the held thing is destroyed.</summary>
    bool holdsSomething;
    bool objectUsesConfigurableJoint;
    bool grabbedObjectTagLayerStored;
    string originalGrabbedObjectTag;
    int originalGrabbedObjectLayer;
    int secondaryOriginalGrabbedObjectLayer;
    grabObjectParent grabbedPart;
    List<int> currentObjectGrabbedLayerList;
    Freeze? objectHeldRigidbodyConstraints;
    grabObjectProperties heldProperties;
    artificialObjectGravity currentArtificialObjectGravity;
    grabbedObjectState currentGrabbedObjectState;
    float currentGrabExtraDistance;
    SceneObject smoke;

    public SceneObject getGrabbedObject() => objectHeld;
    public bool isGrabbedObject() => objectHeld;

    /// <summary>What is within reach of the hands, else what is aimed at.</summary>
    public void grabObject()
    {
        if (currentPhysicalObjectToGrabFound && grabObjectsPhysicallyEnabled) grabCurrenObject(currentPhysicalObjectToGrabFound);
        else if (objectFocus && aimRay(mainCameraTransform, out var hit)) grabCurrenObject(hit.Collider.SceneObject);
    }

    public void grabPhysicalObjectExternally(SceneObject objectToGrab)
    {
        currentPhysicalObjectToGrabFound = objectToGrab;
        grabCurrenObject(objectToGrab);
    }

    public void grabCurrenObject(SceneObject objectToGrab)
    {
        if (!objectToGrab)
        {
            Log.Write("trying to grab destroyed object, cancelling");
            return;
        }
        if (!checkTypeObject(objectToGrab) || !freeHands()) return;

        show(foundObjectToGrabCursor, false);
        holdDistance = orignalHoldDistance;
        currentGrabExtraDistance = 0;

        var target = findWhatToHold(objectToGrab);
        if (!target) return;
        if (useRemoteEventOnObjectsFound) ZLM_Utils.activateRemoteEvents(remoteEventNameListOnGrabObject, currentCharacterGrabbed);
        if (!isLightEnough()) return;

        objectHeld = target;
        holdsSomething = true;
        timer = 0;
        if (heldProperties)
        {
            currentGrabExtraDistance = heldProperties.getExtraGrabDistance();
            holdDistance += currentGrabExtraDistance;
            heldProperties.checkEventsOnGrabObject();
        }
        currentGrabPhysicalObjectSystem = objectHeld.GetComponentInChildren<grabPhysicalObjectSystem>();

        if (!objectIsVehicle) markAsHeld(objectToGrab);
        takeOverBody();
        tellOfGrab();
        chooseKindOfHold();
        showHold();
        if (regularObject) prepareHoldPoint();
        currentObjectWasInsideGravityRoom = false;

        if (grabObjectsPhysicallyEnabled && heldIsForTheHands) takeInHands();
        checkDisableWeightPanel();
    }

    /// <summary>A second thing would overwrite all that the first needs to be put back.</summary>
    bool freeHands()
    {
        if (holdsSomething) dropObject();
        return !holdsSomething;
    }

    bool heldIsForTheHands => currentGrabPhysicalObjectSystem && currentGrabPhysicalObjectSystem.grabObjectPhysically;

    SceneObject findWhatToHold(SceneObject found)
    {
        objectIsVehicle = canGrabVehicles && applyDamage.isVehicle(found);
        var isCharacter = applyDamage.isCharacter(found);
        grabbedObjectIsRagdoll = false;

        currentCharacterGrabbed = objectIsVehicle || isCharacter ? applyDamage.getCharacterOrVehicle(found) : wholeOf(found);
        if (!currentCharacterGrabbed) return null;
        heldProperties = currentCharacterGrabbed.GetComponent<grabObjectProperties>();

        if (objectIsVehicle) return applyDamage.applyForce(currentCharacterGrabbed) ? currentCharacterGrabbed : null;
        if (!isCharacter) return currentCharacterGrabbed;

        var animator = found.GetComponent<Animator>();
        var hips = animator ? animator.GetBone(HumanBone.Hips) : null;
        grabbedObjectIsRagdoll = hips;
        return hips ? hips.SceneObject : found;
    }

    bool isLightEnough()
    {
        currentObjectWeight = heldProperties && !useInfiniteStrength ? heldProperties.getObjectWeight() : 0;
        return useInfiniteStrength || currentObjectWeight <= strengthAmount;
    }

    void markAsHeld(SceneObject found)
    {
        grabbedObjectTagLayerStored = true;
        originalGrabbedObjectTag = objectHeld.Tag;
        originalGrabbedObjectLayer = objectHeld.Layer;
        grabbedPart = found.GetComponentInChildren<grabObjectParent>();
        if (grabbedPart) secondaryOriginalGrabbedObjectLayer = grabbedPart.SceneObject.Layer;
        if (!string.IsNullOrEmpty(grabbedObjectTag)) objectHeld.Tag = grabbedObjectTag;

        var heldLayer = Layers.Find(grabbedObjectLayer);
        if (heldLayer < 0) return;
        if (grabbedObjectIsRagdoll)
        {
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

    void takeOverBody()
    {
        objectHeldRigidbody = objectHeld.GetComponent<Body>();
        if (objectHeldRigidbody)
        {
            objectHeldRigidbody.IsKinematic = false;
            objectHeldRigidbody.UseGravity = false;
            objectHeldRigidbody.Velocity = Vector3.Zero;
        }

        currentArtificialObjectGravity = objectHeld.GetComponent<artificialObjectGravity>();
        if (currentArtificialObjectGravity) currentArtificialObjectGravity.setActiveState(false);
    }

    bool heldHas<T>(out T part) where T : Component => part = objectHeld ? objectHeld.GetComponent<T>() : null;

    void tellOfGrab()
    {
        if (heldProperties) heldProperties.checkEventToSetPlayer(SceneObject);
        if (heldHas<pickUpObject>(out var pickUp))
        {
            pickUp.activateObjectTrigger();
            objectHeld.Transform.SetParent(null);
        }
        if (heldHas<grabObjectEventSystem>(out var events)) events.callEventOnGrab();
        if (heldHas<objectToPlaceSystem>(out var placeable)) placeable.setObjectInGrabbedState(true);
    }

    void chooseKindOfHold()
    {
        var withPowers = currentGrabMode == grabMode.powers;
        usingDoor = objectUsesConfigurableJoint = heldHas(out currentConfigurableJoint);
        rail = withPowers && heldHas(out currentRailMechanism);
        gear = withPowers && !rail && heldHas<rotatoryGear>(out var wheel) && wheel.rotationEnabled;
        regularObject = !rail && !gear && !usingDoor && objectHeldRigidbody;

        if (rail)
        {
            railAngle = Maths.Angle(objectHeld.Transform.Forward, mainCameraTransform.Forward);
            currentRailMechanism.setUsingRailState(true);
            // the aim ray must go on finding it
            if (grabbedObjectTagLayerStored) objectHeld.Layer = originalGrabbedObjectLayer;
        }

        if (objectHeldRigidbody && (usingDoor || regularObject && (withPowers || !objectIsVehicle)))
        {
            objectHeldRigidbodyConstraints = objectHeldRigidbody.Constraints;
            objectHeldRigidbody.FreezeRotation = true;
        }

        if (usingDoor)
        {
            currentMovableDoor = objectHeld.GetComponent<movableDoor>();
            letCameraRotate(false);
        }

        currentGrabbedObjectState = withPowers ? objectHeld.GetOrAddComponent<grabbedObjectState>() : null;
        if (!currentGrabbedObjectState) return;
        currentGrabbedObjectState.setCurrentHolder(SceneObject);
        currentGrabbedObjectState.setGrabbedState(true);
    }

    void showHold()
    {
        if (!heldIsForTheHands) setHeldTransparent(true);
        if (powerSlider) powerSlider.Value = 0;
        holdTimer = 0;
        recentreCursor();
        show(grabbedObjectCursor, true);

        if (currentGrabMode != grabMode.powers || !useGrabbedParticles) return;
        smoke = spawnEffect(trailEffect, objectHeld.Transform.Position, objectHeld.Transform.Rotation, objectHeld.Transform);
        show(particles.ElementAtOrDefault(grabEffect), true);
    }

    void setHeldTransparent(bool state)
    {
        var looks = enableTransparency ? objectHeld.GetComponentInChildren<outlineObjectSystem>() : null;
        if (!looks) return;
        if (!pickableShader) pickableShader = Shader.Find(defaultShaderName);
        looks.setTransparencyState(state, pickableShader, alphaTransparency);
    }

    SceneObject spawnEffect(int effect, Vector3 position, Quaternion rotation, Transform parent)
    {
        var template = particles.ElementAtOrDefault(effect);
        if (!template) return null;
        var copy = SceneObject.Instantiate(template, position, rotation, parent);
        copy.SetActive(true);
        return copy;
    }

    void takeInHands()
    {
        var thing = currentGrabPhysicalObjectSystem;
        var melee = mainGrabbedObjectMeleeAttackSystem;
        var viewAllows = !thing.checkViewToGrabObject
            || (isFirstPersonActive() ? thing.canBeGrabbedOnFirstPerson : thing.canBeGrabbedOnThirdPerson);
        if (!viewAllows || thing.useMeleeAttackSystem && !(melee && melee.canGrabMeleeObjectsEnabled))
        {
            dropObject();
            return;
        }

        thing.grabObject(SceneObject);
        if (currentGrabbedObjectState) currentGrabbedObjectState.setCarryingObjectPhysicallyState(true);
        if (!thing.useMeleeAttackSystem) return;
        melee.setNewGrabPhysicalObjectSystem(thing);
        melee.setNewGrabPhysicalObjectMeleeAttackSystem(thing.mainGrabPhysicalObjectMeleeAttackSystem);
    }
}
