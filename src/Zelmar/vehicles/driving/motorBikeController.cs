/*
 * Drives a two-wheeled vehicle: the front collider steers, the rear one takes the engine's torque,
 * and both brake. vehicleFixedUpdate does the physics and writes currentSpeed, which vehicleUpdate
 * then reads for the gears. Neither does its own work until OnStart has found both colliders.
 * Within a physics step runEngine must come before applyBrakes, which reads the reversing flag it
 * sets, and keepBalance ends the step with the torque that holds the bike upright.
 */
namespace Zelmar;

/// <summary>A motorbike that keeps its own balance. Its speed is in kilometres an hour.</summary>
public partial class motorBikeController : wheeledVehicleController
{
    public const float speedPerMetre = 3.6f;
    const float crawlSpeed = 5;

    public List<Wheels> wheelsList = new();
    public OtherCarParts otherCarParts = new();
    public motorBikeSettings settings = new();

    /// <summary>Its square is the torque that rights the bike.</summary>
    public float stabilitySpeed = 220;
    /// <summary>Divided by that speed: how many seconds it looks ahead of its own tipping.</summary>
    public float stabilityForce = 36;

    public bool useStandAnimation;
    public string standAnimationName;
    public ClipPlayer mainAnimation;

    public class motorBikeSettings : drivetrainSettings
    {
        /// <summary>
        /// In kilometres an hour, compared with the speed whatever its direction. Left at 0 it lets
        /// no backward torque through, since a speed is never below 0.
        /// </summary>
        public float maxBackwardSpeed;
        /// <summary>The share of the brake that backward throttle applies while it still rolls forward.</summary>
        public float reverseInputBrake;
        /// <summary>To the side, and fore and aft.</summary>
        public Vector2 chassisLeanLimit;

        public motorBikeSettings()
        {
            engineTorque = 1500;
            highSpeedSteerAngle = 5;
            highSpeedSteerAngleAtSpeed = 80;
        }
    }

    public enum wheelType { front, rear }

    public class Wheels : wheelInfo
    {
        public wheelType wheelSide;
    }

    public class OtherCarParts : wheeledParts
    {
        public Transform steeringHandlebar;
    }

    WheelCollider frontWheel, rearWheel;

    protected override drivetrainSettings drivetrain => settings;
    protected override wheeledParts parts => otherCarParts;
    protected override IReadOnlyList<wheelInfo> wheels => wheelsList;

    public motorBikeController() => collisionForceLimit = 10;

    protected override void OnStart()
    {
        base.OnStart();
        if (mainRigidbody) mainRigidbody.MaxAngularVelocity = 2;
        // FindLast lets the last wheel of a side win when the list holds several. With none the
        // field is null, and both updates return early.
        frontWheel = wheelsList.FindLast(static wheel => wheel.wheelSide == wheelType.front)?.wheelCollider;
        rearWheel = wheelsList.FindLast(static wheel => wheel.wheelSide == wheelType.rear)?.wheelCollider;
    }

    public override void vehicleUpdate()
    {
        base.vehicleUpdate();
        if (vehicleDestroyed || !frontWheel || !rearWheel || isParked) return;
        if (!changingGear && !usingGravityControl && currentSpeed < crawlSpeed && currentGear > 1) changeGear(0);
        chooseGear(mayShiftUp: rearWheel.Rpm >= 0);
        foreach (var wheel in wheelsList) showWheel(wheel);
        checkDriverFootPosition();
        leanChassis();
    }

    public override void vehicleFixedUpdate()
    {
        if (!frontWheel || !rearWheel) return;
        currentSpeed = mainRigidbody.Velocity.Length() * speedPerMetre;
        if (isParked)
        {
            stopSmoke();
            return;
        }
        steadyInTheAir();
        followSteering();
        narrowSteeringWithSpeed();
        frontWheel.SteerAngle = steerInput * settings.steerAngleLimit;

        runEngine();
        applyBrakes();
        frontWheel.GetGroundHit(out var front);
        rearWheel.GetGroundHit(out var rear);
        updateSkidSound(front.SidewaysSlip, front.ForwardSlip, rear.ForwardSlip);
        updateTyres();
        updateExhausts(puffsBelow: 20, smokesAbove: 20, throttle: 0.5f);
        jumpIfAsked();
        keepBalance();
    }

