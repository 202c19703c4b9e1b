/*
 * Builds the three pause menu pages for the controls and handles what their buttons do. Build
 * gives the menu and this component the same editControlPosition, then adds the pages and binds
 * their buttons and their open and close events. Two things are shared: Menus.useTouchControls,
 * which decides what the first page offers, and the layout, which OnStart loads, BeginMoving opens
 * for editing and EndMoving closes again.
 */
namespace Game.Content;

/// <summary>The pages on which a player changes keys, goes over to touch controls, and moves the touch buttons.</summary>
sealed class ControlsPages : Component
{
    /// <summary>
    /// Pages are opened by these names. PauseScreen leads to "Controls" with a literal of its own,
    /// so the two must change together.
    /// </summary>
    const string Overview = "Controls", Keys = "Keys", TouchButtons = "Touch Buttons";

    public menuPause Menus;
    public editControlPosition Layout;
    public Canvas TouchCanvas;
    public SceneObject MoveButton;
    public Text SwitchLabel;

    /// <summary>The stored places are pixels, which mean something only once the canvas has been shown and knows its size.</summary>
    protected override void OnStart()
    {
        var shown = TouchCanvas.SceneObject.ActiveSelf;
        TouchCanvas.SceneObject.SetActive(true);
        Layout.getTouchButtonsComponents();
        Layout.Load();
        TouchCanvas.SceneObject.SetActive(shown);
    }

    void ShowChoices()
    {
        // The label names the mode that a click leads to, not the one in use.
        SwitchLabel.Content = Menus.useTouchControls ? "Use keys and mouse" : "Use touch controls";
        MoveButton.SetActive(Menus.useTouchControls);
    }

    void SwitchControls()
    {
        Menus.switchControls();
        // Read after the switch, so that the new mode is stored and not the one just left.
        Preferences.PlaysByTouch = Menus.useTouchControls;
    }

    // ---- moving the touch buttons

    void BeginMoving()
    {
        // One below the pause pages and one above their backdrop, which lies at Pause - 2: the
        // buttons show over the blur but under the box.
        TouchCanvas.SortOrder = SortOrders.Pause - 1;
        Layout.activateEdit();
    }

    /// <summary>Whatever was not kept goes back.</summary>
    void EndMoving()
    {
        Layout.disableEdit();
        TouchCanvas.SortOrder = SortOrders.TouchControls;
    }

    void KeepPlaces()
    {
        // Comes before the change of page, because leaving runs EndMoving, and by then the places
        // must have been kept.
        Layout.activateEdit();
        Menus.openPauseMenuByName(Overview);
    }

    /// <summary>From their corners, as they were made: the window may have had another size at the start.</summary>
    void ResetPlaces()
    {
        // A button finds its entry in the table by name, so both must use the same one. This only
        // moves the buttons: "Done" still has to keep the new places.
        foreach (var button in Layout.buttons)
            button.AnchoredPosition = Controls.Table.TouchButtons.Find(made => made.Name == button.Name).FromCorner;
    }

    // ---- building them

    public static void Build(Character player, PauseScreen screen, Transform canvas)
    {
        var pages = screen.SceneObject.AddComponent<ControlsPages>();
        pages.Menus = screen.Menus;
        pages.Layout = screen.Menus.editControlPositionManager = screen.SceneObject.AddComponent<editControlPosition>();
        pages.TouchCanvas = player.Input.touchPanel.GetComponent<Canvas>();
        // The fields above must be set by now, since the buttons are bound to the Menus of this
        // moment.
        pages.AddOverview(screen.AddPage(canvas, Overview));
        pages.AddKeys(screen.AddPage(canvas, Keys), player.Input);
        pages.AddTouchButtons(screen.AddPage(canvas, TouchButtons));
    }

    void AddOverview(menuPause.submenuInfo page)
    {
        var list = PauseScreen.AddStrip(page, "Controls");
        PauseScreen.LeadsTo(PauseScreen.AddButton(list, "Change keys"), Menus, Keys);
        var change = PauseScreen.AddButton(list, "Use touch controls");
        change.OnClick.Bind(this, static pages => pages.SwitchControls());
        // Relies on the label being the first child of the button.
        SwitchLabel = change.Transform.GetChild(0).GetComponent<Text>();
        var move = PauseScreen.AddButton(list, "Move touch buttons");
        PauseScreen.LeadsTo(move, Menus, TouchButtons);
        MoveButton = move.SceneObject;
        PauseScreen.LeadsTo(PauseScreen.AddButton(list, "Done", primary: true), Menus, Menus.mainPauseMenuName);
        page.eventOnOpen.Bind(this, static pages => pages.ShowChoices());
    }

    void AddKeys(menuPause.submenuInfo page, playerInputManager input)
    {
        var keys = KeysMenu.AddTo(input, page.menuGameObject.Transform);
        // a page is shown only after this event, and a gamepad needs a row that is there
        page.eventOnOpen.Bind(page.menuGameObject, static shown => shown.SetActive(true))
            .Bind(keys, static keys => KeysMenu.Open(keys));
        page.eventOnClose.Bind(keys, static keys => KeysMenu.Close(keys));
        PauseScreen.LeadsTo(keys.Transform.FindChild("Done").GetComponent<Button>(), Menus, Overview);
    }

    void AddTouchButtons(menuPause.submenuInfo page)
    {
        var box = Interface.Panel("Box", page.menuGameObject.Transform, default).RectTransform.Pin(new(0.5f, 0.5f),
            new(-120, 120), new(520, 0));
        box.Stack(Theme.Gap, Theme.Margin);
        Widgets.Paragraph("Drag the buttons where you want them.", box, Theme.Body);
        PauseScreen.AddButton(box, "Done", primary: true).OnClick.Bind(this, static pages => pages.KeepPlaces());
        PauseScreen.AddButton(box, "Defaults").OnClick.Bind(this, static pages => pages.ResetPlaces());
        // Only leaves the page: EndMoving, bound to the close event below, does the undoing.
        PauseScreen.LeadsTo(PauseScreen.AddButton(box, "Cancel"), Menus, Overview);
        page.eventOnOpen.Bind(this, static pages => pages.BeginMoving());
        page.eventOnClose.Bind(this, static pages => pages.EndMoving());
    }
}
