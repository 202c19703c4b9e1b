namespace Zelmar;

/// <summary>
/// A ball that rolls where its camera looks, up walls if its driver wishes, and floats. Its speed is in metres a second.
/// <para>Settings and the driver here; the Rolling file has a physics step.</para>
/// </summary>
public partial class sphereController : vehicleController
{
    public float maxSpeed = 10;
    public float maxClimbSpeed = 4, maxBoostClimbSpeed = 4;
    public float maxSwimSpeed = 5;

    // ---- metres a second, each second

    public float maxAcceleration = 10;
    public float maxAirAcceleration = 1;
    /// <summary>Most of it also presses the ball onto its wall.</summary>
    public float maxClimbAcceleration = 40;
    public float maxSwimAcceleration = 5;

    public int maxAirJumps;

    // ---- degrees from the up axis

    public float maxGroundAngle = 25;
    public float maxStairsAngle = 50;
    public float maxClimbAngle = 140;

    /// <summary>Below this speed a ball that has just left the ground is drawn back to it, from that far.</summary>
    public float maxSnapSpeed = 100;
    public float probeDistance = 1;
    public LayerMask probeMask = LayerMask.All, stairsMask = LayerMask.All, climbMask = LayerMask.All;

    // ---- in water

    public LayerMask waterMask;
    /// <summary>From so far above its middle down, over the range, it is more and more under water.</summary>
    public float submergenceOffset = 0.5f, submergenceRange = 1;
    /// <summary>1 carries it, more lifts it.</summary>
    public float buoyancy = 1;
    public float waterDrag = 1;
    /// <summary>It swims from this share on.</summary>
    public float swimThreshold = 0.5f;

    // ---- what is seen of it

    public Transform sphereTransform;
    public float sphereRadius = 0.5f;
    /// <summary>Degrees for each metre rolled.</summary>
    public float sphereAlignSpeed = 45;
    public float sphereAirRotation = 0.5f, sphereSwimRotation = 2;

    public bool useClimbEnabled = true;
    public otherVehicleParts vehicleParts = new();
    public vehicleSettings settings = new();

    public class otherVehicleParts : engineParts;

    public class vehicleSettings
    {
        public LayerMask layer;
        /// <summary>The driver's stick goes by it.</summary>
        public SceneObject vehicleCamera;
        public float brakeForce = 5;
    }

    // ---- state

    public bool desiresClimbing, desiredJump;

    Vector3 moveInput, rightAxis = Vector3.Right, forwardAxis = Vector3.Forward;

    protected override engineParts parts => vehicleParts;
    /// <summary>On a slope it rests, and under water it floats.</summary>
    public override bool pullsItself => true;

    protected override void OnStart()
    {
        originalJumpPower = vehicleControllerSettings.jumpPower;
        hideBoostFlames();
    }

    public override void vehicleUpdate()
    {
        base.vehicleUpdate();
        moveInput = Maths.ClampLength(new Vector3(horizontalAxis, 0, verticalAxis), 1);
        if (settings.vehicleCamera)
        {
            rightAxis = Maths.ProjectOnPlane(settings.vehicleCamera.Transform.Right, contacts.upAxis).Normalized;
            forwardAxis = Maths.ProjectOnPlane(settings.vehicleCamera.Transform.Forward, contacts.upAxis).Normalized;
        }
        if (isSwimmingActive()) setDesiresClimbingState(false);
        if (sphereTransform) showRolling();
    }

    public override void updateMovingState() => moving = verticalAxis != 0 || horizontalAxis != 0;

    // ---- the driver's buttons

    public override void inputJump()
    {
        if (!obeysDriver || !isTurnedOn || !vehicleControllerSettings.canJump || isSwimmingActive()) return;
        if (!(desiresClimbing ? isClimbingActive() : anyOnGround)) return;
        setDesiresClimbingState(false);
        desiredJump = true;
    }

    /// <summary>Letting go counts in the air too.</summary>
    public override void inputHoldOrReleaseBrake(bool holdingButton)
    {
        if (!holdingButton || obeysDriver && isTurnedOn && anyOnGround) braking = holdingButton;
    }

    public void inputToggleClimbState() => inputSetClimbState(!desiresClimbing);

    public void inputSetClimbState(bool state)
    {
        if (!obeysDriver || !isTurnedOn || !useClimbEnabled || isSwimmingActive()) return;
        setDesiresClimbingState(state);
        if (state && usingBoost) showBoostOnCamera(false);
    }

    public void setDesiresClimbingState(bool state)
    {
        desiresClimbing = state;
        if (mainVehicleGravityControl) mainVehicleGravityControl.setGravityForcePausedState(state);
    }

    // ---- switches and questions

    public override void changeVehicleState()
    {
        base.changeVehicleState();
        setDesiresClimbingState(false);
    }

    public bool isOnGround() => contacts.isOnGround;
    public bool isOnSteep() => contacts.isOnSteep;
    public bool isClimbingActive() => contacts.isOnWall && stepsSinceLastJump > 2;
    public bool isSwimmingActive() => submergence >= swimThreshold;
    public bool insideWater() => submergence > 0;
    public float getMinDot(int layer) => limits.getMinDot(layer);

    public override void startBrakeVehicleToStopCompletely() => braking = true;
    public override void endBrakeVehicleToStopCompletely() => braking = false;
    public override float getCurrentSpeed() => currentSpeed;
    public override bool standsAnywhere => true;
    public override bool isVehicleOnGround() => anyOnGround;
}
