/*
 * Builds the options window and ties each option's control to its stored setting and its effect.
 * Build makes the rows through AddSlider, AddSwitch and AddList, which register an option, pass
 * changes of its control to Options and bind the storing; the callers then bind the effect to the
 * same event. OnStart fills the finished rows with the present values before Options initializes
 * them, and OnFrame keeps the window size up to date. An option's name is its label, its key for
 * Find and the source of its storage key.
 */
using static Game.Content.Preferences;
using Option = Zelmar.playerOptionsEditorSystem.optionInfo;

namespace Game.Content;

/// <summary>The page of options: a row for each, which takes effect and is stored as it changes.</summary>
sealed class OptionsPage : Component
{
    /// <summary>
    /// The usual speed serves twice: as the slider's default and as the value when none is stored.
    /// </summary>
    const float ControlWidth = 380, UsualMouseSpeed = 5;
    const string FrameTime = "Frame time";
    /// <summary>
    /// Compared as text with the present level, so 8 gives index 3, and a level that is not listed
    /// gives -1.
    /// </summary>
    static readonly string[] samples = ["0", "2", "4", "8"];

    /// <summary>What a name alone does not say, for whoever points at the row.</summary>
    static readonly Dictionary<string, string> hints = new()
    {
        [PictureQuality] = "Choose Low when the game stutters.",
        [SmoothEdges] = "0 is fastest, 8 looks best.",
        [FrameTime] = "Shows how fast the game draws.",
        [InvertMouse] = "The mouse moves up, and you look down.",
        [ByTouch] = "Buttons on the screen instead of keys.",
    };

    public playerOptionsEditorSystem Options;
    public graphicQualitySettingsSystem Picture;
    public RectTransform Rows;
    public Text Hint;
    public Button Done;

    /// <summary>Sound, picture and language were set before this scene, so their rows only show how things stand.</summary>
    protected override void OnStart()
    {
        Picture.currentResolutionIndex = SizeOfWindow();
        // The volume is a fraction and the slider runs to FullVolume; the event bound in Build
        // divides again.
        Find(Sound).currentSliderValue = Audio.Volume * FullVolume;
        Find(PictureQuality).currentDropDownValue = Quality.Level;
        Find(SmoothEdges).currentDropDownValue = Array.IndexOf(samples, Quality.AntiAliasing.ToString());
        Find(WindowSize).currentDropDownValue = Picture.currentResolutionIndex;
        Find(FullScreen).currentToggleValue = Screen.IsFullScreen;
        // The limits are those of the slider in AddMouseRows and must change with them. A stored
        // 20 becomes 15, and nothing stored gives 5.
        Find(MouseSpeed).currentSliderValue = Math.Clamp(Settings.GetFloat(KeyOf(MouseSpeed), UsualMouseSpeed), 1, 15);
        Find(InvertMouse).currentToggleValue = Settings.GetInt(KeyOf(InvertMouse)) == 1;
        // This row and the next are not built everywhere, so Find may return null for them.
        if (Find(ByTouch) is { } touch) touch.currentToggleValue = PlaysByTouch;
        if (Find(FrameTime) is { } frameTime) frameTime.currentToggleValue = Settings.GetInt(KeyOf(FrameTime)) == 1;
        var language = Find(Language);
        language.currentDropDownValue = Array.IndexOf(Languages.Names, ZLM_Utils.getCurrentLanguage());
        // Replaces the 0 given in Build, so that "Defaults" goes back to the language of the
        // machine.
        language.defaultDropDownValue = Array.IndexOf(Languages.Names, Languages.OfThisMachine);
        Options.initializeOptionValues();
    }

    /// <summary>A window can also be pulled to any size.</summary>
    protected override void OnFrame()
    {
        if (!Rows.SceneObject.ActiveInHierarchy) return;
        var (sizes, size) = (Find(WindowSize).dropDown, NameOf(ZLM_Utils.getScreenResolution()));
        // While the list is open it is left alone, or the player's choice would be overwritten
        // under his hand.
        if (sizes.Chosen == size || sizes.IsOpen) return;
        sizes.Show(size);
        // A size that is not on the list matches no entry, so then none is marked as current.
        foreach (var setting in Picture.resolutionSettingInfoList) setting.isCurrentSetting = setting.Name == size;
    }

    /// <summary>The nearest one on the list. The full screen doesn't tell it: there it is the one that he gets when he leaves it.</summary>
    int SizeOfWindow()
    {
        // Width and height are compared together. For a window of 1300 x 740, an entry of 1280 x
        // 720 is about 28 away and one of 1600 x 900 is 340 away, so the first would win.
        if (!Screen.IsFullScreen) return Array.IndexOf(Sizes, Sizes.MinBy(size => Vector2.Distance(size, ZLM_Utils.getScreenResolution())));
        // The size is stored by name. Nothing stored, or a name no longer on the list, gives -1
        // and so the default of the row.
        var chosen = Array.FindIndex(Sizes, size => NameOf(size) == Settings.GetString(KeyOf(WindowSize)));
        return chosen < 0 ? Find(WindowSize).defaultDropDownValue : chosen;
    }

