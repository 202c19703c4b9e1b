using Jitter2.Collision;

namespace Engine;

/// <summary>
/// Casts, overlaps and the physics step. A transform written a moment ago is where it says for every query.
/// Rays and overlaps hit triggers too unless told otherwise; casts leave out what they start in.
/// </summary>
public static partial class Physics
{
    /// <summary>What casts look at unless told otherwise: all layers but "Ignore Raycast".</summary>
    public const int DefaultLayers = ~(1 << Layers.IgnoreRaycast);

    /// <summary>The world's gravity, m/s². Bodies with <see cref="Body.UseGravity"/> follow it.</summary>
    public static Vector3 Gravity
    {
        get;
        set
        {
            if (!SolverTypes.IsFinite(value))
            {
                Log.Error($"Gravity cannot be {value}");
                return;
            }
            if (field == value) return;
            field = value;
            Solver.WakeAll();
        }
    } = StandardGravity;

    static Vector3 StandardGravity => new(0, -9.81f, 0);

    // ---- casts

    /// <summary>The nearest hit. The direction may have any length.</summary>
    /// <param name="passing">A collider for which one looks: what it passes through is left out.</param>
    public static bool Raycast(Vector3 origin, Vector3 direction, out RaycastHit hit, float distance = float.PositiveInfinity,
        int layerMask = DefaultLayers, bool hitTriggers = true, Collider passing = null) =>
        Queries.Ray(origin, direction, distance, layerMask, hitTriggers, out hit, passing: passing);

    public static bool Raycast(Vector3 origin, Vector3 direction, float distance = float.PositiveInfinity, int layerMask = DefaultLayers,
        bool hitTriggers = true) =>
        Queries.Ray(origin, direction, distance, layerMask, hitTriggers, out _);

    /// <summary>Every collider along the way, nearest first.</summary>
    public static RaycastHit[] RaycastAll(Vector3 origin, Vector3 direction, float distance = float.PositiveInfinity,
        int layerMask = DefaultLayers, bool hitTriggers = true) =>
        Queries.RayAll(origin, direction, distance, layerMask, hitTriggers);

    public static bool Linecast(Vector3 from, Vector3 to, out RaycastHit hit, int layerMask = DefaultLayers, bool hitTriggers = true) =>
        Queries.Ray(from, to - from, Vector3.Distance(from, to), layerMask, hitTriggers, out hit);

    public static bool Linecast(Vector3 from, Vector3 to, int layerMask = DefaultLayers, bool hitTriggers = true) =>
        Linecast(from, to, out _, layerMask, hitTriggers);

    /// <summary>The distance is the way of the sphere's centre. What it touches at its start is left out.</summary>
    public static bool SphereCast(Vector3 origin, float radius, Vector3 direction, out RaycastHit hit,
        float distance = float.PositiveInfinity, int layerMask = DefaultLayers, bool hitTriggers = true)
    {
        hit = default;
        return IsSize(radius) && Queries.SweepNearest(SupportPrimitives.CreateSphere(radius), new(radius), origin, Quaternion.Identity,
            direction, distance, layerMask, hitTriggers, out hit);
    }

    /// <summary>Every collider along the way, nearest first. What the sphere touches at its start is left out.</summary>
    public static RaycastHit[] SphereCastAll(Vector3 origin, float radius, Vector3 direction, float distance = float.PositiveInfinity,
        int layerMask = DefaultLayers, bool hitTriggers = true) =>
        IsSize(radius) ? Queries.SweepAll(SupportPrimitives.CreateSphere(radius), new(radius), origin, Quaternion.Identity, direction,
        distance, layerMask, hitTriggers) : [];

    /// <summary>Between the centres of the two round ends.</summary>
    public static bool CapsuleCast(Vector3 from, Vector3 to, float radius, Vector3 direction, out RaycastHit hit,
        float distance = float.PositiveInfinity, int layerMask = DefaultLayers, bool hitTriggers = true)
    {
        hit = default;
        if (!IsSize(radius)) return false;
        var capsule = Capsule(from, to, radius, out var half, out var turn);
        return Queries.SweepNearest(capsule, half, (from + to) / 2, turn, direction, distance, layerMask, hitTriggers, out hit);
    }

