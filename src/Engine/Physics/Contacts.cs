using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Gives each pair of touching surfaces its friction, and tells those who listen about solid contacts.</summary>
static class Contacts
{
    /// <summary>Two solid colliders touching, while somebody listens.</summary>
    sealed class Pair(Collider first, Collider second)
    {
        public readonly Collider First = first, Second = second;
        /// <summary>The objects of their bodies when they met. Whoever heard of the beginning also hears of the end.</summary>
        public readonly SceneObject OwnerOfFirst = first.Owner, OwnerOfSecond = second.Owner;
        /// <summary>Of the second against the first, before they pushed each other.</summary>
        public Vector3 Velocity;
        public int Seen;
        public bool Told, Forgotten;
        /// <summary>As found, for the first one: the solver may have dropped it again before anybody is told.</summary>
        public ContactPoint Point;
        /// <summary>The parts that touched; a mesh does it with several triangles.</summary>
        public readonly List<(RigidBodyShape First, RigidBodyShape Second)> Parts = new(1);
        public readonly Contact ForFirst = new(), ForSecond = new();
        public readonly List<ContactPoint> PointsForFirst = new(4), PointsForSecond = new(4);
    }

    const HookSet Hooks = HookSet.ContactEnter | HookSet.ContactStay | HookSet.ContactExit;

    static readonly Dictionary<(int, int), Pair> known = new();
    static readonly List<Pair> pairs = new();
    /// <summary>
    /// Contacts that have ended because one of the two is gone: those to tell in the next step, and those that are being told.
    /// </summary>
    static List<Pair> partings = new(), told = new();
    static readonly List<Arrival> arrivals = new();
    static int round, settled;
    static float stepLength;

    public static void Clear()
    {
        known.Clear();
        pairs.Clear();
        partings.Clear();
        arrivals.Clear();
    }

    // ---- while the solver looks for contacts

    public sealed class Filter : INarrowPhaseFilter
    {
        bool INarrowPhaseFilter.Filter(RigidBodyShape a, RigidBodyShape b, ref JVector pointA, ref JVector pointB, ref JVector normal,
            ref float penetration) =>
            Counts(a, b, ref pointA, ref pointB, ref normal, ref penetration);

        /// <summary>
        /// Whether a contact that was found is real; puts its normal right, its friction, and a note for those who listen.
        /// </summary>
        public bool Counts(RigidBodyShape a, RigidBodyShape b, ref JVector pointA, ref JVector pointB, ref JVector normal,
            ref float penetration)
        {
            var first = ((IColliderPart)a).Collider;
            var second = ((IColliderPart)b).Collider;
            // the normal leads out of a and into b
            if (a is TrianglePart ground && !MeshEdges.Smooth(ground, pointA.ToEngine(), ref normal, 1, b is RoundPart)) return false;
            if (b is TrianglePart wall && !MeshEdges.Smooth(wall, pointB.ToEngine(), ref normal, -1, a is RoundPart)) return false;
            if (a is BoxPart one && first.IsSteady && !Smooth(one, pointA.ToEngine(), ref normal, 1)) return false;
            if (b is BoxPart two && second.IsSteady && !Smooth(two, pointB.ToEngine(), ref normal, -1)) return false;
            if ((IsHeld(first) || IsHeld(second)) && !CanGiveWay(a.RigidBody, b.RigidBody, pointA, normal)) return false;
            var bounce = SetSurface(a, first, b, second, normal);
            var speed = JVector.Dot(Meeting(a, b), normal);
            if (penetration < 0 && speed * stepLength > -penetration)
                arrivals.Add(new(a.RigidBody, b.RigidBody, pointA - a.RigidBody.Position, pointB - b.RigidBody.Position, normal,
                    -penetration, bounce * speed));
            if (((Listeners(first) | Listeners(second)) & Hooks) != 0 && Touches(a, b, normal, penetration))
                Note(a, first, b, second, pointA, normal);
            return true;
        }
    }

    /// <summary>
    /// Floors and walls are built of boxes side by side. Where two of them meet there is no edge to catch on: the
    /// normal keeps only the faces that lie open. False when none does.
    /// </summary>
    static bool Smooth(BoxPart box, Vector3 point, ref JVector normal, float outwards)
    {
        const float beside = 0.01f;
        box.WorldPose(out var centre, out var rotation);
        var back = Quaternion.Conjugate(rotation);
        var local = Vector3.Transform(normal.ToEngine() * outwards, back);
        var size = Vector3.Abs(local);
        if (MathF.Max(size.X, MathF.Max(size.Y, size.Z)) > 0.9999f) return true; // flat on a face
        var at = Vector3.Transform(point - centre, back);
        var open = local;
        for (var axis = 0; axis < 3; axis++)
        {
            if (size[axis] < 0.01f) continue;
            // a point just outside this face, and inside all others
            var probe = at;
            for (var other = 0; other < 3; other++)
                if (size[other] >= 0.01f) probe[other] += MathF.CopySign(beside, local[other]) * (other == axis ? 1 : -1);
            if (Queries.IsBuiltOver(centre + Vector3.Transform(probe, rotation), box)) open[axis] = 0;
        }
        if (open == local) return true;
        if (open.LengthSquared() < 1e-4f) return false;
        normal = (Vector3.Transform(Vector3.Normalize(open), rotation) * outwards).ToSolver();
        return true;
    }

