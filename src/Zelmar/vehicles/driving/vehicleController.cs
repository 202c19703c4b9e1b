namespace Zelmar;

/// <summary>
/// What all kinds of vehicle share: the driver's axes, the engine, boost, brake and fuel. The hub calls it; each kind adds its physics.
/// </summary>
public abstract partial class vehicleController : Component
{
    const float autoBrakeEndSpeed = 0.5f;

    public bool callVehicleUpdateEachFrame = true;
    /// <summary>Those aboard lean with throttle and steering.</summary>
    public bool updatePassengersAngularDirection;
    /// <summary>Off: keys steer fully at once.</summary>
    public bool useHorizontalInputLerp = true;
    public vehicleControllerSettingsInfo vehicleControllerSettings = new();

    public vehicleHUDManager mainVehicleHUDManager;
    public vehicleCameraController mainVehicleCameraController;
    public vehicleGravityControl mainVehicleGravityControl;
    public IKDrivingSystem mainIKDrivingSystem;
    public inputActionManager mainInputActionManager;
    public Body mainRigidbody;

    public class vehicleControllerSettingsInfo
    {
        /// <summary>In the unit of the kind's own speed.</summary>
        public float maxForwardSpeed;

        public bool canUseBoost;
        public bool canUseBoostWithoutVerticalInput;
        public float maxBoostMultiplier;
        public bool useBoostCameraShake = true;
        public bool moveCameraAwayOnBoost = true;
        public string boostCameraShakeStateName = "Boost";

        public bool canJump;
        public float jumpPower;
        public bool canImpulseHoldingJump;
        /// <summary>The lift of a held jump, for each kilogram.</summary>
        public float impulseForce;
        public bool impulseUseEnergy;
        /// <summary>Seconds between two payments.</summary>
        public float impulseUseEnergyRate;
        public float impulseUseEnergyAmount;

        public bool autoBrakeOnGetOff;
    }

    // ---- state

    public bool driving;
    public bool isTurnedOn;
    public bool vehicleDestroyed;
    /// <summary>It flies by its gravity, and the driver's controls are ignored.</summary>
    public bool usingGravityControl;
    public bool braking, autobrakeActive;
    public bool usingBoost, usingImpulse, jumpInputPressed;
    public bool changingGear;
    public bool moving;
    public float currentSpeed;
    public float horizontalAxis, verticalAxis;
    /// <summary>The throttle that reaches the wheels.</summary>
    public float motorInput;
    /// <summary>Multiplies the engine's force.</summary>
    public float boostInput = 1;
    public Vector3 currentNormal = Vector3.Up;

    protected Vector2 axisValues, rawAxisValues;
    protected Vector3 localLook;
    protected float steering;
    protected float lastTimeJump;
    protected bool touchPlatform;
    float lastTimeImpulseUsed;

    protected bool obeysDriver => driving && !usingGravityControl;

    protected override void OnCreate()
    {
        touchPlatform = touchJoystick.checkTouchPlatform();
        InitializeAudioElements();
    }

    public void getVehicleComponents(SceneObject vehicleObject)
    {
        mainVehicleHUDManager = vehicleObject.GetComponentInChildren<vehicleHUDManager>(includeInactive: true);
        mainVehicleCameraController = vehicleObject.GetComponentInChildren<vehicleCameraController>(includeInactive: true);
        mainVehicleGravityControl = vehicleObject.GetComponentInChildren<vehicleGravityControl>(includeInactive: true);
        mainIKDrivingSystem = vehicleObject.GetComponentInChildren<IKDrivingSystem>(includeInactive: true);
        mainInputActionManager = vehicleObject.GetComponentInChildren<inputActionManager>(includeInactive: true);
        if (mainVehicleHUDManager) mainRigidbody = mainVehicleHUDManager.GetComponent<Body>();
    }

    // ---- a frame

    public virtual void vehicleUpdate()
    {
        if (obeysDriver)
        {
            readDriver();
            if (usingBoost) updateBoost();
            if (updatePassengersAngularDirection && mainIKDrivingSystem)
                mainIKDrivingSystem.setNewAngularDirection(new(horizontalAxis, 0, verticalAxis));
        }
        else
        {
            horizontalAxis = 0;
            verticalAxis = 0;
            rawAxisValues = Vector2.Zero;
        }

        showSpeed(vehicleControllerSettings.maxForwardSpeed); // also while the vehicle rolls to a stop and its driver climbs out

        motorInput = changingGear ? Maths.Clamp(verticalAxis, -1, 0) : verticalAxis;
        updateMovingState();
        if (moving && mainVehicleHUDManager && !mainVehicleHUDManager.useFuel())
        {
            motorInput = 0;
            if (isTurnedOn) turnOnOrOff(false, previouslyTurnedOn: true);
        }
        checkAutoBrakeOnGetOffState();
    }

    /// <summary>A ridden creature has no hub: no display, and nothing that runs out.</summary>
    protected void showSpeed(float most)
    {
        if (mainVehicleHUDManager) mainVehicleHUDManager.getSpeed(currentSpeed, most);
    }

    void readDriver()
    {
        axisValues = getPlayerMovementAxis();
        rawAxisValues = mainInputActionManager ? mainInputActionManager.getPlayerRawMovementAxis() : Vector2.Zero;
        if (usingBoost && vehicleControllerSettings.canUseBoostWithoutVerticalInput) axisValues.Y = rawAxisValues.Y = 1;
        horizontalAxis = useHorizontalInputLerp || touchPlatform ? axisValues.X : rawAxisValues.X;

        if (horizontalAxis == 0 && mainVehicleCameraController && mainVehicleCameraController.currentState.useCameraSteer)
        {
            localLook = Transform.InverseTransformDirection(mainVehicleCameraController.getLookDirection());
            updateCameraSteerState();
        }
        if (isTurnedOn) verticalAxis = axisValues.Y;
    }

