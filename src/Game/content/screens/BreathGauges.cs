namespace Game.Screens;

/// <summary>A ring beside the hero for the breath that is left, and a bar for the air under water. Each is seen while it changes.</summary>
static class BreathGauges
{
    public static void AddTo(playerComponentsManager hero)
    {
        var canvas = Interface.Canvas("Breath", 5);
        AddRing(hero.mainStaminaSystem, canvas);
        AddBar(hero.mainOxygenSystem, canvas);
    }

    static void AddRing(staminaSystem stamina, Canvas canvas)
    {
        var ring = Disc(canvas.Transform, 54, Theme.Panel);
        ring.RectTransform.Pin(new(0.5f, 0.5f), new(130, 60), new(54, 54));
        var gauge = Disc(ring.Transform, 46, Theme.Accent);
        gauge.Fill = ImageFill.Circle;
        Disc(ring.Transform, 28, Theme.Panel with { A = 1 });

        stamina.UIElementsAssigned = true;
        (stamina.circleStaminaSlider, stamina.staminaPanel) = (gauge, ring.SceneObject);
        (stamina.regularStaminaColor, stamina.closeToEmptyStaminaColor) = (Theme.Accent, Theme.Danger);
        stamina.staminaCanvasGroup = ring.SceneObject.AddComponent<CanvasGroup>();
        (stamina.useFade, stamina.fadeSpeed) = (true, 0.4f);
    }

    static Image Disc(Transform parent, float size, Color color)
    {
        var disc = Interface.Rectangle("Disc", parent).Pin(new(0.5f, 0.5f), default, new(size, size)).SceneObject.AddComponent<Image>();
        (disc.Color, disc.Radius, disc.PointerTarget) = (color, size / 2, false);
        return disc;
    }

    static void AddBar(oxygenSystem oxygen, Canvas canvas)
    {
        var panel = Interface.Panel("Air", canvas.Transform, default);
        panel.RectTransform.Pin(new(0.5f, 0), new(0, Theme.Margin * 2), new(360, 64));
        var name = Interface.Text("Air", panel.Transform, default, Theme.Small);
        name.RectTransform.Pin(new(0, 0.5f), new(Theme.Margin, 0), new(70, 40));
        name.Color = Theme.QuietInk;

        var place = Interface.Rectangle("Bar", panel.Transform).Pin(new(0, 0.5f), new(Theme.Margin + 50, 0), new(200, 14));
        var track = place.SceneObject.AddComponent<Image>();
        (track.Color, track.Radius) = (Theme.SurfacePressed, 7);
        var bar = Interface.Rectangle("Fill", place).Stretch().SceneObject.AddComponent<Image>();
        (bar.Fill, bar.Radius) = (ImageFill.Horizontal, 7);

        var amount = Interface.Text("", panel.Transform, default, Theme.Small, TextAnchor.MiddleRight);
        amount.RectTransform.Pin(new(1, 0.5f), new(-Theme.Margin, 0), new(60, 40));
        amount.Bold = true;

        (oxygen.oxygenSlider, oxygen.oxygenAmountText, oxygen.oxygenObject) = (bar, amount, panel.SceneObject);
        (oxygen.regularOxygenColor, oxygen.closeToEmptyOxygenColor) = (Color.Hex(0x5CC8E8), Theme.Danger);
        (oxygen.regularOxygenTextColor, oxygen.closeToEmptyOxygenTextColor) = (Theme.Ink, Theme.Danger);
        bar.Color = oxygen.regularOxygenColor;
        panel.SceneObject.SetActive(false);
    }
}
