/*
 * Checks what is visible or pointed at on a player's screen. The first two tests drive a
 * playerInputPanelSystem built by Scene, and read the result from which scene objects are active:
 * key and pad variants through Shown, touch panels through a local Show. The last test builds its
 * own scene with a cursor and a button, and follows the pointer as pad and mouse take turns. State
 * carries over from one assertion to the next, so the order of steps within a test matters.
 */
namespace Zelmar.Tests;

/// <summary>What stands on a player's screen: touch panels, key panels, and the pointer that a gamepad moves.</summary>
public class PanelTests
{
    static InputScene Scene(out playerInputPanelSystem panels)
    {
        // A lambda cannot capture an out parameter, so the panel system goes into a local first
        // and is handed out at the end.
        playerInputPanelSystem made = null;
        var scene = new InputScene(scene =>
        {
            made = scene.Player.SceneObject.AddComponent<playerInputPanelSystem>();
            made.playerInput = scene.Player;
            scene.Player.mainPlayerInputPanelSystem = made;
            var screen = new SceneObject("Screen").AddComponent<inputPanelUISystem>();
            screen.screenActionParent = screen.SceneObject;
            foreach (var name in new[] { "Game", "Drive", "Examine" })
            {
                var root = new SceneObject(name, screen.Transform);
                // Each panel starts switched off, so whatever Shown reports later was switched on
                // by a call in the test.
                root.SetActive(false);
                screen.screenActionInfoList.Add(new()
                {
                    screenActionName = name,
                    isMainGameScreenActionPanel = name == "Game",
                    screenActionsGameObject = root,
                    mainScreenActionGameObject = new(name + " keys", root.Transform),
                    screenActionsGamepadGameObject = new(name + " pad", root.Transform),
                });
            }
            // Connects the screen with the player's panel system. Shown reads
            // panels.screenActionInfoList, which is not filled directly here, so this has to come
            // after the three panels are added.
            screen.searchPlayerInputPanelSystem(made);
        });
        panels = made;
        return scene;
    }

    /// <summary>
    /// A variant counts only if it and its parents are active: "Game keys" needs both the "Game"
    /// root and its key object switched on.
    /// </summary>
    static string Shown(playerInputPanelSystem panels) => string.Join(", ", panels.screenActionInfoList
        .SelectMany(panel => new[] { panel.mainScreenActionGameObject, panel.screenActionsGamepadGameObject })
        .Where(variant => variant.ActiveInHierarchy).Select(variant => variant.Name));

    [Fact]
    public void Special_panels_replace_the_main_one_and_give_way_to_it_again()
    {
        using var scene = Scene(out var panels);
        panels.enableSingleActionScreen("Game");
        Assert.Equal("Game keys", Shown(panels));
        panels.enableOrDisableActionScreen("Drive", true);
        Assert.Equal("Drive keys", Shown(panels));
        panels.enableOrDisableActionScreen("Drive", false);
        Assert.Equal("Game keys", Shown(panels));

        // Examine follows Drive, so going back one step leads to Drive and not to the main panel.
        panels.enableSingleActionScreen("Drive");
        panels.enableSingleActionScreen("Examine");
        panels.enablePreviousActionScreen();
        Assert.Equal("Drive keys", Shown(panels));
        // An unknown name must leave the shown panel as it is, not clear the screen.
        panels.enableActionScreen("unknown");
        Assert.Equal("Drive keys", Shown(panels));

        // Passing false swaps the key variant for the pad variant of the same panel.
        scene.Player.checkPanelsActiveOnGamepadOrKeyboard(false);
        Assert.Equal("Drive pad", Shown(panels));

        // With touch controls set, asking for "Game" leaves "Drive pad" standing. The screen
        // empties after changeControlsType(true).
        scene.Game.useTouchControls = true;
        scene.Step();
        panels.enableSingleActionScreen("Game");
        Assert.Equal("Drive pad", Shown(panels));
        scene.Player.changeControlsType(true);
        Assert.Equal("", Shown(panels));
    }