    static bool IsHeld(Collider collider) => collider.Home is { } body && (body.Constraints & Freeze.Position) != 0;

    /// <summary>Two bodies frozen in the direction of a contact cannot be parted: the solver would divide by next to nothing.</summary>
    static bool CanGiveWay(RigidBody a, RigidBody b, in JVector point, in JVector normal)
    {
        const float least = 0.05f;
        return Ease(a, point, normal) * a.Mass > least || Ease(b, point, normal) * b.Mass > least;

        static float Ease(RigidBody body, in JVector point, in JVector normal)
        {
            ref var state = ref body.Data;
            var arm = JVector.Cross(point - state.Position, normal);
            return JVector.Dot(JVector.Multiply(normal, state.InverseMassVector), normal) +
                JVector.Dot(JVector.Transform(arm, state.InverseInertiaWorld), arm);
        }
    }

    /// <summary>A fast body is stopped right before it arrives: that counts, if it would have arrived in this step.</summary>
    static bool Touches(RigidBodyShape a, RigidBodyShape b, in JVector normal, float penetration) =>
        penetration > -0.01f || JVector.Dot(Meeting(a, b), normal) * stepLength > -penetration;

    /// <summary>How a came at b in this step. While the solver looks ahead for fast bodies it changes their velocities already.</summary>
    static JVector Meeting(RigidBodyShape a, RigidBodyShape b)
    {
        return (SpeedOf(a) - SpeedOf(b)).ToSolver();

        static Vector3 SpeedOf(RigidBodyShape part) => ((IColliderPart)part).Collider.Home is { } body ? body.StepSpeed : Vector3.Zero;
    }

    static HookSet Listeners(Collider collider) =>
        collider.SceneObject.HooksOfAll | (collider.Home is { } body ? body.SceneObject.HooksOfAll : HookSet.None);

    static readonly PhysicsMaterial plain = new();

    /// <summary>Each step anew, so that a material can change at any time. Gives back how much of their speed they bounce with.</summary>
    static float SetSurface(RigidBodyShape a, Collider first, RigidBodyShape b, Collider second, in JVector normal)
    {
        var one = first.Material ? first.Material : plain;
        var two = second.Material ? second.Material : plain;
        var meeting = Meeting(a, b);
        var atRest = meeting.LengthSquared() < 0.01f;
        var friction = atRest
            ? PhysicsMaterial.Mix(one.StaticFriction, two.StaticFriction, one.FrictionCombine, two.FrictionCombine)
            : PhysicsMaterial.Mix(one.DynamicFriction, two.DynamicFriction, one.FrictionCombine, two.FrictionCombine);
        var bounce = PhysicsMaterial.Mix(one.Bounciness, two.Bounciness, one.BounceCombine, two.BounceCombine);
        if (bounce > 0)
        {
            // gravity's part in this step's speed doesn't count, or a ball would bounce higher than it fell from
            var speed = MathF.Max(JVector.Dot(meeting, normal), 1e-3f);
            bounce = Maths.Clamp01(bounce * (1 - Physics.Gravity.Length() * stepLength / speed));
        }
        if (ArbiterOf(a, b) is { } arbiter)
        {
            arbiter.Handle.Data.Friction = friction;
            arbiter.Handle.Data.Restitution = bounce;
            return bounce;
        }
        // for a contact that is only about to be made, the solver reads friction and bounce from the bodies
        a.RigidBody.Friction = b.RigidBody.Friction = friction;
        a.RigidBody.Restitution = b.RigidBody.Restitution = bounce;
        return bounce;
    }

    /// <summary>
    /// Two that meet within this step: where, seen from either centre, how far apart they were, and how fast they bounce.
    /// </summary>
    readonly record struct Arrival(RigidBody A, RigidBody B, JVector OnA, JVector OnB, JVector Normal, float Gap, float Bounce);

