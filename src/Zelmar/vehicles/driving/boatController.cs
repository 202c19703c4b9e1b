/*
 * Steers a boat by handing force and rotation to the object that keeps it on the water.
 * vehicleUpdate turns the axes into moveInput each frame. vehicleFixedUpdate then settles whether
 * the boat is on the water and upright, builds forceToApply from motor or wind, and ends in
 * handOver, which smooths both wishes and passes them on. The order within that step counts,
 * because later steps cut or replace what earlier ones computed. Jump and brake buttons set flags
 * that obeyOnWater acts on.
 */
namespace Zelmar;

/// <summary>
/// A boat, by motor or under sail. What keeps it afloat is its <see cref="objectOnWater"/>, to which it hands its forces.
/// <para>Steering and throttle here; the Sail file has the wind.</para>
/// </summary>
public partial class boatController : vehicleController
{
    public otherVehicleParts vehicleParts = new();
    public vehicleSettings settings = new();

    /// <summary>Newtons, for a full throttle.</summary>
    public float moveForwardSpeedMultiplier, moveBackwardSpeedMultiplier, airControlAmount;
    /// <summary>How eagerly the force follows the throttle. 0: at once.</summary>
    public float forwardMovementLerpSpeed = 0.8f;
    /// <summary>
    /// A rate of easing: the share of the unwanted speed that goes in a second.
    /// </summary>
    public float brakeForce = 5;

    /// <summary>Degrees in a physics step, on the water and above it.</summary>
    public float rollRotationSpeed = 5, airControlRotationAmount = 4;
    public bool rollRotationReversed;
    /// <summary>
    /// As with the force, 0 means at once.
    /// </summary>
    public float rotationLerpSpeed = 0.6f;
    /// <summary>The throttle of one who only steers.</summary>
    public float rotationExtraForwardMovement = 0.4f;

    public bool changeDensityEnabled = true;
    public float densityChangeAmount = 0.05f;
    /// <summary>The least and the most.</summary>
    public Vector2 densityClampValues;

    /// <summary>Tilted further it obeys nobody.</summary>
    public float maxAngleRangeForProperOrientationForces = 45;
    public bool autoOrientateUpOnWater;
    public float minAngleToAutoOrientateUpOnWater, autoOrientateUpForceAmountOnWater;
    public bool autoOrientateUpOnAir;
    public float minAngleToAutoOrientateUpOnAir, autoOrientateUpForceAmountOnAir;

    /// <summary>
    /// Without it the boat counts as out of the water, and handOver passes nothing on.
    /// </summary>
    public objectOnWater mainObjectOnWater;
    /// <summary>It turns about this point.</summary>
    public Transform externalRotationForcePointTransform;

    public class otherVehicleParts : engineParts
    {
        public Transform SteeringWheel;
        public float steerAngleLimit, steerRotationSpeed;
    }

    public class vehicleSettings
    {
        public LayerMask layer;
        public SceneObject vehicleCamera;
    }

    // ---- state

    public bool anyOnGround;
    /// <summary>From its own up to the gravity's, about its forward.</summary>
    public float normalAngle;
    public bool properlyOrientedUp;
    /// <summary>
    /// The wish of this step, and the smoothed force that is really handed over.
    /// </summary>
    public Vector3 forceToApply, totalForceToApply;
    public float rotationToApply, totalRotationToApply;
    /// <summary>
    /// Holds a press until a physics step finds the boat upright on the water, which then clears
    /// it.
    /// </summary>
    public bool desiredJump;

    Vector3 moveInput, externalRotationForcePoint;
    float forwardInput, currentSteeringWheelZAxisAngle;

    protected override engineParts parts => vehicleParts;
    /// <summary>
    /// Up as the camera sees it, or the current normal when there is no camera controller.
    /// </summary>
    Vector3 rigUp => mainVehicleCameraController ? mainVehicleCameraController.Transform.Up : currentNormal;

