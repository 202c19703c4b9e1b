/*
 * Checks the questions one can ask of Physics without moving anything: rays, sweeps, overlaps,
 * nearest points, penetration and the debug outline. Make builds one collider at the origin for a
 * kind named by a string, and the theories run the same checks over several kinds, so that boxes,
 * balls, capsules, hulls and meshes are held to the same answers. Other tests place shapes with
 * the helpers of PhysicsWorld. No test here runs a step, so answers have to follow from the
 * transforms and settings as they are at the moment of the call.
 */
namespace Engine.Tests;

public class CastTests : PhysicsWorld
{
    /// <summary>
    /// Each row has a kind, the ray's origin and direction, and the distance and normal expected.
    /// The first direction has length 2, yet the distance is in world units. The turned box is hit
    /// on its edge, half a diagonal or 0.70711 above the centre, where no single normal is right,
    /// so default leaves it unchecked. The mesh is hit beside the line x = z, where the two
    /// triangles of its top meet.
    /// </summary>
    public static TheoryData<string, Vector3, Vector3, float, Vector3> Hits => new()
    {
        { "box", new(0, 5, 0.3f), new(0, -2, 0), 4.5f, Vector3.UnitY },
        { "box", new(-3, 0.2f, 0), Vector3.UnitX, 2.5f, -Vector3.UnitX },
        { "turned box", new(0, 5, 0), -Vector3.UnitY, 5 - 0.70711f, default },
        { "ball", new(0, 0, -4), Vector3.UnitZ, 3.5f, -Vector3.UnitZ },
        { "capsule", new(3, 0.5f, 0), -Vector3.UnitX, 2.5f, Vector3.UnitX },
        { "capsule", new(0, 6, 0), -Vector3.UnitY, 5, Vector3.UnitY },
        { "capsule along z", new(0, 0, 6), -Vector3.UnitZ, 5, Vector3.UnitZ },
        { "scaled box", new(0, 5, 0), -Vector3.UnitY, 4, Vector3.UnitY },
        { "hull", new(0, 5, 0), -Vector3.UnitY, 4.5f, Vector3.UnitY },
        { "mesh", new(0.2f, 5, 0.1f), -Vector3.UnitY, 4.5f, Vector3.UnitY },
    };

    static Collider Make(string kind)
    {
        var thing = new SceneObject(kind);
        switch (kind)
        {
            case "box": return thing.AddComponent<BoxCollider>();
            case "turned box":
                thing.Transform.Rotation = Quaternion.Euler(0, 0, 45);
                return thing.AddComponent<BoxCollider>();
            case "scaled box":
                thing.Transform.LocalScale = new(2);
                return thing.AddComponent<BoxCollider>();
            case "ball": return thing.AddComponent<SphereCollider>();
            case "capsule": return thing.AddComponent<CapsuleCollider>();
            case "capsule along z":
                var capsule = thing.AddComponent<CapsuleCollider>();
                capsule.Axis = 2;
                return capsule;
            // Takes any other kind, with only "hull" made convex. A misspelt kind would quietly
            // become a plain mesh.
            default:
                var collider = thing.AddComponent<MeshCollider>();
                collider.Mesh = Cube();
                collider.Convex = kind == "hull";
                return collider;
        }
    }

    static Mesh Cube()
    {
        var mesh = new Mesh { Vertices = new Vector3[8] };
        // The three bits of i choose x, y and z, so 5 becomes (1, 0, 1) and then (0.5, -0.5, 0.5).
        for (var i = 0; i < 8; i++) mesh.Vertices[i] = new Vector3(i & 1, i >> 1 & 1, i >> 2) - new Vector3(0.5f);
        // Two triangles a side, wound so that the cross product of their edges points outwards. A
        // new triangle should keep to that, as the ray test expects the outer normal.
        mesh.Triangles = [0, 2, 3, 0, 3, 1, 4, 5, 7, 4, 7, 6, 0, 1, 5, 0, 5, 4, 2, 6, 7, 2, 7, 3, 0, 4, 6, 0, 6, 2, 1, 3, 7, 1, 7, 5];
        // The mesh cannot notice writes into its arrays, so it has to be told.
        mesh.Changed();
        return mesh;
    }

