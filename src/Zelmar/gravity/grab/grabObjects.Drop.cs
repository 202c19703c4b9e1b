/*
 * Ends a hold and returns the component to its empty state. The public checks decide whether a
 * request counts for what is held, then lead to dropObject, which releases the thing, puts down a
 * carried load, forgets the references and clears the display, in that order. A drop is refused
 * while a load is still being lifted; dropAtOnce gets past this by marking the lift as finished.
 */
namespace Zelmar;

/// <summary>Letting go, and leaving the thing as it was found.</summary>
public partial class grabObjects
{
    public bool useEventOnCheckIfDropObject;
    public eventParameters.eventToCallWithGameObject eventOnCheckIfDropObject = new();

    /// <summary>
    /// Tells after a drop whether the thing released had been held physically by this character;
    /// each drop that goes through sets it anew.
    /// </summary>
    bool carryingPhysicalObjectPreviously;
    bool dropping;

    bool isStillLifting => objectHeld && carryingPhysicalObject && !grabbed;

    public bool checkIfObjectCanBePlaced(SceneObject objectToCheck) => objectToCheck != objectHeld || !isStillLifting;

    public void checkIfDropObject(SceneObject objectToCheck)
    {
        // Another object than the held one drops nothing, but the event below is still raised for
        // it.
        if (objectHeld && objectToCheck == objectHeld) dropObject();
        if (useEventOnCheckIfDropObject) eventOnCheckIfDropObject.Invoke(objectToCheck);
    }

    /// <summary>What floats stays held.</summary>
    public void checkIfDropObject()
    {
        // With nothing held it still runs the drop, which clears leftover state.
        if (!objectHeld || carryingPhysicalObject) dropObject();
    }

    public void checkIfDropObjectIfNotPhysical(bool stopAiming)
    {
        if (stopAiming) setAimingState(false);
        if (!carryingPhysicalObject) dropObject();
    }

    public void checkIfDropObjectIfPhysical()
    {
        if (carryingPhysicalObject) dropObject();
    }

    public void checkToDropObjectIfNotPhysicalWeaponElseKeepWeapon()
    {
        if (isCarryingMeleeWeapon()) mainGrabbedObjectMeleeAttackSystem.checkToKeepWeaponWithoutCheckingInputActive();
        else dropAtOnce();
    }

    /// <summary>Also what is still being lifted: a fall, a vehicle or another shape needs the hands now.</summary>
    public void dropAtOnce()
    {
        // isStillLifting is false from here on, so dropObject no longer refuses.
        grabbed = true;
        dropObject();
    }

    public override void dropObject()
    {
        // those who are told of a drop may ask for one
        if (isStillLifting || dropping) return;
        dropping = true;

        aimThrow(fromCamera: carryingPhysicalObject);
        // Tested before forgetHeldObject, which clears both flags; later the camera would stay
        // locked.
        if (rotatingObject || usingDoor) letCameraRotate(true);
        carryingPhysicalObjectPreviously = false;

        // A held thing that was destroyed skips releaseHeldObject, so the melee system has to be
        // told separately.
        if (objectHeld) releaseHeldObject();
        else if (carryingPhysicalObject && isCarryingMeleeWeapon())
            mainGrabbedObjectMeleeAttackSystem.removeGrabPhysicalObjectMeleeAttackSystem();
        // Catches a load that the release above has not put down.
        if (carryingPhysicalObject) dropPhysicalObject();

        // Has to follow the release, which still reads currentGrabPhysicalObjectSystem.
        forgetHeldObject();
        hideHold();
        dropping = false;
    }

    void releaseHeldObject()
    {
        customThrowDivider = heldProperties ? heldProperties.getThrowDivider() : 0;
        // Inside a room without gravity the released thing is told of that room, if it has a
        // grabbedObjectState.
        if (currentGrabPhysicalObjectSystem && gravityManager && gravityManager.playerInsideGravityRoom
            && heldHas<grabbedObjectState>(out var state))
        {
            state.setInsideZeroGravityRoomState(true);
            state.setCurrentZeroGravityRoom(gravityManager.currentZeroGravityRoom);
        }
        giveBackObject();
        if (heldHas<railMechanism>(out var slider)) slider.setUsingRailState(false);

        var carried = currentGrabPhysicalObjectSystem;
        // Stops for a thing that was only floating, or that is in the hands of another manager.
        if (!carried || !carried.objectGrabed || carried.grabObjectsManager != this) return;
        carryingPhysicalObjectPreviously = true;
        carried.dropObject();
        if (carried.useMeleeAttackSystem) mainGrabbedObjectMeleeAttackSystem.removeGrabPhysicalObjectMeleeAttackSystem();
    }

    protected override void forgetHeldObject()
    {
        base.forgetHeldObject();
        currentGrabPhysicalObjectSystem = null;
        currentMovableDoor = null;
        currentConfigurableJoint = null;
        gear = rail = regularObject = usingDoor = rotatingObject = holdingLaunchInputActive = false;
    }

    void hideHold()
    {
        show(grabbedObjectCursor, false);
        // A list with too few entries gives null here and does not throw.
        show(particles.ElementAtOrDefault(grabEffect), false);
        show(particles.ElementAtOrDefault(chargeEffect), false);
        setPowerSliderState(false);
        if (smoke) SceneObject.Destroy(smoke);

        loseFocus();
        // With this cleared, the aimed search takes the thing under the ray as new and can focus
        // on it again at once.
        currentObjectToGrabFound = null;
        choosePhysicalObject(null);
    }
}