    protected override void OnStart()
    {
        originalJumpPower = vehicleControllerSettings.jumpPower;
        hideBoostFlames();
    }

    // ---- a frame

    public override void vehicleUpdate()
    {
        base.vehicleUpdate();
        forwardInput = verticalAxis;
        // Steering alone gives a little throttle, so the boat swings round in a curve.
        // rotationToApply is the one from the last physics step. Under sail this is left out, as
        // the wind does the driving.
        if (!checkWindState && forwardInput == 0 && rotationToApply != 0) forwardInput = rotationExtraForwardMovement;
        // Already points backwards when the throttle is negative, so the multipliers in motorForce
        // are meant to be positive.
        moveInput = Maths.ClampLength(Transform.Forward * forwardInput, 1);
        turnSteeringWheel();
        if (checkWindState) turnSail();
    }

    public override void updateMovingState() => moving = verticalAxis != 0 || horizontalAxis != 0;

    void turnSteeringWheel()
    {
        var wheel = vehicleParts.SteeringWheel;
        currentSteeringWheelZAxisAngle = Maths.Lerp(currentSteeringWheelZAxisAngle, -vehicleParts.steerAngleLimit * horizontalAxis,
            Time.Delta * vehicleParts.steerRotationSpeed);
        // Within a hundredth of a degree of the middle the wheel is left alone.
        if (wheel && MathF.Abs(currentSteeringWheelZAxisAngle) > 0.01f)
            wheel.LocalEulerAngles = wheel.LocalEulerAngles with { Z = currentSteeringWheelZAxisAngle };
    }

    // ---- a physics step

    public override void vehicleFixedUpdate()
    {
        // A sleeping body would not be simulated.
        if (driving) mainRigidbody.WakeUp();
        // Comes first, since motorForce, rightItself and handOver go by it.
        anyOnGround = mainObjectOnWater && mainObjectOnWater.isObjectOnWaterActive();
        forceToApply = checkWindState ? Vector3.Zero : motorForce();
        normalAngle = Maths.SignedAngle(Transform.Up, getCurrentNormal(), Transform.Forward);
        properlyOrientedUp = MathF.Abs(normalAngle) < maxAngleRangeForProperOrientationForces;
        // Runs before the test below, so a boat tipped too far to obey can still be righted.
        rightItself();
        if (!properlyOrientedUp) forceToApply = Vector3.Zero;
        else if (anyOnGround) obeyOnWater();

        // Steering right gives a negative rotation unless it is reversed; a tipped boat does not
        // turn.
        rotationToApply = !properlyOrientedUp ? 0 : rollRotationReversed ? horizontalAxis : -horizontalAxis;
        externalRotationForcePoint = externalRotationForcePointTransform ? externalRotationForcePointTransform.Position
            : Transform.Position;
        // Replaces forceToApply, so it has to come after the motor's share and before handOver.
        if (checkWindState) sail();
        handOver();
        currentSpeed = mainRigidbody.Velocity.Length();
    }

    /// <summary>
    /// Half throttle backwards with a multiplier of 1000 gives 500 newtons astern. Off the water,
    /// one amount serves for both directions.
    /// </summary>
    Vector3 motorForce() => moveInput * (!anyOnGround ? airControlAmount
        : forwardInput > 0 ? moveForwardSpeedMultiplier : forwardInput < 0 ? moveBackwardSpeedMultiplier : 0);

    /// <summary>About its keel, towards where up is.</summary>
    void rightItself()
    {
        // Water and air have their own switch, threshold and strength.
        var (rights, from, strength) = anyOnGround
            ? (autoOrientateUpOnWater, minAngleToAutoOrientateUpOnWater, autoOrientateUpForceAmountOnWater)
            : (autoOrientateUpOnAir, minAngleToAutoOrientateUpOnAir, autoOrientateUpForceAmountOnAir);
        // The torque does not grow with the tilt: with a threshold of 10, leaning 12 or 40 degrees
        // gives the same push, and its sign turns the boat back.
        if (rights && MathF.Abs(normalAngle) > from) mainRigidbody.AddTorque(Transform.Forward * (Maths.Sign(normalAngle) * strength));
    }

