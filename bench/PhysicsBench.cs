/*
 * Builds the same city twice, once from scene objects with colliders and once straight in a Jitter
 * world, and compares the two at stepping and at casting rays. Ours and Raw must stay alike in
 * shapes, places and movement, or the ratios mean nothing. The helpers for places, directions and
 * rays are shared by both sides for that reason. FixedWork lends the bare half, with its rays, to
 * other benchmarks as a measure of the machine's speed.
 */
using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Bench;

/// <summary>
/// The physics layer against the bare solver, which works as thoroughly, in the same city: 2,000 blocks and 100 people walking.
/// </summary>
static class PhysicsBench
{
    const int Blocks = 2000, People = 100;

    /// <summary>
    /// Rows of 45, 6 m apart, from -132 to 132: block 0 is at (-132, 1, -132), block 1999 at (-18,
    /// 1, 132). The height of 1 stands a 2 m cube on the ground, whose top is at 0.
    /// </summary>
    static Vector3 BlockAt(int i) => new((i % 45 - 22) * 6, 1, (i / 45 - 22) * 6);
    /// <summary>
    /// The extra 3 m puts people in the middle of the gaps between blocks, which stand at multiples
    /// of 6. They begin 1 cm above the ground.
    /// </summary>
    static Vector3 PersonAt(int i) => new((i % 10 - 5) * 12 + 3, 0.01f, (i / 10 - 5) * 12 + 3);

    public static void Run()
    {
        using var host = new Host();
        var (world, capsules) = Raw();
        var bodies = Ours();
        // A counter for each side, so that both walk through the same directions although their
        // rounds take turns.
        int rawStep = 0, ourStep = 0;

        Ratio.Print("A physics step", 1.5,
            () => Repeat(100, () =>
            {
                var way = Way(ourStep++);
                // Only the horizontal speed is set; the vertical one stays with the solver, so
                // that falling and standing work as usual.
                foreach (var body in bodies) body.Velocity = new(way.X, body.Velocity.Y, way.Z);
                host.Frame(0.02f);
            }),
            () => Repeat(100, () =>
            {
                var way = Way(rawStep++);
                foreach (var capsule in capsules) capsule.Velocity = new(way.X, capsule.Velocity.Y, way.Z);
                // False keeps the solver on this thread. Ratio.Time counts only the calling
                // thread's time on Linux, so work done by others would be missed there.
                world.Step(0.02f, false);
            }));

        var rays = Rays();
        int ourHits = 0, rawHits = 0;
        Ratio.Print("1,000 rays of 50 m", 1.3,
            () =>
            {
                ourHits = 0;
                foreach (var (from, way) in rays)
                    if (Physics.Raycast(from, way, out _, 50)) ourHits++;
            },
            () => rawHits = CountHits(world, rays));
        Console.WriteLine($"hits: {ourHits} and {rawHits}");

        Ratio.PrintGarbage("Garbage of a step with 100 people walking", () => host.Frame(0.02f));
        Ratio.PrintGarbage("Garbage of a ray", () => Physics.Raycast(new(0, 5, 0), -Vector3.UnitY, out _));
        Ratio.PrintGarbage("Garbage of a swept ball", () => Physics.SphereCast(new(0, 0.2f, 3), 0.3f, Vector3.UnitX, out _));
    }

    static void Repeat(int times, Action work)
    {
        for (var i = 0; i < times; i++) work();
    }

    static (Vector3 From, Vector3 Way)[] Rays()
    {
        // The fixed seed gives the same rays in each call, so both sides, and all users of
        // FixedWork, cast the same ones.
        var dice = new Random(1);
        var rays = new (Vector3 From, Vector3 Way)[1000];
        for (var i = 0; i < rays.Length; i++)
        {
            rays[i] = (new(dice.NextSingle() * 200 - 100, 1 + dice.NextSingle() * 2, dice.NextSingle() * 200 - 100),
                Vector3.Normalize(new(dice.NextSingle() - 0.5f, -0.3f * dice.NextSingle(), dice.NextSingle() - 0.5f)));
        }
        return rays;
    }

    static int CountHits(World world, (Vector3 From, Vector3 Way)[] rays) => rays.Count(ray => world.DynamicTree
        .RayCast(new(ray.From.X, ray.From.Y, ray.From.Z), new(ray.Way.X, ray.Way.Y, ray.Way.Z), 50, null, null, out _, out _, out _));

    /// <summary>The same at any time and in any version of the game: rays among the bare solver's bodies, which stand still.</summary>
    public static Action FixedWork()
    {
        // World and rays are made once, outside the returned action, so that timing it covers the
        // casting alone.
        var ((world, _), rays) = (Raw(), Rays());
        return () => CountHits(world, rays);
    }

    /// <summary>
    /// A walk at 3 m/s whose direction turns by 0.01 radians a step: step 0 heads along Z, step 157
    /// almost along X, and a full circle takes about 628 steps.
    /// </summary>
    static Vector3 Way(int step) => new(MathF.Sin(step * 0.01f) * 3, 0, MathF.Cos(step * 0.01f) * 3);

    static (World, List<RigidBody>) Raw()
    {
        var world = new World { SolveMode = SolveMode.Deterministic, SolverIterations = (30, 10) };
        Add(new BoxShape(400, 1, 400), new(0, -0.5f, 0), MotionType.Static);
        for (var i = 0; i < Blocks; i++) Add(new BoxShape(2, 2, 2), BlockAt(i), MotionType.Static);
        var capsules = new List<RigidBody>();
        for (var i = 0; i < People; i++)
        {
            // Here the length is that of the cylinder without its round ends: 1.2 + 2 * 0.3 = 1.8,
            // the whole height that Ours gives its collider.
            var capsule = Add(new CapsuleShape(0.3f, 1.2f), PersonAt(i) + new Vector3(0, 0.9f, 0), MotionType.Dynamic);
            // Without rotation the capsule stays upright, as FreezeRotation does it in Ours.
            capsule.AllowedMotion = MotionAxes.Linear;
            capsules.Add(capsule);
        }
        return (world, capsules);

        RigidBody Add(RigidBodyShape shape, Vector3 at, MotionType motion)
        {
            var body = world.CreateRigidBody();
            body.AddShape(shape);
            body.Position = new(at.X, at.Y, at.Z);
            body.MotionType = motion;
            return body;
        }
    }

    static List<Body> Ours()
    {
        Box(new(0, -0.5f, 0), new(400, 1, 400));
        for (var i = 0; i < Blocks; i++) Box(BlockAt(i), new(2));
        var bodies = new List<Body>();
        for (var i = 0; i < People; i++)
        {
            var person = new SceneObject("person");
            person.Transform.Position = PersonAt(i);
            var capsule = person.AddComponent<CapsuleCollider>();
            capsule.Radius = 0.3f;
            capsule.Height = 1.8f;
            capsule.Centre = new(0, 0.9f, 0);
            var body = person.AddComponent<Body>();
            body.FreezeRotation = true;
            bodies.Add(body);
        }
        return bodies;

        static void Box(Vector3 at, Vector3 size)
        {
            var block = new SceneObject("block");
            block.Transform.Position = at;
            block.AddComponent<BoxCollider>().Size = size;
        }
    }
}
