namespace Game.Content;

/// <summary>Every element of the interface in each of its states, side by side, to judge the look at a glance.</summary>
public static class InterfaceSheet
{
    public const string Name = "Interface Sheet";

    public static void Build()
    {
        new SceneObject("Camera").AddComponent<Camera>().Transform.Position = new(0, 2, 0);
        var canvas = Interface.Canvas("Sheet");
        var left = Column(canvas, 0, "Controls");
        Interface.Button("Play", left, new(0, Theme.RowHeight));
        Interface.Button("Continue", left, new(0, Theme.RowHeight), true);
        Interface.Button("Not now", left, new(0, Theme.RowHeight)).Interactable = false;
        var focused = Interface.Button("Has the focus", left, new(0, Theme.RowHeight));
        Interface.Slider("Volume", left, new(0, 40)).Value = 0.6f;
        Interface.Slider("Volume, off", left, new(0, 40)).Interactable = false;
        var health = Interface.Slider("Health", left, new(0, 18));
        health.ShowOnly = true;
        health.FillColor = Theme.Good;
        health.Value = 0.75f;
        Interface.Toggle("Music", left, new(0, 40)).IsOn = true;
        Interface.Toggle("Subtitles", left, new(0, 40));
        Interface.InputField("Name", left, new(0, Theme.RowHeight)).Hint = "Your name";
        Interface.InputField("City", left, new(0, Theme.RowHeight)).Text = "Harbour Town";
        Interface.Dropdown("Language", left, new(0, Theme.RowHeight), "English", "Deutsch", "Suomi").Value = 1;

        var middle = Column(canvas, 1, "Text and pictures");
        Interface.Text("Title", middle, new(0, 84), Theme.Title).Bold = true;
        Interface.Text("Heading", middle, new(0, 52), Theme.Heading);
        Interface.Text("Body text wraps where the line ends, and knows <b>bold</b>, <i>slanted</i>, <color=#FFB02E>coloured</color> " +
            "and <size=36>large</size> words.", middle, new(0, 130));
        Interface.Text("Small print stays readable: 0123456789 äöüß", middle, new(0, 34), Theme.Small).Color = Theme.QuietInk;
        var gauges = Interface.Rectangle("Gauges", middle, new(0, 130));
        for (var i = 0; i < 4; i++)
        {
            var gauge = Interface.Rectangle("Gauge", gauges)
                .Pin(new(0, 0.5f), new(i * 136, 0), new(120, 120)).SceneObject.AddComponent<Image>();
            gauge.Fill = ImageFill.Circle;
            gauge.FillAmount = 0.25f * (i + 1) - 0.1f;
            gauge.Color = i == 0 ? Theme.Danger : Theme.Accent;
        }

        var windows = Interface.Rectangle("Windows", middle, new(0, 200));
        for (var i = 0; i < 2; i++)
        {
            var window = Interface.Rectangle("Window", windows).Pin(new(0, 0.5f), new(i * 240, 0), new(200, 200));
            window.SceneObject.AddComponent<Mask>().Round = i == 0;
            for (var street = -3; street < 4; street++)
            {
                var block = Interface.Rectangle("Street", window, new(300, 24));
                block.AnchoredPosition = new(street * 12, street * 36);
                block.LocalEulerAngles = new(0, 0, 20);
                block.SceneObject.AddComponent<Image>().Color = street == 0 ? Theme.Accent : Theme.QuietInk;
            }
        }

        var right = Column(canvas, 2, "Lists");
        var list = Interface.ScrollList("Missions", right, new(0, 420));
        for (var i = 1; i <= 12; i++) Interface.Button("Mission " + i, list.Content, new(0, Theme.RowHeight));
        var grid = Interface.Rectangle("Slots", right, new(0, 200));
        var cells = grid.SceneObject.AddComponent<GridLayout>();
        cells.CellSize = new(88);
        for (var i = 0; i < 10; i++) Interface.Panel("Slot", grid, new(88));
        var faded = Interface.Button("Fading away", right, new(0, Theme.RowHeight));
        faded.SceneObject.AddComponent<CanvasGroup>().Opacity = 0.45f;

        UISystem.Selected = focused.SceneObject;
    }

    static RectTransform Column(Canvas canvas, int place, string title)
    {
        var panel = Interface.Panel(title, canvas.Transform, default);
        (panel.RectTransform.AnchorMin, panel.RectTransform.AnchorMax) = (new(place / 3f, 0), new((place + 1) / 3f, 1));
        panel.RectTransform.SizeDelta = new(-Theme.Margin * 1.5f);
        var list = Interface.Rectangle("List", panel.Transform).Stretch(Theme.Margin, Theme.Margin, Theme.Margin, Theme.Margin);
        list.SceneObject.AddComponent<ListLayout>().FitContent = false;
        Interface.Text(title, list, new(0, 60), Theme.Heading).Color = Theme.Accent;
        return list;
    }
}
