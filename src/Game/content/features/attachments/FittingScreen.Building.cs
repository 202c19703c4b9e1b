namespace Game.Content;

// The screen, and the patterns from which the guns copy their panels.
sealed partial class FittingScreen
{
    const float Padding = 10, Head = 46, BarHeight = 104, LineLength = 10;

    static readonly Vector2 Tile = new(148, 116), Top = new(0.5f, 1), Bottom = new(0.5f, 0), UpperLeft = new(0, 1);
    static readonly Color plate = Theme.Panel.WithAlpha(1);
    /// <summary>Darkens the city towards the edges, so that the gun stands out.</summary>
    static readonly Texture shade =
        Widgets.Shape(64, 64, static at => 0.85f * Maths.Ease(Maths.InverseLerp(0.45f, 1.25f, at.Length())));

    public static FittingScreen AddTo(Character player, Hud hud)
    {
        var (root, hub) = (GameMenu.Screen(hud, "Attachments"), player.Hub);
        var screen = root.SceneObject.AddComponent<FittingScreen>();
        screen.Hub = hub;
        screen.Focus = root.GetComponent<HoldsFocus>();
        var light = screen.WorkLight = new Placement(0, 0.3f, 0).Mark("Work Light", player.View.mainCamera.Transform)
            .SceneObject.AddComponent<Light>();
        light.Intensity = 1.4f;
        light.Range = 2;
        light.Shadows = false;
        light.Enabled = false;
        var backdrop = root.Plate(plate);
        backdrop.Sprite = shade;
        backdrop.PointerTarget = true;

        AddPatterns(hub, Interface.Rectangle("Menus", root).Stretch());
        screen.AddFrame(root);

        var entry = GameMenu.Register(player, MenuName, screen, static screen => screen.Close());
        entry.canUsePreviousNextMenuButtons = false;
        entry.useEventOnOpenClose = true;
        entry.eventOnOpen.Bind(screen, static screen => screen.Show(true));
        entry.eventOnClose.Bind(screen, static screen => screen.Show(false));
        return screen;
    }

    void AddFrame(RectTransform root)
    {
        const float margin = Theme.Margin * 1.5f;
        Title = Widgets.Caption("", root, Theme.Heading, TextAnchor.MiddleLeft);
        Title.RectTransform.Pin(UpperLeft, new(margin, -20), new(600, 52));
        Interface.Rectangle("Rule", root).Pin(UpperLeft, new(margin, -78), new(72, 4)).Plate(Theme.Accent, 2);

        var done = Interface.Button("Done", root, default, primary: true);
        done.RectTransform.Pin(Vector2.One, new(-margin, -Theme.Margin), new(220, 64));
        done.OnClick.Bind(this, static screen => screen.Close());

        var note = Widgets.Caption("Nothing for this gun yet. Attachments lie at the Range.", root, Theme.Body);
        note.RectTransform.Pin(Bottom, new(0, BarHeight), new(1200, 40));
        NothingYet = note.SceneObject;
    }

    static void AddPatterns(playerComponentsManager hub, RectTransform menus)
    {
        var (shared, manager) = (hub.mainWeaponsAttachmentUIManager, hub.mainPlayerWeaponsManager);
        var hidden = Interface.Rectangle("Patterns", menus);
        hidden.SceneObject.SetActive(false);
        shared.attachmentInfoGameObject = PlacePanel(hidden, manager);
        shared.attachmentSlotGameObject = Choice(hidden, manager).slotButton.SceneObject;
        shared.weaponAttachmentsMenu = Interface.Rectangle("Menu Pattern", menus).Stretch().SceneObject;
        shared.weaponAttachmentsMenu.SetActive(false);
        shared.weaponsCamera = manager.weaponsCamera;

        var hover = Interface.Rectangle("Hover Text", menus, new(520, 0));
        hover.Pivot = Top;
        hover.Plate(plate, Theme.Radius);
        hover.Plate(Theme.Accent, Theme.Radius, Theme.Line);
        hover.Stack(spacing: 0, padding: 12);
        shared.attachmentHoverInfoPanelGameObject = hover;
        shared.attachmentHoverInfoText = Widgets.Paragraph("", hover, Theme.Small);
        shared.attachmentHoverInfoText.Anchor = TextAnchor.UpperCentre;
        hover.SceneObject.SetActive(false);

        foreach (var gun in manager.weaponsList)
            if (gun.mainWeaponAttachmentSystem) gun.mainWeaponAttachmentSystem.assignWeaponAttachmentUI();
    }

