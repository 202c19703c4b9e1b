/*
 * Turns the ground below the engines into lift, and the throttle into thrust. In a physics step
 * hover goes first: lift pushes at each lifting engine, while a main engine only gets a call to
 * level. Then drive adds up thrustOf over the main engines, unless the vehicle brakes. feelGround
 * comes last, even when nothing pushes, and leaves anyOnGround and fresh hits behind. showEngines
 * reads those hits and each engine's maxEnginePower for turbines and dust.
 */
namespace Zelmar;

/// <summary>The engines: some lift, each like a damped spring on the ground below it, and the main ones drive.</summary>
public abstract partial class hoverVehicleController
{
    public abstract class hoverEngine
    {
        public string Name = "";
        /// <summary>It pushes here, along this up.</summary>
        public Transform engineTransform;
        /// <summary>The dust that it raises.</summary>
        public ParticleSystem ParticleSystem;
        public float maxEmission = 250;
        public float dustHeight = 0.1f;

        /// <summary>From this height on it pushes no more.</summary>
        public float maxHeight = 2;
        /// <summary>On the ground.</summary>
        public float engineForce = 4000;
        public float damping = 150;
        public float Exponent = 2;
        /// <summary>Degrees by which it turns to push against the pull.</summary>
        public float maxEngineAngle = 10;
        /// <summary>It drives, and lifts nothing.</summary>
        public bool mainEngine;

        public Transform turbine;
        public float minRPM = 100, maxRPM = 150;

        // ---- state

        public RaycastHit hit;
        /// <summary>How hard it pushes, 0 to 1.</summary>
        public float maxEnginePower;
    }

    protected abstract IReadOnlyList<hoverEngine> engines { get; }

    /// <summary>
    /// One revolution a minute is 6 degrees a second, hence the factor for the turbines. An engine
    /// with no ground below it leaves its dust where it last was.
    /// </summary>
    void showEngines()
    {
        maxEnginePower = 0;
        for (var i = 0; i < engines.Count; i++)
        {
            var engine = engines[i];
            maxEnginePower = MathF.Max(maxEnginePower, engine.maxEnginePower);
            if (engine.turbine)
                engine.turbine.Rotate(Vector3.Up, Maths.Lerp(engine.minRPM, engine.maxRPM, engine.maxEnginePower) * Time.Delta * 6);
            if (!engine.ParticleSystem) continue;
            var (dust, ground) = (engine.ParticleSystem, engine.hit);
            dust.Rate = engine.maxEmission * engine.maxEnginePower;
            if (ground.Collider) dust.Transform.SetPositionAndRotation(ground.Point + ground.Normal * engine.dustHeight,
                Maths.LookRotation(ground.Normal));
        }
    }

    // ---- lift

    protected virtual void hover(hoverTuning now)
    {
        var up = currentNormal.Normalized;
        for (var i = 0; i < engines.Count; i++)
            if (engines[i].mainEngine) level(up);
            else lift(engines[i], up, now.layer);
    }

    /// <summary>What each main engine does for its balance.</summary>
    protected virtual void level(Vector3 up) { }

    void lift(hoverEngine engine, Vector3 up, LayerMask layer)
    {
        var at = engine.engineTransform;
        var direction = Maths.RotateTowards(at.Up, up, engine.maxEngineAngle);
        engine.maxEnginePower = 0;
        if (!Physics.Raycast(at.Position, -direction, out engine.hit, engine.maxHeight, layer, hitTriggers: false)) return;

        // 1 on the ground and 0 at maxHeight: at 0.5 of 2 metres, 0.75 squared is 0.56, which
        // makes 2250 of a force of 4000.
        engine.maxEnginePower = MathF.Pow((engine.maxHeight - engine.hit.Distance) / engine.maxHeight, engine.Exponent);
        // Negative while the engine sinks, so the damping then adds to the push. The damping
        // factor itself grows with the speed, up to a cap at which all engines together can just
        // stop the body's mass in one step.
        var speed = Vector3.Dot(direction, mainRigidbody.GetPointVelocity(at.Position));
        // a hard landing must not throw it back up
        var damping = MathF.Min(MathF.Abs(speed) * engine.damping, mainRigidbody.Mass / (engines.Count * Time.Delta));
        mainRigidbody.AddForceAtPosition(direction * (engine.maxEnginePower * engine.engineForce - speed * damping), at.Position);
    }

