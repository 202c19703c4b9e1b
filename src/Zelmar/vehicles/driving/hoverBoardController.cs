/*
 * Puts a board with a rider on top of the shared hover physics, and gives way to a rail. The base
 * class reads parts, engines and tuning from it, and calls its hover and checkIfOverturned in the
 * course of a step or frame. While usingHoverBoardWaypoint is set, vehicleFixedUpdate skips that
 * physics and only takes its speed from wayPointsManager. Getting on and off goes through
 * switchRider, which keeps collider and animation in step.
 */
namespace Zelmar;

/// <summary>A hoverboard. It keeps upright by its camera's up, and rides on rails. Its speed is in metres a second.</summary>
public partial class hoverBoardController : hoverVehicleController
{
    public List<hoverEngineSettings> hoverEngineList = new();
    public OtherCarParts otherCarParts = new();
    public hoverCraftSettings settings = new();
    /// <summary>Their product is the torque that rights the board.</summary>
    public float stabilityForce = 1, stabilitySpeed = 2;
    public hoverBoardAnimationSystem mainHoverBoardAnimationSystem;
    /// <summary>The rider looks through their own eyes, and is not leaned about.</summary>
    public bool firstPersonActive;

    public class hoverEngineSettings : hoverEngine
    {
        /// <summary>
        /// Runs after the initialisers of hoverEngine and replaces their values, such as 4000 for
        /// engineForce. What is not named here, such as minRPM, stays.
        /// </summary>
        public hoverEngineSettings()
        {
            maxEmission = 100;
            engineForce = 300;
            damping = 10;
            maxEngineAngle = 15;
            maxRPM = 200;
        }
    }

    public class OtherCarParts : engineParts
    {
        /// <summary>Solid only while somebody stands on the board.</summary>
        public Collider gravityCenterCollider;
    }

    public class hoverCraftSettings
    {
        public LayerMask layer;
        public float steeringTorque = 120;
        /// <summary>Ends its turning when the steering is let go.</summary>
        public float brakingTorque = 200;
        public float maxSpeed = 30;
        public float maxForwardAcceleration = 20;
        public float maxReverseAcceleration = 15;
        public float maxBrakingDeceleration = 30;
        /// <summary>
        /// Becomes a throttle once divided by maxBrakingDeceleration: 20 / 30 is 0.67. Rolling
        /// forward, that scales maxReverseAcceleration, so before the curve each main engine slows
        /// the board by 0.67 * 15 = 10.
        /// </summary>
        public float autoBrakingDeceleration = 20;
        public float rollOnTurns = 10;
        public float rollOnTurnsTorque = 10;
        /// <summary>Seconds that it must lie tilted without a break.</summary>
        public float timeToFlip = 2;

        public float audioEngineSpeed = 0.5f;
        public float engineMinVolume = 0.5f, engineMaxVolume = 1;
        public float minAudioPitch = 0.4f, maxAudioPitch = 1;

        public Curve accelerationCurve;
        public float maxSurfaceVerticalReduction = 10;
        /// <summary>
        /// At 90 or more it keeps thrustOf from asking for strain, so slopes cost no thrust and
        /// maxSurfaceVerticalReduction has no effect.
        /// </summary>
        public float maxSurfaceAngle = 110;
        public Vector3 extraRigidbodyForce = new(2, 0.1f, 0.2f);
        public Vector3 centerOfMassOffset;
        public float inAirMovementMultiplier;
    }

    protected override engineParts parts => otherCarParts;
    protected override IReadOnlyList<hoverEngine> engines => hoverEngineList;

    /// <summary>
    /// Built anew at each read, so a change in settings counts from the next frame or physics step.
    /// </summary>
    protected override hoverTuning tuning => new()
    {
        layer = settings.layer,
        steeringTorque = settings.steeringTorque,
        yawDamping = settings.brakingTorque,
        rollOnTurns = settings.rollOnTurns,
        rollOnTurnsTorque = settings.rollOnTurnsTorque,
        maxSpeed = settings.maxSpeed,
        maxForwardAcceleration = settings.maxForwardAcceleration,
        maxReverseAcceleration = settings.maxReverseAcceleration,
        maxBrakingDeceleration = settings.maxBrakingDeceleration,
        autoBrakingDeceleration = settings.autoBrakingDeceleration,
        accelerationCurve = settings.accelerationCurve,
        inAirMovementMultiplier = settings.inAirMovementMultiplier,
        steepestClimb = settings.maxSurfaceAngle,
        climbReduction = settings.maxSurfaceVerticalReduction,
        drag = settings.extraRigidbodyForce,
        timeToFlip = settings.timeToFlip,
        audioEngineSpeed = settings.audioEngineSpeed,
        audioVolume = new(settings.engineMinVolume, settings.engineMaxVolume),
        audioPitch = new(settings.minAudioPitch, settings.maxAudioPitch),
    };

    protected override void OnStart()
    {
        base.OnStart();
        switchGravityCentre(false);
    }

    public override void vehicleUpdate()
    {
        if (mainRigidbody) mainRigidbody.CentreOfMass = settings.centerOfMassOffset;
        base.vehicleUpdate();
    }

    public override void vehicleFixedUpdate()
    {
        // On the rail steering, engines and feelGround are all skipped, so anyOnGround keeps its
        // last value.
        if (usingHoverBoardWaypoint) currentSpeed = wayPointsManager ? wayPointsManager.currentMovementSpeed : 0;
        else base.vehicleFixedUpdate();
    }

    protected override void checkIfOverturned(float timeToFlip)
    {
        if (rotating || !isOverturned) resetTimer = 0;
        else countTilt(timeToFlip);
    }

    protected override void hover(hoverTuning now)
    {
        base.hover(now);
        var up = mainVehicleCameraController ? mainVehicleCameraController.Transform.Up : currentNormal;
        // The cross product is the axis that turns the board's up towards the wanted one, and is
        // as long as the sine of the angle between them. With 1 * 2 the torque is 1 at 30 degrees
        // and 2 at 90, and fades to 0 when they are opposite.
        mainRigidbody.AddTorque(Vector3.Cross(Transform.Up, up) * (stabilityForce * stabilitySpeed));
    }

    public override void inputJump()
    {
        base.inputJump();
        if (!usingHoverBoardWaypoint || !obeysDriver || !isTurnedOn || !vehicleControllerSettings.canJump) return;
        // The rail must let go first, for enterOrExitFromWayPoint makes the body kinematic on it,
        // and a kinematic body takes no impulse.
        wayPointsManager.pickOrReleaseVehicle(state: false, auto: false);
        // Two unit vectors at right angles add up to a length of 1.41, so on the flat this leaps
        // 45 degrees forward with 1.41 times the impulse of a plain jump.
        leap(currentNormal + Transform.Forward);
    }

    // ---- switches

    /// <summary>The camera tells of a new view.</summary>
    public override void setUseForwardDirectionForCameraDirectionState(bool state) => firstPersonActive = state;

    public override void changeVehicleState()
    {
        base.changeVehicleState();
        switchRider(driving);
    }

    public override void disableVehicle()
    {
        base.disableVehicle();
        switchRider(false);
    }

    void switchRider(bool state)
    {
        switchGravityCentre(state);
        if (mainHoverBoardAnimationSystem) mainHoverBoardAnimationSystem.changeVehicleState(state);
    }

    void switchGravityCentre(bool state)
    {
        if (otherCarParts.gravityCenterCollider) otherCarParts.gravityCenterCollider.Enabled = state;
    }
}
