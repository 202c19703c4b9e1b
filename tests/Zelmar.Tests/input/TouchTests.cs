/*
 * Drives the on-screen touch controls with scripted fingers and a mouse, and checks what the input
 * layer and the player get from them. Scene builds one button and one joystick at known pixels;
 * the tests queue device events on Devices.Next and call scene.Step to let a frame see them.
 * TakeFired gives the number of fires since it was last asked and starts again from zero, so the
 * moment of the call matters.
 */
namespace Zelmar.Tests;

public class TouchTests
{
    /// <summary>
    /// Outside both elements: the joystick is 300 wide at (200, 200) and the button 100 wide at
    /// (600, 300).
    /// </summary>
    static readonly Vector2 elsewhere = new(1000, 100);

    /// <summary>A round button and a joystick on the screen, and the action that the button stands for.</summary>
    static InputScene Scene(out touchButtonListener button, out touchJoystick joystick,
        inputManager.buttonType press = inputManager.buttonType.getKeyDown)
    {
        touchButtonListener madeButton = null;
        touchJoystick madeJoystick = null;
        var scene = new InputScene(scene =>
        {
            scene.Game.useTouchControls = true;
            var canvas = Interface.Canvas("Touch");
            canvas.ReferenceResolution = default;
            madeButton = Interface.Rectangle("Jump", canvas.Transform, new(100)).SceneObject.AddComponent<touchButtonListener>();
            madeButton.buttonIcon = madeButton.SceneObject.AddComponent<Image>();
            PutAt(madeButton.Transform, new(600, 300));
            scene.Table.touchButtonList = [madeButton];
            scene.Table.touchButtonsInfoList = [new() { Name = "Main", touchButtonList = [madeButton] }];
            scene.Table.multiAxesList[0].axes[0].touchButtonPanelIndex = 1;

            var area = Interface.Rectangle("Joystick", canvas.Transform, new(300));
            PutAt(area, new(200, 200));
            area.SceneObject.AddComponent<Image>();
            madeJoystick = area.SceneObject.AddComponent<touchJoystick>();
            // A finger 50 pixels from where it landed gives a full axis of 1; the expected axes
            // and stick positions below are worked out from this.
            madeJoystick.dragDistance = 50;
            madeJoystick.showJoystick = true;
            madeJoystick.baseRectTransform = Interface.Rectangle("Base", area);
            madeJoystick.stickRectTransform = Interface.Rectangle("Stick", area);
            area.SceneObject.AddComponent<PointerEvents>().OnPress.Bind(madeJoystick, static joystick => joystick.setHoverState(true));
            scene.Player.touchMovementControl = madeJoystick;
            scene.Listen(0, 0, press);
        });
        button = madeButton;
        joystick = madeJoystick;
        return scene;

        static void PutAt(Transform element, Vector2 pixel)
        {
            var rectangle = (RectTransform)element;
            // With both anchors in the lower left corner, and no reference resolution on the
            // canvas, the anchored position is a screen pixel that a finger can be aimed at.
            rectangle.AnchorMin = rectangle.AnchorMax = Vector2.Zero;
            rectangle.AnchoredPosition = pixel;
        }
    }

    /// <summary>
    /// The five numbers are the fires in each of five frames, with the press in frame 0 and the
    /// release in frame 3. getKeyDown fires in frame 0, getKey in frames 1 and 2 between them, and
    /// getKeyUp in frame 3.
    /// </summary>
    [Theory]
    [InlineData(true, inputManager.buttonType.getKeyDown, 1, 0, 0, 0, 0)]
    [InlineData(true, inputManager.buttonType.getKey, 0, 1, 1, 0, 0)]
    [InlineData(true, inputManager.buttonType.getKeyUp, 0, 0, 0, 1, 0)]
    [InlineData(false, inputManager.buttonType.getKeyDown, 1, 0, 0, 0, 0)]
    [InlineData(false, inputManager.buttonType.getKeyUp, 0, 0, 0, 1, 0)]
    public void A_touch_button_stands_for_its_action(bool fingers, inputManager.buttonType press, params int[] expected)
    {
        using var scene = Scene(out var button, out _, press);
        Devices.IsTouchPlatform = fingers;
        Devices.Next.Press(Key.Space); // keys are off
        var counts = new int[5];
        for (var i = 0; i < 5; i++)
        {
            if (fingers)
            {
                if (i == 0) Devices.Next.Touch(1, new(610, 310));
                if (i == 3) Devices.Next.Lift(1);
            }
            else
            {
                Devices.Next.PlaceMouse(new(610, 310));
                if (i == 0) Devices.Next.Press(Key.Mouse0);
                if (i == 3) Devices.Next.Release(Key.Mouse0);
            }
            scene.Step();
            counts[i] = scene.TakeFired();
        }
        Assert.Equal(expected, counts);
    }

