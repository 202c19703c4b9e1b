namespace Game.Content;

/// <summary>How much the jetpack has left; seen while it is worn.</summary>
static class FuelGauge
{
    public static void AddTo(Hud hud, jetpackSystem jetpack)
    {
        var gauge = Gauge.Add(hud, Gauge.Kind.Fuel);
        jetpack.jetpackSlider = gauge.AddSlider();
        jetpack.fuelAmountText = gauge.Number;
        jetpack.jetpackHUDInfo = gauge.Row;
        gauge.Row.SetActive(false);
    }
}
