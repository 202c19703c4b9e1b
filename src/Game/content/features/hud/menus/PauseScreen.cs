namespace Game.Content;

/// <summary>
/// The pause menu with its pages, and the screen after a defeat. The game around the city may put its own calls in place of
/// what the buttons and a death do; <see cref="menuPause.eventOnPauseGame"/> and its twin tell it of every pause.
/// </summary>
public sealed class PauseScreen : Component
{
    const float StripWidth = 560, ButtonHeight = 66;
    const string Pair = "Pair";

    public menuPause Menus;
    public ragdollActivator Hero;
    public RectTransform Buttons;

    /// <summary>None: the pause ends, the scene is loaded again, the home scene is loaded, the program ends, the hero may get up.</summary>
    public Action OnResume, OnRestart, OnHome, OnQuit, OnDeath;
    /// <summary>Whoever starts again loses more than this attempt: he is asked first.</summary>
    public bool AsksBeforeRestart;

    public static PauseScreen Of(playerComponentsManager player) => player.mainPauseManager.GetComponent<PauseScreen>();

    /// <summary>One more button below "Resume". The pause ends before the call.</summary>
    public static Button AddButton<T>(Character player, string label, T part, Action<T> call) where T : Component
    {
        var screen = Of(player.Hub);
        var button = screen.AddHalfButton(label);
        button.OnClick.Bind(screen, static screen => screen.Resume()).Bind(part, call);
        return button;
    }

    /// <summary>A row in which no button is left makes no gap.</summary>
    public static void Show(Button button, bool state)
    {
        button.SceneObject.SetActive(state);
        var row = button.Transform.Parent;
        row.SceneObject.SetActive(Enumerable.Range(0, row.ChildCount).Any(i => row.GetChild(i).SceneObject.ActiveSelf));
    }

    /// <summary>One more button below "Resume" that leads to a page.</summary>
    internal void AddPageButton(string page)
    {
        LeadsTo(AddHalfButton(page), Menus, page);
    }

    /// <summary>Two stand side by side, or the list would be higher than the screen.</summary>
    Button AddHalfButton(string label)
    {
        var options = Buttons.FindChild("Options");
        var row = Buttons.GetChild(options.SiblingIndex - 1);
        if (row.Name != Pair || row.ChildCount == 2)
        {
            row = Interface.Rectangle(Pair, Buttons, new(0, ButtonHeight));
            row.SiblingIndex = options.SiblingIndex;
            var halves = row.SceneObject.AddComponent<ListLayout>();
            halves.Sideways = true;
            halves.FitContent = false;
        }
        return Interface.Button(label, row, new((StripWidth - 100 - Theme.Gap) / 2, ButtonHeight));
    }

    // ---- what the buttons do

    public void Resume()
    {
        if (OnResume != null) OnResume();
        if (Menus.gamePaused) Menus.pause();
    }

    public void Restart() => (OnRestart ?? Menus.restart)();
    public void Home() => (OnHome ?? Menus.confirmGoToHomeMenu)();
    void Quit() => (OnQuit ?? Menus.confirmExit)();
    void Die() => (OnDeath ?? Menus.death)();

    void GetUp()
    {
        Menus.getUp();
        Hero.checkLastCheckpoint();
    }

    protected override void OnStart()
    {
        Menus.setUseTouchControlsState(Menus.mainGameManager && Menus.mainGameManager.useTouchControls);
        hudParts.show(Menus.touchPanel, Menus.useTouchControls);
        Menus.sceneNumberForHomeMenu = Scenes.IndexOf(SceneList.Menu);
    }

    /// <summary>With touch controls no key or button is read; one who tries them at a desk must still get out.</summary>
    protected override void OnFrame()
    {
        if (Menus.playerInput.isUsingTouchControls() && (Devices.WentDown(Key.Escape) || Devices.WentDown(Key.JoystickButton7)))
            Menus.inputPauseGame();
    }

    // ---- building it

    internal static void AddTo(Character player, Hud hud)
    {
        var menus = player.Hub.mainPauseManager;
        var screen = menus.SceneObject.AddComponent<PauseScreen>();
        screen.Menus = menus;
        screen.Hero = player.Hub.mainRagdollActivator;
        menus.menuPauseEnabled = menus.closeOnlySubMenuIfOpenOnEscape = menus.useEventsOnPauseResume = true;
        menus.ignoreSelectUIOnGamepadOnUINavigation = true; // see HoldsFocus
        menus.touchPanel = player.Input.touchPanel;
        AddBackdrop(menus, hud.Screen("Backdrop", SortOrders.Pause - 2).Transform);

        var pages = hud.Screen("Pause", SortOrders.Pause).Transform;
        screen.AddFirstPage(screen.AddPage(pages, menus.mainPauseMenuName, isSubMenu: false));
        var options = OptionsPage.Build(menus.SceneObject, player.Hub.mainPlayerOptionsEditorSystem,
            screen.AddPage(pages, "Options").menuGameObject.Transform, hud, player.Input);
        LeadsTo(options.Done, menus, menus.mainPauseMenuName);
        ControlsPages.Build(player, screen, pages);
        screen.AddDeathPage(screen.AddPage(pages, menus.mainDeathMenuName, isSubMenu: false));
        screen.Hero.eventOnDeath.Bind(screen, static screen => screen.Die());
    }

