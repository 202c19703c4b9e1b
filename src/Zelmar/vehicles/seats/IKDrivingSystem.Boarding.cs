/*
 * Moves a character into or out of a seat and switches screen, camera, collider and gravity over
 * with them. Both public entries lead to changeSeat, which looks up the seat, records the change
 * through toggleSeat and then either applies it at once or starts the enter and exit routine.
 * setPassengerOnVehicleState does the switching: first the steps common to both ways, then getOn
 * or getOff, then the cleanup. passengerGameObjectList and passengerComponentsList are read with
 * one index, so they have to stay in step.
 */
namespace Zelmar;

/// <summary>Getting in switches off what a character does on foot; getting out gives all of it back.</summary>
public partial class IKDrivingSystem
{
    public bool activateActionScreen;
    public string actionScreenName;

    /// <summary>Seats one who has been given a seat, or lets one out. True when the wheel has changed hands at once.</summary>
    public bool startOrStopVehicle(SceneObject passenger, Transform passengerParent, Vector3 normal, Vector3 getOffPosition) =>
        changeSeat(gettingOn: !isSeated(passenger), mayAnimate: true, passenger, passengerParent, normal, getOffPosition);

    /// <summary>No animation holds them back; not even one that is taking them the other way.</summary>
    public bool startOrStopVehicleAtOnce(bool gettingOn, SceneObject passenger, Transform passengerParent, Vector3 normal,
        Vector3 getOffPosition) => changeSeat(gettingOn, mayAnimate: false, passenger, passengerParent, normal, getOffPosition);

    /// <summary>
    /// The result is true for the driver's seat when no animation runs, whichever way the change
    /// goes. With an animation it is true only for a driver who had sat down and now gets out:
    /// climbing in gives false, and so does turning back halfway.
    /// </summary>
    bool changeSeat(bool gettingOn, bool mayAnimate, SceneObject passenger, Transform passengerParent, Vector3 normal,
        Vector3 getOffPosition)
    {
        // With nobody listed there is no seat to change, so just the vehicle's camera is told that
        // nobody drives.
        if (passengerGameObjectList.Count == 0)
        {
            vehicleCameraManager.setCameraPosition(false);
            vehicleCameraManager.changeCameraDrivingState(false, resetCameraRotationWhenGetOn: false);
            return false;
        }
        if (getIKVehiclePassengerInfo(passenger) is not { } seat) return false;
        var parts = passengerComponentsList[passengerGameObjectList.IndexOf(passenger)];
        if (!parts.playerControllerManager)
        {
            removePassengerInfo(seat);
            return false;
        }

        var change = new seatChange(parts, seat, gettingOn, passengerParent, normal, getOffPosition);
        // Has to be read while the earlier animation still counts as running, so before the
        // routine is stopped below.
        var turnsBack = change.place.enterExitActionInProcess; // called back before he has sat down, or stood up
        toggleSeat(change);
        stopEnterExitActionSystemOnPassengerCoroutine(parts.actionSystemCoroutine);
        if (mayAnimate) change.place.eventBeforeEnterOrExit.Invoke(); // this may still choose the animation, or none
        if (!mayAnimate || !hasAnimation(change))
        {
            // The stopped routine cannot finish its own action any more, so that is ended here
            // before the state is switched.
            if (turnsBack) breakOffAction(change);
            setPassengerOnVehicleState(change, animated: false);
            return change.isDriverSeat;
        }

        if (gettingOn) HUDManager.setIgnoreSettingPassengerStateActiveState(true); // it is told of the passenger when he has sat down
        parts.actionSystemCoroutine = StartRoutine(enterExitActionSystemOnPassengerCoroutine(change));
        // a driver who gets out lets go of the wheel first; one who gets in takes it last, and if he turns back he has never held it
        return change.isDriverSeat && !gettingOn && !turnsBack;
    }

    /// <summary>None in first person: the character would see itself from within.</summary>
    bool hasAnimation(seatChange change)
    {
        // Getting in asks the character's camera, and a character without one counts as not in
        // first person. Getting out asks the vehicle's camera.
        var firstPerson = change.gettingOn ? change.view && change.view.isFirstPersonActive() : vehicleCameraManager.isFirstPersonActive();
        return change.place.useActionSystemToEnterExitSeat && !vehicleDestroyed && !firstPerson && change.parts.mainPlayerActionSystem;
    }

    protected override void toggleSeat(seatChange change)
    {
        base.toggleSeat(change);
        // Stored on the way out too, and before the menu is closed, because
        // openOrCloseControlsMenu works on currentPassengerDriverComponents. A player who takes
        // the wheel is the one player case that leaves the menu alone.
        if (change.isDriverSeat) currentPassengerDriverComponents = change.parts;
        if (change.parts.isPlayer && !(change.gettingOn && change.isDriverSeat)) checkDisableShowControlsMenu();
    }

