using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// Holds this object's body to another, or to the world. The pose in which the two stand when the joint is made is
/// its zero pose; a limp body may start in any other.
/// </summary>
public abstract class Joint : Component
{
    [SceneData] Body connectedBody;
    [SceneData] Vector3 anchor;

    /// <summary>None: the world. One that is destroyed lets go: the joint holds nothing any more.</summary>
    public Body ConnectedBody
    {
        get => connectedBody;
        set
        {
            connectedBody = value;
            zeroKnown = false;
            Changed();
        }
    }

    /// <summary>Local to this body.</summary>
    public Vector3 Anchor
    {
        get => anchor;
        set
        {
            if (!SolverTypes.IsFinite(value))
            {
                Log.Error($"{Name}: the anchor of a joint cannot be {value}");
                return;
            }
            anchor = value;
            Changed();
        }
    }

    /// <summary>Local to this body: the axis of the twist, or of a hinge.</summary>
    public Vector3 Axis = Vector3.UnitX;
    /// <summary>Whether the two bodies push each other.</summary>
    public bool EnableCollision;
    public bool EnablePreprocessing = true;

    readonly List<Constraint> constraints = new(3);
    protected Body Own { get; private set; }
    protected Body Other { get; private set; }

    // the other body's place as seen from this one, when the joint was made
    bool inWorld, zeroKnown;
    Vector3 zeroPosition;
    Quaternion zeroRotation;

    private protected Quaternion ZeroRotation => zeroRotation;
    /// <summary>Where the anchor was in the zero pose, in the frame of the other body.</summary>
    private protected Vector3 ZeroAnchor =>
        Vector3.Transform(anchor * Transform.WorldScale - zeroPosition, Quaternion.Conjugate(zeroRotation));

    /// <summary>Where the anchor is in the world, and where the other body wants it.</summary>
    private protected (Vector3 Own, Vector3 Other) Ends =>
        (Own.Transform.TransformPoint(anchor), Other ? Other.Position + Other.Transform.TransformDirection(ZeroAnchor) : ZeroAnchor);

    /// <summary>Before forces are added: puts together what has been torn apart by hand.</summary>
    internal virtual void Mend() { }

    internal bool IsConnected => constraints.Count > 0;

    protected internal override void OnEnable()
    {
        inWorld = true;
        KeepZeroPose();
        Solver.Add(this);
    }

    protected internal override void OnDisable()
    {
        inWorld = false;
        Disconnect();
        Solver.Remove(this);
    }

    /// <summary>Settings were written: the joint is made anew from them before the next step.</summary>
    private protected void Changed()
    {
        if (!inWorld) return;
        KeepZeroPose();
        Disconnect();
        Solver.ConnectLater();
    }

    void KeepZeroPose()
    {
        if (zeroKnown) return;
        zeroKnown = true;
        var other = connectedBody ? connectedBody.Transform : null;
        var back = Quaternion.Conjugate(Transform.Rotation);
        zeroPosition = Vector3.Transform((other ? other.Position : Vector3.Zero) - Transform.Position, back);
        zeroRotation = back * (other ? other.Rotation : Quaternion.Identity);
    }

    /// <summary>Tries to tie the two; waits on while one of them is switched off.</summary>
    internal void Connect()
    {
        if (IsConnected) return;
        Own = GetComponent<Body>();
        Other = connectedBody;
        if (!Own || Own.Rigid is null || Other is { Rigid: null }) return;
        // two bodies that physics doesn't move, such as a standing character's bones, need no joint, and the solver would not let go of
        // them
        if (Own.IsKinematic && (!Other || Other.IsKinematic)) return;
        var other = Other ? Other.Rigid : Solver.World.NullBody;

        // the solver takes the present pose as zero, so for a moment it is shown the one in which the joint was made
        ref var state = ref Own.Rigid.Data;
        var (position, rotation) = (state.Position, state.Orientation);
        var otherRotation = Other ? Other.Transform.Rotation : Quaternion.Identity;
        var otherPosition = Other ? Other.Transform.Position : Vector3.Zero;
        var zeroTurn = Quaternion.Normalize(otherRotation * Quaternion.Conjugate(zeroRotation));
        var zeroPlace = otherPosition - Vector3.Transform(zeroPosition, zeroTurn);
        state.Orientation = zeroTurn.ToSolver();
        state.Position = (zeroPlace + Vector3.Transform(Own.Centre, zeroTurn)).ToSolver();

        var at = zeroPlace + Vector3.Transform(anchor * Transform.WorldScale, zeroTurn);
        var axis = Vector3.Transform(Axis.Normalized, zeroTurn);
        if (axis == Vector3.Zero) Log.Error($"{Name}: a joint needs an axis; it holds nothing");
        else Tie(Own.Rigid, other, at, axis, zeroTurn);

        Own.Rigid.Data.Position = position;
        Own.Rigid.Data.Orientation = rotation;
        if (Other && !EnableCollision) Own.Join(Other, true);
    }

