namespace Game.Content;

/// <summary>Energy at the top left, a ring to aim with, and the current power: at the bottom right, and as a glow in the palm.</summary>
sealed class PowerDisplay : Component
{
    public otherPowers Powers;
    public Text Title;
    public ParticleSystem Glow;

    otherPowers.Powers shown;

    protected override void OnLateFrame()
    {
        if (!Powers || Powers.currentPower is not Power power) return;
        var isPaidFor = Powers.getCurrentEnergyAmount() >= power.amountPowerNeeded;
        Glow.SceneObject.SetActive(isPaidFor && Powers.settings.cursor.ActiveSelf);
        Powers.shootsettings.selectedPowerHud.Color = isPaidFor ? power.Color : Theme.Ink.WithAlpha(0.25f);
        if (power == shown) return;

        shown = power;
        Title.Content = power.Name;
        (Glow.StartColor, Glow.EndColor) = (Color.Lerp(power.Color, Color.White, 0.3f), power.Color.WithAlpha(0));
    }

    void OnMode(bool on) => Glow.SceneObject.SetActive(on);

    public static void AddTo(Hud hud, Character player)
    {
        var powers = player.Hub.mainOtherPowers;
        var gauge = Gauge.Add(hud, Gauge.Kind.Energy);
        powers.settings.powerBar = gauge.AddSlider();
        powers.settings.powerBarText = gauge.Number;
        LostShare.AddTo(powers.settings.powerBar);
        AddReticle(hud, powers);

        var display = AddCurrent(hud, powers);
        display.Glow = PowerEffects.Glow(powers.shootsettings.shootZone.SceneObject);
        display.Glow.SceneObject.SetActive(false);
        ModesFeature.OnMode(player, ModesFeature.Powers, display, static (display, on) => display.OnMode(on));
    }

    static PowerDisplay AddCurrent(Hud hud, otherPowers powers)
    {
        var piece = hud.Piece(Hud.Region.BottomRight, "Current Power", new(320, 76), rank: 9);
        piece.Plate(Theme.Panel.WithAlpha(0.72f), Theme.Radius);
        TouchControls.TappedBy(piece, powers.playerInput, "Powers/Power Wheel");
        powers.shootsettings.selectedPowerHud = Interface.Rectangle("Icon", piece).Pin(new(1, 0.5f), new(-Theme.Gap, 0), new(58)).Picture();
        Interface.Text("[Power Wheel]", piece, default, Theme.Small).RectTransform.Stretch(left: Theme.Gap, bottom: 4, right: 70, top: 40);

        var display = piece.SceneObject.AddComponent<PowerDisplay>();
        display.Powers = powers;
        display.Title = Interface.Text("", piece, default, 24);
        display.Title.RectTransform.Stretch(left: Theme.Gap, bottom: 32, right: 70, top: 4);
        display.Title.Bold = true;
        display.Title.Wrap = false;
        powers.powersInfoPanel = piece.SceneObject;
        piece.SceneObject.SetActive(false);
        return display;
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
        settings.customReticleImage = Interface.Rectangle("Own Reticle", root, new(90)).Picture();
        settings.cursor = root.SceneObject;
        settings.regularReticle = ring.SceneObject;
        settings.customReticle = settings.customReticleImage.SceneObject;
        settings.cursor.SetActive(false);

        var taken = powers.shootsettings.selectedPowerIcon = Interface.Rectangle("Taken Power", root, new(72)).Picture();
        taken.RectTransform.AnchoredPosition = new(0, 100);
    }
}
