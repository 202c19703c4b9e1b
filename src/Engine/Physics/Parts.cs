using System.Runtime.CompilerServices;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>What the solver knows of a collider: one convex part, or one part per triangle of a mesh.</summary>
interface IColliderPart
{
    Collider Collider { get; }
}

/// <summary>
/// A convex part, placed in the frame of the solver's body. Sizes change in place: nothing is rebuilt for a
/// crouching character or a growing trigger.
/// </summary>
abstract class ConvexPart(Collider collider) : RigidBodyShape, IColliderPart
{
    public Collider Collider { get; } = collider;

    /// <summary>Centre and turn in the body's frame.</summary>
    public Vector3 Offset { get; private set; }
    public Quaternion Turn { get; private set; } = Quaternion.Identity;
    bool centred = true;
    float leeway;

    public void Place(Vector3 offset, Quaternion turn)
    {
        Offset = offset;
        Turn = turn;
        centred = offset == Vector3.Zero && turn == Quaternion.Identity;
    }

    /// <summary>The pose of the part's own frame in the world.</summary>
    public void WorldPose(out Vector3 position, out Quaternion rotation)
    {
        ref var body = ref RigidBody.Data;
        position = body.Position.ToEngine();
        rotation = body.Orientation.ToEngine();
        if (centred) return;
        position += Vector3.Transform(Offset, rotation);
        rotation *= Turn;
    }

    /// <summary>The farthest point in a direction, in the part's own frame.</summary>
    protected abstract Vector3 Support(Vector3 direction);
    public Vector3 OwnSupport(Vector3 direction) => Support(direction);
    /// <summary>Half the size of the box around the part when turned that way.</summary>
    protected abstract Vector3 HalfBounds(Quaternion rotation);
    /// <summary>A ray of unit direction in the part's own frame that starts outside.</summary>
    protected abstract bool Ray(Vector3 origin, Vector3 direction, out float distance, out Vector3 normal);
    public abstract bool Contains(Vector3 local);
    public abstract float Volume { get; }
    /// <summary>From the centre to the nearest side.</summary>
    public abstract float Thinnest { get; }
    /// <summary>The diagonal of the inertia about the centre, for a mass of 1.</summary>
    public abstract Vector3 UnitInertia { get; }
    /// <summary>The nearest point on or in the part, in its own frame; false where only the solver can tell.</summary>
    public virtual bool Nearest(Vector3 local, out Vector3 nearest)
    {
        nearest = default;
        return false;
    }

    /// <summary>A ray of unit direction in the world; one that starts inside does not hit.</summary>
    public bool CastRay(Vector3 origin, Vector3 direction, out float distance, out Vector3 normal)
    {
        WorldPose(out var position, out var rotation);
        var back = Quaternion.Conjugate(rotation);
        if (!Ray(Vector3.Transform(origin - position, back), Vector3.Transform(direction, back), out distance, out normal)) return false;
        normal = Vector3.Transform(normal, rotation);
        return true;
    }

    // ---- what the solver asks

    public sealed override void SupportMap(in JVector direction, out JVector result)
    {
        if (centred)
        {
            result = Support(direction.ToEngine()).ToSolver();
            return;
        }
        var local = Vector3.Transform(direction.ToEngine(), Quaternion.Conjugate(Turn));
        result = (Vector3.Transform(Support(local), Turn) + Offset).ToSolver();
    }

    public sealed override void GetCenter(out JVector point) => point = Offset.ToSolver();

