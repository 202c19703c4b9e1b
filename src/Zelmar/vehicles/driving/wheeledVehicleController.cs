namespace Zelmar;

/// <summary>What cars and motorbikes have in common: gears, an engine to be heard, tyres that skid, and smoke.</summary>
public abstract partial class wheeledVehicleController : vehicleController
{
    const float gearChangeSeconds = 0.5f;
    /// <summary>A throttle below this is none, and the engine brakes.</summary>
    protected const float idleThrottle = 0.05f;
    protected const float mostWheelRpm = 6000;

    /// <summary>The lowest first.</summary>
    public List<Gears> gearsList = new();
    /// <summary>It shifts down only so far below the speed at which it shifted up, or it would hunt between two gears.</summary>
    public float downshiftMargin;
    public skidsManager skidMarksManager;

    public class Gears
    {
        public string Name = "";
        /// <summary>A share of the torque, by speed.</summary>
        public Curve engineTorqueCurve;
        /// <summary>From here on the next gear takes over.</summary>
        public float gearSpeed;
        public AudioClip gearShiftingClip;
        public AudioElement gearShiftingAudioElement = new();
    }

    public abstract class wheelInfo
    {
        public string Name = "";
        public WheelCollider wheelCollider;
        public SceneObject wheelMesh, mudGuard, suspension;
        public ParticleSystem wheelParticleSystem;

        /// <summary>Degrees that it has rolled.</summary>
        public float rotationValue;
        public float wheelSlipAmountSideways, wheelSlipAmountForward;
        public int lastSkidmark = -1;
    }

    public abstract class drivetrainSettings
    {
        /// <summary>What the wheels are drawn standing on.</summary>
        public LayerMask layer;
        /// <summary>For each driven wheel.</summary>
        public float engineTorque;
        /// <summary>The torque follows the curve of the gear.</summary>
        public bool useCurves;
        public float minRPM = 1000, maxRPM = 6000;
        /// <summary>Turns of the engine for one of the wheels.</summary>
        public float gearShiftRate = 10;
        public float brake;

        /// <summary>Degrees when standing; while it drives, the angle in force.</summary>
        public float steerAngleLimit;
        public float highSpeedSteerAngle, highSpeedSteerAngleAtSpeed;
        public float steerInputSpeed = 10;

        /// <summary>To the side, and fore and aft.</summary>
        public Vector2 chassisLean;
        public bool preserveDirectionWhileInAir;
    }

    // ---- state

    public int currentGear;
    public float currentRPM;
    public bool anyOnGround;
    public bool reversing;
    public float steerInput;

    protected float horizontalLean, verticalLean;
    float defSteerAngle;
    Routine gearCoroutine;

    protected abstract drivetrainSettings drivetrain { get; }
    protected abstract override wheeledParts parts { get; }
    protected abstract IReadOnlyList<wheelInfo> wheels { get; }

    /// <summary>Nobody drives it and its body sleeps: there is nothing to work out.</summary>
    protected bool isParked =>
        !driving && anyOnGround && mainRigidbody.Velocity == Vector3.Zero && mainRigidbody.AngularVelocity == Vector3.Zero;

    protected override void OnStart()
    {
        defSteerAngle = drivetrain.steerAngleLimit;
        originalJumpPower = vehicleControllerSettings.jumpPower;
        if (mainRigidbody && parts.COM) mainRigidbody.CentreOfMass = parts.COM.LocalPosition * Transform.LocalScale;
        prepareEngineSounds(loop: true, play: false);
        gatherBoostParticles();
    }

    // ---- gears

    protected void chooseGear(bool mayShiftUp)
    {
        if (changingGear || usingGravityControl) return;
        if (mayShiftUp && currentGear + 1 < gearsList.Count && currentSpeed >= gearsList[currentGear].gearSpeed)
            changeGear(currentGear + 1);
        else if (currentGear > 0 && currentSpeed < gearsList[currentGear - 1].gearSpeed - downshiftMargin) changeGear(currentGear - 1);
    }

