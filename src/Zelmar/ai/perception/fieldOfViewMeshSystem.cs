/*
 * Draws the visible area of a character as a flat mesh rebuilt after each frame. Rays are cast
 * from left to right across the view angle, and their end points are collected in world space.
 * Where two neighbouring rays disagree, a halving search adds points close to the corner between
 * them. The points then become the rim of a triangle fan in local space around this object.
 */
namespace Zelmar;

/// <summary>Shows what a character sees as a flat fan that ends at walls.</summary>
public class fieldOfViewMeshSystem : Component
{
    public bool fieldOfViewActive;
    public Color originalColor = Color.White;
    public Color alertColor = Color.Red;

    public float viewRadius;
    public float viewAngle;
    /// <summary>Rays per degree.</summary>
    public float meshResolution;
    public bool useObstacleRaycast;
    public LayerMask obstacleMask;
    /// <summary>How often the angle between two rays is halved to find a corner between them.</summary>
    public int edgeResolveIterations;
    /// <summary>Two hits that lie farther apart in depth have a corner between them.</summary>
    public float edgeDstThreshold;
    public float maskCutawayDst = 0.1f;

    public MeshRenderer viewMeshFilter;
    public Renderer mainMeshRenderer;

    /// <summary>
    /// The rim in order of angle; the triangles join neighbours in this list, so the order must
    /// hold.
    /// </summary>
    readonly List<Vector3> viewPoints = new();
    Mesh viewMesh;

    public readonly record struct viewCastInfo(bool hit, Vector3 point, float dst, float angle);
    public readonly record struct edgeInfo(Vector3 pointA, Vector3 pointB);

    protected override void OnStart()
    {
        // An inactive fan switches its object off and never gets a mesh, which is also what the
        // late frame tests for.
        if (!fieldOfViewActive)
        {
            Enabled = false;
            SceneObject.SetActive(false);
            return;
        }
        viewMesh = new Mesh { Name = "View Mesh" };
        if (viewMeshFilter) viewMeshFilter.Mesh = viewMesh;
        setRegularColor();
    }

    protected override void OnLateFrame()
    {
        if (!fieldOfViewActive || !viewMesh) return;
        castFan();
        fillMesh();
    }

    void castFan()
    {
        viewPoints.Clear();
        // An angle of 90 with a resolution of 0.5 gives 45 steps of 2 degrees, and so 46 rays,
        // since both ends are cast.
        var stepCount = (int)MathF.Round(viewAngle * meshResolution);
        var stepAngleSize = Maths.Divide(viewAngle, stepCount);
        // Angles are in world terms: facing 30 with a view of 90 runs from -15 to 75.
        var first = Transform.EulerAngles.Y - viewAngle / 2;
        viewCastInfo previous = default;
        for (var i = 0; i <= stepCount; i++)
        {
            var current = viewCast(first + stepAngleSize * i);
            // The first ray has no neighbour to compare with. Depth matters only if both rays hit,
            // for instance a near pillar and the wall behind it.
            if (i > 0 && (previous.hit != current.hit || current.hit && differInDepth(previous, current)))
            {
                var edge = findEdge(previous, current);
                // Zero marks a side on which the search found no point; that side is already
                // covered by the ray itself.
                if (edge.pointA != Vector3.Zero) viewPoints.Add(edge.pointA);
                if (edge.pointB != Vector3.Zero) viewPoints.Add(edge.pointB);
            }
            viewPoints.Add(current.point);
            previous = current;
        }
    }

    bool differInDepth(viewCastInfo a, viewCastInfo b) => MathF.Abs(a.dst - b.dst) > edgeDstThreshold;

    viewCastInfo viewCast(float angle)
    {
        var direction = Maths.Yawed(Vector3.Forward, angle);
        // A ray that is free, or cast with obstacles ignored, ends on the circle of the view
        // radius, so open ground gives a round rim.
        return useObstacleRaycast && Physics.Raycast(Transform.Position, direction, out var hit, viewRadius, obstacleMask,
            hitTriggers: false)
            ? new(true, hit.Point, hit.Distance, angle)
            : new(false, Transform.Position + direction * viewRadius, viewRadius, angle);
    }

    edgeInfo findEdge(viewCastInfo first, viewCastInfo second)
    {
        var (lower, upper) = (first.angle, second.angle);
        var (pointA, pointB) = (Vector3.Zero, Vector3.Zero);
        // Keeps the corner between the two angles. With rays at 10 and 12 and a corner at 10.6,
        // the middle 11 becomes the upper end, 10.5 the lower, 10.75 the upper again. More
        // iterations cost one ray each per corner.
        for (var i = 0; i < edgeResolveIterations; i++)
        {
            var middle = viewCast((lower + upper) / 2);
            if (middle.hit != first.hit || differInDepth(first, middle))
            {
                upper = middle.angle;
                pointB = middle.point;
            }
            else
            {
                lower = middle.angle;
                pointA = middle.point;
            }
        }
        return new(pointA, pointB);
    }

    void fillMesh()
    {
        var vertexCount = viewPoints.Count + 1;
        // Corners come and go, so the count varies; the arrays are replaced only then and reused
        // otherwise.
        if (viewMesh.Vertices.Length != vertexCount) resizeMesh(vertexCount);
        for (var i = 0; i < viewPoints.Count; i++)
            viewMesh.Vertices[i + 1] = Transform.InverseTransformPoint(viewPoints[i]) + Vector3.Forward * maskCutawayDst;
        viewMesh.Changed();
    }

    void resizeMesh(int vertexCount)
    {
        viewMesh.Vertices = new Vector3[vertexCount];
        viewMesh.Normals = new Vector3[vertexCount];
        Array.Fill(viewMesh.Normals, Vector3.Up);
        var triangles = viewMesh.Triangles = new int[(vertexCount - 2) * 3];
        // Each triangle starts at vertex 0, which the new array already holds. Five vertices give
        // (0,1,2), (0,2,3) and (0,3,4).
        for (var i = 0; i < vertexCount - 2; i++) (triangles[i * 3 + 1], triangles[i * 3 + 2]) = (i + 1, i + 2);
    }

    public void setActiveState(bool state)
    {
        // A fan that is not in use cannot be switched on from here.
        if (fieldOfViewActive) SceneObject.SetActive(state);
    }

    public void setRegularColor() => setMaterialColor(originalColor);
    public void setAlertColor() => setMaterialColor(alertColor);

    public void setMaterialColor(Color newColor)
    {
        if (mainMeshRenderer && mainMeshRenderer.Material) mainMeshRenderer.Material.Color = newColor;
    }
}