    /// <summary>
    /// The solver brings fast things right up to what they hit, but leaves them the speed that took them there. It doesn't see
    /// a contact without overlap, so in the next step they would sink in, or be through a thin floor. Here they lose that
    /// speed and overlap a little; those that bounce get theirs back.
    /// </summary>
    public static void Arrive()
    {
        const float near = 0.01f, overlap = 0.002f;
        foreach (var (a, b, onA, onB, normal, gap, bounce) in arrivals)
        {
            ref var one = ref a.Data;
            ref var two = ref b.Data;
            var closing = JVector.Dot(SpeedAt(one, onA) - SpeedAt(two, onB), normal);
            if (bounce == 0 && closing * stepLength < gap - near) continue; // something else held it up
            // what only swings down there is not thrown up for it
            var missing = bounce + MathF.Min(closing, JVector.Dot(one.Velocity - two.Velocity, normal));
            // how much speed a push along the normal gives to each of them
            var first = JVector.Multiply(normal, one.InverseMassVector);
            var second = JVector.Multiply(normal, two.InverseMassVector);
            var ease = JVector.Dot(first + second, normal);
            if (missing <= 0 || ease <= 0) continue;
            one.Velocity -= first * (missing / ease);
            two.Velocity += second * (missing / ease);
            if (bounce > 0) continue;
            one.Position += first * (overlap / ease);
            two.Position -= second * (overlap / ease);
        }
        arrivals.Clear();

        static JVector SpeedAt(in RigidBodyData body, in JVector offset) => body.Velocity + JVector.Cross(body.AngularVelocity, offset);
    }

    static void Note(RigidBodyShape a, Collider first, RigidBodyShape b, Collider second, in JVector point, JVector normal)
    {
        if (first.Serial > second.Serial) (a, first, b, second, normal) = (b, second, a, first, -normal);
        if (!known.TryGetValue((first.Serial, second.Serial), out var pair))
        {
            pair = new Pair(first, second);
            known.Add((first.Serial, second.Serial), pair);
            pairs.Add(pair);
        }
        if (pair.Seen != round)
        {
            pair.Seen = round;
            pair.Velocity = Meeting(b, a).ToEngine();
            pair.Parts.Clear();
            pair.Point = new(point.ToEngine(), -normal.ToEngine());
        }
        if (!pair.Parts.Contains((a, b))) pair.Parts.Add((a, b));
    }

    // ---- changes from outside

    public static void BeforeStep(float seconds)
    {
        round++;
        stepLength = seconds;
        settled = pairs.Count;
    }

    /// <summary>
    /// Called for a collider that was switched off or destroyed. Both sides hear of the end in the next step; if it is back by then, the
    /// contact only begins anew.
    /// </summary>
    public static void Part(Collider collider)
    {
        foreach (var pair in pairs)
        {
            if (pair.Forgotten || !ReferenceEquals(pair.First, collider) && !ReferenceEquals(pair.Second, collider)) continue;
            if (pair.Told) partings.Add(pair);
            End(pair);
        }
    }

    static void End(Pair pair)
    {
        if (pair.Forgotten) return;
        pair.Forgotten = true;
        known.Remove((pair.First.Serial, pair.Second.Serial));
    }

    /// <summary>What sleeps on a collider has to look how it lies now.</summary>
    public static void SurfaceChanged(Collider collider)
    {
        if (collider.Rigid is null || collider.IsTrigger) return;
        collider.Rigid.ClearContactCache();
        foreach (var arbiter in collider.Rigid.Contacts)
        {
            if (arbiter.Body1.Tag is Body one) one.WakeUp();
            if (arbiter.Body2.Tag is Body two) two.WakeUp();
        }
    }

    static readonly List<Arbiter> dropped = new();

    /// <summary>The solver forgets what it saved of two colliders' contact.</summary>
    public static void Drop(Collider a, Collider b)
    {
        if (a.Rigid is null || b.Rigid is null) return;
        var fewer = a.Rigid.MotionType == MotionType.Dynamic ? a.Rigid : b.Rigid;
        var other = ReferenceEquals(fewer, a.Rigid) ? b.Rigid : a.Rigid;
        foreach (var arbiter in fewer.Contacts)
            if (ReferenceEquals(arbiter.Body1, other) || ReferenceEquals(arbiter.Body2, other)) dropped.Add(arbiter);
        foreach (var arbiter in dropped) Solver.World.Remove(arbiter);
        dropped.Clear();
        a.Home?.WakeUp();
        b.Home?.WakeUp();
    }

    // ---- telling

    /// <summary>The solver finds contacts in another order whenever the game is started; they are told in that of the colliders.</summary>
    static readonly Comparer<Pair> byAge = Comparer<Pair>.Create(static (a, b) =>
        a.First.Serial != b.First.Serial ? a.First.Serial.CompareTo(b.First.Serial) : a.Second.Serial.CompareTo(b.Second.Serial));

