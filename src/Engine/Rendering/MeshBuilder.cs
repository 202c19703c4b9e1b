/*
 * Gathers solids into parallel vertex lists and one index list, then hands them out as a mesh. The
 * shape methods carry points and normals through the current placement and append them through one
 * helper, which also stamps the current colour, so both must be set before the shape they are
 * meant for. Triangles hold positions in the shared lists, so a shape notes the vertex count
 * before adding its own. Building copies the lists without emptying them, and a later build holds
 * the earlier shapes too. The ready shapes below are made this way, once, in static initialisers.
 */
namespace Engine;

/// <summary>
/// Puts a mesh together from simple solids in the current colour. <see cref="Place"/> carries what follows to its place,
/// so that a part can be described around its own origin.
/// </summary>
public sealed class MeshBuilder
{
    readonly List<Vector3> vertices = new(), normals = new();
    readonly List<Vector2> coordinates = new();
    readonly List<Color> colors = new();
    readonly List<int> triangles = new();

    public Color Color = Color.White;
    public Matrix4x4 Place = Matrix4x4.Identity;

    public MeshBuilder In(Color color)
    {
        Color = color;
        return this;
    }

    public MeshBuilder At(Vector3 position, float yaw = 0, float scale = 1)
    {
        // The leftmost matrix acts first: scale and turn around the part's own origin, then move.
        // The result replaces the earlier placement and is not added to it.
        Place = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(yaw * Maths.Deg2Rad) * Matrix4x4.CreateTranslation(position);
        return this;
    }

    public MeshBuilder At(Vector3 position, Quaternion rotation)
    {
        Place = Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position);
        return this;
    }

    /// <summary>
    /// A flat face; corners clockwise as seen from its front. Four of them carry a picture upright when the lower left comes first.
    /// </summary>
    public MeshBuilder Face(params ReadOnlySpan<Vector3> corners)
    {
        var first = vertices.Count;
        // The first three corners alone decide the normal, so they must not lie on one line, and
        // further corners should lie in their plane. For the plate, (0, 1, 0) × (1, 1, 0) = (0, 0,
        // -1), towards the viewer at -z.
        var normal = Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]);
        normal = Vector3.TransformNormal(normal, Place).Normalized;
        ReadOnlySpan<Vector2> picture = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        for (var i = 0; i < corners.Length; i++)
            Add(Vector3.Transform(corners[i], Place), normal, corners.Length == 4 ? picture[i] : Vector2.Zero);
        // A fan around the first corner, so the outline must be convex: four corners give 0-1-2
        // and 0-2-3.
        for (var i = 2; i < corners.Length; i++) triangles.AddRange([first, first + i - 1, first + i]);
        return this;
    }

    void Add(Vector3 position, Vector3 normal, Vector2 coordinate)
    {
        vertices.Add(position);
        normals.Add(normal);
        coordinates.Add(coordinate);
        colors.Add(Color);
    }

    /// <summary>Its base stands on the given point. A top smaller than 1 makes it a roof or a stump.</summary>
    public MeshBuilder Block(Vector3 foot, Vector3 size, float top = 1) => Block(foot, size, new Vector2(top));

    /// <summary>
    /// The two parts of the top narrow x and z separately: size (2, 1, 4) with top (1, 0.5) has a
    /// lid reaching 1 each way from the middle on both axes.
    /// </summary>
    public MeshBuilder Block(Vector3 foot, Vector3 size, Vector2 top)
    {
        float x = size.X / 2, z = size.Z / 2, tx = x * top.X, tz = z * top.Y, h = size.Y;
        Span<Vector3> low = [foot + new Vector3(-x, 0, -z), foot + new Vector3(x, 0, -z), foot + new Vector3(x, 0, z),
            foot + new Vector3(-x, 0, z)];
        Span<Vector3> high = [foot + new Vector3(-tx, h, -tz), foot + new Vector3(tx, h, -tz), foot + new Vector3(tx, h, tz),
            foot + new Vector3(-tx, h, tz)];
        for (var i = 0; i < 4; i++)
        {
            var next = (i + 1) % 4;
            Face(low[i], high[i], high[next], low[next]);
        }
        // Taken backwards so that the lid faces up. A top of 0 on either axis shrinks it to a line
        // or point, so it is left out.
        if (top.X > 0 && top.Y > 0) Face(high[3], high[2], high[1], high[0]);
        return Face(low[0], low[1], low[2], low[3]);
    }

    /// <summary>A round pillar or cone standing on a point, smooth around.</summary>
    public MeshBuilder Pillar(Vector3 foot, float radius, float height, float topRadius = -1, int sides = 12)
    {
        if (topRadius < 0) topRadius = radius;
        // The upward lean of the side's normal: radius 0.5 closing to 0 over height 1 gives 0.5.
        // The lower limit on height avoids dividing by zero.
        var slope = (radius - topRadius) / MathF.Max(height, 1e-4f);
        var first = vertices.Count;
        // One column more than there are sides: the last lies on the first but carries texture
        // coordinate 1 instead of 0, so the picture doesn't run backwards across the seam.
        for (var i = 0; i <= sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            var normal = Vector3.TransformNormal(new(cos, slope, sin), Place).Normalized;
            Add(Vector3.Transform(foot + new Vector3(cos * radius, 0, sin * radius), Place), normal, new(i / (float)sides, 0));
            Add(Vector3.Transform(foot + new Vector3(cos * topRadius, height, sin * topRadius), Place), normal, new(i / (float)sides, 1));
            if (i == sides) break;
            // Each column adds its bottom vertex, then its top one, so the next column starts at +
            // 2.
            var at = first + i * 2;
            triangles.AddRange([at, at + 1, at + 3, at, at + 3, at + 2]);
        }
        if (topRadius > 0) Disc(foot + new Vector3(0, height, 0), topRadius, sides, true);
        return radius > 0 ? Disc(foot, radius, sides, false) : this;
    }

    /// <summary>
    /// Needs at least 3 sides, since the face reads three corners. The rim runs the other way round
    /// for a disc facing up, which keeps it clockwise from its front.
    /// </summary>
    public MeshBuilder Disc(Vector3 centre, float radius, int sides = 16, bool up = true)
    {
        Span<Vector3> rim = stackalloc Vector3[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos((up ? -i : i) * MathF.Tau / sides);
            rim[i] = centre + new Vector3(cos * radius, 0, sin * radius);
        }
        return Face(rim);
    }

    /// <summary>A ball with its own radius along each axis.</summary>
    public MeshBuilder Ball(Vector3 centre, Vector3 radii, int sides = 12)
    {
        // Rings run from the bottom pole to the top: 12 sides give 6 rings, hence 7 rows of 13
        // vertices.
        var rings = Math.Max(3, sides / 2);
        var first = vertices.Count;
        for (var ring = 0; ring <= rings; ring++)
        {
            var (ringSin, ringCos) = MathF.SinCos(ring * MathF.PI / rings);
            for (var i = 0; i <= sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                var direction = new Vector3(cos * ringSin, -ringCos, sin * ringSin);
                // Dividing by the radii keeps normals upright to a squashed surface: with radii
                // (1, 0.5, 1), direction (0.6, 0.8, 0) becomes (0.6, 1.6, 0) before normalising.
                // No radius may be 0.
                Add(Vector3.Transform(centre + direction * radii, Place), Vector3.TransformNormal(direction / radii, Place).Normalized,
                    new(i / (float)sides, ring / (float)rings));
                if (ring == rings || i == sides) continue;
                int at = first + ring * (sides + 1) + i, above = at + sides + 1;
                triangles.AddRange([at, above, above + 1, at, above + 1, at + 1]);
            }
        }
        return this;
    }

    public Mesh Build(string name)
    {
        var mesh = new Mesh
        {
            Name = name, Vertices = vertices.ToArray(), Normals = normals.ToArray(), TextureCoordinates = coordinates.ToArray(),
            Colors = colors.ToArray(), Triangles = triangles.ToArray(),
        };
        // Works out the bounds, which are still empty after the arrays are assigned.
        mesh.Changed();
        return mesh;
    }
}

