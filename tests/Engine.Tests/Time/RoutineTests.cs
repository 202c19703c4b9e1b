/*
 * Checks when routines and delayed calls go on under a hand-driven Host, in what order, and how
 * they end. Routines started on a Stage component append letters to a shared text; Told hands it
 * out and empties it, so an assertion sees the order of events since the last look. The first
 * stretch of a routine runs inside StartRoutine, and the rest needs host.Frame or host.Run.
 * However a routine ends, its finally blocks have to run, which Borrow and Finally make visible.
 */
using System.Text;

namespace Engine.Tests.Timing;

public class RoutineTests : IDisposable
{
    public class Stage : Component
    {
    }

    readonly Host host = new();
    readonly Stage stage = new SceneObject("stage").AddComponent<Stage>();
    readonly StringBuilder said = new();

    public void Dispose() => host.Dispose();

    string Told()
    {
        var told = said.ToString();
        said.Clear();
        return told;
    }

    /// <summary>
    /// Says the first text during StartRoutine and the second once the wait is over. The wait may
    /// be null for the next frame, a Wait, a Routine already started or another iterator.
    /// </summary>
    IEnumerator Say(string before, object wait, string after)
    {
        said.Append(before);
        yield return wait;
        said.Append(after);
    }

    [Fact]
    public void The_first_stretch_runs_inside_the_start_and_the_rest_in_order_of_starting()
    {
        stage.StartRoutine(Say("a", null, "A"));
        stage.StartRoutine(Say("b", null, "B"));
        Assert.Equal("ab", Told());
        host.Frame(0);
        Assert.Equal("AB", Told());
    }

    // frames of 0.01 s: the number of the frame in which the routine goes on
    public static TheoryData<string, Func<object>, float, int> Waits => new()
    {
        { "next frame", static () => null, 1, 1 },
        { "a hair", static () => Wait.Seconds(0.00001f), 1, 1 },
        { "a real hair in a pause", static () => Wait.RealSeconds(0.0001f), 0, 1 },
        { "scaled", static () => Wait.Seconds(0.1f), 1, 10 },
        { "scaled, slow", static () => Wait.Seconds(0.1f), 0.5f, 20 },
        { "scaled, in a pause", static () => Wait.Seconds(0.01f), 0, -1 },
        { "real, slow", static () => Wait.RealSeconds(0.1f), 0.5f, 10 },
        { "physics step", static () => Wait.PhysicsStep, 1, 2 },
        { "physics step in a pause", static () => Wait.PhysicsStep, 0, -1 },
        { "end of frame in a pause", static () => Wait.EndOfFrame, 0, 1 },
        { "condition", static () => Wait.Until(static () => Time.FrameCount >= 5), 0, 5 },
        { "condition the other way", static () => Wait.While(static () => Time.FrameCount < 5), 0, 5 },
    };

    [Theory]
    [MemberData(nameof(Waits))]
    public void Each_wait_ends_in_its_frame(string what, Func<object> wait, float scale, int frame)
    {
        Time.Scale = scale;
        stage.StartRoutine(Say("", wait(), "!"));
        var ended = -1;
        // Thirty frames of 0.01 s are enough for the slowest case: 0.1 s at half speed take 0.1 /
        // 0.005 = 20 frames. A wait that has not ended by then leaves -1, which the scaled and
        // physics waits expect in a pause.
        for (var i = 1; i <= 30 && ended < 0; i++)
        {
            host.Frame(0.01f);
            if (Told() == "!") ended = i;
        }
        Assert.True(ended == frame, $"{what}: {ended}");
    }

    [Fact]
    public void A_wait_may_be_kept_and_shared()
    {
        // The shared wait must not remember one end time: begun at 0 and at 0.5 s, it ends at 1
        // and at 1.5 s. The runs reach 1.05 and 1.55 s to leave room for rounding.
        var second = Wait.Seconds(1);
        stage.StartRoutine(Say("", second, "a"));
        host.Run(0.5f);
        stage.StartRoutine(Say("", second, "b"));
        host.Run(0.55f);
        Assert.Equal("a", Told());
        host.Run(0.5f);
        Assert.Equal("b", Told());
    }

    [Fact]
    public void Who_waits_for_a_routine_goes_on_in_the_moment_it_ends()
    {
        // The argument is evaluated first, so 2 is said before 1, and the outer routine waits for
        // one already running. In the next line a bare iterator is handed over, which starts when
        // the outer one reaches it: 5 before 6.
        stage.StartRoutine(Say("1", stage.StartRoutine(Say("2", Wait.Seconds(0.1f), "3")), "4"));
        stage.StartRoutine(Say("5", Say("6", null, "7"), "8"));
        Assert.Equal("2156", Told());
        host.Frame(0.01f);
        Assert.Equal("78", Told());
        host.Run(0.1f);
        Assert.Equal("34", Told());
    }

