/*
 * Turns the driver's input into forces on wheel colliders. The frame update steers the wheels,
 * adds up the powered wheels' turning rate in currentRearRPM and picks the gear; the physics step
 * uses that sum to brake, drive and sound the engine. Within the step the order matters: the
 * body's pose and the brakes work with speed and reversing from the step before, then measureSpeed
 * renews the speed just ahead of the engine. Tuning sits in carSettings, while each Wheels entry
 * carries its own role and remembered state.
 */
namespace Zelmar;

/// <summary>A car: engine, brakes and steering on its wheels. Its speed is metres a second times three.</summary>
public partial class carController : wheeledVehicleController
{
    /// <summary>
    /// Speed limits compared with currentSpeed are in this unit: a limit of 90 means 30 metres a
    /// second.
    /// </summary>
    public const float speedPerMetre = 3;
    /// <summary>Newton metres with which the body helps the front wheels round.</summary>
    const float steeringTorque = 5000;

    public List<Wheels> wheelsList = new();
    public OtherCarParts otherCarParts = new();
    public carSettings settings = new();
    /// <summary>A display in the cockpit.</summary>
    public shipInterfaceInfo interfaceInfo;

    public class carSettings : drivetrainSettings
    {
        public float rearEngineTorque = 2500;
        public float maxBackWardSpeed;
        public float antiRoll = 10000;
        /// <summary>The share of their side grip that the powered wheels keep on the handbrake: below 1, the tail comes round.</summary>
        public float handbrakeGrip = 1;

        /// <summary>The least and the most.</summary>
        public Vector2 driftAngleLimit = new(-35, 35);
        /// <summary>The load at which a wheel has its full camber.</summary>
        public float steerWheelRotationPercentage = 8000;
        public int steeringAssistanceDivider = 5;

        public float chassisLeanLimit;
        public float horizontalLeanPassengerAmount, verticalLeanPassengerAmount;
        public float leanPassengerSpeed;

        public carSettings()
        {
            engineTorque = 2500;
            brake = 4000;
            highSpeedSteerAngle = 10;
            highSpeedSteerAngleAtSpeed = 100;
        }
    }

    public class Wheels : wheelInfo
    {
        /// <summary>
        /// The roles decide braking, drive and axle. A wheel may have both; it then brakes as a
        /// steered one and counts in both anti-roll passes.
        /// </summary>
        public bool steerable, powered;
        public bool leftSide, rightSide;
        public bool reverseSteer;

        // ---- state

        public Vector3 mudGuardOriginalLocalEuler, mudGuardOffset, suspensionOffset;
        public float suspensionSpringPos;
        public float lastWheelColliderRotationValue;
        public float originalSidewaysGrip;
    }

    public class OtherCarParts : wheeledParts
    {
        public Transform SteeringWheel;
    }

    // ---- state

    /// <summary>Of all powered wheels together.</summary>
    public float currentRearRPM;
    public bool externalBrakeActive;

    float lastVelocity;
    bool interfaceActive;

    /// <summary>
    /// Through these three the base class works on the very objects that are set up here.
    /// </summary>
    protected override drivetrainSettings drivetrain => settings;
    protected override wheeledParts parts => otherCarParts;
    protected override IReadOnlyList<wheelInfo> wheels => wheelsList;

    protected override void OnStart()
    {
        base.OnStart();
        if (mainRigidbody) mainRigidbody.MaxAngularVelocity = 5;
        foreach (var wheel in wheelsList)
        {
            // Must be read before the first applyBrake, which changes the collider's grip and
            // needs the full value to return to.
            wheel.originalSidewaysGrip = wheel.wheelCollider.SidewaysGrip;
            rememberFittings(wheel);
        }
    }

