namespace Engine.Tests.Rendering;

public class MeshBuilderTests
{
    public static TheoryData<Mesh> Solids => [Shapes.Box, Shapes.Sphere, Shapes.Cylinder, Shapes.Wedge,
        new MeshBuilder().At(new(3, 1, -2), 40, 2).Block(Vector3.Zero, new(1, 2, 3), 0.5f).Build("Stump"),
        new MeshBuilder().Pillar(Vector3.Zero, 1, 2, 0).Build("Cone")];

    /// <summary>A closed solid whose faces all look outwards encloses a positive volume, and its normals agree.</summary>
    [Theory, MemberData(nameof(Solids))]
    public void Faces_look_outwards(Mesh mesh)
    {
        var middle = mesh.Vertices.Aggregate(Vector3.Zero, (sum, vertex) => sum + vertex) / mesh.Vertices.Length;
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            var (a, b, c) = (mesh.Triangles[i], mesh.Triangles[i + 1], mesh.Triangles[i + 2]);
            var facing = Vector3.Cross(mesh.Vertices[b] - mesh.Vertices[a], mesh.Vertices[c] - mesh.Vertices[a]);
            if (facing.Length() < 1e-6f) continue;
            Assert.True(Vector3.Dot(facing, mesh.Vertices[a] - middle) > 0, $"{mesh.Name}: triangle {i / 3} looks inwards");
            Assert.True(Vector3.Dot(facing, mesh.Normals[a]) > 0, $"{mesh.Name}: the normal of triangle {i / 3} points inwards");
        }
    }
}
