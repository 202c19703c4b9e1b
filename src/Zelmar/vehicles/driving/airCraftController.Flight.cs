/*
 * Turns the pilot's axes into motion, once a physics step. vehicleFixedUpdate measures the speed,
 * looks for ground while someone drives, and calls fly as long as enginesOn is set. fly copies the
 * axes into the pitch, yaw and roll inputs and then picks one of two models by realisticMovements:
 * one sets the velocity outright, the other adds thrust, lift and torque and leaves the rest to
 * physics. The aeroplane model depends on its order: attitude first, then levelling, then forward
 * speed, then the alignment that yields m_AeroFactor for lift and steering.
 */
namespace Zelmar;

/// <summary>The two ways to fly: like an aeroplane, or like a dart that goes where it points.</summary>
public partial class airCraftController
{
    // ---- straight along the nose

    /// <summary>Metres a second that the velocity may change in a second.</summary>
    public float accelerationSpeed;
    public airCraftNonRealisticSettings nonRealisticSettings = new();

    public class airCraftNonRealisticSettings
    {
        /// <summary>
        /// maxForwardSpeed also scales the exhaust flames, and does so in aeroplane flight too.
        /// </summary>
        public float maxForwardSpeed = 50, maxBoostSpeed = 200, brakeSpeed;
        /// <summary>
        /// A rate of easing, not metres a second: the share of the gap to the wanted speed that
        /// closes in a second.
        /// </summary>
        public float boostAccelerationSpeed = 20;
        public float pitchForce = 4, yawForce = 4, rollForce = 2;
        /// <summary>
        /// Read once, in OnStart; later changes have no effect on the body.
        /// </summary>
        public float initialDrag, initialAngularDrag;
    }

    // ---- like an aeroplane

    public airCraftRealisticSettings realisticSettings = new();
    /// <summary>Metres a second, each second, at full throttle.</summary>
    public float maxEnginePower = 40;
    /// <summary>
    /// Share of the throttle gained or lost in a second. At 0.3, idle to full takes about 3.3
    /// seconds.
    /// </summary>
    public float throttleChangeSpeed = 0.3f;
    public float boostMultiplier, boostAccelerationSpeed;
    public float liftAmount = 0.002f;
    /// <summary>
    /// Lift fades evenly from standstill and is gone at this speed, in metres a second.
    /// </summary>
    public float stopLiftAtSpeed = 300;
    public float pitchForce = 0.75f, yawForce = 0.75f, rollForce = 0.75f;
    /// <summary>How much a bank turns it, and how much it pulls up meanwhile.</summary>
    public float bankedTurnForce = 0.5f, bankedTurnPitch = 0.5f;
    /// <summary>How eagerly it levels itself.</summary>
    public float bankedRollForce = 0.1f, bankedPitchForce = 0.1f;
    /// <summary>How fast nose and flight come together.</summary>
    public float aeroDynamicForce = 0.02f;
    public float brakesForce = 20;
    public float dragIncreaseFactor = 0.001f;

    public class airCraftRealisticSettings
    {
        public float initialDrag, initialAngularDrag;
    }

    // ---- state

    public Vector3 airCraftVelocity;
    public float currentVelocity;
    /// <summary>0 to 1.</summary>
    public float Throttle;
    public float ThrottleInput;
    public float ForwardSpeed, EnginePower, currentBoost;
    /// <summary>In radians.</summary>
    public float RollAngle, PitchAngle;
    /// <summary>
    /// m_AeroFactor is 1 when the craft flies where its nose points and 0 when it slides sideways;
    /// lift and steering are multiplied by it.
    /// </summary>
    float m_AeroFactor, m_BankedTurnAmount;

    public override void vehicleFixedUpdate()
    {
        currentSpeed = mainRigidbody.Velocity.Length();
        if (driving)
        {
            lookForGround();
            if (enginesOn) fly();
        }
        // Outside the driving test, so the flames of an abandoned craft still follow its speed.
        if (currentSpeed > 0) updateExhaustSpeeds();
    }

    void fly()
    {
        // A sleeping body would not be simulated.
        mainRigidbody.WakeUp();
        (pitchInput, yawInput) = (verticalAxis, horizontalAxis);
        if (settings.canRoll)
            rollInput = Maths.Lerp(rollInput, rollDirection,
                Time.Delta * (realisticMovements ? rollForce : nonRealisticSettings.rollForce));
        if (realisticMovements) flyLikeAnAeroplane();
        else flyAlongNose();
    }

    void flyAlongNose()
    {
        var tuning = nonRealisticSettings;
        // Starts from the measured speed, so a collision that slowed the craft is felt here. With
        // a step of 0.02 s and a rate of 20 the factor is 0.4: from 30 towards 50 gives 38. Boost
        // wins over the brake.
        currentVelocity = currentSpeed;
        if (vehicleControllerSettings.canUseBoost)
            currentVelocity = Maths.Lerp(currentVelocity, usingBoost ? tuning.maxBoostSpeed : braking ? tuning.brakeSpeed
                : tuning.maxForwardSpeed,
                tuning.boostAccelerationSpeed * Time.Delta);

        var torque = new Vector3(pitchInput * tuning.pitchForce, yawInput * tuning.yawForce, rollInput * tuning.rollForce);
        // Scaled by the step and by mass squared, unlike the torque in flyLikeAnAeroplane, so
        // force values cannot be carried from one model to the other.
        mainRigidbody.AddRelativeTorque(torque * (Time.Delta * mainRigidbody.Mass * mainRigidbody.Mass));
        airCraftVelocity = Maths.MoveTowards(airCraftVelocity, Transform.Forward * currentVelocity, accelerationSpeed * Time.Delta);
        // Overwrites what gravity and collisions did to the velocity since the last step.
        // airCraftVelocity carries over between steps, so beginFlight has to seed it.
        mainRigidbody.Velocity = airCraftVelocity;
        // Here it feeds the engine sound and drives nothing: at 200 m/s it nears 20, half of a
        // maxEnginePower of 40.
        EnginePower = Maths.Lerp(EnginePower, currentSpeed / 10, 5 * Time.Delta);
    }

