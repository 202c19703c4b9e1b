namespace Game.Content;

/// <summary>Tells a newcomer the keys or buttons of the device in use, and gets out of the way for good. F1 shows more.</summary>
sealed class KeyHints : Component
{
    const string name = "On Foot";
    /// <summary>A player who has won so many levels knows his keys.</summary>
    const int LevelsToLearn = 3;

    public playerInputManager Player;
    public menuPause Menus;
    public CanvasGroup Group;
    public SceneObject Card;
    public inputPanelUISystem Panels;
    public float Shown = 9, Fade = 1.2f;

    float age;

    public static void AddTo(Character player, Hud hud)
    {
        var canvas = hud.Screen("Key Hints", SortOrders.Hud);
        hud.Panels.Add(canvas.Transform);
        var screen = canvas.SceneObject.AddComponent<KeyHints>();
        screen.Player = player.Input;
        screen.Menus = player.Hub.mainPauseManager;
        var corner = new Vector2(Theme.Margin);
        screen.Card = KeyCards.AddFirstSteps(canvas.Transform, corner).SceneObject;
        screen.Group = screen.Card.AddComponent<CanvasGroup>();
        var help = KeyCards.AddAll("Help", canvas.Transform, player.Controller, Theme.Small, Vector2.Zero, corner);
        screen.Menus.inputHelpMenuEnabled = true;
        screen.Menus.inputHelpMenuGameObject = help.SceneObject;
        help.Brief = true;
        screen.Card.SetActive(false);
        help.SceneObject.SetActive(false);
        screen.Panels = canvas.SceneObject.AddComponent<inputPanelUISystem>();
    }

    /// <summary>The keys of a situation, which the framework shows by that name.</summary>
    public static void AddPanel(Hud hud, string name, params (string Does, string Control)[] rows)
    {
        var screen = hud.InPlay.GetComponentInChildren<KeyHints>(includeInactive: true);
        var card = KeyCards.AddActions(name, screen.Transform, rows).SceneObject;
        card.SetActive(false);
        screen.Panels.screenActionInfoList.Add(new() { screenActionName = name, screenActionsGameObject = card });
    }

    /// <summary>As one of the player's action panels, it makes way for menus, touch controls and a vehicle's own hints.</summary>
    protected override void OnStart()
    {
        Panels.screenActionParent = Panels.inputPanelGameObject = SceneObject;
        Panels.screenActionInfoList.Add(new()
        {
            screenActionName = name, isMainGameScreenActionPanel = true,
            screenActionsGameObject = Card
        });
        Panels.searchPlayerInputPanelSystem(Player.mainPlayerInputPanelSystem);
        Player.enableSingleActionScreen(name);
        if (KnowsHisKeys) age = Shown + Fade;
    }

    /// <summary>Whoever goes on with a game, or comes from the city into the museum, has read them.</summary>
    bool KnowsHisKeys => ModeSelection.modeNumber == ModeSelection.FreeMode
        ? Player.GetComponent<playerComponentsManager>().mainInventoryManager.isLoadingGame
        : Settings.GetInt(Stored.CurrentLevel) >= LevelsToLearn;

    protected override void OnFrame()
    {
        if (!Player.isUnderWindow()) age += Time.Delta; // nobody reads two cards at once
        if (Player.GetComponent<playerController>().driving) age = MathF.Max(age, Shown);
        Group.Opacity = Menus.inputHelpMenuEnabledState ? 0 : Maths.Clamp01((Shown + Fade - age) / Fade);
        if (Group.Opacity > 0) return;
        Player.disableActionScreen(name);
        // no longer the panel of normal play: as such it would come back after each device that has keys of its own
        foreach (var panel in Player.mainPlayerInputPanelSystem.screenActionInfoList)
            if (panel.screenActionName == name) panel.mainGameScreenActionPanelActive = false;
        Enabled = false;
    }
}
