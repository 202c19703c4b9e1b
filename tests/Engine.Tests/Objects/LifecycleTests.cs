/*
 * Checks which hooks components get, in what order and how often, while objects are created,
 * switched, moved, copied and destroyed. Diary components write each hook into one static list; a
 * test sets up its tree, drives time through host.Frame or host.Run, and compares the list with
 * the expected line. Diary.Told empties the list as it reads, so each comparison covers what
 * happened since the last one. Calls to Told without an assertion throw away the hooks of the
 * set-up.
 */
namespace Engine.Tests.Objects;

public class LifecycleTests : IDisposable
{
    readonly Host host = new();

    /// <summary>
    /// The list is static and outlives a test, and disposing a host still writes hooks into it, so
    /// each test starts by emptying it.
    /// </summary>
    public LifecycleTests() => Diary.Lines.Clear();
    public void Dispose() => host.Dispose();

    [Fact]
    public void A_scene_creates_all_before_it_starts_any()
    {
        Scenes.Populate(() =>
        {
            var a = Diary.On("a");
            Diary.On("a1", a.Transform);
            Diary.On("b");
            // Diary.On has already switched the objects on, but Populate holds their hooks back
            // until the whole scene stands.
            Assert.Empty(Diary.Lines);
        });
        Assert.Equal("a.create a1.create b.create a.enable a1.enable b.enable", Diary.Told());

        // 0.03 s is long enough for one physics step, which falls between start and frame.
        host.Frame(0.03f);
        Assert.Equal("a.start a1.start b.start a.step a1.step b.step a.frame a1.frame b.frame a.late a1.late b.late", Diary.Told());
    }

    [Fact]
    public void What_appears_in_a_frame_starts_before_any_of_its_own_frames()
    {
        Diary.On("a", doing: "frame", deed: a =>
        {
            // Without this the deed would make another b in each later frame.
            a.Doing = "";
            Diary.On("b");
        });
        Diary.Told();

        host.Frame(0.001f);
        // b comes too late for this round of frame hooks but still gets its late one. 0.001 s is
        // too short for a physics step.
        Assert.Equal("a.start a.frame b.create b.enable b.start a.late b.late", Diary.Told());
        host.Frame(0.001f);
        Assert.Equal("a.frame b.frame a.late b.late", Diary.Told());
    }

    [Fact]
    public void Switching_off_and_on_repeats_only_enable_and_disable()
    {
        var parent = new SceneObject("p");
        var diary = Diary.On("a", parent.Transform);
        // No time passes, but start, frame and late still run.
        host.Frame(0);
        Diary.Told();

        parent.SetActive(false);
        host.Frame(0.02f);
        Assert.Equal("a.disable", Diary.Told());

        diary.Enabled = false;
        parent.SetActive(true);
        host.Frame(0.02f);
        // Both switches must be on: the parent's return does not wake a component that was
        // disabled meanwhile.
        Assert.Equal("", Diary.Told());

        diary.Enabled = true;
        host.Frame(0);
        Assert.Equal("a.enable a.frame a.late", Diary.Told());
    }

    [Fact]
    public void An_inactive_object_is_created_at_its_first_activation_only()
    {
        var thing = new SceneObject("a");
        thing.SetActive(false);
        thing.AddComponent<Diary>();
        host.Frame(0.02f);
        Assert.Equal("", Diary.Told());

        thing.SetActive(true);
        thing.SetActive(false);
        thing.SetActive(true);
        // Creation happens once, while enable follows each switching on. There is no start,
        // because no frame runs in between.
        Assert.Equal("a.create a.enable a.disable a.enable", Diary.Told());
    }

    /// <summary>
    /// Each deed changes the list of children or components while the engine is walking through it.
    /// </summary>
    public static TheoryData<string, string, Action<Diary>> Upheavals => new()
    {
        { "leaves its parent", "create", static a => a.Transform.SetParent(null) },
        { "is destroyed at once", "create", static a => SceneObject.DestroyNow(a.SceneObject) },
        { "loses this component", "create", static a => SceneObject.DestroyNow(a) },
        { "goes to the end", "create", static a => a.Transform.SetAsLastSibling() },
        { "leaves its parent as it is switched on", "enable", static a => a.Transform.SetParent(null) },
    };

    [Theory]
    [MemberData(nameof(Upheavals))]
    public void A_hook_that_changes_the_tree_cheats_no_neighbour_of_its_hooks(string what, string hook, Action<Diary> deed)
    {
        var parent = new SceneObject("p");
        // Kept off while the children are added, so that one SetActive later wakes them all in a
        // single walk.
        parent.SetActive(false);
        var a = Diary.On("a", parent.Transform, hook, deed);
        // A second diary without a deed, there to show that it survives the loss of its neighbour.
        a.SceneObject.AddComponent<Diary>();
        Diary.On("b", parent.Transform);
        Diary.On("c", parent.Transform);

        parent.SetActive(true);
        host.Frame(0);

        // Moving a out of the list shifts b into its place; a walk by bare index would then skip
        // b, and a restarted one would call it twice.
        foreach (var name in new[] { "b", "c" })
            foreach (var line in new[] { "create", "enable", "start", "frame" })
                Assert.True(Diary.Lines.Count(l => l == $"{name}.{line}") == 1,
                    $"{what}: {name}.{line} in {string.Join(' ', Diary.Lines)}");
        // One line comes from the diary that destroyed itself after writing it, the other from the
        // second diary.
        if (what == "loses this component") Assert.Equal(2, Diary.Lines.Count(l => l == "a.create"));
    }

