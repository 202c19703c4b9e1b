using Game.Content;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.devices;

/// <summary>Plates, gears, closets, dispensers, rails and what turns.</summary>
public sealed class MachineTests : IDisposable
{
    readonly Host host = new();
    readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    static SceneObject Thing(string name, Vector3 place, bool loose = false)
    {
        var thing = Course.Box(place, new(0.4f), name).SceneObject;
        if (loose) thing.AddComponent<Body>().UseGravity = false;
        return thing;
    }

    static T Space<T>(Vector3 place, Vector3 size) where T : Component, new()
    {
        var box = Course.Box(place, size, typeof(T).Name);
        box.IsTrigger = true;
        return box.SceneObject.AddComponent<T>();
    }

    [Theory]
    [InlineData(3), InlineData(-3)]
    public void A_plate_is_down_at_its_lowest_place_whether_above_sea_level_or_below(float height)
    {
        var plate = Space<pressurePlate>(new(0, height, 0), new(2));
        plate.plate = new SceneObject("top");
        plate.plate.Transform.Position = new(0, height + 0.5f, 0);
        plate.finalPosition = Marks.Put("down", null, new(0, height, 0));
        plate.minDistance = 0.1f;
        plate.unlockFunctionCall.Listen(() => heard.Add("down"));
        plate.lockFunctionCall.Listen(() => heard.Add("up"));
        var crate = Thing("crate", new(0, height, 0), loose: true);
        host.Run(0.2f);
        Assert.Empty(heard);
        plate.plate.Transform.Position = new(0, height - 0.4f, 0);
        host.Run(0.1f);
        plate.plate.Transform.Position = new(0, height + 0.5f, 0);
        host.Run(0.1f);
        Assert.Equal(["down", "up"], heard);

        SceneObject.Destroy(crate);
        host.Run(1.2f);
        Assert.False(plate.usingPlate);
    }

    [Fact]
    public void The_first_gear_is_seated_and_a_second_one_is_left_alone()
    {
        var seat = Space<putGear>(Vector3.Zero, new(2));
        seat.parent = seat.SceneObject;
        seat.initPos = Thing("before", new(0, 0, 3));
        seat.finalPos = Thing("axle", new(0, 0, 4));
        host.Run(0.1f);
        var gear = Thing("gear", new(0.3f, 0, 0), loose: true);
        gear.AddComponent<rotatoryGear>();
        host.Run(3);
        Assert.Equal(4, gear.Transform.Position.Z, 0.01f);
        var second = Thing("second", new(0.3f, 0, 0), loose: true);
        second.AddComponent<rotatoryGear>();
        host.Run(0.5f);
        Assert.True(second.GetComponent<Body>() && seat.gear == gear);
    }

    [Theory]
    [InlineData("A A B", true), InlineData("A B", false), InlineData("A A A A B", false), InlineData("B A A B", true)]
    public void A_row_is_pressed_in_its_order_and_a_mistake_begins_it_anew(string presses, bool solved)
    {
        var row = new SceneObject("row").AddComponent<pressObjectsInOrderSystem>();
        foreach (var name in "AAB") row.positionInfoList.Add(new() { positionName = name.ToString() });
        row.checkPressedPosition("A"); // nobody is at it yet
        row.setUsingPressedObjectSystemState(true);
        foreach (var name in presses.Split(' ')) row.checkPressedPosition(name);
        Assert.Equal(solved, row.allPositionsPressed);
    }

    [Fact]
    public void What_lies_in_a_drawer_is_there_while_it_is_open()
    {
        var closet = new SceneObject("closet").AddComponent<closetSystem>();
        var (drawer, thing) = (Thing("drawer", Vector3.Zero), Thing("thing", Vector3.Up));
        thing.SetActive(false);
        var door = closet.addNewDoor();
        door.doorTransform = drawer.Transform;
        door.openedPosition = Marks.Put("open", null, new(3, 0, 4));
        door.openSpeed = 10;
        door.closed = true;
        door.onlyOneDoor = true;
        door.canBeOpened = false;
        door.objectsInDoor.Add(thing);
        host.Run(0.1f);

        closet.changeDoorOpenCloseState(drawer.Transform);
        host.Run(0.2f);
        Assert.False(thing.ActiveSelf || door.opened);
        door.canBeOpened = true;
        closet.changeDoorOpenCloseState(drawer.Transform);
        host.Run(0.25f);
        Assert.Equal(3 / 4f, drawer.Transform.Position.X / drawer.Transform.Position.Z, 0.001f);
        host.Run(0.5f);
        Assert.True(thing.ActiveSelf && door.opened);
        closet.changeDoorOpenCloseState(drawer.Transform);
        host.Run(1);
        Assert.False(thing.ActiveSelf || door.opened);
    }

