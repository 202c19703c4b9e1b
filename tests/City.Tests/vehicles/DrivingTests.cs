using System.Numerics;
using Game.Content;

namespace Game.Tests;

public sealed class DrivingTests
{
    [Theory]
    [InlineData("Saloon", 4.3f, 5.7f), InlineData("Sports", 2.5f, 4.2f), InlineData("Van", 5.7f, 9), InlineData("Bike", 2.5f, 4.5f)]
    public void From_0_to_80_and_back(string kind, float least, float most)
    {
        using var driver = new Driver(kind);
        Assert.InRange(driver.HoldUntil(() => driver.Kmh >= 80, Key.W), least, most);
        Assert.InRange(driver.Vehicle.Transform.Position.X, 0, 3);
        Assert.InRange(((wheeledVehicleController)driver.Drive).currentGear, 1, 2);
        Assert.InRange(driver.HoldUntil(() => driver.Kmh < 3, Key.S), 1, 3.2f);
        driver.Hold(2, Key.S);
        Assert.InRange(driver.Body.Velocity.Z, -12, -2);
    }

    [Theory]
    [InlineData(40, 0), InlineData(0, 4)]
    public void A_lamp_post_gives_way_at_speed_and_when_pushed(float kmh, float ahead)
    {
        using var driver = new Driver();
        driver.Reach(kmh);
        var post = driver.Obstacle(new(0, 2.5f, ahead == 0 ? 10 : ahead), new(0.26f, 5, 0.26f));
        post.Name = "Lamp";
        driver.HoldUntil(() => !post.ActiveSelf, Key.W);
        driver.Hold(0.5f, Key.W);
        Assert.InRange(driver.Kmh, kmh * 0.8f, 60);
        Assert.True(driver.Vehicle.Transform.Position.Z > post.Transform.Position.Z - 2);
    }

    [Theory]
    [InlineData("Saloon"), InlineData("Sports"), InlineData("Van"), InlineData("Bike")]
    public void Takes_a_street_corner_at_40_and_stays_up(string kind)
    {
        using var driver = new Driver(kind);
        driver.Reach(40);
        var (from, tilt) = (driver.Vehicle.Transform.Position, 0f);
        driver.HoldUntil(() => (tilt = MathF.Max(tilt, driver.Tilt)) > 20 || driver.Vehicle.Transform.Forward.Z <= 0, Key.D);
        Assert.InRange(tilt, 0, 8);
        Assert.InRange(driver.Vehicle.Transform.Position.Z - from.Z, 4, 14);
        Assert.InRange(driver.Kmh, 20, 42);
    }

    [Theory]
    [InlineData("Saloon"), InlineData("Sports"), InlineData("Van"), InlineData("Bike")]
    public void Swerving_at_full_speed_neither_spins_nor_tips_it(string kind)
    {
        using var driver = new Driver(kind);
        driver.Reach(100);
        foreach (var side in new[] { Key.A, Key.D, Key.A, Key.D })
        {
            driver.Hold(0.9f, Key.W, side);
            Assert.InRange(Maths.Angle(driver.Body.Velocity, driver.Vehicle.Transform.Forward), 0, 15);
            Assert.InRange(driver.Tilt, 0, 10);
        }
    }

    [Theory]
    [InlineData("Saloon"), InlineData("Bike")]
    public void Rides_over_a_kerb_unharmed(string kind)
    {
        using var driver = new Driver(kind);
        driver.Obstacle(new(0, 0, 130), new(30, 0.3f, 200));
        driver.HoldUntil(() => driver.Vehicle.Transform.Position.Z > 60, Key.W);
        Assert.InRange(driver.Kmh, 70, 130);
        Assert.Equal(0.15f, driver.Vehicle.Transform.Position.Y, 0.1f);
        Assert.True(driver.Vehicle.checkIfMaxHealth() && driver.Hero.driving);
    }

    [Fact]
    public void The_handbrake_brings_the_tail_round_and_leaves_marks()
    {
        using var driver = new Driver();
        driver.Reach(60);
        driver.Hold(0.7f, Key.D, Key.Space);
        Assert.InRange(Maths.Angle(driver.Body.Velocity, driver.Vehicle.Transform.Forward), 20, 90);
        var marks = ((carController)driver.Drive).skidMarksManager.originalMesh.GetComponent<MeshRenderer>().Mesh;
        Assert.InRange(marks.Bounds.Size.Length(), 4, 30);
    }

