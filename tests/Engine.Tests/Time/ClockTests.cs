/*
 * Drives a Host by hand and checks what game time, physics steps, pictures and input make of the
 * seconds it is fed. The Clock component notes Time.Now and Time.Delta inside its callbacks, and
 * the tests compare these notes with the real time. Host.Frame plays one frame, whereas
 * Host.Picture cuts a long stretch into short frames and draws once. Time, Scenes and Devices are
 * static, so a test gets a Host of its own, which Dispose ends.
 */
namespace Engine.Tests.Timing;

public class ClockTests : IDisposable
{
    class Clock : Component
    {
        public readonly List<(float Now, float Delta)> Steps = new(), Frames = new();
        protected internal override void OnPhysicsStep() => Steps.Add((Time.Now, Time.Delta));
        protected internal override void OnFrame() => Frames.Add((Time.Now, Time.Delta));
    }

    /// <summary>
    /// Initialisers run in the order they are written, so the host is there before the scene object
    /// is made.
    /// </summary>
    readonly Host host = new();
    readonly Clock clock = new SceneObject("clock").AddComponent<Clock>();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(1f, 50)]
    [InlineData(0.2f, 50)] // slow motion shortens the step and keeps their number
    [InlineData(0f, 0)]
    public void A_real_second_has_fifty_steps_unless_time_stands_still(float scale, int steps)
    {
        Time.Scale = scale;
        // The step shrinks with the scale: 0.2 game seconds in steps of 0.004 make 50 again. At
        // scale 0 this sets the step to 0, yet it must read as positive below.
        Time.PhysicsStep = 0.02f * scale;
        host.Run(1);

        // Rounding may push the last step beyond the second, so one fewer is allowed.
        Assert.InRange(clock.Steps.Count, steps - 1, steps);
        Assert.All(clock.Steps, step => Assert.Equal(0.02f * scale, step.Delta, 1e-6f));
        Assert.Equal(scale, Time.Now, 1e-4f);
        Assert.Equal(1, Time.UnscaledNow, 1e-4f);
        Assert.True(Time.PhysicsStep > 0);
    }

    [Fact]
    public void The_clock_never_runs_backwards_and_stays_exact_over_hours()
    {
        var last = 0f;
        for (var i = 0; i < 200; i++)
        {
            var seen = clock.Steps.Count;
            // The lengths go from 0.007 to 0.043 s around a step of 0.02 s, so some frames hold no
            // step and others more than one.
            host.Frame(0.007f + i % 5 * 0.009f);
            foreach (var (now, _) in clock.Steps[seen..].Append(clock.Frames[^1]))
            {
                Assert.True(now >= last - 1e-5f);
                last = now;
            }
        }
        clock.Enabled = false;
        Time.PhysicsStep = 10;

        var start = Time.Precise;
        // 36,000 frames of 0.1 s are one hour, and a tolerance of a millisecond leaves little room
        // for rounding errors that add up.
        for (var i = 0; i < 36_000; i++) host.Frame(0.1f);
        Assert.Equal(3600, Time.Precise - start, 1e-3);
    }

    [Fact]
    public void Of_those_who_hold_time_the_slowest_counts_and_each_gives_back_his_own()
    {
        var (pause, wheel, dive) = (new object(), new SceneObject("wheel"), new object());
        Time.Hold(dive, 0.5f);
        Time.Hold(wheel, 0.1f);
        Time.Hold(pause, 0);
        Assert.Equal(0, Time.Scale);
        Time.LetGo(dive);
        Time.LetGo(pause);
        // With dive and pause gone the wheel's 0.1 counts, and the step follows it: 0.02 * 0.1 =
        // 0.002.
        Assert.Equal((0.1f, 0.002f), (Time.Scale, Time.PhysicsStep));
        // Nobody calls LetGo for the wheel. Its hold rests while it is switched off, is back in
        // the second round when it is switched on, and ends with its destruction, which therefore
        // has to come last.
        foreach (Action goes in (Action[])[() => wheel.SetActive(false), () => SceneObject.Destroy(wheel)])
        {
            wheel.SetActive(true);
            host.Frame(0.02f);
            Assert.Equal(0.1f, Time.Scale);
            goes();
            host.Frame(0.02f);
            Assert.Equal((1, 0.02f), (Time.Scale, Time.PhysicsStep));
        }
        Time.Hold(dive, 2);
        Assert.Equal(2, Time.Scale);

        Time.Hold(dive, 0.5f);
        // An overrule of 0.8 beats the slower hold of 0.5 but not a hold of 0. After LetGo(this)
        // the 0.5 counts again.
        Time.Overrule(this, 0.8f);
        Assert.Equal((0.8f, 0.016f), (Time.Scale, Time.PhysicsStep));
        Time.Hold(pause, 0);
        Assert.Equal(0, Time.Scale);
        Time.LetGo(pause);
        Assert.Equal(0.8f, Time.Scale);
        Time.LetGo(this);
        Assert.Equal(0.5f, Time.Scale);
    }

    [Fact]
    public void A_long_halt_of_the_machine_is_cut_short()
    {
        host.Frame(30);
        Assert.Equal(Host.LongestFrame, Time.Now);
        Assert.Throws<ArgumentOutOfRangeException>(() => Time.Scale = -1);
        // NaN is a case of its own: NaN < 0 is false, so a plain test for negatives would let it
        // pass.
        Assert.Throws<ArgumentOutOfRangeException>(() => Time.Scale = float.NaN);
    }

    [Fact]
    public void A_slow_picture_is_played_in_short_frames_and_drawn_once()
    {
        var (pictures, presses, turned) = (0, new List<int>(), 0f);
        host.Frame(0);
        host.Draw = () => pictures++;
        clock.StartRoutine(Look());
        Devices.Next.Press(Key.Space);
        Devices.Next.Release(Key.Space);
        Devices.Next.MoveMouse(new(7, 0));
        // The 0.2 s become six frames of 1/30 s with ten physics steps. The press shows in the
        // first frame alone, although the key is already up again, and the mouse's 7 units are not
        // counted anew in the others.
        host.Picture(0.2f);

        Assert.Equal((1, 0.2f), (pictures, Time.SincePicture));
        Assert.Equal(0.2f, Time.Now, 1e-6f);
        Assert.Equal(10, clock.Steps.Count);
        Assert.All(clock.Frames[1..], static frame => Assert.Equal(1 / 30f, frame.Delta, 1e-6f));
        Assert.Equal([1, 0, 0, 0, 0, 0], presses);
        Assert.Equal(7, turned);
        Assert.False(Devices.IsHeld(Key.Space));

        IEnumerator Look()
        {
            while (true)
            {
                yield return null;
                presses.Add(Devices.WentDown(Key.Space) ? 1 : 0);
                turned += Devices.MouseDelta.X;
            }
        }
    }

    /// <summary>Loading takes long, but a loading screen that leads on must have been seen.</summary>
    [Fact]
    public void A_new_scene_is_drawn_after_its_first_frame()
    {
        var seen = new List<string>();
        Scenes.Register("On", static () => new SceneObject("door").AddComponent<Door>());
        Scenes.Register("There", static () => { });
        host.Draw = () => seen.Add(Scenes.Current.Name);
        host.Frame(0);
        clock.CallLater(0.01f, static () => Scenes.Load("On"));
        // A picture of 0.2 s has room for six frames, enough for Door to lead on to "There"
        // unseen. It has to end after the first frame of "On" for that name to be in the list.
        for (var i = 0; i < 3; i++) host.Picture(0.2f);
        Assert.Equal(["", "On", "There", "There"], seen);
    }

    class Door : Component
    {
        protected internal override void OnFrame() => Scenes.Load("There");
    }

    [Fact]
    public void A_scene_at_rest_makes_no_garbage()
    {
        for (var i = 0; i < 100; i++) new SceneObject("extra").AddComponent<Rest>();
        var menu = Interface.ScrollList("Menu", Interface.Canvas("Menu").Transform, new(300, 100));
        for (var i = 0; i < 5; i++) Interface.Button("Row", menu.Content, new(100, 40));
        clock.StartRoutine(Rest());
        for (var i = 0; i < 200; i++) host.Frame(0.016f); // what is compiled and grown once is done by then
        // The lists of Clock allocate when they grow, so it is off before the measuring. Its
        // routine goes on and is measured too.
        clock.Enabled = false;
        host.Frame(0.016f);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) host.Frame(0.016f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        static IEnumerator Rest()
        {
            while (true) yield return null;
        }
    }

    class Rest : Component
    {
        protected internal override void OnFrame() => Transform.LocalPosition += new System.Numerics.Vector3(0, Time.Delta, 0);
        protected internal override void OnPhysicsStep() { }
        protected internal override void OnLateFrame() { }
    }
}
