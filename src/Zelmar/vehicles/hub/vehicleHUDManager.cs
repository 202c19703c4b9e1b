/*
 * Gives a vehicle one front: other code asks the hub, which answers from its own fields or hands
 * the call on to the controller, gravity, camera or body. OnStart readies supplies, health and the
 * destroyed sound before it wakes an AI vehicle that is not being driven. OnFrame runs the
 * controller if that asks for it, then tends to passengers, regeneration, the damage window and
 * the wreck. Calls to gravity and the body are skipped when the reference is empty, but those to
 * the controller need one to be set. Jump pads reach the vehicle only as events, behind one
 * switch.
 */
namespace Zelmar;

/// <summary>
/// A vehicle's hub, on its body: the device that one uses to get in, what takes its damage, and the way to its other parts.
/// <para>This file holds the references and the frame. The others: Passengers, Input, Health, Supplies, Screen, Collisions,
/// Destruction, Parts.</para>
/// </summary>
public partial class vehicleHUDManager : healthManagement
{
    public string vehicleName = "";
    /// <summary>How far others keep from it.</summary>
    public float vehicleRadius;
    /// <summary>What is in the way of one who gets off, and what they stand on.</summary>
    public LayerMask layer;
    public List<audioSourceInfo> audioSourceList = new();

    public IKDrivingSystem IKDrivingManager;
    public vehicleController mainVehicleController;
    public vehicleCameraController vehicleCameraManager;
    public vehicleGravityControl vehicleGravitymanager;
    public vehicleWeaponSystem weaponsManager;
    public damageInScreen damageInScreenManager;
    public mapObjectInformation mapInformationManager;
    public Body mainRigidbody;

    /// <summary>It rides on a platform.</summary>
    public bool vehicleSetAsChildOfParent;

    /// <summary>
    /// The reference is tested first, so a vehicle without a weapon system counts as unarmed and
    /// weaponsEnabled is not read from nothing.
    /// </summary>
    bool hasWeapons => weaponsManager && weaponsManager.weaponsEnabled;

    protected override void OnStart()
    {
        startSupplies();
        startHealth();
        destroyedAudioElement.takeOver(destroyedSound, destroyedSource);
        if (usedByAI && !isBeingDriven) activaAIVehicle();
    }

    protected override void OnFrame()
    {
        // Only a controller that sets this flag is run from here. The spider and wolf controllers
        // call vehicleUpdate in their own OnFrame, so with the flag set as well they would be
        // updated twice a frame.
        if (mainVehicleController && mainVehicleController.callVehicleUpdateEachFrame) mainVehicleController.vehicleUpdate();
        // The seats are checked only while someone is aboard. When a passenger has vanished, the
        // state is worked out anew, with the driver's seat taken into account unless an AI uses
        // the vehicle.
        if (passengersOnVehicle && IKDrivingManager.forgetVanishedPassengers()) setPassengerState(passengerOnDriverSeat: !usedByAI);
        if (isBeingDriven)
        {
            regenerate();
            if (IKDrivingManager) IKDrivingManager.applySeatsForces();
        }
        closeDamageWindow();
        // Called again each frame from destruction until vehicleDisabled is set; that flag is what
        // ends it.
        if (destroyed && !vehicleDisabled) clearWreck();
    }

    public string getVehicleName() => vehicleName;
    public void setVehicleName(string newName) => vehicleName = newName;
    public float getVehicleRadius() => vehicleRadius;
    public IKDrivingSystem getIKDrivingSystem() => IKDrivingManager;
    public vehicleCameraController getVehicleCameraController() => vehicleCameraManager;
    public vehicleGravityControl getVehicleGravityControl() => vehicleGravitymanager;
    /// <summary>
    /// The first entry of that name wins. The result is null when no entry matches, so the caller
    /// must test it.
    /// </summary>
    public AudioSource getAudioSourceElement(string name) => audioSourceList.Find(entry => entry.audioSourceName == name)?.audioSource;

    // ---- the body

    public Vector3 currentVehicleVelocity() => mainRigidbody ? mainRigidbody.Velocity : Vector3.Zero;

