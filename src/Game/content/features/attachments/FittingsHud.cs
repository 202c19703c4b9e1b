/*
 * Builds three pieces of the screen and hands each to the system that drives it: the laser's dot,
 * the panel of a mounted weapon and the flashlight's battery bar. The methods share nothing and
 * run once each as the screen is set up. They leave their pieces hidden, and none of them shows a
 * piece again. AddBattery needs the magazine's bar and the flashlight to exist already, since it
 * reads from both.
 */
namespace Game.Content;

/// <summary>What attachments add to the screen in play.</summary>
static class FittingsHud
{
    public static void AddLaserDot(Character player, Hud hud)
    {
        var (dot, red) = (player.Get<laserDotOnScreenSystem>(), Color.Hex(0xFF2A1E));
        var glow = Widgets.Disc("Laser Dot", hud.Canvas.Transform, 22, red.WithAlpha(0.3f));
        // The core is a child of the glow, so moving or hiding the glow takes both along; the
        // system is given the glow alone.
        Widgets.Disc("Core", glow.Transform, 11, red);
        dot.laserDotIcon = glow.SceneObject;
        dot.laserDotIconRectTransform = glow.RectTransform;
        dot.mainPlayerCamera = player.View;
        glow.SceneObject.SetActive(false);
    }

    /// <summary>Beside the gun's panel: above it are the touch buttons.</summary>
    public static void AddMountedWeapon(playerWeaponsManager manager)
    {
        var tab = Interface.Panel("Mounted Weapon", manager.weaponsHUD.Transform, default).RectTransform;
        tab.Pin(new(0, 0.5f), new(-118, 0), new(110, 104));
        manager.currentAttachmentIcon = Interface.Rectangle("Icon", tab).Pin(new(0.5f, 1), new(0, 8), new(84)).Picture();
        var key = Interface.Text($"[{AttachmentsFeature.SecondFunction}]", tab, default, Theme.Small);
        key.RectTransform.Pin(Vector2.Zero, new(14, 6), new(56, 34));
        key.Wrap = false;
        manager.attachmentAmmoText = Widgets.Caption("", tab, Theme.Body, TextAnchor.MiddleRight);
        manager.attachmentAmmoText.RectTransform.Pin(Vector2.UnitX, new(-14, 6), new(40, 34));
        (manager.attachmentPanel = tab.SceneObject).SetActive(false);
    }

    /// <summary>In the place of the magazine's bar.</summary>
    public static void AddBattery(playerWeaponsManager manager)
    {
        var gun = manager.getIKWeaponSystem(FittedGuns.Flashlight.Name).weaponSystemManager;
        var (lamp, place) = (gun.GetComponent<flashlight>(), manager.ammoSlider.RectTransform);
        lamp.mainSlider = Widgets.Bar("Battery", place.Parent, Theme.Good);
        // Pivot, position and size are copied from the magazine's bar under the same parent, so
        // the battery lies exactly over it.
        lamp.mainSlider.RectTransform.Pin(place.Pivot, place.AnchoredPosition, place.Size);
        lamp.useFlashlightIndicatorPanel = true;
        lamp.flahslightIndicatorPanel = lamp.mainSlider.SceneObject;
        lamp.flahslightIndicatorPanel.SetActive(false);
        // Without this the flashlight would show its magazine's bar in the very place that the
        // battery now takes.
        gun.weaponSettings.showWeaponAmmoSliderInHUD = false;
    }
}