    protected override void setPassengerOnVehicleState(seatChange change, bool animated)
    {
        var (parts, on) = (change.parts, change.gettingOn);
        // The same test decides the way in and the way out, so canBeDrivenRemotely must keep its
        // value during the ride; otherwise getOff would undo steps that getOn never took.
        var remote = isBeingDrivenRemotely = parts.isPlayer && canBeDrivenRemotely;
        switchController(change, HUDManager.vehicleName, vehicleCameraManager.Transform);
        if (!remote) switchBody(change);
        else
        {
            change.body.drivingRemotely = on;
            if (parts.mapManager) parts.mapManager.setNewObjectToFollow(on ? vehicle : parts.currentPassenger);
        }
        if (change.isPlayerDriver) handCameraToVehicle(change);
        if (parts.isPlayer) switchScreen(change);
        switchSenses(change);

        if (on) getOn(change, remote);
        else getOff(change, remote, animated);

        if (!remote) switchMeshes(parts, inside: on);
        if (change.isDriverSeat) vehicleCameraManager.setCheckCameraShakeActiveState(on);
        // A fixed view suppresses the player's camera move on the way in, but not on the way out.
        if (!parts.isPlayer && change.view) change.view.pauseOrPlayCamera(!on);
        else if (!on || parts.hasFreeCamera) checkCameraTranslation(on, parts);
        if (!on)
        {
            // Released after getOff, and the remote setting goes back to its original value only
            // now that the steps above have used it.
            removePassengerInfo(change.seat);
            canBeDrivenRemotely = originalCanBeDrivenRemotelyValue;
        }
        callRemoteEvents(change);
    }

    // ---- both ways

    void switchScreen(seatChange change)
    {
        var (parts, hud, on) = (change.parts, change.parts.mainPlayerHUDManager, change.gettingOn);
        switchWalkersScreen(change);
        if (!change.isDriverSeat) return;

        if (hud)
        {
            if (HUDManager.showVehicleHUD) hud.enableOrDisableVehicleHUD(on);
            HUDManager.getHUDBars(hud, hud.getHudElements(), on);
            if (on && actionManager) hud.setControlList(actionManager);
            hud.setCurrentVehicleHUD(on ? vehicle : null);
        }
        checkActivateActionScreen(on, change.body);
        tellOfDriver(change);
        if (actionManager) actionManager.enableOrDisableInput(on, parts.currentPassenger);
    }

    public void checkActivateActionScreen(bool state, playerController character)
    {
        if (activateActionScreen && character && character.playerInput)
            character.playerInput.enableOrDisableActionScreen(actionScreenName, state);
    }

    // ---- in

    void getOn(seatChange change, bool remote)
    {
        var parts = change.parts;
        if (parts.statesManager) parts.statesManager.checkPlayerStates();
        if (change.view) moveCameraIn(change);

        keepOnlyThisDevice(parts.usingDevicesManager);
        if (remote)
        {
            // A remote driver stays where they stand, so sitting down and the idle animation are
            // skipped.
            if (mainCollider) mainCollider.Enabled = false;
            return;
        }

        sitDown(change);
        if (change.seat.useAnimationActionIDOnDriveIdle) setActionID(parts, change.seat.animationActionID);
    }

    // ---- out

    void getOff(seatChange change, bool remote, bool animated)
    {
        var parts = change.parts;
        change.body.currentTemporaVehicle = null;
        if (!remote) putOnFeet(change, animated);
        else if (change.view) setPlayerCameraDirectionWithVehicleCameraDirection(parts);
        // Follows putOnFeet, which has already turned the character's rig, so the lens comes back
        // to a rig that faces the right way.
        if (change.isPlayerDriver && change.view) moveCameraOut(change);

        if (parts.usingDevicesManager) parts.usingDevicesManager.setDrivingState(false);
        if (!remote) return;
        withdrawFrom(parts.usingDevicesManager);
        if (mainCollider) mainCollider.Enabled = !vehicleDestroyed;
    }

    void putOnFeet(seatChange change, bool animated)
    {
        var parts = change.parts;
        change.passenger.SetParent(parts.originalParentTransform);
        // After an animated exit the character is already in place, and moving them here would
        // make them jump.
        if (!animated)
        {
            change.passenger.Position = change.getOffPosition;
            setActionID(parts, resetAnimatorDrivingStateID);
        }
        // Goes before restoreGravity, which may shift the character and then puts the rig on the
        // new position.
        if (change.view) turnCameraForGettingOff(change, animated);
        restoreGravity(change);
        change.body.fitIntoPlace();
        drawWeaponsAgain(parts);
    }

    /// <summary>The character takes the vehicle's up along, or stands up again in its own.</summary>
    void restoreGravity(seatChange change)
    {
        // With a vehicle on a wall whose normal is (1, 0, 0) and a character whose own is (0, 1,
        // 0), taking gravity along keeps (1, 0, 0) and needs no shift. Otherwise up becomes (0, 1,
        // 0), the two differ, and the character is moved as well as turned. Without a gravity
        // manager they are only turned, to the world's up.
        var gravity = change.parts.playerGravityManager;
        var takesItAlong = gravity && vehicleGravityManager && vehicleGravityManager.changeDriverGravityWhenGetsOff;
        var up = takesItAlong ? change.normal : gravity ? gravity.getCurrentNormal() : Vector3.Up;
        change.passenger.Rotation = Maths.LookRotation(Maths.Level(change.passenger.Forward, up), up);

        if (!gravity) return;
        if (!Maths.Same(up, change.normal))
        {
            change.passenger.Position += aboutHisMiddle(change.normal, up);
            if (change.view) change.view.Transform.Position = change.passenger.Position;
        }
        gravity.setNormal(up);
    }

    bool usesRegularGravity => !vehicleGravityManager || vehicleGravityManager.isUsingRegularGravity();
}
