/*
 * Builds small scenes with jump pads, a carried platform, a lift, a one-way platform and wind,
 * lets simulated time pass, and checks where characters and boxes end up. Scenes with a character
 * are set up in the callback given to Traveller, the others directly under a Host. Pad and Loose
 * are the shared builders. A test lets things settle or start first, then acts through the stick,
 * keys or a direct change of position, and runs time again before it reads the result.
 */
using Game.City;
using Game.Content;
using Zelmar.Tests.Fixtures;

namespace Zelmar.Tests.locomotion;

/// <summary>What throws characters and things, carries them, or lets them through.</summary>
public class PlatformTests
{
    static jumpPlatform Pad(Vector3 place, Vector3 target)
    {
        var pad = new SceneObject("pad") { Layer = Layers.IgnoreRaycast };
        pad.Transform.Position = place;
        var trigger = pad.AddComponent<BoxCollider>();
        trigger.IsTrigger = true;
        // The trigger reaches from 0 to 1 m above the pad's origin, so whatever rests on the
        // ground there is inside it.
        trigger.Centre = new(0, 0.5f, 0);
        trigger.Size = new(1, 1, 1);
        var launcher = pad.AddComponent<jumpPlatform>();
        launcher.useWithPlayer = true;
        launcher.useWithAnyRigidbody = true;
        launcher.useParableLaunch = true;
        launcher.jumpForce = 1;
        launcher.targetPosition = new SceneObject("target").Transform;
        launcher.targetPosition.Position = target;
        launcher.useRemoteEventOnObjectsFound = true;
        launcher.removeEventNameList = [ThrownFlight.EventName];
        return launcher;
    }

    [Theory]
    [InlineData(0, 0, 30), InlineData(8, 5, 30), InlineData(-25, -3, 10)]
    public void A_jump_pad_hits_its_target(float x, float height, float z)
    {
        // z counts from the pad, which stands at 3: the case (8, 5, 30) puts the target at (8, 5,
        // 33).
        Vector3 target = new(x, height, 3 + z);
        using var hero = new Traveller(default, () =>
        {
            Course.Box(new(0, -5, 0), new(8, 10, 12));
            // The block is 10 m high and its centre lies 5 m below the target, so its top is
            // exactly at the target's height.
            Course.Box(target - new Vector3(0, 5, 0), new(10, 10, 10), "landing");
            Pad(new(0, 0, 3), target);
        });
        hero.Run(0.7f);
        hero.Stick(0, 1); // held all the way: that must not matter
        // He has to leave the ground first. Otherwise the wait for landing would be over at once,
        // while he still stands on the starting block.
        hero.RunUntil(() => !hero.Hero.playerOnGround, 3);
        hero.Run(0.3f);
        hero.RunUntil(() => hero.Hero.playerOnGround, 5);
        Assert.InRange(Vector3.Distance(hero.Position, target), 0, 2);
        hero.Stick(0, 0);
        hero.Run(0.5f);
        // Nothing of the flight may stay behind: the body's own gravity is off, the character's
        // gravity is not paused, and input counts in the air again.
        Assert.Equal((false, false, false),
            (hero.Hero.mainRigidbody.UseGravity, hero.Hero.gravityForcePaused, hero.Hero.ignoreInputOnAirControlActive));
    }

    [Fact]
    public void Throws_each_visitor_once_and_forgets_who_leaves()
    {
        using var host = new Host();
        Course.Floor();
        var pad = Pad(default, new(0, 0, 40));
        pad.useParableLaunch = false;
        pad.jumpForce = 6;
        // The boxes are 0.3 m wide and cover x from -0.35 to -0.05 and from 0.15 to 0.45. Both fit
        // in the trigger, half a metre to each side, without touching.
        var boxes = new[] { Loose(new(-0.2f, 0.3f, 0)), Loose(new(0.3f, 0.3f, 0)) };
        host.Run(0.1f);
        Assert.All(boxes, box => Assert.True(box.Velocity.Y > 1));
        Assert.Equal(2, pad.objectToImpulseList.Count);
        host.Run(1);
        Assert.All(boxes, box => Assert.True(box.Transform.Position.Y < 0.5f)); // stays inside: no second push

        boxes[0].Transform.Position = new(10, 1, 0);
        host.Run(0.1f);
        Assert.Equal([boxes[1].SceneObject], pad.objectToImpulseList);
        // The list has dropped this box, so coming back counts as a new visit and earns a second
        // push.
        boxes[0].Transform.Position = new(-0.3f, 0.3f, 0);
        host.Run(0.1f);
        Assert.True(boxes[0].Velocity.Y > 1);
    }