    /// <summary>
    /// Null when there is no such row.
    /// </summary>
    Option Find(string name) => Options.optionInfoList.Find(option => option.Name == name);

    // ---- building it

    /// <param name="hud">With it the frame time can be shown.</param>
    /// <param name="input">None in the main menu: whoever plays reads how fast his mouse is.</param>
    public static OptionsPage Build(SceneObject owner, playerOptionsEditorSystem options, Transform page, Hud hud = null,
        playerInputManager input = null)
    {
        // The order matters: AddRow needs Rows, Explain binds the Hint of that moment, and
        // AddPictureRows needs Picture. The rows appear in the order in which they are added.
        var made = owner.AddComponent<OptionsPage>();
        made.Options = options;
        // Options whose effect has to be applied at the start are marked with
        // initializeAlwaysValueOnStart: the frame time and, within a game, the mouse rows.
        made.Options.initializeOptionsOnlyWhenLoadingGame = true;
        made.Picture = owner.AddComponent<graphicQualitySettingsSystem>();

        var room = GameMenu.Window(page, "Options", new(920, 920));
        made.Rows = Interface.Rectangle("Rows", room).Pin(new(0.5f, 1), Vector2.Zero, new(room.Size.X, 0));
        made.Rows.Stack(Theme.Gap);
        made.Hint = Interface.Text("", room, default, Theme.Small, TextAnchor.MiddleCentre);
        // The buttons in the two corners take 260 each, which leaves 20 free on either side of the
        // hint: 2 * 260 + 2 * 20 = 560.
        made.Hint.RectTransform.Pin(new(0.5f, 0), Vector2.Zero, new(room.Size.X - 560, Theme.RowHeight));
        made.Hint.Color = Theme.QuietInk;
        made.AddSlider(Sound, 0, FullVolume, FullVolume).floatOptionEvent
            .Bind(made, static (_, volume) => Audio.Volume = volume / FullVolume);
        made.AddPictureRows();
        if (hud != null) made.AddFrameTimeRow(hud);
        made.AddMouseRows(input);
        made.AddList(Language, Languages.Names, usual: 0).stringOptionEvent.Bind(made, static (_, language) => Languages.Choose(language));

        var defaults = Interface.Button("Defaults", room, default);
        defaults.RectTransform.Pin(new(0, 0), Vector2.Zero, new(260, Theme.RowHeight));
        // The card is made once, together with the page; a click only shows it, and the options
        // are reset after the answer.
        defaults.OnClick.Bind(
            Cards.Question(room.SceneObject, "Reset all options?", "Defaults", made.Options, static options => options.setDefaultValues()),
            static question => question.SetActive(true));
        // Gets no action here: whoever calls Build binds where it leads.
        made.Done = Interface.Button("Done", room, default, primary: true);
        made.Done.RectTransform.Pin(new(1, 0), Vector2.Zero, new(260, Theme.RowHeight));
        return made;
    }

    /// <summary>One more row, which leads elsewhere.</summary>
    public Button AddButton(string name, string label)
    {
        // This row is not entered in Options, so Find doesn't see it and it has no stored value.
        var row = Interface.Rectangle(name + " Row", Rows, new(0, Theme.RowHeight));
        Interface.Text(name, row, default).RectTransform.Stretch();
        var button = Interface.Button(label, row, default);
        button.RectTransform.Pin(new(1, 0.5f), default, new(ControlWidth, Theme.RowHeight));
        return button;
    }

    void AddPictureRows()
    {
        Picture.fullScreenOnResolutionChange = false;
        // The place in Qualities is the level itself, and OnStart uses Quality.Level as an index
        // into the same list, so the order must follow the levels.
        Picture.qualitySettingInfoList.AddRange(Qualities.Select(static (name, level) =>
            new graphicQualitySettingsSystem.qualitySettingInfo { Name = name, qualityValue = level }));
        // The names must come from NameOf, as in the list below, because a size is chosen, stored
        // and marked by its name.
        Picture.resolutionSettingInfoList.AddRange(Sizes.Select(static size =>
            new graphicQualitySettingsSystem.resolutionSettingInfo { Name = NameOf(size), resolutionValues = size }));

        AddList(PictureQuality, Qualities, usual: 2).stringOptionEvent.Bind(Picture,
            static (picture, name) => picture.setGraphicQualityValue(name));
        // The default is an index, not a level: entry 2 is "4".
        AddList(SmoothEdges, samples, usual: 2).stringOptionEvent.Bind(Picture,
            static (picture, level) => picture.setAntiAliasingState(level));
        AddList(WindowSize, [.. Sizes.Select(NameOf)], usual: 1).stringOptionEvent
            .Bind(Picture, static (picture, name) => picture.setScreenResolution(name));
        AddSwitch(FullScreen).optionEvent.Bind(Picture, static (picture, full) => picture.setGameWindowedState(full));
    }

