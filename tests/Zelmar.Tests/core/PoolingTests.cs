/*
 * Checks the object pool behind ZLM_PoolingSystem: copies of a template are lent, handed back and
 * lent again. Each test drives a Host kept for the life of the test object and disposed
 * afterwards. Spawn borrows copies of the shared shell template, and tests tell reuse from a new
 * copy by object identity or by the running number in the name.
 */
using System.Runtime.CompilerServices;

namespace Zelmar.Tests;

public class PoolingTests : IDisposable
{
    readonly Host host = new();
    readonly SceneObject shell = SceneObject.Template("Shell");
    public void Dispose() => host.Dispose();

    SceneObject Spawn(float x = 0) => ZLM_PoolingSystem.Spawn(shell, new(x, 0, 0), Quaternion.Identity);

    [Fact]
    public void What_came_back_is_lent_again()
    {
        var first = Spawn();
        var second = Spawn();
        Assert.Equal(("Shell (1)", "Shell (2)"), (first.Name, second.Name));
        ZLM_PoolingSystem.Despawn(first);
        Assert.False(first.ActiveSelf);
        var again = Spawn(3);
        Assert.Same(first, again);
        Assert.True(again.ActiveSelf);
        Assert.Equal(new(3, 0, 0), again.Transform.Position);
        Assert.NotSame(first, ZLM_PoolingSystem.Spawn(SceneObject.Template("Shell"), default, Quaternion.Identity));
        Assert.Null(ZLM_PoolingSystem.Spawn(null, default, Quaternion.Identity));
    }

    [Fact]
    public void What_came_back_twice_is_lent_once()
    {
        var thing = Spawn();
        ZLM_PoolingSystem.Despawn(thing);
        ZLM_PoolingSystem.Despawn(thing);
        // Had the second return queued the same copy again, both of these calls would hand out one
        // object.
        Assert.NotSame(Spawn(), Spawn());
    }

    [Fact]
    public void What_was_destroyed_while_it_waited_is_made_anew()
    {
        var thing = Spawn();
        ZLM_PoolingSystem.Despawn(thing);
        SceneObject.DestroyNow(thing);
        // The destroyed copy was number 1; skipping it means making a new one, and the count goes
        // on to 2.
        Assert.Equal("Shell (2)", Spawn().Name);
    }

    [Fact]
    public void A_pool_goes_with_the_scene_that_knew_its_template()
    {
        Scenes.Register("Next", static () => { });
        var template = LendFromTemplate();
        Scenes.Load("Next");
        host.Frame(0.02f);
        GC.Collect();
        Assert.False(template.IsAlive);
    }

    [MethodImpl(MethodImplOptions.NoInlining)] // or the test itself would still know it
    static WeakReference LendFromTemplate()
    {
        var template = SceneObject.Template("Spark");
        ZLM_PoolingSystem.Preload(template, 2);
        // Only a weak reference leaves this method, so the collection in the caller can succeed
        // only if the pool has let go as well.
        return new(template);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void What_no_pool_made_is_destroyed_even_in_a_pause(float timeScale)
    {
        Time.Scale = timeScale;
        var thing = new SceneObject("Crate");
        ZLM_PoolingSystem.Despawn(thing);
        host.Frame(0.02f);
        // A destroyed object converts to false, although the variable still holds the reference.
        Assert.False(thing);
    }

    [Theory]
    [InlineData(5, 5)]
    [InlineData(1, 2)]
    [InlineData(0, 2)]
    public void Preloading_fills_up(int wanted, int ready)
    {
        // Two copies already wait before the preload runs, so it tops up to the wanted amount: 5
        // makes three more, while 1 and 0 leave the two alone.
        var two = new[] { Spawn(), Spawn() };
        foreach (var thing in two) ZLM_PoolingSystem.Despawn(thing);
        var preload = new SceneObject("Preload").AddComponent<ZLM_SimplePoolPreloadSystem>();
        preload.poolObjectPreloadInfoList.Add(new() { prefabObject = shell, objectAmount = wanted });
        host.Frame(0.02f);
        Assert.Equal(ready, Scenes.Current.Roots.Count(root => root.Name.StartsWith("Shell")));
        // Takes out the waiting copies, so the next spawn must make one. With 5 ready that is
        // number 6.
        for (var i = 0; i < ready; i++) Spawn();
        Assert.Equal($"Shell ({ready + 1})", Spawn().Name);
    }
}