    /// <summary>
    /// A dynamic box. With the usual size of 0.3, a box placed at height 0.3 starts 0.15 m above
    /// the floor and drops the rest.
    /// </summary>
    static Body Loose(Vector3 place, float size = 0.3f)
    {
        var box = Course.Box(place, new(size), "loose").SceneObject.AddComponent<Body>();
        box.Mass = 2;
        return box;
    }

    [Fact]
    public void The_arc_of_forty_metres_takes_two_seconds()
    {
        using var host = new Host();
        var speed = Pad(default, default).getParableSpeed(default, new(0, 0, 40));
        // In two seconds 40 m need 20 m/s forward, and half the flight is climbing, so the upward
        // speed is 9.81 times 1 s.
        Assert.True(Vector3.Distance(new(0, 9.81f, 20), speed) < 0.01f, speed.ToString());
    }

    // ---- moving platforms

    /// <summary>Metres up and degrees round in each second.</summary>
    [Theory]
    [InlineData(2, 0), InlineData(-2, 0), InlineData(0, 45), InlineData(1.5f, -90)]
    public void A_platform_carries_who_and_what_stands_on_it(float rise, float turn)
    {
        Transform platform = null;
        Body crate = null;
        // He stands 2 m from the axis. At 45 degrees a second the floor moves there at about 1.6
        // m/s, so a rider left behind would show.
        using var hero = new Traveller(new(0, 20, 2), () =>
        {
            var thing = new SceneObject("platform");
            thing.Transform.Position = new(0, 20, 0);
            // The floor's top lies at the platform's origin, so a height of 0 in the platform's
            // space means standing on it.
            var floor = thing.AddComponent<BoxCollider>();
            (floor.Centre, floor.Size) = (new(0, -0.25f, 0), new(8, 0.5f, 8));
            thing.AddComponent<Body>().IsKinematic = true;
            Carrier.Add(thing, new(8, 2.5f, 8));
            platform = thing.Transform;
            crate = Loose(new(2, 20.3f, 0), 0.5f);
            crate.SceneObject.Layer = GameLayers.LooseThings;
        });
        hero.Run(1);
        // Measured in the platform's own space its movement cancels out, and only slipping is
        // left.
        var place = platform.InverseTransformPoint(hero.Position);
        var cratePlace = platform.InverseTransformPoint(crate.Transform.Position);
        var worst = 0f;
        // 240 frames are four seconds: 2 m/s makes 8 m, and 45 degrees a second makes half a turn.
        for (var i = 0; i < 240; i++)
        {
            platform.Position += new Vector3(0, rise / 60, 0);
            platform.Rotate(Vector3.UnitY, turn / 60);
            hero.Host.Frame(1 / 60f);
            worst = MathF.Max(worst, Vector3.Distance(place, platform.InverseTransformPoint(hero.Position)));
        }
        Assert.True(worst < 0.08f, $"slipped by {worst} m");
        Assert.InRange(Vector3.Distance(cratePlace, platform.InverseTransformPoint(crate.Transform.Position)), 0, 0.1f);
        Assert.All(hero.Walker.Steps.Skip(20), s => Assert.True(s.OnGround, "in the air at " + s.Time));

        // taken up, and put down again
        foreach (var (layer, isCarried) in new[] { (GameLayers.Held, false), (GameLayers.LooseThings, true) })
        {
            // The parent is cleared by hand, so if the platform is the parent afterwards, the
            // carrier has taken the crate up again. The layer decides whether it may.
            crate.Transform.SetParent(null);
            crate.SceneObject.Layer = layer;
            hero.Run(0.1f);
            Assert.Equal(isCarried, crate.Transform.Parent == platform);
        }

        // free to walk, and free again on the ground
        hero.Stick(0, 1);
        hero.Run(0.4f);
        // The distance counts only without turning. After half a turn he stands on the far side,
        // and the same stick leads him towards the middle first.
        Assert.True(platform.InverseTransformPoint(hero.Position).Length() > place.Length() + 0.5f || turn != 0);
        hero.Run(3);
        Assert.False(hero.Hero.movingInsideVehicle);

        // knocked out aboard, up again elsewhere
        hero.Stick(0, 0);
        hero.Hero.Transform.Position = platform.Position;
        hero.Run(0.1f);
        Assert.True(hero.Hero.movingInsideVehicle);
        // The collider is off during the move to 500 m away, so the ride has to end without the
        // usual walk out of the carrier's volume.
        hero.Hero.setMainColliderState(false);
        hero.Run(0.1f);
        hero.Hero.Transform.Position = new(500, 0, 0);
        hero.Hero.setMainColliderState(true);
        hero.Run(0.1f);
        Assert.False(hero.Hero.movingInsideVehicle);
    }