    [Theory, MemberData(nameof(Hits))]
    public void A_ray_finds_the_surface(string kind, Vector3 origin, Vector3 direction, float distance, Vector3 normal)
    {
        var collider = Make(kind);
        Assert.True(Physics.Raycast(origin, direction, out var hit));
        Assert.Same(collider, hit.Collider);
        Near(distance, hit.Distance, 0.001f);
        Near(origin + Vector3.Normalize(direction) * distance, hit.Point, 0.001f);
        if (normal != default) Near(normal, hit.Normal, 0.001f);
        // A ray a centimetre too short must miss, and so must one that leaves the shape behind it.
        Assert.False(Physics.Raycast(origin, direction, distance - 0.01f));
        Assert.False(Physics.Raycast(origin, -direction));
        Assert.Equal(hit, Assert.Single(Physics.RaycastAll(origin, direction)));

        // a ball on the same way stops a little earlier; a sweep that is too short does not
        Assert.True(Physics.SphereCast(origin, 0.1f, direction, out var touch));
        Assert.InRange(touch.Distance, distance - 0.16f, distance - 0.09f);
        Assert.False(Physics.SphereCast(origin, 0.1f, direction, out _, distance - 0.2f));
    }

    [Fact]
    public void A_cast_leaves_out_what_it_starts_in()
    {
        var room = Box(Vector3.Zero, new(4, 4, 4), "room");
        var wall = Box(new(5, 0, 0), Vector3.One, "wall");
        Assert.True(Physics.Raycast(Vector3.Zero, Vector3.UnitX, out var hit));
        Assert.Same(wall, hit.Collider);
        // This ball already sticks through the room's side at x = 2, so touching is enough to be
        // left out, even without being wholly inside.
        Assert.True(Physics.SphereCast(new(1.9f, 0, 0), 0.5f, Vector3.UnitX, out hit));
        Assert.Same(wall, hit.Collider);
        // The wall's face is at 4.5, and the ball's front starts at 1.9 + 0.5.
        Near(4.5f - 0.5f - 1.9f, hit.Distance, 0.005f);
        Assert.False(Physics.SphereCast(new(0, 2.4f, 0), 0.5f, Vector3.UnitY, out _));
        // An overlap, unlike a cast, does report the shape it is inside of.
        Assert.Equal([room], Physics.OverlapSphere(Vector3.Zero, 0.1f));
    }

    [Fact]
    public void Masks_and_triggers_are_chosen_by_the_caller()
    {
        var trigger = Ball(new(0, 0, 2), 0.5f, "trigger");
        trigger.IsTrigger = true;
        var hidden = Ball(new(0, 0, 4), 0.5f, "hidden");
        hidden.SceneObject.Layer = Layers.IgnoreRaycast;
        var seen = Ball(new(0, 0, 6), 0.5f, "seen");
        seen.SceneObject.Layer = 8;

        string First(int mask, bool triggers) =>
            Physics.Raycast(Vector3.Zero, Vector3.UnitZ, out var hit, layerMask: mask, hitTriggers: triggers) ? hit.Collider.Name : "none";
        Assert.Equal("trigger", First(Physics.DefaultLayers, true));
        Assert.Equal("seen", First(Physics.DefaultLayers, false));
        // A mask of -1 has all bits set and so includes the layer that the default leaves out.
        Assert.Equal("hidden", First(-1, false));
        Assert.Equal("seen", First(1 << 8, true));
        Assert.Equal("none", First(1 << 9, true));
        Assert.Equal(["trigger", "seen"], Physics.RaycastAll(Vector3.Zero, Vector3.UnitZ).Select(hit => hit.Collider.Name));
        // The box reaches from z = 2 to 6. Without a mask an overlap also finds the hidden ball,
        // which RaycastAll passed over just above.
        Assert.Equal(["trigger", "hidden", "seen"],
            Physics.OverlapBox(new(0, 0, 4), new(0.1f, 0.1f, 2), Quaternion.Identity).Select(found => found.Name));
    }

