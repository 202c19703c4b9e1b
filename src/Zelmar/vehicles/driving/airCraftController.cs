/*
 * Holds the craft's settings and handles the pilot, the cockpit and the switching on and off.
 * vehicleUpdate reads the axes each frame, or takes them from the camera, and leaves them for the
 * physics step to fly by; sticks and sounds then show the state. Two switches must be kept apart:
 * isTurnedOn lets the craft obey its driver, enginesOn means that it flies. The buttons set flags
 * or start a landing or take-off, and setTurnOffState undoes whatever a flight has set going.
 */
namespace Zelmar;

/// <summary>
/// An aircraft that leaps off the ground and lands where it finds some. Its speed is in metres a second.
/// <para>This file holds its settings, the pilot and the cockpit; Flight how it flies, Landing how it comes up and down.</para>
/// </summary>
public partial class airCraftController : vehicleController
{
    public otherVehicleParts vehicleParts = new();
    public airCraftSettings settings = new();
    /// <summary>Lift, throttle and banking, instead of going straight where the nose points.</summary>
    public bool realisticMovements;
    public shipInterfaceInfo interfaceInfo;

    public float engineMasterVolume = 0.5f, windMasterVolume = 0.5f;
    /// <summary>
    /// Engine pitch at no load and at full load.
    /// </summary>
    public float m_EngineMinThrottlePitch = 0.4f, m_EngineMaxThrottlePitch = 2;
    /// <summary>
    /// Pitch added for each metre a second of ForwardSpeed: 100 m/s adds 0.2.
    /// </summary>
    public float m_EngineFwdSpeedMultiplier = 0.002f;
    public float m_WindBasePitch = 0.2f, m_WindSpeedPitchFactor = 0.004f;
    /// <summary>
    /// A speed, not a volume: the wind is at its loudest from here on.
    /// </summary>
    public float m_WindMaxSpeedVolume = 100;

    public class airCraftSettings
    {
        /// <summary>What it lands on.</summary>
        public LayerMask layer;
        public bool useAnimations = true;
        public string wingsAnimation, landingGearAnimation;
        public SceneObject vehicleCamera;
        /// <summary>
        /// When false, fly ignores rollDirection, but aeroplane flight still sets rollInput to
        /// level the craft.
        /// </summary>
        public bool canRoll;

        /// <summary>Metres a second of the leap, and seconds until the engines carry it.</summary>
        public float extraTakeOffForce = 10, waitTimeToTakeOff = 2;
        /// <summary>
        /// Length of the ray that lookForGround casts; ground further away does not count.
        /// </summary>
        public float distanceToLand;
        public bool useLandMark;
        public bool rotateToSurfaceInLand;

        /// <summary>Degrees, and degrees a frame.</summary>
        public Vector2 joystickClamps = new(30, 30);
        /// <summary>
        /// Serves twice: as the step while an axis is held, and as the rate at which a released
        /// stick returns.
        /// </summary>
        public float joysticksSensitivity = 5;
        /// <summary>Seconds that the wings' trails stay.</summary>
        public float trailsTime = 5;
    }

    public class otherVehicleParts : engineParts
    {
        public SceneObject wings, landingGear;
        public Transform rightJoystick, leftJoystick;
        public AudioClip windClip;
        public AudioSource windAudio;
        public AudioElement windAudioElement = new();
        public SceneObject exhausts;
        public List<TrailRenderer> trails = new();
        /// <summary>Shows where it would land; its first child spins.</summary>
        public SceneObject landMark;
        public Transform landMarkRaycasPosition;

        /// <summary>
        /// The base class sees to its own sounds first; the wind belongs to aircraft alone and is
        /// added here.
        /// </summary>
        public override void InitializeAudioElements()
        {
            base.InitializeAudioElements();
            windAudioElement.takeOver(windClip, windAudio);
        }
    }

    // ---- state

    public bool landing, takeOff;
    /// <summary>It flies.</summary>
    public bool enginesOn;
    /// <summary>
    /// Refreshed in each physics step while someone drives, and otherwise left at its last value.
    /// </summary>
    public bool canLand;
    public float rollInput, pitchInput, yawInput;
    /// <summary>1 rolls left.</summary>
    public float rollDirection;

    Vector2 rightJoystickAngle, leftJoystickAngle;
    /// <summary>
    /// Chosen by realisticMovements once, in OnStart, so switching the mode later keeps the old
    /// values. Aeroplane flight adds its speed-dependent drag to them.
    /// </summary>
    float originalDrag, originalAngularDrag;

