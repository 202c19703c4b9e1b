namespace Engine;

/// <summary>Shows something. Switch it off with <see cref="Component.Enabled"/>.</summary>
public abstract class Renderer : Component
{
    [SceneData] List<Material> sharedMaterials = new();
    [SceneData] Material[] own;

    /// <summary>Used by many; writing into one changes them all.</summary>
    public List<Material> SharedMaterials
    {
        get
        {
            LooksChanged();
            return sharedMaterials;
        }
        set
        {
            sharedMaterials = value;
            own = null;
            LooksChanged();
        }
    }
    public Material SharedMaterial
    {
        get => sharedMaterials.Count > 0 ? sharedMaterials[0] : null;
        set => SharedMaterials = [value];
    }

    /// <summary>
    /// This renderer's own, to be written into without touching others: reading makes copies of those that are not yet. What is
    /// put in is drawn as it is until somebody reads it here.
    /// </summary>
    public Material[] Materials
    {
        get
        {
            own ??= sharedMaterials.ToArray();
            for (var i = 0; i < own.Length; i++) MakeOwn(ref own[i]);
            LooksChanged();
            return own;
        }
        set
        {
            own = (Material[])value?.Clone();
            LooksChanged();
        }
    }

    void MakeOwn(ref Material material)
    {
        if (material && !ReferenceEquals(material.Owner, this)) material = new Material(material) { Owner = this };
    }

    public Material Material
    {
        get => Materials.Length > 0 ? Materials[0] : null;
        set => Materials = [value];
    }

    /// <summary>What is drawn: the own copies, or else the shared ones.</summary>
    public ReadOnlySpan<Material> Drawn =>
        own is not null ? own : System.Runtime.InteropServices.CollectionsMarshal.AsSpan(sharedMaterials);

    public bool CastsShadow = true;
    /// <summary>The box in the world that it fills.</summary>
    public virtual Bounds Bounds => new(Transform.Position, Vector3.One);

    /// <summary>For whoever draws: what it keeps about this renderer.</summary>
    public object DrawState { get; set; }
    internal int Place = -1;

    /// <summary>A material has changed, or may change soon: once a list of materials was handed out, anybody can write into it.</summary>
    private protected virtual void LooksChanged()
    {
    }

    protected internal override void OnCreate()
    {
        // the copy of a live object looks as that did, and goes its own way from here
        for (var i = 0; i < own?.Length; i++)
            if (own[i] && own[i].Owner) MakeOwn(ref own[i]);
    }

    protected internal override void OnEnable() => Rendering.Add(this);
    protected internal override void OnDisable() => Rendering.Remove(this);
}

public sealed partial class MeshRenderer : Renderer
{
    [SceneData] Mesh mesh;
    [SceneData] bool isStatic;

    public Mesh Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            LooksChanged();
        }
    }

    /// <summary>Never moves: whoever draws looks at it once, and again when its looks change.</summary>
    public bool IsStatic
    {
        get => isStatic;
        set
        {
            if (isStatic == value) return;
            var isShown = Place >= 0;
            if (isShown) Rendering.Remove(this);
            isStatic = value;
            if (isShown) Rendering.Add(this);
        }
    }

    private protected override void LooksChanged()
    {
        if (isStatic && Place >= 0) Rendering.StandingChanged?.Invoke(this);
    }

    public override Bounds Bounds => Mesh ? Mesh.Bounds.Moved(Transform.LocalToWorld) : base.Bounds;
}

/// <summary>A mesh bent by bones.</summary>
public sealed partial class SkinnedMeshRenderer : Renderer
{
    public Mesh Mesh;
    /// <summary>Drawn in its place from that many metres on; shares its bones, bind poses and texture.</summary>
    public Mesh FarMesh;
    public float FarDistance = 16;
    bool far;

    public Transform[] Bones = [];
    public Transform RootBone;

    /// <summary>As the mesh was made, at the place of the object: bones that reach farther do not count.</summary>
    public override Bounds Bounds => Mesh ? Mesh.Bounds.Moved(Transform.LocalToWorld) : base.Bounds;

    public List<float> BlendShapeWeights = new();

    /// <summary>The mesh for an eye at that place. It takes a little more to change back, so that nothing flickers.</summary>
    public Mesh MeshSeenFrom(Vector3 eye)
    {
        if (!FarMesh) return Mesh;
        var distance = Vector3.Distance(eye, RootBone ? RootBone.Position : Transform.Position);
        far = distance > FarDistance * (far ? 0.92f : 1.08f);
        return far ? FarMesh : Mesh;
    }

    /// <summary>0 to 100 and beyond.</summary>
    public float GetBlendShapeWeight(int index) => index >= 0 && index < BlendShapeWeights.Count ? BlendShapeWeights[index] : 0;
    public void SetBlendShapeWeight(int index, float weight)
    {
        if (index < 0) return;
        while (BlendShapeWeights.Count <= index) BlendShapeWeights.Add(0);
        BlendShapeWeights[index] = weight;
    }
}

public sealed class LineRenderer : Renderer
{
    public List<Vector3> Points = new();
    public bool InWorldSpace = true;
    public float StartWidth = 0.1f, EndWidth = 0.1f;
    public Color StartColor = Color.White, EndColor = Color.White;

    public int PointCount
    {
        get => Points.Count;
        set
        {
            while (Points.Count < value) Points.Add(Vector3.Zero);
            if (Points.Count > value) Points.RemoveRange(Math.Max(0, value), Points.Count - Math.Max(0, value));
        }
    }
    public void SetPoint(int index, Vector3 point) => Points[index] = point;

    public override Bounds Bounds
    {
        get
        {
            if (Points.Count == 0) return new(Transform.Position, Vector3.Zero);
            var box = new Bounds(Points[0], Vector3.Zero);
            foreach (var point in Points) box.Encapsulate(point);
            return InWorldSpace ? box : box.Moved(Transform.LocalToWorld);
        }
    }
}

public sealed class Light : Component
{
    public LightKind Kind = LightKind.Point;
    public Color Color = Color.White;
    public float Intensity = 1;
    public float Range = 10;
    /// <summary>Degrees, of a spot.</summary>
    public float SpotAngle = 30;
    public bool Shadows = true;
}

public enum LightKind { Sun, Point, Spot }

/// <summary>Ground with layers of texture.</summary>
public sealed partial class Terrain : Component
{
    public Vector3 Size = new(100, 20, 100);
    /// <summary>Weight of each layer by cell: [x, z, layer].</summary>
    public float[,,] Weights = new float[1, 1, 1];

    /// <summary>How much of each layer lies at a place.</summary>
    public float[] WeightsAt(Vector3 position)
    {
        var place = position - Transform.Position;
        int width = Weights.GetLength(0), length = Weights.GetLength(1);
        var x = Math.Clamp((int)(place.X / Size.X * width), 0, width - 1);
        var z = Math.Clamp((int)(place.Z / Size.Z * length), 0, length - 1);
        var found = new float[Weights.GetLength(2)];
        for (var i = 0; i < found.Length; i++) found[i] = Weights[x, z, i];
        return found;
    }
}
