/*
 * Covers separate vehicle parts: route circuits, skid marks, health and self-destruction, jump
 * lift, gravity and camera shake. The tests share only the host, which supplies simulated time;
 * each builds the part it needs on a new SceneObject. Where behaviour depends on updates, a test
 * sets the fields, runs the host so that start-up and frames happen, and then reads the result.
 * Hub gives the health and jump tests a vehicle that is already running.
 */
using System.Numerics;

namespace Zelmar.Tests;

public sealed class VehiclePartsTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no scene or clock carries
    /// over between cases.
    /// </summary>
    readonly Host host = new(1);

    public void Dispose() => host.Dispose();

    static WaypointCircuit Circuit(params Vector3[] places)
    {
        var circuit = new SceneObject("Circuit").AddComponent<WaypointCircuit>();
        foreach (var place in places) circuit.addNewWayPoint().Position = place;
        // The cache is built after all points have their positions; built earlier, it would hold
        // distances for a different route.
        circuit.CachePositionsAndDistances();
        return circuit;
    }

    /// <summary>
    /// The square has sides of 10 and a lap of 40, and distance wraps both ways: 50 becomes 10, the
    /// second corner, and -5 becomes 35, halfway along the closing side. Smoothing still passes
    /// through the corners but bulges between them: at 5 a Catmull-Rom curve gives x = (-10 + 0 + 0
    /// - 10) / 16 = -1.25.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, 0), InlineData(50, false, 0, 10), InlineData(-5, false, 5, 0)]
    [InlineData(20, true, 10, 10), InlineData(5, true, -1.25f, 5)]
    public void A_square_circuit_is_followed_lap_after_lap(float distance, bool smooth, float x, float z)
    {
        var circuit = Circuit(new(0, 0, 0), new(0, 0, 10), new(10, 0, 10), new(10, 0, 0));
        circuit.smoothRoute = smooth;
        Assert.InRange(Vector3.Distance(new(x, 0, z), circuit.GetRoutePosition(distance)), 0, 0.001f);
    }

    [Fact]
    public void A_circuit_of_fewer_than_two_points_answers_with_what_it_has()
    {
        // With a single point the distance makes no difference; with none, the position is zero
        // and the progress is -1.
        Assert.Equal(new(3, 0, 4), Circuit(new Vector3(3, 0, 4)).GetRoutePoint(7).position);
        Assert.Equal(Vector3.Zero, Circuit().GetRoutePosition(7));
        Assert.Equal(-1, Circuit().getProgressValue(Vector3.One));
    }

    [Fact]
    public void The_newest_skid_marks_wipe_out_the_oldest()
    {
        var skids = new SceneObject("Skids").AddComponent<skidsManager>();
        skids.maxMarks = 10;
        skids.originalMesh = new("Marks");
        var last = -1;
        // Each mark is given the index of the one before, which joins them into one strip; the
        // initial -1 starts it without a predecessor.
        for (var z = 0; z <= 30; z++) last = skids.AddSkidMark(new(0, 0, z), Vector3.UnitY, 2, last);
        // A negative strength is refused with -1. Had it been drawn, the bounds below would reach
        // back to z 0.
        Assert.Equal(-1, skids.AddSkidMark(Vector3.Zero, Vector3.UnitY, -0.1f, last));
        host.Run(0.1f);
        var bounds = skids.originalMesh.GetComponent<MeshRenderer>().Mesh.Bounds;
        Assert.Equal(0.3f, bounds.Size.X, 0.001f);
        // Of the 31 marks only the newest remain in the mesh: a length of 8 around 26 is z 22 to
        // 30.
        Assert.Equal(8, bounds.Size.Z, 0.001f);
        Assert.Equal(26, bounds.Centre.Z, 0.001f);
    }

    vehicleHUDManager Hub()
    {
        var hub = new SceneObject("Vehicle").AddComponent<vehicleHUDManager>();
        // Health is set before the run so that it is in place when the hub first updates.
        hub.healthAmount = 100;
        host.Run(0.1f);
        return hub;
    }

    [Fact]
    public void The_same_thing_hurts_once_in_a_burst_but_a_kill_always_counts()
    {
        var hub = Hub();
        hub.damageVehicle(10);
        // No time passes between the two calls, so the second is ignored and health stays at 90;
        // after 0.5 s the same damage counts again.
        hub.damageVehicle(10);
        Assert.Equal(90, hub.healthAmount);
        host.Run(0.5f);
        hub.damageVehicle(10);
        Assert.Equal(80, hub.healthAmount);
        // Called in the same instant as the last accepted hit, so the pause between hits must not
        // hold it back.
        hub.destroyVehicle();
        Assert.True(hub.destroyed);
    }

    [Fact]
    public void Its_end_can_be_called_off()
    {
        var hub = Hub();
        hub.selfDestructDelay = 0.2f;
        // The cancelled round comes first because the other destroys the hub. Using the same hub
        // again also shows that it can be armed after a cancel.
        foreach (var calledOff in new[] { true, false })
        {
            hub.activateSelfDestruction();
            host.Run(0.1f);
            if (calledOff) hub.activateSelfDestruction();
            host.Run(0.3f);
            Assert.Equal(!calledOff, hub.destroyed);
        }
    }

    /// <summary>
    /// The limit itself does not kill: 30 only takes 30 health, while 35 exceeds it and leaves 0.
    /// </summary>
    [Theory]
    [InlineData(25, 75), InlineData(30, 70), InlineData(35, 0)]
    public void A_weak_spot_kills_from_a_hit_that_is_hard_enough(float damage, float left)
    {
        var hub = Hub();
        hub.useWeakSpots = true;
        hub.advancedSettings.damageReceiverList =
            [new() { spotTransform = hub.Transform, killedWithOneShoot = true, needMinValueToBeKilled = true, minValueToBeKilled = 30 }];
        hub.setDamage(damage, default, default, null, null, damageConstant: false, searchClosestWeakSpot: true);
        Assert.Equal(left, hub.healthAmount);
    }

    [Theory]
    [InlineData(30), InlineData(144)]
    public void A_held_jump_lifts_alike_at_any_frame_rate(int framesPerSecond)
    {
        var hub = Hub();
        var lift = hub.SceneObject.AddComponent<dummyVehicleController>();
        hub.mainVehicleController = lift;
        lift.mainVehicleHUDManager = hub;
        lift.mainRigidbody = hub.SceneObject.AddComponent<Body>();
        // Without gravity the held jump is the only thing that changes the vertical speed.
        lift.mainRigidbody.UseGravity = false;
        lift.driving = true;
        lift.isTurnedOn = true;
        lift.vehicleControllerSettings = new() { canImpulseHoldingJump = true, impulseForce = 5 };
        host.Run(0.3f);
        lift.inputHoldOrReleaseJump(true);
        // Both cases simulate one second, so a force of 5 must give a speed near 5. A push not
        // scaled by frame time would come out 4.8 times larger at 144 frames than at 30.
        for (var i = 0; i < framesPerSecond; i++) host.Frame(1f / framesPerSecond);
        Assert.Equal(5, lift.mainRigidbody.Velocity.Y, 0.15f);
    }

    [Fact]
    public void A_vehicle_that_starts_on_its_side_takes_its_own_up()
    {
        var gravity = new SceneObject("Vehicle").AddComponent<vehicleGravityControl>();
        gravity.Transform.Rotation = Quaternion.Euler(0, 0, 90);
        // Taken before the host runs, as the reference for the vehicle's starting direction.
        var up = gravity.Transform.Up;
        gravity.startWithNewGravity = gravity.useVehicleRotation = true;
        host.Run(0.1f);
        // Angles are not negative, so the small sum limits both: gravity must adopt the vehicle's
        // up, and the vehicle must not turn away from it.
        Assert.InRange(Maths.Angle(up, gravity.currentNormal) + Maths.Angle(up, gravity.Transform.Up), 0, 0.2f);
    }

    [Fact]
    public void It_rides_on_a_moving_thing_that_has_a_body()
    {
        var deck = new SceneObject("Deck") { Tag = "moving" };
        deck.AddComponent<BoxCollider>().Size = new(9, 1, 9);
        deck.AddComponent<Body>().IsKinematic = true;
        var gravity = new SceneObject("Vehicle").AddComponent<vehicleGravityControl>();
        gravity.Transform.Position = new(0, 1, 0);
        gravity.mainRigidbody = gravity.SceneObject.AddComponent<Body>();
        // Kinematic, so the vehicle stays at height 1, where its ray of 2 reaches the deck's top
        // at 0.5.
        gravity.mainRigidbody.IsKinematic = gravity.circumnavigateCurrentSurfaceActive = true;
        gravity.settings.layer = LayerMask.All;
        gravity.settings.rayDistance = 2;
        host.Run(0.1f);
        for (var i = 0; i < 5; i++)
        {
            host.Frame(0.02f);
            // Checked after every frame, because a parent that is set and dropped in turn could
            // pass a single check at the end.
            Assert.Equal(deck.Transform, gravity.Transform.Parent);
        }
    }

    [Fact]
    public void An_unknown_shake_is_none()
    {
        var shake = new SceneObject("Rig").AddComponent<vehicleCameraShake>();
        shake.bobStatesList = [new() { Name = "Boost" }];
        shake.setExternalShakeState(new());
        shake.startShake("Boost");
        Assert.True(shake.shakingActive);
        // This name is not in the list, and asking for it ends the running shake. The check before
        // it makes sure there was one to end.
        shake.startShake("stopShake");
        Assert.False(shake.shakingActive);
    }
}
