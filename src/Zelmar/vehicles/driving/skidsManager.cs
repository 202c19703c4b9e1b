namespace Zelmar;

/// <summary>Tyre marks as one mesh. They are kept in a ring, so the newest wipe out the oldest.</summary>
public class skidsManager : Component
{
    public bool skidsEnabled = true;
    public int maxMarks = 1000;
    public float markWidth = 0.3f;
    public float groundOffset = 0.02f;
    /// <summary>Shows them, with a material that takes its opacity from the vertices.</summary>
    public SceneObject originalMesh;

    public class markSection
    {
        public Vector3 position, normal, positionLeft, positionRight;
        public Vector4 tangent;
        public float intensity;
        /// <summary>The section before it of the same wheel; -1 where a mark begins.</summary>
        public int lastIndex;
    }

    markSection[] skidmarks;
    Mesh currentMesh;
    int numMarks;
    bool updated;

    public void setSkidsEnabledState(bool state) => skidsEnabled = state;

    /// <summary>Answers what to pass as the last index with this wheel's next section; -1 when nothing was added.</summary>
    public int AddSkidMark(Vector3 position, Vector3 normal, float intensity, int lastIndex)
    {
        if (!skidsEnabled || intensity < 0 || maxMarks <= 0) return -1;
        if (skidmarks == null) makeRing();

        var section = skidmarks[numMarks % skidmarks.Length];
        (section.position, section.normal) = (position + normal * groundOffset, normal);
        section.intensity = MathF.Min(1, intensity);
        section.lastIndex = lastIndex;
        if (lastIndex != -1)
        {
            var previous = skidmarks[lastIndex % skidmarks.Length];
            var side = Vector3.Cross(section.position - previous.position, normal).Normalized;
            spread(section, section.position, side);
            if (previous.lastIndex == -1) spread(previous, section.position, side);
        }
        updated = true;
        return numMarks++;
    }

    void spread(markSection section, Vector3 middle, Vector3 side)
    {
        section.positionLeft = middle + side * (markWidth / 2);
        section.positionRight = middle - side * (markWidth / 2);
        section.tangent = new(side, 1);
    }

    /// <summary>On the first skid: most vehicles only ever stand there.</summary>
    void makeRing()
    {
        skidmarks = [.. Enumerable.Range(0, maxMarks).Select(static _ => new markSection())];
        var corners = maxMarks * 4;
        currentMesh = new()
        {
            Name = "Skid Marks", Vertices = new Vector3[corners], Normals = new Vector3[corners], Tangents = new Vector4[corners],
            Colors = new Color[corners],
            TextureCoordinates = [.. Enumerable.Range(0, corners).Select(static i => new Vector2(i % 2, i / 2 % 2))],
            Triangles = [.. Enumerable.Range(0, maxMarks).SelectMany(static k => new[] { 0, 2, 1, 2, 3, 1 }, static (k, i) => 4 * k + i)],
        };
        if (!originalMesh) return;
        originalMesh.GetOrAddComponent<MeshRenderer>().Mesh = currentMesh;
        originalMesh.Transform.SetParent(Transform);
        originalMesh.Transform.SetPositionAndRotation(Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>Each section has its own four corners in the mesh. Those that are not drawn lie in one point.</summary>
    protected override void OnLateFrame()
    {
        if (!skidsEnabled || !updated) return;
        updated = false;
        var newest = skidmarks[(numMarks - 1) % skidmarks.Length].position;
        for (var i = 0; i < skidmarks.Length; i++)
        {
            var section = skidmarks[i];
            if (i < numMarks && section.lastIndex != -1 && section.lastIndex > numMarks - skidmarks.Length)
            {
                writeEdge(4 * i, skidmarks[section.lastIndex % skidmarks.Length]);
                writeEdge(4 * i + 2, section);
            }
            else currentMesh.Vertices.AsSpan(4 * i, 4).Fill(newest);
        }
        currentMesh.RecalculateBounds();
        currentMesh.Changed();
    }

    void writeEdge(int at, markSection section)
    {
        currentMesh.Vertices[at] = section.positionLeft;
        currentMesh.Vertices[at + 1] = section.positionRight;
        currentMesh.Normals.AsSpan(at, 2).Fill(section.normal);
        currentMesh.Tangents.AsSpan(at, 2).Fill(section.tangent);
        currentMesh.Colors.AsSpan(at, 2).Fill(Color.Black.WithAlpha(section.intensity));
    }
}
