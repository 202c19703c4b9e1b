using Game.City;
using Game.Content;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.devices;

/// <summary>Lifts and platforms, with the game's hero as their passenger.</summary>
public sealed class CarrierTests : IDisposable
{
    readonly Host host = new();
    readonly playerController hero;

    public CarrierTests()
    {
        Course.Floor();
        Scenes.Populate(static () => new SceneManagers().AddPlayer(Hero.Template, new(0, 0, -5)));
        hero = SceneObject.FindComponent<playerController>();
        host.Run(0.1f);
    }

    public void Dispose() => host.Dispose();

    /// <summary>A floor of two by two metres with a space above it that notices people.</summary>
    static T Slab<T>(Vector3 top) where T : Component, new()
    {
        var slab = new SceneObject(typeof(T).Name);
        slab.Transform.Position = top;
        slab.AddComponent<Body>().IsKinematic = true;
        var floor = slab.AddComponent<BoxCollider>();
        (floor.Centre, floor.Size) = (new(0, -0.05f, 0), new(2, 0.1f, 2));
        var space = slab.AddComponent<BoxCollider>();
        space.IsTrigger = true;
        space.Centre = Vector3.Up;
        space.Size = new(1.9f, 1.8f, 1.9f);
        space.Notices = Masks.Characters;
        return slab.AddComponent<T>();
    }

    elevatorSystem Lift()
    {
        var lift = Slab<elevatorSystem>(new(0, 0.1f, 0));
        lift.elevatorSpeed = 2;
        lift.floorHeight = 4;
        for (var i = 0; i < 3; i++) lift.addNewFloor();
        return lift;
    }

    void StepOn(Component platform)
    {
        hero.Transform.Position = platform.Transform.Position + Vector3.Up * 0.02f;
        host.Run(0.2f);
    }

    [Fact]
    public void A_lift_carries_who_is_inside_and_a_request_before_it_leaves_only_changes_its_goal()
    {
        var lift = Lift();
        var door = new SceneObject("door").AddComponent<doorSystem>();
        var leaf = new SceneObject("leaf", door.Transform);
        door.doorsInfo.Add(new() { doorMesh = leaf, openedPosition = Course.Box(new(9, 0, 0), Vector3.One).SceneObject });
        door.openSpeed = 9;
        door.doorTypeInfo = doorSystem.doorType.button;
        lift.floors[0].outsideElevatorDoor = door.SceneObject;
        Assert.False(lift.goToNumberFloor(1)); // nobody is inside
        StepOn(lift);
        door.openDoors();
        host.Run(1.2f);

        Assert.True(lift.goToNumberFloor(1));
        host.Run(0.3f);
        Assert.True(lift.closingDoors);
        Assert.True(lift.goToNumberFloor(2));
        host.Run(2);
        Assert.Equal((true, true), (door.isDoorClosed(), lift.moving));
        Assert.False(lift.goToNumberFloor(0));
        host.Run(4);
        Assert.Equal(8.1f, lift.Transform.Position.Y, 0.05f);
        Assert.Equal(8.1f, hero.Transform.Position.Y, 0.1f);
        Assert.Null(hero.getCurrentTemporalPlayerParent());
        Assert.False(lift.letOut(0));
        lift.goToNumberFloor(0);
        host.Run(6);
        door.closeDoors();
        host.Run(1.2f);
        Assert.Equal((true, true), (door.isDoorClosed(), lift.letOut(0)));
        host.Run(1.2f);
        Assert.True(door.isDoorOpened());
    }

