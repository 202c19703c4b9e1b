namespace Game.Content;

/// <summary>The cards that begin and end a level, and the loading screen between two.</summary>
sealed class MissionCards(Character player, Transform canvas)
{
    readonly CustomGameManager game = player.Get<CustomGameManager>();

    public static void AddTo(Character player, Hud hud)
    {
        var cards = new MissionCards(player, hud.Screen("Mission Cards", SortOrders.Missions).Transform);
        cards.AddObjective();
        cards.AddVictory();
        cards.AddDefeat();
        cards.AddExtraTime();
        cards.AddTransformationOffer();
        cards.HoldBehindAdvertisements();

        var game = cards.game;
        (game.loadingScreen, game.loadingFiller, game.percentText) = LoadingScreen.Make(hud.Root);
        game.loadingScreen.AddComponent<HoldsThePlayer>().Menus = player.Hub.mainPauseManager;
    }

    RectTransform Card(string name, string title, Color color, Vector2 size)
    {
        var card = Cards.Dialog(name, canvas, title, color, size);
        card.Whole().AddComponent<HoldsThePlayer>().Menus = player.Hub.mainPauseManager;
        return card;
    }

    static Text Words(RectTransform card, string content) =>
        Cards.Line(card, content, fromTop: 140, Theme.Body + 6, Theme.Ink, height: 120);

    void AddObjective()
    {
        var card = Card("Objective", "OBJECTIVE", Theme.Accent, new(1000, 400));
        game.objectivePanel = card.Whole();
        game.objectiveText = Words(card, "");
        var ok = Cards.Buttons(card, "OK")[0];
        ok.OnClick.Bind(game, static game => game.OnObjectiveOK());
        ok.SceneObject.AddComponent<BackKeys>();
        RepeatObjective();
        var near = ok.SceneObject.AddComponent<UIMouseHoverEvent>();
        near.eventOnTriggerEnter.Bind(game, static game => game.ShowWholeObjective());
    }

    /// <summary>At the foot of the pause menu.</summary>
    void RepeatObjective()
    {
        var menus = player.Hub.mainPauseManager;
        var page = menus.submeneInfoList.Find(page => page.Name == menus.mainPauseMenuName).menuGameObject;
        var line = Interface.Text("", page.Transform, default, Theme.Body, TextAnchor.LowerRight);
        line.RectTransform.Pin(new(1, 0), new(-140, 24), new(840, 80));
        menus.eventOnPauseGame.Bind(game, line, static (game, line) =>
            line.Content = ModeSelection.modeNumber == ModeSelection.NoMode ? "" : game.Objective);
    }

    void AddVictory()
    {
        var card = Card("Victory", "LEVEL COMPLETE", Theme.Good, new(1000, 420));
        game.levelCompletePanel = card.Whole();
        Cards.Coin(card, new(0.5f), new(-95, 10), 76);
        game.winRewardText = Interface.Text("", card, default, Theme.Title);
        game.winRewardText.RectTransform.Pin(new(0.5f), new(110, 10), new(300, 90));
        game.winRewardText.Bold = true;
        game.winRewardText.Color = Theme.Accent;
        game.lastLevelText =
            Cards.Line(card, "That was the last level. In free mode the city goes on.", fromTop: 256, Theme.Body, Theme.Ink).SceneObject;
        game.lastLevelText.SetActive(false);

        var buttons = Cards.Buttons(card, "Next", "Restart", "Home");
        game.nextLevelBtn = buttons[0].SceneObject;
        buttons[0].OnClick.Bind(game, static game => game.NextLevel());
        BindWaysOut(buttons[1], buttons[2]);
    }

    void AddDefeat()
    {
        var card = Card("Defeat", "MISSION FAILED", Theme.Danger, new(900, 360));
        game.levelFailPanel = card.Whole();
        Words(card, "The city still needs you.");
        var buttons = Cards.Buttons(card, "Restart", "Home");
        BindWaysOut(buttons[0], buttons[1]);
    }