    static void AddBackdrop(menuPause menus, Transform canvas)
    {
        var behind = Interface.Rectangle("Behind the Pause", canvas).Stretch();
        var blur = Interface.Rectangle("Blur", behind).Stretch().SceneObject.AddComponent<BlurPanel>();
        blur.Color = Theme.Panel.WithAlpha(0);
        blur.PointerTarget = false;
        blur.SceneObject.SetActive(false);
        menus.blurUIPanel = blur.SceneObject;
        menus.blurUIPanelImage = blur;
        menus.blurUIPanelParent = menus.pauseMenuParent = behind;
        menus.useBlurUIPanelOnPause = menus.useBlurUIPanelOnPlayerMenu = true;
        menus.blurUIPanelSpeed = 40;
        menus.blurUIPanelAlphaSpeed = 600;
        menus.blurUIPanelAlphaValue = 60;

        menus.blackBottomImage = Interface.Rectangle("Dark", canvas).Stretch().Plate(Color.Clear);
        menus.fadeScreenSpeed = 0.4f;
        menus.fadeScreenActive = false;
        menus.alpha = Color.Hex(0x070B14, 0);
    }

    /// <summary>The whole screen, known to the pause menu by that name.</summary>
    internal menuPause.submenuInfo AddPage(Transform canvas, string name, bool isSubMenu = true)
    {
        var page = Interface.Rectangle(name + " Page", canvas).Stretch().SceneObject;
        page.AddComponent<HoldsFocus>();
        page.SetActive(false);
        Menus.submeneInfoList.Add(new() { Name = name, menuGameObject = page, isSubMenu = isSubMenu, useEventOnClose = true });
        return Menus.submeneInfoList[^1];
    }

    internal static void LeadsTo(Button button, menuPause menus, string page) =>
        button.OnClick.Bind(menus, page, static (menus, page) => menus.openPauseMenuByName(page));

    /// <summary>A dark strip down the left side with a title. What is returned takes its buttons.</summary>
    internal static RectTransform AddStrip(menuPause.submenuInfo page, string title)
    {
        var strip = Interface.Rectangle("Strip", page.menuGameObject.Transform);
        strip.AnchorMin = Vector2.Zero;
        strip.AnchorMax = new(0, 1);
        strip.Pivot = new(0, 0.5f);
        strip.AnchoredPosition = new(100, 0);
        strip.SizeDelta = new(StripWidth, 0);
        strip.Plate(Theme.Panel).PointerTarget = true;

        var list = Interface.Rectangle("Buttons", strip, new(StripWidth - 100, 0));
        list.Stack(Theme.Gap);
        var heading = Interface.Text(title, list, new(0, 120), Theme.Title, TextAnchor.UpperLeft);
        heading.Bold = true;
        heading.Wrap = false;
        heading.Shrinks = true;
        Interface.Rectangle("Rule", heading.Transform).Pin(new(0, 0), new(4, 26), new(96, 6)).Plate(Theme.Accent, 3);
        return list;
    }

    internal static Button AddButton(RectTransform list, string label, bool primary = false) =>
        Interface.Button(label, list, new(0, ButtonHeight), primary);

    Button AddButton(string label, bool primary = false) => AddButton(Buttons, label, primary);

    void AddFirstPage(menuPause.submenuInfo page)
    {
        Buttons = AddStrip(page, "Paused");
        AddButton("Resume", primary: true).OnClick.Bind(this, static screen => screen.Resume());
        LeadsTo(AddButton("Options"), Menus, "Options");
        LeadsTo(AddButton("Controls"), Menus, "Controls");
        AddRestart(page, Buttons);
        AddButton("Home").OnClick.Bind(this, static screen => screen.Home());
        AddButton("Quit").OnClick.Bind(this, static screen => screen.Quit());

        KeyCards.AddAll("Controls Card", page.menuGameObject.Transform, Menus.playerControllerManager, Theme.Body,
            corner: new(1, 0.5f), offset: new(-140, 0));
    }

    void AddDeathPage(menuPause.submenuInfo page)
    {
        var list = AddStrip(page, "You are down");
        AddButton(list, "Get up", primary: true).OnClick.Bind(this, static screen => screen.GetUp());
        AddRestart(page, list);
        AddButton(list, "Home").OnClick.Bind(this, static screen => screen.Home());

        // bars and key hints would be seen on both sides of this narrow strip
        page.useEventOnOpen = true;
        page.eventOnOpen.Bind(Menus, page, static (menus, page) =>
            menus.holds.take(page, characterHold.hold.wholeHUD | characterHold.hold.marks));
        page.eventOnClose.Bind(Menus, page, static (menus, page) => menus.holds.giveBack(page));
    }

    void AddRestart(menuPause.submenuInfo page, RectTransform list)
    {
        var question = Cards.Question(page.menuGameObject, "Start again?", "Start again", this, static screen => screen.Restart(),
            "What you have done since the last save will be lost.", no: "Cancel");
        AddButton(list, "Restart").OnClick.Bind(this, question, static (screen, question) =>
        {
            if (screen.AsksBeforeRestart) question.SetActive(true);
            else screen.Restart();
        });
    }
}
