namespace Zelmar;

/// <summary>Up into the saddle, and down again.</summary>
public partial class ZLMSimpleRiderSystem
{
    /// <summary>Asked twice for the same, it does it once.</summary>
    public void setRiderState(bool state)
    {
        if (state == riderActive) return;
        if (!currentRiderGameObject)
        {
            if (!playerAssignedProperly) findPlayerOnScene();
            if (!currentRiderGameObject)
                Log.Write("WARNING: no player controller has been assigned to the mission. " +
                    "Make sure to use a trigger to activate the mission or assign the player manually");
            return;
        }
        riderActive = state;
        if (objectUseOverrideSystem) startOrStopObjectToOverride(state);
        else startOrStopVehicle(state);
    }

    public void startOrStopVehicle(bool state) => changeSeat(getPassengerGetOffPosition(), mayAnimate: true);

    /// <summary>The mount is gone, or dead: there is no time for an animation.</summary>
    public void letRiderOff()
    {
        if (!isBeingDriven) return;
        riderActive = false;
        changeSeat(getPassengerGetOffPosition(), mayAnimate: false);
    }

    void changeSeat(Vector3? getOffPosition, bool mayAnimate)
    {
        var seat = IKRiderInfo;
        if (currentPassengerComponents is not { } parts || !parts.playerControllerManager) return;
        // a mount never refuses to let its rider off, whatever the place
        var place = customPassengerPosition ?? getOffPosition ?? getGetOffPosition(seat);
        customPassengerPosition = null;

        var change = new seatChange(parts, seat, seat.vehicleSeatInfo.seatIsFree, passengerParent, rideUp, place);
        var wasAnimating = change.place.enterExitActionInProcess;
        toggleSeat(change);
        stopEnterExitActionSystemOnPassengerCoroutine(parts.actionSystemCoroutine);
        change.place.eventBeforeEnterOrExit.Invoke();

        var animates = mayAnimate && !enteringOnVehicleFromDistance && change.place.useActionSystemToEnterExitSeat &&
            parts.mainPlayerActionSystem && !(change.gettingOn && change.view && change.view.isFirstPersonActive());
        enteringOnVehicleFromDistance = false;
        if (animates) parts.actionSystemCoroutine = StartRoutine(enterExitActionSystemOnPassengerCoroutine(change));
        else
        {
            if (wasAnimating) breakOffAction(change);
            setPassengerOnVehicleState(change, animated: false);
        }
    }

    protected override void toggleSeat(seatChange change)
    {
        base.toggleSeat(change);
        passengerIsGettingOn = change.gettingOn;
        isBeingDriven = change.isDriverSeat && change.gettingOn;
        Log.WriteIf(showDebugPrint, $"{change.gettingOn} {change.isDriverSeat} {isBeingDriven}");
    }

    // ---- who rides

    /// <summary>Takes a newcomer's record, and answers with none. For the rider: where they would get off.</summary>
    public Vector3? getPassengerGetOffPosition() =>
        setPassengerInfo(IKRiderInfo, currentRiderGameObject) ? null : findGetOffPosition(IKRiderInfo.vehicleSeatInfo);

    /// <summary>True when nobody rides yet.</summary>
    public bool setPassengerInfo(IKDrivingInformation seat, SceneObject rider)
    {
        if (isBeingDriven) return false;
        seat.vehicleSeatInfo.currentPassenger = rider;
        setPassengerComponents(rider);
        return true;
    }

    /// <summary>Only on getting on: what the rider held, and how they stood, is to come back later.</summary>
    public void setPassengerComponents(SceneObject rider)
    {
        var parts = currentPassengerComponents = new(rider);
        var body = parts.playerControllerManager;
        if (!body) return;
        takeStance(parts);
        body.setOriginalAirIDValue();
        body.updateAirIDAnimatorID();
        body.setOnGroundAnimatorIDValue(true);
    }

    public void removePassengerInfo(IKDrivingInformation seat)
    {
        giveBackStance(currentPassengerComponents);
        var body = currentPassengerComponents.playerControllerManager;
        body.setLastTimeFalling();
        if (checkIfDriverIsOnGroundOnGetOff)
        {
            var onGround = body.checkIfPlayerOnGroundWithRaycast();
            body.setPlayerOnGroundAnimatorStateOnOverrideOnGroundWithTime(true);
            body.disableOverrideOnGroundAnimatorValue();
            body.setPauseResetAnimatorStateFOrGroundAnimatorState(true);
            body.setPlayerOnGroundState(onGround);
            body.setOnGroundAnimatorIDValue(onGround);
        }
        seat.vehicleSeatInfo.currentPassenger = null;
    }

    // ---- the change itself

    protected override void setPassengerOnVehicleState(seatChange change, bool animated)
    {
        var (parts, on) = (change.parts, change.gettingOn);
        switchController(change, vehicleName, vehicleGameObject.Transform);
        switchBody(change);
        if (parts.isPlayer) switchScreen(change);
        switchSenses(change);
        if (on) getOn(change, animated);
        else getOff(change, animated);

        switchMeshes(parts, inside: on);
        if (!on) removePassengerInfo(change.seat);
        callRemoteEvents(change);
        if (mainInputActionManager && change.isPlayerDriver)
            mainInputActionManager.enableOrDisableInput(isBeingDriven, parts.currentPassenger);
    }

