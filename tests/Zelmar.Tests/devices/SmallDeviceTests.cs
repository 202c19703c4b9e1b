/*
 * Tries out five small devices on the hero: a message to read, a health recharger, places pressed
 * in sequence, a vending machine and a click target with a front and a rear. The host, the hero,
 * `Thing` and `Use` are inherited from `AtADevice`. The timed tests set a component's fields, act
 * on it and let the host run before they read its state. The other three call the component
 * directly and need no time to pass after that.
 */
using Game.Content;

namespace Zelmar.Tests.devices;

public class SmallDeviceTests : AtADevice
{
    /// <summary>
    /// A time of 0 means the message has no end of its own: after 3.3 seconds those rows are still
    /// reading, while the row with 3 has stopped. The next use then starts that one again. With
    /// time 0, a second use ends the message if either `holds` or `secondPress` is set, and
    /// otherwise leaves it open.
    /// </summary>
    [Theory]
    // time, holds, second press: still reading after one second, after four, and after a second use
    [InlineData(3, false, false, true, false, true)]
    [InlineData(0, false, false, true, true, true)]
    [InlineData(0, false, true, true, true, false)]
    [InlineData(0, true, false, true, true, false)]
    [InlineData(0, true, true, true, true, false)]
    public void A_message_ends_by_its_time_or_by_a_second_use(float time, bool holds, bool secondPress, bool soon, bool later, bool after)
    {
        var message = Usable.Around(Thing(new(1, 1, 0)), "Read", "Note").SceneObject.AddComponent<interactionObjectMessage>();
        message.tagToDetect.Add("Player");
        message.showMessageTime = time;
        message.pausePlayerWhileReading = holds;
        message.pressSecondTimeToStopReading = secondPress;
        Use();
        host.Run(0.3f);
        Assert.Equal((soon, !holds), (message.usingDevice, hero.mainPlayerController.canMove));
        host.Run(3);
        Assert.Equal(later, message.usingDevice);
        Use();
        // He is held only while a holding message is open. Both `holds` rows end with `after`
        // false, so he must be able to move again.
        Assert.Equal((after, !(holds && after)), (message.usingDevice, hero.mainPlayerController.canMove));
    }

    [Fact]
    public void A_recharger_works_for_one_who_needs_it_until_he_is_whole()
    {
        var station = Thing(default, "Station").AddComponent<rechargerStation>();
        station.healSpeed = 50;
        // The button stands at x = 5, outside the two-unit trigger, so only the station's own
        // space decides `inside`.
        station.button = Thing(new(5, 0, 0));
        var button = station.button.AddComponent<BoxCollider>();
        var space = station.SceneObject.AddComponent<BoxCollider>();
        space.IsTrigger = true;
        space.Size = new(2);
        host.Run(0.2f);
        // Being inside isn't enough: the button stays off until health is missing.
        Assert.Equal((true, false), (station.inside, button.Enabled));

        hero.mainHealth.setHealthAmountOnMaxValue();
        hero.mainHealth.healthAmount = 50;
        host.Run(0.1f);
        Assert.True(button.Enabled);
        station.healPlayer();
        // The missing 50 must be back within 1.5 seconds at a speed of 50, and the station then
        // stops and switches its button off by itself.
        host.Run(1.5f);
        Assert.Equal((100, false, false), (hero.mainHealth.healthAmount, station.healing, button.Enabled));
    }

    /// <summary>
    /// A wrong press fires no event and sets the index back to 0. In "ACB", A moves it to 1, C is
    /// wrong and resets it, and B is wrong as a first press: two refused, index 0. In "BABC" only
    /// the leading B is refused.
    /// </summary>
    [Theory]
    [InlineData("ABC", 3, 0)]
    [InlineData("BABC", 3, 1)]
    [InlineData("ACB", 0, 2)]
    public void Places_are_pressed_in_their_order_or_from_the_start(string presses, int next, int refused)
    {
        var thing = Station.AddToHandy(Thing(new(1, 1, 0)), "Take", "Box", distance: 0.5f).SceneObject.AddComponent<examineObjectSystem>();
        thing.pressPlacesInOrder = thing.useIncorrectPlacePressedMessage = true;
        var pressed = 0;
        foreach (var name in "ABC")
        {
            var place = new examineObjectSystem.examinePlaceInfo { examinePlaceTransform = Thing(default, name.ToString()).Transform };
            place.useEventOnPress = true;
            place.eventOnPress.Listen(() => pressed++);
            thing.examinePlaceList.Add(place);
        }
        Use();
        foreach (var name in presses) thing.checkExaminePlaceInfo(SceneObject.Find(name.ToString()).Transform);
        Assert.Equal((next, presses.Length - refused), (thing.currentPlacePressedIndex, pressed));
    }

    /// <summary>
    /// The limit is exclusive here: five calls with a limit of 3 leave two cans. They are counted
    /// by name, so a spawned can has to keep the name of its template.
    /// </summary>
    [Fact]
    public void A_machine_with_a_limit_of_three_gives_two()
    {
        var machine = Thing(default).AddComponent<vendingMachine>();
        machine.objectToSpawn = SceneObject.Template("Can");
        machine.spawnPosition = machine.Transform;
        machine.useSpawnLimitAmount = true;
        machine.spawnLimitAmount = 3;
        for (var i = 0; i < 5; i++) machine.getObject();
        Assert.Equal(2, SceneObject.FindComponents<Transform>().Count(static thing => thing.Name == "Can"));
    }

    /// <summary>
    /// Both points lie at the same spot, so the choice can't come from the distance to them. It
    /// follows the side of the element on which the given position lies along z, and a tie at 0
    /// goes to the rear.
    /// </summary>
    [Theory]
    [InlineData(1, "front")]
    [InlineData(0, "rear")]
    [InlineData(-1, "rear")]
    public void One_walks_to_the_nearer_side_of_what_was_tapped(float from, string side)
    {
        var element = Thing(default).AddComponent<pointAndClickElement>();
        element.useFrontRearPositionForNavMesh = true;
        element.frontPositionForNavMesh = Thing(default, "front").Transform;
        element.rearPositionForNavMesh = Thing(default, "rear").Transform;
        Assert.Equal(side, element.getPositionForNavMesh(new(1, 0, from)).Name);
    }
}