    /// <summary>Steers to where the camera looks; as hard as it can when that is behind.</summary>
    public virtual void updateCameraSteerState()
    {
        if (localLook.Z < 0) localLook.X = Maths.Sign(localLook.X);
        horizontalAxis = steering = Maths.Clamp(localLook.X, -1, 1) * (axisValues.Y < 0 ? -1 : 1);
    }

    public virtual void updateMovingState() => moving = verticalAxis != 0;

    protected void updateBoost()
    {
        updateMovingState();
        if (mainVehicleHUDManager && !mainVehicleHUDManager.useBoost(moving))
        {
            // while the vehicle flies by its gravity power, the camera's effect belongs to that
            endBoost(calmCamera: !mainVehicleGravityControl || !mainVehicleGravityControl.isGravityPowerActive());
            return;
        }
        boostInput = vehicleControllerSettings.maxBoostMultiplier;
        usingBoosting();
    }

    void endBoost(bool calmCamera)
    {
        usingBoost = false;
        if (calmCamera) showBoostOnCamera(false);
        usingBoosting();
        boostInput = 1;
    }

    protected void showBoostOnCamera(bool state)
    {
        var tuning = vehicleControllerSettings;
        if (mainVehicleCameraController)
            mainVehicleCameraController.usingBoost(state, tuning.boostCameraShakeStateName, tuning.useBoostCameraShake,
                tuning.moveCameraAwayOnBoost);
    }

    // ---- a physics step

    /// <summary>The held jump lifts here, so that it is as strong at any frame rate.</summary>
    protected override void OnPhysicsStep()
    {
        var tuning = vehicleControllerSettings;
        if (usingImpulse && obeysDriver && isTurnedOn && tuning.canImpulseHoldingJump)
        {
            if (tuning.impulseUseEnergy && Time.Now > lastTimeImpulseUsed + tuning.impulseUseEnergyRate)
            {
                mainVehicleHUDManager.removeEnergy(tuning.impulseUseEnergyAmount);
                lastTimeImpulseUsed = Time.Now;
            }
            mainRigidbody.AddForce(Transform.Up * (mainRigidbody.Mass * tuning.impulseForce));
        }
        if (mainRigidbody) vehicleFixedUpdate();
    }

    /// <summary>The kind's own physics.</summary>
    public virtual void vehicleFixedUpdate() { }

    // ---- in and out, on and off

    public virtual void changeVehicleState()
    {
        driving = !driving;
        if (!driving || !mainVehicleHUDManager || mainVehicleHUDManager.autoTurnOnWhenGetOn)
            turnOnOrOff(driving, isTurnedOn && !vehicleDestroyed); // a wreck is silent
        if (mainVehicleGravityControl) mainVehicleGravityControl.changeGravityControlState(driving);
        autobrakeActive = braking = jumpInputPressed = false;
    }

    public virtual void setEngineOnOrOffState()
    {
        if (mainVehicleHUDManager.hasFuel()) turnOnOrOff(!isTurnedOn, isTurnedOn);
    }

    public virtual void turnOnOrOff(bool state, bool previouslyTurnedOn)
    {
        isTurnedOn = state;
        if (state) setTurnOnState();
        else setTurnOffState(previouslyTurnedOn);
    }

    public virtual void setTurnOnState() { }

    public virtual void setTurnOffState(bool previouslyTurnedOn)
    {
        motorInput = 0;
        horizontalAxis = 0;
        verticalAxis = 0;
        boostInput = 1;
        if (usingBoost) endBoost(calmCamera: true);
        usingImpulse = false;
    }

    public virtual void disableVehicle()
    {
        vehicleDestroyed = true;
        setTurnOffState(previouslyTurnedOn: false);
        Enabled = false;
    }

    public virtual void activateAutoBrakeOnGetOff() => braking = autobrakeActive = true;

    public virtual void checkAutoBrakeOnGetOffState()
    {
        if (autobrakeActive && mainRigidbody.Velocity.Length() < autoBrakeEndSpeed) braking = autobrakeActive = false;
    }

    // ---- gravity

    public virtual void changeGravityControlUse(bool state)
    {
        usingGravityControl = state;
        usingImpulse = false;
    }
    public virtual void setNormal(Vector3 normalValue) => currentNormal = normalValue;
    public virtual Vector3 getNormal() => currentNormal;
    public virtual Vector3 getCurrentNormal() => mainVehicleGravityControl ? mainVehicleGravityControl.getCurrentNormal() : currentNormal;
    public virtual bool isUseOfGravityActive() => mainVehicleGravityControl && mainVehicleGravityControl.useGravity;

    /// <summary>It works its own weight out, and the gravity control leaves that to it.</summary>
    public virtual bool pullsItself => false;

    // ---- what each kind answers in its own way

    /// <summary>It can be put down on any street, and stays there.</summary>
    public virtual bool standsAnywhere => false;
    public virtual void startBrakeVehicleToStopCompletely() { }
    public virtual void endBrakeVehicleToStopCompletely() { }
    public virtual void passengerGettingOnOff() { }
    public virtual float getCurrentSpeed() => 100;
    public virtual bool isDrivingActive() => driving;
    public virtual bool isVehicleOnGround() => false;
    public virtual void setNewMainCameraTransform(Transform newTransform) { }
    public virtual void setNewPlayerCameraTransform(Transform newTransform) { }
    public virtual void setUseForwardDirectionForCameraDirectionState(bool state) { }
    public virtual void setUseRightDirectionForCameraDirectionState(bool state) { }
    public virtual void setAddExtraRotationPausedState(bool state) { }
}
