/*
 * Flies by steering the body's velocity toward a wanted one instead of pushing it with engine
 * forces. The frame update reads the pilot into axes and roll, burns fuel while there is input,
 * and sets sound and levers. The physics step then lets climbOverSurface and hover correct
 * heightInput and choose the lift, blends the velocity, turns the craft and rights it. With the
 * engine off or gravity control in use, that motion is skipped and only speed and exhausts are
 * kept up to date.
 */
namespace Zelmar;

/// <summary>
/// A small flyer with two engines on arms. It holds its height above the ground, or where it is in the air, and bobs.
/// Its speed is in metres a second.
/// </summary>
public partial class flyingController : vehicleController
{
    public float timeToFlip = 2;
    public float audioEngineSpeed;
    public float engineMinVolume = 0.5f, engineMaxVolume = 1;
    public float minAudioPitch = 0.5f, maxAudioPitch = 1.2f;

    /// <summary>For the display: it has no limit.</summary>
    public float maxSpeed = 30;
    public float velocityChangeSpeed = 10;
    /// <summary>The second's square is the torque that rights it; their share, how far it looks ahead of its own tipping.</summary>
    public float stabilityForce = 2, stabilitySpeed = 2;
    public float forwardSpeed = 15, rightSpeed = 15, upSpeed = 15;
    /// <summary>Degrees in a physics step.</summary>
    public float rollRotationSpeed = 5;

    /// <summary>How high it hovers.</summary>
    public float groundRaycastDistance;
    /// <summary>Metres a second that it rises on the ground.</summary>
    public float hoverForce = 5;
    public float hoverFoeceOnAir = 2, extraHoverSpeed = 2;
    /// <summary>It climbs by itself over what comes close below.</summary>
    public bool increaseHeightIfSurfaceBelowFound;
    public float raycastDistanceToCheckSurfaceBelow = 5, minDistanceToIncreaseHeight = 4;
    public Transform surfaceBelowRaycastPosition, groundRaycastPosition;

    public otherVehicleParts otherCarParts = new();
    public vehicletSettings settings = new();

    public class otherVehicleParts : engineParts
    {
        public Transform rightHandLebar, leftHandLebar;
    }

    public class vehicletSettings
    {
        /// <summary>What it hovers over.</summary>
        public LayerMask layer;
        /// <summary>Degrees that a lever swings, at half a push.</summary>
        public float steerAngleLimit;
        public float increaseHeightSpeed = 2, decreaseHeightSpeed = 2;
    }

    // ---- state

    /// <summary>-1, 0 or 1.</summary>
    public float heightInput;
    /// <summary>1 turns left.</summary>
    public float rollDirection;
    public bool usingRollInput;
    public bool groundFound, surfaceDetected;
    public float currentHitDistance;
    public bool increasingHeightFromSurfaceDetected;
    /// <summary>
    /// Added to the wanted velocity, so it is in metres a second in spite of its name.
    /// </summary>
    public Vector3 appliedHoverForce;
    public float maxEnginePower, audioPower;

    /// <summary>
    /// The engine's state in the last physics step, kept to notice the moment it goes off.
    /// </summary>
    bool checkVehicleTurnedOn;
    readonly steeringLevers levers = new();

    protected override engineParts parts => otherCarParts;
    protected override bool mayBoost => true;
    /// <summary>
    /// Which way is up for hovering and righting: the camera's, or the surface normal where there
    /// is no camera controller.
    /// </summary>
    Vector3 rigUp => mainVehicleCameraController ? mainVehicleCameraController.Transform.Up : currentNormal;

    protected override void OnStart()
    {
        hideBoostFlames();
        prepareEngineSounds(loop: true, play: false);
        originalJumpPower = vehicleControllerSettings.jumpPower;
    }

    // ---- a frame

    public override void vehicleUpdate()
    {
        if (obeysDriver) readPilot();
        // Has to follow readPilot and come before the fuel check: useFuel is only called while
        // some input is held.
        updateMovingState();
        motorInput = verticalAxis;
        if (moving && !mainVehicleHUDManager.useFuel())
        {
            motorInput = 0;
            // An empty tank switches the engine off, and motorInput is cleared so that this
            // frame's sound and levers already show it.
            if (isTurnedOn) turnOnOrOff(false, previouslyTurnedOn: true);
        }

        maxEnginePower = currentSpeed;
        // audioEngineSpeed is a blend and not a rate: at 0 the note follows the speed, at 1 the
        // throttle. A speed of 10 and a throttle of 1 give 5.5 at 0.5.
        audioPower = Maths.Lerp(currentSpeed, motorInput, audioEngineSpeed);
        setEngineNote(audioPower, new(engineMinVolume, engineMaxVolume), new(minAudioPitch, maxAudioPitch));
        levers.follow(otherCarParts.leftHandLebar, otherCarParts.rightHandLebar, horizontalAxis, motorInput, settings.steerAngleLimit);
        if (currentSpeed < 5) countTilt(timeToFlip);
    }

    public override void updateMovingState() =>
        moving = verticalAxis != 0 || horizontalAxis != 0 || heightInput != 0 || rollDirection != 0;

