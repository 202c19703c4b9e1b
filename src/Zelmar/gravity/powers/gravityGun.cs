/*
 * Grabs one thing at a time with a drawn weapon, floats it in front of the camera, and throws or
 * drops it. OnFrame carries what is held or else searches along the camera's ray and sets
 * objectFocus, without which grabObject does nothing. It idles until there is a camera, which
 * initializeComponents fetches when the weapon is drawn. The trigger serves twice: one press pulls
 * a thing in, and once it has arrived, holding charges and letting go launches. dropObject clears
 * the hold, the focus and the charging flag together.
 */
namespace Zelmar;

/// <summary>On a firearm: pulls what it aims at in front of the camera, and throws it.</summary>
public class gravityGun : objectHolder
{
    /// <summary>Metres beyond its leash at which a thing is lost, and what is added to the leash of one that floats freely.</summary>
    const float dropMargin = 2, leashMargin = 0.5f;
    const float holdPointResetSpeed = 10;

    public enum grabMode { powers, realistic }

    public grabMode currentGrabMode;
    public bool canUseWeapon = true;
    public bool showDebugPrint;

    public bool useRotor = true;
    public Transform rotor;
    /// <summary>Degrees a second.</summary>
    public float rotorRotationSpeed = 20, rotorRotationSpeedOnThrowCharge = 40;

    public bool useEventOnObjectFound;
    public EventList eventOnObjectFound = new(), eventOnObjectLost = new();
    /// <summary>When the trigger is let go: while the thing is still being pulled in, and after it has arrived.</summary>
    public bool useEventOnObjectGrabbedDropped;
    public EventList eventOnObjectGrabbed = new(), eventOnObjectDropped = new();
    public bool useEventOnLaunchObjects;
    public EventList eventOnLaunchObjects = new();
    public bool useEventOnChangeGravityGunActiveState;
    public EventList eventOnGravityGunActive = new(), eventOnGravityGunDeactivate = new();
    public EventList secondaryFunctionEventPressDown = new(), secondaryFunctionEventPress = new(), secondaryFunctionEventPressUp = new();

    public playerWeaponSystem mainPlayerWeaponSystem;
    /// <summary>Plays forwards while something that can be grabbed is aimed at.</summary>
    public simpleAnimationSystem animationSystem;

    public bool weaponActive;
    public bool chargingThrowObject;

    /// <summary>
    /// Set only once the weapon system and its manager are there, so an early call leaves it open
    /// for the next one to try again.
    /// </summary>
    bool componentsInitialized;
    /// <summary>
    /// True while dropObject runs, so that a listener who asks for a drop in the middle of one
    /// changes nothing.
    /// </summary>
    bool dropping;

    protected override SceneObject holder => playerControllerManager ? playerControllerManager.SceneObject : SceneObject;

    public bool isCarryingObject() => grabbed;
    public bool isCurrentObjectToGrabFound(SceneObject objectToCheck) => objectToCheck == currentObjectToGrabFound;

    public void initializeComponents()
    {
        if (componentsInitialized || !mainPlayerWeaponSystem || !mainPlayerWeaponSystem.weaponsManager) return;
        componentsInitialized = true;
        var hub = mainPlayerWeaponSystem.weaponsManager.GetComponent<playerComponentsManager>();
        playerControllerManager = hub.mainPlayerController;
        playerCameraManager = hub.mainPlayerCamera;
        mainCameraTransform = playerCameraManager.mainCameraTransform;
    }

    protected override void OnStart()
    {
        if (!objectHeld) orignalHoldDistance = holdDistance;
        if (powerSlider) powerSlider.Value = powerSlider.MaxValue = maxThrowForce;
    }

    protected override void OnFrame()
    {
        if (!mainCameraTransform) return;
        if (objectHeld) updateHeldObject();
        else if (holdsSomething) dropObject();
        else if (weaponActive && canUseWeapon) updateAimedSearch();
    }

    // ---- drawn and put away

    public void setWeaponActiveState(bool state)
    {
        weaponActive = state;
        initializeComponents();
        // Runs on drawing as well as on putting away, so either change starts with empty hands,
        // and the event after it is raised when the drop is done.
        dropObject();
        if (useEventOnChangeGravityGunActiveState) (state ? eventOnGravityGunActive : eventOnGravityGunDeactivate).Invoke();
    }

    public void setCanUseWeaponState(bool state)
    {
        canUseWeapon = state;
        initializeComponents();
        if (state) return;
        // dropObject clears objectFocus itself, so the setFocus below raises the lost event only
        // when something was aimed at but not held.
        if (objectHeld) dropObject();
        currentObjectToGrabFound = null;
        setFocus(false);
    }

