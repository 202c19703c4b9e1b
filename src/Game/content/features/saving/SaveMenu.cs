namespace Game.Content;

/// <summary>The saved games with their pictures, and what can be done with the chosen one.</summary>
sealed class SaveMenu : Component
{
    const float RowHeight = 126;
    /// <summary>Of a window for it.</summary>
    public static readonly Vector2 Size = new(1120, 960);

    public saveGameSystem Saves;
    public SceneObject DeleteQuestion, LoadQuestion;
    public bool CanSave;

    bool isNew;

    /// <summary>Fills a room as wide as a window of that size. What is returned takes more buttons.</summary>
    /// <param name="canSave">At a station; elsewhere one only loads.</param>
    public static RectTransform AddTo(saveGameSystem saves, RectTransform room, float listHeight, bool canSave)
    {
        var width = Size.X - 3 * Theme.Margin;
        var list = Interface.ScrollList("Saved Games", room, default);
        ((RectTransform)list.Transform).Pin(new(0, 1), Vector2.Zero, new(width, listHeight));
        list.Content.GetComponent<ListLayout>().Spacing = Theme.Gap;
        saves.saveGameList = list.Content.SceneObject;
        saves.scrollBar = list.VerticalBar;
        saves.disableButtonsColor = Color.White;

        var menu = room.SceneObject.AddComponent<SaveMenu>();
        menu.Saves = saves;
        menu.CanSave = canSave;
        AddSlot(menu, list.Content, width - Theme.Margin);

        var row = Interface.Rectangle("Buttons", room).Pin(new(0, 0), Vector2.Zero, new(width, 72));
        if (canSave) saves.saveButton = Button(row, "Save", saves, static saves => saves.saveGame(), primary: true);
        saves.loadButton = Button(row, "Load", menu, static menu => menu.Load(), primary: !canSave);
        saves.deleteButton = Button(row, "Delete", menu, static menu => menu.DeleteQuestion.SetActive(true));
        menu.DeleteQuestion = AddQuestion(menu, "Delete this game?", "Delete", static saves => saves.deleteGame());
        menu.LoadQuestion = AddQuestion(menu, "Go back to this game?", "Load", static saves => saves.loadGame(),
            "Your last game will be gone as soon as this one is saved.");
        return row;
    }

    public static Button Button<T>(RectTransform row, string label, T part, Action<T> act, bool primary = false) where T : Component
    {
        var (width, place) = (Cards.ButtonSize.X - 40, row.ChildCount);
        var button = Interface.Button(label, row, default, primary);
        button.RectTransform.Pin(new(0, 0.5f), new(place * (width + Theme.Gap), 0), new(width, 64));
        button.OnClick.Bind(part, act);
        return button;
    }

    /// <summary>The first; the others are its copies.</summary>
    static void AddSlot(SaveMenu menu, Transform list, float width)
    {
        var button = Interface.Rectangle("Save Game Slot 1", list, new(width, RowHeight)).SceneObject.AddComponent<Button>();
        var slot = button.SceneObject.AddComponent<saveGameSlot>().buttonInfo;
        slot.slotGameObject = button.SceneObject;
        slot.button = button;
        button.OnClick.Bind(menu, button, static (menu, button) =>
        {
            menu.Saves.getSaveButtonSelected(button);
            var next = menu.CanSave && menu.Saves.canSave ? menu.Saves.saveButton : menu.Saves.canLoad ? menu.Saves.loadButton : null;
            // a second press would write over the game in that slot
            var isSafe = next != menu.Saves.saveButton || !menu.Saves.currentButton.infoAdded;
            HoldsFocus.LeadOn(next && isSafe ? next.SceneObject : null);
        });

        Cards.Plate("Film", button.Transform, new(0, 0.5f), new(14, 0), new(176, 99), Theme.SurfacePressed, 6);
        slot.icon = Interface.Rectangle("Picture", button.Transform).Pin(new(0, 0.5f), new(14, 0), new(176, 99)).Picture();
        slot.chapterName = Line(new(214, 24), new(430, 44), Theme.Body + 6, Theme.Ink);
        slot.chapterName.Bold = true;
        slot.saveNumber = Line(new(214, -22), new(200, 34), Theme.Small + 2, Theme.QuietInk);
        slot.playTime = Line(new(420, -22), new(220, 34), Theme.Small + 2, Theme.QuietInk);
        slot.saveDate = Line(new(width - 300, 24), new(170, 44), Theme.Body, Theme.Ink);
        slot.saveHour = Line(new(width - 120, 24), new(100, 44), Theme.Body, Theme.Ink);
        Cards.Plate("Chosen", button.Transform, new(0, 0.5f), new(2, 0), new(6, 90), Theme.Accent, 3).SceneObject.SetActive(false);

        Text Line(Vector2 offset, Vector2 size, int fontSize, Color color)
        {
            var text = Interface.Text("", button.Transform, default, fontSize);
            text.RectTransform.Pin(new(0, 0.5f), offset, size);
            text.Color = color;
            return text;
        }
    }

    /// <summary>On a canvas of its own, so that the arrows stay in it.</summary>
    static SceneObject AddQuestion(SaveMenu menu, string question, string yes, Action<saveGameSystem> act,
        string warning = null)
    {
        var canvas = Interface.Canvas("Question", SortOrders.Pause + 1, menu.Saves.Transform).Transform;
        var card = Cards.Dialog("Question", canvas, question, Theme.Ink, new(900, warning is null ? 270 : 340));
        if (warning is not null) Cards.Line(card, warning, fromTop: 130, Theme.Body, Theme.QuietInk, height: 80);
        var answers = Cards.Buttons(card, "Keep", yes);
        var whole = card.Whole();
        answers[0].OnClick.Bind(whole, static whole => whole.SetActive(false));
        answers[0].SceneObject.AddComponent<BackKeys>();
        answers[1].OnClick.Bind(whole, static whole => whole.SetActive(false)).Bind(menu.Saves, act);
        return whole;
    }

    /// <summary>Nobody loses a game because he looks at an older one.</summary>
    void Load()
    {
        if (Saves.isLoadDangerous()) LoadQuestion.SetActive(true);
        else Saves.loadGame();
    }

    protected override void OnEnable() => isNew = CanSave;

    protected override void OnLateFrame()
    {
        // or "Save" would do nothing for whoever hasn't found out that a row has to be chosen
        if (isNew && Saves.currentButton == null &&
            Saves.saveGameListElements.Find(static slot => !slot.infoAdded && !slot.isCheckpointSave) is { } free)
            Saves.getSaveButtonSelected(free.button);
        isNew = false;
        foreach (var slot in Saves.saveGameListElements)
            if (slot.slotGameObject) slot.slotGameObject.Transform.FindChild("Chosen").SceneObject.SetActive(slot == Saves.currentButton);
    }
}
