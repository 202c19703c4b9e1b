namespace Zelmar;

/// <summary>
/// A vehicle's seats and who sits in them. Its object is the root of the whole vehicle: body and camera lie below it.
/// <para>The files follow a passenger's way: Places (which seat), Boarding, Camera, Ejection.</para>
/// </summary>
public partial class IKDrivingSystem : mainRiderSystem
{
    public SceneObject vehicle;
    public SceneObject vehicelCameraGameObject;
    public bool useCustomVehicleGameObject;
    public SceneObject customVehicleGameObject;
    public List<IKDrivingInformation> IKVehiclePassengersList = new();

    /// <summary>A player who gets into a vehicle that nobody drives takes the wheel, however near another seat is.</summary>
    public bool playerIsAlwaysDriver = true;
    /// <summary>A player drives from where they stand.</summary>
    public bool canBeDrivenRemotely;
    public bool hidePlayerFromNPCs;
    public bool startGameInThisVehicle;
    public SceneObject playerForVehicle;

    public bool sendPlayersEnterExitTriggerToEvent;
    public EventList<SceneObject> eventToSendPlayersEnterTriggerToEvent = new();
    public EventList<SceneObject> eventToSendPlayersExitTriggerToEvent = new();

    public inputActionManager actionManager;
    public vehicleCameraController vehicleCameraManager;
    public vehicleHUDManager HUDManager;
    public vehicleWeaponSystem currentVehicleWeaponSystem;
    public vehicleGravityControl vehicleGravityManager;
    /// <summary>The trigger in which one can get in.</summary>
    public Collider mainCollider;

    // ---- state

    /// <summary>Who is aboard; the two lists have the same order.</summary>
    public List<SceneObject> passengerGameObjectList = new();
    public List<passengerComponents> passengerComponentsList = new();
    public bool passengersOnVehicle;
    public bool isBeingDrivenRemotely;
    public bool vehicleDestroyed;
    public bool checkIfPlayerStartInVehicle;

    /// <summary>Of the last who took the wheel.</summary>
    passengerComponents currentPassengerDriverComponents;
    readonly List<usingDevicesSystem> usingDevicesManagerDetectedList = new();
    readonly List<SceneObject> passengersInsideTrigger = new();
    bool originalCanBeDrivenRemotelyValue;
    /// <summary>Who is being put at the wheel by <see cref="setDriverExternally"/>.</summary>
    SceneObject getDriverPosition;

    protected override SceneObject ridden => vehicle;
    protected override Body rideBody => HUDManager.mainRigidbody;
    protected override Vector3 rideUp => HUDManager.getCurrentNormal();
    protected override LayerMask getOffLayers => HUDManager.layer;

    protected override void OnStart()
    {
        originalCanBeDrivenRemotelyValue = canBeDrivenRemotely;
        if (actionManager) actionManager.setInputManager();
        CallLater(0.01f, checkStartGameInVehicle);
    }

    // ---- starting the game at the wheel

    public void setPlayerToStartGameOnThisVehicle(SceneObject newPlayer)
    {
        playerForVehicle = newPlayer;
        startGameInThisVehicle = true;
        checkIfPlayerStartInVehicle = false;
    }

    public void checkStartGameInVehicle()
    {
        if (checkIfPlayerStartInVehicle) return;
        if (startGameInThisVehicle && playerForVehicle) setDriverExternally(playerForVehicle);
        else if (startGameInThisVehicle)
            Log.Write("Warning: assign the player to drive this car in the field Player For Vehicle in IK Driving System inspector");
        checkIfPlayerStartInVehicle = true;
    }

    public void setDriverExternally(SceneObject newDriver)
    {
        var finder = newDriver ? newDriver.GetComponent<usingDevicesSystem>() : null;
        if (!finder) return;
        getDriverPosition = newDriver;
        finder.useVehicleExternally(vehicle);
        getDriverPosition = null;
    }

    public void getOffFromVehicle()
    {
        if (HUDManager.isBeingDriven && currentPassengerDriverComponents is { passengerOnDriverSeat: true } driver &&
            isAboard(driver.currentPassenger) && driver.usingDevicesManager)
            driver.usingDevicesManager.useDevice();
    }

    // ---- who stands beside it

    public void checkTriggerInfo(Collider other, bool isEnter)
    {
        var character = other.GetComponent<playerController>();
        if (!character || isEnter && !character.canGetOnVehicles) return;
        var finder = other.GetComponent<usingDevicesSystem>();
        if (isEnter) notice(other.SceneObject, finder);
        else loseSightOf(other.SceneObject, finder);
    }

    void notice(SceneObject character, usingDevicesSystem finder)
    {
        if (finder)
        {
            finder.setCurrentVehicle(vehicle);
            if (!usingDevicesManagerDetectedList.Contains(finder)) usingDevicesManagerDetectedList.Add(finder);
        }
        if (passengersInsideTrigger.Contains(character)) return;
        passengersInsideTrigger.Add(character);
        if (sendPlayersEnterExitTriggerToEvent) eventToSendPlayersEnterTriggerToEvent.Invoke(character);
    }

    void loseSightOf(SceneObject character, usingDevicesSystem finder)
    {
        if (finder)
        {
            finder.removeCurrentVehicle(vehicle);
            usingDevicesManagerDetectedList.Remove(finder);
        }
        if (passengersInsideTrigger.Remove(character) && sendPlayersEnterExitTriggerToEvent)
            eventToSendPlayersExitTriggerToEvent.Invoke(character);
    }

    // ---- who is aboard