    public override void vehicleUpdate()
    {
        base.vehicleUpdate();
        if (vehicleDestroyed || isParked) return;
        followSteering();
        // Summed afresh in the frame: two powered wheels at 300 give 600, so limits on this value
        // are for the sum and not for one wheel.
        currentRearRPM = 0;
        foreach (var wheel in wheelsList)
        {
            if (wheel.steerable) wheel.wheelCollider.SteerAngle = steerInput * settings.steerAngleLimit * (wheel.reverseSteer ? -1 : 1);
            if (wheel.powered) currentRearRPM += wheel.wheelCollider.Rpm;
        }
        chooseGear(mayShiftUp: currentRearRPM > 0);
        // Comes after chooseGear, so that its return to gear 0 at a crawl has the last word.
        checkIfOverturned();
        turnSteeringWheel();
    }

    public override void vehicleFixedUpdate()
    {
        if (isParked)
        {
            currentSpeed = 0;
            stopSmoke();
            return;
        }
        showWheels();
        updateDrift();
        leanChassis();
        steadyInTheAir();

        foreach (var wheel in wheelsList) applyBrake(wheel);
        applyAntiRoll(steeredAxle: true);
        applyAntiRoll(steeredAxle: false);
        // Only powered wheels have to touch the ground. The torque turns the body itself, which
        // would spin a car in flight.
        if (wheelsList.TrueForAll(static wheel => !wheel.powered || wheel.wheelCollider.IsGrounded))
            mainRigidbody.AddRelativeTorque(Vector3.Up * (steerInput * steeringTorque));
        if (jumpIfAsked()) lastTimeJump = Time.Now;

        measureSpeed();
        narrowSteeringWithSpeed();
        runEngine();
        updateTyres();
        updateExhausts(puffsBelow: 10, smokesAbove: 10, throttle: 0.1f);
        // The assignment inside the call remembers the state, so the display hears of a change
        // once and not in every step.
        if (interfaceInfo && interfaceActive != isTurnedOn) interfaceInfo.shipEnginesState(interfaceActive = isTurnedOn);
    }

    void measureSpeed()
    {
        // The whole velocity counts here, sideways and falling too, while lastVelocity holds only
        // the forward part, signed and in metres a second.
        currentSpeed = mainRigidbody.Velocity.Length() * speedPerMetre;
        var ahead = Vector3.Dot(mainRigidbody.Velocity, Transform.Forward);
        var acceleration = Maths.Divide(ahead - lastVelocity, Time.Delta);
        lastVelocity = ahead;
        // Drag grows with forward acceleration: from 10 to 10.2 metres a second in 0.02 seconds is
        // 10, which gives 0.2. Slowing down while going forward gives 0.
        mainRigidbody.Drag = Maths.Clamp01(acceleration / 50);
    }

    // ---- go and stop

    void runEngine()
    {
        updateRevolutions(currentRearRPM);
        // Pulling back while the wheels still roll forward is braking; below 20 on the summed rate
        // it becomes reverse. Standing without input also counts as reversing, with a torque of 0.
        reversing = motorInput <= 0 && currentRearRPM < 20;
        updateEngineSound(reversing ? MathF.Abs(motorInput) : motorInput);

        // Without a driver 0 is written too, which takes the last torque off the wheels.
        var torque = driving ? motorTorque() : 0;
        foreach (var wheel in wheelsList)
            if (wheel.powered) wheel.wheelCollider.MotorTorque = torque;
    }

    float motorTorque()
    {
        // In reverse the torque is negative, as motorInput is. With 2500 as rearEngineTorque the
        // summed rate must stay below 6000, and maxBackWardSpeed must be above 0 for any reverse
        // drive.
        var rpm = MathF.Abs(currentRearRPM);
        if (reversing)
            return currentSpeed < settings.maxBackWardSpeed && rpm * 0.5f < settings.rearEngineTorque + 500
                ? motorInput * settings.rearEngineTorque : 0;
        return currentSpeed > vehicleControllerSettings.maxForwardSpeed || rpm > mostWheelRpm || usingGravityControl ? 0 : forwardTorque();
    }