    void switchScreen(seatChange change)
    {
        switchWalkersScreen(change);
        if (change.isDriverSeat) tellOfDriver(change);
    }

    void getOn(seatChange change, bool animated)
    {
        var (parts, view) = (change.parts, change.view);
        if (parts.statesManager) parts.statesManager.checkPlayerStates();
        sitDown(change);
        if (view && change.isDriverSeat)
        {
            view.setLookAngleValue(Vector2.Zero);
            view.Transform.Rotation = Transform.Rotation;
            if (change.isPlayerDriver) view.pivotCameraTransform.LocalRotation = Quaternion.Identity;
            if (change.isPlayerDriver) view.resetCurrentCameraStateAtOnce();
        }
        keepOnlyThisDevice(parts.usingDevicesManager);
        if (!animated && change.seat.useAnimationActionIDOnDriveIdle) setActionID(parts, change.seat.animationActionID);
    }

    void getOff(seatChange change, bool animated)
    {
        var (parts, passenger) = (change.parts, change.passenger);
        change.body.currentTemporaVehicle = null;
        if (change.isPlayerDriver && parts.mainPlayerHUDManager) parts.mainPlayerHUDManager.setCurrentVehicleHUD(null);
        passenger.SetParent(parts.originalParentTransform);
        setActionID(parts, change.seat.useAnimationActionIDOnDriveIdle ? resetAnimatorDrivingStateID : 0);
        if (!animated)
        {
            var up = parts.playerGravityManager ? parts.playerGravityManager.getCurrentNormal() : Vector3.Up;
            passenger.Position = change.getOffPosition;
            if (ridden && !changeDriverGravityWhenGetsOff) passenger.Position += aboutHisMiddle(ridden.Transform.Up, up);
            passenger.Rotation = Maths.LookRotation(Maths.Level(ridden ? ridden.Transform.Forward : passenger.Forward, up), up);
            if (change.view) change.view.Transform.SetPositionAndRotation(passenger.Position, passenger.Rotation);
            if (change.view && resetCameraRotationWhenGetOff) faceHeading(change.view.Transform);
        }
        if (changeDriverGravityWhenGetsOff) setPassengerGravityState(parts);
        drawWeaponsAgain(parts);
        if (parts.usingDevicesManager) parts.usingDevicesManager.setDrivingState(false);
    }

    /// <summary>Whoever gets off on a wall stands on that wall.</summary>
    public void setPassengerGravityState(passengerComponents parts)
    {
        var (gravity, normal) = (parts.playerGravityManager, rideUp);
        if (!gravity || Maths.Same(normal, regularGravity)) return;
        if (Maths.Angle(normal, gravity.getCurrentNormal()) > minAngleDifferenceToRegularGravityToChangeWhenGetOff)
            gravity.setNormal(normal);
    }

    protected override void takeCameraAlong(seatChange change)
    {
        if (resetCameraRotationWhenGetOff && change.view) faceHeading(change.view.Transform);
    }

    protected override void seatIsGivenUp(seatChange change)
    {
        riderActive = isBeingDriven = false;
        removePassengerInfo(change.seat);
    }

    // ---- from afar

    public void startOrStopObjectToOverride(bool state)
    {
        setPassengerInfo(IKRiderInfo, currentRiderGameObject);
        var parts = currentPassengerComponents;
        var change = new seatChange(parts, IKRiderInfo, IKRiderInfo.vehicleSeatInfo.seatIsFree, passengerParent, rideUp, default);
        var on = change.gettingOn;
        toggleSeat(change);
        // the character steers from where it stands, and can still be touched there
        switchController(change, vehicleName, vehicleGameObject.Transform, characterHold.hold.use);
        parts.passengerPhysicallyOnVehicle = true;
        if (parts.isPlayer) switchScreen(change);
        if (parts.mainFootStepManager) parts.mainFootStepManager.enableOrDisableFootSteps(!on);
        if (parts.healthManager) parts.healthManager.setSliderVisibleState(!on);
        if (parts.usingDevicesManager) parts.usingDevicesManager.setUseDeviceButtonEnabledState(true);

        if (on)
        {
            if (parts.statesManager) parts.statesManager.checkPlayerStates();
            keepOnlyThisDevice(parts.usingDevicesManager);
            if (IKRiderInfo.useAnimationActionIDOnDriveIdle) setActionID(parts, IKRiderInfo.animationActionID);
        }
        else
        {
            change.body.currentTemporaVehicle = null;
            if (change.isPlayerDriver && parts.mainPlayerHUDManager) parts.mainPlayerHUDManager.setCurrentVehicleHUD(null);
            setActionID(parts, IKRiderInfo.useAnimationActionIDOnDriveIdle ? resetAnimatorDrivingStateID : 0);
            if (parts.usingDevicesManager) parts.usingDevicesManager.setDrivingState(false);
        }
        if (hidePlayerWeaponsWhileDriving) showCarriedWeapons(parts.mainPlayerComponentsManager, !on);
        if (!on) removePassengerInfo(IKRiderInfo);
        callRemoteEvents(change);
        if (mainInputActionManager && change.isPlayerDriver)
            mainInputActionManager.enableOrDisableInput(isBeingDriven, parts.currentPassenger);
        if (!mainObjectToOverrideSystem) return;
        mainObjectToOverrideSystem.setCurrentPlayer(parts.currentPassenger);
        mainObjectToOverrideSystem.setOverrideControlExternally(isBeingDriven);
    }
}
