namespace Game.Content;

/// <summary>Energy at the top left, the power in the hand at the bottom right, and a ring to aim with.</summary>
static class PowerDisplay
{
    public static void AddTo(Hud hud, otherPowers powers)
    {
        var gauge = Gauge.Add(hud, Gauge.Kind.Energy);
        (powers.settings.powerBar, powers.settings.powerBarText) = (gauge.AddSlider(), gauge.Number);
        LostShare.AddTo(powers.settings.powerBar);
        AddReticle(hud, powers);
    }

    static void AddReticle(Hud hud, otherPowers powers)
    {
        var settings = powers.settings;
        var root = powers.cursorRectTransform = Interface.Rectangle("Power Reticle", hud.Canvas.Transform, new(64));
        var ring = Interface.Rectangle("Ring", root);
        // with dark rims, to be seen against the sky too
        Widgets.Disc("Rim", ring, 37, Color.Black.WithAlpha(0.45f), border: 6);
        Widgets.Disc("Ring", ring, 34, Theme.Ink, border: 3);
        Widgets.Disc("Rim", root, 8, Color.Black.WithAlpha(0.45f));
        Widgets.Disc("Dot", root, 5, Theme.Ink);
        settings.customReticleImage = Picture(Interface.Rectangle("Own Reticle", root, new(90)));
        (settings.cursor, settings.regularReticle) = (root.SceneObject, ring.SceneObject);
        settings.customReticle = settings.customReticleImage.SceneObject;
        settings.cursor.SetActive(false);
    }

    static RawImage Picture(RectTransform place)
    {
        var picture = place.SceneObject.AddComponent<RawImage>();
        picture.PointerTarget = false;
        return picture;
    }
}