    /// <summary>Makes the constraints, in the zero pose. All places and axes are in the world.</summary>
    private protected abstract void Tie(RigidBody own, RigidBody other, Vector3 at, Vector3 axis, Quaternion turn);

    private protected T Add<T>(RigidBody first, RigidBody second) where T : Constraint, new()
    {
        var made = Solver.World.CreateConstraint<T>(first, second);
        constraints.Add(made);
        return made;
    }

    /// <summary>Also when one of the bodies has left the world and took the constraints with it.</summary>
    internal void Disconnect()
    {
        if (!IsConnected) return;
        foreach (var constraint in constraints)
            if (constraint.IsValid) Solver.World.Remove(constraint);
        constraints.Clear();
        if (Other is not null && !EnableCollision) Own.Join(Other, false);
    }

    internal bool Holds(Body body) => ReferenceEquals(Own, body) || ReferenceEquals(Other, body);

    internal void BeforeStep(float seconds)
    {
        if (IsConnected && (Own.IsMoving || Other && Other.IsMoving)) Push(seconds);
    }

    /// <summary>Right before the solver, after all velocities and forces.</summary>
    private protected abstract void Push(float seconds);

    /// <summary>Takes a part of the spin of one body against the other; the lighter of the two gives way.</summary>
    private protected void Turn(Vector3 lessSpin)
    {
        var own = Own.Ease;
        var other = Other ? Other.Ease : 0;
        if (own + other <= 0) return;
        lessSpin /= own + other;
        Own.Rigid.Data.AngularVelocity -= (lessSpin * own).ToSolver();
        if (Other) Other.Rigid.Data.AngularVelocity += (lessSpin * other).ToSolver();
    }

    private protected Vector3 SpinBetween => Own.AngularVelocity - (Other ? Other.AngularVelocity : Vector3.Zero);

    /// <summary>
    /// The turns that are left: about the axis between two angles, and away from it up to an angle in each of the
    /// two other directions. Degrees; 180 is free.
    /// </summary>
    private protected void Limit(RigidBody own, RigidBody other, Vector3 axis, Vector3 secondary, float low, float high,
        float swingAboutSecondary, float swingAboutThird)
    {
        const float free = 179, smallestCone = 10; // a narrower one never comes to rest
        // limits say how the other body turns as seen from this one
        var twist = AngularLimit.FromDegree(-high, -low);
        var twistIsFree = high - low >= 360;
        if (swingAboutSecondary <= 0 && swingAboutThird <= 0)
        {
            Add<HingeAngle>(other, own).Initialize(axis.ToSolver(), twistIsFree ? AngularLimit.Full : twist);
            return;
        }
        if (!twistIsFree) Add<TwistAngle>(other, own).Initialize(axis.ToSolver(), axis.ToSolver(), twist);
        if (swingAboutSecondary >= free && swingAboutThird >= free) return;
        // turning about the secondary axis tilts the axis along the third
        var third = Vector3.Cross(axis, secondary);
        Add<EllipticalConeLimit>(other, own).Initialize(axis.ToSolver(), third.ToSolver(),
            AngularLimit.FromDegree(0, Math.Clamp(swingAboutSecondary, smallestCone, free)),
            AngularLimit.FromDegree(0, Math.Clamp(swingAboutThird, smallestCone, free)));
    }

    /// <summary>An axis square to the first, as near to the wished one as can be.</summary>
    private protected static Vector3 Square(Vector3 axis, Vector3 wished)
    {
        var square = Maths.ProjectOnPlane(wished, axis);
        if (square.LengthSquared() < 1e-6f) square = Vector3.Cross(axis, MathF.Abs(axis.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY);
        return Vector3.Normalize(square);
    }
}

/// <summary>
/// A ball joint with limits, degrees: the joint of limbs. The twist says how the connected body turns as seen from
/// this one.
/// </summary>
public sealed class CharacterJoint : Joint
{
    public Vector3 SwingAxis = Vector3.UnitY;
    public float LowTwistLimit = -20;
    public float HighTwistLimit = 70;
    public float Swing1Limit = 40;
    public float Swing2Limit = 40;
    /// <summary>Sets a limb back into its joint sooner when it was put elsewhere.</summary>
    public bool EnableProjection;

    internal override void Mend()
    {
        if (!IsConnected || Own.IsKinematic) return;
        var torn = EnableProjection ? 0.3f : 1; // metres; beyond it the joint would shoot the limb back
        var (at, home) = Ends;
        if (Vector3.DistanceSquared(at, home) > torn * torn) Own.Transform.Position += home - at;
    }

