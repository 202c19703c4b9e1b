namespace Game.Content;

/// <summary>A ring beside the hero for the breath that is left, and a bar for the air under water. Each is seen while it changes.</summary>
static class BreathGauges
{
    public static void AddTo(Hud hud, playerComponentsManager hero)
    {
        var canvas = hud.Screen("Breath", SortOrders.Hud);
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
        disc.Color = color;
        disc.Radius = size / 2;
        disc.PointerTarget = false;
        return disc;
    }

    static void AddBar(oxygenSystem oxygen, Canvas canvas)
    {
        var panel = Gauge.Panel("Air", canvas.Transform);
        panel.RectTransform.Pin(new(0.5f, 0), new(0, Gauge.Distance), Gauge.Size);
        var place = Interface.Rectangle("Bar", panel.Transform).Pin(new(0, 0.5f), new(Theme.Margin + 70, 0), new(200, 14));
        var track = place.SceneObject.AddComponent<Image>();
        (track.Color, track.Radius) = (Theme.SurfacePressed, 7);
        var bar = Interface.Rectangle("Fill", place).Stretch().SceneObject.AddComponent<Image>();
        (bar.Fill, bar.Radius) = (ImageFill.Horizontal, 7);

        oxygen.oxygenSlider = bar;
        oxygen.oxygenAmountText = Gauge.Number(panel);
        oxygen.oxygenObject = panel.SceneObject;
        (oxygen.regularOxygenColor, oxygen.closeToEmptyOxygenColor) = (Color.Hex(0x5CC8E8), Theme.Danger);
        (oxygen.regularOxygenTextColor, oxygen.closeToEmptyOxygenTextColor) = (Theme.Ink, Theme.Danger);
        bar.Color = oxygen.regularOxygenColor;
        panel.SceneObject.SetActive(false);
    }
}