    [Fact]
    public void What_lies_behind_two_doors_is_hidden_when_both_are_shut()
    {
        var closet = new SceneObject("closet").AddComponent<closetSystem>();
        closet.openType = closetSystem.doorOpenType.rotate;
        var (left, right, thing) = (AddDoor(), AddDoor(), Thing("thing", Vector3.Up));
        left.othersDoors.Add(right.doorTransform);
        right.othersDoors.Add(left.doorTransform);
        left.objectsInDoor.Add(thing);
        thing.SetActive(false);
        host.Run(0.1f);

        Assert.True(IsThereAfter(right));
        Assert.True(IsThereAfter(left));
        Assert.True(IsThereAfter(right));
        left.canBeClosed = false;
        Assert.True(IsThereAfter(left));
        left.canBeClosed = true;
        Assert.False(IsThereAfter(left));

        closetSystem.closetDoorInfo AddDoor()
        {
            var door = closet.addNewDoor();
            door.doorTransform = Thing("leaf", Vector3.Zero).Transform;
            door.rotatedPosition = Marks.Put("open", null, degrees: new(0, 90, 0));
            door.closed = true;
            door.openSpeed = 4;
            return door;
        }

        bool IsThereAfter(closetSystem.closetDoorInfo used)
        {
            closet.changeDoorOpenCloseState(used.doorTransform);
            host.Run(0.5f);
            return thing.ActiveSelf;
        }
    }

    [Theory]
    [InlineData("taken"), InlineData("destroyed"), InlineData("taken at once")]
    public void A_dispenser_goes_on_when_what_it_gave_was_taken_or_has_vanished(string how)
    {
        var dispenser = Space<objectDistributorSystem>(Vector3.Zero, Vector3.One);
        dispenser.mainCollider = Course.Box(new(5, 0, 0), Vector3.One);
        dispenser.objectToSpawn = Thing("can", new(9, 0, 0), loose: true);
        dispenser.positionToSpawn = Marks.Put("output", null);
        dispenser.useSpawnLimit = true;
        dispenser.spawnLimit = 2;
        dispenser.eventOnEmptyUnits.Listen(() => heard.Add("empty"));
        dispenser.useEventOnObjectInstatiated = how == "taken at once";
        dispenser.evenOnObjectInstantiated.Listen(static can => can.SetActive(false));
        host.Run(0.1f);
        for (var left = 1; left >= 0; left--)
        {
            dispenser.spawnObject();
            dispenser.spawnObject();
            Assert.Equal((left, false), (dispenser.currentUnitsAmount, dispenser.mainCollider.Enabled));
            host.Run(0.2f);
            if (how == "destroyed") SceneObject.Destroy(dispenser.currentObjectSpawned);
            if (how == "taken") dispenser.currentObjectSpawned.SetActive(false);
            host.Run(0.2f);
            Assert.Equal(left > 0, dispenser.mainCollider.Enabled);
        }
        Assert.Equal(["empty"], heard);
    }

    [Fact]
    public void What_is_pushed_along_a_rail_engages_at_its_end_and_stays_there()
    {
        var statue = Thing("statue", Vector3.Zero);
        var rail = statue.AddComponent<railMechanism>();
        rail.objectOnRail = statue.Transform;
        rail.initialPositionTransform = Marks.Put("start", null);
        rail.finalPosition = Marks.Put("end", null, new(0, 0, 2));
        rail.resetToInitialPositionOndrop = true;
        rail.resetToInitialPositionSpeed = 4;
        rail.eventOnMechanismConnected.Listen(() => heard.Add("engaged"));
        host.Run(0.1f);

        rail.setUsingRailState(true);
        statue.Transform.Position = new(0, 0, 1);
        host.Run(0.1f);
        rail.setUsingRailState(false);
        host.Run(1);
        Assert.Equal(0, statue.Transform.Position.Z, 0.02f);

        rail.setUsingRailState(true);
        statue.Transform.Position = new(0, 0, 1.97f);
        host.Run(0.1f);
        rail.setUsingRailState(false);
        rail.setReducedVelocity(1);
        host.Run(1);
        Assert.Equal(1.97f, statue.Transform.Position.Z, 3);
        Assert.Equal(["engaged"], heard);
    }