    static SceneObject PlacePanel(Transform parent, playerWeaponsManager manager)
    {
        var root = Interface.Rectangle("Place Pattern", parent);
        var icon = root.SceneObject.AddComponent<attachmentIconInfo>().attachmentIconManager;
        icon.iconRectTransform = root;
        icon.attachmentLineTransform = Interface.Rectangle("Line", root, new(3, LineLength)).Plate(Theme.Accent).RectTransform;
        icon.attachmentLineTransform.Pivot = Top;
        icon.attachmentPointTransform = Widgets.Disc("Point", root, 26, Theme.Accent, border: 3).RectTransform;
        Widgets.Disc("Core", icon.attachmentPointTransform, 9, Theme.Accent);

        var panel = Interface.Panel("Panel", root, new(Tile.X, Head + Tile.Y + Padding));
        panel.Color = plate;
        var grid = panel.SceneObject.AddComponent<GridLayout>();
        grid.CellSize = Tile;
        grid.Spacing = Padding;
        grid.Padding = Padding;
        grid.Top = Head;
        icon.attachmentContent = panel.Transform;
        icon.notAttachmentButton = Choice(panel.Transform, manager);

        var head = Interface.Rectangle("Head", root).Pin(Widgets.Middle, default, panel.RectTransform.Size);
        var fit = panel.SceneObject.AddComponent<FitsItsTiles>();
        fit.Head = head;
        var key = Interface.Rectangle("Key", head).Pin(UpperLeft, new(Padding, -8), new(30)).Plate(Theme.Surface, 6);
        icon.attachmentNumberText = Interface.Text("", key.Transform, new(30), Theme.Small, TextAnchor.MiddleCentre);
        icon.attachmentNumberText.Color = Theme.Accent;
        icon.attachmentNumberText.Bold = true;
        icon.attachmentNameText = Widgets.Caption("", head, 22, TextAnchor.MiddleLeft);
        icon.attachmentNameText.RectTransform.Pin(UpperLeft, new(Padding + 42, -8), new(260, 30));
        return root.SceneObject;
    }

    static attachmentSlot Choice(Transform parent, playerWeaponsManager manager)
    {
        var button = Interface.Button("NONE", parent, Tile);
        var slot = button.SceneObject.AddComponent<attachmentSlotInfo>().attachmentSlotManager;
        slot.slotButton = button;
        slot.attachmentNameText = button.GetComponentInChildren<Text>();
        slot.attachmentNameText.RectTransform.Pin(Bottom, new(0, 6), new(Tile.X, 26));
        slot.attachmentNameText.FontSize = 16;
        slot.attachmentNameText.Wrap = false;

        var chosen = Interface.Rectangle("Chosen", button.Transform).Stretch();
        chosen.Plate(Theme.Accent.WithAlpha(0.3f), Theme.Radius);
        Widgets.Disc("Lamp", chosen, 14, Theme.Accent).RectTransform.Pin(Vector2.One, new(-8), new(14));
        chosen.SetAsFirstSibling();
        slot.attachmentSelectedIcon = chosen.SceneObject;
        slot.attachmentHoverInfoPanelPosition = Interface.Rectangle("Hover Place", button.Transform).Pin(Bottom, new(0, -18), Vector2.One);

        var tile = button.SceneObject.AddComponent<ChoiceTile>();
        tile.Manager = manager;
        tile.Slot = button.GetComponent<attachmentSlotInfo>();
        tile.Picture = Interface.Rectangle("Picture", button.Transform).Pin(Top, new(0, -4), new(84)).Plate(Theme.QuietInk.WithAlpha(0.6f));
        tile.Picture.Sprite = ChoiceTile.Nothing;
        button.OnClick.Bind(tile, static tile => tile.Manager.checkPressedAttachmentButton(tile.Slot.attachmentSlotManager.slotButton));
        return slot;
    }

    /// <summary>Shows the attachment whose name it has been given.</summary>
    sealed class ChoiceTile : Component
    {
        public static readonly Texture Nothing = Glyphs.Draw(Glyphs.Ring(0, 0, 0.45f), Glyphs.Line(-0.3f, -0.3f, 0.3f, 0.3f));

        public playerWeaponsManager Manager;
        public attachmentSlotInfo Slot;
        public Image Picture;

        protected override void OnStart()
        {
            var label = Slot ? Slot.attachmentSlotManager.attachmentNameText.Content : null;
            if (Array.Find(Attachments.All, each => each.Name.Equals(label, StringComparison.OrdinalIgnoreCase)) is { } shown)
            {
                Picture.Sprite = shown.Icon;
                Picture.Color = Color.White;
            }
        }
    }

    /// <summary>A panel is as wide as the choices that are owned.</summary>
    sealed class FitsItsTiles : Component
    {
        public RectTransform Head;

        protected override void OnEnable()
        {
            if (!Head) return;
            var own = (RectTransform)Transform;
            Head.Size = own.Size = own.Size with { X = Padding + GetComponentsInChildren<Button>().Length * (Tile.X + Padding) };
        }
    }
}
