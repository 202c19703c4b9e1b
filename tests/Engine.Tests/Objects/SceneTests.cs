/*
 * Checks how scenes are loaded, replaced and torn down, by driving a Host frame by frame and
 * reading what Diary components have noted. Scenes and Diary keep static state that outlives a
 * test, so the constructor empties the notes and registers both scenes again before each test. A
 * load asked for outside a frame acts at once, one asked for inside a frame waits for its end, and
 * a background load needs frames to get through.
 */
using System.Runtime.CompilerServices;

namespace Engine.Tests.Objects;

public class SceneTests : IDisposable
{
    readonly Host host = new();

    public SceneTests()
    {
        Diary.Lines.Clear();
        Scenes.Register("Menu", () => Diary.On("menu"));
        Scenes.Register("Gameplay", () => Diary.On("game"));
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Loading_inside_a_frame_lets_the_frame_end_first()
    {
        Scenes.Load("Menu");
        // Told gives only what was noted since it was last asked, so the second check below starts
        // at menu.start.
        Assert.Equal("menu.create menu.enable", Diary.Told());
        var menu = SceneObject.FindComponent<Diary>();
        menu.Doing = "frame";
        menu.Deed = _ => Scenes.Load("Gameplay");

        host.Frame(0);
        Assert.Equal("menu.start menu.frame menu.late menu.disable menu.destroy game.create game.enable", Diary.Told());
        Assert.Equal(("Gameplay", Scenes.IndexOf("Gameplay")), (Scenes.Current.Name, Scenes.Current.BuildIndex));
        // A destroyed component counts as false, although the reference itself is not null.
        Assert.False(menu);
    }

    [Fact]
    public void A_collider_that_somebody_still_holds_does_not_keep_its_neighbours_in_memory()
    {
        var (held, neighbour) = ColliderAndNeighbour();
        Scenes.Load("Menu");
        host.Frame(0.02f);
        GC.Collect();
        Assert.False(neighbour.IsAlive);
        // Without this use after the collection, the runtime could drop the collider early and the
        // test would prove nothing.
        GC.KeepAlive(held);
    }

    [MethodImpl(MethodImplOptions.NoInlining)] // or the test itself would still know the neighbour
    static (Collider, WeakReference) ColliderAndNeighbour()
    {
        var neighbour = Diary.On("wall");
        return (neighbour.SceneObject.AddComponent<BoxCollider>(), new(neighbour));
    }

    [Fact]
    public void Loading_in_the_background_waits_at_nine_tenths_until_it_is_let_in()
    {
        Scenes.Load("Menu");
        var load = Scenes.LoadInBackground("Gameplay");
        load.AllowActivation = false;
        host.Run(1);
        Assert.Equal((0.9f, false, "Menu"), (load.Progress, load.IsDone, Scenes.Current.Name));

        load.AllowActivation = true;
        host.Frame(0.01f);
        Assert.Equal((1f, true, "Gameplay"), (load.Progress, load.IsDone, Scenes.Current.Name));
    }

    [Fact]
    public void A_kept_object_lives_on_with_its_routine_and_its_children()
    {
        Scenes.Load("Menu");
        var music = Diary.On("music");
        var child = Diary.On("child", music.Transform);
        var steps = 0;
        // The routine runs to its first yield before the frames below, so two frames make exactly
        // two steps.
        music.StartRoutine(Count());
        // Only the child is asked to stay, yet its parent must stay too, because the whole tree is
        // kept.
        child.SceneObject.KeepAcrossScenes();
        Scenes.Load("Gameplay");
        Diary.Told();
        host.Frame(0.01f);
        host.Frame(0.01f);

        Assert.True(music && child);
        Assert.Equal(2, steps);
        Assert.True(SceneObject.Find("child"));
        Assert.Equal(["game", "music", "child"], SceneObject.FindComponents<Diary>().Select(d => d.Name));

        IEnumerator Count()
        {
            while (true)
            {
                yield return null;
                steps++;
            }
        }
    }

    [Fact]
    public void A_scene_may_send_the_player_on_while_it_is_being_made()
    {
        Scenes.Register("Splash", () => Diary.On("splash", doing: "create", deed: _ => Scenes.Load("Menu")));
        Scenes.Load("Splash");
        host.Frame(0);
        host.Frame(0);
        Assert.Equal("Menu", Scenes.Current.Name);
        Assert.Single(SceneObject.FindComponents<Diary>(true));
    }

    [Fact]
    public void What_a_destroy_hook_leaves_behind_does_not_haunt_the_next_scene()
    {
        // Starts as true, so the last check passes only if the destroy hook really ran and saw its
        // scene as no longer loaded.
        var loaded = true;
        Scenes.Load("Menu");
        Diary.On("ghost", doing: "destroy", deed: _ =>
        {
            loaded = Scenes.Current.IsLoaded;
            Diary.On("echo");
        });
        Scenes.Load("Gameplay");
        Diary.Told();
        host.Frame(0);
        Assert.Equal("game.start game.frame game.late", Diary.Told());
        Assert.False(loaded);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(99)]
    public void A_scene_that_is_not_there_is_a_clear_error(int index)
    {
        Assert.Throws<ArgumentOutOfRangeException>(() => Scenes.Load(index));
        Assert.Throws<ArgumentException>(() => Scenes.Load("Nowhere"));
        // Asking for the name of a missing index gives an empty string, where loading it throws.
        Assert.Equal("", Scenes.NameOf(index));
    }
}