    protected override engineParts parts => vehicleParts;
    protected override bool mayBoost => true;

    protected override void OnStart()
    {
        gatherExhausts();
        hideBoostFlames();
        // Prepared but not played; riseOrResume starts the sounds.
        prepareEngineSounds(loop: true, play: false);
        setAudioState(vehicleParts.windAudioElement, soundDistance, volume: 0, loop: true, play: false, stop: false);
        play(vehicleParts.wings, settings.wingsAnimation, forward: true);
        foreach (var trail in vehicleParts.trails) trail.Length = 0;
        hudParts.show(vehicleParts.landMark, false);

        originalJumpPower = vehicleControllerSettings.jumpPower;
        (originalDrag, originalAngularDrag) = realisticMovements ? (realisticSettings.initialDrag, realisticSettings.initialAngularDrag)
            : (nonRealisticSettings.initialDrag, nonRealisticSettings.initialAngularDrag);
        if (mainRigidbody)
        {
            mainRigidbody.Drag = originalDrag;
            mainRigidbody.AngularDrag = originalAngularDrag;
        }
    }

    // ---- a frame

    public override void vehicleUpdate()
    {
        // The base update is not called, so what the craft needs in a frame has to stand here.
        if (!driving || vehicleDestroyed) return;
        if (isTurnedOn)
        {
            axisValues = getPlayerMovementAxis();
            (horizontalAxis, verticalAxis) = (axisValues.X, axisValues.Y);
            moving = enginesOn && currentSpeed > 0;
        }
        // The camera steers only while the pilot's own axes are exactly zero; any input takes over
        // at once.
        if (axisValues == Vector2.Zero && mainVehicleCameraController && mainVehicleCameraController.currentState.useCameraSteer)
            steerByCamera();
        if (usingBoost) updateBoost();

        showSpeed(vehicleControllerSettings.maxForwardSpeed);
        // The order matters: useFuel is asked only while the craft moves, and its refusal shuts
        // the craft down.
        if (moving && !mainVehicleHUDManager.useFuel() && isTurnedOn) turnOnOrOff(false, previouslyTurnedOn: true);
        // Comes after the axes are settled, so that the sticks show this frame's input.
        moveSticks();
        updateFlightSounds();
    }

    /// <summary>The throttle is the engines' own business.</summary>
    public override void updateMovingState() => moving = enginesOn && currentSpeed > 0;

    void steerByCamera()
    {
        var view = mainVehicleCameraController;
        localLook = Transform.InverseTransformDirection(view.getLookDirection());
        // The sideways share of the view is the turn: 30 degrees to the right gives 0.5. At 150
        // degrees it would be 0.5 again, so a look behind counts as full lock.
        horizontalAxis = Maths.Clamp(localLook.Z < 0 ? Maths.Sign(localLook.X) : localLook.X, -1, 1);
        var pitch = view.Transform.InverseTransformDirection(view.getCurrentCameraPivot().Forward);
        // Negated because a positive pitch input lowers the nose, and looking up should raise it.
        verticalAxis = -Maths.Clamp(pitch.Z < 0 ? Maths.Sign(pitch.Y) : pitch.Y, -1, 1);
    }

    void moveSticks()
    {
        rightJoystickAngle = new(push(rightJoystickAngle.X, horizontalAxis), push(rightJoystickAngle.Y, verticalAxis));
        // The left stick shows roll sideways and boost or brake lengthwise; boost wins if both are
        // on.
        leftJoystickAngle = new(push(leftJoystickAngle.X, -rollInput), push(leftJoystickAngle.Y, usingBoost ? 0.5f : braking ? -0.5f : 0));
        tilt(vehicleParts.rightJoystick, rightJoystickAngle);
        tilt(vehicleParts.leftJoystick, leftJoystickAngle);

        // An axis beyond 0.1 moves the stick by 5 degrees a frame at full push, so it reaches 30
        // in six frames; anything less lets it sink back. The clamp's X is the limit on the
        // negative side and its Y on the positive side, for both directions of tilt.
        float push(float angle, float axis) => Maths.Clamp(
            MathF.Abs(axis) > 0.1f ? angle + axis * settings.joysticksSensitivity
                : Maths.Lerp(angle, 0, Time.Delta * settings.joysticksSensitivity), -settings.joystickClamps.X, settings.joystickClamps.Y);

        static void tilt(Transform stick, Vector2 angle)
        {
            if (stick) stick.LocalRotation = Quaternion.Euler(angle.Y, 0, -angle.X);
        }
    }