    public sealed override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        var turn = orientation.ToEngine();
        var centre = position.ToEngine();
        if (!centred)
        {
            centre += Vector3.Transform(Offset, turn);
            turn *= Turn;
        }
        var half = HalfBounds(turn) + new Vector3(leeway);
        box = new JBoundingBox((centre - half).ToSolver(), (centre + half).ToSolver());
    }

    /// <summary>
    /// After its body was moved without the solver's knowledge. Only when it has left its box in the tree does it get a new one,
    /// with room to go on.
    /// </summary>
    public void FollowBody()
    {
        UpdateWorldBoundingBox();
        var tree = RigidBody.World.DynamicTree;
        if (tree.Nodes[((IDynamicTreeProxy)this).NodePtr].ExpandedBox.Contains(WorldBoundingBox)) return;
        leeway = 0.1f * (WorldBoundingBox.Max - WorldBoundingBox.Min).Length();
        tree.Update(this);
        leeway = 0;
        UpdateWorldBoundingBox();
    }

    public sealed override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        var back = Quaternion.Conjugate(Turn);
        var way = direction.ToEngine();
        var length = way.Length();
        var hit = Ray(Vector3.Transform(origin.ToEngine() - Offset, back), Vector3.Transform(way / length, back), out lambda, out var up);
        normal = Vector3.Transform(up, Turn).ToSolver();
        lambda /= length;
        return hit;
    }

    public sealed override void CalculateMassInertia(out JSymmetricMatrix inertia, out JVector com, out float mass)
    {
        mass = 1; // bodies work theirs out from all parts together
        com = Offset.ToSolver();
        inertia = JSymmetricMatrix.CreateScale(1, 1, 1);
    }

    /// <summary>For a shape around a segment along y: where a ray meets the sphere at a height.</summary>
    protected static bool RaySphere(Vector3 origin, Vector3 direction, float radius, out float distance)
    {
        var along = Vector3.Dot(origin, direction);
        var off = origin - direction * along; // exact also for far origins
        var inside = radius * radius - off.LengthSquared();
        distance = -along - MathF.Sqrt(MathF.Max(inside, 0));
        return inside >= 0 && distance >= 0;
    }
}

/// <summary>Everything within a radius of a line along the part's own y: a ball when the line has no length.</summary>
abstract class RoundPart(Collider collider) : ConvexPart(collider)
{
    public float Radius = 0.5f;
    /// <summary>From the centre to the centre of either end.</summary>
    public float HalfLength;

    /// <summary>The ends of the line in the world.</summary>
    public void Line(out Vector3 from, out Vector3 to)
    {
        WorldPose(out var centre, out var rotation);
        var half = HalfLength == 0 ? Vector3.Zero : Vector3.Transform(new(0, HalfLength, 0), rotation);
        from = centre - half;
        to = centre + half;
    }
}

sealed class SpherePart(Collider collider) : RoundPart(collider)
{
    protected override Vector3 Support(Vector3 direction) => direction * (Radius / direction.Length());
    protected override Vector3 HalfBounds(Quaternion rotation) => new(Radius);
    public override bool Contains(Vector3 local) => local.LengthSquared() <= Radius * Radius;
    public override float Thinnest => Radius;
    public override float Volume => 4 / 3f * MathF.PI * Radius * Radius * Radius;
    public override Vector3 UnitInertia => new(0.4f * Radius * Radius);

    protected override bool Ray(Vector3 origin, Vector3 direction, out float distance, out Vector3 normal)
    {
        var hit = RaySphere(origin, direction, Radius, out distance);
        normal = (origin + direction * distance) / Radius;
        return hit;
    }

    public override bool Nearest(Vector3 local, out Vector3 nearest)
    {
        nearest = Maths.ClampLength(local, Radius);
        return true;
    }
}

sealed class BoxPart(Collider collider) : ConvexPart(collider)
{
    public Vector3 Half = new(0.5f);

    protected override Vector3 Support(Vector3 direction) => Vector3.CopySign(Half, direction);

    protected override Vector3 HalfBounds(Quaternion rotation) =>
        Vector3.Abs(Vector3.Transform(new(Half.X, 0, 0), rotation)) +
        Vector3.Abs(Vector3.Transform(new(0, Half.Y, 0), rotation)) +
        Vector3.Abs(Vector3.Transform(new(0, 0, Half.Z), rotation));

    public override bool Contains(Vector3 local) => Vector3.Abs(local) is var at && at.X <= Half.X && at.Y <= Half.Y && at.Z <= Half.Z;
    public override float Thinnest => MathF.Min(Half.X, MathF.Min(Half.Y, Half.Z));
    public override float Volume => 8 * Half.X * Half.Y * Half.Z;

    public override Vector3 UnitInertia
    {
        get
        {
            var squares = Half * Half;
            return new Vector3(squares.Y + squares.Z, squares.X + squares.Z, squares.X + squares.Y) / 3;
        }
    }

