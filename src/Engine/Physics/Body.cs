using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// Makes an object and the colliders below it move by physics. Forces are collected and act at the next step,
/// after all velocities written before it.
/// </summary>
public sealed partial class Body : Component
{
    [SceneData] float mass = 1, drag, angularDrag = 0.05f, maxAngularVelocity = 7;
    [SceneData] bool useGravity = true, isKinematic;
    [SceneData] Freeze constraints;
    [SceneData] CollisionDetection collisionDetection;
    [SceneData] Vector3 centreOfMass;
    [SceneData] bool ownCentreOfMass;

    /// <summary>The solver's body while this one is in the world.</summary>
    internal RigidBody Rigid { get; private set; }
    internal readonly List<Collider> Colliders = new(1);
    internal readonly List<WheelCollider> Wheels = new(0);
    /// <summary>The centre of mass in the frame of the transform, without its scale: the solver's body stands there.</summary>
    internal Vector3 Centre { get; private set; }

    PhysicsNode node;
    Vector3 seenPosition;
    Quaternion seenRotation;
    bool reweigh;
    float thinnest;
    bool putBack;
    List<Body> joined;

    public float Mass
    {
        get => mass;
        set
        {
            if (!(value > 0) || !float.IsFinite(value))
            {
                Log.Error($"{Name}: the mass of a body cannot be {value}");
                return;
            }
            if (mass == value) return;
            mass = value;
            Reweigh();
        }
    }

    /// <summary>How much of its speed a body loses in a second, as long as that is little.</summary>
    public float Drag { get => drag; set => Take(ref drag, value, "drag"); }
    public float AngularDrag { get => angularDrag; set => Take(ref angularDrag, value, "angular drag"); }
    /// <summary>Radians per second.</summary>
    public float MaxAngularVelocity { get => maxAngularVelocity; set => Take(ref maxAngularVelocity, value, "greatest angular velocity"); }

    public bool UseGravity
    {
        get => useGravity;
        set
        {
            if (useGravity == value) return;
            useGravity = value;
            WakeUp();
        }
    }

    /// <summary>Moved by writing its transform only. Made dynamic again, it starts at rest.</summary>
    public bool IsKinematic
    {
        get => isKinematic;
        set
        {
            if (isKinematic == value) return;
            isKinematic = value;
            if (Rigid is null) return;
            Solver.Flush();
            forces = default;
            Rigid.Velocity = Rigid.AngularVelocity = JVector.Zero;
            Solver.Loosen(this);
            Rigid.MotionType = value ? MotionType.Kinematic : MotionType.Dynamic;
            aim = null;
            for (var i = 0; i < Colliders.Count; i++) Colliders[i].Rejoin();
            PhysicsNode.QueueBelow(Transform); // meshes have another shape on a body that moves by itself
        }
    }

    public Freeze Constraints
    {
        get => constraints;
        set
        {
            if (constraints == value) return;
            constraints = value;
            if (Rigid is not null) Rigid.AllowedMotion = Allowed;
        }
    }

    public bool FreezeRotation
    {
        get => (constraints & Freeze.Rotation) == Freeze.Rotation;
        set => Constraints = value ? constraints | Freeze.Rotation : constraints & ~Freeze.Rotation;
    }

    /// <summary>The solver's freedoms lie one bit below our locks.</summary>
    MotionAxes Allowed => MotionAxes.All & ~(MotionAxes)((int)constraints >> 1);

    public CollisionDetection CollisionDetection
    {
        get => collisionDetection;
        set
        {
            collisionDetection = value;
            if (Rigid is not null) Rigid.EnableCcd = value != CollisionDetection.Discrete;
        }
    }

    void Take(ref float field, float value, string what)
    {
        if (value >= 0) field = value;
        else Log.Error($"{Name}: the {what} of a body cannot be {value}");
    }

    bool Accept(Vector3 value, string what)
    {
        if (SolverTypes.IsFinite(value)) return true;
        Log.Error($"{Name}: the {what} of a body cannot be {value}");
        return false;
    }

    bool Accept(Quaternion rotation)
    {
        if (float.IsFinite(rotation.LengthSquared())) return true;
        Log.Error($"{Name}: the rotation of a body cannot be {rotation}");
        return false;
    }

    // ---- where it is and how it moves

    // written while the body is not in the world: it enters with them
    Vector3 firstVelocity, firstAngularVelocity;

    /// <summary>
    /// Without the pushes that still wait for the next step. So it can be read, changed and written back, and they
    /// come on top once, not twice.
    /// </summary>
    public Vector3 Velocity
    {
        get => Rigid is null ? firstVelocity : Rigid.Velocity.ToEngine();
        set
        {
            if (!Accept(value, "velocity") || isKinematic) return;
            if (Rigid is null) firstVelocity = value;
            else Rigid.Velocity = value.ToSolver();
        }
    }

