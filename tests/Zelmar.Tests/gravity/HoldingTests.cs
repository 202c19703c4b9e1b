/*
 * Checks that loose things can be held, dropped, thrown and lost in the same way by five different
 * means, and that a heavy block can be dragged. `Take` hides the differences: it lifts the crate
 * by the named means and returns the matching charge and release actions. Calling release alone
 * drops the crate, while `Throw` charges first and then releases. The theories over `Ways` run the
 * same expectations for each means, and the remaining tests set up special cases of the hero's own
 * grip or of dragging.
 */
using Game.Content;

namespace Zelmar.Tests;

public sealed class HoldingTests : Testbed
{
    /// <summary>
    /// The search includes inactive objects, so the gun is found before it has been drawn.
    /// </summary>
    gravityGun Gun => Hub.Transform.Parent.GetComponentInChildren<gravityGun>(includeInactive: true);

    /// <summary>Takes the crate in one of the five ways, and gives what charges a throw and what lets go.</summary>
    (Action Charge, Action Release) Take(string by, Body crate)
    {
        var (power, magnet) = (Hub.GetComponent<grabObjectsPowerSystem>(), Gun.GetComponent<attrackObjectsSystem>());
        if (by is "gun" or "attraction")
        {
            // The gun has to be in the inventory and drawn before it can grab, hence the wait for
            // `weaponActive` and another second.
            Hub.mainInventoryManager.tryToPickUpObjectByName(GravityGun.Gun.Name, 1);
            Until(() => Gun.weaponActive);
            Host.Run(1);
        }

        // "hands" and "mind" share one component and differ only in this flag, so both fall to the
        // last case of the switch below.
        Hands.grabObjectsPhysicallyEnabled = by == "hands";
        // "attraction" and "power" get only an input and must find the crate themselves, so it has
        // to lie where they reach. The other three are handed the crate.
        if (by == "gun") Gun.grabCurrenObject(crate.SceneObject);
        else if (by == "attraction") magnet.inputGrabObjects();
        else if (by == "power") power.inputGrabObjects();
        else Hands.grabCurrenObject(crate.SceneObject);
        Host.Run(1.5f);
        // A crate at rest has its centre between 0.2 and 0.3, so at least 0.8 proves that it was
        // lifted.
        Assert.InRange(crate.Position.Y, 0.8f, 4);

        return by switch
        {
            "gun" => (Gun.inputHoldToLaunchObject, Gun.inputReleaseToLaunchObject),
            "attraction" => (magnet.inputHoldToLaunchObject, magnet.inputReleaseToLaunchObject),
            "power" => (power.inputHoldToLaunchObjects, power.inputReleaseToLaunchObjects),
            _ => (Hands.inputHoldToLaunchObject, Hands.inputReleaseToLaunchObject),
        };
    }

    void Throw(string by, Body crate)
    {
        var (charge, release) = Take(by, crate);
        // Charging is an input repeated each frame: 90 frames of 1/60 make 1.5 seconds. The short
        // run after the release lets the throw take effect before the speed is read.
        for (var frame = 0; frame < 90; frame++)
        {
            charge();
            Host.Frame(1 / 60f);
        }
        release();
        Host.Run(0.05f);
    }

    public static TheoryData<string> Ways => ["hands", "mind", "gun", "power", "attraction"];

    [Theory, MemberData(nameof(Ways))]
    public void A_dropped_thing_is_as_it_was(string by)
    {
        var crate = Crate(1, 0, 3);
        var button = Hands.grabDropButton = new SceneObject("Button");
        // Gives the grip a moment to hide the new button, so that its showing up later is due to
        // the grab.
        Host.Run(0.1f);
        Assert.False(button.ActiveSelf);
        var (_, release) = Take(by, crate);
        Assert.Equal((by is "hands" or "mind", by is "hands" or "mind"), (button.ActiveSelf, Hands.particles[0].ActiveSelf));
        release();
        Host.Run(2);
        AssertAsNew(crate);
        // An uncharged release must not mark the crate as launched, nor leave it parented under
        // the hero's root.
        Assert.False(crate.GetComponent<launchedObjects>() || crate.Transform.IsBelow(Hub.Transform.Parent));
        Assert.InRange(crate.Position.Y, 0.2f, 0.3f);
    }

    [Theory, MemberData(nameof(Ways))]
    public void A_charged_throw_goes_ahead_in_the_heros_name(string by)
    {
        var crate = Crate(1, 0, 3);
        Throw(by, crate);
        Assert.InRange(crate.Velocity.Z, 20, 32);
        Assert.Equal(Hub.SceneObject, crate.GetComponent<launchedObjects>().currentPlayer);
    }

