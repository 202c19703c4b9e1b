using Pad = Zelmar.inputManager.joystickButtons;

namespace Game.Content;

/// <summary>Tells the keys or buttons of the device in use when the game starts, and gets out of the way.</summary>
sealed class KeyHints : Component
{
    const string name = "On Foot";

    public playerInputManager Player;
    public CanvasGroup Group;
    public float Shown = 9, Fade = 1.2f;

    static readonly (string Does, string Control)[] hints =
    [
        ("Jump, twice for more", "Movement/Jump"), ("Sprint", "Movement/Run"), ("Dash", "Movement/Dash"),
        ("Crouch", "Movement/Crouch"), ("Punch", "Close Combat/Attack"), ("Use", "World/Activate Device"),
    ];

    public static void AddTo(Hud hud, playerInputManager player)
    {
        var screen = hud.Screen("Key Hints", SortOrders.Hud).SceneObject.AddComponent<KeyHints>();
        screen.Player = player;
        screen.Group = screen.SceneObject.AddComponent<CanvasGroup>();
        screen.Group.BlocksPointer = false;
    }

    /// <summary>By now the player's own keys are loaded.</summary>
    protected override void OnStart()
    {
        var panel = Interface.Panel("Panel", Transform, default);
        panel.RectTransform.Pin(new(0, 0.5f), new(Theme.Margin * 1.5f, 0), new(430, (hints.Length + 2) * 38 + Theme.Margin * 2));
        var hint = new screenActionInfo
        {
            screenActionName = name,
            isMainGameScreenActionPanel = true,
            screenActionsGameObject = panel.SceneObject,
            mainScreenActionGameObject = List("Keys", panel, "W A S D", "Mouse", static action => NameOf(action.key)),
            screenActionsGamepadGameObject =
            List("Gamepad", panel, "Left stick", "Right stick", static action => NameOf(action.joystickButton)),
        };
        panel.SceneObject.SetActive(false);

        var panels = SceneObject.AddComponent<inputPanelUISystem>();
        panels.screenActionParent = panels.inputPanelGameObject = SceneObject;
        panels.screenActionInfoList.Add(hint);
        panels.searchPlayerInputPanelSystem(Player.mainPlayerInputPanelSystem);
        Player.enableSingleActionScreen(name);
    }

    SceneObject List(string device, Image panel, string move, string look, Func<inputManager.Axes, string> nameOf)
    {
        var list = Interface.Rectangle(device, panel.Transform).Stretch(Theme.Margin, Theme.Margin, Theme.Margin, Theme.Margin);
        var layout = list.SceneObject.AddComponent<ListLayout>();
        (layout.Spacing, layout.FitContent) = (0, false);
        Row(list, "Move", move);
        Row(list, "Look around", look);
        foreach (var (does, control) in hints) Row(list, does, nameOf(Controls.Find(Player.getInputManager(), control)));
        return list.SceneObject;
    }

    static string NameOf(Key key) => key switch
    {
        Key.Mouse0 => "Left button",
        Key.LeftShift => "Shift",
        _ => key.ToString(),
    };

    static string NameOf(Pad button) => button switch
    {
        Pad.LeftStickClick => "Press left stick",
        Pad.RightStickClick => "Press right stick",
        Pad.LeftDPadX => "D-pad left",
        Pad.RightDPadX => "D-pad right",
        Pad.TopDPadY => "D-pad up",
        Pad.BottomDPadY => "D-pad down",
        _ => button.ToString(),
    };

    static void Row(RectTransform list, string does, string key)
    {
        var row = Interface.Rectangle(does, list, new(0, 38));
        var text = Interface.Text(does, row, default, Theme.Small);
        text.RectTransform.Stretch();
        text.Color = Theme.QuietInk;
        var name = Interface.Text(key, row, default, Theme.Small, TextAnchor.MiddleRight);
        name.RectTransform.Stretch();
        name.Bold = true;
    }

    protected override void OnFrame()
    {
        Group.Opacity = Maths.Clamp01((Shown + Fade - Time.Now) / Fade);
        if (Group.Opacity > 0) return;
        Player.disableActionScreen(name);
        Enabled = false;
    }
}
