namespace Engine;

/// <summary>
/// Casts, overlaps and the physics step. A transform written a moment ago is where it says for every query.
/// Rays and overlaps hit triggers too unless told otherwise; casts leave out what they start in.
/// </summary>
public static partial class Physics
{
    /// <summary>The world's gravity, m/s². Bodies with <see cref="Body.UseGravity"/> follow it.</summary>
    public static Vector3 Gravity = new(0, -9.81f, 0);

    public static bool Raycast(Vector3 origin, Vector3 direction, out RaycastHit hit, float distance = float.PositiveInfinity, int layerMask = -5, bool hitTriggers = true) { hit = default; return false; }
    public static bool Raycast(Vector3 origin, Vector3 direction, float distance = float.PositiveInfinity, int layerMask = -5, bool hitTriggers = true) => Raycast(origin, direction, out _, distance, layerMask, hitTriggers);

    /// <summary>Every hit along the way, nearest first.</summary>
    public static RaycastHit[] RaycastAll(Vector3 origin, Vector3 direction, float distance = float.PositiveInfinity, int layerMask = -5, bool hitTriggers = true) => [];
    public static bool Linecast(Vector3 from, Vector3 to, out RaycastHit hit, int layerMask = -5, bool hitTriggers = true) => Raycast(from, to - from, out hit, Vector3.Distance(from, to), layerMask, hitTriggers);
    public static bool Linecast(Vector3 from, Vector3 to, int layerMask = -5, bool hitTriggers = true) => Linecast(from, to, out _, layerMask, hitTriggers);

    /// <summary>The distance is the way of the sphere's centre. What it touches at its start is left out.</summary>
    public static bool SphereCast(Vector3 origin, float radius, Vector3 direction, out RaycastHit hit, float distance = float.PositiveInfinity, int layerMask = -5, bool hitTriggers = true) { hit = default; return false; }
    public static RaycastHit[] SphereCastAll(Vector3 origin, float radius, Vector3 direction, float distance = float.PositiveInfinity, int layerMask = -5, bool hitTriggers = true) => [];
    /// <summary>Between the centres of the two round ends. Over no distance it gives every collider that overlaps.</summary>
    public static RaycastHit[] CapsuleCastAll(Vector3 from, Vector3 to, float radius, Vector3 direction, float distance = float.PositiveInfinity, int layerMask = -5, bool hitTriggers = true) => [];

    /// <summary>One entry per collider, in a stable order.</summary>
    public static Collider[] OverlapSphere(Vector3 centre, float radius, int layerMask = -1, bool hitTriggers = true) => [];
    public static int OverlapSphere(Vector3 centre, float radius, Collider[] found, int layerMask = -1, bool hitTriggers = true) => 0;
    public static Collider[] OverlapCapsule(Vector3 from, Vector3 to, float radius, int layerMask = -1, bool hitTriggers = true) => [];
    public static Collider[] OverlapBox(Vector3 centre, Vector3 halfSize, Quaternion rotation, int layerMask = -1, bool hitTriggers = true) => [];

    /// <summary>The way that parts two colliders, if they stood at these poses.</summary>
    public static bool ComputePenetration(Collider a, Vector3 positionA, Quaternion rotationA, Collider b, Vector3 positionB, Quaternion rotationB, out Vector3 direction, out float distance) { direction = default; distance = 0; return false; }

    /// <summary>Lasts until it is taken back, also while one of them is switched off or moved in the tree.</summary>
    public static void IgnoreCollision(Collider a, Collider b, bool ignore = true) { }

    internal static void Step(float seconds) { }
    internal static void Clear() { }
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

/// <summary>Two solid colliders touching, as seen by the one that is told.</summary>
public sealed class Contact
{
    /// <summary>The collider on the other side.</summary>
    public Collider Collider { get; internal set; }
    /// <summary>The own collider that touches.</summary>
    public Collider OwnCollider { get; internal set; }
    public Body Body => Collider ? Collider.Body : null;
    /// <summary>The other body's object, or the collider's where there is no body.</summary>
    public SceneObject SceneObject => Body ? Body.SceneObject : Collider ? Collider.SceneObject : null;
    /// <summary>How fast the other side came at us, m/s.</summary>
    public Vector3 RelativeVelocity { get; internal set; }
    public IReadOnlyList<ContactPoint> Points { get; internal set; } = [];
}

/// <summary>The normal points towards the one that is told.</summary>
public readonly record struct ContactPoint(Vector3 Point, Vector3 Normal);

public enum ForceMode { Force, Acceleration, Impulse, VelocityChange }

[Flags]
public enum Freeze { None = 0, PositionX = 2, PositionY = 4, PositionZ = 8, RotationX = 16, RotationY = 32, RotationZ = 64, Position = 14, Rotation = 112, All = 126 }

public enum CollisionDetection { Discrete, Continuous, ContinuousDynamic, ContinuousSpeculative }

/// <summary>How slippery and bouncy a surface is.</summary>
public sealed class PhysicsMaterial : Asset
{
    public float DynamicFriction = 0.6f;
    public float StaticFriction = 0.6f;
    public float Bounciness;
    public Combine FrictionCombine = Combine.Average;
    public Combine BounceCombine = Combine.Average;

    public enum Combine { Average, Minimum, Multiply, Maximum }
}