/// <summary>Ready meshes of size 1 around their middle, shared by all who use them.</summary>
public static class Shapes
{
    public static readonly Mesh Box = new MeshBuilder().Block(new(0, -0.5f, 0), Vector3.One).Build("Box");
    public static readonly Mesh Sphere = new MeshBuilder().Ball(Vector3.Zero, new(0.5f), 24).Build("Sphere");
    public static readonly Mesh Cylinder = new MeshBuilder().Pillar(new(0, -0.5f, 0), 0.5f, 1, sides: 24).Build("Cylinder");
    /// <summary>Rises along +z: a ramp.</summary>
    public static readonly Mesh Wedge = MakeWedge();
    /// <summary>Upright, with its front towards -z.</summary>
    public static readonly Mesh Plate = new MeshBuilder()
        .Face(new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)).Build("Plate");

    /// <summary>
    /// Corners a to d are the floor; e and f are the raised edge at the +z end.
    /// </summary>
    static Mesh MakeWedge()
    {
        Vector3 a = new(-0.5f, -0.5f, -0.5f), b = new(0.5f, -0.5f, -0.5f), c = new(0.5f, -0.5f, 0.5f), d = new(-0.5f, -0.5f, 0.5f),
            e = new(-0.5f, 0.5f, 0.5f), f = new(0.5f, 0.5f, 0.5f);
        return new MeshBuilder().Face(a, e, f, b).Face(c, f, e, d).Face(a, d, e).Face(b, f, c).Face(a, b, c, d).Build("Wedge");
    }
}