    void BindWaysOut(Button restart, Button home)
    {
        restart.OnClick.Bind(game, static game => game.Restart());
        home.OnClick.Bind(game, static game => game.Home());
    }

    void AddExtraTime()
    {
        var card = Card("Extra Time", "TIME IS UP", Theme.Danger, new(900, 380));
        game.ranOutOfTimeCanvas = card.Whole();
        game.ranOutOfTimeCanvas.AddComponent<StopsTime>();
        Words(card, "Watch an advertisement for one more minute?");
        var buttons = Cards.Buttons(card, "Watch", "Give up");
        buttons[0].OnClick.Bind(game, static game => game.IncreaseMissionTimer());
        buttons[1].OnClick.Bind(game, static game => game.OutOfTime());
    }

    void AddTransformationOffer()
    {
        var card = Card("Transformation Offer", "", Theme.Accent, new(1000, 420));
        game.rewardedPanel = card.Whole();
        var offer = game.rewardedPanel.AddComponent<NamesTheShape>();
        offer.Game = game;
        offer.Title = card.GetComponentInChildren<Text>(includeInactive: true);
        offer.Gain = Words(card, "");
        Cards.Line(card, "Watch an advertisement to unlock this shape for good?", fromTop: 215, Theme.Body, Theme.QuietInk, height: 80);
        var buttons = Cards.Buttons(card, "Watch", "Not now");
        buttons[0].OnClick.Bind(game, static game => game.ShowRewardedAd());
        buttons[1].OnClick.Bind(game, static game => game.CloseRewardedAd());
        buttons[1].SceneObject.AddComponent<BackKeys>();
    }

    /// <summary>Nothing happens to him meanwhile, and his pointer is free to close it.</summary>
    void HoldBehindAdvertisements()
    {
        var hold = new SceneObject("Behind An Advertisement", canvas);
        hold.AddComponent<HoldsThePlayer>().Menus = player.Hub.mainPauseManager;
        hold.AddComponent<StopsTime>();
        hold.SetActive(false);
        canvas.SceneObject.AddComponent<HearsOfAdvertisements>().Hold = hold;
    }

    sealed class HearsOfAdvertisements : Component
    {
        public SceneObject Hold;

        protected override void OnEnable() => Services.Advertising.Reported += Hear;
        protected override void OnDisable() => Services.Advertising.Reported -= Hear;

        void Hear(AdKind kind, AdEvent what)
        {
            if (kind == AdKind.Rewarded && what is AdEvent.Displayed or AdEvent.Hidden) Hold.SetActive(what == AdEvent.Displayed);
        }
    }

    sealed class NamesTheShape : Component
    {
        public CustomGameManager Game;
        public Text Title, Gain;

        protected override void OnEnable()
        {
            var shape = Transformations.All[Game.transformIndex];
            (Title.Content, Gain.Content) = (shape.Name, shape.Gain);
        }
    }
}

/// <summary>While its object is on, the hero stands still, the pointer is free, and no other menu opens.</summary>
sealed class HoldsThePlayer : Component
{
    // a gamepad goes from button to button here; its own button would also click wherever the pointer is
    const characterHold.hold All = characterHold.hold.closeUse | characterHold.hold.cursor | characterHold.hold.pointer |
        characterHold.hold.menu | characterHold.hold.subMenu | characterHold.hold.pauseMenu | characterHold.hold.touchControls |
        characterHold.hold.keys;

    public menuPause Menus;

    protected override void OnEnable()
    {
        Menus.closeAll();
        Menus.playerControllerManager.GetComponent<PhotoStudio>().Leave();
        Menus.holds.take(this, All);
    }

    protected override void OnDisable()
    {
        if (Host.IsPlaying && Scenes.Current.IsLoaded) Menus.holds.giveBack(this);
    }
}
