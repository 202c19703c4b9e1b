using Game.City;
using Game.Content;

namespace Game.Tests;

public sealed class HarbourTests : HeroInCity
{
    [Fact]
    public void A_boat_comes_off_the_steps_by_the_quay()
    {
        var boat = SceneObject.FindComponents<Rigging>().First().Transform;
        var landing = SceneObject.FindComponents<Transform>()
            .First(static thing => thing.Name == "Landing" && thing.Position is { X: > 140, Z: < -200 });
        boat.Position = landing.Position with { X = landing.Position.X - 3, Y = 0.1f };
        RunUntil(() => boat.Position.Y < CityPlan.SeaLevel + 0.25f, 15);
    }

    /// <summary>The breeze comes from the sea: along the quay it drives the boat either way.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Under_sail_one_goes_along_the_quay_and_gains_nothing_by_a_bend_into_the_wind(int east)
    {
        var boat = Vehicle.Spawn(Boats.Sailing, new(-80 * east, CityPlan.SeaLevel, -310), yaw: 90 * east);
        Host.Run(1);
        boat.IKDrivingManager.setDriverExternally(Hub.SceneObject);
        Host.Run(2);
        boat.GetComponent<Rigging>().Switch();
        RunUntil(() => boat.Transform.Position.X * east > -30, 20);

        var speed = boat.mainRigidbody.Velocity.Length();
        var seawards = east > 0 ? Key.D : Key.A;
        for (var i = 0; i < 15; i++)
        {
            Set(seawards, true, 0.1f);
            Assert.True(boat.mainRigidbody.Velocity.Length() < speed + 1);
        }
        Assert.True(boat.Transform.Forward.Z < -0.1f, "it turned away from the sea");
    }
}
