namespace Zelmar;

/// <summary>
/// A mount for one rider, who keeps their own camera. Something else steers the mount: a creature's controller, or remote control.
/// <para>Settings and who rides here; getting on and off in the Riding file.</para>
/// </summary>
public partial class ZLMSimpleRiderSystem : mainRiderSystem
{
    public string vehicleName;
    public SceneObject vehicleGameObject;
    /// <summary>The rider hangs below it.</summary>
    public Transform passengerParent;
    /// <summary>Its up is the mount's. The mount itself when empty.</summary>
    public SceneObject customVehicleGameObject;
    public IKDrivingInformation IKRiderInfo;
    public LayerMask obstacleLayer;
    public bool checkIfDriverIsOnGroundOnGetOff;
    public inputActionManager mainInputActionManager;
    public Body mainVehicleRigidbody;

    public bool startGameInThisVehicle;
    public bool setCurrentPlayerManually;
    public bool searchPlayerOnSceneIfNotAssigned = true;
    public SceneObject playerForVehicle;
    public bool useEventOnStartGame;
    public float delayToActivateEventsOnStart;
    public EventList eventOnStartGame = new();

    /// <summary>The mount is steered from where the rider stands.</summary>
    public bool objectUseOverrideSystem;
    public objectToOverrideSystem mainObjectToOverrideSystem;

    /// <summary>On a wall, the rider gets off onto that wall.</summary>
    public bool changeDriverGravityWhenGetsOff = true;
    public Vector3 regularGravity = Vector3.Up;
    public Vector3 currentNormal = Vector3.Up;
    /// <summary>Degrees: less than that is no other ground.</summary>
    public float minAngleDifferenceToRegularGravityToChangeWhenGetOff = 40;
    public bool checkVehicleUpDirectionForGravityOnGetOff;

    // ---- state

    /// <summary>What was last asked for.</summary>
    public bool riderActive;
    public SceneObject currentRiderGameObject;
    public bool isBeingDriven;
    public bool passengerIsGettingOn;
    public passengerComponents currentPassengerComponents;
    public bool checkIfPlayerStartInVehicle, playerAssignedProperly;
    /// <summary>Where the next rider gets off, whatever the seat says.</summary>
    public Vector3? customPassengerPosition;
    /// <summary>The next change plays no animation.</summary>
    public bool enteringOnVehicleFromDistance;

    protected override SceneObject ridden => vehicleGameObject;
    protected override Body rideBody => mainVehicleRigidbody;
    protected override LayerMask getOffLayers => obstacleLayer;
    protected override Vector3 rideUp => checkVehicleUpDirectionForGravityOnGetOff ? getCustomVehicleTransform().Up : currentNormal;

    public ZLMSimpleRiderSystem() => searchPlaceIfSidesBlocked = true;

    protected override void OnStart()
    {
        if (mainInputActionManager) mainInputActionManager.setInputManager();
        if (useEventOnStartGame && delayToActivateEventsOnStart > 0) CallLater(delayToActivateEventsOnStart, eventOnStartGame.Invoke);
        else if (useEventOnStartGame) eventOnStartGame.Invoke();
        CallLater(0.01f, checkStartGameInVehicle);
    }

    /// <summary>Nobody vanishes with their mount, or goes on sitting on a dead one.</summary>
    protected override void OnDisable()
    {
        letRiderOff();
    }

    // ---- starting the game in the saddle

    public void setPlayerToStartGameOnThisVehicle(SceneObject newPlayer)
    {
        playerForVehicle = newPlayer;
        startGameInThisVehicle = true;
        checkIfPlayerStartInVehicle = false;
    }

    public void checkStartGameInVehicle()
    {
        if (checkIfPlayerStartInVehicle) return;
        checkIfPlayerStartInVehicle = true;
        if (!startGameInThisVehicle) return;
        if (setCurrentPlayerManually || !playerForVehicle)
        {
            if (!currentRiderGameObject && !playerAssignedProperly) findPlayerOnScene();
            playerForVehicle = currentRiderGameObject;
        }
        if (playerForVehicle) setDriverExternally(playerForVehicle);
        else Log.Write("Warning: assign the player to drive this car in the field Player For Vehicle in IK Driving System inspector");
    }

    public void findPlayerOnScene()
    {
        if (!searchPlayerOnSceneIfNotAssigned) return;
        currentRiderGameObject = ZLM_Utils.findMainPlayerOnScene();
        playerAssignedProperly = currentRiderGameObject;
    }

    // ---- by the rider's own device finder, as if they had pressed the button

    public void setDriverExternally(SceneObject newDriver)
    {
        currentRiderGameObject = newDriver;
        use(newDriver ? newDriver.GetComponent<usingDevicesSystem>() : null);
    }

    public void stopDriveVehicleExternally()
    {
        if (isBeingDriven) use(currentPassengerComponents.usingDevicesManager);
    }

    void use(usingDevicesSystem finder)
    {
        if (!finder) return;
        finder.clearDeviceList();
        finder.addDeviceToList(vehicleGameObject);
        finder.setCurrentVehicle(vehicleGameObject);
        finder.useCurrentDevice(vehicleGameObject);
    }

    public void ejectCharacterFromVehicle()
    {
        if (!isBeingDriven || !currentPassengerComponents.usingDevicesManager) return;
        customPassengerPosition = passengerParent.Position + passengerParent.Up * 3;
        currentPassengerComponents.usingDevicesManager.useCurrentDevice(vehicleGameObject);
    }

    public void killCharacterOnVehicle()
    {
        if (!isBeingDriven) return;
        var rider = currentPassengerComponents.currentPassenger;
        ejectCharacterFromVehicle();
        applyDamage.killCharacter(rider);
    }

    public void getOffFromVehicle()
    {
        if (!isBeingDriven || !currentPassengerComponents.usingDevicesManager) return;
        Log.WriteIf(showDebugPrint, "activating get off input action");
        currentPassengerComponents.usingDevicesManager.useCurrentDevice(vehicleGameObject);
    }

    public void inputGetOffFromVehicle() => getOffFromVehicle();

    // ---- switches and questions

    public bool isBeingDrivenActive() => isBeingDriven;
    public SceneObject getCurrentDriver() => isBeingDriven ? currentPassengerComponents.currentPassenger : null;
    /// <summary>Despite its name, it tells who is to ride.</summary>
    public void getRiderGameObject(SceneObject newRider) => currentRiderGameObject = newRider;
    public void setChangeDriverGravityWhenGetsOffState(bool state) => changeDriverGravityWhenGetsOff = state;
    public void setCurrentNormal(Vector3 newValue) => currentNormal = newValue;

    public void checkDriverHeadMeshOnCameraViewChange(bool firstPerson)
    {
        if (isBeingDriven && currentPassengerComponents != null)
            currentPassengerComponents.playerControllerManager.changeHeadScale(firstPerson);
    }

    public override SceneObject getVehicleGameObject() => vehicleGameObject;
    public override void setPlayerVisibleInVehicleState(bool state) => playerVisibleInVehicle = state;
    public override void setEnteringOnVehicleFromDistanceState(bool state) => enteringOnVehicleFromDistance = state;

    public override Transform getCustomVehicleTransform()
    {
        if (!customVehicleGameObject) customVehicleGameObject = vehicleGameObject;
        return customVehicleGameObject.Transform;
    }
}