    [Fact]
    public void Boost_costs_energy_and_a_jump_leaves_the_ground()
    {
        using var driver = new Driver();
        Assert.InRange(driver.HoldUntil(() => driver.Kmh >= 80, Key.W, Key.LeftShift), 2, 3.6f);
        Assert.InRange(driver.Vehicle.boostAmount, 0, 50);
        Assert.Equal(driver.Vehicle.boostAmount, driver.Hub.mainPlayerHUDManager.vehicleBoost.Value, 1f);
        driver.Tap(Key.Q);
        driver.Host.Run(0.45f);
        Assert.InRange(driver.Vehicle.Transform.Position.Y, 1, 3);
        driver.Host.Run(2);
        Assert.True(driver.Drive.isVehicleOnGround() && driver.Vehicle.checkIfMaxHealth());
    }

    [Fact]
    public void An_empty_tank_stops_the_engine_until_it_is_filled_and_one_that_burns_is_put_out_by_repairs()
    {
        using var driver = new Driver();
        driver.Vehicle.fuelAmount = 0.1f;
        driver.Hold(1, Key.W);
        driver.Tap(Key.N);
        Assert.False(driver.Drive.isTurnedOn);
        driver.Vehicle.getFuel(10);
        driver.Tap(Key.N);
        Assert.True(driver.Drive.isTurnedOn);

        driver.Vehicle.damageVehicle(125);
        driver.Host.Run(1);
        Assert.All(driver.Vehicle.fireParticles, static fire => Assert.True(fire.Loop));
        driver.Vehicle.getHealth(125);
        Assert.All(driver.Vehicle.fireParticles, static fire => Assert.False(fire.Loop));
        var mended = driver.Vehicle.healthAmount;
        driver.Host.Run(1);
        Assert.Equal(mended, driver.Vehicle.healthAmount);
    }

    [Theory]
    [InlineData("Saloon"), InlineData("Bike")]
    public void A_parked_vehicle_stands_upright_and_sleeps(string kind)
    {
        using var driver = new Driver(kind, seated: false);
        driver.Host.Run(6);
        Assert.InRange(driver.Tilt, 0, 3);
        Assert.Equal(Vector3.Zero, driver.Body.Velocity);
        Assert.InRange(Vector3.Distance(driver.Vehicle.Transform.Position, new(1.5f, 0, 0)), 0, 0.1f);
    }

    [Fact]
    public void The_gravity_power_makes_a_wall_the_road_and_gives_the_ground_back()
    {
        using var driver = new Driver("Sports");
        driver.Obstacle(new(0, 100, 40), new(200, 200, 2));
        driver.Tap(Key.Q);
        driver.Host.Run(0.3f);
        driver.Tap(Key.G);
        driver.HoldUntil(() => !driver.Drive.usingGravityControl);
        driver.Host.Run(2);
        Assert.InRange(Maths.Angle(driver.Vehicle.Transform.Up, -Vector3.UnitZ), 0, 8);
        driver.Hold(1.5f, Key.W);
        Assert.InRange(driver.Vehicle.Transform.Position.Y, 6, 30);
        driver.Tap(Key.G);
        driver.Host.Run(8);
        Assert.InRange(driver.Vehicle.Transform.Position.Y, -0.2f, 0.3f);
    }

    [Fact]
    public void The_gravity_power_can_be_switched_off_on_the_road_too()
    {
        using var driver = new Driver("Sports");
        driver.Vehicle.vehicleGravitymanager.activateGravityPower(-Vector3.UnitY, Vector3.UnitX);
        driver.Host.Run(0.5f);
        driver.Tap(Key.G);
        Assert.False(driver.Vehicle.vehicleGravitymanager.isGravityPowerActive());
    }

    [Fact]
    public void The_views_go_round_and_a_change_ends_the_zoom()
    {
        using var driver = new Driver();
        var (rig, lens) = (driver.Vehicle.vehicleCameraManager, driver.Hub.mainPlayerCamera.getMainCamera());
        driver.Hold(2, Key.W, Key.D);
        driver.Host.Run(1.5f);
        Assert.InRange(Maths.Angle(lens.Transform.Forward, driver.Vehicle.Transform.Forward), 0, 20);

        driver.Hold(5, Key.S, Key.D);
        Assert.InRange(Maths.Angle(lens.Transform.Forward, driver.Vehicle.Transform.Forward), 140, 180);

        rig.zoomEnabled = true;
        rig.vehicleCameraStates.ForEach(view => view.useNewCameraFov = false);
        rig.inputZoom();
        driver.Host.Run(2);
        Assert.Equal(17, lens.FieldOfView, 1f);
        foreach (var name in new[] { "First Person", "Free Look", "Third Person" })
        {
            driver.Tap(Key.V);
            Assert.Equal(name, lens.Transform.Parent.Name);
        }
        driver.Host.Run(2);
        Assert.Equal(66, lens.FieldOfView, 1f);
        Assert.False(driver.Hub.mainPlayerCamera.isFirstPersonActive());
    }
}
