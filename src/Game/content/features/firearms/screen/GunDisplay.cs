namespace Game.Content;

/// <summary>Bottom right: the gun in the hand, what is in its magazine, and what is left besides.</summary>
static class GunDisplay
{
    static readonly Vector2 Size = new(380, 104), UpperLeft = new(0, 1), UpperRight = new(1, 1), Middle = new(0.5f);

    public static void AddTo(Hud hud, playerWeaponsManager manager)
    {
        var room = hud.Piece(Hud.Region.BottomRight, "Gun", Size, rank: 10);
        Interface.Panel("Panel", room, Size).RectTransform.Stretch();
        manager.weaponsHUD = room.SceneObject;
        AddSingle(Interface.Rectangle("One Gun", room).Stretch(), manager);
        AddPair(Interface.Rectangle("Two Guns", room).Stretch(), manager);
        AddMessage(hud, manager);
        room.SceneObject.SetActive(false);

        foreach (var gun in manager.weaponsList)
        {
            var settings = gun.weaponSystemManager.weaponSettings;
            settings.useCanvasHUD = settings.showWeaponNameInHUD = settings.showWeaponIconInHUD = true;
            settings.showWeaponAmmoSliderInHUD = settings.showWeaponAmmoTextInHUD = settings.weaponUsesAmmo;
            settings.weaponIConHUD = settings.weaponIcon = GunIcon.Of(settings);
        }
    }

    static void AddSingle(RectTransform panel, playerWeaponsManager manager)
    {
        manager.singleWeaponHUD = panel.SceneObject;
        manager.currentWeaponIcon = GunIcon.Show(panel, UpperLeft, new(16, -10), width: 150);
        manager.currentWeaponNameText = Label(panel, "Gun Name", UpperRight, new(-Theme.Margin, -6), Theme.Small, TextAnchor.MiddleRight);
        manager.currentWeaponNameText.Color = Theme.QuietInk;
        manager.currentWeaponAmmoText =
            Label(panel, "Gun Ammo", UpperRight, new(-Theme.Margin, -38), Theme.Heading, TextAnchor.MiddleRight);

        var bar = manager.ammoSlider = Interface.Slider("Magazine", panel, default);
        bar.ShowOnly = true;
        ((RectTransform)bar.Transform).Pin(new(0.5f, 0), new(0, 10), new(Size.X - 2 * Theme.Margin, 10));
    }

    static void AddPair(RectTransform panel, playerWeaponsManager manager)
    {
        manager.dualWeaponHUD = panel.SceneObject;
        manager.currentLeftWeaponAmmoText = Hand("Left", x: -92);
        manager.currentRightWeaponAmmoText = Hand("Right", x: 92);

        Text Hand(string name, float x)
        {
            var title = Label(panel, name + " Gun", Middle, new(x, 24), Theme.Small, TextAnchor.MiddleCentre);
            title.Content = name;
            title.Color = Theme.QuietInk;
            return Label(panel, name + " Gun Ammo", Middle, new(x, -12), Theme.Heading, TextAnchor.MiddleCentre);
        }
    }

    static void AddMessage(Hud hud, playerWeaponsManager manager)
    {
        var size = new Vector2(560, Theme.RowHeight);
        var room = hud.Piece(Hud.Region.BottomCentre, "Gun Message", size, rank: -12);
        var panel = Interface.Panel("Panel", room, size).RectTransform.Stretch();
        Interface.Text("", panel, size, Theme.Body, TextAnchor.MiddleCentre).RectTransform.Stretch();
        room.SceneObject.SetActive(false);

        manager.weaponsMessageWindow = room.SceneObject;
        manager.weaponMessageDuration = 2;
        manager.cantDropCurrentWeaponMessage = "cannot be dropped";
        manager.cantPickWeaponMessage = "is in the way";
        manager.cantPickAttachmentMessage = "fits no gun in your hand";
    }

    static Text Label(Transform parent, string name, Vector2 corner, Vector2 offset, int fontSize, TextAnchor anchor)
    {
        var label = Interface.Text("", parent, default, fontSize, anchor);
        label.RectTransform.Pin(corner, offset, new(180, 40));
        label.Name = name;
        label.Bold = fontSize > Theme.Small;
        label.Wrap = false;
        label.PointerTarget = false;
        return label;
    }
}
