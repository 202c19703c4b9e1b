namespace Game.Content;

/// <summary>The log of all errands, the notice boards, and the window of one who offers an errand.</summary>
static class ErrandScreens
{
    public const string Control = "Menus/Errands";
    const string LogName = "Objective Log System", BoardName = "Objective Station System", GiverName = "Character Objective Panel System";

    static readonly Color notUsable = Theme.Surface.WithAlpha(0.35f);

    public static void AddLog(Character player, Hud hud)
    {
        var log = player.Hub.mainObjectiveLogSystem;
        GameMenu.Register(player, LogName, log, static log => log.openOrCloseObjectiveMenu(false), timeScale: 0);
        log.SceneObject.AddComponent<OnlyInFreeMode>().Button =
            PauseScreen.AddButton(player, "Errands", log, static log => log.inputOpenOrCloseObjectiveMenu());

        var screen = GameMenu.Screen(hud, LogName);
        log.objectiveMenuObject = screen.SceneObject;
        var rows = new ErrandRows(screen, "Errands");
        log.objectiveListContent = rows.List;
        log.objectiveSlotTemplate = rows.Row;
        log.objectiveNameText = rows.Name;
        log.objectiveDescriptionText = rows.Description;
        log.objectiveFullDescriptionText = rows.Story;
        log.objectiveRewardsText = rows.Rewards;
        rows.Row.GetComponent<Button>().OnClick.Bind(log, rows.Row, static (log, row) => log.showObjectiveInformation(row));

        rows.Button("Close", 0).OnClick.Bind(log, static log => log.openOrCloseObjectiveMenu(false));
        HurryWarning.AddTo(screen, rows.Details, log);
        log.buttonUsable = Theme.Surface;
        log.buttonNotUsable = notUsable;
        var question = Cards.Question(screen.SceneObject, "Give up this errand?", "Give up", log, static log => log.cancelObjective(),
            "What you have done for it will be lost.");
        log.cancelObjectiveButtonImage = Plated(rows.Button("Give up", 1), question, static question => question.SetActive(true));
        log.activeObjectiveButtonImage = Plated(rows.Button("Start", 2), log, static log => log.activeObjective());
        NoErrandsYet.AddTo(screen, log, rows);
    }

    /// <summary>In a mission nobody has an errand to give.</summary>
    sealed class OnlyInFreeMode : Component
    {
        public Button Button;

        protected override void OnCreate()
        {
            var log = GetComponent<objectiveLogSystem>();
            log.objectiveMenuActive = ModeSelection.modeNumber != ModeSelection.MissionMode;
            PauseScreen.Show(Button, log.objectiveMenuActive);
        }
    }

    public static void AddBoard(Character player, Hud hud)
    {
        var board = player.Hub.mainObjectiveStationUISystem;
        GameMenu.Register(player, BoardName, board, static board => board.openOrCloseObjectiveStationMenuByButton(), timeScale: 0);

        var screen = GameMenu.Screen(hud, BoardName);
        board.objectiveStationMenu = screen.SceneObject;
        NoticesAbove.AddTo(screen, board, hud);
        var rows = new ErrandRows(screen, "Notice board");
        board.objectiveListContent = rows.List;
        board.objectiveSlotTemplate = rows.Row;
        board.objectiveNameText = rows.Name;
        board.objectiveDescriptionText = rows.Description;
        board.objectiveFullDescriptionText = rows.Story;
        board.objectiveRewardsText = rows.Rewards;
        rows.Row.GetComponent<Button>().OnClick.Bind(board, rows.Row, static (board, row) =>
        {
            board.checkPressedMission(row);
            var accept = board.acceptObjectiveButtonImage;
            if (accept.Color == board.buttonUsable) HoldsFocus.LeadOn(accept.Transform.Parent.SceneObject);
        });

        rows.Button("Close", 0).OnClick.Bind(board, static board => board.openOrCloseObjectiveStationMenuByButton());
        HurryWarning.AddTo(screen, rows.Details, player.Hub.mainObjectiveLogSystem, board);
        board.buttonUsable = Theme.Accent;
        board.buttonNotUsable = notUsable;
        board.useBlurUIPanel = true;
        board.acceptObjectiveButtonImage =
            Plated(rows.Button("Accept", 1, primary: true), board, static board => board.acceptMissionFromObjectiveStationPanel());
        var pay = screen.SceneObject.AddComponent<PayButton>();
        pay.Board = board;
        pay.Button = rows.Button("Take reward", 1, primary: true).SceneObject;
        pay.Button.GetComponent<Button>().OnClick.Bind(board, static board =>
            board.checkPressedMission(board.currentObjectiveSlot.objectiveSlotObject));
        board.eventOnMissionWithHigherLevel.Bind(rows.Description, static line => line.Content = "Your level is too low for that");
    }

