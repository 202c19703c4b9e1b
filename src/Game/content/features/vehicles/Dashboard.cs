namespace Game.Content;

/// <summary>The van's switches, on a panel that shows while its driver has a free cursor to click them with.</summary>
static class Dashboard
{
    const float PixelsOfMouseAxis = 20;

    public static Vehicle AddTo(Vehicle van)
    {
        var drive = van.Body.GetComponent<carController>();
        var board = van.Root.AddComponent<vehicleInterface>();
        var canvas = Interface.Canvas("Dashboard", SortOrders.Hud, van.Root.Transform);
        canvas.SceneObject.SetActive(false);
        board.interfaceCanvas = canvas.SceneObject;
        board.HUDManager = van.Hub;
        var panel = Interface.Rectangle("Panel", canvas.Transform).Pin(Vector2.Zero, new(Theme.Margin), new(400, 0));
        panel.Plate(Theme.Panel.WithAlpha(0.8f), Theme.Radius);
        panel.Stack(spacing: 6, padding: 18);
        var sight = canvas.SceneObject.AddComponent<ShowsWithCursor>();
        sight.Hub = van.Hub;
        sight.Panel = panel.SceneObject;

        var top = drive.vehicleControllerSettings.maxForwardSpeed;
        Widgets.Paragraph("Speed limiter", panel, Theme.Small);
        var limiter = Interface.Slider("Speed Limiter", panel, new(0, 36));
        limiter.OnChange.Bind(board, limiter.SceneObject, static (board, control) => board.checkPressedUIElememt(control));
        var limit = board.addInterfaceElement();
        limit.uiElement = limiter.SceneObject;
        limit.range = new(0, top);
        limit.currentAmountValue = top;
        limit.eventSendValues = limit.containsAmount = limit.containsRange = true;
        limit.eventToCallAmount.Bind(drive, static (drive, speed) => drive.setMaxSpeed(MathF.Max(10, MathF.Round(speed))));

        var horn = Interface.Button("Horn", panel, new(0, 48));
        horn.OnClick.Bind(board, horn.SceneObject, static (board, control) => board.checkPressedUIElememt(control));
        var honk = board.addInterfaceElement();
        honk.uiElement = horn.SceneObject;
        honk.eventToCall.Bind(drive, static drive => drive.pressHorn());

        AddGrip(board, panel);
        van.Hub.canUnlockCursor = true;
        van.Seats.eventOnDriverGetOn.Bind(board, true, static (board, shown) => board.enableOrDisableInterface(shown));
        van.Seats.eventOnDriverGetOff.Bind(board, false, static (board, shown) => board.enableOrDisableInterface(shown));
        van.Controls.Press(van.Listed("Vehicle/Dashboard"), van.Hub, static hub => hub.inputUnLockCursor());
        return van;
    }

    sealed class ShowsWithCursor : Component
    {
        public vehicleHUDManager Hub;
        public SceneObject Panel;

        protected override void OnEnable() => OnFrame();

        protected override void OnFrame()
        {
            if (Hub) Panel.SetActive(Hub.cursorUnlocked);
        }
    }

    /// <summary>The panel is dragged by one button, and sent back by another.</summary>
    static void AddGrip(vehicleInterface board, RectTransform panel)
    {
        board.useInterfacePanelInfoList = true;
        board.interfacePanelInfoList.Add(new() { Name = panel.Name, uiRectTransform = panel, panelParent = panel.Parent });
        board.interfacePanelParent = Interface.Rectangle("Panel In Hand", panel.Parent);

        var grip = Interface.Button("Drag the panel", panel, new(0, 40)).SceneObject.AddComponent<PointerEvents>();
        grip.OnPress.Bind(board, panel, static (board, panel) =>
        {
            // it keeps up with the pointer in a window of any size
            board.movePanelSpeed = PixelsOfMouseAxis / board.interfaceCanvas.GetComponent<Canvas>().ScaleFactor;
            board.setMoveInterfacePanelPressed(panel);
        });
        grip.OnRelease.Bind(board, static board => board.putPanelDown());
        Interface.Button("Put it back", panel, new(0, 40)).OnClick
            .Bind(board, panel, static (board, panel) => board.resetInterfacePanelInfoPressed(panel));
    }
}
