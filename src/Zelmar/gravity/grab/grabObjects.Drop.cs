namespace Zelmar;

/// <summary>Letting go, and leaving the thing as it was found.</summary>
public partial class grabObjects
{
    public bool useEventOnCheckIfDropObject;
    public eventParameters.eventToCallWithGameObject eventOnCheckIfDropObject = new();

    public bool currentObjectWasInsideGravityRoom;

    bool carryingPhysicalObjectPreviously;
    bool dropping;

    bool isStillLifting => objectHeld && carryingPhysicalObject && !grabbed;

    public bool checkIfObjectCanBePlaced(SceneObject objectToCheck) => objectToCheck != objectHeld || !isStillLifting;

    public void checkIfDropObject(SceneObject objectToCheck)
    {
        if (objectHeld && objectToCheck == objectHeld) dropObject();
        if (useEventOnCheckIfDropObject) eventOnCheckIfDropObject.Invoke(objectToCheck);
    }

    /// <summary>What floats stays held.</summary>
    public void checkIfDropObject()
    {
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
        else dropObject();
    }

    public void dropObject()
    {
        // those who are told of a drop may ask for one
        if (isStillLifting || dropping) return;
        dropping = true;

        aimThrow();
        if (rotatingObject || usingDoor) letCameraRotate(true);
        carryingPhysicalObjectPreviously = false;

        if (objectHeld)
        {
            restoreTagAndLayers();
            giveBackBody();
            tellOfDrop();
        }
        else if (carryingPhysicalObject && isCarryingMeleeWeapon())
        {
            mainGrabbedObjectMeleeAttackSystem.removeGrabPhysicalObjectMeleeAttackSystem();
        }
        if (carryingPhysicalObject) dropPhysicalObject();

        forgetHeldObject();
        hideHold();
        dropping = false;
    }

    void restoreTagAndLayers()
    {
        if (!grabbedObjectTagLayerStored) return;
        objectHeld.Tag = originalGrabbedObjectTag;
        if (currentObjectGrabbedLayerList is { Count: > 0 })
            applyDamage.setBodyColliderLayerList(currentCharacterGrabbed, currentObjectGrabbedLayerList);
        objectHeld.Layer = originalGrabbedObjectLayer;
        if (grabbedPart) grabbedPart.SceneObject.Layer = secondaryOriginalGrabbedObjectLayer;
    }

    void giveBackBody()
    {
        var hasOwnGravity = heldHas(out currentArtificialObjectGravity);
        if (hasOwnGravity) currentArtificialObjectGravity.setActiveState(true);
        if (!objectHeldRigidbody) return;

        if (!objectIsVehicle && !hasOwnGravity) objectHeldRigidbody.UseGravity = true;
        // a door stays where it was left
        if (!objectUsesConfigurableJoint && objectHeldRigidbodyConstraints is { } constraints)
            objectHeldRigidbody.Constraints = constraints;
    }

    void tellOfDrop()
    {
        customThrowDivider = heldProperties ? heldProperties.getThrowDivider() : 0;
        if (heldProperties) heldProperties.checkEventsOnDropObject();
        setHeldTransparent(false);
        if (useRemoteEventOnObjectsFound) ZLM_Utils.activateRemoteEvents(remoteEventNameListOnDropObject, currentCharacterGrabbed);

        if (heldHas<grabbedObjectState>(out var state))
        {
            if (currentGrabPhysicalObjectSystem && gravityManager && gravityManager.playerInsideGravityRoom)
            {
                state.setInsideZeroGravityRoomState(true);
                state.setCurrentZeroGravityRoom(gravityManager.currentZeroGravityRoom);
            }
            currentObjectWasInsideGravityRoom = state.isInsideZeroGravityRoom();
            state.release();
        }

        if (heldHas<objectToPlaceSystem>(out var placeable)) placeable.setObjectInGrabbedState(false);
        if (heldHas<railMechanism>(out var slider)) slider.setUsingRailState(false);
        if (heldHas<grabObjectEventSystem>(out var events)) events.callEventOnDrop();

        var carried = currentGrabPhysicalObjectSystem;
        if (!carried || !carried.objectGrabed || carried.grabObjectsManager != this) return;
        carryingPhysicalObjectPreviously = true;
        carried.dropObject();
        if (carried.useMeleeAttackSystem) mainGrabbedObjectMeleeAttackSystem.removeGrabPhysicalObjectMeleeAttackSystem();
    }

    void forgetHeldObject()
    {
        objectHeld = null;
        objectHeldRigidbody = null;
        objectHeldRigidbodyConstraints = null;
        currentObjectGrabbedLayerList = null;
        currentGrabPhysicalObjectSystem = null;
        currentMovableDoor = null;
        currentConfigurableJoint = null;
        holdsSomething = grabbed = gear = rail = regularObject = usingDoor = rotatingObject = false;
        grabbedObjectTagLayerStored = grabbedObjectIsRagdoll = holdingLaunchInputActive = false;
    }

    void hideHold()
    {
        show(grabbedObjectCursor, false);
        show(particles.ElementAtOrDefault(grabEffect), false);
        show(particles.ElementAtOrDefault(chargeEffect), false);
        setPowerSliderState(false);
        if (smoke) SceneObject.Destroy(smoke);

        loseFocus();
        currentObjectToGrabFound = null;
        choosePhysicalObject(null);
    }
}