    [Fact]
    public void A_scheme_shows_its_touch_panels_and_no_others()
    {
        using var scene = Scene(out var panels);
        var names = new[] { "Move", "Fight", "Drive" };
        panels.touchPanelsInfoList = names.Select(name => new touchPanelsInfo { Name = name, touchPanel = new(name) }).ToList();
        var objects = panels.touchPanelsInfoList.ConvertAll(panel => panel.touchPanel);
        panels.touchPanelsSchemesInfoList =
        [
            new() { Name = "On foot", isMainGameTouchPanel = true, enabledPanels = [objects[0], objects[1]] },
            new() { Name = "Vehicle", enabledPanels = [objects[2]] },
            new() { Name = "Nothing" },
        ];
        Assert.Equal("Move Fight", Show(() => panels.enableTouchPanelSchemeByName("On foot")));
        // Two holders stack up: "car" asks for Vehicle, then "photo" for Nothing. Letting go of
        // "car" underneath changes nothing visible, as "photo" is still on top. Once "photo" lets
        // go too, the scheme from before the holds returns.
        Assert.Equal("Drive", Show(() => panels.holdTouchPanelScheme("car", "Vehicle")));
        Assert.Equal("", Show(() => panels.holdTouchPanelScheme("photo", "Nothing")));
        Assert.Equal("", Show(() => panels.letGoOfTouchPanelScheme("car")));
        Assert.Equal("Move Fight", Show(() => panels.letGoOfTouchPanelScheme("photo")));
        // Going back swaps the last two schemes: Nothing, then On foot, then back to Nothing, and
        // back again to On foot.
        Assert.Equal("", Show(() => panels.enableTouchPanelSchemeByName("Nothing")));
        Assert.Equal("Move Fight", Show(panels.enableCurrentMainTouchPanelScheme));
        Assert.Equal("", Show(panels.enablePreviousTouchPanelScheme));
        Assert.Equal("Move Fight", Show(panels.enablePreviousTouchPanelScheme));

        // Names come out in the order of the panel list, whatever order the panels were switched
        // on in.
        string Show(Action change)
        {
            change();
            return string.Join(" ", objects.Where(panel => panel.ActiveSelf).Select(panel => panel.Name));
        }
    }

    [Fact]
    public void A_gamepad_moves_the_pointer_and_clicks_until_the_mouse_moves()
    {
        using var scene = new InputScene();
        var cursor = new SceneObject("Cursor").AddComponent<mouseCursorController>();
        cursor.input = scene.Table;
        cursor.playerInput = scene.Player;
        var clicks = 0;
        var canvas = Interface.Canvas("Menu");
        var button = Interface.Button("Play", canvas.Transform, new(200, 80));
        button.OnClick.Listen(() => clicks++);
        Devices.Next.PlaceMouse(new(100, 360));
        Devices.Next.Connect(1, "Pad");
        scene.Step();
        scene.Step();
        // The game time stands still from here on, so the pointer has to move and click without
        // it, as in a paused game.
        Time.Scale = 0;

        cursor.showOrHideMouseController(scene.Player, state: true, 1, pausingGame: true);
        Devices.Next.Sticks(1, default, new(0.5f, 0));
        // 78 frames of 1/60 s are 1.3 s. At half stick the pointer must go from X 100 to between
        // 630 and 660, which is also where the button has to be for the click below.
        for (var i = 0; i < 78; i++) scene.Step();
        Devices.Next.Sticks(1, default, default);
        scene.Step();
        Assert.InRange(Devices.MousePosition.X, 630, 660);
        Assert.Equal(Devices.MousePosition, Devices.WantedPointer);

        Devices.Next.Press(1, GamepadButton.A);
        for (var i = 0; i < 3; i++) scene.Step();
        Devices.Next.Release(1, GamepadButton.A);
        for (var i = 0; i < 3; i++) scene.Step();
        Assert.Equal(1, clicks);

        // The pad is pulled out while A is down. Key.Mouse0 must not stay held then, or the
        // interface would see an endless click.
        Devices.Next.Press(1, GamepadButton.A);
        for (var i = 0; i < 3; i++) scene.Step();
        Devices.Next.Disconnect(1);
        for (var i = 0; i < 3; i++) scene.Step();
        Assert.False(Devices.IsHeld(Key.Mouse0));
        Devices.Next.Connect(1, "Pad");
        for (var i = 0; i < 3; i++) scene.Step();

        // The stick is pushed up while the mouse moves a little. The mouse wins for at least 50
        // frames, about 0.8 s; within the next 200 the stick takes over again and carries the
        // pointer to the top edge, where it stops at Height - 1.
        Devices.Next.Sticks(1, default, new(0, 1));
        Devices.Next.MoveMouse(new(5, 0));
        scene.Step();
        var place = Devices.MousePosition;
        for (var i = 0; i < 50; i++) scene.Step();
        Assert.Equal(place, Devices.MousePosition);
        for (var i = 0; i < 200; i++) scene.Step();
        Assert.Equal(Screen.Height - 1, Devices.MousePosition.Y);

        place = Devices.MousePosition;
        Devices.Next.Sticks(1, default, default);
        Time.Scale = 1;
        // The cursor remembers its place for a limited time. Hidden for 0.5 s, it returns to where
        // it was; after 1.5 s it stays where the mouse has been put meanwhile.
        foreach (var (seconds, comesBack) in new[] { (0.5f, true), (1.5f, false) })
        {
            cursor.showOrHideMouseController(state: false, pausingGame: false);
            Devices.Next.PlaceMouse(new(100, 360));
            scene.Host.Run(seconds);
            cursor.showOrHideMouseController(state: true, pausingGame: false);
            scene.Step();
            Assert.Equal(comesBack ? place : new(100, 360), Devices.MousePosition);
        }
    }
}