    [Fact]
    public void The_joystick_follows_its_own_finger()
    {
        using var scene = Scene(out _, out var joystick);
        Devices.IsTouchPlatform = true;
        Devices.Next.Touch(1, new(250, 180));
        scene.Step();
        // The finger is now 150 pixels right of its landing point, three times the drag distance,
        // so the axis stops at 1 and the stick at 250 + 50 = 300. The second finger must not pull
        // the stick towards itself.
        Devices.Next.Touch(1, new(400, 180));
        Devices.Next.Touch(2, elsewhere);
        scene.Step();
        scene.Step();
        Assert.Equal(new Vector2(1, 0), joystick.GetAxis());
        Assert.Equal(new Vector3(300, 180, 0), joystick.stickRectTransform.Position);
        Assert.Equal(new Vector2(1, 0), scene.Player.getPlayerMovementAxis());

        // Lifting the other finger leaves the joystick held; lifting its own clears the axis and
        // puts the stick back at (200, 200).
        Devices.Next.Lift(2);
        scene.Step();
        Assert.True(joystick.touchJoystickIsPressed());
        Devices.Next.Lift(1);
        scene.Step();
        Assert.Equal((false, Vector2.Zero), (joystick.touching, joystick.GetAxis()));
        Assert.Equal(new Vector3(200, 200, 0), joystick.stickRectTransform.Position);
    }

    [Fact]
    public void Two_thumbs_in_one_frame_find_their_own_elements()
    {
        using var scene = Scene(out var button, out var joystick);
        Devices.IsTouchPlatform = true;
        Devices.Next.Touch(1, new(250, 180));
        Devices.Next.Touch(2, new(600, 300));
        scene.Step();
        // 50 pixels up is exactly the drag distance, hence (0, 1). The button is held for both
        // frames but fires once.
        Devices.Next.Touch(1, new(250, 230));
        scene.Step();
        Assert.Equal((true, new Vector2(0, 1)), (button.pressed, joystick.GetAxis()));
        Assert.Equal(1, scene.TakeFired());
    }

    [Fact]
    public void A_second_thumb_does_not_press_the_first_ones_button_again()
    {
        using var scene = Scene(out _, out _);
        Devices.IsTouchPlatform = true;
        Devices.Next.Touch(1, new(600, 300));
        scene.Step();
        Devices.Next.Touch(2, elsewhere);
        scene.Step();
        Assert.Equal(1, scene.TakeFired());
    }

    [Fact]
    public void As_a_touch_pad_it_gives_the_way_of_the_frame()
    {
        using var scene = Scene(out _, out var joystick);
        joystick.touchPad = true;
        Devices.IsTouchPlatform = true;
        Devices.Next.Touch(1, new(250, 180));
        scene.Step();
        // As a touch pad the axis is the way since the last frame over the drag distance, 10 / 50
        // = 0.2, so a resting finger gives zero.
        Devices.Next.Touch(1, new(260, 180));
        scene.Step();
        Assert.Equal(new Vector2(0.2f, 0), joystick.GetAxis());
        scene.Step();
        Assert.Equal(Vector2.Zero, joystick.GetAxis());
    }

    [Fact]
    public void Direction_buttons_move_the_axis_steadily()
    {
        using var scene = Scene(out _, out _);
        scene.Player.usingTouchMovementJoystick = false;
        scene.Player.setPressingTouchHorizontalRightInputState(true);
        scene.Host.Run(0.1f);
        // The axis moves by about 5 a second: near 0.5 after 0.1 seconds, and capped at 1 after
        // 0.3. The left button then goes down with the right one still pressed, and brings it back
        // to near 0.5.
        Assert.InRange(scene.Player.getPlayerMovementAxis().X, 0.4f, 0.6f);
        scene.Host.Run(0.2f);
        Assert.Equal(new Vector2(1, 0), scene.Player.getPlayerMovementAxis());
        scene.Player.setPressingTouchHorizontalLeftInputState(true);
        scene.Host.Run(0.1f);
        Assert.InRange(scene.Player.getPlayerMovementAxis().X, 0.4f, 0.6f);
    }