    [Fact]
    public void Who_steps_back_from_the_buttons_in_a_lift_is_still_inside_and_who_stands_behind_its_wall_is_not()
    {
        var lift = Lift();
        var buttons = new SceneObject("buttons", lift.Transform).AddComponent<SphereCollider>();
        (buttons.IsTrigger, buttons.Radius) = (true, 1);
        buttons.Transform.LocalPosition = new(0, 1, 0.9f);

        hero.Transform.Position = new(0, 0, 1.7f);
        host.Run(0.2f);
        Assert.True(buttons.Meets(hero.GetComponent<Collider>()));
        Assert.Equal((false, false), (lift.inside, lift.goToNumberFloor(1)));

        hero.Transform.Position = new(0, 0.12f, 0.4f);
        host.Run(0.2f);
        hero.Transform.Position = new(0, 0.12f, -0.6f);
        host.Run(0.2f);
        Assert.False(buttons.Meets(hero.GetComponent<Collider>()));
        Assert.Equal((true, true), (lift.inside, lift.goToNumberFloor(1)));
    }

    [Fact]
    public void A_lift_that_was_switched_off_on_its_way_goes_on()
    {
        var lift = Lift();
        StepOn(lift);
        lift.goToNumberFloor(1);
        host.Run(0.5f);
        lift.SceneObject.SetActive(false);
        host.Run(0.5f);
        lift.SceneObject.SetActive(true);
        host.Run(3);
        Assert.Equal((false, 4.1f), (lift.moving, MathF.Round(lift.Transform.Position.Y, 1)));
    }

    sealed class Gliding : Component
    {
        public Vector3 Velocity;
        protected override void OnFrame() => Transform.Position += Velocity * Time.Delta;
    }

    static Gliding FastLift()
    {
        var slab = Slab<Gliding>(new(0, 90, 0));
        slab.GetComponent<BoxCollider>().Size = new(8, 0.1f, 8);
        Carrier.Add(slab.SceneObject, new(8, 3, 8));
        return slab;
    }

    [Theory]
    [InlineData(10), InlineData(-10)]
    public void A_hoverboard_keeps_its_place_on_a_fast_lift_until_it_leaves(float up)
    {
        var lift = FastLift();
        var board = Vehicle.Spawn(Hoverboards.Template, new(2, 90.3f, 2)).Transform;
        var home = board.Parent;
        host.Run(1);
        var place = lift.Transform.InverseTransformPoint(board.Position);
        lift.Velocity = new(0, up, 0);
        host.Run(4);
        Assert.Equal(90 + 4 * up, board.Position.Y, 2f);
        Assert.InRange(Vector3.Distance(place, lift.Transform.InverseTransformPoint(board.Position)), 0, 0.2f);

        board.Position += new Vector3(9, 0, 0);
        host.Run(0.1f);
        Assert.Same(home, board.Parent);
    }

    [Theory]
    [InlineData(0, 10), InlineData(0, -10), InlineData(6, 1)]
    public void Who_is_knocked_down_on_something_that_moves_gets_up_as_on_still_ground_and_stands_on_it(float ahead, float up)
    {
        var slab = FastLift();
        var thug = Enemies.Thug.Spawn(new(2, 90.05f, 2), 0).Transform.Root.GetComponentInChildren<playerController>();
        StepOn(slab);
        slab.Velocity = new(0, up, ahead);
        playerController[] people = [hero, thug];
        foreach (var character in people) applyDamage.pushCharacterWithoutForce(character.SceneObject);
        Assert.True(hero.ragdollCurrentlyActive && thug.ragdollCurrentlyActive);

        Walker.RunUntil(host, () => people.All(static character => !character.ragdollCurrentlyActive), atMost: 6);
        host.Run(0.3f);
        foreach (var character in people)
        {
            var place = slab.Transform.InverseTransformPoint(character.Transform.Position);
            Assert.Equal((0, true), (MathF.Round(place.Y, 1), place.Length() < 4));
            Assert.True(character.animator.GetBone(HumanBone.Hips).IsBelow(character.Transform)); // his limbs are still his own
        }
    }