    void applyBrake(Wheels wheel)
    {
        wheel.wheelCollider.BrakeTorque = settings.brake * brakeShare(wheel);
        if (!wheel.powered) return;

        // the grip goes at once and comes back slowly, so that a slide ends without a jerk
        var (tyre, full) = (wheel.wheelCollider, wheel.originalSidewaysGrip);
        // A brake set from outside stops the car without loosening its tail.
        var slides = braking && driving && !externalBrakeActive;
        // Regains three times the full grip in a second: from 0.4 of it, the return takes 0.2
        // seconds.
        tyre.SidewaysGrip = slides ? full * settings.handbrakeGrip : Maths.MoveTowards(tyre.SidewaysGrip, full, 3 * full * Time.Delta);
    }

    float brakeShare(Wheels wheel)
    {
        // The first case that fits wins. With a brake of 4000, a car left alone gets 400 on each
        // wheel, the handbrake 60000 on powered wheels that do not steer, and coasting 160.
        // Pulling back fully gives 4000 on steered wheels and 2000 on those only powered.
        if (!driving && !externalBrakeActive && !autobrakeActive) return 0.1f;
        if (braking) return wheel.steerable ? 0.1f : wheel.powered ? 15 : 0;
        if (MathF.Abs(motorInput) <= idleThrottle && !changingGear) return 1 / 25f;
        if (motorInput < 0 && !reversing) return -motorInput * (wheel.steerable ? 1 : wheel.powered ? 0.5f : 0);
        return 0;
    }

    /// <summary>A bar across the axle: the wheel that is pressed in presses the other in too.</summary>
    void applyAntiRoll(bool steeredAxle)
    {
        // Left travel minus right travel. With 0.2 on the left and 0.6 on the right, twist is
        // -0.4: at 10000 the body is pushed up by 4000 on the left and down by 4000 on the right.
        // A hanging wheel counts as 1 but passes on no force itself.
        var twist = 0f;
        foreach (var wheel in wheelsList)
            if (steeredAxle ? wheel.steerable : wheel.powered) twist += travelOf(wheel.wheelCollider) * sideOf(wheel);
        foreach (var wheel in wheelsList)
        {
            var at = wheel.wheelCollider.Transform;
            if ((steeredAxle ? wheel.steerable : wheel.powered) && wheel.wheelCollider.IsGrounded)
                mainRigidbody.AddForceAtPosition(at.Up * (-twist * sideOf(wheel) * settings.antiRoll), at.Position);
        }

        static int sideOf(Wheels wheel) => wheel.leftSide ? 1 : wheel.rightSide ? -1 : 0;
    }

    /// <summary>0 when pressed in, 1 when it hangs.</summary>
    static float travelOf(WheelCollider wheel) => wheel.GetGroundHit(out var hit)
        ? Maths.Divide(-wheel.Transform.InverseTransformPoint(hit.Point).Y - wheel.Radius, wheel.SuspensionDistance) : 1;

    // ---- switches

    public override void changeVehicleState()
    {
        base.changeVehicleState();
        // Read after the base call, so that the display gets the state the base leaves behind.
        if (interfaceInfo) interfaceInfo.enableOrDisableInterface(driving);
    }

    public override void disableVehicle()
    {
        base.disableVehicle();
        if (interfaceInfo) interfaceInfo.enableOrDisableInterface(false);
    }

    /// <summary>
    /// Both flags are needed: braking picks the handbrake's shares, and externalBrakeActive keeps
    /// them in force with nobody driving.
    /// </summary>
    public override void startBrakeVehicleToStopCompletely() => braking = externalBrakeActive = true;
    public override void endBrakeVehicleToStopCompletely() => braking = externalBrakeActive = false;

    public void setJumpPower(float newValue) => vehicleControllerSettings.jumpPower = newValue;
    public void setMaxSpeed(float newValue) => vehicleControllerSettings.maxForwardSpeed = newValue;
    public void setMaxAcceleration(float newValue) => settings.engineTorque = newValue;
    public void setMaxBrakePower(float newValue) => settings.brake = newValue;
    public void setMaxTurboPower(float newValue) => vehicleControllerSettings.maxBoostMultiplier = newValue;
}
