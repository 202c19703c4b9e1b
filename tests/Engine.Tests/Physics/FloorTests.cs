/*
 * Drops and slides bodies over meshes, tiles, a roof, a kerb, a crate and a street, and checks
 * where and how fast they end up. Floors are built first, then bodies, then time is advanced
 * through the step helpers inherited from PhysicsWorld, with positions and velocities read in
 * between. Grid supplies flat triangle floors to the seam test and to the repeatability test. The
 * expected numbers follow from the sizes given and from steps of 0.02 s, so a change of step
 * length or of a shape's size shifts them.
 */
namespace Engine.Tests;

public class FloorTests : PhysicsWorld
{
    /// <summary>
    /// Builds a flat square at height 0 that reaches from the origin to cells * size along X and Z.
    /// Vertices lie row by row: the remainder of i gives the column and the whole quotient gives
    /// the row. Grid(80, 0.5f) has 81 * 81 = 6561 vertices and spans 40 m by 40 m.
    /// </summary>
    static Mesh Grid(int cells, float size)
    {
        var mesh = new Mesh { Vertices = new Vector3[(cells + 1) * (cells + 1)] };
        var triangles = new List<int>();
        for (var i = 0; i < mesh.Vertices.Length; i++) mesh.Vertices[i] = new Vector3(i % (cells + 1), 0, i / (cells + 1)) * size;
        for (var z = 0; z < cells; z++)
        {
            for (var x = 0; x < cells; x++)
            {
                int near = z * (cells + 1) + x, far = near + cells + 1;
                // Two triangles share the diagonal from near to far + 1, both wound the same way
                // so that they face up. With 80 cells the first square has near = 0 and far = 81,
                // which gives 0, 81, 82 and 0, 82, 1.
                triangles.AddRange([near, far, far + 1, near, far + 1, near + 1]);
            }
        }
        mesh.Triangles = triangles.ToArray();
        // Called only once both arrays are filled, and before a collider gets the mesh.
        mesh.Changed();
        return mesh;
    }

    [Theory]
    [InlineData("mesh"), InlineData("tiles")]
    public void Nobody_catches_on_the_seams_of_a_floor(string floor)
    {
        // Both floors cover 0 to 40 m in X and Z with their top at height 0, so the same
        // expectations fit either. Tile i = 41 has its centre at (1.5, -0.5, 1.5).
        if (floor == "mesh") new SceneObject("floor").AddComponent<MeshCollider>().Mesh = Grid(80, 0.5f);
        else for (var i = 0; i < 1600; i++) Box(new(i % 40 + 0.5f, -0.5f, i / 40 + 0.5f), Vector3.One);
        // The floor keeps its own material, so the minimum must win when the two are combined;
        // otherwise friction would slow the bodies and hide what a seam does.
        var slick = new PhysicsMaterial { DynamicFriction = 0, StaticFriction = 0, FrictionCombine = PhysicsMaterial.Combine.Minimum };
        var ball = Dynamic(Ball(new(2, 0.25f, 8), 0.25f));
        Body[] all = [Character(new(2, 0, 2)), ball];
        foreach (var body in all) body.GetComponent<Collider>().Material = slick;
        Run(0.5f);
        foreach (var body in all) body.Velocity = new(6, 0, 1.3f);
        // 125 steps are 2.5 s. At 6 m/s that is 15 m, from X = 2 to X = 17, across many seams of
        // 0.5 m or 1 m.
        for (var i = 0; i < 125; i++)
        {
            Steps(1);
            // Vertical speed is left out here; for the character, height is checked by position
            // instead.
            foreach (var body in all) Near(new(6, 0, 1.3f), body.Velocity with { Y = 0 }, 0.01f);
            Near(0, all[0].Position.Y, 0.01f);
        }
        foreach (var body in all) Near(17, body.Position.X, 0.1f);
    }

