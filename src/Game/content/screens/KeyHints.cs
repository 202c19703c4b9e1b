using Game.Input;

namespace Game.Screens;

/// <summary>Tells the keys when the game starts, and gets out of the way.</summary>
sealed class KeyHints : Component
{
    public CanvasGroup Group;
    public float Shown = 9, Fade = 1.2f;

    static readonly (string Does, string Control)[] hints =
    [
        ("Jump, twice for more", "Jump"), ("Sprint", "Run"), ("Dash", "Dash"), ("Crouch", "Crouch"), ("Punch", "Attack"),
        ("Jetpack", "Jetpack"), ("Glider", "Paraglider"), ("Fly", "Fly"), ("First person", "Change View"),
    ];

    public static void Show(playerInputManager player)
    {
        var canvas = Interface.Canvas("Key Hints", 10);
        var screen = canvas.SceneObject.AddComponent<KeyHints>();
        screen.Group = canvas.SceneObject.AddComponent<CanvasGroup>();
        screen.Group.BlocksPointer = false;

        var height = (hints.Length + 2) * 38 + Theme.Margin * 2;
        var panel = Interface.Panel("Panel", canvas.Transform, default);
        panel.RectTransform.Pin(new(0, 0.5f), new(Theme.Margin * 1.5f, 0), new(430, height));
        var list = Interface.Rectangle("List", panel.Transform).Stretch(Theme.Margin, Theme.Margin, Theme.Margin, Theme.Margin);
        var layout = list.SceneObject.AddComponent<ListLayout>();
        (layout.Spacing, layout.FitContent) = (0, false);
        Row(list, "Move", "W A S D");
        Row(list, "Look around", "Mouse");
        foreach (var (does, control) in hints) Row(list, does, KeyOf(control));
    }

    static string KeyOf(string control)
    {
        var (group, place) = Controls.PlaceOf(control);
        return Controls.Groups[group].Controls[place].Key switch
        {
            Key.Mouse0 => "Left button",
            Key.LeftShift => "Shift",
            var key => key.ToString(),
        };
    }

    static void Row(RectTransform list, string does, string key)
    {
        var row = Interface.Rectangle(does, list, new(0, 38));
        var text = Interface.Text(does, row, default, Theme.Small);
        text.RectTransform.Stretch();
        text.Color = Theme.QuietInk;
        var name = Interface.Text(key, row, default, Theme.Small, TextAnchor.MiddleRight);
        name.RectTransform.Stretch();
        name.Bold = true;
    }

    protected override void OnFrame()
    {
        Group.Opacity = Maths.Clamp01((Shown + Fade - Time.Now) / Fade);
        if (Group.Opacity == 0) SceneObject.Destroy(SceneObject);
    }
}
