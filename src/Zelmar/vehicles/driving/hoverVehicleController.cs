namespace Zelmar;

/// <summary>What hovercraft and hoverboards have in common: engines that hold them above the ground, and some that push.</summary>
public abstract partial class hoverVehicleController : vehicleController
{
    const float crawlSpeed = 5, jumpSeconds = 0.5f;

    /// <summary>Steering by the camera ignores less than this, standing and under way.</summary>
    public float minSteerInputIdle = 0.4f, minSteerInputMoving = 0.4f;

    /// <summary>How it drives, gathered from wherever the kind keeps it.</summary>
    protected readonly record struct hoverTuning
    {
        /// <summary>What its engines feel for.</summary>
        public LayerMask layer { get; init; }
        public float steeringTorque { get; init; }
        /// <summary>For each radian a second that it turns without being steered.</summary>
        public float yawDamping { get; init; }
        public float rollOnTurns { get; init; }
        public float rollOnTurnsTorque { get; init; }

        public float maxSpeed { get; init; }
        public float maxForwardAcceleration { get; init; }
        public float maxReverseAcceleration { get; init; }
        public float maxBrakingDeceleration { get; init; }
        /// <summary>0: it coasts.</summary>
        public float autoBrakingDeceleration { get; init; }
        public Curve accelerationCurve { get; init; }
        /// <summary>A share of the thrust for an engine with no ground below it.</summary>
        public float inAirMovementMultiplier { get; init; }
        /// <summary>Steeper than this it loses thrust, the more the greater the reduction. From 90 degrees on it never does.</summary>
        public float steepestClimb { get; init; }
        public float climbReduction { get; init; }
        /// <summary>For each metre a second along its own axes.</summary>
        public Vector3 drag { get; init; }

        public float timeToFlip { get; init; }
        /// <summary>From the load of the engines (0) to the throttle (1).</summary>
        public float audioEngineSpeed { get; init; }
        public Vector2 audioVolume { get; init; }
        public Vector2 audioPitch { get; init; }
    }

    // ---- state

    public bool anyOnGround;
    /// <summary>The hardest push of any engine, 0 to 1.</summary>
    public float maxEnginePower;
    public float audioPower;
    public float currentMinSteerInput;

    protected abstract hoverTuning tuning { get; }
    /// <summary>Nothing pushes it while it flies by its gravity, or leaps.</summary>
    protected virtual bool enginesPush => !usingGravityControl && !jumpInputPressed;

    protected override void OnStart()
    {
        hideBoostFlames();
        prepareEngineSounds(loop: true, play: false);
        originalJumpPower = vehicleControllerSettings.jumpPower;
    }

    // ---- a frame

    public override void vehicleUpdate()
    {
        base.vehicleUpdate();
        if (vehicleDestroyed) return;
        var now = tuning;
        showEngines();
        audioPower = Maths.Lerp(maxEnginePower, motorInput, now.audioEngineSpeed);
        setEngineNote(audioPower, now.audioVolume, now.audioPitch);
        if (currentSpeed < crawlSpeed) checkIfOverturned(now.timeToFlip);
    }

    protected virtual void checkIfOverturned(float timeToFlip) => countTilt(timeToFlip);

    /// <summary>Looking behind steers fully. Unlike wheels, it is not mirrored in reverse.</summary>
    public override void updateCameraSteerState()
    {
        if (localLook.Z < 0) localLook.X = Maths.Sign(localLook.X);
        steering = Maths.Clamp(localLook.X, -1, 1);
        currentMinSteerInput = axisValues.Y != 0 ? minSteerInputMoving : minSteerInputIdle;
        horizontalAxis = MathF.Abs(steering) > currentMinSteerInput ? steering : 0;
    }

    // ---- a physics step

    public override void vehicleFixedUpdate()
    {
        currentSpeed = mainRigidbody.Velocity.Length();
        if (driving) mainRigidbody.WakeUp();
        var now = tuning;
        steer(now);
        if (enginesPush)
        {
            var local = Transform.InverseTransformDirection(mainRigidbody.Velocity);
            mainRigidbody.AddRelativeForce(-local * now.drag * mainRigidbody.Mass);
            hover(now);
            if (braking) brake();
            else drive(now);
        }
        feelGround(now.layer);
    }

    void steer(hoverTuning now)
    {
        if (Maths.Approximately(horizontalAxis, 0))
        {
            dampYaw(now.yawDamping);
            return;
        }
        var bank = degreesAbove(Transform.Right, Vector3.Up);
        var wanted = -now.rollOnTurns * horizontalAxis;
        var roll = MathF.Abs(bank) > MathF.Abs(wanted) ? 0 : Maths.DeltaAngle(bank, wanted) * now.rollOnTurnsTorque;
        mainRigidbody.AddRelativeTorque(new(0, now.steeringTorque * horizontalAxis, roll));
    }

    protected void dampYaw(float torque) =>
        mainRigidbody.AddRelativeTorque(Vector3.Down * (Vector3.Dot(mainRigidbody.AngularVelocity, Transform.Up) * torque));

    protected static float degreesAbove(Vector3 direction, Vector3 up) =>
        MathF.Asin(Maths.Clamp(Vector3.Dot(direction, up), -1, 1)) * Maths.Rad2Deg;

    /// <summary>Each engine that drives also brakes.</summary>
    protected virtual void brake()
    {
        foreach (var engine in engines)
            if (engine.mainEngine) mainRigidbody.Velocity *= 1 - Maths.Clamp01(Time.Delta);
    }

    // ---- jumping

    public override void inputJump()
    {
        if (obeysDriver && isTurnedOn && vehicleControllerSettings.canJump && anyOnGround && !jumpInputPressed) leap(currentNormal);
    }

    protected void leap(Vector3 direction)
    {
        openJumpWindow();
        mainRigidbody.AddForce(direction * (mainRigidbody.Mass * vehicleControllerSettings.jumpPower), ForceMode.Impulse);
    }

    /// <summary>So long its engines do not hold it down.</summary>
    void openJumpWindow() => KeepOn(Wait.Seconds(jumpSeconds), on => jumpInputPressed = on);

    public override void useVehicleJumpPlatform(Vector3 direction)
    {
        openJumpWindow();
        base.useVehicleJumpPlatform(direction);
    }

    // ---- switches and questions

    public override void setTurnOnState() => prepareEngineSounds(loop: true, play: true);

    public override void setTurnOffState(bool previouslyTurnedOn)
    {
        base.setTurnOffState(previouslyTurnedOn);
        if (previouslyTurnedOn) stopEngineSounds();
    }

    public override void disableVehicle()
    {
        prepareEngineSounds(loop: false, play: false);
        stopExhausts();
        base.disableVehicle();
    }

    public override void startBrakeVehicleToStopCompletely() => braking = true;
    public override void endBrakeVehicleToStopCompletely() => braking = false;
    public override float getCurrentSpeed() => currentSpeed;
    public override bool isVehicleOnGround() => anyOnGround;
}
