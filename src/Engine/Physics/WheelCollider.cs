using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A wheel on a suspension, pointing down from its object on a car's body. It feels for the ground with a ray, so it
/// rolls over small things; the tyre holds until it slips.
/// </summary>
public sealed class WheelCollider : Component
{
    /// <summary>Local: where the wheel sits when the spring is pressed together.</summary>
    public Vector3 Centre;
    public float Radius = 0.4f;
    /// <summary>How far the wheel can hang down from there.</summary>
    public float SuspensionDistance = 0.3f;
    /// <summary>Newtons per metre, and per metre a second.</summary>
    public float Spring = 35000, Damper = 4500;
    public float Mass = 20;
    /// <summary>1 is a good road tyre. What the ground is made of makes no difference.</summary>
    public float ForwardGrip = 1, SidewaysGrip = 1;

    /// <summary>Degrees, positive to the right.</summary>
    public float SteerAngle;
    /// <summary>Newton metres.</summary>
    public float MotorTorque, BrakeTorque;

    /// <summary>Turns a minute, positive forwards.</summary>
    public float Rpm => spin * 60 / MathF.Tau;
    public bool IsGrounded { get; private set; }

    /// <summary>The slip at which a tyre holds best; beyond it slides.</summary>
    const float BestSlip = 0.2f;
    /// <summary>How much of its grip is left when it slides.</summary>
    const float SlidingGrip = 0.8f;

    Body car;
    WheelHit ground;
    float spin, turned, hang;
    float stoodOver, heldBy; // while the car sleeps: the way to the ground and the brake when it fell asleep
    bool isFaulty;

    // while a step is worked out
    Vector3 attack, forward, sideways, groundVelocity;
    float load, grip, forwardImpulse, sidewaysImpulse, sidewaysMost;

    protected internal override void OnEnable()
    {
        hang = SuspensionDistance;
        Solver.Add(this);
    }

    protected internal override void OnDisable()
    {
        Solver.Remove(this);
        HangOn(null);
        spin = 0;
    }

    /// <summary>Where the wheel stands on the ground, with its load and slip.</summary>
    public bool GetGroundHit(out WheelHit hit)
    {
        hit = ground;
        return IsGrounded;
    }

    /// <summary>Where to draw the wheel.</summary>
    public void GetWorldPose(out Vector3 position, out Quaternion rotation)
    {
        position = Transform.TransformPoint(Centre) - Transform.Up * hang;
        rotation = Transform.Rotation * Quaternion.Euler(0, SteerAngle, 0) * Maths.AngleAxis(turned, Vector3.UnitX);
    }

    /// <summary>Joins the car it hangs on, whichever that is now.</summary>
    internal void FindCar()
    {
        var wasFaulty = isFaulty;
        isFaulty = !float.IsFinite(Radius + SuspensionDistance + Spring + Damper + Mass + ForwardGrip + SidewaysGrip + SteerAngle +
            MotorTorque + BrakeTorque);
        if (isFaulty && !wasFaulty) Log.Error($"{Name}: one of the wheel's settings is no number; it carries nothing");
        HangOn(isFaulty ? null : PhysicsNode.BodyOf(Transform));
    }

    void HangOn(Body found)
    {
        if (ReferenceEquals(found, car)) return;
        car?.Wheels.Remove(this);
        car = found;
        car?.Wheels.Add(this);
        IsGrounded = false;
    }

    /// <summary>All wheels of a car together, right before the solver: each feels what the others do.</summary>
    internal static void Drive(Body car, float seconds)
    {
        var wheels = car.Wheels;
        if (car.IsKinematic) return;
        if (!car.Rigid.IsActive)
        {
            // a sleeping car has no contacts that would wake it when its ground goes, so one wheel in each step looks for that
            if (wheels.TrueForAll(static wheel => wheel.IsAtRest) && !wheels[Time.StepCount % wheels.Count].HasLostGround()) return;
            car.WakeUp();
        }
        foreach (var wheel in wheels) wheel.Stand(seconds);
        const int rounds = 10;
        for (var i = 0; i < rounds; i++)
            foreach (var wheel in wheels) wheel.Hold(seconds, 1f / wheels.Count);
        foreach (var wheel in wheels) wheel.Roll(seconds);
    }

