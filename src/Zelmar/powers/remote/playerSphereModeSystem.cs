/*
 * Gives the player a second body, a vehicle made from a prefab, and takes it away again. A request
 * goes through setSphereModeActiveState, which either starts the routine startMode or calls
 * endMode at once. startMode makes the vehicle if there is none, brings it to the player, hands
 * over control and only then changes the character; endMode undoes this. Both call
 * getCurrentVehicleComponents before they move or hide the vehicle, since the other steps read it
 * from the fields filled there.
 */
namespace Zelmar;

/// <summary>Turns the player into a vehicle and back. It is made on first use, and waits hidden for the next.</summary>
public class playerSphereModeSystem : Component
{
    static readonly Vector3 farAway = new(1000);

    public bool sphereModeEnabled;
    public string defaultVehicleStateName = "Sphere";
    public List<vehicleInfo> vehicleInfoList = new();

    public playerController playerManager;
    public gravitySystem gravityManager;
    public usingDevicesSystem usingDevicesManager;
    public Collider playerCollider;
    public overrideElementControlSystem mainOverrideElementControlSystem;

    public class vehicleInfo
    {
        public string Name = "";
        public SceneObject vehiclePrefab;
        /// <summary>It is made where the player is, not far away.</summary>
        public bool adjustVehicleParentToPlayerPosition;
        /// <summary>It has no seat, and is steered by remote control.</summary>
        public bool controlWithOverrideSystem;
        public bool playerVisibleInVehicle;
        public bool ejectPlayerWhenDestroyed = true;
        /// <summary>
        /// Also used at the end: then the vehicle takes the rotation of its own camera.
        /// </summary>
        public bool setVehicleRotationWheGetOn = true;
        public bool resetCameraRotationWhenGetOn;
        public bool destroyVehicleOnStopUse;
        public bool useEventOnVehicleInfoState;
        public EventList eventOnVehicleInfoState = new();

        public bool isCurrentVehicle;
        public SceneObject currentVehicleObject;
    }

    /// <summary>From the request on: the vehicle takes a few frames more.</summary>
    public bool usingSphereMode;

    vehicleInfo currentVehicleInfo;
    bool isExternalVehicleController;
    mainRiderSystem currentRiderSystem;
    Transform currentRiderSystemTransform;
    /// <summary>
    /// The part that is hidden, shown and steered. With a rider system it is the object the rider
    /// names, which need not be currentVehicleObject, the one that was made and is destroyed.
    /// </summary>
    SceneObject currentObjectToControl;
    Transform currentObjectToControlTransform;
    Collider mainVehicleCollider;
    SceneObject vehicleCamera;
    vehicleGravityControl vehicleGravityManager;
    Routine starting;

    /// <summary>
    /// One unit along the player's own up, so it also holds when they are tilted: at (0, 0, 0) with
    /// up (1, 0, 0) it is (1, 0, 0).
    /// </summary>
    Vector3 playerMiddle => playerManager.Transform.Position + playerManager.Transform.Up;

    public void toggleSphereModeActiveState() => setSphereModeActiveState(!usingSphereMode);

    public void setSphereModeActiveState(bool state)
    {
        // A request for the state already in force ends here, so a vehicle can't be started twice,
        // and the call from setCurrentVehicleInfo does nothing while no mode is on.
        if (!sphereModeEnabled || !playerManager || !playerManager.canUseSphereMode || state == usingSphereMode) return;
        checkCurrentVehicleInfo();
        if (currentVehicleInfo == null || !currentVehicleInfo.vehiclePrefab) return;

        // Set before either path runs: a second toggle while the vehicle is still being made then
        // counts as a request to stop.
        usingSphereMode = state;
        if (state) starting = StartRoutine(startMode(currentVehicleInfo));
        else endMode(currentVehicleInfo);
    }

    // ---- which vehicle

    public void checkCurrentVehicleInfo()
    {
        if (currentVehicleInfo == null) setCurrentVehicleInfo(defaultVehicleStateName);
    }

    public void setCurrentVehicleInfo(string vehicleName)
    {
        var chosen = vehicleInfoList.Find(entry => entry.Name == vehicleName);
        if (chosen == null) return;
        // The old vehicle must be ended while currentVehicleInfo still points to it, because
        // endMode works on that entry.
        if (chosen != currentVehicleInfo) setSphereModeActiveState(false);

        // Read before the loop sets the flag, so choosing the same entry twice in a row raises the
        // event once. After endMode has cleared the flag, the same choice raises it again.
        var wasCurrent = chosen.isCurrentVehicle;
        currentVehicleInfo = chosen;
        foreach (var entry in vehicleInfoList) entry.isCurrentVehicle = entry == chosen;
        if (!wasCurrent && chosen.useEventOnVehicleInfoState) chosen.eventOnVehicleInfoState.Invoke();
    }

