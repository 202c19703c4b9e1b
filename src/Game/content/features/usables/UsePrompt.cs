namespace Game.Content;

/// <summary>The line above the quick slots that says what the use button would do, and the messages of devices above that.</summary>
public static class UsePrompt
{
    static readonly Vector2 Size = new(460, 68), Middle = new(0.5f), LeftEdge = new(0, 0.5f), RightEdge = new(1, 0.5f);

    public static void AddTo(Hud hud, usingDevicesSystem finder)
    {
        AddMessage(hud, finder);

        var room = hud.Piece(Hud.Region.BottomCentre, "Use Prompt", Size, rank: -10);
        var panel = Interface.Panel("Panel", room, Size).RectTransform.Pin(Middle, Vector2.Zero, Size);
        finder.iconButton = room.SceneObject;
        finder.iconButtonRectTransform = panel;
        finder.useFixedDeviceIconPosition = true;
        TouchControls.TappedBy(room, finder.playerInput, UsablesFeature.Use);
        room.SceneObject.SetActive(false);

        // in brackets it follows the device in the player's hands
        Label(panel, LeftEdge, new(8, 0), new(76, 48), Theme.Ink, TextAnchor.MiddleCentre).Content = $"[{finder.useDevicesActionName}]";
        finder.actionText = Label(panel, LeftEdge, new(92, 13), new(290, 32), Theme.Ink, TextAnchor.MiddleLeft);
        finder.objectNameText = Label(panel, LeftEdge, new(92, -16), new(290, 26), Theme.QuietInk, TextAnchor.MiddleLeft);
        finder.objectNameText.Bold = false;
        finder.defaultDeviceNameFontSize = Theme.Small;

        finder.currentDeviceAmountText = Label(panel, RightEdge, new(-18, 0), new(90, 40), Theme.Ink, TextAnchor.MiddleRight);
        finder.currentDeviceAmountTextPanel = finder.currentDeviceAmountText.SceneObject;

        finder.useIconButtonInfoList = true;
        finder.iconButtonInfoList = [new() { Name = "Default", holdInteractionSlider = HoldBar(panel) }];
    }

    static Text Label(Transform panel, Vector2 edge, Vector2 offset, Vector2 size, Color color, TextAnchor anchor)
    {
        var label = Interface.Text("", panel, size, Theme.Body, anchor);
        label.RectTransform.Pin(edge, offset, size);
        label.Color = color;
        label.Bold = true;
        label.Wrap = false;
        label.Shrinks = true;
        return label;
    }

    static Image HoldBar(Transform panel)
    {
        var bar = Interface.Rectangle("Hold", panel).Pin(new(0.5f, 0), new(0, 2), new(Size.X - 32, 4)).SceneObject.AddComponent<Image>();
        bar.Color = Theme.Accent;
        bar.Fill = ImageFill.Horizontal;
        bar.FillAmount = 0;
        bar.PointerTarget = false;
        return bar;
    }

    static void AddMessage(Hud hud, usingDevicesSystem finder)
    {
        var size = new Vector2(640, 84);
        var room = hud.Piece(Hud.Region.BottomCentre, "Device Message", size, rank: -11);
        var panel = Interface.Panel("Panel", room, size).RectTransform.Stretch();
        finder.interactionMessageText = Interface.Text("", panel, size, Theme.Body, TextAnchor.MiddleCentre);
        finder.interactionMessageText.RectTransform.Stretch(left: Theme.Gap, right: Theme.Gap);
        finder.interactionMessageGameObject = room.SceneObject;
        room.SceneObject.SetActive(false);
    }
}
