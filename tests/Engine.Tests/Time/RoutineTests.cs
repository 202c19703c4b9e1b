using System.Text;

namespace Engine.Tests.Timing;

public class RoutineTests : IDisposable
{
    class Stage : Component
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

    [Fact]
    public void Delayed_calls_come_in_the_order_of_their_time()
    {
        stage.CallLater(0.03f, () => said.Append('c'));
        stage.CallLater(0.01f, () => said.Append('a'));
        stage.CallLater(0.02f, () =>
        {
            said.Append('b');
            stage.CallLater(0, () => said.Append('d'));
        });
        host.Frame(0.2f);
        Assert.Equal("abc", Told());
        host.Frame(0.01f);
        Assert.Equal("d", Told());

        stage.CallLater(0.01f, () => stage.CancelCalls());
        stage.CallLater(0.02f, () => said.Append('e'));
        host.Frame(0.2f);
        stage.CallLater(0.01f, () => said.Append('f'));
        SceneObject.DestroyNow(stage.SceneObject);
        host.Frame(0.2f);
        Assert.Equal("", Told());
    }
}