    [Theory]
    [InlineData(0, 10), InlineData(0, -10), InlineData(9, 0)]
    public void On_something_fast_he_stands_upright_with_his_feet_where_they_are(float ahead, float up)
    {
        var slab = FastLift();
        StepOn(slab);
        host.Run(1);
        HumanBone[] bones = [HumanBone.Hips, HumanBone.LeftFoot, HumanBone.RightFoot];
        var still = Array.ConvertAll(bones, place);
        slab.Velocity = new(0, up, ahead);
        host.Run(1.5f); // nothing starts that suddenly
        for (var i = 0; i < 5; i++)
        {
            host.Run(0.2f);
            Assert.All(bones.Zip(still), bone => Assert.InRange(Vector3.Distance(bone.Second, place(bone.First)), 0, 0.12f));
        }
        Assert.InRange(Vector3.Distance(new(0, 90, 0), hero.Transform.Position), 15, 40);

        Vector3 place(HumanBone bone) => hero.Transform.InverseTransformPoint(hero.animator.GetBone(bone).Position);
    }

    waypointPlatform Platform(Vector3 at, params Vector3[] points)
    {
        var platform = Slab<waypointPlatform>(at);
        platform.wayPoints.AddRange(points.Select(static point => Marks.Put("point", null, point)));
        platform.movementSpeed = 4;
        return platform;
    }

    [Fact]
    public void Whoever_steps_from_one_carrier_to_the_next_stays_on_that_one()
    {
        var (first, second) = (Platform(new(0, 0.1f, 0)), Platform(new(2.02f, 0.1f, 0)));
        StepOn(first);
        Assert.True(hero.getCurrentTemporalPlayerParent() == first.Transform);
        hero.Transform.Position = new(1.02f, 0.12f, 0); // on both
        host.Run(0.1f);
        StepOn(second);
        Assert.True(hero.getCurrentTemporalPlayerParent() == second.Transform);
        Assert.True(hero.movingOnPlatformActive);

        hero.Transform.Position = new(0, 0, -5);
        host.Run(0.2f);
        Assert.Equal((null, false), (hero.getCurrentTemporalPlayerParent(), hero.movingOnPlatformActive));
    }

    [Fact]
    public void Turned_back_under_way_a_platform_returns_through_the_points_that_it_passed()
    {
        var platform = Platform(new(0, 5, 0), new(0, 5, 0), new(4, 5, 0), new(4, 5, 4));
        platform.useJustToMovePlatform = true;
        host.Run(0.1f);
        platform.activetMovementByButton();
        Walker.RunUntil(host, () => platform.Transform.Position.Z > 2);
        platform.activetMovementByButton();
        Walker.RunUntil(host, () => platform.Transform.Position.Z < 0.02f);
        Assert.Equal(4, platform.Transform.Position.X, 0.1f);
        Walker.RunUntil(host, () => platform.Transform.Position.X < 0.02f);
    }