    /// <summary>Radians per second about the world's axes.</summary>
    public Vector3 AngularVelocity
    {
        get => Rigid is null ? firstAngularVelocity : Rigid.AngularVelocity.ToEngine();
        set
        {
            if (!Accept(value, "angular velocity") || isKinematic) return;
            if (Rigid is null) firstAngularVelocity = value;
            else Rigid.AngularVelocity = value.ToSolver();
        }
    }

    public Vector3 Position
    {
        get => Transform.Position;
        set
        {
            if (Accept(value, "position")) Transform.Position = value;
        }
    }

    public Quaternion Rotation
    {
        get => Transform.Rotation;
        set
        {
            if (Accept(value)) Transform.Rotation = value;
        }
    }

    /// <summary>In the frame of the transform. Follows from the colliders until it is written.</summary>
    public Vector3 CentreOfMass
    {
        get
        {
            if (ownCentreOfMass) return centreOfMass;
            Solver.Flush();
            return Centre;
        }
        set
        {
            if (!Accept(value, "centre of mass") || ownCentreOfMass && centreOfMass == value) return;
            ownCentreOfMass = true;
            centreOfMass = value;
            Reweigh();
        }
    }

    public Vector3 WorldCentreOfMass => Transform.Position + Transform.TransformDirection(CentreOfMass);

    /// <summary>The velocity of a point of the body, in the world.</summary>
    public Vector3 GetPointVelocity(Vector3 worldPoint) =>
        Velocity + Vector3.Cross(AngularVelocity, worldPoint - WorldCentreOfMass);

    /// <summary>A kinematic body goes there during the next step and pushes what is in its way; any other is there at once.</summary>
    public void MovePosition(Vector3 position)
    {
        if (!Accept(position, "position")) return;
        if (Rigid is null || !isKinematic) Transform.Position = position;
        else aim = (position, aim?.Rotation ?? Transform.Rotation);
    }

    /// <summary>The same for the rotation.</summary>
    public void MoveRotation(Quaternion rotation)
    {
        if (!Accept(rotation)) return;
        if (Rigid is null || !isKinematic) Transform.Rotation = rotation;
        else if (rotation.LengthSquared() > 0) aim = (aim?.Position ?? Transform.Position, Quaternion.Normalize(rotation));
    }

    (Vector3 Position, Quaternion Rotation)? aim;

    public void Sleep()
    {
        if (Rigid is null) return;
        forces = default;
        Rigid.Velocity = Rigid.AngularVelocity = JVector.Zero;
        Rigid.SetActivationState(false);
    }

    public void WakeUp()
    {
        if (Rigid is not null && !isKinematic) Rigid.SetActivationState(true);
    }

    // ---- life

    protected internal override void OnEnable()
    {
        node = PhysicsNode.Of(Transform);
        if (node.Body is not null)
        {
            Log.Error($"{Name}: has two bodies; only the first one moves it");
            return;
        }
        node.Body = this;
        Rigid = Solver.World.CreateRigidBody();
        Rigid.Tag = this;
        Rigid.AffectedByGravity = false; // gravity, drag and forces are added here, at their time
        Rigid.Damping = (0, 0);
        Rigid.MotionType = isKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        Rigid.AllowedMotion = Allowed;
        Rigid.EnableCcd = collisionDetection != CollisionDetection.Discrete;
        Centre = ownCentreOfMass ? centreOfMass : Vector3.Zero;
        forces = default;
        aim = null;
        reweigh = false;
        Reweigh();
        (seenPosition, seenRotation) = (Transform.Position, Transform.Rotation);
        PlaceRigid(true);
        Velocity = firstVelocity;
        AngularVelocity = firstAngularVelocity;
        firstVelocity = firstAngularVelocity = Vector3.Zero;
        Solver.Add(this);
        PhysicsNode.QueueBelow(Transform);
    }

    protected internal override void OnDisable()
    {
        if (Rigid is null) return;
        for (var i = Colliders.Count - 1; i >= 0; i--) Colliders[i].Leave();
        Solver.Remove(this);
        Solver.World.Remove(Rigid);
        Rigid = null;
        node.Body = null;
        PhysicsNode.QueueBelow(Transform);
        var next = Array.Find(GetComponents<Body>(), other => other.IsActiveAndEnabled && !ReferenceEquals(other, this));
        next?.OnEnable();
    }

    // ---- bodies held together by joints do not push each other

    internal bool IsJoinedTo(Body other) => joined is not null && other is not null && joined.Contains(other);

    internal void Join(Body other, bool join)
    {
        if (!join)
        {
            joined?.Remove(other);
            other.joined?.Remove(this);
            return;
        }
        BecomeLimb(other);
        other.BecomeLimb(this);
    }

    void BecomeLimb(Body of)
    {
        (joined ??= new()).Add(of);
        Rigid.DeactivationThreshold = (1, 0.2f); // a limp body counts as resting sooner than a crate
        Rigid.DeactivationTime = TimeSpan.FromSeconds(0.5f);
        Reweigh();
    }
}
