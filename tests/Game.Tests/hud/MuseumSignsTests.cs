using Game.Content;

namespace Game.Tests;

public sealed class MuseumSignsTests : IDisposable
{
    readonly Host host = new(1);

    public MuseumSignsTests()
    {
        SceneList.Register();
        Scenes.Load("Museum");
        host.Run(0.3f);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Titles_of_desks_stay_on_their_paper()
    {
        const float room = 0.52f;
        var titles = SceneObject.FindComponents<WorldText>().Where(static text => text.Transform.Parent.Name.StartsWith("Info ")).ToArray();
        Assert.NotEmpty(titles);
        Assert.All(titles, static title => Assert.InRange(-2 * title.DrawList.Glyphs[0].Pen.X, 0.1f, room));
    }
}