    [Fact]
    public void Queries_see_what_was_written_a_moment_ago()
    {
        var body = Character(Vector3.Zero);
        Assert.True(Physics.Raycast(new(0, 1, -5), Vector3.UnitZ, out var hit));
        Assert.Same(body, hit.Body);
        // There is no step between this write and the next question, so the query itself must see
        // the new place.
        body.Transform.Position = new(7, 0, 0);
        Assert.False(Physics.Raycast(new(0, 1, -5), Vector3.UnitZ));
        Assert.True(Physics.Raycast(new(7, 1, -5), Vector3.UnitZ));
        body.Transform.Position = Vector3.Zero;
        var capsule = body.GetComponent<CapsuleCollider>();
        capsule.Height = 1;
        capsule.Centre = new(0, 0.5f, 0);
        // The capsule now ends at a height of 1, and a ray at 1.2 passes over it.
        Assert.False(Physics.Raycast(new(0, 1.2f, -5), Vector3.UnitZ));
        capsule.Enabled = false;
        Assert.False(Physics.Raycast(new(0, 0.5f, -5), Vector3.UnitZ));
        capsule.Enabled = true;
        Assert.True(Physics.Raycast(new(0, 0.5f, -5), Vector3.UnitZ));
        body.SceneObject.SetActive(false);
        Assert.False(Physics.Raycast(new(0, 0.5f, -5), Vector3.UnitZ));
    }

    [Fact]
    public void A_capsule_swept_over_no_distance_gives_all_it_overlaps_nearest_first()
    {
        Ground().Name = "ground";
        Ball(new(0.9f, 1.2f, 0), 0.5f, "far");
        Ball(new(0.5f, 1, 0), 0.5f, "near").IsTrigger = true;
        Ball(new(2, 1, 0), 0.5f, "outside");
        // Over no distance the sweep lists what it overlaps at the start, triggers included. The
        // capsule is 0.5 thick around its axis, so balls of 0.5 count up to 1 away: 0.5 and 0.9
        // do, 2 does not. Its lower end dips 0.1 into the ground.
        var hits = Physics.CapsuleCastAll(new(0, 0.4f, 0), new(0, 1.6f, 0), 0.5f, Vector3.UnitY, 0);
        Assert.Equal(["near", "far", "ground"], hits.Select(hit => hit.Collider.Name));
        Assert.Equal(3, Physics.OverlapCapsule(new(0, 0.4f, 0), new(0, 1.6f, 0), 0.5f).Length);
        // With a real distance the usual rule holds again. The near ball reaches x = 0 and
        // overlaps the start, so it is left out.
        hits = Physics.CapsuleCastAll(new(0, 0.6f, 0), new(0, 1.6f, 0), 0.1f, Vector3.UnitX, 5);
        Assert.Equal(["far", "outside"], hits.Select(hit => hit.Collider.Name));
    }

    [Fact]
    public void Bounds_and_nearest_points_follow_the_shape()
    {
        var box = Box(new(1, 2, 3), new(2, 1, 1));
        // The long side now lies along z, from 2 to 4, while x only spans 0.5 to 1.5. Code that
        // forgot the turn would still take (1.9, 2, 3) for inside.
        box.Transform.Rotation = Quaternion.Euler(0, 90, 0);
        Near(new(1, 1, 2), box.Bounds.Size, 0.001f);
        Near(new(1, 2, 3), box.Bounds.Centre, 0.001f);
        Near(new(1, 2.5f, 4), box.ClosestPoint(new(1, 9, 9)), 0.001f);
        Assert.True(box.Contains(new(1, 2, 3.9f)));
        Assert.False(box.Contains(new(1.9f, 2, 3)));
        var mesh = Make("mesh");
        Near(new(0.5f, 0.2f, 0), mesh.ClosestPoint(new(3, 0.2f, 0)), 0.001f);
    }