    void feelGround(LayerMask layer)
    {
        anyOnGround = false;
        for (var i = 0; i < engines.Count; i++)
        {
            var engine = engines[i];
            // The |= does not stop at the first hit, so each engine gets a fresh one. The rays go
            // straight down from the engine, without the turn that lift gives them.
            anyOnGround |= Physics.Raycast(engine.engineTransform.Position, -engine.engineTransform.Up, out engine.hit, engine.maxHeight,
                layer,
                hitTriggers: false);
        }
    }

    // ---- thrust

    void drive(hoverTuning now)
    {
        var (ahead, automatic) = (Vector3.Dot(mainRigidbody.Velocity, Transform.Forward), motorInput == 0 &&
            now.autoBrakingDeceleration > 0);
        var thrust = 0f;
        for (var i = 0; i < engines.Count; i++)
            if (engines[i].mainEngine) thrust += thrustOf(engines[i], ahead, automatic, now);

        // braking by itself ends at a standstill
        var most = automatic ? MathF.Abs(ahead) / Time.Delta : float.PositiveInfinity;
        // Braking by itself from 0.1 metres a second, with steps of 0.02 seconds, the limit is 5,
        // which ends the motion but cannot reverse it.
        mainRigidbody.AddForce(Transform.Forward * Maths.Clamp(thrust * boostInput, -most, most), ForceMode.Acceleration);
    }

    float thrustOf(hoverEngine engine, float ahead, bool automatic, hoverTuning now)
    {
        var grounded = Physics.Raycast(engine.engineTransform.Position, -Transform.Up, out engine.hit, engine.maxHeight, now.layer,
            hitTriggers: false);
        var turnsBack = ahead * motorInput < 0;
        // Only thrust that would add to the speed is cut: at 30 ahead, a throttle of -1 still
        // brakes.
        if (MathF.Abs(ahead) >= now.maxSpeed && !turnsBack) return 0;

        var throttle = automatic ? -Maths.Sign(ahead) * Maths.Divide(now.autoBrakingDeceleration, now.maxBrakingDeceleration) : motorInput;
        var strength = turnsBack ? now.maxBrakingDeceleration : throttle > 0 ? now.maxForwardAcceleration : now.maxReverseAcceleration;
        var share = now.accelerationCurve?.Evaluate(Maths.Divide(ahead * Maths.Sign(motorInput), now.maxSpeed)) ?? 1;
        // With one main engine on level ground, the second term gives back what drag takes along
        // the forward axis, so the acceleration stays as set.
        var thrust = throttle * share * strength + ahead * (now.drag.Z + mainRigidbody.Drag);
        if (now.steepestClimb < 90 && !automatic) thrust /= strain(throttle, now);
        return thrust * (grounded ? 1 : now.inAirMovementMultiplier);
    }

    /// <summary>
    /// A divisor for the thrust, 1 unless the throttle drives it upwards more steeply than
    /// steepestClimb, measured against currentNormal and not the horizon. At 60 degrees, with a
    /// limit of 45 and a reduction of 10, it is 15 / 45 * 10 + 1 = 4.3. The caller keeps out limits
    /// from 90 on, where the divisor below is no longer positive.
    /// </summary>
    float strain(float throttle, hoverTuning now)
    {
        var climb = Vector3.Dot(currentNormal.Normalized, Transform.Forward);
        var steepness = degreesAbove(Transform.Forward * Maths.Sign(climb), currentNormal.Normalized);
        return throttle * climb <= 0 || steepness <= now.steepestClimb ? 1
            : (steepness - now.steepestClimb) / (90 - now.steepestClimb) * now.climbReduction + 1;
    }
}