    [Fact]
    public void A_hook_that_rescues_a_child_saves_it_from_being_switched_off()
    {
        var parent = new SceneObject("p");
        Diary.On("a", parent.Transform, "disable", static a => a.Transform.SetParent(null));
        Diary.On("b", parent.Transform);
        Diary.On("c", parent.Transform);
        Diary.Told();

        parent.SetActive(false);
        // Once out of the parent a is active again, hence its enable at once; b and c must still
        // be switched off.
        Assert.Equal("a.disable a.enable b.disable c.disable", Diary.Told());
    }

    [Fact]
    public void Hanging_below_an_inactive_parent_switches_off_and_ends_routines()
    {
        var store = new SceneObject("store");
        store.SetActive(false);
        var diary = Diary.On("a");
        // The routine never ends by itself, so IsRunning can turn false just because the move
        // below the store stopped it.
        var routine = diary.StartRoutine(Forever());
        Diary.Told();

        diary.Transform.SetParent(store.Transform);
        Assert.Equal("a.disable", Diary.Told());
        Assert.False(routine.IsRunning);

        diary.Transform.SetParent(null);
        Assert.Equal("a.enable", Diary.Told());

        static IEnumerator Forever()
        {
            while (true) yield return null;
        }
    }

    [Fact]
    public void Destruction_waits_for_the_end_of_the_frame_and_then_reads_as_none()
    {
        // Declared before the deed that captures it and filled in afterwards; the deed runs no
        // earlier than the frame.
        SceneObject doomed = null;
        var a = Diary.On("a", doing: "frame", deed: _ =>
        {
            SceneObject.Destroy(doomed);
            // Asking twice must not bring the disable and destroy hooks twice.
            SceneObject.Destroy(doomed);
            Assert.True(doomed);
        });
        var child = Diary.On("b", a.Transform);
        doomed = child.SceneObject;
        var list = new List<Component> { child, child.Transform };
        host.Frame(0);

        Assert.False(doomed);
        // These operators are overloaded: the C# reference still exists, but a destroyed object
        // compares equal to null and converts to false.
        Assert.True(doomed == null && null == doomed && !(doomed != null) && !child);
        Assert.True(child == doomed); // two that are gone are the same nothing
        Assert.All(list, item => Assert.True(item == null));
        Assert.Equal(0, a.Transform.ChildCount);
        Assert.False(SceneObject.Find("b"));
        Assert.EndsWith("b.late b.disable b.destroy", Diary.Told());
    }

    [Fact]
    public void A_component_can_go_alone_and_with_a_delay()
    {
        var a = Diary.On("a");
        var other = a.SceneObject.AddComponent<Diary>();
        SceneObject.Destroy(other, 0.1f);
        // The delay counts scaled time, so a whole second at scale 0 uses up none of the 0.1 s.
        Time.Scale = 0;
        host.Run(1);
        Assert.True(other);

        Time.Scale = 1;
        host.Run(0.12f);
        Assert.False(other);
        Assert.Same(a, a.SceneObject.GetComponent<Diary>());
        // An object cannot be without its transform, so removing that alone is refused.
        Assert.Throws<InvalidOperationException>(() => SceneObject.Destroy(a.Transform));
    }

    [Fact]
    public void Who_looks_for_a_component_does_not_find_one_that_is_about_to_go()
    {
        var thing = new SceneObject("crate");
        var old = thing.AddComponent<Body>();
        SceneObject.Destroy(old);
        // Still alive until the end of the frame, yet look-ups and copies already pass it over.
        Assert.True(old);
        Assert.Null(thing.GetComponent<Body>());
        Assert.Null(SceneObject.Instantiate(thing).GetComponent<Body>());

        var next = thing.GetOrAddComponent<Body>();
        host.Run(0.5f);
        Assert.False(old);
        Assert.Same(next, thing.GetComponent<Body>());
        // Shows that the new body works after the old one has gone: half a second of free fall at
        // 9.8 m/s² is about 1.2 m.
        Assert.True(thing.Transform.Position.Y < -0.5f);
    }

    [Fact]
    public void A_destroy_hook_may_destroy_again_and_sees_whether_the_game_goes_on()
    {
        var frameTimes = new List<float>();
        Diary.On("a", doing: "destroy", deed: a =>
        {
            // Destroys the object whose destroy hook is running; a second round of hooks would add
            // a further entry to the list.
            SceneObject.DestroyNow(a.SceneObject);
            frameTimes.Add(Time.Delta);
        });
        Diary.On("b", doing: "destroy", deed: _ => frameTimes.Add(Time.Delta));
        host.Frame(0.02f);
        SceneObject.DestroyNow(SceneObject.Find("a"));
        host.Dispose();
        // a went during play and saw the last frame's 0.02 s, b went with the host and saw 0.
        Assert.Equal([0.02f, 0], frameTimes);
    }