    void obeyOnWater()
    {
        if (usingBoost) forceToApply *= boostInput;
        // Added after the boost, so that boosting does not raise the jump.
        if (desiredJump) forceToApply += rigUp * (mainRigidbody.Mass * vehicleControllerSettings.jumpPower);
        desiredJump = false;
        // Keeps the part of the velocity along up, so the boat still rides the waves: from (6, 1,
        // 0) with up along Y it slows towards (0, 1, 0).
        if (braking)
            mainRigidbody.Velocity = Maths.Lerp(mainRigidbody.Velocity, Maths.Project(mainRigidbody.Velocity, rigUp),
                Time.Delta * brakeForce);
    }

    void handOver()
    {
        // At 0.8 and a step of 0.02 s, 1.6 percent of the gap closes in a step. A speed of 0 would
        // never close it, so it is taken to mean no smoothing.
        totalForceToApply = forwardMovementLerpSpeed == 0 ? forceToApply
            : Maths.Lerp(totalForceToApply, forceToApply, Time.Delta * forwardMovementLerpSpeed);
        totalRotationToApply = rotationLerpSpeed == 0 ? rotationToApply
            : Maths.Lerp(totalRotationToApply, rotationToApply, Time.Delta * rotationLerpSpeed);
        if (!mainObjectOnWater) return;
        mainObjectOnWater.updateExternalForces(totalForceToApply, true);
        // The smoothed steering runs up to 1 either way and is scaled to degrees by where the boat
        // is.
        mainObjectOnWater.updateExternalRotationForces((anyOnGround ? rollRotationSpeed : airControlRotationAmount) * totalRotationToApply,
            rigUp, externalRotationForcePoint);
    }

    // ---- the driver's buttons

    public override void inputJump()
    {
        // Only notes the wish; the force belongs in the physics step.
        if (obeysDriver && isTurnedOn && vehicleControllerSettings.canJump && anyOnGround) desiredJump = true;
    }

    /// <summary>Letting go counts in the air too.</summary>
    public override void inputHoldOrReleaseBrake(bool holdingButton)
    {
        if (!holdingButton || obeysDriver && isTurnedOn && anyOnGround) braking = holdingButton;
    }

    public void inputIncreaseDensity() => changeDensity(densityChangeAmount, densityClampValues.Y);
    public void inputDecreaseDensity() => changeDensity(-densityChangeAmount, densityClampValues.X);

    void changeDensity(float step, float limit)
    {
        if (!driving || !changeDensityEnabled || !mainObjectOnWater) return;
        // The product is positive while the limit still lies ahead in the direction of the step,
        // for rising and sinking alike. With a limit of 1 and a step of 0.05, 0.9 is stepped up,
        // while 1 or more is set to 1.
        if ((limit - mainObjectOnWater.getDensity()) * step > 0) mainObjectOnWater.addOrRemoveDensity(step);
        else mainObjectOnWater.setNewDensity(limit);
    }

    // ---- switches and questions

    public override void startBrakeVehicleToStopCompletely() => braking = true;
    /// <summary>
    /// Works on the same flag as the brake button, but asks for neither driver nor water.
    /// </summary>
    public override void endBrakeVehicleToStopCompletely() => braking = false;
    public override float getCurrentSpeed() => currentSpeed;
    /// <summary>
    /// Ground means water here, as found in the last physics step.
    /// </summary>
    public override bool isVehicleOnGround() => anyOnGround;
    /// <summary>As on wheels.</summary>
    public override void setNewJumpPower(float newJumpPower) => base.setNewJumpPower(newJumpPower * 100);
}
