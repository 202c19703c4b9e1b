using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>Getting in and out of a car through its doors.</summary>
public sealed class DoorTests
{
    static void Stand(Driver driver, float x, float z)
    {
        driver.Hero.Transform.Position = driver.Vehicle.Transform.Position with { Y = 0 } + new Vector3(x, 0, z);
        driver.Host.Run(0.4f);
    }

    static float Opened(Transform door) => Maths.Angle(door.LocalRotation, Quaternion.Identity);

    /// <summary>Presses the use button, and follows him until he has changed places.</summary>
    static (float Seconds, float LongestStep, float Left, float Right) Watch(Driver driver)
    {
        var (doors, drove) = (driver.Vehicle.GetComponent<CarDoors>(), driver.Hero.driving);
        var (before, step, left, right) = (driver.Hero.Transform.Position, 0f, 0f, 0f);
        var seconds = driver.HoldUntil(() =>
        {
            step = MathF.Max(step, Vector3.Distance(before, before = driver.Hero.Transform.Position));
            (left, right) = (MathF.Max(left, Opened(doors.LeftDoor)), MathF.Max(right, Opened(doors.RightDoor)));
            return driver.Hero.driving != drove;
        }, Key.E);
        driver.Host.Run(0.5f);
        Assert.Equal(0, Opened(doors.LeftDoor) + Opened(doors.RightDoor), 0.1f);
        return (seconds, step, left, right);
    }

    [Theory]
    [InlineData("Saloon", -1.6f, 0), InlineData("Saloon", -0.3f, 2.9f), InlineData("Sports", 1.8f, -1.5f), InlineData("Van", -0.5f, -3)]
    public void He_gets_in_at_the_nearer_door_and_out_at_his_own(string kind, float x, float z)
    {
        using var driver = new Driver(kind, seated: false);
        Stand(driver, x, z);
        var parked = driver.Vehicle.Transform.Position;
        var entry = Watch(driver);
        Assert.InRange(entry.Seconds, 0.7f, 1.8f);
        Assert.InRange(entry.LongestStep, 0, 0.25f);
        Assert.Equal((x < 0, x > 0), (entry.Left > 45, entry.Right > 45));
        Assert.True(driver.Drive.driving && driver.Hub.mainPlayerActionSystem.mainAnimator.GetCurrentState(0).IsName("Driving"));

        var exit = Watch(driver);
        Assert.True(exit is { Seconds: < 1.2f, LongestStep: < 0.25f, Left: > 45 }, $"{exit}");
        Assert.InRange(Vector3.Distance(parked, driver.Vehicle.Transform.Position), 0, 0.1f);
        Assert.InRange(driver.Hero.Transform.Position.X - parked.X, -1.6f, -1.2f);
        driver.AssertWalksAway();
    }

    [Fact]
    public void A_wall_at_his_door_sends_him_out_of_the_other()
    {
        using var driver = new Driver();
        driver.Obstacle(new(-1.5f, 1, 0), new(0.4f, 3, 8));
        Assert.True(Watch(driver) is { Left: < 1, Right: > 45 });
        Assert.True(driver.Hero.Transform.Position.X > driver.Vehicle.Transform.Position.X + 1);
    }

    [Fact]
    public void A_rolling_car_stops_first_however_often_he_presses()
    {
        using var driver = new Driver();
        driver.Reach(25);
        for (var i = 0; i < 5; i++) driver.Tap(Key.E);
        driver.HoldUntil(() => !driver.Hero.driving);
        Assert.InRange(driver.Kmh, 0, 3);
        driver.AssertWalksAway();
    }

    [Fact]
    public void One_who_dies_at_the_door_is_not_seated()
    {
        using var driver = new Driver(seated: false);
        driver.Hold(0.3f, Key.E);
        driver.Hub.mainHealth.killCharacter();
        driver.Host.Run(1.5f);
        Assert.True(driver.Hero.isPlayerDead());
        Assert.False(driver.Hero.driving || driver.Vehicle.passengersOnVehicle);
    }

    [Fact]
    public void A_car_that_blows_up_as_he_gets_in_lets_him_go()
    {
        using var driver = new Driver(seated: false);
        driver.Hub.mainHealth.invincible = true;
        driver.Hold(0.4f, Key.E);
        driver.Vehicle.destroyVehicle();
        driver.Host.Run(2);
        driver.AssertWalksAway();
    }

    [Theory]
    [InlineData("Saloon", 0), InlineData("Saloon", 70), InlineData("Motorbike", 70)]
    public void Who_is_getting_out_as_it_ends_is_out(string kind, float kmh)
    {
        foreach (var end in new Action<vehicleHUDManager>[]
        {
            static vehicle => vehicle.destroyVehicle(), static vehicle => vehicle.destroyVehicleAtOnce(),
            static vehicle => vehicle.GetComponent<Perils>().SinksAt = -50,
        })
        {
            using var driver = new Driver(kind);
            driver.Reach(kmh);
            driver.Tap(Key.E);
            end(driver.Vehicle);
            driver.Host.Run(2);
            driver.AssertWalksAway();
        }
    }
}