    [Fact]
    public void A_wall_that_fades_away_is_solid_until_it_is_gone_and_waits_in_a_pause()
    {
        var wall = Thing("wall", Vector3.Zero);
        wall.GetOrAddComponent<MeshRenderer>().SharedMaterial = new(Shader.Find("Lit"));
        var structure = new SceneObject("passage").AddComponent<openStructure>();
        structure.objectsToFade.Add(wall);
        structure.transparent = Shader.Find("Transparent");
        structure.normalShader = Shader.Find("Lit");
        foreach (var isSolid in new[] { true, false })
        {
            Time.Scale = 0;
            structure.changeStructureState();
            host.Run(0.2f);
            Time.Scale = 1;
            host.Run(1.8f);
            Assert.Equal(isSolid, wall.GetComponent<Collider>().Enabled);
            host.Run(0.4f);
            Assert.Equal(!isSolid, wall.GetComponent<Collider>().Enabled);
        }
    }

    [Fact]
    public void A_slab_that_does_not_turn_by_itself_turns_once_when_it_is_told_to()
    {
        var slab = new SceneObject("slab").AddComponent<rotatingPlatform>();
        slab.rotationActive = false;
        slab.rotationSpeed = 0.5f;
        slab.rotationAmount = 90;
        slab.rotationAxis = Vector3.Up;
        host.Run(1);
        Assert.Equal(0, slab.Transform.EulerAngles.Y);
        slab.rotatePlatform();
        host.Run(2);
        Assert.Equal(90, slab.Transform.EulerAngles.Y, 0.1f);
    }

    [Fact]
    public void What_was_stopped_on_its_way_is_sent_there_again_only_if_it_may_be_asked_twice()
    {
        var wheel = new SceneObject("wheel").AddComponent<rotateObjectSmoothlySystem>();
        wheel.objectRotationStateInfoList.Add(new()
        {
            Name = "Right", targetEuler = new(0, 90, 0), rotationSpeed = 1, ignoreIfCurrentRotation = false,
        });
        wheel.rotateObjectToRotation("Right");
        host.Run(0.1f);
        wheel.stopRotateObjectToRotationCoroutine();
        var halfWay = wheel.Transform.EulerAngles.Y;
        host.Run(0.5f);
        Assert.Equal(halfWay, wheel.Transform.EulerAngles.Y, 3);
        Assert.InRange(halfWay, 0.1f, 80);
        foreach (var (asksTwice, angle) in new[] { (false, halfWay), (true, 90) })
        {
            wheel.objectRotationStateInfoList[0].ignoreIfCurrentRotation = asksTwice;
            wheel.rotateObjectToRotation("Right");
            host.Run(3);
            Assert.Equal(angle, wheel.Transform.EulerAngles.Y, 0.01f);
        }
    }

    [Fact]
    public void A_beam_stings_at_its_rate_and_whoever_steps_into_it_at_once()
    {
        var beam = new SceneObject("beam").AddComponent<simpleLaser>();
        beam.layer = LayerMask.All;
        beam.useForwardDirection = true;
        beam.applyDamageActive = true;
        beam.damageAmount = 10;
        beam.applyDamageRate = 0.5f;
        Course.Box(new(0, 0, 9), new(4, 4, 1), "wall");
        host.Run(1.1f);
        var victim = Thing("victim", new(0, 0, 4));
        var life = victim.AddComponent<health>();
        life.healthAmount = 100;
        life.maxHealthAmount = 100;
        host.Run(0.1f);
        Assert.Equal(90, life.healthAmount);
        host.Run(1.2f);
        Assert.Equal(70, life.healthAmount);
    }

