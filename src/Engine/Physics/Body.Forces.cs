using Jitter2.LinearMath;

namespace Engine;

public sealed partial class Body
{
    /// <summary>What has been pushed since the last step.</summary>
    struct Pushes
    {
        /// <summary>Works while the step lasts, or at once.</summary>
        public Vector3 Force, Impulse, Torque, AngularImpulse;
        /// <summary>The same without regard to the mass.</summary>
        public Vector3 Acceleration, Change, AngularAcceleration, AngularChange;
        public bool Any;
    }

    Pushes forces;

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force)
    {
        if (!Accept(force, "force") || Rigid is null || isKinematic || force == Vector3.Zero) return;
        forces.Any = true;
        switch (mode)
        {
            case ForceMode.Force: forces.Force += force; break;
            case ForceMode.Acceleration: forces.Acceleration += force; break;
            case ForceMode.Impulse: forces.Impulse += force; break;
            case ForceMode.VelocityChange: forces.Change += force; break;
        }
    }

    public void AddRelativeForce(Vector3 force, ForceMode mode = ForceMode.Force) => AddForce(Transform.TransformDirection(force), mode);

    /// <summary>Pushes at a point in the world, which also turns the body.</summary>
    public void AddForceAtPosition(Vector3 force, Vector3 position, ForceMode mode = ForceMode.Force)
    {
        if (!Accept(position, "point of attack")) return;
        AddForce(force, mode);
        var turning = Vector3.Cross(position - WorldCentreOfMass, force);
        // a push that ignores the mass turns the body as the force would that gives the same acceleration
        switch (mode)
        {
            case ForceMode.Acceleration: AddTorque(turning * mass); break;
            case ForceMode.VelocityChange: AddTorque(turning * mass, ForceMode.Impulse); break;
            default: AddTorque(turning, mode); break;
        }
    }

    /// <summary>Turns about the world's axes.</summary>
    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Force)
    {
        if (!Accept(torque, "torque") || Rigid is null || isKinematic || torque == Vector3.Zero) return;
        forces.Any = true;
        switch (mode)
        {
            case ForceMode.Force: forces.Torque += torque; break;
            case ForceMode.Acceleration: forces.AngularAcceleration += torque; break;
            case ForceMode.Impulse: forces.AngularImpulse += torque; break;
            case ForceMode.VelocityChange: forces.AngularChange += torque; break;
        }
    }

    public void AddRelativeTorque(Vector3 torque, ForceMode mode = ForceMode.Force) =>
        AddTorque(Transform.TransformDirection(torque), mode);

    /// <summary>
    /// Weaker with distance, none beyond the radius (0: everywhere alike). The upward part lifts the blast's centre below the body.
    /// </summary>
    public void AddExplosionForce(float force, Vector3 centre, float radius, float upwards = 0, ForceMode mode = ForceMode.Force)
    {
        if (Rigid is null || isKinematic || !Accept(centre, "centre of a blast")) return;
        var hit = NearestPoint(centre);
        var distance = Vector3.Distance(hit, centre);
        if (radius > 0 && distance > radius) return;
        var away = hit - (centre - new Vector3(0, upwards, 0));
        if (away.LengthSquared() < 1e-8f) away = WorldCentreOfMass - centre;
        if (away.LengthSquared() < 1e-8f) away = Vector3.UnitY;
        var strength = radius > 0 ? force * (1 - distance / radius) : force;
        AddForceAtPosition(Vector3.Normalize(away) * strength, hit, mode);
    }

    Vector3 NearestPoint(Vector3 to)
    {
        Solver.Flush();
        var best = WorldCentreOfMass;
        var distance = float.MaxValue;
        foreach (var collider in Colliders)
        {
            if (collider.IsTrigger) continue;
            var point = Queries.ClosestPoint(collider, to);
            if (Vector3.DistanceSquared(point, to) >= distance) continue;
            distance = Vector3.DistanceSquared(point, to);
            best = point;
        }
        return best;
    }

    /// <summary>Right before the solver: all velocities have been written, now the pushes come on top.</summary>
    internal void BeforeStep(float seconds)
    {
        if (isKinematic)
        {
            if (aim is { } target) Approach(target.Position, target.Rotation, seconds);
            return;
        }
        if (!Rigid.IsActive)
        {
            if (!forces.Any) return;
            Rigid.SetActivationState(true);
        }

        ref var state = ref Rigid.Data;
        var velocity = state.Velocity.ToEngine();
        var spin = state.AngularVelocity.ToEngine();
        if (useGravity) velocity += Physics.Gravity * seconds;
        if (forces.Any)
        {
            velocity += (forces.Force * seconds + forces.Impulse) / mass + forces.Acceleration * seconds + forces.Change;
            var turning = JVector.Transform((forces.Torque * seconds + forces.AngularImpulse).ToSolver(), state.InverseInertiaWorld);
            spin += turning.ToEngine() + forces.AngularAcceleration * seconds + forces.AngularChange;
            forces = default;
        }
        velocity *= MathF.Max(0, 1 - drag * seconds);
        spin *= MathF.Max(0, 1 - angularDrag * seconds);
        if (Rigid.Contacts.Count > 0) spin = Slow(spin, 0.5f, 0.1f, seconds); // nothing rolls forever
        spin = Maths.ClampLength(spin, maxAngularVelocity);
        if (constraints != Freeze.None)
        {
            velocity *= Free(Freeze.PositionX, Freeze.PositionY, Freeze.PositionZ);
            spin *= Free(Freeze.RotationX, Freeze.RotationY, Freeze.RotationZ);
        }
        state.Velocity = velocity.ToSolver();
        state.AngularVelocity = spin.ToSolver();

        // What covers more than half its own thickness in a step could be through a wall before it is noticed. Looking ahead
        // is dear, so those who ask for it get it only when they are fast enough to sink in.
        var sweep = velocity.Length() * seconds > thinnest * (collisionDetection == CollisionDetection.Discrete ? 0.5f : 0.35f);
        if (sweep != Rigid.EnableCcd) Rigid.EnableCcd = sweep;
    }

    /// <summary>The velocity with which it went into the last step.</summary>
    internal Vector3 StepSpeed;
    /// <summary>Awake and moved by physics.</summary>
    internal bool IsMoving => Rigid is not null && !isKinematic && Rigid.IsActive;
    /// <summary>How easily it turns; 0 when nothing can turn it.</summary>
    internal float Ease => isKinematic ? 0 : Rigid.Data.InverseInertiaWorld.Trace() / 3;

    /// <summary>Takes off a part that is always the same and one that grows with the speed, both per second.</summary>
    internal static Vector3 Slow(Vector3 speed, float steady, float growing, float seconds)
    {
        var length = speed.Length();
        var less = (steady + growing * length) * seconds;
        return length <= less ? Vector3.Zero : speed * (1 - less / length);
    }

    Vector3 Free(Freeze x, Freeze y, Freeze z) => new(
        (constraints & x) == 0 ? 1 : 0, (constraints & y) == 0 ? 1 : 0, (constraints & z) == 0 ? 1 : 0);

    /// <summary>The speed that brings a kinematic body there in one step.</summary>
    void Approach(Vector3 position, Quaternion rotation, float seconds)
    {
        var way = position + Vector3.Transform(Centre, rotation) - Rigid.Position.ToEngine();
        Rigid.Velocity = (way / seconds).ToSolver();
        var turn = rotation * Quaternion.Conjugate(Rigid.Orientation.ToEngine());
        if (turn.W < 0) turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        var sine = axis.Length();
        Rigid.AngularVelocity = sine < 1e-7f ? JVector.Zero : (axis / sine * (2 * MathF.Atan2(sine, turn.W) / seconds)).ToSolver();
    }

    internal void AfterStep(float seconds)
    {
        if (isKinematic)
        {
            if (aim is not { } target) return;
            aim = null;
            Rigid.Velocity = Rigid.AngularVelocity = JVector.Zero;
            Rigid.Position = (target.Position + Vector3.Transform(Centre, target.Rotation)).ToSolver();
            Rigid.Orientation = target.Rotation.ToSolver();
        }
        else if (!Rigid.IsActive)
        {
            // the solver has put the body to sleep, perhaps right after a push, or before the ground could answer this step's gravity: if
            // it is still fast, it wakes up
            var (spin, speed) = Rigid.DeactivationThreshold;
            if (Rigid.Data.Velocity.Length() > speed + Physics.Gravity.Length() * seconds || Rigid.Data.AngularVelocity.Length() > spin)
                Rigid.SetActivationState(true);
            else Rigid.Data.Velocity = Rigid.Data.AngularVelocity = JVector.Zero;
            return;
        }
        else
        {
            Rigid.Data.AngularVelocity = Maths.ClampLength(Rigid.Data.AngularVelocity.ToEngine(), maxAngularVelocity).ToSolver();
        }
        WriteTransform();
        Stir();
    }
}
