namespace Zelmar;

/// <summary>Getting in switches off what a character does on foot; getting out gives all of it back.</summary>
public partial class IKDrivingSystem
{
    const float headBobPauseOnGetOff = 0.5f;

    public bool playerVisibleInVehicle = true;
    public bool hidePlayerWeaponsWhileDriving;
    public bool drawFireWeaponIfCarryingPreviously = true;
    public bool drawMeleeWeaponIfCarryingPreviously = true;
    /// <summary>The action that ends the seated pose of one who gets out without an animation.</summary>
    public int resetAnimatorDrivingStateID = 666777;

    public bool activateActionScreen;
    public string actionScreenName;

    public bool useEventOnDriverGetOn;
    public EventList<SceneObject> eventOnDriverGetOn = new();
    public bool useEventOnDriverGetOff;
    public EventList<SceneObject> eventOnDriverGetOff = new();
    public bool useRemoteEventsOnPassengers;
    public List<string> remoteEventNameListGetOn = new();
    public List<string> remoteEventNameListGetOff = new();

    /// <summary>One character's way into a seat, or out of it.</summary>
    sealed record seatChange(passengerComponents parts, IKDrivingInformation seat, bool gettingOn, Transform passengerParent,
        Vector3 normal, Vector3 getOffPosition)
    {
        public Transform passenger => parts.currentPassenger.Transform;
        public playerController body => parts.playerControllerManager;
        public playerCamera view => parts.playerCameraManager;
        public seatInfo place => seat.vehicleSeatInfo;
        public bool isDriverSeat => place.isDriverSeat;
        public bool isPlayerDriver => parts.isPlayer && isDriverSeat;
    }

    /// <summary>Seats one who has been given a seat, or lets one out. True when the wheel has changed hands at once.</summary>
    public bool startOrStopVehicle(SceneObject passenger, Transform passengerParent, Vector3 normal, Vector3 getOffPosition) =>
        changeSeat(passenger, passengerParent, normal, getOffPosition, mayAnimate: true);

    /// <summary>For one who is thrown out: no animation holds them back.</summary>
    public bool startOrStopVehicleAtOnce(SceneObject passenger, Transform passengerParent, Vector3 normal, Vector3 getOffPosition) =>
        changeSeat(passenger, passengerParent, normal, getOffPosition, mayAnimate: false);

