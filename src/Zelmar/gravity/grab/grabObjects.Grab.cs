/*
 * Turns a found object into a held one. grabObject picks the candidate, and grabCurrenObject tests
 * it, records it through beginHold, decides whether it is a rail, gear, door or floating body, and
 * shows the effects. A thing meant for the hands then goes to takeInHands, which may still refuse
 * and drop it. The kind flags set here steer updateHeldObject until forgetHeldObject clears them.
 */
namespace Zelmar;

/// <summary>Taking hold of a thing. All that is done to it here is undone in the drop.</summary>
public partial class grabObjects
{
    /// <summary>The places in <see cref="particles"/>.</summary>
    const int grabEffect = 0, chargeEffect = 1, launchEffect = 2, trailEffect = 3;

    public string defaultShaderName = "Transparent";

    public bool useGrabbedParticles;
    public bool useLoadThrowParticles;
    /// <summary>Shown while holding; shown while charging; copied at a throw; copied onto the held thing.</summary>
    public List<SceneObject> particles = new();
    public Transform grabZoneTransform;

    public grabPhysicalObjectSystem currentGrabPhysicalObjectSystem;
    public bool regularObject, rail, gear, usingDoor;

    bool objectUsesConfigurableJoint;
    grabbedObjectState currentGrabbedObjectState;
    SceneObject smoke;

    /// <summary>What is within reach of the hands, else what is aimed at.</summary>
    public void grabObject()
    {
        // Needs no aim. The other branch works only while the search has focus, and casts the ray
        // again to get the present target.
        if (currentPhysicalObjectToGrabFound && grabObjectsPhysicallyEnabled) grabCurrenObject(currentPhysicalObjectToGrabFound);
        else if (objectFocus && aimRay(mainCameraTransform, out var hit)) grabCurrenObject(hit.Collider.SceneObject);
    }

    public void grabPhysicalObjectExternally(SceneObject objectToGrab)
    {
        // Also stored as the choice of the hands, then sent through the same tests as a normal
        // grab.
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
        // What is held may differ from the object that was hit, so the lines below use objectHeld
        // for the hold itself.
        var target = findWhatToHold(objectToGrab);
        if (!target) return;
        if (useRemoteEventOnObjectsFound) ZLM_Utils.activateRemoteEvents(remoteEventNameListOnGrabObject, currentCharacterGrabbed);
        if (!isLightEnough()) return;

        beginHold(target);
        // Set right after beginHold, because heldIsForTheHands and showHold depend on it.
        currentGrabPhysicalObjectSystem = objectHeld.GetComponentInChildren<grabPhysicalObjectSystem>();

        if (!objectIsVehicle) markAsHeld(objectToGrab.GetComponentInChildren<grabObjectParent>());
        takeOverBody();
        tellOfGrab();
        chooseKindOfHold();
        showHold();
        if (regularObject) prepareHoldPoint(maxDistanceHeld);

        // Comes last because it may call dropObject, which undoes the steps above and needs them
        // complete.
        if (grabObjectsPhysicallyEnabled && heldIsForTheHands) takeInHands();
        checkDisableWeightPanel();
    }

    bool heldIsForTheHands => currentGrabPhysicalObjectSystem && currentGrabPhysicalObjectSystem.grabObjectPhysically;

    /// <summary>
    /// The limit itself is still light enough: strength 10 lifts a weight of 10 but not 12. A thing
    /// without properties weighs 0, and infinite strength skips the comparison.
    /// </summary>
    bool isLightEnough()
    {
        currentObjectWeight = heldProperties && !useInfiniteStrength ? heldProperties.getObjectWeight() : 0;
        return useInfiniteStrength || currentObjectWeight <= strengthAmount;
    }

    void chooseKindOfHold()
    {
        // Rails and gears work in powers mode only, and a rail is tested before a gear. A joint
        // makes a door in either mode. A body that is none of these floats: a gear with
        // rotationEnabled false, for example, becomes a regular object if it has a rigidbody.
        var withPowers = currentGrabMode == grabMode.powers;
        usingDoor = objectUsesConfigurableJoint = heldHas(out currentConfigurableJoint);
        rail = withPowers && heldHas(out currentRailMechanism);
        gear = withPowers && !rail && heldHas<rotatoryGear>(out var wheel) && wheel.rotationEnabled;
        regularObject = !rail && !gear && !usingDoor && objectHeldRigidbody;

        if (rail)
        {
            // The starting angle is the reference for driveRail, so the rail does not move until
            // the aim has turned away from it.
            railAngle = Maths.Angle(objectHeld.Transform.Forward, mainCameraTransform.Forward);
            currentRailMechanism.setUsingRailState(true);
            // the aim ray must go on finding it
            if (grabbedObjectTagLayerStored) objectHeld.Layer = originalGrabbedObjectLayer;
        }

        // A door has its rotation frozen in both modes, a floating vehicle only in powers mode.
        if (objectHeldRigidbody && (usingDoor || regularObject && (withPowers || !objectIsVehicle))) freezeRotation();
        // a door stays where it was left
        if (objectUsesConfigurableJoint) objectHeldRigidbodyConstraints = null;

        if (usingDoor)
        {
            currentMovableDoor = objectHeld.GetComponent<movableDoor>();
            letCameraRotate(false);
        }

        // Null outside powers mode, which is why takeInHands tests it.
        currentGrabbedObjectState = withPowers ? grabbedObjectState.take(objectHeld, holder) : null;
    }

    void showHold()
    {
        if (enableTransparency && !pickableShader) pickableShader = Shader.Find(defaultShaderName);
        if (!heldIsForTheHands) setHeldTransparent(true);
        if (powerSlider) powerSlider.Value = 0;
        holdTimer = 0;
        recentreCursor();
        show(grabbedObjectCursor, true);

        var isWeapon = currentGrabPhysicalObjectSystem && currentGrabPhysicalObjectSystem.useMeleeAttackSystem;
        // The trail and the grab effect belong to powers mode, and a melee weapon gets neither.
        if (currentGrabMode != grabMode.powers || !useGrabbedParticles || isWeapon) return;
        // A child of the held thing, so it moves along; hideHold destroys it.
        smoke = spawnEffect(trailEffect, objectHeld.Transform.Position, objectHeld.Transform.Rotation, objectHeld.Transform);
        show(particles.ElementAtOrDefault(grabEffect), true);
    }

    /// <summary>
    /// Gives null if the list has no such entry or the entry is empty, so callers must test the
    /// result.
    /// </summary>
    SceneObject spawnEffect(int effect, Vector3 position, Quaternion rotation, Transform parent)
    {
        var template = particles.ElementAtOrDefault(effect);
        if (!template) return null;
        var copy = SceneObject.Instantiate(template, position, rotation, parent);
        // Switched on explicitly, whatever the state of the template.
        copy.SetActive(true);
        return copy;
    }

    void takeInHands()
    {
        var thing = currentGrabPhysicalObjectSystem;
        var melee = mainGrabbedObjectMeleeAttackSystem;
        // The view counts only if the thing asks for the check; then the flag for the present view
        // decides.
        var viewAllows = !thing.checkViewToGrabObject
            || (isFirstPersonActive() ? thing.canBeGrabbedOnFirstPerson : thing.canBeGrabbedOnThirdPerson);
        if (!viewAllows || thing.useMeleeAttackSystem && !(melee && melee.canGrabMeleeObjectsEnabled))
        {
            // Not blocked by isStillLifting as long as carryingPhysicalObject is false, which it
            // is before the hands take over.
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