    [Fact]
    public void Things_of_all_forms_lie_on_a_mesh_and_on_its_ridges()
    {
        // a roof: two slopes that meet at x = 0, so shallow that friction holds
        var roof = new Mesh
        {
            Vertices = [new(-5, -0.5f, -5), new(-5, -0.5f, 5), new(0, 0, -5), new(0, 0, 5), new(5, -0.5f, -5), new(5, -0.5f, 5)],
            Triangles = [0, 1, 3, 0, 3, 2, 2, 3, 5, 2, 5, 4],
        };
        roof.Changed();
        new SceneObject("roof").AddComponent<MeshCollider>().Mesh = roof;
        // The plank is 2 m long and centred on the ridge, so it has to balance there. Half its
        // thickness, 0.1 m, is the height expected below.
        var plank = Dynamic(Box(new(0, 0.5f, -3), new(2, 0.2f, 0.5f)));
        var log = new SceneObject("log").AddComponent<CapsuleCollider>();
        log.Transform.Position = new(0, 0.5f, 0);
        // Axis 0 lays the capsule along X, across the ridge, which runs along Z.
        log.Axis = 0;
        log.Radius = 0.2f;
        log.Height = 2;
        var beam = Dynamic(log);
        var crate = Dynamic(Box(new(2.5f, 0.5f, 3), Vector3.One));
        Run(4);
        Near(new(0, 0.1f, -3), plank.Position, 0.12f);
        Near(new(0, 0.2f, 0), beam.Position, 0.12f);
        // The slope drops 0.5 m over 5 m, so at X = 2.5 the roof is at -0.25. Half a crate more
        // gives 0.25.
        Near(new(2.5f, 0.25f, 3), crate.Position, 0.12f);
        Assert.All(new[] { plank, beam, crate }, body => Assert.True(body.Velocity.Length() < 0.05f));
    }

    [Theory]
    [InlineData(1), InlineData(20)]
    public void A_crate_carries_a_person_however_light_it_is(float mass)
    {
        Ground();
        // The crate's top is at 0.5 m and the person starts 0.1 m above it. With 80 kg on 1 kg,
        // the load is eighty times as heavy as what carries it.
        var crate = Dynamic(Box(new(0, 0.25f, 0), new(0.5f)), mass);
        var person = Character(new(0, 0.6f, 0));
        Run(1);
        for (var i = 0; i < 100; i++)
        {
            Steps(1);
            Near(0.5f, person.Position.Y, 0.04f);
        }
        // The crate must not have been pressed into the ground either.
        Near(0.25f, crate.Position.Y);
    }

    [Fact]
    public void A_real_edge_still_stops_a_walker()
    {
        Ground();
        // The kerb's near face is at X = 2 and the walker's radius is 0.3 m, hence 1.7 m. Its top
        // at 0.4 m is higher than the centre of the capsule's lower cap, so the walker meets an
        // upright face and can't ride up on the curve.
        Box(new(3, 0.2f, 0), new(2, 0.4f, 4), "kerb");
        var walker = Character(Vector3.Zero);
        for (var i = 0; i < 100; i++)
        {
            // Only the horizontal speed is forced; the vertical one is kept so that gravity still
            // acts. Unhindered, 100 steps would take the walker to 6 m.
            walker.Velocity = new(3, walker.Velocity.Y, 0);
            Steps(1);
        }
        Near(new(1.7f, 0, 0), walker.Position, 0.05f);
    }

    [Theory]
    [InlineData(1), InlineData(8), InlineData(20)]
    public void Whoever_lands_is_stopped_on_the_ground_and_not_above_it(float height)
    {
        Ground();
        var person = Character(new(0, height, 0));
        // While falling, the vertical speed gets lower with every step. The first step in which it
        // doesn't is the one that stopped the fall, and the feet are measured right then. From 20
        // m the speed is about 19.8 m/s, or 0.4 m per step, so a stop made one step too early
        // would show as a gap above the ground.
        float before;
        do
        {
            before = person.Velocity.Y;
            Steps(1);
        }
        while (person.Velocity.Y < before);
        Assert.InRange(person.Position.Y, -0.2f, 0.01f);
    }