    void runEngine()
    {
        updateRevolutions(frontWheel.Rpm + rearWheel.Rpm);
        reversing = motorInput < 0;
        updateEngineSound(motorInput);
        var starter = otherCarParts.engineStartAudio;
        if (starter) starter.Volume = MathF.Max(0, starter.Volume - Time.Delta / 5);

        // Backward input is negative, and so is its torque: -0.5 with 1500 makes -750. The limit
        // on revolutions also stops a wheel that spins without moving the bike. During a forward
        // gear change no branch writes, so the wheel keeps its last torque.
        if (currentSpeed > vehicleControllerSettings.maxForwardSpeed || usingGravityControl || !isTurnedOn) rearWheel.MotorTorque = 0;
        else if (reversing)
            rearWheel.MotorTorque = currentSpeed < settings.maxBackwardSpeed && MathF.Abs(rearWheel.Rpm) < mostWheelRpm
                ? motorInput * settings.engineTorque : 0;
        else if (!changingGear) rearWheel.MotorTorque = forwardTorque();
    }

    void applyBrakes()
    {
        var rollsForward = Vector3.Dot(mainRigidbody.Velocity, Transform.Forward) > 0.5f;
        // An idle throttle brakes by 1/25, except during a gear change; backward throttle brakes
        // only while the bike still rolls forward. With a brake of 100, idling puts 4 on each
        // wheel, while braking puts 500 in front and 2500 behind, whatever the share.
        var share = MathF.Abs(motorInput) <= idleThrottle && !changingGear ? 1 / 25f
            : reversing && rollsForward ? -motorInput * settings.reverseInputBrake : 0;
        frontWheel.BrakeTorque = settings.brake * (braking ? 5 : share);
        rearWheel.BrakeTorque = settings.brake * (braking ? 25 : share);
    }

    /// <summary>Against where its tipping would take it, towards the camera's up.</summary>
    void keepBalance()
    {
        var spin = mainRigidbody.AngularVelocity;
        // With 36 over 220 it looks 0.16 seconds ahead: a spin of 1 radian a second, 57.3 degrees,
        // turns the predicted up by about 9.4. A bike already swinging back thus gets less torque,
        // which damps the sway.
        var ahead = spin.Length() * Maths.Rad2Deg * Maths.Divide(stabilityForce, stabilitySpeed);
        var predictedUp = Vector3.Transform(Transform.Up, Maths.AngleAxis(ahead, spin));
        var up = mainVehicleCameraController ? mainVehicleCameraController.Transform.Up : currentNormal;
        // The sine of the roll still to undo. Taking only the part along the forward axis leaves
        // pitch and yaw free.
        var off = Vector3.Dot(Vector3.Cross(predictedUp, up), Transform.Forward);
        mainRigidbody.AddTorque(Transform.Forward * (off * stabilitySpeed * stabilitySpeed));
    }

    void steadyInTheAir()
    {
        const float fallSpeed = 20;
        if (anyOnGround || currentSpeed <= crawlSpeed || !settings.preserveDirectionWhileInAir) return;
        if (Vector3.Dot(mainRigidbody.Velocity, currentNormal) <= -fallSpeed) return;
        // The sine of the pitch, clamped below because rounding could push it past 1, where Asin
        // gives NaN. Each step undoes a share as large as Delta: 30 degrees at 0.02 seconds turns
        // back 0.6.
        var pitch = Vector3.Dot(Vector3.Cross(currentNormal, Transform.Up), Transform.Right);
        Transform.Rotate(Vector3.Right, -MathF.Asin(Maths.Clamp(pitch, -1, 1)) * Maths.Rad2Deg * Time.Delta);
    }

    public override void changeVehicleState()
    {
        base.changeVehicleState();
        if (!useStandAnimation || !mainAnimation || mainAnimation[standAnimationName] is not { } stand) return;
        // The clip runs forward from its start when driving, and backward from its end when not.
        mainAnimation.Play(standAnimationName);
        (stand.Speed, stand.Time) = driving ? (1, 0) : (-1, stand.Length);
    }

    /// <summary>Also in flight.</summary>
    public override void inputHorn()
    {
        if (driving) pressHorn();
    }
}
