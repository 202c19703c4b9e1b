namespace Game.Content;

/// <summary>One page when a thing matters for the first time, ever. The world waits until it is read, and any key closes it.</summary>
sealed class Lessons : Component
{
    const string Menu = "Tutorials";

    /// <summary>To somebody who sits before the game. A script would stop at the first page.</summary>
    public static bool AreGiven;

    /// <param name="Matters">Asked in every frame in which the hero is free, until it says so. Or a thing gives the lesson itself.</param>
    sealed record Lesson(string Name, string Text, Texture Picture, Func<Lessons, bool> Matters = null);

    static readonly Lesson[] all =
    [
        new("Swinging", "Hold [Use Ability] and push forwards: one web follows the other. Let go on the way up, and you fly.", Glyphs.Web,
            static now => now.Swinger.Hook.grapplingHookActive && now.Swinger.Travelling),
        new("Gliding", "Hold [Jump] in the air to glide, and let go of it to fall. [Move] steers.", Glyphs.Wings,
            static now => now.Hub.mainParagliderSystem.paragliderModeActive),
        new("Guns", "[Weapons/Aim] aims, [Weapons/Fire] fires, [Weapons/Reload] reloads. [Weapon Wheel] has all that you carry, and " +
            "your bare fists.", Glyphs.Draw(Glyphs.Ring(0, 0, 0.6f), Glyphs.Line(-0.9f, 0, -0.35f, 0),
                Glyphs.Line(0.9f, 0, 0.35f, 0), Glyphs.Line(0, -0.9f, 0, -0.35f), Glyphs.Line(0, 0.9f, 0, 0.35f)),
            static now => now.Hub.mainPlayerWeaponsManager is var guns && guns.isPlayerCarringWeapon() &&
                guns.currentWeaponSystem && guns.currentWeaponSystem.weaponSettings.weaponUsesAmmo),
        new("Cars", "[Move] drives. [Vehicle/Boost] makes it faster, [Vehicle/Handbrake] throws it round corners, and [Activate Device] " +
            "lets you out.", Glyphs.Draw(Glyphs.Ring(0, 0, 0.85f), Glyphs.Ring(0, 0, 0.2f), Glyphs.Line(-0.85f, 0, -0.2f, 0),
                Glyphs.Line(0.85f, 0, 0.2f, 0), Glyphs.Line(0, -0.2f, 0, -0.85f))),
        new("Hoverboards", "[Move] steers, [Vehicle/Boost] makes it faster, [Vehicle/Jump] jumps. Touch a rail in the air, and it " +
            "carries the board to its end.",
            Glyphs.Draw(Glyphs.Line(-0.9f, 0.25f, -0.6f, 0, 0.6f, 0, 0.9f, 0.25f), Glyphs.Line(-0.4f, -0.2f, -0.4f, -0.55f),
                Glyphs.Line(0.4f, -0.2f, 0.4f, -0.55f))),
        new("The jet", "[Craft/Rise] lifts it off, and lands it. Back pulls its nose up, forwards pushes it down. " +
            "[Vehicle/Boost] is fast, [Craft/Sink] slow.",
            Glyphs.Draw(Glyphs.Line(0, 0.9f, 0, -0.7f), Glyphs.Line(-0.85f, -0.25f, 0, 0.25f, 0.85f, -0.25f),
                Glyphs.Line(-0.4f, -0.75f, 0, -0.5f, 0.4f, -0.75f))),
        new("Skill points", $"Each level brings a skill point. [{GrowthFeature.Control}] opens the skills, and there it buys one.",
            Glyphs.Draw([.. Glyphs.Rays(5, 0, 0.9f), Glyphs.Ring(0, 0, 0.45f)]),
            static now => now.Hub.mainPlayerExperienceSystem is var growth && growth.totalExperiencePoints > 0 &&
                !growth.levelUpPanel.ActiveSelf),
        new("Phone boxes", "Call home from a phone box to save the game. There you can also go back to an older one.",
            Glyphs.Draw(Glyphs.Line(-0.45f, -0.9f, -0.45f, 0.9f, 0.45f, 0.9f, 0.45f, -0.9f, -0.45f, -0.9f),
                Glyphs.Line(-0.2f, 0.5f, 0.2f, 0.5f, 0.2f, 0, -0.2f, 0, -0.2f, 0.5f)),
            static now => now.Hub.mainUsingDevicesSystem.objectToUse is var device && device && device.GetComponent<saveGameSystem>()),
    ];

