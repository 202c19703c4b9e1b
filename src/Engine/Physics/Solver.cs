using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// Keeps the solver's world and the scene alike: transforms that were written are carried over before the next query
/// or step, and what the solver moved is written back after it.
/// </summary>
static class Solver
{
    public static World World { get; private set; } = NewWorld();
    public static DynamicTree Tree => World.DynamicTree;

    /// <summary>Holds the lookouts and is never stepped: each of their balls spans a street, and every ray would have to look into
    /// all.</summary>
    public static World LookoutWorld { get; private set; } = new();

    static readonly List<PhysicsNode> moved = new();
    static readonly List<PhysicsNode> dragged = new();
    static readonly List<Body> bodies = new();
    static readonly List<Body> unweighed = new();
    static readonly List<Joint> joints = new();
    static readonly List<WheelCollider> wheels = new();
    static bool jointsLoose;
    static bool writingBack;

    static World NewWorld()
    {
        var contacts = new Contacts.Filter();
        var world = new World
        {
            Gravity = JVector.Zero,
            NarrowPhaseFilter = contacts,
            SolveMode = SolveMode.Deterministic, // the same script, the same fight
            SolverIterations = (30, 10), // so that nobody presses a light crate into the ground
            CcdRelaxationFactor = 1, // somebody who lands fast stands on the ground, and not a hand above it
        };
        world.BroadPhaseFilter = new PairFilter(new RoundContacts(world, contacts));
        world.DynamicTree.Filter = MayMeet;
        return world;
    }

    static Solver() => Host.ResetWithWorld(Clear);

    public static void Clear()
    {
        World.Dispose();
        World = NewWorld();
        LookoutWorld.Dispose();
        LookoutWorld = new();
        moved.Clear();
        dragged.Clear();
        bodies.Clear();
        unweighed.Clear();
        joints.Clear();
        wheels.Clear();
        Shoves.Clear();
        Triggers.Clear();
        Contacts.Clear();
    }

    // ---- from the scene to the solver

    public static void PoseChanged(PhysicsNode node)
    {
        // while results are written back, a body that hangs below another one is not dragged along: the solver has moved each by itself
        if (writingBack && node.Body is { IsKinematic: false }) dragged.Add(node);
        else moved.Add(node);
    }

    /// <summary>Brings the solver up to date with all that was written in the scene.</summary>
    public static void Flush()
    {
        if (moved.Count + unweighed.Count == 0 && !jointsLoose) return;
        for (var i = 0; i < moved.Count; i++)
        {
            var node = moved[i];
            node.Transform.WatcherTold = false;
            if (node.Body is not null) node.Body.FollowTransform();
            for (var c = 0; c < node.Colliders.Count; c++) node.Colliders[c].Refresh();
        }
        moved.Clear();

        for (var i = 0; i < unweighed.Count; i++) unweighed[i].Weigh();
        unweighed.Clear();

        if (!jointsLoose) return;
        jointsLoose = false;
        for (var i = 0; i < joints.Count; i++) joints[i].Connect();
    }

    public static void WakeAll()
    {
        foreach (var body in bodies) body.WakeUp();
    }

    public static void Add(Body body)
    {
        bodies.Add(body);
        jointsLoose = joints.Count > 0;
    }

    public static void Remove(Body body)
    {
        foreach (var joint in joints)
            if (joint.Holds(body)) joint.Disconnect();
        bodies.Remove(body);
        unweighed.Remove(body);
    }

    /// <summary>Unties a body's joints. Those that still have something to hold are tied again before the next query or step.</summary>
    public static void Loosen(Body body)
    {
        foreach (var joint in joints)
            if (joint.Holds(body)) joint.Disconnect();
        jointsLoose = true;
    }

    /// <summary>Mass and centre are worked out anew before the next step.</summary>
    public static void WeighLater(Body body) => unweighed.Add(body);

    public static void Add(WheelCollider wheel) => wheels.Add(wheel);
    public static void Remove(WheelCollider wheel) => wheels.Remove(wheel);

    public static void Add(Joint joint)
    {
        joints.Add(joint);
        jointsLoose = true;
    }

    public static void Remove(Joint joint) => joints.Remove(joint);
    /// <summary>Before the next query or step, whatever joint is not tied yet tries again.</summary>
    public static void ConnectLater() => jointsLoose = true;

    /// <summary>Pairs that can never push each other do not reach the solver at all.</summary>
    static bool MayMeet(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        var (first, second) = ((RigidBodyShape)a, (RigidBodyShape)b);
        var (bodyA, bodyB) = (first.RigidBody, second.RigidBody);
        return !ReferenceEquals(bodyA, bodyB)
            && (bodyA.MotionType == MotionType.Dynamic || bodyB.MotionType == MotionType.Dynamic)
            && !((IColliderPart)a).Collider.IsTrigger && !((IColliderPart)b).Collider.IsTrigger;
    }

    /// <summary>True for what the solver shall look at itself.</summary>
    sealed class PairFilter(RoundContacts round) : IBroadPhaseFilter
    {
        public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
            !((IColliderPart)a).Collider.Ignores(((IColliderPart)b).Collider) && !round.Take((RigidBodyShape)a, (RigidBodyShape)b);
    }

    // ---- one step

    public static void Step(float seconds)
    {
        Flush();
        for (var i = 0; i < joints.Count; i++) joints[i].Mend();
        Flush();
        Shoves.Work();
        for (var i = 0; i < bodies.Count; i++) bodies[i].BeforeStep(seconds);
        for (var i = 0; i < wheels.Count; i++) wheels[i].FindCar();
        for (var i = 0; i < bodies.Count; i++)
        {
            if (bodies[i].Wheels.Count > 0) WheelCollider.Drive(bodies[i], seconds);
            bodies[i].StepSpeed = bodies[i].Velocity;
        }
        for (var i = 0; i < joints.Count; i++) joints[i].BeforeStep(seconds);
        Contacts.BeforeStep(seconds);
        World.Step(seconds, false);
        Contacts.Arrive();
        WriteBack(seconds);
        Flush();
        Triggers.Detect();
        Triggers.Report();
        Contacts.Report();
    }

    static void WriteBack(float seconds)
    {
        writingBack = true;
        for (var i = 0; i < bodies.Count; i++) bodies[i].AfterStep(seconds);
        for (var i = 0; i < dragged.Count; i++) // writing one may drag others, which then follow in the list
            if (dragged[i].Transform.WatcherTold && dragged[i].Body is { } body) body.WriteTransform();
        dragged.Clear();
        writingBack = false;
    }

    /// <summary>Suspensions and joints, for the debug drawing.</summary>
    public static void AddLines(List<DebugLine> lines, Vector3 around, float reach)
    {
        foreach (var wheel in wheels)
        {
            if (Vector3.Distance(wheel.Transform.Position, around) > reach) continue;
            wheel.GetWorldPose(out var hub, out var rotation);
            lines.Add(new(wheel.Transform.TransformPoint(wheel.Centre), hub, Color.White));
            lines.Add(new(hub, hub + Vector3.Transform(Vector3.UnitY, rotation) * wheel.Radius, Color.White));
        }
        foreach (var joint in joints)
        {
            if (!joint.IsConnected || !joint.ConnectedBody || Vector3.Distance(joint.Transform.Position, around) > reach) continue;
            lines.Add(new(joint.Transform.TransformPoint(joint.Anchor), joint.ConnectedBody.WorldCentreOfMass, Color.White));
        }
    }
}