    [Fact]
    public void Templates_get_no_hooks_and_cannot_swallow_live_objects()
    {
        var template = SceneObject.Template("t");
        var part = Diary.On("part", template.Transform);
        host.Frame(0.02f);
        Assert.Equal("", Diary.Told());
        // Even with inactive objects included, a search of the scene leaves templates out; a
        // search that starts inside the template finds the part.
        Assert.Empty(SceneObject.FindComponents<Diary>(true));
        Assert.Same(part, template.GetComponentInChildren<Diary>());

        var live = Diary.On("live");
        Assert.Throws<InvalidOperationException>(() => live.Transform.SetParent(template.Transform));
        // The refused move must leave both sides as they were.
        Assert.Equal((1, null), (template.Transform.ChildCount, live.Transform.Parent));
        Diary.Told();

        // the pose and the place in the tree are right when the creation hook looks at them
        var yard = new SceneObject("yard");
        part.Doing = "create";
        // Moving to a new parent keeps the place in the world: (0, 1, 0) from the template,
        // although the yard stands at x = 5.
        part.Deed = d => Assert.Equal((yard.Transform, new Vector3(0, 1, 0)), (d.Transform.Parent, d.Transform.Position));
        template.Transform.Position = new(0, 1, 0);
        yard.Transform.Position = new(5, 0, 0);
        part.Transform.SetParent(yard.Transform);
        Assert.Equal("part.create part.enable", Diary.Told());
    }

    [Fact]
    public void Look_ups_follow_the_scene_from_top_to_bottom()
    {
        var a = Diary.On("a");
        var c = Diary.On("c");
        var b = Diary.On("b", a.Transform);
        var first = Diary.On("first");
        first.Transform.SetAsFirstSibling();
        c.SceneObject.SetActive(false);

        // Tree order counts, not order of creation: b was made after c but hangs below a, and
        // first was moved to the front.
        Assert.Equal([first, a, b], SceneObject.FindComponents<Diary>());
        Assert.Equal([first, a, b, c], SceneObject.FindComponents<Component>(true).OfType<Diary>());
        Assert.Same(first, SceneObject.FindComponent<Diary>());
        Assert.Equal([a, b], a.GetComponentsInChildren<Diary>());
        // The search upwards begins with the object itself.
        Assert.Same(b, b.GetComponentInParent<Diary>());
        Assert.False(SceneObject.Find("c"));
        b.Transform.SetParent(first.Transform);
        Assert.Equal([first, b, a], SceneObject.FindComponents<Diary>());
    }

    [Fact]
    public void A_layer_that_nobody_named_changes_nothing()
    {
        Layers.Name(9, "Armor Surface");
        var plate = new SceneObject("plate") { Layer = Layers.Find("Armor Surface") };
        // Names are matched by case, so this one is unknown, and assigning the result leaves layer
        // 9 in place.
        plate.Layer = Layers.Find("armor surface");
        Assert.Equal(9, plate.Layer);
        Assert.True(LayerMask.Of("Armor Surface", "Nowhere").Has(9));
        // An unknown name adds no bit to the mask.
        Assert.Equal(1 << 9, LayerMask.Of("Armor Surface", "Nowhere").Bits);
    }

    [Theory]
    [InlineData("create")]
    [InlineData("enable")]
    [InlineData("start")]
    [InlineData("step")]
    [InlineData("frame")]
    [InlineData("late")]
    [InlineData("disable")]
    [InlineData("destroy")]
    public void In_play_a_fault_is_written_down_and_the_others_go_on(string hook)
    {
        var faults = new List<string>();
        void Note(string line, LogKind kind) => faults.Add(line);
        Log.Written += Note;
        // Static like the log event, so both are put back in the finally block; otherwise later
        // tests would swallow their exceptions.
        Host.SurvivesFaults = true;
        try
        {
            var a = Diary.On("a", doing: hook, deed: _ => throw new InvalidOperationException("ouch"));
            Diary.On("b");
            host.Frame(0.02f);
            // Brings on the disable and destroy hooks, so that the last two cases have their fault
            // as well.
            SceneObject.DestroyNow(a.SceneObject);
            Assert.Equal(["create", "enable", "start", "step", "frame", "late"],
                Diary.Lines.Where(line => line[0] == 'b').Select(line => line[2..]));
            // Exactly one report, which names the component and its object along with the message.
            Assert.Single(faults, line => line.Contains("Diary on a") && line.Contains("ouch"));
            Assert.False(a);
        }
        finally
        {
            Host.SurvivesFaults = false;
            Log.Written -= Note;
        }

        Diary.On("c", doing: "frame", deed: _ => throw new InvalidOperationException("ouch"));
        // With the switch off again, the same kind of fault must come out of Frame.
        Assert.Throws<InvalidOperationException>(() => host.Frame(0.02f));
    }
}