    [Fact]
    public void Stopping_works_from_everywhere_and_never_hurts()
    {
        // It gets its value after the first stretch has already run, so the iterator may use it
        // only behind its first yield.
        Routine own = null;
        stage.StopRoutine(null);
        own = stage.StartRoutine(StopsItself());
        var other = stage.StartRoutine(Say("x", null, "X"));
        host.Frame(0);
        Assert.Equal("xaX", Told());
        host.Frame(0);
        host.Frame(0);
        Assert.Equal("", Told());
        other.Stop();
        Assert.False(own.IsRunning);

        IEnumerator StopsItself()
        {
            yield return null;
            // Stopping does not cut off the code that is running: the iterator goes on to its next
            // yield, so a is said and b is not.
            stage.StopRoutine(own);
            said.Append('a'); // finishes its stretch
            yield return null;
            said.Append('b');
        }
    }

    [Fact]
    public void Routines_outlive_a_disabled_component_but_not_an_object_that_is_switched_off()
    {
        var child = new SceneObject("child", stage.Transform).AddComponent<Stage>();
        stage.StartRoutine(Say("", null, "a"));
        child.StartRoutine(Say("", Wait.Seconds(0.05f), "b"));
        stage.Enabled = child.Enabled = false;
        host.Frame(0.01f);
        Assert.Equal("a", Told());

        // Switching the parent off ends the child's waiting routine for good; switching it on
        // again does not bring b back.
        stage.SceneObject.SetActive(false);
        stage.SceneObject.SetActive(true);
        host.Run(0.2f);
        Assert.Equal("", Told());

        var routine = child.StartRoutine(Say("", null, "c"));
        SceneObject.DestroyNow(child);
        host.Frame(0.01f);
        Assert.Equal("", Told());
        Assert.False(routine.IsRunning);
    }

    public static TheoryData<string, Action<Stage, Routine>> Ends => new()
    {
        { "it finishes", static (_, _) => { } },
        { "stopped", static (_, routine) => routine.Stop() },
        { "all stopped", static (stage, _) => stage.StopAllRoutines() },
        { "switched off", static (stage, _) => stage.SceneObject.SetActive(false) },
        { "the parent switched off", static (stage, _) => stage.Transform.Parent.SceneObject.SetActive(false) },
        { "hung below what is off", static (stage, _) =>
        {
            // The stage itself is not switched off here; a parent that is off has to be enough to
            // end the routine.
            var store = new SceneObject("store");
            store.SetActive(false);
            stage.Transform.SetParent(store.Transform);
        } },
        { "the component destroyed", static (stage, _) => SceneObject.DestroyNow(stage) },
        { "the object destroyed", static (stage, _) => SceneObject.DestroyNow(stage.SceneObject) },
        { "the parent destroyed", static (stage, _) => SceneObject.DestroyNow(stage.Transform.Parent.SceneObject) },
        { "another scene", static (_, _) =>
        {
            Scenes.RegisterUnnumbered("next", static () => { });
            Scenes.Load("next");
        } },
        { "the game ends", static (_, _) => new Host().Dispose() },
    };

    /// <summary>What it borrows is some other thing, which is still there when it is given back.</summary>
    [Theory]
    [MemberData(nameof(Ends))]
    public void However_a_routine_ends_it_gives_back_what_it_borrowed(string how, Action<Stage, Routine> end)
    {
        stage.Transform.SetParent(new SceneObject("parent").Transform);
        // Hangs below the stage and so goes down with it in some cases. Reading "back" and not
        // "lost" proves that the finally blocks run while it still exists.
        var borrowed = new SceneObject("borrowed", stage.Transform);
        var routine = stage.StartRoutine(Borrow("outer", Borrow("inner", null)));
        end(stage, routine);
        host.Frame(0.01f);
        Assert.Equal("inner back, outer back, ", Told());
        Assert.False(routine.IsRunning, how);

        IEnumerator Borrow(string what, object then)
        {
            try
            {
                yield return then;
            }
            finally
            {
                said.Append(what).Append(borrowed ? " back, " : " lost, ");
            }
        }
    }

