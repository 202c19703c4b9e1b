namespace Game.Content;

/// <summary>The menu in which a player changes keys: a page for each group of controls, a row for each control.</summary>
public static class KeysMenu
{
    const float width = 820, rowHeight = Theme.RowHeight, listHeight = 510;

    /// <summary>Builds it below an element, hidden, and gives it to the player, who hands it to the action table.</summary>
    public static SceneObject AddTo(playerInputManager player, Transform parent)
    {
        var menu = Interface.Panel("Keys", parent, new(width + 2 * Theme.Margin, 760));
        var top = Interface.Rectangle("Top", menu.Transform).Pin(new(0.5f, 1), new(0, -Theme.Margin), new(width, rowHeight));
        var title = Interface.Text("", top, new(width, rowHeight), Theme.Heading, TextAnchor.MiddleCentre);
        title.RectTransform.Stretch();
        Turn("<", new(0, 0.5f), static table => table.setPreviousInputPanel());
        Turn(">", new(1, 0.5f), static table => table.setNextInputPanel());

        player.editInputMenu = menu.SceneObject;
        player.currentInputPanelListText = title;
        player.editInputPanelPrefab = Page(menu.Transform).SceneObject;

        var done = Interface.Button("Done", menu.Transform, new(260, rowHeight), primary: true);
        done.RectTransform.Pin(new(0.5f, 0), new(0, Theme.Margin), new(260, rowHeight));
        done.OnClick.Bind(menu.SceneObject, static menu => Close(menu));
        var defaults = Interface.Button("Defaults", menu.Transform, default);
        defaults.RectTransform.Pin(new(0, 0), new(Theme.Margin), new(200, rowHeight));
        defaults.OnClick.Bind(Cards.Question(menu.SceneObject, "Reset all keys?", "Defaults", menu, static _ => Reset()), static question =>
        {
            StopWaiting(SceneObject.FindComponent<inputManager>());
            question.SetActive(true);
        });

        var notice = Interface.Text("", menu.Transform, new(width, rowHeight), Theme.Body, TextAnchor.MiddleCentre);
        notice.RectTransform.Pin(new(0.5f, 0), new(0, Theme.Margin + rowHeight), new(width, rowHeight));
        notice.Color = Theme.Danger;

        // a click beside it is a click
        var cover = Interface.Rectangle("Cover", menu.Transform)
            .Pin(new(0.5f, 1), new(0, -Theme.Margin * 2 - rowHeight), new(width, listHeight)).SceneObject;
        cover.AddComponent<Image>().Color = Color.Clear;
        cover.SetActive(false);
        var waiting = menu.SceneObject.AddComponent<Waiting>();
        waiting.Cover = cover;
        waiting.Notice = notice;
        menu.SceneObject.SetActive(false);
        return menu.SceneObject;

        void Turn(string label, Vector2 side, Action<inputManager> call)
        {
            var button = Interface.Button(label, top, new(rowHeight));
            button.RectTransform.Pin(side, Vector2.Zero, new(rowHeight));
            button.OnClick.Bind(call, static call => call(SceneObject.FindComponent<inputManager>()));
        }
    }

    /// <summary>While a row waits for its new key, whatever is pressed is that key and does nothing else in the menu.</summary>
    sealed class Waiting : Component
    {
        public SceneObject Cover;
        /// <summary>Says whose key it is that was refused.</summary>
        public Text Notice;
        SceneObject focus;
        bool showsButtons;

        protected override void OnFrame()
        {
            var table = SceneObject.FindComponent<inputManager>();
            Notice.Content = table.refusedKey == "" ? "" : $"{KeyLabels.OfKey(table.refusedKey)} is taken by {table.ownerOfRefusedKey}";
            if (showsButtons != table.lastButtonPressedOnGamepad) table.setKeyNamesInActionsList();
            showsButtons = table.lastButtonPressedOnGamepad;
            var waits = table.editingInput;
            if (waits == Cover.ActiveSelf) return;
            Cover.SetActive(waits);
            (focus, UISystem.Selected) = (UISystem.Selected, waits ? null : focus);
        }
    }

