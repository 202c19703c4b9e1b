/*
 * Checks how a player's input component turns keys, pad buttons, sticks and the mouse into fired
 * actions, movement and look values, and what stops it. Each test builds an InputScene, queues
 * device changes through Devices.Next and steps frames, since the tests read the effect of a
 * change only after a step. Actions are observed through Fired or through extra listeners on
 * buttonEvent, axes through the getters. Two data tables, Switches and Interruptions, hold
 * delegates that alter a running scene, so a new way of stopping input can be added as a row.
 */
namespace Zelmar.Tests;

public class PlayerInputTests
{
    /// <summary>
    /// The four numbers are firings per frame: the key goes down before the first frame and up
    /// before the third. So getKeyDown gives 1, 0, 0, 0 and getKeyUp gives 0, 0, 1, 0.
    /// </summary>
    [Theory]
    [InlineData(inputManager.buttonType.getKeyDown, 1, 0, 0, 0)]
    [InlineData(inputManager.buttonType.getKey, 1, 1, 0, 0)]
    [InlineData(inputManager.buttonType.getKeyUp, 0, 0, 1, 0)]
    public void An_action_fires_by_its_press_type_on_key_button_and_trigger(inputManager.buttonType press, params int[] expected)
    {
        using var scene = new InputScene(scene =>
        {
            // Key and pad are tried one after the other in the same scene, so both must be heard
            // while the pad is connected.
            scene.Table.allowKeyboardAndGamepad = true;
            scene.Listen(0, 0, press);
            scene.Listen(0, 1, press);
            scene.Listen(0, 1, press); // two who ask for the same trigger both see its edges
            Devices.Next.Connect(1, "Pad");
        });
        Assert.Equal(expected, Follow(() => Devices.Next.Press(Key.Space), () => Devices.Next.Release(Key.Space)));
        Assert.Equal(expected, Follow(() => Devices.Next.Press(1, GamepadButton.A), () => Devices.Next.Release(1, GamepadButton.A)));
        // Two listeners on "Dash" double each count, so getKey gives 2, 2, 0, 0. The trigger goes
        // back to 0.02 and not to zero, as a small rest must count as released.
        Assert.Equal(expected.Select(count => count * 2),
            Follow(() => Devices.Next.Triggers(1, 0, 0.8f), () => Devices.Next.Triggers(1, 0, 0.02f)));

        int[] Follow(Action down, Action up)
        {
            var counts = new int[4];
            down();
            for (var i = 0; i < 4; i++)
            {
                if (i == 2) up();
                scene.Step();
                counts[i] = scene.TakeFired();
            }
            return counts;
        }
    }

    [Fact]
    public void A_paused_game_hears_only_the_actions_for_it()
    {
        using var scene = new InputScene(scene =>
        {
            scene.Listen(0, 0, inputManager.buttonType.getKeyDown);
            scene.Listen(1, 0, inputManager.buttonType.getKeyDown, inPause: true);
        });
        // The pause gets a frame of its own before both keys go down together, so neither press
        // falls into the running game.
        scene.Game.gamePaused = true;
        scene.Step();
        Devices.Next.Press(Key.Space);
        Devices.Next.Press(Key.Escape);
        scene.Step();
        Assert.Equal(["Pause"], scene.Fired);
    }

    [Fact]
    public void A_gamepad_replaces_the_keyboard_unless_both_are_allowed()
    {
        using var scene = new InputScene(scene => scene.Listen(0, 0, inputManager.buttonType.getKeyDown));
        Devices.Next.Connect(1, "Pad");
        scene.Step();
        scene.Step();
        Devices.Next.Press(Key.Space);
        scene.Step();
        Assert.Equal(0, scene.TakeFired());
        Assert.Equal("A", scene.Player.getButtonKey("Jump"));

        // Space is let go along with the pad, as the later press has to be a new one: getKeyDown
        // does not fire for a key that stayed down.
        Devices.Next.Disconnect(1);
        Devices.Next.Release(Key.Space);
        scene.Step();
        scene.Step();
        Devices.Next.Press(Key.Space);
        scene.Step();
        Assert.Equal(1, scene.TakeFired());
        Assert.Equal("Space", scene.Player.getButtonKey("Jump"));
    }

    [Fact]
    public void Movement_comes_from_keys_and_stick_and_the_keys_lead_the_direction()
    {
        using var scene = new InputScene(scene => scene.Table.allowKeyboardAndGamepad = true);
        Devices.Next.Connect(1, "Pad");
        Devices.Next.Press(Key.W);
        Devices.Next.Sticks(1, new(1, 0), default);
        for (var i = 0; i < 30; i++) scene.Step();
        // W gives Y and the stick gives X. The first getter joins both to (1, 1), while the raw
        // one follows the keys alone as long as one is down, and turns to the stick after W is
        // released.
        Assert.Equal(new Vector2(1, 1), scene.Player.getPlayerMovementAxis());
        Assert.Equal(new Vector2(0, 1), scene.Player.getPlayerRawMovementAxis());
        Devices.Next.Release(Key.W);
        for (var i = 0; i < 30; i++) scene.Step();
        Assert.Equal(new Vector2(1, 0), scene.Player.getPlayerRawMovementAxis());
    }