    public void changeGear(int gear)
    {
        if (gearsList.Count == 0) return;
        StopRoutine(gearCoroutine);
        gearCoroutine = StartRoutine(shiftTo(Math.Clamp(gear, 0, gearsList.Count - 1)));
    }

    IEnumerator shiftTo(int gear)
    {
        changingGear = true;
        playOnce(gearsList[gear].gearShiftingAudioElement, volume: 0.3f);
        try
        {
            yield return Wait.Seconds(gearChangeSeconds);
        }
        finally
        {
            changingGear = false;
            currentGear = gear;
        }
    }

    public override void changeGravityControlUse(bool state)
    {
        base.changeGravityControlUse(state);
        if (state) changeGear(0);
    }

    // ---- engine and steering

    protected float forwardTorque()
    {
        var curve = drivetrain.useCurves && currentGear < gearsList.Count ? gearsList[currentGear].engineTorqueCurve : null;
        return (curve?.Evaluate(currentSpeed) ?? 1) * drivetrain.engineTorque * Maths.Clamp01(motorInput) * boostInput;
    }

    protected void updateRevolutions(float wheelRpm)
    {
        var engine = drivetrain;
        currentRPM = Maths.Clamp((MathF.Abs(wheelRpm) * engine.gearShiftRate + engine.minRPM) / (currentGear + 1), engine.minRPM,
            engine.maxRPM);
    }

    protected void followSteering() => steerInput = Maths.Lerp(steerInput, horizontalAxis, Time.Delta * drivetrain.steerInputSpeed);

    protected void narrowSteeringWithSpeed() => drivetrain.steerAngleLimit =
        Maths.Lerp(defSteerAngle, drivetrain.highSpeedSteerAngle, Maths.Divide(currentSpeed, drivetrain.highSpeedSteerAngleAtSpeed));

    /// <summary>True when it left the ground. A wish made in the air is forgotten, or it would hop on landing.</summary>
    protected bool jumpIfAsked()
    {
        var jumps = jumpInputPressed && anyOnGround;
        jumpInputPressed = false;
        if (jumps) mainRigidbody.AddForce(Transform.Up * (mainRigidbody.Mass * vehicleControllerSettings.jumpPower));
        return jumps;
    }

    /// <summary>Stands the wheel's mesh on the ground, or lets it hang. Answers how far down the spring holds it.</summary>
    protected float placeWheel(wheelInfo wheel)
    {
        var collider = wheel.wheelCollider;
        var (centre, up, scale) = (collider.Transform.TransformPoint(collider.Centre), collider.Transform.Up, Transform.WorldScale.Y);
        var hang = Physics.Raycast(centre, -up, out var hit, (collider.Radius + collider.SuspensionDistance) * scale, drivetrain.layer,
            hitTriggers: false) ? hit.Distance - collider.Radius * scale : collider.SuspensionDistance * scale;
        wheel.rotationValue = Maths.Repeat(wheel.rotationValue + Time.Delta * collider.Rpm * 6, 360);
        if (wheel.wheelMesh) wheel.wheelMesh.Transform.Position = centre - up * hang;
        return hang;
    }

    // ---- switches and questions

    public override void setTurnOnState() => prepareEngineSounds(loop: true, play: true);

    public override void setTurnOffState(bool previouslyTurnedOn)
    {
        base.setTurnOffState(previouslyTurnedOn);
        steerInput = 0;
        if (!previouslyTurnedOn) return;
        stopEngineSounds();
    }

    public override void disableVehicle()
    {
        prepareEngineSounds(loop: false, play: false);
        if (skidMarksManager) skidMarksManager.setSkidsEnabledState(false);
        base.disableVehicle();
        stopSmoke();
    }

    public override float getCurrentSpeed() => currentSpeed;
    public override bool standsAnywhere => true;
    public override bool isVehicleOnGround() => anyOnGround;
    public override void startBrakeVehicleToStopCompletely() => braking = true;
    public override void endBrakeVehicleToStopCompletely() => braking = false;

    public override void setNewJumpPower(float newJumpPower) => base.setNewJumpPower(newJumpPower * 100);
}
