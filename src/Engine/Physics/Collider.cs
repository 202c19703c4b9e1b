using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A shape that others touch. It belongs to the nearest <see cref="Engine.Body"/> on its object or above; without one it is static.
/// </summary>
public abstract partial class Collider : Component
{
    [SceneData] bool isTrigger;
    [SceneData] PhysicsMaterial material;
    [SceneData] LayerMask passesThrough;

    /// <summary>The layers that a trigger meets. A wide one that looks for people needn't keep track of every wall within it.</summary>
    public LayerMask Notices = LayerMask.All;
    /// <summary>Colliders on these layers and this one ignore each other.</summary>
    public LayerMask PassesThrough
    {
        get => passesThrough;
        set
        {
            if (passesThrough == value) return;
            passesThrough = value;
            CompanyChanged();
        }
    }

    static int made;
    /// <summary>The order in which colliders were made: the order of results.</summary>
    internal readonly int Serial = ++made;
    internal int QueryStamp;

    /// <summary>The solver's body that carries the parts: that of <see cref="Home"/>, or an own one for scenery.</summary>
    internal RigidBody Rigid { get; private set; }
    internal Body Home { get; private set; }
    /// <summary>The object of its body; its own where it has none.</summary>
    internal SceneObject Owner => Home is not null ? Home.SceneObject : SceneObject;
    /// <summary>
    /// A trigger that only looks for some layers and that rays ignore, like an enemy's sight. It has a place of its own in
    /// <see cref="Solver.LookoutWorld"/>, whatever body it belongs to.
    /// </summary>
    internal bool IsLookout { get; private set; }
    /// <summary>Scenery that has been moved is noticed by triggers like any visitor.</summary>
    internal bool Mobile { get; private set; }
    /// <summary>Nothing that touches it can push it away.</summary>
    internal bool IsSteady => Home is null || Home.IsKinematic;
    internal readonly List<TriggerPair> Pairs = new(0);
    internal bool Stirred;
    internal Vector3 LookedFrom;

    PhysicsNode node;
    bool shapeStale;
    Vector3 builtScale;
    ConvexPart convex;
    TrianglePart[] triangles;
    HashSet<Collider> ignored;

    /// <summary>Reports who is inside, stops nobody.</summary>
    public bool IsTrigger
    {
        get => isTrigger;
        set
        {
            if (isTrigger == value) return;
            isTrigger = value;
            if (Rigid is null) return;
            if (IsLookout)
            {
                ShapeChanged();
                return;
            }
            // the solver sorts pairs out when a part joins
            var rigid = Rigid;
            TakeOut();
            PutIn(rigid);
            Home?.Reweigh();
            Triggers.Stir(this);
            if (IsConvexFor(Home) != convex is not null) ShapeChanged();
        }
    }

    /// <summary>One of the two is a trigger, and the other is in it. The hooks don't say which collider of a body somebody met.</summary>
    public bool Meets(Collider other) => Triggers.Find(this, other) is not null;

    public PhysicsMaterial Material
    {
        get => material;
        set
        {
            if (ReferenceEquals(material, value)) return;
            material = value;
            Contacts.SurfaceChanged(this);
        }
    }

    public Body Body => Rigid is not null ? PhysicsNode.BodyOf(Transform) : GetComponentInParent<Body>();

    /// <summary>The box around it, along the world's axes.</summary>
    public Bounds Bounds
    {
        get
        {
            Solver.Flush();
            if (Parts is not [var first, .. var others]) return new(Transform.Position, Vector3.Zero);
            var box = TightBox(first);
            foreach (var part in others) JBoundingBox.CreateMerged(box, TightBox(part), out box);
            var bounds = new Bounds();
            bounds.SetMinMax(box.Min.ToEngine(), box.Max.ToEngine());
            return bounds;
        }
    }

    static JBoundingBox TightBox(RigidBodyShape part)
    {
        // the solver's own box reaches ahead of a fast body
        part.CalculateBoundingBox(part.RigidBody.Orientation, part.RigidBody.Position, out var box);
        return box;
    }

