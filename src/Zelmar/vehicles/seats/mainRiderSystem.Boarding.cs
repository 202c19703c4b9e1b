namespace Zelmar;

/// <summary>Sitting down switches off what a character does on foot; getting off gives all of it back.</summary>
public abstract partial class mainRiderSystem
{
    const float headBobPauseOnGetOff = 0.5f;

    public bool playerVisibleInVehicle = true;
    public bool hidePlayerWeaponsWhileDriving;
    public bool drawFireWeaponIfCarryingPreviously = true;
    public bool drawMeleeWeaponIfCarryingPreviously = true;
    /// <summary>The action that ends the seated pose of one who gets off without an animation.</summary>
    public int resetAnimatorDrivingStateID = 666777;
    public bool resetCameraRotationWhenGetOff;

    public bool useEventOnDriverGetOn;
    public EventList<SceneObject> eventOnDriverGetOn = new();
    public bool useEventOnDriverGetOff;
    public EventList<SceneObject> eventOnDriverGetOff = new();
    public bool useRemoteEventsOnPassengers;
    public List<string> remoteEventNameListGetOn = new();
    public List<string> remoteEventNameListGetOff = new();

    /// <summary>One character's way into a seat, or out of it.</summary>
    protected sealed record seatChange(passengerComponents parts, IKDrivingInformation seat, bool gettingOn, Transform passengerParent,
        Vector3 normal, Vector3 getOffPosition)
    {
        public Transform passenger => parts.currentPassenger.Transform;
        public playerController body => parts.playerControllerManager;
        public playerCamera view => parts.playerCameraManager;
        public seatInfo place => seat.vehicleSeatInfo;
        public bool isDriverSeat => place.isDriverSeat;
        public bool isPlayerDriver => parts.isPlayer && isDriverSeat;
    }

    protected virtual void toggleSeat(seatChange change)
    {
        var seat = change.seat;
        // the scanner has switched to first person, which says nothing of the view that the player wants at the wheel
        if (change.gettingOn && change.parts.statesManager) change.parts.statesManager.disableScannerMode();
        change.place.seatIsFree = !change.gettingOn;
        seat.adjustPassengerPositionActive = true;
        seat.disableIKOnPassengerSmoothly = false;
        seat.currentDriveIkWeightValue = 1;
        change.body.actionToGetOnVehicleActive = change.body.actionToGetOffFromVehicleActive = false;
        Log.WriteIf(showDebugPrint, $"passenger is getting on {change.gettingOn}");
        change.parts.passengerOnDriverSeat = change.isDriverSeat;
        Log.WriteIf(showDebugPrint, $"is driver seat {change.isDriverSeat}");
    }

    /// <summary>All that has to change at once when somebody sits, or stands again.</summary>
    /// <param name="animated">An animation has brought them there.</param>
    protected abstract void setPassengerOnVehicleState(seatChange change, bool animated);

    // ---- what a seat needs to know of a character

    /// <summary>He sits as everybody does, and stands up with what he has in his hands by then.</summary>
    protected void takeStance(passengerComponents parts)
    {
        parts.carryingFireWeaponsPrevioulsy = parts.playerWeaponManager && parts.playerWeaponManager.isUsingWeapons();
        parts.carryingMeleeWeaponsPreviously = parts.playerControllerManager.playerUsingMeleeWeapons;
        holdStance(parts.playerControllerManager, true);
    }

    protected void giveBackStance(passengerComponents parts)
    {
        if (parts.playerControllerManager) holdStance(parts.playerControllerManager, false);
    }

    void holdStance(playerController body, bool state)
    {
        foreach (var hold in (Held<int>[])[body.statusHold, body.idleHold, body.strafeHold]) hold.Hold(this, 0, state);
        body.updatePlayerStatusIDOnAnimator();
        body.updateIdleIDOnAnimator();
        body.updateStrafeIDOnAnimator();
    }

    // ---- both ways

    /// <param name="held">Not his movement, where he steers from the place he stands on.</param>
    protected void switchController(seatChange change, string rideName, Transform rideCamera,
        characterHold.hold held = characterHold.hold.movement | characterHold.hold.use)
    {
        change.body.setDrivingState(change.gettingOn, ridden, rideName, rideCamera);
        // held by the character itself and not by the seat: whichever seat he leaves, none holds him any more
        var character = characterHold.of(change.parts.currentPassenger);
        if (change.gettingOn) character.take(change.body, held);
        else character.giveBack(change.body);
    }

