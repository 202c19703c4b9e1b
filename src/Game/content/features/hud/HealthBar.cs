namespace Game.Content;

/// <summary>The hero's health at the lower edge, in sight while he is hurt or heals.</summary>
static class HealthBar
{
    public static void AddTo(Hud hud, health life)
    {
        var canvas = hud.Screen("Health", SortOrders.Hud);
        var shown = Place("Shown", Gauge.Distance);
        var hidden = Place("Hidden", -400);

        var panel = Gauge.Panel("Health", hidden);
        var bar = Interface.Slider("Bar", panel.Transform, default);
        bar.RectTransform.Pin(new(1, 0.5f), new(-Theme.Margin, 0), new(230, 16));
        bar.ShowOnly = true;
        bar.FillColor = Theme.Good;

        life.healthSlider = bar;
        life.hideHealthSliderWhenNotDamageReceived = true;
        life.timeToHideHealthSliderAfterDamage = 6;
        life.mainHealthSliderParent = shown;
        life.hiddenHealthSliderParent = hidden;
        life.mainHealthSliderTransform = panel.RectTransform;

        // the bar is moved onto the middle of its place
        RectTransform Place(string name, float height)
        {
            var place = Interface.Rectangle(name, canvas.Transform, Gauge.Size);
            place.AnchorMin = place.AnchorMax = Vector2.Zero;
            place.AnchoredPosition = new Vector2(Gauge.Distance, height) + place.Size / 2;
            return place;
        }
    }
}