    public playerComponentsManager Hub;
    public Swinger Swinger;

    readonly bool[] given = new bool[all.Length];

    playerTutorialSystem Tutorials => Hub.mainPlayerTutorialSystem;

    /// <summary>A mission's clock and its cut-scenes are no place for a page to read.</summary>
    protected override void OnStart() => Tutorials.tutorialsEnabled = AreGiven && ModeSelection.modeNumber != ModeSelection.MissionMode;

    protected override void OnFrame()
    {
        var hero = Hub.mainPlayerController;
        if (!Tutorials.tutorialsEnabled || Tutorials.tutorialOpened || Time.Scale == 0 || hero.playerMenuActive ||
            !hero.canMove && !hero.driving) return;
        for (var i = 0; i < all.Length; i++)
        {
            if (given[i] || all[i].Matters == null || !all[i].Matters(this)) continue;
            given[i] = true;
            Tutorials.activateTutorialByName(all[i].Name);
            return;
        }
    }

    /// <summary>Whoever takes the wheel for the first time learns how this kind of vehicle is driven.</summary>
    public static void GiveAtTheWheel(Vehicle vehicle, string lesson)
    {
        var teacher = vehicle.Body.AddComponent<tutorialActivatorSystem>();
        teacher.tutorialName = lesson;
        teacher.extraString = "";
        vehicle.Seats.eventOnDriverGetOn.Bind(teacher, static (teacher, driver) =>
        {
            if (driver.Tag == Tags.Player) teacher.activateTutorial(driver);
        });
    }

    // ---- the pages

    public static void AddTo(Character player, Hud hud)
    {
        var reader = player.Hub.mainPlayerTutorialSystem;
        reader.playerControllerManager = player.Controller;
        reader.playerInput = player.Input;
        reader.pauseManager = player.Hub.mainPauseManager;
        GameMenu.Register(player, Menu, reader, static reader => reader.closeTutorial(), timeScale: 0);

        var canvas = hud.Screen(Menu, SortOrders.GameMenus);
        var screen = canvas.SceneObject.AddComponent<tutorialUISystem>();
        screen.tutorialsPanel = canvas.SceneObject;
        screen.mainPlayerTutorialSystem = reader;
        foreach (var lesson in all) screen.tutorialInfoList.Add(Page(lesson, canvas.Transform, player.Hub.mainPauseManager));
        reader.mainTutorialUISystem = screen;

        var lessons = reader.SceneObject.AddComponent<Lessons>();
        lessons.Hub = player.Hub;
        lessons.Swinger = player.Get<Swinger>();
    }

    static tutorialInfo Page(Lesson lesson, Transform canvas, menuPause menus)
    {
        const float width = 780, icon = 120;
        var frame = Interface.Panel(lesson.Name, canvas, new(width, 270)).RectTransform;
        var disc = Widgets.Disc("Disc", frame, icon, Theme.Accent, border: 4).RectTransform.Pin(new(0, 0.5f), new(32, 0), new(icon));
        Interface.Rectangle("Picture", disc, new(icon * 0.6f)).Picture().Texture = lesson.Picture;

        var texts = Interface.Rectangle("Texts", frame).Pin(new(0, 1), new(icon + 64, -28), new(width - icon - 96, 0));
        texts.Stack(spacing: 12);
        var title = Widgets.Paragraph(lesson.Name, texts, Theme.Heading);
        Widgets.Paragraph(lesson.Text, texts, Theme.Body);
        var way = Widgets.Paragraph("Press or tap: go on", texts, Theme.Small);
        title.Bold = true;
        title.Color = Theme.Accent;
        way.Color = Theme.QuietInk;

        frame.SceneObject.AddComponent<HoldsTime>().Menus = menus;
        frame.SceneObject.SetActive(false);
        return new()
        {
            Name = lesson.Name,
            panelGameObject = frame.SceneObject,
            pressAnyButtonToNextTutorial = true,
            playTutorialOnlyOnce = true,
            timeToEnableKeys = 0.8f,
        };
    }

    /// <summary>A tutorial with a time scale of its own could be closed by a key that was meant for the game.</summary>
    sealed class HoldsTime : Component
    {
        public menuPause Menus;

        protected override void OnEnable() => Menus.setIngameMenuOpenedState(Menu, true, activateEvents: true);
        protected override void OnDisable() => Menus.setIngameMenuOpenedState(Menu, false, activateEvents: true);
    }
}
