/*
 * Puts the player's pause screen and in-game windows through key presses, direct calls, mouse and
 * gamepad, and checks that whatever a menu takes from play is given back. Every test works on one
 * HudScene, reached through scene, with Menus as the shortcut to its menuPause. Input goes in
 * through scene.Tap or Devices.Next, scene.Host.Run lets game time pass, and the result is read
 * from the scene and from statics such as Time, Devices and Engine.Audio. Many tests end in
 * AssertPlaying, which holds the one definition of undisturbed play, so a new thing that menus can
 * take away belongs there.
 */
using System.Numerics;
using Game.Content;

namespace Zelmar.Tests;

public sealed class MenuTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new MenuTests for each test case, each row of a theory included, so settings
    /// changed on this scene do not reach the next case; Dispose ends it.
    /// </summary>
    readonly HudScene scene = new();

    menuPause Menus => scene.Menus;

    public void Dispose() => scene.Dispose();

    /// <summary>
    /// Compares the whole state as one tuple, so a failure prints all values together and not just
    /// the first that differs. The floats are compared exactly: a time scale of 0.99 left behind by
    /// a pause fails. The parameter only names in the message what came before.
    /// </summary>
    void AssertPlaying(string after = "")
    {
        var body = scene.Hero.mainPlayerController;
        var state = (Time.Scale, Time.PhysicsStep, Engine.Audio.Paused, Devices.CursorVisible, Devices.CursorLock,
            scene.Hero.mainPlayerCamera.cameraCanBeUsed,
            body.canMove, scene.Hero.mainPlayerInputManager.inputEnabled, Menus.isGamePaused(), body.playerMenuActive, scene.Open);
        Assert.True(state == (1, 0.02f, false, false, CursorLock.Locked, true, true, true, false, false, ""), $"{state} after {after}");
    }

    /// <summary>
    /// Plays random sequences of moves on a single scene. Because the scene is not rebuilt between
    /// rounds, anything a round leaves behind also burdens the following ones.
    /// </summary>
    [Fact]
    public void Menus_in_any_order_give_everything_back()
    {
        (string Name, Action Do)[] moves =
        [
            ("escape", () => scene.Tap(Key.Escape)),
            ("console", () => scene.Tap(Key.BackQuote)),
            ("A", () => WhilePlaying(() => Menus.openPlayerOpenMenuByName("A"))),
            ("B", () => WhilePlaying(() => Menus.openPlayerOpenMenuByName("B"))),
            ("default", () => WhilePlaying(Menus.inputOpenOrClosePlayerMenu)),
            ("next", Menus.inputOpenNextPlayerOpenMenu),
            ("close A", () => Menus.closePlayerMenuByName("A")),
            ("close panel B", () => Menus.getIngameMenuPanelByName("B").openOrCloseMenuPanel(false)),
            ("options", () => { if (Menus.gamePaused) Menus.openPauseMenuByName("Options"); }),
            ("resume", PauseScreen.Of(scene.Hero).Resume),
            ("die and get up", () => { Menus.death(); Menus.getUp(); }),
            ("get up", Menus.getUp),
        ];
        // The fixed seed repeats the same sequences on every run, so a failure can be played
        // again. GetItems draws with replacement: one round of 6 may hold the same move twice,
        // which also covers closing what was just opened.
        var dice = new Random(3);
        for (var round = 0; round < 150; round++)
        {
            var played = dice.GetItems(moves, 6);
            foreach (var move in played)
            {
                move.Do();
                // Time passes after each move, so the next one can meet a window or pause that is
                // still settling. At normal speed 0.04 is two physics steps of 0.02.
                scene.Host.Run(0.04f);
            }
            // Escape is pressed only while something is still open or paused, and at most twice. A
            // state that needs a third press to get back to play therefore fails in the check
            // below.
            for (var i = 0; i < 2 && (Menus.gamePaused || scene.Open != ""); i++) scene.Tap(Key.Escape);
            AssertPlaying(string.Join(", ", played.Select(move => move.Name)));
        }

        // Turns a move into nothing while the game is paused. The "options" move has the opposite
        // guard and acts only during a pause.
        void WhilePlaying(Action call)
        {
            if (!Menus.isGamePaused()) call();
        }
    }

    /// <summary>
    /// The row's value is both the setting and the expected cursor: with true death() shows it,
    /// with false it stays hidden. getUp() must lead back to full play either way.
    /// </summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_defeat_without_a_menu_needs_no_cursor(bool hasMenu)
    {
        Menus.activateDeathMenuWhenPlayeDies = hasMenu;
        Menus.death();
        Assert.Equal(hasMenu, Devices.CursorVisible);
        Menus.getUp();
        AssertPlaying();
    }

    /// <summary>
    /// At scale 0.5 the physics step shrinks with time, 0.02 × 0.5 = 0.01. At scale 0 the same
    /// product would be 0, so the step is expected to stay at 0.02. The body keeps canMove when
    /// time stands still and loses it when time merely slows; the camera is held in both rows.
    /// </summary>
    [Theory]
    [InlineData(0, 0.02f, true), InlineData(0.5f, 0.01f, false)]
    public void A_pause_stops_time_sound_and_camera(float scale, float step, bool canMove)
    {
        Menus.timeScaleOnGamePaused = scale;
        scene.Tap(Key.Escape);
        Assert.Equal((scale, step, canMove), (Time.Scale, Time.PhysicsStep, scene.Hero.mainPlayerController.canMove));
        Assert.True(Engine.Audio.Paused && Devices.CursorVisible && Menus.blurUIPanel.ActiveSelf);
        Assert.False(scene.Hero.mainPlayerCamera.cameraCanBeUsed);
        scene.Tap(Key.Escape);
        AssertPlaying();
    }

    /// <summary>
    /// Each wish changes one thing outside of any pause. A pause lays its own values over it and
    /// must put the wish back when it ends, not the values of plain play; ending the wish
    /// afterwards must then leave no trace.
    /// </summary>
    [Fact]
    public void What_was_asked_for_outlives_a_pause_and_ends_as_asked()
    {
        var slowMotion = scene.Hero.GetComponent<timeBullet>();
        var fingers = scene.Hero.mainPlayerInputManager.touchPanel;
        // A sibling of the blur panel, so the "blur" wish can move the panel under another parent
        // and see whether a pause leaves it there.
        var window = new SceneObject("Behind It", Menus.blurUIPanel.Transform.Parent).Transform;
        var view = scene.Hero.mainPlayerCamera;
        (string What, Action Ask, Func<bool> HasIt, Action End)[] wishes =
        [
            ("a cursor", () => Menus.showOrHideCursor(true), menuPause.isCursorVisible, () => Menus.showOrHideCursor(false)),
            ("a cursor until a click", () => Menus.showOrHideCursor(true), menuPause.isCursorVisible, () => scene.Tap(Key.Mouse0)),
            ("a loose cursor", () => menuPause.setCursorVisibleState(true), menuPause.isCursorVisible, () => scene.Tap(Key.Mouse1)),
            ("a cursor that was there", () => Menus.setPreviousCursorState(true), () => Menus.cursorState.currentVisible,
                () => Menus.setCurrentCursorState(false)),
            ("a view that stands still", () => Menus.changeCameraState(false), () => !view.cameraCanBeUsed,
                () => Menus.changeCameraState(true)),
            ("a view under a cursor", () => Menus.changeCursorState(false), () => !Menus.cursorState.currentCameraEnabled,
                () => Menus.setPreviousCameraState(true)),
            ("half speed in slow motion", () => Slow(0.5f), () => (Time.Scale, Time.PhysicsStep) == (0.5f, 0.01f), EndSlow),
            ("no slow motion", () => Slow(1), () => Time.Scale == 1, EndSlow),
            ("a blur", () => Menus.changeBlurUIPanelValue(true, window, true),
                () => Menus.blurUIPanel.ActiveSelf && Menus.blurUIPanel.Transform.Parent == window,
                () => Menus.changeBlurUIPanelValue(false, window, true)),
            ("the look of a pause", () => Menus.setPauseScreenWithoutPausingGameState(true),
                () => Menus.blackBottomImage.Enabled && menuPause.isCursorVisible() && scene.Hero.mainPlayerController.gamePaused,
                () => Menus.setPauseScreenWithoutPausingGameState(false)),
            ("keys in place of fingers", () => Touch(Menus.checkTouchControls), () => !Menus.isUsingTouchControls(),
                () => EndTouch(Menus.checkTouchControls)),
            ("fingers that are not needed", () => Touch(Menus.checkTouchControlsWithoutDisableThem),
                () => Menus.isUsingTouchControls() && !fingers.ActiveSelf, () => EndTouch(Menus.checkTouchControlsWithoutDisableThem)),
        ];
        // The wishes share one scene and run in order, so AssertPlaying at the end of each is also
        // the precondition of the next.
        foreach (var wish in wishes)
        {
            wish.Ask();
            scene.Host.Run(0.1f);
            Assert.True(wish.HasIt(), wish.What);
            // pause() is a switch: the first call pauses and the second resumes, with time in
            // between for each to take hold.
            Menus.pause();
            scene.Host.Run(0.1f);
            Menus.pause();
            scene.Host.Run(0.1f);
            Assert.True(wish.HasIt(), $"{wish.What}, after a pause");
            wish.End();
            scene.Host.Run(0.1f);
            AssertPlaying(wish.What);
        }

        // Starts slow motion at 0.1 and then overrules it, so two sources compete for the time
        // scale. After the pause the later value has to return: 0.5 with a step of 0.01, or 1, but
        // not the 0.1 of the slow motion.
        void Slow(float overruledBy)
        {
            slowMotion.setBulletTimeState(true, 0.1f);
            Menus.setTimeScale(overruledBy);
        }

        // Both sources have to be withdrawn, or one of them could still hold the scale when
        // AssertPlaying looks.
        void EndSlow()
        {
            slowMotion.setBulletTimeState(false, 1);
            Menus.setTimeScale(1);
        }

        // Touch controls must be on before the check has anything to take away. With false,
        // checkTouchControls ends their use, while checkTouchControlsWithoutDisableThem keeps them
        // in use and only hides the panel.
        void Touch(Action<bool> check)
        {
            Menus.enableOrDisableTouchControls(true);
            check(false);
        }

        void EndTouch(Action<bool> check)
        {
            check(true);
            // Checked here because AssertPlaying does not look at touch controls, and the next
            // line switches them off again.
            Assert.True(Menus.isUsingTouchControls() && fingers.ActiveSelf);
            Menus.enableOrDisableTouchControls(false);
        }
    }

    [Fact]
    public void A_click_takes_no_cursor_that_somebody_needs()
    {
        // Five separate reasons to keep the cursor, each a method that takes true to claim it and
        // false to let go. As method groups they also supply their own names for the failure
        // messages.
        Action<bool>[] needs =
        [
            Menus.usingDeviceState, Menus.usingPointAndClickState, Menus.setIgnoreHideCursorOnClickActiveState,
            Menus.setMouseButtonPressPausedState, scene.Hero.mainPlayerController.setUsingDeviceState,
        ];
        foreach (var need in needs)
        {
            Menus.showOrHideCursor(true);
            need(true);
            scene.Tap(Key.Mouse0);
            Assert.True(menuPause.isCursorVisible(), need.Method.Name);
            need(false);
            // The same click that was ignored above must now hide the cursor, which shows that the
            // need kept it and not a click that went unnoticed.
            scene.Tap(Key.Mouse0);
            AssertPlaying(need.Method.Name);
        }
    }

    [Fact]
    public void Whose_window_is_open_keeps_the_cursor_when_another_player_closes_his()
    {
        var other = scene.AddSecondPlayer().mainPauseManager;
        Menus.openPlayerOpenMenuByName("A");
        other.openPlayerOpenMenuByName("B");
        // Opening by name works as a switch, so the second call closes B again. The cursor is
        // shared by both players, and A, still open for the first one, must keep it through the
        // click below.
        other.openPlayerOpenMenuByName("B");
        scene.Tap(Key.Mouse0);
        Assert.True(menuPause.isCursorVisible());
        Menus.openPlayerOpenMenuByName("A");
        AssertPlaying();
    }

    /// <summary>
    /// Escape closes window B but does not lift a pause that was set through setMenuPausedState;
    /// the matching call with false ends it.
    /// </summary>
    [Fact]
    public void The_pause_of_another_player_is_theirs_to_end()
    {
        Menus.openPlayerOpenMenuByName("B");
        Menus.setMenuPausedState(true);
        scene.Tap(Key.Escape);
        Assert.Equal((true, ""), (Menus.gamePaused, scene.Open));
        Menus.setMenuPausedState(false);
        AssertPlaying();
    }

    [Fact]
    public void Leafing_skips_what_cannot_be_used_and_wraps()
    {
        // Keeps just the menus with names of one letter, so the round is short enough to follow:
        // A, then B, which is made unusable, then C.
        Menus.playerMenuInfoList.RemoveAll(menu => menu.Name.Length > 1);
        Menus.setDisabledMenuCanBeUsedState("B");
        Menus.inputOpenOrClosePlayerMenu();
        Assert.Equal(("A", 0), (scene.Open, Time.Scale));
        Menus.openNextPlayerOpenMenu();
        // B is skipped. A stops time and C does not, so moving on from A must also set the scale
        // back from 0 to 1.
        Assert.Equal(("C", 1), (scene.Open, Time.Scale));
        // From C the next step runs past the end to A, and the step back from A wraps to C.
        // Closing A then has to do nothing, because A is no longer the open one.
        Menus.openNextPlayerOpenMenu();
        Menus.openPreviousPlayerOpenMenu();
        Menus.closePlayerMenuByName("A");
        Assert.Equal("C", scene.Open);
        Menus.openPlayerOpenMenuByName("C");
        AssertPlaying();
    }

    /// <summary>
    /// While actionActive holds, a menu may not change canMove itself. It leaves a flag instead,
    /// one for stopping the body and one for freeing it, and the later request must clear the
    /// earlier.
    /// </summary>
    [Fact]
    public void A_menu_waits_for_the_end_of_an_action_to_stop_the_body()
    {
        var body = scene.Hero.mainPlayerController;
        body.actionActive = true;
        Menus.openPlayerOpenMenuByName("C");
        Assert.True(body.canMove && body.disableChangeScriptStateAfterFinishActionState);
        // Set by hand as though the stop had been carried out, so the check below can tell whether
        // closing the menu frees the body directly or only asks for it.
        body.canMove = false;
        Menus.closePlayerMenuByName("C");
        Assert.True(!body.canMove && body.enableChangeScriptStateAfterFinishActionState &&
            !body.disableChangeScriptStateAfterFinishActionState);
    }

    [Theory]
    [InlineData("B", false), InlineData("Options", true)]
    public void A_trigger_holds_the_screen_until_the_pause_key_closes_it(string menu, bool isPausePage)
    {
        var trigger = new SceneObject("Terminal").AddComponent<openMenuSystem>();
        trigger.openMenuEnabled = true;
        trigger.menuToOpenName = menu;
        trigger.openPauseMenu = isPausePage;
        trigger.pauseEscapeMenuKey = false;
        trigger.openMenuDelay = 0.5f;
        trigger.setCurrentPlayer(scene.Hero.SceneObject);

        // closed before it has opened
        trigger.openMenu();
        trigger.closeMenu();
        // One second outlasts the opening delay of 0.5, so an opening that closeMenu had left
        // pending would show up here.
        scene.Host.Run(1);
        AssertPlaying("a close during the delay");

        trigger.openMenu();
        scene.Host.Run(1);
        // While the trigger holds the screen, a request for another window must be ignored. A
        // pause page does not count as an open player menu, hence the different expectation for
        // scene.Open.
        Menus.openPlayerOpenMenuByName("A");
        Assert.Equal((true, isPausePage ? "" : menu), (Devices.CursorVisible, scene.Open));
        scene.Tap(Key.Escape);
        scene.Host.Run(0.2f);
        AssertPlaying("the pause key");
    }

    /// <summary>
    /// The window does not exist at first: the entry carries a template, and
    /// checkcreateIngameMenuPanel makes the real panel from it. The entry must be in the list
    /// before that call, and its name matches menuPanelName so that the panel is found by it.
    /// </summary>
    [Fact]
    public void A_window_from_a_template_fades_in_and_out()
    {
        var panel = SceneObject.Template("Window").AddComponent<ingameMenuPanel>();
        panel.menuPanelName = "Made";
        panel.menuPanelObject = new SceneObject("Face", panel.Transform);
        panel.menuPanelObject.AddComponent<CanvasGroup>();
        var entry = new menuPause.ingameMenuInfo { Name = "Made", menuPanelPrefab = panel.SceneObject, useMenuCanvasGroup = true };
        Menus.ingameMenuInfoList.Add(entry);
        Menus.useCanvasGroup = true;
        // The two names read the other way round from their effect. Opening runs at
        // fadeOffPanelSpeed, so 0.5 seconds at speed 1 give an opacity of 0.5. Closing runs at
        // fadeOnPanelSpeed, so 0.5 at speed 4 is gone after 0.125 seconds.
        Menus.fadeOffPanelSpeed = 1;
        Menus.fadeOnPanelSpeed = 4;
        Menus.checkcreateIngameMenuPanel("Made");

        Menus.getIngameMenuPanelByName("Made").openOrCloseMenuPanel(true);
        scene.Host.Run(0.5f);
        Assert.Equal(0.5f, entry.menuCanvasGroup.Opacity, 0.05f);
        scene.Tap(Key.Escape);
        // The object has to stay active while it fades, or the fade would not be seen. The 0.2
        // seconds below are enough for speed 4 but would not be for speed 1.
        Assert.True(entry.menuPanelGameObject.ActiveSelf);
        scene.Host.Run(0.2f);
        Assert.False(entry.menuPanelGameObject.ActiveSelf);
    }

    [Fact]
    public void A_dragged_panel_stays_on_the_screen_and_goes_home_when_the_window_closes()
    {
        var window = Menus.getIngameMenuPanelByName("A");
        var home = window.menuPanelObject.Transform;
        var dragged = Interface.Rectangle("Dragged", home);
        window.movePanelsEnabled = true;
        window.mainPanelToMoveTransform = Interface.Rectangle("Hand", home);
        window.openOrCloseMenuPanel(true);
        window.enableMovePanel(dragged);
        // One unit from the right edge and 3 from the bottom value of the axis. The position is
        // held 20 inside both, so x becomes Width - 20 and y goes from 3 up to 20.
        Devices.Next.PlaceMouse(new(Screen.Width - 1, 3));
        scene.Host.Run(0.1f);
        Assert.Equal(new Vector2(Screen.Width - 20, 20), window.newPosition);
        window.closeMenuPanelIfOpened();
        Assert.Equal(home, dragged.Parent);
    }

    [Fact]
    public void Time_and_sound_run_again_before_a_scene_is_built_and_a_wrong_index_loads_nothing()
    {
        (float, float, bool) found = default;
        // The callback runs while the scene is being built and records what its objects would
        // find. If it never ran, found would keep its default scale of 0 and the comparison below
        // would fail too.
        Scenes.Register("After the Pause", () => found = (Time.Scale, Time.PhysicsStep, Engine.Audio.Paused));
        Menus.timeScaleOnGamePaused = 0.5f;
        Menus.pause();
        // Indexes start at 0, so Count is one past the last scene. Nothing may be loaded: the menu
        // still exists and the sound is still paused.
        Menus.sceneNumberForHomeMenu = Scenes.Count;
        Menus.confirmGoToHomeMenu();
        Assert.True(Menus && Engine.Audio.Paused);

        Menus.sceneNumberForHomeMenu = Scenes.IndexOf("After the Pause");
        Menus.confirmGoToHomeMenu();
        Assert.Equal((1, 0.02f, false), found);
        Assert.Equal((true, CursorLock.Free), (Devices.CursorVisible, Devices.CursorLock));
    }

    [Fact]
    public void A_gamepad_walks_the_pause_menu()
    {
        // The pad needs some time to be noticed before its buttons count.
        Devices.Next.Connect(1, "Pad");
        scene.Host.Run(0.2f);
        Press(GamepadButton.Start);
        Devices.Next.DPad(1, 0, -1);
        scene.Host.Run(0.1f);
        Devices.Next.DPad(1, 0, 0);
        Assert.NotEqual("Resume", UISystem.Selected.Name);
        WalkTo("Options");
        Press(GamepadButton.A);
        Assert.Equal("Sound Control", UISystem.Selected.Name);
        Press(GamepadButton.B);
        Assert.Equal("Options", UISystem.Selected.Name);
        WalkTo("Resume");
        Press(GamepadButton.A);
        // A confirms "Resume" and is also the jump button, so the press that closes the menu could
        // reach the body as well. The wait gives such a jump time to lift him off the ground.
        scene.Host.Run(0.35f);
        AssertPlaying();
        Assert.True(scene.Hero.mainPlayerController.playerOnGround, "the button that ended the pause made him jump");

        // Selects the button directly instead of by D-pad steps, so the test does not depend on
        // the order of the menu.
        void WalkTo(string button)
        {
            UISystem.Selected = SceneObject.Find(button);
            scene.Host.Run(0.05f);
        }

        // Press and release are separated by a run; within a single frame the button could be up
        // again before anything had read it.
        void Press(GamepadButton button)
        {
            Devices.Next.Press(1, button);
            scene.Host.Run(0.05f);
            Devices.Next.Release(1, button);
            scene.Host.Run(0.05f);
        }
    }

    /// <summary>
    /// Drags the jump button to a new place and leaves the page by one of two buttons. "Done" must
    /// keep the new position and "Cancel" must return to the one noted before the drag.
    /// </summary>
    [Theory]
    [InlineData("Done", true), InlineData("Cancel", false)]
    public void A_touch_button_is_dragged_elsewhere(string endsWith, bool kept)
    {
        Menus.pause();
        Menus.switchControls();
        Menus.pause();
        Menus.openPauseMenuByName("Touch Buttons");
        scene.Host.Run(0.1f);
        var jump = SceneObject.Find("Movement Jump").Transform;
        var (from, to) = (jump.Position, new Vector3(300, 300, 0));
        Devices.Next.PlaceMouse(new(from.X, from.Y));
        Devices.Next.Press(Key.Mouse0);
        // The drag needs frames of its own for grabbing, moving and letting go, so that each is
        // seen in turn.
        scene.Host.Run(0.05f);
        Devices.Next.PlaceMouse(new(to.X, to.Y));
        scene.Host.Run(0.05f);
        Devices.Next.Release(Key.Mouse0);
        scene.Host.Run(0.05f);

        SceneObject.Find(endsWith).GetComponent<Button>().Submit();
        // Reads the stored positions again. Without it the "Done" row would pass on the position
        // the drag left in the scene, even if nothing had been stored.
        Menus.editControlPositionManager.Load();
        Assert.True(Vector3.Distance(kept ? to : from, jump.Position) < 0.5f, $"it is at {jump.Position}");
    }
}