    float Reach => (Radius + SuspensionDistance) * Transform.WorldScale.Y;

    /// <summary>Looks for the ground. What the wheel's layer passes through is none, and the ray goes on below it.</summary>
    bool Feel(out RaycastHit hit)
    {
        var (from, down, way) = (Transform.TransformPoint(Centre), -Transform.Up, 0f);
        while (Queries.Ray(from + down * way, down, Reach - way, -1, false, out hit, car))
        {
            hit.Distance += way;
            if (!hit.Collider.PassesThrough.Has(SceneObject.Layer)) return true;
            way = hit.Distance + 0.001f;
        }
        return false;
    }

    bool IsAtRest => MotorTorque == 0 && BrakeTorque >= heldBy;
    bool HasLostGround() => Feel(out var hit) != IsGrounded || MathF.Abs(hit.Distance - stoodOver) > 0.001f;

    /// <summary>The suspension: finds the ground and carries the car.</summary>
    void Stand(float seconds)
    {
        var up = Transform.Up;
        var scale = Transform.WorldScale.Y;
        var reach = Reach;
        forwardImpulse = sidewaysImpulse = 0;
        IsGrounded = Feel(out var hit);
        stoodOver = hit.Distance;
        heldBy = BrakeTorque;
        if (!IsGrounded)
        {
            hang = SuspensionDistance * scale;
            ground = default;
            return;
        }
        hang = MathF.Max(hit.Distance - Radius * scale, 0);
        var heading = Transform.TransformDirection(Vector3.Transform(Vector3.UnitZ, Quaternion.Euler(0, SteerAngle, 0)));
        forward = Maths.ProjectOnPlane(heading, hit.Normal).Normalized;
        sideways = Vector3.Cross(hit.Normal, forward);
        groundVelocity = hit.Body is { } below ? below.GetPointVelocity(hit.Point) : Vector3.Zero;

        // springs push along the car's up; pressed beyond their end they are much stiffer
        attack = hit.Point;
        var pressed = reach - hit.Distance;
        var beyond = MathF.Max(pressed - SuspensionDistance * scale, 0);
        var rise = MathF.Max(Vector3.Dot(up, hit.Normal), 0.3f);
        var speed = Vector3.Dot(VelocityHere, hit.Normal) / rise; // of the spring, not of a car driving with its nose up
        var damping = Damper + Spring * seconds;
        var push = Spring * (pressed + 10 * beyond) - damping * speed;
        load = MathF.Max(push / (1 + damping * seconds * EaseAlong(up)), 0);
        Push(up * (load * seconds));
        load *= MathF.Max(Vector3.Dot(up, hit.Normal), 0);

        // the tyre's forces attack higher than the ground: cars lean, but keep their wheels down
        attack += up * (Vector3.Dot(car.WorldCentreOfMass - hit.Point, up) * 0.6f);
        var along = Vector3.Dot(VelocityHere, forward);
        var across = Vector3.Dot(VelocityHere, sideways);
        var slip = across / MathF.Max(MathF.Abs(along), 0.3f);
        grip = load * seconds;
        sidewaysMost = grip * SidewaysGrip * Curve(MathF.Abs(slip));
        ground = new()
        {
            Collider = hit.Collider, Point = hit.Point, Normal = hit.Normal, ForwardDirection = forward,
            SidewaysDirection = sideways, Force = load, SidewaysSlip = slip
        };
        if (MathF.Abs(along) < 1) ground.SidewaysSlip *= MathF.Abs(along); // a parked car does not skid
    }

    /// <summary>Grows up to the best slip, then falls to that of sliding rubber.</summary>
    static float Curve(float slip) => slip < BestSlip ? slip / BestSlip : Maths.Lerp(1, SlidingGrip, (slip - BestSlip) / (2 * BestSlip));