    /// <summary>Flesh is no ball bearing: limbs stop swinging, and a body on the ground comes to rest.</summary>
    private protected override void Push(float seconds)
    {
        const float steady = 4, growing = 3;
        var between = SpinBetween;
        Turn(between - Body.Slow(between, steady, growing, seconds));
    }

    private protected override void Tie(RigidBody own, RigidBody other, Vector3 at, Vector3 axis, Quaternion turn)
    {
        Add<BallSocket>(other, own).Initialize(at.ToSolver());
        var swing = Square(axis, Vector3.Transform(SwingAxis, turn));
        Limit(own, other, axis, swing, LowTwistLimit, HighTwistLimit, Swing1Limit, Swing2Limit);
    }
}

/// <summary>A joint whose freedoms are set one by one: doors, plates, pistons.</summary>
public sealed class ConfigurableJoint : Joint
{
    public Vector3 SecondaryAxis = Vector3.UnitY;
    public JointMotion XMotion = JointMotion.Free, YMotion = JointMotion.Free, ZMotion = JointMotion.Free;
    public JointMotion AngularXMotion = JointMotion.Free, AngularYMotion = JointMotion.Free, AngularZMotion = JointMotion.Free;
    /// <summary>Metres from the zero pose, for each limited direction.</summary>
    public float LinearLimit;
    /// <summary>Degrees. The turn about the axis is that of the connected body as seen from this one.</summary>
    public float LowAngularXLimit, HighAngularXLimit, AngularYLimit, AngularZLimit;
    /// <summary>Pulls back to the zero pose, along and about whatever is not locked: newtons per metre, newton metres per radian.</summary>
    public float Spring, Damper;

    private protected override void Push(float seconds)
    {
        if (Spring <= 0 && Damper <= 0) return;
        // the turn away from the zero pose, in the world
        var zero = Quaternion.Conjugate(Own.Rotation) * (Other ? Other.Rotation : Quaternion.Identity) * Quaternion.Conjugate(ZeroRotation);
        var away = Quaternion.Conjugate(zero);
        if (away.W < 0) away = -away;
        var sine = new Vector3(away.X, away.Y, away.Z);
        var angle = 2 * MathF.Atan2(sine.Length(), away.W);
        var turned = Own.Transform.TransformDirection(sine.Normalized * angle);
        Turn(Pull(turned, SpinBetween, Own.Ease + (Other ? Other.Ease : 0)));

        if (XMotion == JointMotion.Locked && YMotion == JointMotion.Locked && ZMotion == JointMotion.Locked) return;
        var (at, home) = Ends;
        var speed = Own.Velocity - (Other ? Other.Velocity : Vector3.Zero);
        float own = 1 / Own.Mass, other = Other && !Other.IsKinematic ? 1 / Other.Mass : 0;
        var less = Pull(at - home, speed, own + other) / (own + other);
        Own.Rigid.Data.Velocity -= (less * own).ToSolver();
        if (other > 0) Other.Rigid.Data.Velocity += (less * other).ToSolver();

        // a damped spring that stays calm however stiff it is
        Vector3 Pull(Vector3 offset, Vector3 velocity, float ease)
        {
            var damping = Damper + Spring * seconds;
            return (Spring * offset + damping * velocity) * (seconds * ease / (1 + damping * seconds * ease));
        }
    }

    private protected override void Tie(RigidBody own, RigidBody other, Vector3 at, Vector3 axis, Quaternion turn)
    {
        var secondary = Square(axis, Vector3.Transform(SecondaryAxis, turn));
        var third = Vector3.Cross(axis, secondary);

        if (XMotion == JointMotion.Locked && YMotion == JointMotion.Locked && ZMotion == JointMotion.Locked)
        {
            Add<BallSocket>(other, own).Initialize(at.ToSolver());
        }
        else
        {
            Slide(axis, XMotion);
            Slide(secondary, YMotion);
            Slide(third, ZMotion);
        }

        var (low, high) = AngularXMotion switch
        {
            JointMotion.Locked => (0, 0),
            JointMotion.Limited => (LowAngularXLimit, HighAngularXLimit),
            _ => (-180f, 180f),
        };
        Limit(own, other, axis, secondary, low, high, Swing(AngularYMotion, AngularYLimit), Swing(AngularZMotion, AngularZLimit));

        void Slide(Vector3 way, JointMotion motion)
        {
            if (motion == JointMotion.Free) return;
            var reach = motion == JointMotion.Locked ? 0 : LinearLimit;
            Add<PointOnPlane>(other, own).Initialize(way.ToSolver(), at.ToSolver(), at.ToSolver(), new LinearLimit(-reach, reach));
        }

        static float Swing(JointMotion motion, float limit) => motion switch
        {
            JointMotion.Locked => 0,
            JointMotion.Limited => limit,
            _ =>
            180
        };
    }
}

public enum JointMotion { Locked, Limited, Free }
