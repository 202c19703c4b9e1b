using Game.City;

namespace Game.Content;

/// <summary>The scanner, its screen, and what there is to scan at the Lab.</summary>
static class Visor
{
    static readonly Color cyan = Color.Hex(0x5CE1E8);

    public static void AddTo(Character player)
    {
        var scanner = player.View.scannerManager = player.Add<scannerSystem>();
        scanner.mainPlayerCamera = player.View;
        scanner.playerControllerManager = player.Controller;
        scanner.mainCameraTransform = player.View.mainCameraTransform;
        scanner.layer = Masks.Ground | 1 << GameLayers.Scanner;
        scanner.scannerSystemEnabled = scanner.useWeakSpotScanner = scanner.scanDistanceAffectedByZoom = true;
        scanner.scanDistance = 30;
        scanner.scanDistanceExtraWithZoom = 30;
        scanner.scanSpeed = 1;
        scanner.scaneIconMovementSpeed = 3000;
        scanner.eventOnScannerDisabled.Bind(scanner, static scanner => scanner.returnToView());

        var ability = player.Ability("Scanner", Glyphs.Lens, "Puts the visor on or off. Hold it on a thing to read it.")
            .OnPress(scanner, static scanner => scanner.inputHoldScanner());
        ability.useEventOnPressUp = ability.deactivateAbilityWhenChangeToAnother = true;
        ability.eventOnPressUp.Bind(scanner, static scanner =>
        {
            // a fall may have broken the press off
            if (scanner.holdScannerInputActive) scanner.inputReleaseScanner();
        });
        ability.eventToDeactivateAbility.Bind(scanner, static scanner => scanner.disableScanner());
    }

    public static void AddScreen(Character player, Hud hud)
    {
        var scanner = player.Get<scannerSystem>();
        var screen = Interface.Rectangle("Visor", hud.Screen("Visor Screen", SortOrders.Markers).Transform).Stretch();
        screen.Plate(cyan.WithAlpha(0.12f)).PointerTarget = false;
        Widgets.Disc("Middle", screen, 8, cyan);
        scanner.scannerHUD = screen.SceneObject;

        var icon = scanner.scanIconRect = Interface.Rectangle("Scan Icon", screen);
        Widgets.Disc("Ring", icon, 130, cyan, border: 4);
        scanner.scanIcon = icon.SceneObject;
        scanner.iconAnimation = icon.SceneObject.AddComponent<ClipPlayer>();
        scanner.iconAnimation.Clips.Add(new AnimationClip(scanner.scannerAnimationName, 0.25f).Grow("Ring", (0, Vector3.One),
            (0.25f, new(3))));
        icon.SceneObject.SetActive(false);

        // on the right lie the touch buttons
        var card = Interface.Panel("Card", screen, default).RectTransform.Pin(new(0, 0.5f), new(Theme.Margin, 25), new(500, 250));
        scanner.scanStatus = Row(card, 0, 36, Theme.Small);
        scanner.objectName = Row(card, 60, 44, 30);
        scanner.objectInfo = Row(card, 104, 90, Theme.Small);
        scanner.scanStatus.Color = cyan;
        scanner.objectName.Bold = true;
        scanner.slider = Widgets.Bar("Progress", card, cyan);
        scanner.slider.RectTransform.Pin(new(0, 1), new(Theme.Margin, -52), new(452, 10));
        AddWeakSpots(scanner, screen, card);
        screen.SceneObject.SetActive(false);
    }

    static Text Row(RectTransform card, float top, float height, int size)
    {
        var text = Interface.Text("", card, default, size, TextAnchor.UpperLeft);
        text.RectTransform.Pin(new(0, 1), new(Theme.Margin, -Theme.Gap - top), new(452, height));
        return text;
    }

    static void AddWeakSpots(scannerSystem scanner, RectTransform screen, RectTransform card)
    {
        var parent = Interface.Rectangle("Weak Spots", screen).Stretch();
        var strip = Interface.Rectangle("Health", parent).Pin(new(0, 0.5f), card.AnchoredPosition, card.Size);
        scanner.objectScannedHealthNameText = Row(strip, 200, 30, 24);
        scanner.objectScannedHealthAmountText = Row(strip, 200, 30, 24);
        scanner.objectScannedHealthAmountText.Anchor = TextAnchor.UpperRight;

        var label = Interface.Text("", parent, new(90, 24), Theme.Small, TextAnchor.MiddleCentre);
        label.Color = Theme.Accent;
        label.Shadow = true;
        label.SceneObject.AddComponent<weakSpotInfo>().elementInfo =
            new() { healthElementGameObject = label.SceneObject, healthSpot = label, healthElementRectTransform = label.RectTransform };
        scanner.healthInfoParent = parent;
        scanner.healthElement = label.SceneObject;
        label.SceneObject.SetActive(false);
    }

    /// <summary>A skin that only the scanner's ray meets, so that the hero's own body is not in its way.</summary>
    public static void MakeScannable(Character enemy)
    {
        var skin = AddSkin<CapsuleCollider>(enemy.Body, enemy.Name, "The numbers show where a hit counts most.", height: 1);
        skin.Radius = 0.4f;
        skin.Height = 1.9f;
    }

    /// <summary>It lies outside the hull, which would stop the ray.</summary>
    public static void MakeScannable(SceneObject vehicle, Vector3 bulk) =>
        AddSkin<BoxCollider>(vehicle, vehicle.Name, "Get in, or steer it from afar.", bulk.Y / 2).Size = bulk + new Vector3(0.2f);

    static T AddSkin<T>(SceneObject thing, string name, string info, float height) where T : Collider, new()
    {
        var element = Marks.Put("Scan Skin", thing.Transform, Vector3.Up * height).SceneObject.AddComponent<scanElementInfo>();
        element.SceneObject.Layer = GameLayers.Scanner;
        element.scannedObject = thing;
        element.dataObject = new() { name = name, info = info };
        var skin = element.SceneObject.AddComponent<T>();
        skin.IsTrigger = true;
        skin.Notices = LayerMask.None;
        return skin;
    }

    public static void Furnish(Site lab, Vector3 foot)
    {
        lab.Box("Plinth", foot, new(0.9f, 1.1f, 0.9f), Theme.Surface);
        var sample = lab.Box("Meteorite", foot + Vector3.Up * 1.1f, new(0.6f), Color.Hex(0x7A4FD0), yaw: 30)
            .AddComponent<scanElementInfo>();
        sample.dataObject = new() { name = "Meteorite", info = "It fell into the harbour last spring, and is still warm." };
        sample.useEventFunction = true;
        sample.eventFunction.Bind(sample, static sample => sample.saveElement());
    }
}