    protected override bool Ray(Vector3 origin, Vector3 direction, out float distance, out Vector3 normal)
    {
        // a zero component gives infinities, or nothing at all for a ray within the face's plane: such an axis never counts
        var inverse = Vector3.One / direction;
        var near = (-Vector3.CopySign(Half, direction) - origin) * inverse;
        var far = (Vector3.CopySign(Half, direction) - origin) * inverse;
        distance = MathF.Max(Number(near.X, float.NegativeInfinity),
            MathF.Max(Number(near.Y, float.NegativeInfinity), Number(near.Z, float.NegativeInfinity)));
        var leaves = MathF.Min(Number(far.X, float.PositiveInfinity),
            MathF.Min(Number(far.Y, float.PositiveInfinity), Number(far.Z, float.PositiveInfinity)));
        normal = distance == near.X ? new(-MathF.CopySign(1, direction.X), 0, 0)
            : distance == near.Y ? new(0, -MathF.CopySign(1, direction.Y), 0)
            : new(0, 0, -MathF.CopySign(1, direction.Z));
        return distance >= 0 && distance <= leaves;

        static float Number(float value, float otherwise) => float.IsNaN(value) ? otherwise : value;
    }

    public override bool Nearest(Vector3 local, out Vector3 nearest)
    {
        nearest = Vector3.Clamp(local, -Half, Half);
        return true;
    }
}

/// <summary>Along its own y; the collider's direction is in the turn.</summary>
sealed class CapsulePart(Collider collider) : RoundPart(collider)
{
    protected override Vector3 Support(Vector3 direction)
    {
        var point = direction * (Radius / direction.Length());
        point.Y += MathF.CopySign(HalfLength, direction.Y);
        return point;
    }

    protected override Vector3 HalfBounds(Quaternion rotation) =>
        Vector3.Abs(Vector3.Transform(new(0, HalfLength, 0), rotation)) + new Vector3(Radius);

    public override bool Contains(Vector3 local)
    {
        local.Y -= Math.Clamp(local.Y, -HalfLength, HalfLength);
        return local.LengthSquared() <= Radius * Radius;
    }

    public override float Thinnest => Radius;
    public override float Volume => MathF.PI * Radius * Radius * (2 * HalfLength + 4 / 3f * Radius);

    public override Vector3 UnitInertia
    {
        get
        {
            // a cylinder and two half balls, weighed by their volumes
            float r2 = Radius * Radius, h = 2 * HalfLength;
            var cylinder = h / (h + 4 / 3f * Radius);
            var balls = 1 - cylinder;
            var about = cylinder * r2 / 2 + balls * 0.4f * r2;
            var across = cylinder * (r2 / 4 + h * h / 12) + balls * (0.4f * r2 + h * h / 4 + 3 / 8f * h * Radius);
            return new(across, about, across);
        }
    }

    protected override bool Ray(Vector3 origin, Vector3 direction, out float distance, out Vector3 normal)
    {
        normal = default;
        distance = 0;
        if (Contains(origin)) return false;

        // the side first: a circle seen along y
        var a = direction.X * direction.X + direction.Z * direction.Z;
        if (a > 1e-12f)
        {
            var b = origin.X * direction.X + origin.Z * direction.Z;
            var c = origin.X * origin.X + origin.Z * origin.Z - Radius * Radius;
            var root = b * b - a * c;
            if (root < 0) return false;
            distance = (-b - MathF.Sqrt(root)) / a;
            var height = origin.Y + direction.Y * distance;
            if (distance >= 0 && MathF.Abs(height) <= HalfLength)
            {
                normal = new Vector3(origin.X + direction.X * distance, 0, origin.Z + direction.Z * distance) / Radius;
                return true;
            }
        }

        // then the ends
        var best = float.MaxValue;
        for (var side = -1; side <= 1; side += 2)
        {
            var end = new Vector3(0, side * HalfLength, 0);
            if (!RaySphere(origin - end, direction, Radius, out var at) || at >= best) continue;
            best = at;
            normal = (origin + direction * at - end) / Radius;
        }
        distance = best;
        return best < float.MaxValue;
    }

    public override bool Nearest(Vector3 local, out Vector3 nearest)
    {
        var axis = new Vector3(0, Math.Clamp(local.Y, -HalfLength, HalfLength), 0);
        nearest = axis + Maths.ClampLength(local - axis, Radius);
        return true;
    }
}

/// <summary>The convex hull of a mesh.</summary>
sealed class HullPart(Collider collider) : ConvexPart(collider)
{
    VertexSupportMap points;
    Vector3 half;