    void readPilot()
    {
        axisValues = getPlayerMovementAxis();
        if (!useHorizontalInputLerp && !touchPlatform) rawAxisValues = mainInputActionManager.getPlayerRawMovementAxis();
        // Only the sideways axis can come from the raw input; forward is taken from axisValues in
        // both cases.
        horizontalAxis = useHorizontalInputLerp || touchPlatform ? axisValues.X : rawAxisValues.X;
        // an AI knows only how to steer
        if (mainVehicleHUDManager.usedByAI)
        {
            rollDirection = horizontalAxis;
            horizontalAxis = 0;
        }
        if (mainVehicleCameraController && mainVehicleCameraController.currentState.useCameraSteer && !usingRollInput)
        {
            localLook = Transform.InverseTransformDirection(mainVehicleCameraController.getLookDirection());
            // Behind the craft the sideways part shrinks again, so it is set to a full turn.
            // Looking 30 degrees to the right gives 0.5, but 150 degrees gives 1 instead of 0.5.
            if (localLook.Z < 0) localLook.X = Maths.Sign(localLook.X);
            // The minus is there because a positive rollDirection turns left.
            steering = rollDirection = -Maths.Clamp(localLook.X, -1, 1);
        }
        if (isTurnedOn) verticalAxis = axisValues.Y;
        if (usingBoost) updateBoost();
        showSpeed(maxSpeed);
        if (mainIKDrivingSystem) mainIKDrivingSystem.setNewAngularDirection(new(horizontalAxis, rollDirection, verticalAxis + heightInput));
    }

    // ---- a physics step

    public override void vehicleFixedUpdate()
    {
        if (!usingGravityControl && isTurnedOn)
        {
            mainRigidbody.WakeUp();
            // Both calls may change heightInput, so they must run before the wanted velocity is
            // built from it.
            if (increaseHeightIfSurfaceBelowFound) climbOverSurface();
            hover();
            var wanted = Transform.Forward * (motorInput * forwardSpeed) + Transform.Right * (horizontalAxis * rightSpeed) +
                Transform.Up * (heightInput * upSpeed) + appliedHoverForce;
            // Closes a share of the gap: 10 * 0.02 is a fifth in a step of 0.02 seconds. The boost
            // multiplies the lift as well as the travel.
            mainRigidbody.Velocity = Maths.Lerp(mainRigidbody.Velocity, wanted * boostInput, Time.Delta * velocityChangeSpeed);
            if (rollDirection != 0) Transform.Rotate(Vector3.Up, -rollRotationSpeed * rollDirection);
            keepUpright();
            turnEngines();
        }
        currentSpeed = mainRigidbody.Velocity.Length();

        if (isTurnedOn) updateExhausts(puffsBelow: 20, smokesAbove: 10, throttle: 0.1f);
        else if (checkVehicleTurnedOn) stopVehicleParticles();
        checkVehicleTurnedOn = isTurnedOn;
    }

    bool feelBelow(Transform from, float reach, out RaycastHit hit)
    {
        // Set first, because without a start point the ray is not cast and the out value would be
        // missing.
        hit = default;
        return from && Physics.Raycast(from.Position, -Transform.Up, out hit, reach, settings.layer, hitTriggers: false);
    }

    void climbOverSurface()
    {
        var isClose = feelBelow(surfaceBelowRaycastPosition, raycastDistanceToCheckSurfaceBelow, out var hit) &&
            hit.Distance < minDistanceToIncreaseHeight;
        // Near a surface this overrides the pilot's height buttons. On leaving it, heightInput is
        // put to 0 one time, and after that the buttons count again. With the defaults a surface
        // at 4.5 metres is felt but not climbed over.
        if (obeysDriver && (isClose || increasingHeightFromSurfaceDetected)) heightInput = isClose ? 1 : 0;
        increasingHeightFromSurfaceDetected = isClose;
    }

    void hover()
    {
        // Swings between -0.5 and 0.5 metres a second, once in about 3.1 seconds at an
        // extraHoverSpeed of 2.
        var bobbing = Transform.Up * (0.5f * MathF.Cos(Time.Now * extraHoverSpeed));
        groundFound = surfaceDetected = feelBelow(groundRaycastPosition, groundRaycastDistance, out var hit);
        // Gravity is paused only in the air; over ground it works against the lift.
        floatOnAir(!groundFound);
        if (groundFound)
        {
            currentHitDistance = hit.Distance;
            // The closer the ground, the stronger the lift: with a reach of 3 and ground at 2.25,
            // depth is 0.25 and hoverForce 5 gives 1.25 metres a second. The reach must be above
            // 0.
            var depth = Maths.Divide(groundRaycastDistance - currentHitDistance, groundRaycastDistance);
            appliedHoverForce = rigUp * (depth * hoverForce) + bobbing;
            // Wipes a descent, so the craft does not press into the ground that the lift holds it
            // off.
            heightInput = MathF.Max(0, heightInput);
        }
        else appliedHoverForce = moving ? Vector3.Zero : bobbing * hoverFoeceOnAir;
    }

    /// <summary>Against where its tipping would take it.</summary>
    void keepUpright()
    {
        var spin = mainRigidbody.AngularVelocity;
        // Looks stabilityForce / stabilitySpeed seconds ahead, 1 with the defaults: a spin of 0.5
        // radians a second predicts about 28.6 degrees.
        var ahead = spin.Length() * Maths.Rad2Deg * Maths.Divide(stabilityForce, stabilitySpeed);
        var predictedUp = Vector3.Transform(Transform.Up, Maths.AngleAxis(ahead, spin));
        // The cross product points along the axis that brings the predicted up to the wanted one,
        // and fades to zero as they meet. Righting the predicted pose also damps the swing.
        mainRigidbody.AddTorque(Vector3.Cross(predictedUp, rigUp) * (stabilitySpeed * stabilitySpeed));
    }

    void floatOnAir(bool state)
    {
        if (mainVehicleGravityControl) mainVehicleGravityControl.setGravityForcePausedState(state);
    }
}
