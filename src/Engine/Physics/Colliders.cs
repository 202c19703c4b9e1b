namespace Engine;

/// <summary>A shape that others touch. It belongs to the nearest <see cref="Engine.Body"/> on its object or above; without one it is static.</summary>
public abstract class Collider : Component
{
    [SceneData] bool isTrigger;
    [SceneData] PhysicsMaterial material;

    /// <summary>Reports who is inside, stops nobody.</summary>
    public bool IsTrigger { get => isTrigger; set { isTrigger = value; } }
    public PhysicsMaterial Material { get => material; set { material = value; } }
    public Body Body => GetComponentInParent<Body>();
    /// <summary>The box around it, along the world's axes.</summary>
    public Bounds Bounds => default;
    /// <summary>The point of the shape nearest to a position; the position itself when it is inside.</summary>
    public Vector3 ClosestPoint(Vector3 position) => position;
    public bool Contains(Vector3 position) => Vector3.DistanceSquared(ClosestPoint(position), position) < 1e-8f;
}

public sealed class BoxCollider : Collider
{
    [SceneData] Vector3 centre, size = Vector3.One;
    public Vector3 Centre { get => centre; set { centre = value; } }
    public Vector3 Size { get => size; set { size = value; } }
}

public sealed class SphereCollider : Collider
{
    [SceneData] Vector3 centre;
    [SceneData] float radius = 0.5f;
    public Vector3 Centre { get => centre; set { centre = value; } }
    public float Radius { get => radius; set { radius = value; } }
}

public sealed class CapsuleCollider : Collider
{
    [SceneData] Vector3 centre;
    [SceneData] float radius = 0.5f, height = 2;
    [SceneData] int axis = 1;
    public Vector3 Centre { get => centre; set { centre = value; } }
    public float Radius { get => radius; set { radius = value; } }
    /// <summary>With both round ends.</summary>
    public float Height { get => height; set { height = value; } }
    /// <summary>0, 1, 2: lies along x, y or z.</summary>
    public int Axis { get => axis; set { axis = value; } }
}

public sealed class MeshCollider : Collider
{
    [SceneData] Mesh mesh;
    [SceneData] bool convex;
    public Mesh Mesh { get => mesh; set { mesh = value; } }
    public bool Convex { get => convex; set { convex = value; } }
}

/// <summary>A box along the world's axes.</summary>
public struct Bounds(Vector3 centre, Vector3 size)
{
    public Vector3 Centre = centre;
    public Vector3 Extents = size / 2;
    public Vector3 Size { readonly get => Extents * 2; set => Extents = value / 2; }
    public readonly Vector3 Min => Centre - Extents;
    public readonly Vector3 Max => Centre + Extents;
    public readonly bool Contains(Vector3 point) => Vector3.Abs(point - Centre) is var d && d.X <= Extents.X && d.Y <= Extents.Y && d.Z <= Extents.Z;
    public readonly Vector3 ClosestPoint(Vector3 point) => Vector3.Clamp(point, Min, Max);
    public readonly bool Intersects(Bounds other) => Vector3.Abs(other.Centre - Centre) is var d && d.X <= Extents.X + other.Extents.X && d.Y <= Extents.Y + other.Extents.Y && d.Z <= Extents.Z + other.Extents.Z;
    public void Encapsulate(Vector3 point) => SetMinMax(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public void Encapsulate(Bounds other)
    {
        Encapsulate(other.Min);
        Encapsulate(other.Max);
    }
    public void SetMinMax(Vector3 min, Vector3 max) => (Centre, Extents) = ((min + max) / 2, (max - min) / 2);
}
