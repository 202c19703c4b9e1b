namespace Game.Content;

/// <summary>Tells the keys or buttons of the device in use when the game starts, and gets out of the way. F1 brings them back.</summary>
sealed class KeyHints : Component
{
    const string name = "On Foot";

    public playerInputManager Player;
    public menuPause Menus;
    public CanvasGroup Group;
    public SceneObject Card;
    public float Shown = 9, Fade = 1.2f;

    float age;

    static readonly (string Does, string With)[] hints =
    [
        ("Move", KeyLabels.Move), ("Look around", KeyLabels.Look), ("Jump, twice for more", "[Movement/Jump]"), ("Sprint", "[Run]"),
        ("Dash", "[Dash]"), ("Attack", "[Attack]"), ("Use", "[Activate Device]"), ("Ability", "[Use Ability]"),
        ("Weapon Wheel", "[Weapon Wheel]"), ("Pause", "[Pause]"),
    ];

    public static void AddTo(Character player, Hud hud)
    {
        var canvas = hud.Screen("Key Hints", SortOrders.Hud);
        var screen = canvas.SceneObject.AddComponent<KeyHints>();
        (screen.Player, screen.Menus) = (player.Input, player.Hub.mainPauseManager);
        screen.Card = InCorner("First Hints");
        screen.Group = screen.Card.AddComponent<CanvasGroup>();
        (screen.Menus.inputHelpMenuEnabled, screen.Menus.inputHelpMenuGameObject) = (true, InCorner("Help"));

        SceneObject InCorner(string name)
        {
            var card = AddCard(name, canvas.Transform, Theme.Small);
            card.Pin(Vector2.Zero, new(Theme.Margin), card.Size).SceneObject.SetActive(false);
            return card.SceneObject;
        }
    }

    /// <summary>The list itself. It follows the device in use and the player's own keys.</summary>
    public static RectTransform AddCard(string name, Transform parent, int fontSize)
    {
        var card = Interface.Rectangle(name, parent, new(fontSize * 23, 0));
        card.Plate(Theme.Panel.WithAlpha(0.8f), Theme.Radius * 1.6f);
        card.Stack(spacing: 0, padding: fontSize);
        foreach (var (does, with) in hints)
        {
            var row = Interface.Rectangle(does + " Hint", card, new(0, fontSize * 1.6f));
            Interface.Text(does, row, default, fontSize).RectTransform.Stretch();
            Interface.Text(with, row, default, fontSize, TextAnchor.MiddleRight).RectTransform.Stretch();
        }
        return card;
    }

    /// <summary>As one of the player's action panels, it makes way for menus, touch controls and a vehicle's own hints.</summary>
    protected override void OnStart()
    {
        var panels = SceneObject.AddComponent<inputPanelUISystem>();
        panels.screenActionParent = panels.inputPanelGameObject = SceneObject;
        panels.screenActionInfoList.Add(new()
        {
            screenActionName = name, isMainGameScreenActionPanel = true,
            screenActionsGameObject = Card
        });
        panels.searchPlayerInputPanelSystem(Player.mainPlayerInputPanelSystem);
        Player.enableSingleActionScreen(name);
    }

    protected override void OnFrame()
    {
        age += Time.Delta;
        if (Player.GetComponent<playerController>().driving) age = MathF.Max(age, Shown);
        Group.Opacity = Menus.inputHelpMenuEnabledState ? 0 : Maths.Clamp01((Shown + Fade - age) / Fade);
        if (Group.Opacity > 0) return;
        Player.disableActionScreen(name);
        Enabled = false;
    }
}
