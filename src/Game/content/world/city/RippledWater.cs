namespace Game.City;

/// <summary>
/// Water that ripples: the surface one sees and the one that things float on are the same. It also tells floating things
/// when they are in it; its object carries the trigger that fills the basin.
/// </summary>
public sealed class RippledWater : waterSurfaceSystem
{
    const float Cell = 0.55f, Height = 0.05f;
    /// <summary>From farther away nobody can tell that the ripples stand still.</summary>
    const float SeenWithin = 70;
    /// <summary>Of the surface in troughs and on crests, against its own colour.</summary>
    static readonly Color trough = new(0.8f, 0.88f, 0.92f), crest = new(1.35f, 1.25f, 1.2f);

    /// <summary>Of the surface, around the object.</summary>
    public Vector2 Size;
    public MeshRenderer Surface;

    Mesh mesh;
    bool isFar;

    protected override void OnStart()
    {
        if (!Surface) return;
        mesh = MakeSheet();
        Surface.Mesh = mesh;
        Ripple();
    }

    /// <summary>Two trains of waves that cross; far from the edge they do not repeat soon.</summary>
    static (float Height, Vector2 Slope) Wave(float x, float z, float time)
    {
        var (sin1, cos1) = MathF.SinCos(x * 0.9f + z * 0.5f + time * 1.3f);
        var (sin2, cos2) = MathF.SinCos(x * -0.6f + z * 1.1f + time * 1.7f);
        return ((sin1 + sin2) * Height / 2, new Vector2(cos1 * 0.9f - cos2 * 0.6f, cos1 * 0.5f + cos2 * 1.1f) * (Height / 2));
    }

    public override float GetWaterLevel(Vector3 worldPoint)
    {
        var point = Transform.InverseTransformPoint(worldPoint);
        return Transform.Position.Y + Wave(point.X, point.Z, Time.Now).Height;
    }

    public override Vector3 GetSurfaceNormal(Vector3 worldPoint)
    {
        var point = Transform.InverseTransformPoint(worldPoint);
        var slope = Wave(point.X, point.Z, Time.Now).Slope;
        return new Vector3(-slope.X, 1, -slope.Y).Normalized;
    }

    public override Vector3 getGravityForce() => Physics.Gravity;

    /// <summary>Densities count from water as 1.</summary>
    public override float getDensity() => 1;

    public override float CalculateVolume_Mesh(Mesh mesh, Transform trans)
    {
        // each triangle spans a slice to the origin; outside ones cancel out
        var volume = 0f;
        for (var i = 0; i + 2 < mesh.Triangles.Length; i += 3)
        {
            Vector3 a = mesh.Vertices[mesh.Triangles[i]], b = mesh.Vertices[mesh.Triangles[i + 1]],
                c = mesh.Vertices[mesh.Triangles[i + 2]];
            volume += Vector3.Dot(a, Vector3.Cross(b, c)) / 6;
        }
        var scale = trans.WorldScale;
        return MathF.Abs(volume * scale.X * scale.Y * scale.Z);
    }

    public override bool IsPointInsideCollider(Vector3 point, Collider collider, Bounds colliderBounds) =>
        colliderBounds.Contains(point) && collider.Contains(point);

    // ---- who floats in it

    protected override void OnTriggerEnter(Collider other) => SetAfloat(other, true);
    protected override void OnTriggerExit(Collider other) => SetAfloat(other, false);

    void SetAfloat(Collider thing, bool state)
    {
        // a vehicle floats by one of the hulls below it
        var floating = thing.GetComponent<FloatingObject>();
        if (!floating && thing.Body) floating = thing.Body.GetComponent<FloatingObject>();
        if (floating && floating.mainCollider == thing) floating.setWaterVolumeState(this, state);
    }

    // ---- what one sees

    protected override void OnFrame()
    {
        var camera = Camera.Main;
        isFar = camera && Vector3.Distance(camera.Transform.Position, Transform.Position) > SeenWithin;
        if (mesh && !isFar && (!camera || camera.Sees(Surface.Bounds))) Ripple();
    }

    public override bool isTooFarToBeSeen() => mesh && isFar;

    void Ripple()
    {
        var below = mesh.Vertices.Length / 2; // the same again, as seen from under water
        for (var i = 0; i < below; i++)
        {
            ref var vertex = ref mesh.Vertices[i];
            var (height, slope) = Wave(vertex.X, vertex.Z, Time.Now);
            vertex.Y = height;
            var normal = Vector3.Normalize(new(-slope.X, 1, -slope.Y));
            mesh.Normals[i] = normal;
            mesh.Normals[below + i] = -normal;
            var share = 0.5f + height / (2 * Height);
            mesh.Colors[i] = mesh.Colors[below + i] = Color.Lerp(trough, crest, share * share * share);
            mesh.Vertices[below + i] = vertex;
        }
        mesh.Changed();
    }

    Mesh MakeSheet()
    {
        int across = (int)MathF.Ceiling(Size.X / Cell), along = (int)MathF.Ceiling(Size.Y / Cell), below = (across + 1) * (along + 1);
        var vertices = new Vector3[below * 2];
        var triangles = new List<int>();
        for (var z = 0; z <= along; z++)
            for (var x = 0; x <= across; x++)
            {
                int a = z * (across + 1) + x, b = a + across + 1, c = b + 1, d = a + 1;
                vertices[a] = new((x / (float)across - 0.5f) * Size.X, 0, (z / (float)along - 0.5f) * Size.Y);
                if (x == across || z == along) continue;
                triangles.AddRange([a, b, c, a, c, d, below + a, below + c, below + b, below + a, below + d, below + c]);
            }
        return new()
        {
            Name = "Water", Vertices = vertices, Triangles = triangles.ToArray(), Colors = new Color[vertices.Length],
            Normals = new Vector3[vertices.Length], TextureCoordinates = new Vector2[vertices.Length],
        };
    }
}