    [Theory]
    [InlineData(600), InlineData(2400)]
    public void Whatever_falls_far_stays_on_a_street_of_any_length(float length)
    {
        const int count = 160;
        Box(new(0, -0.1f, 0), new(24, 0.2f, length), "street");
        // A fixed seed, so that a failure comes back with the same places, sizes and speeds.
        var dice = new Random(7);
        float Between(float low, float high) => low + (high - low) * dice.NextSingle();
        var fallen = new List<Body>();
        for (var i = 0; i < count; i++)
        {
            // Spreads the things evenly along the whole street. At 600 m the first lies at Z =
            // -298.125 and the next 3.75 m further on.
            var at = new Vector3(Between(-5, 5), Between(2, 3), ((i + 0.5f) / count - 0.5f) * length);
            var size = Between(0.15f, 0.4f);
            // A limp body adds eleven parts at once, so the start of this round's bodies is
            // remembered in order to give speed to them alone.
            var first = fallen.Count;
            if (i % 4 == 0) fallen.Add(Dynamic(Ball(at, size)));
            else if (i % 4 == 1) fallen.Add(Dynamic(Box(at, new(size * 2))));
            else if (i % 4 == 2) fallen.Add(Character(at));
            else fallen.AddRange(new LimpBody(at).Parts);
            // This gives about 15 to 34 m/s, or 0.3 to 0.7 m per step, which is more than the 0.2
            // m thickness of the street.
            var speed = MathF.Sqrt(2 * 9.81f * Between(12, 60)); // as if from that height
            foreach (var body in fallen.Skip(first)) body.Velocity = new(1, -speed, 0);
        }
        for (var i = 0; i < 50; i++)
        {
            Steps(1);
            foreach (var body in fallen)
            {
                var lowest = body.GetComponent<Collider>().Bounds.Min.Y;
                // The street's underside is at -0.2, so this limit trips before a body has sunk
                // through the full thickness.
                Assert.True(lowest > -0.15f, $"{body.Name} sank in {-lowest} m at {body.Position}");
            }
        }
        // Without this, bodies that hung in the air would pass the check on sinking.
        Assert.True(fallen.Average(static body => body.Position.Y) < 1.5f); // and has come down
    }

    [Fact]
    public void A_fast_thing_does_not_pass_through_a_thin_wall()
    {
        Box(new(20, 0, 0), new(0.1f, 10, 10), "wall");
        // At 90 m/s the ball covers 1.8 m per step, while the wall is 0.1 m thick; checking only
        // the places where steps end could miss it.
        var ball = Dynamic(Ball(Vector3.Zero, 0.1f, "ball"));
        var witness = ball.SceneObject.AddComponent<Witness>();
        Vector3 came = default;
        witness.OnHit = contact => came = contact.RelativeVelocity;
        ball.UseGravity = false;
        ball.Velocity = new(90, 0, 0);
        Run(1);
        Assert.InRange(ball.Position.X, 0, 20);
        // The relative velocity is that of the other side minus the ball's own, as it was before
        // the impact: 0 - 90 = -90.
        Near(-90, came.X, 1);
        Assert.Equal("hit wall", witness.Calls[0]);
        Assert.Single(witness.Calls);
    }

    [Fact]
    public void The_same_start_gives_the_same_end()
    {
        Assert.Equal(Tumble(), Tumble());

        static string Tumble()
        {
            // Each call makes and disposes a host of its own, so the second run starts afresh.
            using var host = new Host();
            new SceneObject("floor").AddComponent<MeshCollider>().Mesh = Grid(20, 1);
            var diary = new List<string>();
            for (var i = 0; i < 3; i++)
            {
                var zone = Box(new(9 + i, 1, 9), new(3), "zone " + i);
                zone.IsTrigger = true;
                // Zones and things write into one shared list, so the order of hooks between
                // different objects is compared too.
                zone.SceneObject.AddComponent<Witness>().Calls = diary;
            }
            var things = new List<Body>();
            for (var i = 0; i < 30; i++)
            {
                var at = new Vector3(9 + i % 3 * 0.4f, 1 + i, 9 + i % 2 * 0.3f);
                things.Add(i % 4 == 0 ? Character(at, "person " + i)
                    : Dynamic(i % 4 == 1 ? Ball(at, name: "ball " + i) : Box(at, Vector3.One, "crate " + i)));
                things[^1].SceneObject.AddComponent<Witness>().Calls = diary;
            }
            things.AddRange(new LimpBody(new(10, 3, 11)).Parts);
            host.Run(4);
            // Two nearly empty diaries would be equal as well; this makes sure that enough has
            // happened for the comparison to mean something.
            Assert.True(diary.Count > 100);
            return string.Join("\n", diary.Concat(things.Select(thing => $"{thing.Position} {thing.Rotation}")));
        }
    }
}