    public static void Open(SceneObject menu)
    {
        var table = SceneObject.FindComponent<inputManager>();
        menu.SetActive(true);
        table.setEditInputMenuOpenedState(true);
        table.openInputMenu();
        ShowWalkingKeys(table);
        if (table.isUsingGamepad()) UISystem.Selected = menu.GetComponentInChildren<editButtonInput>().SceneObject;
    }

    /// <summary>They can't be changed, but whoever looks for them finds them.</summary>
    static void ShowWalkingKeys(inputManager table)
    {
        var page = table.multiAxesEditButtonInputList.Find(static page => page.multiAxesEditPanel.Name == "Movement");
        var rows = page?.multiAxesEditPanel.GetComponent<editInputPanelInfo>().buttonsParent;
        if (!rows || rows.FindChild(KeyLabels.Move)) return;
        var row = Interface.Rectangle(KeyLabels.Move, rows, new(width, rowHeight));
        row.SiblingIndex = 0;
        Interface.Text(KeyLabels.Move, row, default).RectTransform.Stretch(left: Theme.Margin);
        var keys = Interface.Text($"[{KeyLabels.Move}]", row, default, Theme.Body, TextAnchor.MiddleRight);
        keys.RectTransform.Stretch(right: Theme.Margin);
    }

    /// <summary>A row that has got its new key would lose it.</summary>
    static void StopWaiting(inputManager table)
    {
        if (table.isEditingInput()) table.cancelEditingInput();
    }

    /// <summary>What was changed is kept.</summary>
    public static void Close(SceneObject menu)
    {
        KeepChanges();
        var table = SceneObject.FindComponent<inputManager>();
        table.setEditInputMenuOpenedState(false);
        UISystem.Selected = null;
        menu.SetActive(false);
    }

    /// <summary>Also when the game ends while the menu is open.</summary>
    public static void KeepChanges()
    {
        var table = SceneObject.FindComponent<inputManager>();
        if (!table) return;
        StopWaiting(table);
        table.checkIfSaveInputAfterRebind();
    }

    /// <summary>To those that the game comes with, a gamepad's buttons as well.</summary>
    static void Reset()
    {
        var table = SceneObject.FindComponent<inputManager>();
        foreach (var (group, originals) in table.multiAxesList.Zip(Controls.Table.Groups))
            foreach (var (action, original) in group.axes.Zip(originals.Controls))
                (action.key, action.joystickButton) = (original.Key, original.Button);
        table.getCurrentAxesListFromInspector();
        table.saveButtonsInputToSaveFile();
    }

    static editInputPanelInfo Page(Transform menu)
    {
        var list = Interface.ScrollList("Page", menu, new(width, listHeight));
        list.GetComponent<RectTransform>().Pin(new(0.5f, 1), new(0, -Theme.Margin * 2 - rowHeight), new(width, listHeight));
        var page = list.SceneObject.AddComponent<editInputPanelInfo>();
        page.editInputPanelGameObject = list.SceneObject;
        page.buttonsParent = list.Content;

        var row = Interface.Button("Row", list.Content, new(width, rowHeight));
        var (name, key) = (row.GetComponentInChildren<Text>(includeInactive: true),
            Interface.Text("", row.Transform, default, Theme.Body, TextAnchor.MiddleRight));
        name.Anchor = TextAnchor.MiddleLeft;
        name.RectTransform.Stretch(left: Theme.Margin);
        key.RectTransform.Stretch(right: Theme.Margin);
        key.Color = Theme.Accent;

        var edit = row.SceneObject.AddComponent<editButtonInput>();
        edit.actionNameText = name;
        edit.actionKeyText = key;
        row.OnClick.Bind(edit, static row => SceneObject.FindComponent<inputManager>().startEditingInput(row.SceneObject));
        page.editButtonInputGameObject = row.SceneObject;
        return page;
    }
}
