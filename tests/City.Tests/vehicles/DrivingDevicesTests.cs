using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>A whole ride in the city without the keyboard.</summary>
public sealed class DrivingDevicesTests
{
    [Theory]
    [InlineData(true), InlineData(false)]
    public void Whoever_rolls_as_a_ball_gets_out_of_it(bool byTouch)
    {
        using var player = new HeroWithoutKeys(byTouch);
        var abilities = player.Hub.mainPlayerAbilitiesSystem;
        abilities.enableAbilityByName(RemoteFeature.Sphere);
        abilities.setCurrentAbilityByName(RemoteFeature.Sphere);
        player.Press(GamepadButton.RightBumper, "Abilities Use Ability", 0.1f, thenWait: 1);
        Assert.True(player.Hub.mainPlayerController.sphereModeActive);
        player.Press(GamepadButton.Y, "World Activate Device", 0.1f, thenWait: 1);
        Assert.False(player.Hub.mainPlayerController.sphereModeActive);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Whom_he_steers_from_afar_walks(bool byTouch)
    {
        using var player = new HeroWithoutKeys(byTouch);
        var hero = player.Hub.mainPlayerController;
        hero.Transform.Position = SceneObject.Find("Before The Dummy Button").Transform.Position;
        player.Host.Run(0.6f);
        player.Press(GamepadButton.Y, "World Activate Device", 0.1f, thenWait: 0.6f);
        var dummy = SceneObject.Find("Steered Dummy");
        Assert.True(player.Hub.mainOverrideElementControlSystem.overrideElementControl(dummy));
        player.Host.Run(2);
        var (home, from) = (hero.Transform.Position, dummy.Transform.Position);
        player.Push(Vector2.UnitX, 1);
        Assert.True(Vector3.Distance(from, dummy.Transform.Position) > 2);
        player.Press(GamepadButton.RightBumper, "Abilities Use Ability", 0.1f, thenWait: 2);
        from = dummy.Transform.Position;
        player.Push(Vector2.UnitX, 1);
        Assert.True(Vector3.Distance(from, dummy.Transform.Position) < 0.5f);
        Assert.True(Vector3.Distance(home, hero.Transform.Position) > 2);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void He_gets_in_drives_steers_brakes_and_gets_out(bool byTouch)
    {
        using var player = new HeroWithoutKeys(byTouch);
        var (host, hero) = (player.Host, player.Hub.mainPlayerController);
        hero.Transform.Position = SceneObject.Find("Beside The Saloon").Transform.Position;
        host.Run(0.6f);

        player.Press(GamepadButton.Y, "World Activate Device", 0.1f);
        host.Run(1);
        Assert.True(hero.driving);
        var car = hero.GetComponent<usingDevicesSystem>().currentVehicle.GetComponent<vehicleHUDManager>();
        host.Run(0.5f);
        Drive(steer: 0, throttle: 1, seconds: 1.5f);
        Assert.InRange(Vector3.Dot(car.mainRigidbody.Velocity, car.Transform.Forward), 5, 12);
        Drive(steer: 1, throttle: 0, seconds: 0.5f);
        Assert.InRange(car.Transform.EulerAngles.Y, 190, 260);
        Drive(steer: 0, throttle: 0, seconds: 0.1f);
        player.Press(GamepadButton.A, "Vehicle Handbrake", 2.5f);
        Assert.InRange(car.mainRigidbody.Velocity.Length(), 0, 0.5f);
        Drive(steer: 0, throttle: -1, seconds: 0.8f);
        Assert.InRange(Vector3.Dot(car.mainRigidbody.Velocity, car.Transform.Forward), -8, -1);
        Drive(steer: 0, throttle: 0, seconds: 0.1f);

        player.Press(GamepadButton.RightStick, "Camera Change View", 0.1f);
        Assert.True(car.vehicleCameraManager.cameraStateIndex > 0);
        player.Press(GamepadButton.Y, "World Activate Device", 0.1f);
        host.Run(2.5f);
        Assert.False(hero.driving);
        player.Press(GamepadButton.A, "Movement Jump", 0.15f);
        Assert.False(hero.playerOnGround);

        void Drive(float steer, float throttle, float seconds)
        {
            if (!byTouch) Devices.Next.Triggers(1, MathF.Max(0, -throttle), MathF.Max(0, throttle));
            player.Push(new(steer, byTouch ? throttle : 0), seconds);
        }
    }
}
