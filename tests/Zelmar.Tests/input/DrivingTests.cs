/*
 * Checks how control passes from the player to a vehicle, a turret or another character and back
 * again. inputActionManager takes over through enableOrDisableInput and overrideInputManager
 * through overrideControlState, both given the player's object; from then on they read the devices
 * themselves. The listeners add their names to scene.Fired, so the tests can compare which actions
 * fired and in what order. Movement is read as an axis and must be zero as soon as control is
 * given up.
 */
namespace Zelmar.Tests;

/// <summary>Vehicles and remotely controlled things read the player's devices.</summary>
public class DrivingTests
{
    /// <summary>
    /// Gives the vehicle two actions that refer to the shared table by index. Horn stays at group 0
    /// and so answers to Space; Leave points to group 1, answers to Escape and may also be used
    /// while the game is paused. The lists must be filled before the input is enabled on the last
    /// line.
    /// </summary>
    static inputActionManager Vehicle(InputScene scene, inputManager.buttonType press = inputManager.buttonType.getKeyDown)
    {
        var vehicle = new SceneObject("Vehicle").AddComponent<inputActionManager>();
        var horn = new inputActionManager.Axes { Name = "Horn", buttonPressType = press };
        var leave = new inputActionManager.Axes
        {
            Name = "Leave", multiAxesStringIndex = 1, buttonPressType = press,
            canBeUsedOnPausedGame = true
        };
        horn.buttonEvent.Listen(() => scene.Fired.Add("Horn"));
        leave.buttonEvent.Listen(() => scene.Fired.Add("Leave"));
        vehicle.multiAxesList = [new() { axes = [horn] }, new() { multiAxesStringIndex = 1, axes = [leave] }];
        vehicle.enableOrDisableInput(true, scene.Player.SceneObject);
        return vehicle;
    }

    [Fact]
    public void A_vehicle_answers_to_its_driver_until_they_leave()
    {
        using var scene = new InputScene();
        var vehicle = Vehicle(scene);
        Devices.Next.Press(Key.W);
        Devices.Next.Press(Key.Space);
        // Space is held for half a second, but getKeyDown reports only the moment it goes down, so
        // Horn is expected once.
        scene.Host.Run(0.5f);
        Assert.Equal(["Horn"], scene.Fired);
        Assert.Equal(new Vector2(0, 1), vehicle.getPlayerMovementAxis());

        // An open player menu silences the horn and the steering; Leave still works, even at a
        // time scale of 0. The release with a step of its own makes the following press of Space a
        // new one, so a silent horn means something.
        scene.Player.usingPlayerMenu = true;
        scene.TakeFired();
        Devices.Next.Release(Key.Space);
        scene.Step();
        Devices.Next.Press(Key.Space);
        Devices.Next.Press(Key.Escape);
        Time.Scale = 0;
        scene.Step();
        Assert.Equal(["Leave"], scene.Fired);
        Assert.Equal(Vector2.Zero, vehicle.getPlayerMovementAxis());

        scene.Player.usingPlayerMenu = false;
        Time.Scale = 1;
        scene.Step();
        // W has been held since the start, so steering returns without a new press.
        Assert.Equal(new Vector2(0, 1), vehicle.getPlayerMovementAxis());
        vehicle.enableOrDisableInput(false, null);
        Assert.Equal(Vector2.Zero, vehicle.getPlayerMovementAxis());
    }

    [Fact]
    public void Steering_buttons_make_an_axis_and_the_later_one_leads()
    {
        using var scene = new InputScene();
        var vehicle = Vehicle(scene);
        vehicle.useAxisAsHorizontalMovementInput = false;
        // The values follow from held buttons: right gives 1, left on top of it gives -1,
        // releasing left falls back to the right still held, 1, and releasing that gives 0. Select
        // is lazy, so each press happens only as Assert.Equal reaches its element.
        Assert.Equal([1, -1, 1, 0], new Action[]
        {
            () => vehicle.setPositiveHorizontalMovementAxisValue(1),
            () => vehicle.setNegativeHorizontalMovementAxisValue(1),
            () => vehicle.setNegativeHorizontalMovementAxisValue(0),
            () => vehicle.setPositiveHorizontalMovementAxisValue(0),
        }.Select(press =>
        {
            press();
            scene.Host.Run(0.5f);
            Assert.Equal(vehicle.getPlayerMovementAxis(), vehicle.getPlayerRawMovementAxis());
            // The cast cuts off fractions, so an axis still on its way at 0.9 would count as 0.
            return (int)vehicle.getPlayerMovementAxis().X;
        }));
    }

