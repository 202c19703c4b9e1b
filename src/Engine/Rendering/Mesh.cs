namespace Engine;

/// <summary>Triangles, clockwise as seen from their front. Content code makes them.</summary>
public sealed partial class Mesh : Asset
{
    public Vector3[] Vertices = [];
    public Vector3[] Normals = [];
    /// <summary>Along the picture's first axis; the fourth number is the side of the second, 1 or -1.</summary>
    public Vector4[] Tangents = [];
    public Vector2[] TextureCoordinates = [];
    public Color[] Colors = [];
    public int[] Triangles = [];
    /// <summary>Where each sub-mesh starts in <see cref="Triangles"/>; empty for one.</summary>
    public int[] SubMeshStarts = [];

    // ---- skin: four bones a vertex
    public BoneWeight[] BoneWeights = [];
    public Matrix4x4[] BindPoses = [];
    public List<BlendShape> BlendShapes = new();

    public Bounds Bounds;
    /// <summary>Rises with every change, so that whoever holds a copy can tell.</summary>
    public int Version { get; private set; }

    /// <summary>For whoever draws: its copy of the triangles.</summary>
    public object DrawState { get; set; }

    /// <summary>Call after writing the arrays.</summary>
    public void Changed()
    {
        Version++;
        RecalculateBounds();
    }

    /// <summary>No triangles, to be filled again.</summary>
    public void Clear()
    {
        Vertices = Normals = [];
        Tangents = [];
        TextureCoordinates = [];
        Colors = [];
        Triangles = SubMeshStarts = [];
        Changed();
    }

    public void RecalculateBounds()
    {
        if (Vertices.Length == 0)
        {
            Bounds = default;
            return;
        }
        Vector3 min = Vertices[0], max = min;
        foreach (var vertex in Vertices) (min, max) = (Vector3.Min(min, vertex), Vector3.Max(max, vertex));
        Bounds.SetMinMax(min, max);
    }

    /// <summary>Smooth where triangles share a vertex. Call <see cref="Changed"/> after it.</summary>
    public void RecalculateNormals()
    {
        Normals = new Vector3[Vertices.Length];
        for (var i = 0; i + 2 < Triangles.Length; i += 3)
        {
            int a = Triangles[i], b = Triangles[i + 1], c = Triangles[i + 2];
            var normal = Vector3.Cross(Vertices[b] - Vertices[a], Vertices[c] - Vertices[a]);
            Normals[a] += normal;
            Normals[b] += normal;
            Normals[c] += normal;
        }
        for (var i = 0; i < Normals.Length; i++) Normals[i] = Normals[i].Normalized;
    }
}

public record struct BoneWeight(int Bone0, float Weight0, int Bone1 = 0, float Weight1 = 0, int Bone2 = 0, float Weight2 = 0, int Bone3 = 0,
    float Weight3 = 0);

public sealed class BlendShape
{
    public string Name = "";
    public Vector3[] Offsets = [];
}