    [Fact]
    public void A_path_that_began_half_way_is_repeated_as_it_is()
    {
        var platform = Platform(new(0, 5, 0), new(0, 5, 0), new(1, 5, 0), new(2, 5, 0));
        platform.useJustToMovePlatform = platform.repeatWaypoints = platform.useEventOnWaypointReached = true;
        var reached = "";
        for (var i = 1; i <= 3; i++)
        {
            var name = i.ToString();
            platform.eventOnWaypointReachedList.Add(new() { waypointToReach = i });
            platform.eventOnWaypointReachedList[^1].eventOnWaypoint.Listen(() => reached += name);
        }
        host.Run(0.1f);
        platform.currentPlatformIndex = 1;
        platform.activatePlatformMovement();
        host.Run(3);
        Assert.StartsWith("23232323", reached);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Switched_off_and_on_a_platform_does_what_it_did_before(bool wasStopped)
    {
        var platform = Platform(new(0, 5, 0), new(0, 5, 0), new(4, 5, 0), new(4, 5, 8));
        platform.useJustToMovePlatform = true;
        host.Run(0.1f);
        platform.activetMovementByButton();
        Walker.RunUntil(host, () => platform.Transform.Position.Z > 2);
        if (wasStopped) platform.stopPlatformMovement();
        platform.SceneObject.SetActive(false);
        host.Run(0.1f);
        platform.SceneObject.SetActive(true);
        host.Run(0.5f);
        Assert.Equal(4, platform.Transform.Position.X, 0.1f); // not on the way back to its first point
        Assert.Equal(wasStopped ? 2 : 4, platform.Transform.Position.Z, 0.3f);
        platform.activatePlatformMovement();
        Walker.RunUntil(host, () => platform.Transform.Position.Z > 7.9f);
        Assert.Equal(4, platform.Transform.Position.X, 0.1f);
    }

    [Fact]
    public void A_platform_and_its_mirror_keep_the_same_distance_from_home_run_after_run()
    {
        var mirror = Platform(new(20, 5, 0));
        var platform = Platform(new(0, 5, 0), new(0, 5, 0), new(0, 8, 0));
        platform.mirrorPlatformMovement = mirror.mirrorPlatformMovement = platform.repeatWaypoints = true;
        platform.platformToMirror = mirror;
        mirror.platformToMirror = platform;
        mirror.mirrorMovementDirection = Vector3.Down;
        var highest = 0f;
        for (var run = 0; run < 40; run++)
        {
            host.Run(0.1f);
            Assert.Equal(10, platform.Transform.Position.Y + mirror.Transform.Position.Y, 0.15f);
            highest = MathF.Max(highest, platform.Transform.Position.Y);
        }
        Assert.Equal(8, highest, 0.2f);
    }

    [Fact]
    public void A_car_rides_along()
    {
        var platform = Platform(new(20, 0.3f, 0), new(20, 0.3f, 0), new(20, 4, 0), new(26, 4, 0));
        platform.waitTimeBetweenPoints = 1;
        foreach (var part in platform.GetComponents<BoxCollider>())
        {
            part.Size *= new Vector3(4, 1, 4);
            part.Notices = LayerMask.All;
        }
        host.Run(0.1f);
        var car = Vehicle.Spawn(Cars.Saloon, new(20, 0.4f, 0));
        host.Run(7);
        Assert.InRange(Vector3.Distance(new(26, 4, 0), car.Transform.Position), 0, 0.9f);
        car.Transform.Position = new(60, 1, 0);
        host.Run(0.2f);
        Assert.Empty(platform.vehiclesInfoList);
    }

    [Fact]
    public void A_pad_does_not_send_back_who_has_just_arrived_and_is_free_again_after_him()
    {
        var (here, there) = (Slab<teleportationPlatform>(new(0, 0.1f, 0)), Slab<teleportationPlatform>(new(20, 0.1f, 0)));
        (here.platformToMove, there.platformToMove) = (there.Transform, here.Transform);
        here.layermask = there.layermask = Masks.Scenery;
        StepOn(here);
        host.Run(0.5f);
        Assert.Equal(20, hero.Transform.Position.X, 0.1f);
        Assert.True(there.objectInside == hero.SceneObject);

        hero.Transform.Position = new(0, 0, -5);
        host.Run(0.2f);
        Assert.Null(there.objectInside);
        StepOn(there);
        host.Run(0.5f);
        Assert.Equal(0, hero.Transform.Position.X, 0.1f);
    }

    [Fact]
    public void A_slab_falls_under_the_hero_after_a_while_and_comes_back()
    {
        var slab = Slab<fallingPlatform>(new(0, 3, 0));
        slab.fallInTime = true;
        slab.fallDelay = 0.5f;
        slab.timeToBackInPosition = 0.5f;
        slab.movementSpeed = 8;
        StepOn(slab);
        host.Run(0.2f);
        Assert.False(slab.platformFallen);
        Walker.RunUntil(host, () => slab.Transform.Position.Y < 1, atMost: 3);
        Walker.RunUntil(host, () => slab.Transform.Position.Y > 2.98f, atMost: 6);
    }
}