    /// <summary>
    /// The same turn must come out at each frame rate, whether it is summed per frame or per
    /// physics step.
    /// </summary>
    [Theory]
    [InlineData(1 / 30f)]
    [InlineData(1 / 60f)]
    [InlineData(1 / 144f)]
    public void Looking_turns_as_far_at_any_frame_rate_in_frames_and_in_steps(float frame)
    {
        using var scene = new InputScene(scene => scene.Table.allowKeyboardAndGamepad = true);
        var reader = scene.Player.SceneObject.AddComponent<LookReader>();
        reader.Input = scene.Player;
        Devices.Next.Connect(1, "Pad");
        scene.Step();

        // Moves 600 units a second for 2 s, so 1200 units must make 120. At 1/30 s that is 60
        // frames of 20 units. Stopping half a frame early keeps rounding errors in the sum from
        // adding a frame.
        for (var time = 0f; time < 2 - frame / 2; time += frame)
        {
            Devices.Next.MoveMouse(new(600 * frame, 0));
            scene.Step(frame);
        }
        // Three more frames without new movement let the physics steps collect what they have not
        // read yet.
        for (var i = 0; i < 3; i++) scene.Step(0.02f);
        Assert.Equal(120, reader.InFrames, 0.5f);
        Assert.Equal(120, reader.InSteps, 0.5f);

        reader.InFrames = 0;
        reader.InSteps = 0;
        // A full stick for 2 s must give 120 as well, so 60 a second.
        Devices.Next.Sticks(1, default, new(1, 0));
        for (var time = 0f; time < 2 - frame / 2; time += frame) scene.Step(frame);
        Devices.Next.Sticks(1, default, default);
        for (var i = 0; i < 3; i++) scene.Step(0.02f);
        Assert.Equal(120, reader.InFrames, 1f);
        Assert.Equal(120, reader.InSteps, 1f);
    }

    /// <summary>
    /// Sums the same getter in both places. The number of physics steps need not match the number
    /// of frames, so a plain value per frame would give two different totals.
    /// </summary>
    public class LookReader : Component
    {
        public playerInputManager Input;
        public float InFrames, InSteps;
        protected override void OnLateFrame() => InFrames += Input.getPlayerMouseAxis().X;
        protected override void OnPhysicsStep() => InSteps += Input.getPlayerMouseAxis().X;
    }

    /// <summary>
    /// The columns are the name, the change, how often "Jump" fires, the movement, and the movement
    /// from the getter that does not check whether input is enabled. W is held throughout, so (0,
    /// 1) means that movement passes. "disabled" and "no axes" show the two getters apart;
    /// "paused", "axes paused" and "dead" silence both. "MOVE" for the group "Move" shows that the
    /// table looks names up without regard to case.
    /// </summary>
    public static TheoryData<string, Action<InputSwitches>, int, Vector2, Vector2> Switches() => new()
    {
        { "nothing", _ => { }, 1, new(0, 1), new(0, 1) },
        { "disabled", s => s.Player.inputEnabled = false, 0, default, new(0, 1) },
        { "paused", s => s.Player.inputPaused = true, 0, default, default },
        { "no actions", s => s.Player.ignoreAllActionsInput = true, 0, new(0, 1), new(0, 1) },
        { "no axes", s => s.Player.ignoreAllAxisInput = true, 1, default, new(0, 1) },
        { "axes paused", s => s.Player.axisInputPaused = true, 1, default, default },
        { "not active", s => s.Player.inputCurrentlyActive = false, 0, new(0, 1), new(0, 1) },
        { "avoided", s => s.Player.avoidInputActive = true, 0, new(0, 1), new(0, 1) },
        { "dead", s => s.Character.isDead = true, 1, default, default },
        { "group off", s => s.Player.disablePlayerInputMultiAxes("Move"), 0, new(0, 1), new(0, 1) },
        { "action off", s => s.Player.setPlayerInputActionState(false, "Move", "Jump"), 0, new(0, 1), new(0, 1) },
        { "table group off", s => s.Player.input.disableMultiAxesInputByName("MOVE"), 0, new(0, 1), new(0, 1) },
    };

    /// <summary>
    /// Hands a running scene to the delegates, as the rows are made before any scene exists.
    /// </summary>
    public record InputSwitches(playerInputManager Player, playerController Character, gameManager Game);

