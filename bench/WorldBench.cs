/*
 * Runs three measurements, each in a host of its own that is disposed of before the next begins.
 * Hooks compares the engine's calls of empty frame hooks with a plain loop over the same
 * components. Rest counts the garbage of moving objects with running routines. Templates compares
 * copying a template with building the same character by hand, for which Character serves both
 * sides.
 */
namespace Bench;

/// <summary>Scene, hooks and copying against the same done by hand.</summary>
static class WorldBench
{
    const int Components = 10_000;

    public static void Run()
    {
        Hooks();
        Rest();
        Templates();
    }

    /// <summary>
    /// Gives the plain loop a virtual method to call, as empty as the hook that the engine calls on
    /// the same object.
    /// </summary>
    abstract class Actor : Component
    {
        public abstract void Run();
    }

    // several types, as in a game: a loop over one alone would be compiled into nothing
    sealed class Idle : Actor
    {
        protected override void OnFrame() { }
        public override void Run() { }
    }

    sealed class Lazy : Actor
    {
        protected override void OnFrame() { }
        public override void Run() { }
    }

    sealed class Quiet : Actor
    {
        protected override void OnFrame() { }
        public override void Run() { }
    }

    static void Hooks()
    {
        using var host = new Host();
        Time.Scale = 0; // no physics steps
        var actors = new Actor[Components];
        for (var i = 0; i < Components; i++)
        {
            var thing = new SceneObject("idle");
            actors[i] = (i % 3) switch
            {
                0 => thing.AddComponent<Idle>(),
                1 => thing.AddComponent<Lazy>(),
                _ =>
                thing.AddComponent<Quiet>()
            };
        }

        // Both sides do ten rounds per measurement, so the ratio still holds for a single frame.
        Ratio.Print("A frame of 10,000 empty frame hooks", 3,
            () =>
            {
                for (var i = 0; i < 10; i++) host.Frame(0.01f);
            },
            () =>
            {
                for (var i = 0; i < 10; i++)
                    foreach (var actor in actors) actor.Run();
            }, 500);
    }

    sealed class Sway : Component
    {
        protected override void OnFrame() => Transform.LocalRotation = Quaternion.Euler(0, 0, MathF.Sin(Time.Now));
        /// <summary>
        /// The routine never ends and yields only null, so each tree also has a waiting routine in
        /// the measured frames.
        /// </summary>
        protected override void OnStart() => StartRoutine(Wait());

        static IEnumerator Wait()
        {
            while (true) yield return null;
        }
    }

    static void Rest()
    {
        using var host = new Host();
        for (var i = 0; i < 1000; i++) new SceneObject("tree").AddComponent<Sway>();
        Ratio.PrintGarbage("Garbage of a frame of 1,000 swaying trees", () => host.Frame(1 / 60f));
    }

    /// <summary>
    /// A mixture of what a copy has to deal with: plain values, a string, a struct, a list, an
    /// event with its listener, and a reference to another part of the same body.
    /// </summary>
    sealed class Part : Component
    {
        public float Health = 100, Speed = 3;
        public string Title = "";
        public bool IsHit;
        public Vector3 Offset;
        public Part Next;
        public List<int> Numbers = new();
        public EventList OnHit = new();
        public void Hit() => IsHit = true;
    }

    sealed class Marker : Component
    {
        public Transform Target;
        public int Kind;
    }

    /// <summary>A body of 31 objects and 62 components whose parts know each other, in content code's own words.</summary>
    static SceneObject Character(SceneObject root)
    {
        Part last = null;
        for (var i = 0; i < 31; i++)
        {
            // Objects 5, 10 and so on up to 30 hang on the root, the others on the one before.
            // That gives seven chains: 1 to 4, 5 to 9, and so on, with 30 alone.
            var thing = i == 0 ? root : new SceneObject("bone", i % 5 == 0 ? root.Transform : last.Transform);
            thing.Transform.LocalPosition = new(0, 0.1f * i, 0);
            var part = thing.AddComponent<Part>();
            part.Health = i;
            part.Speed = 2;
            part.Title = "part";
            part.Offset = new(i, 0, 0);
            // Null in the first part, and otherwise the part made just before, even where that one
            // is not the parent.
            part.Next = last;
            part.Numbers.Add(i);
            part.Numbers.Add(i + 1);
            // The part is handed over as an argument, so the static lambda captures nothing.
            part.OnHit.Bind(part, static p => p.Hit());
            var marker = thing.AddComponent<Marker>();
            marker.Target = root.Transform;
            marker.Kind = i;
            last = part;
        }
        return root;
    }

    static void Templates()
    {
        using var host = new Host();
        // Made once, outside what is timed.
        var template = Character(SceneObject.Template("character"));
        Ratio.Print("Copying a character of 31 objects", 3,
            () => Many(() => SceneObject.Instantiate(template)),
            () => Many(() => Character(new SceneObject("character"))), 2000);

        // few at a time: the garbage of both is collected between the rounds that count
        static void Many(Func<SceneObject> make)
        {
            // Destroying is timed along with making, on both sides alike.
            for (var i = 0; i < 5; i++) SceneObject.DestroyNow(make());
        }
    }
}