    // ---- finding and grabbing

    void updateAimedSearch()
    {
        var found = aimRay(mainCameraTransform, out var hit) ? hit.Collider.SceneObject : null;
        // A target is judged once, when the aim reaches it, and not again while the aim stays.
        // With nothing found the code goes on, and setFocus ignores the repeat.
        if (found && found == currentObjectToGrabFound) return;
        currentObjectToGrabFound = found;
        setFocus(found && checkTypeObject(found));
    }

    void setFocus(bool state)
    {
        // Animation and events belong to the change, not to the state; without this test they
        // would start again with every new target of the same kind.
        if (state == objectFocus) return;
        objectFocus = state;
        if (animationSystem && state) animationSystem.playForwardAnimation();
        else if (animationSystem) animationSystem.playBackwardAnimation();
        checkObjectFoundOrLostState();
    }

    public void checkObjectFoundOrLostState()
    {
        if (useEventOnObjectFound) (objectFocus ? eventOnObjectFound : eventOnObjectLost).Invoke();
    }

    public void grabObject()
    {
        // The ray is cast anew, so what is grabbed is what lies under the aim now, not what the
        // last search stored.
        if (objectFocus && aimRay(mainCameraTransform, out var hit)) grabCurrenObject(hit.Collider.SceneObject);
    }

    public void grabCurrenObject(SceneObject objectToGrab)
    {
        if (!objectToGrab || !checkTypeObject(objectToGrab) || !freeHands()) return;
        var target = findWhatToHold(objectToGrab);
        if (!target || !target.GetComponent<Body>())
        {
            currentCharacterGrabbed = null;
            // Cleared without setFocus, hence with no lost event and no animation. As
            // currentObjectToGrabFound stays, the same target gains focus again only after the aim
            // has left it.
            objectFocus = false;
            return;
        }

        if (showDebugPrint) Log.Write(currentCharacterGrabbed.Name);
        if (useRemoteEventOnObjectsFound) ZLM_Utils.activateRemoteEvents(remoteEventNameListOnGrabObject, currentCharacterGrabbed);
        beginHold(target);
        if (!objectIsVehicle) markAsHeld(part: null);
        takeOverBody();
        tellOfGrab();

        // A vehicle held in realistic mode is the one case that keeps its rotation free.
        if (currentGrabMode == grabMode.powers || !objectIsVehicle) freezeRotation();
        // Writes the holder onto the thing in powers mode: groupHolder.take passes over what is
        // marked as grabbed, and putObjectSystem learns from it whom to ask before seating.
        if (currentGrabMode == grabMode.powers) grabbedObjectState.take(objectHeld, holder);
        setHeldTransparent(true);
        holdTimer = 0;
        if (powerSlider)
        {
            powerSlider.MaxValue = maxThrowForce;
            powerSlider.Value = 0;
        }
        // The leash is the sum of the three distances and the margin; 4, 3 and 3 would give 10.5.
        prepareHoldPoint(maxDistanceHeld + holdDistance + orignalHoldDistance + leashMargin);
    }

    // ---- holding

    void updateHeldObject()
    {
        rotateRotor(chargingThrowObject ? rotorRotationSpeedOnThrowCharge : rotorRotationSpeed);
        var currentHoldTransform = findHoldPoint();
        var distance = Vector3.Distance(objectHeld.Transform.Position, currentHoldTransform.Position);
        waitForArrival(distance <= currentMaxDistanceHeld);

        // Distance is no reason to drop until the thing has arrived, or a far target would be lost
        // as soon as it was grabbed. The margin keeps one at the edge from being lost at once:
        // with a leash of 4 it arrives at 4 and is lost beyond 6.
        if (grabbed && distance > currentMaxDistanceHeld + dropMargin) dropObject();
        else floatToHoldPoint(currentHoldTransform, Vector3.Zero, turnsToCamera: true);
    }

    public void rotateRotor(float speed)
    {
        if (useRotor && rotor) rotor.Rotate(Vector3.Forward * speed * Time.Delta);
    }

    public void resetFixedGrabedTransformPosition()
    {
        // An earlier routine is stopped first, so that two never move the hold point at once.
        stopResetFixedGrabedTransformPosition();
        if (fixedGrabedTransform) resetHoldPointCoroutine = StartRoutine(centreHoldPoint(holdPointResetSpeed));
    }

    // ---- throwing and dropping

    public void addForceToLaunchObject()
    {
        // holdTimer carries the charge and is measured against maxThrowForce, not in seconds.
        // Realistic mode never charges here, so launchObject ends there in the light push.
        if (currentGrabMode != grabMode.powers || holdTimer >= maxThrowForce) return;
        charge();
        chargingThrowObject = true;
    }