    [Theory]
    [InlineData("box", false), InlineData("mesh", false), InlineData("hull", false)]
    [InlineData("box", true), InlineData("mesh", true), InlineData("hull", true)]
    public void Penetration_gives_the_way_out(string kind, bool belowBody)
    {
        var block = Make(kind);
        if (belowBody)
        {
            // The block's real pose, and the body it belongs to, must not matter, since the poses
            // handed to ComputePenetration are the ones to use.
            block.Transform.Position = new(3, 1, 2);
            block.Transform.Rotation = Quaternion.Euler(20, 40, 10);
            block.Transform.SetParent(Kinematic(Ball(new(0, 8, 0))).Transform);
        }
        var ball = Ball(new(50, 0, 0));
        Assert.True(Physics.ComputePenetration(ball, new(0.1f, 0.9f, 0), Quaternion.Identity, block, Vector3.Zero, Quaternion.Identity,
            out var direction, out var distance));
        // The ball's lowest point is at 0.4 and the block's top at 0.5, so the first collider has
        // to go up by 0.1.
        Near(new(0, 0.1f, 0), direction * distance, 0.01f);
        Assert.False(Physics.ComputePenetration(ball, new(0, 1.1f, 0), Quaternion.Identity, block, Vector3.Zero,
            Quaternion.Identity, out _, out _));
    }

    [Theory]
    [InlineData("box"), InlineData("ball"), InlineData("capsule along z"), InlineData("hull"), InlineData("mesh")]
    public void The_outline_for_the_window_lies_on_the_surface(string kind)
    {
        var collider = Make(kind);
        collider.Transform.Position = new(3, 1, 2);
        collider.Transform.Rotation = Quaternion.Euler(20, 40, 10);
        var lines = new List<DebugLine>();
        PhysicsLines.Collect(lines, Vector3.Zero, 20);
        Assert.True(lines.Count >= 12);
        foreach (var line in lines)
        {
            // A point inside a solid may be its own nearest point too, so this alone does not
            // prove that the line is on the surface. The step of 0.05 away from the centre must
            // therefore land outside.
            Near(line.From, collider.ClosestPoint(line.From), 0.01f);
            var outwards = Vector3.Normalize(line.From - collider.Transform.Position) * 0.05f;
            Assert.True(Vector3.Distance(line.From + outwards, collider.ClosestPoint(line.From + outwards)) > 0.01f);
        }
        // Emptied first, so that the last check speaks only of the second call, whose centre is
        // far beyond 20 from the shape.
        lines.Clear();
        PhysicsLines.Collect(lines, new(100, 0, 0), 20);
        Assert.Empty(lines);
    }

    [Fact]
    public void Colliders_added_to_an_object_with_a_mesh_fit_it()
    {
        var thing = new SceneObject("thing");
        var mesh = Cube();
        for (var i = 0; i < 8; i++) mesh.Vertices[i] = mesh.Vertices[i] * new Vector3(1, 2, 3) + Vector3.UnitY;
        mesh.Changed();
        // The renderer gets its mesh before the colliders are added, because they take their size,
        // centre and mesh from it at that moment.
        thing.AddComponent<MeshRenderer>().Mesh = mesh;
        var box = thing.AddComponent<BoxCollider>();
        Assert.Equal((new Vector3(1, 2, 3), Vector3.UnitY), (box.Size, box.Centre));
        Assert.Same(mesh, thing.AddComponent<MeshCollider>().Mesh);
    }
}
