using Game.Content;
using Game.Museum;

namespace Game.Tests;

public sealed class HackingTests : IDisposable
{
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_guard_is_called_once_until_he_is_beaten()
    {
        var call = new SceneObject("Call").AddComponent<GuardCall>();
        call.Entrance = call.Transform;
        foreach (var guards in new[] { 1, 1, 2 })
        {
            if (guards == 2) SceneObject.FindComponent<health>().killByButton();
            call.Ring();
            host.Run(0.1f);
            Assert.Equal(guards, SceneObject.FindComponents<health>().Count());
        }
    }

    [Fact]
    public void The_screen_shows_the_arrows_that_it_asks_for()
    {
        var terminal = HackPanel.AddTerminal(new SceneObject("Device").Transform);
        host.Frame(0.02f);
        terminal.activeHack();
        Assert.Equal(4, terminal.order.Count);
        Assert.Equal(terminal.order.Select(asked => terminal.icons[asked]), terminal.hackHud.GetComponentsInChildren<Image>()
            .Where(static picture => picture.Name == "Arrow").Select(static picture => picture.Sprite));
    }
}