    [Theory]
    [MemberData(nameof(Switches))]
    public void Each_switch_stops_what_it_should(string which, Action<InputSwitches> change, int fired, Vector2 movement,
    Vector2 unchecked_)
    {
        using var scene = new InputScene(scene => scene.Listen(0, 0, inputManager.buttonType.getKeyDown));
        Devices.Next.Press(Key.W);
        // Half a second of W brings the movement to its full value, so that a zero after the next
        // frame can only come from the switch.
        for (var i = 0; i < 30; i++) scene.Step();
        change(new(scene.Player, scene.Character, scene.Game));
        Devices.Next.Press(Key.Space);
        scene.Step();
        // The tuples are compared in one go so that a failure can name the row.
        Assert.True((fired, movement, unchecked_) == (scene.TakeFired(), scene.Player.getPlayerMovementAxis(),
            scene.Player.getPlayerMovementAxisWithoutCheckingEnabled()), which);
    }

    /// <summary>
    /// Each delegate starts its interruption with true and ends it with false.
    /// </summary>
    public static TheoryData<string, Action<InputSwitches, bool>> Interruptions() => new()
    {
        { "pause", (s, on) => s.Game.gamePaused = on },
        { "disabled", (s, on) => s.Player.inputEnabled = !on },
        { "paused", (s, on) => s.Player.inputPaused = on },
        { "fall", (s, on) => s.Player.inputCurrentlyActive = !on },
        { "cut-scene", (s, on) => s.Player.avoidInputActive = on },
        { "blow", (s, on) => s.Character.closeCombatAttackInProcess = on },
        { "group off", (s, on) => s.Player.setPlayerInputMultiAxesState(!on, "Move") },
        { "action off", (s, on) => s.Player.setPlayerInputActionState(!on, "Move", "Jump") },
    };

    /// <summary>
    /// Whoever heard a press must hear exactly one end of it, and whoever did not hear it must hear
    /// nothing. Three rounds check this: released during the interruption, held right through it,
    /// and pressed during it.
    /// </summary>
    [Theory]
    [MemberData(nameof(Interruptions))]
    public void A_press_that_was_heard_ends_once_and_another_one_never(string which, Action<InputSwitches, bool> interrupt)
    {
        var heard = "";
        using var scene = new InputScene(scene =>
        {
            scene.Listen(0, 0, inputManager.buttonType.getKeyDown).buttonEvent.Listen(() => heard += "down ");
            scene.Listen(0, 0, inputManager.buttonType.getKeyUp).buttonEvent.Listen(() => heard += "up ");
        });
        Devices.Next.Press(Key.Space);
        scene.Step();
        During(() => Devices.Next.Release(Key.Space));
        Assert.True(heard == "down up ", $"{which}: {heard}");

        // a key that is still held is held, unless nobody may hear it any more
        Devices.Next.Press(Key.Space);
        scene.Step();
        During(() => { });
        // Switching off a group or an action ends the press at once; after the other interruptions
        // the held key simply goes on. The two cases are told apart by names ending in "off", so
        // renaming a row can change what is expected.
        Assert.True(heard == "down up down " + (which.EndsWith("off") ? "up " : ""), $"{which}: {heard}");
        Devices.Next.Release(Key.Space);
        scene.Step();

        heard = "";
        // A press during the interruption must stay unheard, even if its release comes afterwards.
        // The "blow" row skips the press, so there only a release without one is checked.
        if (which != "blow") During(() => Devices.Next.Press(Key.Space));
        Devices.Next.Release(Key.Space);
        scene.Step();
        Assert.True(heard == "", $"{which}: {heard}");

        // The interruption has a frame to take hold before the change, two frames follow the
        // change, and two more come after the interruption ends.
        void During(Action change)
        {
            interrupt(new(scene.Player, scene.Character, scene.Game), true);
            scene.Step();
            change();
            scene.Step();
            scene.Step();
            interrupt(new(scene.Player, scene.Character, scene.Game), false);
            scene.Step();
            scene.Step();
        }
    }

    /// <summary>
    /// Each of the two listeners can be switched off by itself: the release is heard even if the
    /// one for holding is off, and the other way round.
    /// </summary>
    [Theory]
    [InlineData(true, true, "held up ")]
    [InlineData(true, false, "held ")]
    [InlineData(false, true, "up ")]
    public void Only_what_is_switched_on_is_heard_also_under_a_window(bool press, bool release, string expected)
    {
        var heard = "";
        using var scene = new InputScene(scene =>
        {
            var (held, up) = (scene.Listen(0, 0, inputManager.buttonType.getKey), scene.Listen(0, 0, inputManager.buttonType.getKeyUp));
            // Assigns instead of appending, since this fires on each frame of the hold and the
            // expected text has "held " once.
            held.buttonEvent.Listen(() => heard = "held ");
            up.buttonEvent.Listen(() => heard += "up ");
            (held.actionEnabled, up.actionEnabled) = (press, release);
        });
        scene.Character.usingSubMenu = true;
        Devices.Next.Press(Key.Space);
        for (var i = 0; i < 3; i++) scene.Step();
        Devices.Next.Release(Key.Space);
        for (var i = 0; i < 3; i++) scene.Step();
        Assert.Equal(expected, heard);
    }

