namespace Game.Content;

/// <summary>The picture through the scope, and the patterns of the attachment menu.</summary>
static class ArsenalScreens
{
    static readonly Vector2 Row = new(250, 44);

    /// <summary>Three screens high and wide, so that it covers any window.</summary>
    static readonly Texture scope = Widgets.Shape(768, 768, static at => (at.Length() - 0.31f) * 120);

    public static void AddScope(Character player, Hud hud)
    {
        var (manager, sight) = (player.Hub.mainPlayerWeaponsManager, player.Add<simpleSniperSightSystem>());
        manager.mainSimpleSniperSightSystem = sight;
        (sight.mainPlayerCamera, sight.mainPlayerController, sight.weaponsCamera) = (player.View, player.Controller, manager.weaponsCamera);

        var states = player.View.playerCameraStates;
        states.Add(new(states.Find(static state => state.Name == "First Person")) { Name = sight.sniperCameraFirstPersonStateName });
        states.Add(new(states[0])
        {
            Name = sight.sniperCameraThirdPersonStateName,
            pivotPositionOffset = new(0, 1.65f, 0), camPositionOffset = new(0.5f, 0.1f, -0.3f),
        });

        var panel = Interface.Rectangle("Scope", hud.Canvas.Transform).Pin(Widgets.Middle, default, new(Theme.Resolution.Y * 3));
        panel.SetAsFirstSibling();
        var mask = panel.SceneObject.AddComponent<RawImage>();
        (mask.Texture, mask.Color, mask.PointerTarget) = (scope, Color.Black, false);
        foreach (var size in new Vector2[] { new(Theme.Resolution.Y, 2), new(2, Theme.Resolution.Y) })
            Interface.Rectangle("Hair", panel).Pin(Widgets.Middle, default, size).Plate(Color.Black);
        (sight.sniperSightPanelGameObject = panel.SceneObject).SetActive(false);
    }

    public static void AddEditor(Character player, Hud hud)
    {
        var (patterns, manager) = (player.Hub.mainWeaponsAttachmentUIManager, player.Hub.mainPlayerWeaponsManager);
        var root = Interface.Rectangle("Attachment Menus", hud.Canvas.Transform).Stretch();
        patterns.weaponsCamera = manager.weaponsCamera;
        patterns.weaponAttachmentsMenu = Interface.Rectangle("Menu Pattern", root).Stretch().SceneObject;
        patterns.attachmentSlotGameObject = Slot(root).SceneObject;

        var panel = Interface.Rectangle("Place Pattern", root).Pin(Widgets.Middle, default, Row);
        var icon = (patterns.attachmentInfoGameObject = panel.SceneObject).AddComponent<attachmentIconInfo>();
        icon.attachmentContent = panel;
        panel.Stack(spacing: 4);
        icon.attachmentNameText = Widgets.Caption("", panel, Theme.Body);
        icon.attachmentNumberText = Widgets.Caption("", icon.attachmentNameText.Transform, Theme.Body, TextAnchor.MiddleLeft);
        icon.attachmentNumberText.RectTransform.Stretch();
        icon.attachmentNumberText.Color = Theme.Accent;
        icon.notAttachmentButton = Slot(panel);
        for (var i = 0; i < root.ChildCount; i++) root.GetChild(i).SceneObject.SetActive(false);
    }

    static attachmentSlotInfo Slot(Transform parent)
    {
        var button = Interface.Button("NONE", parent, Row);
        var slot = button.SceneObject.AddComponent<attachmentSlotInfo>();
        (slot.slotButton, slot.attachmentNameText) = (button, button.GetComponentInChildren<Text>());
        slot.attachmentNameText.FontSize = Theme.Small;
        slot.attachmentSelectedIcon =
            Interface.Rectangle("Chosen", button.Transform).Stretch().Plate(Theme.Accent, Theme.Radius, border: 3).SceneObject;
        button.OnClick.Bind(button, static button => button.Transform.Root.GetComponentInChildren<playerWeaponsManager>()
            .checkPressedAttachmentButton(button));
        return slot;
    }
}
