/*
 * Turns the settings of box, sphere, capsule and mesh colliders into the parts that the solver
 * holds. Setters store a value and call ShapeChanged, which queues the object; Refresh then works
 * with Shape, or with Triangles where IsConvexFor says no. Shape is given the present part and
 * hands the same object back with new sizes if its kind fits, because RefreshConvex takes the
 * collider out of the solver when another object or null comes back. The centre is returned
 * unscaled, since Transform.TransformPoint is applied to it later.
 */
using System.Runtime.CompilerServices;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Added by code to an object with a mesh, it takes the mesh's size.</summary>
public sealed class BoxCollider : Collider
{
    [SceneData] Vector3 centre, size = Vector3.One;

    internal override void OnAdded()
    {
        const float thinnest = 0.01f;
        if (!MeshOf(SceneObject)) return;
        var bounds = MeshOf(SceneObject).Bounds;
        centre = bounds.Centre;
        // A flat mesh has size 0 on one axis, which Shape would refuse: 10 by 0 by 10 becomes 10
        // by 0.01 by 10. Without a mesh the unit cube stays.
        size = Vector3.Max(bounds.Size, new(thinnest));
    }

    public Vector3 Centre { get => centre; set => Take(ref centre, value, "centre", true); }
    public Vector3 Size { get => size; set => Take(ref size, value, "size"); }

    private protected override ConvexPart Shape(ConvexPart part, Vector3 scale, out Vector3 centre, out Quaternion turn, out string fault)
    {
        centre = this.centre;
        turn = Quaternion.Identity;
        // Take lets zero through, so a box without volume is refused only here, and RefreshConvex
        // logs the message.
        fault = size.X > 0 && size.Y > 0 && size.Z > 0 ? null : $"a box of size {size} has no inside";
        if (fault is not null) return null;
        var box = part as BoxPart ?? new BoxPart(this);
        box.Half = size * scale / 2;
        return box;
    }
}

public sealed class SphereCollider : Collider
{
    [SceneData] Vector3 centre;
    [SceneData] float radius = 0.5f;
    public Vector3 Centre { get => centre; set => Take(ref centre, value, "centre", true); }
    public float Radius { get => radius; set => Take(ref radius, value, "radius"); }

    private protected override ConvexPart Shape(ConvexPart part, Vector3 scale, out Vector3 centre, out Quaternion turn, out string fault)
    {
        centre = this.centre;
        turn = Quaternion.Identity;
        fault = radius > 0 ? null : "a sphere of radius 0 has no inside";
        if (fault is not null) return null;
        var sphere = part as SpherePart ?? new SpherePart(this);
        // A ball cannot stretch, so the largest scale wins: radius 0.5 at scale (1, 2, 1) gives 1.
        sphere.Radius = radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        return sphere;
    }
}

public sealed class CapsuleCollider : Collider
{
    [SceneData] Vector3 centre;
    [SceneData] float radius = 0.5f, height = 2;
    [SceneData] int axis = 1;
    [SceneData] Vector3 direction;
    public Vector3 Centre { get => centre; set => Take(ref centre, value, "centre", true); }
    public float Radius { get => radius; set => Take(ref radius, value, "radius"); }
    /// <summary>With both round ends; never less than a ball.</summary>
    public float Height { get => height; set => Take(ref height, value, "height"); }

    /// <summary>0, 1, 2: lies along x, y or z.</summary>
    public int Axis
    {
        get => axis;
        set
        {
            if (value is < 0 or > 2)
            {
                Log.Error($"{Name}: a capsule lies along axis 0, 1 or 2, not {value}");
                return;
            }
            if (axis == value) return;
            axis = value;
            ShapeChanged();
        }
    }

    /// <summary>Where it isn't zero the capsule lies along it, and not along an axis: few limbs follow the axes of their bones.</summary>
    public Vector3 Direction { get => direction; set => Take(ref direction, value, "direction", true); }

    private protected override ConvexPart Shape(ConvexPart part, Vector3 scale, out Vector3 centre, out Quaternion turn, out string fault)
    {
        centre = this.centre;
        var slanted = direction != Vector3.Zero;
        // An unturned capsule stands along y, so the turn carries y onto the wanted line. A stored
        // axis other than 0 or 2 counts as y.
        turn = slanted ? Maths.FromTo(Vector3.UnitY, direction) : axis switch
        {
            0 => Maths.AngleAxis(-90, Vector3.UnitZ),
            2 => Maths.AngleAxis(90, Vector3.UnitX),
            _ => Quaternion.Identity,
        };
        fault = radius > 0 ? null : "a capsule of radius 0 has no inside";
        if (fault is not null) return null;
        var capsule = part as CapsulePart ?? new CapsulePart(this);
        var most = MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        // Length follows the scale along the capsule, radius the larger of the other two. A
        // slanted capsule matches no single scale axis, so the largest serves for both.
        var (along, across) = slanted ? (most, most) : axis switch
        {
            0 => (scale.X, MathF.Max(scale.Y, scale.Z)),
            2 => (scale.Z, MathF.Max(scale.X, scale.Y)),
            _ => (scale.Y, MathF.Max(scale.X, scale.Z)),
        };
        capsule.Radius = radius * across;
        // Height includes the round ends, so they are taken off: height 2 and radius 0.5 at scale
        // 1 leave a half length of 0.5. Height 0.6 would give -0.2, and the limit of 0 makes it a
        // ball.
        capsule.HalfLength = MathF.Max(height * along / 2 - capsule.Radius, 0);
        return capsule;
    }
}