    void AddFrameTimeRow(Hud hud)
    {
        var counter = SceneObject.AddComponent<SimpleFPSCounter>();
        var line = hud.Piece(Hud.Region.TopCentre, FrameTime, new(200, 30), rank: 20);
        counter.fpsText = Widgets.Caption("", line, Theme.Small);
        counter.fpsCounterEnabled = false;
        counter.fpsText.AsWritten = true;
        var shown = AddSwitch(FrameTime);
        // The assignment inside the call keeps the counter's field and its display at the same
        // state.
        shown.optionEvent.Bind(counter, static (counter, on) => counter.enableOrDisableFPSCounter(counter.fpsCounterEnabled = on));
        shown.initializeAlwaysValueOnStart = true;
    }

    void AddMouseRows(playerInputManager input)
    {
        var speed = AddSlider(MouseSpeed, 1, 15, UsualMouseSpeed);
        var inverted = AddSwitch(InvertMouse);
        // Without a player the mouse rows only store their values; the page built within a game
        // reads them in OnStart and applies them.
        if (!input)
        {
            // whoever has nothing but a touch screen could not get to the pause menu
            if (!Devices.IsTouchPlatform) AddSwitch(ByTouch);
            return;
        }
        // The slider's own number is stored, and only the player gets the tenth: 5 becomes 0.5,
        // and the range is 0.1 to 1.5.
        speed.floatOptionEvent.Bind(input, static (input, speed) => input.setMouseSensitivityValue(speed / 10));
        input.useCameraOrientation = true;
        // Turned round: the switch says "inverted", while the call takes true for the usual
        // direction.
        inverted.optionEvent.Bind(input, static (input, inverted) => input.setVerticalCameratOrientationValue(!inverted));
        speed.initializeAlwaysValueOnStart = inverted.initializeAlwaysValueOnStart = true;
    }

    /// <summary>The option, and the room for its control.</summary>
    (Option Option, RectTransform Place) AddRow(string name)
    {
        var row = Interface.Rectangle(name + " Row", Rows, new(0, Theme.RowHeight));
        Interface.Text(name, row, default).RectTransform.Stretch();
        if (hints.TryGetValue(name, out var hint)) Explain(row, hint);
        Options.optionInfoList.Add(new() { Name = name, useScrollBar = false });
        // The option just added is the last one, and the caller goes on to fill it in.
        return (Options.optionInfoList[^1],
            Interface.Rectangle("Place", row).Pin(new(1, 0.5f), default, new(ControlWidth, Theme.RowHeight)));
    }

    void Explain(RectTransform row, string hint)
    {
        // Invisible, but without a target for the pointer the row would not notice that it is
        // pointed at.
        row.Plate(Color.Clear).PointerTarget = true;
        var pointed = row.SceneObject.AddComponent<UIMouseHoverEvent>();
        pointed.eventOnTriggerEnter.Bind(Hint, hint, static (line, hint) => line.Content = hint);
        // Clears only its own hint. If the next row has already written its line when this exit
        // arrives, that line stays.
        pointed.eventOnTriggerExit.Bind(Hint, hint, static (line, hint) => line.Content = line.Content == hint ? "" : line.Content);
    }

    Option AddSlider(string name, float least, float most, float usual)
    {
        var (option, place) = AddRow(name);
        var slider = Interface.Slider(name + " Control", place, default);
        // The 70 on the right is kept free for the number, which is written at the right edge of
        // the same place.
        slider.RectTransform.Stretch(left: Theme.Gap, right: 70);
        slider.MaxValue = most;
        slider.MinValue = least;
        slider.WholeNumbers = true;
        // Bound after the range is set, so a value moved by setting the limits is not taken for a
        // change by the player.
        slider.OnChange.Bind(Options, slider, static (options, slider) => options.setOptionBySlider(slider));
        option.sliderText = Interface.Text("", place, default, Theme.Body, TextAnchor.MiddleRight);
        option.sliderText.RectTransform.Stretch();
        option.useSlider = true;
        option.showSliderText = true;
        option.slider = slider;
        option.defaultSliderValue = usual;
        option.floatOptionEvent.Bind(KeyOf(name), static (key, value) => Settings.SetFloat(key, value));
        return option;
    }

    Option AddSwitch(string name)
    {
        var (option, place) = AddRow(name);
        var toggle = Interface.Toggle(name + " Control", place, place.Size);
        toggle.OnChange.Bind(Options, toggle, static (options, toggle) => options.setOptionByToggle(toggle));
        option.useToggle = true;
        option.toggle = toggle;
        // Stored as 1 or 0, and OnStart takes only 1 for on.
        option.optionEvent.Bind(KeyOf(name), static (key, on) => Settings.SetInt(key, on ? 1 : 0));
        return option;
    }

    Option AddList(string name, string[] entries, int usual)
    {
        var (option, place) = AddRow(name);
        var list = Interface.Dropdown(name + " Control", place, place.Size, entries);
        list.OnChange.Bind(Options, list, static (options, list) => options.setOptionByDropDown(list));
        option.useDropDown = true;
        option.dropDown = list;
        option.defaultDropDownValue = usual;
        // The text of the entry is stored, not its index, so a changed order of entries doesn't
        // alter what was chosen, but a renamed entry is no longer found.
        option.stringOptionEvent.Bind(KeyOf(name), static (key, entry) => Settings.SetString(key, entry));
        return option;
    }
}