    /// <summary>
    /// No release is sent, so the up event can only come from the pad disappearing. Without it,
    /// whatever the press began would go on for good.
    /// </summary>
    [Fact]
    public void A_gamepad_that_is_pulled_out_lets_go_of_its_buttons()
    {
        var isHeld = false;
        using var scene = new InputScene(scene =>
        {
            Devices.Next.Connect(1, "Pad");
            scene.Listen(0, 0, inputManager.buttonType.getKeyDown).buttonEvent.Listen(() => isHeld = true);
            scene.Listen(0, 0, inputManager.buttonType.getKeyUp).buttonEvent.Listen(() => isHeld = false);
        });
        Devices.Next.Press(1, GamepadButton.A);
        scene.Step();
        Assert.True(isHeld);
        Devices.Next.Disconnect(1);
        for (var i = 0; i < 3; i++) scene.Step();
        Assert.False(isHeld);
    }

    [Fact]
    public void Others_can_steer_while_the_own_devices_stay_readable()
    {
        using var scene = new InputScene();
        Devices.Next.Press(Key.A);
        // The given values come back unchanged from the movement getter, while the raw getter
        // gives only their direction: (0.3, -0.5) becomes (1, -1). The player's own A key can
        // still be read as (-1, 0) from getAuxRawMovementAxis.
        scene.Player.overrideInputValues(new(0.3f, -0.5f), true);
        for (var i = 0; i < 30; i++) scene.Step();
        Assert.Equal((new Vector2(0.3f, -0.5f), new Vector2(1, -1)),
            (scene.Player.getPlayerMovementAxis(), scene.Player.getPlayerRawMovementAxis()));
        Assert.Equal(new Vector2(-1, 0), scene.Player.getAuxRawMovementAxis());

        // Values set by hand also arrive while input is disabled, through the getter that does not
        // check for it.
        scene.Player.inputEnabled = false;
        scene.Player.setManuaInputValues(new(0, 1), new(2, 0));
        scene.Step();
        Assert.Equal(new Vector2(0, 1), scene.Player.getPlayerMovementAxisWithoutCheckingEnabled());
    }

    [Fact]
    public void Switching_off_beats_a_pending_switch_on()
    {
        using var scene = new InputScene();
        scene.Player.setPlayerInputEnabledStateWithDelay(false);
        scene.Player.setPlayerInputEnabledStateWithDelay(true);
        // The first switch-on is 0.4 s old at the next check and would be due by then, but the
        // second call is only 0.2 s old. It takes effect within 0.4 s of its own call.
        scene.Host.Run(0.2f);
        scene.Player.setPlayerInputEnabledStateWithDelay(true);
        scene.Host.Run(0.2f);
        Assert.False(scene.Player.inputEnabled); // the second call starts the wait anew
        scene.Host.Run(0.2f);
        Assert.True(scene.Player.inputEnabled);

        // An immediate switch-off cancels the switch-on still waiting; 0.5 s is longer than that
        // wait.
        scene.Player.setPlayerInputEnabledStateWithDelay(true);
        scene.Player.setPlayerInputEnabledState(false);
        scene.Host.Run(0.5f);
        Assert.False(scene.Player.inputEnabled);
    }

    [Fact]
    public void A_view_stands_still_while_nothing_is_read()
    {
        using var scene = new InputScene();
        Devices.Next.MoveMouse(new(50, 0));
        scene.Step();
        Assert.NotEqual(Vector2.Zero, scene.Player.getPlayerMouseAxis());
        // The second frame brings no mouse movement and the input is ignored. A value kept from
        // the frame before would keep the view turning.
        scene.Player.setIgnorePlayerActionsInputState(true);
        scene.Step();
        Assert.Equal(Vector2.Zero, scene.Player.getPlayerMouseAxis());
    }

    [Fact]
    public void Number_keys_answer_up_to_their_count()
    {
        using var scene = new InputScene();
        Devices.Next.Press(Key.Alpha4);
        scene.Step();
        // The count is an excluded upper limit: key 4 answers 4 under a count of 15, but -1,
        // meaning no key, under a count of 4.
        Assert.Equal((4, -1), (scene.Player.checkNumberInput(15), scene.Player.checkNumberInput(4)));
    }
}
