/*
 * Builds the laser dot, the strip for a mounted weapon and the strip for the flashlight's battery.
 * Each method makes its widgets, hands them to the component that drives them, and leaves them
 * hidden until they are switched on from elsewhere. Both strips come from AddStrip and share one
 * size, region and rank.
 */
namespace Game.Content;

/// <summary>What attachments add to the screen in play.</summary>
static class FittingsHud
{
    /// <summary>As wide as the gun's panel, on which they stand.</summary>
    static readonly Vector2 Strip = new(380, 56), Left = new(0, 0.5f), Right = new(1, 0.5f);

    public static void AddLaserDot(Character player, Hud hud)
    {
        // The player must already have the laser dot component, since its fields are filled here.
        var (dot, red) = (player.Get<laserDotOnScreenSystem>(), Color.Hex(0xFF2A1E));
        var glow = Widgets.Disc("Laser Dot", hud.Canvas.Transform, 22, red.WithAlpha(0.3f));
        // The core is a child of the glow, so hiding the glow hides both.
        Widgets.Disc("Core", glow.Transform, 11, red);
        (dot.laserDotIcon, dot.laserDotIconRectTransform, dot.mainPlayerCamera) = (glow.SceneObject, glow.RectTransform, player.View);
        glow.SceneObject.SetActive(false);
    }

    public static void AddMountedWeapon(playerWeaponsManager manager, Hud hud)
    {
        var strip = AddStrip(hud, "Mounted Weapon");
        // The manager gets the strip itself, so switching that one object shows or hides icon, key
        // and ammunition together.
        manager.attachmentPanel = strip.SceneObject;
        var icon = manager.currentAttachmentIcon = Interface.Rectangle("Icon", strip).Pin(Left, new(16, 0), new(84))
            .SceneObject.AddComponent<RawImage>();
        // The picture must not catch the pointer.
        icon.PointerTarget = false;
        var key = Interface.Text($"[{FittingsFeature.SecondFunction}]", strip, default, Theme.Small);
        // 116 is the icon's offset of 16, its width of 84 and another 16.
        key.RectTransform.Pin(Left, new(116, 0), new(170, 40));
        manager.attachmentAmmoText = Widgets.Caption("", strip, Theme.Body, TextAnchor.MiddleRight);
        manager.attachmentAmmoText.RectTransform.Pin(Right, new(-Theme.Margin, 0), new(80, 40));
    }

    /// <summary>It stands for the bar of the magazine.</summary>
    public static void AddBattery(playerWeaponsManager manager, Hud hud)
    {
        // The flashlight gun must already be among the manager's weapons, because the lamp is
        // looked up on it by the gun's name.
        var gun = manager.getIKWeaponSystem(FittedGuns.Flashlight.Name).weaponSystemManager;
        var (lamp, strip) = (gun.GetComponent<flashlight>(), AddStrip(hud, "Battery"));
        Interface.Text("Battery", strip, default, Theme.Small).RectTransform.Pin(Left, new(Theme.Margin, 0), new(110, 40));
        lamp.mainSlider = Widgets.Bar("Charge", strip, Theme.Good);
        lamp.mainSlider.RectTransform.Pin(Right, new(-Theme.Margin, 0), new(220, 16));
        (lamp.useFlashlightIndicatorPanel, lamp.flahslightIndicatorPanel) = (true, strip.SceneObject);
        // The gun's own ammunition slider is turned off, or it would show beside the charge.
        gun.weaponSettings.showWeaponAmmoSliderInHUD = false;
    }

    static RectTransform AddStrip(Hud hud, string name)
    {
        var strip = hud.Piece(Hud.Region.BottomRight, name, Strip, rank: 9);
        Interface.Panel("Panel", strip, Strip).RectTransform.Stretch();
        // Hidden only after the panel is in place; callers may still add children to an inactive
        // strip.
        strip.SceneObject.SetActive(false);
        return strip;
    }
}