/// <summary>
/// The triangles of a mesh, solid from the side they face. Triggers, convex ones and those of moving bodies take the
/// mesh's convex hull. Added by code to an object with a mesh, it takes that mesh. Moving one costs about a
/// microsecond for each triangle, so lifts and doors are better made of boxes.
/// </summary>
public sealed class MeshCollider : Collider
{
    [SceneData] Mesh mesh;
    [SceneData] bool convex;

    internal override void OnAdded() => mesh = MeshOf(SceneObject);

    public Mesh Mesh
    {
        get => mesh;
        set
        {
            // Without a test for equality, writing the same mesh again rebuilds the shape of an
            // enabled collider.
            mesh = value;
            ShapeChanged();
        }
    }

    public bool Convex
    {
        get => convex;
        set
        {
            if (convex == value) return;
            convex = value;
            ShapeChanged();
        }
    }

    /// <summary>
    /// Refresh asks anew each time it runs, so a collider can change between hull and triangles
    /// along with its body. Having no body counts as not moving and keeps the triangles.
    /// </summary>
    private protected override bool IsConvexFor(Body home) => convex || IsTrigger || home is { IsKinematic: false };

    private protected override ConvexPart Shape(ConvexPart part, Vector3 scale, out Vector3 centre, out Quaternion turn, out string fault)
    {
        turn = Quaternion.Identity;
        centre = default;
        fault = null;
        if (!mesh) return null; // often given later
        if (mesh.Vertices.Length < 4) fault = $"the mesh {mesh.Name} has too few points for a hull";
        if (fault is not null) return null;
        Vector3 min = mesh.Vertices[0], max = min;
        foreach (var vertex in mesh.Vertices) (min, max) = (Vector3.Min(min, vertex), Vector3.Max(max, vertex));
        centre = (min + max) / 2;
        if (!SolverTypes.IsFinite(centre)) fault = $"the mesh {mesh.Name} has points that are no numbers";
        if (fault is not null) return null;

        var points = Hulls.PointsOf(mesh);
        var around = new Vector3[points.Length];
        // Points are kept relative to the centre, which is returned apart from them. A mesh from x
        // = 2 to 4 at scale 2 has centre 3 and hull points from -2 to 2.
        for (var i = 0; i < points.Length; i++) around[i] = (points[i] - centre) * scale;
        var hull = part as HullPart ?? new HullPart(this);
        hull.Take(around);
        return hull;
    }

    private protected override TrianglePart[] Triangles(Matrix4x4 place)
    {
        if (!mesh || mesh.Triangles.Length < 3) return null;
        var vertices = new JVector[mesh.Vertices.Length];
        for (var i = 0; i < vertices.Length; i++)
        {
            // One bad vertex drops the whole mesh, even if no triangle uses it.
            if (!SolverTypes.IsFinite(mesh.Vertices[i]))
            {
                Log.Error($"{Name}: the mesh {mesh.Name} has points that are no numbers; it touches nothing");
                return null;
            }
            // Below a body, place also holds the pose relative to the centre of mass, so the
            // vertices end up in the frame of the solver's body and the parts need no pose of
            // their own.
            vertices[i] = Vector3.Transform(mesh.Vertices[i], place).ToSolver();
        }
        var baked = new TriangleMesh(vertices, mesh.Triangles, true);
        var parts = new TrianglePart[baked.Indices.Length];
        // The parts share one baked mesh, and each knows its triangle by the index.
        for (var i = 0; i < parts.Length; i++) parts[i] = new(this, baked, i);
        return parts;
    }
}

/// <summary>Few points that span the same hull as a mesh, found once per mesh.</summary>
static class Hulls
{
    /// <summary>
    /// Up to this many distinct points are used as they are. It is no cap on the result: Outermost
    /// may keep more.
    /// </summary>
    const int Enough = 64;

    sealed record Known(int Version, Vector3[] Points);
    /// <summary>
    /// Keys are held weakly, so an entry here does not keep its mesh alive.
    /// </summary>
    static readonly ConditionalWeakTable<Mesh, Known> known = new();

    public static Vector3[] PointsOf(Mesh mesh)
    {
        // A changed Version makes the entry stale, and it is replaced below. The array is shared
        // between colliders, so callers must not write to it; Shape scales into a copy.
        if (known.TryGetValue(mesh, out var found) && found.Version == mesh.Version && found.Points.Length > 0) return found.Points;
        var points = mesh.Vertices.Distinct().ToArray();
        if (points.Length > Enough) points = Outermost(points);
        known.AddOrUpdate(mesh, new(mesh.Version, points));
        return points;
    }

    /// <summary>The farthest points in directions spread evenly over a ball.</summary>
    static Vector3[] Outermost(Vector3[] points)
    {
        const int directions = 200;
        var kept = new HashSet<Vector3>();
        for (var i = 0; i < directions; i++)
        {
            // Height falls in equal steps from 0.995 to -0.995 while the angle turns on by a fixed
            // amount, which winds the directions around the ball in a spiral. Equal steps of
            // height cut a ball into bands of equal area, hence the even spread.
            var height = 1 - 2 * (i + 0.5f) / directions;
            var (sin, cos) = MathF.SinCos(i * 2.3999632f);
            var direction = new Vector3(cos * MathF.Sqrt(1 - height * height), height, sin * MathF.Sqrt(1 - height * height));
            var best = points[0];
            var reach = float.MinValue;
            foreach (var point in points)
            {
                var along = Vector3.Dot(point, direction);
                // On a tie the earlier point stays, so a flat face adds no second point for the
                // same direction.
                if (along <= reach) continue;
                reach = along;
                best = point;
            }
            // One corner often wins for several directions, and the set keeps it once. A point
            // that wins for none is left out of the hull.
            kept.Add(best);
        }
        return kept.ToArray();
    }
}