    /// <summary>The point of the shape nearest to a position; the position itself when it is inside.</summary>
    public Vector3 ClosestPoint(Vector3 position)
    {
        Solver.Flush();
        return Queries.ClosestPoint(this, position);
    }

    public bool Contains(Vector3 position)
    {
        Solver.Flush();
        if (convex is null || convex.RigidBody is null) return false;
        convex.WorldPose(out var centre, out var rotation);
        return convex.Contains(Vector3.Transform(position - centre, Quaternion.Conjugate(rotation)));
    }

    /// <summary>What the solver holds of it now; none while it is switched off.</summary>
    internal ReadOnlySpan<RigidBodyShape> Parts =>
        Rigid is null ? default
        : triangles is not null ? triangles
        : convex is not null
        ? new ReadOnlySpan<RigidBodyShape>(ref System.Runtime.CompilerServices.Unsafe.As<ConvexPart, RigidBodyShape>(ref convex))
        : default;

    /// <summary>The whole collider as one part, unless it is a mesh of triangles.</summary>
    internal ConvexPart SinglePart => convex;

    // ---- life

    protected internal override void OnEnable()
    {
        node = PhysicsNode.Of(Transform);
        node.Colliders.Add(this);
        shapeStale = true;
        node.Queue();
    }

    protected internal override void OnDisable()
    {
        node.Colliders.Remove(this);
        Triggers.Part(this);
        Contacts.Part(this);
        Leave();
        Mobile = false;
    }

    protected internal override void OnDestroy()
    {
        if (ignored is null) return;
        foreach (var other in ignored) other.ignored.Remove(this);
        ignored = null;
    }

    /// <summary>The size or form changed.</summary>
    private protected void ShapeChanged()
    {
        if (node is null || !IsActiveAndEnabled) return;
        shapeStale = true;
        node.Queue();
    }

    /// <summary>Takes on a size that makes a shape; anything else is refused with a message.</summary>
    private protected void Take(ref float field, float value, string what)
    {
        if (!float.IsFinite(value) || value < 0) Log.Error($"{Name}: the {what} of a collider cannot be {value}");
        else if (field != value)
        {
            field = value;
            ShapeChanged();
        }
    }

    private protected void Take(ref Vector3 field, Vector3 value, string what, bool mayBeNegative = false)
    {
        if (!SolverTypes.IsFinite(value) || !mayBeNegative && Vector3.Min(value, Vector3.Zero) != Vector3.Zero)
            Log.Error($"{Name}: the {what} of a collider cannot be {value}");
        else if (field != value)
        {
            field = value;
            ShapeChanged();
        }
    }

    private protected static Mesh MeshOf(SceneObject thing) =>
        thing.GetComponent<MeshRenderer>() is { } fixedMesh ? fixedMesh.Mesh
        : thing.GetComponent<SkinnedMeshRenderer>() is { } skinned ? skinned.Mesh
        : null;

    // ---- ignored pairs

    bool Passes(Collider other) => passesThrough != 0 && passesThrough.Has(other.SceneObject.Layer);

    internal bool Ignores(Collider other) => Passes(other) || other.Passes(this) ||
        ignored is not null && ignored.Contains(other) || Home is not null && Home.IsJoinedTo(other.Home);

    /// <summary>Others may stop it now, or no longer: whatever rests on it looks again.</summary>
    internal void CompanyChanged()
    {
        Contacts.SurfaceChanged(this);
        Triggers.Stir(this);
    }

    internal void Ignore(Collider other, bool ignore)
    {
        if (!ignore)
        {
            ignored?.Remove(other);
            other.ignored?.Remove(this);
        }
        else
        {
            if (!(ignored ??= new()).Add(other)) return;
            (other.ignored ??= new()).Add(this);
        }
        Contacts.Drop(this, other);
        Triggers.Stir(this);
        Triggers.Stir(other);
    }
}