    public void launchObject()
    {
        // Kept before letting go, since objectHeld may be empty afterwards. The charge, though, is
        // read after it, so whatever lets go must leave the charge standing.
        var currentObjectToThrow = objectHeld;
        if (!letGoOfBody()) return;

        if (currentGrabMode == grabMode.powers && isCharged)
        {
            throwCharged(currentObjectToThrow);
            if (useEventOnLaunchObjects) eventOnLaunchObjects.Invoke();
        }
        else
        {
            pushDropped(currentObjectToThrow);
        }
    }

    public override void addForceToThrownRigidbody(SceneObject objectToThrow, float force)
    {
        if (showDebugPrint) Log.Write($"{throwObjectDirection} {mainCameraTransform.Forward}");
        foreach (var body in objectToThrow.GetComponentsInChildren<Body>())
        {
            if (body.IsKinematic || !body.GetComponent<Collider>()) continue;
            // Scaled by each body's own mass, so the parts of a jointed thing get the same push
            // per kilogram: at force 100 a part of 2 kg takes 200 and one of 5 kg takes 500.
            body.AddForce(aimedDirection * body.Mass * force, powerForceMode);
            checkIfEnableNoiseOnCollision(objectToThrow, MathF.Abs(body.Mass * force));
        }
    }

    public void throwRealisticGrabbedObject()
    {
        var body = letGoOfBody();
        if (body) throwWithFixedPower(body);
    }

    /// <summary>Lets the thing fall the way the camera looks.</summary>
    public void setNewGravityToGrabbedObject()
    {
        // The conditions come before letGoOfBody, so with the option off or nothing held the call
        // leaves the hold as it is.
        var body = changeGravityObjectsEnabled && objectHeldRigidbody ? letGoOfBody() : null;
        if (!body) return;

        // A vehicle steers its own gravity and is given the camera's directions; anything else
        // goes through giveOwnGravity.
        var currentVehicleGravityControl = body.GetComponent<vehicleGravityControl>();
        if (!currentVehicleGravityControl) giveOwnGravity(body);
        else currentVehicleGravityControl.activateGravityPower(mainCameraTransform.Forward, mainCameraTransform.Right);
    }

    public void checkIfDropObject(SceneObject objectToCheck)
    {
        if (objectHeld && objectToCheck == objectHeld) dropObject();
    }

    public override void dropObject()
    {
        if (dropping) return;
        dropping = true;
        aimThrow(fromCamera: false);
        if (objectHeld && showDebugPrint && useRemoteEventOnObjectsFound) remoteEventNameListOnDropObject.ForEach(Log.Write);
        if (objectHeld) giveBackObject();
        // Runs even with no thing left, because OnFrame relies on it to end the hold of one that
        // has vanished.
        forgetHeldObject();

        // Must come before objectFocus is cleared below, which is what tells whether the animation
        // stands forwards.
        if (animationSystem && objectFocus) animationSystem.playBackwardAnimation();
        if (powerSlider) powerSlider.Value = 0;
        // the same thing must be found anew
        currentCharacterGrabbed = currentObjectToGrabFound = null;
        objectFocus = chargingThrowObject = dropping = false;
    }

    // ---- inputs

    public void inputGrabObject()
    {
        if (playerControllerManager && playerControllerManager.isUsingDevice()) return;
        // Refused while something is held, so the press that starts a throw cannot grab a second
        // thing.
        if (weaponActive && canUseWeapon && !objectHeld) grabObject();
    }

    public void inputHoldToLaunchObject()
    {
        if (weaponActive && grabbed) addForceToLaunchObject();
    }

    public void inputReleaseToLaunchObject()
    {
        if (!weaponActive || !objectHeld) return;
        // Read before launchObject, which may clear grabbed. Letting go during the pull keeps the
        // thing and raises the grabbed event; after arrival it launches and raises the dropped
        // event.
        var arrived = grabbed;
        if (arrived) launchObject();
        if (useEventOnObjectGrabbedDropped) (arrived ? eventOnObjectDropped : eventOnObjectGrabbed).Invoke();
    }

    public void inputResetFixedGrabedTransformPosition()
    {
        if (weaponActive && objectHeld) resetFixedGrabedTransformPosition();
    }

    public void activateSecondaryFunctionPressDown() => raiseIfDrawn(secondaryFunctionEventPressDown);
    public void activateSecondaryFunctionPress() => raiseIfDrawn(secondaryFunctionEventPress);
    public void activateSecondaryFunctionPressUp() => raiseIfDrawn(secondaryFunctionEventPressUp);

    void raiseIfDrawn(EventList happening)
    {
        if (weaponActive) happening.Invoke();
    }
}