    /// <summary>Points around the part's centre.</summary>
    public void Take(ReadOnlySpan<Vector3> around)
    {
        points = new(System.Runtime.InteropServices.MemoryMarshal.Cast<Vector3, JVector>(around));
        half = Vector3.Zero;
        foreach (var point in around) half = Vector3.Max(half, Vector3.Abs(point));
    }

    protected override Vector3 Support(Vector3 direction)
    {
        points.SupportMap(direction.ToSolver(), out var point);
        return point.ToEngine();
    }

    protected override Vector3 HalfBounds(Quaternion rotation)
    {
        // exact on both sides would need an uneven box; the larger side serves
        var back = Quaternion.Conjugate(rotation);
        Vector3 x = Vector3.Transform(Vector3.UnitX, back), y = Vector3.Transform(Vector3.UnitY, back),
            z = Vector3.Transform(Vector3.UnitZ, back);
        return new(Reach(x), Reach(y), Reach(z));
    }

    float Reach(Vector3 axis) => MathF.Max(Vector3.Dot(Support(axis), axis), -Vector3.Dot(Support(-axis), axis));

    public override bool Contains(Vector3 local) => NarrowPhase.PointTest(points, local.ToSolver());
    public override float Thinnest => MathF.Min(half.X, MathF.Min(half.Y, half.Z));
    public override float Volume => 4 * half.X * half.Y * half.Z; // half of its box: right for most things
    public override Vector3 UnitInertia
    {
        get
        {
            var squares = half * half;
            return new Vector3(squares.Y + squares.Z, squares.X + squares.Z, squares.X + squares.Y) / 4;
        }
    }

    protected override bool Ray(Vector3 origin, Vector3 direction, out float distance, out Vector3 normal)
    {
        var hit = NarrowPhase.RayCast(points, origin.ToSolver(), direction.ToSolver(), out distance, out var up);
        normal = up.ToEngine();
        return hit && up != JVector.Zero; // none when the ray starts inside
    }
}

/// <summary>One triangle of a mesh that does not move by itself. Solid from the side it faces.</summary>
sealed class TrianglePart : TriangleShape, IColliderPart
{
    public Collider Collider { get; }

    // at hand, because rays ask by the hundred
    readonly Vector3 a, b, c, face;

    public TrianglePart(Collider collider, TriangleMesh mesh, int index) : base(mesh, index)
    {
        Collider = collider;
        ref readonly var triangle = ref mesh.Indices[index];
        a = mesh.Vertices[triangle.IndexA].ToEngine();
        b = mesh.Vertices[triangle.IndexB].ToEngine();
        c = mesh.Vertices[triangle.IndexC].ToEngine();
        face = triangle.Normal.ToEngine();
    }

    /// <summary>The corners in the world.</summary>
    public void Corners(out Vector3 a, out Vector3 b, out Vector3 c)
    {
        ref var body = ref RigidBody.Data;
        var rotation = body.Orientation.ToEngine();
        var position = body.Position.ToEngine();
        a = position + Vector3.Transform(this.a, rotation);
        b = position + Vector3.Transform(this.b, rotation);
        c = position + Vector3.Transform(this.c, rotation);
    }

    public bool CastRay(Vector3 origin, Vector3 direction, out float distance, out Vector3 normal)
    {
        ref var body = ref RigidBody.Data;
        var rotation = body.Orientation.ToEngine();
        var back = Quaternion.Conjugate(rotation);
        var from = Vector3.Transform(origin - body.Position.ToEngine(), back);
        var way = Vector3.Transform(direction, back);
        distance = 0;
        normal = default;

        Vector3 ab = b - a, ac = c - a;
        var across = Vector3.Cross(way, ac);
        var volume = Vector3.Dot(ab, across);
        if (volume <= 0) return false; // edge on, or from behind
        var at = from - a;
        var u = Vector3.Dot(at, across);
        if (u < 0 || u > volume) return false;
        var turned = Vector3.Cross(at, ab);
        var v = Vector3.Dot(way, turned);
        if (v < 0 || u + v > volume) return false;
        distance = Vector3.Dot(ac, turned) / volume;
        if (distance < 0) return false;
        normal = Vector3.Transform(face, rotation);
        return true;
    }
}
