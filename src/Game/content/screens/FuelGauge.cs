namespace Game.Screens;

/// <summary>How much the jetpack has left; seen while it is worn.</summary>
static class FuelGauge
{
    public static void AddTo(jetpackSystem jetpack)
    {
        var canvas = Interface.Canvas("Fuel", 5);
        var panel = Interface.Panel("Panel", canvas.Transform, default);
        panel.RectTransform.Pin(new(0.5f, 0), new(0, Theme.Margin * 2), new(360, 64));

        var name = Interface.Text("Fuel", panel.Transform, default, Theme.Small, TextAnchor.MiddleLeft);
        name.RectTransform.Pin(new(0, 0.5f), new(Theme.Margin, 0), new(70, 40));
        name.Color = Theme.QuietInk;

        var bar = Interface.Rectangle("Bar", panel.Transform).Pin(new(0, 0.5f), new(Theme.Margin + 70, 0), new(180, 14));
        jetpack.jetpackSlider = bar.SceneObject.AddComponent<Slider>();
        jetpack.jetpackSlider.ShowOnly = true;

        jetpack.fuelAmountText = Interface.Text("", panel.Transform, default, Theme.Small, TextAnchor.MiddleRight);
        jetpack.fuelAmountText.RectTransform.Pin(new(1, 0.5f), new(-Theme.Margin, 0), new(60, 40));
        jetpack.fuelAmountText.Bold = true;

        jetpack.jetpackHUDInfo = panel.SceneObject;
        panel.SceneObject.SetActive(false);
    }
}
