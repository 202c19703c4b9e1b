namespace Engine.Tests.Events;

public class EventListTests : IDisposable
{
    class Bell : Component
    {
        public EventList OnRing = new();
        public EventList<int> OnCount = new();
        public string Heard = "";
        public void Hear(string what) => Heard += what;

        public void BindCapturingItself() => OnRing.Bind(this, _ => Heard += "!");
    }

    readonly Host host = new();
    readonly Bell bell = new SceneObject("bell").AddComponent<Bell>();
    public void Dispose() => host.Dispose();

    [Fact]
    public void Calls_run_in_order_then_the_listeners_of_code()
    {
        Action listener = () => bell.Hear("c");
        bell.OnRing.Listen(listener);
        bell.OnRing.Bind(bell, static b => b.Hear("a")).Bind(bell, "b", static (b, what) => b.Hear(what));
        bell.OnCount.Bind(bell, static (b, number) => b.Hear(number.ToString()));
        Assert.Equal((2, 1), (bell.OnRing.BoundCount, bell.OnCount.BoundCount));

        bell.OnRing.Invoke();
        bell.OnRing.Unlisten(listener);
        bell.OnRing.Invoke();
        bell.OnCount.Invoke(7);
        bell.OnCount.Bind(bell, "x", static (b, own) => b.Hear(own));
        bell.OnCount.Invoke(8);
        Assert.Equal("abcab78x", bell.Heard);
        bell.OnCount.Bind<Bell>(null, static (b, number) => b.Hear("nobody"));
        bell.OnCount.Invoke(9);
        Assert.Equal("abcab78x9x", bell.Heard);
        new EventList().Invoke();
    }

    [Fact]
    public void A_call_that_captures_is_refused()
    {
        var other = bell;
        Assert.Throws<ArgumentException>(() => bell.OnRing.Bind(bell, _ => other.Hear("x")));
        Assert.Throws<ArgumentException>(() => bell.OnRing.Bind("x", other.Hear));
        Assert.Throws<ArgumentException>(() => bell.OnCount.Bind(bell, (_, _) => other.Hear("x")));
        Assert.Throws<ArgumentException>(bell.BindCapturingItself);
        Assert.Equal(0, bell.OnRing.BoundCount);
    }

    [Fact]
    public void A_call_may_destroy_or_rebind_its_caller()
    {
        var other = new SceneObject("other").AddComponent<Bell>();
        bell.OnRing.Bind(other, static o => SceneObject.DestroyNow(o.SceneObject));
        bell.OnRing.Bind(other, static o => o.Hear("never"));
        bell.OnRing.Bind(bell, static b =>
        {
            b.Hear("a");
            b.OnRing.Bind(b, static late => late.Hear("b"));
        });
        bell.OnRing.Invoke();
        Assert.Equal(("a", ""), (bell.Heard, other.Heard));

        bell.OnRing.Clear();
        bell.OnRing.Bind(bell, static b =>
        {
            b.OnRing.Clear();
            b.OnRing.Bind(b, static again => again.Hear("c"));
        }).Bind(bell, static b => b.Hear("gone"));
        bell.OnRing.Invoke();
        bell.OnRing.Invoke();
        Assert.Equal("ac", bell.Heard);
    }
}