    /// <summary>
    /// The value is a factor, not a speed: 0.5 turns 20 into 10, 0 stops the body and 1 changes
    /// nothing. It works once on the present velocity, so two calls with 0.5 leave a quarter.
    /// </summary>
    public void setReducedVehicleSpeed(float newValue)
    {
        if (mainRigidbody) mainRigidbody.Velocity *= newValue;
    }

    /// <summary>
    /// Without gravity control the vehicle takes the world's up as its normal.
    /// </summary>
    public Vector3 getCurrentNormal() => vehicleGravitymanager ? vehicleGravitymanager.getCurrentNormal() : Vector3.Up;

    public void setNewVehicleGravityForce(float newValue)
    {
        if (vehicleGravitymanager) vehicleGravitymanager.setNewGravityForce(newValue);
    }

    public void setOriginalGravityForce()
    {
        if (vehicleGravitymanager) vehicleGravitymanager.setOriginalGravityForce();
    }

    /// <summary>
    /// The camera manager does the moving; the hub only notes whether there is a parent. A null
    /// newParent therefore clears vehicleSetAsChildOfParent.
    /// </summary>
    public void setVehicleAndCameraParent(Transform newParent)
    {
        vehicleCameraManager.setVehicleAndCameraParent(newParent);
        vehicleSetAsChildOfParent = newParent;
    }

    public bool isVehicletAsChildOfParent() => vehicleSetAsChildOfParent;
    /// <summary>
    /// Sets the flag alone and moves nothing in the hierarchy, unlike setVehicleAndCameraParent.
    /// </summary>
    public void setVehicletAsChildOfParentState(bool state) => vehicleSetAsChildOfParent = state;

    // ---- passed on to the controller

    public float getCurrentSpeed() => mainVehicleController.getCurrentSpeed();
    public bool isVehicleOnGround() => mainVehicleController.isVehicleOnGround();
    public void changeVehicleState() => mainVehicleController.changeVehicleState();
    public void passengerGettingOnOff() => mainVehicleController.passengerGettingOnOff();
    public void startBrakeVehicleToStopCompletely() => mainVehicleController.startBrakeVehicleToStopCompletely();
    public void endBrakeVehicleToStopCompletely() => mainVehicleController.endBrakeVehicleToStopCompletely();
    public void activateAutoBrakeOnGetOff() => mainVehicleController.activateAutoBrakeOnGetOff();
    public void setNewMainCameraTransform(Transform newTransform) => mainVehicleController.setNewMainCameraTransform(newTransform);
    public void setNewPlayerCameraTransform(Transform newTransform) => mainVehicleController.setNewPlayerCameraTransform(newTransform);
    public void setAddExtraRotationPausedState(bool state) => mainVehicleController.setAddExtraRotationPausedState(state);

    public void setUseForwardDirectionForCameraDirectionState(bool state) =>
        mainVehicleController.setUseForwardDirectionForCameraDirectionState(state);

    public void setUseRightDirectionForCameraDirectionState(bool state) =>
        mainVehicleController.setUseRightDirectionForCameraDirectionState(state);

    // ---- jump pads

    public bool useJumpPlatformEvents = true;
    public EventList<Vector3> jumpPlatformEvent = new();
    public EventList<Vector3> jumpPlatformParableEvent = new();
    public EventList<float> setNewJumpPowerEvent = new();
    public EventList setOriginalJumpPowerEvent = new();

    public void useJumpPlatform(Vector3 direction)
    {
        if (useJumpPlatformEvents) jumpPlatformEvent.Invoke(direction);
    }

    public void useJumpPlatformParable(Vector3 direction)
    {
        if (useJumpPlatformEvents) jumpPlatformParableEvent.Invoke(direction);
    }

    /// <summary>
    /// With state true newJumpPower is sent out; with false the number is ignored and the event for
    /// the original power goes out instead.
    /// </summary>
    public void useJumpPlatformWithKeyButton(bool state, float newJumpPower)
    {
        if (!useJumpPlatformEvents) return;
        if (state) setNewJumpPowerEvent.Invoke(newJumpPower);
        else setOriginalJumpPowerEvent.Invoke();
    }
}
