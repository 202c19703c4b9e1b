namespace Zelmar;

/// <summary>Getting in switches off what a character does on foot; getting out gives all of it back.</summary>
public partial class IKDrivingSystem
{
    public bool activateActionScreen;
    public string actionScreenName;

    /// <summary>Seats one who has been given a seat, or lets one out. True when the wheel has changed hands at once.</summary>
    public bool startOrStopVehicle(SceneObject passenger, Transform passengerParent, Vector3 normal, Vector3 getOffPosition) =>
        changeSeat(passenger, passengerParent, normal, getOffPosition, atOnce: null);

    /// <summary>No animation holds them back; not even one that is taking them the other way.</summary>
    public bool startOrStopVehicleAtOnce(bool gettingOn, SceneObject passenger, Transform passengerParent, Vector3 normal,
        Vector3 getOffPosition) => changeSeat(passenger, passengerParent, normal, getOffPosition, atOnce: gettingOn);

    /// <param name="atOnce">On or off, for one who is given no time. None: the other way than now, in the way of the seat.</param>
    bool changeSeat(SceneObject passenger, Transform passengerParent, Vector3 normal, Vector3 getOffPosition, bool? atOnce)
    {
        var mayAnimate = atOnce is null;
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

        var change = new seatChange(parts, seat, atOnce ?? seat.vehicleSeatInfo.seatIsFree, passengerParent, normal, getOffPosition);
        var wasAnimating = change.place.enterExitActionInProcess;
        toggleSeat(change);
        stopEnterExitActionSystemOnPassengerCoroutine(parts.actionSystemCoroutine);
        if (mayAnimate) change.place.eventBeforeEnterOrExit.Invoke();

        var firstPerson = change.gettingOn ? change.view && change.view.isFirstPersonActive() : vehicleCameraManager.isFirstPersonActive();
        if (!mayAnimate || !change.place.useActionSystemToEnterExitSeat || vehicleDestroyed || firstPerson || !parts.mainPlayerActionSystem)
        {
            if (wasAnimating) breakOffAction(change);
            setPassengerOnVehicleState(change, animated: false);
            return change.isDriverSeat;
        }

        if (change.gettingOn) HUDManager.setIgnoreSettingPassengerStateActiveState(true);
        parts.actionSystemCoroutine = StartRoutine(enterExitActionSystemOnPassengerCoroutine(change));
        return change.isDriverSeat && !change.gettingOn && !wasAnimating;
    }

    protected override void toggleSeat(seatChange change)
    {
        base.toggleSeat(change);
        if (change.isDriverSeat) currentPassengerDriverComponents = change.parts;
        if (change.parts.isPlayer && !(change.gettingOn && change.isDriverSeat)) checkDisableShowControlsMenu();
    }

    protected override void setPassengerOnVehicleState(seatChange change, bool animated)
    {
        var (parts, on) = (change.parts, change.gettingOn);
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
        if (!parts.isPlayer && change.view) change.view.pauseOrPlayCamera(!on);
        else if (!on || parts.hasFreeCamera) checkCameraTranslation(on, parts);
        if (!on)
        {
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
        if (!animated)
        {
            change.passenger.Position = change.getOffPosition;
            setActionID(parts, resetAnimatorDrivingStateID);
        }
        if (change.view) turnCameraForGettingOff(change, animated);
        restoreGravity(change);
        change.body.fitIntoPlace();
        drawWeaponsAgain(parts);
    }

    /// <summary>The character takes the vehicle's up along, or stands up again in its own.</summary>
    void restoreGravity(seatChange change)
    {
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