    /// <summary>
    /// Every collider along the way, nearest first. Over no distance it gives every collider that overlaps, nearest to
    /// the capsule's middle first.
    /// </summary>
    public static RaycastHit[] CapsuleCastAll(Vector3 from, Vector3 to, float radius, Vector3 direction,
        float distance = float.PositiveInfinity, int layerMask = DefaultLayers, bool hitTriggers = true)
    {
        if (!IsSize(radius)) return [];
        var capsule = Capsule(from, to, radius, out var half, out var turn);
        var middle = (from + to) / 2;
        if (distance > 0) return Queries.SweepAll(capsule, half, middle, turn, direction, distance, layerMask, hitTriggers);

        var touching = Queries.Overlaps(capsule, half, middle, turn, layerMask, hitTriggers);
        if (touching.Count == 0) return [];
        var hits = new RaycastHit[touching.Count];
        for (var i = 0; i < hits.Length; i++)
        {
            var point = Queries.ClosestPoint(touching[i], middle);
            hits[i] = new() { Collider = touching[i], Point = point, Normal = (middle - point).Normalized };
        }
        return hits.OrderBy(hit => Vector3.DistanceSquared(hit.Point, middle)).ToArray();
    }

    static SupportPrimitives.Capsule Capsule(Vector3 from, Vector3 to, float radius, out Vector3 half, out Quaternion turn)
    {
        half = Vector3.Abs(to - from) / 2 + new Vector3(radius);
        turn = Maths.FromTo(Vector3.UnitY, to - from);
        return SupportPrimitives.CreateCapsule(radius, Vector3.Distance(from, to) / 2);
    }

    static bool IsSize(float radius) => radius > 0 && float.IsFinite(radius);

    // ---- overlaps

    /// <summary>One entry per collider, in the order in which they were made.</summary>
    public static Collider[] OverlapSphere(Vector3 centre, float radius, int layerMask = -1, bool hitTriggers = true) =>
        IsSize(radius)
        ? Copy(Queries.Overlaps(SupportPrimitives.CreateSphere(radius), new(radius), centre, Quaternion.Identity, layerMask, hitTriggers))
        : [];

    /// <summary>Fills the array as far as it reaches and says how many it holds.</summary>
    public static int OverlapSphere(Vector3 centre, float radius, Collider[] found, int layerMask = -1, bool hitTriggers = true)
    {
        if (!IsSize(radius)) return 0;
        var sphere = SupportPrimitives.CreateSphere(radius);
        return Fill(found, Queries.Overlaps(sphere, new(radius), centre, Quaternion.Identity, layerMask, hitTriggers));
    }

    /// <summary>The same for a capsule.</summary>
    public static int OverlapCapsule(Vector3 from, Vector3 to, float radius, Collider[] found, int layerMask = -1, bool hitTriggers = true)
    {
        if (!IsSize(radius)) return 0;
        var capsule = Capsule(from, to, radius, out var half, out var turn);
        return Fill(found, Queries.Overlaps(capsule, half, (from + to) / 2, turn, layerMask, hitTriggers));
    }

    static int Fill(Collider[] found, List<Collider> all)
    {
        var count = Math.Min(all.Count, found.Length);
        all.CopyTo(0, found, 0, count);
        return count;
    }

    public static Collider[] OverlapCapsule(Vector3 from, Vector3 to, float radius, int layerMask = -1, bool hitTriggers = true) =>
        IsSize(radius)
        ? Copy(Queries.Overlaps(Capsule(from, to, radius, out var half, out var turn), half, (from + to) / 2, turn, layerMask, hitTriggers))
        : [];