    /// <summary>For a character who really sits there, and doesn't steer from where he stands.</summary>
    protected static void switchBody(seatChange change)
    {
        var (parts, body, on) = (change.parts, change.body, change.gettingOn);
        body.Enabled = !on;
        if (on) stepOffWhatCarries(parts);
        body.playerSetAsChildOfParent = on;
        parts.passengerPhysicallyOnVehicle = true;
        body.setMainColliderState(!on);
        parts.mainRigidbody.IsKinematic = on;
        if (parts.IKManager) parts.IKManager.setDrivingState(on, change.seat);
    }

    /// <summary>Whoever gets in is carried by nothing else any more, and no change of gravity goes on turning him.</summary>
    static void stepOffWhatCarries(passengerComponents parts)
    {
        if (parts.playerGravityManager is var gravity && gravity)
        {
            gravity.stopRotateToSurface();
            if (gravity.playerIsChildOfParentActive) gravity.removeParent();
        }
        var body = parts.playerControllerManager;
        if (body.currentTemporalPlayerParent) body.setPlayerAndCameraParent(null);
        body.movingOnPlatformActive = false;
    }

    protected void switchWalkersScreen(seatChange change)
    {
        var (parts, on) = (change.parts, change.gettingOn);
        if (parts.mainInventoryManager) parts.mainInventoryManager.enableOrDisableWeaponSlotsParentOutOfInventory(!on);
        if (on) characterHold.of(parts.currentPassenger).take(change.body, characterHold.hold.secondaryHUD);
    }

    protected void tellOfDriver(seatChange change)
    {
        if (change.gettingOn && useEventOnDriverGetOn) eventOnDriverGetOn.Invoke(change.parts.currentPassenger);
        if (!change.gettingOn && useEventOnDriverGetOff) eventOnDriverGetOff.Invoke(change.parts.currentPassenger);
    }

    protected void callRemoteEvents(seatChange change)
    {
        if (useRemoteEventsOnPassengers && change.parts.mainRemoteEventSystem)
            foreach (var name in change.gettingOn ? remoteEventNameListGetOn : remoteEventNameListGetOff)
                change.parts.mainRemoteEventSystem.callRemoteEvent(name);
    }

    protected static void switchSenses(seatChange change)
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

    protected void switchMeshes(passengerComponents parts, bool inside)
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

    /// <summary>What one rides is the only thing left to use.</summary>
    protected void keepOnlyThisDevice(usingDevicesSystem finder)
    {
        if (!finder) return;
        finder.setDrivingState(true);
        finder.clearDeviceListButOne(ridden);
        finder.checkIfSetOriginalShaderToPreviousDeviceFound(ridden);
    }

    protected static void sitDown(seatChange change)
    {
        change.passenger.SetParent(change.passengerParent);
        change.passenger.SetPositionAndRotation(change.place.seatTransform.Position, change.place.seatTransform.Rotation);
    }

    protected static void setActionID(passengerComponents parts, int actionID)
    {
        if (parts.mainPlayerActionSystem) parts.mainPlayerActionSystem.setNewActionIDExternally(actionID);
    }

    // ---- out

    /// <summary>The character no longer sees it as something to use.</summary>
    protected void withdrawFrom(usingDevicesSystem finder)
    {
        if (!finder) return;
        finder.removeDeviceFromList(ridden);
        finder.removeCurrentVehicle(ridden);
        finder.setIconButtonCanBeShownState(false);
    }

    protected void drawWeaponsAgain(passengerComponents parts)
    {
        if (drawFireWeaponIfCarryingPreviously && parts.carryingFireWeaponsPrevioulsy)
            parts.playerWeaponManager.checkIfDrawSingleOrDualWeapon();
        if (drawMeleeWeaponIfCarryingPreviously && parts.carryingMeleeWeaponsPreviously)
            ZLM_Utils.drawMeleeWeaponGrabbed(parts.currentPassenger);
    }

    protected void faceHeading(Transform rig) => vehicleCameraController.turnAlong(rig, ridden.Transform.Forward);
}
