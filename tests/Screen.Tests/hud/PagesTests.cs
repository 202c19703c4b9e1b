using Game.Content;

namespace Game.Tests;

public sealed class PagesTests : IDisposable
{
    readonly Host host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_game_that_has_begun_in_full_screen_gets_a_window_of_the_usual_size()
    {
        SceneList.Register();
        Screen.SetSize(1920, 1080, fullScreen: true);
        Scenes.Load(SceneList.Menu);
        host.Run(0.1f);
        SceneObject.FindComponents<Button>().Single(static button => button.Name == "Options").Submit();
        host.Run(0.1f);
        SceneObject.FindComponents<Toggle>().Single(static toggle => toggle.Name == "Full screen Control").Submit();
        Assert.Equal((1280, 720, false), (Screen.Width, Screen.Height, Screen.IsFullScreen));
    }

    [Fact]
    public void Who_goes_back_a_page_finds_the_focus_where_he_left_it_and_who_comes_anew_at_the_beginning()
    {
        var canvas = Interface.Canvas("Menu");
        var (menu, options) = (Page("Menu", "Play", "Options"), Page("Options Page", "Sound", "Done"));
        Turn(null, menu, "Play");
        UISystem.Selected = SceneObject.Find("Options");
        host.Run(0.04f);
        Turn(menu, options, "Sound");
        UISystem.Selected = SceneObject.Find("Done");
        host.Run(0.04f);
        Turn(options, menu, "Options");
        Turn(menu, options, "Sound");
        options.SetActive(false);
        host.Run(0.04f);
        Turn(null, menu, "Play");

        SceneObject Page(string name, params string[] buttons)
        {
            var page = Interface.Rectangle(name, canvas.Transform).Stretch().SceneObject;
            page.SetActive(false);
            page.AddComponent<HoldsFocus>();
            foreach (var button in buttons) Interface.Button(button, page.Transform, new(100, 50));
            return page;
        }

        void Turn(SceneObject from, SceneObject to, string focus)
        {
            if (from) from.SetActive(false);
            to.SetActive(true);
            host.Run(0.04f);
            Assert.Equal(focus, UISystem.Selected.Name);
        }
    }
}