    void updateFlightSounds()
    {
        var (engine, wind) = (vehicleParts.engineAudio, vehicleParts.windAudio);
        // Both sources are needed; with one missing, neither is adjusted.
        if (!engine || !wind) return;
        if (!enginesOn)
        {
            // Both sounds wind down in pitch, while their volume stays.
            engine.Pitch = Maths.Lerp(engine.Pitch, 0, 2 * Time.Delta);
            wind.Pitch = Maths.Lerp(wind.Pitch, 0, 2 * Time.Delta);
            return;
        }
        // Boost can push EnginePower past the maximum, so the load is capped at 1.
        var load = Maths.Clamp01(Maths.Divide(EnginePower, maxEnginePower));
        // Half load at 100 m/s: 1.2 between the two pitches, plus 0.2 for the speed, makes 1.4.
        engine.Pitch = Maths.Lerp(m_EngineMinThrottlePitch, m_EngineMaxThrottlePitch, load) + ForwardSpeed * m_EngineFwdSpeedMultiplier;
        engine.Volume = load * engineMasterVolume;
        wind.Pitch = m_WindBasePitch + m_WindSpeedPitchFactor * currentSpeed;
        wind.Volume = Maths.Clamp01(Maths.Divide(currentSpeed, m_WindMaxSpeedVolume)) * windMasterVolume;
    }

    // ---- switches

    public override void changeVehicleState()
    {
        // The lines below go by the value of driving that this call leaves.
        base.changeVehicleState();
        rollDirection = 0;
        rollInput = 0;
        if (interfaceInfo) interfaceInfo.enableOrDisableInterface(driving);
        // lookForGround stops running without a driver and would leave the mark lying there.
        if (!driving) hudParts.show(vehicleParts.landMark, false);
    }

    public override void turnOnOrOff(bool state, bool previouslyTurnedOn)
    {
        base.turnOnOrOff(state, previouslyTurnedOn);
        // endFlight lets the gear down, so riseOrResume must be free to fold it again in the air.
        if (!state) takeOff = false;
    }

    public override void setTurnOffState(bool previouslyTurnedOn)
    {
        base.setTurnOffState(previouslyTurnedOn);
        if (previouslyTurnedOn) silence();
        stopSteering();
        // A rise still waiting would otherwise start the engines of a craft that is switched off.
        StopRoutine(placeCoroutine);
        // A craft that does not fly has its gear down already, and the clips would play for
        // nothing.
        if (enginesOn) endFlight();
        // also after a take-off that was broken off: without gravity the craft would stay in the air
        pauseGravity(false);
        fadeTrails(false);
    }

    void silence()
    {
        AudioPlayer.Stop(vehicleParts.windAudioElement, SceneObject);
        stopEngineSounds();
    }

    public override void disableVehicle()
    {
        prepareEngineSounds(loop: false, play: false);
        // Looping is taken off and the wind stopped, so nothing plays on around a craft out of
        // use.
        setAudioState(vehicleParts.windAudioElement, soundDistance, volume: 0, loop: false, play: false, stop: true);
        if (interfaceInfo) interfaceInfo.enableOrDisableInterface(false);
        base.disableVehicle();
        foreach (var exhaust in exhaustParticles) exhaust.particles.Stop();
    }

    public override float getCurrentSpeed() => currentSpeed;
    /// <summary>
    /// Goes by engines and gravity, without looking for a surface, so canLand has no say in it.
    /// </summary>
    public override bool isVehicleOnGround() => !enginesOn && isUseOfGravityActive();

    // ---- the driver's buttons

    /// <summary>Letting go always counts.</summary>
    public override void inputHoldOrReleaseBrake(bool holdingButton)
    {
        // A driver who leaves or runs dry with the button held would otherwise leave the brake on.
        if (!holdingButton || driving && isTurnedOn) braking = holdingButton;
    }

    public void inputSetRotateToLeftState(bool state) => roll(state, 1);
    public void inputSetRotateToRightState(bool state) => roll(state, -1);

    void roll(bool state, float direction)
    {
        // A release is ignored once the driver is gone, so changeVehicleState has to clear
        // rollDirection itself.
        if (driving && isTurnedOn) rollDirection = state ? direction : 0;
    }

    public void inputLandOrTakeOff()
    {
        if (driving && isTurnedOn) landingOrTakeOffAirCraft();
    }
}