    [Fact]
    public void A_lift_crushes_nobody()
    {
        Lift lift = null;
        using var hero = new Traveller(default, () =>
        {
            Course.Floor();
            var thing = new SceneObject("lift");
            thing.Transform.Position = new(0, 3, 0);
            var floor = thing.AddComponent<BoxCollider>();
            (floor.Centre, floor.Size) = (new(0, -0.1f, 0), new(4, 0.2f, 4));
            thing.AddComponent<Body>().IsKinematic = true;
            lift = thing.AddComponent<Lift>();
            lift.Size = new(4, 4);
            // Taken from the start at 3 m, the lower stop is at 0.2. The plate is 0.2 m thick, so
            // its underside would then touch the floor he stands on.
            lift.Stops = [0, -2.8f];
            lift.WaitAtStop = 0.5f;
        });
        hero.Run(5);
        Assert.Equal(0, hero.Position.Y, 0.01f);
        Assert.InRange(lift.Transform.Position.Y, 2, 3);
        // Ten metres aside he is clear of the plate, which reaches 2 m from its middle, and the
        // lift must come down.
        hero.Hero.Transform.Position = new(10, 0, 0);
        hero.Run(1);
        Assert.True(lift.Transform.Position.Y < 1);
    }

    // ---- one way

    [Fact]
    public void A_one_way_platform_is_entered_from_below_and_left_through_its_floor()
    {
        oneWayPlatformSystem platform = null;
        using var hero = new Traveller(default, () =>
        {
            Course.Floor();
            var floor = Course.Box(new(0, 1.9f, 0), new(4, 0.2f, 4), "one way");
            var around = new SceneObject("around") { Layer = Layers.IgnoreRaycast };
            around.Transform.Position = new(0, 1.9f, 0);
            var trigger = around.AddComponent<BoxCollider>();
            trigger.IsTrigger = true;
            // The trigger reaches from 0.4 to 3.4 m and the floor's top is at 2, so he is noticed
            // below the floor before he reaches it, and also while he stands on it.
            trigger.Size = new(4, 3, 4);
            platform = around.AddComponent<oneWayPlatformSystem>();
            platform.platformCollider = floor;
            platform.platformTransform = floor.Transform;
            platform.tagToCheck.Add("Player");
            platform.ignoreCollisionOnBottom = platform.ignoreCollisionOnTop = true;
        });
        hero.Run(0.7f);
        hero.Tap(Key.Space);
        hero.Run(0.3f);
        hero.Tap(Key.Space);
        hero.Run(1.5f);
        Assert.Equal(2, hero.Position.Y, 0.02f);

        // A tenth of a second is too short to walk off the edge, so he can only come down through
        // the floor.
        hero.Stick(0, -1);
        hero.Run(0.1f);
        hero.Stick(0, 0);
        hero.Run(1.5f);
        Assert.Equal(0, hero.Position.Y, 0.02f);
    }

    [Fact]
    public void Wind_counts_only_while_it_is_felt()
    {
        using var host = new Host();
        var wind = new SceneObject("sail").AddComponent<windOnObjectState>();
        wind.setWindDirectionValues(new(1, 0, 0));
        wind.setWindForceValue(5);
        Assert.Equal((Vector3.Zero, 0f), (wind.getwindDirection(), wind.getWindForce()));
        // The values given before are kept and show up now, without being set again.
        wind.setWindDetectedState(true);
        Assert.Equal((new Vector3(1, 0, 0), 5f), (wind.getwindDirection(), wind.getWindForce()));
    }
}