    [Fact]
    public void Letting_go_of_a_routine_undoes_nothing_not_even_when_its_owner_vanishes()
    {
        // The action is told true at the start. After LetGo neither the end of the 0.1 s nor Stop
        // nor switching off the object may call it with false.
        var wait = stage.KeepOn(Wait.Seconds(0.1f), on => said.Append(on ? "on " : "off "));
        wait.LetGo();
        host.Frame(0.2f);
        wait.Stop();
        stage.SceneObject.SetActive(false);
        Assert.False(wait.IsRunning);
        Assert.Equal("on ", Told());
    }

    [Fact]
    public void Whoever_stops_itself_gives_back_after_its_stretch()
    {
        Routine own = null;
        own = stage.StartRoutine(StopsItself());
        host.Frame(0);
        Assert.Equal("ab", Told());

        IEnumerator StopsItself()
        {
            try
            {
                yield return null;
                own.Stop();
                said.Append('a');
                yield return null;
            }
            finally
            {
                // A second Stop from inside the finally block must not run it again: "ab" and not
                // "abb".
                own.Stop();
                said.Append('b');
            }
        }
    }

    [Fact]
    public void Giving_back_may_stop_start_and_destroy()
    {
        var other = new SceneObject("other").AddComponent<Stage>();
        var next = stage.StartRoutine(Finally(() => said.Append('b')));
        stage.StartRoutine(Finally(() =>
        {
            // Whether StopAllRoutines or this call ends it, next must say b once. The stage is
            // destroyed before a routine is started on it, so that one says nothing, not even from
            // its finally block. The one on other is untouched and says d a frame later.
            next.Stop();
            SceneObject.DestroyNow(stage.SceneObject);
            stage.StartRoutine(Finally(() => said.Append("too late")));
            other.StartRoutine(Say("c", null, "d"));
        }));
        stage.StopAllRoutines();
        host.Frame(0);
        Assert.Equal("bcd", Told());
    }

    [Fact]
    public void A_fault_ends_its_routine_and_no_other()
    {
        Host.SurvivesFaults = true;
        try
        {
            Assert.Null(Record.Exception(Play));
        }
        finally
        {
            // The switch is static, so it has to go back even if the test fails, or it would hold
            // for later tests too.
            Host.SurvivesFaults = false;
        }
        Assert.Equal("abcd", Told());

        void Play()
        {
            stage.StartRoutine(Finally(() => said.Append('a'), Wait.Until(static () => throw new InvalidOperationException("asked"))));
            var careless = stage.StartRoutine(Outer());
            stage.StartRoutine(Say("", null, "b"));
            host.Frame(0);
            // The inner iterator throws while giving back, yet the outer one must still say c, and
            // the routine started next must still reach d.
            careless.Stop();
            stage.StartRoutine(Say("", null, "d"));
            host.Frame(0);
        }

        IEnumerator Outer() => Finally(() => said.Append('c'), Finally(static () => throw new InvalidOperationException("gave back")));
    }

    /// <summary>
    /// No test here lets the 100 s pass, so giveBack runs because the routine was stopped or failed
    /// and not because it finished.
    /// </summary>
    static IEnumerator Finally(Action giveBack, object wait = null)
    {
        try
        {
            yield return wait;
            yield return Wait.Seconds(100);
        }
        finally
        {
            giveBack();
        }
    }

    [Fact]
    public void Delayed_calls_come_in_the_order_of_their_time()
    {
        stage.CallLater(0.03f, () => said.Append('c'));
        stage.CallLater(0.01f, () => said.Append('a'));
        stage.CallLater(0.02f, () =>
        {
            said.Append('b');
            // Even with a delay of 0 the call does not join the frame being played, though that
            // one lasts 0.2 s: d comes in the next.
            stage.CallLater(0, () => said.Append('d'));
        });
        host.Frame(0.2f);
        Assert.Equal("abc", Told());
        host.Frame(0.01f);
        Assert.Equal("d", Told());

        var calledOff = stage.CallLater(0.01f, () => said.Append('x'));
        stage.CallLater(0.01f, () => said.Append('y'));
        calledOff.Cancel();
        host.Frame(0.2f);
        Assert.Equal("y", Told());

        // The call for e falls due in the same long frame, 0.01 s later, and must still not come:
        // cancelling counts at once, even in the middle of a frame.
        stage.CallLater(0.01f, () => stage.CancelCalls());
        stage.CallLater(0.02f, () => said.Append('e'));
        host.Frame(0.2f);
        stage.CallLater(0.01f, () => said.Append('f'));
        // Delayed calls end with the object of their owner, so f is not said although its time
        // comes.
        SceneObject.DestroyNow(stage.SceneObject);
        host.Frame(0.2f);
        Assert.Equal("", Told());
    }
}
