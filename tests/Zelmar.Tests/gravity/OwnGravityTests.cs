/*
 * Follows the hero through changes of his own gravity: flights to a wall, falls upward, aimed
 * surfaces, teleports, floating and wall walks. The flight tests first raise him to a hover, then
 * launch him and wait on the state flags of `Gravity` and `Body`. Most tests end in
 * `AssertStandsUpright`, which demands that no trace of the changed gravity is left. The others
 * check a single normal, mode or set of materials.
 */
namespace Zelmar.Tests;

public sealed class OwnGravityTests : Testbed
{
    /// <summary>
    /// The same call does two things: the first raises him to hover about 3 above the floor, the
    /// second launches him where the camera looks. The camera is therefore turned toward +z in
    /// between. It returns while he is still in flight.
    /// </summary>
    void LaunchAtWall()
    {
        Solid(new(0, 0, 30), new(100, 100, 1));
        Gravity.setGravityPowerState(true);
        Until(() => Gravity.hovering);
        Assert.InRange(Hub.Transform.Position.Y, 2.5f, 3.5f);
        Gravity.mainCameraTransform.Rotation = Quaternion.Identity;
        Gravity.setGravityPowerState(true);
    }

    [Fact]
    public void The_power_lifts_flies_and_lands_on_the_wall()
    {
        LaunchAtWall();
        // The three flags needn't change together, so the landing counts only when the power is
        // off, the turn is over and he has ground under him.
        Until(() => !Gravity.powerActivated && !Gravity.rotating && Body.playerOnGround);
        Near(Vector3.Back, Gravity.currentNormal);
        Near(Vector3.Back, Gravity.playerCameraTransform.Up);
        // The wall is 1 thick around z = 30, so its near face, now his floor, is at 29.5.
        Assert.InRange(Hub.Transform.Position.Z, 29.2f, 29.6f);

        Gravity.setGravityPowerState(false);
        AssertStandsUpright();
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_flight_along_the_ground_ends_on_it(bool withAGun)
    {
        // The key is held for a tenth of a second and then let go. Without a gun it is set to
        // unpressed, so both rows take the same time.
        Devices.Next.Set(Key.Alpha1, withAGun);
        Host.Run(0.1f);
        Devices.Next.ReleaseAll();
        Host.Run(1.5f);
        Assert.Equal(withAGun, Hub.mainPlayerWeaponsManager.carryingWeaponInThirdPerson);

        Gravity.setGravityPowerState(true);
        Until(() => Gravity.hovering);
        // The direction drops 1 for every 5 forward, so from a hover of about 3 he meets the floor
        // some 15 units ahead.
        Gravity.changeOnTrigger(new Vector3(0, -0.2f, 1).Normalized, Vector3.Right);
        Until(() => !Gravity.powerActivated);
        AssertStandsUpright();
    }

    /// <summary>
    /// Each way of ending the flight is tried twice, soon after the launch and 0.2 seconds into the
    /// turn toward the wall, where the body is between two orientations.
    /// </summary>
    [Theory]
    [InlineData("released", false), InlineData("released", true), InlineData("stopped", false), InlineData("stopped", true)]
    [InlineData("knocked down", false), InlineData("knocked down", true)]
    public void However_a_flight_ends_he_stands_upright(string how, bool inTheTurn)
    {
        LaunchAtWall();
        if (inTheTurn) Until(() => Gravity.rotating);
        Host.Run(0.2f);

        if (how == "released") Gravity.setGravityPowerState(false);
        else if (how == "stopped") Gravity.stopGravityPower();
        else Hub.mainRagdollActivator.pushCharacterWithoutForce();
        // Gives a knock-down time to show in the flags; otherwise the next wait could pass too
        // soon. That wait has a higher limit than usual because he must first get up again.
        Host.Run(0.5f);
        Until(() => Body.canMove && !Body.ragdollCurrentlyActive, atMost: 15);
        AssertStandsUpright();
    }

    [Fact]
    public void A_fall_into_the_sky_comes_to_an_end()
    {
        // He comes back down from a height, and the damage of that fall isn't the subject here.
        Body.fallDamageEnabled = false;
        var climb = Hub.GetComponent<freeClimbSystem>();
        climb.setCheckIfDetectClimbActiveState(true);
        Gravity.inputToggleReverseGravity();
        Until(() => Hub.Transform.Position.Y > 3);
        Assert.True(climb.checkIfDetectClimbActive); // it only waits for a wall, and doesn't hold him
        Near(Vector3.Down, Gravity.currentNormal);
        // Nothing calls the gravity back: it must return to normal by itself.
        Until(Gravity.isUsingRegularGravity);
        AssertStandsUpright();
    }

    [Fact]
    public void The_surface_aimed_at_becomes_his_floor_or_the_worlds()
    {
        Solid(new(0, 0, 6), new(100, 100, 1));
        var power = Hub.GetComponent<changeGlobalGravityPower>();
        // The secondary power changes only his own normal, and the world's gravity still points
        // down. The primary one below turns the world's gravity into the wall, against its normal.
        power.activateSecondaryPower();
        Until(() => !Gravity.rotating);
        Near(Vector3.Back, Gravity.currentNormal);
        Near(Vector3.Down, Physics.Gravity.Normalized);

        // The camera may have turned with him, so it is aimed at the wall again.
        Gravity.mainCameraTransform.SetPositionAndRotation(Vector3.Up, Quaternion.Identity);
        power.activatePower();
        Near(new(0, 0, 9.8f), Physics.Gravity);
    }

    /// <summary>
    /// `setCurrentNormal` only stores the value, whereas `setNormal` in the next test turns him at
    /// once, with no frame run.
    /// </summary>
    [Fact]
    public void A_normal_that_is_only_noted_turns_nobody()
    {
        Gravity.setCurrentNormal(Vector3.Right);
        Host.Run(0.5f);
        Near(Vector3.Up, Hub.Transform.Up);
    }

    /// <summary>
    /// His right and the new up are the same vector here, so a forward built from their cross
    /// product would be zero. He must keep looking along z.
    /// </summary>
    [Fact]
    public void A_normal_along_his_right_still_leaves_him_a_way_to_look()
    {
        Gravity.setNormal(Vector3.Right);
        Near(Vector3.Right, Hub.Transform.Up);
        Near(Vector3.Forward, Hub.Transform.Forward);
    }

    [Fact]
    public void A_teleport_needs_a_speed_and_can_be_stopped()
    {
        Gravity.teleportPlayer(new(0, 1, 9), speed: 0, Vector3.Up, rotationSpeed: 1);
        Assert.False(Gravity.teleportInProcess);

        Gravity.teleportPlayer(new(0, 1, 9), speed: 1, Vector3.Up, rotationSpeed: 1);
        Host.Run(0.3f);
        Gravity.stopTeleporting();
        // Being between the start and z = 9 shows that the stop came in mid-way.
        Assert.InRange(Hub.Transform.Position.Z, 0.5f, 8);
        AssertStandsUpright();
    }

    [Fact]
    public void Zero_gravity_ends_free_floating_and_refuses_it()
    {
        Gravity.setfreeFloatingModeOnStateWithDelay(0.2f, true);
        Until(() => Body.freeFloatingModeOn);
        Gravity.setZeroGravityModeOnState(true);
        Gravity.setfreeFloatingModeOnState(true);
        Assert.Equal((true, false), (Body.zeroGravityModeOn, Body.freeFloatingModeOn));
    }

    [Fact]
    public void After_a_wall_walk_each_material_is_back_in_its_slot()
    {
        var renderer = new SceneObject("Suit").AddComponent<MeshRenderer>();
        // The empty slot in the middle must take the run material too and come back as null in the
        // same place. The renderer gets a copy, so this list stays as the expected value.
        List<Material> slots = [new(), null, new()];
        renderer.SharedMaterials = [.. slots];
        var walk = Hub.mainGravityWallRunSystem;
        walk.changePlayerMaterialsOnWallRun = true;
        walk.runMat = new();
        walk.rendererParts = [renderer];

        walk.enableOrDisableWalkWallExternally(true, activateRunAction: true);
        Assert.All(renderer.SharedMaterials, material => Assert.Same(walk.runMat, material));
        walk.disableWalkWallState();
        Assert.Equal(slots, renderer.SharedMaterials);
    }
}