    bool changeSeat(SceneObject passenger, Transform passengerParent, Vector3 normal, Vector3 getOffPosition, bool mayAnimate)
    {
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

        var change = new seatChange(parts, seat, seat.vehicleSeatInfo.seatIsFree, passengerParent, normal, getOffPosition);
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

    void toggleSeat(seatChange change)
    {
        var seat = change.seat;
        change.place.seatIsFree = !change.gettingOn;
        seat.adjustPassengerPositionActive = true;
        seat.disableIKOnPassengerSmoothly = false;
        seat.currentDriveIkWeightValue = 1;
        change.body.actionToGetOnVehicleActive = change.body.actionToGetOffFromVehicleActive = false;
        report("passenger is getting on " + change.gettingOn);

        if (change.isDriverSeat) currentPassengerDriverComponents = change.parts;
        change.parts.passengerOnDriverSeat = change.isDriverSeat;
        report("is driver seat " + change.isDriverSeat);
        if (change.parts.isPlayer && !(change.gettingOn && change.isDriverSeat)) checkDisableShowControlsMenu();
    }

    void setPassengerOnVehicleState(seatChange change, bool animated)
    {
        var (parts, on) = (change.parts, change.gettingOn);
        var remote = isBeingDrivenRemotely = parts.isPlayer && canBeDrivenRemotely;
        switchController(change, remote);
        if (change.isPlayerDriver) handCameraToVehicle(change);
        if (change.view) stopCameraTranslationByPlayerCamera(change.view);
        if (parts.isPlayer) switchScreen(change);
        switchSenses(change);

        if (on) getOn(change, remote);
        else getOff(change, remote, animated);

        if (!remote) switchMeshes(parts, inside: on);
        if (change.isDriverSeat) vehicleCameraManager.setCheckCameraShakeActiveState(on);
        if (!parts.isPlayer && change.view) change.view.pauseOrPlayCamera(!on);
        else if (parts.hasFreeCamera) checkCameraTranslation(on, parts);
        if (!on)
        {
            removePassengerInfo(change.seat);
            canBeDrivenRemotely = originalCanBeDrivenRemotelyValue;
        }
        if (useRemoteEventsOnPassengers && parts.mainRemoteEventSystem)
            foreach (var name in on ? remoteEventNameListGetOn : remoteEventNameListGetOff)
                parts.mainRemoteEventSystem.callRemoteEvent(name);
    }

    // ---- both ways

    void switchController(seatChange change, bool remote)
    {
        var (parts, body, on) = (change.parts, change.body, change.gettingOn);
        body.setDrivingState(on, vehicle, HUDManager.vehicleName, vehicleCameraManager.Transform);
        body.changeScriptState(!on);
        body.setUsingDeviceState(on);
        if (remote)
        {
            body.drivingRemotely = on;
            if (parts.mapManager) parts.mapManager.setNewObjectToFollow(on ? vehicle : parts.currentPassenger);
            return;
        }

        body.Enabled = !on;
        body.playerSetAsChildOfParent = on;
        parts.passengerPhysicallyOnVehicle = true;
        body.setMainColliderState(!on);
        parts.mainRigidbody.IsKinematic = on;
        if (parts.IKManager) parts.IKManager.setDrivingState(on, change.seat);
    }

    void switchScreen(seatChange change)
    {
        var (parts, hud, on) = (change.parts, change.parts.mainPlayerHUDManager, change.gettingOn);
        if (parts.pauseManager) parts.pauseManager.usingDeviceState(on);
        if (parts.mainInventoryManager) parts.mainInventoryManager.enableOrDisableWeaponSlotsParentOutOfInventory(!on);
        if (hud) hud.enableOrDisableHUD(!on);
        if (!change.isDriverSeat) return;

        if (hud)
        {
            if (HUDManager.showVehicleHUD) hud.enableOrDisableVehicleHUD(on);
            HUDManager.getHUDBars(hud, hud.getHudElements(), on);
            if (on && actionManager) hud.setControlList(actionManager);
            hud.setCurrentVehicleHUD(on ? vehicle : null);
        }
        checkActivateActionScreen(on, change.body);
        if (on && useEventOnDriverGetOn) eventOnDriverGetOn.Invoke(parts.currentPassenger);
        if (!on && useEventOnDriverGetOff) eventOnDriverGetOff.Invoke(parts.currentPassenger);
        if (actionManager) actionManager.enableOrDisableInput(on, parts.currentPassenger);
    }

    public void checkActivateActionScreen(bool state, playerController character)
    {
        if (activateActionScreen && character && character.playerInput)
            character.playerInput.enableOrDisableActionScreen(actionScreenName, state);
    }

    static void switchSenses(seatChange change)
    {
        var (parts, view, on) = (change.parts, change.view, change.gettingOn);
        if (parts.mainFootStepManager) parts.mainFootStepManager.enableOrDisableFootSteps(!on);
        if (parts.healthManager) parts.healthManager.setSliderVisibleState(!on);
        if (change.seat.setNewScaleOnPassenger) change.passenger.LocalScale = on ? change.seat.newScaleOnPassenger : Vector3.One;
        if (parts.usingDevicesManager) parts.usingDevicesManager.setUseDeviceButtonEnabledState(true);
        if (!view) return;

        if (on) view.stopAllHeadbobMovements();
        else view.pauseHeadBodWithDelay(headBobPauseOnGetOff);
        view.playOrPauseHeadBob(!on);

        // on foot one sees no body in first person, but at the wheel one sees one's hands
        if (!view.isFirstPersonActive()) return;
        change.body.setCharacterMeshGameObjectState(on);
        change.body.setAnimatorState(on || change.body.usingAnimatorInFirstMode);
    }

    void switchMeshes(passengerComponents parts, bool inside)
    {
        if (!playerVisibleInVehicle)
        {
            parts.playerControllerManager.setCharacterMeshGameObjectState(!inside);
            enableOrDisablePlayerVisibleInVehicle(inside, parts);
        }
        if (hidePlayerWeaponsWhileDriving) showCarriedWeapons(parts.mainPlayerComponentsManager, !inside);
    }

    public static void showCarriedWeapons(playerComponentsManager character, bool state)
    {
        if (!character) return;
        if (character.mainPlayerWeaponsManager) character.mainPlayerWeaponsManager.enableOrDisableEnabledWeaponsMesh(state);
        if (!character.mainMeleeWeaponsGrabbedManager) return;
        character.mainMeleeWeaponsGrabbedManager.enableOrDisableAllMeleeWeaponMeshesOnCharacterBody(state);
        character.mainMeleeWeaponsGrabbedManager.enableOrDisableAllMeleeWeaponShieldMeshesOnCharacterBody(state);
    }

    public void enableOrDisablePlayerVisibleInVehicle(bool inside, passengerComponents parts)
    {
        if (parts.playerCameraManager && parts.playerCameraManager.isFirstPersonActive())
        {
            parts.playerControllerManager.setCharacterMeshGameObjectState(false);
            return;
        }
        parts.playerControllerManager.setCharacterMeshesListToDisableOnEventState(!inside);
        if (parts.playerWeaponManager) parts.playerWeaponManager.enableOrDisableWeaponsMesh(!inside);
    }

    // ---- in

    void getOn(seatChange change, bool remote)
    {
        var parts = change.parts;
        if (parts.statesManager) parts.statesManager.checkPlayerStates();
        if (change.view) moveCameraIn(change);

        if (parts.usingDevicesManager)
        {
            parts.usingDevicesManager.setDrivingState(true);
            parts.usingDevicesManager.clearDeviceListButOne(vehicle);
            parts.usingDevicesManager.checkIfSetOriginalShaderToPreviousDeviceFound(vehicle);
        }
        if (remote)
        {
            if (mainCollider) mainCollider.Enabled = false;
            return;
        }

        change.passenger.SetParent(change.passengerParent);
        change.passenger.SetPositionAndRotation(change.place.seatTransform.Position, change.place.seatTransform.Rotation);
        if (change.seat.useAnimationActionIDOnDriveIdle) setActionID(parts, change.seat.animationActionID);
    }

    static void setActionID(passengerComponents parts, int actionID)
    {
        if (parts.mainPlayerActionSystem) parts.mainPlayerActionSystem.setNewActionIDExternally(actionID);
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

        if (drawFireWeaponIfCarryingPreviously && parts.carryingFireWeaponsPrevioulsy)
            parts.playerWeaponManager.checkIfDrawSingleOrDualWeapon();
        if (drawMeleeWeaponIfCarryingPreviously && parts.carryingMeleeWeaponsPreviously)
            ZLM_Utils.drawMeleeWeaponGrabbed(parts.currentPassenger);
    }

    /// <summary>The character takes the vehicle's up along, or stands up again in its own.</summary>
    void restoreGravity(seatChange change)
    {
        var gravity = change.parts.playerGravityManager;
        var takesItAlong = gravity && vehicleGravityManager && vehicleGravityManager.changeDriverGravityWhenGetsOff;
        var up = takesItAlong ? change.normal : gravity ? gravity.getCurrentNormal() : Vector3.Up;
        change.passenger.Rotation = Maths.LookRotation(Maths.Level(change.passenger.Forward, up), up);

        if (takesItAlong) gravity.setNormal(up);
        else if (gravity && !gravity.isUsingRegularGravity())
        {
            // the ground that was found lies below the vehicle, which is not below this character
            change.passenger.Position = getGetOffPosition(change.seat);
            if (change.view) change.view.Transform.Position = change.passenger.Position;
            gravity.setNormal(up);
        }
        else if (change.view && !usesRegularGravity) change.view.Transform.Rotation = Quaternion.Identity;
    }

    bool usesRegularGravity => !vehicleGravityManager || vehicleGravityManager.isUsingRegularGravity();
}