    [Fact]
    public void A_pinch_is_measured_from_where_the_second_finger_lands()
    {
        using var scene = Scene(out _, out _);
        Devices.IsTouchPlatform = true;
        var pinch = new SceneObject("Pinch").AddComponent<touchScreenPinchSystem>();
        pinch.input = scene.Table;
        pinch.playerInput = scene.Player;
        pinch.eventOnPinchIn.Listen(() => scene.Fired.Add("in"));
        pinch.eventOnPinchOut.Listen(() => scene.Fired.Add("out"));
        Devices.Next.Touch(1, new(800, 500));
        scene.Step();
        Devices.Next.Touch(2, new(900, 500));
        scene.Step();
        // The fingers start 100 pixels apart and end 113 apart. Two events in 13 steps show that
        // small moves add up before one fires, and that the landing itself is no pinch.
        for (var i = 1; i <= 13; i++)
        {
            Devices.Next.Touch(2, new(900 + i, 500));
            scene.Step();
        }
        Assert.Equal(["out", "out"], scene.Fired);
        Devices.Next.Touch(2, new(880, 500));
        scene.Step();
        Assert.Equal("in", scene.Fired[^1]);

        scene.TakeFired();
        Devices.Next.Touch(3, new(200, 200)); // the joystick
        scene.Step();
        // With a third finger down, even a move of 120 pixels fires nothing.
        Devices.Next.Touch(2, new(1000, 500));
        scene.Step();
        Assert.Empty(scene.Fired);
    }

    [Fact]
    public void Buttons_can_be_dragged_elsewhere_and_stay_there()
    {
        using var scene = Scene(out var button, out _);
        scene.Game.loadEnabled = true;
        var layout = new SceneObject("Layout").AddComponent<editControlPosition>();
        layout.getTouchButtonsComponents();

        layout.activateEdit();
        // Grabbed ten pixels off its centre, the button still ends with its centre on the pointer.
        // The press must not fire the action while the layout is edited, and disableEdit drops the
        // new place.
        Drag(new(610, 310), new(800, 400));
        Assert.Equal(new Vector3(800, 400, 0), button.Transform.Position);
        Assert.Equal(0, scene.TakeFired());
        layout.disableEdit();
        Assert.Equal(new Vector3(600, 300, 0), button.Transform.Position);

        layout.activateEdit();
        Drag(new(610, 310), new(700, 350));
        // A second activateEdit ends the editing and keeps the result: it writes the file that
        // getTouchButtons reads back below.
        layout.activateEdit();
        Assert.True(File.Exists(Path.Combine(GameFiles.Folder, "Touch Buttons Position", "Touch Positions 3-01.txt")));
        button.Transform.Position = default;
        layout.loadButtonsPositionEnabled = true;
        layout.getTouchButtons();
        Assert.Equal(new Vector3(700, 350, 0), button.Transform.Position);

        layout.buttons.Add(layout.buttons[0]); // a layout of other buttons
        button.Transform.Position = default;
        // The file holds one position and the layout now lists two buttons, so Load must move none
        // of them.
        layout.Load();
        Assert.Equal(default, button.Transform.Position);
        layout.buttons.RemoveAt(1);
        layout.changeToDefault();
        Assert.Equal(new Vector3(600, 300, 0), button.Transform.Position);

        var place = (RectTransform)button.Transform;
        place.AnchorMin = place.AnchorMax = Vector2.UnitX; // of the lower right corner
        // The place is saved relative to the anchors, so 200 pixels from the right edge stays 200
        // when the width is halved: at a width of 1600, 1400 would become 600.
        place.Position = new(Screen.Width - 200, 300, 0);
        layout.Save();
        Screen.Report(Screen.Width / 2, Screen.Height, fullScreen: false, hasFocus: true);
        scene.Step();
        place.Position = default;
        layout.Load();
        Assert.Equal(new Vector3(Screen.Width - 200, 300, 0), place.Position);
        Screen.Forget();

        void Drag(Vector2 from, Vector2 to)
        {
            Devices.Next.PlaceMouse(from);
            Devices.Next.Press(Key.Mouse0);
            scene.Step();
            Devices.Next.PlaceMouse(to);
            scene.Step();
            Devices.Next.Release(Key.Mouse0);
            scene.Step();
        }
    }
}