    /// <summary>
    /// Finds the parts of the current vehicle anew; with no vehicle made yet it changes nothing. An
    /// entry steered by remote control has no rider, so gravity control and camera become null and
    /// the made object itself is steered.
    /// </summary>
    public void getCurrentVehicleComponents()
    {
        var entry = currentVehicleInfo;
        if (entry == null || !entry.currentVehicleObject) return;
        var rider = currentRiderSystem = entry.controlWithOverrideSystem ? null : mainRiderSystem.findOn(entry.currentVehicleObject);
        isExternalVehicleController = rider && rider.isExternalVehicleController;
        currentRiderSystemTransform = isExternalVehicleController ? rider.Transform : null;
        vehicleGravityManager = rider ? rider.getVehicleGravityControl() : null;
        vehicleCamera = rider ? rider.getVehicleCameraGameObject() : null;
        currentObjectToControl = rider ? rider.getVehicleGameObject() : entry.currentVehicleObject;
        currentObjectToControlTransform = rider ? rider.getCustomVehicleTransform() : currentObjectToControl.Transform;
        if (rider) prepareSeat(rider, entry);

        mainVehicleCollider = currentObjectToControl.GetComponent<Collider>();
        if (entry.currentVehicleObject.GetComponent<tutorialActivatorSystem>() is var tutorial && tutorial)
            tutorial.tutorialEnabled = false;
    }

    void prepareSeat(mainRiderSystem rider, vehicleInfo entry)
    {
        var device = isExternalVehicleController ? rider.GetComponentInChildren<electronicDevice>(includeInactive: true) : null;
        if (device) device.setPlayerManually(playerManager.SceneObject);
        rider.setPlayerVisibleInVehicleState(entry.playerVisibleInVehicle);
        rider.setEjectPlayerWhenDestroyedState(entry.ejectPlayerWhenDestroyed);
        rider.setResetCameraRotationWhenGetOnState(entry.resetCameraRotationWhenGetOn);
    }

    // ---- starting

    IEnumerator startMode(vehicleInfo entry)
    {
        var control = mainOverrideElementControlSystem;
        // A remote-controlled vehicle that is no longer on the list of temporal objects is given
        // up, and a new one is made.
        if (entry.controlWithOverrideSystem && !control.checkIfTemporalObjectOnList(entry.currentVehicleObject))
            entry.currentVehicleObject = null;
        if (!entry.currentVehicleObject) yield return makeVehicle(entry);

        getCurrentVehicleComponents();
        // A vehicle just made has been put away, so it passes here too. The first use waits three
        // times in makeVehicle and once here, a later one only here.
        if (currentObjectToControl && !currentObjectToControl.ActiveSelf)
        {
            bringVehicle(entry);
            yield return null;
        }

        entry.isCurrentVehicle = true;
        // The character changes only after the vehicle is really taken. If the player died during
        // the wait, or the override refuses, the request is withdrawn through endMode, which asks
        // the player whether there is anything to undo.
        if (currentObjectToControl && takeVehicle(entry)) setCharacterState(true);
        else setSphereModeActiveState(false);
    }

    /// <summary>It runs its first frame, and is put away.</summary>
    IEnumerator makeVehicle(vehicleInfo entry)
    {
        entry.currentVehicleObject = SceneObject.Instantiate(entry.vehiclePrefab,
            entry.adjustVehicleParentToPlayerPosition ? playerMiddle : farAway, Quaternion.Identity);
        entry.currentVehicleObject.SetActive(true);
        if (entry.controlWithOverrideSystem) mainOverrideElementControlSystem.addNewTemporalObject(entry.currentVehicleObject);
        yield return null;

        getCurrentVehicleComponents();
        if (vehicleGravityManager) vehicleGravityManager.pauseDownForce(true);
        putVehicleAway();
        yield return null;

        // Given back before the routine ends, or the vehicle would be brought to the player with
        // its down force still paused.
        if (vehicleGravityManager) vehicleGravityManager.pauseDownForce(false);
        yield return null;
    }

    /// <summary>Also switches off the vehicle's own collider, the space in which it would offer itself as a device.</summary>
    void putVehicleAway()
    {
        hudParts.show(currentObjectToControl, false);
        if (mainVehicleCollider) mainVehicleCollider.Enabled = false;
    }

    void bringVehicle(vehicleInfo entry)
    {
        var vehicle = currentObjectToControlTransform;
        if (vehicleGravityManager && gravityManager) vehicleGravityManager.setCustomNormal(gravityManager.getCurrentNormal());
        vehicle.Position = playerMiddle;
        if (vehicleCamera) vehicleCamera.Transform.Position = playerMiddle;
        if (entry.setVehicleRotationWheGetOn) vehicle.Rotation = playerManager.Transform.Rotation;

        // A rider apart from the vehicle is hung on it with no offset, so that it moves along.
        // When both are the same transform this is skipped, as nothing can be its own parent.
        if (currentRiderSystemTransform && currentRiderSystemTransform != vehicle)
        {
            Log.Write(currentRiderSystemTransform.Name + " " + vehicle.Name);
            currentRiderSystemTransform.SetParent(vehicle);
            currentRiderSystemTransform.SetLocalPositionAndRotation(Vector3.Zero, Quaternion.Identity);
        }
        currentObjectToControl.SetActive(true);
        if (currentRiderSystem) currentRiderSystem.setTriggerToDetect(playerCollider);
    }