    [Fact]
    public void An_AI_driver_steers_in_fine_steps_and_the_scene_above_all()
    {
        using var scene = new InputScene();
        var vehicle = new SceneObject("Vehicle").AddComponent<inputActionManager>();
        vehicle.overrideInputValues(0.3f, -0.5f, 0.2f, 1, true);
        // Overridden values come back unrounded even from the raw axis, which a driver that steers
        // by fractions needs.
        Assert.Equal((new Vector2(0.3f, -0.5f), new Vector2(0.3f, -0.5f), 0.2f, 1f),
            (vehicle.getPlayerMovementAxis(), vehicle.getPlayerRawMovementAxis(), vehicle.getFootBrakeValue(),
            vehicle.getHandBrakeValue()));

        // Manual control stands above the override: the horizontal 0.3 is dropped for 0. Here the
        // raw axis does round, so 0.7 is read as 1.
        vehicle.manualControlActive = true;
        vehicle.manualVerticalInput = 0.7f;
        vehicle.setAutomaticValuesOnHorizontalInput = false;
        Assert.Equal((new Vector2(0, 0.7f), new Vector2(0, 1)), (vehicle.getPlayerMovementAxis(), vehicle.getPlayerRawMovementAxis()));
    }

    [Fact]
    public void A_remotely_controlled_thing_takes_the_keys_from_the_player()
    {
        using var scene = new InputScene(scene => scene.Listen(0, 0, inputManager.buttonType.getKeyDown));
        // The player's object needs this hub, through which the turret can reach the controller
        // and the input it has to take over.
        var hub = scene.Player.SceneObject.AddComponent<playerComponentsManager>();
        hub.mainPlayerController = scene.Character;
        hub.mainPlayerInputManager = scene.Player;
        var turret = new SceneObject("Turret").AddComponent<overrideInputManager>();
        var fire = new overrideInputManager.Axes { Name = "Fire", buttonPressType = inputManager.buttonType.getKeyDown };
        fire.buttonEvent.Listen(() => scene.Fired.Add("Fire"));
        turret.multiAxesList = [new() { axes = [fire] }];

        turret.overrideControlState(true, scene.Player.SceneObject);
        Devices.Next.Press(Key.Space);
        Devices.Next.Press(Key.D);
        scene.Host.Run(0.5f);
        Assert.Equal(["Fire"], scene.Fired);
        Assert.Equal(new Vector2(1, 0), turret.getCustomMovementAxis());

        turret.overrideControlState(false, null);
        // The key was down during the whole takeover. It has to be released for a step before it
        // can count as a new press, which now reaches Jump and no longer Fire.
        Devices.Next.Release(Key.Space);
        scene.Step();
        Devices.Next.Press(Key.Space);
        scene.Step();
        Assert.Equal(["Fire", "Jump"], scene.Fired);
        Assert.Equal(Vector2.Zero, turret.getCustomMovementAxis());
    }

    [Fact]
    public void A_remotely_controlled_character_reads_the_players_gamepad()
    {
        using var scene = new InputScene();
        var hub = scene.Player.SceneObject.AddComponent<playerComponentsManager>();
        hub.mainPlayerController = scene.Character;
        hub.mainPlayerInputManager = scene.Player;
        var other = new SceneObject("Other").AddComponent<playerInputManager>();
        // Its own input is off beforehand, and it must be off again after the takeover, not simply
        // switched on or left running.
        other.inputEnabled = false;
        var control = other.SceneObject.AddComponent<overrideInputManager>();
        control.isPlayerController = true;
        control.playerInput = other;
        Devices.Next.Connect(1, "Pad");
        Devices.Next.Sticks(1, new(0, 1), default);
        scene.Step();
        control.overrideControlState(true, scene.Player.SceneObject);
        scene.Step();
        scene.Step();
        Assert.Equal(new Vector2(0, 1), control.getCustomMovementAxis());
        control.overrideControlState(false, null);
        Assert.False(other.inputEnabled);

        // The character gets a touch stick of its own; a takeover and its end must leave it with
        // this same object and not with the player's.
        var own = other.touchMovementControl = new SceneObject("Stick").AddComponent<touchJoystick>();
        control.overrideControlState(true, scene.Player.SceneObject);
        control.overrideControlState(false, null);
        Assert.Same(own, other.touchMovementControl);
    }

    /// <summary>
    /// Jump starts as action 0 of group 0. After both lists are reversed it is action 1 of group 1,
    /// and the stored indexes have to be found again by name: the groups first, then the actions
    /// within them.
    /// </summary>
    [Fact]
    public void Actions_find_their_places_again_when_the_table_changes()
    {
        using var scene = new InputScene(scene =>
        {
            scene.Listen(0, 0, inputManager.buttonType.getKeyDown);
            scene.Table.multiAxesList.Reverse();
            scene.Table.multiAxesList[1].axes.Reverse();
            scene.Player.updateMultiAxesList();
            scene.Player.updateAxesList(0);
        });
        Devices.Next.Press(Key.Space);
        scene.Step();
        Assert.Equal(["Jump"], scene.Fired);

        scene.Table.multiAxesList[1].axes[1].Name = "Leap";
        scene.Player.updateAxesList(0);
        // A renamed action is no longer found, and -1 marks that instead of an index that would
        // point to a different action.
        Assert.Equal(-1, scene.Player.multiAxesList[0].axes[0].axesStringIndex);
        // Takes the actions afresh from the table. The 0 is the group's place in the player's own
        // list, although that group now stands at 1 in the table.
        scene.Player.setAllAxesList(0);
        Assert.Equal(["Dash", "Leap"], scene.Player.multiAxesList[0].axes.Select(action => action.Name));
    }
}
