namespace Game.Content;

/// <summary>How much the jetpack has left; seen while it is worn.</summary>
static class FuelGauge
{
    public static void AddTo(Hud hud, jetpackSystem jetpack)
    {
        var canvas = hud.Screen("Fuel", SortOrders.Hud);
        var panel = Gauge.Panel("Fuel", canvas.Transform);
        panel.RectTransform.Pin(new(0.5f, 0), new(0, Gauge.Distance), Gauge.Size);
        var bar = Interface.Slider("Bar", panel.Transform, default);
        bar.RectTransform.Pin(new(0, 0.5f), new(Theme.Margin + 70, 0), new(200, 14));
        bar.ShowOnly = true;

        jetpack.jetpackSlider = bar;
        jetpack.fuelAmountText = Gauge.Number(panel);
        jetpack.jetpackHUDInfo = panel.SceneObject;
        panel.SceneObject.SetActive(false);
    }
}