    public static void Report()
    {
        TellPartings();
        var count = pairs.Count;
        pairs.Sort(settled, count - settled, byAge);
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var pair = pairs[i];
            if (!pair.Forgotten) Tell(pair);
            if (!pair.Forgotten) pairs[kept++] = pair;
        }
        pairs.RemoveRange(kept, count - kept);
    }

    static void TellPartings()
    {
        (partings, told) = (told, partings); // what vanishes during these calls is told in the next step
        foreach (var pair in told)
            if (!known.ContainsKey((pair.First.Serial, pair.Second.Serial))) Call(HookSet.ContactExit, pair);
        told.Clear();
    }

    static void Tell(Pair pair)
    {
        // steps for which a contact may be missing before it ends: a body that settles loses the ground for a moment
        const int patience = 2;
        var touches = StillTouches(pair);
        if (!touches && round - pair.Seen <= patience) return;
        var hook = !touches ? HookSet.ContactExit : pair.Told ? HookSet.ContactStay : HookSet.ContactEnter;
        pair.Told = true;
        if (hook == HookSet.ContactExit) End(pair);
        if (((Listeners(pair.First) | Listeners(pair.Second)) & hook) != 0) Call(hook, pair);
    }

    static void Call(HookSet hook, Pair pair)
    {
        FindPoints(pair);
        Fill(pair.ForFirst, pair.First, pair.Second, pair.OwnerOfSecond, pair.Velocity, pair.PointsForFirst);
        Fill(pair.ForSecond, pair.Second, pair.First, pair.OwnerOfFirst, -pair.Velocity, pair.PointsForSecond);
        TouchHooks.Call(hook, pair.First, pair.OwnerOfFirst, pair.Second, pair.ForFirst);
        if (hook == HookSet.ContactExit || pair.First && pair.Second)
            TouchHooks.Call(hook, pair.Second, pair.OwnerOfSecond, pair.First, pair.ForSecond);
        // the second side never heard of the contact, so it needn't hear of its end
        else if (hook == HookSet.ContactEnter) partings.Remove(pair);
    }

    static void Fill(Contact contact, Collider own, Collider other, SceneObject owner, Vector3 velocity, List<ContactPoint> points)
    {
        contact.OwnCollider = own;
        contact.Collider = other;
        contact.SceneObject = owner;
        contact.RelativeVelocity = velocity;
        contact.Points = points;
    }

    /// <summary>Seen in this step, or asleep on each other, or parted by less than the solver lets go for.</summary>
    static bool StillTouches(Pair pair)
    {
        if (pair.Seen == round) return true;
        foreach (var (a, b) in pair.Parts)
            if (ArbiterOf(a, b) is not null) return true;
        return false;
    }

    static Arbiter ArbiterOf(RigidBodyShape a, RigidBodyShape b) =>
        Solver.World.GetArbiter(Math.Min(a.ShapeId, b.ShapeId), Math.Max(a.ShapeId, b.ShapeId), out var arbiter) ? arbiter : null;

    static void FindPoints(Pair pair)
    {
        pair.PointsForFirst.Clear();
        pair.PointsForSecond.Clear();
        if (pair.Parts.Count > 1)
            pair.Parts.Sort(static (a, b) => (a.First.ShapeId + a.Second.ShapeId).CompareTo(b.First.ShapeId + b.Second.ShapeId));
        foreach (var (a, b) in pair.Parts)
        {
            if (ArbiterOf(a, b) is not { } arbiter) continue;
            ref var data = ref arbiter.Handle.Data;
            var towardsFirst = ReferenceEquals(arbiter.Body2, pair.First.Rigid) ? 1 : -1;
            var centre = data.Body1.Data.Position.ToEngine();
            // the upper bits are contacts that were solved but have parted since
            var used = (data.UsageMask | data.UsageMask >> 4) & ContactData.MaskContactAll;
            if ((used & ContactData.MaskContact0) != 0) Add(data.Contact0);
            if ((used & ContactData.MaskContact1) != 0) Add(data.Contact1);
            if ((used & ContactData.MaskContact2) != 0) Add(data.Contact2);
            if ((used & ContactData.MaskContact3) != 0) Add(data.Contact3);

            void Add(in ContactData.Contact contact)
            {
                var point = centre + contact.RelativePosition1.ToEngine();
                var normal = contact.Normal.ToEngine() * towardsFirst;
                pair.PointsForFirst.Add(new(point, normal));
                pair.PointsForSecond.Add(new(point, -normal));
            }
        }
        if (pair.PointsForFirst.Count > 0) return;
        pair.PointsForFirst.Add(pair.Point);
        pair.PointsForSecond.Add(new(pair.Point.Point, -pair.Point.Normal));
    }
}