    /// <summary>
    /// Returns false if the player can't have the vehicle. Remote control leaves before
    /// keepPlayerAboard, and endMode matches this by calling getOff only for vehicles with a seat.
    /// </summary>
    bool takeVehicle(vehicleInfo entry)
    {
        if (playerManager.isDead) return false;
        if (entry.controlWithOverrideSystem) return mainOverrideElementControlSystem.overrideElementControl(currentObjectToControl);
        usingDevicesManager.useVehicleExternally(currentObjectToControl);
        keepPlayerAboard(true);
        return true;
    }

    void keepPlayerAboard(bool state)
    {
        usingDevicesManager.setUseDeviceButtonEnabledState(!state);
        usingDevicesManager.setPauseVehicleGetOffInputState(state);
    }

    // ---- ending

    void endMode(vehicleInfo entry)
    {
        // First of all, or a start still waiting could take the vehicle after the mode has ended.
        StopRoutine(starting);
        getCurrentVehicleComponents();
        // Read once at the top, since the steps below change the player. When it is false there is
        // no control to give up and no character to restore.
        var wasTaken = playerManager.sphereModeActive;
        if (currentObjectToControl && currentObjectToControl.ActiveSelf && vehicleCamera && entry.setVehicleRotationWheGetOn)
            currentObjectToControlTransform.Rotation = vehicleCamera.Transform.Rotation;

        if (wasTaken && entry.controlWithOverrideSystem) mainOverrideElementControlSystem.stopOverride();
        else if (wasTaken) getOff();
        // A remote-controlled vehicle is put away only if it is still on the list after the
        // override has stopped.
        if (!entry.controlWithOverrideSystem || mainOverrideElementControlSystem.checkIfTemporalObjectOnList(currentObjectToControl))
            putVehicleAway();

        entry.isCurrentVehicle = false;
        if (wasTaken) setCharacterState(false);
        if (entry.destroyVehicleOnStopUse) destroyVehicle(entry);
    }

    void getOff()
    {
        if (currentObjectToControl)
        {
            // getting out by the seat's own way may take its time, and the vehicle is about to vanish
            var hub = currentObjectToControl.GetComponent<vehicleHUDManager>();
            // A player in the seat is taken out through the vehicle's own hub; otherwise one who
            // is using a device leaves through the devices system.
            if (hub && hub.IKDrivingManager.isAboard(playerManager.SceneObject))
                hub.manualStartOrStopVehicle(false, playerManager.SceneObject);
            else if (playerManager.usingDevice) usingDevicesManager.useCurrentDevice(currentObjectToControl);
            if (mainVehicleCollider) usingDevicesManager.checkTriggerInfo(mainVehicleCollider, isEnter: false);
            usingDevicesManager.removeCurrentVehicle(currentObjectToControl);
        }
        // Taken off before endMode hides the vehicle, or the rider would be hidden with it as its
        // child.
        if (currentRiderSystemTransform) currentRiderSystemTransform.SetParent(null);
        // Outside the check, so the player gets the input back even when the vehicle is gone.
        keepPlayerAboard(false);
    }

    void destroyVehicle(vehicleInfo entry)
    {
        var vehicle = entry.currentVehicleObject;
        entry.currentVehicleObject = null;
        if (!vehicle) return;
        if (mainOverrideElementControlSystem) mainOverrideElementControlSystem.removeNewTemporalObject(vehicle);
        var hub = vehicle.GetComponentInChildren<vehicleHUDManager>(includeInactive: true);
        if (hub) hub.destroyVehicleAtOnce();
        else SceneObject.Destroy(vehicle);
    }

    /// <summary>While it is a vehicle, the character stands on nothing.</summary>
    void setCharacterState(bool state)
    {
        var player = playerManager;
        player.enableOrDisableSphereMode(state);
        player.groundHold.Hold(this, true, state);
        player.setPlayerOnGroundAnimatorStateOnOverrideOnGroundWithTime(!state);
        if (state)
        {
            player.overrideOnGroundAnimatorValue(0);
            player.setPlayerOnGroundAnimatorStateOnOverrideOnGround(false);
        }
        else
        {
            player.disableOverrideOnGroundAnimatorValue();
            player.setPauseResetAnimatorStateFOrGroundAnimatorState(true);
        }

        // On the way in no ray is cast and the answer is false. On the way out the ray decides, so
        // a player who changes back in mid-air is not set as grounded.
        var onGround = !state && player.checkIfPlayerOnGroundWithRaycast();
        player.setPlayerOnGroundState(onGround);
        player.setOnGroundAnimatorIDValue(onGround);
        if (!state) player.fitIntoPlace();
    }
}