    public bool isAboard(SceneObject character) => character && passengerGameObjectList.Contains(character);
    public bool isVehicleFull() => passengerGameObjectList.Count >= IKVehiclePassengersList.Count;
    public bool isDriverSeatTaken() =>
        IKVehiclePassengersList.Exists(static seat => seat.vehicleSeatInfo is { isDriverSeat: true, seatIsFree: false });
    public List<SceneObject> getPassengerGameObjectList() => passengerGameObjectList;

    /// <summary>Whoever is at the wheel, or else the first who sits at all.</summary>
    public SceneObject getcurrentDriver()
    {
        if (hidePlayerFromNPCs) return null;
        var seat = IKVehiclePassengersList.Find(static seat => seat.vehicleSeatInfo is { isDriverSeat: true, seatIsFree: false }) ??
            IKVehiclePassengersList.Find(static seat => !seat.vehicleSeatInfo.seatIsFree);
        return seat?.vehicleSeatInfo.currentPassenger;
    }

    public IKDrivingInformation getIKVehiclePassengerInfo(SceneObject passenger) =>
        passenger ? IKVehiclePassengersList.Find(seat => seat.vehicleSeatInfo.currentPassenger == passenger) : null;

    /// <summary>Also one who is still climbing in. One who climbs out is aboard, but sits no more.</summary>
    public bool isSeated(SceneObject passenger) => getIKVehiclePassengerInfo(passenger) is { vehicleSeatInfo.seatIsFree: false };

    /// <summary>False for one who is aboard already. The seat counts as free until <see cref="startOrStopVehicle"/>.</summary>
    public bool setPassengerInfo(IKDrivingInformation seat, SceneObject passenger)
    {
        if (isAboard(passenger)) return false;
        passengerGameObjectList.Add(passenger);
        seat.vehicleSeatInfo.currentPassenger = passenger;
        setPassengerComponents(passenger);
        passengersOnVehicle = true;
        return true;
    }

    public void setPassengerComponents(SceneObject passenger)
    {
        var parts = new passengerComponents(passenger);
        passengerComponentsList.Add(parts);
        if (parts.playerControllerManager) takeStance(parts);
    }

    public void removePassengerInfo(IKDrivingInformation seat)
    {
        var index = passengerGameObjectList.FindIndex(passenger => ReferenceEquals(passenger, seat.vehicleSeatInfo.currentPassenger));
        if (index < 0) return;
        var parts = passengerComponentsList[index];
        giveBackStance(parts);
        if (HUDManager.interactionDisabledOnVehicle) withdrawFrom(parts.usingDevicesManager);

        passengerGameObjectList.RemoveAt(index);
        passengerComponentsList.RemoveAt(index);
        passengersOnVehicle = passengerGameObjectList.Count > 0;
        seat.vehicleSeatInfo.currentPassenger = null;
    }

    /// <summary>One who was destroyed in their seat makes room. True when there was such a one.</summary>
    public bool forgetVanishedPassengers()
    {
        if (passengerGameObjectList.TrueForAll(static passenger => passenger)) return false;
        foreach (var seat in IKVehiclePassengersList)
        {
            var place = seat.vehicleSeatInfo;
            if (place.currentPassenger) continue;
            place.seatIsFree = true;
            place.enterExitActionInProcess = false;
            removePassengerInfo(seat);
        }
        return true;
    }

    // ---- on the animated way in and out

    protected override float rideSpeed => HUDManager.getCurrentSpeed();

    protected override IEnumerator brakeToStandstill()
    {
        const float longestBraking = 20, standstillSpeed = 0.1f;
        HUDManager.startBrakeVehicleToStopCompletely();
        for (var timer = 0f; MathF.Abs(rideSpeed) >= standstillSpeed && timer < longestBraking; timer += Time.Delta) yield return null;
    }

    protected override void endBraking() => HUDManager.endBrakeVehicleToStopCompletely();

    protected override void seatIsSettled(seatChange change)
    {
        if (change.gettingOn) HUDManager.setPassengerState(change.isDriverSeat);
        else HUDManager.updatePassengersInVehicleCheckState();
    }

    protected override void seatIsGivenUp(seatChange change)
    {
        removePassengerInfo(change.seat);
        HUDManager.updatePassengersInVehicleCheckState();
    }

    // ---- switches and questions

    public override SceneObject getVehicleCameraGameObject() => vehicleCameraManager ? vehicleCameraManager.SceneObject : null;
    public override vehicleGravityControl getVehicleGravityControl() => vehicleGravityManager;
    public override SceneObject getVehicleGameObject() => vehicle;
    public override void setTriggerToDetect(Collider newCollider) => HUDManager.checkTriggerInfo(newCollider, isEnter: true);
    public override void setPlayerVisibleInVehicleState(bool state) => playerVisibleInVehicle = state;
    public override void setResetCameraRotationWhenGetOnState(bool state) => resetCameraRotationWhenGetOn = state;
    public override void setEjectPlayerWhenDestroyedState(bool state) => ejectPlayerWhenDestroyed = state;

    public override Transform getCustomVehicleTransform() =>
        (useCustomVehicleGameObject && customVehicleGameObject ? customVehicleGameObject : vehicle).Transform;

    public vehicleHUDManager getHUDManager() => HUDManager;
    public Collider getMainCollider() => mainCollider;
    public void setCanBeDrivenRemotelyState(bool state) => canBeDrivenRemotely = state;
    public bool getCanBeDrivenRemotelyValue() => canBeDrivenRemotely;
    public bool checkIfNotDrivenRemotely(bool isPlayer) => !(isPlayer && canBeDrivenRemotely);

    public IKDrivingInformation addPassenger()
    {
        IKVehiclePassengersList.Add(new() { Name = "New Seat" });
        return IKVehiclePassengersList[^1];
    }
}
