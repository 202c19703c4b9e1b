namespace Game.Content;

/// <summary>What the hero's gauges have in common: a panel with a name on its left side, and maybe a number on its right.</summary>
static class Gauge
{
    public static readonly Vector2 Size = new(380, 64);
    /// <summary>From the edges of the screen.</summary>
    public const float Distance = Theme.Margin * 1.5f;

    public static Image Panel(string name, Transform parent)
    {
        var panel = Interface.Panel("Panel", parent, Size);
        var label = Interface.Text(name, panel.Transform, default, Theme.Small);
        label.RectTransform.Pin(new(0, 0.5f), new(Theme.Margin, 0), new(90, 40));
        label.Color = Theme.QuietInk;
        return panel;
    }

    public static Text Number(Image panel)
    {
        var number = Interface.Text("", panel.Transform, default, Theme.Small, TextAnchor.MiddleRight);
        number.RectTransform.Pin(new(1, 0.5f), new(-Theme.Margin, 0), new(60, 40));
        number.Bold = true;
        return number;
    }
}