    /// <summary>It lies over "Accept" while the chosen errand is done and not yet paid for.</summary>
    sealed class PayButton : Component
    {
        public objectiveStationUISystem Board;
        public SceneObject Button;

        protected override void OnEnable() => OnLateFrame();

        protected override void OnLateFrame()
        {
            var errand = Board.currentObjectiveSlot?.objectiveEventManager;
            Button.SetActive(errand && errand.isObjectiveComplete() && !errand.isRewardsObtained());
        }
    }

    /// <summary>The panel of somebody who has a single errand at a time.</summary>
    public static void AddGiver(Character player, Hud hud)
    {
        var giver = player.Hub.mainObjectiveStationUISystem;
        GameMenu.Register(player, GiverName, giver, static giver => giver.openOrCloseObjectiveStationMenuByButton(), timeScale: 0);
        giver.delayToDissableCharacterPanelAfterAcceptMission = 1;

        var screen = GameMenu.Screen(hud, GiverName);
        giver.characterObjectivePanelObject = screen.SceneObject;
        NoticesAbove.AddTo(screen, giver, hud);
        var window = Interface.Panel("Window", screen, new(820, 520)).RectTransform;
        var texts = Interface.Rectangle("Texts", window).Pin(new(0.5f, 1), new(0, -36), new(740, 0));
        texts.Stack(spacing: 16);
        giver.characterObjectiveNameText = Widgets.Paragraph("", texts, Theme.Heading);
        giver.characterObjectiveDescriptionText = Widgets.Paragraph("", texts, Theme.Body);
        giver.characterObjectiveFullDescriptionText = Widgets.Paragraph("", texts, Theme.Small + 2);
        giver.characterObjectiveRewardsText = Widgets.Paragraph("", texts, Theme.Body);
        HurryWarning.AddTo(screen, texts, player.Hub.mainObjectiveLogSystem, giver);
        giver.characterObjectiveNameText.Bold = true;
        giver.characterObjectiveFullDescriptionText.Color = Theme.QuietInk;
        giver.characterObjectiveRewardsText.Color = Theme.Good;

        giver.characterAcceptMissionButton =
            Button("Accept", 1, static giver => giver.acceptMissionFromCharacterObjectivePanel(), primary: true);
        giver.chracterGetMissionRewardButton =
            Button("Take reward", 1, static giver => giver.getMissionRewardFromCharacterObjectivePanel(), primary: true);
        Button("Close", 0, static giver => giver.openOrCloseObjectiveStationMenuByButton());

        SceneObject Button(string label, int place, Action<objectiveStationUISystem> call, bool primary = false)
        {
            var button = Interface.Button(label, window, default, primary);
            button.RectTransform.Pin(new(1, 0), new(-36 - place * 232, 32), new(220, Theme.RowHeight));
            button.OnClick.Bind(giver, call);
            return button.SceneObject;
        }
    }

    /// <summary>Its colour says whether it does anything.</summary>
    static Image Plated<T>(Button button, T part, Action<T> call) where T : class
    {
        button.OnClick.Bind(part, call);
        var plate = Interface.Rectangle("Plate", button.Transform).Stretch().Plate(notUsable, Theme.Radius);
        plate.Transform.SiblingIndex = 0;
        var usability = plate.SceneObject.AddComponent<Usability>();
        usability.Button = button;
        usability.Plate = plate;
        usability.Label = button.GetComponentInChildren<Text>();
        usability.NotUsable = notUsable;
        return plate;
    }
}