    [Theory, MemberData(nameof(Ways))]
    public void A_thing_destroyed_while_held_leaves_him_free_to_take_another(string by)
    {
        var crate = Crate(1, 0, 3);
        var release = Take(by, crate).Release;
        SceneObject.Destroy(crate.SceneObject);
        // `Destroy` takes effect later, so the holder gets time to notice the loss. The release
        // that follows has nothing to let go of and must still do no harm. The last `Take` checks
        // by itself that a new crate is lifted.
        Host.Run(0.2f);
        release();
        Assert.False(Body.runInputPaused);
        Take(by, Crate(1, 0, 3));
    }

    [Theory, MemberData(nameof(Ways))]
    public void Death_lets_go_of_it(string by)
    {
        var crate = Crate(1, 0, 3);
        Take(by, crate);
        applyDamage.killCharacter(Hub.SceneObject);
        Host.Run(1);
        AssertAsNew(crate);
    }

    /// <summary>
    /// Only the switch for a custom mass is set, not the mass. The speed must fall in the same
    /// range as that of an ordinary throw.
    /// </summary>
    [Fact]
    public void A_throw_mass_of_zero_is_ignored()
    {
        var crate = Crate(1, 0, 3);
        crate.GetComponent<grabObjectProperties>().useCustomMassToThrow = true;
        Throw("mind", crate);
        Assert.InRange(crate.Velocity.Z, 20, 32);
    }

    [Theory, InlineData(11, false), InlineData(12, true)]
    public void Strength_decides_what_can_be_lifted(float strength, bool lifts)
    {
        Hands.useInfiniteStrength = false;
        Hands.strengthAmount = strength;
        Hands.grabCurrenObject(Crate(0, 0, 1).SceneObject);
        Assert.Equal(lifts, Hands.isGrabbedObject());
    }

    /// <summary>
    /// The crate starts off to the side and must come to 1.6 in front of the camera within two
    /// seconds, even at a zoom speed of 0. The third-person offset is off because it would shift
    /// that point.
    /// </summary>
    [Theory, InlineData(0), InlineData(5)]
    public void A_fixed_hold_point_comes_to_the_middle_at_any_speed(float zoomSpeed)
    {
        var crate = Crate(2, 1, 3);
        Hands.grabInFixedPosition = true;
        Hands.useGrabbedObjectOffsetThirdPerson = false;
        Hands.zoomSpeed = zoomSpeed;
        Take("mind", crate);
        Hands.resetFixedGrabedTransformPosition();
        Host.Run(2);
        Near(Hands.mainCameraTransform.TransformPoint(new(0, 0, 1.6f)), crate.Position, 0.1f);
    }

    [Fact]
    public void Given_a_gravity_of_its_own_it_sticks_to_the_wall_until_that_is_removed()
    {
        Solid(new(0, 0, 8), new(50, 50, 1));
        var crate = Crate(1, 0, 3);
        Take("mind", crate);
        Hands.mainCameraTransform.Rotation = Quaternion.Identity;
        Hands.checkGrabbedObjectAction();
        Host.Run(3);
        // The wall's face is at z = 7.5, so a crate about half a unit wide rests near 7.25.
        // Staying above 0.8 shows that it hasn't slid to the floor.
        Assert.True(crate.Position is { Y: > 0.8f, Z: > 7 }, $"it lies at {crate.Position}");

        crate.GetComponent<artificialObjectGravity>().removeGravity();
        AssertAsNew(crate);
    }

    /// <summary>
    /// The yaw goes to the nearest quarter turn: 30 to 0, 60 to 90, -100 to -90. `DeltaAngle` makes
    /// 180 and -180 count as the same.
    /// </summary>
    [Theory, InlineData(30, 0), InlineData(60, 90), InlineData(-100, -90), InlineData(170, 180)]
    public void A_dragged_block_squares_up_and_follows(float yaw, float squared)
    {
        HeavyBlock.AddTo(Site, new(0, 0, 1.6f));
        var drag = Site.Root.GetComponentInChildren<dragObjectSystem>();
        drag.Transform.EulerAngles = new(0, yaw, 0);
        drag.setCurrentPlayer(Hub.SceneObject);
        drag.grabObject();
        Until(() => !drag.adjustingObjectPosition);
        // The hero moves only once the block has settled. A block that didn't follow would end up
        // about 0.8 farther away than it should.
        Hub.Transform.Position += Vector3.Back * 0.8f;
        Host.Run(0.5f);

        Assert.InRange(Maths.DeltaAngle(squared, drag.Transform.EulerAngles.Y), -1, 1);
        Assert.InRange(drag.Transform.Position.Z - Hub.Transform.Position.Z, 1.1f, 1.35f);
    }
}