    void flyLikeAnAeroplane()
    {
        var body = mainRigidbody;
        if (vehicleControllerSettings.canUseBoost)
            currentBoost = Maths.Lerp(currentBoost, usingBoost ? boostMultiplier : 0, boostAccelerationSpeed * Time.Delta);
        // The throttle opens by itself; braking is what closes it.
        ThrottleInput = braking ? -1 : 1;
        measureAttitude();
        levelOff();

        // Flying backwards counts as 0, which takes away lift and steering.
        ForwardSpeed = MathF.Max(0, Transform.InverseTransformDirection(body.Velocity).Z);
        Throttle = Maths.Clamp01(Throttle + ThrottleInput * Time.Delta * throttleChangeSpeed);
        // Boost comes on top, so the power can exceed maxEnginePower.
        EnginePower = Throttle * maxEnginePower + currentBoost;
        body.Drag = (body.Velocity.Length() * dragIncreaseFactor + originalDrag) * (braking ? brakesForce : 1);
        body.AngularDrag = originalAngularDrag + ForwardSpeed / (body.Mass / 10);
        // Without velocity there is no heading to compare. m_AeroFactor then keeps its old value,
        // which does not show because ForwardSpeed is 0 as well.
        if (body.Velocity != Vector3.Zero) alignWithFlight();

        var lift = Vector3.Cross(body.Velocity, Transform.Right).Normalized;
        var fading = 1 - Maths.Clamp01(ForwardSpeed / stopLiftAtSpeed);
        // Multiplied by mass, so heavy and light craft accelerate alike. At 100 m/s with the
        // default settings and a factor of 1, lift is 100 * 100 * 0.002 * 2/3, about 13.3 m/s each
        // second.
        body.AddForce((Transform.Forward * EnginePower +
            lift * (ForwardSpeed * ForwardSpeed * liftAmount * fading * m_AeroFactor)) * body.Mass);
        var torque = Transform.Right * (pitchInput * pitchForce) + Transform.Up * (yawInput * yawForce) +
            Transform.Forward * (rollInput * rollForce) + Transform.Up * (m_BankedTurnAmount * bankedTurnForce);
        body.AddTorque(torque * (m_AeroFactor * ForwardSpeed * body.Mass));
    }

    void measureAttitude()
    {
        var level = Transform.Forward with { Y = 0 };
        // With the nose straight up or down nothing is left of the flattened forward, and the last
        // angles stand.
        if (level != Vector3.Zero)
        {
            level = level.Normalized;
            var ahead = Transform.InverseTransformDirection(level);
            // Negative with the nose above the horizon, since the horizon then lies below it in
            // the craft's own space.
            PitchAngle = MathF.Atan2(ahead.Y, ahead.Z);
            var aside = Transform.InverseTransformDirection(Vector3.Cross(Vector3.Up, level));
            // Positive with the right wing down. At 30 degrees its sine, the banked turn, is 0.5
            // and yaws the craft to the right.
            RollAngle = MathF.Atan2(aside.Y, aside.X);
        }
        m_BankedTurnAmount = MathF.Sin(RollAngle);
    }

    void levelOff()
    {
        // Tests the button, not rollInput, which is still easing back after the button is let go.
        if (rollDirection == 0) rollInput = RollAngle * bankedRollForce;
        // Negative input lifts the nose. A 30 degree bank adds 0.5 * 0.5 * 0.5 = 0.125 of pull,
        // whichever side it leans to.
        if (pitchInput == 0)
            pitchInput = -PitchAngle * bankedPitchForce - MathF.Abs(m_BankedTurnAmount * m_BankedTurnAmount * bankedTurnPitch);
    }

    void alignWithFlight()
    {
        var (body, heading) = (mainRigidbody, mainRigidbody.Velocity.Normalized);
        m_AeroFactor = Vector3.Dot(Transform.Forward, heading);
        // Squaring makes it drop faster: 60 degrees off the nose gives 0.25 instead of 0.5.
        m_AeroFactor *= m_AeroFactor;
        body.Velocity = Maths.Lerp(body.Velocity, Transform.Forward * ForwardSpeed,
            ForwardSpeed * m_AeroFactor * aeroDynamicForce * Time.Delta);
        // The two meet halfway: the line before bends the flight towards the nose, this one turns
        // the nose towards the flight.
        body.Rotation = Maths.Slerp(body.Rotation, Maths.LookRotation(body.Velocity, Transform.Up), aeroDynamicForce * Time.Delta);
    }

    void stopSteering()
    {
        // fly no longer refreshes the inputs once the engines are off, and moveSticks would go on
        // tilting the left stick by a leftover rollInput.
        pitchInput = yawInput = rollInput = currentVelocity = 0;
        airCraftVelocity = Vector3.Zero;
    }
}
