using System.Runtime.CompilerServices;
using Game.Content;

namespace Game.Tests;

public sealed class EndedSceneTests : IDisposable
{
    readonly Host host = new(1);

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_city_and_a_menu_that_have_ended_are_not_kept_in_memory()
    {
        SceneList.Register();
        WeakReference[] ended = [Play(SceneList.Menu), Play(SceneList.Gameplay), Play(SceneList.Menu)];
        Play(SceneList.Loading);
        GC.Collect();
        Assert.Equal([false, false, false], ended.Select(static scene => scene.IsAlive));
    }

    [MethodImpl(MethodImplOptions.NoInlining)] // or the test itself would still know the scene
    WeakReference Play(string scene)
    {
        Scenes.Load(scene);
        host.Run(1);
        return new(Scenes.Current);
    }
}