    /// <summary>The tyre: holds against sideways motion, drives and brakes, as far as the load allows.</summary>
    void Hold(float seconds, float share)
    {
        if (!IsGrounded) return;

        // forwards: the motor pushes, the brake takes speed until none is left
        var most = grip * ForwardGrip;
        var radius = MathF.Max(Radius, 0.01f);
        var motor = MotorTorque * seconds / radius;
        var brake = BrakeTorque * seconds / radius;
        var along = Vector3.Dot(VelocityHere, forward);
        var stop = forwardImpulse - motor - along / EaseAlong(forward) * share;
        Along(forward, ref forwardImpulse, Math.Clamp(motor + Math.Clamp(stop, -brake, brake), -most, most));

        // sideways it holds as well while it spins or is locked: who plays knows full throttle and full brakes only
        var across = Vector3.Dot(VelocityHere, sideways);
        Along(sideways, ref sidewaysImpulse,
            Math.Clamp(sidewaysImpulse - across / EaseAlong(sideways) * share, -sidewaysMost, sidewaysMost));
    }

    void Along(Vector3 direction, ref float impulse, float wanted)
    {
        Push(direction * (wanted - impulse));
        impulse = wanted;
    }

    /// <summary>The wheel's own spin: that of the road while the tyre holds, else what motor and brake make of it.</summary>
    void Roll(float seconds)
    {
        var inertia = MathF.Max(0.5f * Mass * Radius * Radius, 0.01f);
        var free = spin + (MotorTorque * seconds - forwardImpulse * Radius) / inertia;
        free -= Math.Clamp(free, -BrakeTorque * seconds / inertia, BrakeTorque * seconds / inertia);
        if (IsGrounded)
        {
            var speed = Vector3.Dot(VelocityHere, forward);
            var road = speed / MathF.Max(Radius, 0.01f);
            var most = grip * ForwardGrip;
            var holds = MathF.Abs(forwardImpulse) < most * 0.999f;
            // a wheel that pushes the car forwards is never slower than the road, one that brakes it never faster
            spin = holds ? road : forwardImpulse > 0 ? MathF.Max(free, road) : MathF.Min(free, road);
            ground.ForwardSlip = holds
                ? BestSlip * forwardImpulse / MathF.Max(most, 1e-6f)
                : Math.Clamp((spin - road) * Radius / MathF.Max(MathF.Abs(speed), 1), -10, 10);
        }
        else
        {
            spin = free;
        }
        turned = Maths.Repeat(turned + spin * seconds * Maths.Rad2Deg, 360);
    }

    // ---- the car at the point of attack

    Vector3 Arm => attack - car.Rigid.Position.ToEngine();
    Vector3 VelocityHere => car.Velocity + Vector3.Cross(car.AngularVelocity, Arm) - groundVelocity;

    /// <summary>The velocity that an impulse of 1 gives the point along a direction.</summary>
    float EaseAlong(Vector3 direction)
    {
        var turn = Vector3.Cross(Arm, direction);
        return 1 / car.Mass + Vector3.Dot(JVector.Transform(turn.ToSolver(), car.Rigid.Data.InverseInertiaWorld).ToEngine(), turn);
    }

    void Push(Vector3 impulse)
    {
        ref var state = ref car.Rigid.Data;
        state.Velocity += (impulse / car.Mass).ToSolver();
        state.AngularVelocity += JVector.Transform(Vector3.Cross(Arm, impulse).ToSolver(), state.InverseInertiaWorld);
    }
}

/// <summary>A wheel on the ground. Slip is 0 when it rolls, around 0.2 when the tyre holds best, beyond that it slides.</summary>
public struct WheelHit
{
    public Collider Collider;
    public Vector3 Point, Normal, ForwardDirection, SidewaysDirection;
    /// <summary>The load in newtons.</summary>
    public float Force;
    /// <summary>Positive when the wheel turns faster than the road, negative when it brakes.</summary>
    public float ForwardSlip;
    /// <summary>Positive when it slides to its right.</summary>
    public float SidewaysSlip;
}
