using System.Numerics;
using Game.Content;

namespace Game.Tests;

/// <summary>The hero beside a vehicle on a wide floor. The vehicle looks north.</summary>
sealed class Driver : IDisposable
{
    readonly Gunner player = new();

    public readonly vehicleHUDManager Vehicle;

    public Host Host => player.Host;
    public playerComponentsManager Hub => player.Hub;
    public playerController Hero => player.Body;
    public vehicleController Drive => Vehicle.mainVehicleController;
    public Body Body => Vehicle.mainRigidbody;
    public float Kmh => Body.Velocity.Length() * 3.6f;
    public float Tilt => Maths.Angle(Vehicle.Transform.Up, Vector3.UnitY);

    public Driver(string kind = "Saloon", bool seated = true)
    {
        var template = kind switch
        {
            "Saloon" => Cars.Saloon,
            "Sports" => Cars.Sports,
            "Van" => Cars.Van,
            "Taxi" => Cars.Taxi,
            "Hovercraft" => Hovercraft.Template,
            "Hoverboard" => Hoverboards.Template,
            "Jet" => Jets.Template,
            "Flyer" => Flyers.Template,
            "Ball" => Balls.Template,
            _ => Bikes.Motorbike,
        };
        Vehicle = Content.Vehicle.Spawn(template, new(1.5f, 0, 0));
        Host.Run(0.5f);
        if (kind == "Ball") Vehicle.manualStartOrStopVehicle(true, Hero.SceneObject); // the key that opens a door lets go of it
        else if (seated) Tap(Key.E);
        if (seated) HoldUntil(() => Hero.driving);
        Host.Run(0.7f);
        Assert.Equal(seated, Hero.driving);
    }

    public void Dispose() => player.EndWithoutComplaints();

    public void Tap(Key key) => Hold(0.06f, key);

    public void Hold(float seconds, params Key[] keys)
    {
        var end = Time.UnscaledNow + seconds;
        HoldUntil(() => Time.UnscaledNow >= end, keys);
        Host.Run(0.04f);
    }

    /// <summary>Answers how long it took; it gives up after fifteen seconds.</summary>
    public float HoldUntil(Func<bool> done, params Key[] keys)
    {
        var start = Time.UnscaledNow;
        foreach (var key in keys) Devices.Next.Press(key);
        while (!done() && Time.UnscaledNow < start + 15) Host.Frame(0.02f);
        foreach (var key in keys) Devices.Next.Release(key);
        Host.Frame(0.02f);
        return Time.UnscaledNow - start;
    }

    public void Reach(float kmh) => HoldUntil(() => Kmh >= kmh, Key.W);

    /// <summary>Placed as the vehicle sees it.</summary>
    public SceneObject Obstacle(Vector3 centre, Vector3 size) => Gunner.Box("Obstacle", Vehicle.Transform.Position + centre, size);

    public void AssertWalksAway()
    {
        HoldUntil(() => Hero.playerOnGround && Hero.canMove && !Hero.ragdollCurrentlyActive);
        Assert.False(Hero.driving);
        Assert.InRange(Maths.Angle(Hero.Transform.Up, Vector3.UnitY), 0, 1);
        Assert.True(Hub.mainPlayerCamera.getMainCamera().Transform.IsBelow(Hub.mainPlayerCamera.Transform), "his camera stayed behind");
        var (from, farthest) = (Hero.Transform.Position, 0f);
        foreach (var key in new[] { Key.S, Key.A, Key.W })
        {
            Hold(0.8f, key);
            farthest = MathF.Max(farthest, Vector3.Distance(from, Hero.Transform.Position));
        }
        Assert.InRange(farthest, 1.5f, 20);
    }
}