    public static Collider[] OverlapBox(Vector3 centre, Vector3 halfSize, Quaternion rotation, int layerMask = -1, bool hitTriggers = true)
    {
        if (!IsSize(halfSize.X) || !IsSize(halfSize.Y) || !IsSize(halfSize.Z)) return [];
        var around = Vector3.Abs(Vector3.Transform(new(halfSize.X, 0, 0), rotation))
            + Vector3.Abs(Vector3.Transform(new(0, halfSize.Y, 0), rotation))
            + Vector3.Abs(Vector3.Transform(new(0, 0, halfSize.Z), rotation));
        return Copy(Queries.Overlaps(SupportPrimitives.CreateBox(halfSize.ToSolver()), around, centre, rotation, layerMask, hitTriggers));
    }

    static Collider[] Copy(List<Collider> found) => found.Count == 0 ? [] : found.ToArray();

    /// <summary>The way for the first of two colliders out of the second, if they stood at these poses.</summary>
    public static bool ComputePenetration(Collider a, Vector3 positionA, Quaternion rotationA, Collider b, Vector3 positionB,
        Quaternion rotationB, out Vector3 direction, out float distance) =>
        Queries.Penetration(a, positionA, rotationA, b, positionB, rotationB, out direction, out distance);

    /// <summary>Lasts until it is taken back, also while one of them is switched off or moved in the tree.</summary>
    public static void IgnoreCollision(Collider a, Collider b, bool ignore = true)
    {
        if (a && b && !ReferenceEquals(a, b)) a.Ignore(b, ignore);
    }

    // ---- called by the host

    internal static void Step(float seconds) => Solver.Step(seconds);

    static Physics() => Host.ResetWithWorld(Clear);

    static void Clear() => Gravity = StandardGravity;
}

public struct RaycastHit
{
    public Vector3 Point;
    public Vector3 Normal;
    public float Distance;
    public Collider Collider;
    /// <summary>The body the collider belongs to, or none.</summary>
    public readonly Body Body => Collider ? Collider.Body : null;
    /// <summary>The body's transform, or the collider's where there is no body.</summary>
    public readonly Transform Transform => Body ? Body.Transform : Collider ? Collider.Transform : null;
}

/// <summary>
/// Two solid colliders touching, as seen by the one that is told. Written anew in every step: take from it what you keep.
/// </summary>
public sealed class Contact
{
    /// <summary>The collider on the other side.</summary>
    public Collider Collider { get; internal set; }
    /// <summary>The own collider that touches.</summary>
    public Collider OwnCollider { get; internal set; }
    public Body Body => Collider ? Collider.Body : null;
    /// <summary>The other body's object, or the collider's where there is no body.</summary>
    public SceneObject SceneObject { get; internal set; }
    /// <summary>How fast the other side came at us, m/s.</summary>
    public Vector3 RelativeVelocity { get; internal set; }
    public IReadOnlyList<ContactPoint> Points { get; internal set; } = [];
}

/// <summary>The normal points towards the one that is told.</summary>
public readonly record struct ContactPoint(Vector3 Point, Vector3 Normal);

public enum ForceMode { Force, Acceleration, Impulse, VelocityChange }

[Flags]
public enum Freeze
{
    None = 0, PositionX = 2, PositionY = 4, PositionZ = 8, RotationX = 16, RotationY = 32, RotationZ = 64, Position = 14,
    Rotation = 112, All = 126
}

public enum CollisionDetection { Discrete, Continuous, ContinuousDynamic, ContinuousSpeculative }

/// <summary>How slippery and bouncy a surface is.</summary>
public sealed class PhysicsMaterial : Asset
{
    public float DynamicFriction = 0.6f;
    public float StaticFriction = 0.6f;
    public float Bounciness;
    public Combine FrictionCombine = Combine.Average;
    public Combine BounceCombine = Combine.Average;

    /// <summary>Of two surfaces, the later in this list decides how their values are combined.</summary>
    public enum Combine { Average, Minimum, Multiply, Maximum }

    /// <summary>Never less than 0, whatever the data say.</summary>
    internal static float Mix(float a, float b, Combine combineA, Combine combineB)
    {
        var mixed = (combineA > combineB ? combineA : combineB) switch
        {
            Combine.Minimum => MathF.Min(a, b),
            Combine.Multiply => a * b,
            Combine.Maximum => MathF.Max(a, b),
            _ => (a + b) / 2,
        };
        return mixed > 0 ? mixed : 0;
    }
}