    [Theory]
    [InlineData(0, true), InlineData(180, false)]
    public void What_is_far_away_is_there_only_while_the_camera_sees_it(float yaw, bool shown)
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        var watch = new SceneObject("watch").AddComponent<enableOrDisableObjectsOnDistanceSystem>();
        var thing = Thing("thing", new(0, 0, 30));
        watch.mainCamera = camera;
        watch.maxDistanceObjectEnabledOnScreen = 50;
        watch.maxDistanceObjectEnableOutOfScreen = 20;
        new SceneObject("keeper").AddComponent<enableOrDisableObjectOnDistanceManager>().mainTransform = thing.Transform;
        camera.Transform.EulerAngles = new(0, yaw, 0);
        host.Run(0.2f);
        Assert.Equal(shown, thing.ActiveSelf);
        thing.Transform.Position = new(0, 0, 15);
        host.Run(0.1f);
        Assert.True(thing.ActiveSelf);
    }

    [Fact]
    public void A_clock_strikes_midnight_with_all_hands_up()
    {
        var face = new SceneObject("clock");
        face.Transform.EulerAngles = new(-90, 0, 0);
        var hands = new[] { "seconds", "minutes", "hours" }.Select(name => new SceneObject(name, face.Transform).Transform).ToArray();
        var clock = face.AddComponent<clock>();
        clock.hours = 23;
        clock.minutes = 59;
        clock.seconds = 59;
        host.Run(0.5f);
        Assert.Equal(330, hands[2].LocalEulerAngles.Y, 0.1f);
        host.Run(0.6f);
        Assert.All(hands, static hand => Assert.True(Maths.Same(hand.LocalRotation, Quaternion.Identity)));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_turning_slab_that_was_switched_off_finishes_its_turn_and_one_that_is_told_to_turn_begins_anew(bool told)
    {
        var slab = new SceneObject("slab").AddComponent<rotatingPlatform>();
        slab.rotationSpeed = 1;
        slab.rotationDelay = 10;
        slab.rotationAmount = 90;
        slab.rotationAxis = Vector3.Up;
        host.Run(0.5f);
        if (told) slab.stopRotationCoroutine();
        else slab.SceneObject.SetActive(false);
        host.Run(1);
        var reached = slab.Transform.EulerAngles.Y;
        Assert.InRange(reached, 30, 60);
        if (told) slab.rotatePlatform();
        else slab.SceneObject.SetActive(true);
        host.Run(2);
        Assert.Equal(told ? reached + 90 : 90, slab.Transform.EulerAngles.Y, 0.1f);
    }

    [Fact]
    public void What_was_switched_off_half_grown_grows_on()
    {
        var balloon = new SceneObject("balloon").AddComponent<setObjectScaleSystem>();
        balloon.objectToScale = balloon.Transform;
        balloon.changeScaleSpeed = 0.2f;
        balloon.changeScale(new(5));
        host.Run(0.2f);
        balloon.SceneObject.SetActive(false);
        Assert.InRange(balloon.Transform.LocalScale.X, 1.001f, 4.5f);
        host.Run(0.2f);
        balloon.SceneObject.SetActive(true);
        host.Run(5);
        Assert.Equal(5, balloon.Transform.LocalScale.X, 0.02f);
    }

    [Fact]
    public void What_somebody_has_hidden_stays_so_at_any_distance()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        var watch = new SceneObject("watch").AddComponent<enableOrDisableObjectsOnDistanceSystem>();
        watch.mainCamera = camera;
        watch.maxDistanceObjectEnabledOnScreen = watch.maxDistanceObjectEnableOutOfScreen = 20;
        var thing = Thing("thing", new(0, 0, 10));
        new SceneObject("keeper").AddComponent<enableOrDisableObjectOnDistanceManager>().mainTransform = thing.Transform;
        host.Run(0.1f);
        thing.SetActive(false);
        foreach (var away in new[] { 50, 0 })
        {
            camera.Transform.Position = new(0, 0, -away);
            host.Run(0.1f);
            Assert.False(thing.ActiveSelf);
        }
    }

    [Fact]
    public void A_chest_without_a_clip_that_opened_when_it_was_unlocked_can_be_used_again_once_it_is_full()
    {
        var chest = Thing("chest", Vector3.Zero);
        var coin = new SceneObject("coin", new SceneObject("content", chest.Transform).Transform);
        chest.AddComponent<ClipPlayer>();
        chest.AddComponent<BoxCollider>().IsTrigger = true;
        var lid = chest.AddComponent<chestSystem>();
        lid.openAnimationName = "Open";
        lid.refillChestAfterDelay = lid.openWhenUnlocked = true;
        lid.timeOpenedAfterEmpty = 0.1f;
        lid.setLockedState(true);
        lid.setLockedState(false);
        Assert.True(lid.opened);
        SceneObject.Destroy(coin);
        host.Run(0.5f);
        Assert.Equal((false, "device", true), (lid.opened, chest.Tag, lid.mainCollider.Enabled));
    }
}
